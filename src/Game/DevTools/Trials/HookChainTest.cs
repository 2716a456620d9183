namespace Vorlane;

/// <summary>A swinging chain that gets another link with each click.</summary>
public sealed class HookChainTest : Trial
{
    [Authored] readonly HingeJoint _FirstJoint = null!, _JointPrepare = null!;

    /// <summary>The position of the next link, relative to the previous one.</summary>
    [Authored] readonly Vector2 _JointAnchorOffset = new(0, -1);

    List<HingeJoint>? jointList;

    /// <summary>The number of links.</summary>
    public override string StatusText => $"Links: {jointList?.Count ?? 1}";

    /// <summary>Draws the buttons that add a link and push the last one.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button("add a link")) AddJointTest();
        if (gui.Button("push")) (jointList?[^1] ?? _FirstJoint).Body.Velocity += new Vector2(12, 0);
    }

    /// <summary>Adds a link at the end of the chain.</summary>
    public void AddJointTest()
    {
        jointList ??= [_FirstJoint];
        var before = jointList[^1].Object;
        var link = _JointPrepare.Object.Copy();
        link.Name = StringHelper.Format("Joint0{0}", jointList.Count + 1);
        before.Parent!.Add(link);
        (link.Position2D, link.Rotation) = (before.ToWorld(_JointAnchorOffset), before.Rotation);
        var joint = link.Get<HingeJoint>()!;
        joint.To = before;
        link.Active = true;
        jointList.Add(joint);
    }
}

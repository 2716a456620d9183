namespace Vorlane;

/// A chain that hangs and swings, longer by a link with each press.
public sealed class HookChainTest : Trial
{
    [Authored] readonly HingeJoint _FirstJoint = null!, _JointPrepare = null!;

    /// Where the next link begins, as the one before it sees it.
    [Authored] readonly Vector2 _JointAnchorOffset = new(0, -1);

    List<HingeJoint>? _JointList;

    public override string Says => $"Links: {_JointList?.Count ?? 1}";

    public override void Buttons(Tools tools)
    {
        if (tools.Button("add a link")) AddJointTest();
        if (tools.Button("push")) (_JointList?[^1] ?? _FirstJoint).Body.Velocity += new Vector2(12, 0);
    }

    public void AddJointTest()
    {
        _JointList ??= [_FirstJoint];
        var before = _JointList[^1].Object;
        var link = _JointPrepare.Object.Copy();
        link.Name = StringHelper.Format("Joint0{0}", _JointList.Count + 1);
        before.Parent!.Add(link);
        (link.Place, link.Rotation) = (before.ToWorld(_JointAnchorOffset), before.Rotation);
        var joint = link.Get<HingeJoint>()!;
        joint.To = before;
        link.Active = true;
        _JointList.Add(joint);
    }
}

namespace Vorlane;

/// Lets the left foot stand where its target is, whatever motions say. While she rests on uneven ground the target lies on that, below the foot.
public sealed class IKControl : Component
{
    const float MaxStepHeight = .8f; // of a step that a leg makes up for
    const float WeightSpeed = 5; // weight a second

    [Authored(Main = true)] readonly string _LeftFoot = "nearFoot";
    [Authored] readonly SceneObject target = null!;

    Figure figure = null!;
    TerrainBlock? ground; // that she rests on
    float lfWeight;
    Vector2 lastPosition;
    int joint;
    bool isResting;

    protected override void Wake()
    {
        figure = Get<Figure>()!;
        joint = figure.Joint(_LeftFoot);
    }

    protected override void Animate()
    {
        findGround();
        var foot = figure.Unpinned ?? figure.JointPlace(joint).Place;
        float step = ground.Exists() ? ground.getSurfacePosYByX(foot.X) - Object.Position2D.Y : float.MaxValue;
        bool isInReach = Math.Abs(step) < MaxStepHeight;
        if (isInReach) target.Position2D = foot + new Vector2(0, step); // what a motion lifts stays lifted
        lfWeight = Math.Clamp(lfWeight + (isInReach ? WeightSpeed : -WeightSpeed) * Time.Delta, 0, 1);
        figure.Pin(joint, target.Position2D, lfWeight);
    }

    /// Once, when she has come to rest.
    void findGround()
    {
        var position = Object.Position2D;
        bool isStill = position == lastPosition && Object.LocalPosition.Y == 0;
        lastPosition = position;
        if (isStill == isResting) return;
        isResting = isStill;
        ground = isStill ? TerrainBlockManager.blockBelow(position + new Vector2(0, MaxStepHeight), 2 * MaxStepHeight, out _) : null;
    }
}

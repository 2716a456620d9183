namespace Vorlane;

/// Lets the left foot stand where its target is, whatever motions say. While she rests on uneven ground the target lies on that, below the foot.
public sealed class IKControl : Component
{
    const float Tallest = .8f; // of a step that a leg makes up for
    const float TakesHold = 5; // weight a second

    [Authored(Main = true)] readonly string _LeftFoot = "nearFoot";
    [Authored] readonly SceneObject target = null!;

    Figure figure = null!;
    TerrainBlock? ground; // that she rests on
    float lfWeight;
    Vector2 before;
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
        bool holds = Math.Abs(step) < Tallest;
        if (holds) target.Position2D = foot + new Vector2(0, step); // what a motion lifts stays lifted
        lfWeight = Math.Clamp(lfWeight + (holds ? TakesHold : -TakesHold) * Time.Delta, 0, 1);
        figure.Pin(joint, target.Position2D, lfWeight);
    }

    /// Once, when she has come to rest.
    void findGround()
    {
        var place = Object.Position2D;
        bool rests = place == before && Object.LocalPosition.Y == 0;
        before = place;
        if (rests == isResting) return;
        isResting = rests;
        ground = rests ? TerrainBlockManager.blockBelow(place + new Vector2(0, Tallest), 2 * Tallest, out _) : null;
    }
}

namespace Vorlane.Engine;

public sealed partial class Figure
{
    int pinned = -1;
    Vector2 pinnedTo;
    float pinWeight;

    /// Where the pinned hand or foot would be by itself, in the world.
    public Vector2? Unpinned { get; private set; }

    /// Holds a hand or foot at a place in the world, after all motions are mixed. Weight: 0 lets it go, 1 holds it fast.
    public void Pin(int joint, Vector2 place, float weight) => (pinned, pinnedTo, pinWeight) = (joint, place, weight);

    void HoldPinned()
    {
        if (pinned < 0 || pinWeight <= 0 || !Matrix3x2.Invert(ToWorld, out var toFigure))
        {
            Unpinned = null;
            return;
        }
        var skeleton = rig.Skeleton;
        int middle = skeleton.Parents[pinned], start = skeleton.Parents[middle];
        var (from, knee, end) = (frames[start].Translation, frames[middle].Translation, frames[pinned].Translation);
        Unpinned = Vector2.Transform(end, ToWorld);
        var way = end - from;
        float side = way.X * (knee.Y - from.Y) - way.Y * (knee.X - from.X), turn = Angles.Of(frames[pinned]);
        skeleton.Reach(pose, frames, pinned, Vector2.Lerp(end, Vector2.Transform(pinnedTo, toFigure), pinWeight), side < 0 ? -1 : 1);
        pose.Joints[pinned].Turn = Angles.Shortest(0, turn - Angles.Of(frames[middle])); // the sole keeps its slant
        skeleton.Solve(pose, frames);
    }
}

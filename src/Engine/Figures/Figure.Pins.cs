namespace Vorlane.Engine;

// The part of Figure that holds one hand or foot at a position in the world.
public sealed partial class Figure
{
    int pinned = -1;
    Vector2 pinnedTo;
    float pinWeight;

    /// <summary>
    /// Where the animation alone would place the hand or foot that <see cref="Pin"/> holds, as a position in the world. Null if
    /// nothing is held.
    /// </summary>
    public Vector2? UnpinnedPosition { get; private set; }

    /// <summary>
    /// Holds a hand or foot at a position in the world until the next call. Only one can be held at a time. joint: its index, see
    /// <see cref="Joint(string)"/>. weight: 1 holds it fully, 0 lets it go.
    /// </summary>
    public void Pin(int joint, Vector2 position, float weight) => (pinned, pinnedTo, pinWeight) = (joint, position, weight);

    void ApplyPin()
    {
        if (pinned < 0 || pinWeight <= 0 || !Matrix3x2.Invert(ToWorld, out var toFigure))
        {
            UnpinnedPosition = null;
            return;
        }
        var skeleton = rig.Skeleton;
        int middle = skeleton.Parents[pinned], start = skeleton.Parents[middle];
        var (root, knee, end) = (frames[start].Translation, frames[middle].Translation, frames[pinned].Translation);
        UnpinnedPosition = Vector2.Transform(end, ToWorld);
        var toEnd = end - root;
        float side = toEnd.X * (knee.Y - root.Y) - toEnd.Y * (knee.X - root.X), angle = Angles.Of(frames[pinned]);
        skeleton.SolveLimb(pose, frames, pinned, Vector2.Lerp(end, Vector2.Transform(pinnedTo, toFigure), pinWeight), side < 0 ? -1 : 1);
        pose.Joints[pinned].Turn = Angles.Shortest(0, angle - Angles.Of(frames[middle])); // the hand or foot keeps its rotation
        skeleton.Solve(pose, frames);
    }
}

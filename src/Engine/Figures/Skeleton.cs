namespace Vorlane.Engine;

/// <summary>
/// The tree of a figure's joints. Parents come before their children. Units are the figure's own: x points forward, y up, and the
/// ground is at 0. trunk: index of the joint from which StepsAboveTrunk counts, or -1 if all are 0.
/// </summary>
public sealed class Skeleton(string[] names, int[] parents, Vector2[] rest, int trunk = -1)
{
    /// <summary>Names of the joints, which figure files use.</summary>
    public readonly string[] Names = names;

    /// <summary>Index of each joint's parent, -1 for joints without one.</summary>
    public readonly int[] Parents = parents;

    /// <summary>Position of each joint in the figure's rest pose.</summary>
    public readonly Vector2[] Rest = rest;

    /// <summary>
    /// For each joint, how many steps above the trunk it is attached, as for head, arms and hands. 0 for the trunk itself, the
    /// hips and the legs.
    /// </summary>
    public readonly int[] StepsAboveTrunk = CountAbove(parents, trunk);

    /// <summary>Number of joints.</summary>
    public int Count => Names.Length;

    static int[] CountAbove(int[] parents, int trunk)
    {
        var above = new int[parents.Length];
        for (int i = 0; i < above.Length; i++)
            if (trunk >= 0 && parents[i] >= trunk && (parents[i] == trunk || above[parents[i]] > 0)) above[i] = above[parents[i]] + 1;
        return above;
    }

    /// <summary>
    /// Returns how far a joint has moved, from 0 to 1. Joints above the trunk start later than the others, but all arrive
    /// together. progress: that of the whole movement, from 0 to 1. lag: delay for each step above the trunk, as a fraction of
    /// the movement.
    /// </summary>
    public float DelayedProgress(int joint, float progress, float lag)
    {
        float late = Math.Min(lag * StepsAboveTrunk[joint], .5f);
        return Math.Max(0, progress - late) / (1 - late);
    }

    /// <summary>Returns the index of the joint with this name, or -1.</summary>
    public int Find(string name) => Array.IndexOf(Names, name);

    /// <summary>Writes the transform of each joint in a pose to frames. Each converts points relative to the joint to the figure's space.</summary>
    public void Solve(Pose pose, Span<Matrix3x2> frames)
    {
        for (int i = 0; i < Count; i++)
        {
            int parent = Parents[i];
            ref var joint = ref pose.Joints[i];
            var offset = parent < 0 ? Rest[i] : (Rest[i] - Rest[parent]) * ScaleForStretch(pose.Joints[parent].Stretch);
            frames[i] = Matrix3x2.CreateRotation(joint.Turn) * Matrix3x2.CreateTranslation(offset + joint.Move);
            if (parent >= 0) frames[i] *= frames[parent];
        }
    }

    /// <summary>
    /// Returns the scale for a stretched joint, across and along it: longer is thinner, so that the area stays. stretch: as in
    /// JointPose.
    /// </summary>
    public static Vector2 ScaleForStretch(float stretch) => new(1 / (1 + stretch), 1 + stretch);

    /// <summary>
    /// Changes the pose so that a hand or foot reaches a position, by rotating the two bones above it (inverse kinematics). end:
    /// index of the hand or foot. position: in figure units. bend: 1 or -1, the side to which the elbow or knee points. Also
    /// computes all frames.
    /// </summary>
    public void SolveLimb(Pose pose, Matrix3x2[] frames, int end, Vector2 position, float bend)
    {
        int middle = Parents[end], start = Parents[middle];
        Solve(pose, frames);
        var origin = frames[start].Translation;
        float upper = BoneLength(pose, middle), lower = BoneLength(pose, end);
        float distance = Math.Clamp(Vector2.Distance(origin, position), Math.Abs(upper - lower) + .1f, upper + lower - .1f);
        float towards = Angles.Of(position - origin);
        float corner = MathF.Acos(Math.Clamp((upper * upper + distance * distance - lower * lower) / (2 * upper * distance), -1, 1));
        var knee = origin + Angles.Direction(towards + corner * bend) * upper;
        var reached = origin + Angles.Direction(towards) * distance;
        Aim(pose, frames, start, Rest[middle] - Rest[start], knee - origin);
        Aim(pose, frames, middle, Rest[end] - Rest[middle], reached - knee);
        Solve(pose, frames);
    }

    float BoneLength(Pose pose, int child)
    {
        int parent = Parents[child];
        return ((Rest[child] - Rest[parent]) * ScaleForStretch(pose.Joints[parent].Stretch)).Length();
    }

    // Rotates a joint so that its bone points in a direction, whatever the joints above do.
    void Aim(Pose pose, Matrix3x2[] frames, int joint, Vector2 restDirection, Vector2 direction)
    {
        Solve(pose, frames);
        float parentAngle = Parents[joint] < 0 ? 0 : Angles.Of(frames[Parents[joint]]);
        pose.Joints[joint].Turn = Angles.Shortest(0, Angles.Of(direction) - Angles.Of(restDirection) - parentAngle);
    }
}

/// <summary>Helpers for angles in radians, counterclockwise.</summary>
public static class Angles
{
    /// <summary>Radians in a degree.</summary>
    public const float Degree = MathF.PI / 180;

    /// <summary>Returns the rotation from one angle to another by the shorter way, from -π to π.</summary>
    public static float Shortest(float from, float to) => MathF.IEEERemainder(to - from, MathF.Tau);

    /// <summary>Returns the angle of a direction in radians; 0 points right.</summary>
    public static float Of(Vector2 direction) => MathF.Atan2(direction.Y, direction.X);

    /// <summary>Returns the rotation of a transform in radians.</summary>
    public static float Of(in Matrix3x2 frame) => MathF.Atan2(frame.M12, frame.M11);

    /// <summary>Returns the unit vector that points in a direction, given in radians.</summary>
    public static Vector2 Direction(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));
}

namespace Vorlane.Engine;

/// <summary>
/// The tree of a figure's joints. Parents come before their children. rest: positions of the joints in the rest pose, in figure
/// units from the figure's position: x points forward, y up, and the ground is at 0. trunk: index of the joint that carries head
/// and arms, whose movements lag behind a little. -1 for no lag.
/// </summary>
public sealed class Skeleton(string[] names, int[] parents, Vector2[] rest, int trunk = -1)
{
    /// <summary>Names of the joints, which figure files use.</summary>
    public readonly string[] Names = names;

    /// <summary>Index of each joint's parent, -1 for joints without one.</summary>
    public readonly int[] Parents = parents;

    /// <summary>
    /// Position of each joint in the rest pose, in figure units. Measured from the figure's own position, not from the parent
    /// joint.
    /// </summary>
    public readonly Vector2[] Rest = rest;

    /// <summary>
    /// For each joint: 1 if it hangs directly on the trunk, as the head does, 2 if it hangs on such a joint, and so on. 0 for the
    /// trunk itself, the hips and the legs.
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
    /// Returns the progress of one joint, from 0 to 1, at this progress of the whole movement. Head and arms start later than the
    /// body, and catch up until the end. lag: delay from each joint of head and arms to the next one outwards, as a fraction of
    /// the movement.
    /// </summary>
    public float DelayedProgress(int joint, float progress, float lag)
    {
        float late = Math.Min(lag * StepsAboveTrunk[joint], .5f);
        return Math.Max(0, progress - late) / (1 - late);
    }

    /// <summary>Returns the index of the joint with this name, or -1.</summary>
    public int Find(string name) => Array.IndexOf(Names, name);

    /// <summary>
    /// Computes the transform of each joint in a pose, and writes it to frames. A joint's transform converts points relative to
    /// that joint to the figure's own space.
    /// </summary>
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
    /// Converts the stretch of a joint to a scale. Y is the factor for its length, X the one for its width. stretch: 0.2 makes
    /// the joint 1.2 times as long, and thinner by the same factor.
    /// </summary>
    public static Vector2 ScaleForStretch(float stretch) => new(1 / (1 + stretch), 1 + stretch);

    /// <summary>
    /// Changes the pose so that a hand or foot reaches a position, by rotating the two bones above it (inverse kinematics).
    /// frames: receives the transforms of all joints. end: index of the hand or foot. position: in figure units. bend: the side
    /// to which the elbow or knee of a hanging limb points: 1 is forward, -1 backward.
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

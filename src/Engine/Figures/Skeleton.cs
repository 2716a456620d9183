namespace Vorlane.Engine;

/// The tree of joints. Parents stand before their children. Coordinates: x forward, y up, ground at 0.
public sealed class Skeleton(string[] names, int[] parents, Vector2[] rest, int trunk = -1)
{
    public readonly string[] Names = names;
    public readonly int[] Parents = parents;
    public readonly Vector2[] Rest = rest;

    /// How many joints lie between each one and the trunk on which it hangs; 0 for hips and legs, which stand on the ground.
    public readonly int[] Above = CountAbove(parents, trunk);

    public int Count => Names.Length;

    static int[] CountAbove(int[] parents, int trunk)
    {
        var above = new int[parents.Length];
        for (int i = 0; i < above.Length; i++)
            if (trunk >= 0 && parents[i] >= trunk && (parents[i] == trunk || above[parents[i]] > 0)) above[i] = above[parents[i]] + 1;
        return above;
    }

    /// How far a joint has come when the hips have gone this part of their way: it sets out later, and all arrive together.
    public float Follow(int joint, float part, float lag)
    {
        float late = Math.Min(lag * Above[joint], .5f);
        return Math.Max(0, part - late) / (1 - late);
    }

    /// -1 where there is none of that name.
    public int Find(string name) => Array.IndexOf(Names, name);

    /// One frame per joint: takes a point written relative to the joint to its place in the figure.
    public void Solve(Pose pose, Span<Matrix3x2> frames)
    {
        for (int i = 0; i < Count; i++)
        {
            int parent = Parents[i];
            ref var joint = ref pose.Joints[i];
            var offset = parent < 0 ? Rest[i] : (Rest[i] - Rest[parent]) * Size(pose.Joints[parent].Stretch);
            frames[i] = Matrix3x2.CreateRotation(joint.Turn) * Matrix3x2.CreateTranslation(offset + joint.Move);
            if (parent >= 0) frames[i] *= frames[parent];
        }
    }

    /// Stretching keeps the volume: longer is thinner.
    public static Vector2 Size(float stretch) => new(1 / (1 + stretch), 1 + stretch);

    /// Turns the two bones above a hand or foot so that it reaches a place. bend: +1 or -1, the way the middle joint points.
    public void Reach(Pose pose, Matrix3x2[] frames, int end, Vector2 place, float bend)
    {
        int middle = Parents[end], start = Parents[middle];
        Solve(pose, frames);
        var origin = frames[start].Translation;
        float upper = BoneLength(pose, middle), lower = BoneLength(pose, end);
        float distance = Math.Clamp(Vector2.Distance(origin, place), Math.Abs(upper - lower) + .1f, upper + lower - .1f);
        float towards = Angles.Of(place - origin);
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
        return ((Rest[child] - Rest[parent]) * Size(pose.Joints[parent].Stretch)).Length();
    }

    void Aim(Pose pose, Matrix3x2[] frames, int joint, Vector2 restDirection, Vector2 direction)
    {
        Solve(pose, frames);
        float parentAngle = Parents[joint] < 0 ? 0 : Angles.Of(frames[Parents[joint]]);
        pose.Joints[joint].Turn = Angles.Shortest(0, Angles.Of(direction) - Angles.Of(restDirection) - parentAngle);
    }
}

/// Angles in radians, counterclockwise.
public static class Angles
{
    public const float Degree = MathF.PI / 180;

    public static float Shortest(float from, float to) => MathF.IEEERemainder(to - from, MathF.Tau);

    public static float Of(Vector2 direction) => MathF.Atan2(direction.Y, direction.X);

    public static float Of(in Matrix3x2 frame) => MathF.Atan2(frame.M12, frame.M11);

    public static Vector2 Direction(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));
}

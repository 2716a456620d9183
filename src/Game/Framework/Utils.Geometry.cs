namespace Vorlane;

// Part of Utils: functions for numbers, points and paths.
public static partial class Utils
{
    /// <summary>Returns whether two numbers differ by less than epsilon.</summary>
    public static bool FuzzyEquals(float a, float b, float epsilon = .0001f) => Math.Abs(a - b) < epsilon;

    /// <summary>Returns whether two points are less than about 0.0003 units apart.</summary>
    public static bool FuzzyEquals(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < 1e-7f;

    /// <summary>Returns whether two points are less than about 0.0003 units apart.</summary>
    public static bool FuzzyEquals(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-7f;

    /// <summary>Returns whether at least one coordinate is infinite.</summary>
    public static bool IsInfinity(Vector2 v) => float.IsInfinity(v.X) || float.IsInfinity(v.Y);

    /// <summary>Returns whether at least one coordinate is infinite.</summary>
    public static bool IsInfinity(Vector3 v) => float.IsInfinity(v.X) || float.IsInfinity(v.Y) || float.IsInfinity(v.Z);

    /// <summary>Returns a perpendicular vector of the same length: oriDir rotated by 90 degrees clockwise.</summary>
    public static Vector2 GetVerticalDir(Vector2 oriDir) => new(oriDir.Y, -oriDir.X);

    /// <summary>Returns a vector of length 1 that points from one position to another. If both are equal, it points to the right.</summary>
    public static Vector2 Direction(Vector2 from, Vector2 to) => from == to ? Vector2.UnitX : Vector2.Normalize(to - from);

    /// <summary>
    /// Returns a path from start to end with one point between them for each offset, at equal intervals. An offset is the point's
    /// distance from the straight line, in units: above the line if it is positive, below if it is negative.
    /// </summary>
    public static List<Vector2> GeneratePathNode(Vector2 start, Vector2 end, params ReadOnlySpan<float> splitNodeOffsets)
    {
        var normal = GetVerticalDir(Direction(start, end));
        if (normal.Y < 0) normal = -normal;
        List<Vector2> path = [start];
        for (int i = 1; i <= splitNodeOffsets.Length; i++)
            path.Add(Vector2.Lerp(start, end, i / (splitNodeOffsets.Length + 1f)) + normal * splitNodeOffsets[i - 1]);
        path.Add(end);
        return path;
    }

    /// <summary>
    /// Returns a path from start to end with nodeCount points between them. The path bulges to the right, seen from start. Each
    /// point has a random distance from the straight line, between 0.1 and 0.5 times the line's length. Null if nodeCount is
    /// below 1.
    /// </summary>
    public static List<Vector2>? GeneratePathNode(Vector2 start, Vector2 end, int nodeCount)
    {
        if (nodeCount < 1) return null;
        var normal = GetVerticalDir(Direction(start, end));
        float distance = Vector2.Distance(start, end);
        List<Vector2> path = [start];
        for (int i = 1; i <= nodeCount; i++)
            path.Add(Vector2.Lerp(start, end, i / (nodeCount + 1f)) + normal * App.Current.Random.Range(.1f * distance, .5f * distance));
        path.Add(end);
        return path;
    }
}

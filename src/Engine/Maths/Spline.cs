namespace Vorlane.Engine;

/// Catmull-Rom curves: they pass through every point that is written down.
public static class Spline
{
    public static float Mix(float before, float from, float to, float after, float t) =>
        .5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t
            + (3 * from - before - 3 * to + after) * t * t * t);

    public static Vector3 Mix(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float t) => new(
        Mix(before.X, from.X, to.X, after.X, t), Mix(before.Y, from.Y, to.Y, after.Y, t), Mix(before.Z, from.Z, to.Z, after.Z, t));

    public static Vector3 At(ReadOnlySpan<Vector3> points, int piece, float t) => Mix(
        points[Math.Max(0, piece - 1)], points[piece], points[piece + 1], points[Math.Min(points.Length - 1, piece + 2)], t);

    public static List<Vector3> Subdivide(ReadOnlySpan<Vector3> points, float step)
    {
        var path = new List<Vector3>();
        for (int i = 0; i + 1 < points.Length; i++)
        {
            float distance = Vector2.Distance(new(points[i].X, points[i].Y), new(points[i + 1].X, points[i + 1].Y));
            int count = Math.Max(2, (int)(distance / step));
            for (int k = 0; k < count; k++) path.Add(At(points, i, k / (float)count));
        }
        path.Add(points[^1]);
        return path;
    }
}

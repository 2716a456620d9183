namespace Vorlane.Engine;

/// <summary>Catmull-Rom curves, which pass through all their points.</summary>
public static class Spline
{
    /// <summary>Interpolates between "from" and "to" at t from 0 to 1. The neighbours before and after shape the curve.</summary>
    public static float Interpolate(float before, float from, float to, float after, float t) =>
        .5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t
            + (3 * from - before - 3 * to + after) * t * t * t);

    /// <summary>Interpolates between "from" and "to" at t from 0 to 1. The neighbours before and after shape the curve.</summary>
    public static Vector3 Interpolate(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float t) => new(
        Interpolate(before.X, from.X, to.X, after.X, t), Interpolate(before.Y, from.Y, to.Y, after.Y, t),
        Interpolate(before.Z, from.Z, to.Z, after.Z, t));

    /// <summary>Returns a point of the curve between points[piece] and points[piece + 1], at t from 0 to 1.</summary>
    public static Vector3 At(ReadOnlySpan<Vector3> points, int piece, float t) => Interpolate(
        points[Math.Max(0, piece - 1)], points[piece], points[piece + 1], points[Math.Min(points.Length - 1, piece + 2)], t);

    /// <summary>Returns points along the curve that are about one step apart. Distances ignore Z, which is interpolated.</summary>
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

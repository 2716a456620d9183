namespace Vorlane.Engine;

/// <summary>Splits concave outlines into triangles by ear clipping.</summary>
static class Triangulation
{
    /// <summary>Returns whether an outline is convex, clockwise or counter-clockwise.</summary>
    public static bool IsConvex(ReadOnlySpan<Vector2> points)
    {
        bool left = false, right = false;
        for (int i = 0; i < points.Length; i++)
        {
            float turn = Turn(points[i], points[(i + 1) % points.Length], points[(i + 2) % points.Length]);
            left |= turn > 0;
            right |= turn < 0;
        }
        return !(left && right);
    }

    /// <summary>Splits an outline into triangles and returns their corners, three for each.</summary>
    public static Vector2[] Split(ReadOnlySpan<Vector2> points)
    {
        List<Vector2> remaining = [.. points], triangles = [];
        if (SignedArea(remaining) < 0) remaining.Reverse();
        while (remaining.Count >= 3)
        {
            int ear = FindEar(remaining);
            triangles.AddRange([At(remaining, ear - 1), remaining[ear], At(remaining, ear + 1)]);
            remaining.RemoveAt(ear);
        }
        return [.. triangles];
    }

    static int FindEar(List<Vector2> points)
    {
        for (int i = 0; i < points.Count; i++)
            if (IsEar(points, i)) return i;
        return 0; // happens only if the outline crosses itself
    }

    static bool IsEar(List<Vector2> points, int tip)
    {
        Vector2 a = At(points, tip - 1), b = points[tip], c = At(points, tip + 1);
        if (Turn(a, b, c) <= 0) return false;
        foreach (var p in points)
        {
            bool isCorner = p == a || p == b || p == c;
            if (!isCorner && Turn(a, b, p) >= 0 && Turn(b, c, p) >= 0 && Turn(c, a, p) >= 0) return false;
        }
        return true;
    }

    static float SignedArea(List<Vector2> points)
    {
        float doubled = 0;
        for (int i = 0; i < points.Count; i++) doubled += Vector2.Cross(points[i], At(points, i + 1));
        return doubled / 2;
    }

    static Vector2 At(List<Vector2> points, int index) => points[(index + points.Count) % points.Count];

    static float Turn(Vector2 a, Vector2 b, Vector2 c) => Vector2.Cross(b - a, c - b);
}

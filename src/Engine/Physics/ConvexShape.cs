namespace Vorlane.Engine;

/// <summary>
/// A convex shape: its corners, clockwise or counter-clockwise, and a radius that rounds them. One corner makes a circle, two
/// make a line (radius 0) or a capsule, more make a polygon.
/// </summary>
readonly ref struct ConvexShape(ReadOnlySpan<Vector2> corners, float radius)
{
    /// <summary>The corners, without the radius that rounds them.</summary>
    public readonly ReadOnlySpan<Vector2> Corners = corners;

    /// <summary>Distance by which the shape reaches beyond its corners and sides.</summary>
    public readonly float Radius = radius;

    /// <summary>Bounding box of the shape, with its radius.</summary>
    public Rect Bounds
    {
        get
        {
            if (Corners.IsEmpty) return default;
            Vector2 low = Corners[0], high = Corners[0];
            foreach (var corner in Corners) (low, high) = (Vector2.Min(low, corner), Vector2.Max(high, corner));
            return Rect.FromCorners(low, high).Inflate(Radius);
        }
    }

    /// <summary>Returns the index of the corner that is farthest in the given direction.</summary>
    public int FarthestCorner(Vector2 direction)
    {
        int best = 0;
        float bestReach = Vector2.Dot(Corners[0], direction);
        for (int i = 1; i < Corners.Length; i++)
        {
            float reach = Vector2.Dot(Corners[i], direction);
            if (reach > bestReach) (best, bestReach) = (i, reach);
        }
        return best;
    }

    /// <summary>Returns the side that faces the given direction most. For a circle, both ends are its centre.</summary>
    public (Vector2 From, Vector2 To) SideFacing(Vector2 direction)
    {
        int index = FarthestCorner(direction);
        Vector2 tip = Corners[index], next = Corners[(index + 1) % Corners.Length], previous = Corners[(index + Corners.Length - 1) % Corners.Length];
        return (tip, Slope(tip, next, direction) > Slope(tip, previous, direction) ? next : previous);
    }

    static float Slope(Vector2 tip, Vector2 neighbour, Vector2 direction)
    {
        var side = neighbour - tip;
        float length = side.Length();
        return length == 0 ? 0 : Vector2.Dot(side, direction) / length;
    }
}

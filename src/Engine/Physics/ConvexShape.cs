namespace Vorlane.Engine;

/// What every shape is made of: corners in order around it, either way round, with a rounding radius.
/// One corner is a circle, two are a line (radius 0) or a capsule, more are a polygon.
readonly ref struct ConvexShape(ReadOnlySpan<Vector2> corners, float radius)
{
    public readonly ReadOnlySpan<Vector2> Corners = corners;
    public readonly float Radius = radius;

    public Area Bounds
    {
        get
        {
            if (Corners.IsEmpty) return default;
            Vector2 low = Corners[0], high = Corners[0];
            foreach (var corner in Corners) (low, high) = (Vector2.Min(low, corner), Vector2.Max(high, corner));
            return Area.Between(low, high).Grow(Radius);
        }
    }

    /// Index of the corner that lies farthest in a direction.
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

    /// The side that looks most in a direction; a single corner twice for a circle.
    public (Vector2 From, Vector2 To) SideFacing(Vector2 direction)
    {
        int at = FarthestCorner(direction);
        Vector2 tip = Corners[at], next = Corners[(at + 1) % Corners.Length], previous = Corners[(at + Corners.Length - 1) % Corners.Length];
        return (tip, Slope(tip, next, direction) > Slope(tip, previous, direction) ? next : previous);
    }

    static float Slope(Vector2 tip, Vector2 neighbour, Vector2 direction)
    {
        var side = neighbour - tip;
        float length = side.Length();
        return length == 0 ? 0 : Vector2.Dot(side, direction) / length;
    }
}

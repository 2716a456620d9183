namespace Vorlane;

/// <summary>The shape of a piece of ground's surface: corners from left to right, connected by straight lines.</summary>
public sealed class GroundLine(Vector2[] points)
{
    /// <summary>The corners from left to right.</summary>
    public IReadOnlyList<Vector2> Points => points;

    /// <summary>The first corner.</summary>
    public Vector2 LeftEnd => points[0];

    /// <summary>The last corner.</summary>
    public Vector2 RightEnd => points[^1];

    /// <summary>X coordinate of the left end.</summary>
    public float Left => points[0].X;

    /// <summary>X coordinate of the right end.</summary>
    public float Right => points[^1].X;

    /// <summary>Returns the height of the line at x. Beyond its ends, the line continues horizontally.</summary>
    public float HeightAt(float x)
    {
        int i = 1;
        while (i < points.Length - 1 && points[i].X < x) i++;
        Vector2 from = points[i - 1], to = points[i];
        float part = to.X > from.X ? (x - from.X) / (to.X - from.X) : 1;
        return float.Lerp(from.Y, to.Y, Math.Clamp(part, 0, 1));
    }

    /// <summary>Returns the lowest height of the line between two x coordinates.</summary>
    public float LowestWithin(float left, float right)
    {
        float lowest = Math.Min(HeightAt(left), HeightAt(right));
        foreach (var point in points)
            if (point.X > left && point.X < right) lowest = Math.Min(lowest, point.Y);
        return lowest;
    }

    /// <summary>Returns whether the line has no corner between these x coordinates.</summary>
    public bool IsStraight(float left, float right)
    {
        foreach (var point in points)
            if (point.X > left && point.X < right) return false;
        return true;
    }

    /// <summary>Returns the corners of the slope nearest to x. A slope can contain short level parts. Empty if the whole line is level.</summary>
    public ReadOnlySpan<Vector2> SlopeNear(float x)
    {
        const float landing = 12;
        int from = 0, to = 0;
        Range nearest = default;
        float min = float.MaxValue;
        for (int i = 1; i < points.Length; i++)
        {
            if (points[i].Y == points[i - 1].Y) continue;
            if (to == 0 || points[i - 1].X - points[to].X >= landing) from = i - 1;
            to = i;
            float away = Math.Max(points[from].X - x, x - points[to].X);
            if (away <= min) (nearest, min) = (from..(to + 1), away);
        }
        return points.AsSpan(nearest);
    }

    /// <summary>Returns a new line that consists of this one and next, which must lie to its right.</summary>
    public GroundLine JoinedWith(GroundLine next) => new([.. points, .. next.Points]);

    /// <summary>Returns a new line, moved by this distance.</summary>
    public GroundLine Moved(Vector2 offset) => new([.. points.Select(point => point + offset)]);

    /// <summary>Returns a new line, lengthened by horizontal pieces. left, right: their lengths at each end; 0 for none.</summary>
    public GroundLine Extended(float left, float right)
    {
        List<Vector2> longer = [.. points];
        if (left > 0) longer.Insert(0, LeftEnd - new Vector2(left, 0));
        if (right > 0) longer.Add(RightEnd + new Vector2(right, 0));
        return new([.. longer]);
    }
}

namespace Vorlane.Painter;

// The part of InkCanvas that finds out where each pixel lies within a stroke or a polygon.
public sealed partial class InkCanvas
{
    /// <summary>
    /// A pixel's position in a stroke: pixels along it, position across it (-1 to 1), distance from its centre line (1 at the border),
    /// half the stroke's width in pixels, and how far it faces the light (-1 to 1).
    /// </summary>
    record struct StrokePosition(float Along, float Across, float Distance, float HalfWidth, float Light);

    /// <summary>Returns all pixels of a stroke by index, each with its position relative to the nearest piece of the path.</summary>
    Dictionary<int, StrokePosition> PositionsAlong(List<Vector3> path, Brush brush)
    {
        var positions = new Dictionary<int, StrokePosition>();
        float along = 0;
        for (int i = 0; i + 1 < path.Count; i++)
        {
            var start = new Vector2(path[i].X, path[i].Y);
            var step = new Vector2(path[i + 1].X, path[i + 1].Y) - start;
            float length = step.Length();
            if (length < 1e-4f) continue;
            CollectPositions(positions, start, step / length, length, path[i].Z, path[i + 1].Z, along);
            along += length;
        }
        if (brush.FlatStart) CutBeyond(positions, path[0], path[1]);
        if (brush.FlatEnd) CutBeyond(positions, path[^1], path[^2]);
        return positions;
    }

    /// <summary>
    /// Returns all pixels of a polygon by index, as if the polygon were one broad stroke along <paramref name="grain"/>.
    /// <paramref name="length"/> is its extent in that direction.
    /// </summary>
    Dictionary<int, StrokePosition> PositionsWithin(ReadOnlySpan<Vector2> outline, Vector2 grain, out float length)
    {
        var across = new Vector2(-grain.Y, grain.X);
        var (first, last) = Extent(outline, grain);
        var (left, right) = Extent(outline, across);
        var (columns, rows) = (Extent(outline, Vector2.UnitX), Extent(outline, Vector2.UnitY));
        float half = (right - left) / 2, margin = half * .2f + 2;
        length = Math.Max(1, last - first);
        var positions = new Dictionary<int, StrokePosition>();
        for (int y = Math.Max(0, (int)(rows.Low - margin)); y < Math.Min(Height, rows.High + margin); y++)
        {
            for (int x = Math.Max(0, (int)(columns.Low - margin)); x < Math.Min(Width, columns.High + margin); x++)
            {
                var point = new Vector2(x + .5f, y + .5f);
                var (depth, outward) = DepthInside(outline, point);
                float distance = 1 - depth / half;
                if (distance > 1.3f) continue;
                positions[y * Width + x] = new(Vector2.Dot(point, grain) - first, (Vector2.Dot(point, across) - left) / half, distance, half,
                    Vector2.Dot(outward, Light) * Math.Max(0, distance));
            }
        }
        return positions;
    }

    /// <summary>Returns the range that a polygon covers in this direction.</summary>
    static (float Low, float High) Extent(ReadOnlySpan<Vector2> outline, Vector2 direction)
    {
        var (low, high) = (float.MaxValue, float.MinValue);
        foreach (var corner in outline)
        {
            float position = Vector2.Dot(corner, direction);
            (low, high) = (Math.Min(low, position), Math.Max(high, position));
        }
        return (low, high);
    }

    /// <summary>
    /// Returns how deep a point lies inside a polygon, negative outside, and the unit vector that points outwards at the nearest
    /// border. The depth is in the unit of the coordinates.
    /// </summary>
    public static (float Depth, Vector2 Outward) DepthInside(ReadOnlySpan<Vector2> outline, Vector2 point)
    {
        float nearest = float.MaxValue;
        var toBorder = Vector2.UnitX;
        bool inside = false;
        var before = outline[^1];
        foreach (var corner in outline)
        {
            var (side, offset) = (corner - before, point - before);
            var toSide = side * Math.Clamp(Vector2.Dot(offset, side) / Math.Max(1e-6f, side.LengthSquared()), 0, 1) - offset;
            if (toSide.LengthSquared() < nearest) (nearest, toBorder) = (toSide.LengthSquared(), toSide);
            if (corner.Y > point.Y != before.Y > point.Y && point.X < before.X + side.X * (point.Y - before.Y) / side.Y) inside = !inside;
            before = corner;
        }
        float depth = MathF.Sqrt(nearest);
        var outward = toBorder / Math.Max(1e-3f, depth);
        return inside ? (depth, outward) : (-depth, -outward);
    }

    /// <summary>Removes the pixels beyond one end of a path, so that the stroke ends straight and not round.</summary>
    void CutBeyond(Dictionary<int, StrokePosition> positions, Vector3 end, Vector3 inside)
    {
        foreach (int pixel in positions.Keys.ToArray())
        {
            float x = pixel % Width + .5f - end.X, y = pixel / Width + .5f - end.Y;
            if (x * (inside.X - end.X) + y * (inside.Y - end.Y) < 0) positions.Remove(pixel);
        }
    }

    /// <summary>Adds the pixels round one straight piece of a path, unless another piece is nearer to them.</summary>
    void CollectPositions(Dictionary<int, StrokePosition> positions, Vector2 start, Vector2 direction, float length, float halfStart, float halfEnd,
        float along)
    {
        float margin = Math.Max(halfStart, halfEnd) * 1.25f + 2;
        var end = start + direction * length;
        int left = Math.Max(0, (int)(Math.Min(start.X, end.X) - margin)), right = Math.Min(Width - 1, (int)(Math.Max(start.X, end.X) + margin));
        int top = Math.Max(0, (int)(Math.Min(start.Y, end.Y) - margin)), bottom = Math.Min(Height - 1, (int)(Math.Max(start.Y, end.Y) + margin));
        for (int y = top; y <= bottom; y++)
        {
            for (int x = left; x <= right; x++)
            {
                var offset = new Vector2(x + .5f, y + .5f) - start;
                float ahead = Vector2.Dot(offset, direction), aside = offset.Y * direction.X - offset.X * direction.Y;
                float inside = Math.Clamp(ahead, 0, length), beyond = ahead - inside;
                float half = Math.Max(.1f, float.Lerp(halfStart, halfEnd, inside / length));
                float distance = MathF.Sqrt(aside * aside + beyond * beyond) / half;
                if (distance > 1.3f) continue;
                int pixel = y * Width + x;
                if (!positions.TryGetValue(pixel, out var known) || distance < known.Distance)
                    positions[pixel] = new StrokePosition(along + inside, aside / half, distance, half,
                        Vector2.Dot(offset - direction * inside, Light) / half);
            }
        }
    }

    static float PathLength(List<Vector3> path)
    {
        float length = 0;
        for (int i = 0; i + 1 < path.Count; i++) length += Vector2.Distance(new(path[i].X, path[i].Y), new(path[i + 1].X, path[i + 1].Y));
        return Math.Max(1, length);
    }
}

namespace Vorlane.Engine;

/// <summary>An axis-aligned rectangle. X and Y are its lower left corner.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public static readonly Area Everywhere = new(float.MinValue / 2, float.MinValue / 2, float.MaxValue, float.MaxValue);

    public Vector2 Size => new(Width, Height);

    /// <summary>The lower left corner.</summary>
    public Vector2 Low => new(X, Y);

    /// <summary>The upper right corner.</summary>
    public Vector2 High => new(X + Width, Y + Height);
    public Vector2 Middle => new(X + Width / 2, Y + Height / 2);

    /// <summary>Returns the rectangle that has these two points as opposite corners.</summary>
    public static Area Between(Vector2 a, Vector2 b)
    {
        var low = Vector2.Min(a, b);
        var size = Vector2.Abs(a - b);
        return new(low.X, low.Y, size.X, size.Y);
    }

    /// <summary>Returns the rectangle with this centre and size.</summary>
    public static Area Around(Vector2 middle, Vector2 size) => new(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);

    /// <summary>Returns the bounds of a transformed rectangle. low and size describe it before the transformation.</summary>
    public static Area Around(in Matrix3x2 frame, Vector2 low, Vector2 size)
    {
        // Single numbers are faster than vectors here. This is called for many drawables in each frame.
        float alongX = frame.M11 * size.X, alongY = frame.M12 * size.X, upX = frame.M21 * size.Y, upY = frame.M22 * size.Y;
        float width = MathF.Abs(alongX) + MathF.Abs(upX), height = MathF.Abs(alongY) + MathF.Abs(upY);
        float x = frame.M31 + low.X * frame.M11 + low.Y * frame.M21, y = frame.M32 + low.X * frame.M12 + low.Y * frame.M22;
        return new(x + (alongX + upX - width) / 2, y + (alongY + upY - height) / 2, width, height);
    }

    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X <= X + Width && point.Y <= Y + Height;

    public bool Overlaps(in Area other) =>
        X <= other.X + other.Width && other.X <= X + Width && Y <= other.Y + other.Height && other.Y <= Y + Height;

    /// <summary>
    /// Intersects the rectangle with a ray. Returns where the ray enters and leaves it, as multiples of its direction vector;
    /// negative values are behind the start. Null if the ray's line misses the rectangle.
    /// </summary>
    public (float In, float Out)? Crossing(Vector2 from, Vector2 way)
    {
        var (low, high) = (Low - from, High - from);
        float inside = float.MinValue, outside = float.MaxValue;
        for (int i = 0; i < 2; i++)
        {
            if (way[i] == 0 && (low[i] > 0 || high[i] < 0)) return null;
            if (way[i] == 0) continue;
            inside = Math.Max(inside, Math.Min(low[i] / way[i], high[i] / way[i]));
            outside = Math.Min(outside, Math.Max(low[i] / way[i], high[i] / way[i]));
        }
        return inside > outside ? null : (inside, outside);
    }

    /// <summary>Returns the smallest rectangle that contains this one and the other.</summary>
    public Area With(in Area other) => Between(Vector2.Min(Low, other.Low), Vector2.Max(High, other.High));

    /// <summary>Returns the rectangle with all sides moved outwards by this distance.</summary>
    public Area Grow(float by) => new(X - by, Y - by, Width + 2 * by, Height + 2 * by);
}

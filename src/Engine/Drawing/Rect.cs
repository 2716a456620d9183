namespace Vorlane.Engine;

/// <summary>An axis-aligned rectangle. X and Y are its lower left corner.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    /// <summary>Contains every point, for what has no limits.</summary>
    public static readonly Rect Everywhere = new(float.MinValue / 2, float.MinValue / 2, float.MaxValue, float.MaxValue);

    public Vector2 Size => new(Width, Height);

    /// <summary>The lower left corner.</summary>
    public Vector2 Min => new(X, Y);

    /// <summary>The upper right corner.</summary>
    public Vector2 Max => new(X + Width, Y + Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    /// <summary>Returns the rectangle that has these two points as opposite corners.</summary>
    public static Rect FromCorners(Vector2 a, Vector2 b)
    {
        var low = Vector2.Min(a, b);
        var size = Vector2.Abs(a - b);
        return new(low.X, low.Y, size.X, size.Y);
    }

    /// <summary>Returns the rectangle with this centre and size.</summary>
    public static Rect Around(Vector2 center, Vector2 size) => new(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);

    /// <summary>
    /// Transforms a rectangle, and returns the smallest axis-aligned rectangle around the result. low and size: lower left corner
    /// and size of the rectangle that is transformed.
    /// </summary>
    public static Rect Around(in Matrix3x2 transform, Vector2 low, Vector2 size)
    {
        // Single numbers are faster than vectors here. This is called for many drawables in each frame.
        float alongX = transform.M11 * size.X, alongY = transform.M12 * size.X, upX = transform.M21 * size.Y, upY = transform.M22 * size.Y;
        float width = MathF.Abs(alongX) + MathF.Abs(upX), height = MathF.Abs(alongY) + MathF.Abs(upY);
        float x = transform.M31 + low.X * transform.M11 + low.Y * transform.M21, y = transform.M32 + low.X * transform.M12 + low.Y * transform.M22;
        return new(x + (alongX + upX - width) / 2, y + (alongY + upY - height) / 2, width, height);
    }

    /// <summary>Returns true if the point lies within the rectangle or on its border.</summary>
    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X <= X + Width && point.Y <= Y + Height;

    /// <summary>Returns true if the rectangles overlap or touch.</summary>
    public bool Overlaps(in Rect other) =>
        X <= other.X + other.Width && other.X <= X + Width && Y <= other.Y + other.Height && other.Y <= Y + Height;

    /// <summary>
    /// Returns where a ray enters and leaves the rectangle, as multiples of the direction vector. Negative values lie behind the
    /// origin. Returns null if the straight line through the ray misses the rectangle.
    /// </summary>
    public (float In, float Out)? IntersectRay(Vector2 origin, Vector2 direction)
    {
        var (low, high) = (Min - origin, Max - origin);
        float inside = float.MinValue, outside = float.MaxValue;
        for (int i = 0; i < 2; i++)
        {
            if (direction[i] == 0 && (low[i] > 0 || high[i] < 0)) return null;
            if (direction[i] == 0) continue;
            inside = Math.Max(inside, Math.Min(low[i] / direction[i], high[i] / direction[i]));
            outside = Math.Min(outside, Math.Max(low[i] / direction[i], high[i] / direction[i]));
        }
        return inside > outside ? null : (inside, outside);
    }

    /// <summary>Returns the smallest rectangle that contains this one and the other.</summary>
    public Rect Union(in Rect other) => FromCorners(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    /// <summary>Returns the rectangle with all sides moved outwards by this distance, or inwards if it is negative.</summary>
    public Rect Inflate(float margin) => new(X - margin, Y - margin, Width + 2 * margin, Height + 2 * margin);
}

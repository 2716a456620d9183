namespace Vorlane.Engine;

/// An upright rectangle, from its lower left corner.
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public Vector2 Low => new(X, Y);
    public Vector2 High => new(X + Width, Y + Height);
    public Vector2 Middle => new(X + Width / 2, Y + Height / 2);

    public static Area Between(Vector2 a, Vector2 b)
    {
        var low = Vector2.Min(a, b);
        var size = Vector2.Abs(a - b);
        return new(low.X, low.Y, size.X, size.Y);
    }

    public static Area Around(Vector2 middle, Vector2 size) => new(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);

    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X <= X + Width && point.Y <= Y + Height;

    public bool Overlaps(in Area other) =>
        X <= other.X + other.Width && other.X <= X + Width && Y <= other.Y + other.Height && other.Y <= Y + Height;

    public Area Grow(float by) => new(X - by, Y - by, Width + 2 * by, Height + 2 * by);
}

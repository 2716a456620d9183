namespace Vorlane.Painter;

/// A thing that was made upright and has tipped over: its middle, its size, and how far it is turned to the left.
/// Its own places are counted from its middle.
readonly record struct Lying(float X, float Y, float Size, float Turned)
{
    public Vector2 Up => new(-MathF.Sin(Turned), MathF.Cos(Turned));
    public Vector2 Aside => new(Up.Y, -Up.X);

    public (float X, float Y) At(float aside, float up)
    {
        var at = new Vector2(X, Y) + Size * (aside * Aside + up * Up);
        return (at.X, at.Y);
    }

    public Dab Dab(float aside, float up, float half)
    {
        var (x, y) = At(aside, up);
        return (x, y, Size * half);
    }
}

namespace Vorlane;

/// The line from a stroke to a sword that it is catching; the nearer the catch, the stronger it shows.
public sealed class CatchMark : Component
{
    [Authored(Main = true)] readonly Sprite sprite = null!;
    [Authored] readonly float length = 1; // of the picture at a scale of 1

    public void setCatchConnect(Vector2 start, Vector2 end, float degree)
    {
        Object.Place = start;
        Object.LocalScale = new(Vector2.Distance(start, end) / length, Object.LocalScale.Y);
        if (end != start) Object.Right = end - start;
        sprite.Tint = sprite.Tint.WithAlpha(degree);
    }
}

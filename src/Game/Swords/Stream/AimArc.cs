namespace Vorlane;

/// Tells how far a stroke aims: one pull of a loaded brush, from the tail of the stroke up to a place so far from the finger. No two are alike.
public sealed class AimArc : Component
{
    [Authored] readonly Line line = null!;

    /// One after the other.
    [Authored(Main = true)] readonly Picture[] strips = [];

    int shownCount;
    float relativeWidth, relativeBend, lean; // the first two are parts of its length

    protected override void OnEnabled()
    {
        var dice = App.Current.CosmeticRandom;
        line.Strip = strips[shownCount++ % strips.Length];
        relativeWidth = dice.Range(.065f, .085f);
        relativeBend = dice.Range(.2f, .3f);
        lean = dice.Range(.1f, .5f);
    }

    /// It swings over the finger, from whichever side the stroke has come. Of a long one it begins in the middle, or it would outweigh who fights.
    public void UpdateShape(Vector2 finger, Vector2 tail, float reach)
    {
        tail = finger + (tail - finger) * Math.Min(1.1f * reach / Vector2.Distance(tail, finger), 1);
        float side = tail.X < finger.X ? 1 : -1;
        var (right, up) = MathF.SinCos(side * lean);
        var span = finger + reach * new Vector2(right, up) - tail;
        var outwards = side * relativeBend * new Vector2(-span.Y, span.X);
        Span<Vector2> points = stackalloc Vector2[12];
        for (int i = 0; i < points.Length; i++)
        {
            float part = i / (points.Length - 1f);
            points[i] = tail + part * span + 4 * part * (1 - part) * outwards;
        }
        line.SetPoints(points);
        line.Width = relativeWidth * span.Length();
    }
}

namespace Vorlane;

/// <summary>
/// Shows how far a stroke aims: a brush line from the tail of the stroke to the edge of its range. Its exact shape is random.
/// </summary>
public sealed class AimArc : Component
{
    [Authored] readonly Line line = null!;

    /// <summary>Images of the line, used in turn.</summary>
    [Authored(Main = true)] readonly ImageAsset[] strips = [];

    int shownCount;
    float relativeWidth, relativeBend, lean; // the first two are fractions of the length, lean is in radians

    /// <summary>Chooses a new random shape for the next stroke.</summary>
    protected override void OnEnabled()
    {
        var random = App.Current.CosmeticRandom;
        line.Strip = strips[shownCount++ % strips.Length];
        relativeWidth = random.Range(.065f, .085f);
        relativeBend = random.Range(.2f, .3f);
        lean = random.Range(.1f, .5f);
    }

    /// <summary>
    /// Draws the line again. finger, tail: the two ends of the stroke. reach: how far from the finger the stroke finds targets.
    /// All in world units.
    /// </summary>
    public void UpdateShape(Vector2 finger, Vector2 tail, float reach)
    {
        // The line bends over the finger, from the side of the tail. With a long stroke it starts nearer to the finger, otherwise it
        // would distract from the fight.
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

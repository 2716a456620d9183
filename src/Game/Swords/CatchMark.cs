namespace Vorlane;

/// A brushed line from a sword that a stroke is catching to the finger. The nearer the catch, the farther and the stronger it is drawn.
public sealed class CatchMark : Drawable
{
    const int Points = 6;

    /// Painted from left to right, its left end at the sword.
    [Authored(Main = true)] readonly Picture strip = null!;
    [Authored] readonly float width = .3f;
    [Authored] readonly Curve shape = new([.25f, 1, .7f, .15f]);

    /// How far it hangs through, as a part of its length.
    [Authored] readonly float slack = .07f;

    /// It is no longer than this, in units: a finger that has gone far on would draw it across the whole picture, and her.
    [Authored] readonly float longest = 8;

    readonly Ribbon ribbon = new();
    Vector2 start, end;
    float degree;

    public void setCatchConnect(Vector2 start, Vector2 end, float degree) => (this.start, this.end, this.degree) = (start, end, degree);

    public override Area Bounds => Area.Between(Vector2.Min(start, end), Vector2.Max(start, end)).Grow(width + slack * Vector2.Distance(start, end));

    public override void Draw(Batch batch)
    {
        var tint = Tint.WithAlpha(Tint.A * degree).Premultiplied();
        float length = Vector2.Distance(start, end), drawn = Math.Min(length, longest), reach = Math.Min(1, .4f + degree);
        var tip = length > 0 ? Vector2.Lerp(start, end, drawn / length) : end;
        ribbon.Clear();
        for (int i = 0; i < Points; i++)
        {
            float part = i / (Points - 1f), along = part * reach;
            var hang = new Vector2(0, 4 * slack * drawn * along * (1 - along));
            ribbon.Add(new(Vector2.Lerp(start, tip, along) - hang, shape.At(part) * width / 2, tint));
        }
        batch.Use(LookOf(App.Current.Stage.Pictures.Texture));
        ribbon.Draw(batch, strip.Painted.Region);
    }
}

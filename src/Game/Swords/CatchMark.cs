namespace Vorlane;

/// <summary>
/// Draws a brush line from a sword or an energy ball towards the finger that is catching it. Becomes longer and more opaque as
/// the catch progresses.
/// </summary>
public sealed class CatchMark : Drawable
{
    const int Points = 6;

    /// <summary>Image of the line. Its left end is at the sword.</summary>
    [Authored(Main = true)] readonly ImageAsset strip = null!;
    [Authored] readonly float width = .3f;
    [Authored] readonly Curve shape = new([.25f, 1, .7f, .15f]);

    /// <summary>How far the line sags, as a fraction of its length.</summary>
    [Authored] readonly float slack = .07f;

    /// <summary>Greatest length, in units. Otherwise a distant finger would draw the line across the whole screen.</summary>
    [Authored] readonly float longest = 8;

    readonly Ribbon ribbon = new();
    Vector2 start, end;
    float degree;

    /// <summary>
    /// Sets what the line shows. start: position of the sword, where the line begins. end: position of the finger, to which it
    /// leads. degree: progress of the catch, from 0 (invisible) to 1.
    /// </summary>
    public void setCatchConnect(Vector2 start, Vector2 end, float degree) => (this.start, this.end, this.degree) = (start, end, degree);

    public override Rect Bounds =>
        Rect.FromCorners(Vector2.Min(start, end), Vector2.Max(start, end)).Inflate(width + slack * Vector2.Distance(start, end));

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
        batch.Use(GetRenderState(App.Current.Graphics.Atlas.Texture));
        ribbon.Draw(batch, strip.Image.Region);
    }
}

namespace Vorlane;

/// A painted thing far behind the figures or close to the eye, in the air of the background it belongs to.
public sealed class FarProp : Drawable
{
    [Authored(Main = true)] readonly Picture picture = null!;

    /// 0..1: how much air lies before it, and how far up its foot is lost in mist.
    [Authored] readonly float pale = .5f, mist = .3f;

    /// 0: air in the light tone of the paper, 1: in the tone above.
    [Authored] readonly float shade = .3f;

    public FarProp() => SortingLayer = SortingLayer.Of("BG");

    public override Area Bounds => Area.Around(Object.World, -picture.Painted.Foot, picture.Painted.Size);

    public override void Draw(Batch batch)
    {
        var (painted, mood) = (picture.Painted, Backdrop.MoodAround(Object));
        var area = Bounds;
        float foot = Vector2.Transform(area.Low, batch.Projection).Y, top = Vector2.Transform(area.High, batch.Projection).Y; // as they are seen
        Values.Set("paper", mood.paper);
        Values.Set("lost", mist > 0 ? foot : foot - 1000);
        Values.Set("over", Math.Max((top - foot) * mist, .01f));
        batch.Use(new Look(painted.Texture, "standing", Own: Values));
        batch.Tint = Tint * mood.ThingTint;
        batch.Fill = Color.Lerp(mood.paper, mood.paperAbove, shade).WithAlpha(pale);
        painted.Draw(batch, Object.World);
        batch.Flush(); // what the shader is told holds for this one alone
    }
}

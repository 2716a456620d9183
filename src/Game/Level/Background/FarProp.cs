namespace Vorlane;

/// <summary>Draws a painted object far behind the characters or close to the camera. Its haze and tint have the colours of the background.</summary>
public sealed class FarProp : Drawable
{
    [Authored(Main = true)] readonly ImageAsset picture = null!;

    /// <summary>How strongly haze covers the object, and which part of its height fades into mist at the foot. Both from 0 to 1.</summary>
    [Authored] readonly float pale = .5f, mist = .3f;

    /// <summary>Colour of the haze, from the mood's paper (0) to its paperAbove (1).</summary>
    [Authored] readonly float shade = .3f;

    public FarProp() => SortingLayer = SortingLayer.Of("BG");

    /// <summary>The world area of the image.</summary>
    public override Rect Bounds => Rect.Around(Object.World, -picture.Image.Pivot, picture.Image.Size);

    /// <summary>Draws the image, covered with haze, and lets its foot fade into mist.</summary>
    public override void Draw(Batch batch)
    {
        var (painted, mood) = (picture.Image, Backdrop.MoodAround(Object));
        var area = Bounds;
        float foot = Vector2.Transform(area.Min, batch.Projection).Y, top = Vector2.Transform(area.Max, batch.Projection).Y; // as on the screen
        Values.Set("paper", mood.paper);
        Values.Set("lost", mist > 0 ? foot : foot - 1000);
        Values.Set("over", Math.Max((top - foot) * mist, .01f));
        batch.Use(new RenderState(painted.Texture, "standing", OwnValues: Values));
        batch.Tint = Tint * mood.ThingTint;
        batch.Fill = Color.Lerp(mood.paper, mood.paperAbove, shade).WithAlpha(pale);
        painted.Draw(batch, Object.World);
        batch.Flush(); // the shader values apply to this object only
    }
}

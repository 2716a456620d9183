namespace Vorlane;

/// <summary>Draws a painted object in a level, tinted by the light of the place.</summary>
public sealed class Prop : Drawable
{
    // Higher objects are covered with haze, because the characters in front of them are as dark.
    const float Tall = 5;

    /// <summary>The image that is drawn.</summary>
    [Authored(Main = true)] public ImageAsset Picture = null!;

    /// <summary>Strength of the haze over high objects, from 0 to 1. More haze makes them seem farther away.</summary>
    [Authored] readonly float air = .22f;

    readonly SceneryTint light = App.Current.Shared<SceneryTint>();

    public Prop() => SortingLayer = SortingLayer.Of("Default");

    /// <summary>The world area of the image.</summary>
    public override Rect Bounds => Rect.Around(Object.World, -Picture.Image.Pivot, Picture.Image.Size);

    /// <summary>Draws the image. Images taller than 5 world units are covered with a little haze.</summary>
    public override void Draw(Batch batch)
    {
        var painted = Picture.Image;
        batch.Use(GetRenderState(painted.Texture));
        batch.Tint = Tint * light.Tint;
        if (painted.Size.Y > Tall) batch.Fill = Color.Paper.WithAlpha(air);
        painted.Draw(batch, Object.World);
    }
}

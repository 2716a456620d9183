namespace Vorlane.Engine;

/// A picture that stands on its object's place.
public sealed class Sprite : Drawable
{
    [Authored(Main = true)] public Picture Picture = null!;

    public override void Draw(Batch batch)
    {
        var pictures = App.Current.Stage.Pictures;
        var painted = pictures[Picture];
        batch.Use(new Look(pictures.Texture));
        batch.Tint = Tint;
        batch.Quad(painted.Region, Object.World, -painted.Foot, painted.Size - painted.Foot);
    }
}

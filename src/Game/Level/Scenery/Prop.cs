namespace Vorlane;

/// A painted thing on its object's place, in the light of the place around it.
public sealed class Prop : Drawable
{
    [Authored(Main = true)] readonly Picture picture = null!;

    readonly Daylight light = App.Current.Shared<Daylight>();

    public Prop() => SortingLayer = SortingLayer.Of("Default");

    public override Area Bounds => Area.Around(Object.World, -picture.Painted.Foot, picture.Painted.Size);

    public override void Draw(Batch batch)
    {
        var painted = picture.Painted;
        batch.Use(LookOf(painted.Texture));
        batch.Tint = Tint * light.Tint;
        batch.Quad(painted.Region, Object.World, -painted.Foot, painted.Size - painted.Foot);
    }
}

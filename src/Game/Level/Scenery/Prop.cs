namespace Vorlane;

/// A painted thing on its object's place, in the light of the place around it.
public sealed class Prop : Drawable
{
    [Authored(Main = true)] readonly Picture picture = null!;

    Backdrop? backdrop;

    public Prop() => SortingLayer = SortingLayer.Of("Default");

    protected override void Start() => backdrop = App.Current.Find<Backdrop>();

    public override Area Bounds => Area.Around(Object.World, -picture.Painted.Foot, picture.Painted.Size);

    public override void Draw(Batch batch)
    {
        var painted = picture.Painted;
        batch.Use(LookOf(painted.Texture));
        batch.Tint = backdrop is null ? Tint : Tint * backdrop.mood.ThingTint;
        batch.Quad(painted.Region, Object.World, -painted.Foot, painted.Size - painted.Foot);
    }
}

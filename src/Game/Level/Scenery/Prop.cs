namespace Vorlane;

/// A painted thing on its object's place, in the light of the place around it.
public sealed class Prop : Drawable
{
    /// From this height on it stands behind the people, who are as black: air lies before it.
    const float Tall = 5;

    [Authored(Main = true)] public Picture Picture = null!;
    [Authored] readonly float air = .22f; // how much lies before what is tall: the more, the further away it seems

    readonly Daylight light = App.Current.Shared<Daylight>();

    public Prop() => SortingLayer = SortingLayer.Of("Default");

    public override Area Bounds => Area.Around(Object.World, -Picture.Painted.Foot, Picture.Painted.Size);

    public override void Draw(Batch batch)
    {
        var painted = Picture.Painted;
        batch.Use(LookOf(painted.Texture));
        batch.Tint = Tint * light.Tint;
        if (painted.Size.Y > Tall) batch.Fill = Color.Paper.WithAlpha(air);
        painted.Draw(batch, Object.World);
    }
}

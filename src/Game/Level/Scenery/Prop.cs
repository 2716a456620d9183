namespace Vorlane;

/// A painted thing on its object's place, in the light of the place around it.
public sealed class Prop : Drawable
{
    /// What is so tall stands behind the people, who are as black: air lies before it.
    const float Tall = 5;
    static readonly Color Air = Color.Paper.WithAlpha(.22f);

    [Authored(Main = true)] public Picture Picture = null!;

    readonly Daylight light = App.Current.Shared<Daylight>();

    public Prop() => SortingLayer = SortingLayer.Of("Default");

    public override Area Bounds => Area.Around(Object.World, -Picture.Painted.Foot, Picture.Painted.Size);

    public override void Draw(Batch batch)
    {
        var painted = Picture.Painted;
        batch.Use(LookOf(painted.Texture));
        batch.Tint = Tint * light.Tint;
        if (painted.Size.Y > Tall) batch.Fill = Air;
        painted.Draw(batch, Object.World);
    }
}

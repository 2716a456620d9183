namespace Vorlane;

/// Light that falls on what is behind it. Flames flicker, each by itself.
public sealed class Glow : Drawable
{
    [Authored] readonly Vector2 at;                      // counted from its object
    [Authored(Main = true)] readonly Vector2 size = new(12, 12);
    [Authored] readonly float turn;
    [Authored] readonly float strength = 1;
    [Authored] readonly float flicker = .08f;
    [Authored] readonly Color? tone;                     // or else that of the mood
    [Authored] readonly Picture picture = new("props/glow");

    public Glow() => (SortingLayer, Order) = (SortingLayer.Of("BG"), 20);

    /// The tint of a picture that covers little: most of it is added to what lies behind.
    static Color Added(Color light, float strength)
    {
        const float cover = .35f;
        return new(light.R / cover, light.G / cover, light.B / cover, cover * strength);
    }

    Matrix3x2 Frame => Matrix3x2.CreateScale(size) * Matrix3x2.CreateRotation(turn * MathF.PI / 180) * Matrix3x2.CreateTranslation(at) * Object.World;

    public override Area Bounds => Area.Around(Frame, -picture.Painted.Foot, picture.Painted.Size);

    public override void Draw(Batch batch)
    {
        var (painted, mood) = (picture.Painted, Backdrop.MoodAround(Object));
        float time = (float)(Time.UnscaledNow % 10000), own = Object.Position2D.X;
        float now = strength * Alpha * mood.lightStrength * (1 - flicker + flicker * MathF.Sin(time * 9 + own) * MathF.Sin(time * 5.3f + own * 3));
        batch.Use(LookOf(painted.Texture));
        batch.Tint = Added(tone ?? mood.light, now);
        painted.Draw(batch, Frame);
    }
}

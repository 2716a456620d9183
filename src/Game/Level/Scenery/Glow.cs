namespace Vorlane;

/// <summary>A light that brightens what is behind it, and flickers like a flame.</summary>
public sealed class Glow : Drawable
{
    /// <summary>Position relative to the object.</summary>
    [Authored] readonly Vector2 at;
    [Authored(Main = true)] readonly Vector2 size = new(12, 12);

    /// <summary>In degrees, counter-clockwise.</summary>
    [Authored] readonly float turn;
    [Authored] readonly float strength = 1;

    /// <summary>How much the strength varies, from 0 (steady) to 1.</summary>
    [Authored] readonly float flicker = .08f;

    /// <summary>Colour of the light. If null, that of the mood.</summary>
    [Authored] readonly Color? tone;
    [Authored] readonly ImageAsset picture = new("props/glow");

    public Glow() => (SortingLayer, Order) = (SortingLayer.Of("BG"), 20);

    // Returns a tint with a low opacity, so that most of the light is added to what is behind it instead of covering it.
    static Color Added(Color light, float strength)
    {
        const float coverage = .35f;
        return new(light.R / coverage, light.G / coverage, light.B / coverage, coverage * strength);
    }

    Matrix3x2 Frame => Matrix3x2.CreateScale(size) * Matrix3x2.CreateRotation(turn * MathF.PI / 180) * Matrix3x2.CreateTranslation(at) * Object.World;

    /// <summary>The world area of the light.</summary>
    public override Rect Bounds => Rect.Around(Frame, -picture.Image.Pivot, picture.Image.Size);

    /// <summary>Draws the light with its present flicker.</summary>
    public override void Draw(Batch batch)
    {
        var (painted, mood) = (picture.Image, Backdrop.MoodAround(Object));
        float time = (float)(Time.UnscaledNow % 10000), own = Object.Position2D.X;
        float light = strength * Alpha * mood.lightStrength * (1 - flicker + flicker * MathF.Sin(time * 9 + own) * MathF.Sin(time * 5.3f + own * 3));
        batch.Use(GetRenderState(painted.Texture));
        batch.Tint = Added(tone ?? mood.light, light);
        painted.Draw(batch, Frame);
    }
}

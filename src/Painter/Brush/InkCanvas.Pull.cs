namespace Vorlane.Painter;

/// <summary>
/// Settings for shading a small figure from black to bare paper, as if a single stroke had painted all of it.
/// <paramref name="Full"/>: the point where the figure is black. <paramref name="Spent"/>: the point where it is bare.
/// <paramref name="Hair"/>: the width of one hair of the brush. <paramref name="Min"/>: parts narrower than this stay black. All
/// values are in pixels.
/// </summary>
public sealed record PullShading(Vector2 Full, Vector2 Spent, float Hair, float Min = 0);

// The part of InkCanvas that shades small figures in three tones: black, one grey and bare paper. They look heavy, but keep their
// shape beside the hero.
public sealed partial class InkCanvas
{
    // How dark ink is where the brush was dipped, and how dark the grey is that follows, from 0 to 1.
    const float Dipped = .95f, Grey = .62f;

    // Filled areas with at least this much ink stay black.
    const float Wet = 5;

    // The part of the pull that stays black.
    const float Black = .2f;

    // How dense the shadow on bone is.
    const float Shaded = .42f;

    static readonly Brush Sweeping = new() { Ink = 3, IsShadow = true, Rim = 0, Soft = .05f, Wobble = .05f, Dry = .72f, FrayedPart = .3f,
        Bristle = 4 };

    /// <summary>
    /// If set, the whole figure is shaded as if one large brush went over it, from black to bare paper. If null, each stroke is
    /// shaded by itself.
    /// </summary>
    public PullShading? Pull { get; init; }

    /// <summary>If true, thin ink is blue-grey, as on distant rocks. Otherwise it is warm, like the paper below it.</summary>
    public bool IsCool { get; init; }

    /// <summary>
    /// Returns a stroke's density after the figure's pull: black where the brush is full, grey behind that. Towards the end single
    /// hairs leave the paper.
    /// </summary>
    float Spend(float density, StrokePosition position, Brush brush, float length, int x, int y)
    {
        if (Pull is not var (full, spent, hair, min)) return density;
        if (2 * position.HalfWidth < min || brush is { IsFilledArea: true, Ink: >= Wet }) return density;
        var stroke = spent - full;
        bool isRound = brush.HairsFollowOutline && min == 0; // otherwise the hairs run straight
        float part = Math.Min(1, Vector2.Dot(new Vector2(x, y) - full, stroke) / stroke.LengthSquared()), own = 1.2f * position.Along / length;
        if (!brush.IsFilledArea && own < part) part = float.Lerp(part, own, Noise.SmoothStep(4, 8, length / hair));

        float along = (isRound ? 5 : 1) * position.Along / hair,
            across = (isRound ? .6f * position.Distance : position.Across) * position.HalfWidth / hair;
        float broad = Noise.At(across + brush.Seed * 5, .02f * along) - .5f, fine = Noise.At(2.2f * across + brush.Seed, .03f * along) - .5f;
        float beyond = (part - Black) * stroke.Length() / hair + 1.2f * broad + 8 * fine; // in hairs, from the end of the black part
        float pool = Noise.At(.3f * x / hair + brush.Seed, .3f * y / hair) - .5f, grey = Grey + .12f * pool + .14f * broad + .26f * fine;
        float tone = float.Lerp(Dipped, grey, Noise.SmoothStep(-.15f, .15f, beyond));
        if (!brush.IsFilledArea) tone *= Noise.SmoothStep(1.1f, 1, part + .5f * broad + .8f * fine);
        return -MathF.Log(1 - tone) / Opacity * Math.Min(1, density);
    }

    /// <summary>
    /// Returns the density of the one grey shadow on the side away from the light that hands, horns and noses have. 0 without
    /// <see cref="Brush.HasShadowSide"/>.
    /// </summary>
    static float Shadow(StrokePosition position, Brush brush)
    {
        if (!brush.HasShadowSide) return 0;
        float unsure = .18f * (Noise.At(position.Along * .02f, brush.Seed + 3) - .5f);
        return Shaded * Noise.SmoothStep(.3f, .42f, unsure - position.Light);
    }

    /// <summary>
    /// Shades a mask that looks to the right, so that it seems round like a skull: with a few dry strokes over its crown and its
    /// cheek. <paramref name="mask"/> is its outline in pixels.
    /// </summary>
    public void ShadeMask(ReadOnlySpan<Vector2> mask)
    {
        var (columns, rows) = (Extent(mask, Vector2.UnitX), Extent(mask, Vector2.UnitY));
        var (low, high) = (new Vector2(columns.Low, rows.Low), new Vector2(columns.High, rows.High));
        var (middle, radius) = ((low + high) / 2, (high - low) / 2);
        Bow(78, .84f, .36f, 1);
        Bow(108, .56f, .22f, 2);
        Bow(262, .84f, .42f, 3);
        Bow(236, .5f, .24f, 4);

        void Bow(float to, float inwards, float broad, float seed)
        {
            Stroke([At(0, 1), At(.35f, 1), At(.7f, .7f), At(1, .1f)], Sweeping with { Seed = seed });

            Vector3 At(float part, float pressed)
            {
                var (sin, cos) = MathF.SinCos(float.Lerp(175, to, part) * Angles.Degree);
                return new(middle + new Vector2(cos, -sin) * radius * float.Lerp(1, inwards, part), pressed * broad / 2 * radius.X);
            }
        }
    }
}

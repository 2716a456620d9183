namespace Vorlane.Painter;

/// <summary>
/// Axe-cut strokes, a painter's technique for rock: the side of a large brush is put down wet, pulled over one plane of the rock, and
/// runs dry.
/// </summary>
static class AxeCut
{
    /// <summary>
    /// The direction in which light travels over rock, in pixels (y points down). Surfaces that face this way lie in the shade.
    /// </summary>
    public static readonly Vector2 Shade = Vector2.Normalize(new(-.8f, .6f));

    /// <summary>
    /// Paints one plane of rock, whose <paramref name="corners"/> are in pixels: a pale wash of density <paramref name="wash"/>,
    /// and over it one stroke of density <paramref name="full"/> that begins at <paramref name="wet"/> and has run dry at
    /// <paramref name="dry"/>.
    /// </summary>
    public static void Pull(InkCanvas canvas, Vector2[] corners, Vector2 wet, Vector2 dry, float wash, float full, float seed)
    {
        var way = dry - wet;
        float angle = MathF.Atan2(way.X, way.Y);
        for (int pixel = 0; pixel < canvas.Width * canvas.Height; pixel++)
        {
            var at = new Vector2(pixel % canvas.Width + .5f, pixel / canvas.Width + .5f);
            float part = Math.Min(InkCanvas.DepthInside(corners, at).Depth + .5f, 1);
            if (part <= 0) continue;
            float uneven = Noise.Cloud(at.X * .035f + 7 * seed, at.Y * .035f) - .5f; // the hand presses unevenly
            float load = 1.1f - Vector2.Dot(at - wet, way) / way.LengthSquared() + .8f * uneven;
            canvas.CoverPixel(pixel, part * (wash + full * Ink(at + new Vector2(90 * seed, 0), angle, load)), part);
        }
    }

    /// <summary>
    /// Returns the ink density that a stroke leaves at a point. <paramref name="angle"/> is the stroke's direction in radians, from
    /// straight down towards the right; <paramref name="load"/> is the ink left on the brush, from 0 to 1.
    /// </summary>
    public static float Ink(Vector2 at, float angle, float load) => Ink(load, HairThreshold(at, angle), .04f);

    /// <summary>
    /// Returns the ink density where the brush holds the amount <paramref name="load"/> and its hair needs the amount
    /// <paramref name="dry"/> to leave a mark (see <see cref="HairThreshold"/>). <paramref name="soft"/> blurs the border between
    /// ink and paper, as on wet paper.
    /// </summary>
    public static float Ink(float load, float dry, float soft) =>
        .25f * SoftStep(load + .28f - dry, soft) + .45f * SoftStep(load + .06f - dry, soft) + 1.1f * SoftStep(load - .16f - dry, soft);

    /// <summary>
    /// Returns 1 if <paramref name="ink"/> is positive, 0 if it is negative, and a smooth transition within
    /// <paramref name="soft"/> of 0. <paramref name="ink"/> is how much more ink a hair holds than it needs to leave a mark.
    /// </summary>
    public static float SoftStep(float ink, float soft) => Noise.SmoothStep(-soft, soft, ink);

    /// <summary>
    /// Returns how much ink the brush must hold for its hair at this point to leave a mark, from 0 to 1. <paramref name="angle"/> as in
    /// <see cref="Ink(Vector2, float, float)"/>.
    /// </summary>
    public static float HairThreshold(Vector2 at, float angle)
    {
        var (across, along) = OnPull(at, angle);
        return .25f * Noise.At(across * .08f, along * .005f) + .3f * Noise.At(across * .22f, along * .009f)
            + .28f * Noise.At(across * .55f, along * .02f) + .17f * Noise.At(across * 1.2f, along * .07f);
    }

    /// <summary>
    /// Like <see cref="HairThreshold"/>, for a surface that is covered by strokes side by side, each of them wetter along one
    /// side. <paramref name="angle"/> is the strokes' direction in radians, from straight down towards the right.
    /// <paramref name="broad"/> is the width in pixels of the planes, which take two strokes each.
    /// </summary>
    public static float Dryness(Vector2 at, float angle, float broad, float seed)
    {
        var (across, along) = OnPull(at, angle);
        float pulls = 2 * across / broad + 1.2f * Noise.At(along * .008f, seed + 9) + .5f * Noise.At(across * .3f, along * .03f);
        float pull = MathF.Floor(pulls);
        float wet = .4f * (Noise.At(pull, seed + .6f * along / broad) - .5f) - .22f * (pulls - pull - .5f);

        across += 14 * Noise.At(along * .011f, across * .01f + seed); // strokes waver
        float hairs = .34f * Noise.At(across * .08f, along * .004f) + .36f * Noise.At(across * .21f, along * .008f)
            + .3f * Noise.At(across * .5f, along * .016f);
        float grain = .5f * Noise.At(.36f * at.X + .27f * at.Y, .36f * at.Y - .27f * at.X) + .5f * Noise.Cloud(at.X * .13f + 9, at.Y * .1f);
        return 1.08f * hairs + .42f * grain - .25f - wet;
    }

    /// <summary>Returns a point's coordinates across and along a stroke of this angle.</summary>
    static (float Across, float Along) OnPull(Vector2 at, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return (at.X * cos - at.Y * sin, at.X * sin + at.Y * cos);
    }
}

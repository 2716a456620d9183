namespace Vorlane.Painter;

/// <summary>
/// Axe-cut strokes, a painter's technique for rock: the side of a large brush is put down wet, pulled over one plane of the rock, and
/// runs dry.
/// </summary>
static class AxeCut
{
    /// <summary>
    /// The unit vector that points away from the light, to the lower left of an image (y points down). Rock lies in the shade
    /// where its surface faces this way.
    /// </summary>
    public static readonly Vector2 AwayFromLight = Vector2.Normalize(new(-.8f, .6f));

    /// <summary>
    /// Paints one flat surface of rock over what was there: a pale wash, and one wide stroke on it. <paramref name="corners"/>:
    /// the surface's outline. <paramref name="wet"/> and <paramref name="dry"/>: the points where the stroke is full of ink and
    /// where it has run dry. All points are in pixels. <paramref name="wash"/>: ink density of the wash; .3 is pale, 2 is black.
    /// <paramref name="full"/>: scales the stroke's ink density; 1 is normal.
    /// </summary>
    public static void Pull(InkCanvas canvas, Vector2[] corners, Vector2 wet, Vector2 dry, float wash, float full, float seed)
    {
        var stroke = dry - wet;
        float angle = MathF.Atan2(stroke.X, stroke.Y);
        for (int pixel = 0; pixel < canvas.Width * canvas.Height; pixel++)
        {
            var p = new Vector2(pixel % canvas.Width + .5f, pixel / canvas.Width + .5f);
            float part = Math.Min(InkCanvas.DepthInside(corners, p).Depth + .5f, 1);
            if (part <= 0) continue;
            float uneven = Noise.Cloud(p.X * .035f + 7 * seed, p.Y * .035f) - .5f; // the hand presses unevenly
            float load = 1.1f - Vector2.Dot(p - wet, stroke) / stroke.LengthSquared() + .8f * uneven;
            canvas.CoverPixel(pixel, part * (wash + full * Ink(p + new Vector2(90 * seed, 0), angle, load)), part);
        }
    }

    /// <summary>
    /// Returns the ink density that a large brush leaves at a point, as part of an endless pattern of hairs.
    /// <paramref name="p"/>: the point in pixels. <paramref name="angle"/>: the stroke's direction in radians; 0 is down, π/2 is
    /// to the right. <paramref name="load"/>: the ink left on the brush, from 0 to 1.
    /// </summary>
    public static float Ink(Vector2 p, float angle, float load) => Ink(load, HairThreshold(p, angle), .04f);

    /// <summary>
    /// Returns the ink density that a brush leaves at a point, from 0 to 1.8. <paramref name="load"/>: the ink on the brush, from
    /// 0 to 1. <paramref name="dry"/>: the least ink that leaves a mark there, as <see cref="HairThreshold"/> returns it.
    /// <paramref name="soft"/>: how blurred the mark's border is; .04 is sharp.
    /// </summary>
    public static float Ink(float load, float dry, float soft) =>
        .25f * SoftStep(load + .28f - dry, soft) + .45f * SoftStep(load + .06f - dry, soft) + 1.1f * SoftStep(load - .16f - dry, soft);

    /// <summary>
    /// Returns 0 if <paramref name="ink"/> is below -<paramref name="soft"/>, 1 if it is above <paramref name="soft"/>, and a
    /// smooth transition between.
    /// </summary>
    public static float SoftStep(float ink, float soft) => Noise.SmoothStep(-soft, soft, ink);

    /// <summary>
    /// Returns how much ink a brush must hold to leave a mark at a point, from 0 to 1. This differs from hair to hair.
    /// <paramref name="p"/>: the point in pixels. <paramref name="angle"/>: the direction of the hairs, in radians
    /// counterclockwise from straight down.
    /// </summary>
    public static float HairThreshold(Vector2 p, float angle)
    {
        var (across, along) = OnPull(p, angle);
        return .25f * Noise.At(across * .08f, along * .005f) + .3f * Noise.At(across * .22f, along * .009f)
            + .28f * Noise.At(across * .55f, along * .02f) + .17f * Noise.At(across * 1.2f, along * .07f);
    }

    /// <summary>
    /// Returns how much ink a brush must hold to leave a mark at a point of a surface that is covered by strokes side by side. 1
    /// is a full brush. <paramref name="p"/>: the point in pixels. <paramref name="angle"/>: the direction of the strokes, in
    /// radians counterclockwise from straight down. <paramref name="broad"/>: the width of two strokes together, in pixels.
    /// <paramref name="seed"/>: selects the random pattern.
    /// </summary>
    public static float Dryness(Vector2 p, float angle, float broad, float seed)
    {
        var (across, along) = OnPull(p, angle);
        float pulls = 2 * across / broad + 1.2f * Noise.At(along * .008f, seed + 9) + .5f * Noise.At(across * .3f, along * .03f);
        float pull = MathF.Floor(pulls);
        float wet = .4f * (Noise.At(pull, seed + .6f * along / broad) - .5f) - .22f * (pulls - pull - .5f);

        across += 14 * Noise.At(along * .011f, across * .01f + seed); // strokes waver
        float hairs = .34f * Noise.At(across * .08f, along * .004f) + .36f * Noise.At(across * .21f, along * .008f)
            + .3f * Noise.At(across * .5f, along * .016f);
        float grain = .5f * Noise.At(.36f * p.X + .27f * p.Y, .36f * p.Y - .27f * p.X) + .5f * Noise.Cloud(p.X * .13f + 9, p.Y * .1f);
        return 1.08f * hairs + .42f * grain - .25f - wet;
    }

    /// <summary>Returns a point's coordinates across and along a stroke of this angle.</summary>
    static (float Across, float Along) OnPull(Vector2 p, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return (p.X * cos - p.Y * sin, p.X * sin + p.Y * cos);
    }
}

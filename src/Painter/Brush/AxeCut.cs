namespace Vorlane.Painter;

/// What the side of a large brush leaves on rock: it is put down wet, pulled over one plane, and runs dry.
static class AxeCut
{
    /// The way that light goes over rock: what is turned there lies in the shade.
    public static readonly Vector2 Shade = Vector2.Normalize(new(-.8f, .6f));

    /// One plane of a hewn rock: a pull over a wash, that begins at one place and has run dry at the other.
    public static void Pull(InkCanvas canvas, Vector2[] corners, Vector2 wet, Vector2 dry, float wash, float full, float seed)
    {
        var way = dry - wet;
        float angle = MathF.Atan2(way.X, way.Y);
        for (int pixel = 0; pixel < canvas.Width * canvas.Height; pixel++)
        {
            var at = new Vector2(pixel % canvas.Width + .5f, pixel / canvas.Width + .5f);
            float part = Math.Min(InkCanvas.Depth(corners, at).Depth + .5f, 1);
            if (part <= 0) continue;
            float uneven = Noise.Cloud(at.X * .035f + 7 * seed, at.Y * .035f) - .5f; // no hand presses evenly
            float load = 1.1f - Vector2.Dot(at - wet, way) / way.LengthSquared() + .8f * uneven;
            canvas.Lay(pixel, part * (wash + full * Ink(at + new Vector2(90 * seed, 0), angle, load)), part);
        }
    }

    /// angle: from straight down to the right. load: what is left on the brush, from 0 to 1.
    public static float Ink(Vector2 at, float angle, float load) => Ink(load, Hair(at, angle), .04f);

    /// dry: what its hairs keep of that. soft: how wet the paper is.
    public static float Ink(float load, float dry, float soft) =>
        .25f * Leaves(load + .28f - dry, soft) + .45f * Leaves(load + .06f - dry, soft) + 1.1f * Leaves(load - .16f - dry, soft);

    public static float Leaves(float ink, float soft) => Noise.SmoothStep(-soft, soft, ink);

    /// How soon each of its hairs runs dry.
    public static float Hair(Vector2 at, float angle)
    {
        var (across, along) = OnPull(at, angle);
        return .25f * Noise.At(across * .08f, along * .005f) + .3f * Noise.At(across * .22f, along * .009f)
            + .28f * Noise.At(across * .55f, along * .02f) + .17f * Noise.At(across * 1.2f, along * .07f);
    }

    /// How much has to be left on the brush if some of it is to stay here. Broad pulls lie beside each other: each is wet where its tip was.
    /// broad: the planes that they go over.
    public static float Dryness(Vector2 at, float way, float broad, float seed)
    {
        var (across, along) = OnPull(at, way);
        float pulls = 2 * across / broad + 1.2f * Noise.At(along * .008f, seed + 9) + .5f * Noise.At(across * .3f, along * .03f);
        float pull = MathF.Floor(pulls);
        float wet = .4f * (Noise.At(pull, seed + .6f * along / broad) - .5f) - .22f * (pulls - pull - .5f);

        across += 14 * Noise.At(along * .011f, across * .01f + seed); // no pull is straight
        float hairs = .34f * Noise.At(across * .08f, along * .004f) + .36f * Noise.At(across * .21f, along * .008f)
            + .3f * Noise.At(across * .5f, along * .016f);
        float grain = .5f * Noise.At(.36f * at.X + .27f * at.Y, .36f * at.Y - .27f * at.X) + .5f * Noise.Cloud(at.X * .13f + 9, at.Y * .1f);
        return 1.08f * hairs + .42f * grain - .25f - wet;
    }

    /// How far a place lies across the hairs of a brush, and along them.
    static (float Across, float Along) OnPull(Vector2 at, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return (at.X * cos - at.Y * sin, at.X * sin + at.Y * cos);
    }
}

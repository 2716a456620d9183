namespace Vorlane.Painter;

/// What the side of a large brush leaves on rock: it is put down wet, pulled over one plane, and runs dry.
static class AxeCut
{
    /// angle: from straight down to the right. load: what is left on the brush, from 0 to 1.
    public static float Ink(Vector2 at, float angle, float load) => Ink(load, Hair(at, angle), .04f);

    /// dry: what its hairs keep of that. soft: how wet the paper is.
    public static float Ink(float load, float dry, float soft) =>
        .25f * Leaves(load + .28f - dry, soft) + .45f * Leaves(load + .06f - dry, soft) + 1.1f * Leaves(load - .16f - dry, soft);

    public static float Leaves(float ink, float soft) => Noise.SmoothStep(-soft, soft, ink);

    /// How soon each of its hairs runs dry.
    public static float Hair(Vector2 at, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        float across = at.X * cos - at.Y * sin, along = at.X * sin + at.Y * cos;
        return .25f * Noise.At(across * .08f, along * .005f) + .3f * Noise.At(across * .22f, along * .009f)
            + .28f * Noise.At(across * .55f, along * .02f) + .17f * Noise.At(across * 1.2f, along * .07f);
    }
}

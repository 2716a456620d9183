namespace Vorlane.Engine;

/// Large letters show the brush: pale pools, and a few dry threads from the upper left to the lower right.
static class InkGrain
{
    /// Sizes in pixels. Letters smaller than the first would only look dirty; from the second on all of it is seen.
    const int Smallest = 50, Full = 140;

    public static void Spread(Span<byte> coverage, int width, int seed, int size)
    {
        float strength = Noise.SmoothStep(Smallest, Full, size);
        if (strength == 0) return;
        for (int i = 0; i < coverage.Length; i++)
            if (coverage[i] > 0)
                coverage[i] = (byte)(coverage[i] * float.Lerp(1, At(i % width / (float)size, i / width / (float)size, seed), strength));
    }

    static float At(float x, float y, int seed)
    {
        float pool = .86f + .3f * (Noise.Cloud(x * 4 + seed % 97, y * 4) - .35f);
        float threads = Noise.At((x * .35f - y) * 46 + seed % 31, (x + y * .35f) * 3);
        float dry = Noise.SmoothStep(.62f, .82f, threads) * Noise.SmoothStep(.45f, .7f, Noise.Cloud(x * 3 + seed % 53, y * 3 + 5));
        return Math.Clamp(pool * (1 - .75f * dry), 0, 1);
    }
}

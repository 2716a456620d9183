namespace Vorlane.Engine;

/// Large letters show the brush: pale pools, and a few dry threads from the upper left to the lower right.
static class InkGrain
{
    /// Smaller ones would only look dirty.
    const int Smallest = 60;

    public static void Spread(Span<byte> coverage, int width, int seed, int size)
    {
        if (size < Smallest) return;
        for (int i = 0; i < coverage.Length; i++)
            if (coverage[i] > 0) coverage[i] = (byte)(coverage[i] * At(i % width / (float)size, i / width / (float)size, seed));
    }

    static float At(float x, float y, int seed)
    {
        float pool = .86f + .3f * (Noise.Cloud(x * 4 + seed % 97, y * 4) - .35f);
        float threads = Noise.At((x * .35f - y) * 46 + seed % 31, (x + y * .35f) * 3);
        float dry = Noise.SmoothStep(.62f, .82f, threads) * Noise.SmoothStep(.45f, .7f, Noise.Cloud(x * 3 + seed % 53, y * 3 + 5));
        return Math.Clamp(pool * (1 - .75f * dry), 0, 1);
    }
}

namespace Vorlane.Engine;

/// <summary>Makes large letters look painted with a brush: the ink is uneven, with a few dry streaks.</summary>
static class BrushGrain
{
    // Sizes of letters in pixels: the effect starts at the first, since smaller letters would only look dirty, and is complete at the second.
    const int Smallest = 50, Full = 140;

    /// <summary>
    /// Applies the effect to a rendered letter, unless it is small. coverage: how much of each pixel the letter covers, from 0 to
    /// 255; changed by this method. width: width of the letter in pixels. seed: chooses the pattern. size: size of the font in
    /// pixels.
    /// </summary>
    public static void Apply(Span<byte> coverage, int width, int seed, int size)
    {
        float strength = Noise.SmoothStep(Smallest, Full, size);
        if (strength == 0) return;
        for (int i = 0; i < coverage.Length; i++)
            if (coverage[i] > 0)
                coverage[i] = (byte)(coverage[i] * float.Lerp(1, At(i % width / (float)size, i / width / (float)size, seed), strength));
    }

    // Returns how much ink a point of the letter keeps, from 0 to 1.
    static float At(float x, float y, int seed)
    {
        float pool = .86f + .3f * (Noise.Cloud(x * 4 + seed % 97, y * 4) - .35f);
        float threads = Noise.At((x * .35f - y) * 46 + seed % 31, (x + y * .35f) * 3);
        float dry = Noise.SmoothStep(.62f, .82f, threads) * Noise.SmoothStep(.45f, .7f, Noise.Cloud(x * 3 + seed % 53, y * 3 + 5));
        return Math.Clamp(pool * (1 - .75f * dry), 0, 1);
    }
}

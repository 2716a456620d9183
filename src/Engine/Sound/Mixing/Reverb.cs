namespace Vorlane.Engine;

/// <summary>
/// Adds the echo of a wide valley. Each sound is blurred, then circulates through eight delay lines that feed each other, softer
/// and duller each time.
/// </summary>
sealed class Reverb
{
    const int Lines = 8;
    const float Blur = .65f;
    static readonly int[] lengths = [1687, 1933, 2309, 2749, 3181, 3571, 4073, 4591], blurs = [113, 163, 277, 397];

    readonly float[][] lines = Array.ConvertAll(lengths, static length => new float[length]);
    readonly float[][] blurred = Array.ConvertAll(blurs, static length => new float[length]);
    readonly int[] blurredAt = new int[blurs.Length];
    readonly int[] at = new int[Lines];
    readonly float[] dull = new float[Lines];
    readonly float keep;

    /// <summary>Creates an echo that fades by 60 dB within about this many seconds.</summary>
    public Reverb(float seconds) => keep = MathF.Pow(10, -3 * 3000f / Signal.Rate / seconds);

    /// <summary>
    /// Takes the next sample of the sound, and returns the next sample of its echo for both channels. The sound itself isn't
    /// included.
    /// </summary>
    public (float Left, float Right) Step(float input)
    {
        input = Spread(input);
        float left = 0, right = 0;
        for (int k = 0; k < Lines; k++)
        {
            dull[k] += (lines[k][at[k]] - dull[k]) * .45f;
            if (k % 2 == 0) left += dull[k];
            else right += dull[k];
        }
        float shared = (left + right) * .25f;
        for (int k = 0; k < Lines; k++)
        {
            lines[k][at[k]] = input + (dull[k] - shared) * keep;
            if (++at[k] == lines[k].Length) at[k] = 0;
        }
        return (left * .5f, right * .5f);
    }

    // Blurs the sound by all-pass filters. Without them a drum would rattle for half a second, until there are thousands of echoes.
    float Spread(float input)
    {
        for (int k = 0; k < blurred.Length; k++)
        {
            ref float sample = ref blurred[k][blurredAt[k]];
            float before = sample;
            sample = input + before * Blur;
            input = before - sample * Blur;
            if (++blurredAt[k] == blurred[k].Length) blurredAt[k] = 0;
        }
        return input;
    }
}

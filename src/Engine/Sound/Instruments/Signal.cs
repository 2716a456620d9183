namespace Vorlane.Engine;

/// <summary>The sample rate of all sound, and basic operations on samples.</summary>
static class Signal
{
    /// <summary>Samples per second.</summary>
    public const int Rate = 48000;

    /// <summary>Converts seconds to samples.</summary>
    public static int Samples(float seconds) => (int)(seconds * Rate);

    /// <summary>Converts decibels to a factor for samples. 0 dB is 1.</summary>
    public static float FromDecibels(float decibels) => MathF.Pow(10, decibels / 20);

    /// <summary>Returns the largest absolute value of all samples.</summary>
    public static float Peak(ReadOnlySpan<float> sound)
    {
        float peak = 0;
        foreach (float sample in sound) peak = MathF.Max(peak, MathF.Abs(sample));
        return peak;
    }

    /// <summary>Multiplies all samples by the factor.</summary>
    public static void Amplify(Span<float> sound, float factor)
    {
        foreach (ref float sample in sound) sample *= factor;
    }

    /// <summary>Adds a sound to the start of a mix, multiplied by level. What doesn't fit is left out.</summary>
    public static void Add(ReadOnlySpan<float> sound, Span<float> mix, float level)
    {
        int count = Math.Min(sound.Length, mix.Length);
        for (int i = 0; i < count; i++) mix[i] += sound[i] * level;
    }

    /// <summary>Fades in the first half millisecond and fades out the last ten. That is too short to hear, but prevents clicks.</summary>
    public static void SoftenEnds(Span<float> sound)
    {
        int start = Math.Min(Rate / 2000, sound.Length), end = Math.Min(Rate / 100, sound.Length);
        for (int i = 0; i < start; i++) sound[i] *= i / (float)start;
        for (int i = 0; i < end; i++) sound[^(i + 1)] *= i / (float)end;
    }

    /// <summary>Limits a sample softly: up to 0.7 it stays as it is, above that it is compressed and never exceeds 0.95.</summary>
    public static float Limit(float sample)
    {
        float size = MathF.Abs(sample);
        return size < .7f ? sample : MathF.Sign(sample) * (.7f + .25f * MathF.Tanh((size - .7f) / .25f));
    }
}

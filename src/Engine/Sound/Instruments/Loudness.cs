namespace Vorlane.Engine;

/// How loud a sound is to the ear, in decibels: what is very low counts less, and short peaks are averaged over an eighth of a second.
static class Loudness
{
    const float Memory = .125f;
    const float Small = 160, Good = 40; // Hz from which on loudspeakers of a phone and good headphones give all there is
    const float Shake = 2;              // decibels by which deep drums may be louder on the latter

    public static float Of(ReadOnlySpan<float> sound) => Of(sound, Small);

    /// So that a finished sound is as loud as others everywhere.
    public static float OfWhole(ReadOnlySpan<float> sound) => MathF.Max(Of(sound, Small), Of(sound, Good) - Shake);

    static float Of(ReadOnlySpan<float> sound, float lowest)
    {
        var bass = new ToneFilter();
        bass.Tune(lowest, .6f);
        float power = 0, loudest = 0;
        foreach (float sample in sound)
        {
            bass.Step(sample);
            power += (bass.High * bass.High - power) / (Memory * Signal.Rate);
            loudest = MathF.Max(loudest, power);
        }
        return 10 * MathF.Log10(MathF.Max(loudest, 1e-12f));
    }
}

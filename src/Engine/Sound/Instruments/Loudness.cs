namespace Vorlane.Engine;

/// How loud a sound is to the ear, in decibels: what is very low counts less, what hisses or rings high counts more,
/// and short peaks are averaged over an eighth of a second.
static class Loudness
{
    const float Memory = .125f;
    const float Small = 160, Good = 40; // Hz from which on loudspeakers of a phone and good headphones give all there is
    const float Shake = 2;              // decibels by which deep drums may be louder on the latter
    const float High = 1500, Keen = .6f; // Hz from which on the ear hears some 4 decibels more: that part is added

    public static float Of(ReadOnlySpan<float> sound) => Of(sound, Small);

    /// So that a finished sound is as loud as others everywhere.
    public static float OfWhole(ReadOnlySpan<float> sound) => MathF.Max(Of(sound, Small), Of(sound, Good) - Shake);

    static float Of(ReadOnlySpan<float> sound, float lowest)
    {
        ToneFilter bass = new(), edge = new();
        bass.Tune(lowest, .6f);
        edge.Tune(High);
        float power = 0, loudest = 0;
        foreach (float sample in sound)
        {
            bass.Step(sample);
            edge.Step(bass.High);
            float heard = bass.High + edge.High * Keen;
            power += (heard * heard - power) / (Memory * Signal.Rate);
            loudest = MathF.Max(loudest, power);
        }
        return 10 * MathF.Log10(MathF.Max(loudest, 1e-12f));
    }
}

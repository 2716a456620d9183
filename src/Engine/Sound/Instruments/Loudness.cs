namespace Vorlane.Engine;

/// <summary>
/// Measures how loud a sound is to the ear, in decibels. Very low frequencies count less, high ones more, and short peaks are
/// averaged over an eighth of a second.
/// </summary>
static class Loudness
{
    const float Memory = .125f;
    const float Small = 160, Good = 40; // lowest frequencies in Hz that a phone's loudspeaker and good headphones reproduce
    const float Shake = 2; // decibels by which deep drums may be louder on headphones
    const float High = 1500, Keen = .6f; // above 1500 Hz the ear hears some 4 decibels more, so that part is added

    /// <summary>
    /// Returns the loudness of a sound's loudest moment, in decibels, as heard on a small loudspeaker, which loses deep tones. 0
    /// dB is about full scale.
    /// </summary>
    public static float OnLoudspeaker(ReadOnlySpan<float> sound) => Of(sound, Small);

    /// <summary>
    /// Returns the loudness of a sound's loudest moment, in decibels: as heard on a small loudspeaker or on headphones, whichever
    /// is louder. 0 dB is about full scale.
    /// </summary>
    public static float OnAnyDevice(ReadOnlySpan<float> sound) => MathF.Max(Of(sound, Small), Of(sound, Good) - Shake);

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

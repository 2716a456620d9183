namespace Vorlane.Engine;

/// How loud a sound is to the ear, in decibels: what is very low counts less, and short peaks are averaged over an eighth of a second.
static class Loudness
{
    const float Memory = .125f;

    public static float Of(ReadOnlySpan<float> sound)
    {
        var bass = new ToneFilter();
        bass.Tune(160, .6f);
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

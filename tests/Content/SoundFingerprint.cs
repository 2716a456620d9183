namespace Vorlane.Tests;

/// <summary>Fingerprint of a sound: the loudness of 24 frequency bands, in time spans that are short at first and ever longer.</summary>
sealed class SoundFingerprint
{
    public const int Bands = 24;
    const float Floor = -45;

    static readonly float[] borders = [0, .015f, .04f, .09f, .18f, .35f, .7f, 1.4f, 2.8f];

    readonly float[] cells = new float[Bands * (borders.Length - 1)];
    readonly float loud;

    /// <summary>Seconds until the sound reaches half of its greatest power.</summary>
    public float Attack { get; }

    public SoundFingerprint(float[] sound)
    {
        for (int band = 0; band < Bands; band++) MeasureBand(sound, band);
        loud = Loudness.OnLoudspeaker(sound);
        float loudest = cells.Max();
        for (int i = 0; i < cells.Length; i++) cells[i] = MathF.Max(Floor, 10 * MathF.Log10(cells[i] / loudest + 1e-9f));

        float level = 0;
        var levels = Array.ConvertAll(sound, sample => level += (sample * sample - level) * .01f);
        float half = levels.Max() / 2;
        Attack = Array.FindIndex(levels, power => power > half) / (float)Signal.Rate;
    }

    public static float Frequency(int band) => 80 * MathF.Pow(150, band / (Bands - 1f));

    void MeasureBand(float[] sound, int band)
    {
        var filter = new ToneFilter();
        filter.Tune(Frequency(band), 4);
        for (int stretch = 0; stretch + 1 < borders.Length; stretch++)
        {
            int start = Signal.Samples(borders[stretch]), end = Signal.Samples(borders[stretch + 1]);
            float sum = 0;
            for (int i = start; i < end && i < sound.Length; i++)
            {
                filter.Step(sound[i]);
                sum += filter.Band * filter.Band;
            }
            cells[stretch * Bands + band] = sum / (end - start);
        }
    }

    /// <summary>
    /// Returns the mean difference in decibels over all parts that are audible in either sound. Overall loudness counts half, since in the
    /// game it also depends on distance.
    /// </summary>
    public float Difference(SoundFingerprint other)
    {
        float sum = 0;
        int heard = 0;
        for (int i = 0; i < cells.Length; i++)
        {
            if (cells[i] <= Floor && other.cells[i] <= Floor) continue;
            sum += MathF.Abs(cells[i] - other.cells[i]);
            heard++;
        }
        return sum / heard + MathF.Abs(loud - other.loud) / 2;
    }
}

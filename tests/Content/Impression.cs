namespace Vorlane.Tests;

/// What the ear keeps of a sound: how loud 24 bands are, in stretches of time that are short at first and ever longer.
sealed class Impression
{
    public const int Bands = 24;
    const float Floor = -45;

    static readonly float[] borders = [0, .015f, .04f, .09f, .18f, .35f, .7f, 1.4f, 2.8f];

    readonly float[] cells = new float[Bands * (borders.Length - 1)];
    readonly float loud;

    /// Seconds until it is nearly as loud as it gets.
    public float Attack { get; }

    public Impression(float[] sound)
    {
        for (int band = 0; band < Bands; band++) Listen(sound, band);
        loud = Loudness.Of(sound);
        float loudest = cells.Max();
        for (int i = 0; i < cells.Length; i++) cells[i] = MathF.Max(Floor, 10 * MathF.Log10(cells[i] / loudest + 1e-9f));

        float level = 0;
        var levels = Array.ConvertAll(sound, sample => level += (sample * sample - level) * .01f);
        float half = levels.Max() / 2;
        Attack = Array.FindIndex(levels, power => power > half) / (float)Signal.Rate;
    }

    public static float Frequency(int band) => 80 * MathF.Pow(150, band / (Bands - 1f));

    void Listen(float[] sound, int band)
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

    /// Mean difference in decibels over all that can be heard in either. Loudness itself counts half: in play it also depends on distance.
    public float Difference(Impression other)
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

namespace Vorlane.Engine;

/// <summary>An instrument for moving air, cloth, water or fire: noise in a band around the pitch.</summary>
sealed class Rushing : Instrument
{
    /// <summary>Sharpness of the band: high values whistle, low ones rush. 0.7 is broad.</summary>
    public float Sharp = 1.2f;

    /// <summary>
    /// How much gusts vary the volume and the pitch at random. 0 is not at all; at 1, the pitch moves by up to an octave to
    /// either side.
    /// </summary>
    public float Gusts;

    /// <summary>Gusts per second.</summary>
    public float GustRate = .4f;

    /// <summary>How much the volume flutters, as with cloth or flames, from 0, not at all, to 1.</summary>
    public float Flutter;

    /// <summary>How many times per second the volume flutters.</summary>
    public float FlutterRate = 18;

    const int Stride = 32;

    /// <summary>Returns the length of the note in samples. The noise doesn't ring out.</summary>
    public override int Duration(in Note note) => Signal.Samples(note.Length);

    /// <summary>Synthesizes noise that follows the note's pitch, with gusts and flutter.</summary>
    protected override void Synthesize(in Note note, RandomSource random, Span<float> sound)
    {
        ToneFilter first = new(), second = new();
        SmoothNoise gust = new(GustRate, random), flutter = new(FlutterRate, random);
        float loud = 0, change = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            if (i % Stride == 0)
            {
                float wind = gust.Next(Stride) * Gusts, pitch = note.PitchAt(i / (float)Signal.Rate) * MathF.Pow(2, wind);
                first.Tune(pitch, Sharp);
                second.Tune(pitch * 1.1f, Sharp);
                float target = MathF.Pow(4, wind) * MathF.Max(0, 1 + flutter.Next(Stride) * Flutter * 1.5f);
                change = (target - loud) / Stride;
            }
            loud += change;
            first.Step(random.Range(-1f, 1f));
            second.Step(first.Band);
            sound[i] = second.Band * loud * (.3f + note.Strength);
        }
    }
}

/// <summary>A random value between -1 and 1 that changes smoothly. rate: how many times per second it moves on to a new random value.</summary>
struct SmoothNoise(float rate, RandomSource random)
{
    float from = random.Range(-1f, 1f), to = random.Range(-1f, 1f), way;

    /// <summary>Advances by this many samples and returns the new value.</summary>
    public float Next(int samples)
    {
        way += rate * samples / Signal.Rate;
        if (way >= 1) (from, to, way) = (to, random.Range(-1f, 1f), way % 1);
        return from + (to - from) * way * way * (3 - 2 * way);
    }
}

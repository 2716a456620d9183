namespace Vorlane.Engine;

/// <summary>
/// An instrument for any sustained tone, such as that of a flute, a bowed string or a throat: harmonics shaped by resonances, and
/// breath.
/// </summary>
sealed class Sung : Instrument
{
    /// <summary>
    /// Decibels by which harmonics get louder with each octave, in a note that is played with medium strength. Negative values
    /// make them softer.
    /// </summary>
    public float Tilt = -6;

    /// <summary>Volume of the even harmonics, relative to the odd ones: 1 is equal, 0 leaves them out.</summary>
    public float Even = 1;

    /// <summary>Resonances. Each consists of three numbers: frequency in Hz, width in Hz, and gain in decibels.</summary>
    public float[][] Resonances = [];

    /// <summary>
    /// The resonances at the end of the note, written like Resonances. The sound changes gradually, as when a mouth opens. Only
    /// their frequencies are used.
    /// </summary>
    public float[][] To = [];

    /// <summary>Volume of the breath that is heard with the tone, as a factor. 0 for none.</summary>
    public float Breath = .05f;

    /// <summary>Additional breath at the start of a note, as from a flute. 0 adds none. 1 makes the breath up to six times as loud.</summary>
    public float Chiff = 1;

    /// <summary>Seconds in which the note fades in.</summary>
    public float Rise = .06f;

    /// <summary>Seconds in which the note fades out.</summary>
    public float Fall = .12f;

    /// <summary>Depth of the vibrato, in hundredths of a semitone.</summary>
    public float Vibrato = 20;

    /// <summary>Vibrato cycles per second.</summary>
    public float VibratoRate = 5.4f;

    /// <summary>How much a long note swells and fades, from 0, not at all, to 1.</summary>
    public float Swells;

    /// <summary>Roughness of the tone, from 0 to 1: every second cycle is weaker, and the pitch is unsteady.</summary>
    public float Growl;

    /// <summary>Returns the seconds in which a note fades out: Fall, but at most 0.05 if the next note is tied to this one, without a gap.</summary>
    public float FadeOutTime(in Note note) => note.TiesToNext ? MathF.Min(Fall, .05f) : Fall;

    /// <summary>Returns the length of the note in samples, with its fade-out.</summary>
    public override int Duration(in Note note) => Signal.Samples(note.Length + FadeOutTime(note));

    /// <summary>Synthesizes the harmonics and the breath.</summary>
    protected override void Synthesize(in Note note, RandomSource random, Span<float> sound) => new SungTone(this, note).Synthesize(random, sound);
}

/// <summary>Synthesizes a single sung note.</summary>
sealed class SungTone(Sung voice, Note note)
{
    const int MaxHarmonics = 56, Stride = 64; // maximum number of harmonics; samples between two updates of their levels

    readonly float[] aim = new float[MaxHarmonics], level = new float[MaxHarmonics], change = new float[MaxHarmonics];
    readonly float rise = note.Tied ? MathF.Min(voice.Rise, .04f) : voice.Rise;
    readonly float fall = voice.FadeOutTime(note);
    int count;

    /// <summary>Fills the buffer with the note.</summary>
    public void Synthesize(RandomSource random, Span<float> sound)
    {
        var breath = new Breath(voice.Resonances, note.Size, random);
        float phase = 0, unsteady = 0, turn = 0, rough = 1, growl = 1;
        for (int i = 0; i < sound.Length; i++)
        {
            float time = i / (float)Signal.Rate;
            if (i % Stride == 0)
            {
                unsteady += (random.Range(-1f, 1f) - unsteady) * (.03f + voice.Growl * .2f);
                float pitch = note.PitchAt(time) * Vibrato(time) * (1 + unsteady * (.004f + voice.Growl * .25f));
                turn = pitch / Signal.Rate;
                Shape(pitch, time);
                breath.Tune(pitch);
            }
            phase = (phase + turn) % 2;
            if (phase < turn) rough = 1 - voice.Growl * random.Unit; // no two cycles of a rough throat are alike
            growl += (rough * (1 - voice.Growl * .3f * (1 + MathF.Sin(phase * MathF.PI))) - growl) * .02f;
            float air = breath.Next() * voice.Breath * (1 + voice.Chiff * (note.Tied ? 1 : 5) * MathF.Exp(-time * 30));
            sound[i] = (Harmonics(phase) * growl + air) * Swell(time);
        }
    }

    float Vibrato(float time)
    {
        float depth = voice.Vibrato * note.Vibrato * Math.Clamp((time - .15f) * 3, 0, 1) * Fullness(time);
        return MathF.Pow(2, depth / 1200 * MathF.Sin(time * voice.VibratoRate * note.Pace * MathF.Tau));
    }

    // Short notes are even. Long ones start softly, are loudest before their middle and then fade.
    float Fullness(float time)
    {
        if (voice.Swells == 0) return 1;
        float part = MathF.Min(1, time / note.Length), arch = MathF.Sin(MathF.PI * MathF.Pow(part, .75f));
        return 1 + voice.Swells * Math.Clamp((note.Length - .4f) / 1.6f, 0, 1) * (arch - .6f);
    }

    float Swell(float time)
    {
        float up = MathF.Min(1, time / rise), down = Math.Clamp((note.Length + fall - time) / fall, 0, 1);
        float vibrato = 1 + .08f * MathF.Min(1, note.Vibrato) * MathF.Sin(time * voice.VibratoRate * note.Pace * MathF.Tau + 1);
        return up * up * (3 - 2 * up) * down * down * vibrato * Fullness(time) * (.3f + note.Strength);
    }

    // Levels change linearly from one update to the next, so that no steps are heard.
    void Shape(float pitch, float time)
    {
        count = Math.Min(MaxHarmonics, (int)(15000 / pitch));
        float full = Fullness(time);
        for (int n = 0; n < count; n++)
        {
            float late = MathF.Min(1, (time + .004f) / (rise * (.3f + n * .12f))); // higher harmonics start later
            float decibels = voice.Tilt * (1.5f - .6f * note.Strength * full) * MathF.Log2(n + 1) + Resonance(pitch * (n + 1), time / note.Length);
            float top = n / (float)count, wanted = Signal.FromDecibels(decibels) * late * (1 - top * top * top) * (n % 2 == 1 ? voice.Even : 1);
            change[n] = (wanted - aim[n]) / Stride;
            level[n] = aim[n];
            aim[n] = wanted;
        }
    }

    float Resonance(float frequency, float part)
    {
        float sum = 0;
        for (int k = 0; k < voice.Resonances.Length; k++)
        {
            float[] from = voice.Resonances[k], to = k < voice.To.Length ? voice.To[k] : from;
            float middle = float.Lerp(from[0], to[0], MathF.Min(1, part)) / note.Size, away = (frequency - middle) / from[1];
            sum += from[2] / (1 + away * away);
        }
        return sum;
    }

    // Computes sin(nx) from the two values before it, so that one sine is enough for any number of harmonics.
    float Harmonics(float phase)
    {
        (float sine, float cosine) = MathF.SinCos(phase * MathF.Tau);
        float before = 0, now = sine, sum = 0;
        for (int n = 0; n < count; n++)
        {
            level[n] += change[n];
            sum += now * level[n];
            (before, now) = (now, 2 * cosine * now - before);
        }
        return sum;
    }
}

/// <summary>
/// Synthesizes the noise of breath, filtered by the resonances of an instrument. Without resonances, the noise lies around the
/// second harmonic of the tone. resonances: see Sung.Resonances. size: size of the body or throat, normally 1. A larger one
/// lowers the resonances.
/// </summary>
sealed class Breath(float[][] resonances, float size, RandomSource random)
{
    readonly ToneFilter[] filters = new ToneFilter[Math.Max(1, resonances.Length)];

    /// <summary>Tunes the filters of the breath noise to a tone with this pitch in Hz. Must be called before Next.</summary>
    public void Tune(float pitch)
    {
        if (resonances.Length == 0) filters[0].Tune(pitch * 2, 1.5f);
        for (int k = 0; k < resonances.Length; k++) filters[k].Tune(resonances[k][0] / size, resonances[k][0] / resonances[k][1]);
    }

    /// <summary>Returns the next sample of the breath noise.</summary>
    public float Next()
    {
        float noise = random.Range(-1f, 1f), sum = noise * .1f;
        for (int k = 0; k < filters.Length; k++)
        {
            filters[k].Step(noise);
            sum += filters[k].Band;
        }
        return sum;
    }
}

namespace Vorlane.Engine;

/// <summary>
/// A plucked string, as an instrument. A wave circulates in a delay line as long as one period and loses energy each time, high
/// frequencies first.
/// </summary>
sealed class Plucked : Instrument
{
    /// <summary>Seconds until a string of 110 Hz has faded by 60 dB. Higher strings fade sooner.</summary>
    public float Ring = 6;

    /// <summary>Seconds until frequencies near 4000 Hz have faded by 60 dB, at medium strength.</summary>
    public float Shine = .8f;

    /// <summary>Where the string is plucked, as a fraction of its length: 0 is the bridge, 0.5 the middle.</summary>
    public float Place = .12f;

    /// <summary>Volume of the noise that the nail or plectrum makes, as a factor. 0 for none.</summary>
    public float Nail = .1f;

    /// <summary>Volume of the noise that a finger makes when it slides along a string of wound silk, as a factor. 0 for none.</summary>
    public float Rub;

    /// <summary>Depth of the vibrato, in hundredths of a semitone.</summary>
    public float Vibrato = 25;

    /// <summary>Vibrato cycles per second.</summary>
    public float VibratoRate = 5;

    /// <summary>Resonances of the wooden body. Each consists of three numbers: frequency in Hz, sharpness, and volume as a factor.</summary>
    public float[][] Body = [];

    const int Line = 4096, Mask = Line - 1;

    // Seconds until the note has faded by 60 dB. High strings fade sooner.
    float Fading(in Note note) => Ring * MathF.Min(1, MathF.Sqrt(110 / note.Pitch.Start));

    /// <summary>Returns for how many samples the string rings. The length of the note has no effect.</summary>
    public override int Duration(in Note note) => Signal.Samples(Fading(note));

    /// <summary>Synthesizes the string, the noise of nail and finger, and the resonance of the wooden body.</summary>
    protected override void Synthesize(in Note note, RandomSource random, Span<float> sound)
    {
        // Strings swing up and down, which fades soon, and sideways, which lasts. The two are hardly ever quite in tune.
        float ring = Fading(note);
        AddSwing(sound, note, random, ring * .35f, detune: 1.0006f, level: .6f);
        AddSwing(sound, note, random, ring, detune: 1, level: .4f);
        AddNail(sound, note, random);
        if (Rub > 0 && note.Pitch.Varies) AddRub(sound, note, random);
        AddBody(sound);
    }

    void AddSwing(Span<float> sound, in Note note, RandomSource random, float ring, float detune, float level)
    {
        Span<float> line = stackalloc float[Line];
        line.Clear();
        float start = note.PitchAt(0) * detune;
        Pluck(line, Signal.Rate / start, note.Strength, random);

        float keep = KeptPerRound(start, ring), highKeep = KeptPerRound(start, MathF.Min(ring, Shine * (.5f + note.Strength)));
        float dull = Dullness(highKeep / keep, 4000), delayOfFilter = Delay(dull, start);
        float period = 0, passed = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            if (i % 32 == 0) period = Signal.Rate / (Bent(note, i / (float)Signal.Rate) * detune) - delayOfFilter;
            passed += (Read(line, i - period) - passed) * (1 - dull);
            line[i & Mask] = passed * keep;
            sound[i] += passed * level;
        }
    }

    // A string that was pulled aside at one point moves the bridge in rectangular pulses. A soft finger rounds their edges.
    void Pluck(Span<float> line, float period, float strength, RandomSource random)
    {
        float position = Place * random.Range(.9f, 1.1f), soft = period * (.02f + .06f * (1 - strength));
        for (int i = 0; i < (int)period + 4; i++)
        {
            float edge = Step(i, soft) - Step(i - position * period, soft);
            line[(Line - 1 - i) & Mask] = i < period ? (edge - position) * (.4f + strength) : 0;
        }
    }

    static float Step(float distance, float soft) => .5f + .5f * MathF.Tanh((distance - soft) / (soft * .5f + .3f));

    float Bent(in Note note, float time)
    {
        float depth = Vibrato * note.Vibrato * Math.Clamp((time - .2f) * 3, 0, 1);
        return note.PitchAt(time) * MathF.Pow(2, depth / 1200 * MathF.Sin(time * VibratoRate * note.Pace * MathF.Tau));
    }

    static float KeptPerRound(float pitch, float seconds) => MathF.Pow(10, -3 / (pitch * seconds));

    // Returns the coefficient of a one-pole low-pass filter that lets this fraction of the given frequency through.
    static float Dullness(float part, float frequency)
    {
        float power = part * part, cosine = MathF.Cos(MathF.Tau * frequency / Signal.Rate);
        float middle = 1 - power * cosine, side = 1 - power;
        return side < 1e-4f ? 0 : (middle - MathF.Sqrt(middle * middle - side * side)) / side;
    }

    // Returns the delay of that filter at this pitch, in samples.
    static float Delay(float dull, float pitch)
    {
        float turn = MathF.Tau * pitch / Signal.Rate;
        return MathF.Atan2(dull * MathF.Sin(turn), 1 - dull * MathF.Cos(turn)) / turn;
    }

    // Interpolates between samples by a cubic curve. A straight line would dull the string whenever its pitch changes.
    static float Read(Span<float> line, float position)
    {
        int index = (int)MathF.Floor(position);
        float x = position - index;
        float a = line[(index - 1) & Mask], b = line[index & Mask], c = line[(index + 1) & Mask], d = line[(index + 2) & Mask];
        return b + x * (c - a / 3 - b / 2 - d / 6 + x * ((a + c) / 2 - b + x * ((d - a) / 6 + (b - c) / 2)));
    }

    void AddNail(Span<float> sound, in Note note, RandomSource random)
    {
        var filter = new ToneFilter();
        filter.Tune(2500, 1.2f);
        int length = Math.Min(Signal.Samples(.012f), sound.Length);
        for (int i = 0; i < length; i++)
        {
            float time = i / (float)length;
            filter.Step(random.Range(-1f, 1f) * (1 - time) * MathF.Min(1, time * 12));
            sound[i] += filter.Band * Nail * note.Strength * 2;
        }
    }

    // The faster the finger slides, the louder and higher the noise.
    void AddRub(Span<float> sound, in Note note, RandomSource random)
    {
        const int Look = 64;
        var filter = new ToneFilter();
        float target = 0, level = 0, before = note.PitchAt(0);
        int length = Math.Min(sound.Length, Signal.Samples(note.Length));
        for (int i = 0; i < length; i++)
        {
            if (i % Look == 0)
            {
                float now = note.PitchAt(i / (float)Signal.Rate), octaves = MathF.Abs(MathF.Log2(now / before)) * Signal.Rate / Look;
                (before, target) = (now, MathF.Min(2, octaves));
                filter.Tune(900 + 500 * target, 1.5f);
            }
            level += (target - level) * .002f;
            if (level < .001f) continue;
            filter.Step(random.Range(-1f, 1f));
            sound[i] += filter.Band * level * Rub * (.3f + note.Strength);
        }
    }

    void AddBody(Span<float> sound)
    {
        Span<ToneFilter> woods = stackalloc ToneFilter[Body.Length];
        for (int k = 0; k < woods.Length; k++) woods[k].Tune(Body[k][0], Body[k][1]);
        foreach (ref float sample in sound)
        {
            float dry = sample;
            for (int k = 0; k < woods.Length; k++)
            {
                woods[k].Step(dry);
                sample += woods[k].Band * Body[k][2];
            }
        }
    }
}

namespace Vorlane.Engine;

/// A plucked string: a wave runs round in a delay line as long as one period and loses a little, high parts first.
sealed class Plucked : Instrument
{
    public float Ring = 6;       // seconds until a string of 110 Hz has faded by 60 dB
    public float Shine = .8f;    // the same for its parts near 4000 Hz
    public float Place = .12f;   // where the finger plucks, as a part of the string
    public float Nail = .1f;     // noise of nail or plectrum
    public float Rub;            // noise of a finger that slides along wound silk
    public float Vibrato = 25;   // in cents
    public float VibratoRate = 5;
    public float[][] Body = [];  // resonances of the wood: Hz, sharpness, level

    const int Line = 4096, Mask = Line - 1;

    /// High strings fade sooner.
    float Fading(in Note note) => Ring * MathF.Min(1, MathF.Sqrt(110 / note.Pitch.Start));

    public override int Duration(in Note note) => Signal.Samples(Fading(note));

    protected override void Sound(in Note note, RandomSource dice, Span<float> sound)
    {
        // Strings swing up and down, which fades soon, and sideways, which stays; the two are hardly ever quite in tune.
        float ring = Fading(note);
        AddSwing(sound, note, dice, ring * .35f, detune: 1.0006f, level: .6f);
        AddSwing(sound, note, dice, ring, detune: 1, level: .4f);
        AddNail(sound, note, dice);
        if (Rub > 0 && note.Pitch.Moves) AddRub(sound, note, dice);
        AddBody(sound);
    }

    void AddSwing(Span<float> sound, in Note note, RandomSource dice, float ring, float detune, float level)
    {
        Span<float> line = stackalloc float[Line];
        line.Clear();
        float start = note.PitchAt(0) * detune;
        Pluck(line, Signal.Rate / start, note.Strength, dice);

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

    /// The displacement of a string pulled aside at one point moves past the bridge as a rectangle; a soft finger rounds its edges.
    void Pluck(Span<float> line, float period, float strength, RandomSource dice)
    {
        float place = Place * dice.Range(.9f, 1.1f), soft = period * (.02f + .06f * (1 - strength));
        for (int i = 0; i < (int)period + 4; i++)
        {
            float edge = Step(i, soft) - Step(i - place * period, soft);
            line[(Line - 1 - i) & Mask] = i < period ? (edge - place) * (.4f + strength) : 0;
        }
    }

    static float Step(float distance, float soft) => .5f + .5f * MathF.Tanh((distance - soft) / (soft * .5f + .3f));

    float Bent(in Note note, float time)
    {
        float depth = Vibrato * note.Vibrato * Math.Clamp((time - .2f) * 3, 0, 1);
        return note.PitchAt(time) * MathF.Pow(2, depth / 1200 * MathF.Sin(time * VibratoRate * note.Pace * MathF.Tau));
    }

    static float KeptPerRound(float pitch, float seconds) => MathF.Pow(10, -3 / (pitch * seconds));

    /// Of a one-pole low-pass that lets just this part of the given frequency through.
    static float Dullness(float part, float frequency)
    {
        float power = part * part, cosine = MathF.Cos(MathF.Tau * frequency / Signal.Rate);
        float middle = 1 - power * cosine, side = 1 - power;
        return side < 1e-4f ? 0 : (middle - MathF.Sqrt(middle * middle - side * side)) / side;
    }

    static float Delay(float dull, float pitch)
    {
        float turn = MathF.Tau * pitch / Signal.Rate;
        return MathF.Atan2(dull * MathF.Sin(turn), 1 - dull * MathF.Cos(turn)) / turn;
    }

    /// Between samples by a cubic curve; a straight line would dull the string whenever its pitch moves.
    static float Read(Span<float> line, float position)
    {
        int index = (int)MathF.Floor(position);
        float x = position - index;
        float a = line[(index - 1) & Mask], b = line[index & Mask], c = line[(index + 1) & Mask], d = line[(index + 2) & Mask];
        return b + x * (c - a / 3 - b / 2 - d / 6 + x * ((a + c) / 2 - b + x * ((d - a) / 6 + (b - c) / 2)));
    }

    void AddNail(Span<float> sound, in Note note, RandomSource dice)
    {
        var filter = new ToneFilter();
        filter.Tune(2500, 1.2f);
        int length = Math.Min(Signal.Samples(.012f), sound.Length);
        for (int i = 0; i < length; i++)
        {
            float time = i / (float)length;
            filter.Step(dice.Range(-1f, 1f) * (1 - time) * MathF.Min(1, time * 12));
            sound[i] += filter.Band * Nail * note.Strength * 2;
        }
    }

    /// The quicker the finger, the louder and the higher.
    void AddRub(Span<float> sound, in Note note, RandomSource dice)
    {
        const int Look = 64;
        var filter = new ToneFilter();
        float wanted = 0, level = 0, before = note.PitchAt(0);
        int length = Math.Min(sound.Length, Signal.Samples(note.Length));
        for (int i = 0; i < length; i++)
        {
            if (i % Look == 0)
            {
                float now = note.PitchAt(i / (float)Signal.Rate), octaves = MathF.Abs(MathF.Log2(now / before)) * Signal.Rate / Look;
                (before, wanted) = (now, MathF.Min(2, octaves));
                filter.Tune(900 + 500 * wanted, 1.5f);
            }
            level += (wanted - level) * .002f;
            if (level < .001f) continue;
            filter.Step(dice.Range(-1f, 1f));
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

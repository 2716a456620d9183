namespace Vorlane.Engine;

/// <summary>
/// A human voice, as an instrument: irregular puffs of air, filtered by a mouth that changes its shape. Before and after the tone
/// there is only breath.
/// </summary>
sealed class Spoken : Instrument
{
    /// <summary>
    /// Resonances of the mouth in Hz, lowest first. They form a vowel. If they change during the note, one vowel turns into
    /// another.
    /// </summary>
    public EnvelopeRange[] Mouth = [850, 1450, 2900, 4200];

    /// <summary>Volume of the breath that is heard with the tone, normally 1.</summary>
    public float Breath = 1;

    /// <summary>Seconds of breath before the tone.</summary>
    public float Opens = .05f;

    /// <summary>Seconds of breath after the tone.</summary>
    public float Closes = .15f;

    /// <summary>How much the puffs of air differ in length and strength. 0 makes them all equal, 0.012 is usual.</summary>
    public float Uneven = .012f;

    /// <summary>Returns the length of the note in samples, with the breath before and after the tone.</summary>
    public override int Duration(in Note note) => Signal.Samples(Opens + note.Length + Closes);

    /// <summary>Synthesizes the voice with its breath.</summary>
    protected override void Synthesize(in Note note, RandomSource random, Span<float> sound) => new SpokenTone(this, note, random).Synthesize(sound);
}

/// <summary>Synthesizes a single note of a human voice.</summary>
sealed class SpokenTone(Spoken voice, Note note, RandomSource random)
{
    const int Stride = 32; // samples between two updates of the mouth's shape
    const int Resonances = 9; // number of resonances of mouth and throat
    const float Apart = 1200; // Hz between the resonances above the given ones
    const float Rise = .03f, Fall = .05f; // seconds in which the tone fades in and out

    readonly Envelope[] mouth = Array.ConvertAll(voice.Mouth, envelope => envelope.DrawEnvelope(random));
    readonly ToneFilter[] resonances = new ToneFilter[Resonances];
    readonly float bright = 6 + 8 * note.Strength;
    SmoothNoise melody = new(5, random);
    float pitch = note.Pitch.Start, turn;
    float sounds; // 0 is breath alone, 1 is full voice
    float open; // fraction of each period in which air flows; less in a loud voice

    /// <summary>Fills the buffer with the note. If the buffer is shorter than the note, the note is cut off.</summary>
    public void Synthesize(Span<float> sound)
    {
        float phase = 0, length = 1, force = 1, flow = 0, last = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            float time = i / (float)Signal.Rate;
            if (i % Stride == 0) Shape(time - voice.Opens);
            phase += turn * length;
            if (phase >= 1) (phase, length, force) = (phase - 1, 1 + Odd(), 1 + 5 * Odd());
            float before = flow, part = phase / open; // rises to 1, then the throat closes
            flow = part < 1 ? 6.75f * part * part * (1 - part) * force : 0;
            float air = random.Range(-1f, 1f) * float.Lerp(1, voice.Breath * (.2f + flow), sounds);
            float now = (flow - before) / turn * sounds * .67f + air; // the ear hears changes of the flow
            sound[i] = Resound(now + (now - last) * bright) * Swell(time);
            last = now;
        }
    }

    float Odd() => (random.Range(-1f, 1f) + random.Range(-1f, 1f)) * voice.Uneven;

    void Shape(float time)
    {
        float part = time / note.Length;
        pitch += (note.Pitch.At(part) * (1 + melody.Next(Stride) * .06f) - pitch) * .03f; // muscles react slowly
        turn = pitch / Signal.Rate;
        sounds = Math.Clamp(MathF.Min(time / Rise, (note.Length - time) / Fall), 0, 1);
        open = .85f - .3f * note.Strength * sounds;
        for (int k = 0; k < Resonances; k++)
        {
            int above = Math.Max(0, k - mouth.Length + 1);
            float middle = mouth[k - above].At(part) + above * Apart, width = 220 - 100 * sounds + middle * .05f;
            resonances[k].Tune(middle / note.Size, middle / width);
        }
    }

    float Resound(float sample)
    {
        foreach (ref var resonance in resonances.AsSpan())
        {
            resonance.Step(sample);
            sample = resonance.Low;
        }
        return sample;
    }

    float Swell(float time)
    {
        float up = MathF.Min(1, time / Rise), left = Math.Clamp((voice.Opens + note.Length + voice.Closes - time) / voice.Closes, 0, 1);
        return up * left * left;
    }
}

namespace Vorlane.Engine;

/// A human voice: puffs of air, no two alike, through a mouth that moves. Before and after the tone there is only breath.
sealed class Spoken : Instrument
{
    public Amount[] Mouth = [850, 1450, 2900, 4200]; // the tones that resound in it, lowest first: a vowel, and the way to the next
    public float Breath = 1;       // air beside the tone
    public float Opens = .05f;     // seconds of breath before the tone …
    public float Closes = .15f;    // … and after it
    public float Uneven = .012f;   // how much the puffs differ

    public override int Duration(in Note note) => Signal.Samples(Opens + note.Length + Closes);

    protected override void Sound(in Note note, RandomSource dice, Span<float> sound) => new SpokenTone(this, note, dice).Sound(sound);
}

/// One cry while it is being made.
sealed class SpokenTone(Spoken voice, Note note, RandomSource dice)
{
    const int Stride = 32;         // samples between two looks at the shape
    const int Resonances = 9;      // of mouth and throat
    const float Apart = 1200;      // Hz between those above the given ones
    const float Rise = .03f, Fall = .05f;

    readonly Glide[] mouth = Array.ConvertAll(voice.Mouth, way => way.DrawGlide(dice));
    readonly ToneFilter[] resonances = new ToneFilter[Resonances];
    readonly float bright = 6 + 8 * note.Strength;
    Wander melody = new(5, dice);
    float pitch = note.Pitch.Start, turn;
    float sounds;                  // 0 breath alone, 1 full voice
    float open;                    // part of each swing in which air flows: who cries out presses

    public void Sound(Span<float> sound)
    {
        float phase = 0, length = 1, force = 1, flow = 0, last = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            float time = i / (float)Signal.Rate;
            if (i % Stride == 0) Shape(time - voice.Opens);
            phase += turn * length;
            if (phase >= 1) (phase, length, force) = (phase - 1, 1 + Odd(), 1 + 5 * Odd());
            float before = flow, part = phase / open;
            flow = part < 1 ? 6.75f * part * part * (1 - part) * force : 0; // up to 1, then the throat shuts
            float air = dice.Range(-1f, 1f) * float.Lerp(1, voice.Breath * (.2f + flow), sounds);
            float now = (flow - before) / turn * sounds * .67f + air; // one hears how the flow changes
            sound[i] = Resound(now + (now - last) * bright) * Swell(time);
            last = now;
        }
    }

    float Odd() => (dice.Range(-1f, 1f) + dice.Range(-1f, 1f)) * voice.Uneven;

    void Shape(float time)
    {
        float part = time / note.Length;
        pitch += (note.Pitch.At(part) * (1 + melody.Next(Stride) * .06f) - pitch) * .03f; // muscles take their time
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

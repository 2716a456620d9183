namespace Vorlane.Engine;

/// Anything that rings when it is hit: drum, wood, gong, bell, stone, blade. A handful of partials, each fading by itself.
sealed class Struck : Instrument
{
    public float[] Partials = [1, 2.76f, 5.4f, 8.93f]; // as multiples of the lowest
    public int Crowd;              // how many more there are, anywhere between the first and the last: the wash of plates and gongs
    public float Ring = 1;         // seconds until the lowest partial has faded by 60 dB
    public float Damp = .7f;       // how much sooner the higher ones fade; 0 not at all, 1 in proportion
    public float Dark = .5f;       // how much softer the higher ones are; below 0 they are louder, as in thin blades
    public float Soft = .1f;       // milliseconds of contact; a soft beater wakes no high partials
    public float Beat;             // each partial is a pair this part of its pitch asunder, so that it beats
    public float Drop;             // semitones by which a hard blow raises the pitch at first
    public float DropTime = .06f;
    public float Bloom;            // seconds until the highest partial has come up, as in a gong
    public float Knock = .2f;      // noise of the blow itself
    public float KnockPitch = 2000;
    public float Uneven = .2f;     // how much the partials' levels differ from blow to blow

    static int Together => Vector<float>.Count; // how many partials the processor moves at once

    public override int Duration(in Note note) => Signal.Samples(Ring + .03f);

    protected override void Sound(in Note note, RandomSource dice, Span<float> sound)
    {
        int most = Partials.Length * 2 + Crowd + Together;
        Span<float> ratios = stackalloc float[most], levels = stackalloc float[most];
        int count = Gather(note, dice, ratios, levels);
        ratios[..count].Sort(levels[..count]); // those that fade together are turned together
        ratios[count..].Fill(1);
        levels[count..].Clear();
        for (int i = 0; i < count; i += Together) AddPartials(sound, note, ratios[i..], levels[i..]);
        AddKnock(sound, note, dice);
    }

    int Gather(in Note note, RandomSource dice, Span<float> ratios, Span<float> levels)
    {
        int count = 0;
        float side = 1; // every second one swings the other way: all upwards at once would be one great peak
        foreach (float ratio in Partials)
        {
            float level = Level(ratio, note) * dice.Range(1 - Uneven, 1 + Uneven) * side;
            side = -side;
            (ratios[count], levels[count++]) = (ratio, level);
            if (Beat > 0) (ratios[count], levels[count++]) = (ratio * (1 + Beat * dice.Range(.6f, 1.4f)), level * .6f);
        }
        var places = new RandomSource(7); // the same for every blow: they belong to the thing, not to the blow
        for (int i = 0; i < Crowd; i++)
        {
            float ratio = MathF.Pow(Partials[^1], (i + places.Unit) / Crowd);
            (ratios[count], levels[count++]) = (ratio, Level(ratio, note) * dice.Range(.1f, .4f) * side);
            side = -side;
        }
        int kept = 0;
        for (int i = 0; i < count; i++)
            if (note.Pitch.Start * ratios[i] < Signal.Rate * .4f && MathF.Abs(levels[i]) > .001f)
                (ratios[kept], levels[kept++]) = (ratios[i], levels[i]);
        return kept;
    }

    float Level(float ratio, in Note note)
    {
        float contact = Soft * (1.6f - note.Strength) * .001f * note.Pitch.Start * ratio;
        return MathF.Exp(-contact * contact * 4) * MathF.Pow(ratio, -Dark) * (.3f + note.Strength);
    }

    /// Each partial is a pointer that turns and shrinks.
    void AddPartials(Span<float> sound, in Note note, ReadOnlySpan<float> ratios, ReadOnlySpan<float> levels)
    {
        Span<float> fade = stackalloc float[Together], hide = stackalloc float[Together], appear = stackalloc float[Together];
        for (int k = 0; k < Together; k++)
        {
            fade[k] = MathF.Pow(10, -3 * MathF.Pow(ratios[k], Damp) / (Ring * Signal.Rate));
            hide[k] = Bloom > 0 && ratios[k] > 1 ? 1 : 0;
            appear[k] = MathF.Exp(-Partials[^1] / (Bloom * (ratios[k] - 1) * Signal.Rate + 1e-6f));
        }
        Vector<float> ratio = new(ratios), fades = new(fade), hidden = new(hide), appearing = new(appear);
        Vector<float> sine = default, cosine = new(levels), turnSine = default, turnCosine = default;
        int end = Math.Min(sound.Length, Signal.Samples(Ring / MathF.Pow(ratios[0], Damp)));
        for (int i = 0; i < end; i++)
        {
            if (i % 32 == 0 && (i == 0 || Drop != 0 || note.Pitch.Moves))
            {
                (turnSine, turnCosine) = Vector.SinCos(ratio * (MathF.Tau * Pitch(note, i / (float)Signal.Rate) / Signal.Rate));
                (turnSine, turnCosine) = (turnSine * fades, turnCosine * fades);
            }
            (sine, cosine) = (sine * turnCosine + cosine * turnSine, cosine * turnCosine - sine * turnSine);
            hidden *= appearing;
            sound[i] += Vector.Sum(sine - sine * hidden);
        }
    }

    float Pitch(in Note note, float time)
    {
        if (Drop == 0) return note.PitchAt(time);
        return note.PitchAt(time) * MathF.Pow(2, Drop * note.Strength / 12 * MathF.Exp(-time / DropTime));
    }

    void AddKnock(Span<float> sound, in Note note, RandomSource dice)
    {
        var filter = new ToneFilter();
        filter.Tune(KnockPitch, .8f);
        int length = Math.Min(sound.Length, Signal.Samples(.004f + Soft * .006f));
        for (int i = 0; i < length; i++)
        {
            float left = 1 - i / (float)length;
            filter.Step(dice.Range(-1f, 1f) * left * left);
            sound[i] += filter.Band * Knock * (.3f + note.Strength) * 3;
        }
    }
}

namespace Vorlane.Engine;

/// <summary>
/// An instrument for anything that rings when it is hit, such as a drum, a gong, stone or a blade: a sum of partials, which are
/// single tones that fade independently.
/// </summary>
sealed class Struck : Instrument
{
    /// <summary>Frequencies of the partials, as multiples of the lowest one.</summary>
    public float[] Partials = [1, 2.76f, 5.4f, 8.93f];

    /// <summary>
    /// Number of additional partials, at random frequencies between the first and the last. They make the noisy ring of cymbals
    /// and gongs.
    /// </summary>
    public int Crowd;

    /// <summary>Seconds until the lowest partial has faded by 60 dB.</summary>
    public float Ring = 1;

    /// <summary>How much sooner higher partials fade: 0 is not at all, 1 in proportion to their frequency.</summary>
    public float Damp = .7f;

    /// <summary>
    /// How much softer higher partials are. At 0 all are equally loud. At 1 each doubling of the frequency halves the volume.
    /// Below 0 higher ones are louder.
    /// </summary>
    public float Dark = .5f;

    /// <summary>Milliseconds for which the beater touches the instrument. A soft beater excites no high partials.</summary>
    public float Soft = .1f;

    /// <summary>If above 0, each partial sounds twice, at pitches that differ by about this fraction, so that the volume pulsates.</summary>
    public float Beat;

    /// <summary>Semitones by which a hit of full strength raises the pitch at first. It then falls back within DropTime.</summary>
    public float Drop;

    /// <summary>Time constant, in seconds, with which the pitch falls back to normal after a hit has raised it (see Drop).</summary>
    public float DropTime = .06f;

    /// <summary>
    /// Time constant, in seconds, with which the highest partial swells up after a hit, as in a gong. Lower partials swell
    /// faster, and the lowest sounds at once. 0: all sound at once.
    /// </summary>
    public float Bloom;

    /// <summary>Volume of the noise of the hit itself, as a factor. 0 for none.</summary>
    public float Knock = .2f;

    /// <summary>Centre frequency of the noise of the hit, in Hz.</summary>
    public float KnockPitch = 2000;

    /// <summary>Greatest random change of each partial's volume from hit to hit, as a fraction.</summary>
    public float Uneven = .2f;

    static int Together => Vector<float>.Count; // number of partials that are computed at once

    /// <summary>Returns for how many samples the instrument rings. The length of the note has no effect.</summary>
    public override int Duration(in Note note) => Signal.Samples(Ring + .03f);

    /// <summary>Synthesizes all partials, and the noise of the hit.</summary>
    protected override void Synthesize(in Note note, RandomSource random, Span<float> sound)
    {
        int max = Partials.Length * 2 + Crowd + Together;
        Span<float> ratios = stackalloc float[max], levels = stackalloc float[max];
        int count = Gather(note, random, ratios, levels);
        ratios[..count].Sort(levels[..count]); // partials that fade together are computed together
        ratios[count..].Fill(1);
        levels[count..].Clear();
        for (int i = 0; i < count; i += Together) AddPartials(sound, note, ratios[i..], levels[i..]);
        AddKnock(sound, note, random);
    }

    int Gather(in Note note, RandomSource random, Span<float> ratios, Span<float> levels)
    {
        int count = 0;
        float side = 1; // every second partial swings the other way: together they would make one great peak
        foreach (float ratio in Partials)
        {
            float level = Level(ratio, note) * random.Range(1 - Uneven, 1 + Uneven) * side;
            side = -side;
            (ratios[count], levels[count++]) = (ratio, level);
            if (Beat > 0) (ratios[count], levels[count++]) = (ratio * (1 + Beat * random.Range(.6f, 1.4f)), level * .6f);
        }
        var fixedRandom = new RandomSource(7); // the same for each hit, because the partials belong to the thing that is hit
        for (int i = 0; i < Crowd; i++)
        {
            float ratio = MathF.Pow(Partials[^1], (i + fixedRandom.Unit) / Crowd);
            (ratios[count], levels[count++]) = (ratio, Level(ratio, note) * random.Range(.1f, .4f) * side);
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

    // Each partial is a vector that rotates and shrinks from sample to sample.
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
            if (i % 32 == 0 && (i == 0 || Drop != 0 || note.Pitch.Varies))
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

    void AddKnock(Span<float> sound, in Note note, RandomSource random)
    {
        var filter = new ToneFilter();
        filter.Tune(KnockPitch, .8f);
        int length = Math.Min(sound.Length, Signal.Samples(.004f + Soft * .006f));
        for (int i = 0; i < length; i++)
        {
            float left = 1 - i / (float)length;
            filter.Step(random.Range(-1f, 1f) * left * left);
            sound[i] += filter.Band * Knock * (.3f + note.Strength) * 3;
        }
    }
}

namespace Vorlane.Engine;

/// <summary>Plays written notes on their instruments, with slides, grace notes and rolls.</summary>
sealed class Musicians(RandomSource random)
{
    readonly SampleBuffer tone = new(), stroke = new();

    /// <summary>
    /// Returns the samples of a note, which are valid until the next call. gong: pitch in Hz of the scale's first tone, from
    /// which all others follow. beat: length of a beat in seconds.
    /// </summary>
    public ReadOnlySpan<float> Play(float gong, in Cue cue, float beat)
    {
        float length = cue.Tone.Length * beat;
        if (cue.Tone.Mark == '*') return Roll(gong, cue, length);
        return Play(cue.Part.Instrument, Asked(gong, cue, length, cue.Tone.Strength), tone);
    }

    Span<float> Play(Instrument instrument, Note note, SampleBuffer buffer)
    {
        var sound = buffer.Clear(Math.Min(instrument.Duration(note), Signal.Samples(Longest)));
        instrument.Play(note, random, sound);
        return sound;
    }

    /// <summary>Maximum length of a note in seconds. Longer ones are faded out there.</summary>
    public const float Longest = 9;

    const float Slide = .16f; // seconds in which a string slides from one tone to the next

    Note Asked(float gong, in Cue cue, float length, float strength) =>
        new(cue.Part.Pitch > 0 ? cue.Part.Pitch : Course(gong * MathF.Pow(2, cue.Part.Octave), cue, length))
        {
            Length = length,
            Strength = strength,
            Vibrato = cue.Tone.Mark == '~' ? 1.8f : .6f,
            Pace = random.Range(.88f, 1.12f),
            Tied = cue.Tied,
            TiesToNext = cue.TiesToNext,
        };

    static Envelope Course(float gong, in Cue cue, float length)
    {
        var tone = cue.Tone;
        float aim = PentatonicScale.Pitch(gong, tone.Step, tone.IsBetween), above = PentatonicScale.Pitch(gong, tone.Step + 1);
        float below = PentatonicScale.Pitch(gong, tone.IsBetween ? tone.Step : tone.Step - 1);
        List<(float, float)> points = tone.Mark switch
        {
            '/' => [(.05f / length, below), (.2f / length, aim)],
            '\\' => [(.08f / length, above), (.25f / length, aim)],
            '^' => [(.07f / length, above), (.085f / length, aim)],
            _ => [(0, aim)],
        };
        foreach (var nextTone in cue.SlidesTo)
        {
            float time = (nextTone.Start - tone.Start) / tone.Length;
            points.Add((time, aim));
            aim = PentatonicScale.Pitch(gong, nextTone.Step, nextTone.IsBetween);
            points.Add((time + MathF.Min(Slide / length, nextTone.Length / tone.Length / 2), aim));
        }
        return points.Count == 1 ? aim : new Envelope([.. points]);
    }

    // Plays many quick strokes that grow louder and then softer.
    ReadOnlySpan<float> Roll(float gong, in Cue cue, float length)
    {
        int strokes = Math.Max(2, (int)(length * 11));
        var sound = tone.Clear(Signal.Samples(MathF.Min(Longest, length + 1.5f)));
        for (int i = 0; i < strokes; i++)
        {
            float part = i / (float)strokes, strength = cue.Tone.Strength * (.45f + .5f * MathF.Sin(MathF.PI * part));
            var hit = Play(cue.Part.Instrument, Asked(gong, cue, length, strength), stroke);
            int start = Signal.Samples(part * length + random.Range(0, .006f));
            if (start < sound.Length) Signal.Add(hit, sound[start..], .6f);
        }
        Signal.SoftenEnds(sound);
        return sound;
    }
}

namespace Vorlane.Engine;

/// Turn written tones into what their instruments are asked for: slides, graces, rolls.
sealed class Musicians(Dice dice)
{
    readonly Tape tone = new(), stroke = new();

    /// The sound is valid until the next call.
    public ReadOnlySpan<float> Play(MusicPiece piece, in Cue cue, float beat)
    {
        float length = cue.Tone.Length * beat;
        if (cue.Tone.Mark == '*') return Roll(piece, cue, length);
        return Play(cue.Part.Instrument, Asked(piece, cue, length, cue.Tone.Strength), tone);
    }

    Span<float> Play(Instrument instrument, Note note, Tape tape)
    {
        var sound = tape.Clear(Math.Min(instrument.Duration(note), Signal.Samples(Longest)));
        instrument.Play(note, dice, sound);
        return sound;
    }

    /// In seconds: what rings on longer is cut there, softly.
    public const float Longest = 9;

    static Note Asked(MusicPiece piece, in Cue cue, float length, float strength) =>
        new(cue.Part.Pitch > 0 ? cue.Part.Pitch : Course(piece.Gong * MathF.Pow(2, cue.Part.Octave), cue.Tone, length))
        {
            Length = length,
            Strength = strength,
            Vibrato = cue.Tone.Mark == '~' ? 1.8f : .6f,
            Tied = cue.Tied,
            Leads = cue.Leads,
        };

    static Glide Course(float gong, in Tone tone, float length)
    {
        float aim = FiveTones.Pitch(gong, tone.Step), below = FiveTones.Pitch(gong, tone.Step - 1), above = FiveTones.Pitch(gong, tone.Step + 1);
        return tone.Mark switch
        {
            '/' => new Glide((.05f / length, below), (.2f / length, aim)),
            '\\' => new Glide((.08f / length, above), (.25f / length, aim)),
            '^' => new Glide((.07f / length, above), (.085f / length, aim)),
            _ => aim,
        };
    }

    /// Many quick strokes that swell and sink.
    ReadOnlySpan<float> Roll(MusicPiece piece, in Cue cue, float length)
    {
        int strokes = Math.Max(2, (int)(length * 11));
        var sound = tone.Clear(Signal.Samples(MathF.Min(Longest, length + 1.5f)));
        for (int i = 0; i < strokes; i++)
        {
            float part = i / (float)strokes, strength = cue.Tone.Strength * (.45f + .5f * MathF.Sin(MathF.PI * part));
            var one = Play(cue.Part.Instrument, Asked(piece, cue, length, strength), stroke);
            int start = Signal.Samples(part * length + dice.Range(0, .006f));
            if (start < sound.Length) Signal.Add(one, sound[start..], .6f);
        }
        Signal.SoftenEnds(sound);
        return sound;
    }
}

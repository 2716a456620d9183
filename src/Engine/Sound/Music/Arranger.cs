namespace Vorlane.Engine;

/// <summary>
/// A note that one player of a piece has to play. Tone: its pitch, length and strength. Beat: when it starts, counted from the
/// start of the piece. Tied: whether it continues the previous note without a new attack. <paramref name="TiesToNext"/>: whether the
/// next note continues this one in the same way. SlidesTo: the tones to which it slides, one after the other; usually empty.
/// </summary>
readonly record struct Cue(MusicPart Part, Tone Tone, float Beat, bool Tied, bool TiesToNext, Tone[] SlidesTo);

/// <summary>
/// Turns the lines of a piece of music into notes, over and over. Each phrase is first played as written, then in new variations.
/// Phrases that end like a question and phrases that end like an answer alternate.
/// </summary>
sealed class Arranger(MusicPiece piece, RandomSource random)
{
    const float MinChance = .2f, MaxChance = 1.2f; // limits of the chance that an accompanying player plays
    const float Follows = .55f; // strength of the other players in a verse, relative to the leader

    readonly HashSet<object> known = [];
    readonly Dictionary<object, List<object>> lately = [];
    bool isTheme; // the next phrase that leads is the theme
    bool isLater; // the theme comes second, after another phrase
    bool isStart = true; // no phrase has led since the piece began, so the next one is played as written
    bool isOpen; // the last phrase ended like a question
    float full = MaxChance; // chance that an accompanying player plays in the next line
    int line;
    int times; // how often the piece has begun

    /// <summary>How often the piece has started again from its first line since Begin was called.</summary>
    public int Rounds => Math.Max(0, line - 1) / piece.Lines.Length;

    /// <summary>Returns to the piece's first line. Must be called whenever the piece begins to play.</summary>
    public void Begin()
    {
        (line, full, isTheme, isOpen, isStart) = (0, MaxChance, false, false, true);
        isLater = times++ % 2 == 1 && piece.Lines[0].Players.Length == 0;
    }

    /// <summary>
    /// Writes the notes of the piece's next line into the list. beat: the beat of the piece at which the line starts. Returns the
    /// line's length in beats.
    /// </summary>
    public float WriteLine(float beat, List<Cue> cues)
    {
        // Music with a free beat, as outside of fights, doesn't start with its theme again: it continues with phrases that weren't
        // played yet.
        isTheme |= line % piece.Lines.Length == 0 && (line > 0 || known.Count == 0 || piece.Free == 0 && !isLater);
        var next = piece.Lines[line++ % piece.Lines.Length];
        if (next.IsSilent) return Bars(next) * piece.Bar;
        if (next.Verses.Length > 0) return Recite(next.Verses, beat, cues);
        var tune = next.Players.Length == 0 ? null : Lead(next.Players, beat, cues);
        float length = tune?.Length ?? Bars(next) * piece.Bar;
        Accompany(tune, beat, length, cues);
        return length;
    }

    // The tones of a verse were composed to fit each other, so only the way they are played is varied. The form as a whole swells
    // and fades.
    float Recite(MusicVerse[] verses, float beat, List<Cue> cues)
    {
        var verse = Choose(verses, out bool isNew);
        float progress = (line - .5f) / piece.Lines.Length % 1, force = .8f + .3f * MathF.Sin(MathF.PI * progress);
        foreach (var (part, phrase) in verse.Voices)
        {
            bool leads = phrase == verse.Voices[0].Phrase;
            bool isFree = leads && !isNew && part.Instrument is not Plucked { Vibrato: 0 }; // a string without vibrato can't be bent
            Give(part, Variation.AddDynamics(phrase, leads ? force : force * Follows, isFree ? random : null), beat, cues);
        }
        return verse.Length;
    }

    /// <summary>
    /// Adds the closing phrases of all instruments to the list of notes. beat: the beat of the piece at which the phrases start.
    /// Returns the length of the longest phrase in beats.
    /// </summary>
    public float WriteClose(float beat, List<Cue> cues)
    {
        float length = 0;
        foreach (var part in piece.Players)
        {
            if (part.Close is null) continue;
            Give(part, part.Close, beat, cues);
            length = MathF.Max(length, part.Close.Length);
        }
        return length;
    }

    // The length of a rest varies around what is written, so that nobody can predict it.
    int Bars(MusicLine rest) => Math.Max(1, rest.Bars + random.Range(-1, 2));

    // Writes a leading phrase. The theme returns on its own tones, other phrases are moved along the scale.
    Phrase Lead(MusicPart[] players, float beat, List<Cue> cues)
    {
        var leader = players[0];
        bool isNew = isTheme && (known.Add(leader.Phrases[0]) || isStart);
        var phrase = isTheme ? leader.Phrases[0] : Choose(leader.Phrases, out isNew);
        int open = PentatonicScale.Open(piece.Home), own = phrase.Tones[^1].Digit;
        bool keepsEnd = (isTheme || isNew && piece.Free > 0) && (own == piece.Home || own == open); // others ask or answer
        int end = keepsEnd ? own : isOpen ? piece.Home : open;
        int move = isTheme ? 0 : Math.Min(random.Range(-2, 3), Room(leader, phrase));
        phrase = isNew ? Variation.WithLastTone(phrase, end) : Variation.Vary(phrase, move, end, random);
        (isTheme, isStart, isLater, isOpen) = (isLater, isLater, false, end != piece.Home);
        Give(leader, phrase, beat, cues);
        foreach (var other in players[1..])
            Give(other, other.Chords ? Variation.Simplify(phrase, piece.StrongBeatInterval, random) : Variation.Second(phrase, piece), beat, cues);
        return phrase;
    }

    // Returns by how many steps a phrase may rise without leaving the range that is written for its player.
    static int Room(MusicPart leader, Phrase phrase) => leader.Phrases.Max(Highest) - Highest(phrase);

    static int Highest(Phrase phrase) => phrase.Tones.Max(tone => tone.Step);

    // With a strict beat, each line has its own number of players, who play more softly the fewer they are, because nobody notices
    // music that is always full. Each player repeats one figure for a line and changes it at the end. Before a fuller line all grow
    // louder, and the drums lead into it.
    void Accompany(Phrase? tune, float beat, float length, List<Cue> cues)
    {
        float now = full, lastBar = length - piece.Bar;
        full = piece.Free > 0 ? MaxChance : random.Range(MinChance, MaxChance);
        bool rises = full > now, isFirst = true;
        foreach (var part in piece.Players)
        {
            if (part.Bars.Length == 0) continue;
            bool plays = isFirst || random.Chance(now), fills = rises && part.Fills.Length > 0;
            isFirst = false;
            Phrase? figure = null;
            for (float at = 0; plays && at < (fills ? lastBar : length);)
            {
                var bar = at < lastBar ? figure ??= Choose(part.Bars, out _) : Choose(part.Bars, out _);
                if (part.Bears && tune is not null) bar = Variation.FitBass(bar, tune, at, piece.Home);
                Give(part, Variation.Swell(bar, Force(now), Force(rises && at >= lastBar ? full : now)), beat + at, cues);
                at += bar.Length;
            }
            if (fills) Give(part, Variation.Swell(Choose(part.Fills, out _), Force(now), Force(full)), beat + lastBar, cues);
        }
    }

    static float Force(float players) => .4f + .6f * MathF.Min(1, players);

    // Chooses all items in the order in which they are written, then at random, but none of those that were chosen recently.
    T Choose<T>(T[] all, out bool isNew) where T : class
    {
        if (!lately.TryGetValue(all, out var before)) lately[all] = before = [];
        var choice = all.FirstOrDefault(known.Add);
        isNew = choice is not null;
        while (choice is null || !isNew && before.Contains(choice)) choice = random.Pick(all);
        before.Add(choice);
        if (before.Count > all.Length / 2) before.RemoveAt(0);
        return choice;
    }

    // Adds the tones of a phrase. Tones that are marked '>' become part of the note before them.
    static void Give(MusicPart part, Phrase phrase, float beat, List<Cue> cues)
    {
        var tones = phrase.Tones;
        for (int i = 0, next; i < tones.Count; i = next)
        {
            for (next = i + 1; next < tones.Count && tones[next].Mark == '>';) next++;
            var tone = tones[i] with { Length = tones[next - 1].End - tones[i].Start };
            bool tied = i > 0 && tones[i - 1].End >= tone.Start, leads = next < tones.Count && tone.End >= tones[next].Start;
            cues.Add(new Cue(part, tone, beat + tone.Start, tied, leads, next > i + 1 ? [.. tones[(i + 1)..next]] : []));
        }
    }
}

namespace Vorlane.Engine;

/// A tone given to a player, at a beat counted from the start of the piece, and those to which it moves on.
readonly record struct Cue(MusicPart Part, Tone Tone, float Beat, bool Tied, bool Leads, Tone[] Onward);

/// Goes through the form of a piece again and again: each thought as it was written, then in ever new words, a question and its answer by turns.
sealed class Arranger(MusicPiece piece, RandomSource dice)
{
    const float Fewest = .2f, Most = 1.2f; // of those who accompany
    const float Follows = .55f;            // of the leader's strength, in a verse

    readonly HashSet<object> known = [];
    readonly Dictionary<object, List<object>> lately = [];
    bool isTheme;              // nobody has led since the form began
    bool isLater;              // the theme comes second
    bool isStart = true;       // nor since the piece did: it comes as it was written
    bool isOpen;               // the last line ended with a question
    float full = Most;
    int line;
    int times;                 // that it was begun

    /// How often the form has begun anew.
    public int Rounds => Math.Max(0, line - 1) / piece.Lines.Length;

    /// The form begins anew, but what was said before isn't forgotten: a fight lasts half a minute, and there are a hundred of them.
    /// Every second one has other words before its theme; a boss begins with his.
    public void Begin()
    {
        (line, full, isTheme, isOpen, isStart) = (0, Most, false, false, true);
        isLater = times++ % 2 == 1 && piece.Lines[0].Players.Length == 0;
    }

    /// Writes the next line of the form and returns its length in beats. Where nobody fights one goes on with what wasn't said yet.
    public float WriteLine(float beat, List<Cue> cues)
    {
        isTheme |= line % piece.Lines.Length == 0 && (line > 0 || known.Count == 0 || piece.Free == 0 && !isLater);
        var next = piece.Lines[line++ % piece.Lines.Length];
        if (next.Silent) return Bars(next) * piece.Bar;
        if (next.Verses.Length > 0) return Recite(next.Verses, beat, cues);
        var tune = next.Players.Length == 0 ? null : Lead(next.Players, beat, cues);
        float length = tune?.Length ?? Bars(next) * piece.Bar;
        Accompany(tune, beat, length, cues);
        return length;
    }

    /// Here each tone was composed beside those of the others, so nobody changes it; only how it is touched. The form as a whole rises and sinks.
    float Recite(MusicVerse[] verses, float beat, List<Cue> cues)
    {
        var verse = Choose(verses, out bool isNew);
        float way = (line - .5f) / piece.Lines.Length % 1, force = .8f + .3f * MathF.Sin(MathF.PI * way);
        foreach (var (part, phrase) in verse.Voices)
        {
            bool leads = phrase == verse.Voices[0].Phrase;
            bool isFree = leads && !isNew && part.Instrument is not Plucked { Vibrato: 0 }; // a string that is only touched can't be bent
            Give(part, Variation.Sing(phrase, leads ? force : force * Follows, isFree ? dice : null), beat, cues);
        }
        return verse.Length;
    }

    /// The end: whoever has a closing phrase plays it.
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

    /// Rests are drawn around the written length, so that nobody can count them out.
    int Bars(MusicLine rest) => Math.Max(1, rest.Bars + dice.Range(-1, 2));

    /// The first phrase of whoever begins is the theme: with the form it comes back on its own tones, others move along the mode.
    Phrase Lead(MusicPart[] players, float beat, List<Cue> cues)
    {
        var leader = players[0];
        bool isNew = isTheme && (known.Add(leader.Phrases[0]) || isStart);
        var phrase = isTheme ? leader.Phrases[0] : Choose(leader.Phrases, out isNew);
        int open = FiveTones.Open(piece.Home), own = phrase.Tones[^1].Digit;
        bool keepsEnd = (isTheme || isNew && piece.Free > 0) && (own == piece.Home || own == open); // others are at home elsewhere, or have to answer
        int end = keepsEnd ? own : isOpen ? piece.Home : open;
        int move = isTheme ? 0 : Math.Min(dice.Range(-2, 3), Room(leader, phrase));
        phrase = isNew ? Variation.AsWritten(phrase, end) : Variation.Vary(phrase, move, end, dice);
        (isTheme, isStart, isLater, isOpen) = (isLater, isLater, false, end != piece.Home);
        Give(leader, phrase, beat, cues);
        foreach (var other in players[1..])
            Give(other, other.Chords ? Variation.Bones(phrase, piece.Stride, dice) : Variation.Second(phrase, piece), beat, cues);
        return phrase;
    }

    /// Steps by which a phrase may rise without leaving what is written for its player.
    static int Room(MusicPart leader, Phrase phrase) => leader.Phrases.Max(Highest) - Highest(phrase);

    static int Highest(Phrase phrase) => phrase.Tones.Max(tone => tone.Step);

    /// With a strict beat each line has its own number of players, and few play softly: what is always full is soon not heard any more.
    /// Each holds to one figure for as long as a line lasts, and turns at its end. Towards a fuller line all rise, and the drums lead into it.
    void Accompany(Phrase? tune, float beat, float length, List<Cue> cues)
    {
        float now = full, lastBar = length - piece.Bar;
        full = piece.Free > 0 ? Most : dice.Range(Fewest, Most);
        bool rises = full > now, isFirst = true;
        foreach (var part in piece.Players)
        {
            if (part.Bars.Length == 0) continue;
            bool plays = isFirst || dice.Chance(now), fills = rises && part.Fills.Length > 0;
            isFirst = false;
            Phrase? figure = null;
            for (float at = 0; plays && at < (fills ? lastBar : length);)
            {
                var bar = at < lastBar ? figure ??= Choose(part.Bars, out _) : Choose(part.Bars, out _);
                if (part.Bears && tune is not null) bar = Variation.Bear(bar, tune, at, piece.Home);
                Give(part, Variation.Swell(bar, Force(now), Force(rises && at >= lastBar ? full : now)), beat + at, cues);
                at += bar.Length;
            }
            if (fills) Give(part, Variation.Swell(Choose(part.Fills, out _), Force(now), Force(full)), beat + lastBar, cues);
        }
    }

    static float Force(float players) => .4f + .6f * MathF.Min(1, players);

    /// All there is in the order in which it is written, then at random; what was said in the last half of the turns is not said again yet.
    T Choose<T>(T[] all, out bool isNew) where T : class
    {
        if (!lately.TryGetValue(all, out var before)) lately[all] = before = [];
        var choice = all.FirstOrDefault(known.Add);
        isNew = choice is not null;
        while (choice is null || !isNew && before.Contains(choice)) choice = dice.Pick(all);
        before.Add(choice);
        if (before.Count > all.Length / 2) before.RemoveAt(0);
        return choice;
    }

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

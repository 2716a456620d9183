namespace Vorlane.Engine;

/// A tone given to a player, at a beat counted from the start of the piece.
readonly record struct Cue(MusicPart Part, Tone Tone, float Beat, bool Tied, bool Leads);

/// Goes through the form of a piece again and again: each thought as it was written, then in ever new words, a question and its answer by turns.
sealed class Arranger(MusicPiece piece, Dice dice)
{
    const float Fewest = .2f; // of those who accompany

    readonly Dictionary<Phrase[], List<int>> said = [];
    readonly HashSet<Phrase> known = [];
    bool asks;
    int line;

    /// Writes the next line of the form and returns its length in beats.
    public float WriteLine(float beat, List<Cue> cues)
    {
        var next = piece.Lines[line++ % piece.Lines.Length];
        if (next.Silent) return Bars(next) * piece.Bar;
        float length = next.Players.Length == 0 ? Bars(next) * piece.Bar : Lead(next.Players, beat, cues);
        Accompany(beat, length, cues);
        return length;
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

    float Lead(MusicPart[] players, float beat, List<Cue> cues)
    {
        var leader = players[0];
        var phrase = Choose(leader.Phrases);
        asks = !asks;
        phrase = known.Add(phrase) ? Variation.AsWritten(phrase, piece.Home) : Variation.Vary(phrase, asks ? FiveTones.Open(piece.Home) : piece.Home, dice);
        Give(leader, phrase, beat, cues);
        for (int i = 1; i < players.Length; i++) Give(players[i], Variation.Bones(phrase, players[i].Chords, dice), beat, cues);
        return phrase.Length;
    }

    /// With a strict beat each line has its own number of players: what is always full is soon not heard any more.
    void Accompany(float beat, float length, List<Cue> cues)
    {
        float full = piece.Free > 0 ? 1 : dice.Range(Fewest, 1.2f);
        bool isFirst = true;
        foreach (var part in piece.Players)
        {
            if (part.Bars.Length == 0) continue;
            bool rests = !isFirst && !dice.Chance(full);
            isFirst = false;
            if (rests) continue;
            for (float filled = 0; filled < length;)
            {
                var bar = Choose(part.Bars);
                Give(part, bar, beat + filled, cues);
                filled += bar.Length;
            }
        }
    }

    /// The first is the theme and opens the piece. What was said in the last half of the turns is not said again yet.
    Phrase Choose(Phrase[] phrases)
    {
        int choice = 0;
        if (!said.TryGetValue(phrases, out var before)) said[phrases] = before = [];
        else
        {
            do choice = dice.Range(0, phrases.Length);
            while (before.Contains(choice));
        }
        before.Add(choice);
        if (before.Count > phrases.Length / 2) before.RemoveAt(0);
        return phrases[choice];
    }

    static void Give(MusicPart part, Phrase phrase, float beat, List<Cue> cues)
    {
        var tones = phrase.Tones;
        for (int i = 0; i < tones.Count; i++)
        {
            bool tied = i > 0 && tones[i - 1].End >= tones[i].Start, leads = i + 1 < tones.Count && tones[i].End >= tones[i + 1].Start;
            cues.Add(new Cue(part, tones[i], beat + tones[i].Start, tied, leads));
        }
    }
}

using System.Globalization;

namespace Vorlane.Engine;

/// A piece of music as it is written in content/sounds/pieces.json.
sealed class MusicPiece
{
    public float Gong;                // pitch of the tone 1; where it is left out, that of the piece before goes on
    public float Deepest = 170;       // Hz: a tone 1 that was taken over lies within the octave above
    public int Home = 1;              // the tone on which phrases come to rest
    public float Tempo = 60;          // beats a minute
    public int Bar = 4;               // beats
    public float Free;                // how much the beat breathes
    public bool Grows;                // each time the form begins anew the tension rises
    public float Gain;                // decibels
    public float Room = .3f;          // echo of the mountains
    public Dictionary<string, MusicPart> Parts = [];
    public Dictionary<string, Dictionary<string, Phrase>> Verses = []; // scores: what each part plays, all at once
    public string[] Form = [];        // line after line, without end. Who leads:  "flute"  "flute + zither"  "rest 2"  "silence 3"
                                      // or a verse, or the next of several:  "call"  "call / answer"

    internal string Name = "";
    internal MusicPart[] Players = [];
    internal MusicLine[] Lines = [];

    internal float Beat => 60 / Tempo;               // in seconds
    internal int Stride => Bar % 2 == 0 ? 2 : Bar;   // beats from one strong one to the next

    /// Finds the instruments and the players of each line.
    internal void Settle(Json json, SoundBook book, Problems problems)
    {
        foreach (var (_, part) in json.Get("parts")?.Members ?? [])
            if (part.Get("play") is null) problems.Add(part, "a part needs an instrument to play");
        foreach (var (name, part) in Parts)
            if (json.Get("parts")!.Get(name)!.Get("play") is { } play) part.Instrument = book.Instrument(play)!;
        Players = [.. Parts.Values.Where(part => part.Instrument is not null)];
        if (Deepest <= 0)
        {
            problems.Add(json, "the deepest tone 1 has to be above 0");
            Deepest = 170;
        }
        if (Tempo <= 0)
        {
            problems.Add(json, "the tempo has to be above 0");
            Tempo = 60;
        }
        var lines = new List<MusicLine>();
        foreach (var line in json.Get("form")?.Items ?? [])
            if (Read(line, problems) is { } read) lines.Add(read);
        if (lines.Count == 0) problems.Add(json, "a piece needs a form, such as [\"flute + zither\", \"rest 1\"]");
        Lines = [.. lines];
    }

    MusicLine? Read(Json json, Problems problems)
    {
        string[] words = json.Text.Split([' ', '+'], StringSplitOptions.RemoveEmptyEntries);
        if (words is ["rest" or "silence", var count] && int.TryParse(count, CultureInfo.InvariantCulture, out int bars))
            return new([], bars, words[0] == "silence");
        if (words.Any(Verses.ContainsKey))
            return new([], 0, false) { Verses = [.. words.Where(word => word != "/").Select(name => Verse(name, json, problems))] };
        var players = new List<MusicPart>();
        foreach (string word in words)
        {
            if (!Parts.TryGetValue(word, out var part))
                problems.Add(json, $"there is no part or verse '{word}'", word, [.. Parts.Keys, .. Verses.Keys]);
            else if (part.Instrument is not null) players.Add(part);
        }
        if (players.Count == 0) return null;
        if (players[0].Phrases.Length > 0 && players[0].Phrases.All(phrase => phrase.Tones.Count > 0)) return new([.. players], 0, false);
        problems.Add(json, $"'{words[0]}' has no phrases to lead with");
        return null;
    }

    MusicVerse Verse(string name, Json json, Problems problems)
    {
        if (!Verses.TryGetValue(name, out var written)) problems.Add(json, $"there is no verse '{name}'", name, Verses.Keys);
        var voices = new List<(MusicPart, Phrase)>();
        foreach (var (player, phrase) in written ?? [])
        {
            if (!Parts.TryGetValue(player, out var part)) problems.Add(json, $"'{name}' needs a part '{player}'", player, Parts.Keys);
            else if (part.Instrument is not null) voices.Add((part, phrase));
        }
        return new([.. voices]);
    }
}

/// One player of a piece.
sealed class MusicPart
{
    public string Play = "";          // the instrument
    public int Octave;
    public float Gain;                // decibels
    public float Side;                // -1 left, 1 right
    public float Pitch;               // of drums, in Hz
    public Phrase[] Phrases = [];     // what it says when it leads
    public Phrase[] Bars = [];        // what it plays all the time, bar by bar
    public Phrase[] Fills = [];       // a single bar each, in place of the last one before a fuller line
    public bool Bears;                // its bars are the bass of the tune and move with it
    public bool Chords;               // following another, it may break tones into chords
    public Phrase? Close;             // its last phrase, when the music has done its work
    public int Tension;               // it is heard only from this tension on

    internal Instrument Instrument = null!;
}

/// A line of the form: a leader and those who follow, or a number of bars without one, or verses to choose from.
sealed record MusicLine(MusicPart[] Players, int Bars, bool Silent)
{
    public MusicVerse[] Verses { get; init; } = [];
}

/// What several play together, each as it is written. The first has the tune.
sealed record MusicVerse((MusicPart Part, Phrase Phrase)[] Voices)
{
    public float Length => Voices.Length == 0 ? 1 : Voices.Max(voice => voice.Phrase.Length);
}

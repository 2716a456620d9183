using System.Globalization;

namespace Vorlane.Engine;

/// <summary>A piece of music, as written in content/sounds/pieces.json.</summary>
sealed class MusicPiece
{
    /// <summary>
    /// Pitch in Hz of the tone that phrases write as 1. All other tones follow from it. If 0, the piece takes over the pitch of
    /// the previous one, see Deepest.
    /// </summary>
    public float Gong;

    /// <summary>
    /// Lowest pitch in Hz for the tone that phrases write as 1. Only used if Gong is 0: the pitch of the previous piece is then
    /// moved by octaves until it is at least this high, but less than an octave higher.
    /// </summary>
    public float Deepest = 170;

    /// <summary>The tone on which phrases come to rest, as a digit of the notation.</summary>
    public int Home = 1;

    /// <summary>Beats per minute.</summary>
    public float Tempo = 60;

    /// <summary>Beats per bar.</summary>
    public int Bar = 4;

    /// <summary>
    /// About the greatest fraction by which beats get longer or shorter than written, so that the tempo breathes. At 0 the tempo
    /// is strict, and strong beats fall on the moments at which enemies act.
    /// </summary>
    public float Free;

    /// <summary>
    /// If true, the music's tension rises by 1 each time the piece starts again from its first line. Higher tension adds players,
    /// see MusicPart.Tension.
    /// </summary>
    public bool Grows;

    /// <summary>Gain of the whole piece, in decibels.</summary>
    public float Gain;

    /// <summary>Volume of the echo, relative to the music. 0 for none.</summary>
    public float Room = .3f;

    /// <summary>The players of the piece, by the names that its form uses.</summary>
    public Dictionary<string, MusicPart> Parts = [];

    /// <summary>Passages in which everything is composed: for each verse, the phrase of each part.</summary>
    public Dictionary<string, Dictionary<string, Phrase>> Verses = [];

    /// <summary>
    /// The lines of the piece, repeated without end. "flute + zither": these parts play the tune, the first one leads. "rest 2":
    /// about two bars of accompaniment only. "silence 3": about three silent bars. "call / answer": one of these verses each
    /// time.
    /// </summary>
    public string[] Form = [];

    /// <summary>Name of the piece in content/sounds/pieces.json.</summary>
    internal string Name = "";

    /// <summary>All parts that have an instrument.</summary>
    internal MusicPart[] Players = [];

    /// <summary>The lines of Form, with their players.</summary>
    internal MusicLine[] Lines = [];

    /// <summary>Length of a beat in seconds.</summary>
    internal float BeatLength => 60 / Tempo;

    /// <summary>Number of beats from one strong beat of the music to the next.</summary>
    internal int StrongBeatInterval => Bar % 2 == 0 ? 2 : Bar;

    /// <summary>
    /// Finds the instruments and the players of each line, once the piece has been read. Reports what is missing. json: the piece
    /// in its file, for the reports.
    /// </summary>
    internal void Resolve(Json json, SoundLibrary library, Problems problems)
    {
        foreach (var (_, part) in json.Get("parts")?.Members ?? [])
            if (part.Get("play") is null) problems.Add(part, "a part needs 'play', the name of its instrument");
        foreach (var (name, part) in Parts)
            if (json.Get("parts")!.Get(name)!.Get("play") is { } play) part.Instrument = library.Instrument(play)!;
        Players = [.. Parts.Values.Where(part => part.Instrument is not null)];
        if (Deepest <= 0)
        {
            problems.Add(json, "'deepest' must be above 0");
            Deepest = 170;
        }
        if (Tempo <= 0)
        {
            problems.Add(json, "'tempo' must be above 0");
            Tempo = 60;
        }
        if (Bar <= 0)
        {
            problems.Add(json, "a bar needs at least one beat");
            Bar = 4;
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
        problems.Add(json, $"'{words[0]}' can't lead: it has no phrases, or one without tones");
        return null;
    }

    MusicVerse Verse(string name, Json json, Problems problems)
    {
        if (!Verses.TryGetValue(name, out var written)) problems.Add(json, $"there is no verse '{name}'", name, Verses.Keys);
        var voices = new List<(MusicPart, Phrase)>();
        foreach (var (player, phrase) in written ?? [])
        {
            if (!Parts.TryGetValue(player, out var part)) problems.Add(json, $"verse '{name}' needs a part '{player}'", player, Parts.Keys);
            else if (part.Instrument is not null) voices.Add((part, phrase));
        }
        return new([.. voices]);
    }
}

/// <summary>One player of a piece.</summary>
sealed class MusicPart
{
    /// <summary>Name of the instrument.</summary>
    public string Play = "";

    /// <summary>Octaves by which the player is moved up, or down if below 0.</summary>
    public int Octave;

    /// <summary>Gain of this player, in decibels.</summary>
    public float Gain;

    /// <summary>Stereo position from -1 (left) to 1 (right).</summary>
    public float Side;

    /// <summary>Pitch of a drum in Hz, which replaces that of the written tones. 0 for other instruments.</summary>
    public float Pitch;

    /// <summary>Phrases that this player can lead with. The first one is the theme.</summary>
    public Phrase[] Phrases = [];

    /// <summary>Bars with which the player accompanies the others.</summary>
    public Phrase[] Bars = [];

    /// <summary>Single bars that replace the last one of a line if more players follow in the next line.</summary>
    public Phrase[] Fills = [];

    /// <summary>If true, Bars hold the bass of the tune and move with its harmony.</summary>
    public bool Bears;

    /// <summary>If true, the player may break tones into chords when following another one.</summary>
    public bool Chords;

    /// <summary>The player's last phrase when the piece is brought to its end.</summary>
    public Phrase? Close;

    /// <summary>Lowest tension of the music at which the player is heard (see MusicState.Tension).</summary>
    public int Tension;

    /// <summary>The instrument that Play names. Null if there is none of this name.</summary>
    internal Instrument Instrument = null!;
}

/// <summary>
/// A line of a piece of music. Players: those that play the tune, the leader first. Bars: if Players is empty, about how many
/// bars pass without a tune. <paramref name="IsSilent"/>: whether the accompanying players are silent in these bars, too.
/// </summary>
sealed record MusicLine(MusicPart[] Players, int Bars, bool IsSilent)
{
    /// <summary>The verses from which one is chosen each time. The line then has neither Players nor Bars. Empty for all other lines.</summary>
    public MusicVerse[] Verses { get; init; } = [];
}

/// <summary>A passage that several players play as written. The first one has the tune.</summary>
sealed record MusicVerse((MusicPart Part, Phrase Phrase)[] Voices)
{
    /// <summary>Length in beats.</summary>
    public float Length => Voices.Length == 0 ? 1 : Voices.Max(voice => voice.Phrase.Length);
}

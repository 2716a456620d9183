using System.Globalization;

namespace Vorlane.Engine;

/// <summary>A piece of music, as written in content/sounds/pieces.json.</summary>
sealed class MusicPiece
{
    /// <summary>
    /// Pitch in Hz of the scale's first tone, which phrases write as 1. All other tones follow from it. If 0, the piece takes
    /// over the pitch of the previous piece, moved by whole octaves into the range that Deepest sets.
    /// </summary>
    public float Gong;

    /// <summary>
    /// Lowest possible pitch, in Hz, of the scale's first tone. Only used if Gong doesn't set this pitch: the previous piece then
    /// decides it.
    /// </summary>
    public float Deepest = 170;

    /// <summary>Keynote of the piece, as a digit of the notation. Phrases that sound finished end on this tone.</summary>
    public int Home = 1;

    /// <summary>Beats per minute.</summary>
    public float Tempo = 60;

    /// <summary>Beats per bar.</summary>
    public int Bar = 4;

    /// <summary>
    /// How much the tempo varies: beats get longer or shorter by up to about this fraction. Only at 0 does the music keep time
    /// with the beat in which enemies act.
    /// </summary>
    public float Free;

    /// <summary>
    /// If true, the music's tension rises by 1 each time the piece starts again from its first line. Higher tension adds
    /// instruments, see MusicPart.Tension.
    /// </summary>
    public bool Grows;

    /// <summary>Gain of the whole piece, in decibels.</summary>
    public float Gain;

    /// <summary>Volume of the echo, relative to the music. 0 for none.</summary>
    public float Room = .3f;

    /// <summary>The players of the piece by name. Each is an instrument with the phrases that it plays. Form refers to these names.</summary>
    public Dictionary<string, MusicPart> Parts = [];

    /// <summary>
    /// Composed passages by name: each contains a phrase for each of its players. In all other passages, the game itself combines
    /// phrases of the players.
    /// </summary>
    public Dictionary<string, Dictionary<string, Phrase>> Verses = [];

    /// <summary>
    /// The lines of the piece, repeated without end. "flute + zither": these instruments play the tune. "rest 2": only the
    /// accompaniment plays, for about 2 bars. "silence 3": nothing plays, for about 3 bars. "call / answer": one of these verses,
    /// another one each time.
    /// </summary>
    public string[] Form = [];

    /// <summary>Name of the piece in content/sounds/pieces.json.</summary>
    internal string Name = "";

    /// <summary>All players in Parts whose instrument exists. The others are never heard.</summary>
    internal MusicPart[] Players = [];

    /// <summary>What the piece plays, line by line, and then from the first line again. Read from the texts in Form.</summary>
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

/// <summary>An instrument in a piece of music, with the phrases that it plays.</summary>
sealed class MusicPart
{
    /// <summary>Name of the instrument.</summary>
    public string Play = "";

    /// <summary>Octaves by which the written tones are moved up for this instrument, or down if below 0.</summary>
    public int Octave;

    /// <summary>Change of this instrument's volume in decibels. 0 changes nothing.</summary>
    public float Gain;

    /// <summary>Stereo position from -1 (left) to 1 (right).</summary>
    public float Side;

    /// <summary>Pitch of a drum in Hz, which replaces that of the written tones. 0 for other instruments.</summary>
    public float Pitch;

    /// <summary>Phrases for lines in which this instrument leads. The first one is the theme.</summary>
    public Phrase[] Phrases = [];

    /// <summary>
    /// Bars with which the instrument accompanies the tune. In each line of the piece, one of them is chosen and repeated. The
    /// line's last bar is chosen separately. If the piece has a strict tempo, the instrument may be silent for some lines.
    /// </summary>
    public Phrase[] Bars = [];

    /// <summary>Bars that lead over to a fuller passage: one of them is played just before more instruments join in.</summary>
    public Phrase[] Fills = [];

    /// <summary>
    /// If true, the instrument is the bass: its accompaniment is moved up or down the scale, so that it is in harmony with the
    /// tune.
    /// </summary>
    public bool Bears;

    /// <summary>
    /// If true, the instrument plays a simple version of the tune, with broken chords, while another one leads. If false, it
    /// plays a second voice below the tune.
    /// </summary>
    public bool Chords;

    /// <summary>The instrument's last phrase when the piece is brought to its end.</summary>
    public Phrase? Close;

    /// <summary>Lowest tension of the music at which the instrument is heard (see MusicState.Tension).</summary>
    public int Tension;

    /// <summary>The instrument whose name is in Play. Despite its type, this is null if there is no such instrument.</summary>
    internal Instrument Instrument = null!;
}

/// <summary>
/// A line of a piece of music. Players: the instruments that play the tune, the leader first; empty for a line without a tune.
/// Bars: approximate length of such a line. <paramref name="IsSilent"/>: true if there is no accompaniment either.
/// </summary>
sealed record MusicLine(MusicPart[] Players, int Bars, bool IsSilent)
{
    /// <summary>
    /// Verses for this line. Each time the line is played, one of them is chosen. Empty for a line that has Players or Bars
    /// instead.
    /// </summary>
    public MusicVerse[] Verses { get; init; } = [];
}

/// <summary>
/// A passage that several instruments play with the written tones. Only strength and ornaments vary from time to time. Voices:
/// each instrument with its phrase. The first one has the tune.
/// </summary>
sealed record MusicVerse((MusicPart Part, Phrase Phrase)[] Voices)
{
    /// <summary>Length in beats.</summary>
    public float Length => Voices.Length == 0 ? 1 : Voices.Max(voice => voice.Phrase.Length);
}

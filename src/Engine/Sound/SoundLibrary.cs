namespace Vorlane.Engine;

/// <summary>Reads the sounds and the music of content/sounds/. Each entry is read when it is first needed.</summary>
sealed class SoundLibrary
{
    const string Banks = "sounds/banks/";

    readonly Problems problems;
    readonly Binder binder;
    readonly SoundEntries instruments, sounds, pieces, music;
    readonly Dictionary<string, List<string>> banks = [];
    readonly Dictionary<string, string> bankOf = [];
    readonly Dictionary<string, Instrument?> madeInstruments = [];
    readonly Dictionary<string, SoundEvent?> events = [];
    readonly Dictionary<string, MusicPiece?> madePieces = [];
    readonly Dictionary<string, MusicState?> states = [];

    public SoundLibrary(ContentLibrary library)
    {
        problems = library.Problems;
        binder = new Binder(library, problems);
        var folder = library.Folder;
        instruments = new("instrument", folder.Find("sounds/instruments"), problems);
        sounds = new("sound", folder.Find("sounds/parts"), problems);
        pieces = new("piece", folder.Find("sounds/pieces"), problems);
        music = new("music", folder.Find("sounds/music"), problems);
        Mix = folder.Find("sounds/mix") is { } mix && Bind<SoundMix>(mix) is { } bound ? bound : new();
        foreach (string key in folder.Keys)
        {
            if (!key.StartsWith(Banks, StringComparison.Ordinal) || folder.Find(key) is not { } bank) continue;
            string name = key[Banks.Length..];
            sounds.Add(bank);
            banks[name] = [.. bank.Members.Select(member => member.Key)];
            foreach (string sound in banks[name]) bankOf[sound] = name;
        }
    }

    /// <summary>Settings of the groups of sounds, and the parameters that the game can set.</summary>
    public SoundMix Mix { get; }

    /// <summary>Names of all sound events that the game can play.</summary>
    public IEnumerable<string> EventNames => bankOf.Keys;

    /// <summary>Names of all states of the music, such as a fight. The game chooses one with <see cref="SoundSystem.SetState"/>.</summary>
    public IEnumerable<string> MusicNames => music.Names;

    /// <summary>Names of all pieces of music.</summary>
    public IEnumerable<string> PieceNames => pieces.Names;

    /// <summary>Returns true if the game can play a sound event of this name.</summary>
    public bool IsEvent(string name) => bankOf.ContainsKey(name);

    /// <summary>
    /// Returns true if content has a sound entry of this name. That is a sound event, or layers for one state of a sound switch:
    /// "Hit Wood" for the switch "Hit" and its state "Wood".
    /// </summary>
    public bool HasEntry(string name) => sounds.Has(name);

    /// <summary>Returns the names of the sound events in a bank, which are loaded together, or null if there is no such bank.</summary>
    public IReadOnlyList<string>? Bank(string name) => banks.GetValueOrDefault(name);

    T? Bind<T>(Json json) where T : class => (binder.ReadRecord(new(json, null), typeof(T), null) as SharedValue)?.Value as T;

    // ---- instruments

    /// <summary>Returns the instrument whose name stands in this JSON value. If there is none, reports a problem there and returns null.</summary>
    public Instrument? Instrument(Json name) => instruments.Find(name) is null ? null : Instrument(name.Text);

    /// <summary>Returns an instrument, or null if it is missing or faulty.</summary>
    public Instrument? Instrument(string name)
    {
        if (madeInstruments.TryGetValue(name, out var known)) return known;
        return madeInstruments[name] = instruments.Find(name) is { } json ? Make(name, json) : null;
    }

    Instrument? Make(string name, Json json)
    {
        var settings = json.Where(member => member.Key != "kind");
        foreach (string key in new[] { "body", "resonances", "to" })
            foreach (var item in json.Get(key)?.Items ?? [])
                if (item.Items.Length != 3)
                {
                    problems.Add(item, "a resonance consists of three numbers");
                    return null;
                }
        switch (json.Get("kind")?.Text)
        {
            case "plucked": return Bind<Plucked>(settings);
            case "struck": return Bind<Struck>(settings);
            case "sung": return Bind<Sung>(settings);
            case "spoken": return Bind<Spoken>(settings);
            case "rushing": return Bind<Rushing>(settings);
        }
        problems.Add(json, $"'{name}' needs a kind: plucked, struck, sung, spoken or rushing");
        return null;
    }

    // ---- events

    /// <summary>Returns a sound event, or null if it is missing or faulty.</summary>
    public SoundEvent? Event(string name)
    {
        if (events.TryGetValue(name, out var known)) return known;
        return events[name] = IsEvent(name) && sounds.Find(name) is { } json ? Event(name, json) : null;
    }

    SoundEvent? Event(string name, Json json)
    {
        if (Bind<SoundEvent>(json.Where(member => member.Value.Kind != JsonKind.Object)) is not { } sound) return null;
        (sound.Name, sound.Bank) = (name, bankOf[name]);
        if (sound.Ends.Length > 0 && !IsEvent(sound.Ends))
            problems.Add(json, $"'{name}' should end '{sound.Ends}', which doesn't exist", sound.Ends, EventNames);
        var own = Layers(json);
        if (json.Get("solo") is { } solo) sound.Piece = Piece(solo);
        if (own.Length == 0 && sound.Piece is null) return sound;
        if (Mix.Groups.TryGetValue(sound.Group, out var group)) sound.GroupSettings = group;
        else problems.Add(json, $"'{name}' needs a group from mix.json, not '{sound.Group}'", sound.Group, Mix.Groups.Keys);
        sound.Variants = sound.By.Length == 0 ? [new SoundVariant(sound, "", own)] : Variants(json, sound, own);
        return sound;
    }

    SoundVariant[] Variants(Json json, SoundEvent sound, SoundLayer[] own)
    {
        string start = sound.By + " ";
        var parts = sounds.Names.Where(name => name.StartsWith(start, StringComparison.Ordinal)).ToArray();
        if (parts.Length == 0) problems.Add(json, $"the switch '{sound.By}' has no variants: there are no sounds with names like '{start}…'");
        return [.. parts.Select(part => new SoundVariant(sound, part[start.Length..], [.. own, .. Layers(sounds.Find(part)!)]))];
    }

    SoundLayer[] Layers(Json json)
    {
        var layers = new List<SoundLayer>();
        foreach (var (_, value) in json.Members)
        {
            if (value.Kind != JsonKind.Object || Bind<SoundLayer>(value) is not { } layer) continue;
            if (value.Get("play") is not { } play) problems.Add(value, "a layer needs 'play', the name of its instrument");
            else if (Instrument(play) is { } instrument)
            {
                layer.Instrument = instrument;
                layers.Add(layer);
            }
        }
        return [.. layers];
    }

    // ---- music

    /// <summary>Returns what is played while the game is in this state of its music, or null if it is missing or faulty.</summary>
    public MusicState? Music(string name)
    {
        if (states.TryGetValue(name, out var known)) return known;
        var state = music.Find(name) is { } json ? Bind<MusicState>(json) : null;
        if (state is { Piece.Length: > 0 }) state.ResolvedPiece = Piece(music.Find(name)!.Get("piece")!);
        return states[name] = state;
    }

    MusicPiece? Piece(Json name) => pieces.Find(name) is null ? null : Piece(name.Text);

    /// <summary>Returns a piece of music, or null if it is missing or faulty.</summary>
    public MusicPiece? Piece(string name)
    {
        if (madePieces.TryGetValue(name, out var known)) return known;
        if (pieces.Find(name) is not { } json || Bind<MusicPiece>(json) is not { } piece) return madePieces[name] = null;
        piece.Name = name;
        piece.Resolve(json, this, problems);
        return madePieces[name] = piece;
    }

    /// <summary>Reads all entries, so that their faults are reported.</summary>
    public void CheckAll()
    {
        foreach (string name in instruments.Names) Instrument(name);
        foreach (string name in EventNames) Event(name);
        foreach (string name in pieces.Names) Piece(name);
        foreach (string name in music.Names) Music(name);
    }
}

/// <summary>Checks content/sounds/. Checking any of its files checks them all, because sounds refer to each other across files.</summary>
sealed class SoundChecker : IContentChecker
{
    /// <summary>Returns true if kind is "sounds", the folder in content/ that this class checks.</summary>
    public bool Reads(string kind) => kind == "sounds";

    /// <summary>Checks all sounds and music, not only this file.</summary>
    public void Check(ContentFile file, ContentLibrary library) => library.Sounds.CheckAll();
}

/// <summary>The settings in content/sounds/mix.json: groups of sounds, and the parameters that the game can set.</summary>
sealed class SoundMix
{
    /// <summary>Settings for groups of sounds, by name.</summary>
    public Dictionary<string, SoundGroup> Groups = [];

    /// <summary>The parameters that the game can set, by name.</summary>
    public Dictionary<string, SoundParameter> Parameters = [];
}

/// <summary>
/// What a sound parameter can control. Master, Music and Effects are volumes. Loudspeaker isn't: it sets how strongly the sound
/// is adapted to small loudspeakers.
/// </summary>
enum Volume { Master, Music, Effects, Loudspeaker }

/// <summary>A number that the game sets by its name, such as a volume from the settings or the speed of a ride. Sounds can depend on it.</summary>
sealed class SoundParameter
{
    /// <summary>The volume that the parameter moves up and down. Null if it controls no volume.</summary>
    public Volume? Moves;

    /// <summary>If the parameter controls a volume (see Moves): the value at which this volume is full.</summary>
    public float Most = 1;
}

/// <summary>What is played while the game is in one state of its music, such as a fight (see SoundSystem.SetState).</summary>
sealed class MusicState
{
    /// <summary>Name of the piece. Empty for silence.</summary>
    public string Piece = "";

    /// <summary>Tension of the music, 0 or more. The higher it is, the more instruments play, see MusicPart.Tension.</summary>
    public int Tension;

    /// <summary>If true, the previous piece first plays its closing phrases. If false, it ends at the next beat.</summary>
    public bool Closes;

    /// <summary>The piece whose name is in Piece. Null for silence.</summary>
    internal MusicPiece? ResolvedPiece;
}

namespace Vorlane.Engine;

/// <summary>
/// Plays all sounds and music. The game names events and states, content/sounds/ describes what they sound like. Without a sound
/// device nothing is played, but unknown names are still reported, each of them once.
/// </summary>
public sealed class SoundSystem : IDisposable
{
    // Frames until a bank is loaded, the same on every device.
    const int FramesToLoad = 2;

    enum Act { None, Play, Stop, Mute, Unmute, Reset, PlayMusic, StopMusic }

    readonly record struct Order(Act Act, string Subject);

    readonly App app;
    readonly SoundPlayer? player;
    readonly Dictionary<string, Order> orders = [];
    readonly HashSet<(string, string)> known = [];
    readonly HashSet<string> loaded = [];
    MusicState music = new();
    bool playsMusic;

    internal SoundSystem(App app)
    {
        this.app = app;
        if (app.Platform.SoundDevice is not { } device) return;
        player = new SoundPlayer(app, device);
        app.PauseChanged += player.SetPaused;
    }

    /// <summary>The descriptions of all sounds and music.</summary>
    internal SoundLibrary Library => app.Content.Sounds;

    /// <summary>Plays the sounds. Null without a sound device.</summary>
    internal SoundPlayer? Player => player;

    // ---- events

    /// <summary>
    /// Returns true if the name begins with "Play_", which marks the events that start a sound. Doesn't check that there is such
    /// an event.
    /// </summary>
    public static bool IsStart(string name) => name.StartsWith("Play_", StringComparison.Ordinal);

    /// <summary>
    /// Starts, stops or mutes sounds of an object. "Play_Rain" starts the sound with this name. "Stop_Rain", "Mute_Rain" and
    /// "UnMute_Rain" change all its sounds whose names begin with "Play_Rain". source: the object, or null for sounds without
    /// one.
    /// </summary>
    public void Post(string name, SceneObject? source = null)
    {
        if (!orders.TryGetValue(name, out var order)) orders[name] = order = Understand(name);
        if (order.Act is Act.PlayMusic or Act.StopMusic)
        {
            playsMusic = order.Act == Act.PlayMusic;
            TellMusicians();
        }
        if (player is null) return;
        switch (order.Act)
        {
            case Act.Play when Library.Event(name) is { } sound: player.Play(sound, source); break;
            case Act.Stop: player.Stop(order.Subject, source); break;
            case Act.Mute: player.Mute(order.Subject, source, true); break;
            case Act.Unmute: player.Mute(order.Subject, source, false); break;
            case Act.Reset:
                player.Mute(order.Subject, source, false);
                player.Stop(order.Subject + "_", source);
                break;
        }
    }

    Order Understand(string name)
    {
        if (name == "Play_Music") return new(Act.PlayMusic, name);
        if (name == "Stop_Music") return new(Act.StopMusic, name);
        if (Library.IsEvent(name)) return new(Act.Play, name);
        int verb = Math.Max(name.IndexOf('_'), 0);
        string subject = "Play" + name[verb..];
        var act = name[..verb] switch
        {
            "Stop" => Act.Stop,
            "Mute" => Act.Mute,
            "UnMute" => Act.Unmute,
            "Reset" => Act.Reset,
            _ => Act.None,
        };
        if (act != Act.None && Library.EventNames.Any(known => known.StartsWith(subject, StringComparison.Ordinal))) return new(act, subject);
        app.Journal.Warn($"There is no sound event '{name}'.");
        return default;
    }

    /// <summary>
    /// Fades out all sounds that were started without an object, because nothing else would end them, and ends all muffling.
    /// Music continues until "Stop_Music".
    /// </summary>
    public void StopSoundsWithoutObject() => player?.StopSoundsWithoutObject();

    // ---- switches, states, parameters

    /// <summary>
    /// Selects the variant in which the object's next sounds are played, such as wood for the material that was hit. group: name
    /// of a sound switch in content, such as "Hit". state: its new value, such as "Wood".
    /// </summary>
    public void Switch(string group, string state, SceneObject source)
    {
        if (known.Add((group, state)) && !Library.HasEntry($"{group} {state}"))
            app.Journal.Warn($"The sound switch '{group}' has no variant '{state}'.");
        player?.Settings.Set(source, group, state, 0);
    }

    /// <summary>
    /// Selects the music. group: always "Musics". state: name of a state of the game, such as a fight, for which content defines
    /// the music. The music is heard after Post("Play_Music"), until Post("Stop_Music").
    /// </summary>
    public void SetState(string group, string state)
    {
        if (group == "Musics" && Library.Music(state) is { } wanted) music = wanted;
        else
        {
            if (known.Add((group, state))) app.Journal.Warn($"The state group '{group}' has no state '{state}'.");
            return;
        }
        TellMusicians();
    }

    void TellMusicians() => player?.Music.Request(playsMusic ? new(music.ResolvedPiece, music.Tension, music.Closes) : new(null));

    /// <summary>
    /// Reports the beat in which enemies act, so that the music can follow. secondsUntilNext: seconds until the game's next beat.
    /// beatLength: seconds between two beats. Call this in each frame, because the game may pause or slow down.
    /// </summary>
    public void ReportBeat(float secondsUntilNext, float beatLength) => player?.Music.ReportBeat(secondsUntilNext, beatLength);

    /// <summary>
    /// Sets a parameter for the sounds of one object or, if source is null, for all sounds. In the second case some parameters
    /// also set a volume, such as that of the music. The file content/sounds/mix.json lists them.
    /// </summary>
    public void SetParameter(string name, float value, SceneObject? source = null)
    {
        var parameter = Library.Mix.Parameters.GetValueOrDefault(name);
        if (parameter is null && known.Add((name, ""))) app.Journal.Warn($"There is no sound parameter '{name}'.");
        player?.Settings.Set(source, name, "", value);
        if (source is null && parameter?.Moves is { } volume) player?.SetVolume(volume, value / parameter.Most);
    }

    // ---- banks

    /// <summary>Number of banks, which are files of sounds, that are still being loaded.</summary>
    public int BanksPending { get; private set; }

    /// <summary>Returns whether a bank of sounds has been loaded, and not unloaded since.</summary>
    public bool IsLoaded(string bank) => loaded.Contains(bank);

    /// <summary>
    /// Loads a bank of sounds, which takes two frames. Sounds that warn of attacks are synthesized in advance, because doing so
    /// in a fight would delay the first of them. All others are synthesized when they are first played, even if their bank isn't
    /// loaded.
    /// </summary>
    public LoadOperation LoadBank(string name)
    {
        var operation = new LoadOperation();
        BanksPending++;
        app.Scheduler.RunAfterFrames(FramesToLoad, () =>
        {
            BanksPending--;
            var events = Library.Bank(name);
            if (events is null) app.Journal.Warn($"There is no sound bank '{name}'.");
            else loaded.Add(name);
            if (player is not null)
                foreach (string known in events ?? [])
                    if (Library.Event(known) is { } sound) player.PreloadWarning(sound);
            operation.Complete(events is not null);
        });
        return operation;
    }

    /// <summary>Fades out the sounds of a bank and frees their samples. Does nothing if the bank isn't loaded.</summary>
    public void UnloadBank(string name)
    {
        if (loaded.Remove(name)) player?.UnloadBank(name);
    }

    /// <summary>Runs an action that stops all threads, such as a garbage collection, without a gap in the sound.</summary>
    internal void KeepPlayingDuring(Action action)
    {
        if (player is null) action();
        else player.KeepPlayingDuring(action);
    }

    /// <summary>Updates all sounds that are playing. Called in each frame.</summary>
    internal void Update() => player?.Update();

    /// <summary>Ends all sound and its threads.</summary>
    public void Dispose() => player?.Dispose();
}

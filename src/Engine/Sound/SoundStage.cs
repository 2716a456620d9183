namespace Vorlane.Engine;

/// Everything that can be heard. Play names events and states; content/sounds/ says what they sound like. Without a device
/// nothing is made, but names are still looked up, and an unknown one is told once.
public sealed class SoundStage : IDisposable
{
    /// After how many frames a bank is there, on every machine.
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

    internal SoundStage(App app)
    {
        this.app = app;
        if (app.Platform.SoundDevice is not { } device) return;
        player = new SoundPlayer(app, device);
        app.PauseChanged += player.Rest;
    }

    internal SoundBook Book => app.Content.Sounds;
    internal SoundPlayer? Player => player;

    // ---- events

    /// Whether this would start a sound, if there is one of that name.
    public static bool IsStart(string name) => name.StartsWith("Play_", StringComparison.Ordinal);

    /// Play_X starts a sound, on an object or alone; Stop_X, Mute_X, UnMute_X and Reset_X see to what Play_X and Play_X_… started there.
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
            case Act.Play when Book.Event(name) is { } sound: player.Play(sound, source); break;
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
        if (Book.IsEvent(name)) return new(Act.Play, name);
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
        if (act != Act.None && Book.EventNames.Any(known => known.StartsWith(subject, StringComparison.Ordinal))) return new(act, subject);
        app.Journal.Warn($"There is no sound event '{name}'.");
        return default;
    }

    /// What belongs to no object, and would never end with it; the music goes on until "Stop_Music".
    public void StopLoose() => player?.StopLoose();

    // ---- switches, states, parameters

    /// What the object's next sounds depend on, such as the material that was hit.
    public void Switch(string group, string state, SceneObject source)
    {
        if (known.Add((group, state)) && !Book.IsPart($"{group} {state}")) app.Journal.Warn($"No sound depends on '{group}' being '{state}'.");
        player?.Settings.Set(source, group, state, 0);
    }

    /// The group "Musics" chooses the music.
    public void SetState(string group, string state)
    {
        if (group == "Musics" && Book.Music(state) is { } wanted) music = wanted;
        else
        {
            if (known.Add((group, state))) app.Journal.Warn($"'{group}' has no state '{state}'.");
            return;
        }
        TellMusicians();
    }

    void TellMusicians() => player?.Music.Wish(playsMusic ? new(music.Wanted, music.Tension, music.Closes) : new(null));

    /// The music keeps time with the clock of play. next: seconds until it strikes; period: from one strike to the next.
    public void KeepTime(float next, float period) => player?.Music.KeepTime(next, period);

    /// For everything, or for the sounds of one object.
    public void SetParameter(string name, float value, SceneObject? source = null)
    {
        var parameter = Book.Mix.Parameters.GetValueOrDefault(name);
        if (parameter is null && known.Add((name, ""))) app.Journal.Warn($"There is no sound parameter '{name}'.");
        player?.Settings.Set(source, name, "", value);
        if (source is null && parameter?.Moves is { } volume) player?.SetVolume(volume, value / parameter.Most);
    }

    // ---- banks

    public int BanksPending { get; private set; }
    public bool IsLoaded(string bank) => loaded.Contains(bank);

    /// Reads what its sounds are made of, and has its warnings made: in a fight the first blow would be held up by that.
    public LoadOperation LoadBank(string name)
    {
        var loading = new LoadOperation();
        BanksPending++;
        app.Scheduler.RunAfterFrames(FramesToLoad, () =>
        {
            BanksPending--;
            var events = Book.Bank(name);
            if (events is null) app.Journal.Warn($"There is no sound bank '{name}'.");
            else loaded.Add(name);
            if (player is not null)
                foreach (string known in events ?? [])
                    if (Book.Event(known) is { } sound) player.MakeAhead(sound);
            loading.Complete(events is not null);
        });
        return loading;
    }

    public void UnloadBank(string name)
    {
        if (loaded.Remove(name)) player?.Forget(name);
    }

    /// Runs what stops all threads, and sound goes on.
    internal void PlayThrough(Action halt)
    {
        if (player is null) halt();
        else player.PlayThrough(halt);
    }

    internal void Frame() => player?.Frame();

    public void Dispose() => player?.Dispose();
}

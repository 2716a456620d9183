namespace Vorlane.Engine;

/// Plays keyframe clips by name: forward, backward, one after another, or under an animator.
public sealed class KeyframePlayer : Component, IMotions
{
    [Authored] public Dictionary<string, Keyframes> Clips = [];

    /// Plays the first clip whenever the object is switched on.
    [Authored] public bool Auto;

    /// Goes on while play stands still.
    [Authored] public bool Unscaled;

    readonly Dictionary<string, KeyChannel[]> channels = [];
    readonly Queue<string> waiting = new();
    Keyframes? clip;

    /// A named moment of a clip has come.
    public event Action<string>? Happened;

    /// A clip has reached its end, or backwards its start.
    public event Action<string>? Ended;

    public string Playing { get; private set; } = "";
    public bool IsPlaying => Playing.Length > 0;

    /// In seconds, of the clip that plays.
    public float Time { get; set; }
    public float Speed { get; set; } = 1;

    /// Stands still as it is, until a clip begins.
    public bool IsPaused { get; set; }

    Action<string> Happens => field ??= name => Happened?.Invoke(name);

    protected override void Wake()
    {
        foreach (var (name, keyframes) in Clips)
            channels[name] = [.. keyframes.Tracks.SelectMany(track => KeyChannel.Of(track, track.Of ?? Object))];
    }

    protected override void OnEnabled()
    {
        if (Auto) Play();
    }

    protected override void OnDisabled() => Stop();

    /// Without a name the first clip. With a speed below 0 it begins at the end, unless told from which time.
    public void Play(string name = "", float speed = 1, float? from = null)
    {
        waiting.Clear();
        Begin(name.Length > 0 ? name : Clips.Keys.FirstOrDefault(""), speed, from);
    }

    void Begin(string name, float speed, float? from = null)
    {
        if (!Clips.TryGetValue(name, out clip))
        {
            App.Current.Journal.Warn($"{Object} has no clip '{name}'.");
            Stop();
            return;
        }
        (Playing, Speed, IsPaused, Time) = (name, speed, false, from ?? (speed < 0 ? clip.Seconds : 0));
        Show(name, Time);
    }

    /// When the present clip is over; a loop ends with its round.
    public void Queue(string name)
    {
        if (IsPlaying) waiting.Enqueue(name);
        else Play(name);
    }

    /// Everything stays as it is.
    public void Stop()
    {
        Playing = "";
        waiting.Clear();
    }

    public float LengthOf(string name) => Clips.GetValueOrDefault(name)?.Seconds ?? 0;

    /// Shows a moment of a clip, from 0 to 1, without playing it.
    public void Pose(string name, float part) => Show(name, part * LengthOf(name));

    protected override void Animate()
    {
        float step = (Unscaled ? Engine.Time.UnscaledDelta : Engine.Time.Delta) * Speed;
        if (!IsPlaying || IsPaused || step == 0) return;
        string name = Playing;
        float before = Time, length = clip!.Seconds;
        Time += step;
        bool isOver = Time >= length || Time <= 0;
        if (clip.Loops && waiting.Count == 0 && isOver && length > 0) Time -= MathF.Floor(Time / length) * length;
        else if (isOver) Time = Math.Clamp(Time, 0, length);
        Show(name, Time);
        if (step > 0) clip.TellEvents(before, isOver && !clip.Loops ? float.MaxValue : before + step, Happens);
        if (isOver && Playing == name && (!clip.Loops || waiting.Count > 0)) End(name);
    }

    void End(string name)
    {
        Playing = "";
        if (waiting.TryDequeue(out string? next)) Begin(next, speed: 1);
        Ended?.Invoke(name);
    }

    void Show(string name, float time, float weight = 1)
    {
        if (!channels.TryGetValue(name, out var all)) return;
        foreach (var channel in all) channel.Show(time, weight);
    }

    // ---- for an animator

    float IMotions.LengthOf(string motion, float x, float y) => LengthOf(motion);
    bool IMotions.Loops(string motion) => Clips.GetValueOrDefault(motion) is { Loops: true };

    void IMotions.BeginPose()
    {
        foreach (var all in channels.Values)
            foreach (var channel in all) channel.Reset();
    }

    void IMotions.Lay(string motion, float time, float weight, string? layer, float x, float y) =>
        Show(motion, Math.Min(time, LengthOf(motion)), weight);

    void IMotions.TellEvents(string motion, float from, float to, Action<string> listener, float x, float y) =>
        Clips.GetValueOrDefault(motion)?.TellEvents(from, to, listener);
}

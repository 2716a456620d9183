namespace Vorlane.Engine;

/// <summary>Plays keyframe clips on an object and its children by name: forward, backward, queued, or controlled by an animator.</summary>
public sealed class KeyframePlayer : Component, IAnimationTarget
{
    /// <summary>The clips by name. The first one plays where no name is given.</summary>
    [Authored] public Dictionary<string, Keyframes> Clips = [];

    /// <summary>Whether the first clip plays whenever the object is enabled.</summary>
    [Authored] public bool Auto;

    /// <summary>If true, clips play at normal speed even while the game is in slow motion or paused.</summary>
    [Authored] public bool Unscaled;

    readonly Dictionary<string, KeyChannel[]> channels = [];
    readonly Queue<string> waiting = new();
    Keyframes? clip;

    /// <summary>
    /// Raised when a clip reaches one of its events, with the event's name. Not raised while the clip plays backward, or while an
    /// animator controls it.
    /// </summary>
    public event Action<string>? EventReached;

    /// <summary>
    /// Raised with the name of a clip that has played to its end, or backward to its start. A loop only ends when another clip is
    /// queued. Stop doesn't raise the event.
    /// </summary>
    public event Action<string>? Ended;

    /// <summary>Name of the clip that plays, also while it is paused. Empty if none does.</summary>
    public string Playing { get; private set; } = "";

    /// <summary>True while a clip plays, also while it is paused.</summary>
    public bool IsPlaying => Playing.Length > 0;

    /// <summary>
    /// Time in the present clip, in seconds. A new value is shown in the next frame. While playback is paused, it is only shown
    /// once playback goes on.
    /// </summary>
    public float Time { get; set; }

    /// <summary>Playback speed, normally 1. Negative values play backward. Each clip that starts sets it again.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Whether playback is paused. Starting a clip ends the pause.</summary>
    public bool IsPaused { get; set; }

    Action<string> Happens => field ??= name => EventReached?.Invoke(name);

    /// <summary>Finds the values that the clips animate and remembers them: keys are relative to this first state.</summary>
    protected override void Wake()
    {
        foreach (var (name, keyframes) in Clips)
            channels[name] = [.. keyframes.Tracks.SelectMany(track => KeyChannel.CreateFor(track, track.Of ?? Object))];
    }

    /// <summary>Plays the first clip if Auto is set.</summary>
    protected override void OnEnabled()
    {
        if (Auto) Play();
    }

    /// <summary>Stops playback and clears the queue.</summary>
    protected override void OnDisabled() => Stop();

    /// <summary>
    /// Plays a clip and clears the queue. Without a name, plays the first clip. startTime: the start time in seconds; by default
    /// the start, or the end if speed is negative.
    /// </summary>
    public void Play(string name = "", float speed = 1, float? startTime = null)
    {
        waiting.Clear();
        Begin(name.Length > 0 ? name : Clips.Keys.FirstOrDefault(""), speed, startTime);
    }

    void Begin(string name, float speed, float? startTime = null)
    {
        if (!Clips.TryGetValue(name, out clip))
        {
            App.Current.Journal.Warn($"{Object} has no clip '{name}'.");
            Stop();
            return;
        }
        (Playing, Speed, IsPaused, Time) = (name, speed, false, startTime ?? (speed < 0 ? clip.Seconds : 0));
        Show(name, Time);
    }

    /// <summary>Plays a clip when the present one ends, or at once if none plays. A loop ends with its current cycle.</summary>
    public void Queue(string name)
    {
        if (IsPlaying) waiting.Enqueue(name);
        else Play(name);
    }

    /// <summary>Stops playback and clears the queue. The object keeps its present state.</summary>
    public void Stop()
    {
        Playing = "";
        waiting.Clear();
    }

    /// <summary>Returns the duration of a clip in seconds, or 0 if there is none of this name.</summary>
    public float LengthOf(string name) => Clips.GetValueOrDefault(name)?.Seconds ?? 0;

    /// <summary>Shows a moment of a clip without playing it. fraction: from 0, its start, to 1, its end.</summary>
    public void Pose(string name, float fraction) => Show(name, fraction * LengthOf(name));

    /// <summary>Advances the present clip and applies its values. At its end, starts the next queued clip.</summary>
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
        if (step > 0) clip.RaiseEvents(before, isOver && !clip.Loops ? float.MaxValue : before + step, Happens);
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

    float IAnimationTarget.LengthOf(string motion, float x, float y) => LengthOf(motion);
    bool IAnimationTarget.Loops(string motion) => Clips.GetValueOrDefault(motion) is { Loops: true };

    void IAnimationTarget.BeginPose()
    {
        foreach (var all in channels.Values)
            foreach (var channel in all) channel.Reset();
    }

    void IAnimationTarget.AddMotion(string motion, float time, float weight, string? layer, float x, float y) =>
        Show(motion, Math.Min(time, LengthOf(motion)), weight);

    void IAnimationTarget.RaiseEvents(string motion, float start, float end, Action<string> listener, float x, float y) =>
        Clips.GetValueOrDefault(motion)?.RaiseEvents(start, end, listener);
}

namespace Vorlane.Engine;

/// <summary>
/// A clip that plays or waits on a track of a figure. motion: null if the figure has no clip of this name; the entry then ends at
/// once. loops: whether the clip repeats.
/// </summary>
public sealed class TrackEntry(string clip, Motion? motion, bool loops)
{
    /// <summary>Name of the clip.</summary>
    public string Clip => clip;

    /// <summary>The motion to play. Null if the figure has none of this name; the entry then ends at once.</summary>
    internal Motion? Motion => motion;

    /// <summary>Whether the clip repeats, whatever the figure's file says.</summary>
    public bool Loops => loops;

    /// <summary>
    /// Seconds of the crossfade to this clip. If null, the figure chooses them when the clip starts: 0.12, or up to 0.5 for a
    /// loop whose first pose is far away.
    /// </summary>
    public float? MixTime { get; set; }

    /// <summary>Playback speed, normally 1. Must be finite.</summary>
    public float Speed
    {
        get;
        set => field = float.IsFinite(value) ? value
            : throw new ArgumentOutOfRangeException(nameof(value), value, $"the speed of the clip '{clip}' must be finite");
    } = 1;

    /// <summary>Weight over the tracks below, from 0, no effect, to 1.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>The two numbers that choose within a blend of motions, such as the height of an aim or a tilt.</summary>
    public Vector2 BlendValues { get; set; }

    /// <summary>Playback position in seconds. In a loop it keeps growing after the first cycle.</summary>
    public float Time { get; set; }

    /// <summary>Duration of the clip in seconds, at speed 1.</summary>
    public float Length => motion?.ClipAt(BlendValues.X, BlendValues.Y).Length ?? 0;

    /// <summary>Raised once, when the clip has played to its end. Never for a loop, or for a clip that was replaced before.</summary>
    public event Action? Completed;

    /// <summary>
    /// Speed over the ground, in world units per second, at which the feet don't slide. Depends on the playback speed. 0 if the
    /// figure's file gives none.
    /// </summary>
    public float GroundSpeed => (motion?.ClipAt(BlendValues.X, BlendValues.Y).Speed ?? 0) * Speed;

    /// <summary>True once playback has reached the end. A loop only ends if another clip waits, and then with its current cycle.</summary>
    internal bool IsComplete { get; set; }

    /// <summary>
    /// Calls the listener with the name of each event of the clip between two times in seconds, the first included, the second
    /// not.
    /// </summary>
    internal void RaiseEvents(float start, float end, Action<string> listener) =>
        motion?.ClipAt(BlendValues.X, BlendValues.Y).RaiseEvents(start, end, Loops, listener);

    /// <summary>Raises <see cref="Completed"/>.</summary>
    internal void Complete() => Completed?.Invoke();
}

/// <summary>
/// The clips that a figure plays without an animator, on five tracks, each with a queue. A clip on the lowest track moves the
/// whole figure. A clip on a higher track moves only the joints that its poses mention, and covers the lower tracks there.
/// </summary>
sealed class Tracks
{
    /// <summary>Number of tracks of each figure.</summary>
    public const int Count = 5;

    readonly TrackEntry?[] playing = new TrackEntry?[Count];
    readonly Queue<TrackEntry>?[] waiting = new Queue<TrackEntry>?[Count];

    /// <summary>
    /// Returns the present clip of a track, 0 being the lowest, or null if the track is empty. A clip that has ended stays there
    /// until another one follows.
    /// </summary>
    public TrackEntry? this[int track] => playing[track];

    /// <summary>Replaces the present clip of a track, and clears its queue. entry: null leaves the track empty.</summary>
    public void Set(int track, TrackEntry? entry)
    {
        waiting[track]?.Clear();
        playing[track] = entry;
    }

    /// <summary>Adds a clip to play after those that play and wait on the track.</summary>
    public void Queue(int track, TrackEntry entry) => (waiting[track] ??= new()).Enqueue(entry);

    /// <summary>
    /// Advances all tracks by some seconds, and calls the listener with the name of each event that they pass. Returns the clip
    /// that has just started from a queue, so that the figure can crossfade to it, or null. If several have started, returns the
    /// one on the highest track.
    /// </summary>
    public TrackEntry? Advance(float seconds, Action<string> listener)
    {
        TrackEntry? newcomer = null;
        for (int i = 0; i < Count; i++)
            if (playing[i] is { } entry) newcomer = Advance(i, entry, seconds, listener) ?? newcomer;
        return newcomer;
    }

    TrackEntry? Advance(int track, TrackEntry entry, float seconds, Action<string> listener)
    {
        float end = EndOf(entry, hasNext: waiting[track] is { Count: > 0 });
        if (!entry.IsComplete)
        {
            float before = entry.Time;
            entry.Time += seconds * entry.Speed;
            entry.RaiseEvents(before, Math.Min(entry.Time, end), listener);
            if (playing[track] != entry || entry.Time < end) return null; // an event handler may have replaced the entry
            entry.IsComplete = true;
            if (!entry.Loops) entry.Complete();
        }
        if (playing[track] != entry || waiting[track] is not { Count: > 0 } queue) return null;
        var next = queue.Dequeue();
        next.Time = Math.Clamp(entry.Time - end, 0, seconds) * next.Speed;
        return playing[track] = next;
    }

    // Returns the time at which the entry ends. A loop ends only if another entry waits, and then with its cycle.
    static float EndOf(TrackEntry entry, bool hasNext)
    {
        if (!entry.Loops || entry.Length == 0) return entry.Length;
        return hasNext ? (MathF.Floor(entry.Time / entry.Length) + 1) * entry.Length : float.PositiveInfinity;
    }

    /// <summary>Adds the present clips to the figure's pose, from the lowest track to the highest.</summary>
    public void AddToPose(PoseStack pose)
    {
        for (int i = 0; i < Count; i++)
            if (playing[i] is { Motion: { } motion } entry)
                pose.Add(motion, TimeIn(entry), entry.Alpha, i == 0 ? null : motion.Joints, entry.BlendValues.X, entry.BlendValues.Y);
    }

    static float TimeIn(TrackEntry entry)
    {
        float length = entry.Length;
        return entry.Loops ? entry.Time % length : Math.Min(entry.Time, length * .99999f); // the end of a looping clip shows its start
    }
}

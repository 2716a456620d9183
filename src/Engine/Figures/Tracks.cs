namespace Vorlane.Engine;

/// A clip on a track of a figure.
public sealed class TrackEntry(string clip, Motion? motion, bool loops)
{
    public string Clip => clip;

    /// Null for a name that nothing is called by: then the entry is over at once.
    internal Motion? Motion => motion;

    public bool Loops => loops;

    /// How long it takes to come in, in seconds. By itself a stance takes the time that the figure needs to get there.
    public float? MixTime { get; set; }

    public float Speed
    {
        get;
        set => field = float.IsFinite(value) ? value : throw new ArgumentOutOfRangeException(nameof(value), value, $"speed of {clip}");
    } = 1;
    public float Alpha { get; set; } = 1;

    /// Where in a mix: aim height, tilt.
    public Vector2 Choice { get; set; }

    public float Time { get; set; }

    /// At speed 1, in seconds.
    public float Length => motion?.At(Choice.X, Choice.Y).Length ?? 0;

    /// Once, when it has been played to its end. Never for a loop, nor for what was replaced before.
    public event Action? Completed;

    /// World units a second over the ground, so that feet don't slide.
    public float GroundSpeed => (motion?.At(Choice.X, Choice.Y).Speed ?? 0) * Speed;

    internal bool IsComplete { get; set; }

    internal void TellEvents(float from, float to, Action<string> listener) =>
        motion?.At(Choice.X, Choice.Y).TellEvents(from, to, Loops, listener);

    internal void Complete() => Completed?.Invoke();
}

/// What plays on a figure without an animator: up to five clips over each other, each with others waiting behind it.
/// Above the lowest track a clip moves only the joints that its poses speak of.
sealed class Tracks
{
    public const int Count = 5;

    readonly TrackEntry?[] playing = new TrackEntry?[Count];
    readonly Queue<TrackEntry>?[] waiting = new Queue<TrackEntry>?[Count];

    public TrackEntry? this[int track] => playing[track];

    public void Set(int track, TrackEntry? entry)
    {
        waiting[track]?.Clear();
        playing[track] = entry;
    }

    public void Queue(int track, TrackEntry entry) => (waiting[track] ??= new()).Enqueue(entry);

    /// Returns the entry that has come in, if there is one: it wants to be mixed in.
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
            entry.TellEvents(before, Math.Min(entry.Time, end), listener);
            if (playing[track] != entry || entry.Time < end) return null; // an event may have changed what plays
            entry.IsComplete = true;
            if (!entry.Loops) entry.Complete();
        }
        if (playing[track] != entry || waiting[track] is not { Count: > 0 } queue) return null;
        var next = queue.Dequeue();
        next.Time = Math.Clamp(entry.Time - end, 0, seconds) * next.Speed;
        return playing[track] = next;
    }

    /// A loop ends only when something waits for it, and then with its cycle.
    static float EndOf(TrackEntry entry, bool hasNext)
    {
        if (!entry.Loops || entry.Length == 0) return entry.Length;
        return hasNext ? (MathF.Floor(entry.Time / entry.Length) + 1) * entry.Length : float.PositiveInfinity;
    }

    public void Lay(PoseStack pose)
    {
        for (int i = 0; i < Count; i++)
            if (playing[i] is { Motion: { } motion } entry)
                pose.Lay(motion, TimeIn(entry), entry.Alpha, i == 0 ? null : motion.Joints, entry.Choice.X, entry.Choice.Y);
    }

    static float TimeIn(TrackEntry entry)
    {
        float length = entry.Length;
        return entry.Loops ? entry.Time % length : Math.Min(entry.Time, length * .99999f); // the end of a loop is its beginning
    }
}

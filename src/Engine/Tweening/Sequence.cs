namespace Vorlane.Engine;

/// <summary>Plays tweens, pauses and calls one after the other or at the same time, as one tween.</summary>
public sealed class Sequence : Tween
{
    readonly record struct Entry(double At, Tween? Part, Action? Call);

    readonly List<Entry> entries = []; // sorted by time
    double length, lastStart, reached = -1;

    internal Sequence(object? target) : base(target, 0) => Ease(Engine.Ease.Linear);

    /// <summary>Duration of one round of the whole sequence, in seconds.</summary>
    protected override float FixedSeconds => (float)length;

    /// <summary>
    /// Adds a tween that starts when all that was added before has ended. Its delay and number of rounds must be set already.
    /// Throws if the tween is endless or has a speed instead of a duration.
    /// </summary>
    public Sequence Append(Tween tween) => Insert(length, tween);

    /// <summary>
    /// Adds a tween that starts at the same time as the last tween added, or at 0 if there is none. Its delay and number of
    /// rounds must be set already. Throws if the tween is endless or has a speed instead of a duration.
    /// </summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    /// <summary>Adds a pause at the end of the sequence.</summary>
    public Sequence Interval(float seconds)
    {
        length += seconds;
        return this;
    }

    /// <summary>Calls an action at the present end of the sequence. Skipped when the sequence plays backward.</summary>
    public Sequence Call(Action action)
    {
        Add(new(length, null, action));
        return this;
    }

    /// <summary>
    /// Adds a tween that starts at a time in seconds after the sequence's start. Its delay and number of rounds must be set
    /// already. Throws if the tween is endless or has a speed instead of a duration.
    /// </summary>
    public Sequence Insert(double time, Tween tween)
    {
        double seconds = tween.TotalSeconds;
        if (double.IsInfinity(seconds))
            throw new InvalidOperationException("A tween in a sequence needs a duration. It can't be endless or have a speed instead.");
        tween.JoinSequence();
        Add(new(time, tween, null));
        lastStart = time;
        length = Math.Max(length, time + seconds);
        return this;
    }

    void Add(Entry entry)
    {
        int index = entries.Count;
        while (index > 0 && entries[index - 1].At > entry.At) index--;
        entries.Insert(index, entry);
    }

    /// <summary>Does nothing: each part reads its own start value.</summary>
    protected override void Begin() { }

    /// <summary>
    /// Moves all parts to a fraction of the sequence, from 0 to 1. Actions that were added with Call run when the sequence passes
    /// them forward. Backward, they are skipped.
    /// </summary>
    protected override void Show(float progress)
    {
        double now = Eased(progress) * length, before = reached;
        reached = now;
        if (now >= before) PlayForward(before, now);
        else PlayBackward(before, now);
    }

    void PlayForward(double before, double now)
    {
        for (int i = 0; i < entries.Count && entries[i].At <= now && !IsOver; i++)
        {
            var entry = entries[i];
            entry.Part?.Seek(now - entry.At);
            if (entry.At > before && entry.Call is { } call) Guarded(call);
        }
    }

    // Reports an exception of the action, so that the rest of the sequence still plays.
    static void Guarded(Action call)
    {
        try
        {
            call();
        }
        catch (Exception fault)
        {
            App.Current.Journal.Exception(fault);
        }
    }

    void PlayBackward(double before, double now)
    {
        for (int i = entries.Count - 1; i >= 0 && !IsOver; i--)
            if (entries[i].At <= before) entries[i].Part?.Seek(now - entries[i].At);
        if (now <= 0) reached = -1; // calls at the very start run again next time
    }

    /// <summary>Jumps all parts to their start (0) or their end (1), without running any calls.</summary>
    protected override void Jump(float progress)
    {
        for (int i = 0; i < entries.Count; i++)
            if (progress > 0) entries[i].Part?.SkipTo(atEnd: true);
            else entries[^(i + 1)].Part?.SkipTo(atEnd: false);
        reached = progress > 0 ? length : -1;
    }
}

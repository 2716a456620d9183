namespace Vorlane.Engine;

/// Tweens, pauses and calls one after the other or side by side, played as one.
public sealed class Sequence : Tween
{
    readonly record struct Entry(double At, Tween? Part, Action? Call);

    readonly List<Entry> entries = []; // in the order of their times
    double length, lastStart, reached = -1;

    internal Sequence(object? target) : base(target, 0) => Ease(Engine.Ease.Linear);

    protected override float SecondsOfContent => (float)length;

    /// After all that is there already.
    public Sequence Append(Tween part) => Insert(length, part);

    /// Beside the last one appended.
    public Sequence Join(Tween part) => Insert(lastStart, part);

    public Sequence Interval(float seconds)
    {
        length += seconds;
        return this;
    }

    /// Only on the way forward.
    public Sequence Call(Action action)
    {
        Add(new(length, null, action));
        return this;
    }

    public Sequence Insert(double at, Tween part)
    {
        double seconds = part.TotalSeconds;
        if (double.IsInfinity(seconds)) throw new InvalidOperationException("A part of a sequence takes seconds, not a speed, and has an end.");
        part.JoinSequence();
        Add(new(at, part, null));
        lastStart = at;
        length = Math.Max(length, at + seconds);
        return this;
    }

    void Add(Entry entry)
    {
        int index = entries.Count;
        while (index > 0 && entries[index - 1].At > entry.At) index--;
        entries.Insert(index, entry);
    }

    protected override void Begin() { }

    protected override void Show(float part)
    {
        double now = Eased(part) * length, before = reached;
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

    /// A fault in one of them does not cost the others.
    static void Guarded(Action call)
    {
        try
        {
            call();
        }
        catch (Exception fault)
        {
            App.Current.Journal.Fault(fault);
        }
    }

    void PlayBackward(double before, double now)
    {
        for (int i = entries.Count - 1; i >= 0 && !IsOver; i--)
            if (entries[i].At <= before) entries[i].Part?.Seek(now - entries[i].At);
        if (now <= 0) reached = -1; // the calls at its start come again
    }

    protected override void Jump(float part)
    {
        for (int i = 0; i < entries.Count; i++)
            if (part > 0) entries[i].Part?.Put(atEnd: true);
            else entries[^(i + 1)].Part?.Put(atEnd: false);
        reached = part > 0 ? length : -1;
    }
}

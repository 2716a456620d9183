namespace Vorlane.Engine;

/// Something that a routine can wait for.
public interface IPending
{
    bool IsPending { get; }
}

/// What comes from outside (loads, answers) arrives on the main thread, a fixed number of frames later.
public sealed class FrameScheduler
{
    readonly List<(int Frames, Action Action)> waiting = [];
    readonly List<Action> due = [];

    public void RunAfterFrames(int frames, Action action) => waiting.Add((Math.Max(frames, 1), action));

    internal void RunDue(Journal journal)
    {
        for (int i = 0; i < waiting.Count; i++)
        {
            var (frames, action) = waiting[i];
            waiting[i] = (frames - 1, action);
            if (frames == 1) due.Add(action);
        }
        if (due.Count == 0) return;
        waiting.RemoveAll(static entry => entry.Frames == 0);
        Action[] now = [.. due];
        due.Clear();
        foreach (var action in now)
        {
            try
            {
                action();
            }
            catch (Exception fault)
            {
                journal.Fault(fault);
            }
        }
    }
}

/// A load under way.
public sealed class LoadOperation : IPending
{
    public bool IsPending { get; private set; } = true;
    public bool HasSucceeded { get; private set; }
    public event Action? Completed;

    internal void Complete(bool succeeded)
    {
        (IsPending, HasSucceeded) = (false, succeeded);
        Completed?.Invoke();
    }

    public static implicit operator Wait(LoadOperation loading) => Wait.For(loading);
}

namespace Vorlane.Engine;

/// <summary>An operation that a routine can wait for.</summary>
public interface IPending
{
    /// <summary>True until the operation has ended, whether it succeeded, failed or was stopped.</summary>
    bool IsPending { get; }
}

/// <summary>Runs actions a fixed number of frames later, so that loading takes equally long on every device. Not thread-safe.</summary>
public sealed class FrameScheduler
{
    readonly List<(int Frames, Action Action)> waiting = [];
    readonly List<Action> due = [];

    /// <summary>Runs the action once, after this number of frames. 0 counts as 1. Frames also count while the simulation is paused.</summary>
    public void RunAfterFrames(int frames, Action action) => waiting.Add((Math.Max(frames, 1), action));

    /// <summary>Counts a frame and runs the actions that are due in it. Exceptions are logged.</summary>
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
                journal.Exception(fault);
            }
        }
    }
}

/// <summary>A scene or sound bank that is being loaded.</summary>
public sealed class LoadOperation : IPending
{
    public bool IsPending { get; private set; } = true;

    /// <summary>True if loading has ended without an error. False while it goes on.</summary>
    public bool HasSucceeded { get; private set; }

    /// <summary>Raised once, when loading has ended, whether it succeeded or not.</summary>
    public event Action? Completed;

    /// <summary>Ends the operation and raises Completed.</summary>
    internal void Complete(bool succeeded)
    {
        (IsPending, HasSucceeded) = (false, succeeded);
        Completed?.Invoke();
    }

    public static implicit operator Wait(LoadOperation operation) => Wait.For(operation);
}

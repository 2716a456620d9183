namespace Vorlane.Engine;

/// <summary>The points of a frame at which waiting routines continue.</summary>
enum ResumePoint { Frame, Step, EndOfFrame }

/// <summary>Yielded by a coroutine to say when it continues.</summary>
public readonly struct Wait
{
    /// <summary>What a wait waits for.</summary>
    internal enum WaitKind { Seconds, UnscaledSeconds, Until, For, Routine, Step, EndOfFrame }

    /// <summary>What is waited for.</summary>
    internal readonly WaitKind Kind;

    /// <summary>Seconds to wait, or 0 if the wait isn't for a time.</summary>
    internal readonly float Duration;

    /// <summary>The condition, operation or routine that is waited for, or null.</summary>
    internal readonly object? Subject;

    Wait(WaitKind kind, float length = 0, object? subject = null) => (Kind, Duration, Subject) = (kind, length, subject);

    /// <summary>Waits for the next frame, and continues there after all calls of Update, before those of Animate.</summary>
    public static Wait Frame => default;

    /// <summary>Waits for the next physics step, and continues after bodies have moved in it.</summary>
    public static Wait Step => new(WaitKind.Step);

    /// <summary>Waits until all components of this frame are updated, LateUpdate included.</summary>
    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);

    /// <summary>Waits for seconds of simulation time. 0 or less waits for the next frame.</summary>
    public static Wait Seconds(float seconds) => new(WaitKind.Seconds, seconds);

    /// <summary>
    /// Waits for seconds that ignore slow motion and pauses of the simulation, but don't pass while the player is in another
    /// window.
    /// </summary>
    public static Wait UnscaledSeconds(float seconds) => new(WaitKind.UnscaledSeconds, seconds);

    /// <summary>Waits until the condition is true. Checks it once per frame, first in the next frame.</summary>
    public static Wait Until(Func<bool> condition) => new(WaitKind.Until, 0, condition);

    /// <summary>Waits until the operation or routine has ended, whether it succeeded or not.</summary>
    public static Wait For(IPending pending) => new(pending is Routine ? WaitKind.Routine : WaitKind.For, 0, pending);
}

/// <summary>A running coroutine: a method that yields a Wait wherever it pauses.</summary>
public sealed class Routine : IPending
{
    readonly IEnumerator<Wait> steps;
    readonly Routines owner;
    Routine? firstWaiter, nextWaiter;
    Wait wait;
    double endTime;
    int startCount;

    internal Routine(IEnumerator<Wait> steps, Component? component, Routines owner) =>
        (this.steps, Component, this.owner) = (steps, component, owner);

    /// <summary>The component that the routine was started on, or null. The routine ends with it.</summary>
    internal Component? Component { get; }
    public bool IsPending { get; private set; } = true;

    /// <summary>
    /// Ends the routine at the yield where it waits. The code after this yield never runs, not even a finally block. If a routine
    /// stops itself, it still runs up to its next yield. Routines that wait for this one continue in the next frame.
    /// </summary>
    public void Stop()
    {
        if (!IsPending) return;
        End();
        ReleaseWaiters(static waiter => waiter.Suspend(Wait.Frame));
    }

    /// <summary>Marks the routine as ended. Doesn't continue the routines that wait for it: that is up to the caller.</summary>
    internal void End()
    {
        IsPending = false;
        if (Component is not null) Component.RoutineCount--;
    }

    /// <summary>Runs the routine up to its next yield.</summary>
    internal void Advance()
    {
        bool hasMore = false;
        try
        {
            hasMore = steps.MoveNext();
        }
        catch (Exception fault)
        {
            owner.Journal.Exception(fault);
        }
        if (!IsPending) return;
        if (hasMore)
        {
            Suspend(steps.Current);
            return;
        }
        End();
        ReleaseWaiters(static waiter => waiter.Advance());
    }

    void ReleaseWaiters(Action<Routine> release)
    {
        for (var waiter = firstWaiter; waiter is not null;)
        {
            var next = waiter.nextWaiter; // the waiter may immediately wait for another routine
            if (waiter.IsPending) release(waiter);
            waiter = next;
        }
    }

    void Suspend(Wait newWait)
    {
        var awaited = newWait.Subject as Routine;
        if (awaited?.IsPending == false) newWait = Wait.Frame;
        else if (awaited is not null) (nextWaiter, awaited.firstWaiter) = (awaited.firstWaiter, this);
        wait = newWait;
        startCount = owner.CountOf(ResumePointOf(newWait));
        endTime = newWait.Kind == Wait.WaitKind.Seconds ? owner.Clock.Now + newWait.Duration : owner.Clock.UnscaledNow + newWait.Duration;
    }

    static ResumePoint ResumePointOf(Wait wait) => wait.Kind switch
    {
        Wait.WaitKind.Step => ResumePoint.Step,
        Wait.WaitKind.EndOfFrame => ResumePoint.EndOfFrame,
        _ => ResumePoint.Frame,
    };

    /// <summary>Returns true if the routine must continue at this point of the frame.</summary>
    internal bool IsDue(ResumePoint point)
    {
        if (!IsPending || ResumePointOf(wait) != point || owner.CountOf(point) == startCount) return false;
        const double tolerance = 1e-5; // sums of sixtieths aren't exact
        return wait.Kind switch
        {
            Wait.WaitKind.Seconds => owner.Clock.Now + tolerance >= endTime,
            Wait.WaitKind.UnscaledSeconds => owner.Clock.UnscaledNow + tolerance >= endTime,
            Wait.WaitKind.Until => ((Func<bool>)wait.Subject!)(),
            Wait.WaitKind.For => !((IPending)wait.Subject!).IsPending,
            Wait.WaitKind.Routine => false, // continued directly when the awaited routine ends
            _ => true,
        };
    }

    public static implicit operator Wait(Routine routine) => Wait.For(routine);
}

/// <summary>Runs all coroutines. Those that were started without a component end when <see cref="Scenes.Load"/> replaces the scene.</summary>
public sealed class Routines
{
    readonly App app;
    readonly List<Routine> running = [];
    int frameEnds;

    internal Routines(App app) => this.app = app;

    /// <summary>Number of running routines. Those that end are counted until the end of the frame.</summary>
    public int Count => running.Count;
    internal Clock Clock => app.Clock;

    /// <summary>The app's log, which receives the exceptions of routines.</summary>
    internal Journal Journal => app.Journal;

    /// <summary>
    /// Starts a routine, and runs it up to its first yield before returning. component: the routine ends when the object of this
    /// component is deactivated. If the object is inactive already, the routine doesn't start, and a warning is logged. Null: the
    /// routine ends when another scene is loaded.
    /// </summary>
    public Routine Start(IEnumerator<Wait> steps, Component? component = null)
    {
        var routine = new Routine(steps, component, this);
        if (component is not null)
        {
            component.RoutineCount++;
            if (!component.Object.ActiveInHierarchy)
            {
                Journal.Warn($"{component.Object} is inactive, so no routine was started on it.");
                routine.End();
                return routine;
            }
        }
        running.Add(routine);
        routine.Advance();
        return routine;
    }

    /// <summary>Stops all routines that were started on this component.</summary>
    public void StopAll(Component component)
    {
        for (int i = 0; i < running.Count; i++)
            if (running[i].Component == component) running[i].Stop();
    }

    /// <summary>Stops all routines that were started without a component.</summary>
    public void StopUnowned()
    {
        for (int i = 0; i < running.Count; i++)
            if (running[i].Component is null) running[i].Stop();
    }

    /// <summary>Returns how often the game has passed this point of a frame. A waiting routine can continue once the number has gone up.</summary>
    internal int CountOf(ResumePoint point) => point switch { ResumePoint.Frame => Clock.Frame, ResumePoint.Step => Clock.Step, _ => frameEnds };

    /// <summary>Continues all routines that are due at this point of the frame.</summary>
    internal void Resume(ResumePoint point)
    {
        if (point == ResumePoint.EndOfFrame) frameEnds++;
        int count = running.Count;
        for (int i = 0; i < count; i++)
        {
            var routine = running[i];
            if (routine.Component is { IsDestroyed: true } or { Object.IsDestroyed: true }) continue;
            if (IsDue(routine, point)) routine.Advance();
        }
        if (point == ResumePoint.EndOfFrame) running.RemoveAll(static routine => !routine.IsPending);
    }

    // A condition that throws is logged and stops its routine.
    bool IsDue(Routine routine, ResumePoint point)
    {
        try
        {
            return routine.IsDue(point);
        }
        catch (Exception fault)
        {
            Journal.Exception(fault);
            routine.Stop();
            return false;
        }
    }
}

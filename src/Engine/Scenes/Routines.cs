namespace Vorlane.Engine;

/// Where in the frame routines go on.
enum ResumePoint { Frame, Step, EndOfFrame }

/// What a routine yields: how long it rests.
public readonly struct Wait
{
    internal enum WaitKind { Seconds, UnscaledSeconds, Until, For, Routine, Step, EndOfFrame }

    internal readonly WaitKind Kind;
    internal readonly float Duration;
    internal readonly object? Subject;

    Wait(WaitKind what, float length = 0, object? subject = null) => (Kind, Duration, Subject) = (what, length, subject);

    public static Wait Frame => default;
    public static Wait Step => new(WaitKind.Step);
    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);

    /// Of play. 0 or less ends in the next frame.
    public static Wait Seconds(float seconds) => new(WaitKind.Seconds, seconds);
    public static Wait UnscaledSeconds(float seconds) => new(WaitKind.UnscaledSeconds, seconds);

    /// Asked once a frame, for the first time in the next one.
    public static Wait Until(Func<bool> condition) => new(WaitKind.Until, 0, condition);
    public static Wait For(IPending pending) => new(pending is Routine ? WaitKind.Routine : WaitKind.For, 0, pending);
}

/// A running routine.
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

    internal Component? Component { get; }
    public bool IsPending { get; private set; } = true;

    /// The stretch that is running now still runs to its end.
    public void Stop()
    {
        if (!IsPending) return;
        End();
        ReleaseWaiters(static waiter => waiter.Suspend(Wait.Frame));
    }

    internal void End()
    {
        IsPending = false;
        if (Component is not null) Component.RoutineCount--;
    }

    /// Runs the next stretch.
    internal void Advance()
    {
        bool more = false;
        try
        {
            more = steps.MoveNext();
        }
        catch (Exception fault)
        {
            owner.Journal.Fault(fault);
        }
        if (!IsPending) return;
        if (more)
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
            var next = waiter.nextWaiter; // a released one may at once wait for another routine
            if (waiter.IsPending) release(waiter);
            waiter = next;
        }
    }

    void Suspend(Wait next)
    {
        var awaited = next.Subject as Routine;
        if (awaited?.IsPending == false) next = Wait.Frame;
        else if (awaited is not null) (nextWaiter, awaited.firstWaiter) = (awaited.firstWaiter, this);
        wait = next;
        startCount = owner.CountOf(ResumePointOf(next));
        endTime = next.Kind == Wait.WaitKind.Seconds ? owner.Clock.Now + next.Duration : owner.Clock.UnscaledNow + next.Duration;
    }

    static ResumePoint ResumePointOf(Wait wait) => wait.Kind switch
    {
        Wait.WaitKind.Step => ResumePoint.Step,
        Wait.WaitKind.EndOfFrame => ResumePoint.EndOfFrame,
        _ => ResumePoint.Frame,
    };

    internal bool IsDue(ResumePoint moment)
    {
        if (!IsPending || ResumePointOf(wait) != moment || owner.CountOf(moment) == startCount) return false;
        const double tolerance = 1e-5; // sums of sixtieths are never quite even
        return wait.Kind switch
        {
            Wait.WaitKind.Seconds => owner.Clock.Now + tolerance >= endTime,
            Wait.WaitKind.UnscaledSeconds => owner.Clock.UnscaledNow + tolerance >= endTime,
            Wait.WaitKind.Until => ((Func<bool>)wait.Subject!)(),
            Wait.WaitKind.For => !((IPending)wait.Subject!).IsPending,
            Wait.WaitKind.Routine => false, // its end resumes this one
            _ => true,
        };
    }

    public static implicit operator Wait(Routine routine) => Wait.For(routine);
}

/// Runs all routines: those of components, and loose ones that end with the scene.
public sealed class Routines
{
    readonly App app;
    readonly List<Routine> running = [];
    int frameEnds;

    internal Routines(App app) => this.app = app;

    public int Count => running.Count;
    internal Clock Clock => app.Clock;
    internal Journal Journal => app.Journal;

    /// Runs to the first wait inside this call. Without a component it belongs to the scene.
    public Routine Start(IEnumerator<Wait> steps, Component? component = null)
    {
        var routine = new Routine(steps, component, this);
        if (component is not null)
        {
            component.RoutineCount++;
            if (!component.Object.ActiveInHierarchy)
            {
                Journal.Warn($"{component.Object} is not active: no routine starts on it.");
                routine.End();
                return routine;
            }
        }
        running.Add(routine);
        routine.Advance();
        return routine;
    }

    public void StopAll(Component component)
    {
        for (int i = 0; i < running.Count; i++)
            if (running[i].Component == component) running[i].Stop();
    }

    public void StopUnowned()
    {
        for (int i = 0; i < running.Count; i++)
            if (running[i].Component is null) running[i].Stop();
    }

    /// How often that moment has come: a wait ends at a later one than it began.
    internal int CountOf(ResumePoint moment) => moment switch { ResumePoint.Frame => Clock.Frame, ResumePoint.Step => Clock.Step, _ => frameEnds };

    internal void Resume(ResumePoint moment)
    {
        if (moment == ResumePoint.EndOfFrame) frameEnds++;
        int count = running.Count;
        for (int i = 0; i < count; i++)
        {
            var routine = running[i];
            if (routine.Component is { IsDestroyed: true } or { Object.IsDestroyed: true }) continue;
            if (IsDue(routine, moment)) routine.Advance();
        }
        if (moment == ResumePoint.EndOfFrame) running.RemoveAll(static routine => !routine.IsPending);
    }

    /// A condition that throws ends its routine.
    bool IsDue(Routine routine, ResumePoint moment)
    {
        try
        {
            return routine.IsDue(moment);
        }
        catch (Exception fault)
        {
            Journal.Fault(fault);
            routine.Stop();
            return false;
        }
    }
}

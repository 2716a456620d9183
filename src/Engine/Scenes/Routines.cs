namespace Vorlane.Engine;

/// Where in the frame routines go on.
enum Moment { Frame, Step, EndOfFrame }

/// What a routine yields: how long it rests.
public readonly struct Wait
{
    internal enum Kind { Seconds, RealSeconds, Until, For, Routine, Step, EndOfFrame }

    internal readonly Kind What;
    internal readonly float Length;
    internal readonly object? Subject;

    Wait(Kind what, float length = 0, object? subject = null) => (What, Length, Subject) = (what, length, subject);

    public static Wait Frame => default;
    public static Wait Step => new(Kind.Step);
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    /// Of play. 0 or less ends in the next frame.
    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);
    public static Wait RealSeconds(float seconds) => new(Kind.RealSeconds, seconds);

    /// Asked once a frame, for the first time in the next one.
    public static Wait Until(Func<bool> condition) => new(Kind.Until, 0, condition);
    public static Wait For(IPending pending) => new(pending is Routine ? Kind.Routine : Kind.For, 0, pending);
}

/// A running routine.
public sealed class Routine : IPending
{
    readonly IEnumerator<Wait> steps;
    readonly Routines owner;
    Routine? firstWaiter, nextWaiter;
    Wait wait;
    double until;
    int since;

    internal Routine(IEnumerator<Wait> steps, Component? component, Routines owner) =>
        (this.steps, Component, this.owner) = (steps, component, owner);

    internal Component? Component { get; }
    public bool IsPending { get; private set; } = true;

    /// The stretch that is running now still runs to its end.
    public void Stop()
    {
        if (!IsPending) return;
        End();
        ReleaseWaiters(static waiter => waiter.Rest(Wait.Frame));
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
            Rest(steps.Current);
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

    void Rest(Wait next)
    {
        var awaited = next.Subject as Routine;
        if (awaited?.IsPending == false) next = Wait.Frame;
        else if (awaited is not null) (nextWaiter, awaited.firstWaiter) = (awaited.firstWaiter, this);
        wait = next;
        since = owner.CountOf(MomentOf(next));
        until = next.What == Wait.Kind.Seconds ? owner.Clock.Now + next.Length : owner.Clock.RealNow + next.Length;
    }

    static Moment MomentOf(Wait wait) => wait.What switch
    {
        Wait.Kind.Step => Moment.Step,
        Wait.Kind.EndOfFrame => Moment.EndOfFrame,
        _ => Moment.Frame,
    };

    internal bool IsDue(Moment moment)
    {
        if (!IsPending || MomentOf(wait) != moment || owner.CountOf(moment) == since) return false;
        const double tolerance = 1e-5; // sums of sixtieths are never quite even
        return wait.What switch
        {
            Wait.Kind.Seconds => owner.Clock.Now + tolerance >= until,
            Wait.Kind.RealSeconds => owner.Clock.RealNow + tolerance >= until,
            Wait.Kind.Until => ((Func<bool>)wait.Subject!)(),
            Wait.Kind.For => !((IPending)wait.Subject!).IsPending,
            Wait.Kind.Routine => false, // its end resumes this one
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
    int ends;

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

    public void StopLoose()
    {
        for (int i = 0; i < running.Count; i++)
            if (running[i].Component is null) running[i].Stop();
    }

    /// How often that moment has come: a wait ends at a later one than it began.
    internal int CountOf(Moment moment) => moment switch { Moment.Frame => Clock.Frame, Moment.Step => Clock.Step, _ => ends };

    internal void Resume(Moment moment)
    {
        if (moment == Moment.EndOfFrame) ends++;
        int count = running.Count;
        for (int i = 0; i < count; i++)
        {
            var routine = running[i];
            if (routine.Component is { IsDestroyed: true } or { Object.IsDestroyed: true }) continue;
            if (IsDue(routine, moment)) routine.Advance();
        }
        if (moment == Moment.EndOfFrame) running.RemoveAll(static routine => !routine.IsPending);
    }

    /// A condition that throws ends its routine.
    bool IsDue(Routine routine, Moment moment)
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

namespace Vorlane;

/// What a boss, or a part of one, tells the graph that leads it.
public enum BossEvent
{
    OnTurn, OnPrepareEnd, OnAttack, OnAttackEnd, OnBroken, OnBrokenEnd, OnRecoverComplete, OnChangeStage, OnRestart, OnDeath, BackToIdle,
}

/// Leads a boss, or a part of one, from what it does to what comes next. Its body raises what happens; that is heard once the change
/// under way is through, and not at all while the graph is switched off.
public abstract class BossGraph : Component
{
    readonly Queue<BossEvent> raised = [];
    Routine? doing;
    bool isHearing;

    public void Raise(BossEvent happened)
    {
        if (!IsRunning) return;
        raised.Enqueue(happened);
        if (isHearing) return;
        isHearing = true;
        try
        {
            while (raised.TryDequeue(out var next)) hear(next);
        }
        finally
        {
            isHearing = false;
        }
    }

    protected abstract void hear(BossEvent happened);

    /// What was still being done ends here.
    protected void go(IEnumerator<Wait>? steps = null)
    {
        doing?.Stop();
        doing = steps is null ? null : StartRoutine(steps);
    }

    /// For what may never report its end, as when there is nobody to attack.
    protected IEnumerator<Wait> CoRaiseAfter(float seconds, BossEvent happened)
    {
        yield return Wait.Seconds(seconds);
        Raise(happened);
    }
}

/// Leads one who gathers, holds that until the beat and strikes, unless something breaks it before.
public abstract class BlowGraph : BossGraph
{
    protected enum State { Asleep, Idle, Preparing, Ready, Attacking, Broken, Changing, Dead }

    protected State state;

    public bool IsInIdle => state == State.Idle;

    protected void enter(State to, IEnumerator<Wait>? steps = null)
    {
        state = to;
        go(steps);
    }
}

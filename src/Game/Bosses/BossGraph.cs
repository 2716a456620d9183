namespace Vorlane;

/// <summary>
/// Events for the state machine of a boss or of one of his parts. OnTurn: the beat, on which all enemies act. OnAttack: an order
/// to attack. OnBroken: an interruption. OnChangeStage: the next stage of the fight begins. BackToIdle: what he did is over.
/// </summary>
public enum BossEvent
{
    OnTurn, OnPrepareEnd, OnAttack, OnAttackEnd, OnBroken, OnBrokenEnd, OnRecoverComplete, OnChangeStage, OnRestart, OnDeath, BackToIdle,
}

/// <summary>
/// State machine that decides what a boss, or a part of one, does next. The boss reports events to it by <see cref="Raise"/>.
/// While the component is disabled, events are ignored.
/// </summary>
public abstract class BossGraph : Component
{
    readonly Queue<BossEvent> raised = [];
    Routine? currentSteps;
    bool isHandling;

    /// <summary>
    /// Sends an event to the state machine, which handles it at once. If another event is just being handled, this one follows
    /// after it. Does nothing while the component is disabled.
    /// </summary>
    public void Raise(BossEvent bossEvent)
    {
        if (!IsRunning) return;
        raised.Enqueue(bossEvent);
        if (isHandling) return;
        isHandling = true;
        try
        {
            while (raised.TryDequeue(out var next)) handle(next);
        }
        finally
        {
            isHandling = false;
        }
    }

    /// <summary>Called for each event, one after the other. Must react to the event, usually by a change of state.</summary>
    protected abstract void handle(BossEvent bossEvent);

    /// <summary>Runs steps as a routine, and stops the routine that the previous call started. Null: only stops it.</summary>
    protected void runSteps(IEnumerator<Wait>? steps = null)
    {
        currentSteps?.Stop();
        currentSteps = steps is null ? null : StartRoutine(steps);
    }

    /// <summary>Routine that raises the event after some seconds. Pass it to <see cref="runSteps"/> to start it.</summary>
    protected IEnumerator<Wait> CoRaiseAfter(float seconds, BossEvent bossEvent)
    {
        yield return Wait.Seconds(seconds);
        Raise(bossEvent);
    }
}

/// <summary>State machine of a boss that prepares, waits for the next beat and attacks, unless he is interrupted.</summary>
public abstract class AttackGraph : BossGraph
{
    /// <summary>
    /// What the boss is doing now. Ready: prepared, and waiting for the next beat. Broken: interrupted. Changing: entering the
    /// next stage of the fight.
    /// </summary>
    protected enum State { Asleep, Idle, Preparing, Ready, Attacking, Broken, Changing, Dead }

    /// <summary>
    /// What the boss is doing now. To change it, call <see cref="enter"/>, which also stops the routine of the old state. Assign
    /// the field directly only if that routine should continue.
    /// </summary>
    protected State state;

    /// <summary>True while the boss is idle: awake, but neither preparing, attacking nor recovering.</summary>
    public bool IsInIdle => state == State.Idle;

    /// <summary>Changes the state. Stops the routine of the old state, and starts steps, the routine of the new one, if there is any.</summary>
    protected void enter(State newState, IEnumerator<Wait>? steps = null)
    {
        state = newState;
        runSteps(steps);
    }
}

using static Vorlane.StatusBar;

namespace Vorlane;

/// <summary>
/// Part of a boss that attacks when the boss orders it to: it prepares at once, and attacks on the next beat after the preparation.
/// </summary>
public abstract class OrderedPart : BaseEnemy
{
    const float PrepareLength = 1;

    // Names of this part's pieces in the boss's figure. They are hidden while the part is gone.
    [Authored] protected readonly string[] models = [];
    [Authored] readonly OrderedPartGraph graph = null!;

    // Shown while the part prepares.
    [Authored] readonly SceneObject ready = null!;

    /// <summary>True if any hit interrupts the part.</summary>
    protected virtual bool canBeInterrupted => false;

    /// <summary>Level of the attack, as ordered by the boss.</summary>
    protected int currentActionLevel { get; private set; }
    public bool IsInIdle => hasInit && graph.IsInIdle;
    protected Figure Body => animation!;

    /// <summary>Starts the part, which shares the figure of the boss.</summary>
    protected void join(Figure body)
    {
        animation = body;
        init();
    }

    public override void init()
    {
        base.init();
        stopLookAt();
        show(1);
        ready.Active = false;
        canBeAimingAt = graph.Enabled = true;
    }

    public override void unInit()
    {
        StopRoutines();
        ready.Active = graph.Enabled = false;
        base.unInit();
        canBeAimingAt = false;
    }

    /// <summary>Sets the alpha of this part in the boss's figure.</summary>
    protected void show(float alpha)
    {
        foreach (string model in models) Body.SetAlpha(model, alpha);
    }

    public override void onTurn()
    {
        if (!hasInit || !isAlive) return;
        base.onTurn();
        graph.Raise(BossEvent.OnTurn);
    }

    // ---- called by the boss

    /// <summary>Orders an attack at this level. Ignored unless the part is idle.</summary>
    public void OnAttack(int level)
    {
        currentActionLevel = level;
        graph.Raise(BossEvent.OnAttack);
    }

    /// <summary>Interrupts the part.</summary>
    public void OnBroken() => graph.Raise(BossEvent.OnBroken);

    /// <summary>Defeats the part.</summary>
    public void OnDeath() => graph.Raise(BossEvent.OnDeath);

    // ---- called by the graph

    /// <summary>Called when the part is idle again.</summary>
    public virtual void DoIdle() => setReady(false);

    void setReady(bool isReady)
    {
        ready.Active = isReady;
        myHealth!.setStatus(isReady ? BarStatus.attack : BarStatus.idle, canBeInterrupted);
    }

    /// <summary>Shows the telegraph. A second later the part is ready to attack.</summary>
    public virtual IEnumerator<Wait> DoPrepare()
    {
        setReady(true);
        yield return Wait.Seconds(PrepareLength);
        graph.Raise(BossEvent.OnPrepareEnd);
    }

    /// <summary>Ends the telegraph and attacks, then returns to idle.</summary>
    public IEnumerator<Wait> DoAttack()
    {
        setReady(false);
        yield return StartRoutine(CoAttack());
        returnToIdle();
    }

    /// <summary>Returns the part to idle.</summary>
    protected void returnToIdle() => graph.Raise(BossEvent.BackToIdle);

    /// <summary>Carries out the attack.</summary>
    protected abstract IEnumerator<Wait> CoAttack();

    /// <summary>Reacts to an interruption, and ends with a call of <see cref="returnToIdle"/>.</summary>
    public abstract IEnumerator<Wait> DoBroken();

    /// <summary>Called when the part is defeated.</summary>
    public abstract void DoDie();

    /// <summary>Stops the preparation or the attack.</summary>
    protected virtual void interrupt()
    {
        StopRoutines();
        setReady(false);
    }
}

/// <summary>State machine of an OrderedPart.</summary>
public sealed class OrderedPartGraph : AttackGraph
{
    OrderedPart part = null!;

    protected override void Wake() => part = Get<OrderedPart>()!;
    protected override void OnEnabled() => state = State.Idle;

    protected override void handle(BossEvent happened)
    {
        switch (happened)
        {
            case BossEvent.OnAttack when state == State.Idle: enter(State.Preparing, part.DoPrepare()); break;
            case BossEvent.OnPrepareEnd when state == State.Preparing: state = State.Ready; break;
            case BossEvent.OnTurn when state == State.Ready: enter(State.Attacking, part.DoAttack()); break;
            case BossEvent.OnBroken: enter(State.Broken, part.DoBroken()); break;
            case BossEvent.BackToIdle:
                enter(State.Idle);
                part.DoIdle();
                break;
            case BossEvent.OnDeath:
                runSteps();
                part.DoDie();
                break;
        }
    }
}

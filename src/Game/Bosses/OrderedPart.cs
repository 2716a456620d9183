using static Vorlane.StatusBar;

namespace Vorlane;

/// <summary>Part of a boss that attacks when the boss orders it to. First it prepares for a second. Then it attacks on the next beat.</summary>
public abstract class OrderedPart : BaseEnemy
{
    const float PrepareLength = 1;

    /// <summary>
    /// Names of the pieces of the boss's figure that show this part. While the part is gone, derived classes hide these pieces
    /// with <see cref="show"/>.
    /// </summary>
    [Authored] protected readonly string[] models = [];
    [Authored] readonly OrderedPartGraph graph = null!;

    // Shown while the part prepares.
    [Authored] readonly SceneObject ready = null!;

    /// <summary>
    /// Whether the telegraph shows that a hit can interrupt the part. Has no other effect: to interrupt the part, onHurt must
    /// call <see cref="OnBroken"/>.
    /// </summary>
    protected virtual bool canBeInterrupted => false;

    /// <summary>
    /// Level that the boss ordered last, from 0. Changes with each call of <see cref="OnAttack"/>, even if the part can't attack
    /// then.
    /// </summary>
    protected int currentActionLevel { get; private set; }

    /// <summary>True if the part is in play and can be ordered to attack.</summary>
    public bool IsInIdle => hasInit && graph.IsInIdle;

    /// <summary>The figure of the boss, which all his parts share.</summary>
    protected Figure Body => animation!;

    /// <summary>Sets the boss's figure, which contains this part, and then calls <see cref="init"/> to put the part into play.</summary>
    protected void join(Figure body)
    {
        animation = body;
        init();
    }

    /// <summary>Puts the part into play: it appears, can be hit, and waits for orders.</summary>
    public override void init()
    {
        base.init();
        stopLookAt();
        show(1);
        ready.Active = false;
        canBeAimingAt = graph.Enabled = true;
    }

    /// <summary>Stops what the part does and takes it out of play. Doesn't hide its pieces of the boss's figure.</summary>
    public override void unInit()
    {
        StopRoutines();
        ready.Active = graph.Enabled = false;
        base.unInit();
        canBeAimingAt = false;
    }

    /// <summary>Sets the opacity of this part in the boss's figure, from 0 to 1.</summary>
    protected void show(float alpha)
    {
        foreach (string model in models) Body.SetAlpha(model, alpha);
    }

    /// <summary>Called on each beat, the moment at which all enemies act. If the part is prepared, it attacks now.</summary>
    public override void onTurn()
    {
        if (!hasInit || !isAlive) return;
        base.onTurn();
        graph.Raise(BossEvent.OnTurn);
    }

    // ---- called by the boss

    /// <summary>
    /// Called by the boss: orders an attack at this level, from 0. The part only attacks if it is idle; otherwise just its level
    /// changes, so check <see cref="IsInIdle"/> before.
    /// </summary>
    public void OnAttack(int level)
    {
        currentActionLevel = level;
        graph.Raise(BossEvent.OnAttack);
    }

    /// <summary>Interrupts the part, even if it is idle: stops what it does and starts <see cref="DoBroken"/>.</summary>
    public void OnBroken() => graph.Raise(BossEvent.OnBroken);

    /// <summary>Lets the part die, whatever health it has left.</summary>
    public void OnDeath() => graph.Raise(BossEvent.OnDeath);

    // ---- called by the graph

    /// <summary>Called when the part is idle again. Ends the telegraph, so overrides must call the base method.</summary>
    public virtual void DoIdle() => setReady(false);

    void setReady(bool isReady)
    {
        ready.Active = isReady;
        myHealth!.setStatus(isReady ? BarStatus.attack : BarStatus.idle, canBeInterrupted);
    }

    /// <summary>Routine that shows the telegraph for a second. Then the part is ready, and attacks on the next beat.</summary>
    public virtual IEnumerator<Wait> DoPrepare()
    {
        setReady(true);
        yield return Wait.Seconds(PrepareLength);
        graph.Raise(BossEvent.OnPrepareEnd);
    }

    /// <summary>Routine that ends the telegraph and attacks. Then the part is idle again.</summary>
    public IEnumerator<Wait> DoAttack()
    {
        setReady(false);
        yield return StartRoutine(CoAttack());
        returnToIdle();
    }

    /// <summary>Tells the part's state machine that the attack or the interruption is over, so that the part is idle again.</summary>
    protected void returnToIdle() => graph.Raise(BossEvent.BackToIdle);

    /// <summary>Routine that carries out the attack at <see cref="currentActionLevel"/>. The part is idle again when it ends.</summary>
    protected abstract IEnumerator<Wait> CoAttack();

    /// <summary>Routine that handles an interruption. Must end with a call of <see cref="returnToIdle"/>.</summary>
    public abstract IEnumerator<Wait> DoBroken();

    /// <summary>Called when the part is defeated. Must take it out of play.</summary>
    public abstract void DoDie();

    /// <summary>
    /// Stops all routines of the part, and so its preparation or attack, and ends the telegraph. Doesn't make the part idle:
    /// <see cref="returnToIdle"/> does.
    /// </summary>
    protected virtual void interrupt()
    {
        StopRoutines();
        setReady(false);
    }
}

/// <summary>
/// State machine of an <see cref="OrderedPart"/>, on the same object: it is idle, prepares when the boss orders it to, and
/// attacks on the next beat.
/// </summary>
public sealed class OrderedPartGraph : AttackGraph
{
    OrderedPart part = null!;

    /// <summary>Finds the part that this state machine belongs to.</summary>
    protected override void Wake() => part = Get<OrderedPart>()!;

    /// <summary>Starts in the idle state.</summary>
    protected override void OnEnabled() => state = State.Idle;

    /// <summary>Changes the state of the part and starts what belongs to the new one: preparation, attack, interruption or death.</summary>
    protected override void handle(BossEvent bossEvent)
    {
        switch (bossEvent)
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

using static Vorlane.StatusBar;

namespace Vorlane;

/// A part of a boss that acts by itself once it is told to: it gathers on one beat, and strikes on the next.
public abstract class OrderedPart : BaseEnemy
{
    const float PrepareLength = 1;

    /// Parts of the boss' figure that are gone while it is broken.
    [Authored] protected readonly string[] models = [];
    [Authored] readonly OrderedPartGraph graph = null!;
    [Authored] readonly SceneObject ready = null!;

    /// Whether any hit breaks off what it does.
    protected virtual bool breaksOff => false;

    protected int currentActionLevel { get; private set; }
    public bool IsInIdle => hasInit && graph.IsInIdle;
    protected Figure Body => animation!;

    /// Of the boss, whose figure it is a part of.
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

    // ---- told by the boss

    public void OnAttack(int level)
    {
        currentActionLevel = level;
        graph.Raise(BossEvent.OnAttack);
    }

    public void OnBroken() => graph.Raise(BossEvent.OnBroken);
    public void OnDeath() => graph.Raise(BossEvent.OnDeath);

    // ---- led by the graph

    public virtual void DoIdle() => setReady(false);

    void setReady(bool isReady)
    {
        ready.Active = isReady;
        myHealth!.setStatus(isReady ? BarStatus.attack : BarStatus.idle, breaksOff);
    }

    public virtual IEnumerator<Wait> DoPrepare()
    {
        setReady(true);
        yield return Wait.Seconds(PrepareLength);
        graph.Raise(BossEvent.OnPrepareEnd);
    }

    public IEnumerator<Wait> DoAttack()
    {
        setReady(false);
        yield return StartRoutine(CoAttack());
        rest();
    }

    protected void rest() => graph.Raise(BossEvent.BackToIdle);

    protected abstract IEnumerator<Wait> CoAttack();
    public abstract IEnumerator<Wait> DoBroken();
    public abstract void DoDie();

    /// What it was doing ends.
    protected virtual void interrupt()
    {
        StopRoutines();
        setReady(false);
    }
}

/// Leads such a part.
public sealed class OrderedPartGraph : BlowGraph
{
    OrderedPart part = null!;

    protected override void Wake() => part = Get<OrderedPart>()!;
    protected override void OnEnabled() => state = State.Idle;

    protected override void hear(BossEvent happened)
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
                go();
                part.DoDie();
                break;
        }
    }
}

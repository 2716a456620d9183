using static Vorlane.StatusBar;

namespace Vorlane;

/// What one of the older twins fights with. It acts by itself, led by its graph.
public abstract class OxHeadPart : BaseEnemy
{
    const float RestoreHealthDuration = 6, PrepareLength = 1;

    /// Parts of the twin's figure that are gone while it is broken.
    [Authored] readonly string[] models = [];
    [Authored] readonly OxHeadPartGraph graph = null!;
    [Authored] readonly SceneObject _ready = null!;

    RelationGroup group = null!;
    int _healthToRestore;

    protected OxHeadHorseFace face { get; private set; } = null!;
    protected int _CurrentActionLevel { get; private set; }
    public bool IsInIdle => hasInit && graph.IsInIdle;

    public void join(OxHeadHorseFace owner, RelationGroup relations)
    {
        (face, group, _animation) = (owner, relations, owner.Body);
        group.AddToGroup(this);
        init();
    }

    public override void init()
    {
        base.init();
        stopLookAt();
        show(1);
        _ready.Active = false;
        graph.Enabled = true;
    }

    public override void unInit()
    {
        StopRoutines();
        _ready.Active = graph.Enabled = false;
        myHealth!.ShowHealthBar(false);
        base.unInit();
        canBeAimingAt = false;
    }

    protected void show(float alpha)
    {
        foreach (string model in models) face.Body.SetAlpha(model, alpha);
    }

    public override void onTurn()
    {
        if (!isAlive) return;
        base.onTurn();
        graph.Raise(BossEvent.OnTurn);
    }

    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        if (!isAlive) group.EnemyOnHurt();
    }

    // ---- told by the controller and the group

    public void OnAttack(int level)
    {
        _CurrentActionLevel = level;
        graph.Raise(BossEvent.OnAttack);
    }

    public void OnRecover(int healthToRestore)
    {
        _healthToRestore = healthToRestore;
        graph.Raise(BossEvent.OnBroken);
    }

    public void OnDeath() => graph.Raise(BossEvent.OnDeath);

    // ---- led by the graph

    public virtual void DoIdle() => setReady(false);

    protected void setReady(bool isReady)
    {
        _ready.Active = isReady;
        myHealth!.setStatus(isReady ? BarStatus.attack : BarStatus.idle);
    }

    public IEnumerator<Wait> DoPrepare()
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

    /// What it was doing ends.
    protected virtual void interrupt() => setReady(false);

    public IEnumerator<Wait> RestoreHealth()
    {
        interrupt();
        face.Body.Play("broken", loops: false);
        show(0);
        yield return Wait.Seconds(RestoreHealthDuration);
        restoreHealth(_healthToRestore);
        show(1);
        rest();
    }

    public void DoDie()
    {
        interrupt();
        face.Body.Play("broken", loops: false);
        show(0);
        burst(VFXType.OxHorseDie);
        unInit();
        face.OnPartDeath();
    }
}

/// Leads a part: ordered on one beat it gathers, and strikes on the next.
public sealed class OxHeadPartGraph : BossGraph
{
    enum State { Idle, Preparing, Ready, Attacking, Broken }

    OxHeadPart part = null!;
    State state;

    public bool IsInIdle => state == State.Idle;

    protected override void Wake() => part = Get<OxHeadPart>()!;
    protected override void OnEnabled() => state = State.Idle;

    protected override void hear(BossEvent happened)
    {
        switch (happened)
        {
            case BossEvent.OnAttack when state == State.Idle: enter(State.Preparing, part.DoPrepare()); break;
            case BossEvent.OnPrepareEnd when state == State.Preparing: state = State.Ready; break;
            case BossEvent.OnTurn when state == State.Ready: enter(State.Attacking, part.DoAttack()); break;
            case BossEvent.OnBroken: enter(State.Broken, part.RestoreHealth()); break;
            case BossEvent.BackToIdle:
                enter(State.Idle, null);
                part.DoIdle();
                break;
            case BossEvent.OnDeath:
                go();
                part.DoDie();
                break;
        }
    }

    void enter(State to, IEnumerator<Wait>? steps)
    {
        state = to;
        go(steps);
    }
}

using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// Two or more twins who share their lives. Only one acts at a time, and a defeated one returns with the health of a living one. The group
/// dies when none of them is alive.
/// </summary>
public sealed class GeminiEnemy : BeatEnemy<GeminiEnemy>
{
    const EnemyEvent.ID ActorDied = EnemyEvent.ID.ofFamily;

    [Authored] readonly GeminiActor[] _GeminiActors = [];
    [Authored] readonly Prefab<Line> _LaserbeamPrefab = null!;
    [Authored] readonly float _DelayToRestoreHealth = 3;
    [Authored] readonly VFXType deathVFX = VFXType.EnemyDeath2;

    readonly List<Line> lineRenderers = [];
    readonly List<Vector3> aims = [];
    readonly HashSet<BaseActor> aimable = [];

    /// <summary>The twin whose turn it is.</summary>
    public GeminiActor CurrentEnemy { get; private set; } = null!;

    /// <summary>The twin whose turn it was before. Null until the turn has passed for the first time.</summary>
    public GeminiActor? PreviousEnemy { get; private set; }

    // ---- life

    public override void init()
    {
        foreach (var actor in _GeminiActors) actor.joinGroup(this);
        (CurrentEnemy, PreviousEnemy) = (_GeminiActors[0], null);
        if (lineRenderers.Count == 0)
            for (int i = 0; i < (_GeminiActors.Length > 2 ? _GeminiActors.Length : _GeminiActors.Length - 1); i++)
                lineRenderers.Add(_LaserbeamPrefab.Spawn(Object));
        base.init();
        stopLookAt();
    }

    public override void unInit()
    {
        base.unInit();
        foreach (var actor in _GeminiActors) actor.leaveGroup();
    }

    /// <summary>Does nothing: only the twins can be hit.</summary>
    public override void onHurt(int realDamage, HurtPos pos) { }

    protected override IEnumerator<Wait> CoDie()
    {
        yield return Wait.Frame;
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_Sfx_Die);
        dispose();
    }

    public override void Appear()
    {
        foreach (var actor in _GeminiActors) actor.Appear();
    }

    public override void setTargetList(List<BaseActor> targets)
    {
        base.setTargetList(targets);
        foreach (var actor in _GeminiActors) actor.setTargetList(targets);
    }

    public override List<Vector3> getMultipleAimPos()
    {
        aims.Clear();
        foreach (var actor in _GeminiActors) aims.Add(actor.getAimPos());
        return aims;
    }

    public override HashSet<BaseActor> getWeaknessPoint()
    {
        aimable.Clear();
        foreach (var actor in _GeminiActors)
            if (actor.canBeAimingAt) aimable.Add(actor);
        return aimable;
    }

    /// <summary>Shows a band between the twins while the turn passes along it, or while one of them recovers.</summary>
    protected override void Update()
    {
        bool isBound = hasInit && (fsm!.isInState<SwitchState>() || Array.Exists(_GeminiActors, static actor => actor.IsReviving));
        for (int i = 0; i < lineRenderers.Count; i++)
        {
            lineRenderers[i].Object.Active = isBound;
            if (isBound)
                lineRenderers[i].SetArc(_GeminiActors[i].EffectParent.Position2D,
                    _GeminiActors[(i + 1) % _GeminiActors.Length].EffectParent.Position2D);
        }
    }

    // ---- hits and turns of the twins

    /// <summary>Called when a twin was hit. A defeated one recovers if another is alive.</summary>
    public void OnActorHurt(GeminiActor actor)
    {
        bool isDead = !actor.isAlive;
        if (actor == CurrentEnemy) sendEvent(isDead ? ActorDied : EnemyEvent.ID.onHurt);
        if (!isDead) return;
        actor.Fall(deathVFX);
        if (Array.Find(_GeminiActors, static other => other.isAlive) is { } living)
            actor.RestoreHealth(living.health!.curHealth, _DelayToRestoreHealth);
        else fsm!.changeState(new DeadState());
    }

    /// <summary>Called when the attacking twin is back at its position.</summary>
    public void OnAttackEnd() => sendEvent(EnemyEvent.ID.onAttackEnd);

    bool TrySwitchActor()
    {
        var before = CurrentEnemy;
        UpdateCurrentGeminiEnemy();
        if (CurrentEnemy == before) return false;
        PreviousEnemy = before;
        return true;
    }

    /// <summary>Selects the next living twin. If no other is alive, the current one stays.</summary>
    public void UpdateCurrentGeminiEnemy()
    {
        int current = Array.IndexOf(_GeminiActors, CurrentEnemy), next = current;
        do next = (next + 1) % _GeminiActors.Length;
        while (next != current && !_GeminiActors[next].isAlive);
        CurrentEnemy = _GeminiActors[next];
        App.Current.Journal.Info($"UpdateCurrentGeminiEnemy _CurrentEnemyIndex:{next}");
    }

    // ---- states

    protected override State restState() => new IdleState();

    sealed class IdleState : State
    {
        public override void enter(GeminiEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.PreviousEnemy?.Standby();
            owner.CurrentEnemy.DoIdle();
        }

        protected override void onTurn(GeminiEnemy owner) => owner.fsm!.changeState(new PrepareState());

        protected override void onOther(GeminiEnemy owner, EnemyEvent innerMsg) => owner.fsm!.changeState(new SwitchState());
    }

    /// <summary>Base class of preparing and attacking. A hit interrupts the twin and passes the turn to the next.</summary>
    abstract class BusyState(bool isInAttack) : State
    {
        protected override void onHurt(GeminiEnemy owner)
        {
            owner.CurrentEnemy.DoInterrupt(isInAttack);
            owner.fsm!.changeState(new SwitchState());
        }

        protected override void onOther(GeminiEnemy owner, EnemyEvent innerMsg) => onHurt(owner);
    }

    sealed class PrepareState() : BusyState(isInAttack: false)
    {
        public override void enter(GeminiEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.CurrentEnemy.DoPrepare();
        }

        protected override void onTurn(GeminiEnemy owner) => owner.fsm!.changeState(new AttackState());
    }

    sealed class AttackState() : BusyState(isInAttack: true)
    {
        public override void enter(GeminiEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.CurrentEnemy.DoAttack();
        }

        protected override void onAttackEnd(GeminiEnemy owner) => owner.fsm!.changeState(new SwitchState());
    }

    /// <summary>Passes the turn to the next twin: an effect moves along the band between them.</summary>
    sealed class SwitchState : State
    {
        const float SWITCH_DURATION = .5f;

        Routine? passing;
        VFXActor? switchVFX;

        public override void enter(GeminiEnemy owner, object? param)
        {
            base.enter(owner, param);
            if (owner.TrySwitchActor()) passing = owner.StartRoutine(CoPass(owner, owner.PreviousEnemy!, owner.CurrentEnemy));
            else owner.fsm!.changeState(new IdleState());
        }

        IEnumerator<Wait> CoPass(GeminiEnemy owner, GeminiActor from, GeminiActor to)
        {
            from.Standby();
            switchVFX = game.vfxManager.generateVFX(VFXType.GeminiSwitch, null, from.EffectParent.Position, default);
            switchVFX?.playLoop(0, null, true);
            for (float passed = 0; passed < SWITCH_DURATION; passed += Time.Delta)
            {
                if (switchVFX is not null)
                    carry(switchVFX.Object, from.EffectParent.Position2D, to.EffectParent.Position2D, passed / SWITCH_DURATION);
                yield return Wait.Frame;
            }
            owner.fsm!.changeState(new IdleState());
        }

        // Moves the effect along the band. It points back to where it started.
        static void carry(SceneObject turn, Vector2 from, Vector2 to, float part)
        {
            turn.Position2D = Vector2.Lerp(from, to, part);
            if (from != to) turn.Up = from - to;
        }

        public override void exit(GeminiEnemy owner)
        {
            base.exit(owner);
            passing?.Stop();
            switchVFX?.die();
        }
    }
}

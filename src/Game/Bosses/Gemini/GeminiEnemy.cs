using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// A group of two or more flying twins, who can only be defeated together. They attack in turns. A defeated twin returns after
/// some seconds, with as much health as a living one has. The group dies when no twin is alive.
/// </summary>
public sealed class GeminiEnemy : BeatEnemy<GeminiEnemy>
{
    const EnemyEvent.ID ActorDied = EnemyEvent.ID.firstCustom;

    [Authored] readonly GeminiActor[] _GeminiActors = [];
    [Authored] readonly Prefab<Line> _LaserbeamPrefab = null!;
    [Authored] readonly float _DelayToRestoreHealth = 3;
    [Authored] readonly VFXType deathVFX = VFXType.EnemyDeath2;

    readonly List<Line> lineRenderers = [];
    readonly List<Vector3> aims = [];
    readonly HashSet<BaseActor> aimable = [];

    /// <summary>The twin whose turn it is: it attacks next, or is attacking now.</summary>
    public GeminiActor CurrentEnemy { get; private set; } = null!;

    /// <summary>The twin whose turn it was before <see cref="CurrentEnemy"/>. Null until the first change.</summary>
    public GeminiActor? PreviousEnemy { get; private set; }

    // ---- life

    /// <summary>Puts the group and all its twins into play. The first twin attacks first.</summary>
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

    /// <summary>Takes the group and all its twins out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        foreach (var actor in _GeminiActors) actor.leaveGroup();
    }

    /// <summary>Does nothing: the group has no body, only its twins can be hit.</summary>
    public override void onHurt(int realDamage, HurtPos pos) { }

    /// <summary>Routine that plays the sound of the group's death and removes the group. The last twin has shown its own death before.</summary>
    protected override IEnumerator<Wait> CoDie()
    {
        yield return Wait.Frame;
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_Sfx_Die);
        dispose();
    }

    /// <summary>Plays the effects with which each twin appears.</summary>
    public override void Appear()
    {
        foreach (var actor in _GeminiActors) actor.Appear();
    }

    /// <summary>Sets the possible targets for the group and all its twins.</summary>
    public override void setTargetList(List<BaseActor> targets)
    {
        base.setTargetList(targets);
        foreach (var actor in _GeminiActors) actor.setTargetList(targets);
    }

    /// <summary>
    /// Returns the points to aim at, one for each twin, also for twins that can't be hit now. The list is reused: the next call
    /// changes it.
    /// </summary>
    public override List<Vector3> getMultipleAimPos()
    {
        aims.Clear();
        foreach (var actor in _GeminiActors) aims.Add(actor.getAimPos());
        return aims;
    }

    /// <summary>Returns the twins that can be hit now. The set is reused: the next call changes it.</summary>
    public override HashSet<BaseActor> getWeaknessPoint()
    {
        aimable.Clear();
        foreach (var actor in _GeminiActors)
            if (actor.canBeAimingAt) aimable.Add(actor);
        return aimable;
    }

    /// <summary>Shows a band between the twins while one of them hands over its turn to the next, or while a defeated one recovers.</summary>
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

    /// <summary>
    /// Called by a twin after each hit. A defeated one recovers if another is alive; otherwise the group dies. If it was this
    /// twin's turn, the hit may interrupt it.
    /// </summary>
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

    /// <summary>Called by the attacking twin when it is back at its position. Then it is the next twin's turn.</summary>
    public void OnAttackEnd() => sendEvent(EnemyEvent.ID.onAttackEnd);

    bool TrySwitchActor()
    {
        var before = CurrentEnemy;
        UpdateCurrentGeminiEnemy();
        if (CurrentEnemy == before) return false;
        PreviousEnemy = before;
        return true;
    }

    /// <summary>Makes the next living twin the <see cref="CurrentEnemy"/>. If no other twin is alive, the current one stays.</summary>
    public void UpdateCurrentGeminiEnemy()
    {
        int current = Array.IndexOf(_GeminiActors, CurrentEnemy), next = current;
        do next = (next + 1) % _GeminiActors.Length;
        while (next != current && !_GeminiActors[next].isAlive);
        CurrentEnemy = _GeminiActors[next];
        App.Current.Journal.Info($"UpdateCurrentGeminiEnemy _CurrentEnemyIndex:{next}");
    }

    // ---- states

    /// <summary>Returns a new state in which the current twin waits for the next beat.</summary>
    protected override State createRestState() => new IdleState();

    /// <summary>The current twin waits for the next beat.</summary>
    sealed class IdleState : State
    {
        /// <summary>Shows which twin acts next.</summary>
        public override void enter(GeminiEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.PreviousEnemy?.Standby();
            owner.CurrentEnemy.DoIdle();
        }

        /// <summary>Starts the preparation of the current twin.</summary>
        protected override void onTurn(GeminiEnemy owner) => owner.fsm!.changeState(new PrepareState());

        /// <summary>Despite its general name, only called when the current twin is defeated. Hands over its turn to the next one.</summary>
        protected override void onOther(GeminiEnemy owner, EnemyEvent innerMsg) => owner.fsm!.changeState(new SwitchState());
    }

    /// <summary>Base class of preparing and attacking. A hit interrupts the twin and hands over to the next one.</summary>
    abstract class BusyState(bool isInAttack) : State
    {
        /// <summary>Interrupts the current twin and hands over its turn to the next one.</summary>
        protected override void onHurt(GeminiEnemy owner)
        {
            owner.CurrentEnemy.DoInterrupt(isInAttack);
            owner.fsm!.changeState(new SwitchState());
        }

        /// <summary>
        /// Despite its general name, only called when the current twin is defeated. Interrupts it and hands over its turn to the
        /// next one, as after any hit.
        /// </summary>
        protected override void onOther(GeminiEnemy owner, EnemyEvent innerMsg) => onHurt(owner);
    }

    /// <summary>The current twin prepares its dive until the next beat.</summary>
    sealed class PrepareState() : BusyState(isInAttack: false)
    {
        /// <summary>Shows the telegraph of the current twin.</summary>
        public override void enter(GeminiEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.CurrentEnemy.DoPrepare();
        }

        /// <summary>Starts the dive.</summary>
        protected override void onTurn(GeminiEnemy owner) => owner.fsm!.changeState(new AttackState());
    }

    /// <summary>The current twin dives at the hero and flies back.</summary>
    sealed class AttackState() : BusyState(isInAttack: true)
    {
        /// <summary>Lets the current twin dive.</summary>
        public override void enter(GeminiEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.CurrentEnemy.DoAttack();
        }

        /// <summary>Hands over the turn to the next twin.</summary>
        protected override void onAttackEnd(GeminiEnemy owner) => owner.fsm!.changeState(new SwitchState());
    }

    /// <summary>The turn passes to the next twin: an effect flies there from the one before.</summary>
    sealed class SwitchState : State
    {
        const float SWITCH_DURATION = .5f;

        Routine? passing;
        VFXActor? switchVFX;

        /// <summary>Selects the next living twin and starts the effect. If there is no other, the current twin keeps its turn and is idle.</summary>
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
        static void carry(SceneObject effect, Vector2 from, Vector2 to, float part)
        {
            effect.Position2D = Vector2.Lerp(from, to, part);
            if (from != to) effect.Up = from - to;
        }

        /// <summary>Ends the effect.</summary>
        public override void exit(GeminiEnemy owner)
        {
            base.exit(owner);
            passing?.Stop();
            switchVFX?.die();
        }
    }
}

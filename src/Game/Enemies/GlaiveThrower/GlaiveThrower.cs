using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>An event of a <see cref="GlaiveThrower"/>, a great bow on wheels, sent to its current state.</summary>
public readonly record struct GlaiveThrowerFSMEvent(GlaiveThrowerFSMEvent.ID eventID)
{
    /// <summary>
    /// What has happened to the bow. OnHurt: its trigger was hit. OnAttackEnd: a shot is over. OnOwnerDie: its rider has died.
    /// OnMoveEnd is never sent.
    /// </summary>
    public enum ID { OnHurt, OnMoveEnd, OnAttackEnd, OnOwnerDie }
}

/// <summary>
/// A great bow on wheels that fires glaives. While an enemy rides it, it fires at the hero. After the rider's death it aims at
/// enemies, too, and fires when the hero hits its trigger. It breaks after its last glaive.
/// </summary>
public sealed class GlaiveThrower : BaseGearRoot
{
    const float TurnTime = .5f, RestTime = 1;

    [Authored] readonly Figure _SkeletonAnimation = null!;
    [Authored] readonly SceneObject _WeaponSpawnPoint = null!;

    // The part that turns to the target, with everything attached to it.
    [Authored] readonly SceneObject _Bow = null!;

    // Where the rider sits, and the rider. Null if nobody sits on the bow.
    [Authored] readonly SceneObject _EnemyPoint = null!;
    [Authored] readonly BaseEnemy? _OwnerEnemy;
    [Authored] readonly BaseActor _WeakPointActor = null!;
    [Authored] readonly TriggerGear _TriggerGear = null!;
    [Authored] readonly Particles? windUp;
    [Authored] readonly float _DelaySpawnWeapon = .2f;

    // Largest angle to either side of its front at which the bow can aim, in degrees.
    [Authored] readonly float _AimingAngle = 40;

    // Number of glaives that the bow can fire after the rider's death.
    [Authored] readonly int _MaxBulletAmount = 3;

    FSM<GlaiveThrower, GlaiveThrowerFSMEvent, CommonEvent>? fsm;
    BaseActor? target, priviousActor;
    Vector2 targetPos;
    int usedBulletAmount;

    static GamePlay game => GamePlay.instance!;

    /// <summary>None: the bow has no type of its own.</summary>
    public override GearRootType gearRootType => GearRootType.nothing;

    /// <summary>Returns the bow's weak point as the only target for swords.</summary>
    public override HashSet<BaseActor> getWeaknessPoint() => [_WeakPointActor];

    /// <summary>True while an enemy rides the bow.</summary>
    public bool IsFirstPhase => _OwnerEnemy is { hasInit: true };

    /// <summary>
    /// Returns true if the bow can still fire without its rider. The number of glaives for that is limited. Shots while the rider
    /// lives don't count.
    /// </summary>
    public bool HasBullet() => usedBulletAmount < _MaxBulletAmount;

    bool looksLeft => Object.LocalScale.X > 0;

    /// <summary>Puts the bow into play and seats its rider, if it has one.</summary>
    public override void init()
    {
        base.init();
        fsm = FSMManager.instance.createFSM(this, new AimingState(), new GlobalState());
        _TriggerGear.init();
        _TriggerGear.onTriggerOpen += OnGearTrigger;
        _TriggerGear.setEnable(false);
        (canBeAimingAt, curTeam) = (false, Team.neutral);
        if (_OwnerEnemy is not null) seat(_OwnerEnemy);
        StartRoutine(CoBegin());
    }

    void seat(BaseEnemy rider)
    {
        rider.actorRemoveEvent += OnOwerEnemyDie;
        rider.Object.SetParent(_EnemyPoint, keepWorldTransform: false);
        rider.Object.LocalPosition = default;
        rider.Object.GetInChildren<StatusBar>(withInactive: true)!.SetAttackingPart(_SkeletonAnimation, "beam");
        curTeam = Team.enemySide;
    }

    // Starts at the end of the frame, because the rider is initialized by then.
    IEnumerator<Wait> CoBegin()
    {
        yield return Wait.EndOfFrame;
        fsm?.start();
    }

    /// <summary>Takes the bow out of play and stops listening to its rider and trigger.</summary>
    public override void unInit()
    {
        base.unInit();
        fsm?.stop();
        fsm = null;
        if (_OwnerEnemy is not null) _OwnerEnemy.actorRemoveEvent -= OnOwerEnemyDie;
        _TriggerGear.onTriggerOpen -= OnGearTrigger;
        _TriggerGear.unInit();
    }

    /// <summary>Passes the beat on to the current state.</summary>
    public override void onTurn()
    {
        base.onTurn();
        fsm?.onMessage(new CommonEvent(ID.onTurn));
    }

    /// <summary>Enables the bow's trigger. Called when the rider dies: from then on, the hero fires the bow by hitting the trigger.</summary>
    public override void activateGear()
    {
        base.activateGear();
        _TriggerGear.setEnable(true);
    }

    void OnGearTrigger(TriggerGear trigger)
    {
        if (!IsFirstPhase) tell(GlaiveThrowerFSMEvent.ID.OnHurt);
    }

    void OnOwerEnemyDie(BaseActor rider)
    {
        if (!HasBullet())
        {
            DoDie();
            return;
        }
        activateGear();
        tell(GlaiveThrowerFSMEvent.ID.OnOwnerDie);
    }

    void tell(GlaiveThrowerFSMEvent.ID id) => fsm?.onMessage(new GlaiveThrowerFSMEvent(id));

    /// <summary>Breaks the bow and removes it.</summary>
    public void DoDie()
    {
        game.vfxManager.generateVFX(VFXType.rollStoneDDestory, null, _Bow.Position, default)?.playOnce(0, null, true);
        dispose();
    }

    // ---- targets

    bool isInCone(BaseActor target)
    {
        var offset = aimOf(target) - Object.Position2D;
        return Math.Abs(MathUtil.calculRotation(looksLeft ? -offset : offset, 0)) <= _AimingAngle;
    }

    static Vector2 aimOf(BaseActor target) => new(target.getAimPos().X, target.getAimPos().Y);

    // Returns the next target, or null. With a rider that is always the hero. Without one, the same target never comes twice in a row if there
    // are several, and enemies come before the hero.
    BaseActor? GetAnBaseActor()
    {
        var hero = game.hero is { hasInit: true } actor && isInCone(actor) ? actor : null;
        if (IsFirstPhase) return hero;
        List<BaseActor> all = [.. (game.levelManager.getLevelEnemy() ?? []).Where(enemy => enemy.hasInit && isInCone(enemy))];
        if (hero is not null) all.Add(hero);
        if (all.Count == 0) return null;
        return priviousActor = all.Find(actor => actor != priviousActor) ?? all[0];
    }

    // Aims at the target and returns the bow's rotation in degrees. Images face left, so a mirrored bow is turned the other way round.
    float aim()
    {
        targetPos = aimOf(target!);
        var offset = targetPos - _Bow.Position2D;
        return looksLeft ? MathUtil.calculRotation(-offset, 0) : MathUtil.calculRotation(offset, 0);
    }

    // ---- actions

    void DoAiming()
    {
        canBeAimingAt = false;
        warn(false);
        _SkeletonAnimation.Play("idle");
        target = GetAnBaseActor();
        if (target is not null) _Bow.Rotation = aim();
    }

    // Without a rider: turns to the next target.
    void ReArming()
    {
        target = GetAnBaseActor();
        warn(target is Hero);
        if (target is not null) _Bow.TurnTo(aim(), TurnTime);
    }

    void DoPrepare()
    {
        _TriggerGear.setEnable(true);
        canBeAimingAt = !IsFirstPhase;
        if (target is null) return;
        _SkeletonAnimation.Play("prepare", loops: false);
        warn(target is Hero);
    }

    // Shows or ends the warning that the bow aims at the hero. The rider has the telegraph, the bow only particles.
    void warn(bool on)
    {
        if (on) windUp?.Play();
        else windUp?.Stop();
        if (IsFirstPhase) _OwnerEnemy!.health?.setStatus(on ? StatusBar.BarStatus.attack : StatusBar.BarStatus.idle);
    }

    IEnumerator<Wait> CoThrow()
    {
        warn(false);
        _SkeletonAnimation.Play("throw", loops: false).MixTime = 0;
        yield return Wait.Seconds(_DelaySpawnWeapon);
        _SkeletonAnimation.SetAlpha("glaive", 0);
        var from = _WeaponSpawnPoint.Position2D;
        if (game.enemyWeaponManager.GenerateWeapon(WeaponType.Arrow, from, MathUtil.calculRotation(targetPos - from, 0),
            Team.neutral, this) is Arrow glaive)
        {
            glaive.curTeam = curTeam = IsFirstPhase ? Team.enemySide : Team.neutral;
            if (!IsFirstPhase)
            {
                glaive.UseSecondConfig();
                usedBulletAmount++;
            }
            glaive.Fire(from, targetPos, true);
            SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_TouMaoShiBing_atk);
        }
        yield return Wait.Seconds(RestTime);
        _SkeletonAnimation.SetAlpha("glaive", 1);
        tell(GlaiveThrowerFSMEvent.ID.OnAttackEnd);
    }

    /// <summary>Base class for the states of the glaive thrower, a great bow on wheels.</summary>
    abstract class State : BaseState<GlaiveThrower, GlaiveThrowerFSMEvent, CommonEvent>
    {
        /// <summary>Calls onTurn on each beat. Ignores all other events of the game. Always returns null.</summary>
        public sealed override object? onMessage(GlaiveThrower owner, CommonEvent outerMsg)
        {
            if (outerMsg.eventID == ID.onTurn) onTurn(owner);
            return null;
        }

        /// <summary>Passes an event of the glaive thrower on to onEvent. Always returns null.</summary>
        public sealed override object? onMessage(GlaiveThrower owner, GlaiveThrowerFSMEvent innerMsg)
        {
            onEvent(owner, innerMsg.eventID);
            return null;
        }

        /// <summary>Called on each beat while this state is active.</summary>
        protected virtual void onTurn(GlaiveThrower owner) { }

        /// <summary>Called for each event of the bow while this state is active.</summary>
        protected virtual void onEvent(GlaiveThrower owner, GlaiveThrowerFSMEvent.ID eventID) { }
    }

    sealed class GlobalState : State;

    /// <summary>The glaive thrower, a great bow that an enemy can ride, aims until the next beat.</summary>
    sealed class AimingState : State
    {
        /// <summary>Turns the bow to its next target.</summary>
        public override void enter(GlaiveThrower owner, object? param)
        {
            base.enter(owner, param);
            owner.DoAiming();
        }

        /// <summary>Changes to the next state, in which the bow is drawn.</summary>
        protected override void onTurn(GlaiveThrower owner) => owner.fsm!.changeState(new PrepareState());

        /// <summary>When the bow's rider dies, chooses a new target, which can now be an enemy. Ignores all other events.</summary>
        protected override void onEvent(GlaiveThrower owner, GlaiveThrowerFSMEvent.ID eventID)
        {
            if (eventID == GlaiveThrowerFSMEvent.ID.OnOwnerDie) owner.DoAiming();
        }
    }

    /// <summary>The bow is drawn: with a rider it fires on the next beat, without one it waits for a hit on its trigger.</summary>
    sealed class PrepareState : State
    {
        /// <summary>Draws the bow, and warns the player if it aims at the hero.</summary>
        public override void enter(GlaiveThrower owner, object? param)
        {
            base.enter(owner, param);
            owner.DoPrepare();
        }

        /// <summary>Fires if the bow has a rider, otherwise turns to the next target.</summary>
        protected override void onTurn(GlaiveThrower owner)
        {
            if (owner.IsFirstPhase) owner.fsm!.changeState(new AttackState());
            else owner.ReArming();
        }

        /// <summary>Fires when the bow's trigger is hit. When the rider dies, aims at a new target, which can now be an enemy.</summary>
        protected override void onEvent(GlaiveThrower owner, GlaiveThrowerFSMEvent.ID eventID)
        {
            if (eventID == GlaiveThrowerFSMEvent.ID.OnHurt) owner.fsm!.changeState(new AttackState());
            else if (eventID == GlaiveThrowerFSMEvent.ID.OnOwnerDie) owner.fsm!.changeState(new AimingState());
        }
    }

    /// <summary>The bow fires.</summary>
    sealed class AttackState : State
    {
        /// <summary>Fires a glaive if the target still exists.</summary>
        public override void enter(GlaiveThrower owner, object? param)
        {
            base.enter(owner, param);
            if (owner.target.Exists()) owner.StartRoutine(owner.CoThrow());
        }

        /// <summary>Aims at the next target.</summary>
        protected override void onTurn(GlaiveThrower owner) => owner.fsm!.changeState(new AimingState());

        /// <summary>
        /// Handles an event of the bow. At the end of the shot, aims at the next target; a bow that has neither a rider nor
        /// glaives breaks instead. Ignores all other events.
        /// </summary>
        protected override void onEvent(GlaiveThrower owner, GlaiveThrowerFSMEvent.ID eventID)
        {
            if (eventID != GlaiveThrowerFSMEvent.ID.OnAttackEnd) return;
            if (owner.IsFirstPhase || owner.HasBullet()) owner.fsm!.changeState(new AimingState());
            else owner.DoDie();
        }
    }
}

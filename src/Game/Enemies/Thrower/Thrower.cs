using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// An enemy that throws weapons. It rests for a beat, draws back its arm for another, throws, and walks to its next position if
/// it has several. A hit while the arm is drawn back cancels the throw.
/// </summary>
public sealed class Thrower : BeatEnemy<Thrower>
{
    const float RestTime = .5f, WalkTime = 1, DieTime = .15f;

    [Authored] readonly SceneObject _WeaponSpawnPoint = null!;
    [Authored] readonly WeaponType _WeaponType = WeaponType.Javelin;
    [Authored] readonly float _DelayToSpawnWeapon = .1f;

    // Each object below it marks a station.
    [Authored] readonly SceneObject? _MovePointsParent;

    // Whether the first beat already begins a throw, and whether the enemy turns to the hero.
    [Authored] readonly bool firstCharge, lookAtHero = true;
    [Authored] readonly VFXType deathVFX = VFXType.EnemyDeath2;

    readonly List<Vector2> movePositions = [];
    int currentMoveIndex;

    // The weapon thrown last. Null while the enemy rests.
    BaseWeapon? currentWeapon;

    bool throwsInArc => _WeaponType is WeaponType.Parabolic or WeaponType.ParabolicExplode;

    /// <summary>Puts the enemy into play and reads the positions between which it walks.</summary>
    public override void init()
    {
        base.init();
        movePositions.Clear();
        (currentMoveIndex, currentWeapon) = (0, null);
        if (_MovePointsParent is not null)
            foreach (var station in _MovePointsParent.Children) addPositions(station, movePositions);
        if (!lookAtHero) stopLookAt();
    }

    /// <summary>Creates the state of rest.</summary>
    protected override State createRestState() => new IdleState();

    /// <summary>Creates the first state: rest, or preparing a throw if content says so.</summary>
    protected override State createFirstState() => firstCharge ? new PrepareState() : new IdleState();

    // ---- throwing

    /// <summary>Draws back the arm for a throw.</summary>
    public void DoPrepare()
    {
        animation!.Play("toPrepare", loops: false);
        animation.Queue("prepare");
        if (throwsInArc) playIfAudible(SoundEvents.Play_Vo_Monster_M4_atk);
    }

    /// <summary>
    /// Throws a weapon at this object, or at the current target if it is null. shootScaleEffect: whether the difficulty scales
    /// the weapon's speed.
    /// </summary>
    public void DoAttack(SceneObject? target, bool shootScaleEffect) => StartRoutine(CoThrow(target, shootScaleEffect));

    IEnumerator<Wait> CoThrow(SceneObject? target, bool shootScaleEffect)
    {
        endTelegraph();
        var aim = target?.Position ?? getOneTarget()?.getAimPos();
        animation!.Play("throw", loops: false).MixTime = .05f;
        animation.Queue("idle");
        yield return Wait.Seconds(_DelayToSpawnWeapon);
        if (aim is { } at) currentWeapon = launch(_WeaponType, _WeaponSpawnPoint, at.AsVector2(), shootScaleEffect);
        if (throwsInArc) SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_TouZhi_Short_atk);
        else playIfAudible(SoundEvents.Play_TouMaoShiBing_atk);
        yield return Wait.Seconds(RestTime);
        sendEvent(EnemyEvent.ID.onAttackEnd);
    }

    /// <summary>
    /// Destroys the weapon that the enemy has thrown last, if it is a spear or flies in an arc. Does nothing if the enemy has
    /// rested since that throw, or if another enemy uses the weapon by now.
    /// </summary>
    public void DoInterrupt()
    {
        if (currentWeapon?.owner != this) return; // the weapon has been reused by another enemy
        (currentWeapon as WeaponJavelin)?.DoDie();
        (currentWeapon as WeaponParabolic)?.DoDie();
    }

    /// <summary>Cancels the throw and plays the hit motion. A weapon that was thrown before flies on.</summary>
    protected override void onInterrupted()
    {
        base.onInterrupted();
        DoInterrupt();
    }

    /// <summary>Plays the death and removes the enemy.</summary>
    protected override IEnumerator<Wait> CoDie()
    {
        bool isDemon = getType() is EnemyType.throwerSpearDemon or EnemyType.throwerDemon;
        return CoPlayDeath(deathVFX, DieTime, isDemon ? SoundEvents.Play_Monster_Sfx_MoHua_Die : SoundEvents.Play_Monster_Sfx_Die,
            SoundEvents.Play_Vo_Monster_M_Die);
    }

    // ---- stations

    // With a single station, the enemy walks there once and stays.
    bool IsNeedMove() => movePositions.Count > 1 || movePositions.Count == 1 && currentMoveIndex == 0;

    Vector2 GetMovePosition()
    {
        if (currentMoveIndex == movePositions.Count) currentMoveIndex = 0;
        return movePositions[currentMoveIndex++];
    }

    /// <summary>Starts to walk to the next of the positions that content defines. Throws an exception if there are none.</summary>
    public void StartMove()
    {
        stopLookAt();
        animation!.Play("run");
        moveAbility!.move(new(GetMovePosition(), 0), WalkTime, "");
    }

    /// <summary>The enemy rests until the next beat.</summary>
    sealed class IdleState : State
    {
        /// <summary>Hides the warning of an attack.</summary>
        public override void enter(Thrower owner, object? param)
        {
            base.enter(owner, param);
            owner.currentWeapon = null;
            owner.myHealth!.setStatus(BarStatus.charge);
        }

        /// <summary>Prepares the throw.</summary>
        protected override void onTurn(Thrower owner) => owner.fsm!.changeState(new PrepareState());

        /// <summary>Plays the hit motion.</summary>
        protected override void onHurt(Thrower owner) => owner.DoBeHit(isIdle: true);
    }

    /// <summary>The enemy draws back its arm until the next beat. A hit cancels the throw.</summary>
    sealed class PrepareState : TelegraphState
    {
        /// <summary>Warns of the throw and draws back the arm.</summary>
        public override void enter(Thrower owner, object? param)
        {
            base.enter(owner, param);
            owner.DoPrepare();
        }

        /// <summary>Throws.</summary>
        protected override void onTurn(Thrower owner) => owner.fsm!.changeState(new AttackState());
    }

    /// <summary>The enemy throws its weapon.</summary>
    sealed class AttackState : State
    {
        /// <summary>Starts the throw at the current target.</summary>
        public override void enter(Thrower owner, object? param)
        {
            base.enter(owner, param);
            owner.DoAttack(null, shootScaleEffect: true);
            owner.myHealth!.setStatus(BarStatus.idle);
        }

        /// <summary>Walks to the next position, or rests if there is none.</summary>
        protected override void onAttackEnd(Thrower owner) => owner.fsm!.changeState(owner.IsNeedMove() ? new MoveState() : new IdleState());
    }

    /// <summary>The enemy walks to its next position.</summary>
    sealed class MoveState : State
    {
        /// <summary>Starts to walk.</summary>
        public override void enter(Thrower owner, object? param)
        {
            base.enter(owner, param);
            owner.StartMove();
        }

        /// <summary>Plays the idle motion and turns the enemy to the hero again.</summary>
        public override void exit(Thrower owner)
        {
            base.exit(owner);
            owner.animation!.Play("idle");
            if (owner.lookAtHero) owner.startLookAt();
        }

        /// <summary>Changes to the state of rest.</summary>
        protected override void onMoveEnd(Thrower owner) => owner.fsm!.changeState(new IdleState());
    }
}

using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// Rests for a beat, draws back its arm for one, throws, and walks to its next station if it has one.
/// A hit while its arm is drawn back costs it the throw, and a beat.
public sealed class Thrower : BeatEnemy<Thrower>
{
    const float RestTime = .5f, WalkTime = 1, DieTime = .15f;

    [Authored] readonly SceneObject _WeaponSpawnPoint = null!;
    [Authored] readonly WeaponType _WeaponType = WeaponType.Javelin;
    [Authored] readonly float _DelayToSpawnWeapon = .1f;

    /// What lies below it are its stations.
    [Authored] readonly SceneObject? _MovePointsParent;

    [Authored] readonly bool firstCharge, lookAtHero = true;
    [Authored] readonly VFXType deathVFX = VFXType.EnemyDeath2;

    readonly List<Vector2> movePositions = [];
    int currentMoveIndex;

    /// What it has just thrown, until it rests.
    BaseWeapon? currentWeapon;

    bool throwsInArc => _WeaponType is WeaponType.Parabolic or WeaponType.ParabolicExplode;

    public override void init()
    {
        base.init();
        movePositions.Clear();
        (currentMoveIndex, currentWeapon) = (0, null);
        if (_MovePointsParent is not null)
            foreach (var station in _MovePointsParent.Children) addPlaces(station, movePositions);
        if (!lookAtHero) stopLookAt();
    }

    protected override State restState() => new IdleState();
    protected override State firstState() => firstCharge ? new PrepareState() : new IdleState();

    // ---- throwing

    public void DoPrepare()
    {
        animation!.Play("toPrepare", loops: false);
        animation.Queue("prepare");
        if (throwsInArc) playIfHeard(SoundEvents.Play_Vo_Monster_M4_atk);
    }

    /// At a place, or at its target.
    public void DoAttack(SceneObject? target, bool shootScaleEffect) => StartRoutine(CoThrow(target, shootScaleEffect));

    IEnumerator<Wait> CoThrow(SceneObject? place, bool shootScaleEffect)
    {
        endWindUp();
        var aim = place?.Position ?? getOneTarget()?.getAimPos();
        animation!.Play("throw", loops: false).MixTime = .05f;
        animation.Queue("idle");
        yield return Wait.Seconds(_DelayToSpawnWeapon);
        if (aim is { } at) currentWeapon = launch(_WeaponType, _WeaponSpawnPoint, at.AsVector2(), shootScaleEffect);
        if (throwsInArc) SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_TouZhi_Short_atk);
        else playIfHeard(SoundEvents.Play_TouMaoShiBing_atk);
        yield return Wait.Seconds(RestTime);
        tell(EnemyEvent.ID.onAttackEnd);
    }

    /// With what has left its hand.
    public void DoInterrupt()
    {
        if (currentWeapon?.owner != this) return; // it is another one's by now
        (currentWeapon as WeaponJavelin)?.DoDie();
        (currentWeapon as WeaponParabolic)?.DoDie();
    }

    protected override void onInterrupted()
    {
        base.onInterrupted();
        DoInterrupt();
    }

    protected override IEnumerator<Wait> CoDie()
    {
        bool isDemon = getType() is EnemyType.throwerSpearDemon or EnemyType.throwerDemon;
        return CoFall(deathVFX, DieTime, isDemon ? SoundEvents.Play_Monster_Sfx_MoHua_Die : SoundEvents.Play_Monster_Sfx_Die,
            SoundEvents.Play_Vo_Monster_M_Die);
    }

    // ---- stations

    /// Whoever has only one stays there.
    bool IsNeedMove() => movePositions.Count > 1 || movePositions.Count == 1 && currentMoveIndex == 0;

    Vector2 GetMovePosition()
    {
        if (currentMoveIndex == movePositions.Count) currentMoveIndex = 0;
        return movePositions[currentMoveIndex++];
    }

    public void StartMove()
    {
        stopLookAt();
        animation!.Play("run");
        moveAbility!.move(new(GetMovePosition(), 0), WalkTime, "");
    }

    sealed class IdleState : State
    {
        public override void enter(Thrower owner, object? param)
        {
            base.enter(owner, param);
            owner.currentWeapon = null;
            owner.myHealth!.setStatus(BarStatus.charge);
        }

        protected override void onTurn(Thrower owner) => owner.fsm!.changeState(new PrepareState());
        protected override void onHurt(Thrower owner) => owner.DoBeHit(isIdle: true);
    }

    sealed class PrepareState : WarningState
    {
        public override void enter(Thrower owner, object? param)
        {
            base.enter(owner, param);
            owner.DoPrepare();
        }

        protected override void onTurn(Thrower owner) => owner.fsm!.changeState(new AttackState());
    }

    sealed class AttackState : State
    {
        public override void enter(Thrower owner, object? param)
        {
            base.enter(owner, param);
            owner.DoAttack(null, shootScaleEffect: true);
            owner.myHealth!.setStatus(BarStatus.idle);
        }

        protected override void onAttackEnd(Thrower owner) => owner.fsm!.changeState(owner.IsNeedMove() ? new MoveState() : new IdleState());
    }

    sealed class MoveState : State
    {
        public override void enter(Thrower owner, object? param)
        {
            base.enter(owner, param);
            owner.StartMove();
        }

        public override void exit(Thrower owner)
        {
            base.exit(owner);
            owner.animation!.Play("idle");
            if (owner.lookAtHero) owner.startLookAt();
        }

        protected override void onMoveEnd(Thrower owner) => owner.fsm!.changeState(new IdleState());
    }
}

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

    [Authored] readonly bool firstCharge, _lookAtHero = true;
    [Authored] readonly VFXType _deathVFX = VFXType.EnemyDeath2;

    readonly List<Vector2> _MovePositions = [];
    int _CurrentMoveIndex;

    /// What it has just thrown, until it rests.
    BaseWeapon? _CurrentWeapon;

    bool throwsInArc => _WeaponType is WeaponType.Parabolic or WeaponType.ParabolicExplode;

    public override void init()
    {
        base.init();
        _MovePositions.Clear();
        (_CurrentMoveIndex, _CurrentWeapon) = (0, null);
        if (_MovePointsParent is not null)
            foreach (var station in _MovePointsParent.Children) addPlaces(station, _MovePositions);
        if (!_lookAtHero) stopLookAt();
    }

    protected override State restState() => new IdleState();
    protected override State firstState() => firstCharge ? new PrepareState() : new IdleState();

    // ---- throwing

    public void DoPrepare()
    {
        _animation!.Play("toPrepare", loops: false);
        _animation.Queue("prepare");
        if (throwsInArc) playIfHeard(SoundEvents.Play_Vo_Monster_M4_atk);
    }

    /// At a place, or at its target.
    public void DoAttack(SceneObject? target, bool shootScaleEffect) => StartRoutine(CoThrow(target, shootScaleEffect));

    IEnumerator<Wait> CoThrow(SceneObject? place, bool shootScaleEffect)
    {
        setPrepareVFX(false);
        var aim = place?.Position ?? getOneTarget()?.getAimPos();
        _animation!.Play("throw", loops: false).MixTime = .05f;
        _animation.Queue("idle");
        yield return Wait.Seconds(_DelayToSpawnWeapon);
        if (aim is { } at) _CurrentWeapon = launch(_WeaponType, _WeaponSpawnPoint, at.AsVector2(), shootScaleEffect);
        if (throwsInArc) SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_TouZhi_Short_atk);
        else playIfHeard(SoundEvents.Play_TouMaoShiBing_atk);
        yield return Wait.Seconds(RestTime);
        tell(EnemyEvent.ID.onAttackEnd);
    }

    /// With what has left its hand.
    public void DoInterrupt()
    {
        if (_CurrentWeapon?.owner != this) return; // it is another one's by now
        (_CurrentWeapon as WeaponJavelin)?.DoDie();
        (_CurrentWeapon as WeaponParabolic)?.DoDie();
    }

    protected override void onInterrupted()
    {
        base.onInterrupted();
        DoInterrupt();
    }

    protected override IEnumerator<Wait> CoDie()
    {
        bool isDemon = getType() is EnemyType.throwerSpearDemon or EnemyType.throwerDemon;
        return CoFall(_deathVFX, DieTime, isDemon ? SoundEvents.Play_Monster_Sfx_MoHua_Die : SoundEvents.Play_Monster_Sfx_Die,
            SoundEvents.Play_Vo_Monster_M_Die);
    }

    // ---- stations

    /// Whoever has only one stays there.
    bool IsNeedMove() => _MovePositions.Count > 1 || _MovePositions.Count == 1 && _CurrentMoveIndex == 0;

    Vector2 GetMovePosition()
    {
        if (_CurrentMoveIndex == _MovePositions.Count) _CurrentMoveIndex = 0;
        return _MovePositions[_CurrentMoveIndex++];
    }

    public void StartMove()
    {
        stopLookAt();
        _animation!.Play("run");
        moveAbility!.move(new(GetMovePosition(), 0), WalkTime, "");
    }

    sealed class IdleState : State
    {
        public override void enter(Thrower owner, object? param)
        {
            base.enter(owner, param);
            owner._CurrentWeapon = null;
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
            owner._animation!.Play("idle");
            if (owner._lookAtHero) owner.startLookAt();
        }

        protected override void onMoveEnd(Thrower owner) => owner.fsm!.changeState(new IdleState());
    }
}

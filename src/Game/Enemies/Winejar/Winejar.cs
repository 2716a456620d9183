using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// A jar with something in it. It hops a step on the beat, lifts its lid for one beat when its target is near, and snaps.
/// Once it has begun to snap it goes on, until a hit sets it down.
public sealed class Winejar : BeatEnemy<Winejar>
{
    const float CrouchTime = .2f, DieTime = .25f;

    [Authored] readonly BaseWeapon claw = null!;
    [Authored] readonly VFXType _HitVFXType = VFXType.Winejar_Zhua;
    [Authored] readonly Particles? windUp; // at its mouth

    /// Off, it stays as it was put until it has hopped or was hit.
    [Authored] readonly bool _lookAtHero = true;

    public override EnemyType getType() => EnemyType.Winejar;

    public override void init()
    {
        takeUp(claw);
        base.init();
        if (!_lookAtHero) stopLookAt();
    }

    public override void unInit()
    {
        base.unInit();
        windUp?.Stop();
        if (claw.hasInit) claw.unInit();
    }

    protected override State firstState() => new IdleState();

    public void doPrepare()
    {
        _animation!.Play("prepare");
        windUp?.Play();
    }

    public void doAttack()
    {
        windUp?.Stop();
        StartRoutine(CoBlow(claw, _HitVFXType, "attack", "strikeBlocked", "strike", mixTime: 0));
    }

    void doHurt()
    {
        var state = fsm!;
        recoil(sideOfHit("hurt"), "idle", () => state.changeState(new IdleState()));
    }

    protected override IEnumerator<Wait> CoDie()
    {
        moveAbility?.stop();
        _animation!.Play("die");
        burst(VFXType.EnemyDeath3);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_Sfx_MoHua_Die);
        yield return Wait.Seconds(DieTime);
        dispose();
    }

    sealed class IdleState : State
    {
        public override void enter(Winejar owner, object? param)
        {
            base.enter(owner, param);
            owner.rest("idle");
        }

        public override void exit(Winejar owner)
        {
            base.exit(owner);
            owner.stopLookAt();
        }

        protected override void onTurn(Winejar owner)
        {
            if (owner.getOneTarget() is not { } target) return;
            owner.fsm!.changeState(owner.isInAttackRange(target) ? new PrepareState() : new MoveState());
        }

        protected override void onHurt(Winejar owner) => owner.doHurt();
    }

    sealed class MoveState : State
    {
        public override void enter(Winejar owner, object? param)
        {
            base.enter(owner, param);
            owner.StartRoutine(CoHop(owner));
        }

        static IEnumerator<Wait> CoHop(Winejar owner)
        {
            owner._animation!.Play("hop");
            yield return Wait.Seconds(CrouchTime);
            owner.stepToTarget();
        }

        protected override void onMoveEnd(Winejar owner) => owner.fsm!.changeState(new IdleState());
    }

    /// The warning: one beat long, unless a hit ends it first.
    sealed class PrepareState : State
    {
        public override void enter(Winejar owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(StatusBar.BarStatus.attack);
            owner.doPrepare();
        }

        public override void exit(Winejar owner)
        {
            base.exit(owner);
            owner.windUp?.Stop();
        }

        protected override void onTurn(Winejar owner) => owner.fsm!.changeState(new AttackState());

        protected override void onHurt(Winejar owner) => owner.doHurt();
    }

    sealed class AttackState : State
    {
        public override void enter(Winejar owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(StatusBar.BarStatus.charge);
            owner.doAttack();
        }

        protected override void onAttackEnd(Winejar owner) => owner.fsm!.changeState(new PrepareState());
    }
}

/// Lets a level lead a jar, which then snaps at a pace of its own.
public sealed class WinejarDirector : Component
{
    /// From a snap to the next warning.
    const float SnapTime = 2;

    [Authored] readonly Winejar winejar = null!;

    /// From one snap to the next.
    [Authored] readonly float loopTime = 2;

    public void atkTask(DirectorTask task)
    {
        if (!winejar.isDead())
        {
            winejar.setOnTurnEnable(false);
            winejar.doPrepare();
            StartRoutine(loopAtk());
        }
        task.onSubTaskComplete();
    }

    IEnumerator<Wait> loopAtk()
    {
        while (true)
        {
            yield return Wait.Seconds(loopTime - SnapTime);
            if (winejar.isDead()) yield break;
            winejar.doAttack();
            yield return Wait.Seconds(SnapTime);
            if (winejar.isDead()) yield break;
            winejar.doPrepare();
        }
    }
}

using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// An enemy with shield and axe. It raises the axe for a beat, then strikes a near target or throws the axe at a distant one, and takes a
/// step closer. A hit while the axe is raised cancels the attack.
/// </summary>
public sealed class CastAxeShieldEnemy : BeatEnemy<CastAxeShieldEnemy>
{
    const float SetOffTime = .3f, SwingTime = .53f, ReleaseTime = .3f, ThrowTime = .8f, DieTime = .1f;

    [Authored] readonly BaseWeapon _Weapon = null!;
    [Authored] readonly Shield _Shield = null!;
    [Authored] readonly SceneObject _CastAxeTrans = null!;

    public override void init()
    {
        equip(_Weapon);
        equip(_Shield, onShieldBroken);
        _Shield.turnOn(-1);
        animation!.SetAlpha("shield", 1);
        base.init();
    }

    // The enemy continues to fight without a shield.
    void onShieldBroken()
    {
        animation!.SetAlpha("shield", 0);
        game.vfxManager.generateVFX(VFXType.rollStoneDDestory, null, _Shield.getAimPos(), default)?.playOnce(0, null, true);
    }

    protected override bool actsOnBeat => true;
    protected override State restState() => new IdleState();

    bool isInReach() => getOneTarget() is { } target && isInAttackRange(target);

    void DoPrepare()
    {
        if (getOneTarget() is null) return;
        bool isNear = isInReach();
        animation!.Play(isNear ? "toPrepare" : "toAim", loops: false);
        animation.Queue(isNear ? "prepare" : "aim");
    }

    // Chooses the attack again, because the target may have moved since the axe was raised.
    void DoAttack()
    {
        if (getOneTarget() is not null) StartRoutine(isInReach() ? CoSwing() : CoThrow());
    }

    IEnumerator<Wait> CoSwing()
    {
        yield return Wait.Seconds(animation!.Play("attack", loops: false).Length);
        if (game.hero!.HasShield()) animation.Play("strikeBlocked", loops: false);
        else
        {
            animation.Play("strike", loops: false).MixTime = 0;
            game.vfxManager.generateVFX(VFXType.RemoteAttackHitDemon, null, game.hero.getAimPos(), default)?.playOnce(1.5f, null, true);
        }
        yield return StartRoutine(CoStrikeWith(_Weapon, SwingTime));
        sendEvent(EnemyEvent.ID.onAttackEnd);
    }

    IEnumerator<Wait> CoThrow()
    {
        animation!.Play("throw", loops: false).MixTime = .05f;
        animation.Queue("idle");
        yield return Wait.Seconds(ReleaseTime);
        if (getOneTarget() is { } target) launch(WeaponType.Axe, _CastAxeTrans, target.getAimPos().AsVector2());
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_TouMaoShiBing_atk);
        yield return Wait.Seconds(ThrowTime);
        sendEvent(EnemyEvent.ID.onAttackEnd);
    }

    protected override void onInterrupted()
    {
        cancelAttack(new IdleState());
        DoBeHit(isIdle: false);
    }

    protected override IEnumerator<Wait> CoDie()
    {
        _Shield.turnOff();
        return CoPlayDeath(VFXType.EnemyDeath3, DieTime, SoundEvents.Play_Monster_Sfx_MoHua_Die, SoundEvents.Play_Vo_Monster_S_Die);
    }

    sealed class IdleState : State
    {
        public override void enter(CastAxeShieldEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.doIdle("idle");
        }

        protected override void onTurn(CastAxeShieldEnemy owner)
        {
            if (owner.getOneTarget() is not null) owner.fsm!.changeState(new PrepareState());
        }

        protected override void onHurt(CastAxeShieldEnemy owner) => owner.DoBeHit(isIdle: true);
    }

    sealed class PrepareState : TelegraphState
    {
        public override void enter(CastAxeShieldEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.DoPrepare();
        }

        protected override void onTurn(CastAxeShieldEnemy owner) => owner.fsm!.changeState(new AttackState());
    }

    sealed class AttackState : State
    {
        public override void enter(CastAxeShieldEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.DoAttack();
            owner.myHealth!.setStatus(StatusBar.BarStatus.charge);
        }

        protected override void onAttackEnd(CastAxeShieldEnemy owner)
        {
            if (owner.getOneTarget() is { } target)
                owner.fsm!.changeState(owner.hasArrived(target) ? new IdleState() : new StepState("run", SetOffTime));
        }
    }
}

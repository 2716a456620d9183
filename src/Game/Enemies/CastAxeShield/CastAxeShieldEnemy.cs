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

    /// <summary>Puts the enemy into play with its axe and its raised shield.</summary>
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

    /// <summary>Always true, even while a level's script controls the enemy.</summary>
    protected override bool actsOnBeat => true;

    /// <summary>Creates the state of rest.</summary>
    protected override State createRestState() => new IdleState();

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

    /// <summary>Cancels the attack and plays the hit motion. The enemy can prepare the next attack on the following beat.</summary>
    protected override void onInterrupted()
    {
        cancelAttack(new IdleState());
        DoBeHit(isIdle: false);
    }

    /// <summary>Lowers the shield, plays the death and removes the enemy.</summary>
    protected override IEnumerator<Wait> CoDie()
    {
        _Shield.turnOff();
        return CoPlayDeath(VFXType.EnemyDeath3, DieTime, SoundEvents.Play_Monster_Sfx_MoHua_Die, SoundEvents.Play_Vo_Monster_S_Die);
    }

    /// <summary>The enemy rests until the next beat.</summary>
    sealed class IdleState : State
    {
        /// <summary>Plays the idle motion and turns the enemy to its target. param isn't used.</summary>
        public override void enter(CastAxeShieldEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.doIdle("idle");
        }

        /// <summary>Prepares an attack, if there is a target.</summary>
        protected override void onTurn(CastAxeShieldEnemy owner)
        {
            if (owner.getOneTarget() is not null) owner.fsm!.changeState(new PrepareState());
        }

        /// <summary>Plays the hit motion.</summary>
        protected override void onHurt(CastAxeShieldEnemy owner) => owner.DoBeHit(isIdle: true);
    }

    /// <summary>The enemy raises its axe for one beat. A hit cancels the attack.</summary>
    sealed class PrepareState : TelegraphState
    {
        /// <summary>Warns of the attack and raises the axe.</summary>
        public override void enter(CastAxeShieldEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.DoPrepare();
        }

        /// <summary>Starts the attack.</summary>
        protected override void onTurn(CastAxeShieldEnemy owner) => owner.fsm!.changeState(new AttackState());
    }

    /// <summary>The enemy strikes a near target, or throws its axe at a distant one.</summary>
    sealed class AttackState : State
    {
        /// <summary>Starts the blow or the throw.</summary>
        public override void enter(CastAxeShieldEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.DoAttack();
            owner.myHealth!.setStatus(StatusBar.BarStatus.charge);
        }

        /// <summary>Changes to the state of rest if the next attack can begin from here. Otherwise takes a step towards the target.</summary>
        protected override void onAttackEnd(CastAxeShieldEnemy owner)
        {
            if (owner.getOneTarget() is { } target)
                owner.fsm!.changeState(owner.hasArrived(target) ? new IdleState() : new StepState("run", SetOffTime));
        }
    }
}

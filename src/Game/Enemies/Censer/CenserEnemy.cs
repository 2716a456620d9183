using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// An incense burner that strikes with its chain. Between its steps it rests, every other time with its lid closed. While the lid
/// is closed, a shield of smoke protects it until hits have broken the shield. Once it whirls the chain, it strikes on every
/// beat, and no hit stops it.
/// </summary>
public sealed class CenserEnemy : BeatEnemy<CenserEnemy>
{
    const float SetOffTime = .5f, LandTime = .1f, BurnTime = .5f, DieTime = .1f;

    [Authored] readonly BaseWeapon _Weapon = null!;
    [Authored] readonly Shield _Shield = null!;
    [Authored] readonly VFXType _HitVFXType = VFXType.Winejar_Zhua;

    // Whether the censer sits under its lid the next time it rests.
    bool isDefenseIdle;

    /// <summary>Puts the enemy into play. It rests first, with its lid closed and protected by its shield.</summary>
    public override void init()
    {
        equip(_Weapon);
        equip(_Shield, onShieldBroken, letsHeavySwordsThrough: false);
        isDefenseIdle = true;
        base.init();
    }

    /// <summary>Always true, even while a level's script controls the enemy.</summary>
    protected override bool actsOnBeat => true;

    /// <summary>Always false: no hit stops this enemy.</summary>
    protected override bool canBeInterrupted => false;

    /// <summary>Always true: the enemy flashes at every hit.</summary>
    protected override bool flashesAtEveryHit => true;

    /// <summary>Creates the state of rest.</summary>
    protected override State createRestState() => new IdleState();

    void onShieldBroken() => setShieldEnable(false);

    void setShieldEnable(bool enable)
    {
        animation!.Play(enable ? "guard" : "idle");
        if (enable) _Shield.turnOn(-1);
        else _Shield.turnOff();
        myHealth!.ShowHealthBar(!enable);
        colliJudgeAbility!.canReceiveCollision = !enable;
    }

    IEnumerator<Wait> CoSwing()
    {
        yield return Wait.Seconds(animation!.Play("attack", loops: false).Length);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_VO_Monster_S_atk);
        var swing = animation.Play(game.hero!.HasShield() ? "strikeBlocked" : "strike", loops: false);
        swing.MixTime = 0;
        if (swing.Clip == "strike")
        {
            yield return Wait.Seconds(LandTime);
            game.vfxManager.generateVFX(_HitVFXType, null, _Weapon.Object.Position, game.hero.Object.Position2D - Object.Position2D)
                ?.playOnce(1, null, true);
            StartRoutine(CoStrikeWith(_Weapon, BurnTime));
        }
        yield return Wait.Seconds(swing.Length - swing.Time);
        ZLog.log(Object.Name, "attack end!");
        sendEvent(EnemyEvent.ID.onAttackEnd);
    }

    /// <summary>Plays the death and removes the enemy.</summary>
    protected override IEnumerator<Wait> CoDie() => CoPlayDeath(VFXType.EnemyDeath3, DieTime, SoundEvents.Play_Monster_Sfx_MoHua_Die);

    /// <summary>The enemy rests until the next beat, every other time under its lid.</summary>
    sealed class IdleState : State
    {
        /// <summary>Closes or opens the lid and plays the idle motion.</summary>
        public override void enter(CenserEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.setShieldEnable(owner.isDefenseIdle);
            owner.doIdle(owner.isDefenseIdle ? "guard" : "idle");
            owner.isDefenseIdle = !owner.isDefenseIdle;
        }

        /// <summary>
        /// Opens the lid, which is closed at every second rest. Then prepares an attack if the target is in reach, and otherwise
        /// takes a step.
        /// </summary>
        protected override void onTurn(CenserEnemy owner)
        {
            if (owner.getOneTarget() is not { } target) return;
            owner.setShieldEnable(false);
            owner.fsm!.changeState(owner.hasArrived(target) ? new PrepareState() : new StepState("walk", SetOffTime));
        }
    }

    /// <summary>The enemy whirls its chain until the next beat.</summary>
    sealed class PrepareState : TelegraphState
    {
        /// <summary>Warns of the attack and starts to whirl the chain.</summary>
        public override void enter(CenserEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.isDefenseIdle = false;
            owner.animation!.Play("prepare");
            App.Current.Sound.Post("Play_Monster_Raise", owner.Object);
        }

        /// <summary>Strikes, or rests if there is no target any more.</summary>
        protected override void onTurn(CenserEnemy owner) =>
            owner.fsm!.changeState(owner.getOneTarget() is not null ? new AttackState() : new IdleState());
    }

    /// <summary>The enemy strikes with its chain.</summary>
    sealed class AttackState : State
    {
        /// <summary>Starts the blow.</summary>
        public override void enter(CenserEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.StartRoutine(owner.CoSwing());
            owner.myHealth!.setStatus(BarStatus.charge);
        }

        /// <summary>Prepares the next blow.</summary>
        protected override void onAttackEnd(CenserEnemy owner) => owner.fsm!.changeState(new PrepareState());
    }
}

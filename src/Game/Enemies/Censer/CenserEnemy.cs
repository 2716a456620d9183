using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A censer that strikes with its chain. Every other time it rests, it sits under its lid, and only its smoke can be hit. Once it has
/// begun to whirl the chain it strikes on every beat, and no hit stops it.
/// </summary>
public sealed class CenserEnemy : BeatEnemy<CenserEnemy>
{
    const float SetOffTime = .5f, LandTime = .1f, BurnTime = .5f, DieTime = .1f;

    [Authored] readonly BaseWeapon _Weapon = null!;
    [Authored] readonly Shield _Shield = null!;
    [Authored] readonly VFXType _HitVFXType = VFXType.Winejar_Zhua;

    // Whether the censer sits under its lid the next time it rests.
    bool isDefenseIdle;

    public override void init()
    {
        equip(_Weapon);
        equip(_Shield, onShieldBroken, letsHeavySwordsThrough: false);
        isDefenseIdle = true;
        base.init();
    }

    protected override bool actsOnBeat => true;
    protected override bool canBeInterrupted => false;
    protected override bool flashesAtEveryHit => true;
    protected override State restState() => new IdleState();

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
        var blow = animation.Play(game.hero!.HasShield() ? "strikeBlocked" : "strike", loops: false);
        blow.MixTime = 0;
        if (blow.Clip == "strike")
        {
            yield return Wait.Seconds(LandTime);
            game.vfxManager.generateVFX(_HitVFXType, null, _Weapon.Object.Position, game.hero.Object.Position2D - Object.Position2D)
                ?.playOnce(1, null, true);
            StartRoutine(CoStrikeWith(_Weapon, BurnTime));
        }
        yield return Wait.Seconds(blow.Length - blow.Time);
        ZLog.log(Object.Name, "attack end!");
        sendEvent(EnemyEvent.ID.onAttackEnd);
    }

    protected override IEnumerator<Wait> CoDie() => CoPlayDeath(VFXType.EnemyDeath3, DieTime, SoundEvents.Play_Monster_Sfx_MoHua_Die);

    sealed class IdleState : State
    {
        public override void enter(CenserEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.setShieldEnable(owner.isDefenseIdle);
            owner.doIdle(owner.isDefenseIdle ? "guard" : "idle");
            owner.isDefenseIdle = !owner.isDefenseIdle;
        }

        protected override void onTurn(CenserEnemy owner)
        {
            if (owner.getOneTarget() is not { } target) return;
            owner.setShieldEnable(false);
            owner.fsm!.changeState(owner.hasArrived(target) ? new PrepareState() : new StepState("walk", SetOffTime));
        }
    }

    sealed class PrepareState : TelegraphState
    {
        public override void enter(CenserEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.isDefenseIdle = false;
            owner.animation!.Play("prepare");
            App.Current.Sound.Post("Play_Monster_Raise", owner.Object);
        }

        protected override void onTurn(CenserEnemy owner) =>
            owner.fsm!.changeState(owner.getOneTarget() is not null ? new AttackState() : new IdleState());
    }

    sealed class AttackState : State
    {
        public override void enter(CenserEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.StartRoutine(owner.CoSwing());
            owner.myHealth!.setStatus(BarStatus.charge);
        }

        protected override void onAttackEnd(CenserEnemy owner) => owner.fsm!.changeState(new PrepareState());
    }
}

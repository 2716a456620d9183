using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

// The states: the colossus raises its sword on one beat and strikes on the next.
public sealed partial class HSGuardian
{
    sealed class IdleState : State
    {
        Chop curAct;

        public override void enter(HSGuardian owner, object? param)
        {
            base.enter(owner, param);
            owner.setEnableSword(false);
            curAct = owner.stepActionConfig();
        }

        protected override void onTurn(HSGuardian owner)
        {
            if (!curAct.IsNone) owner.fsm!.changeState(new PrepareState(curAct));
        }
    }

    sealed class PrepareState(Chop chop) : State
    {
        const float swordSoundTime = 1.35f;

        HSGuardianArm[] arms = []; // those that were marked; one may be lost before the state ends

        public override void enter(HSGuardian owner, object? param)
        {
            base.enter(owner, param);
            owner.setEnableSword(true);
            owner.goDark();
            arms = owner.armsOf(chop);
            foreach (var arm in arms) arm.setStatus(BarStatus.attack);
            owner.animation!.Play("prepare" + chop, loops: false).MixTime = .3f;
            SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_XuLi);
            if (owner.stage != Stage.LTwo || chop.Two != SkillTypeTwo.Up) return;
            callBackTimer.addCallBack(swordSoundTime, static () => SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_ChaJian));
            callBackTimer.active();
        }

        public override void exit(HSGuardian owner)
        {
            base.exit(owner);
            foreach (var arm in arms) arm.setStatus(BarStatus.idle);
        }

        protected override void onTurn(HSGuardian owner) => owner.fsm!.changeState(new AttackState(chop));
    }

    /// <summary>Strikes. Lasts as long as the motion of the chop.</summary>
    sealed class AttackState(Chop chop) : State
    {
        readonly Utils.CallBackTimer atkDoneCallBackTimer = new();

        public override void enter(HSGuardian owner, object? param)
        {
            base.enter(owner, param);
            owner.setEnableSword(true);
            owner.addVFXDelayCallBack(callBackTimer, owner.scheduleOf(chop));
            callBackTimer.active();
            owner.doLightSword(chop);
            var motion = owner.animation!.Play("attack" + chop, loops: false);
            motion.MixTime = .1f;
            atkDoneCallBackTimer.addCallBack(motion.Length, () => owner.fsm!.changeState(new IdleState()));
            atkDoneCallBackTimer.active();
        }

        public override void update(HSGuardian owner)
        {
            base.update(owner);
            atkDoneCallBackTimer.timeUpdate(Time.Delta);
        }

        public override void exit(HSGuardian owner)
        {
            base.exit(owner);
            owner.animation!.Play("idle").MixTime = .8f;
        }
    }

    sealed class ChangeStageState : State
    {
        const float changeStageTime = 7;

        public override void enter(HSGuardian owner, object? param)
        {
            base.enter(owner, param);
            SoundController.Instance.SwitchMusic(SoundController.BGMusicEvents.Music_C1_boss03_second);
            owner.animation!.Play("changeStage", loops: false);
            owner.animation.Queue("idle");
            owner.setEnableSword(false);
            foreach (var arm in owner.getWeaknessPoint()) ((HSGuardianArm)arm).setStatus(BarStatus.idle);
            callBackTimer.addCallBack(changeStageTime, () => owner.fsm!.changeState(new IdleState()));
            callBackTimer.active();
        }
    }

    sealed class DeadState : State
    {
        const float swordSoundTime = 3, dieTime = 4.5f;

        public override void enter(HSGuardian owner, object? param)
        {
            base.enter(owner, param);
            owner.canBeAimingAt = false;
            owner.setEnableSword(false);
            owner.stopLightSword();
            owner.goDark();
            owner.animation!.Play("die", loops: false);
            callBackTimer.addCallBack(swordSoundTime, static () => SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_ChaJian));
            callBackTimer.addCallBack(dieTime - swordSoundTime, () => owner.StartRoutine(owner.waitDieModel()));
            callBackTimer.active();
        }
    }

    sealed class GlobalState : BaseState<HSGuardian, HSGEvent>
    {
        public override object? onMessage(HSGuardian owner, HSGEvent innerMsg)
        {
            if (innerMsg.eventID == HSGEvent.ID.onChangeStage) owner.fsm!.changeState(new ChangeStageState());
            else if (innerMsg.eventID == HSGEvent.ID.onDie) owner.fsm!.changeState(new DeadState());
            return null;
        }
    }
}

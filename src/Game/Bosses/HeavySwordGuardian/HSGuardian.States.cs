using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// A beat in which it raises its sword, one on which it strikes, and the time that takes.
public sealed partial class HSGuardian
{
    sealed class IdleState : State
    {
        Chop _curAct;

        public override void enter(HSGuardian owner, object? param)
        {
            base.enter(owner, param);
            owner.setEnableSword(false);
            _curAct = owner.stepActionConfig();
        }

        protected override void onTurn(HSGuardian owner)
        {
            if (!_curAct.IsNone) owner.fsm!.changeState(new PrepareState(_curAct));
        }
    }

    sealed class PrepareState(Chop chop) : State
    {
        const float swordSoundTime = 1.35f;

        HSGuardianArm[] _arms = []; // one of them may be lost meanwhile

        public override void enter(HSGuardian owner, object? param)
        {
            base.enter(owner, param);
            owner.setEnableSword(true);
            owner.goDark();
            _arms = owner.armsOf(chop);
            foreach (var arm in _arms) arm.setStatus(BarStatus.attack);
            owner._animation!.Play("prepare" + chop, loops: false).MixTime = .3f;
            SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_XuLi);
            if (owner.stage != Stage.LTwo || chop.Two != SkillTypeTwo.Up) return;
            _callBackTimer.addCallBack(swordSoundTime, static () => SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_ChaJian));
            _callBackTimer.active();
        }

        public override void exit(HSGuardian owner)
        {
            base.exit(owner);
            foreach (var arm in _arms) arm.setStatus(BarStatus.idle);
        }

        protected override void onTurn(HSGuardian owner) => owner.fsm!.changeState(new AttackState(chop));
    }

    /// It lasts as long as its motion.
    sealed class AttackState(Chop chop) : State
    {
        readonly Utils.CallBackTimer _atkDoneCallBackTimer = new();

        public override void enter(HSGuardian owner, object? param)
        {
            base.enter(owner, param);
            owner.setEnableSword(true);
            owner.addVFXDelayCallBack(_callBackTimer, owner.scheduleOf(chop));
            _callBackTimer.active();
            owner.doLightSword(chop);
            var motion = owner._animation!.Play("attack" + chop, loops: false);
            motion.MixTime = .1f;
            _atkDoneCallBackTimer.addCallBack(motion.Length, () => owner.fsm!.changeState(new IdleState()));
            _atkDoneCallBackTimer.active();
        }

        public override void update(HSGuardian owner)
        {
            base.update(owner);
            _atkDoneCallBackTimer.timeUpdate(Time.Delta);
        }

        public override void exit(HSGuardian owner)
        {
            base.exit(owner);
            owner._animation!.Play("idle").MixTime = .8f;
        }
    }

    sealed class ChangeStageState : State
    {
        const float changeStageTime = 7;

        public override void enter(HSGuardian owner, object? param)
        {
            base.enter(owner, param);
            SoundController.Instance.SwitchMusic(SoundController.BGMusicEvents.Music_C1_boss03_second);
            owner._animation!.Play("changeStage", loops: false);
            owner._animation.Queue("idle");
            owner.setEnableSword(false);
            foreach (var arm in owner.getWeaknessPoint()) ((HSGuardianArm)arm).setStatus(BarStatus.idle);
            _callBackTimer.addCallBack(changeStageTime, () => owner.fsm!.changeState(new IdleState()));
            _callBackTimer.active();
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
            owner._animation!.Play("die", loops: false);
            _callBackTimer.addCallBack(swordSoundTime, static () => SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_ChaJian));
            _callBackTimer.addCallBack(dieTime - swordSoundTime, () => owner.StartRoutine(owner.waitDieModel()));
            _callBackTimer.active();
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

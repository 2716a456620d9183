using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

// States of the colossus, a boss: it raises its sword on one beat and strikes on the next.
public sealed partial class HSGuardian
{
    /// <summary>The colossus waits for the next beat.</summary>
    sealed class IdleState : State
    {
        Chop curAct;

        /// <summary>Makes the sword harmless and selects the next chop.</summary>
        public override void enter(HSGuardian owner, object? param)
        {
            base.enter(owner, param);
            owner.setEnableSword(false);
            curAct = owner.stepActionConfig();
        }

        /// <summary>Starts to prepare the selected chop. If that is none, the colossus stays idle until it loses an arm.</summary>
        protected override void onTurn(HSGuardian owner)
        {
            if (!curAct.IsNone) owner.fsm!.changeState(new PrepareState(curAct));
        }
    }

    /// <summary>The colossus raises its sword until the next beat.</summary>
    sealed class PrepareState(Chop chop) : State
    {
        const float swordSoundTime = 1.35f;

        HSGuardianArm[] arms = []; // those that were marked; one may be lost before the state ends

        /// <summary>
        /// Plays the preparing motion, with a telegraph on the arms that will strike. From now on, the sword hurts the hero if
        /// she touches it, even before the strike.
        /// </summary>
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

        /// <summary>Ends the telegraph.</summary>
        public override void exit(HSGuardian owner)
        {
            base.exit(owner);
            foreach (var arm in arms) arm.setStatus(BarStatus.idle);
        }

        /// <summary>Starts the chop.</summary>
        protected override void onTurn(HSGuardian owner) => owner.fsm!.changeState(new AttackState(chop));
    }

    /// <summary>The colossus strikes, for as long as the motion of the chop lasts.</summary>
    sealed class AttackState(Chop chop) : State
    {
        readonly Utils.CallBackTimer atkDoneCallBackTimer = new();

        /// <summary>Starts the motion of the chop, with its light blades, effects and sounds.</summary>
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

        /// <summary>Called in each frame. Advances the timers for the effects and for the end of the chop.</summary>
        public override void update(HSGuardian owner)
        {
            base.update(owner);
            atkDoneCallBackTimer.timeUpdate(Time.Delta);
        }

        /// <summary>Returns to the idle motion.</summary>
        public override void exit(HSGuardian owner)
        {
            base.exit(owner);
            owner.animation!.Play("idle").MixTime = .8f;
        }
    }

    /// <summary>The colossus has lost its first arm and prepares to fight with the other one.</summary>
    sealed class ChangeStageState : State
    {
        const float changeStageTime = 7;

        /// <summary>Plays the motion for the lost arm, with new music, and is idle again after seven seconds.</summary>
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

    /// <summary>The colossus has lost both arms and dies.</summary>
    sealed class DeadState : State
    {
        const float swordSoundTime = 3, dieTime = 4.5f;

        /// <summary>Plays the colossus' death, and shows its remains in its place afterwards.</summary>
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

    /// <summary>Receives every event, whatever the colossus does.</summary>
    sealed class GlobalState : BaseState<HSGuardian, HSGEvent>
    {
        /// <summary>Reacts to the loss of the first arm, and to the loss of the second, which is the colossus' death. Always returns null.</summary>
        public override object? onMessage(HSGuardian owner, HSGEvent innerMsg)
        {
            if (innerMsg.eventID == HSGEvent.ID.onChangeStage) owner.fsm!.changeState(new ChangeStageState());
            else if (innerMsg.eventID == HSGEvent.ID.onDie) owner.fsm!.changeState(new DeadState());
            return null;
        }
    }
}

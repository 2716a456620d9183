using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

// The ancient guardian, a boss. This part of the class contains its states: both arms prepare on one beat and attack on the next.
public sealed partial class HLSGuardian
{
    bool hasLeft(FSMActionNode node) => !l.isBroken && node.LACTNode != LChopType.none;
    bool hasRight(FSMActionNode node) => !r.isBroken && !node.RACTNode.isNone;

    // Returns the name with which the motions for this chop end.
    string nameOf(LChopType chop) => pattern == Pattern.stay ? "stay" : chop.ToString();

    /// <summary>The guardian waits for the next beat.</summary>
    sealed class IdleState : State
    {
        FSMActionNode curAct;

        /// <summary>Makes the sword harmless, plays the idle motion, and selects the next action of each arm that isn't lost.</summary>
        public override void enter(HLSGuardian owner, object? param)
        {
            base.enter(owner, param);
            owner.setEnableSword(false);
            owner.animation!.StopTrack(HandTrack);
            owner.animation.Play("idle").MixTime = .6f;
            var right = owner.r.isBroken ? HLSActionNodeR.none : owner.r.getAndStepAction(static config => config.actionNodesR);
            curAct = new(owner.l.isBroken ? LChopType.none : owner.l.getAndStepAction(static config => config.actionNodesL), right);
        }

        /// <summary>Starts to prepare the selected actions, or waits for another beat if there are none.</summary>
        protected override void onTurn(HLSGuardian owner) =>
            owner.fsm!.changeState(owner.hasLeft(curAct) || owner.hasRight(curAct) ? new PrepareState(curAct) : new IdleState());
    }

    /// <summary>Both arms prepare until the next beat.</summary>
    sealed class PrepareState(FSMActionNode node) : State
    {
        /// <summary>
        /// Plays the preparing motions, with a telegraph on each arm that will attack. If the left arm will chop, its sword
        /// already hurts the hero.
        /// </summary>
        public override void enter(HLSGuardian owner, object? param)
        {
            base.enter(owner, param);
            float speed = 1 / UserDataManager.Instance.OnTurnDurationScale();
            if (owner.hasLeft(node))
            {
                var motion = owner.animation!.Play("prepare_" + owner.nameOf(node.LACTNode), loops: false);
                (motion.MixTime, motion.Speed) = (.3f, speed);
                owner.show_L_PrepareVFX();
                owner.setEnableSword(true);
            }
            if (owner.hasRight(node))
            {
                var motion = owner.animation!.Play("handPrepare", loops: false, HandTrack);
                (motion.MixTime, motion.Speed) = (.4f, speed);
                startTimer(1, () => owner.show_R_PrepareVFX(node.RACTNode));
            }
            SoundController.Instance.PlaySoundEvent(SoundEvents.Play_YuanGuShouHuZhe_XuLi01);
        }

        /// <summary>Starts the attack.</summary>
        protected override void onTurn(HLSGuardian owner) => owner.fsm!.changeState(new AttackState(node));

        /// <summary>Ends the telegraphs.</summary>
        public override void exit(HLSGuardian owner)
        {
            base.exit(owner);
            owner.stopPrepareVFX();
        }
    }

    /// <summary>Attacks with both arms. Ends 1.5 seconds after the last action of the left arm.</summary>
    sealed class AttackState(FSMActionNode node) : State
    {
        const float restTime = 1.5f;

        readonly Utils.CallBackTimer callBackTimerR = new();

        /// <summary>Starts the actions of both arms.</summary>
        public override void enter(HLSGuardian owner, object? param)
        {
            base.enter(owner, param);
            if (owner.hasRight(node)) attackWithRightArm(owner, node.RACTNode);
            if (owner.hasLeft(node)) chop(owner, node.LACTNode);
            startTimer(restTime, () => owner.fsm!.changeState(new IdleState()));
        }

        // Attacks with the right arm.
        void attackWithRightArm(HLSGuardian owner, HLSActionNodeR right)
        {
            owner.animation!.Play(right.RShootLevel < 0 ? "handGrasp" : "handShoot", loops: false, HandTrack).MixTime = .1f;
            if (right.RShootLevel >= 0) owner.rightArm.playAttackVFX(right.RGravityLevel < 0 ? 0 : 1);
            callBackTimerR.addCallBack(owner.pattern == Pattern.walk ? .6f : 1, () =>
            {
                owner.doShootSkill(right.RShootLevel);
                owner.doGraSkill(right.RGravityLevel);
                if (right.RShootLevel < 0) replay(owner.gravitateATKVFX, 1.5f);
            });
            callBackTimerR.active();
        }

        // Attacks with the left arm.
        void chop(HLSGuardian owner, LChopType chop)
        {
            owner.animation!.Play("attack_" + owner.nameOf(chop), loops: false).MixTime = .1f;
            owner.doLightSwordSkill(chop);
            if (owner.pattern == Pattern.stay) return;
            switch (chop)
            {
                case LChopType.up or LChopType.low: strike(1.15f, .15f, chop == LChopType.up); break;
                case LChopType.up_low:
                    strike(1.1f, .3f, isUp: true);
                    strike(1.3f, .3f, isUp: false);
                    break;
                case LChopType.low_up:
                    strike(1.1f, .3f, isUp: false);
                    strike(1.4f, .26f, isUp: true);
                    break;
            }

            void strike(float wait, float untilShot, bool isUp) => callBackTimer
                .addCallBack(wait, static () => SoundController.Instance.PlaySoundEvent(SoundEvents.Play_YuanGuShouHuZhe_Atk))
                .addCallBack(.5f, () => owner.doHLSwordVFX(isUp))
                .addCallBack(untilShot, () => owner.doHLShootSkill(isUp));
        }

        /// <summary>Called in each frame. Advances the timers that start the actions of both arms.</summary>
        public override void update(HLSGuardian owner)
        {
            callBackTimerR.timeUpdate(Time.Delta);
            base.update(owner);
        }
    }

    /// <summary>The guardian rises out of the ground. If an arm breaks meanwhile, its reaction to that follows afterwards.</summary>
    sealed class StandState : State
    {
        const float PreWaitTime = 4, StandAniTime = 8.5f;

        bool markBroken;

        /// <summary>Lets the guardian rise out of the ground and ends the telegraphs. When it stands, it is idle.</summary>
        public override void enter(HLSGuardian owner, object? param)
        {
            base.enter(owner, param);
            owner.animation!.StopTrack(HandTrack, .5f);
            owner.animation.Play("stand", loops: false).MixTime = .3f;
            owner.setEnableSword(false);
            SoundController.Instance.PlaySoundEvent(SoundEvents.Play_YuanGuShouHuZhe_BaJian);
            foreach (var arm in owner.getWeaknessPoint()) ((HLSGuardianArm)arm).setStatus(BarStatus.idle);
            callBackTimer.addCallBack(PreWaitTime, owner.rise);
            startTimer(StandAniTime - PreWaitTime, () => owner.fsm!.changeState(markBroken ? new BrokenState() : new IdleState()));
        }

        /// <summary>Notes that an arm broke meanwhile, so that the guardian reacts to it when it stands.</summary>
        protected override void onOther(HLSGuardian owner, HLSGEvent innerMsg) => markBroken |= innerMsg.eventID == HLSGEvent.ID.onBroken;

        /// <summary>
        /// Called when the guardian has risen and stands. Starts to move the ground, so that the guardian seems to walk from now
        /// on.
        /// </summary>
        public override void exit(HLSGuardian owner)
        {
            base.exit(owner);
            owner.groundMove();
        }
    }

    /// <summary>The guardian staggers until the next beat, because it has lost an arm.</summary>
    sealed class BrokenState : State
    {
        /// <summary>Plays the motion with which the guardian reacts to the lost arm.</summary>
        public override void enter(HLSGuardian owner, object? param)
        {
            base.enter(owner, param);
            owner.setEnableSword(false);
            owner.animation!.StopTrack(HandTrack, .5f);
            owner.animation.Play(owner.l.isBroken ? "brokenLeft" : "brokenRight", loops: false).MixTime = .1f;
        }

        /// <summary>Returns to idle.</summary>
        protected override void onTurn(HLSGuardian owner) => owner.fsm!.changeState(new IdleState());
    }

    /// <summary>The guardian is dead.</summary>
    sealed class DeadState : State
    {
        /// <summary>Plays the guardian's death and continues the level's script.</summary>
        public override void enter(HLSGuardian owner, object? param)
        {
            base.enter(owner, param);
            owner.doDie();
        }
    }

    /// <summary>Receives every event, whatever the guardian does.</summary>
    sealed class GlobalState : State
    {
        /// <summary>Lets the guardian stand up, die, or react to a lost arm. While it stands up, the reaction to a lost arm is put off.</summary>
        protected override void onOther(HLSGuardian owner, HLSGEvent innerMsg)
        {
            if (innerMsg.eventID == HLSGEvent.ID.onStand) owner.fsm!.changeState(new StandState());
            else if (innerMsg.eventID == HLSGEvent.ID.onDie) owner.fsm!.changeState(new DeadState());
            else if (!owner.fsm!.isInState<StandState>()) owner.fsm.changeState(new BrokenState());
        }
    }
}

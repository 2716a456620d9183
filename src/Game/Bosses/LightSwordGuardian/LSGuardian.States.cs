using static Vorlane.LSGurdianAttackPattern;
using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

// States of the bronze giant, a boss: it prepares on one beat and attacks on the next. Once it has lost an arm, it prepares the next attack as soon
// as one is over, without waiting for a beat.
public sealed partial class LSGuardian
{
    /// <summary>Which arms attack. The names of the motions end like this.</summary>
    enum Arms { Both, Left, Right }

    Arms armsOf(AttackNode node) => stage switch
    {
        Stage.shootTwo => Arms.Left,
        Stage.graviTwo => Arms.Right,
        _ => node.right.isAttack && node.left.isAttack ? Arms.Both : node.right.isAttack ? Arms.Right : Arms.Left,
    };

    /// <summary>The giant waits for the next beat. Once it has lost an arm, it doesn't wait.</summary>
    sealed class IdleState : State
    {
        AttackNode curAtkAct = null!;

        /// <summary>
        /// Plays the idle motion and selects the next attack. Once the giant has lost an arm, starts to prepare that attack at
        /// once.
        /// </summary>
        public override void enter(LSGuardian owner, object? param)
        {
            base.enter(owner, param);
            owner.animation!.Play("idle").MixTime = .5f;
            curAtkAct = owner.getAndStepAction();
            if (owner.stage != Stage.one) onTurn(owner);
        }

        /// <summary>Starts to prepare the selected attack. If neither arm attacks in it, the giant stays idle until it loses an arm.</summary>
        protected override void onTurn(LSGuardian owner)
        {
            if (!curAtkAct.isNothing) owner.fsm!.changeState(new PrepareState(curAtkAct));
        }
    }

    /// <summary>The giant prepares its attack until the next beat.</summary>
    sealed class PrepareState(AttackNode node) : State
    {
        const float GatherTime = .5f;

        readonly Utils.CallBackTimer r_VfxcallBackTimer = new();

        /// <summary>Plays the preparing motion, with a telegraph on each arm that will attack.</summary>
        public override void enter(LSGuardian owner, object? param)
        {
            base.enter(owner, param);
            var arms = owner.armsOf(node);
            owner.animation!.Play("prepare" + arms, loops: false).MixTime = .3f;
            SoundController.Instance.PlaySoundEvent(SoundEvents.Play_YuanGuShouHuZhe_XuLi_Qiu);
            if (arms != Arms.Right)
            {
                owner.leftArm.setStatus(BarStatus.attack);
                startTimer(arms == Arms.Both ? .5f : .6f, () => owner.lPrepareVFX.playLoop(0, null, false));
            }
            if (arms == Arms.Left) return;
            owner.rightArm.setStatus(BarStatus.attack);
            r_VfxcallBackTimer.addCallBack(.5f, () => owner.rPrepareStartVFX.playLoop(0, null, false));
            r_VfxcallBackTimer.addCallBack(GatherTime, () =>
            {
                owner.rPrepareStartVFX.stop();
                owner.rPrepareVFX.playLoop(0, null, false);
            });
            r_VfxcallBackTimer.active();
        }

        /// <summary>Called in each frame. Advances the timers for the effects of both arms.</summary>
        public override void update(LSGuardian owner)
        {
            base.update(owner);
            r_VfxcallBackTimer.timeUpdate(Time.Delta);
        }

        /// <summary>Starts the attack.</summary>
        protected override void onTurn(LSGuardian owner) => owner.fsm!.changeState(new AttackState(node));
    }

    /// <summary>The giant attacks. Then it flies to its next position, or rests and is idle.</summary>
    sealed class AttackState(AttackNode node) : State
    {
        const float RestTime = 4, RestBeforeFlight = 1.5f;

        /// <summary>Plays the attacking motion and schedules the skills of the arms.</summary>
        public override void enter(LSGuardian owner, object? param)
        {
            base.enter(owner, param);
            var arms = owner.armsOf(node);
            owner.animation!.Play("attack" + arms, loops: false).MixTime = .1f;
            owner.animation.Queue("idle");
            if (arms != Arms.Left) callBackTimer.addCallBack(arms == Arms.Both ? .16f : .36f, () => owner.doGraviSkill(node.right.level));
            if (arms != Arms.Right) callBackTimer.addCallBack(arms == Arms.Both ? 1.5f - .16f : .7f, () => owner.doShootSkill(node.left.level));
            if (owner.getNeedMove()) startTimer(RestBeforeFlight, () => owner.fsm!.changeState(new MoveState()));
            else startTimer(RestTime, () => owner.fsm!.changeState(new IdleState()));
        }
    }

    /// <summary>The giant flies to its next position.</summary>
    sealed class MoveState : State
    {
        /// <summary>Starts the flight. The giant is idle when it arrives.</summary>
        public override void enter(LSGuardian owner, object? param)
        {
            base.enter(owner, param);
            var target = owner.getNextMovePos();
            var offset = target - owner.Object.Position2D;
            float moveDuration = offset.Length() / owner.moveSpeed;
            var motion = owner.animation!.Play(offset.X < 0 ? "moveLeft" : "moveRight", loops: false);
            if (moveDuration > 0) motion.Speed = motion.Length / moveDuration;
            owner.doPureMove(target, moveDuration);
            startTimer(moveDuration, () => owner.fsm!.changeState(new IdleState()));
        }
    }

    /// <summary>The giant has lost its first arm and prepares to fight with the other one.</summary>
    sealed class ChangeStageState(bool isR) : State
    {
        const float changeStageTime = 4;

        /// <summary>Plays the motion for the lost arm, with new visuals and music. After four seconds the giant is idle again.</summary>
        public override void enter(LSGuardian owner, object? param)
        {
            base.enter(owner, param);
            owner.animation!.Play("changeStage", loops: false);
            owner.animation.Queue("idle");
            owner.doStageTwoVFX(isR);
            (isR ? owner.rightArm : owner.leftArm).setStatus(BarStatus.idle);
            startTimer(changeStageTime, () =>
            {
                owner.doStageTwoDone(isR);
                owner.fsm!.changeState(new IdleState());
            });
        }
    }

    /// <summary>The giant has lost both arms.</summary>
    sealed class DeadState : State
    {
        /// <summary>Plays the giant's last motion, lets it fly to where it speaks, and continues the level's script.</summary>
        public override void enter(LSGuardian owner, object? param)
        {
            base.enter(owner, param);
            owner.animation!.Play("die", loops: false);
            owner.doDie();
        }
    }

    /// <summary>Receives every event, whatever the giant does.</summary>
    sealed class GlobalState : BaseState<LSGuardian, LocalEvent>
    {
        /// <summary>
        /// Reacts to the loss of an arm. If the other arm is left, the giant fights on with that. If both are lost, the giant is
        /// defeated. Always returns null.
        /// </summary>
        public override object? onMessage(LSGuardian owner, LocalEvent innerMsg)
        {
            if (innerMsg.eventID == EventID.onChangeStage) owner.fsm!.changeState(new ChangeStageState((bool)innerMsg.eventData!));
            else if (innerMsg.eventID == EventID.onDie) owner.fsm!.changeState(new DeadState());
            return null;
        }
    }
}

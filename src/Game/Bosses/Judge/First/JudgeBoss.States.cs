namespace Vorlane;

// The judge of the dead, a boss, in his older version. This part of the class contains his states: idle, preparing, attacking and interrupted.
public sealed partial class JudgeBoss
{
    void ActionHandle(SkillActionData action)
    {
        CurrentActionData = action;
        move.begin(action);
        if (action.animationName.Length > 0) play(action.animationName);
        ZLog.log(action.animationName);
    }

    /// <summary>Base class of the older judge's states, with a method for the beat.</summary>
    abstract class State : BaseState<JudgeBoss, JudgeBossEvent, CommonEvent>
    {
        /// <summary>Logs the name of the state.</summary>
        public override void enter(JudgeBoss owner, object? param)
        {
            base.enter(owner, param);
            App.Current.Journal.Info(GetType().Name + " enter!");
        }

        /// <summary>Calls <see cref="onTurn"/> if the event is the beat. Always returns null.</summary>
        public override object? onMessage(JudgeBoss owner, CommonEvent outerMsg)
        {
            if (outerMsg.eventID == CommonEvent.ID.onTurn) onTurn(owner);
            return null;
        }

        /// <summary>Called on each beat, the moment at which all enemies act.</summary>
        protected abstract void onTurn(JudgeBoss owner);
    }

    /// <summary>The judge waits for the next beat.</summary>
    sealed class IdleState : State
    {
        /// <summary>Starts to prepare a random skill.</summary>
        protected override void onTurn(JudgeBoss owner) => owner.fsm!.changeState(new PrepareState());
    }

    /// <summary>Base class of preparing and attacking. Breaking the judge's shield interrupts both.</summary>
    abstract class SkillState(bool strikes) : State
    {
        /// <summary>Called in each frame. Moves the judge as the current step of his skill demands.</summary>
        public override void update(JudgeBoss owner) => owner.move.update(strikes);

        /// <summary>Stops the current skill.</summary>
        public override void exit(JudgeBoss owner) => owner.CurrentSkillBase!.BreakSkill();

        /// <summary>If the event says that the judge's shield was broken, interrupts him. Always returns null.</summary>
        public override object? onMessage(JudgeBoss owner, JudgeBossEvent innerMsg)
        {
            if (innerMsg.eventID == JudgeBossEvent.ID.OnBroken) owner.fsm!.changeState(new BreakState());
            return null;
        }
    }

    /// <summary>The judge prepares a skill, at least until the next beat.</summary>
    sealed class PrepareState() : SkillState(strikes: false)
    {
        /// <summary>Chooses a random skill and starts to prepare it, with a telegraph.</summary>
        public override void enter(JudgeBoss owner, object? param)
        {
            base.enter(owner, param);
            var skill = owner.SelectSkill();
            owner.myHealth!.setStatus(StatusBar.BarStatus.attack, canBeStopped: owner.isWriting);
            skill.Prepare();
        }

        /// <summary>Stops the preparation and ends the telegraph.</summary>
        public override void exit(JudgeBoss owner)
        {
            base.exit(owner);
            owner.myHealth!.setStatus(StatusBar.BarStatus.idle);
        }

        /// <summary>Starts the attack if the preparation is over. Otherwise waits for the next beat.</summary>
        protected override void onTurn(JudgeBoss owner)
        {
            if (owner.PrepareEnd) owner.fsm!.changeState(new AttackState());
        }
    }

    /// <summary>The judge attacks, at least until the next beat.</summary>
    sealed class AttackState() : SkillState(strikes: true)
    {
        /// <summary>Starts the attack of the current skill.</summary>
        public override void enter(JudgeBoss owner, object? param)
        {
            base.enter(owner, param);
            owner.CurrentSkillBase!.Fire();
        }

        /// <summary>Returns to idle if the skill is over. Otherwise waits for the next beat.</summary>
        protected override void onTurn(JudgeBoss owner)
        {
            if (owner.SkillEnd) owner.fsm!.changeState(new IdleState());
        }
    }

    /// <summary>The judge was interrupted, and does nothing until the next beat. He also skips the next of his marked positions.</summary>
    sealed class BreakState : State
    {
        /// <summary>Removes the judge's words and his beam, and plays the motion of the interruption.</summary>
        public override void enter(JudgeBoss owner, object? param)
        {
            base.enter(owner, param);
            owner.DoBroken();
            owner.move.GetRandomTargetPoint();
        }

        /// <summary>Returns to idle.</summary>
        protected override void onTurn(JudgeBoss owner) => owner.fsm!.changeState(new IdleState());
    }

    sealed class DeadState : BaseState<JudgeBoss, JudgeBossEvent, CommonEvent>;

    sealed class GlobalState : BaseState<JudgeBoss, JudgeBossEvent, CommonEvent>;
}

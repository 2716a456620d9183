namespace Vorlane;

// The states: idle, preparing, attacking; each beat leads to the next. Also how he moves during a skill.
public sealed partial class JudgeBoss
{
    void ActionHandle(SkillActionData action)
    {
        CurrentActionData = action;
        move.begin(action);
        if (action.animationName.Length > 0) play(action.animationName);
        ZLog.log(action.animationName);
    }

    abstract class State : BaseState<JudgeBoss, JudgeBossEvent, CommonEvent>
    {
        public override void enter(JudgeBoss owner, object? param)
        {
            base.enter(owner, param);
            App.Current.Journal.Info(GetType().Name + " enter!");
        }

        public override object? onMessage(JudgeBoss owner, CommonEvent outerMsg)
        {
            if (outerMsg.eventID == CommonEvent.ID.onTurn) onTurn(owner);
            return null;
        }

        protected abstract void onTurn(JudgeBoss owner);
    }

    sealed class IdleState : State
    {
        protected override void onTurn(JudgeBoss owner) => owner.fsm!.changeState(new PrepareState());
    }

    /// <summary>Base class of preparing and attacking. Breaking his shield interrupts both.</summary>
    abstract class SkillState(bool strikes) : State
    {
        public override void update(JudgeBoss owner) => owner.move.follow(strikes);
        public override void exit(JudgeBoss owner) => owner.CurrentSkillBase!.BreakSkill();

        public override object? onMessage(JudgeBoss owner, JudgeBossEvent innerMsg)
        {
            if (innerMsg.eventID == JudgeBossEvent.ID.OnBroken) owner.fsm!.changeState(new BreakState());
            return null;
        }
    }

    sealed class PrepareState() : SkillState(strikes: false)
    {
        public override void enter(JudgeBoss owner, object? param)
        {
            base.enter(owner, param);
            var skill = owner.SelectSkill();
            owner.myHealth!.setStatus(StatusBar.BarStatus.attack, canBeStopped: owner.isWriting);
            skill.Prepare();
        }

        public override void exit(JudgeBoss owner)
        {
            base.exit(owner);
            owner.myHealth!.setStatus(StatusBar.BarStatus.idle);
        }

        protected override void onTurn(JudgeBoss owner)
        {
            if (owner.PrepareEnd) owner.fsm!.changeState(new AttackState());
        }
    }

    sealed class AttackState() : SkillState(strikes: true)
    {
        public override void enter(JudgeBoss owner, object? param)
        {
            base.enter(owner, param);
            owner.CurrentSkillBase!.Fire();
        }

        protected override void onTurn(JudgeBoss owner)
        {
            if (owner.SkillEnd) owner.fsm!.changeState(new IdleState());
        }
    }

    /// <summary>The judge was interrupted. He also skips the next of his marked positions.</summary>
    sealed class BreakState : State
    {
        public override void enter(JudgeBoss owner, object? param)
        {
            base.enter(owner, param);
            owner.DoBroken();
            owner.move.GetRandomTargetPoint();
        }

        protected override void onTurn(JudgeBoss owner) => owner.fsm!.changeState(new IdleState());
    }

    sealed class DeadState : BaseState<JudgeBoss, JudgeBossEvent, CommonEvent>;

    sealed class GlobalState : BaseState<JudgeBoss, JudgeBossEvent, CommonEvent>;
}

namespace Vorlane.SwordMaster;

/// <summary>Events for the sword master's state machine.</summary>
public enum LocalEvent { onTurn, onAttackEnd, onBroken }

public sealed partial class SwordMaster
{
    /// <summary>In the first stage the master waits for a beat before he prepares the next attack; later he prepares at once.</summary>
    sealed class IdleState : BaseState<SwordMaster, LocalEvent>
    {
        public override void enter(SwordMaster owner, object? param)
        {
            base.enter(owner, param);
            owner.doIdle();
            if (owner.stage != Stage.one) owner.fsm!.changeState(new PrepareState());
        }

        public override object? onMessage(SwordMaster owner, LocalEvent message)
        {
            if (message == LocalEvent.onTurn && owner.getAttackNode().Length > 0) owner.fsm!.changeState(new PrepareState());
            return null;
        }
    }

    sealed class PrepareState : BaseState<SwordMaster, LocalEvent>
    {
        public override void enter(SwordMaster owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(StatusBar.BarStatus.attack, owner.canBeBroken);
            owner.doPrepare();
        }

        public override void exit(SwordMaster owner)
        {
            base.exit(owner);
            owner.myHealth!.setStatus(StatusBar.BarStatus.idle);
        }

        public override object? onMessage(SwordMaster owner, LocalEvent message)
        {
            if (message == LocalEvent.onTurn) owner.fsm!.changeState(new AttackState());
            else if (message == LocalEvent.onBroken) owner.fsm!.changeState(new InterruptState());
            return null;
        }
    }

    sealed class AttackState : BaseState<SwordMaster, LocalEvent>
    {
        public override void enter(SwordMaster owner, object? param)
        {
            base.enter(owner, param);
            owner.doAttack();
        }

        public override object? onMessage(SwordMaster owner, LocalEvent message)
        {
            if (message == LocalEvent.onAttackEnd) owner.fsm!.changeState(new IdleState());
            else if (message == LocalEvent.onBroken) owner.fsm!.changeState(new InterruptState());
            return null;
        }
    }

    sealed class InterruptState : BaseState<SwordMaster, LocalEvent>
    {
        public override void enter(SwordMaster owner, object? param)
        {
            base.enter(owner, param);
            owner.doInterrupt();
        }
    }

    /// <summary>The master is defeated, and only does what the script wants.</summary>
    sealed class StoryState : BaseState<SwordMaster, LocalEvent>
    {
        public override void enter(SwordMaster owner, object? param)
        {
            base.enter(owner, param);
            owner.doStory();
        }
    }
}

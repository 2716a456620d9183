namespace Vorlane.SwordMaster;

/// <summary>Events for the sword master's state machine: the beat, the end of his attack, and an interruption by damage.</summary>
public enum LocalEvent { onTurn, onAttackEnd, onBroken }

// The sword master, a boss. This part of the class contains his states: idle, preparing, attacking, interrupted and defeated.
public sealed partial class SwordMaster
{
    /// <summary>The master waits for the next beat. After the first stage of the fight he doesn't wait.</summary>
    sealed class IdleState : BaseState<SwordMaster, LocalEvent>
    {
        /// <summary>
        /// Selects the next attack. In the first stage of the fight, the master prepares it on the next beat, in later stages at
        /// once.
        /// </summary>
        public override void enter(SwordMaster owner, object? param)
        {
            base.enter(owner, param);
            owner.doIdle();
            if (owner.stage != Stage.one) owner.fsm!.changeState(new PrepareState());
        }

        /// <summary>On the beat, starts to prepare the next attack. Does nothing if that attack contains no skills. Always returns null.</summary>
        public override object? onMessage(SwordMaster owner, LocalEvent message)
        {
            if (message == LocalEvent.onTurn && owner.getAttackNode().Length > 0) owner.fsm!.changeState(new PrepareState());
            return null;
        }
    }

    /// <summary>The master prepares his attack until the next beat.</summary>
    sealed class PrepareState : BaseState<SwordMaster, LocalEvent>
    {
        /// <summary>Shows the telegraph and prepares the skills of the attack.</summary>
        public override void enter(SwordMaster owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(StatusBar.BarStatus.attack, owner.canBeBroken);
            owner.doPrepare();
        }

        /// <summary>Ends the telegraph.</summary>
        public override void exit(SwordMaster owner)
        {
            base.exit(owner);
            owner.myHealth!.setStatus(StatusBar.BarStatus.idle);
        }

        /// <summary>Attacks on the beat, or lets the master stagger if damage has interrupted him. Always returns null.</summary>
        public override object? onMessage(SwordMaster owner, LocalEvent message)
        {
            if (message == LocalEvent.onTurn) owner.fsm!.changeState(new AttackState());
            else if (message == LocalEvent.onBroken) owner.fsm!.changeState(new InterruptState());
            return null;
        }
    }

    /// <summary>The master attacks until all skills of the attack are over.</summary>
    sealed class AttackState : BaseState<SwordMaster, LocalEvent>
    {
        /// <summary>Starts the attack.</summary>
        public override void enter(SwordMaster owner, object? param)
        {
            base.enter(owner, param);
            owner.doAttack();
        }

        /// <summary>
        /// Returns to idle at the end of the attack, or lets the master stagger if damage has interrupted him. Always returns
        /// null.
        /// </summary>
        public override object? onMessage(SwordMaster owner, LocalEvent message)
        {
            if (message == LocalEvent.onAttackEnd) owner.fsm!.changeState(new IdleState());
            else if (message == LocalEvent.onBroken) owner.fsm!.changeState(new InterruptState());
            return null;
        }
    }

    /// <summary>The master was interrupted and staggers.</summary>
    sealed class InterruptState : BaseState<SwordMaster, LocalEvent>
    {
        /// <summary>Stops the attack. The master is idle again when he has staggered.</summary>
        public override void enter(SwordMaster owner, object? param)
        {
            base.enter(owner, param);
            owner.doInterrupt();
        }
    }

    /// <summary>The master is defeated, and only does what the level's script wants.</summary>
    sealed class StoryState : BaseState<SwordMaster, LocalEvent>
    {
        /// <summary>
        /// Stops his skills and continues the level's script. An attack with lightSword or heavySword that has begun still goes
        /// on.
        /// </summary>
        public override void enter(SwordMaster owner, object? param)
        {
            base.enter(owner, param);
            owner.doStory();
        }
    }
}

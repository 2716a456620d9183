namespace Vorlane;

/// <summary>Messages to the state machine of the hero's actions: she is to die, to move to the requested destination, or to stand (idle).</summary>
public enum HeroEvent { die, move, idle }

/// <summary>The states of the hero's actions: idle, moving and dead. Her animation has its own states: see HeroAni.</summary>
public static class HeroFSM
{
    /// <summary>The hero stands, or is carried by a sword that she rides.</summary>
    public sealed class IdleState : BaseState<Hero, HeroEvent>
    {
        /// <summary>Starts the animation of standing.</summary>
        public override void enter(Hero owner, object? param)
        {
            base.enter(owner, param);
            owner.doIdle();
        }

        /// <summary>Changes to MoveState for the message move, and ignores others. Always returns null.</summary>
        public override object? onMessage(Hero owner, HeroEvent innerMsg)
        {
            if (innerMsg == HeroEvent.move) owner.fsm!.changeState(new MoveState());
            return null;
        }
    }

    /// <summary>The hero moves to a requested destination.</summary>
    public sealed class MoveState : BaseState<Hero, HeroEvent>
    {
        /// <summary>Starts the requested movement.</summary>
        public override void enter(Hero owner, object? param)
        {
            base.enter(owner, param);
            owner.doMove();
        }

        /// <summary>
        /// Changes to IdleState for the message idle. For the message move, starts the new movement instead of the current one.
        /// Always returns null.
        /// </summary>
        public override object? onMessage(Hero owner, HeroEvent innerMsg)
        {
            if (innerMsg == HeroEvent.idle) owner.fsm!.changeState(new IdleState());
            else if (innerMsg == HeroEvent.move)
            {
                ZLog.log("Hero move->move");
                owner.doStop();
                owner.doMove();
            }
            return null;
        }
    }

    /// <summary>The hero is dead. Lasts until she is revived.</summary>
    public sealed class DeadState : BaseState<Hero, HeroEvent>
    {
        /// <summary>Shows the hero's death. Then a talisman revives her, or the level ends.</summary>
        public override void enter(Hero owner, object? param)
        {
            base.enter(owner, param);
            owner.doDie();
        }
    }

    /// <summary>Receives each message after the current state, so that the hero can die in any state.</summary>
    public sealed class GlobalState : BaseState<Hero, HeroEvent>
    {
        /// <summary>Changes to DeadState for the message die, unless the hero is dead already. Always returns null.</summary>
        public override object? onMessage(Hero owner, HeroEvent innerMsg)
        {
            if (innerMsg == HeroEvent.die && !owner.fsm!.isInState<DeadState>()) owner.fsm.changeState(new DeadState());
            return null;
        }
    }
}

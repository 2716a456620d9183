namespace Vorlane;

/// <summary>Messages to the state machine of the hero's actions: she dies, moves to a requested destination, or stands (idle).</summary>
public enum HeroEvent { die, move, idle }

/// <summary>The states of the hero's actions: idle, moving and dead. Her animation has its own states: see HeroAni.</summary>
public static class HeroFSM
{
    /// <summary>The hero stands, or rides a sword.</summary>
    public sealed class IdleState : BaseState<Hero, HeroEvent>
    {
        /// <summary>Shows the hero standing.</summary>
        public override void enter(Hero owner, object? param)
        {
            base.enter(owner, param);
            owner.doIdle();
        }

        /// <summary>Starts to move when that is requested.</summary>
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

        /// <summary>Stops, or starts again with a new destination.</summary>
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
        /// <summary>Shows the hero's death and ends the level, unless a talisman revives her.</summary>
        public override void enter(Hero owner, object? param)
        {
            base.enter(owner, param);
            owner.doDie();
        }
    }

    /// <summary>Lets the hero die from any state.</summary>
    public sealed class GlobalState : BaseState<Hero, HeroEvent>
    {
        /// <summary>Changes to the dead state, unless the hero is dead already.</summary>
        public override object? onMessage(Hero owner, HeroEvent innerMsg)
        {
            if (innerMsg == HeroEvent.die && !owner.fsm!.isInState<DeadState>()) owner.fsm.changeState(new DeadState());
            return null;
        }
    }
}

namespace Vorlane;

public enum HeroEvent { die, move, idle }

/// <summary>States of the hero's actions. Her animation has a state machine of its own: see HeroAni.</summary>
public static class HeroFSM
{
    public sealed class IdleState : BaseState<Hero, HeroEvent>
    {
        public override void enter(Hero owner, object? param)
        {
            base.enter(owner, param);
            owner.doIdle();
        }

        public override object? onMessage(Hero owner, HeroEvent innerMsg)
        {
            if (innerMsg == HeroEvent.move) owner.fsm!.changeState(new MoveState());
            return null;
        }
    }

    public sealed class MoveState : BaseState<Hero, HeroEvent>
    {
        public override void enter(Hero owner, object? param)
        {
            base.enter(owner, param);
            owner.doMove();
        }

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

    /// <summary>Lasts until the hero is revived.</summary>
    public sealed class DeadState : BaseState<Hero, HeroEvent>
    {
        public override void enter(Hero owner, object? param)
        {
            base.enter(owner, param);
            owner.doDie();
        }
    }

    public sealed class GlobalState : BaseState<Hero, HeroEvent>
    {
        public override object? onMessage(Hero owner, HeroEvent innerMsg)
        {
            if (innerMsg == HeroEvent.die && !owner.fsm!.isInState<DeadState>()) owner.fsm.changeState(new DeadState());
            return null;
        }
    }
}

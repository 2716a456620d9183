namespace Vorlane;

public enum HeroEvent { die, move, idle }

/// What the hero is about: one thing at a time. Her looks have a machine of their own.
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

    /// She stays here until she is revived.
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

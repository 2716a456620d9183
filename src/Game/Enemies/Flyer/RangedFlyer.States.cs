using static Vorlane.StatusBar;

namespace Vorlane;

// The states: a beat of rest, a beat in which the flyer spreads its swords, the volley, and the flight to the next place.
public sealed partial class RangedFlyer
{
    sealed class IdleState : State
    {
        public override void enter(RangedFlyer owner, object? param)
        {
            base.enter(owner, param);
            owner.animation!.Queue("1.idle");
            owner.myHealth!.setStatus(BarStatus.charge);
        }

        protected override void onTurn(RangedFlyer owner) => owner.fsm!.changeState(new PrepareState());
    }

    sealed class PrepareState : TelegraphState
    {
        public override void enter(RangedFlyer owner, object? param)
        {
            base.enter(owner, param);
            ZLog.log(owner.Object.Name, "doPrepare");
            owner.animation!.Play("2.ready");
        }

        // Empty because the volley ends the telegraph when it is fired.
        protected override void endWindUp(RangedFlyer owner) { }

        protected override void onTurn(RangedFlyer owner) => owner.fsm!.changeState(new AttackState());
    }

    sealed class AttackState : State
    {
        public override void enter(RangedFlyer owner, object? param)
        {
            base.enter(owner, param);
            owner.doAttack(null, diffLevelScale: true);
            owner.myHealth!.setStatus(BarStatus.charge);
        }

        protected override void onAttackEnd(RangedFlyer owner) => owner.fsm!.changeState(owner.inBlicking ? owner.restState() : new MoveState());
    }

    sealed class MoveState : State
    {
        public override void enter(RangedFlyer owner, object? param)
        {
            base.enter(owner, param);
            if (owner.movesFreely) owner.doYujianDetectTarget();
            else owner.doMoveNextPos();
        }

        public override void exit(RangedFlyer owner)
        {
            base.exit(owner);
            owner.cancelYujianDetectTarget();
        }

        protected override void onMoveEnd(RangedFlyer owner)
        {
            if (!owner.movesFreely) owner.fsm!.changeState(owner.restState());
        }

        protected override void onTurn(RangedFlyer owner)
        {
            if (owner.movesFreely) owner.fsm!.changeState(new PrepareState());
        }
    }
}

using static Vorlane.StatusBar;

namespace Vorlane;

// This part of RangedFlyer: its states. A beat of rest, a beat in which the flyer spreads its swords, the volley, and the flight to the next place.
public sealed partial class RangedFlyer
{
    /// <summary>The flyer rests until the next beat.</summary>
    sealed class IdleState : State
    {
        /// <summary>Plays the idle motion.</summary>
        public override void enter(RangedFlyer owner, object? param)
        {
            base.enter(owner, param);
            owner.animation!.Queue("1.idle");
            owner.myHealth!.setStatus(BarStatus.charge);
        }

        /// <summary>Prepares the next volley.</summary>
        protected override void onTurn(RangedFlyer owner) => owner.fsm!.changeState(new PrepareState());
    }

    /// <summary>The flyer spreads its swords until the next beat. A hit cancels the volley.</summary>
    sealed class PrepareState : TelegraphState
    {
        /// <summary>Warns of the volley and spreads the swords.</summary>
        public override void enter(RangedFlyer owner, object? param)
        {
            base.enter(owner, param);
            ZLog.log(owner.Object.Name, "doPrepare");
            owner.animation!.Play("2.ready");
        }

        /// <summary>Does nothing: the warning lasts until the volley is fired.</summary>
        protected override void endWindUp(RangedFlyer owner) { }

        /// <summary>Fires the volley.</summary>
        protected override void onTurn(RangedFlyer owner) => owner.fsm!.changeState(new AttackState());
    }

    /// <summary>The flyer fires its volley.</summary>
    sealed class AttackState : State
    {
        /// <summary>Starts the volley. The flyer aims at the hero, or at a random target if there are several. param isn't used.</summary>
        public override void enter(RangedFlyer owner, object? param)
        {
            base.enter(owner, param);
            owner.doAttack(null, diffLevelScale: true);
            owner.myHealth!.setStatus(BarStatus.charge);
        }

        /// <summary>Sends the flyer to its next place after the volley. If it is dodging a stroke, it rests instead.</summary>
        protected override void onAttackEnd(RangedFlyer owner) =>
            owner.fsm!.changeState(owner.inBlicking ? owner.createRestState() : new MoveState());
    }

    /// <summary>The flyer moves to its next place, or keeps away from the hero for a beat.</summary>
    sealed class MoveState : State
    {
        /// <summary>Starts the flight, or starts to watch the distance to the hero.</summary>
        public override void enter(RangedFlyer owner, object? param)
        {
            base.enter(owner, param);
            if (owner.movesFreely) owner.doYujianDetectTarget();
            else owner.doMoveNextPos();
        }

        /// <summary>Stops watching the distance to the hero.</summary>
        public override void exit(RangedFlyer owner)
        {
            base.exit(owner);
            owner.cancelYujianDetectTarget();
        }

        /// <summary>
        /// Called at the end of the flight: the flyer rests, or prepares its next volley if it is enraged. Does nothing for a
        /// flyer that keeps away from the hero.
        /// </summary>
        protected override void onMoveEnd(RangedFlyer owner)
        {
            if (!owner.movesFreely) owner.fsm!.changeState(owner.createRestState());
        }

        /// <summary>
        /// Called on the beat. A flyer that keeps away from the hero prepares its next volley now. Others ignore the beat until
        /// they have arrived at their next place.
        /// </summary>
        protected override void onTurn(RangedFlyer owner)
        {
            if (owner.movesFreely) owner.fsm!.changeState(new PrepareState());
        }
    }
}

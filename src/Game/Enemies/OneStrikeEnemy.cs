namespace Vorlane;

/// <summary>
/// Base class of enemies that attack only once: they ignore the beat, wait for a while, approach the target, attack, and
/// disappear.
/// </summary>
public abstract class OneStrikeEnemy : BeatEnemy<OneStrikeEnemy>
{
    const EnemyEvent.ID BeginMove = EnemyEvent.ID.firstCustom;

    // How much of the attack range is used, so that the target is surely within it.
    const float WellWithin = .95f;

    [Authored] readonly float _MoveDelay = 1.5f;
    [Authored] readonly BaseWeapon _Weapon = null!;

    /// <summary>
    /// Before: seconds of warning before the blow. Blow: seconds for which the weapon hurts. After: seconds until the enemy
    /// disappears.
    /// </summary>
    protected abstract (float Before, float Blow, float After) durations { get; }

    /// <summary>Returns true if the target is near enough for the attack.</summary>
    public abstract bool isTargetInAttackRange(BaseActor target);

    /// <summary>True if the enemy attacks as soon as it has reached its target, false if it waits again first.</summary>
    protected abstract bool attacksOnArrival { get; }

    /// <summary>Puts the enemy into play with its weapon.</summary>
    public override void init()
    {
        equip(_Weapon);
        base.init();
    }

    /// <summary>Always false: these enemies ignore the beat.</summary>
    protected override bool actsOnBeat => false;

    /// <summary>Always false: these enemies squeeze into gaps between others instead of queuing.</summary>
    protected override bool queues => false;

    /// <summary>Creates the state of rest.</summary>
    protected override State createRestState() => new IdleState();

    /// <summary>The enemy waits for some seconds before it moves or attacks.</summary>
    sealed class IdleState : State
    {
        /// <summary>Plays the idle motion and starts the wait.</summary>
        public override void enter(OneStrikeEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.animation!.Play("idle");
            owner.startLookAt();
            owner.StartRoutine(CoWait(owner));
        }

        static IEnumerator<Wait> CoWait(OneStrikeEnemy owner)
        {
            yield return Wait.Seconds(owner._MoveDelay);
            owner.sendEvent(BeginMove);
        }

        /// <summary>Handles the end of the wait: attacks a target within reach, otherwise moves towards it. Ignores all other events.</summary>
        protected override void onOther(OneStrikeEnemy owner, EnemyEvent innerMsg)
        {
            if (innerMsg.eventID != BeginMove || owner.getOneTarget() is not { } target) return;
            owner.fsm!.changeState(owner.isTargetInAttackRange(target) ? new AttackState() : new MoveState());
        }
    }

    /// <summary>The enemy moves towards its target.</summary>
    sealed class MoveState : State
    {
        /// <summary>Starts one step to a free position beside the target. If there is none, the move ends at once.</summary>
        public override void enter(OneStrikeEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.stopLookAt();
            owner.animation!.Play("run");
            if (owner.getOneTarget() is not { } target
                || owner.findAttackPosition(target, owner.mainConfig.attackRange * WellWithin) is not { } position
                || !owner.setPath(owner.getFootPos(), position, 1)) owner.sendEvent(EnemyEvent.ID.onMoveEnd);
            else if (owner.goesRoundTarget()) owner.moveAbility!.stepTotal("");
            else owner.moveAbility!.step("");
        }

        /// <summary>Attacks if this kind attacks on arrival and the target is within reach, otherwise waits again.</summary>
        protected override void onMoveEnd(OneStrikeEnemy owner) => owner.fsm!.changeState(
            owner.attacksOnArrival && owner.getOneTarget() is { } target && owner.isTargetInAttackRange(target)
                ? new AttackState() : new IdleState());
    }

    /// <summary>The enemy's only attack.</summary>
    sealed class AttackState : State
    {
        /// <summary>Turns the enemy to its target and starts the attack, with its warning.</summary>
        public override void enter(OneStrikeEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.stopLookAt();
            owner.UpdateFace();
            owner.StartRoutine(CoStrike(owner));
        }

        static IEnumerator<Wait> CoStrike(OneStrikeEnemy owner)
        {
            var (before, duration, after) = owner.durations;
            owner.animation!.Play("onlyStrike", loops: false);
            owner.animation.Queue("idle");
            owner.telegraphAttack(before);
            yield return Wait.Seconds(before);
            owner.endTelegraph();
            yield return owner.StartRoutine(CoStrikeWith(owner._Weapon, duration));
            if (after > 0) yield return Wait.Seconds(after);
            owner.sendEvent(EnemyEvent.ID.onAttackEnd);
        }

        /// <summary>Lets the enemy die.</summary>
        protected override void onAttackEnd(OneStrikeEnemy owner) => owner.fsm!.changeState(new DeadState());
    }
}

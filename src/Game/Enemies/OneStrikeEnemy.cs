namespace Vorlane;

/// <summary>Base class of enemies that ignore the beat: they wait for a while, approach the target, attack once, and disappear.</summary>
public abstract class OneStrikeEnemy : BeatEnemy<OneStrikeEnemy>
{
    const EnemyEvent.ID BeginMove = EnemyEvent.ID.ofFamily;

    // How much of the attack range is used, so that the target is surely within it.
    const float WellWithin = .95f;

    [Authored] readonly float _MoveDelay = 1.5f;
    [Authored] readonly BaseWeapon _Weapon = null!;

    /// <summary>Seconds before the attack, of the attack itself, and after it.</summary>
    protected abstract (float Before, float Blow, float After) times { get; }

    public abstract bool isTargetInAttackRange(BaseActor target);

    /// <summary>True if the enemy attacks as soon as it has reached its target, false if it waits again first.</summary>
    protected abstract bool strikesOnArrival { get; }

    public override void init()
    {
        equip(_Weapon);
        base.init();
    }

    protected override bool actsOnBeat => false;
    protected override bool queues => false;
    protected override State restState() => new IdleState();

    sealed class IdleState : State
    {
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

        protected override void onOther(OneStrikeEnemy owner, EnemyEvent innerMsg)
        {
            if (innerMsg.eventID != BeginMove || owner.getOneTarget() is not { } target) return;
            owner.fsm!.changeState(owner.isTargetInAttackRange(target) ? new AttackState() : new MoveState());
        }
    }

    sealed class MoveState : State
    {
        public override void enter(OneStrikeEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.stopLookAt();
            owner.animation!.Play("run");
            if (owner.getOneTarget() is not { } target || owner.findAttackPosition(target, owner.mainConfig.attackRange * WellWithin) is not { } place
                || !owner.setPath(owner.getFootPos(), place, 1)) owner.sendEvent(EnemyEvent.ID.onMoveEnd);
            else if (owner.goesRoundTarget()) owner.moveAbility!.stepTotal("");
            else owner.moveAbility!.step("");
        }

        protected override void onMoveEnd(OneStrikeEnemy owner) => owner.fsm!.changeState(
            owner.strikesOnArrival && owner.getOneTarget() is { } target && owner.isTargetInAttackRange(target)
                ? new AttackState() : new IdleState());
    }

    sealed class AttackState : State
    {
        public override void enter(OneStrikeEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.stopLookAt();
            owner.UpdateFace();
            owner.StartRoutine(CoStrike(owner));
        }

        static IEnumerator<Wait> CoStrike(OneStrikeEnemy owner)
        {
            var (before, blow, after) = owner.times;
            owner.animation!.Play("onlyStrike", loops: false);
            owner.animation.Queue("idle");
            owner.telegraphAttack(before);
            yield return Wait.Seconds(before);
            owner.endTelegraph();
            yield return owner.StartRoutine(CoStrikeWith(owner._Weapon, blow));
            if (after > 0) yield return Wait.Seconds(after);
            owner.sendEvent(EnemyEvent.ID.onAttackEnd);
        }

        protected override void onAttackEnd(OneStrikeEnemy owner) => owner.fsm!.changeState(new DeadState());
    }
}

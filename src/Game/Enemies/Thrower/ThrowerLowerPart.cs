using static Vorlane.StatusBar;

namespace Vorlane;

/// <summary>
/// A stone tortoise that throwers ride on. It snaps at a target that comes near, or creeps up to it first. It falls to pieces when the
/// hero touches it.
/// </summary>
public sealed class ThrowerLowerPart : ChaseEnemy<ThrowerLowerPart>
{
    const float SnapTime = 1, DieTime = .3f;

    [Authored] readonly BaseWeapon claw = null!;

    // Where the tortoise returns to after an attack.
    Vector2 home;

    bool isTargetInAttackRange(BaseActor? target) => isWithin(mainConfig.attackRange, target);
    bool isWithin(float range, BaseActor? target) => target.Exists() && Vector2.Distance(target.getFootPos(), getFootPos()) < range;

    public override void init()
    {
        equip(claw);
        base.init();
        home = getFootPos();
    }

    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.owner is Hero) doDie();
    }

    protected override State restState() => new IdleState();
    protected override bool canBeInterrupted => false;
    protected override State chaseState() => new MoveForwardState();

    // Takes one step along the path. If there is none, the end of the move is reported at once.
    void creep(bool hasPath)
    {
        stopLookAt();
        animation!.Play("run");
        if (hasPath) moveAbility!.step("");
        else sendEvent(EnemyEvent.ID.onMoveEnd);
    }

    /// <summary>Takes one step along the path home.</summary>
    public void doMoveBack()
    {
        ZLog.log(" dog move back");
        var range = game.levelManager.getLevelMeleeDogMovebackRange();
        if (range.X == range.Y) ZLog.warn("level", $"{game.levelManager.curLevelIdx}", "meleedog move range error. use (inf,+inf) instead");
        creep(setPath(getFootPos(), home, 1));
    }

    protected override IEnumerator<Wait> CoDie()
    {
        activeCollision(false);
        return CoPlayDeath(VFXType.EnemyDeath, DieTime, SoundController.SoundEvents.Play_Monster_Sfx_Die);
    }

    sealed class IdleState : RestState
    {
        bool haveRest;

        protected override void onTurn(ThrowerLowerPart owner)
        {
            if (haveRest) owner.fsm!.changeState(new MoveForwardState());
            else if (owner.isTargetInAttackRange(owner.getOneTarget()))
            {
                owner.animation!.Play("toPrepare", loops: false);
                owner.animation.Queue("prepare");
                owner.telegraphAttack();
            }
            haveRest = true;
        }

        // The telegraph is shown if a target is in reach, also if it has come there after the tortoise drew in its head: it is attacked on the
        // next beat.
        public override void update(ThrowerLowerPart owner)
        {
            bool willSnap = haveRest && owner.isTargetInAttackRange(owner.getOneTarget());
            owner.myHealth!.setStatus(willSnap ? BarStatus.attack : BarStatus.idle);
        }

        public override void exit(ThrowerLowerPart owner)
        {
            base.exit(owner);
            owner.endTelegraph();
        }
    }

    sealed class MoveForwardState : State
    {
        public override void enter(ThrowerLowerPart owner, object? param)
        {
            base.enter(owner, param);
            if (owner.isTargetInAttackRange(owner.getOneTarget()))
            {
                owner.fsm!.changeState(new AttackState());
                return;
            }
            bool hasPath = (!owner.isChaseModel || owner.detectTarget()) && owner.setPath();
            var config = owner.mainConfig;
            if (hasPath && owner.isWithin(config.attackRange + config.stepRange, owner.getOneTarget()))
                owner.telegraphAttack(config.stepRange / config.masureParam);
            owner.creep(hasPath);
        }

        protected override void onMoveEnd(ThrowerLowerPart owner) =>
            owner.fsm!.changeState(owner.isTargetInAttackRange(owner.getOneTarget()) ? new AttackState() : new IdleState());

        public override void exit(ThrowerLowerPart owner)
        {
            base.exit(owner);
            owner.endTelegraph();
        }
    }

    sealed class AttackState : State
    {
        public override void enter(ThrowerLowerPart owner, object? param)
        {
            base.enter(owner, param);
            owner.UpdateFace();
            owner.StartRoutine(CoSnap(owner));
        }

        static IEnumerator<Wait> CoSnap(ThrowerLowerPart owner)
        {
            owner.animation!.Play("strike", loops: false).MixTime = .05f;
            yield return owner.StartRoutine(CoStrikeWith(owner.claw, SnapTime));
            owner.sendEvent(EnemyEvent.ID.onAttackEnd);
        }

        protected override void onAttackEnd(ThrowerLowerPart owner)
        {
            owner.myHealth!.setStatus(BarStatus.idle);
            owner.fsm!.changeState(owner.isChaseModel ? new MoveForwardState() : new MoveBackwardState());
        }
    }

    sealed class MoveBackwardState : State
    {
        public override void enter(ThrowerLowerPart owner, object? param)
        {
            base.enter(owner, param);
            owner.doMoveBack();
        }

        protected override void onMoveEnd(ThrowerLowerPart owner) => owner.fsm!.changeState(new IdleState());
    }
}

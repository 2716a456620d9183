using static Vorlane.StatusBar;

namespace Vorlane;

/// <summary>
/// A stone tortoise that other enemies ride on. It snaps at a target that comes near, or creeps up to it first. It falls to
/// pieces when the hero touches it.
/// </summary>
public sealed class ThrowerLowerPart : ChaseEnemy<ThrowerLowerPart>
{
    const float SnapTime = 1, DieTime = .3f;

    [Authored] readonly BaseWeapon claw = null!;

    // Where the tortoise returns to after an attack.
    Vector2 home;

    bool isTargetInAttackRange(BaseActor? target) => isWithin(mainConfig.attackRange, target);
    bool isWithin(float range, BaseActor? target) => target.Exists() && Vector2.Distance(target.getFootPos(), getFootPos()) < range;

    /// <summary>Puts the tortoise into play and remembers its position, to which it returns after each attack.</summary>
    public override void init()
    {
        equip(claw);
        base.init();
        home = getFootPos();
    }

    /// <summary>
    /// Handles contacts. A sword or weapon that touches the tortoise does its normal damage. The hero's touch destroys the
    /// tortoise at once.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.owner is Hero) doDie();
    }

    /// <summary>Creates the state of rest.</summary>
    protected override State createRestState() => new IdleState();

    /// <summary>Always false: no hit stops this enemy.</summary>
    protected override bool canBeInterrupted => false;

    /// <summary>Creates the state in which the tortoise creeps to its target.</summary>
    protected override State createChaseState() => new MoveForwardState();

    // Takes one step along the path. If there is none, the end of the move is reported at once.
    void creep(bool hasPath)
    {
        stopLookAt();
        animation!.Play("run");
        if (hasPath) moveAbility!.step("");
        else sendEvent(EnemyEvent.ID.onMoveEnd);
    }

    /// <summary>
    /// Starts to creep one step, a stretch of limited length, back towards where the tortoise began. The current state is told
    /// when the step has ended, or at once if there is no path.
    /// </summary>
    public void doMoveBack()
    {
        ZLog.log(" dog move back");
        var range = game.levelManager.getLevelMeleeDogMovebackRange();
        if (range.X == range.Y) ZLog.warn("level", $"{game.levelManager.curLevelIdx}", "meleedog move range error. use (inf,+inf) instead");
        creep(setPath(getFootPos(), home, 1));
    }

    /// <summary>Disables the collider, plays the death and removes the tortoise.</summary>
    protected override IEnumerator<Wait> CoDie()
    {
        activeCollision(false);
        return CoPlayDeath(VFXType.EnemyDeath, DieTime, SoundController.SoundEvents.Play_Monster_Sfx_Die);
    }

    /// <summary>The tortoise rests for two beats, or until the hero comes near if it is set to chase.</summary>
    sealed class IdleState : RestState
    {
        bool haveRest;

        /// <summary>On the first beat, warns of an attack if the target is in reach. On the second, attacks or creeps forward.</summary>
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

        /// <summary>From the first beat on, shows the warning of an attack while the target is in reach.</summary>
        public override void update(ThrowerLowerPart owner)
        {
            bool willSnap = haveRest && owner.isTargetInAttackRange(owner.getOneTarget());
            owner.myHealth!.setStatus(willSnap ? BarStatus.attack : BarStatus.idle);
        }

        /// <summary>Ends the warning that the tortoise shows at rest while its target is in reach.</summary>
        public override void exit(ThrowerLowerPart owner)
        {
            base.exit(owner);
            owner.endTelegraph();
        }
    }

    /// <summary>The tortoise takes a step towards its target.</summary>
    sealed class MoveForwardState : State
    {
        /// <summary>Snaps at once if the target is in reach, otherwise starts the step.</summary>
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

        /// <summary>Snaps if the target is in reach now, otherwise rests.</summary>
        protected override void onMoveEnd(ThrowerLowerPart owner) =>
            owner.fsm!.changeState(owner.isTargetInAttackRange(owner.getOneTarget()) ? new AttackState() : new IdleState());

        /// <summary>Ends the warning.</summary>
        public override void exit(ThrowerLowerPart owner)
        {
            base.exit(owner);
            owner.endTelegraph();
        }
    }

    /// <summary>The tortoise snaps at its target.</summary>
    sealed class AttackState : State
    {
        /// <summary>Turns the tortoise to its target and starts the bite.</summary>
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

        /// <summary>
        /// Called when the bite is over. The tortoise takes a step back to where it began. If isChaseModel is true, it takes a
        /// step towards its target instead.
        /// </summary>
        protected override void onAttackEnd(ThrowerLowerPart owner)
        {
            owner.myHealth!.setStatus(BarStatus.idle);
            owner.fsm!.changeState(owner.isChaseModel ? new MoveForwardState() : new MoveBackwardState());
        }
    }

    /// <summary>The tortoise takes a step home.</summary>
    sealed class MoveBackwardState : State
    {
        /// <summary>Starts the step.</summary>
        public override void enter(ThrowerLowerPart owner, object? param)
        {
            base.enter(owner, param);
            owner.doMoveBack();
        }

        /// <summary>Changes to the state of rest.</summary>
        protected override void onMoveEnd(ThrowerLowerPart owner) => owner.fsm!.changeState(new IdleState());
    }
}

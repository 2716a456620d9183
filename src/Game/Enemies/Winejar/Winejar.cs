namespace Vorlane;

/// <summary>
/// A living wine jar that bites. It hops a step on each beat until its target is near. Then it lifts its lid on one beat and
/// bites on the next, again and again, until a hit interrupts it.
/// </summary>
public sealed class Winejar : BeatEnemy<Winejar>
{
    const float CrouchTime = .2f, DieTime = .25f;

    // Scales of jars that stand in a row, in turn.
    static readonly float[] Sizes = [1, .86f, 1.12f];

    [Authored] readonly BaseWeapon claw = null!;
    [Authored] readonly VFXType _HitVFXType = VFXType.Winejar_Zhua;

    // If false, the jar keeps its direction until it has hopped or was hit.
    [Authored] readonly bool lookAtHero = true;

    /// <summary>Always Winejar, whatever the data says.</summary>
    public override EnemyType getType() => EnemyType.Winejar;

    /// <summary>Puts the jar into play. Neighbouring jars get different sizes.</summary>
    public override void init()
    {
        equip(claw);
        base.init();
        animation!.Object.LocalScale = new(Sizes[Object.SiblingIndex % Sizes.Length]);
        if (!lookAtHero) stopLookAt();
    }

    /// <summary>Creates the state of rest.</summary>
    protected override State createRestState() => new IdleState();

    /// <summary>Only plays the motion in which the jar lifts its lid.</summary>
    public void doPrepare() => animation!.Play("prepare");

    /// <summary>Ends the warning and snaps at the target.</summary>
    public void doAttack()
    {
        endTelegraph();
        StartRoutine(CoAttack(claw, _HitVFXType, "attack", "strikeBlocked", "strike", mixTime: 0));
    }

    /// <summary>Plays the hit motion, then lets the jar rest. Takes no health.</summary>
    public void doHurt()
    {
        var state = fsm!;
        recoil(motionForHitSide("hurt"), "idle", () => state.changeState(new IdleState()));
    }

    /// <summary>The motion in which the jar reels when it is hit with its lid open. The attack is cancelled when that motion ends.</summary>
    protected override string reelMotion => "hurt";

    /// <summary>Plays the hit motion. If the motion ends before the next beat, the jar's attack is cancelled.</summary>
    protected override void onInterrupted() => reel(motionForHitSide(reelMotion), "idle");

    /// <summary>Plays the death and removes the jar.</summary>
    protected override IEnumerator<Wait> CoDie() => CoPlayDeath(VFXType.EnemyDeath3, DieTime, SoundController.SoundEvents.Play_Monster_Sfx_MoHua_Die);

    /// <summary>The jar rests until the next beat.</summary>
    sealed class IdleState : State
    {
        /// <summary>Plays the idle motion and turns the jar to its target.</summary>
        public override void enter(Winejar owner, object? param)
        {
            base.enter(owner, param);
            owner.doIdle("idle");
            owner.animation!.Playing()!.Speed = 1 / owner.animation.Object.LocalScale.Y; // smaller jars breathe faster
        }

        /// <summary>From now on, the jar no longer turns to its target.</summary>
        public override void exit(Winejar owner)
        {
            base.exit(owner);
            owner.stopLookAt();
        }

        /// <summary>Lifts the lid if the target is in reach, otherwise hops towards it.</summary>
        protected override void onTurn(Winejar owner)
        {
            if (owner.getOneTarget() is not { } target) return;
            owner.fsm!.changeState(owner.hasArrived(target) ? new PrepareState() : new StepState("hop", CrouchTime));
        }

        /// <summary>Plays the hit motion and starts the rest again.</summary>
        protected override void onHurt(Winejar owner) => owner.doHurt();
    }

    /// <summary>The jar holds its lid open until the next beat. A hit can cancel the attack.</summary>
    sealed class PrepareState : TelegraphState
    {
        /// <summary>Warns of the attack and lifts the lid.</summary>
        public override void enter(Winejar owner, object? param)
        {
            base.enter(owner, param);
            owner.doPrepare();
        }

        /// <summary>Called on the next beat: bites the target.</summary>
        protected override void onTurn(Winejar owner) => owner.fsm!.changeState(new AttackState());
    }

    /// <summary>The jar snaps at its target.</summary>
    sealed class AttackState : State
    {
        /// <summary>Starts the bite.</summary>
        public override void enter(Winejar owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(StatusBar.BarStatus.charge);
            owner.doAttack();
        }

        /// <summary>Prepares the next bite at once.</summary>
        protected override void onAttackEnd(Winejar owner) => owner.fsm!.changeState(new PrepareState());
    }
}

/// <summary>Lets a level's script control a <see cref="Winejar"/>, a living wine jar: it bites at regular intervals, not on the beat.</summary>
public sealed class WinejarDirector : Component
{
    // Seconds from a snap to the next telegraph.
    const float SnapTime = 2;

    [Authored] readonly Winejar winejar = null!;

    // Seconds from one snap to the next.
    [Authored] readonly float loopTime = 2;

    /// <summary>Step of a level's script: starts the attacks, which go on until the jar dies. The script continues immediately.</summary>
    public void atkTask(DirectorTask task)
    {
        if (!winejar.isDead())
        {
            winejar.setOnTurnEnable(false);
            announceSnap();
            StartRoutine(loopAtk());
        }
        task.onSubTaskComplete();
    }

    IEnumerator<Wait> loopAtk()
    {
        while (true)
        {
            yield return Wait.Seconds(loopTime - SnapTime);
            if (!winejar.isControlledByDirector) yield break;
            winejar.doAttack();
            yield return Wait.Seconds(SnapTime);
            if (!winejar.isControlledByDirector) yield break;
            announceSnap();
        }
    }

    void announceSnap()
    {
        winejar.doPrepare();
        winejar.telegraphAttack(loopTime - SnapTime);
    }
}

namespace Vorlane;

/// <summary>
/// A living wine jar. It hops a step on each beat, lifts its lid for one beat when its target is near, and snaps. Then it keeps snapping
/// until a hit interrupts it.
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

    public override EnemyType getType() => EnemyType.Winejar;

    public override void init()
    {
        equip(claw);
        base.init();
        animation!.Object.LocalScale = new(Sizes[Object.SiblingIndex % Sizes.Length]);
        if (!lookAtHero) stopLookAt();
    }

    protected override State restState() => new IdleState();

    /// <summary>Lifts the lid.</summary>
    public void doPrepare() => animation!.Play("prepare");

    /// <summary>Snaps at the target.</summary>
    public void doAttack()
    {
        endTelegraph();
        StartRoutine(CoAttack(claw, _HitVFXType, "attack", "strikeBlocked", "strike", mixTime: 0));
    }

    public void doHurt()
    {
        var state = fsm!;
        recoil(sideOfHit("hurt"), "idle", () => state.changeState(new IdleState()));
    }

    protected override string reelMotion => "hurt";
    protected override void onInterrupted() => reel(sideOfHit(reelMotion), "idle");

    protected override IEnumerator<Wait> CoDie() => CoPlayDeath(VFXType.EnemyDeath3, DieTime, SoundController.SoundEvents.Play_Monster_Sfx_MoHua_Die);

    sealed class IdleState : State
    {
        public override void enter(Winejar owner, object? param)
        {
            base.enter(owner, param);
            owner.doIdle("idle");
            owner.animation!.Playing()!.Speed = 1 / owner.animation.Object.LocalScale.Y; // smaller jars breathe faster
        }

        public override void exit(Winejar owner)
        {
            base.exit(owner);
            owner.stopLookAt();
        }

        protected override void onTurn(Winejar owner)
        {
            if (owner.getOneTarget() is not { } target) return;
            owner.fsm!.changeState(owner.hasArrived(target) ? new PrepareState() : new StepState("hop", CrouchTime));
        }

        protected override void onHurt(Winejar owner) => owner.doHurt();
    }

    sealed class PrepareState : TelegraphState
    {
        public override void enter(Winejar owner, object? param)
        {
            base.enter(owner, param);
            owner.doPrepare();
        }

        protected override void onTurn(Winejar owner) => owner.fsm!.changeState(new AttackState());
    }

    sealed class AttackState : State
    {
        public override void enter(Winejar owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(StatusBar.BarStatus.charge);
            owner.doAttack();
        }

        protected override void onAttackEnd(Winejar owner) => owner.fsm!.changeState(new PrepareState());
    }
}

/// <summary>Lets a level's script control a jar instead of the beat: it snaps at regular intervals.</summary>
public sealed class WinejarDirector : Component
{
    // Seconds from a snap to the next telegraph.
    const float SnapTime = 2;

    [Authored] readonly Winejar winejar = null!;

    // Seconds from one snap to the next.
    [Authored] readonly float loopTime = 2;

    /// <summary>Starts the attacks. Called as a step of a level's script, which continues immediately.</summary>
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

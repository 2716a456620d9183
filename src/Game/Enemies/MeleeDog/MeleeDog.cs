using static Vorlane.StatusBar;
using static Vorlane.TerrainsGraph;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A hound that crouches for a beat, runs at its target, bites once, and runs back to its lair. A hit while it runs to the target turns
/// it back. In its other mode it ignores the beat until the hero comes near, and then chases her.
/// </summary>
public sealed class MeleeDog : ChaseEnemy<MeleeDog>
{
    const EnemyEvent.ID onStep = onChaseBegin + 1;
    const float BiteTime = .5f, DieTime = .25f, TurnTime = .1f;

    // How far beside its feet the hound also looks for a way back, in world units.
    const float Aside = .1f;

    // Whether the hound crouches from the start instead of resting first.
    [Authored] readonly bool firstCharge;
    [Authored] readonly BaseWeapon claw = null!;
    [Authored] readonly SceneObject _BackPointTrans = null!; // the lair; active objects below it mark further ones

    // Lairs, visited in turn.
    readonly List<Vector2> backPointArrays = [];
    int backIndex;
    pathType curStepType;

    Figure figure => animation!;

    public override void init()
    {
        equip(claw);
        curStepType = pathType.unassigned;
        base.init();
        backPointArrays.Clear();
        addPlaces(_BackPointTrans, backPointArrays);
        backIndex = 0;
        moveAbility!.stepCallBackEvent += onStepCallBack;
    }

    public override void unInit()
    {
        base.unInit();
        moveAbility!.stepCallBackEvent -= onStepCallBack;
    }

    public override void onMoveEnd(string callerInfo)
    {
        figure.Play("idle");
        base.onMoveEnd(callerInfo);
    }

    void onStepCallBack(PureMoveAbility.stepInfo step)
    {
        curStepType = step.pathtype;
        sendEvent(onStep);
    }

    // ---- running

    // Factor for speeds: higher the shorter the beat is.
    static float pace => 1 / UserDataManager.Instance.OnTurnDurationScale();

    bool run(bool hasPath)
    {
        if (!hasPath) return false;
        stopLookAt();
        figure.Play("run");
        keepFeetFromSliding(pace);
        moveAbility!.stepTotal("");
        return true;
    }

    /// <summary>Runs to the target and returns true if there is a path. In chase mode only if the target is within the detection range.</summary>
    public bool doChaseStart() => (!isChaseModel || detectTarget()) && run(setPath(pace));

    /// <summary>Runs to the next lair and returns true if there is a path.</summary>
    public bool doMoveBack()
    {
        ZLog.log(" dog move back");
        var lair = backPointArrays[backIndex];
        backIndex = (backIndex + 1) % backPointArrays.Count;
        return run(setBackPath(lair));
    }

    bool setBackPath(Vector2 lair)
    {
        var foot = getFootPos();
        return setPath(foot, lair, pace) || setPath(foot - new Vector2(Aside, 0), lair, pace) || setPath(foot + new Vector2(Aside, 0), lair, pace);
    }

    // A hit can't stop a crouching hound, only a running one: MoveForwardState handles that.
    protected override bool canBeInterrupted => false;
    protected override bool flashesAtEveryHit => true;

    protected override State restState() => new IdleState();
    protected override State firstState() => firstCharge ? new PrepareState() : new IdleState();
    protected override State chaseState() => new MoveForwardState();

    protected override IEnumerator<Wait> CoDie() => CoPlayDeath(VFXType.EnemyDeath, DieTime, SoundEvents.Play_Monster_Sfx_Die);

    sealed class IdleState : RestState
    {
        public override void enter(MeleeDog owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(BarStatus.charge);
        }

        // A target within reach is bitten on the next beat, without the hound crouching first: the telegraph says so.
        public override void update(MeleeDog owner)
        {
            if (owner.isChaseModel) return;
            bool willBite = owner.getOneTarget() is { hasInit: true } target && owner.isInAttackRange(target);
            owner.myHealth!.setStatus(willBite ? BarStatus.attack : BarStatus.charge);
        }

        protected override void onTurn(MeleeDog owner)
        {
            if (owner.getOneTarget() is not { hasInit: true } target) return;
            owner.fsm!.changeState(owner.isInAttackRange(target) ? new AttackState() : new PrepareState());
        }
    }

    // The telegraph stays visible until the hound has bitten.
    sealed class PrepareState : TelegraphState
    {
        public override void enter(MeleeDog owner, object? param)
        {
            base.enter(owner, param);
            owner.figure.Play("toPrepare", loops: false);
            owner.figure.Queue("prepare");
        }

        protected override void onTurn(MeleeDog owner) => owner.fsm!.changeState(new MoveForwardState());

        // In chase mode the hound stays crouched until the hero comes near.
        protected override void onOther(MeleeDog owner, EnemyEvent innerMsg) => owner.beginChase(innerMsg);
    }

    sealed class MoveForwardState : State
    {
        bool runs;

        public override void enter(MeleeDog owner, object? param)
        {
            base.enter(owner, param);
            if (!owner.isChaseModel) owner.myHealth!.setStatus(BarStatus.attack, canBeStopped: true);
            var target = owner.getOneTarget();
            if (target is { hasInit: true } && owner.isInAttackRange(target)) owner.fsm!.changeState(new AttackState());
            else if (!(runs = target is { hasInit: true } && owner.doChaseStart())) owner.fsm!.changeState(new IdleState());
        }

        public override void exit(MeleeDog owner)
        {
            base.exit(owner);
            if (runs) ZLog.log(owner.Object.Name, "doChaseEnd!");
        }

        protected override void onMoveEnd(MeleeDog owner) =>
            owner.fsm!.changeState(!owner.isChaseModel || owner.isInAttackRange(owner.getOneTarget()!) ? new AttackState() : new IdleState());

        protected override void onHurt(MeleeDog owner)
        {
            if (!owner.isChaseModel && owner.isAlive) owner.cancelAttack(new MoveInterruptState());
        }
    }

    sealed class AttackState : State
    {
        public override void enter(MeleeDog owner, object? param)
        {
            base.enter(owner, param);
            owner.stopLookAt();
            owner.UpdateFace();
            owner.StartRoutine(CoBite(owner));
        }

        static IEnumerator<Wait> CoBite(MeleeDog owner)
        {
            var (figure, hero) = (owner.figure, game.hero!);
            float seconds = figure.Play("attack", loops: false).Length;
            owner.telegraphAttack(seconds);
            yield return Wait.Seconds(seconds);
            owner.endTelegraph();
            owner.myHealth!.setStatus(BarStatus.charge);
            if (hero.HasShield()) figure.Play("strikeBlocked", loops: false).MixTime = 0;
            else
            {
                figure.Play("strike", loops: false).MixTime = .1f;
                game.vfxManager.generateVFX(VFXType.MeleeAttack, null, hero.getAimPos(), hero.Object.Position2D - owner.Object.Position2D)
                    ?.playOnce(1, null, true);
                SoundController.Instance.PlaySoundEvent(SoundEvents.Play_QingTongYuQuan_atk);
            }
            yield return owner.StartRoutine(CoStrikeWith(owner.claw, BiteTime));
            owner.sendEvent(EnemyEvent.ID.onAttackEnd);
        }

        protected override void onAttackEnd(MeleeDog owner) =>
            owner.fsm!.changeState(owner.isChaseModel ? new MoveForwardState() : new MoveBackwardState());
    }

    sealed class MoveBackwardState : State
    {
        public override void enter(MeleeDog owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(BarStatus.idle);
            if (!owner.doMoveBack()) owner.fsm!.changeState(new IdleState());
        }

        protected override void onMoveEnd(MeleeDog owner) => owner.fsm!.changeState(new IdleState());
    }

    // The hound was hit while it ran. During a leap it has to land before it can turn back.
    sealed class MoveInterruptState : State
    {
        public override void enter(MeleeDog owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(BarStatus.idle);
            if (owner.curStepType == pathType.ground) turnBack(owner);
        }

        static void turnBack(MeleeDog owner)
        {
            owner.stopMove();
            owner.fsm!.changeState(new MoveBackwardState());
        }

        protected override void onMoveEnd(MeleeDog owner) => turnBack(owner);

        protected override void onOther(MeleeDog owner, EnemyEvent innerMsg)
        {
            if (innerMsg.eventID == onStep && owner.curStepType == pathType.ground) owner.StartRoutine(CoTurnBack(owner));
        }

        IEnumerator<Wait> CoTurnBack(MeleeDog owner)
        {
            yield return Wait.Seconds(TurnTime);
            if (IsStateReady) turnBack(owner);
        }
    }
}

using static Vorlane.StatusBar;
using static Vorlane.TerrainsGraph;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A hound that crouches for a beat, runs at its target, bites once, and runs back to its lair. A hit while it runs to the target
/// turns it back. In its other mode it ignores the beat, and chases the hero as soon as she comes near.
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

    /// <summary>Puts the hound into play and reads the positions of its lairs.</summary>
    public override void init()
    {
        equip(claw);
        curStepType = pathType.unassigned;
        base.init();
        backPointArrays.Clear();
        addPositions(_BackPointTrans, backPointArrays);
        backIndex = 0;
        moveAbility!.stepCallBackEvent += onStepCallBack;
    }

    /// <summary>Takes the hound out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        moveAbility!.stepCallBackEvent -= onStepCallBack;
    }

    /// <summary>
    /// Plays the idle motion, and tells the current state that the run has ended. callerInfo, the text given at the start of the
    /// run, is only passed on to listeners.
    /// </summary>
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

    /// <summary>
    /// Starts to run to the target. Returns false if there is no path. If isChaseModel is true, also returns false if the target
    /// is more than 20 world units away.
    /// </summary>
    public bool doChaseStart() => (!isChaseModel || detectTarget()) && run(setPath(pace));

    /// <summary>Starts to run to the next of the hound's lairs. Returns false if there is no path.</summary>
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

    /// <summary>Always false: no hit stops the hound while it crouches. A hit while it runs still turns it back.</summary>
    protected override bool canBeInterrupted => false;

    /// <summary>Always true: the hound flashes at every hit.</summary>
    protected override bool flashesAtEveryHit => true;

    /// <summary>Creates the state of rest.</summary>
    protected override State createRestState() => new IdleState();

    /// <summary>Creates the first state: rest, or crouching if content says so.</summary>
    protected override State createFirstState() => firstCharge ? new PrepareState() : new IdleState();

    /// <summary>Creates the state in which the hound runs to its target.</summary>
    protected override State createChaseState() => new MoveForwardState();

    /// <summary>Plays the death and removes the hound.</summary>
    protected override IEnumerator<Wait> CoDie() => CoPlayDeath(VFXType.EnemyDeath, DieTime, SoundEvents.Play_Monster_Sfx_Die);

    /// <summary>The hound rests until the next beat, or until the hero comes near if it is set to chase.</summary>
    sealed class IdleState : RestState
    {
        /// <summary>Plays the idle motion and starts to look for the hero.</summary>
        public override void enter(MeleeDog owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(BarStatus.charge);
        }

        /// <summary>Shows the warning of an attack while the target is within reach: the hound would bite on the next beat.</summary>
        public override void update(MeleeDog owner)
        {
            if (owner.isChaseModel) return;
            bool willBite = owner.getOneTarget() is { hasInit: true } target && owner.isInAttackRange(target);
            owner.myHealth!.setStatus(willBite ? BarStatus.attack : BarStatus.charge);
        }

        /// <summary>Bites a target within reach, otherwise crouches.</summary>
        protected override void onTurn(MeleeDog owner)
        {
            if (owner.getOneTarget() is not { hasInit: true } target) return;
            owner.fsm!.changeState(owner.isInAttackRange(target) ? new AttackState() : new PrepareState());
        }
    }

    /// <summary>The hound crouches until the next beat, then runs.</summary>
    sealed class PrepareState : TelegraphState
    {
        /// <summary>Warns of the attack and crouches.</summary>
        public override void enter(MeleeDog owner, object? param)
        {
            base.enter(owner, param);
            owner.figure.Play("toPrepare", loops: false);
            owner.figure.Queue("prepare");
        }

        /// <summary>Starts to run at the target.</summary>
        protected override void onTurn(MeleeDog owner) => owner.fsm!.changeState(new MoveForwardState());

        /// <summary>Starts to run when the hero comes near, if the hound is set to chase.</summary>
        protected override void onOther(MeleeDog owner, EnemyEvent innerMsg) => owner.beginChase(innerMsg);
    }

    /// <summary>The hound runs to its target.</summary>
    sealed class MoveForwardState : State
    {
        bool runs;

        /// <summary>Starts to run. Bites at once if the target is within reach, and rests if there is no path.</summary>
        public override void enter(MeleeDog owner, object? param)
        {
            base.enter(owner, param);
            if (!owner.isChaseModel) owner.myHealth!.setStatus(BarStatus.attack, canBeStopped: true);
            var target = owner.getOneTarget();
            if (target is { hasInit: true } && owner.isInAttackRange(target)) owner.fsm!.changeState(new AttackState());
            else if (!(runs = target is { hasInit: true } && owner.doChaseStart())) owner.fsm!.changeState(new IdleState());
        }

        /// <summary>Only writes to the log.</summary>
        public override void exit(MeleeDog owner)
        {
            base.exit(owner);
            if (runs) ZLog.log(owner.Object.Name, "doChaseEnd!");
        }

        /// <summary>Bites. A hound that is set to chase rests instead if the target isn't within reach.</summary>
        protected override void onMoveEnd(MeleeDog owner) =>
            owner.fsm!.changeState(!owner.isChaseModel || owner.isInAttackRange(owner.getOneTarget()!) ? new AttackState() : new IdleState());

        /// <summary>Turns the hound back to its lair. If isChaseModel is true, the hound runs on instead.</summary>
        protected override void onHurt(MeleeDog owner)
        {
            if (!owner.isChaseModel && owner.isAlive) owner.cancelAttack(new MoveInterruptState());
        }
    }

    /// <summary>The hound bites.</summary>
    sealed class AttackState : State
    {
        /// <summary>Turns the hound to its target and starts the bite.</summary>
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

        /// <summary>Runs back to the lair, or at the target again if the hound is set to chase.</summary>
        protected override void onAttackEnd(MeleeDog owner) =>
            owner.fsm!.changeState(owner.isChaseModel ? new MoveForwardState() : new MoveBackwardState());
    }

    /// <summary>The hound runs back to its lair.</summary>
    sealed class MoveBackwardState : State
    {
        /// <summary>Starts to run, or rests if there is no path.</summary>
        public override void enter(MeleeDog owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(BarStatus.idle);
            if (!owner.doMoveBack()) owner.fsm!.changeState(new IdleState());
        }

        /// <summary>Changes to the state of rest.</summary>
        protected override void onMoveEnd(MeleeDog owner) => owner.fsm!.changeState(new IdleState());
    }

    /// <summary>The hound was hit while it ran to its target, and runs back to its lair. During a leap it has to land first.</summary>
    sealed class MoveInterruptState : State
    {
        /// <summary>Starts to run back at once if the hound is on the ground.</summary>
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

        /// <summary>Called when the run to the target is over. Starts the run back to the lair.</summary>
        protected override void onMoveEnd(MeleeDog owner) => turnBack(owner);

        /// <summary>Starts the run back to the lair, a moment after the hound has landed from a leap.</summary>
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

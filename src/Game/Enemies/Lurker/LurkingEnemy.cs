using static Vorlane.CommonEvent;
using static Vorlane.StatusBar;

namespace Vorlane;

/// Stands where it is and marks the place where its target stands. A beat later something breaks out of the ground there.
/// Any hit in between costs it the strike, and a second at least.
public abstract class LurkingEnemy : BeatEnemy<LurkingEnemy>
{
    const float InterruptAniTime = 1;

    /// The first beat of the level already strikes. Until it runs, nothing is marked.
    [Authored] protected bool firstCharge;
    [Authored] readonly bool lookAtHero = true;

    EventHelper? evt;

    public override void init()
    {
        base.init();
        if (!lookAtHero) stopLookAt();
        evt = new EventHelper();
        evt.addListener(ID.onResumeMetronome, onLevelBeganMsg);
    }

    public override void unInit()
    {
        turnMarker(false, null);
        base.unInit();
        evt!.removeAllListener();
    }

    bool onLevelBeganMsg(CommonEvent eventObj)
    {
        if (!firstCharge) return false;
        firstCharge = false;
        turnMarker(true, null);
        return false;
    }

    protected override State restState() => new IdleState();
    protected override State firstState() => firstCharge ? new PrepareState() : new IdleState();

    /// From the beginning of its warning until it drops its guard.
    protected abstract float prepareAniTime { get; }

    protected virtual void turnShield(bool isOn) { }

    /// At a place, or where the target stands.
    protected abstract void turnMarker(bool isOn, SceneObject? target);

    /// The strike, with a little chance before it, so that many don't strike as one.
    protected abstract IEnumerator<Wait> attackProcess(bool staggered);

    /// Behind its guard, and nobody is marked.
    public void idleProcess()
    {
        animation!.Play("idle");
        turnMarker(false, null);
        turnShield(true);
    }

    /// Marks whom it will strike.
    public virtual void doPrepare(SceneObject? target)
    {
        animation!.Play("toPrepare", loops: false);
        animation.Queue("prepare");
        turnMarker(true, target);
    }

    /// Not before it has raised its sword. One that is led has no time for that.
    protected override void showWindUp()
    {
        if (keepsBeat) StartRoutine(CoDropGuard());
        else dropGuard();
    }

    IEnumerator<Wait> CoDropGuard()
    {
        yield return Wait.Seconds(prepareAniTime);
        if (fsm!.isInState<PrepareState>()) dropGuard();
    }

    /// It can be struck from now on.
    void dropGuard()
    {
        turnShield(false);
        PlayPrepareEffect();
    }

    public virtual void PlayPrepareEffect() => setPrepareVFX(true);

    public virtual void doAttack(bool staggered)
    {
        endWindUp();
        StartRoutine(attackProcess(staggered));
    }

    protected override void onInterrupted()
    {
        loseBlow(new InterruptState());
        DoBeHit(isIdle: false);
        turnMarker(false, null);
        turnShield(false);
    }

    /// Led by a level, it strikes one place. seconds: until then.
    public virtual void lead(SceneObject? place, float seconds)
    {
        setOnTurnEnable(false);
        stopLookAt();
        doPrepare(place);
        announceBlow(seconds);
    }

    sealed class IdleState : State
    {
        public override void enter(LurkingEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.idleProcess();
            owner.myHealth!.setStatus(BarStatus.charge);
        }

        protected override void onTurn(LurkingEnemy owner) => owner.fsm!.changeState(new PrepareState());

        /// One that is led warns here too, and no hit stops it.
        protected override void onHurt(LurkingEnemy owner)
        {
            if (!owner.isWindingUp) owner.DoBeHit(isIdle: true);
        }
    }

    sealed class PrepareState : WarningState
    {
        public override void enter(LurkingEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.doPrepare(null);
        }

        protected override void onTurn(LurkingEnemy owner) => owner.fsm!.changeState(new AttackState());
    }

    sealed class AttackState : State
    {
        public override void enter(LurkingEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.doAttack(staggered: true);
            owner.myHealth!.setStatus(BarStatus.idle);
        }

        protected override void onAttackEnd(LurkingEnemy owner) => owner.fsm!.changeState(new IdleState());
    }

    /// It comes to rest with the first beat after its second, or at once if one has passed already.
    sealed class InterruptState : State
    {
        bool interruptDone, needChangeIdle;

        public override void enter(LurkingEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(BarStatus.idle);
            owner.StartRoutine(CoRecover(owner));
        }

        IEnumerator<Wait> CoRecover(LurkingEnemy owner)
        {
            yield return Wait.Seconds(InterruptAniTime);
            owner.turnShield(true);
            interruptDone = true;
            if (needChangeIdle) owner.fsm!.changeState(new IdleState());
        }

        protected override void onTurn(LurkingEnemy owner)
        {
            if (interruptDone) owner.fsm!.changeState(new IdleState());
            else needChangeIdle = true;
        }
    }
}

/// Stays where it was put in the world, however the one it belongs to turns.
public sealed class Rooted : Component
{
    Vector2 place;

    public void Put(Vector2 place)
    {
        Object.Position2D = this.place = place;
        Object.Active = true;
    }

    protected override void LateUpdate() => Object.Position2D = place;
}

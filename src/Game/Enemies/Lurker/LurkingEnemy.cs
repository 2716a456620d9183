using static Vorlane.CommonEvent;
using static Vorlane.StatusBar;

namespace Vorlane;

/// <summary>
/// Base class of enemies that stay where they are and mark the ground below their target. A beat later something breaks out of the ground
/// there. Any hit in between cancels the attack, and stops the enemy for at least a second.
/// </summary>
public abstract class LurkingEnemy : BeatEnemy<LurkingEnemy>
{
    const float InterruptAniTime = 1;

    /// <summary>If true, the first beat of the level already brings an attack. Nothing is marked until the beat starts.</summary>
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

    /// <summary>Seconds from the start of the telegraph until the enemy lowers its guard.</summary>
    protected abstract float prepareAniTime { get; }

    /// <summary>Raises or lowers the enemy's guard, if it has one.</summary>
    protected virtual void turnShield(bool isOn) { }

    /// <summary>Shows or hides the mark: at this object, or where the target stands if it is null.</summary>
    protected abstract void turnMarker(bool isOn, SceneObject? target);

    /// <summary>Plays the attack. staggered adds a short random delay, so that several enemies don't attack at exactly the same moment.</summary>
    protected abstract IEnumerator<Wait> attackProcess(bool staggered);

    /// <summary>Rests: the guard is up, and nothing is marked.</summary>
    public void idleProcess()
    {
        animation!.Play("idle");
        turnMarker(false, null);
        turnShield(true);
    }

    /// <summary>Raises the weapon and marks the place that will be attacked: this object, or the target if it is null.</summary>
    public virtual void doPrepare(SceneObject? target)
    {
        animation!.Play("toPrepare", loops: false);
        animation.Queue("prepare");
        turnMarker(true, target);
    }

    /// <summary>Lowers the guard once the weapon is raised, or immediately if a director controls the enemy.</summary>
    protected override void showWindUp()
    {
        if (actsOnBeat) StartRoutine(CoDropGuard());
        else dropGuard();
    }

    IEnumerator<Wait> CoDropGuard()
    {
        yield return Wait.Seconds(prepareAniTime);
        if (fsm!.isInState<PrepareState>()) dropGuard();
    }

    // Lowers the guard. The enemy can be hit from now on.
    void dropGuard()
    {
        turnShield(false);
        PlayPrepareEffect();
    }

    /// <summary>Shows the effects before an attack.</summary>
    public virtual void PlayPrepareEffect() => setPrepareVFX(true);

    /// <summary>Attacks the marked place.</summary>
    public virtual void doAttack(bool staggered)
    {
        endTelegraph();
        StartRoutine(attackProcess(staggered));
    }

    protected override void onInterrupted()
    {
        cancelAttack(new InterruptState());
        DoBeHit(isIdle: false);
        turnMarker(false, null);
        turnShield(false);
    }

    /// <summary>
    /// Hands the enemy over to a director and lets it mark a place. seconds is the time until the attack, which the director has to
    /// start.
    /// </summary>
    public virtual void lead(SceneObject? place, float seconds)
    {
        setOnTurnEnable(false);
        stopLookAt();
        doPrepare(place);
        telegraphAttack(seconds);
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

        // An enemy that a director controls also telegraphs in this state. Hits don't interrupt it then.
        protected override void onHurt(LurkingEnemy owner)
        {
            if (!owner.isTelegraphing) owner.DoBeHit(isIdle: true);
        }
    }

    sealed class PrepareState : TelegraphState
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

    /// <summary>
    /// Follows a cancelled attack. The enemy rests again on the first beat after a second, or at the end of that second if a beat has
    /// passed meanwhile.
    /// </summary>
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

/// <summary>Keeps an object at a fixed position in the world, however its parent moves or turns.</summary>
public sealed class Rooted : Component
{
    Vector2 place;

    /// <summary>Activates the object at this position.</summary>
    public void Put(Vector2 place)
    {
        Object.Position2D = this.place = place;
        Object.Active = true;
    }

    protected override void LateUpdate() => Object.Position2D = place;
}

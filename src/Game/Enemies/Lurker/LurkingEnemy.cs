using static Vorlane.CommonEvent;
using static Vorlane.StatusBar;

namespace Vorlane;

/// <summary>
/// Base class of enemies that never move: they mark the ground below their target, and a beat later something breaks out of the
/// ground there. Any hit in between cancels the attack, and stops the enemy for at least a second.
/// </summary>
public abstract class LurkingEnemy : BeatEnemy<LurkingEnemy>
{
    const float InterruptAniTime = 1;

    /// <summary>If true, the enemy skips its first rest and attacks on the first beat of the level.</summary>
    [Authored] protected bool firstCharge;
    [Authored] readonly bool lookAtHero = true;

    EventHelper? evt;

    /// <summary>Puts the enemy into play. It marks no ground before the level's beat has started.</summary>
    public override void init()
    {
        base.init();
        if (!lookAtHero) stopLookAt();
        evt = new EventHelper();
        evt.addListener(ID.onResumeMetronome, onLevelBeganMsg);
    }

    /// <summary>Removes the mark and takes the enemy out of play.</summary>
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

    /// <summary>Creates the state of rest.</summary>
    protected override State createRestState() => new IdleState();

    /// <summary>Creates the first state: rest, or the warning of an attack if content sets firstCharge.</summary>
    protected override State createFirstState() => firstCharge ? new PrepareState() : new IdleState();

    /// <summary>
    /// Seconds from the start of the warning until the enemy lowers its shield and shows further effects. Enemies without a
    /// shield only show the effects.
    /// </summary>
    protected abstract float guardDropDelay { get; }

    /// <summary>Raises or lowers the enemy's shield. Does nothing for kinds without one.</summary>
    protected virtual void turnShield(bool isOn) { }

    /// <summary>Shows or hides the mark of the attack: at the object target, or where the enemy's target stands if that is null.</summary>
    protected abstract void turnMarker(bool isOn, SceneObject? target);

    /// <summary>
    /// Routine of the attack itself. An override must send the event onAttackEnd at its end. staggered: if true, the attack
    /// begins after a short random delay, so that several enemies don't attack at exactly the same moment.
    /// </summary>
    protected abstract IEnumerator<Wait> attackProcess(bool staggered);

    /// <summary>Plays the idle motion, raises the shield and hides the mark.</summary>
    public void idleProcess()
    {
        animation!.Play("idle");
        turnMarker(false, null);
        turnShield(true);
    }

    /// <summary>
    /// Raises the weapon and marks the place that will be attacked: the object target, or where the enemy's target stands if that
    /// is null. Doesn't start the attack.
    /// </summary>
    public virtual void doPrepare(SceneObject? target)
    {
        animation!.Play("toPrepare", loops: false);
        animation.Queue("prepare");
        turnMarker(true, target);
    }

    /// <summary>
    /// Lowers the enemy's shield and shows the effects of the warning. Both happen after a short delay, or at once if a level's
    /// script controls the enemy.
    /// </summary>
    protected override void showWindUp()
    {
        if (actsOnBeat) StartRoutine(CoDropGuard());
        else dropGuard();
    }

    IEnumerator<Wait> CoDropGuard()
    {
        yield return Wait.Seconds(guardDropDelay);
        if (fsm!.isInState<PrepareState>()) dropGuard();
    }

    // Lowers the guard. The enemy can be hit from now on.
    void dropGuard()
    {
        turnShield(false);
        PlayPrepareEffect();
    }

    /// <summary>Shows the effects that warn of the attack.</summary>
    public virtual void PlayPrepareEffect() => setPrepareVFX(true);

    /// <summary>Ends the warning and attacks the marked place. staggered: if true, the attack begins after a short random delay.</summary>
    public virtual void doAttack(bool staggered)
    {
        endTelegraph();
        StartRoutine(attackProcess(staggered));
    }

    /// <summary>Cancels the attack, removes mark and shield, and stops the enemy for at least a second.</summary>
    protected override void onInterrupted()
    {
        cancelAttack(new InterruptState());
        DoBeHit(isIdle: false);
        turnMarker(false, null);
        turnShield(false);
    }

    /// <summary>
    /// Hands the enemy over to a director, a component that follows the level's script, and warns of an attack. The enemy doesn't
    /// attack by itself: the director must call doAttack after these seconds. target: the object whose position is marked, or
    /// null for the hero.
    /// </summary>
    public virtual void prepareForDirector(SceneObject? target, float seconds)
    {
        setOnTurnEnable(false);
        stopLookAt();
        doPrepare(target);
        telegraphAttack(seconds);
    }

    /// <summary>The enemy rests until the next beat.</summary>
    sealed class IdleState : State
    {
        /// <summary>Raises the shield and plays the idle motion.</summary>
        public override void enter(LurkingEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.idleProcess();
            owner.myHealth!.setStatus(BarStatus.charge);
        }

        /// <summary>Prepares an attack.</summary>
        protected override void onTurn(LurkingEnemy owner) => owner.fsm!.changeState(new PrepareState());

        /// <summary>Plays the hit motion.</summary>
        protected override void onHurt(LurkingEnemy owner)
        {
            if (!owner.isTelegraphing) owner.DoBeHit(isIdle: true);
        }
    }

    /// <summary>The enemy marks its target's position until the next beat. A hit cancels the attack.</summary>
    sealed class PrepareState : TelegraphState
    {
        /// <summary>Warns of the attack and marks the place.</summary>
        public override void enter(LurkingEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.doPrepare(null);
        }

        /// <summary>Starts the attack.</summary>
        protected override void onTurn(LurkingEnemy owner) => owner.fsm!.changeState(new AttackState());
    }

    /// <summary>The enemy attacks the marked place.</summary>
    sealed class AttackState : State
    {
        /// <summary>Starts the attack, after a short random delay.</summary>
        public override void enter(LurkingEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.doAttack(staggered: true);
            owner.myHealth!.setStatus(BarStatus.idle);
        }

        /// <summary>Changes to the state of rest.</summary>
        protected override void onAttackEnd(LurkingEnemy owner) => owner.fsm!.changeState(new IdleState());
    }

    /// <summary>
    /// The enemy recovers from a cancelled attack. It rests again on the first beat after a second, or at the end of that second
    /// if a beat has passed meanwhile.
    /// </summary>
    sealed class InterruptState : State
    {
        bool interruptDone, needChangeIdle;

        /// <summary>Hides the warning. After a second the enemy raises its shield again.</summary>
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

        /// <summary>Changes to the state of rest, but not before the first second is over.</summary>
        protected override void onTurn(LurkingEnemy owner)
        {
            if (interruptDone) owner.fsm!.changeState(new IdleState());
            else needChangeIdle = true;
        }
    }
}

/// <summary>Keeps an object at the world position that PlaceAt has set, however its parent moves or turns.</summary>
public sealed class Rooted : Component
{
    Vector2 place;

    /// <summary>Activates the object and fixes it at this world position.</summary>
    public void PlaceAt(Vector2 position)
    {
        Object.Position2D = this.place = position;
        Object.Active = true;
    }

    /// <summary>Moves the object back to the position that PlaceAt has set, or to (0, 0) if PlaceAt was never called.</summary>
    protected override void LateUpdate() => Object.Position2D = place;
}

using static Vorlane.CommonEvent;
using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>An event of a single enemy, sent to its current state. eventID: what has happened. eventData: never used.</summary>
public readonly record struct EnemyEvent(EnemyEvent.ID eventID, object? eventData = null)
{
    /// <summary>
    /// What has happened to an enemy: a hit has taken health, a move has ended, or an attack has ended. Numbers from
    /// <see cref="firstCustom"/> on are free for events of a single kind of enemy.
    /// </summary>
    public enum ID { onHurt, onMoveEnd, onAttackEnd, firstCustom }
}

/// <summary>
/// Base class of enemies that act on the beat, the regular moment at which all of them move or attack. A state machine handles
/// beats, hits, and the ends of moves and attacks.
/// </summary>
public abstract class BeatEnemy<T> : BaseEnemy where T : BeatEnemy<T>
{
    /// <summary>Base class of the states of an enemy. Override the methods for the events that matter.</summary>
    public abstract class State : BaseState<T, EnemyEvent, CommonEvent>
    {
        /// <summary>Passes an event of the game on to onTurn, if it is the beat, or to onOther. Always returns null.</summary>
        public sealed override object? onMessage(T owner, CommonEvent outerMsg)
        {
            if (outerMsg.eventID == ID.onTurn) onTurn(owner);
            else onOther(owner, outerMsg);
            return null;
        }

        /// <summary>Passes an event of this enemy on to the method for it. Always returns null.</summary>
        public sealed override object? onMessage(T owner, EnemyEvent innerMsg)
        {
            if (innerMsg.eventID == EnemyEvent.ID.onHurt) onHurt(owner);
            else if (innerMsg.eventID == EnemyEvent.ID.onMoveEnd) onMoveEnd(owner);
            else if (innerMsg.eventID == EnemyEvent.ID.onAttackEnd) onAttackEnd(owner);
            else onOther(owner, innerMsg);
            return null;
        }

        /// <summary>Called on each beat while this state is active, if the enemy acts on the beat. Most states change to the next one then.</summary>
        protected virtual void onTurn(T owner) { }

        /// <summary>Called for events of the game other than the beat. The enemy's class must pass them on to fsm; most classes don't.</summary>
        protected virtual void onOther(T owner, CommonEvent outerMsg) { }

        /// <summary>Called after a hit that took health, also the deadly one.</summary>
        protected virtual void onHurt(T owner) { }

        /// <summary>Called when the enemy has arrived at the end of a walk or flight, or at once if there was no path.</summary>
        protected virtual void onMoveEnd(T owner) { }

        /// <summary>Called when the enemy's attack is over.</summary>
        protected virtual void onAttackEnd(T owner) { }

        /// <summary>Called for events that only this kind of enemy has.</summary>
        protected virtual void onOther(T owner, EnemyEvent innerMsg) { }
    }

    /// <summary>Receives each event after the current state, and lets the enemy die when its health is gone.</summary>
    protected sealed class GlobalState : State
    {
        /// <summary>Lets the enemy die if it has no health left.</summary>
        protected override void onHurt(T owner)
        {
            if (owner.myHealth is { curHealth: <= 0 }) owner.doDie();
        }
    }

    /// <summary>The last state of an enemy: stops everything that it does, and plays its death.</summary>
    protected sealed class DeadState : State
    {
        /// <summary>Hides the weapon and starts the enemy's death.</summary>
        public override void enter(T owner, object? param)
        {
            base.enter(owner, param);
            ZLog.log(owner.Object.Name, "to die!");
            owner.StopRoutines();
            owner.hideWeapon(); // a dead enemy must not hurt anybody
            owner.StartRoutine(owner.CoDie());
        }
    }

    /// <summary>
    /// State in which the enemy takes one step towards its target, and then rests. The length of the step is limited by
    /// EnemyData.stepRange. motion: name of the animation. setOffTime: seconds from the start of the animation until the enemy
    /// moves. pace: the animation's speed as a factor.
    /// </summary>
    protected sealed class StepState(string motion, float setOffTime, float pace = 1) : State
    {
        /// <summary>Starts the motion and then the step. If the enemy has to wait in the queue, changes to the state of rest instead.</summary>
        public override void enter(T owner, object? param)
        {
            base.enter(owner, param);
            if (owner.hasToWait())
            {
                owner.fsm!.changeState(owner.createRestState());
                return;
            }
            owner.stopLookAt();
            owner.StartRoutine(CoStep(owner));
        }

        IEnumerator<Wait> CoStep(T owner)
        {
            owner.animation!.Play(motion).Speed = pace;
            yield return Wait.Seconds(setOffTime);
            owner.doStartMove();
        }

        /// <summary>Changes to the state of rest.</summary>
        protected override void onMoveEnd(T owner) => owner.fsm!.changeState(owner.createRestState());
    }

    /// <summary>
    /// Warns the player of an attack until the next beat. A derived state must start the attack in onTurn. A hit before that
    /// cancels the attack, if this kind of enemy can be interrupted.
    /// </summary>
    protected abstract class TelegraphState : State
    {
        /// <summary>Shows the warning of the attack, with its effects and sound.</summary>
        public override void enter(T owner, object? param)
        {
            base.enter(owner, param);
            owner.telegraphAttack();
        }

        /// <summary>Shows in the warning whether a hit can still stop the attack, since shortly before the beat it may be too late.</summary>
        public override void update(T owner)
        {
            if (owner.actsOnBeat) owner.myHealth!.setStatus(BarStatus.attack, owner.canStillBeStopped);
        }

        /// <summary>
        /// Calls endWindUp, which ends the effects of the warning. The sign beside the enemy stays: the next state must hide it
        /// with myHealth.setStatus.
        /// </summary>
        public override void exit(T owner)
        {
            base.exit(owner);
            endWindUp(owner);
        }

        /// <summary>Called when the state is left. Ends the effects that warn of the attack; override this if they have to last longer.</summary>
        protected virtual void endWindUp(T owner) => owner.endTelegraph();

        /// <summary>Calls onInterrupted, which cancels the attack at once or after a motion, if this kind of enemy can be interrupted.</summary>
        protected sealed override void onHurt(T owner)
        {
            if (owner.canBeInterrupted) owner.onInterrupted();
        }
    }

    /// <summary>After a cancelled attack, the enemy does nothing until the next beat.</summary>
    protected sealed class InterruptedState : State
    {
        /// <summary>Hides the warning of the attack.</summary>
        public override void enter(T owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(BarStatus.idle);
        }

        /// <summary>Changes to the state of rest.</summary>
        protected override void onTurn(T owner) => owner.fsm!.changeState(owner.createRestState());
    }

    // Seconds for which the weapon hurts what it touches.
    const float StrikeTime = .5f;

    // Particles that gather before an attack, and those that cross out the telegraph of a cancelled one.
    [Authored] readonly Particles? windUp, interruption;

    // Played when an attack is telegraphed, for enemies whose motion has no sound for it.
    [Authored] readonly SoundKey? windUpSound;

    // An additional effect before an attack, and where it is shown. Null means at the enemy itself.
    [Authored] readonly VFXType prepareVFXType;
    [Authored] readonly SceneObject? _PrepareEffectPos;

    VFXActor? prepareVFX;

    /// <summary>True while the enemy warns of an attack.</summary>
    protected bool isTelegraphing { get; private set; }

    HurtPos hurtPos;

    /// <summary>The state machine that controls the enemy. Null while the enemy isn't in play.</summary>
    public FSM<T, EnemyEvent, CommonEvent>? fsm { get; private set; }

    /// <summary>Creates the state to which the enemy returns after each action.</summary>
    protected abstract State createRestState();

    /// <summary>Creates the state in which the enemy begins. That is the state of rest, unless overridden.</summary>
    protected virtual State createFirstState() => createRestState();

    /// <summary>Returns true if the enemy is dying or isn't in play.</summary>
    public bool isDead() => !hasInit || fsm!.isInState<DeadState>();

    /// <summary>
    /// True while the enemy is alive and controlled by a director, a component that follows the level's script. Directors must
    /// check this before each action.
    /// </summary>
    public bool isControlledByDirector => !isOnTurnEnabled && !isDead();

    /// <summary>Lets the enemy die at once, whatever health it has left. Does nothing if it is dying already.</summary>
    public void doDie()
    {
        if (!isDead()) fsm!.changeState(new DeadState());
    }

    /// <summary>Routine that plays the death of the enemy. An override must call dispose at its end.</summary>
    protected abstract IEnumerator<Wait> CoDie();

    /// <summary>
    /// Routine for a common death: hides the figure, whose pieces fly apart in this effect, plays these sounds, and returns the
    /// enemy to the pool after these seconds.
    /// </summary>
    protected IEnumerator<Wait> CoPlayDeath(VFXType effect, float seconds, params SoundEvents[] sounds)
    {
        moveAbility!.stop();
        animation!.Play("die", loops: false);
        playDeathEffect(effect, seconds);
        foreach (var sound in sounds) SoundController.Instance.PlaySoundEvent(sound);
        yield return Wait.Seconds(seconds);
        dispose();
    }

    /// <summary>Puts the enemy into play and starts its state machine.</summary>
    public override void init()
    {
        base.init();
        restartStates();
    }

    /// <summary>Stops the state machine and starts a new one with the first state.</summary>
    protected void restartStates()
    {
        fsm?.stop();
        fsm = FSMManager.instance.createFSM((T)this, createFirstState(), new GlobalState());
        fsm.start();
    }

    /// <summary>Takes the enemy out of play and ends its state machine, routines and warnings.</summary>
    public override void unInit()
    {
        base.unInit();
        fsm?.stop();
        fsm = null;
        endTelegraph();
        StopRoutines();
        if (animation is { Motion.Length: > 0 }) animation.Play(animation.Motion).MixTime = 0; // a reused enemy must not appear lying on the ground
    }

    // ---- cancelled attacks

    /// <summary>True if a hit during the warning of an attack cancels the attack.</summary>
    protected virtual bool canBeInterrupted => true;

    /// <summary>
    /// Name of the motion in which the enemy reels after a hit during the warning of an attack. If the motion ends before the
    /// next beat, the attack is cancelled. Empty for enemies whose attack is cancelled at once.
    /// </summary>
    protected virtual string reelMotion => "";

    // The reel motion, if it is playing now.
    TrackEntry? reeling => animation!.Playing() is { } now && now.Clip.StartsWith(reelMotion, StringComparison.Ordinal) ? now : null;

    // Seconds until the reel motion has ended, or would end if a hit started it now.
    float reelTime => reeling is { } now ? now.Length - now.Time : animation!.LengthOf(reelMotion);

    /// <summary>
    /// True if a hit would still cancel the announced attack. Always false for enemies that don't act on the beat, because none
    /// of their states handles hits.
    /// </summary>
    protected virtual bool canStillBeStopped =>
        actsOnBeat && canBeInterrupted && (reelMotion.Length == 0 || game.metronome.secondsLeft >= reelTime);

    /// <summary>Called when a hit interrupts an announced attack. Cancels the attack and plays the hit motion, unless overridden.</summary>
    protected virtual void onInterrupted()
    {
        cancelAttack(new InterruptedState());
        DoBeHit(isIdle: false);
    }

    /// <summary>
    /// Cancels the announced attack: crosses out its warning, unless the enemy is dying, and changes to nextState. Players rely
    /// on a crossed-out warning, so the cancelled attack must not follow.
    /// </summary>
    protected void cancelAttack(State nextState)
    {
        endTelegraph();
        windUp?.StopAndClear();
        if (isAlive) interruption?.Play();
        fsm!.changeState(nextState);
    }

    /// <summary>
    /// Lets the enemy reel after a hit: plays hitMotion, then idleMotion. If hitMotion ends before the next beat, the enemy's
    /// attack is cancelled.
    /// </summary>
    protected void reel(string hitMotion, string idleMotion)
    {
        if (reeling is null) recoil(hitMotion, idleMotion, () => cancelAttack(createRestState()));
        else FlashWhite();
    }

    /// <summary>True if the enemy flashes at every hit. Others only flash if a hit also throws them back or cancels their attack.</summary>
    protected virtual bool flashesAtEveryHit => false;

    // ---- beats and events

    /// <summary>
    /// True if beats trigger the enemy's actions. False if a level's script or the hero's approach triggers them. An override
    /// that always returns true keeps the enemy on the beat even while a script controls it.
    /// </summary>
    protected virtual bool actsOnBeat => isOnTurnEnabled;

    /// <summary>Passes the beat on to the current state, if the enemy acts on the beat.</summary>
    public override void onTurn()
    {
        base.onTurn();
        if (actsOnBeat) fsm?.onMessage(new CommonEvent(ID.onTurn));
    }

    /// <summary>Passes the hit on to the current state, which shows the reaction or lets the enemy die.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        hurtPos = pos;
        if (flashesAtEveryHit) FlashWhite();
        sendEvent(EnemyEvent.ID.onHurt);
    }

    /// <summary>
    /// Passes the end of a move on to the current state. callerInfo: the text that was given at the start of the move. Only
    /// listeners of actorMoveEndEvent get it, the state doesn't.
    /// </summary>
    public override void onMoveEnd(string callerInfo)
    {
        base.onMoveEnd(callerInfo);
        sendEvent(EnemyEvent.ID.onMoveEnd);
    }

    /// <summary>Sends an event to the current state, then to the global state, which lets the enemy die if its health is gone.</summary>
    protected void sendEvent(EnemyEvent.ID id) => fsm?.onMessage(new EnemyEvent(id));

    // ---- shared actions

    /// <summary>The object at which effects before an attack are shown.</summary>
    protected SceneObject prepareEffectPos => _PrepareEffectPos ?? Object;

    /// <summary>
    /// Warns of an attack with a sign beside the enemy, effects and a sound. seconds is the time until the attack, or null if it
    /// comes on the next beat. Doesn't start the attack.
    /// </summary>
    public void telegraphAttack(float? seconds = null)
    {
        isTelegraphing = true;
        myHealth!.setStatus(BarStatus.attack, canStillBeStopped, seconds);
        if (windUpSound is not null) App.Current.Sound.Post(windUpSound.Key, Object);
        showWindUp();
    }

    /// <summary>Shows the effects that warn of an attack. Called at the start of the warning.</summary>
    protected virtual void showWindUp() => setPrepareVFX(true);

    /// <summary>
    /// Ends the effects that warn of an attack. The sign beside the enemy normally stays until the enemy's next state hides it.
    /// While a level's script controls the enemy, the sign is hidden here at once.
    /// </summary>
    public void endTelegraph()
    {
        isTelegraphing = false;
        setPrepareVFX(false);
        if (!actsOnBeat) myHealth!.setStatus(BarStatus.idle); // no state does this for the enemy
    }

    /// <summary>Shows or hides the particles and effects that warn of an attack, at the point from which it will come.</summary>
    public void setPrepareVFX(bool show)
    {
        if (show) windUp?.Play();
        else windUp?.Stop();
        prepareVFX?.die();
        prepareVFX = null;
        if (!show || prepareVFXType == VFXType.none) return;
        prepareVFX = game.vfxManager.generateVFX(prepareVFXType, prepareEffectPos, prepareEffectPos.Position, default);
        prepareVFX?.playLoop(0, null, true);
    }

    /// <summary>Shows a short effect at the point from which the attack comes.</summary>
    protected void showAttackFlash(VFXType effect) =>
        game.vfxManager.generateVFX(effect, null, prepareEffectPos.Position, default)?.playOnce(.5f, null, true);

    /// <summary>
    /// Starts a step of limited length towards a position from which the enemy can attack its target. To get past the target to
    /// its other side, the enemy walks the whole way without a stop. If there is no path, onMoveEnd of the current state is
    /// called at once.
    /// </summary>
    protected void doStartMove()
    {
        if (needsPath && !setPath())
        {
            sendEvent(EnemyEvent.ID.onMoveEnd);
            return;
        }
        keepFeetFromSliding();
        if (goesRoundTarget()) moveAbility!.stepTotal("");
        else moveAbility!.step("");
    }

    /// <summary>
    /// Adapts the animation that is playing to the enemy's walking speed, so that the feet don't slide. Call this once after the
    /// animation has started. pace: factor for the walking speed.
    /// </summary>
    protected void keepFeetFromSliding(float pace = 1)
    {
        if (mainConfig.stepmasure == PureMoveAbility.stepMeasure.speed && animation?.Playing() is { GroundSpeed: > 0 } gait)
            gait.Speed *= pace * mainConfig.masureParam / gait.GroundSpeed;
    }

    /// <summary>
    /// Plays this motion for an enemy at rest, keeps it turned to its target, and hides the warning of an attack. Doesn't change
    /// its state.
    /// </summary>
    public void doIdle(string motion)
    {
        if (animation!.Playing()?.Clip != motion) animation.Play(motion);
        startLookAt();
        myHealth!.setStatus(getOneTarget() is { } target && isInAttackRange(target) ? BarStatus.charge : BarStatus.move);
    }

    /// <summary>Returns the name of the motion, with "Back" added if the last hit came from behind.</summary>
    protected string motionForHitSide(string motion) => hurtPos == HurtPos.back ? motion + "Back" : motion;

    /// <summary>
    /// Flashes the enemy and plays hitMotion, then idleMotion. onEnd is called when hitMotion has ended, but not if another
    /// motion replaces it.
    /// </summary>
    protected void recoil(string hitMotion, string idleMotion, Action? onEnd = null)
    {
        FlashWhite();
        var motion = animation!.Play(hitMotion, loops: false);
        if (onEnd is not null) motion.Completed += onEnd;
        animation.Queue(idleMotion);
    }

    /// <summary>
    /// Shows a hit, without any damage: flashes the enemy and plays a motion. isIdle: true plays "hurt", for an enemy that was
    /// resting; false plays "interrupted", for one whose attack is cancelled. A motion that has just begun isn't restarted.
    /// </summary>
    public void DoBeHit(bool isIdle)
    {
        string motion = isIdle ? "hurt" : "interrupted";
        if (animation!.Playing() is not { } now || !now.Clip.StartsWith(motion, StringComparison.Ordinal) || now.Time >= now.MixTime)
            recoil(motionForHitSide(motion), "idle");
        else FlashWhite();
    }

    /// <summary>
    /// Routine for an attack: plays attackMotion, then lets the weapon hurt what it touches for half a second. Meanwhile plays
    /// blockedMotion if the hero has a shield, otherwise successMotion with hitEffect, even if she isn't hit. mixTime: seconds of
    /// the blend to successMotion.
    /// </summary>
    protected IEnumerator<Wait> CoAttack(
        BaseWeapon weapon, VFXType hitEffect, string attackMotion, string blockedMotion, string successMotion, float mixTime)
    {
        yield return Wait.Seconds(animation!.Play(attackMotion, loops: false).Length);
        if (game.hero!.HasShield()) animation.Play(blockedMotion, loops: false).MixTime = 0;
        else
        {
            animation.Play(successMotion, loops: false).MixTime = mixTime;
            game.vfxManager.generateVFX(hitEffect, null, weapon.Object.Position, game.hero.Object.Position2D - Object.Position2D)
                ?.playOnce(1, null, true);
            SoundController.Instance.PlaySoundEvent(SoundEvents.Play_VO_Monster_S_atk);
        }
        yield return StartRoutine(CoStrikeWith(weapon, StrikeTime));
        sendEvent(EnemyEvent.ID.onAttackEnd);
    }

    /// <summary>Routine that activates the weapon for these seconds, during which it hurts what it touches.</summary>
    protected static IEnumerator<Wait> CoStrikeWith(BaseWeapon weapon, float seconds)
    {
        weapon.Object.Active = true;
        yield return Wait.Seconds(seconds);
        weapon.Object.Active = false;
    }
}

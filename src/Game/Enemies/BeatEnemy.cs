using static Vorlane.CommonEvent;
using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>An event of a single enemy, sent to its current state. The events of one kind of enemy are numbered from ofFamily on.</summary>
public readonly record struct EnemyEvent(EnemyEvent.ID eventID, object? eventData = null)
{
    public enum ID { onHurt, onMoveEnd, onAttackEnd, ofFamily }
}

/// <summary>Base class of enemies that act on the beat. A state machine handles beats, hits, and the ends of moves and attacks.</summary>
public abstract class BeatEnemy<T> : BaseEnemy where T : BeatEnemy<T>
{
    /// <summary>Base class of the states of an enemy. Override the methods for the events that matter.</summary>
    public abstract class State : BaseState<T, EnemyEvent, CommonEvent>
    {
        public sealed override object? onMessage(T owner, CommonEvent outerMsg)
        {
            if (outerMsg.eventID == ID.onTurn) onTurn(owner);
            else onOther(owner, outerMsg);
            return null;
        }

        public sealed override object? onMessage(T owner, EnemyEvent innerMsg)
        {
            if (innerMsg.eventID == EnemyEvent.ID.onHurt) onHurt(owner);
            else if (innerMsg.eventID == EnemyEvent.ID.onMoveEnd) onMoveEnd(owner);
            else if (innerMsg.eventID == EnemyEvent.ID.onAttackEnd) onAttackEnd(owner);
            else onOther(owner, innerMsg);
            return null;
        }

        /// <summary>Called on each beat.</summary>
        protected virtual void onTurn(T owner) { }

        /// <summary>Called for all events of the game except the beat.</summary>
        protected virtual void onOther(T owner, CommonEvent outerMsg) { }
        protected virtual void onHurt(T owner) { }
        protected virtual void onMoveEnd(T owner) { }
        protected virtual void onAttackEnd(T owner) { }

        /// <summary>Called for all events of this enemy that have no method of their own.</summary>
        protected virtual void onOther(T owner, EnemyEvent innerMsg) { }
    }

    /// <summary>Receives each event after the current state, and ends the enemy when its health is gone.</summary>
    protected sealed class GlobalState : State
    {
        protected override void onHurt(T owner)
        {
            if (owner.myHealth is { curHealth: <= 0 }) owner.doDie();
        }
    }

    /// <summary>Stops everything that the enemy does, and plays its death.</summary>
    protected sealed class DeadState : State
    {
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
    /// Takes one step along the path to the target, after setOffTime seconds in which only the motion plays, at pace times its normal
    /// speed.
    /// </summary>
    protected sealed class StepState(string motion, float setOffTime, float pace = 1) : State
    {
        public override void enter(T owner, object? param)
        {
            base.enter(owner, param);
            if (owner.hasToWait())
            {
                owner.fsm!.changeState(owner.restState());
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

        protected override void onMoveEnd(T owner) => owner.fsm!.changeState(owner.restState());
    }

    /// <summary>Telegraphs an attack for one beat. A hit meanwhile cancels the attack: this rule holds in all fights.</summary>
    protected abstract class TelegraphState : State
    {
        public override void enter(T owner, object? param)
        {
            base.enter(owner, param);
            owner.telegraphAttack();
        }

        // Updated in each frame, because shortly before the beat it may be too late to stop the attack.
        public override void update(T owner)
        {
            if (owner.actsOnBeat) owner.myHealth!.setStatus(BarStatus.attack, owner.canStillBeStopped);
        }

        public override void exit(T owner)
        {
            base.exit(owner);
            endWindUp(owner);
        }

        /// <summary>Called when the state is left. Override it if the telegraph has to last longer.</summary>
        protected virtual void endWindUp(T owner) => owner.endTelegraph();

        protected sealed override void onHurt(T owner)
        {
            if (owner.canBeInterrupted) owner.onInterrupted();
        }
    }

    /// <summary>Follows a cancelled attack: the enemy does nothing until the next beat.</summary>
    protected sealed class InterruptedState : State
    {
        public override void enter(T owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(BarStatus.idle);
        }

        protected override void onTurn(T owner) => owner.fsm!.changeState(owner.restState());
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

    /// <summary>True while an attack is telegraphed.</summary>
    protected bool isTelegraphing { get; private set; }

    HurtPos hurtPos;

    public FSM<T, EnemyEvent, CommonEvent>? fsm { get; private set; }

    /// <summary>Creates the state to which the enemy returns after each action.</summary>
    protected abstract State restState();

    /// <summary>Creates the state in which the enemy begins.</summary>
    protected virtual State firstState() => restState();

    /// <summary>True if the enemy is dying or no longer in play.</summary>
    public bool isDead() => !hasInit || fsm!.isInState<DeadState>();

    /// <summary>
    /// True while a director controls the enemy. Directors check this before each order: it is false once the enemy has died, even if its
    /// object is in use again.
    /// </summary>
    public bool isControlledByDirector => !isOnTurnEnabled && !isDead();

    /// <summary>Lets the enemy die, whatever health it has left.</summary>
    public void doDie()
    {
        if (!isDead()) fsm!.changeState(new DeadState());
    }

    /// <summary>Plays the death of the enemy and must call dispose at its end.</summary>
    protected abstract IEnumerator<Wait> CoDie();

    /// <summary>Plays motion, effect and sounds of the death, waits for these seconds, and returns the enemy to the pool.</summary>
    protected IEnumerator<Wait> CoPlayDeath(VFXType effect, float seconds, params SoundEvents[] sounds)
    {
        moveAbility!.stop();
        animation!.Play("die", loops: false);
        playDeathEffect(effect, seconds);
        foreach (var sound in sounds) SoundController.Instance.PlaySoundEvent(sound);
        yield return Wait.Seconds(seconds);
        dispose();
    }

    public override void init()
    {
        base.init();
        restartStates();
    }

    /// <summary>Restarts the state machine with the first state.</summary>
    protected void restartStates()
    {
        fsm?.stop();
        fsm = FSMManager.instance.createFSM((T)this, firstState(), new GlobalState());
        fsm.start();
    }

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

    /// <summary>True if a hit cancels an attack that is being telegraphed.</summary>
    protected virtual bool canBeInterrupted => true;

    /// <summary>
    /// Name of the motion in which the enemy reels when hit. Its attack is only cancelled at the end of it, so the enemy attacks all the
    /// same if the beat comes first. Clips may add the side of the hit to the name. Empty if a hit cancels the attack at once.
    /// </summary>
    protected virtual string reelMotion => "";

    // The reel motion, if it is playing now.
    TrackEntry? reeling => animation!.Playing() is { } now && now.Clip.StartsWith(reelMotion, StringComparison.Ordinal) ? now : null;

    // Seconds until the reel motion has ended, or would end if a hit started it now.
    float reelTime => reeling is { } now ? now.Length - now.Time : animation!.LengthOf(reelMotion);

    /// <summary>
    /// True if a hit would still cancel the telegraphed attack. Always false for enemies that don't keep the beat, because no state of
    /// theirs handles hits.
    /// </summary>
    protected virtual bool canStillBeStopped =>
        actsOnBeat && canBeInterrupted && (reelMotion.Length == 0 || game.metronome.secondsLeft >= reelTime);

    /// <summary>Called when a hit has cancelled a telegraphed attack. Override it for other consequences.</summary>
    protected virtual void onInterrupted()
    {
        cancelAttack(new InterruptedState());
        DoBeHit(isIdle: false);
    }

    /// <summary>
    /// Cancels the attack, crosses out its telegraph unless the enemy is dying, and changes to the next state. Only call it if the attack
    /// never comes: players rely on that.
    /// </summary>
    protected void cancelAttack(State next)
    {
        endTelegraph();
        windUp?.StopAndClear();
        if (isAlive) interruption?.Play();
        fsm!.changeState(next);
    }

    /// <summary>
    /// Starts the reel motion, which cancels the attack at its end. Further hits don't restart it: otherwise many hits would achieve less
    /// than one.
    /// </summary>
    protected void reel(string hit, string idle)
    {
        if (reeling is null) recoil(hit, idle, () => cancelAttack(restState()));
        else FlashWhite();
    }

    /// <summary>
    /// True if the enemy flashes at every hit. Others only flash if a hit also throws them back or cancels their attack, to show that it
    /// did more than damage.
    /// </summary>
    protected virtual bool flashesAtEveryHit => false;

    // ---- beats and events

    /// <summary>
    /// True if the enemy acts on the beat, false if it acts when a level or the hero's approach demands it. Some always act on the beat,
    /// even while a director controls them.
    /// </summary>
    protected virtual bool actsOnBeat => isOnTurnEnabled;

    public override void onTurn()
    {
        base.onTurn();
        if (actsOnBeat) fsm?.onMessage(new CommonEvent(ID.onTurn));
    }

    public override void onHurt(int realDamage, HurtPos pos)
    {
        hurtPos = pos;
        if (flashesAtEveryHit) FlashWhite();
        sendEvent(EnemyEvent.ID.onHurt);
    }

    public override void onMoveEnd(string callerInfo)
    {
        base.onMoveEnd(callerInfo);
        sendEvent(EnemyEvent.ID.onMoveEnd);
    }

    /// <summary>Sends an event to the current state.</summary>
    protected void sendEvent(EnemyEvent.ID id) => fsm?.onMessage(new EnemyEvent(id));

    // ---- shared actions

    /// <summary>Where effects before an attack are shown.</summary>
    protected SceneObject prepareEffectPos => _PrepareEffectPos ?? Object;

    /// <summary>
    /// Telegraphs an attack with a sign, effects and a sound. seconds is the time until the attack, or null if it comes on the next beat.
    /// </summary>
    public void telegraphAttack(float? seconds = null)
    {
        isTelegraphing = true;
        myHealth!.setStatus(BarStatus.attack, canStillBeStopped, seconds);
        if (windUpSound is not null) App.Current.Sound.Post(windUpSound.Key, Object);
        showWindUp();
    }

    /// <summary>Shows the effects before an attack.</summary>
    protected virtual void showWindUp() => setPrepareVFX(true);

    /// <summary>Ends the telegraph, because the attack comes now or was cancelled.</summary>
    public void endTelegraph()
    {
        isTelegraphing = false;
        setPrepareVFX(false);
        if (!actsOnBeat) myHealth!.setStatus(BarStatus.idle); // no state does this for the enemy
    }

    /// <summary>Shows or hides the effects at the point from which the attack will come.</summary>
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

    /// <summary>Shows a flash at the point from which the attack comes.</summary>
    protected void showStrike(VFXType effect) =>
        game.vfxManager.generateVFX(effect, null, prepareEffectPos.Position, default)?.playOnce(.5f, null, true);

    /// <summary>
    /// Takes one step along the path to the target, or all of them if the path ends close to the target on its other side. If there is no
    /// path, the end of the move is reported at once.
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

    /// <summary>Adjusts the speed of the walking motion to that of the move. pace is the factor by which the move is faster than normal.</summary>
    protected void keepFeetFromSliding(float pace = 1)
    {
        if (mainConfig.stepmasure == PureMoveAbility.stepMeasure.speed && animation?.Playing() is { GroundSpeed: > 0 } gait)
            gait.Speed *= pace * mainConfig.masureParam / gait.GroundSpeed;
    }

    /// <summary>Plays this motion and keeps the enemy turned to its target.</summary>
    public void doIdle(string motion)
    {
        if (animation!.Playing()?.Clip != motion) animation.Play(motion);
        startLookAt();
        myHealth!.setStatus(getOneTarget() is { } target && isInAttackRange(target) ? BarStatus.charge : BarStatus.move);
    }

    /// <summary>Returns the name of the variant of a motion for the side of the last hit.</summary>
    protected string sideOfHit(string motion) => hurtPos == HurtPos.back ? motion + "Back" : motion;

    /// <summary>
    /// Flashes the enemy and plays a hit motion, then the idle one. over is called when the hit motion has ended, but not if another
    /// motion replaces it.
    /// </summary>
    protected void recoil(string hit, string idle, Action? over = null)
    {
        FlashWhite();
        var motion = animation!.Play(hit, loops: false);
        if (over is not null) motion.Completed += over;
        animation.Queue(idle);
    }

    /// <summary>
    /// Flashes the enemy and plays its hit motion: hurt if it was idle, otherwise interrupted. A hit while that motion has just begun
    /// only flashes.
    /// </summary>
    public void DoBeHit(bool isIdle)
    {
        string motion = isIdle ? "hurt" : "interrupted";
        if (animation!.Playing() is not { } now || !now.Clip.StartsWith(motion, StringComparison.Ordinal) || now.Time >= now.MixTime)
            recoil(sideOfHit(motion), "idle");
        else FlashWhite();
    }

    /// <summary>
    /// Attacks with the weapon and reports the end of the attack. If the hero has a shield, the motion shows that it stops the weapon;
    /// the weapon still touches it.
    /// </summary>
    protected IEnumerator<Wait> CoAttack(BaseWeapon weapon, VFXType hit, string attack, string blocked, string success, float mixTime)
    {
        yield return Wait.Seconds(animation!.Play(attack, loops: false).Length);
        if (game.hero!.HasShield()) animation.Play(blocked, loops: false).MixTime = 0;
        else
        {
            animation.Play(success, loops: false).MixTime = mixTime;
            game.vfxManager.generateVFX(hit, null, weapon.Object.Position, game.hero.Object.Position2D - Object.Position2D)?.playOnce(1, null, true);
            SoundController.Instance.PlaySoundEvent(SoundEvents.Play_VO_Monster_S_atk);
        }
        yield return StartRoutine(CoStrikeWith(weapon, StrikeTime));
        sendEvent(EnemyEvent.ID.onAttackEnd);
    }

    /// <summary>Activates the weapon for these seconds. It hurts what it touches meanwhile.</summary>
    protected static IEnumerator<Wait> CoStrikeWith(BaseWeapon weapon, float seconds)
    {
        weapon.Object.Active = true;
        yield return Wait.Seconds(seconds);
        weapon.Object.Active = false;
    }
}

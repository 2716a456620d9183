using static Vorlane.CommonEvent;
using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// What happens to an enemy itself. Messages that a family has of its own begin at the last one.
public readonly record struct EnemyEvent(EnemyEvent.ID eventID, object? eventData = null)
{
    public enum ID { onHurt, onMoveEnd, onAttackEnd, ofFamily }
}

/// An enemy that decides on the beat: its states hear of beats, hits, and the ends of moves and attacks.
public abstract class BeatEnemy<T> : BaseEnemy where T : BeatEnemy<T>
{
    /// A state of the family.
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

        protected virtual void onTurn(T owner) { }
        protected virtual void onOther(T owner, CommonEvent outerMsg) { }
        protected virtual void onHurt(T owner) { }
        protected virtual void onMoveEnd(T owner) { }
        protected virtual void onAttackEnd(T owner) { }
        protected virtual void onOther(T owner, EnemyEvent innerMsg) { }
    }

    /// Sees every hit after the current state: the last one ends it.
    protected sealed class GlobalState : State
    {
        protected override void onHurt(T owner)
        {
            if (owner.myHealth is { curHealth: <= 0 }) owner.doDie();
        }
    }

    protected sealed class DeadState : State
    {
        public override void enter(T owner, object? param)
        {
            base.enter(owner, param);
            ZLog.log(owner.Object.Name, "to die!");
            owner.StopRoutines();
            owner.lowerWeapon(); // whoever has fallen strikes nobody
            owner.StartRoutine(owner.CoDie());
        }
    }

    /// Along its way to its target, one step of it, after a moment in which it sets off.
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

    /// The warning: one beat long. The rule of all fights: a hit meanwhile costs it the blow.
    protected abstract class WarningState : State
    {
        public override void enter(T owner, object? param)
        {
            base.enter(owner, param);
            owner.announceBlow();
        }

        /// Shortly before the beat it may be too late for a hit.
        public override void update(T owner)
        {
            if (owner.keepsBeat) owner.myHealth!.setStatus(BarStatus.attack, owner.canStillBeStopped);
        }

        public override void exit(T owner)
        {
            base.exit(owner);
            endWindUp(owner);
        }

        protected virtual void endWindUp(T owner) => owner.endWindUp();

        protected sealed override void onHurt(T owner)
        {
            if (owner.canBeInterrupted) owner.onInterrupted();
        }
    }

    /// It has lost its blow, and a beat.
    protected sealed class InterruptedState : State
    {
        public override void enter(T owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(BarStatus.idle);
        }

        protected override void onTurn(T owner) => owner.fsm!.changeState(owner.restState());
    }

    const float StrikeTime = .5f;

    /// Where it gathers, and where a blow that it has lost is crossed out.
    [Authored] readonly Particles? windUp, interruption;

    /// Heard as it winds up, where its motion makes no sound of its own.
    [Authored] readonly SoundKey? windUpSound;

    /// Its family's own sign beside that.
    [Authored] readonly VFXType prepareVFXType;
    [Authored] readonly SceneObject? _PrepareEffectPos;

    VFXActor? prepareVFX;
    protected bool isWindingUp { get; private set; }

    HurtPos hurtPos;

    public FSM<T, EnemyEvent, CommonEvent>? fsm { get; private set; }

    protected abstract State restState();
    protected virtual State firstState() => restState();

    public bool isDead() => !hasInit || fsm!.isInState<DeadState>();

    /// Whoever gets the body of one that fell is free again: directors ask before each order.
    public bool isLed => !hearsBeat && !isDead();

    /// As if by its last wound.
    public void doDie()
    {
        if (!isDead()) fsm!.changeState(new DeadState());
    }

    protected abstract IEnumerator<Wait> CoDie();

    /// Motion, effect, sounds, a short wait, and back to the pool.
    protected IEnumerator<Wait> CoFall(VFXType effect, float seconds, params SoundEvents[] sounds)
    {
        moveAbility!.stop();
        animation!.Play("die", loops: false);
        burst(effect, seconds);
        foreach (var sound in sounds) SoundController.Instance.PlaySoundEvent(sound);
        yield return Wait.Seconds(seconds);
        dispose();
    }

    public override void init()
    {
        base.init();
        beginAnew();
    }

    /// From its first state on.
    protected void beginAnew()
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
        endWindUp();
        StopRoutines();
        if (animation is { Motion.Length: > 0 }) animation.Play(animation.Motion).MixTime = 0; // nobody comes back lying on the ground
    }

    // ---- the blow that a hit costs it

    protected virtual bool canBeInterrupted => true;

    /// Some first reel when they are hit: if the beat comes before that is over, they strike all the same. Its name may go on with the side.
    protected virtual string reelMotion => "";

    TrackEntry? reeling => animation!.Playing() is { } now && now.Clip.StartsWith(reelMotion, StringComparison.Ordinal) ? now : null;
    float reelTime => reeling is { } now ? now.Length - now.Time : animation!.LengthOf(reelMotion);

    /// Whether a hit still costs it the blow. Those who keep no beat have no state that hears of hits.
    protected virtual bool canStillBeStopped =>
        keepsBeat && canBeInterrupted && (reelMotion.Length == 0 || game.metronome.secondsLeft >= reelTime);

    /// It was hit while it warned. What follows from that is its family's.
    protected virtual void onInterrupted()
    {
        loseBlow(new InterruptedState());
        DoBeHit(isIdle: false);
    }

    /// Players count on the sign: what is crossed out never comes. Who falls needs none.
    protected void loseBlow(State next)
    {
        endWindUp();
        windUp?.StopAndClear();
        if (isAlive) interruption?.Play();
        fsm!.changeState(next);
    }

    /// More hits meanwhile do not begin that anew, or many would do less than one.
    protected void reel(string hit, string idle)
    {
        if (reeling is null) recoil(hit, idle, () => loseBlow(restState()));
        else FlashWhite();
    }

    /// Others flash only when a hit throws them back or costs them their blow: then it is seen that it did more than hurt.
    protected virtual bool everyHitShows => false;

    // ---- beats and messages

    /// It acts on the beat, not when a level wants it or she comes near. Some do so whatever a level says.
    protected virtual bool keepsBeat => hearsBeat;

    public override void onTurn()
    {
        base.onTurn();
        if (keepsBeat) fsm?.onMessage(new CommonEvent(ID.onTurn));
    }

    public override void onHurt(int realDamage, HurtPos pos)
    {
        hurtPos = pos;
        if (everyHitShows) FlashWhite();
        tell(EnemyEvent.ID.onHurt);
    }

    public override void onMoveEnd(string callerInfo)
    {
        base.onMoveEnd(callerInfo);
        tell(EnemyEvent.ID.onMoveEnd);
    }

    protected void tell(EnemyEvent.ID id) => fsm?.onMessage(new EnemyEvent(id));

    // ---- what families share

    protected SceneObject prepareEffectPos => _PrepareEffectPos ?? Object;

    /// Lets everybody see and hear that it will strike. seconds: until then, if not on the next beat.
    public void announceBlow(float? seconds = null)
    {
        isWindingUp = true;
        myHealth!.setStatus(BarStatus.attack, canStillBeStopped, seconds);
        if (windUpSound is not null) App.Current.Sound.Post(windUpSound.Key, Object);
        showWindUp();
    }

    protected virtual void showWindUp() => setPrepareVFX(true);

    /// Its warning is over: it strikes, or has lost its blow.
    public void endWindUp()
    {
        isWindingUp = false;
        setPrepareVFX(false);
        if (!keepsBeat) myHealth!.setStatus(BarStatus.idle); // no state does it for him
    }

    /// What gathers where it will strike from.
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

    /// A flash at the same place.
    protected void showStrike(VFXType effect) =>
        game.vfxManager.generateVFX(effect, null, prepareEffectPos.Position, default)?.playOnce(.5f, null, true);

    /// One step of the way to the target. Where there is none, the move ends at once.
    protected void doStartMove()
    {
        if (needsPath && !setPath())
        {
            tell(EnemyEvent.ID.onMoveEnd);
            return;
        }
        keepFeetFromSliding();
        if (goesRoundTarget()) moveAbility!.stepTotal("");
        else moveAbility!.step("");
    }

    protected void keepFeetFromSliding(float pace = 1)
    {
        if (mainConfig.stepmasure == PureMoveAbility.stepMeasure.speed && animation?.Playing() is { GroundSpeed: > 0 } gait)
            gait.Speed *= pace * mainConfig.masureParam / gait.GroundSpeed;
    }

    /// At rest it looks round for its target.
    public void doIdle(string motion)
    {
        if (animation!.Playing()?.Clip != motion) animation.Play(motion);
        startLookAt();
        myHealth!.setStatus(getOneTarget() is { } target && isInAttackRange(target) ? BarStatus.charge : BarStatus.move);
    }

    /// The same motion with another ending for hits from behind.
    protected string sideOfHit(string motion) => hurtPos == HurtPos.back ? motion + "Back" : motion;

    /// Shows the hit. What it does when that is over is forgotten if another motion comes first.
    protected void recoil(string hit, string idle, Action? over = null)
    {
        FlashWhite();
        var motion = animation!.Play(hit, loops: false);
        if (over is not null) motion.Completed += over;
        animation.Queue(idle);
    }

    /// While one hit just begins to throw it back, another does not begin that anew.
    public void DoBeHit(bool isIdle)
    {
        string motion = isIdle ? "hurt" : "interrupted";
        if (animation!.Playing() is not { } now || !now.Clip.StartsWith(motion, StringComparison.Ordinal) || now.Time >= now.MixTime)
            recoil(sideOfHit(motion), "idle");
        else FlashWhite();
    }

    /// Strikes out with the weapon. The hero's shield throws it back, but is touched all the same.
    protected IEnumerator<Wait> CoBlow(BaseWeapon weapon, VFXType hit, string attack, string blocked, string success, float mixTime)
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
        tell(EnemyEvent.ID.onAttackEnd);
    }

    /// What the weapon touches meanwhile is hurt.
    protected static IEnumerator<Wait> CoStrikeWith(BaseWeapon weapon, float seconds)
    {
        weapon.Object.Active = true;
        yield return Wait.Seconds(seconds);
        weapon.Object.Active = false;
    }
}

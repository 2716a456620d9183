namespace Vorlane;

/// <summary>An event that a guardian, a kind of boss, sends to its state machine.</summary>
public interface IGuardianEvent<T> : IEquatable<T>
{
    /// <summary>The event that is sent on each beat, the moment at which all enemies act.</summary>
    static abstract T beat { get; }
}

/// <summary>Base class of the guardians: bosses as tall as a tower, of whom only the arms can be hurt. Hits never interrupt them.</summary>
public abstract class Guardian<TSelf, TArm, TEvent> : BossOfParts
    where TSelf : Guardian<TSelf, TArm, TEvent> where TArm : GuardianArm where TEvent : struct, IGuardianEvent<TEvent>
{
    /// <summary>Base class of a guardian's states, with delayed calls and a method for the beat.</summary>
    protected abstract class State : BaseState<TSelf, TEvent>
    {
        /// <summary>
        /// Calls functions one after the other while this state lasts, each some seconds after the one before. First add the
        /// functions, then start the timer with its method active.
        /// </summary>
        protected readonly Utils.CallBackTimer callBackTimer = new();

        /// <summary>Called in each frame. Advances <see cref="callBackTimer"/>, so overrides must call the base method.</summary>
        public override void update(TSelf owner) => callBackTimer.timeUpdate(Time.Delta);

        /// <summary>Passes the event on to <see cref="onTurn"/> if it is the beat, otherwise to <see cref="onOther"/>. Always returns null.</summary>
        public sealed override object? onMessage(TSelf owner, TEvent innerMsg)
        {
            if (innerMsg.Equals(TEvent.beat)) onTurn(owner);
            else onOther(owner, innerMsg);
            return null;
        }

        /// <summary>Called on each beat, the moment at which all enemies act. Does nothing unless overridden.</summary>
        protected virtual void onTurn(TSelf owner) { }

        /// <summary>Called for every event except the beat. Does nothing unless overridden.</summary>
        protected virtual void onOther(TSelf owner, TEvent innerMsg) { }

        /// <summary>
        /// Adds a last function to <see cref="callBackTimer"/> and starts the timer. seconds: time from the function before, or
        /// from now if there is none.
        /// </summary>
        protected void startTimer(float seconds, Action action)
        {
            callBackTimer.addCallBack(seconds, action);
            callBackTimer.active();
        }
    }

    /// <summary>The two arms of the guardian, which are separate enemies.</summary>
    [Authored] protected readonly TArm rightArm = null!, leftArm = null!;

    BaseEnemy[]? arms;
    List<VFXActor> allVFX = [];

    /// <summary>The two arms, including defeated ones.</summary>
    public override BaseEnemy[] parts => arms ??= [leftArm, rightArm];

    /// <summary>The state machine, or null while the guardian isn't in play.</summary>
    public FSM<TSelf, TEvent>? fsm { get; private set; }

    /// <summary>
    /// Puts the guardian, its arms and all its effects into play. Overrides must also call <see cref="startStateMachine"/>, or it
    /// never acts.
    /// </summary>
    public override void init()
    {
        base.init();
        foreach (var arm in (ReadOnlySpan<TArm>)[rightArm, leftArm])
        {
            arm.Object.Active = true;
            arm.init();
            arm.owner = this;
        }
        allVFX = Object.GetAllInChildren<VFXActor>(withInactive: true);
        foreach (var vfx in allVFX) vfx.init();
    }

    /// <summary>
    /// Creates the state machine and starts it with this state. globalState receives every event as well, whatever the current
    /// state is.
    /// </summary>
    protected void startStateMachine(BaseState<TSelf, TEvent> state, BaseState<TSelf, TEvent> globalState)
    {
        fsm = FSMManager.instance.createFSM((TSelf)this, state, globalState);
        fsm.start();
    }

    /// <summary>Stops the state machine and all effects, and takes the guardian and its arms out of play.</summary>
    public override void unInit()
    {
        fsm?.stop();
        fsm = null;
        foreach (var vfx in allVFX)
        {
            vfx.stop();
            vfx.unInit();
        }
        base.unInit();
    }

    /// <summary>Plays an effect from its start. The effect ends by itself: seconds has no influence on it.</summary>
    protected static void replay(VFXActor vfx, float seconds)
    {
        vfx.stop();
        vfx.playOnce(seconds, null, false);
    }

    // ---- arms

    /// <summary>Takes a defeated arm out of play and hides it.</summary>
    protected static void removeArm(TArm arm)
    {
        arm.unInit();
        arm.Object.Active = false;
    }

    /// <summary>Called on each beat, the moment at which all enemies act. Lets the guardian prepare or attack, unless a script controls it.</summary>
    public override void onTurn()
    {
        if (isOnTurnEnabled) fsm?.onMessage(TEvent.beat);
    }
}

/// <summary>Base class of a guardian's arms, the only parts of it that can be hurt.</summary>
public abstract class GuardianArm : BaseEnemy
{
    const float FlashTime = 5f / Clock.FramesPerSecond;

    /// <summary>
    /// Effect for the moment when the arm breaks. Derived classes play it. It belongs to the guardian's body, because it outlasts
    /// the arm.
    /// </summary>
    [Authored] protected readonly VFXActor brokeVFX = null!;

    // Name of the part of the figure that is shown for a moment when the arm is hit. If empty, the whole figure flashes.
    [Authored] readonly string flickIDString = "";

    /// <summary>Puts the arm into play. It doesn't turn towards its target.</summary>
    public override void init()
    {
        base.init();
        stopLookAt();
        if (flickIDString.Length > 0) animation!.SetAlpha(flickIDString, 0);
    }

    /// <summary>Shows the arm's telegraph if the status is attack, and hides it otherwise.</summary>
    public void setStatus(StatusBar.BarStatus status) => myHealth!.setStatus(status);

    /// <summary>Shows the hit by a flash and a sound. Overrides must also handle the arm's defeat.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        SoundController.Instance.PlayBurst(MatType, Object);
    }

    /// <summary>
    /// Lets the arm flash. If content names no piece of the figure for the arm, the whole guardian flashes. The figure doesn't
    /// shake, unlike that of other enemies.
    /// </summary>
    public override void FlashWhite()
    {
        if (flickIDString.Length == 0) animation!.FlashWhite();
        else animation!.StartRoutine(CoFlash(animation));
    }

    IEnumerator<Wait> CoFlash(Figure figure)
    {
        figure.SetAlpha(flickIDString, 1);
        yield return Wait.Seconds(FlashTime);
        figure.SetAlpha(flickIDString, 0);
    }
}

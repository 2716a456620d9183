namespace Vorlane;

/// <summary>Event for the state machine of a guardian.</summary>
public interface IGuardianEvent<T> : IEquatable<T>
{
    /// <summary>The event that is sent on each beat.</summary>
    static abstract T turn { get; }
}

/// <summary>Base class of the guardians: bosses as tall as a tower, of whom only the arms can be hurt. Hits never interrupt them.</summary>
public abstract class Guardian<TSelf, TArm, TEvent> : BossOfParts
    where TSelf : Guardian<TSelf, TArm, TEvent> where TArm : GuardianArm where TEvent : struct, IGuardianEvent<TEvent>
{
    /// <summary>Base class of a guardian's states, with delayed calls and a method for the beat.</summary>
    protected abstract class State : BaseState<TSelf, TEvent>
    {
        protected readonly Utils.CallBackTimer callBackTimer = new();

        public override void update(TSelf owner) => callBackTimer.timeUpdate(Time.Delta);

        public sealed override object? onMessage(TSelf owner, TEvent innerMsg)
        {
            if (innerMsg.Equals(TEvent.turn)) onTurn(owner);
            else onOther(owner, innerMsg);
            return null;
        }

        /// <summary>Called on each beat.</summary>
        protected virtual void onTurn(TSelf owner) { }

        /// <summary>Called for every event but the beat.</summary>
        protected virtual void onOther(TSelf owner, TEvent innerMsg) { }

        /// <summary>
        /// Calls an action this many seconds after the calls that were added to callBackTimer before, and starts the timer. Use it once per
        /// state, as the last call.
        /// </summary>
        protected void callAfter(float seconds, Action what)
        {
            callBackTimer.addCallBack(seconds, what);
            callBackTimer.active();
        }
    }

    [Authored] protected readonly TArm rightArm = null!, leftArm = null!;

    BaseEnemy[]? arms;
    List<VFXActor> allVFX = [];

    public override BaseEnemy[] parts => arms ??= [leftArm, rightArm];

    /// <summary>The state machine, or null while the guardian isn't in play.</summary>
    public FSM<TSelf, TEvent>? fsm { get; private set; }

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

    /// <summary>Starts the state machine. The global state gets every event, too.</summary>
    protected void startStateMachine(BaseState<TSelf, TEvent> state, BaseState<TSelf, TEvent> globalState)
    {
        fsm = FSMManager.instance.createFSM((TSelf)this, state, globalState);
        fsm.start();
    }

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

    /// <summary>Plays an effect from its start, for this many seconds.</summary>
    protected static void replay(VFXActor vfx, float seconds)
    {
        vfx.stop();
        vfx.playOnce(seconds, null, false);
    }

    // ---- arms

    /// <summary>Removes a defeated arm.</summary>
    protected static void removeArm(TArm arm)
    {
        arm.unInit();
        arm.Object.Active = false;
    }

    public override void onTurn()
    {
        if (isOnTurnEnabled) fsm?.onMessage(TEvent.turn);
    }
}

/// <summary>An arm of a guardian, the only part that can be hit.</summary>
public abstract class GuardianArm : BaseEnemy
{
    const float FlashTime = 5f / Clock.FramesPerSecond;

    /// <summary>Shown when the arm breaks. The effect belongs to the body, because it outlasts the arm.</summary>
    [Authored] protected readonly VFXActor brokeVFX = null!;

    // Name of the part of the figure that is shown for a moment when the arm is hit. If empty, the whole figure flashes.
    [Authored] readonly string flickIDString = "";

    public override void init()
    {
        base.init();
        stopLookAt();
        if (flickIDString.Length > 0) animation!.SetAlpha(flickIDString, 0);
    }

    /// <summary>Shows the arm's telegraph if the status is attack, and hides it otherwise.</summary>
    public void setStatus(StatusBar.BarStatus status) => myHealth!.setStatus(status);

    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        SoundController.Instance.PlayBurst(MatType, Object);
    }

    /// <summary>
    /// Shows a hit by a flash, without a shake. The flash runs on the body's figure, so that it ends even if this hit destroys the arm.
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

namespace Vorlane;

/// What a guardian's states hear of; one of it is the beat.
public interface IGuardianEvent<T> : IEquatable<T>
{
    static abstract T turn { get; }
}

/// A boss as tall as a tower, of whom only the arms can be hurt. Nothing interrupts it.
public abstract class Guardian<TSelf, TArm, TEvent> : BossOfParts
    where TSelf : Guardian<TSelf, TArm, TEvent> where TArm : GuardianArm where TEvent : struct, IGuardianEvent<TEvent>
{
    /// Does what is due after a time, and hears of beats.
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

        protected virtual void onTurn(TSelf owner) { }
        protected virtual void onOther(TSelf owner, TEvent innerMsg) { }

        /// After what is queued already.
        protected void after(float seconds, Action what)
        {
            callBackTimer.addCallBack(seconds, what);
            callBackTimer.active();
        }
    }

    [Authored] protected readonly TArm rightArm = null!, leftArm = null!;

    BaseEnemy[]? arms;
    List<VFXActor> allVFX = [];

    public override BaseEnemy[] parts => arms ??= [leftArm, rightArm];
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

    protected void begin(BaseState<TSelf, TEvent> state, BaseState<TSelf, TEvent> globalState)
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

    protected static void again(VFXActor vfx, float seconds)
    {
        vfx.stop();
        vfx.playOnce(seconds, null, false);
    }

    // ---- what can be hit

    protected static void lose(TArm arm)
    {
        arm.unInit();
        arm.Object.Active = false;
    }

    public override void onTurn()
    {
        if (hearsBeat) fsm?.onMessage(TEvent.turn);
    }
}

/// An arm of a guardian: what swords are sent at.
public abstract class GuardianArm : BaseEnemy
{
    const float FlashTime = 5f / Clock.FramesPerSecond;

    /// It belongs to the body, as it outlasts the arm.
    [Authored] protected readonly VFXActor brokeVFX = null!;

    /// The part of the figure that shows for a moment when it is hit: dry strokes of light. Without one the whole figure flashes.
    [Authored] readonly string flickIDString = "";

    public override void init()
    {
        base.init();
        stopLookAt();
        if (flickIDString.Length > 0) animation!.SetAlpha(flickIDString, 0);
    }

    public void setStatus(StatusBar.BarStatus status) => myHealth!.setStatus(status);

    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        SoundController.Instance.PlayBurst(MatType, Object);
    }

    /// Nothing shakes it. The body flashes, so that this ends also when it was the last hit.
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

namespace Vorlane;

public abstract class BaseFSM
{
    /// Raised whenever the machine stops.
    public event Action<BaseFSM>? disposeEvent;

    public bool isRunning { get; protected set; }
    public abstract void start(object? param = null);
    public abstract void pause();
    public abstract void resume();
    public abstract void stop();
    public abstract void update();

    protected void raiseDispose() => disposeEvent?.Invoke(this);
}

/// What both kinds of machine share: a current state, the last one, and a global one that sees everything after the current.
public abstract class FSMOf<T, S>(T owner, S state, S? globalState) : BaseFSM where S : StateOf<T>
{
    protected readonly T owner = owner;
    protected S? curState = state, lastSate = state;
    protected readonly S? globalState = globalState;

    public override void start(object? param = null)
    {
        if (isRunning) return;
        isRunning = true;
        curState?.enter(this.owner, param);
    }

    public override void pause() => isRunning = false;
    public override void resume() => isRunning = true;

    public override void stop()
    {
        if (!isRunning) return;
        curState?.exit(this.owner);
        isRunning = false;
        raiseDispose();
    }

    /// The global state has its turn even when the current one has just stopped the machine. Whose owner went with his scene rests for good.
    public override void update()
    {
        if (!isRunning || this.owner is Component { IsDestroyed: true }) return;
        curState?.update(this.owner);
        this.globalState?.update(this.owner);
    }

    public void changeState(S? newState, object? param = null)
    {
        if (!isRunning) return;
        if (newState is null) ZLog.error($"{this.owner}", "cannot change state to null");
        else if (lastSate is null || curState is null)
            ZLog.error($"{this.owner}", "Fatal error: _lastSate || _curState = null, newState=", newState.GetType().Name);
        else change(curState, newState, param);
    }

    protected abstract void change(S oldState, S newState, object? param);

    public void revertState() => changeState(lastSate);

    /// Of exactly this class.
    public bool isInState(Type type) => curState?.GetType() == type;
    public bool isInState<State>() where State : S => isInState(typeof(State));

    public string getStateName() => curState?.GetType().Name ?? "";
}

/// A machine whose leaving state still counts as the current one.
public sealed class FSM<T, P>(T owner, BaseState<T, P> state, BaseState<T, P>? globalState)
    : FSMOf<T, BaseState<T, P>>(owner, state, globalState)
{
    /// Both states hear the message; the sender chooses whose answer it gets.
    public object? onMessage(P msg, bool retFromGlobal = false)
    {
        if (!isRunning) return null;
        object? current = curState?.onMessage(this.owner, msg), global = this.globalState?.onMessage(this.owner, msg);
        return retFromGlobal ? global : current;
    }

    protected override void change(BaseState<T, P> oldState, BaseState<T, P> newState, object? param)
    {
        if (this.owner is null) ZLog.error("_owner = null");
        lastSate = oldState;
        oldState.exit(this.owner);
        curState = newState;
        newState.enter(this.owner, param);
    }
}

/// A machine with two kinds of messages. Its leaving state already sees the new one as current, and may even replace it.
public sealed class FSM<T, P, Q>(T owner, BaseState<T, P, Q> state, BaseState<T, P, Q>? globalState)
    : FSMOf<T, BaseState<T, P, Q>>(owner, state, globalState)
{
    public object? onMessage(P innerMsg, bool retFromGlobal = false)
    {
        if (!isRunning) return null;
        object? current = curState?.onMessage(this.owner, innerMsg), global = this.globalState?.onMessage(this.owner, innerMsg);
        return retFromGlobal ? global : current;
    }

    public object? onMessage(Q outerMsg, bool retFromGlobal = false)
    {
        if (!isRunning) return null;
        object? current = curState?.onMessage(this.owner, outerMsg), global = this.globalState?.onMessage(this.owner, outerMsg);
        return retFromGlobal ? global : current;
    }

    protected override void change(BaseState<T, P, Q> oldState, BaseState<T, P, Q> newState, object? param)
    {
        (lastSate, curState) = (oldState, newState);
        oldState.exit(this.owner);
        curState.enter(this.owner, param);
    }
}

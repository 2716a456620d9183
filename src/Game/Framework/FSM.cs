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
public abstract class FSMOf<T, S>(T whose, S first, S? always) : BaseFSM where S : StateOf<T>
{
    protected readonly T owner = whose;
    protected S? curState = first, lastState = first;
    protected readonly S? globalState = always;

    public override void start(object? param = null)
    {
        if (isRunning) return;
        isRunning = true;
        curState?.enter(owner, param);
    }

    public override void pause() => isRunning = false;
    public override void resume() => isRunning = true;

    public override void stop()
    {
        if (!isRunning) return;
        curState?.exit(owner);
        isRunning = false;
        raiseDispose();
    }

    /// The global state has its turn even when the current one has just stopped the machine. Whose owner went with his scene rests for good.
    public override void update()
    {
        if (!isRunning || owner is Component { IsDestroyed: true }) return;
        curState?.update(owner);
        globalState?.update(owner);
    }

    public void changeState(S? newState, object? param = null)
    {
        if (!isRunning) return;
        if (newState is null) ZLog.error($"{owner}", "cannot change state to null");
        else if (lastState is null || curState is null)
            ZLog.error($"{owner}", "Fatal error: _lastSate || _curState = null, newState=", newState.GetType().Name);
        else change(curState, newState, param);
    }

    protected abstract void change(S oldState, S newState, object? param);

    public void revertState() => changeState(lastState);

    /// Of exactly this class.
    public bool isInState(Type type) => curState?.GetType() == type;
    public bool isInState<State>() where State : S => isInState(typeof(State));

    public string getStateName() => curState?.GetType().Name ?? "";
}

/// A machine whose leaving state still counts as the current one.
public sealed class FSM<T, P>(T whose, BaseState<T, P> first, BaseState<T, P>? always)
    : FSMOf<T, BaseState<T, P>>(whose, first, always)
{
    /// Both states hear the message; the sender chooses whose answer it gets.
    public object? onMessage(P msg, bool retFromGlobal = false)
    {
        if (!isRunning) return null;
        object? current = curState?.onMessage(owner, msg), global = globalState?.onMessage(owner, msg);
        return retFromGlobal ? global : current;
    }

    protected override void change(BaseState<T, P> oldState, BaseState<T, P> newState, object? param)
    {
        if (owner is null) ZLog.error("_owner = null");
        lastState = oldState;
        oldState.exit(owner);
        curState = newState;
        newState.enter(owner, param);
    }
}

/// A machine with two kinds of messages. Its leaving state already sees the new one as current, and may even replace it.
public sealed class FSM<T, P, Q>(T whose, BaseState<T, P, Q> first, BaseState<T, P, Q>? always)
    : FSMOf<T, BaseState<T, P, Q>>(whose, first, always)
{
    public object? onMessage(P innerMsg, bool retFromGlobal = false)
    {
        if (!isRunning) return null;
        object? current = curState?.onMessage(owner, innerMsg), global = globalState?.onMessage(owner, innerMsg);
        return retFromGlobal ? global : current;
    }

    public object? onMessage(Q outerMsg, bool retFromGlobal = false)
    {
        if (!isRunning) return null;
        object? current = curState?.onMessage(owner, outerMsg), global = globalState?.onMessage(owner, outerMsg);
        return retFromGlobal ? global : current;
    }

    protected override void change(BaseState<T, P, Q> oldState, BaseState<T, P, Q> newState, object? param)
    {
        (lastState, curState) = (oldState, newState);
        oldState.exit(owner);
        curState.enter(owner, param);
    }
}

namespace Vorlane;

/// <summary>Base class for state machines.</summary>
public abstract class BaseFSM
{
    /// <summary>Raised whenever the machine stops.</summary>
    public event Action<BaseFSM>? disposeEvent;

    public bool isRunning { get; protected set; }
    public abstract void start(object? param = null);
    /// <summary>Stops updates and messages until resume is called. The current state isn't left.</summary>
    public abstract void pause();
    public abstract void resume();
    public abstract void stop();
    public abstract void update();

    protected void raiseDispose() => disposeEvent?.Invoke(this);
}

/// <summary>
/// The common part of both types of state machines. Besides the current state there can be a global one, which
/// is updated after it and receives all messages, too.
/// </summary>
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

    // The global state is updated even if the current one has just stopped the machine. A machine whose owner was destroyed isn't updated.
    public override void update()
    {
        if (!isRunning || owner is Component { IsDestroyed: true }) return;
        curState?.update(owner);
        globalState?.update(owner);
    }

    /// <summary>Changes the current state. Does nothing unless the machine is running.</summary>
    public void changeState(S? newState, object? param = null)
    {
        if (!isRunning) return;
        if (newState is null) ZLog.error($"{owner}", "cannot change state to null");
        else if (lastState is null || curState is null)
            ZLog.error($"{owner}", "Fatal error: _lastSate || _curState = null, newState=", newState.GetType().Name);
        else change(curState, newState, param);
    }

    protected abstract void change(S oldState, S newState, object? param);

    /// <summary>Returns to the previous state.</summary>
    public void revertState() => changeState(lastState);

    /// <summary>True if the current state has exactly this class, not a derived one.</summary>
    public bool isInState(Type type) => curState?.GetType() == type;
    /// <inheritdoc cref="isInState(Type)"/>
    public bool isInState<State>() where State : S => isInState(typeof(State));

    public string getStateName() => curState?.GetType().Name ?? "";
}

/// <summary>A state machine with one type of message. While a state is left, it is still the current one.</summary>
public sealed class FSM<T, P>(T whose, BaseState<T, P> first, BaseState<T, P>? always)
    : FSMOf<T, BaseState<T, P>>(whose, first, always)
{
    /// <summary>
    /// Passes a message to the current and the global state. Returns the result of the current one or, if retFromGlobal is true, of the global one.
    /// </summary>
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

/// <summary>
/// A state machine with two types of messages. While a state is left, the next one is already the current one,
/// and the old one may still replace it.
/// </summary>
public sealed class FSM<T, P, Q>(T whose, BaseState<T, P, Q> first, BaseState<T, P, Q>? always)
    : FSMOf<T, BaseState<T, P, Q>>(whose, first, always)
{
    /// <summary>
    /// Passes a message of the owner to the current and the global state. Returns the result of the current
    /// one, or of the global one if retFromGlobal is true.
    /// </summary>
    public object? onMessage(P innerMsg, bool retFromGlobal = false)
    {
        if (!isRunning) return null;
        object? current = curState?.onMessage(owner, innerMsg), global = globalState?.onMessage(owner, innerMsg);
        return retFromGlobal ? global : current;
    }

    /// <summary>
    /// Passes a message from outside to the current and the global state. Returns the result of the current
    /// one, or of the global one if retFromGlobal is true.
    /// </summary>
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

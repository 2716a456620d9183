namespace Vorlane;

/// <summary>Base class for state machines. FSMManager creates and updates them.</summary>
public abstract class BaseFSM
{
    /// <summary>Raised when the machine is stopped, but not when it is paused.</summary>
    public event Action<BaseFSM>? disposeEvent;

    /// <summary>True from start to stop, except while the machine is paused.</summary>
    public bool isRunning { get; protected set; }

    /// <summary>Enters the first state, which receives param. Does nothing if the machine is running. To end a pause, call resume instead.</summary>
    public abstract void start(object? param = null);

    /// <summary>
    /// Pauses the machine until resume is called: it isn't updated, and ignores messages and changes of the state. The current
    /// state isn't left.
    /// </summary>
    public abstract void pause();

    /// <summary>Continues after pause, in the same state, which isn't entered again.</summary>
    public abstract void resume();

    /// <summary>Leaves the current state and ends the machine for good. If the machine is paused, call resume first.</summary>
    public abstract void stop();

    /// <summary>
    /// Updates the current state, then the global one. FSMManager calls this late in every frame. Does nothing unless the machine
    /// is running.
    /// </summary>
    public abstract void update();

    /// <summary>Raises disposeEvent.</summary>
    protected void raiseDispose() => disposeEvent?.Invoke(this);
}

/// <summary>
/// Base class for state machines. machineOwner: the object to which the machine belongs. initialState: the first state.
/// permanentState: a global state, which always runs beside the current one; can be null.
/// </summary>
public abstract class FSMOf<T, S>(T machineOwner, S initialState, S? permanentState) : BaseFSM where S : StateOf<T>
{
    /// <summary>The object to which the machine belongs. Passed to every call of a state.</summary>
    protected readonly T owner = machineOwner;

    /// <summary>The current state (curState), and the one before it (lastState). At first both are the first state.</summary>
    protected S? curState = initialState, lastState = initialState;

    /// <summary>
    /// The state that is updated in addition to the current one, whichever that is. It is never entered or left. Null: there is
    /// none.
    /// </summary>
    protected readonly S? globalState = permanentState;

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

    public override void update()
    {
        // The global state is updated even if the current one has just stopped the machine. A machine whose owner was destroyed isn't updated.
        if (!isRunning || owner is Component { IsDestroyed: true }) return;
        curState?.update(owner);
        globalState?.update(owner);
    }

    /// <summary>
    /// Leaves the current state and enters newState, which receives param. Does nothing unless the machine is running. If
    /// newState is null, only logs an error.
    /// </summary>
    public void changeState(S? newState, object? param = null)
    {
        if (!isRunning) return;
        if (newState is null) ZLog.error($"{owner}", "cannot change state to null");
        else if (lastState is null || curState is null)
            ZLog.error($"{owner}", "Fatal error: _lastSate || _curState = null, newState=", newState.GetType().Name);
        else change(curState, newState, param);
    }

    /// <summary>Leaves oldState and enters newState, which receives param.</summary>
    protected abstract void change(S oldState, S newState, object? param);

    /// <summary>Leaves the current state and enters the previous one again.</summary>
    public void revertState() => changeState(lastState);

    /// <summary>Returns whether the current state has exactly this class, not a derived one.</summary>
    public bool isInState(Type type) => curState?.GetType() == type;

    /// <summary>Returns whether the current state has exactly the class State, not a derived one.</summary>
    public bool isInState<State>() where State : S => isInState(typeof(State));

    /// <summary>Returns the name of the current state's class.</summary>
    public string getStateName() => curState?.GetType().Name ?? "";
}

/// <summary>
/// A state machine whose states receive messages of the type P. machineOwner: the object to which the machine belongs.
/// initialState: the first state. permanentState: a global state, which always runs beside the current one; can be null.
/// </summary>
public sealed class FSM<T, P>(T machineOwner, BaseState<T, P> initialState, BaseState<T, P>? permanentState)
    : FSMOf<T, BaseState<T, P>>(machineOwner, initialState, permanentState)
{
    /// <summary>
    /// Passes a message to the current state and to the global state, which always runs beside it. Returns the answer of the
    /// current state, or of the global one if retFromGlobal is true.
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
/// A state machine whose states receive messages of two types: P from the machine's owner, and Q from others, such as the event
/// bus. initialState: the first state. permanentState: a global state, which always runs beside the current one; can be null.
/// </summary>
public sealed class FSM<T, P, Q>(T machineOwner, BaseState<T, P, Q> initialState, BaseState<T, P, Q>? permanentState)
    : FSMOf<T, BaseState<T, P, Q>>(machineOwner, initialState, permanentState)
{
    /// <summary>
    /// Passes a message of the owner to the current state and to the global state, which always runs beside it. Returns the
    /// answer of the current state, or of the global one if retFromGlobal is true.
    /// </summary>
    public object? onMessage(P innerMsg, bool retFromGlobal = false)
    {
        if (!isRunning) return null;
        object? current = curState?.onMessage(owner, innerMsg), global = globalState?.onMessage(owner, innerMsg);
        return retFromGlobal ? global : current;
    }

    /// <summary>
    /// Passes a message from others, such as the event bus, to the current state and to the global state, which always runs
    /// beside it. Returns the answer of the current state, or of the global one if retFromGlobal is true.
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

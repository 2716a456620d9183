namespace Vorlane;

/// <summary>Base class for the states of a state machine. Every call receives the machine's owner, so a state needs no field for it.</summary>
public abstract class StateOf<T>
{
    /// <summary>True from enter to exit, provided that overrides call the base methods.</summary>
    public bool IsStateReady { get; private set; }

    /// <summary>
    /// Called when the state machine enters this state. param: what was passed to start or changeState, or null. Overrides must
    /// call the base method. A global state is never entered.
    /// </summary>
    public virtual void enter(T owner, object? param) => IsStateReady = true;

    /// <summary>Called late in every frame while the state machine runs and this is its current or its global state.</summary>
    public virtual void update(T owner) { }

    /// <summary>
    /// Called when the state machine leaves this state or is stopped. Overrides must call the base method. A global state is
    /// never left.
    /// </summary>
    public virtual void exit(T owner) => IsStateReady = false;

    /// <summary>Returns the name of the class.</summary>
    public override string ToString() => GetType().Name;
}

/// <summary>
/// Base class for the states of a state machine that receives messages of one type. T: type of the machine's owner. P: type of
/// the messages.
/// </summary>
public abstract class BaseState<T, P> : StateOf<T>
{
    /// <summary>
    /// Called for each message to the state machine while this is its current or its global state. Returns the answer for the
    /// sender, or null.
    /// </summary>
    public virtual object? onMessage(T owner, P innerMsg) => null;
}

/// <summary>
/// Base class for the states of a state machine that receives two types of messages. T: type of the machine's owner. P: type of
/// the owner's messages. Q: type of messages from others, such as events of the event bus.
/// </summary>
public abstract class BaseState<T, P, Q> : StateOf<T>
{
    /// <summary>
    /// Called for each message that the owner sends to its state machine, while this is the current or the global state. Returns
    /// the answer for the sender, or null.
    /// </summary>
    public virtual object? onMessage(T owner, P innerMsg) => null;

    /// <summary>
    /// Called for each message from others, such as an event of the event bus, while this is the current or the global state.
    /// Returns the answer for the sender, or null.
    /// </summary>
    public virtual object? onMessage(T owner, Q outerMsg) => null;
}

/// <summary>Placeholder for the message type of state machines that receive no messages, because their states use the event bus.</summary>
public readonly struct NoEvent;

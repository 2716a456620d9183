namespace Vorlane;

/// What one state of a machine does. The owner is handed to every call, so that a state needs no memory of its own.
public abstract class StateOf<T>
{
    /// True between entering and leaving, as long as overrides call the base.
    public bool IsStateReady { get; private set; }

    public virtual void enter(T owner, object? param) => IsStateReady = true;
    public virtual void update(T owner) { }
    public virtual void exit(T owner) => IsStateReady = false;

    public override string ToString() => GetType().Name;
}

/// A state that takes one kind of message.
public abstract class BaseState<T, P> : StateOf<T>
{
    public virtual object? onMessage(T owner, P innerMsg) => null;
}

/// A state that takes its owner's own messages and those from outside.
public abstract class BaseState<T, P, Q> : StateOf<T>
{
    public virtual object? onMessage(T owner, P innerMsg) => null;
    public virtual object? onMessage(T owner, Q outerMsg) => null;
}

/// For machines whose states hear only the bus.
public readonly struct NoEvent;

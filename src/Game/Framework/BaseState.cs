namespace Vorlane;

/// <summary>Base class for the states of a state machine. Every call receives the owner, so a state needs no fields of its own.</summary>
public abstract class StateOf<T>
{
    /// <summary>True from enter to exit, provided that overrides call the base methods.</summary>
    public bool IsStateReady { get; private set; }

    public virtual void enter(T owner, object? param) => IsStateReady = true;
    public virtual void update(T owner) { }
    public virtual void exit(T owner) => IsStateReady = false;

    public override string ToString() => GetType().Name;
}

/// <summary>Base class for states that receive one type of message.</summary>
public abstract class BaseState<T, P> : StateOf<T>
{
    public virtual object? onMessage(T owner, P innerMsg) => null;
}

/// <summary>Base class for states that receive two types of messages: their owner's own (P) and those from outside (Q).</summary>
public abstract class BaseState<T, P, Q> : StateOf<T>
{
    public virtual object? onMessage(T owner, P innerMsg) => null;
    public virtual object? onMessage(T owner, Q outerMsg) => null;
}

/// <summary>Message type of state machines whose states only use the event bus.</summary>
public readonly struct NoEvent;

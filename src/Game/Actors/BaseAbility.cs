namespace Vorlane;

/// <summary>Base class for components to which an actor on the same object delegates a task, such as moving or detecting contacts.</summary>
public abstract class BaseAbility : Component
{
    /// <summary>The actor that the ability serves. Null until init, after unInit, and for walls.</summary>
    public BaseActor? owner { get; private set; }

    /// <summary>True from init to unInit.</summary>
    public bool hasInit { get; private set; }

    /// <summary>The team of the owner. Neutral if there is none.</summary>
    public Team curTeam => owner?.curTeam ?? Team.neutral;

    /// <summary>
    /// Attaches the ability to the actor that it serves. Does nothing if it is attached already. owner: null for a wall, which
    /// has a collider but isn't an actor.
    /// </summary>
    public virtual void init(BaseActor? owner)
    {
        if (hasInit) return;
        (hasInit, this.owner) = (true, owner);
    }

    /// <summary>Detaches the ability from its actor.</summary>
    public virtual void unInit() => (hasInit, owner) = (false, null);
}

/// <summary>An ability without any function. Only exists because content names it.</summary>
public sealed class AnimatorAbility : BaseAbility;

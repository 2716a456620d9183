namespace Vorlane;

/// <summary>Base class for components to which an actor on the same object delegates a task, such as moving or detecting contacts.</summary>
public abstract class BaseAbility : Component
{
    public BaseActor? owner { get; private set; }
    public bool hasInit { get; private set; }
    public Team curTeam => owner?.curTeam ?? Team.neutral;

    /// <summary>Binds the ability to its actor. Does nothing if it is already initialized. The owner is null for walls.</summary>
    public virtual void init(BaseActor? owner)
    {
        if (hasInit) return;
        (hasInit, this.owner) = (true, owner);
    }

    public virtual void unInit() => (hasInit, owner) = (false, null);
}

/// <summary>An ability without any function of its own.</summary>
public sealed class AnimatorAbility : BaseAbility;

namespace Vorlane;

/// A skill that an actor hands a part of its life to: moving, touching. It sits beside the actor on its object.
public abstract class BaseAbility : Component
{
    public BaseActor? owner { get; private set; }
    public bool hasInit { get; private set; }
    public Team curTeam => owner?.curTeam ?? Team.neutral;

    /// Walls belong to nobody.
    public virtual void init(BaseActor? owner)
    {
        if (hasInit) return;
        (hasInit, this.owner) = (true, owner);
    }

    public virtual void unInit() => (hasInit, owner) = (false, null);
}

public sealed class AnimatorAbility : BaseAbility;

namespace Vorlane;

/// One of the hero's skills; the level root updates the current one.
public abstract class BaseHeroSkill : Component
{
    public abstract bool isAttacking { get; }
    public virtual void update() { }
}

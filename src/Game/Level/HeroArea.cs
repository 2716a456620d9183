namespace Vorlane;

/// <summary>Base class for areas of a level that react when the hero enters or leaves them.</summary>
public abstract class HeroArea : Component, IContactListener
{
    bool isInside;

    /// <summary>
    /// Called when the hero enters the area. Outside of fights and obstacle courses, the area doesn't notice her, because her
    /// collider is disabled.
    /// </summary>
    protected abstract void enter();

    /// <summary>Called when the hero leaves the area. Also called when a fight or an obstacle course ends while she is inside.</summary>
    protected abstract void exit();

    // Not ContactEnter: if the level begins with the hero inside, that event comes before her collider knows its owner.
    void IContactListener.ContactStay(Collider own, Collider other) => tell(other, true);
    void IContactListener.ContactExit(Collider own, Collider other) => tell(other, false);

    void tell(Collider other, bool isIn)
    {
        if (isIn == isInside || other.Get<CollideAbility>()?.owner is not Hero) return;
        isInside = isIn;
        if (isIn) enter();
        else exit();
    }
}

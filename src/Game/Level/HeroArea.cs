namespace Vorlane;

/// A part of a level that notices when the hero comes in and when she leaves it.
public abstract class HeroArea : Component, IContactListener
{
    bool isInside;

    protected abstract void enter();
    protected abstract void exit();

    /// Where a level begins inside, she stands there before she is herself.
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

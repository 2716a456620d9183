namespace Vorlane;

/// Swords that nobody holds are trodden down by enemies and rolling stones.
public sealed class NeutralSwordTrigger : Component, IContactListener
{
    Sword sword = null!;

    protected override void Wake() => sword = Object.GetInParents<Sword>()!;

    void IContactListener.ContactEnter(Collider own, Collider other)
    {
        if (!sword.hasInit || other.Get<CollideAbility>() is not { } met) return;
        if (met.type == ColliderType.enemy || met.owner is WeaponRollingStone) sword.treadDown();
    }
}

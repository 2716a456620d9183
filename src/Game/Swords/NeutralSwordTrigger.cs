namespace Vorlane;

/// Swords that nobody holds are trodden down by enemies and rolling stones.
public sealed class NeutralSwordTrigger : Component, IContactListener
{
    Sword _Sword = null!;

    protected override void Wake() => _Sword = Object.GetAbove<Sword>()!;

    void IContactListener.ContactEnter(Collider own, Collider other)
    {
        if (!_Sword.hasInit || other.Get<CollideAbility>() is not { } met) return;
        if (met.type == ColliderType.enemy || met.owner is WeaponRollingStone) _Sword.treadDown();
    }
}

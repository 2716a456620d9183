namespace Vorlane;

/// <summary>Destroys the sword that it belongs to when an enemy or a rolling stone touches the sword while nobody holds it.</summary>
public sealed class NeutralSwordTrigger : Component, IContactListener
{
    Sword sword = null!;

    /// <summary>Finds the sword to which this trigger belongs.</summary>
    protected override void Wake() => sword = Object.GetInParents<Sword>()!;

    void IContactListener.ContactEnter(Collider own, Collider other)
    {
        if (!sword.hasInit || other.Get<CollideAbility>() is not { } met) return;
        if (met.type == ColliderType.enemy || met.owner is WeaponRollingStone) sword.destroyIfUnheld();
    }
}

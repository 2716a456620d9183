namespace Vorlane;

/// <summary>The sword in a guardian's hands. It can't be destroyed.</summary>
public sealed class HSGSwordWeapon : BaseWeapon
{
    /// <summary>Handles the contact like any weapon, and shows an effect if the sword has hit the hero.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.owner is Hero hero)
            GamePlay.instance!.vfxManager.generateVFX(VFXType.swordHit_HS, null, hero.getAimPos(), default)?.playOnce(1, null, true);
    }

    /// <summary>Does nothing: the sword can't be destroyed.</summary>
    public override void DestroySelf() { }
}

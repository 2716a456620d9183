namespace Vorlane;

/// <summary>The sword in a guardian's hands. It can't be destroyed.</summary>
public sealed class HSGSwordWeapon : BaseWeapon
{
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.owner is Hero hero)
            GamePlay.instance!.vfxManager.generateVFX(VFXType.swordHit_HS, null, hero.getAimPos(), default)?.playOnce(1, null, true);
    }

    public override void DestroySelf() { }
}

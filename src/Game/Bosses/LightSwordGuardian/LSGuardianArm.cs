namespace Vorlane;

/// An arm of the guardian: what swords are sent at.
public sealed class LSGuardianArm : GuardianArm
{
    /// Real swords go through it.
    bool isVirEnable;

    LSGuardian LSGOwner => (LSGuardian)owner!;

    public override void init()
    {
        base.init();
        isVirEnable = false;
    }

    public override bool getCanHurtByNormalSword() => !isVirEnable;

    /// The last one gathers what strength there is.
    public void setVirEnable()
    {
        isVirEnable = true;
        restoreHealth(myHealth!.curHealth + myHealth.maxHealth / 2);
    }

    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (isVirEnable) LSGOwner.rippleFrom(other);
        base.onGameCollisionEnter(other);
    }

    public override void onHurt(int realDamage, HurtPos pos)
    {
        base.onHurt(realDamage, pos);
        if (isAlive) return;
        brokeVFX.playOnce(1.5f, null, false);
        LSGOwner.onArmDie(this);
    }
}

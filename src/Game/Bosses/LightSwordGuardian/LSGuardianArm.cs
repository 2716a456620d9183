namespace Vorlane;

/// <summary>An arm of the bronze giant, the only part that can be hit.</summary>
public sealed class LSGuardianArm : GuardianArm
{
    // True if only virtual swords can hurt the arm. Real ones pass through it.
    bool isVirEnable;

    LSGuardian LSGOwner => (LSGuardian)owner!;

    public override void init()
    {
        base.init();
        isVirEnable = false;
    }

    public override bool getCanHurtByNormalSword() => !isVirEnable;

    /// <summary>Makes this the last arm: from now on only virtual swords can hurt it. It regains half of its full health.</summary>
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

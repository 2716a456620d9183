namespace Vorlane;

/// <summary>
/// An arm of the bronze giant, a boss. When the other arm is lost, normal swords can no longer hurt this one. Only a special kind
/// can, the ghost swords.
/// </summary>
public sealed class LSGuardianArm : GuardianArm
{
    // True if only virtual swords can hurt the arm. Real ones pass through it.
    bool isVirEnable;

    LSGuardian LSGOwner => (LSGuardian)owner!;

    /// <summary>Puts the arm into play. All swords can hurt it until the other arm is lost.</summary>
    public override void init()
    {
        base.init();
        isVirEnable = false;
    }

    /// <summary>Returns true until the other arm is lost. After that, normal swords can't hurt this one.</summary>
    public override bool getCanHurtByNormalSword() => !isVirEnable;

    /// <summary>Called when the other arm is lost. Makes this arm immune to normal swords, and gives it half of its maximum health back.</summary>
    public void setVirEnable()
    {
        isVirEnable = true;
        restoreHealth(myHealth!.curHealth + myHealth.maxHealth / 2);
    }

    /// <summary>
    /// Called when something touches the arm, which may hurt it. Once the other arm is lost, light and heavy swords pass through
    /// this one, and only make the giant's robe ripple.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (isVirEnable) LSGOwner.rippleFrom(other);
        base.onGameCollisionEnter(other);
    }

    /// <summary>
    /// Called after each hit that took health from the arm, and shows the hit. If no health is left, the arm breaks, and the
    /// giant is notified. The side that was hit, pos, doesn't matter.
    /// </summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        base.onHurt(realDamage, pos);
        if (isAlive) return;
        brokeVFX.playOnce(1.5f, null, false);
        LSGOwner.onArmDie(this);
    }
}

namespace Vorlane;

/// <summary>An arm of the bronze giant, a boss: the only part of it that can be hit.</summary>
public sealed class LSGuardianArm : GuardianArm
{
    // True if only virtual swords can hurt the arm. Real ones pass through it.
    bool isVirEnable;

    LSGuardian LSGOwner => (LSGuardian)owner!;

    /// <summary>Puts the arm into play. At first all swords can hurt it.</summary>
    public override void init()
    {
        base.init();
        isVirEnable = false;
    }

    /// <summary>False if the other arm is lost: then only ghost swords can hurt this one.</summary>
    public override bool getCanHurtByNormalSword() => !isVirEnable;

    /// <summary>
    /// Called when the other arm is lost. From now on only ghost swords can hurt this arm. Also restores half of its full health,
    /// up to the maximum.
    /// </summary>
    public void setVirEnable()
    {
        isVirEnable = true;
        restoreHealth(myHealth!.curHealth + myHealth.maxHealth / 2);
    }

    /// <summary>Takes hits as any enemy does. If the other arm is lost, light and heavy swords only make the giant's robe ripple.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (isVirEnable) LSGOwner.rippleFrom(other);
        base.onGameCollisionEnter(other);
    }

    /// <summary>Shows the hit. If no health is left, the arm breaks, and the giant is notified.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        base.onHurt(realDamage, pos);
        if (isAlive) return;
        brokeVFX.playOnce(1.5f, null, false);
        LSGOwner.onArmDie(this);
    }
}

namespace Vorlane;

/// <summary>An arm of the colossus, a boss. Only its two arms can be hurt.</summary>
public sealed class HSGuardianArm : GuardianArm
{
    /// <summary>Shows the hit. If no health is left, the arm breaks, and the colossus is notified.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        base.onHurt(realDamage, pos);
        if (isAlive) return;
        brokeVFX.playOnce(1.5f, null, false);
        ((HSGuardian)owner!).armDestroy(this);
    }

    /// <summary>Restores half of the arm's full health, up to the maximum. Called when the other arm is lost and this one fights on alone.</summary>
    public void setStageTwoHealth() => restoreHealth(myHealth!.curHealth + myHealth.maxHealth / 2);
}

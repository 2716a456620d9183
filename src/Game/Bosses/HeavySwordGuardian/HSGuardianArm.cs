namespace Vorlane;

/// An arm of the colossus: what swords are sent at.
public sealed class HSGuardianArm : GuardianArm
{
    public override void onHurt(int realDamage, HurtPos pos)
    {
        base.onHurt(realDamage, pos);
        if (isAlive) return;
        brokeVFX.playOnce(1.5f, null, false);
        ((HSGuardian)owner!).armDestroy(this);
    }

    public void setStageTwoHealth() => restoreHealth(myHealth!.curHealth + myHealth.maxHealth / 2);
}

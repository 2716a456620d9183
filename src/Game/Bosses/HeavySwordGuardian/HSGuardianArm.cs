namespace Vorlane;

/// An arm of the colossus: what swords are sent at.
public sealed class HSGuardianArm : GuardianArm
{
    /// They belong to the body, as they outlast the arm.
    [Authored] readonly VFXActor _chargeVFX = null!, _chargeDoneVFX = null!;

    public override void onHurt(int realDamage, HurtPos pos)
    {
        base.onHurt(realDamage, pos);
        if (isAlive) return;
        brokeVFX.playOnce(1.5f, null, false);
        ((HSGuardian)owner!).armDestroy(this);
    }

    public void setChargeVfx(bool isOn)
    {
        setStatus(isOn ? StatusBar.BarStatus.attack : StatusBar.BarStatus.idle);
        if (isOn)
        {
            _chargeVFX.playLoop(0, null, false);
            return;
        }
        _chargeVFX.stop();
        _chargeDoneVFX.playOnce(1.5f, null, false);
    }

    public void setStageTwoHealth() => restoreHealth(myHealth!.curHealth + myHealth.maxHealth / 2);
}

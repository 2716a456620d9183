namespace Vorlane;

/// An arm of the colossus: what swords are sent at.
public sealed class HSGuardianArm : BaseEnemy
{
    /// They belong to the body, as they outlast the arm.
    [Authored] readonly VFXActor _chargeVFX = null!, _chargeDoneVFX = null!, brokeVFX = null!;

    public HSGuardian HSGOwner { get; set; } = null!;

    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Fire_hit);
        if (isAlive) return;
        brokeVFX.playOnce(1.5f, null, false);
        HSGOwner.armDestroy(this);
    }

    /// The whole colossus does, but nothing shakes it.
    public override void FlashWhite() => _animation!.FlashWhite();

    public void setStatus(StatusBar.BarStatus status) => myHealth!.setStatus(status);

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

namespace Vorlane;

/// An arm of the guardian: what swords are sent at.
public sealed class LSGuardianArm : BaseEnemy
{
    /// It belongs to the body, as it outlasts the arm.
    [Authored] readonly VFXActor brokeVFX = null!;

    /// Real swords go through it.
    bool _isVirEnable;

    public LSGuardian LSGOwner { get; set; } = null!;

    public override void init()
    {
        base.init();
        stopLookAt();
        _isVirEnable = false;
    }

    public override bool getCanHurtByNormalSword() => !_isVirEnable;

    /// The last one gathers what strength there is.
    public void setVirEnable()
    {
        _isVirEnable = true;
        restoreHealth(myHealth!.curHealth + myHealth.maxHealth / 2);
    }

    public void setStatus(StatusBar.BarStatus status) => myHealth!.setStatus(status);

    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (_isVirEnable) LSGOwner.rippleFrom(other);
        base.onGameCollisionEnter(other);
    }

    public override void onHurt(int realDamage, HurtPos pos)
    {
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Fire_hit);
        if (isAlive)
        {
            FlashWhite();
            return;
        }
        brokeVFX.playOnce(1.5f, null, false);
        LSGOwner.onArmDie(this);
    }

    /// Nothing shakes it.
    public override void FlashWhite() => _animation!.FlashWhite();
}

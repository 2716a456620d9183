namespace Vorlane;

/// An arm of the colossus: what swords are sent at.
public sealed class HSGuardianArm : GuardianArm
{
    const float FlashTime = 4f / Clock.FramesPerSecond;

    /// The part of the figure that is seen for a moment when it is hit.
    [Authored] readonly string _flickIDString = "";

    /// They belong to the body, as they outlast the arm.
    [Authored] readonly VFXActor _chargeVFX = null!, _chargeDoneVFX = null!;

    public override void onHurt(int realDamage, HurtPos pos)
    {
        base.onHurt(realDamage, pos);
        if (isAlive) return;
        brokeVFX.playOnce(1.5f, null, false);
        ((HSGuardian)owner!).armDestroy(this);
    }

    public override void init()
    {
        base.init();
        _animation!.SetAlpha(_flickIDString, 0);
    }

    /// Runs on the figure: it ends also when this was the last hit.
    public override void FlashWhite() => _animation!.StartRoutine(CoFlash(_animation));

    IEnumerator<Wait> CoFlash(Figure figure)
    {
        figure.SetAlpha(_flickIDString, 1);
        yield return Wait.Seconds(FlashTime);
        figure.SetAlpha(_flickIDString, 0);
    }

    public void showHealth() => myHealth!.ShowHealthBar(true);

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

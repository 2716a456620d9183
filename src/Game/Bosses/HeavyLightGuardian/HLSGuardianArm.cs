namespace Vorlane;

/// An arm of the ancient guardian. It has health for three stages.
public sealed class HLSGuardianArm : GuardianArm
{
    /// One for each way to gather, and one for each way to let go.
    [Authored] readonly VFXActor[] chargeVFX = [], successVFX = [];

    /// The part of the figure that shows the arm burnt out.
    [Authored] readonly string brokenIDString = "";

    int stage;

    public override void init()
    {
        base.init();
        stage = 0;
        animation!.SetAlpha(brokenIDString, 0);
    }

    /// One hit may lead through several stages.
    public override void onHurt(int realDamage, HurtPos pos)
    {
        base.onHurt(realDamage, pos);
        int before = stage, health = myHealth!.curHealth;
        if (stage == 0 && health <= mainConfig.maxHealth * 2 / 3) stage = 1;
        if (stage == 1 && health <= mainConfig.maxHealth / 3) stage = 2;
        if (stage == 2 && health <= 0)
        {
            stage = 3;
            brokeVFX.playOnce(2, null, false);
        }
        if (stage != before) ((HLSGuardian)owner!).armStageBreak(this, (HLSGuardian.LRStage)stage);
    }

    public void brokenDark() => animation!.SetAlpha(brokenIDString, 1);

    public void showChargeVfx(int index)
    {
        setStatus(StatusBar.BarStatus.attack);
        chargeVFX[index].playLoop(0, null, false);
    }

    public void stopChargeVfx()
    {
        if (hasInit) setStatus(StatusBar.BarStatus.idle);
        foreach (var charge in chargeVFX) charge.stop();
    }

    public void playAttackVFX(int index) => successVFX[index].playOnce(1.5f, null, false);
}

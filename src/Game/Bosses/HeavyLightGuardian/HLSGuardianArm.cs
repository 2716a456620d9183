namespace Vorlane;

/// <summary>An arm of the ancient guardian, a boss. Its health is divided into three stages.</summary>
public sealed class HLSGuardianArm : GuardianArm
{
    // Effects while the arm prepares: for a volley, for gravity fields, for both. Then effects of its attack: for a volley, for both.
    [Authored] readonly VFXActor[] chargeVFX = [], successVFX = [];

    // Name of the part of the figure that shows the arm burnt out.
    [Authored] readonly string brokenIDString = "";

    int stage;

    /// <summary>Puts the arm into play, unbroken and in its first stage.</summary>
    public override void init()
    {
        base.init();
        stage = 0;
        animation!.SetAlpha(brokenIDString, 0);
    }

    /// <summary>
    /// Shows the hit, and notifies the guardian if it has brought the arm into another stage. A single hit can take the arm
    /// through several stages.
    /// </summary>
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

    /// <summary>Makes the defeated arm look burnt out.</summary>
    public void brokenDark() => animation!.SetAlpha(brokenIDString, 1);

    /// <summary>Shows the telegraph and an effect for the preparation. index: 0 for a volley, 1 for gravity fields, 2 for both.</summary>
    public void showChargeVfx(int index)
    {
        setStatus(StatusBar.BarStatus.attack);
        chargeVFX[index].playLoop(0, null, false);
    }

    /// <summary>Ends the telegraph and the effects of the preparation.</summary>
    public void stopChargeVfx()
    {
        if (hasInit) setStatus(StatusBar.BarStatus.idle);
        foreach (var charge in chargeVFX) charge.stop();
    }

    /// <summary>Plays an effect for the attack. index: 0 for a volley, 1 for a volley with gravity fields.</summary>
    public void playAttackVFX(int index) => successVFX[index].playOnce(1.5f, null, false);
}

using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

// The colossus, a boss. This part of the class contains the script steps with which it appears.
public sealed partial class HSGuardian
{
    const float lightSoundAhead = 1.5f, swordFire = .5f;

    // Signs on its sword, which light up in pairs.
    [Authored] readonly SceneObject[] swordFuwen = [];

    // Seconds until the first pair lights up.
    [Authored] readonly float fuwenstartTime = 2;
    [Authored] readonly VFXActor appearSmokeStay = null!, appearSmokeUp = null!, appearSwordLight = null!;

    /// <summary>Script step: the colossus appears, and the runes on its sword light up. Completes at once.</summary>
    public void appear(DirectorTask task)
    {
        animation!.Play("appear", loops: false);
        animation.Queue("idle");
        ActionSequence.create()
            .then(Wait.Seconds(fuwenstartTime - lightSoundAhead))
            .then(static () => SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_Light))
            .then(Wait.Seconds(lightSoundAhead)).then(beginToGlow)
            .then(Wait.Seconds(1)).then(() => lightSigns(1))
            .then(Wait.Seconds(.9f)).then(() => lightSigns(2))
            .then(Wait.Seconds(.8f)).then(() => lightSigns(3)).then(() => appearSmokeStay.playLoop(0, null, false))
            .then(Wait.Seconds(.1f)).then(static () => CameraManager.instance?.ShakeCamera(2))
            .then(Wait.Seconds(.6f)).then(() => lightSigns(4))
            .then(Wait.Seconds(.45f)).then(appearSmokeStay.stop).then(() => replay(appearSmokeUp, 1.5f))
            .then(Wait.Seconds(.15f)).then(() => replay(appearSwordLight, 1.5f))
            .run();
        task.onSubTaskComplete();
    }

    void beginToGlow()
    {
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_Appear);
        lightSigns(0);
        App.Current.Tweens.Number(_SwordRenderer, 0, swordFire, 2, alpha => _SwordRenderer.Alpha = alpha);
    }

    void lightSigns(int pair)
    {
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Warn_FuWen);
        for (int i = 2 * pair; i < Math.Min(2 * pair + 2, swordFuwen.Length); i++) swordFuwen[i].Active = true;
    }

    // Lets the sword and its signs go dark. From now on the sword is red only before it strikes.
    void goDark()
    {
        _SwordRenderer.FadeTo(0, 1);
        foreach (var rune in swordFuwen) rune.Active = false;
    }

    /// <summary>
    /// Script step: shows the colossus waiting, with all runes on its sword lit. Used where the colossus doesn't have to appear
    /// first. Completes at once.
    /// </summary>
    public void idleAppear(DirectorTask task)
    {
        animation!.Play("idle");
        _SwordRenderer.Alpha = swordFire;
        foreach (var rune in swordFuwen) rune.Active = true;
        task.onSubTaskComplete();
    }
}

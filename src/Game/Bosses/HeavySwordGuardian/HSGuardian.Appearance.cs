using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// How it shows itself. Steps of a level's script, which goes on meanwhile.
public sealed partial class HSGuardian
{
    const float lightSoundAhead = 1.5f, swordFire = .5f;

    /// Signs on its sword, which light up in pairs.
    [Authored] readonly SceneObject[] swordFuwen = [];

    /// Seconds until the first ones do.
    [Authored] readonly float fuwenstartTime = 2;
    [Authored] readonly VFXActor appearSmokeStay = null!, appearSmokeUp = null!, appearSwordLight = null!;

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
            .then(Wait.Seconds(.45f)).then(appearSmokeStay.stop).then(() => again(appearSmokeUp, 1.5f))
            .then(Wait.Seconds(.15f)).then(() => again(appearSwordLight, 1.5f))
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

    /// From now on its sword is red only while it will strike.
    void goDark()
    {
        _SwordRenderer.FadeTo(0, 1);
        foreach (var sign in swordFuwen) sign.Active = false;
    }

    /// It has been seen before, and waits with every sign alight.
    public void idleAppear(DirectorTask task)
    {
        animation!.Play("idle");
        _SwordRenderer.Alpha = swordFire;
        foreach (var sign in swordFuwen) sign.Active = true;
        task.onSubTaskComplete();
    }
}

using static Vorlane.CommonEvent;
using static Vorlane.SoundController;

namespace Vorlane.SwordMaster;

/// <summary>
/// Changes the arena of the sword master, a boss: a storm begins with the second stage of the fight. Script steps let swords rise
/// out of the ground.
/// </summary>
public sealed class SMEnvChangeControl : Component
{
    const float StormDelay = 1.8f, ShakeTime = 2;

    [Authored] readonly TweenAnimation[] lightAnis = [];
    [Authored] readonly SceneObject rainVFX = null!, envSwordRoot = null!;

    [Authored] readonly LightingControl lighting = null!;

    readonly EventHelper evt = new();
    List<StoryEnvSword> envSwords = [];

    /// <summary>Subscribes to two events: the beginning of the second stage, and the one that ends the thunder.</summary>
    protected override void Start()
    {
        evt.addListener(ID.onSwordMasterStageEnv, changeEnv);
        evt.addListener(ID.onStopLightSound, onStopLightSound);
    }

    /// <summary>Ends the subscriptions.</summary>
    protected override void OnDestroyed() => evt.removeAllListener();

    bool changeEnv(CommonEvent eventObj)
    {
        StartRoutine(CoStorm());
        return false;
    }

    bool onStopLightSound(CommonEvent eventObj)
    {
        lighting.stopLightSound = true;
        return false;
    }

    IEnumerator<Wait> CoStorm()
    {
        yield return Wait.Seconds(StormDelay);
        SoundController.Instance.SetAMBEvent("Play_C302_BossAmb");
        foreach (var light in lightAnis) light.PlayForward();
        rainVFX.Active = true;
        lighting.startLighting();
    }

    // ---- script steps

    /// <summary>Script step: swords rise out of the ground. Completes at once.</summary>
    public void shootSword(DirectorTask task)
    {
        envSwordRoot.Active = true;
        envSwords = envSwordRoot.GetAllInChildren<StoryEnvSword>();
        foreach (var sword in envSwords) sword.appear();
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_C302_Boss_JianMing_L);
        task.onSubTaskComplete();
    }

    /// <summary>Script step: the swords sink back into the ground. Completes at once.</summary>
    public void backSword(DirectorTask task)
    {
        foreach (var sword in envSwords) sword.disAppear();
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_C302_Boss_JianMing_S);
        task.onSubTaskComplete();
    }

    /// <summary>Script step: shakes the camera, with thunder. Completes at once.</summary>
    public void shakeCamera(DirectorTask task)
    {
        CameraManager.instance?.ShakeCamera(ShakeTime);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_C302_Thunder);
        task.onSubTaskComplete();
    }
}

using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>A crescent of light that leaves the ancient guardian's sword and flies across the arena.</summary>
public sealed class HeavyLightShootSkill : Component
{
    const string LightShoot = "LightShoot";
    const float flyTime = 5;

    [Authored] readonly KeyframePlayer shootAni = null!;
    [Authored] readonly float flySpeedScale = 1;
    [Authored] readonly BaseWeapon weapon = null!;
    [Authored] readonly VFXActor vfx = null!;

    /// <summary>Prepares the crescent as a weapon of this owner. It isn't visible until <see cref="shoot"/> is called.</summary>
    public void init(BaseActor owner)
    {
        weapon.init();
        weapon.owner = owner;
    }

    /// <summary>Stops the flight and takes the crescent out of play.</summary>
    public void unInit()
    {
        StopRoutines();
        shootAni.Pose(LightShoot, 0);
        shootAni.Stop();
        weapon.unInit();
    }

    /// <summary>Lets the crescent fly across the arena once.</summary>
    public void shoot() => StartRoutine(CoShoot());

    IEnumerator<Wait> CoShoot()
    {
        vfx.playLoop(0, null, false);
        shootAni.Play(LightShoot, flySpeedScale);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_YuanGuShouHuZhe_Skill);
        yield return Wait.Seconds(flyTime);
        vfx.stop();
    }
}

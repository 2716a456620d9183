using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// A crescent of light that leaves the guardian's sword and flies across the arena.
public sealed class HeavyLightShootSkill : Component
{
    const string LightShoot = "LightShoot";
    const float flyTime = 5;

    [Authored] readonly KeyframePlayer _shootAni = null!;
    [Authored] readonly float _flySpeedScale = 1;
    [Authored] readonly BaseWeapon _weapon = null!;
    [Authored] readonly VFXActor _vfx = null!;

    public void init(BaseActor owner)
    {
        _weapon.init();
        _weapon.owner = owner;
    }

    public void unInit()
    {
        StopRoutines();
        _shootAni.Pose(LightShoot, 0);
        _shootAni.Stop();
        _weapon.unInit();
    }

    public void shoot() => StartRoutine(CoShoot());

    IEnumerator<Wait> CoShoot()
    {
        _vfx.playLoop(0, null, false);
        _shootAni.Play(LightShoot, _flySpeedScale);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_YuanGuShouHuZhe_Skill);
        yield return Wait.Seconds(flyTime);
        _vfx.stop();
    }
}

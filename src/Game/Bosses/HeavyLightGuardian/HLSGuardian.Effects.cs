using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// What is seen and heard of it, and what a level's script does with it.
public sealed partial class HLSGuardian
{
    const string MoveGroundAni = "MoveGroundAni";

    /// Where its figure plays what the right hand does.
    const int HandTrack = 1;

    /// What flies off its sword: low, and high up.
    [Authored] readonly HeavyLightShootSkill[] _HLShootSkills = [];
    [Authored] readonly VFXActor gravitateATKVFX = null!, swordVFX_Up = null!, swordVFX_Down = null!;

    /// How it walks.
    [Authored] readonly TweenAnimation? moveAnimation;

    /// The level's: what makes room for it, the ground while it walks, and when it has fallen.
    [Authored] readonly TweenAnimation[] gearAnimations = [];
    [Authored] readonly KeyframePlayer? groudAni;
    [Authored] readonly TweenAnimation? dieGroundAnimation;

    void show_L_PrepareVFX()
    {
        leftArm.setStatus(StatusBar.BarStatus.attack);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_YuanGuShouHuZhe_XuLi02);
    }

    void show_R_PrepareVFX(HLSActionNodeR node)
    {
        rightArm.showChargeVfx(node.RGravityLevel < 0 ? 0 : node.RShootLevel < 0 ? 1 : 2);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_YuanGuShouHuZhe_XuLi_Qiu);
    }

    void stopPrepareVFX()
    {
        leftArm.stopChargeVfx();
        rightArm.stopChargeVfx();
    }

    void doHLSwordVFX(bool isUp) => again(isUp ? swordVFX_Up : swordVFX_Down, 1);

    void doHLShootSkill(bool isUp) => _HLShootSkills[isUp ? 1 : 0].shoot();

    void rise() => moveAnimation?.PlayForward();

    void groundMove() => groudAni?.Play(MoveGroundAni);

    void sinkGround()
    {
        dieGroundAnimation?.PlayForward();
        groudAni?.Stop();
    }

    // ---- steps of a level's script

    public void awake(DirectorTask task)
    {
        animation!.Play("awake", loops: false);
        animation.Queue("idle");
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_YuanGuShouHuZhe_Appare01);
        task.onSubTaskComplete();
    }

    public void moveOutGear(DirectorTask task)
    {
        foreach (var gear in gearAnimations) gear.PlayForward();
        task.onSubTaskComplete();
    }

    public void doStoryDie(DirectorTask task)
    {
        animation!.Play("dieStory", loops: false);
        task.onSubTaskComplete();
    }
}

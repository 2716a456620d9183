using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

// Effects, sounds and script steps of the ancient guardian, a boss.
public sealed partial class HLSGuardian
{
    const string MoveGroundAni = "MoveGroundAni";

    // Animation track for the motions of the right hand.
    const int HandTrack = 1;

    // Crescents of light that leave the sword: first the low one, then the high one.
    [Authored] readonly HeavyLightShootSkill[] _HLShootSkills = [];
    [Authored] readonly VFXActor gravitateATKVFX = null!, swordVFX_Up = null!, swordVFX_Down = null!;

    // Lifts the guardian out of the ground, and moves it as it walks.
    [Authored] readonly TweenAnimation? moveAnimation;

    // Animations of the level: they clear the way for the guardian, move the ground while it walks, and sink the ground when it dies.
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

    void doHLSwordVFX(bool isUp) => replay(isUp ? swordVFX_Up : swordVFX_Down, 1);

    void doHLShootSkill(bool isUp) => _HLShootSkills[isUp ? 1 : 0].shoot();

    void rise() => moveAnimation?.PlayForward();

    void groundMove() => groudAni?.Play(MoveGroundAni);

    void sinkGround()
    {
        dieGroundAnimation?.PlayForward();
        groudAni?.Stop();
    }

    // ---- script steps

    /// <summary>Script step: plays the motion with which the guardian wakes up. Completes at once.</summary>
    public void awake(DirectorTask task)
    {
        animation!.Play("awake", loops: false);
        animation.Queue("idle");
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_YuanGuShouHuZhe_Appare01);
        task.onSubTaskComplete();
    }

    /// <summary>Script step: plays the level's animations that clear the way for the guardian. Completes at once.</summary>
    public void moveOutGear(DirectorTask task)
    {
        foreach (var gear in gearAnimations) gear.PlayForward();
        task.onSubTaskComplete();
    }

    /// <summary>Script step: plays the guardian's last motion, in which its soul appears. Completes at once.</summary>
    public void doStoryDie(DirectorTask task)
    {
        animation!.Play("dieStory", loops: false);
        task.onSubTaskComplete();
    }
}

using static Vorlane.CommonEvent;
using static Vorlane.SoundController;

namespace Vorlane;

/// An ultimate skill. While it gathers the field falls silent, and dusk lies over it until the last stroke. It takes the full soul disk
/// and all energy, and strikes the harder for every ball.
public abstract class UltimaSkill(ID begun, ID ended) : HeldSkill(begun, ended)
{
    const float PowerOfBall = .5f;

    /// Dusk over everything that lies behind the fighters, seen from the main camera.
    [Authored] readonly Template<TweenAnimation> _bgPrefab = null!;

    TweenAnimation? _bg;
    bool isStriking;

    public override bool isAttacking => isPressing || isStriking;

    /// The routine is over when the last stroke is.
    protected abstract IEnumerator<Wait> strike(float power);

    protected override bool begin()
    {
        if (isStriking) return false;
        _bg ??= makeBackdrop();
        _bg.Object.Active = true;
        _bg.PlayForward();
        sound.PlaySoundEvent(SoundEvents.Start_VoulmeFilter_Scenes);
        return true;
    }

    TweenAnimation makeBackdrop()
    {
        var made = _bgPrefab.Spawn(CameraManager.instance!.mainCamera.Object);
        made.OnRewind = () => made.Object.Active = false;
        return made;
    }

    protected void endDusk() => _bg?.PlayBackward();
    static void endSilence() => sound.PlaySoundEvent(SoundEvents.End_VoulmeFilter_Scenes);

    protected override void cancel()
    {
        endSilence();
        endDusk();
    }

    protected override void strike()
    {
        endSilence();
        var manager = HeroSkillManager.Instance;
        manager.UseSoulDiskEnergy();
        float power = 1 + PowerOfBall * Math.Max(manager.getCurEnergyNum() - 1, 0);
        manager.tryUseEnergy(skillType, 1);
        sound.PlaySoundEvent(SoundEvents.Play_Vo_Actor_Skill);
        StartRoutine(strikeToTheEnd(power));
    }

    IEnumerator<Wait> strikeToTheEnd(float power)
    {
        isStriking = true;
        yield return Wait.Frame; // the lifted finger brings the buttons back
        _evt.fireEvent(ID.onShowHideSkillBtnUI, false);
        yield return StartRoutine(strike(power));
        isStriking = false;
        _evt.fireEvent(ID.onShowHideSkillBtnUI, true);
        if (HeroSkillManager.Instance.curSkill == this) _evt.fireEvent(ID.onHeroSkillSwitch, HeroSkillType.lightSwordStream); // this one is spent
    }
}

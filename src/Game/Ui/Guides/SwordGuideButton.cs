using static Vorlane.SoundController;
using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

/// <summary>A button that leads to the practice scene for a skill. Disabled until the player has the skill.</summary>
public sealed class SwordGuideButton : Component
{
    [Authored] readonly Button _Button = null!;
    [Authored] readonly Image _Sign = null!;
    [Authored] readonly Text _Name = null!, _Text = null!;
    [Authored] readonly SceneObject _Lock = null!, _UnComplete = null!, _Complete = null!;
    [Authored] readonly HeroSkillType _HeroSkillType;
    [Authored] readonly string _SceneAddress = "";

    /// <summary>Lets a click load the practice scene.</summary>
    protected override void Wake() => _Button.Clicked += OnButton;

    /// <summary>
    /// Shows the skill, and whether its practice scene is locked, not completed or completed. Enables the button if the player
    /// has the skill.
    /// </summary>
    public void Init()
    {
        if (ConfigManager.Instance.GetSkillConfig(_HeroSkillType) is { } skill) (_Sign.Picture, _Name.Words) = (skill.Sign, skill.Name);
        var data = HeroSkillManager.Instance.HeroSkillDataDic.GetValueOrDefault(_HeroSkillType);
        bool isOpen = data?.IsUseable() == true, isComplete = isOpen && data!.IsGuideComplete;
        Utils.Interactable(_Button, isOpen);
        (_Lock.Active, _UnComplete.Active, _Complete.Active) = (!isOpen, isOpen && !isComplete, isComplete);
        _Text.Words = !isOpen ? Words.GuideButton_Unlock : isComplete ? Words.GuideButton_Complete : Words.GuideButton_UnComplete;
    }

    void OnButton()
    {
        App.Current.Journal.Info("GuideButtonClick:" + _HeroSkillType);
        if (_SceneAddress.Length == 0) return;
        SoundController.Instance.PlaySoundEvent(SoundEvents.End_VoulmeFilter_Scenes);
        GameManager.Instance.JumpToGuideScene(_SceneAddress, _HeroSkillType);
    }
}

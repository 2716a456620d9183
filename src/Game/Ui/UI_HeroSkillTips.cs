namespace Vorlane;

/// <summary>
/// Shows what the hero's skills need on the screen: why a skill can't be used, slots below her feet, and the cancel area, where
/// lifting the finger cancels a skill.
/// </summary>
public sealed class UI_HeroSkillTips : SceneSingleton<UI_HeroSkillTips>
{
    const float TipTime = 2;

    /// <summary>The UI_HeroSkillTips of the current scene, or null if it has none.</summary>
    public static UI_HeroSkillTips? Current => App.Current.Find<UI_HeroSkillTips>();

    /// <summary>
    /// The slots below the hero's feet for swords that the stroke can catch, for hits that a heavy sword can take, or for the
    /// charge of a heavy skill.
    /// </summary>
    [Authored] public SwordStreamUI swordStreamUI = null!;

    /// <summary>The slots below the hero's feet for the charge levels of a light wave or of the light ultimate skill.</summary>
    [Authored] public LightSwordWaveUI lightSwordWaveUI = null!;

    /// <summary>
    /// If a pointer is released in this area, the skill that is being charged is cancelled. The area lights up while the pointer is
    /// over it.
    /// </summary>
    [Authored] readonly Box _CancelRoot = null!;

    [Authored] readonly SceneObject _CancelNormalImage = null!, _CancelLightImage = null!;

    [Authored] readonly Text _NotEnergyText = null!;
    [Authored] readonly CanvasGroup _NotEnergyTips = null!;

    /// <summary>Hides the slots and the cancel area.</summary>
    protected override void Start()
    {
        swordStreamUI.setEnable(false);
        lightSwordWaveUI.setEnable(false);
        setActCancle(false);
    }

    // ---- why a skill can't be used

    /// <summary>Shows for two seconds why a skill can't be used (result), with the sound for an error.</summary>
    public void showNoEnergyTips(SkillAvailableResult result)
    {
        if (!Object.ActiveInHierarchy) return;
        _NotEnergyText.Words = result switch
        {
            SkillAvailableResult.NonEnergy => UIResourceManager.Text.EnergyNotEnoughTips,
            SkillAvailableResult.NonSwordSoul => UIResourceManager.Text.SoulNotEnoughTips,
            SkillAvailableResult.NonFightState => UIResourceManager.Text.NotFightingTips,
            SkillAvailableResult.InGuideScene => UIResourceManager.Text.InGuideSceneTips,
            SkillAvailableResult.NoInScene => UIResourceManager.Text.NoHeroTips,
            _ => _NotEnergyText.Words,
        };
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Error);
        StopRoutines();
        StartRoutine(showTip());
    }

    /// <summary>Hides the hint why a skill can't be used, if it shows this text.</summary>
    public void hideNoEnergyTips(string text)
    {
        if (_NotEnergyText.Words != text) return;
        StopRoutines();
        fadeTip(0);
    }

    IEnumerator<Wait> showTip()
    {
        fadeTip(1);
        yield return Wait.Seconds(TipTime);
        fadeTip(0);
    }

    void fadeTip(float alpha)
    {
        App.Current.Tweens.Kill(_NotEnergyTips);
        _NotEnergyTips.FadeTo(alpha, .15f);
    }

    // ---- the cancel area

    /// <summary>Shows or hides the cancel area, where lifting the finger cancels the skill.</summary>
    public void setActCancle(bool act)
    {
        _CancelRoot.Object.Active = act;
        lightCancel(false);
    }

    /// <summary>Lights or darkens the cancel area. While it is lit, lifting the finger cancels the skill.</summary>
    public void lightCancel(bool light)
    {
        _CancelNormalImage.Active = !light;
        _CancelLightImage.Active = light;
    }

    /// <summary>Lights the cancel area up if it covers this position in the level, otherwise darkens it.</summary>
    public void updateCancelState(Vector2 worldPos)
    {
        if (CameraManager.instance is not { uiCamera: { } eye } cameras) return;
        lightCancel(_CancelRoot.Contains(eye.ViewportToWorld(cameras.mainCamera.WorldToViewport(new(worldPos, 0)))));
    }

    /// <summary>
    /// Returns true if lifting the finger now cancels the skill, because the finger was over the cancel area at the last
    /// updateCancelState.
    /// </summary>
    public bool isInCancel() => _CancelLightImage.Active;
}

namespace Vorlane;

/// What the interface tells of the hero's skills: why one cannot be used now, and the displays that skills feed while they are used.
public sealed class UI_HeroSkillTips : SceneSingleton<UI_HeroSkillTips>
{
    const float TipTime = 2;

    /// null in scenes that have none.
    public static UI_HeroSkillTips? Current => App.Current.Find<UI_HeroSkillTips>();

    [Authored] public SwordStreamUI swordStreamUI = null!;
    [Authored] public LightSwordWaveUI lightSwordWaveUI = null!;

    /// Where a skill that is being gathered can be put away again; it glows while the finger is over it.
    [Authored] readonly Box _CancelRoot = null!;
    [Authored] readonly SceneObject _CancelNormalImage = null!, _CancelLightImage = null!;

    [Authored] readonly Text _NotEnergyText = null!;
    [Authored] readonly CanvasGroup _NotEnergyTips = null!;

    protected override void Start()
    {
        swordStreamUI.setEnable(false);
        lightSwordWaveUI.setEnable(false);
        setActCancle(false);
    }

    // ---- why not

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

    /// Only if it says just this.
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

    void fadeTip(float to)
    {
        App.Current.Tweens.Kill(_NotEnergyTips);
        _NotEnergyTips.FadeTo(to, .15f);
    }

    // ---- the cancel zone

    public void setActCancle(bool act)
    {
        _CancelRoot.Object.Active = act;
        lightCancel(false);
    }

    public void lightCancel(bool light)
    {
        _CancelNormalImage.Active = !light;
        _CancelLightImage.Active = light;
    }

    public void updateCancelState(Vector2 worldPos)
    {
        if (CameraManager.instance is not { uiCamera: { } eye } cameras) return;
        lightCancel(_CancelRoot.Contains(eye.ViewportToWorld(cameras.mainCamera.WorldToViewport(new(worldPos, 0)))));
    }

    /// The finger was last seen in it.
    public bool isInCancel() => _CancelLightImage.Active;
}

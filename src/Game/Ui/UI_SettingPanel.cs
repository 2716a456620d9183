namespace Vorlane;

/// <summary>
/// The main settings page. Changes take effect at once and are saved when the panel is closed. The difficulty belongs to the player's
/// progress, not to the settings.
/// </summary>
public sealed class UI_SettingPanel : UI_Panel
{
    [Authored] readonly Button _CloseButton = null!, _QualityCustomButton = null!, _AssistModeButton = null!,
        _AboutButton = null!, _ResetButton = null!;
    [Authored] readonly Slider _ScaleSlider = null!, _MusicSlider = null!, _SoundSlider = null!;
    [Authored] readonly ToggleGroup _PowerToggleGroup = null!, _VitrateGroup = null!, _QualityToggleGroup = null!;
    [Authored] readonly ToggleGroup _ToturialToggleGroup = null!, _DifficultyToggleGroup = null!; // difficulties are ordered from easy to hard
    [Authored] readonly Text _VersionText = null!;
    [Authored] readonly SceneObject _TouchViewUI = null!;

    readonly EventHelper eventHelper = new();

    /// <summary>Called once, after the player has closed the panel with its button. Then cleared.</summary>
    public Action? CloseCallback;

    static UserDataManager user => UserDataManager.Instance;
    static SettingConfig setting => user.SettingConfig;

    /// <summary>Makes each control change its setting at once.</summary>
    protected override void Wake()
    {
        _CloseButton.Clicked += close;
        _QualityCustomButton.Clicked += static () => UIPanelManager.Instance.Push(UIPanelType.CustomGraphic);
        _AssistModeButton.Clicked += static () => UIPanelManager.Instance.Push(UIPanelType.CustomHelp);
        _AboutButton.Clicked += static () => UIPanelManager.Instance.Push(UIPanelType.AboutPanel);
        _ResetButton.Clicked += reset;

        _ScaleSlider.Changed += resize;
        _MusicSlider.Changed += static value => SoundController.Instance.SetMusicLevel(setting.MusicVolume = value);
        _SoundSlider.Changed += static value => SoundController.Instance.SetSFXLevel(setting.SFXVolume = value);
        _PowerToggleGroup.Changed += index =>
        {
            setting.IsShowPower = index == 0;
            eventHelper.fireEvent(CommonEvent.ID.OnProgressBarEnable);
        };
        _VitrateGroup.Changed += static index => setting.IsVibrate = index == 0;
        _ToturialToggleGroup.Changed += static index => setting.IsOpenTutorial = index == 0;
        _QualityToggleGroup.Changed += static index =>
        {
            // The player's own quality begins with the current one.
            if (index == SettingConfig.CustomQuality && !setting.HasCustomQuality()) setting.SetCustomQuality(PerformanceFit.Instance.curFitData);
            setting.QualityLevel = (uint)index;
            PerformanceFit.Instance.SetQualityLevel(index);
        };
        _DifficultyToggleGroup.Changed += static index => user.SetDifficulty((UserDataManager.DiffLevel)index);
    }

    void resize(float value)
    {
        setting.TouchScaleFactor = value;
        _TouchViewUI.LocalScale = new(value);
    }

    /// <summary>Shows the current settings and the game's version.</summary>
    public override void OnShow()
    {
        base.OnShow();
        CanvasGroup.Alpha = 0;
        CanvasGroup.FadeTo(1, .1f).Unscaled();
        refresh();
        _VersionText.Words = UIResourceManager.Text.VERSION + ConfigManager.Instance.Version;
    }

    /// <summary>Shows the page again. If the player has changed details of the graphics quality meanwhile, selects the custom quality.</summary>
    public override void OnBack()
    {
        base.OnBack();
        if (UIPanelManager.Instance.BackFromPanel is UI_GraphicSetting { HasChangeFitData: true })
            _QualityToggleGroup.SelectedIndex = SettingConfig.CustomQuality;
    }

    void refresh()
    {
        static int index(bool on) => on ? 0 : 1;
        _PowerToggleGroup.SelectedIndex = index(setting.IsShowPower);
        _VitrateGroup.SelectedIndex = index(setting.IsVibrate);
        _ToturialToggleGroup.SelectedIndex = index(setting.IsOpenTutorial);
        _QualityToggleGroup.SelectedIndex = (int)setting.QualityLevel;
        _DifficultyToggleGroup.SelectedIndex = (int)user.GetUserInfo()!.gameDiffLevel;
        (_ScaleSlider.Value, _MusicSlider.Value, _SoundSlider.Value) = (setting.TouchScaleFactor, setting.MusicVolume, setting.SFXVolume);
        resize(_ScaleSlider.Value);
    }

    void reset()
    {
        user.ResetSetting();
        user.UpdateBeatLength(); // the reset has switched the help off, which may change the length of a beat
        refresh();
    }

    void close()
    {
        user.SaveSetting();
        UIPanelManager.Instance.Back();
        var callback = CloseCallback;
        CloseCallback = null;
        callback?.Invoke();
    }

    /// <summary>Hides the page and reports the settings to analytics.</summary>
    public override void OnHide()
    {
        DataReport.Instance.ReportBaseSetting();
        base.OnHide();
    }
}

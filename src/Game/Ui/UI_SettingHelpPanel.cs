namespace Vorlane;

/// <summary>The settings page with help for players who find the game too fast or too hard.</summary>
public sealed class UI_SettingHelpPanel : UI_Panel
{
    const float Faded = .4f;

    [Authored] readonly Button _BackButton = null!;
    [Authored] readonly ToggleGroup _HelpModeGroup = null!, _OnTurnDurationGroup = null!, _EnemyPowerGroup = null!, _HeroPowerExtraGroup = null!;
    [Authored] readonly CanvasGroup _SettingCanvasGroup = null!;

    static SettingConfig setting => UserDataManager.Instance.SettingConfig;

    /// <summary>Makes each control change its setting at once.</summary>
    protected override void Wake()
    {
        _BackButton.Clicked += static () => UIPanelManager.Instance.Back();
        _HelpModeGroup.Changed += OnHelpModeChanged;
        _OnTurnDurationGroup.Changed += static index =>
        {
            setting.OnTurnDurationLevel = (uint)index;
            UserDataManager.Instance.UpdateBeatLength();
        };
        _EnemyPowerGroup.Changed += static index => setting.EnemyPowerLevel = (uint)index;
        _HeroPowerExtraGroup.Changed += static index => setting.HeroPowerExtraLevel = (uint)index;
    }

    void OnHelpModeChanged(int index)
    {
        setting.IsOpenAssist = index == 0;
        UserDataManager.Instance.UpdateBeatLength();
        (_SettingCanvasGroup.Alpha, _SettingCanvasGroup.Interactable) = (setting.IsOpenAssist ? 1 : Faded, setting.IsOpenAssist);
    }

    /// <summary>Shows the current settings.</summary>
    public override void OnShow()
    {
        base.OnShow();
        int mode = setting.IsOpenAssist ? 0 : 1;
        _HelpModeGroup.SelectedIndex = mode;
        OnHelpModeChanged(mode);
        _OnTurnDurationGroup.SelectedIndex = (int)setting.OnTurnDurationLevel;
        // Version 1.0 had a fourth step, which has the effect of the first.
        if (_OnTurnDurationGroup.SelectedIndex < 0) _OnTurnDurationGroup.SelectedIndex = 0;
        _EnemyPowerGroup.SelectedIndex = (int)setting.EnemyPowerLevel;
        _HeroPowerExtraGroup.SelectedIndex = (int)setting.HeroPowerExtraLevel;
    }

    /// <summary>Hides the page and reports the settings to analytics.</summary>
    public override void OnHide()
    {
        base.OnHide();
        DataReport.Instance.ReportHelpSetting();
    }
}

namespace Vorlane;

/// <summary>The settings page for the player's own graphics quality. Changes are visible at once.</summary>
public sealed class UI_GraphicSetting : UI_Panel
{
    [Authored] readonly Button _BackButton = null!;
    [Authored] readonly ToggleGroup _MainResolutionGroup = null!, _BGResolutionGroup = null!, _FGResolutionGroup = null!,
        _PostProcessingGroup = null!, _LodGroup = null!, _LowAnimFrameGroup = null!;

    [Authored] readonly ToggleGroup _FullScreenGroup = null!;

    GradeFitData prevGradeFitData = new(), cacheGradeFitData = new();

    /// <summary>True if the graphics quality differs from that at the last opening of the page. Full screen doesn't count.</summary>
    public bool HasChangeFitData => cacheGradeFitData != prevGradeFitData;

    /// <summary>Makes each control change its setting at once.</summary>
    protected override void Wake()
    {
        _BackButton.Clicked += static () => UIPanelManager.Instance.Back();
        _MainResolutionGroup.Changed += index => apply(cacheGradeFitData with { gameResolution = index });
        _BGResolutionGroup.Changed += index => apply(cacheGradeFitData with { backgroundResolution = index });
        _FGResolutionGroup.Changed += index => apply(cacheGradeFitData with { foregroundResolution = index });
        _PostProcessingGroup.Changed += index => apply(cacheGradeFitData with { postEffect = index });
        _LodGroup.Changed += index => apply(cacheGradeFitData with { lod = index });
        _LowAnimFrameGroup.Changed += index => apply(cacheGradeFitData with { skeletonUpdateRate = index });
        _FullScreenGroup.Changed += static index =>
        {
            if (App.Current.Platform.Window is { } window) window.IsFullScreen = index == 0;
        };
    }

    void apply(GradeFitData row)
    {
        if (row == cacheGradeFitData) return;
        cacheGradeFitData = row;
        UserDataManager.Instance.SettingConfig.SetCustomQuality(row);
        PerformanceFit.Instance.SetQualityLevel(row);
    }

    /// <summary>Shows the current settings.</summary>
    public override void OnShow()
    {
        base.OnShow();
        var row = prevGradeFitData = cacheGradeFitData = PerformanceFit.Instance.curFitData;
        (_MainResolutionGroup.SelectedIndex, _BGResolutionGroup.SelectedIndex, _FGResolutionGroup.SelectedIndex) =
            (row.gameResolution, row.backgroundResolution, row.foregroundResolution);
        (_PostProcessingGroup.SelectedIndex, _LodGroup.SelectedIndex, _LowAnimFrameGroup.SelectedIndex) =
            (row.postEffect, row.lod, row.skeletonUpdateRate);
        _FullScreenGroup.SelectedIndex = App.Current.Platform.Window?.IsFullScreen == true ? 0 : 1;
    }

    /// <summary>Hides the page and reports the settings to analytics.</summary>
    public override void OnHide()
    {
        base.OnHide();
        DataReport.Instance.ReportQualitySetting();
    }
}

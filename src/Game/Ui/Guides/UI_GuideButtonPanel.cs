namespace Vorlane;

/// <summary>The panel with all practice scenes, one for each skill.</summary>
public sealed class UI_GuideButtonPanel : UI_Panel
{
    [Authored] readonly Button _CloseButton = null!;
    [Authored] readonly SwordGuideButton[] _SwordGuideButton = [];

    /// <summary>Lets the close button close the panel.</summary>
    protected override void Wake() => _CloseButton.Clicked += static () => UIPanelManager.Instance.Back();

    /// <summary>Shows the panel and updates the button of each practice scene.</summary>
    public override void OnShow()
    {
        base.OnShow();
        foreach (var button in _SwordGuideButton) button.Init();
    }
}

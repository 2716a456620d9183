namespace Vorlane;

/// The scenes in which skills are taught, one for each.
public sealed class UI_GuideButtonPanel : UI_Panel
{
    [Authored] readonly Button _CloseButton = null!;
    [Authored] readonly SwordGuideButton[] _SwordGuideButton = [];

    protected override void Wake() => _CloseButton.Clicked += static () => UIPanelManager.Instance.Back();

    public override void OnShow()
    {
        base.OnShow();
        foreach (var button in _SwordGuideButton) button.Init();
    }
}

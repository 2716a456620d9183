namespace Vorlane;

/// At the side of a page that belongs to the settings: leads to any of the others.
public sealed class SettingPages : Component
{
    [Authored] readonly Button _Common = null!, _QualityCustomButton = null!, _AssistModeButton = null!, _AboutButton = null!;

    protected override void Wake()
    {
        lead(_Common, UIPanelType.Setting);
        lead(_QualityCustomButton, UIPanelType.CustomGraphic);
        lead(_AssistModeButton, UIPanelType.CustomHelp);
        lead(_AboutButton, UIPanelType.AboutPanel);
    }

    /// The settings lie below each of their pages.
    static void lead(Button button, UIPanelType page) => button.Clicked += () =>
    {
        if (button.Selected) return;
        UIPanelManager.Instance.Back();
        if (page != UIPanelType.Setting) UIPanelManager.Instance.Push(page);
    };
}

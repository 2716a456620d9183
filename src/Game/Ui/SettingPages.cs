namespace Vorlane;

/// <summary>The buttons at the side of a settings page that lead to the other pages.</summary>
public sealed class SettingPages : Component
{
    [Authored] readonly Button _Common = null!, _QualityCustomButton = null!, _AssistModeButton = null!, _AboutButton = null!;

    /// <summary>Lets each button open its page in place of the current one.</summary>
    protected override void Wake()
    {
        lead(_Common, UIPanelType.Setting);
        lead(_QualityCustomButton, UIPanelType.CustomGraphic);
        lead(_AssistModeButton, UIPanelType.CustomHelp);
        lead(_AboutButton, UIPanelType.AboutPanel);
    }

    // On the stack, each page lies directly above the main settings. So these are on top after Back.
    static void lead(Button button, UIPanelType panel) => button.Clicked += () =>
    {
        if (button.Selected) return;
        UIPanelManager.Instance.Back();
        if (panel != UIPanelType.Setting) UIPanelManager.Instance.Push(panel);
    };
}

namespace Vorlane;

/// <summary>
/// A dialog with a text and up to three buttons. After SetupWithString, set what the buttons do; they don't close the dialog by
/// themselves. For simple questions use Ask.
/// </summary>
public class UI_CommonTips : UI_Panel
{
    [Authored] readonly Button _CloseButton = null!, _OneButton = null!, _TwoButton = null!, _ThreeButton = null!;
    [Authored] readonly Text _OneButtonText = null!, _TwoButtonText = null!, _ThreeButtonText = null!;
    [Authored] readonly Text _TitleText = null!, _ContentText = null!;

    /// <summary>
    /// What a click on the first, second, third and close button does. Cleared when the dialog is hidden. Only the close button
    /// also closes the dialog.
    /// </summary>
    public Action? OnOneClick, OnTwoClick, OnThreeClick, OnCloseClick;

    /// <summary>The first button.</summary>
    public Button OneButton => _OneButton;

    /// <summary>The second button.</summary>
    public Button TwoButton => _TwoButton;

    /// <summary>The third button.</summary>
    public Button ThreeButton => _ThreeButton;

    /// <summary>The text on the first button.</summary>
    public Text OneButtonText => _OneButtonText;

    /// <summary>The text on the second button.</summary>
    public Text TwoButtonText => _TwoButtonText;

    /// <summary>The text on the third button.</summary>
    public Text ThreeButtonText => _ThreeButtonText;

    /// <summary>The text above the content.</summary>
    public Text Title => _TitleText;

    /// <summary>The main text of the dialog.</summary>
    public Text Content => _ContentText;

    /// <summary>How much higher than usual the buttons are, in units of the interface. SetupWithString resets it to 0.</summary>
    public float ButtonLift
    {
        get;
        set
        {
            _OneButton.Object.Parent!.Get<Box>()!.Offset += new Vector2(0, value - field);
            field = value;
        }
    }

    /// <summary>Connects the buttons with OnOneClick and the other actions.</summary>
    protected override void Wake()
    {
        _OneButton.Clicked += () => OnOneClick?.Invoke();
        _TwoButton.Clicked += () => OnTwoClick?.Invoke();
        _ThreeButton.Clicked += () => OnThreeClick?.Invoke();
        _CloseButton.Clicked += () =>
        {
            OnCloseClick?.Invoke();
            UIPanelManager.Instance.Back();
        };
    }

    /// <summary>Clears what the buttons do.</summary>
    protected override void OnDisabled() => OnOneClick = OnTwoClick = OnThreeClick = OnCloseClick = null;

    /// <summary>
    /// Sets the title, the content, the texts of the buttons (one, two, three), and whether there is a close button. Buttons
    /// without a text are hidden. An empty title is replaced by the usual one.
    /// </summary>
    public void SetupWithString(bool showClose, string? title, string content, string? one, string? two, string? three)
    {
        _CloseButton.Object.Active = showClose;
        _TitleText.Words = string.IsNullOrEmpty(title) ? UIResourceManager.Text.TIPS_TITLE : title;
        if (content.Contains("</link>")) Utils.SetLinkText(_ContentText, content);
        else _ContentText.Words = content;
        Object.GetInChildren<ScrollList>()?.Position = 0; // the previous text may have been scrolled
        label(_OneButton, _OneButtonText, one);
        label(_TwoButton, _TwoButtonText, two);
        label(_ThreeButton, _ThreeButtonText, three);
        setEscapeButton(_OneButton, one, isOnly: string.IsNullOrEmpty(two) && string.IsNullOrEmpty(three));
        setEscapeButton(_TwoButton, two, isOnly: false);
        ButtonLift = 0;
    }

    // Escape must not decide anything: it presses the cancel button, or the only button there is.
    static void setEscapeButton(Button button, string? text, bool isOnly) =>
        button.Get<BackButton>()?.Enabled = isOnly || text == UIResourceManager.Text.BUTTON_CANCEL;

    /// <summary>
    /// Shows a question with one or two buttons. first, second: the texts of the buttons; without second there is only one. Each
    /// button closes the dialog, then calls its action, if it has one. panelType: BigCommonTips for long texts. If a dialog of
    /// this type is still open, the question replaces that dialog's text and actions.
    /// </summary>
    public static void Ask(string title, string content, string first, Action? onFirst = null, string second = "", Action? onSecond = null,
        UIPanelType panelType = UIPanelType.CommonTips) =>
        UIPanelManager.Instance.Push(panelType, panel =>
        {
            var tips = (UI_CommonTips)panel;
            tips.SetupWithString(false, title, content, first, second, "");
            tips.OnOneClick = () => answer(onFirst);
            tips.OnTwoClick = () => answer(onSecond);
        });

    static void answer(Action? action)
    {
        UIPanelManager.Instance.Back();
        action?.Invoke();
    }

    /// <summary>
    /// Routine that shows a dialog, and ends when it is closed. The simulation is paused while the dialog is open. setUp sets its
    /// texts and buttons. Waits first while a scene is changing, the screen is touched, or another dialog is open.
    /// </summary>
    public static IEnumerator<Wait> CoAskInPause(Action<UI_CommonTips> setUp)
    {
        yield return Wait.Until(static () => App.Current.Find<UIPanelManager>() is { PanelStack.Count: > 0 } panels
            && panels.Get(UIPanelType.CommonTips) is not { InStack: true } && !isBusy);
        var panels = UIPanelManager.Instance;
        UI_CommonTips? tips = null;
        object question = new();
        Time.Pause(question);
        yield return panels.StartRoutine(panels.CoPush<UI_CommonTips>(UIPanelType.CommonTips, panel => setUp(tips = panel!)));
        yield return Wait.Until(() => !tips.Exists() || !tips.InStack);
        Time.Resume(question);
    }

    // True while a scene or panel is changing, or while the screen is touched: releasing the touch might open a panel above the dialog.
    static bool isBusy => ScreenManager.Instance.IsChanging || App.Current.Input.Touching.Count > 0
        || App.Current.Find<ScreenFadeController>() is { IsCovering: true };

    // Buttons without a text are hidden.
    static void label(Button button, Text text, string? caption)
    {
        button.Object.Active = !string.IsNullOrEmpty(caption);
        if (button.Object.Active) text.Words = caption!;
    }
}

namespace Vorlane;

/// A question with up to three answers, on a scroll. Answers do what the one who asks hangs on them, after the setup; they stay up until taken back.
public class UI_CommonTips : UI_Panel
{
    [Authored] readonly Button _CloseButton = null!, _OneButton = null!, _TwoButton = null!, _ThreeButton = null!;
    [Authored] readonly Text _OneButtonText = null!, _TwoButtonText = null!, _ThreeButtonText = null!;
    [Authored] readonly Text _TitleText = null!, _ContentText = null!;

    public Action? OnOneClick, OnTwoClick, OnThreeClick, OnCloseClick;

    public Button OneButton => _OneButton;
    public Button TwoButton => _TwoButton;
    public Button ThreeButton => _ThreeButton;
    public Text OneButtonText => _OneButtonText;
    public Text TwoButtonText => _TwoButtonText;
    public Text ThreeButtonText => _ThreeButtonText;
    public Text Title => _TitleText;
    public Text Content => _ContentText;

    /// How much higher than usual the answers to this question stand.
    public float Lift
    {
        get;
        set
        {
            _OneButton.Object.Parent!.Get<Box>()!.Offset += new Vector2(0, value - field);
            field = value;
        }
    }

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

    protected override void OnDisabled() => OnOneClick = OnTwoClick = OnThreeClick = OnCloseClick = null;

    public void SetupWithString(bool showClose, string? title, string content, string? one, string? two, string? three)
    {
        _CloseButton.Object.Active = showClose;
        _TitleText.Words = string.IsNullOrEmpty(title) ? UIResourceManager.Text.TIPS_TITLE : title;
        if (content.Contains("</link>")) Utils.SetLinkText(_ContentText, content);
        else _ContentText.Words = content;
        Object.GetInChildren<ScrollList>()?.Position = 0; // whoever read the last one to its end has left it there
        label(_OneButton, _OneButtonText, one);
        label(_TwoButton, _TwoButtonText, two);
        label(_ThreeButton, _ThreeButtonText, three);
        setBack(_OneButton, one, isOnly: string.IsNullOrEmpty(two) && string.IsNullOrEmpty(three));
        setBack(_TwoButton, two, isOnly: false);
        Lift = 0;
    }

    /// Escape takes nothing upon itself: it calls off, or reads on where there is no choice.
    static void setBack(Button button, string? words, bool isOnly) =>
        button.Get<BackButton>()?.Enabled = isOnly || words == UIResourceManager.Text.BUTTON_CANCEL;

    /// An answer that does nothing else only closes the question.
    public static void Ask(string title, string content, string one, Action? onOne = null, string two = "", Action? onTwo = null,
        UIPanelType scroll = UIPanelType.CommonTips) =>
        UIPanelManager.Instance.Push(scroll, panel =>
        {
            var tips = (UI_CommonTips)panel;
            tips.SetupWithString(false, title, content, one, two, "");
            tips.OnOneClick = () => answer(onOne);
            tips.OnTwoClick = () => answer(onTwo);
        });

    static void answer(Action? action)
    {
        UIPanelManager.Instance.Back();
        action?.Invoke();
    }

    /// Asks from wherever the game is, as soon as a page stands there that can be answered on. Time rests until the answer.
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

    /// Another scene or page is on its way, or a finger is down and may call for one when it is lifted: that would lie above the question.
    static bool isBusy => ScreenManager.Instance.IsChanging || App.Current.Input.Touching.Count > 0
        || App.Current.Find<ScreenFadeController>() is { IsCovering: true };

    /// One without words is not there.
    static void label(Button button, Text text, string? words)
    {
        button.Object.Active = !string.IsNullOrEmpty(words);
        if (button.Object.Active) text.Words = words!;
    }
}

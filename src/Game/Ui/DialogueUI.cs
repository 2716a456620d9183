namespace Vorlane;

/// What somebody says, one sentence at a time. It goes on at a click anywhere beside the menu, at space, at Enter and at a game pad's lower button.
public sealed class DialogueUI : Component, IPointerClick
{
    /// How far a finger strays that clicks. Whoever still draws strokes has read nothing yet.
    const float Steady = .03f;

    [Authored] readonly Text sentenseText = null!;
    [Authored] readonly Button nextBtn = null!;

    public Action? btnCallBackEvent;

    public bool IsShowing { get; private set; }

    protected override void Wake() => nextBtn.Clicked += onNextBtn;

    /// A game pad that was at some button before reads on at once.
    public void showHideUI(bool show)
    {
        if (show && !IsShowing) App.Current.Pointers.Pad.Leave();
        IsShowing = Object.Active = show;
    }

    public void setSentense(string text) => sentenseText.Words = text;
    public void onNextBtn() => btnCallBackEvent?.Invoke();

    void IPointerClick.OnPointerClick(Pointer pointer)
    {
        if (pointer.Strayed < Steady) onNextBtn();
    }

    protected override void Update()
    {
        if (WantsOn) onNextBtn();
    }

    /// Whoever has read what stands there presses one of these keys; not behind the menu, which has stopped the game.
    public static bool WantsOn => Time.Scale > 0 && App.Current.Input is var input
        && (input.WentDown("Space") || input.WentDown("Return") || input.WentDown("KeypadEnter") || input.WentDown("PadSouth"));
}

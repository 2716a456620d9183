namespace Vorlane;

/// What somebody says, one sentence at a time. It goes on at a click anywhere beside the menu, at space, at Enter and at a game pad's lower button.
public sealed class DialogueUI : Component, IPointerDown, IPointerClick
{
    /// How far a finger moves that clicks, in parts of the picture. Whoever still draws strokes has read nothing yet.
    const float Steady = .03f;

    [Authored] readonly Text sentenseText = null!;
    [Authored] readonly Button nextBtn = null!;

    Vector2 downAt;

    public Action? btnCallBackEvent;

    public bool IsShowing { get; private set; }

    protected override void Wake() => nextBtn.Clicked += onNextBtn;

    public void showHideUI(bool show) => IsShowing = Object.Active = show;
    public void setSentense(string text) => sentenseText.Words = text;
    public void onNextBtn() => btnCallBackEvent?.Invoke();

    void IPointerDown.OnPointerDown(Pointer pointer) => downAt = pointer.Finger.Place;

    void IPointerClick.OnPointerClick(Pointer pointer)
    {
        if (Vector2.Distance(pointer.Finger.Place, downAt) < Steady) onNextBtn();
    }

    protected override void Update()
    {
        if (WantsOn) onNextBtn();
    }

    /// Whoever has read what stands there presses one of these keys; not behind the menu, which has stopped the game.
    public static bool WantsOn => Time.Scale > 0 && App.Current.Input is var input
        && (input.WentDown("Space") || input.WentDown("Return") || input.WentDown("KeypadEnter") || input.WentDown("PadSouth"));
}

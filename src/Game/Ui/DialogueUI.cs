namespace Vorlane;

/// <summary>
/// Shows what a character says, one sentence at a time. A click anywhere outside the menu continues, and so do Space, Enter and the
/// lower button of a gamepad.
/// </summary>
public sealed class DialogueUI : Component, IPointerClick
{
    /// <summary>
    /// How far a pointer may move during a click, in screen heights. If it moves farther, the player is still drawing a stroke and
    /// hasn't read the sentence.
    /// </summary>
    const float MaxClickMotion = .03f;

    [Authored] readonly Text sentenseText = null!;
    [Authored] readonly Button nextBtn = null!;

    /// <summary>Called when the player presses a button, a key or the screen to read the next sentence.</summary>
    public Action? btnCallBackEvent;

    /// <summary>True while the dialogue is visible.</summary>
    public bool IsShowing { get; private set; }

    /// <summary>Lets the button continue the dialogue.</summary>
    protected override void Wake() => nextBtn.Clicked += onNextBtn;

    /// <summary>
    /// Shows or hides the dialogue. When it appears, no button stays selected with the gamepad, whose lower button then continues
    /// the dialogue.
    /// </summary>
    public void showHideUI(bool show)
    {
        if (show && !IsShowing) App.Current.Pointers.Gamepad.Deselect();
        IsShowing = Object.Active = show;
    }

    /// <summary>Shows this sentence instead of the previous one.</summary>
    public void setSentense(string text) => sentenseText.Words = text;

    /// <summary>Calls btnCallBackEvent, as a click on the button does.</summary>
    public void onNextBtn() => btnCallBackEvent?.Invoke();

    void IPointerClick.OnPointerClick(Pointer pointer)
    {
        if (pointer.MaxDistance < MaxClickMotion) onNextBtn();
    }

    /// <summary>Continues the dialogue if the player has pressed a key for that.</summary>
    protected override void Update()
    {
        if (IsContinuePressed) onNextBtn();
    }

    /// <summary>
    /// True in the frame in which the player presses a key to continue. Always false while the simulation is paused, since the menu
    /// may be open.
    /// </summary>
    public static bool IsContinuePressed => Time.Scale > 0 && App.Current.Input is var input
        && (input.WentDown("Space") || input.WentDown("Return") || input.WentDown("KeypadEnter") || input.WentDown("PadSouth"));
}

namespace Vorlane;

/// <summary>
/// Shows one sentence that a character says. Calls btnCallBackEvent when the player wants to go on: by a click, Space, Enter or
/// the lower button of a gamepad.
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

    /// <summary>
    /// Called when the player clicks or presses a key to continue. The dialogue doesn't change by itself: call setSentense or
    /// showHideUI.
    /// </summary>
    public Action? btnCallBackEvent;

    /// <summary>True while the dialogue is visible.</summary>
    public bool IsShowing { get; private set; }

    /// <summary>Makes a click on the button call onNextBtn.</summary>
    protected override void Wake() => nextBtn.Clicked += onNextBtn;

    /// <summary>
    /// Shows or hides the dialogue. Showing it also clears the selection of the gamepad, so that its lower button continues the
    /// dialogue and presses no other button.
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

    /// <summary>Calls btnCallBackEvent if the player has pressed a key to continue.</summary>
    protected override void Update()
    {
        if (IsContinuePressed) onNextBtn();
    }

    /// <summary>
    /// True in the frame in which the player presses Space, Enter or the lower button of a gamepad. Always false while the
    /// simulation is paused.
    /// </summary>
    public static bool IsContinuePressed => Time.Scale > 0 && App.Current.Input is var input
        && (input.WentDown("Space") || input.WentDown("Return") || input.WentDown("KeypadEnter") || input.WentDown("PadSouth"));
}

namespace Vorlane;

/// What somebody says, one sentence at a time.
public sealed class DialogueUI : Component
{
    [Authored] readonly Text _sentenseText = null!;
    [Authored] readonly Button _nextBtn = null!;

    public Action? btnCallBackEvent;

    public bool IsShowing { get; private set; }

    protected override void Wake() => _nextBtn.Clicked += onNextBtn;

    public void showHideUI(bool show) => IsShowing = Object.Active = show;
    public void setSentense(string text) => _sentenseText.Words = text;
    public void onNextBtn() => btnCallBackEvent?.Invoke();
}

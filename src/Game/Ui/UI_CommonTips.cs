namespace Vorlane;

/// A question with up to three answers.
public sealed class UI_CommonTips : UI_Panel
{
    public Action? OnOneClick;

    public void SetupWithString(bool showClose, string title, string content, string one, string two, string three) { }
}

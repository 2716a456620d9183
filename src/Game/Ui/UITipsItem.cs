namespace Vorlane;

public sealed class UITipsItem : Component
{
    [Authored] readonly Text _Text = null!;

    public void SetText(string content) => _Text.Words = content;
}

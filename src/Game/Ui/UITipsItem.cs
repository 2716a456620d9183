namespace Vorlane;

/// <summary>The text of a hint that <see cref="UITipsManager"/> shows.</summary>
public sealed class UITipsItem : Component
{
    [Authored] readonly Text _Text = null!;

    /// <summary>Shows this text.</summary>
    public void SetText(string content) => _Text.Words = content;
}

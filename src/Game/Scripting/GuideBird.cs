namespace Vorlane;

/// <summary>A text that floats above an object in the level, on a sheet of paper as wide as the text.</summary>
public sealed class GuideBird : Component
{
    const float Margins = 1.4f;

    [Authored(Main = true)] readonly Text textMesh = null!;
    [Authored] readonly Sprite sheet = null!;

    /// <summary>Shows a text in this colour and fits the sheet's width to it.</summary>
    public void setText(string text, Color color)
    {
        (textMesh.Words, textMesh.Tint) = (text, color);
        sheet.Size = sheet.Size!.Value with { X = textMesh.PreferredSize.X + Margins };
    }
}

namespace Vorlane;

/// Words that float over something in the level.
public sealed class GuideBird : Component
{
    [Authored(Main = true)] readonly Text textMesh = null!;

    public void setText(string text, Color color) => (textMesh.Words, textMesh.Tint) = (text, color);
}

namespace Vorlane;

/// A line in the list of the book. The chosen one is written white on a stroke of ink.
public sealed class StoryButton : Component
{
    [Authored] readonly Button _Button = null!;
    [Authored] readonly Text _Text = null!;

    /// A creature stands behind its name, small.
    [Authored] readonly Portrait _ItemImage = null!;

    public void Setup(string title, EnemyConfig? creature, Action click)
    {
        _Text.Words = title;
        if (creature is null) _ItemImage.Clear();
        else _ItemImage.Show(creature);
        _Button.Clicked = click;
        Selected(false);
    }

    public void Selected(bool selected) => _Button.Selected = selected;
}

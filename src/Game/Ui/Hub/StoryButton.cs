namespace Vorlane;

/// A line in the list of the book. The chosen one is written white on a stroke of ink.
public sealed class StoryButton : Component
{
    [Authored] readonly Button _Button = null!;
    [Authored] readonly Text _Text = null!;

    /// Creatures and places stand behind their names, and a rolled scroll behind what isn't known yet.
    [Authored] readonly Image _ItemImage = null!;

    public void Setup(string title, Picture? picture, Action click)
    {
        _Text.Words = title;
        (_ItemImage.Picture, _ItemImage.Object.Active) = (picture, picture is not null);
        _Button.Clicked = click;
        Selected(false);
    }

    public void Selected(bool selected) => _Button.Selected = selected;
}

namespace Vorlane;

/// <summary>An entry in the list of the book page: a creature, a place or a thing. The selected one is written in white on a stroke of ink.</summary>
public sealed class StoryButton : Component
{
    [Authored] readonly Button _Button = null!;
    [Authored] readonly Text _Text = null!;

    /// <summary>Shown behind the name: the creature or place, or a rolled scroll while the entry is unknown.</summary>
    [Authored] readonly Image _ItemImage = null!;

    /// <summary>Sets the title, the image behind it (null for none) and what a click does. Removes the mark of the selected entry.</summary>
    public void Setup(string title, ImageAsset? image, Action onClick)
    {
        _Text.Words = title;
        (_ItemImage.Picture, _ItemImage.Object.Active) = (image, image is not null);
        _Button.Clicked = onClick;
        Selected(false);
    }

    /// <summary>Marks the entry as selected, or removes the mark.</summary>
    public void Selected(bool selected) => _Button.Selected = selected;
}

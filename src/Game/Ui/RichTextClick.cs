namespace Vorlane;

/// Tells which link of the text on its object was clicked.
public sealed class RichTextClick : Component, IPointerClick
{
    public Action<string>? OnLinkTextClick;

    public void OnPointerClick(Pointer pointer)
    {
        if (Get<Text>()!.LinkAt(pointer.Place) is { } id) OnLinkTextClick?.Invoke(id);
    }
}

namespace Vorlane;

/// <summary>Reports clicks on the links of the text on the same object.</summary>
public sealed class RichTextClick : Component, IPointerClick
{
    /// <summary>Called when a link was clicked, with the link's ID.</summary>
    public Action<string>? OnLinkTextClick;

    /// <summary>Calls OnLinkTextClick if the click has hit a link.</summary>
    public void OnPointerClick(Pointer pointer)
    {
        if (Get<Text>()!.LinkAt(pointer.WorldPosition) is { } id) OnLinkTextClick?.Invoke(id);
    }
}

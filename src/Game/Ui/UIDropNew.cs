namespace Vorlane;

/// Where something may be dropped; it alone decides what comes of it.
public sealed class UIDropNew : Component, IDrop, IPointerEnter, IPointerExit
{
    public Action<Pointer>? OnDropAction, OnPointerEnterAction, OnPointerExitAction;

    public void OnDrop(Pointer pointer) => OnDropAction?.Invoke(pointer);
    public void OnPointerEnter(Pointer pointer) => OnPointerEnterAction?.Invoke(pointer);
    public void OnPointerExit(Pointer pointer) => OnPointerExitAction?.Invoke(pointer);
}

namespace Vorlane.Engine;

/// Does something when it is clicked.
public sealed class Button : Control, IPointerClick
{
    [Authored(Main = true)] public Action? Clicked;
    [Authored] public bool Selected;

    public override bool IsSelected => Selected;

    public void OnPointerClick(Pointer pointer)
    {
        if (IsInteractable && pointer.IsPrimary) Clicked?.Invoke();
    }
}

namespace Vorlane;

/// Opens one page of a screen; the open one is marked.
public sealed class TabButton : Component
{
    Button button => Get<Button>()!;

    public void Init(Action onClickAction) => button.Clicked = onClickAction;
    public void Selected(bool selected) => button.Selected = selected;
    public void Enable(bool enable) => button.Interactable = enable;
}

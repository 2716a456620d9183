namespace Vorlane;

/// Opens one page of a screen; the open one is marked.
public sealed class TabButton : Component
{
    Button _Button => Get<Button>()!;

    public void Init(Action onClickAction) => _Button.Clicked = onClickAction;
    public void Selected(bool selected) => _Button.Selected = selected;
    public void Enable(bool enable) => _Button.Interactable = enable;
}

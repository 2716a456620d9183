namespace Vorlane;

/// <summary>A button that opens one page of a panel. The button of the open page is marked.</summary>
public sealed class TabButton : Component
{
    Button button => Get<Button>()!;

    /// <summary>Sets what a click does.</summary>
    public void Init(Action onClickAction) => button.Clicked = onClickAction;

    /// <summary>Marks the button as that of the open page, or removes the mark.</summary>
    public void Selected(bool selected) => button.Selected = selected;

    /// <summary>Enables or disables the button.</summary>
    public void Enable(bool enable) => button.Interactable = enable;
}

namespace Vorlane.Engine;

/// <summary>A control that performs an action when it is clicked.</summary>
public sealed class Button : Control, IPointerClick
{
    /// <summary>Called when the button is clicked, unless it is disabled.</summary>
    [Authored(Main = true)] public Action? Clicked;

    /// <summary>If true, the button looks selected. A click doesn't change this.</summary>
    [Authored] public bool Selected;

    /// <summary>The same as <see cref="Selected"/>.</summary>
    public override bool IsSelected => Selected;

    /// <summary>Calls <see cref="Clicked"/>, unless the button is disabled.</summary>
    public void OnPointerClick(Pointer pointer)
    {
        if (IsInteractable && pointer.IsPrimary) Clicked?.Invoke();
    }
}

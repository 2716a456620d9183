namespace Vorlane.Engine;

public enum ControlState { Rest, Hovered, Pressed, Selected, Off, SelectedOff }

/// <summary>An interface element that reacts to pointers. ControlPart components show its state.</summary>
public class Control : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    [Authored] public bool Interactable = true;

    /// <summary>Raised as soon as the control is pressed, for what can't wait until the finger is lifted.</summary>
    [Authored] public Action? Pressed;

    bool isHovered, isPressed;

    /// <summary>True if the control is chosen or in use, such as a toggle that is on or a dropdown that is open.</summary>
    public virtual bool IsSelected => false;

    /// <summary>False if the control, or a group above it, is disabled.</summary>
    public bool IsInteractable
    {
        get
        {
            if (!Interactable || !IsRunning) return false;
            for (var at = Object; at is not null; at = at.Parent)
                if (at.Get<CanvasGroup>() is { IsRunning: true, Interactable: false }) return false;
            return true;
        }
    }

    public ControlState State =>
        !IsInteractable ? IsSelected ? ControlState.SelectedOff : ControlState.Off
        : isPressed && isHovered ? ControlState.Pressed
        : IsSelected ? ControlState.Selected
        : isHovered || isPressed ? ControlState.Hovered
        : ControlState.Rest;

    protected override void OnDisabled() => isHovered = isPressed = false;

    public void OnPointerEnter(Pointer pointer) => isHovered = true;
    public void OnPointerExit(Pointer pointer) => isHovered = false;

    public virtual void OnPointerDown(Pointer pointer)
    {
        if (!IsInteractable || !pointer.IsPrimary) return;
        isPressed = true;
        Pressed?.Invoke();
    }

    public virtual void OnPointerUp(Pointer pointer) => isPressed = false;
}

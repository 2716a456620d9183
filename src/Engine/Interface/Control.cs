namespace Vorlane.Engine;

public enum ControlState { Rest, Hovered, Pressed, Selected, Off, SelectedOff }

/// Answers to fingers. What it looks like in each state its parts say: see ControlPart.
public class Control : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    [Authored] public bool Interactable = true;

    /// At once when it is pressed: for what cannot wait until the finger is lifted.
    [Authored] public Action? Pressed;

    bool isHovered, isPressed;

    /// The one of several that is chosen now.
    public virtual bool IsSelected => false;

    /// Neither it nor a group above it is switched off.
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

namespace Vorlane.Engine;

/// <summary>
/// The states of a control, which decide how it looks. <see cref="Disabled"/> and <see cref="SelectedDisabled"/> are those of a disabled
/// control.
/// </summary>
public enum ControlState { Normal, Hovered, Pressed, Selected, Disabled, SelectedDisabled }

/// <summary>An interface element that reacts to pointers. ControlPart components show its state.</summary>
public class Control : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    /// <summary>
    /// If false, the control is disabled: it ignores pointers and looks disabled. If true, a <see cref="CanvasGroup"/> may still
    /// disable it: see <see cref="IsInteractable"/>.
    /// </summary>
    [Authored] public bool Interactable = true;

    /// <summary>Called as soon as the control is pressed, unless it is disabled. For what can't wait until the finger is lifted.</summary>
    [Authored] public Action? Pressed;

    bool isHovered, isPressed;

    /// <summary>
    /// True if the control is chosen or in use, such as a toggle that is on or a dropdown that is open. False unless a derived
    /// class overrides it.
    /// </summary>
    public virtual bool IsSelected => false;

    /// <summary>
    /// True if the player can use the control. False if it isn't active, or if its own Interactable or that of a CanvasGroup
    /// above it is false.
    /// </summary>
    public bool IsInteractable
    {
        get
        {
            if (!Interactable || !IsRunning) return false;
            for (var current = Object; current is not null; current = current.Parent)
                if (current.Get<CanvasGroup>() is { IsRunning: true, Interactable: false }) return false;
            return true;
        }
    }

    /// <summary>The state that decides how the control looks now.</summary>
    public ControlState State =>
        !IsInteractable ? IsSelected ? ControlState.SelectedDisabled : ControlState.Disabled
        : isPressed && isHovered ? ControlState.Pressed
        : IsSelected ? ControlState.Selected
        : isHovered || isPressed ? ControlState.Hovered
        : ControlState.Normal;

    /// <summary>
    /// Called each time the control stops running. It is then no longer pressed or under a pointer. Overrides must call the base
    /// method.
    /// </summary>
    protected override void OnDisabled() => isHovered = isPressed = false;

    /// <summary>Marks the control as hovered, which may change its look.</summary>
    public void OnPointerEnter(Pointer pointer) => isHovered = true;

    /// <summary>Ends the hovered state of the control.</summary>
    public void OnPointerExit(Pointer pointer) => isHovered = false;

    /// <summary>
    /// Called when a pointer is pressed over the control. Unless the control is disabled, it then looks pressed, and
    /// <see cref="Pressed"/> is called. The second mouse button is ignored. Overrides must call the base method.
    /// </summary>
    public virtual void OnPointerDown(Pointer pointer)
    {
        if (!IsInteractable || !pointer.IsPrimary) return;
        isPressed = true;
        Pressed?.Invoke();
    }

    /// <summary>
    /// Called when a pointer that was pressed on the control is lifted, or begins to drag. The control then no longer looks
    /// pressed. Overrides must call the base method.
    /// </summary>
    public virtual void OnPointerUp(Pointer pointer) => isPressed = false;
}

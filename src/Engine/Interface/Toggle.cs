namespace Vorlane.Engine;

/// <summary>A control that is either on or off. In a ToggleGroup only one toggle is on.</summary>
public sealed class Toggle : Control, IPointerClick
{
    [Authored(Main = true)] bool on;

    /// <summary>Raised with the new value of IsOn when the toggle is turned on or off, by the player or by code.</summary>
    [Authored] public Action<bool>? Changed;

    ToggleGroup? group;

    /// <summary>
    /// True if the toggle is on. Setting it to true turns off the others of its <see cref="ToggleGroup"/>. A change raises
    /// <see cref="Changed"/>.
    /// </summary>
    public bool IsOn
    {
        get => on;
        set
        {
            if (value == on) return;
            on = value;
            if (on) Group?.TurnOffOthers(this);
            Changed?.Invoke(on);
            if (on) Group?.NotifyChanged(this);
        }
    }

    /// <summary>True if the toggle is on.</summary>
    public override bool IsSelected => on;

    ToggleGroup? Group => group ??= Object.GetInParents<ToggleGroup>();

    /// <summary>
    /// Turns the toggle on or off. In a <see cref="ToggleGroup"/> a click can't turn it off, unless
    /// <see cref="ToggleGroup.AllowsNone"/> is true.
    /// </summary>
    public void OnPointerClick(Pointer pointer)
    {
        if (IsInteractable && pointer.IsPrimary) IsOn = !on || Group is { AllowsNone: false };
    }
}

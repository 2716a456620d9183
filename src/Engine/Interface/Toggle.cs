namespace Vorlane.Engine;

/// <summary>A control that is either on or off. In a ToggleGroup only one toggle is on.</summary>
public sealed class Toggle : Control, IPointerClick
{
    [Authored(Main = true)] bool on;

    /// <summary>Raised when the toggle was turned on or off.</summary>
    [Authored] public Action<bool>? Changed;

    ToggleGroup? group;

    public bool IsOn
    {
        get => on;
        set
        {
            if (value == on) return;
            on = value;
            if (on) Group?.TurnOffOthers(this);
            Changed?.Invoke(on);
            if (on) Group?.Tell(this);
        }
    }

    public override bool IsSelected => on;

    ToggleGroup? Group => group ??= Object.GetInParents<ToggleGroup>();

    public void OnPointerClick(Pointer pointer)
    {
        if (IsInteractable && pointer.IsPrimary) IsOn = !on || Group is { AllowsNone: false };
    }
}

namespace Vorlane.Engine;

/// Is on or off. In a group only one is on.
public sealed class Toggle : Control, IPointerClick
{
    [Authored(Main = true)] bool on;

    /// Only when it really changes.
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

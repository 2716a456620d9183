namespace Vorlane.Engine;

/// <summary>
/// Changes the tint and the size of an image or text when the state of its control changes. In states for which content sets no
/// colour, the part has the tint of a similar state, or else its original one.
/// </summary>
public sealed class ControlPart : Component
{
    /// <summary>Tints for the states of the control. If null, a similar state's tint is used, or the original one.</summary>
    [Authored] readonly Color? hovered, pressed, selected, off, selectedOff;

    /// <summary>Seconds for the transition from one state to the next.</summary>
    [Authored] readonly float seconds = .12f;

    /// <summary>
    /// Size of the part while it is transparent. When it appears, it shrinks from there, like a seal that is pressed onto paper.
    /// </summary>
    [Authored] readonly float hiddenScale = 1;

    [Authored] readonly float pressedScale = 1, selectedScale = 1;

    Control? control;
    Drawable drawable = null!;
    Color rest, from;
    float fromScale, time;
    ControlState shown;

    /// <summary>Finds the control, on this object or above it, and shows its state without a transition.</summary>
    protected override void Wake()
    {
        control = Object.GetInParents<Control>();
        drawable = Get<Drawable>()!;
        rest = drawable.Tint;
        Show(control?.State ?? ControlState.Normal);
        time = seconds;
        Set(1);
    }

    /// <summary>Changes tint and size gradually after the control's state has changed, also while the simulation is paused.</summary>
    protected override void Animate()
    {
        if (control is null) return;
        if (control.State != shown) Show(control.State);
        else if (time >= seconds) return;
        time += Time.UnscaledDelta;
        Set(time < seconds ? Ease.OutQuad.At(time / seconds) : 1);
    }

    void Show(ControlState state) => (shown, from, fromScale, time) = (state, drawable.Tint, Object.LocalScale.Y, 0);

    void Set(float part)
    {
        var to = ColorIn(shown);
        drawable.Tint = Color.Lerp(from, to, part);
        Object.LocalScale = new(float.Lerp(fromScale, to.A == 0 ? hiddenScale : ScaleIn(shown), part));
    }

    float ScaleIn(ControlState state) =>
        state switch { ControlState.Pressed => pressedScale, ControlState.Selected or ControlState.SelectedDisabled => selectedScale, _ => 1 };

    Color ColorIn(ControlState state) => state switch
    {
        ControlState.Hovered => hovered,
        ControlState.Pressed => pressed ?? hovered,
        ControlState.Selected => selected ?? hovered,
        ControlState.Disabled => off,
        ControlState.SelectedDisabled => selectedOff ?? off,
        _ => null,
    } ?? rest;
}

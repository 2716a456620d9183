namespace Vorlane.Engine;

/// <summary>
/// Lets the player choose a value between a minimum and a maximum. The length of the fill shows the value, and the knob stands at its
/// end. Without a knob, the slider only displays the value.
/// </summary>
public sealed class Slider : Control, IDrag, IHitTestable
{
    [Authored(Main = true)] float value;

    /// <summary>
    /// Smallest value that can be chosen. If it is changed, <see cref="Value"/> and the knob stay as they are until another value
    /// is set.
    /// </summary>
    [Authored] public float Min;

    /// <summary>
    /// Largest value that can be chosen. If it is changed, <see cref="Value"/> and the knob stay as they are until another value
    /// is set.
    /// </summary>
    [Authored] public float Max = 1;

    /// <summary>If true, the value is always a whole number.</summary>
    [Authored] public bool Whole;

    /// <summary>Raised with the new value when it has changed, by the player or by code.</summary>
    [Authored] public Action<float>? Changed;

    [Authored] readonly Box? fill, knob;

    /// <summary>
    /// The chosen value. Setting it keeps it between <see cref="Min"/> and <see cref="Max"/>, and raises <see cref="Changed"/> if
    /// the value differs from the last one.
    /// </summary>
    public float Value
    {
        get => value;
        set
        {
            float next = Math.Clamp(Whole ? MathF.Round(value) : value, Min, Max);
            if (next == this.value) return;
            this.value = next;
            Arrange();
            Changed?.Invoke(next);
        }
    }

    /// <summary>
    /// Changes the value by a number of steps, downwards if it is negative. A step is 1 if <see cref="Whole"/> is true, otherwise
    /// a tenth of the range. Does nothing while the slider is disabled.
    /// </summary>
    public void Step(int steps)
    {
        if (IsInteractable) Value += steps * (Whole ? 1 : (Max - Min) / 10);
    }

    float Part => Max > Min ? (value - Min) / (Max - Min) : 0;

    /// <summary>Shows the value.</summary>
    protected override void Wake() => Arrange();

    // Even a small value shows a short stroke instead of a speck.
    void Arrange()
    {
        float width = Get<Box>()?.Size.X ?? 0;
        if (fill is not null)
        {
            fill.Size = new(Math.Max(width * Part, fill.Size.Y * 2), fill.Size.Y);
            fill.Object.Active = Part > 0;
        }
        if (knob is not null) knob.Offset = new(width * Part, knob.Offset.Y);
    }

    bool IHitTestable.IsHit(Vector2 point) => knob is not null && Get<Box>() is { } box && box.Contains(point);

    /// <summary>Moves the value to where the pointer is pressed.</summary>
    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        OnDrag(pointer);
    }

    /// <summary>Moves the value with the pointer.</summary>
    public void OnDrag(Pointer pointer)
    {
        if (!IsInteractable || !pointer.IsPrimary || Get<Box>() is not { } box) return;
        float part = (Object.ToLocal(pointer.WorldPosition).X - box.Area.X) / box.Size.X;
        Value = float.Lerp(Min, Max, Math.Clamp(part, 0, 1));
    }
}

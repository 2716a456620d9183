namespace Vorlane.Engine;

/// A value between two others. Its fill is as long as that says, its knob stands at the end. Without a knob it only shows the value.
public sealed class Slider : Control, IDrag, ICatching
{
    [Authored(Main = true)] float value;
    [Authored] public float Min;
    [Authored] public float Max = 1;

    /// Whole numbers only.
    [Authored] public bool Whole;

    /// Only when it really changes.
    [Authored] public Action<float>? Changed;

    [Authored] readonly Box? fill, knob;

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

    /// Steps are whole numbers, or tenths of the way.
    public void Step(int steps)
    {
        if (IsInteractable) Value += steps * (Whole ? 1 : (Max - Min) / 10);
    }

    float Part => Max > Min ? (value - Min) / (Max - Min) : 0;

    protected override void Wake() => Arrange();

    /// The last bit of it is still a stroke, not a speck.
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

    bool ICatching.Catches(Vector2 place) => knob is not null && Get<Box>() is { } box && box.Contains(place);

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        OnDrag(pointer);
    }

    public void OnDrag(Pointer pointer)
    {
        if (!IsInteractable || !pointer.IsPrimary || Get<Box>() is not { } box) return;
        float part = (Object.ToLocal(pointer.Place).X - box.Area.X) / box.Size.X;
        Value = float.Lerp(Min, Max, Math.Clamp(part, 0, 1));
    }
}

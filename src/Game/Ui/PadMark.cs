namespace Vorlane;

/// <summary>Draws a ring around the control that is selected with a gamepad.</summary>
[ExecutionOrder(LateUpdate = 210)] // Runs after everything has reached its position in this frame.
public sealed class PadMark : Component
{
    /// <summary>Distance between the ring and the control, in units.</summary>
    static readonly Vector2 room = new(28, 20);

    /// <summary>
    /// Opacity of the ring on lists and on cards, since their text is read through it. Controls that are higher than Card units count
    /// as cards.
    /// </summary>
    const float OverWords = .15f, OverCards = .4f, Card = 260;

    [Authored(Main = true)] readonly Image ring = null!;

    /// <summary>Moves the ring to the selected control. Hides the ring if none is selected.</summary>
    protected override void LateUpdate()
    {
        var selectedArea = App.Current.Pointers.Gamepad.SelectedArea;
        ring.Enabled = selectedArea is not null;
        if (selectedArea is not { } area || Object.GetInParents<Canvas>()?.Camera is not { } camera) return;
        var (low, high) = (Object.ToLocal(camera.ViewportToWorld(area.Min)), Object.ToLocal(camera.ViewportToWorld(area.Max)));
        var size = high - low;
        ring.Get<Box>()!.Size = size + 2 * room;
        ring.Object.LocalPosition = new((low + high) / 2, 0);
        ring.Tint = ring.Tint.WithAlpha(App.Current.Pointers.Gamepad.IsListSelected ? OverWords : size.Y > Card ? OverCards : 1);
    }
}

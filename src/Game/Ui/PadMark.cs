namespace Vorlane;

/// Rings what the cross of a game pad has led to.
[ExecutionOrder(Late = 210)] // once everything stands where this picture shows it
public sealed class PadMark : Component
{
    /// The room between the ring and what it surrounds.
    static readonly Vector2 room = new(28, 20);

    /// Words are read through it: those of a list, and the names on cards and pictures, which are higher than any other button.
    const float OverWords = .15f, OverCards = .4f, Card = 260;

    [Authored(Main = true)] readonly Image ring = null!;

    protected override void LateUpdate()
    {
        var place = App.Current.Pointers.Pad.Place;
        ring.Enabled = place is not null;
        if (place is not { } area || Object.GetInParents<Canvas>()?.Camera is not { } camera) return;
        var (low, high) = (Object.ToLocal(camera.ViewportToWorld(area.Low)), Object.ToLocal(camera.ViewportToWorld(area.High)));
        var size = high - low;
        ring.Get<Box>()!.Size = size + 2 * room;
        ring.Object.LocalPosition = new((low + high) / 2, 0);
        ring.Tint = ring.Tint.WithAlpha(App.Current.Pointers.Pad.IsOnList ? OverWords : size.Y > Card ? OverCards : 1);
    }
}

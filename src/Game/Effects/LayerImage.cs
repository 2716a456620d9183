namespace Vorlane;

/// Puts all that is drawn of an object into one place of the order, whatever its template says.
public sealed class LayerImage : Component
{
    [Authored(Main = true)] readonly SortingLayer _SortingLayerName;
    [Authored] readonly int _SortingOrder;

    protected override void Wake()
    {
        foreach (var drawn in Object.GetAllInChildren<Drawable>()) (drawn.SortingLayer, drawn.Order) = (_SortingLayerName, _SortingOrder);
    }
}

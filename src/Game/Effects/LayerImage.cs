namespace Vorlane;

/// <summary>Gives all drawables of an object the same sorting layer and order, whatever their prefabs say.</summary>
public sealed class LayerImage : Component
{
    [Authored(Main = true)] readonly SortingLayer _SortingLayerName;
    [Authored] readonly int _SortingOrder;

    protected override void Wake()
    {
        foreach (var drawn in Object.GetAllInChildren<Drawable>()) (drawn.SortingLayer, drawn.Order) = (_SortingLayerName, _SortingOrder);
    }
}

namespace Vorlane;

/// <summary>Gives all active drawables on the object and below it the same sorting layer and order, whatever their prefabs say.</summary>
public sealed class LayerImage : Component
{
    [Authored(Main = true)] readonly SortingLayer _SortingLayerName;
    [Authored] readonly int _SortingOrder;

    /// <summary>Sets the sorting layer and order.</summary>
    protected override void Wake()
    {
        foreach (var drawn in Object.GetAllInChildren<Drawable>()) (drawn.SortingLayer, drawn.Order) = (_SortingLayerName, _SortingOrder);
    }
}

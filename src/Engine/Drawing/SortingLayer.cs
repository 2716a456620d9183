namespace Vorlane.Engine;

/// <summary>
/// Decides what covers what: drawables on a layer with a larger height cover those on a lower one. tables/LayerTable.json gives
/// names to the layers. Drawables without a layer are at height 0.
/// </summary>
public readonly record struct SortingLayer(sbyte Height)
{
    /// <summary>Covers all layers that are named in content. Used by the interface.</summary>
    public static readonly SortingLayer Front = new(sbyte.MaxValue);

    /// <summary>Returns the layer with this name, or the one at height 0 if there is none.</summary>
    public static SortingLayer Of(string name) => App.Current.Layers.SortingLayers.GetValueOrDefault(name);
}

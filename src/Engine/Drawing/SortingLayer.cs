namespace Vorlane.Engine;

/// What is drawn together: the higher covers the lower. Which there are stands in tables/LayerTable.json; whoever names none lies at 0.
public readonly record struct SortingLayer(sbyte Height)
{
    /// Before all that have a name.
    public static readonly SortingLayer Front = new(sbyte.MaxValue);

    public static SortingLayer Of(string name) => App.Current.Layers.SortingLayers.GetValueOrDefault(name);
}

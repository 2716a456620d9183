namespace Vorlane.Bench;

/// <summary>Helpers that several benchmarks use.</summary>
static class Bench
{
    public static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);

    /// <summary>Adds an active object with these components to the active scene.</summary>
    public static SceneObject Add(string name, Vector2 position, params ReadOnlySpan<Component> components)
    {
        var created = new SceneObject(name) { Position2D = position };
        foreach (var component in components) created.Add(component);
        App.Current.Scenes.Active.Add(created);
        return created;
    }
}

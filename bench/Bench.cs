namespace Vorlane.Bench;

/// <summary>Helpers that several benchmarks use.</summary>
static class Bench
{
    public static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);

    /// <summary>Adds an active object with these components to the active scene.</summary>
    public static SceneObject Add(string name, Vector2 place, params ReadOnlySpan<Component> components)
    {
        var made = new SceneObject(name) { Position2D = place };
        foreach (var component in components) made.Add(component);
        App.Current.Scenes.Active.Add(made);
        return made;
    }
}

namespace Vorlane;

/// <summary>Finds out which levels a scene has, without loading the scene.</summary>
public static class LevelNames
{
    /// <summary>Returns the record of the scene with this name. Null if there is none, as for test scenes.</summary>
    public static LevelSceneConfig? ConfigOf(string scene) =>
        App.Current.Content.Tables<LevelSceneConfig>().FirstOrDefault(config => config.LevelSceneName == scene);

    /// <summary>Returns whether there is a scene of this name.</summary>
    public static bool Exists(string scene) => ConfigOf(scene) is not null || App.Current.Content.BuildDefinition("scenes/" + scene) is not null;

    /// <summary>
    /// Returns the names of a scene's levels, in the order in which they are played. If the scene doesn't exist or has no levels,
    /// returns only the scene's own name.
    /// </summary>
    public static string[] InScene(string scene) =>
        ConfigOf(scene) is { } config ? [.. config.LevelConfigs.Select(static level => level.Name)]
        : App.Current.Content.BuildDefinition("scenes/" + scene) is { } definition ? In(definition)
        : [scene];

    // The file of the scene either contains the levels or lists them as separate scenes.
    static string[] In(ObjectDefinition definition)
    {
        if (definition.Components.Find(static component =>
            component.Class.Type == typeof(LevelManager))?.Fields.GetValueOrDefault("LevelNames").Value is { } named)
            return [.. named.Items.Select(static name => name.Text)];
        return definition.Children.Find(static child => child.Name == "LevelDataRoot") is { Children.Count: > 0 } root
            ? [.. root.Children.Select(static level => level.Name)] : [definition.Name];
    }
}

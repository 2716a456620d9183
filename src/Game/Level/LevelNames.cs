namespace Vorlane;

/// The levels of any scene, in their order, without loading it.
public static class LevelNames
{
    /// Null for yards and the like.
    public static LevelSceneConfig? ConfigOf(string scene) =>
        App.Current.Content.Tables<LevelSceneConfig>().FirstOrDefault(config => config.LevelSceneName == scene);

    public static bool Knows(string scene) => ConfigOf(scene) is not null || App.Current.Content.Plan("scenes/" + scene) is not null;

    public static string[] Of(string scene) =>
        ConfigOf(scene) is { } config ? [.. config.LevelConfigs.Select(static level => level.Name)]
        : App.Current.Content.Plan("scenes/" + scene) is { } plan ? In(plan)
        : [scene];

    /// They lie in the scene, or are named as scenes of their own.
    static string[] In(Plan plan)
    {
        if (plan.Components.Find(static component =>
            component.Class.Type == typeof(LevelManager))?.Fields.GetValueOrDefault("LevelNames").Value is { } named)
            return [.. named.Items.Select(static name => name.Text)];
        return plan.Children.Find(static child => child.Name == "LevelDataRoot") is { Children.Count: > 0 } root
            ? [.. root.Children.Select(static level => level.Name)] : [plan.Name];
    }
}

namespace Vorlane;

/// <summary>
/// Stretches all clouds of a scene vertically and shifts their patterns. The values for that come from the clouds' materials. Run
/// this only once per scene, from the developer panel: each run changes the clouds again.
/// </summary>
public static class changeParam
{
    const string CloudShader = "SH/Cloud", Tiling = "_CloudTilling", CommonOffset = "_CloudOffsetAll", OwnOffset = "_CloudOffsetA";

    // Clouds of this height are scaled by exactly the density of their pattern.
    const float CommonHeight = 200;

    /// <summary>Stretches all clouds in the loaded scenes, and shifts their patterns.</summary>
    public static void SetScene()
    {
        List<SceneObject> clouds = [];
        foreach (var scene in App.Current.Scenes.Loaded)
            foreach (var root in scene.Roots) FindAllCloudObject(root, clouds);
        App.Current.Journal.Info($"{clouds.Count} clouds stretched");
    }

    /// <summary>
    /// Finds all clouds among an object and its children, and adds them to the list. Despite the method's name, also stretches
    /// the clouds and shifts their patterns.
    /// </summary>
    public static void FindAllCloudObject(SceneObject root, List<SceneObject> list)
    {
        if (root.Get<Drawable>() is { Material: { Shader.Key: CloudShader } material } drawn)
        {
            float height = root.LocalScale.Y;
            if (material.Values.Find(Tiling) is { } dense)
                root.LocalScale = root.LocalScale with { Y = dense.Numbers.Y * height * height / CommonHeight };
            var own = drawn.Values.Find(OwnOffset) ?? material.Values.Find(OwnOffset); // others may share the material
            drawn.Values.Set(OwnOffset, (own?.Numbers ?? default) + material.Values.GetVector(CommonOffset));
            list.Add(root);
        }
        foreach (var child in root.Children) FindAllCloudObject(child, list);
    }
}

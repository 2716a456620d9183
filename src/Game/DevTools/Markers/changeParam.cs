namespace Vorlane;

/// <summary>
/// Stretches clouds vertically by the density of their pattern, and adds the common offset of the patterns to each cloud's own
/// one. Meant to run once per scene, from the developer panel: each run changes the clouds again.
/// </summary>
public static class changeParam
{
    const string CloudShader = "SH/Cloud", Tiling = "_CloudTilling", CommonOffset = "_CloudOffsetAll", OwnOffset = "_CloudOffsetA";

    // Clouds of this height are scaled by exactly the density of their pattern.
    const float CommonHeight = 200;

    /// <summary>Changes all clouds in the loaded scenes.</summary>
    public static void SetScene()
    {
        List<SceneObject> clouds = [];
        foreach (var scene in App.Current.Scenes.Loaded)
            foreach (var root in scene.Roots) FindAllCloudObject(root, clouds);
        App.Current.Journal.Info($"{clouds.Count} clouds stretched");
    }

    /// <summary>Changes all clouds in an object and its children, and adds them to the list.</summary>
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

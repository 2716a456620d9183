namespace Vorlane;

/// Stretches clouds by how dense their pattern is, once, and lets each keep the common shift as its own. F4 does it to the whole scene.
public static class changeParam
{
    const string CloudShader = "SH/Cloud", Tiling = "_CloudTilling", CommonOffset = "_CloudOffsetAll", OwnOffset = "_CloudOffsetA";

    /// The height of a cloud that grows just by how dense its pattern is.
    const float CommonHeight = 200;

    public static void SetScene()
    {
        List<SceneObject> clouds = [];
        foreach (var scene in App.Current.Scenes.Loaded)
            foreach (var root in scene.Roots) FindAllCloudObject(root, clouds);
        App.Current.Journal.Info($"{clouds.Count} clouds stretched");
    }

    /// Itself and all below. list: those that were clouds.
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

namespace Vorlane;

/// <summary>
/// Changes the clouds of a scene so that they can share one material but look as before. Nothing is saved: copy the values from
/// the log into the scene by hand.
/// </summary>
public sealed class SetMaterialEditor
{
    const string CloudShader = "SH/CloudLight", Offset = "_CloudOffsetAll", Tiling = "_CloudTilling";
    const float CommonOffset = .5f, CommonTiling = .7f, Lift = .2f;

    // The former values of changed materials. Several clouds may share a material, which is changed only once.
    readonly Dictionary<Material, MaterialValue> materialValueDic = [];

    readonly record struct MaterialValue(Vector4 OffsetA, Vector4 Tilling);

    static Journal Journal => App.Current.Journal;

    /// <summary>
    /// Gives the materials of all clouds in the loaded scenes the same values. Then stretches and moves each cloud, so that all
    /// look as before.
    /// </summary>
    public static void SetScene()
    {
        List<Drawable> found = [];
        App.Current.Scenes.FindAll(found);
        var editor = new SetMaterialEditor();
        foreach (var drawn in found)
            if (IsCloud(drawn) && !IsCloud(drawn.Object.Parent?.GetInParents<Drawable>())) editor.SetAllCloud(drawn.Object);
    }

    static bool IsCloud(Drawable? drawn) => drawn?.Material?.Shader.Key == CloudShader;

    /// <summary>
    /// Gives the materials of all clouds in trans and its children the same values. Then stretches and moves each cloud, so that
    /// all look as before.
    /// </summary>
    public void SetAllCloud(SceneObject trans)
    {
        if (trans.Get<Drawable>() is { } renderer)
        {
            Journal.Info("SetMaterial GameObject : " + trans.Name);
            if (renderer.Material is not { } material)
            {
                Journal.Error($"SetMaterial {trans.Name} 材质丢失！");
                return;
            }
            if (IsCloud(renderer)) Compensate(trans, ValuesBefore(material));
        }
        foreach (var child in trans.Children) SetAllCloud(child);
    }

    MaterialValue ValuesBefore(Material material)
    {
        if (materialValueDic.TryGetValue(material, out var known)) return known;
        var before = new MaterialValue(material.Values.GetVector(Offset), material.Values.GetVector(Tiling));
        materialValueDic.Add(material, before);
        Journal.Info("Set CloudOffsetAll");
        material.Values.Set(Offset, before.OffsetA with { Y = CommonOffset });
        material.Values.Set(Tiling, before.Tilling with { Y = CommonTiling });
        return before;
    }

    static void Compensate(SceneObject cloud, in MaterialValue before)
    {
        float g = before.Tilling.Y / CommonTiling;
        if (g == 0) return; // the cloud never had a pattern of its own
        cloud.LocalScale = cloud.LocalScale with { Y = cloud.LocalScale.Y / g };
        cloud.Position2D += new Vector2(0, g * (Lift - before.OffsetA.Y));
        Journal.Info($"{cloud}: at {cloud.LocalPosition}, scale {cloud.LocalScale}");
    }
}

namespace Vorlane;

/// <summary>
/// Switches off moving parts of the scenery, fog, meshes and custom shaders, so that developers can measure what they cost. Has
/// nothing to do with the interface.
/// </summary>
public sealed class TestUI : Trial
{
    readonly MaterialSwitch materials = new();
    bool hasMeshes = true;

    static SceneryParts parts => App.Current.Shared<SceneryParts>();

    /// <summary>The number of drawables whose materials are switched off.</summary>
    public override string StatusText => $"{materials.RemovedCount} objects without their materials";

    /// <summary>Draws a button for each part that can be switched off.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button(parts.FogMoves ? "关雾动效" : "开雾动效", 180)) parts.FogMoves = !parts.FogMoves;
        if (gui.Button(materials.RemovedCount == 0 ? "关背景动效" : "开背景动效", 180)) materials.SetOwnMaterials(materials.RemovedCount > 0);
        if (gui.Button(parts.PlantsMove ? "关树动效" : "开树动效", 180)) parts.PlantsMove = !parts.PlantsMove;
        if (gui.Button(hasMeshes ? "关Mesh" : "开Mesh", 180)) turnMeshes(!hasMeshes);
        if (gui.Button(parts.Fog ? "关雾" : "开雾", 180)) parts.Fog = !parts.Fog;
    }

    /// <summary>Switches everything on again.</summary>
    protected override void OnDisabled()
    {
        parts.Fog = parts.FogMoves = parts.PlantsMove = true;
        materials.SetOwnMaterials(true);
        if (!hasMeshes) turnMeshes(true);
    }

    void turnMeshes(bool on)
    {
        List<SpriteMeshExporter> outlines = [];
        App.Current.Scenes.FindAll(outlines);
        SpriteMeshExporter.ShowMeshes(outlines, hasMeshes = on);
    }
}

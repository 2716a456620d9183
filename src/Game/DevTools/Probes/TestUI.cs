namespace Vorlane;

/// Stops what moves by itself in a place, and gives what has a shader of its own a plain one.
public sealed class TestUI : Trial
{
    readonly List<(Drawable Drawn, Material Own)> materials = [];

    static SceneryParts parts => App.Current.Shared<SceneryParts>();

    public override string Says => $"{materials.Count} things have plain materials";

    public override void Buttons(Tools tools)
    {
        if (tools.Button(parts.FogMoves ? "关雾动效" : "开雾动效", 180)) parts.FogMoves = !parts.FogMoves;
        if (tools.Button(parts.PlantsMove ? "关树动效" : "开树动效", 180)) parts.PlantsMove = !parts.PlantsMove;
        if (tools.Button(materials.Count == 0 ? "关背景动效" : "开背景动效", 180)) TurnMaterials();
    }

    protected override void OnDisabled()
    {
        parts.FogMoves = parts.PlantsMove = true;
        GiveBack();
    }

    void TurnMaterials()
    {
        if (materials.Count > 0) GiveBack();
        else TakeAway();
    }

    void TakeAway()
    {
        List<Drawable> found = [];
        App.Current.Scenes.FindAll(found);
        foreach (var drawn in found)
        {
            if (drawn.Material is not { } own) continue;
            materials.Add((drawn, own));
            drawn.Material = null;
        }
    }

    void GiveBack()
    {
        foreach (var (drawn, own) in materials) drawn.Material = own;
        materials.Clear();
    }
}

namespace Vorlane;

/// Figures, which are meshes, and sprites, each by themselves.
public sealed class MeshSpriteTest : Trial
{
    bool meshs = true, sprites = true;

    public override string Says => "What is left without them?";

    public override void Buttons(Tools tools)
    {
        if (tools.Button(meshs ? "hide figures" : "show figures", 220)) UI_GMTools.Turn<Figure>(meshs = !meshs);
        if (tools.Button(sprites ? "hide sprites" : "show sprites", 220)) UI_GMTools.Turn<Sprite>(sprites = !sprites);
    }

    protected override void OnDisabled()
    {
        if (!meshs) UI_GMTools.Turn<Figure>(meshs = true);
        if (!sprites) UI_GMTools.Turn<Sprite>(sprites = true);
    }
}

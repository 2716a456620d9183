namespace Vorlane;

/// <summary>Hides all figures or all sprites, to measure what they cost.</summary>
public sealed class MeshSpriteTest : Trial
{
    bool meshes = true, sprites = true;

    public override string StatusText => "What is left without them?";

    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button(meshes ? "hide figures" : "show figures", 220)) UI_GMTools.Turn<Figure>(meshes = !meshes);
        if (gui.Button(sprites ? "hide sprites" : "show sprites", 220)) UI_GMTools.Turn<Sprite>(sprites = !sprites);
    }

    protected override void OnDisabled()
    {
        if (!meshes) UI_GMTools.Turn<Figure>(meshes = true);
        if (!sprites) UI_GMTools.Turn<Sprite>(sprites = true);
    }
}

namespace Vorlane;

/// <summary>Hides all animated figures or all sprites, so that developers can measure what they cost.</summary>
public sealed class MeshSpriteTest : Trial
{
    bool meshes = true, sprites = true;

    /// <summary>Says what the buttons do.</summary>
    public override string StatusText => "Hide all figures or sprites";

    /// <summary>Draws the buttons that hide and show figures and sprites.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button(meshes ? "hide figures" : "show figures", 220)) UI_GMTools.SetAllEnabled<Figure>(meshes = !meshes);
        if (gui.Button(sprites ? "hide sprites" : "show sprites", 220)) UI_GMTools.SetAllEnabled<Sprite>(sprites = !sprites);
    }

    /// <summary>Shows everything again that was hidden.</summary>
    protected override void OnDisabled()
    {
        if (!meshes) UI_GMTools.SetAllEnabled<Figure>(meshes = true);
        if (!sprites) UI_GMTools.SetAllEnabled<Sprite>(sprites = true);
    }
}

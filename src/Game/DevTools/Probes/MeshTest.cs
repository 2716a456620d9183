namespace Vorlane;

/// <summary>
/// Lowers the resolution of all cameras, including the interface, or covers the level with a mask, so that developers can measure
/// the effect.
/// </summary>
public sealed class MeshTest : Trial
{
    [Authored] readonly SceneObject _Mask = null!;

    readonly ResolutionScale scale = new();
    readonly List<(Camera Camera, int Lines)> cameras = []; // with their own settings

    static IRenderer screen => App.Current.Platform.Renderer;

    /// <summary>The resolution of the screen with the current scale.</summary>
    public override string StatusText => $"{scale.Apply(screen.Width)}x{scale.Apply(screen.Height)}";

    /// <summary>Draws the buttons for the resolution, and the one that shows and hides the mask.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        if (scale.DrawButtons(gui)) Apply();
        if (gui.Button(_Mask.Active ? "关" : "开", 80)) _Mask.Active = !_Mask.Active;
    }

    void Apply()
    {
        foreach (var (camera, lines) in cameras)
            if (camera.Exists()) camera.Lines = scale.LinesFor(lines);
    }

    /// <summary>Remembers the resolution of all cameras.</summary>
    protected override void OnEnabled()
    {
        List<Camera> found = [];
        App.Current.Scenes.FindAll(found);
        cameras.Clear();
        foreach (var camera in found) cameras.Add((camera, camera.Lines));
    }

    /// <summary>Gives each camera the resolution that it had before the trial.</summary>
    protected override void OnDisabled()
    {
        scale.Value = 1;
        Apply();
    }
}

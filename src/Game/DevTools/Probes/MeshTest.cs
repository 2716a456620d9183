namespace Vorlane;

/// <summary>Lowers the resolution of all cameras, including the interface, or covers the level with a mask, to measure the effect.</summary>
public sealed class MeshTest : Trial
{
    [Authored] readonly SceneObject _Mask = null!;

    readonly ResolutionScale scale = new();
    readonly List<(Camera Camera, int Lines)> cameras = []; // with their own settings

    static IRenderer screen => App.Current.Platform.Renderer;

    public override string StatusText => $"{scale.Of(screen.Width)}x{scale.Of(screen.Height)}";

    public override void Buttons(ImmediateGui gui)
    {
        if (scale.Changes(gui)) Apply();
        if (gui.Button(_Mask.Active ? "关" : "开", 80)) _Mask.Active = !_Mask.Active;
    }

    void Apply()
    {
        foreach (var (camera, lines) in cameras)
            if (camera.Exists()) camera.Lines = scale.Lines(lines);
    }

    protected override void OnEnabled()
    {
        List<Camera> found = [];
        App.Current.Scenes.FindAll(found);
        cameras.Clear();
        foreach (var camera in found) cameras.Add((camera, camera.Lines));
    }

    protected override void OnDisabled()
    {
        scale.Value = 1;
        Apply();
    }
}

using static System.FormattableString;

namespace Vorlane;

/// <summary>Lowers the resolution of the level in steps, to measure the effect. The interface keeps its resolution.</summary>
public sealed class DynamicResolution : Trial
{
    readonly ResolutionScale scale = new();
    int before; // the camera's own setting

    static Camera? camera => CameraManager.instance?.mainCamera;

    public override string StatusText
    {
        get
        {
            var (renderer, last) = (App.Current.Platform.Renderer, App.Current.Shared<FrameMeter>()[0]);
            string card = renderer.GpuMilliseconds is { } time ? Invariant($"{time:F3}") : "–";
            int width = scale.Of(renderer.Width), height = scale.Of(renderer.Height);
            return Invariant($"Scale: {scale.Value:F3}x{scale.Value:F3}\n动态分辨率: {width}x{height}\n")
                + Invariant($"ScaleFactor: {(float)width / renderer.Width:F3}x{(float)height / renderer.Height:F3}\n")
                + Invariant($"GPU: {card} CPU: {last.Logic + last.Drawing:F3}");
        }
    }

    public override void Buttons(ImmediateGui gui)
    {
        if (scale.Changes(gui)) camera?.Lines = scale.Lines(before);
    }

    protected override void OnEnabled() => before = camera?.Lines ?? 0;

    protected override void OnDisabled()
    {
        scale.Value = 1;
        if (camera.Exists()) camera.Lines = before;
    }
}

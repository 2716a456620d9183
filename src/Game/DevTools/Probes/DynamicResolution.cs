using static System.FormattableString;

namespace Vorlane;

/// <summary>
/// Lowers the resolution of the level's camera in steps, so that developers can measure how much time that saves. The interface
/// keeps its resolution.
/// </summary>
public sealed class DynamicResolution : Trial
{
    readonly ResolutionScale scale = new();
    int before; // the camera's own setting

    static Camera? camera => CameraManager.instance?.mainCamera;

    /// <summary>
    /// The scale, the resolution that results from it, and the milliseconds that the graphics card and the processor need for a
    /// frame.
    /// </summary>
    public override string StatusText
    {
        get
        {
            var (renderer, last) = (App.Current.Platform.Renderer, App.Current.Shared<FrameMeter>()[0]);
            string card = renderer.GpuMilliseconds is { } time ? Invariant($"{time:F3}") : "–";
            int width = scale.Apply(renderer.Width), height = scale.Apply(renderer.Height);
            return Invariant($"Scale: {scale.Value:F3}x{scale.Value:F3}\n动态分辨率: {width}x{height}\n")
                + Invariant($"ScaleFactor: {(float)width / renderer.Width:F3}x{(float)height / renderer.Height:F3}\n")
                + Invariant($"GPU: {card} CPU: {last.Logic + last.Drawing:F3}");
        }
    }

    /// <summary>Draws the buttons that lower and raise the resolution.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        if (scale.DrawButtons(gui)) camera?.Lines = scale.LinesFor(before);
    }

    /// <summary>Remembers the camera's own resolution, so that it can be restored when the trial ends.</summary>
    protected override void OnEnabled() => before = camera?.Lines ?? 0;

    /// <summary>Restores the camera's own resolution.</summary>
    protected override void OnDisabled()
    {
        scale.Value = 1;
        if (camera.Exists()) camera.Lines = before;
    }
}

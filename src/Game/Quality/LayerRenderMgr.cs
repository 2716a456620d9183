namespace Vorlane;

/// <summary>
/// Draws background and foreground of a level at the resolution that the picture quality allows. The background is redrawn only
/// when the view or something in it has changed.
/// </summary>
[ExecutionOrder(LateUpdate = 201)] // Runs after the cameras have moved.
public sealed class LayerRenderMgr : QualityAdapter
{
    [Authored] readonly Camera mainCamera = null!, backgroundCamera = null!, foregroundCamera = null!;

    (Rect View, Backdrop? Backdrop, int Changes, float Surface) seen;
    int restingFrames;
    float? mirroring; // height of the water, rounded down: otherwise rising water would cause a redraw in every frame
    int preBackgroundConfigHeight, preForegroundConfigHeight;

    /// <summary>
    /// The background as a texture, without figures, for reflections in water. Null while the background is drawn together with
    /// everything else.
    /// </summary>
    public Texture? Distance => backgroundCamera.Texture;

    /// <summary>
    /// Lets the background be drawn to a texture in this frame, for reflections in water. surfaceHeight: the background below
    /// this y coordinate isn't drawn. float.MinValue draws all of it.
    /// </summary>
    public void RequestReflection(float surfaceHeight) => mirroring = Math.Max(mirroring ?? float.MinValue, MathF.Floor(surfaceHeight));

    /// <summary>
    /// The y coordinate of the reflecting water's surface. The background below it is hidden and isn't drawn. float.MinValue without water.
    /// </summary>
    public float WaterSurface => seen.Surface;

    static int screenHeight => App.Current.Platform.Renderer.Height;

    /// <summary>Despite its name, only logs the new resolution of background and foreground. LateUpdate applies the resolution.</summary>
    protected override void applyQuality(GradeFitData quality)
    {
        logResolution(PerformanceFit.MaxBackgroundHeight, ref preBackgroundConfigHeight, "更新背景景分辨率 {0}", "不降背景分辨率 {0}", "不降背景分辨率2 {0}");
        logResolution(PerformanceFit.MaxForegroundHeight, ref preForegroundConfigHeight, "更新前景分辨率 {0}", "不降前景分辨率 {0}", "不降前景分辨率2 {0}");
    }

    static void logResolution(int lines, ref int lastLines, string lowered, string full, string stillFull)
    {
        int height = lines == int.MaxValue ? screenHeight : lines;
        string text = height != lastLines ? height < screenHeight ? lowered : full : height == screenHeight ? stillFull : "";
        lastLines = height;
        if (text.Length > 0) App.Current.Journal.Info(StringHelper.Format(text, height));
    }

    /// <summary>Fits the two cameras to the view and to the picture quality, and decides whether the background must be redrawn.</summary>
    protected override void LateUpdate()
    {
        backgroundCamera.Size = foregroundCamera.Size = mainCamera.Size;
        int lines = lowered(PerformanceFit.MaxBackgroundHeight);
        backgroundCamera.Lines = lines == 0 && mirroring is not null ? screenHeight : lines;
        foregroundCamera.Lines = lowered(PerformanceFit.MaxForegroundHeight);
        var backdrop = App.Current.Find<Backdrop>();
        var now = (mainCamera.View, backdrop, backdrop?.Changes ?? 0, mirroring ?? float.MinValue);
        mirroring = null;
        if (now != seen) RedrawBackground();
        if (lines == 0 || now != seen) EnableBackgroundCamera();
        else DisableBackgroundCamera();
        restingFrames = now == seen ? restingFrames + 1 : 0;
        backgroundCamera.IsStill = restingFrames > 1 && backdrop is { IsFinished: true };
        seen = now;
    }

    /// <summary>Lets the background be redrawn in the next frame. Call this if something in it has changed.</summary>
    public void RedrawBackground() => backgroundCamera.IsStale = true;

    // Never finer than the main camera. 0 means full resolution.
    int lowered(int lines)
    {
        if (mainCamera.Lines > 0) lines = Math.Min(lines, mainCamera.Lines);
        return lines < screenHeight ? lines : 0;
    }

    /// <summary>Starts redrawing the background. Only for LateUpdate, which decides again in every frame whether the background is redrawn.</summary>
    public void EnableBackgroundCamera()
    {
        if (backgroundCamera.Enabled) return;
        backgroundCamera.Enabled = true;
        App.Current.Journal.Info("EnableBackgroundCamera");
    }

    /// <summary>
    /// Stops redrawing the background. Its last image stays visible. Only for LateUpdate, which decides again in every frame
    /// whether the background is redrawn.
    /// </summary>
    public void DisableBackgroundCamera()
    {
        if (!backgroundCamera.Enabled) return;
        backgroundCamera.Enabled = false;
        App.Current.Journal.Info("DisableBackgroundCamera");
    }
}

namespace Vorlane;

/// Lets the distance and what lies before the figures be painted as smaller pictures where the quality asks for it. The distance
/// is painted only while the view moves: by itself it never changes.
[ExecutionOrder(Late = 201)] // once the cameras stand where this picture is taken
public sealed class LayerRenderMgr : QualityFit
{
    [Authored] readonly Camera mainCamera = null!, backgroundCamera = null!, foregroundCamera = null!;

    (Area View, Backdrop? Backdrop, int Changes, float Surface) seen;
    int restingFrames;
    float? mirroring;
    int preBackgroundConfigHeight, preForegroundConfigHeight;

    /// The distance without anybody before it, if water has asked for it in this frame.
    public Texture? Distance => backgroundCamera.Picture;
    public void Mirror(float surface) => mirroring = Math.Max(mirroring ?? float.MinValue, MathF.Floor(surface)); // it may rise all the time

    /// Of the water that mirrors it. What is below that need not be painted.
    public float Surface => seen.Surface;

    static int screenHeight => App.Current.Platform.Renderer.Height;

    protected override void fit(GradeFitData quality)
    {
        tell(PerformanceFit.BackgroundLines, ref preBackgroundConfigHeight, "更新背景景分辨率 {0}", "不降背景分辨率 {0}", "不降背景分辨率2 {0}");
        tell(PerformanceFit.ForegroundLines, ref preForegroundConfigHeight, "更新前景分辨率 {0}", "不降前景分辨率 {0}", "不降前景分辨率2 {0}");
    }

    static void tell(int lines, ref int before, string lowered, string full, string stillFull)
    {
        int height = lines == int.MaxValue ? screenHeight : lines;
        string words = height != before ? height < screenHeight ? lowered : full : height == screenHeight ? stillFull : "";
        before = height;
        if (words.Length > 0) App.Current.Journal.Info(StringHelper.Format(words, height));
    }

    protected override void LateUpdate()
    {
        backgroundCamera.Size = foregroundCamera.Size = mainCamera.Size;
        int lines = lowered(PerformanceFit.BackgroundLines);
        backgroundCamera.Lines = lines == 0 && mirroring is not null ? screenHeight : lines;
        foregroundCamera.Lines = lowered(PerformanceFit.ForegroundLines);
        var backdrop = App.Current.Find<Backdrop>();
        var now = (mainCamera.View, backdrop, backdrop?.Changes ?? 0, mirroring ?? float.MinValue);
        mirroring = null;
        if (now != seen) Renew();
        if (lines == 0 || now != seen) EnableBackgroundCamera();
        else DisableBackgroundCamera();
        restingFrames = now == seen ? restingFrames + 1 : 0;
        backgroundCamera.IsStill = restingFrames > 1 && backdrop is { IsFinished: true };
        seen = now;
    }

    /// The distance looks different. On a slow machine the view may rest again before the next picture is made.
    public void Renew() => backgroundCamera.IsStale = true;

    /// Never finer than the rest of the world.
    int lowered(int lines)
    {
        if (mainCamera.Lines > 0) lines = Math.Min(lines, mainCamera.Lines);
        return lines < screenHeight ? lines : 0;
    }

    public void EnableBackgroundCamera()
    {
        if (backgroundCamera.Enabled) return;
        backgroundCamera.Enabled = true;
        App.Current.Journal.Info("EnableBackgroundCamera");
    }

    /// It keeps showing its last picture.
    public void DisableBackgroundCamera()
    {
        if (!backgroundCamera.Enabled) return;
        backgroundCamera.Enabled = false;
        App.Current.Journal.Info("DisableBackgroundCamera");
    }
}

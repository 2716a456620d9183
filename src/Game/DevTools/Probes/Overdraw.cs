namespace Vorlane;

/// <summary>
/// Measures overdraw: how often each pixel of a camera's image is drawn in a frame. Off until a developer switches it on, since
/// counting takes time.
/// </summary>
public sealed class Overdraw : Component
{
    [Authored(Main = true)] readonly Camera cameraToAnalysis = null!;
    [Authored] readonly float sampleTime = 1;

    long accumulatedIntervalFragments;
    float accumulatedIntervalOverdraw, intervalTime;
    int intervalFrames;
    string resultText = "";
    bool isOpen;

    /// <summary>
    /// Number of pixels drawn in the last frame. A pixel counts as often as it was drawn. Only updated while counting is switched
    /// on.
    /// </summary>
    public long totalShadedFragments { get; private set; }

    /// <summary>How often each pixel was drawn in the last frame, on average. Only updated while counting is switched on.</summary>
    public float overdrawRatio { get; private set; }

    /// <summary>The highest overdrawRatio of a frame that was measured in this level.</summary>
    public float maxOverdraw { get; private set; }

    /// <summary>
    /// Number of pixels drawn during the last complete interval of sampleTime seconds. A pixel counts as often as it was drawn.
    /// Only updated while counting is switched on.
    /// </summary>
    public long intervalShadedFragments { get; private set; }

    /// <summary>
    /// Number of pixels drawn per frame, on average over the last complete interval of sampleTime seconds. A pixel counts as
    /// often as it was drawn. Only updated while counting is switched on.
    /// </summary>
    public float intervalAverageShadedFragments { get; private set; }

    /// <summary>
    /// How often each pixel was drawn per frame, on average over the last complete interval of sampleTime seconds. Only updated
    /// while counting is switched on.
    /// </summary>
    public float intervalAverageOverdraw { get; private set; }

    /// <summary>
    /// How often each pixel was drawn per frame, on average since the present interval began. NaN before its first frame. Only
    /// updated while counting is switched on.
    /// </summary>
    public float accumulatedAverageOverdraw => accumulatedIntervalOverdraw / intervalFrames;

    /// <summary>Starts or stops counting. While counting is off, all results keep their last values.</summary>
    public void setOpenClose(bool isOn)
    {
        if (isOn == isOpen) return;
        isOpen = isOn;
        if (isOn) cameraToAnalysis.PixelsCounted += count;
        else cameraToAnalysis.PixelsCounted -= count;
    }

    void count(long fragments)
    {
        var renderer = App.Current.Platform.Renderer;
        var texture = cameraToAnalysis.Texture;
        totalShadedFragments = fragments;
        overdrawRatio = (float)fragments / ((texture?.Width ?? renderer.Width) * (texture?.Height ?? renderer.Height));
        maxOverdraw = Math.Max(maxOverdraw, overdrawRatio);
        accumulatedIntervalFragments += fragments;
        accumulatedIntervalOverdraw += overdrawRatio;
        intervalFrames++;
    }

    /// <summary>
    /// Shows the average and the highest overdraw, and updates them after each interval of sampleTime seconds. Does nothing while
    /// counting is off.
    /// </summary>
    protected override void LateUpdate()
    {
        if (!isOpen) return;
        intervalTime += Time.Delta;
        if (intervalTime > sampleTime && intervalFrames > 0) closeInterval();
        if (resultText.Length == 0) return;
        var gui = App.Current.Tools;
        using (gui.Area(40, 40, 420)) gui.Label(resultText);
    }

    void closeInterval()
    {
        intervalShadedFragments = accumulatedIntervalFragments;
        intervalAverageShadedFragments = (float)accumulatedIntervalFragments / intervalFrames;
        intervalAverageOverdraw = accumulatedAverageOverdraw;
        resultText = FormattableString.Invariant($"Overdraw(Cur/Max):{intervalAverageOverdraw:0.00} / {maxOverdraw:0.00}");
        (accumulatedIntervalFragments, accumulatedIntervalOverdraw, intervalFrames) = (0, 0, 0);
        intervalTime -= sampleTime;
    }
}

namespace Vorlane;

/// Measures how often the pixels of a camera's picture are painted over. Closed until a developer opens it, since counting takes time.
public sealed class Overdraw : Component
{
    [Authored(Main = true)] readonly Camera cameraToAnalysis = null!;
    [Authored] readonly float sampleTime = 1;

    long accumulatedIntervalFragments;
    float accumulatedIntervalOverdraw, intervalTime;
    int intervalFrames;
    string resultText = "";
    bool isOpen;

    /// Of the last picture: all pixels that were painted, and how often each was.
    public long totalShadedFragments { get; private set; }
    public float overdrawRatio { get; private set; }

    /// Since the level began.
    public float maxOverdraw { get; private set; }

    /// Of the last interval that is over.
    public long intervalShadedFragments { get; private set; }
    public float intervalAverageShadedFragments { get; private set; }
    public float intervalAverageOverdraw { get; private set; }

    /// Of the one that runs.
    public float accumulatedAverageOverdraw => accumulatedIntervalOverdraw / intervalFrames;

    public void setOpenClose(bool isOn)
    {
        if (isOn == isOpen) return;
        isOpen = isOn;
        if (isOn) cameraToAnalysis.Counted += count;
        else cameraToAnalysis.Counted -= count;
    }

    void count(long fragments)
    {
        var renderer = App.Current.Platform.Renderer;
        var picture = cameraToAnalysis.Picture;
        totalShadedFragments = fragments;
        overdrawRatio = (float)fragments / ((picture?.Width ?? renderer.Width) * (picture?.Height ?? renderer.Height));
        maxOverdraw = Math.Max(maxOverdraw, overdrawRatio);
        accumulatedIntervalFragments += fragments;
        accumulatedIntervalOverdraw += overdrawRatio;
        intervalFrames++;
    }

    protected override void LateUpdate()
    {
        if (!isOpen) return;
        intervalTime += Time.Delta;
        if (intervalTime > sampleTime && intervalFrames > 0) closeInterval();
        if (resultText.Length == 0) return;
        var tools = App.Current.Tools;
        using (tools.Area(40, 40, 420)) tools.Label(resultText);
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

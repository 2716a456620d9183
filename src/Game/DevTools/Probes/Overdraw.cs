namespace Vorlane;

/// Measures how often the pixels of a camera's picture are painted over. Closed until a developer opens it, since counting takes time.
public sealed class Overdraw : Component
{
    [Authored(Main = true)] readonly Camera _cameraToAnalysis = null!;
    [Authored] readonly float sampleTime = 1;

    long _accumulatedIntervalFragments;
    float _accumulatedIntervalOverdraw, _intervalTime;
    int _intervalFrames;
    string resultText = "";
    bool _isOpen;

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
    public float accumulatedAverageOverdraw => _accumulatedIntervalOverdraw / _intervalFrames;

    public void setOpenClose(bool isOn)
    {
        if (isOn == _isOpen) return;
        _isOpen = isOn;
        if (isOn) _cameraToAnalysis.Counted += count;
        else _cameraToAnalysis.Counted -= count;
    }

    void count(long fragments)
    {
        var renderer = App.Current.Platform.Renderer;
        var picture = _cameraToAnalysis.Picture;
        totalShadedFragments = fragments;
        overdrawRatio = (float)fragments / ((picture?.Width ?? renderer.Width) * (picture?.Height ?? renderer.Height));
        maxOverdraw = Math.Max(maxOverdraw, overdrawRatio);
        _accumulatedIntervalFragments += fragments;
        _accumulatedIntervalOverdraw += overdrawRatio;
        _intervalFrames++;
    }

    protected override void LateUpdate()
    {
        if (!_isOpen) return;
        _intervalTime += Time.Delta;
        if (_intervalTime > sampleTime && _intervalFrames > 0) closeInterval();
        if (resultText.Length == 0) return;
        var tools = App.Current.Tools;
        using (tools.Area(40, 40, 420)) tools.Label(resultText);
    }

    void closeInterval()
    {
        intervalShadedFragments = _accumulatedIntervalFragments;
        intervalAverageShadedFragments = (float)_accumulatedIntervalFragments / _intervalFrames;
        intervalAverageOverdraw = accumulatedAverageOverdraw;
        resultText = FormattableString.Invariant($"Overdraw(Cur/Max):{intervalAverageOverdraw:0.00} / {maxOverdraw:0.00}");
        (_accumulatedIntervalFragments, _accumulatedIntervalOverdraw, _intervalFrames) = (0, 0, 0);
        _intervalTime -= sampleTime;
    }
}

/*
 * While open, count turns each fragment total that the camera reports through Counted into a ratio
 * and adds it up, and LateUpdate averages these once sampleTime has passed and draws the latest
 * result.
 */
namespace Vorlane;

/// Measures how often the pixels of a camera's picture are painted over. Closed until a developer opens it, since counting takes time.
public sealed class Overdraw : Component
{
    [Authored(Main = true)] readonly Camera _cameraToAnalysis = null!;
    [Authored] readonly float sampleTime = 1;

    float _accumulatedIntervalOverdraw, _intervalTime, maxOverdraw;
    int _intervalFrames;
    string resultText = "";
    bool _isOpen;

    public void setOpenClose(bool isOn)
    {
        // A repeated call with true would otherwise subscribe count twice and add each report
        // twice.
        if (isOn == _isOpen) return;
        _isOpen = isOn;
        if (isOn) _cameraToAnalysis.Counted += count;
        else _cameraToAnalysis.Counted -= count;
    }

    void count(long fragments)
    {
        var renderer = App.Current.Platform.Renderer;
        var picture = _cameraToAnalysis.Picture;
        // 4,147,200 fragments on 1920 x 1080 pixels give 2. Without a Picture, the renderer's size
        // counts.
        float overdrawRatio = (float)fragments / ((picture?.Width ?? renderer.Width) * (picture?.Height ?? renderer.Height));
        maxOverdraw = Math.Max(maxOverdraw, overdrawRatio);
        _accumulatedIntervalOverdraw += overdrawRatio;
        _intervalFrames++;
    }

    protected override void LateUpdate()
    {
        if (!_isOpen) return;
        _intervalTime += Time.Delta;
        // Waits for at least one report, because closeInterval divides by their number.
        if (_intervalTime > sampleTime && _intervalFrames > 0) closeInterval();
        if (resultText.Length == 0) return;
        var tools = App.Current.Tools;
        using (tools.Area(40, 40, 420)) tools.Label(resultText);
    }

    void closeInterval()
    {
        // The average covers this interval, the maximum all reports so far.
        resultText = FormattableString.Invariant($"Overdraw(Cur/Max):{_accumulatedIntervalOverdraw / _intervalFrames:0.00} / {maxOverdraw:0.00}");
        (_accumulatedIntervalOverdraw, _intervalFrames) = (0, 0);
        // Carries the excess over: 1.02 with a sampleTime of 1 leaves .02.
        _intervalTime -= sampleTime;
    }
}

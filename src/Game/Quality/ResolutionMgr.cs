namespace Vorlane;

/// <summary>Lowers the resolution of a camera if the picture quality requires it.</summary>
public sealed class ResolutionMgr : QualityAdapter
{
    const int FewerLines = 720;

    [Authored] readonly Camera camera = null!;

    int preConfigResolutionHeight = -1;

    /// <summary>Lets the camera draw at full resolution if quality.gameResolution is 0, otherwise with a height of at most 720 pixels.</summary>
    protected override void applyQuality(GradeFitData quality)
    {
        camera.Lines = quality.gameResolution == 0 ? 0 : FewerLines;
        if (camera.Lines == preConfigResolutionHeight) return;
        preConfigResolutionHeight = camera.Lines;
        int screen = App.Current.Platform.Renderer.Height;
        App.Current.Journal.Info("更新全局分辨率 gameResolutionHeight: " + (camera.Lines > 0 ? Math.Min(camera.Lines, screen) : screen));
    }
}

namespace Vorlane;

/// Lets the distance be painted as a smaller picture where the quality asks for it, and only while the view moves: by itself it never changes.
[FrameOrder(Late = 201)] // once the cameras stand where this picture is taken
public sealed class LayerRenderMgr : Component
{
    [Authored] readonly Camera mainCamera = null!, backgroundCamera = null!;

    (Area View, Backdrop? Backdrop) seen;

    protected override void LateUpdate()
    {
        backgroundCamera.Size = mainCamera.Size;
        int lines = PerformanceFit.BackgroundLines;
        backgroundCamera.Lines = lines < App.Current.Platform.Renderer.Height ? lines : 0;
        var now = (mainCamera.View, App.Current.Find<Backdrop>());
        backgroundCamera.Enabled = backgroundCamera.Lines == 0 || now != seen;
        seen = now;
    }
}

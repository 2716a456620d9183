namespace Vorlane;

/// Lets a camera paint a smaller picture where the quality asks for it.
public sealed class ResolutionMgr : Component
{
    const int FewerLines = 720;

    [Authored] readonly Camera camera = null!;

    readonly EventHelper _EventHelper = new();

    protected override void Wake() => _EventHelper.addListener(CommonEvent.ID.OnUpdateQuality, OnUpdateQuality);
    protected override void Start() => OnUpdateQuality(default);
    protected override void OnDestroyed() => _EventHelper.removeAllListener();

    bool OnUpdateQuality(CommonEvent eventObj)
    {
        camera.Lines = PerformanceFit.Instance.curFitData.gameResolution == 0 ? 0 : FewerLines;
        return false;
    }
}

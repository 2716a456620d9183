namespace Vorlane;

/// Lets the camera of its object paint a smaller picture where the quality asks for it, and leaves the finishing touches out.
public sealed class ResolutionMgr : Component
{
    const int FewerLines = 720;

    [Authored] readonly Camera camera = null!;
    [Authored] readonly PostProcessing effects = null!;

    readonly EventHelper _EventHelper = new();

    protected override void Wake() => _EventHelper.addListener(CommonEvent.ID.OnUpdateQuality, OnUpdateQuality);
    protected override void Start() => OnUpdateQuality(default);
    protected override void OnDestroyed() => _EventHelper.removeAllListener();

    bool OnUpdateQuality(CommonEvent eventObj)
    {
        var row = PerformanceFit.Instance.curFitData;
        camera.Lines = row.gameResolution == 0 ? 0 : FewerLines;
        effects.Enabled = row.postEffect == 0;
        return false;
    }
}

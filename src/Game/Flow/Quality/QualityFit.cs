namespace Vorlane;

/// Hears which quality the picture has: at the start, and whenever it changes.
public abstract class QualityFit : Component
{
    readonly EventHelper _EventHelper = new();

    protected override void Wake() => _EventHelper.addListener(CommonEvent.ID.OnUpdateQuality, OnUpdateQuality);
    protected override void Start() => fit(PerformanceFit.Instance.curFitData);
    protected override void OnDestroyed() => _EventHelper.removeAllListener();

    bool OnUpdateQuality(CommonEvent eventObj)
    {
        fit(PerformanceFit.Instance.curFitData);
        return false;
    }

    protected abstract void fit(GradeFitData quality);
}

namespace Vorlane;

/// Hears which quality the picture has: at the start, and whenever it changes.
public abstract class QualityFit : Component
{
    readonly EventHelper eventHelper = new();

    protected override void Wake() => eventHelper.addListener(CommonEvent.ID.OnUpdateQuality, OnUpdateQuality);
    protected override void Start() => fit(PerformanceFit.Instance.curFitData);
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    bool OnUpdateQuality(CommonEvent eventObj)
    {
        fit(PerformanceFit.Instance.curFitData);
        return false;
    }

    protected abstract void fit(GradeFitData quality);
}

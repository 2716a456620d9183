namespace Vorlane;

/// <summary>Base class for components that depend on the picture quality.</summary>
public abstract class QualityFit : Component
{
    readonly EventHelper eventHelper = new();

    protected override void Wake() => eventHelper.addListener(CommonEvent.ID.OnUpdateQuality, OnUpdateQuality);
    protected override void Start() => applyQuality(PerformanceFit.Instance.curFitData);
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    bool OnUpdateQuality(CommonEvent eventObj)
    {
        applyQuality(PerformanceFit.Instance.curFitData);
        return false;
    }

    /// <summary>Called at the start, and whenever the picture quality changes.</summary>
    protected abstract void applyQuality(GradeFitData quality);
}

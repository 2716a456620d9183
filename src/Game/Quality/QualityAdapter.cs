namespace Vorlane;

/// <summary>Base class for components that adapt to the picture quality.</summary>
public abstract class QualityAdapter : Component
{
    readonly EventHelper eventHelper = new();

    /// <summary>Subscribes to changes of the picture quality. An override also calls the base.</summary>
    protected override void Wake() => eventHelper.addListener(CommonEvent.ID.OnUpdateQuality, OnUpdateQuality);

    /// <summary>Applies the current picture quality. An override also calls the base.</summary>
    protected override void Start() => applyQuality(PerformanceFit.Instance.curFitData);

    /// <summary>Unsubscribes from changes of the picture quality. An override also calls the base.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    bool OnUpdateQuality(CommonEvent eventObj)
    {
        applyQuality(PerformanceFit.Instance.curFitData);
        return false;
    }

    /// <summary>Called when the component starts, and whenever the picture quality changes. The override adapts the component to it.</summary>
    protected abstract void applyQuality(GradeFitData quality);
}

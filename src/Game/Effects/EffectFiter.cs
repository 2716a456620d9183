namespace Vorlane;

/// Shows something only where the picture gets its finishing touches.
public sealed class EffectFiter : Component
{
    [Authored(Main = true)] readonly SceneObject _EffectObj = null!;

    readonly EventHelper _EventHelper = new();

    protected override void Wake() => _EventHelper.addListener(CommonEvent.ID.OnUpdateQuality, OnUpdateQuality);
    protected override void Start() => OnUpdateQuality(default);
    protected override void OnDestroyed() => _EventHelper.removeAllListener();

    bool OnUpdateQuality(CommonEvent eventObj)
    {
        _EffectObj.Active = PerformanceFit.Instance.curFitData.postEffect == 0;
        return false;
    }
}

namespace Vorlane;

/// Water so far away that it lies still in the picture, however high she climbs. It finds its height anew with each level.
public sealed class DistortedWater : Component
{
    const float Settling = .2f; // until the cameras stand where the level wants them

    [Authored(Main = true)] readonly PositionConstraint _PositionConstraint = null!;

    readonly EventHelper eventHelper = new();

    protected override void Wake() => eventHelper.addListener(CommonEvent.ID.OnLocateBGRoot, onLocateBGRoot);
    protected override void Start() => StartRoutine(align()); // its background may have been switched on just now
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    bool onLocateBGRoot(CommonEvent eventObj)
    {
        if (IsRunning) StartRoutine(align());
        return false;
    }

    IEnumerator<Wait> align()
    {
        yield return Wait.Seconds(Settling);
        if (CameraManager.instance?.bgCamera is not { } camera) yield break;
        _PositionConstraint.Enabled = false;
        _PositionConstraint.Object.Position = Object.Position with { Y = camera.Object.Position2D.Y };
        _PositionConstraint.Source = camera.Object;
        _PositionConstraint.Offset = default;
        _PositionConstraint.Enabled = true;
    }
}

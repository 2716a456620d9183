namespace Vorlane;

/// <summary>Keeps distant water at the same height on the screen, however high the camera moves, by attaching the water to the camera.</summary>
public sealed class DistortedWater : Component
{
    const float Settling = .2f; // seconds until the cameras have reached the new level

    [Authored(Main = true)] readonly PositionConstraint _PositionConstraint = null!;

    readonly EventHelper eventHelper = new();

    /// <summary>Subscribes to the event that a level begins, on which the water is attached to the camera again.</summary>
    protected override void Wake() => eventHelper.addListener(CommonEvent.ID.OnLocateBGRoot, onLocateBGRoot);

    /// <summary>Attaches the water to the camera, so that the water stays at the same height on the screen.</summary>
    protected override void Start() => StartRoutine(align());

    /// <summary>Stops listening to the event that a level begins.</summary>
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

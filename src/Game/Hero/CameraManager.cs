namespace Vorlane;

/// The cameras of a level scene.
public sealed class CameraManager : Component
{
    public static CameraManager? instance => App.Current.Find<CameraManager>();

    [Authored] VirtualCamera? _gameCineCamera;
    [Authored] Camera? _mainCamera, _uiCamera;

    /// Frames the game; its target may be moved and borrowed.
    public VirtualCamera? gameCineCamera => _gameCineCamera;
    public Camera? mainCamera => _mainCamera;
    public Camera? uiCamera => _uiCamera;

    public void DisableMainCamera()
    {
        if (_mainCamera is not null) _mainCamera.Enabled = false;
    }

    public void setFollowOb(SceneObject? followOb) { }
    public void setCameraFollowPos(Vector2 followPos) { }
    public Vector2 getCameraFollowPos() => new(.5f);
    public void setCameraDeadZone(Vector2 deadZoneRect) { }
    public void adjustSoftBias() { }
    public void SetCameraDamping(float x, float y, float z, bool needReset) { }
    public void pushCamera(bool isNear, float specialNearCameraSize) { }
    public void doPushCamera(bool isNear, float time) { }
}

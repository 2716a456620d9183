namespace Vorlane;

/// The cameras of a level scene.
public sealed class CameraManager : Component
{
    public static CameraManager? instance => App.Current.Find<CameraManager>();

    [Authored] Camera? _mainCamera, _uiCamera;

    public Camera? mainCamera => _mainCamera;
    public Camera? uiCamera => _uiCamera;

    public void DisableMainCamera()
    {
        if (_mainCamera is not null) _mainCamera.Enabled = false;
    }
}

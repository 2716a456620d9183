namespace Vorlane;

/// Shakes the camera for a while.
[FrameOrder(Late = 201)] // after the camera has moved, so that even the shortest shake is seen
public sealed class CameraShaker : Component
{
    [Authored] readonly VirtualCamera _VirtualCamera = null!;
    [Authored] readonly float _ShakeDuration = .3f, _ShakeAmplitude = 1.2f, _ShakeFrequency = 2;

    float shakeElapsedTime;

    public void ShakeCamera() => ShakeCamera(_ShakeDuration);

    public void ShakeCamera(float shakeDuration)
    {
        shakeElapsedTime = shakeDuration;
        _VirtualCamera.ShakeAmplitude = _ShakeAmplitude;
        _VirtualCamera.ShakeFrequency = _ShakeFrequency;
    }

    protected override void LateUpdate()
    {
        if (shakeElapsedTime > 0) shakeElapsedTime -= Time.Delta;
        else _VirtualCamera.ShakeAmplitude = 0;
    }
}

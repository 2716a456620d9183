namespace Vorlane;

/// Shakes the camera for a while.
[ExecutionOrder(Late = 201)] // after the camera has moved, so that even the shortest shake is seen
public sealed class CameraShaker : Component
{
    [Authored] readonly VirtualCamera _VirtualCamera = null!;
    [Authored] readonly float _ShakeDuration = .3f, _ShakeAmplitude = 1.2f, _ShakeFrequency = 2;

    float shakeElapsedTime, duration;

    public void ShakeCamera() => ShakeCamera(_ShakeDuration);

    public void ShakeCamera(float shakeDuration)
    {
        shakeElapsedTime = duration = shakeDuration;
        _VirtualCamera.ShakeAmplitude = _ShakeAmplitude;
        _VirtualCamera.ShakeFrequency = _ShakeFrequency;
    }

    /// It dies away: a picture that stops in mid-swing jerks once more.
    protected override void LateUpdate()
    {
        shakeElapsedTime -= Time.Delta;
        _VirtualCamera.ShakeAmplitude = shakeElapsedTime > 0 ? _ShakeAmplitude * shakeElapsedTime / duration : 0;
    }
}

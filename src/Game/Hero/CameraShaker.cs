namespace Vorlane;

/// <summary>Shakes the camera for a while.</summary>
[ExecutionOrder(LateUpdate = 201)] // Runs right after the camera has moved, so that even the shortest shake is visible.
public sealed class CameraShaker : Component
{
    [Authored] readonly VirtualCamera _VirtualCamera = null!;
    [Authored] readonly float _ShakeDuration = .3f, _ShakeAmplitude = 1.2f, _ShakeFrequency = 2;

    float shakeElapsedTime, duration;

    /// <summary>Shakes the camera for a short time, which is set in the scene. Replaces a shake that is still running.</summary>
    public void ShakeCamera() => ShakeCamera(_ShakeDuration);

    /// <summary>Shakes the camera for this many seconds. Replaces a shake that is still running.</summary>
    public void ShakeCamera(float shakeDuration)
    {
        shakeElapsedTime = duration = shakeDuration;
        _VirtualCamera.ShakeAmplitude = _ShakeAmplitude;
        _VirtualCamera.ShakeFrequency = _ShakeFrequency;
    }

    /// <summary>Weakens the shake steadily until its time is over.</summary>
    protected override void LateUpdate()
    {
        shakeElapsedTime -= Time.Delta;
        _VirtualCamera.ShakeAmplitude = shakeElapsedTime > 0 ? _ShakeAmplitude * shakeElapsedTime / duration : 0;
    }
}

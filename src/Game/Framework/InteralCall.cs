namespace Vorlane;

/// <summary>Lets the gamepad vibrate.</summary>
public sealed class InteralCall
{
    /// <summary>Strength of a short vibration.</summary>
    public enum ImpactFeedback { Light, Medium, Heavy }

    const float MaxAmplitude = 255;

    /// <summary>The only instance.</summary>
    public static InteralCall Instance => App.Current.Shared<InteralCall>();

    /// <summary>Returns whether a gamepad that can vibrate is connected.</summary>
    public bool HasVibrate() => App.Current.Platform.Window is { CanShake: true };

    /// <summary>
    /// Lets the gamepad vibrate once: for 45 ms (light), 58 ms (medium) or 100 ms (heavy), each stronger than the one before.
    /// Ignores the player's setting, so check SettingConfig.IsVibrate first.
    /// </summary>
    public void Vibrate(ImpactFeedback strength)
    {
        var (duration, amplitude) = strength switch
        {
            ImpactFeedback.Light => (45, 25),
            ImpactFeedback.Medium => (58, 90),
            _ => (100, 130),
        };
        Vibrate(duration, amplitude);
    }

    /// <summary>
    /// Lets the gamepad vibrate for some milliseconds, with an amplitude from 0 to 255. Ignores the player's setting, so check
    /// SettingConfig.IsVibrate first.
    /// </summary>
    public void Vibrate(long duration, int amplitude) => App.Current.Platform.Window?.Shake(amplitude / MaxAmplitude, (int)duration);
}

namespace Vorlane;

/// <summary>
/// Knows whether headphones are plugged in, and adapts the sound. Only phones report this; on other devices, the sound keeps its
/// full width and bass.
/// </summary>
public sealed class HeadsetDetection : ApplicationSingleton<HeadsetDetection>
{
    const string Plugged = "1", Unplugged = "0";

    bool connected;

    /// <summary>Returns true if headphones were reported as plugged in.</summary>
    public bool IsHeadphoneConnect() => connected;

    /// <summary>
    /// Adapts the sound to the state that was reported last, or to the loudspeakers of a phone if none was. Despite its name,
    /// doesn't check the device.
    /// </summary>
    public void CheckHeadphoneConnect() => OnHeadsetPlugged(connected ? Plugged : Unplugged);

    /// <summary>Stores whether headphones are plugged in, and adapts the sound to that.</summary>
    public void HandleHeadphoneConnectionChange(bool connected)
    {
        this.connected = connected;
        CheckHeadphoneConnect();
    }

    /// <summary>Called by the phone with "1" if headphones were plugged in, and "0" if they were removed. Adapts the sound to that.</summary>
    public void OnHeadsetPlugged(string isConnected)
    {
        connected = isConnected == Plugged;
        App.Current.Journal.Info("耳机状态:" + isConnected);
        SoundController.Instance.SetHeadphoneState(connected ? 0 : 1);
    }
}

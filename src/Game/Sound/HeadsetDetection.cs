namespace Vorlane;

/// <summary>Knows whether headphones are plugged in. Only phones report this; on other devices, sound keeps its full width and bass.</summary>
public sealed class HeadsetDetection : ApplicationSingleton<HeadsetDetection>
{
    const string Plugged = "1", Unplugged = "0";

    bool connected;

    public bool IsHeadphoneConnect() => connected;

    /// <summary>Adapts the sound to the current state.</summary>
    public void CheckHeadphoneConnect() => OnHeadsetPlugged(connected ? Plugged : Unplugged);

    /// <summary>Sets the state and adapts the sound to it.</summary>
    public void HandleHeadphoneConnectionChange(bool connected)
    {
        this.connected = connected;
        CheckHeadphoneConnect();
    }

    /// <summary>Called by phones, with "1" for headphones and "0" for none.</summary>
    public void OnHeadsetPlugged(string isConnected)
    {
        connected = isConnected == Plugged;
        App.Current.Journal.Info("耳机状态:" + isConnected);
        SoundController.Instance.SetHeadphoneState(connected ? 0 : 1);
    }
}

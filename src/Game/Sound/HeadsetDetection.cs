namespace Vorlane;

/// Knows whether headphones are plugged in. Only phones tell; until one does, sound is as wide and deep as it was made.
public sealed class HeadsetDetection : ApplicationSingleton<HeadsetDetection>
{
    const string Plugged = "1", Unplugged = "0";

    bool connected;

    public bool IsHeadphoneConnect() => connected;

    /// Tells the sound how it is now.
    public void CheckHeadphoneConnect() => OnHeadsetPlugged(connected ? Plugged : Unplugged);

    public void HandleHeadphoneConnectionChange(bool connected)
    {
        this.connected = connected;
        CheckHeadphoneConnect();
    }

    /// As a phone reports it.
    public void OnHeadsetPlugged(string isConnected)
    {
        connected = isConnected == Plugged;
        App.Current.Journal.Info("耳机状态:" + isConnected);
        SoundController.Instance.SetHeadphoneState(connected ? 0 : 1);
    }
}

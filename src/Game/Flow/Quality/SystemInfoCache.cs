namespace Vorlane;

/// What the machine calls itself: its maker and its model, or the model alone.
public static class SystemInfoCache
{
    public static string DeviceModel => App.Current.Platform.Device.Model;
}

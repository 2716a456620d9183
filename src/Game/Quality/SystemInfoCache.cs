namespace Vorlane;

/// What the machine is known by: its maker and its model, or the model alone; and a text that no other has.
public static class SystemInfoCache
{
    public static string DeviceModel => App.Current.Platform.Device.Model;
    public static string DeviceID => App.Current.Platform.Device.Id;
}

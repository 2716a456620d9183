namespace Vorlane;

/// <summary>Names the device on which the game runs.</summary>
public static class SystemInfoCache
{
    /// <summary>Maker and model of the device, or the model alone.</summary>
    public static string DeviceModel => App.Current.Platform.Device.Model;

    /// <summary>A text that identifies this device and stays the same.</summary>
    public static string DeviceID => App.Current.Platform.Device.Id;
}

namespace Vorlane;

/// <summary>Grades the device on which the game runs, from 1, the weakest, to 9. The default picture quality depends on that.</summary>
public sealed class DeviceProfileManager : IDeviceProfileSelector
{
    readonly AndroidDeviceProfileSelector selector = new();

    /// <summary>The only instance, created at the first use.</summary>
    public static DeviceProfileManager Instance => App.Current.Shared<DeviceProfileManager>();

    public DeviceProfileManager() => InitData();

    public string GetGPUFamily() => selector.GetGPUFamily();
    public string GetGLVersion() => selector.GetGLVersion();
    public string GetDeviceModel() => selector.GetDeviceModel();
    public string GetDeviceMake() => selector.GetDeviceMake();
    public string GetOSVersion() => selector.GetOSVersion();
    public string GetMemorySizeInGB() => selector.GetMemorySizeInGB();
    public string GetCPUNumCores() => selector.GetCPUNumCores();
    public string GetCPUMaxFreq() => selector.GetCPUMaxFreq();

    /// <summary>Loads the table of known devices and reads the properties of this one again. The constructor has already done so once.</summary>
    public void InitData() => selector.InitData();
    public string FindMatchingProfile() => selector.FindMatchingProfile();
    public int GetDeviceGrade() => selector.GetDeviceGrade();
    public bool IsInBlackList() => selector.IsInBlackList();
}

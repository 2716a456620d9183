namespace Vorlane;

/// <summary>Reports the properties of the device, and grades it.</summary>
public interface IDeviceProfileSelector
{
    string GetGPUFamily();
    string GetGLVersion();
    string GetDeviceModel();
    string GetDeviceMake();
    string GetOSVersion();
    string GetMemorySizeInGB();
    string GetCPUNumCores();
    string GetCPUMaxFreq();

    /// <summary>Loads the table of known devices and reads the properties of this one.</summary>
    void InitData();

    /// <summary>Returns the name of the profile that fits the device, or an empty text.</summary>
    string FindMatchingProfile();

    /// <summary>Returns the grade of the device, from 1, the weakest, to 9.</summary>
    int GetDeviceGrade();

    /// <summary>True if the device is known to be unfit for the game.</summary>
    bool IsInBlackList();
}

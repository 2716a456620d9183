namespace Vorlane;

/// <summary>Reports the properties of the device, and grades it for the default picture quality.</summary>
public interface IDeviceProfileSelector
{
    /// <summary>Returns the name of the graphics card, or an empty text.</summary>
    string GetGPUFamily();

    /// <summary>Returns the version of the graphics interface, or an empty text.</summary>
    string GetGLVersion();

    /// <summary>Returns the model of the device, without its maker.</summary>
    string GetDeviceModel();

    /// <summary>Returns the maker of the device, or an empty text.</summary>
    string GetDeviceMake();

    /// <summary>Returns the name or version of the operating system.</summary>
    string GetOSVersion();

    /// <summary>Returns the memory in gigabytes, rounded up.</summary>
    string GetMemorySizeInGB();

    /// <summary>Returns the number of processor cores as text, such as "8".</summary>
    string GetCPUNumCores();

    /// <summary>Returns the maximum clock rate of the processor in megahertz, or an empty text.</summary>
    string GetCPUMaxFreq();

    /// <summary>Loads the table of known devices and reads the properties of this one. Must be called before all other methods.</summary>
    void InitData();

    /// <summary>Returns the name of the profile in the table that fits the device, or an empty text.</summary>
    string FindMatchingProfile();

    /// <summary>Returns the grade of the device, from 1, the weakest, to 9.</summary>
    int GetDeviceGrade();

    /// <summary>Returns true if the table lists the device as unfit for the game.</summary>
    bool IsInBlackList();
}

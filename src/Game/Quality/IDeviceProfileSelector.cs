namespace Vorlane;

/// Finds out what a machine is, and how good.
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

    void InitData();
    string FindMatchingProfile();
    int GetDeviceGrade();
    bool IsInBlackList();
}

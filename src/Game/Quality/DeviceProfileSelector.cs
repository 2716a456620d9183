using System.Globalization;

namespace Vorlane;

/// <summary>Base class for grading devices. Holds what the device reports about itself, as texts.</summary>
public abstract class DeviceProfileSelector : IDeviceProfileSelector
{
    /// <summary>What the device reports about itself, as texts. Each is empty if the device doesn't report it. cpuMaxFreq is in megahertz.</summary>
    protected string gpuFamily = "", glVersion = "", deviceModel = "", deviceMake = "", osVersion = "", memorySizeInGB = "",
        cpuNumCores = "", cpuMaxFreq = "";

    public string GetGPUFamily() => gpuFamily;
    public string GetGLVersion() => glVersion;
    public string GetDeviceModel() => deviceModel;
    public string GetDeviceMake() => deviceMake;
    public string GetOSVersion() => osVersion;
    public string GetMemorySizeInGB() => memorySizeInGB;
    public string GetCPUNumCores() => cpuNumCores;
    public string GetCPUMaxFreq() => cpuMaxFreq;

    public abstract void InitData();
    public abstract string FindMatchingProfile();
    public abstract int GetDeviceGrade();
    public abstract bool IsInBlackList();

    /// <summary>
    /// Loads the table with the name kind. If there is none, logs an error and returns null. fileName: the file that the error
    /// names; it has no other effect.
    /// </summary>
    protected static T? load<T>(string kind, string fileName) where T : DataAsset
    {
        var found = App.Current.Content.FindTable($"tables/{kind}Config") as T;
        if (found is null)
            App.Current.Journal.Error($"Cannot find {fileName}! Make sure file in \"content/tables\" path. And file suffix should be \".json \"");
        else App.Current.Journal.Info(kind + " config Data loaded!");
        return found;
    }

    /// <summary>
    /// Fills the fields with what the device reports about itself, and logs them. The caller gives make, model and system (the
    /// operating system), since each platform reports these differently. systemLabel: the text before the system in the log.
    /// </summary>
    protected void readProperties(string make, string model, string system, string systemLabel)
    {
        var device = App.Current.Platform.Device;
        gpuFamily = logProperty("GPUFamily: ", device.GraphicsCard);
        glVersion = logProperty("GLVersion: ", device.GraphicsVersion);
        deviceModel = logProperty("DeviceModel: ", model);
        deviceMake = logProperty("DeviceMake: ", make);
        osVersion = logProperty(systemLabel, system);
        memorySizeInGB = logProperty("MemorySizeInGB: ", toText((device.MemoryInMB + 1023) / 1024));
        cpuNumCores = logProperty("CPUNumCores: ", toText(device.ProcessorCount));
        cpuMaxFreq = logProperty("CPUMaxFreq: ", device.ProcessorMHz > 0 ? toText(device.ProcessorMHz) : "");
    }

    static string toText(long number) => number.ToString(CultureInfo.InvariantCulture);

    static string logProperty(string label, string value)
    {
        App.Current.Journal.Info(label + value);
        return value;
    }

    /// <summary>
    /// Converts the name of an enum member to its value. Returns false if there is no member with this name. Unlike
    /// Enum.TryParse, doesn't accept numbers.
    /// </summary>
    protected static bool tryParseName<T>(string name, out T value) where T : struct, Enum =>
        Enum.TryParse(name, out value) && Enum.GetName(value) == name;
}

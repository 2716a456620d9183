using System.Globalization;

namespace Vorlane;

/// <summary>Base class for grading devices. Keeps what the device reports about itself, as texts, since the tables compare texts.</summary>
public abstract class DeviceProfileSelector : IDeviceProfileSelector
{
    /// <summary>What the device reports about itself, as texts. Empty where it reports nothing.</summary>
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

    /// <summary>Loads a table, or returns null and logs that <c>missed</c> can't be found.</summary>
    protected static T? load<T>(string kind, string missed) where T : DataAsset
    {
        var found = App.Current.Content.Table($"tables/{kind}Config") as T;
        if (found is null)
            App.Current.Journal.Error($"Cannot find {missed}! Make sure file in \"content/tables\" path. And file suffix should be \".json \"");
        else App.Current.Journal.Info(kind + " config Data loaded!");
        return found;
    }

    /// <summary>
    /// Reads and logs what the device reports. Make, model and system are given by the caller, since each platform reports them
    /// differently. systemLabel only stands in the log.
    /// </summary>
    protected void describe(string make, string model, string system, string systemLabel)
    {
        var device = App.Current.Platform.Device;
        gpuFamily = say("GPUFamily: ", device.Graphics);
        glVersion = say("GLVersion: ", device.GraphicsVersion);
        deviceModel = say("DeviceModel: ", model);
        deviceMake = say("DeviceMake: ", make);
        osVersion = say(systemLabel, system);
        memorySizeInGB = say("MemorySizeInGB: ", written((device.MemoryInMB + 1023) / 1024));
        cpuNumCores = say("CPUNumCores: ", written(device.Processors));
        cpuMaxFreq = say("CPUMaxFreq: ", device.ProcessorMHz > 0 ? written(device.ProcessorMHz) : "");
    }

    static string written(long number) => number.ToString(CultureInfo.InvariantCulture);

    static string say(string label, string value)
    {
        App.Current.Journal.Info(label + value);
        return value;
    }

    /// <summary>Parses the name of an enum member. Unlike Enum.TryParse, rejects numbers.</summary>
    protected static bool tryParseName<T>(string word, out T value) where T : struct, Enum =>
        Enum.TryParse(word, out value) && Enum.GetName(value) == word;
}

using System.Globalization;

namespace Vorlane;

/// What the machine says of itself, as texts, since tables compare it so.
public abstract class DeviceProfileSelector : IDeviceProfileSelector
{
    protected string GPUFamily = "", GLVersion = "", DeviceModel = "", DeviceMake = "", OSVersion = "", MemorySizeInGB = "",
        CPUNumCores = "", CPUMaxFreq = "";

    public string GetGPUFamily() => GPUFamily;
    public string GetGLVersion() => GLVersion;
    public string GetDeviceModel() => DeviceModel;
    public string GetDeviceMake() => DeviceMake;
    public string GetOSVersion() => OSVersion;
    public string GetMemorySizeInGB() => MemorySizeInGB;
    public string GetCPUNumCores() => CPUNumCores;
    public string GetCPUMaxFreq() => CPUMaxFreq;

    public abstract void InitData();
    public abstract string FindMatchingProfile();
    public abstract int GetDeviceGrade();
    public abstract bool IsInBlackList();

    protected static T? load<T>(string kind, string missed) where T : DataAsset
    {
        var found = App.Current.Content.Table($"tables/{kind}Config") as T;
        if (found is null)
            App.Current.Journal.Error($"Cannot find {missed}! Make sure file in \"content/tables\" path. And file suffix should be \".json \"");
        else App.Current.Journal.Info(kind + " config Data loaded!");
        return found;
    }

    /// make, model and system are told differently by each.
    protected void describe(string make, string model, string system, string systemLabel)
    {
        var device = App.Current.Platform.Device;
        GPUFamily = say("GPUFamily: ", device.Graphics);
        GLVersion = say("GLVersion: ", device.GraphicsVersion);
        DeviceModel = say("DeviceModel: ", model);
        DeviceMake = say("DeviceMake: ", make);
        OSVersion = say(systemLabel, system);
        MemorySizeInGB = say("MemorySizeInGB: ", written((device.MemoryInMB + 1023) / 1024));
        CPUNumCores = say("CPUNumCores: ", written(device.Processors));
        CPUMaxFreq = say("CPUMaxFreq: ", device.ProcessorMHz > 0 ? written(device.ProcessorMHz) : "");
    }

    static string written(long number) => number.ToString(CultureInfo.InvariantCulture);

    static string say(string label, string value)
    {
        App.Current.Journal.Info(label + value);
        return value;
    }

    /// Only the names count, no numbers.
    protected static bool isNamed<T>(string word, out T value) where T : struct, Enum =>
        Enum.TryParse(word, out value) && Enum.GetName(value) == word;
}

using System.Globalization;
using System.Runtime.InteropServices;
using Microsoft.Win32;

namespace Vorlane.Engine;

/// What the machine says of itself. An empty text or 0 stands for what is not known.
public sealed record Device
{
    public string Graphics { get; init; } = "";
    public string GraphicsVendor { get; init; } = "";
    public string GraphicsVersion { get; init; } = "";
    public string Model { get; init; } = "";
    public string System { get; init; } = RuntimeInformation.OSDescription;
    public long MemoryInMB { get; init; } = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;
    public int Processors { get; init; } = Environment.ProcessorCount;
    public int ProcessorMHz { get; init; } = ReadProcessorMHz();

    /// The fastest that the first one goes.
    static int ReadProcessorMHz()
    {
        const string Fastest = "/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq", Now = "/proc/cpuinfo";
        if (OperatingSystem.IsWindows())
            return Registry.GetValue(@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0", "~MHz", 0) is int known ? known : 0;
        try
        {
            if (File.Exists(Fastest)) return int.Parse(File.ReadAllText(Fastest), CultureInfo.InvariantCulture) / 1000;
            string? line = File.Exists(Now) ? File.ReadLines(Now).FirstOrDefault(static line => line.StartsWith("cpu MHz", StringComparison.Ordinal)) : null;
            return line is null ? 0 : (int)float.Parse(line.AsSpan(line.IndexOf(':') + 1), CultureInfo.InvariantCulture);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or FormatException)
        {
            return 0;
        }
    }
}

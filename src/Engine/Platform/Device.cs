using System.Globalization;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Win32;

namespace Vorlane.Engine;

/// What the machine says of itself. An empty text or 0 stands for what is not known.
public sealed record Device
{
    public string Graphics { get; init; } = "";
    public string GraphicsVendor { get; init; } = "";
    public string GraphicsVersion { get; init; } = "";

    /// Its maker in one word, then what he calls it.
    public string Model { get => field ??= ReadModel(); init; }

    public string System { get; init; } = RuntimeInformation.OSDescription;
    public long MemoryInMB { get; init; } = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;
    public int Processors { get; init; } = Environment.ProcessorCount;
    public int ProcessorMHz { get; init; } = ReadProcessorMHz();

    /// The same at every start, and on no other machine. The number that the system itself has for it is told to nobody.
    public string Id { get => field ??= ReadId(); init; }

    static string ReadModel()
    {
        const string Bios = @"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\BIOS", Board = "/sys/class/dmi/id/";
        var (maker, model) = OperatingSystem.IsWindows()
            ? (Registry.GetValue(Bios, "SystemManufacturer", null) as string, Registry.GetValue(Bios, "SystemProductName", null) as string)
            : (LineOf(Board + "sys_vendor"), LineOf(Board + "product_name"));
        return $"{maker?.Split(' ')[0]} {model}".Trim();
    }

    static string ReadId()
    {
        string? number = OperatingSystem.IsWindows()
            ? Registry.GetValue(@"HKEY_LOCAL_MACHINE\SOFTWARE\Microsoft\Cryptography", "MachineGuid", null) as string : LineOf("/etc/machine-id");
        return string.IsNullOrEmpty(number) ? "" : Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(number)));
    }

    /// The fastest that the first one goes.
    static int ReadProcessorMHz()
    {
        if (OperatingSystem.IsWindows())
            return Registry.GetValue(@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0", "~MHz", 0) is int known ? known : 0;
        if (int.TryParse(LineOf("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq"), CultureInfo.InvariantCulture, out int fastest))
            return fastest / 1000;
        return float.TryParse(LineOf("/proc/cpuinfo", "cpu MHz")?.Split(':')[1], CultureInfo.InvariantCulture, out float now) ? (int)now : 0;
    }

    /// The first that begins so.
    static string? LineOf(string path, string beginning = "")
    {
        try
        {
            return File.Exists(path) ? File.ReadLines(path).FirstOrDefault(line => line.StartsWith(beginning, StringComparison.Ordinal)) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}

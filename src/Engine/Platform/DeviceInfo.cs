using System.Globalization;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Win32;

namespace Vorlane.Engine;

/// <summary>Describes the player's device. An empty text or 0 means that something is unknown.</summary>
public sealed record DeviceInfo
{
    /// <summary>Name of the graphics card.</summary>
    public string GraphicsCard { get; init; } = "";

    /// <summary>Name of the company that has made the graphics driver.</summary>
    public string GraphicsVendor { get; init; } = "";

    /// <summary>The version that OpenGL reports, which usually includes that of the driver.</summary>
    public string GraphicsVersion { get; init; } = "";

    /// <summary>Maker and model of the device. The maker's name is shortened to its first word.</summary>
    public string Model { get => field ??= ReadModel(); init; }

    /// <summary>Name and version of the operating system.</summary>
    public string System { get; init; } = RuntimeInformation.OSDescription;

    /// <summary>Memory that the program can use, usually all that is built in.</summary>
    public long MemoryInMB { get; init; } = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;

    /// <summary>Number of logical processors.</summary>
    public int ProcessorCount { get; init; } = Environment.ProcessorCount;

    /// <summary>Highest clock rate of the processor, or the present one if that is unknown.</summary>
    public int ProcessorMHz { get; init; } = ReadProcessorMHz();

    /// <summary>Identifies this device, and is the same at each start. It is a hash, which doesn't reveal the system's own number.</summary>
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

    // Returns the maximum frequency of the first processor.
    static int ReadProcessorMHz()
    {
        if (OperatingSystem.IsWindows())
            return Registry.GetValue(@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0", "~MHz", 0) is int known ? known : 0;
        if (int.TryParse(LineOf("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq"), CultureInfo.InvariantCulture, out int fastest))
            return fastest / 1000;
        return float.TryParse(LineOf("/proc/cpuinfo", "cpu MHz")?.Split(':')[1], CultureInfo.InvariantCulture, out float now) ? (int)now : 0;
    }

    // Returns the first line of a file that begins with this text, or null if there is none.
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

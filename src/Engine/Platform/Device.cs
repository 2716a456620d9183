using System.Runtime.InteropServices;

namespace Vorlane.Engine;

/// What the machine says of itself. An empty text stands for what is not known.
public sealed record Device
{
    public string Graphics { get; init; } = "";
    public string GraphicsVendor { get; init; } = "";
    public string GraphicsVersion { get; init; } = "";
    public string Model { get; init; } = "";
    public string System { get; init; } = RuntimeInformation.OSDescription;
    public long MemoryInMB { get; init; } = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;
    public int Processors { get; init; } = Environment.ProcessorCount;
}

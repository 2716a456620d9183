using System.Runtime.InteropServices;

namespace Skarn.Nuva.Local;

/// Stands in for the cloud core: it is there, and has nothing to tell.
static class SkarnCloudCore
{
    [UnmanagedCallersOnly] static int skarncore_init(nint buffer, int size) => 0;
    [UnmanagedCallersOnly] static void SkarnCore_SetDovrinLogLevel(int level) { }
}

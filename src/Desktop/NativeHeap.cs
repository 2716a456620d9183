using System.Runtime.InteropServices;

namespace Vorlane.Desktop;

/// <summary>
/// Makes the C library on Linux return free memory to the system. Otherwise much memory would stay reserved after images were
/// decoded, or after drawing without a graphics card.
/// </summary>
static partial class NativeHeap
{
    const int TrimThreshold = -1, MmapThreshold = -3, MaxHeaps = -8; // options of mallopt, from malloc.h

    // Free bytes that the C library keeps. Decoding an image needs many smaller blocks: if they were returned each time, the system
    // would have to clear them for the next image.
    const int KeptForImages = 32 << 20;

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int Set(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint bytesToKeep);

    // Has no references, so it is finalized after each complete garbage collection. The C library then returns its free memory, too.
    sealed class Reminder
    {
        ~Reminder()
        {
            _ = Trim(0);
            GC.ReRegisterForFinalize(this);
        }
    }

    /// <summary>
    /// Makes the C library return large blocks to the system as soon as they are free. Does nothing on other systems than Linux.
    /// Call it before the graphics driver starts its threads.
    /// </summary>
    public static void LimitRetainedMemory()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            // By default each thread has a heap of its own, with gaps of its own.
            _ = Set(MaxHeaps, 2);
            // By default the C library keeps ever larger blocks after a while.
            _ = Set(MmapThreshold, 1 << 20);
            _ = Set(TrimThreshold, KeptForImages);
            _ = Trim(0);
            _ = new Reminder();
        }
        catch (EntryPointNotFoundException) { } // other C libraries have no such options
    }
}

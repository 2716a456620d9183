using System.Runtime.InteropServices;

namespace Vorlane.Desktop;

/// What is allocated outside of the collector's reach: pictures while they are read, and all that a graphics driver without a card keeps.
static partial class LargeBlocks
{
    const int TrimThreshold = -1, MmapThreshold = -3, MostHeaps = -8; // by their numbers in malloc.h

    /// What a picture needs on the way comes and goes in smaller blocks: given back each time, all of it would have to be cleared for the next one.
    const int KeptForPictures = 32 << 20;

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int Set(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);

    /// Nobody holds it, so the collector comes to it each time it has cleaned up everything: then the C library gives back what is free, too.
    sealed class Reminder
    {
        ~Reminder()
        {
            _ = Trim(0);
            GC.ReRegisterForFinalize(this);
        }
    }

    /// On Linux large blocks go back to the system as soon as they are free. Left to itself the C library begins to keep them after a while.
    /// Nor do all threads have a heap of their own, with gaps of its own: the driver's are about to begin.
    public static void GiveBack()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = Set(MostHeaps, 2);
            _ = Set(MmapThreshold, 1 << 20);
            _ = Set(TrimThreshold, KeptForPictures);
            _ = Trim(0);
            _ = new Reminder();
        }
        catch (EntryPointNotFoundException) { } // other C libraries have no such habit
    }
}

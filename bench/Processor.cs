using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vorlane.Bench;

/// Seconds for which processors have worked: what others do on the same machine hardly counts. Where the system has no such clock, those that passed.
static partial class Processor
{
    const int WholeProcess = 2, ThisThread = 3; // by their numbers on Linux

    [StructLayout(LayoutKind.Sequential)]
    struct TimeSpec { public long Seconds, Nanoseconds; }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out TimeSpec time);

    public static double OfThread => Read(ThisThread);

    /// Since the program began.
    public static double OfAll => Read(WholeProcess);

    static double Read(int clock) =>
        OperatingSystem.IsLinux() && GetTime(clock, out var time) == 0
            ? time.Seconds + time.Nanoseconds * 1e-9 : Stopwatch.GetElapsedTime(0).TotalSeconds;
}

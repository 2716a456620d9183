using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vorlane.Bench;

/// <summary>
/// Processor time in seconds, which other programs on the device hardly affect. Systems without such a clock give the time that has passed.
/// </summary>
static partial class Processor
{
    const int WholeProcess = 2, ThisThread = 3; // clock IDs of Linux

    [StructLayout(LayoutKind.Sequential)]
    struct TimeSpec { public long Seconds, Nanoseconds; }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out TimeSpec time);

    public static double OfThread => Read(ThisThread);

    /// <summary>Processor time of all threads since the program started.</summary>
    public static double OfAll => Read(WholeProcess);

    static double Read(int clock) =>
        OperatingSystem.IsLinux() && GetTime(clock, out var time) == 0
            ? time.Seconds + time.Nanoseconds * 1e-9 : Stopwatch.GetElapsedTime(0).TotalSeconds;
}

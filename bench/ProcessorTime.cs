using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vorlane.Bench;

/// <summary>
/// Measures processor time in seconds, which other programs hardly change. On systems other than Linux it measures real time.
/// </summary>
static partial class ProcessorTime
{
    const int WholeProcess = 2, ThisThread = 3; // by their numbers on Linux

    [StructLayout(LayoutKind.Sequential)]
    struct TimeSpec { public long Seconds, Nanoseconds; }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out TimeSpec time);

    public static double OfThread => Read(ThisThread);

    /// <summary>Processor time of all threads since the program started, in seconds.</summary>
    public static double OfAll => Read(WholeProcess);

    static double Read(int clock) =>
        OperatingSystem.IsLinux() && GetTime(clock, out var time) == 0
            ? time.Seconds + time.Nanoseconds * 1e-9 : Stopwatch.GetElapsedTime(0).TotalSeconds;
}

using System.Diagnostics;

namespace Vorlane.Bench;

/// <summary>
/// What the frames of a minute of play cost. Speed is a multiple of real time, times are milliseconds per frame, Slow is their 99th
/// percentile, and Garbage is the bytes that the median frame allocates.
/// </summary>
sealed record FrameCosts(double Speed, double Median, double Slow, double Slowest, long Garbage, int Collections)
{
    const int WarmUp = 600, Frames = 3600, Rounds = 3;

    /// <summary>
    /// Plays the same frames several times and takes the best time of each: whatever was slower was caused by other programs.
    /// </summary>
    public static FrameCosts Measure(Func<App> begin, Action<App>? beforeFrame = null)
    {
        double[] times = [.. Enumerable.Repeat(double.MaxValue, Frames)];
        var garbage = new long[Frames];
        int collections = 0;
        for (int round = 0; round < Rounds; round++)
        {
            using var app = begin();
            for (int i = 0; i < WarmUp; i++)
            {
                beforeFrame?.Invoke(app);
                Frame(app);
            }
            int before = GC.CollectionCount(0);
            for (int i = 0; i < Frames; i++)
            {
                beforeFrame?.Invoke(app);
                long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
                Frame(app);
                times[i] = Math.Min(times[i], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                garbage[i] = GC.GetAllocatedBytesForCurrentThread() - bytes;
            }
            collections = GC.CollectionCount(0) - before;
        }
        double speed = Frames * 1000.0 / Clock.FramesPerSecond / times.Sum();
        Array.Sort(times);
        Array.Sort(garbage);
        return new(speed, times[Frames / 2], times[Frames * 99 / 100], times[^1], garbage[Frames / 2], collections);
    }

    static void Frame(App app)
    {
        app.RunFrame();
        if (!app.Platform.Renderer.IsHeadless) app.Graphics.Draw();
    }
}

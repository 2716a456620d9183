using System.Diagnostics;

namespace Vorlane.Bench;

/// <summary>Frame times in milliseconds and allocated bytes, measured over a minute of gameplay.</summary>
sealed record MinuteOfGameplay(double Speed, double Median, double Percentile99, double Slowest, long AllocatedBytes, int Collections)
{
    const int WarmUp = 600, Frames = 3600, Rounds = 3;

    /// <summary>Plays the same minute several times and keeps each frame's shortest time, which leaves out delays by other programs.</summary>
    public static MinuteOfGameplay Of(Func<App> begin, Action<App>? beforeFrame = null)
    {
        double[] times = [.. Enumerable.Repeat(double.MaxValue, Frames)];
        var allocated = new long[Frames];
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
                allocated[i] = GC.GetAllocatedBytesForCurrentThread() - bytes;
            }
            collections = GC.CollectionCount(0) - before;
        }
        double speed = Frames * 1000.0 / Clock.FramesPerSecond / times.Sum();
        Array.Sort(times);
        Array.Sort(allocated);
        return new(speed, times[Frames / 2], times[Frames * 99 / 100], times[^1], allocated[Frames / 2], collections);
    }

    static void Frame(App app)
    {
        app.RunFrame();
        if (!app.Platform.Renderer.IsHeadless) app.Graphics.Draw();
    }
}

namespace Vorlane.Bench;

/// <summary>
/// Runs every scene of the game without input. Reports the slowest one without drawing, and the one that allocates most with drawing.
/// </summary>
static class QuietScenes
{
    const int WarmUp = 600, Frames = 1200;

    public static IEnumerable<string> All => new ContentFolder(ContentFolder.Locate(), new Problems()).Scenes;

    public static IEnumerable<Result> Measure()
    {
        foreach (string scene in All) Play(scene, new NullRenderer()); // compiles the code, so that the first scene is not slower
        var (slowest, time, _) = All.Select(scene => Play(scene, new NullRenderer())).MaxBy(course => course.Time);
        double speed = 1000.0 / Clock.FramesPerSecond / time;
        yield return new("speed of the slowest scene, without drawing", "at least 100 x real time", $"{speed:0} x ({slowest})", speed >= 100);
        var (heaviest, _, allocated) = All.Select(scene => Play(scene, new NullRenderer(1920, 1080) { IsHeadless = false }))
            .MaxBy(course => course.AllocatedBytes);
        yield return new("most allocations of a median frame, with drawing", "0 bytes", $"{allocated} bytes ({heaviest})", allocated == 0);
    }

    // Returns the average time of a frame in milliseconds, and the bytes that the median frame allocates.
    static (string Scene, double Time, double AllocatedBytes) Play(string scene, IRenderer renderer)
    {
        using var run = new GameSession(new LaunchOptions { Scene = scene }, new Platform { Renderer = renderer });
        List<double> times = [], allocated = [];
        for (int i = 0; i < WarmUp + Frames; i++)
        {
            long bytes = GC.GetAllocatedBytesForCurrentThread();
            double start = ProcessorTime.OfThread;
            run.RunFrame();
            if (!renderer.IsHeadless) run.App.Graphics.Draw();
            long newBytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
            if (i < WarmUp) continue;
            times.Add((ProcessorTime.OfThread - start) * 1000);
            allocated.Add(newBytes);
        }
        return (scene, times.Average(), Bench.Median(allocated));
    }
}

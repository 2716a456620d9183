namespace Vorlane.Bench;

/// Every scene of the game, left to itself: the slowest without a window, and the one that makes the most garbage with its picture.
static class QuietScenes
{
    const int WarmUp = 600, Frames = 1200;

    public static IEnumerable<string> All => new ContentFolder(ContentFolder.Locate(), new Problems()).Scenes;

    public static IEnumerable<Finding> Measure()
    {
        foreach (string scene in All) Play(scene, new NullRenderer()); // or whoever comes first pays for the compiler
        var (slowest, time, _) = All.Select(scene => Play(scene, new NullRenderer())).MaxBy(course => course.Time);
        double speed = 1000.0 / Clock.FramesPerSecond / time;
        yield return new("quiet scenes: speed without a window", "100 x real time", $"{speed:0} x ({slowest})", speed >= 100);
        var (dirtiest, _, garbage) = All.Select(scene => Play(scene, new NullRenderer(1920, 1080) { IsHeadless = false }))
            .MaxBy(course => course.Garbage);
        yield return new("quiet scenes, drawn: garbage in the median frame", "0 bytes", $"{garbage} bytes ({dirtiest})", garbage == 0);
    }

    /// The average time of a frame, and the garbage of the median one.
    static (string Scene, double Time, double Garbage) Play(string scene, IRenderer renderer)
    {
        using var run = new Run(new Launch { Scene = scene }, new Platform { Renderer = renderer });
        List<double> times = [], garbage = [];
        for (int i = 0; i < WarmUp + Frames; i++)
        {
            long bytes = GC.GetAllocatedBytesForCurrentThread();
            double start = Processor.OfThread;
            run.Frame();
            if (!renderer.IsHeadless) run.App.Graphics.Draw();
            long made = GC.GetAllocatedBytesForCurrentThread() - bytes;
            if (i < WarmUp) continue;
            times.Add((Processor.OfThread - start) * 1000);
            garbage.Add(made);
        }
        return (scene, times.Average(), Bench.Median(garbage));
    }
}

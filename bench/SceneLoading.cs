namespace Vorlane.Bench;

/// <summary>Compares loading a scene again, without drawing, with reading and parsing its files. Reports the scene with the worst ratio.</summary>
static class SceneLoading
{
    const int Times = 20;

    public static IEnumerable<Result> Measure()
    {
        var (name, ratio, time) = QuietScenes.All.Select(Measure).MaxBy(scene => scene.Ratio);
        yield return new("loading a scene again, slowest scene", "at most 15 x reading its files",
            $"{ratio:0.0} x ({time:0.0} ms, {name})", ratio <= 15);
    }

    static (string Name, double Ratio, double Time) Measure(string scene)
    {
        using var run = new GameSession(new LaunchOptions { Scene = scene }, new Platform());
        Enter(run.App, scene);
        string[] files = [.. run.App.Content.Folder.RequestedKeys];
        List<double> entering = [], reading = [];
        for (int i = 0; i < Times; i++)
        {
            reading.Add(Read(files));
            entering.Add(Enter(run.App, scene));
        }
        return (scene, Bench.Median(entering) / Bench.Median(reading), Bench.Median(entering));
    }

    // Returns the milliseconds for loading a scene and running its first frame, in which all components start.
    static double Enter(App app, string scene)
    {
        double start = ProcessorTime.OfThread;
        var operation = app.Scenes.Load(scene);
        while (operation.IsPending) app.RunFrame();
        app.RunFrame();
        return (ProcessorTime.OfThread - start) * 1000;
    }

    static double Read(string[] keys)
    {
        var folder = new ContentFolder(ContentFolder.Locate(), new Problems());
        double start = ProcessorTime.OfThread;
        foreach (string key in keys) folder.Find(key);
        return (ProcessorTime.OfThread - start) * 1000;
    }
}

using System.Diagnostics;

namespace Vorlane.Bench;

/// <summary>
/// Measures the time from the start of the process to the first frame of the title scene. Must run first, before any code is compiled.
/// </summary>
static class Startup
{
    public static IEnumerable<Result> Measure()
    {
        using var run = new GameSession(new LaunchOptions(), new Platform { Renderer = new NullRenderer(1920, 1080) { IsHeadless = false } });
        while (run.App.Scenes.Active.Roots.Count == 0) run.RunFrame();
        run.RunFrame();
        run.App.Graphics.Draw();
        double seconds = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
        yield return new("time to the first frame of the title screen", "at most 2 s", $"{seconds:0.00} s", seconds <= 2);
    }
}

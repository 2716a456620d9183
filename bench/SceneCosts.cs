using System.Diagnostics;

namespace Vorlane.Bench;

/// <summary>Plays some seconds of each scene and prints what loading and drawing cost, to compare two versions on the same computer.</summary>
static class SceneCosts
{
    // Frames in the first ten seconds of gameplay, where anything that was not prepared causes a hitch.
    const int FirstFrames = 200;

    const int MeasuredFrames = 200;

    public static void Print(string[] scenes)
    {
        Console.WriteLine("Processor time for loading a scene and for drawing a frame, memory, and the longest frames:");
        using var game = new WindowedGame(scenes[0]);
        foreach (string scene in scenes)
        {
            double before = scene == scenes[0] ? 0 : ProcessorTime.OfAll;
            if (scene != scenes[0]) game.Enter(scene);
            double longest = game.FinishLoading(), loadingTime = ProcessorTime.OfAll - before;
            double[] slowest = [.. Enumerable.Range(0, FirstFrames).Select(_ => game.RunFrame()).OrderDescending().Take(3)];
            before = game.DrawingTime;
            for (int i = 0; i < MeasuredFrames; i++) game.RunFrame();
            double frame = (game.DrawingTime - before) / MeasuredFrames * 1000;
            Console.WriteLine($"{scene,-16} {loadingTime,5:0.00} s {frame,6:0.0} ms {WindowedGame.Memory,6} MB   "
                + $"{longest:0} ms while loading, {string.Join(' ', slowest.Select(static time => $"{time:0}"))} ms in the first ten seconds");
        }
    }
}

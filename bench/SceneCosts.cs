using System.Diagnostics;

namespace Vorlane.Bench;

/// <summary>
/// Plays some seconds of each scene and prints what its frames cost, to be compared with another version on the same device.
/// </summary>
static class SceneCosts
{
    /// <summary>Frames of the first ten seconds of play, in which whatever wasn't ready shows itself.</summary>
    const int First = 200;

    const int Pictures = 200;

    public static void Print(string[] scenes)
    {
        using var showing = new DrawnGame(scenes[0]);
        foreach (string scene in scenes)
        {
            double before = scene == scenes[0] ? 0 : Processor.OfAll;
            if (scene != scenes[0]) showing.Enter(scene);
            double loading = showing.WaitUntilPlayIsVisible(), entering = Processor.OfAll - before;
            double[] slowest = [.. Enumerable.Range(0, First).Select(_ => showing.DrawFrame()).OrderDescending().Take(3)];
            before = showing.Drawing;
            for (int i = 0; i < Pictures; i++) showing.DrawFrame();
            double picture = (showing.Drawing - before) / Pictures * 1000;
            Console.WriteLine($"{scene,-16} to play {entering,5:0.00} s, picture {picture,5:0.0} ms, {DrawnGame.Memory,4} MB; "
                + $"longest on the main thread {loading,4:0} ms loading, "
                + $"{string.Join(' ', slowest.Select(static time => $"{time:0}"))} ms in the first ten seconds");
        }
    }
}

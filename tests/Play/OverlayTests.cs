namespace Vorlane.Tests;

public sealed class OverlayTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorlane").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void DrawingDoesNotChangeTheSimulation() => Assert.Equal(Play("unseen", draws: false), Play("seen", draws: true));

    string Play(string name, bool draws)
    {
        string trace = Path.Combine(folder, name);
        using (var run = Begin("--frames", "200", "--trace", trace))
            while (!run.IsOver)
            {
                run.RunFrame();
                if (draws) run.Draw();
            }
        return File.ReadAllText(trace);
    }

    GameSession Begin(params string[] arguments)
    {
        string input = Path.Combine(folder, "input");
        File.WriteAllText(input, "10 key F3\n11 key F3\n");
        return new GameSession(LaunchOptions.Parse([.. arguments, "--input", input]), new Platform());
    }

    // Each digit allocates when it is rendered for the first time, so the test waits until all have been shown.
    [Fact, Trait("Speed", "Slow")]
    public void VisibleOverlayAllocatesNothing()
    {
        using var run = Begin();
        int cleanFrames = 0;
        for (int i = 0; i < 10_000 && cleanFrames < 60; i++)
        {
            run.RunFrame();
            long before = GC.GetAllocatedBytesForCurrentThread();
            run.Draw();
            cleanFrames = GC.GetAllocatedBytesForCurrentThread() == before ? cleanFrames + 1 : 0;
        }
        Assert.Equal(60, cleanFrames);
    }
}

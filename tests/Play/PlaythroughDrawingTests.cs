namespace Vorlane.Tests;

/// <summary>Tests that objects can be drawn before their first frame of simulation.</summary>
[Trait("Speed", "Slow")]
public sealed class PlaythroughDrawingTests
{
    const int Longest = 60 * 60 * 7;

    [Theory]
    [InlineData("1_Guide"), InlineData("2_NormalSword"), InlineData("3_HeavySword")]
    public void DrawingEveryFrameOfAPlaythroughNeverThrows(string scene)
    {
        List<string> errors = [];
        using var run = new GameSession(LaunchOptions.Parse("--level", scene),
            new Platform { Renderer = new NullRenderer(1920, 1080) { IsHeadless = false } });
        run.App.Journal.Written += entry => { if (entry.Severity == Severity.Exception) errors.Add(entry.Text + entry.Trace); };
        var bot = new Bot(run.App, 3);
        for (int i = 0; i < Longest && errors.Count == 0 && (i < 600 || run.App.Scenes.Active.Name == scene); i++)
        {
            bot.Frame();
            run.RunFrame();
            run.Draw();
        }
        Assert.Equal([], errors);
    }
}

namespace Vorlane.Tests;

/// A person can play the game from end to end: the bot does.
public sealed class ScenePlayTests(Xunit.Abstractions.ITestOutputHelper output)
{
    const int MostSecondsForATask = 100;

    [Fact]
    public void AllScenesCanBeFinished() => Play(1);

    [Theory, Trait("Speed", "Slow")]
    [InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6), InlineData(7), InlineData(8), InlineData(9), InlineData(10)]
    public void AllScenesCanBeFinishedByOthers(uint seed) => Play(seed);

    /// From where a new game begins to the hub, which comes behind the last scene that there is.
    void Play(uint seed)
    {
        List<string> faults = [];
        using var run = new Run(Launch.Parse("--level", "1_Guide:1", "--seed", $"{seed}"), new Platform());
        run.App.Journal.Written += entry => { if (entry.Severity >= Severity.Error) faults.Add(entry.Text); };
        var bot = new Bot(run.App, seed);
        SceneObject? task = null;
        int since = 0;
        while (run.App.Scenes.Active.Name != "Hall")
        {
            bot.Frame();
            run.Frame();
            if (GamePlay.instance?.taskManager?.getCurTask()?.Object is { } next && next != task)
            {
                (task, since) = (next, run.App.Clock.Frame);
                output.WriteLine($"{since / 60} s, health {GamePlay.instance.hero?.curHealth}: {task}");
            }
            Assert.True(run.App.Clock.Frame - since < MostSecondsForATask * 60, $"hangs in {task}");
        }
        Assert.Equal([], faults);
    }
}

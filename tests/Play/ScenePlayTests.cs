namespace Vorlane.Tests;

/// A person can play the scenes from end to end: the bot does.
[Trait("Speed", "Slow")]
public sealed class ScenePlayTests(Xunit.Abstractions.ITestOutputHelper output)
{
    const int MostSecondsInALevel = 150;

    /// From where a new game begins to the next scene, or, while that does not exist, the hub.
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6), InlineData(7), InlineData(8), InlineData(9), InlineData(10)]
    public void TheFirstSceneCanBeFinished(uint seed)
    {
        List<string> faults = [];
        using var run = new Run(Launch.Parse("--level", "1_Guide:1", "--seed", $"{seed}"), new Platform());
        run.App.Journal.Written += entry => { if (entry.Severity >= Severity.Error) faults.Add(entry.Text); };
        var bot = new Bot(run.App, seed);
        int level = -1, since = 0;
        while (run.App.Scenes.Active.Name != "Hall")
        {
            bot.Frame();
            run.Frame();
            if (GameManager.Instance.CurJumpLevel.LevelIndex != level)
            {
                (level, since) = (GameManager.Instance.CurJumpLevel.LevelIndex, run.App.Clock.Frame);
                output.WriteLine($"level {level} after {since / 60} s, health {GamePlay.instance?.hero?.curHealth}");
            }
            Assert.True(run.App.Clock.Frame - since < MostSecondsInALevel * 60, $"level {level} hangs in {GamePlay.instance?.taskManager?.getCurTask()?.Object}");
        }
        Assert.Equal([], faults);
    }
}

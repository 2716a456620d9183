namespace Vorlane.Tests;

/// A person can play the game from end to end: the bot does.
public sealed class ScenePlayTests(Xunit.Abstractions.ITestOutputHelper output)
{
    const int MostSecondsInALevel = 150;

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
        GameManager.JumpLevel level = default;
        int since = 0;
        while (run.App.Scenes.Active.Name != "Hall")
        {
            bot.Frame();
            run.Frame();
            if (GameManager.Instance.CurJumpLevel != level)
            {
                (level, since) = (GameManager.Instance.CurJumpLevel, run.App.Clock.Frame);
                output.WriteLine($"{level.LevelKey} after {since / 60} s, health {GamePlay.instance?.hero?.curHealth}");
            }
            Assert.True(run.App.Clock.Frame - since < MostSecondsInALevel * 60, $"{level.LevelKey} hangs in {GamePlay.instance?.taskManager?.getCurTask()?.Object}");
        }
        Assert.Equal([], faults);
    }
}

namespace Vorlane.Tests;

/// Whoever plays can ride: the bot steps on heavy swords, mounts one, flies through rings and into enemies, and lands.
public sealed class RideTests(Xunit.Abstractions.ITestOutputHelper output)
{
    const int MostSecondsForATask = 60;

    [Theory]
    [InlineData(5), InlineData(6)]
    public void TheBotRidesOverTheGorge(uint seed)
    {
        List<string> faults = [];
        using var run = new Run(Launch.Parse("--level", "Ride", "--seed", $"{seed}"), new Platform());
        run.TellFaults(faults);
        var bot = new Bot(run.App, seed);
        SceneObject? task = null;
        int since = 0;
        while (task is null || GamePlay.instance?.fsm is not null)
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

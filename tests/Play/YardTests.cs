namespace Vorlane.Tests;

/// Whoever plays can beat every family of enemies: the bot does, in the yard where they stand.
public sealed class YardTests(Xunit.Abstractions.ITestOutputHelper output)
{
    const int MostSecondsForACourt = 150;

    [Fact]
    public void EveryFamilyCanBeBeaten()
    {
        List<string> faults = [];
        using var run = new Run(Launch.Parse("--level", "Yard:1", "--seed", "5"), new Platform());
        run.App.Journal.Written += entry => { if (entry.Severity >= Severity.Error) faults.Add(entry.Text); };
        var bot = new Bot(run.App, 5);
        LevelData? court = null;
        int since = 0;
        while (court is null || GamePlay.instance?.fsm is not null) // until the last court lies behind her
        {
            bot.Frame();
            run.Frame();
            if (GamePlay.instance?.levelManager?.CurrentLevelData is { } next && next != court)
            {
                (court, since) = (next, run.App.Clock.Frame);
                output.WriteLine($"{since / 60} s, health {GamePlay.instance.hero?.curHealth}: {court.Object}");
            }
            Assert.True(run.App.Clock.Frame - since < MostSecondsForACourt * 60, $"no way past {court}");
        }
        Assert.Equal([], faults);
    }
}

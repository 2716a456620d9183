namespace Vorlane.Tests;

/// Whoever plays can beat every family of enemies: the bot does, in the yard where they stand.
[Trait("Speed", "Slow")]
public sealed class YardTests(Xunit.Abstractions.ITestOutputHelper output)
{
    const int MostSecondsForACourt = 150;

    [Fact]
    public void EveryFamilyCanBeBeaten()
    {
        int courts = 1;
        for (int i = 0; i < courts; i++)
        {
            using var run = new Run(Launch.Parse("--level", $"Yard:{i}", "--seed", "5"), new Platform());
            courts = Beat(run, i);
        }
    }

    /// She comes to each with all her health. Returns how many there are.
    int Beat(Run run, int number)
    {
        List<string> faults = [];
        run.TellFaults(faults);
        var bot = new Bot(run.App, 5);
        LevelData? court = null;
        int courts = 0, health = 0;
        while (court is null || GamePlay.instance?.fsm is not null && GamePlay.instance.levelManager.CurrentLevelData == court)
        {
            bot.Frame();
            run.Frame();
            if (court is null && GamePlay.instance?.levelManager?.CurrentLevelData is { } found)
                (court, courts) = (found, found.Object.Parent!.Children.Count);
            health = GamePlay.instance?.hero?.curHealth ?? health;
            Assert.True(run.App.Clock.Frame < MostSecondsForACourt * 60, $"no way past {court}");
        }
        output.WriteLine($"{run.App.Clock.Frame / 60} s, health {health}: {court.Object}");
        Assert.True(health > 0, $"she fell in {court.Object}");
        Assert.Equal([], faults);
        return courts;
    }
}

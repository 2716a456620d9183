namespace Vorlane.Tests;

/// <summary>Tests that every family of enemies can be defeated: a bot does it in the test scene where they stand.</summary>
[Trait("Speed", "Slow")]
public sealed class EnemyFamilyTests(Xunit.Abstractions.ITestOutputHelper output)
{
    const int MostSecondsForACourt = 300;

    [Fact]
    public void BotCanDefeatEveryEnemyFamily()
    {
        int courts = 1;
        for (int i = 0; i < courts; i++) Retry.Until(seed => Beats(i, seed, out courts));
    }

    /// <summary>Lets the bot fight in one court, which it enters with full health. Returns true if it survives.</summary>
    bool Beats(int number, uint seed, out int courts)
    {
        using var run = new GameSession(LaunchOptions.Parse("--level", $"Yard:{number}", "--seed", $"{seed}"), new Platform());
        List<string> errors = [];
        run.CollectErrors(errors);
        var bot = new Bot(run.App, seed);
        LevelData? court = null;
        int health = 0;
        courts = 0;
        while (court is null || GamePlay.instance?.fsm is not null && GamePlay.instance.levelManager.CurrentLevelData == court)
        {
            bot.Frame();
            run.RunFrame();
            if (court is null && GamePlay.instance?.levelManager?.CurrentLevelData is { } found)
                (court, courts) = (found, found.Object.Parent!.Children.Count);
            health = GamePlay.instance?.hero?.curHealth ?? health;
            Assert.True(run.App.Clock.Frame < MostSecondsForACourt * 60, $"the bot neither wins nor loses in time in {court}");
        }
        output.WriteLine($"{run.App.Clock.Frame / 60} s, health {health}: {court.Object}");
        Assert.Equal([], errors);
        return health > 0;
    }
}

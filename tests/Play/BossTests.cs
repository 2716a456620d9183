namespace Vorlane.Tests;

/// Whoever plays can beat the bosses, each in an arena of its own.
[Trait("Speed", "Slow")]
public sealed class BossTests(Xunit.Abstractions.ITestOutputHelper output)
{
    const int MostSeconds = 400;

    [Theory]
    [InlineData("Colossus", 3)]
    [InlineData("Colossus", 4)]
    [InlineData("Guardian", 3)]
    [InlineData("Guardian", 5)]
    [InlineData("Guardian", 7)]
    [InlineData("Gemini", 4)]
    [InlineData("Ancient", 3)]
    [InlineData("Monk", 104)]
    [InlineData("Swordsman", 3)]
    [InlineData("King", 2)]
    [InlineData("OldKing", 4)]
    [InlineData("OldSwordsman", 4)]
    [InlineData("Judge", 5)]
    [InlineData("Twins", 3)]
    public void TheBotBeatsThem(string arena, uint seed)
    {
        using var run = new Run(Launch.Parse("--level", arena, "--seed", $"{seed}"), new Platform());
        List<string> faults = [];
        ZLog.settings.isLogOn = true;
        run.TellFaults(faults);
        var bot = new Bot(run.App, seed);
        int health = 0;
        while (GamePlay.instance?.taskManager?.getCurTask()?.Object is not { Name: "Close" }) // the end of the fight
        {
            bot.Frame();
            run.Frame();
            if (GamePlay.instance?.isInPlayState() == true) health = GamePlay.instance.hero!.curHealth;
            Assert.True(health > 0 || run.App.Clock.Frame < 600, $"she fell after {run.App.Clock.Frame / 60} s");
            Assert.True(run.App.Clock.Frame < MostSeconds * 60, "no way past him");
        }
        output.WriteLine($"{run.App.Clock.Frame / 60} s, health {health}");
        Assert.Equal([], faults);
    }
}

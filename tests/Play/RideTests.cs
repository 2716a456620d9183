namespace Vorlane.Tests;

/// <summary>
/// Tests that players can ride: a bot steps on heavy swords, mounts one, flies through rings and into enemies, and lands.
/// </summary>
public sealed class RideTests(Xunit.Abstractions.ITestOutputHelper output)
{
    const int MostSecondsForATask = 60;

    [Theory]
    [InlineData(5), InlineData(6), InlineData(5, true)]
    public void BotRidesOverTheGorge(uint seed, bool hasPad = false)
    {
        List<string> errors = [];
        using var run = new GameSession(LaunchOptions.Parse("--level", "Ride", "--seed", $"{seed}"), new Platform());
        run.CollectErrors(errors);
        while (GamePlay.instance?.fsm is null) run.RunFrame();
        new Bot(run.App, seed) { Gamepad = hasPad ? new(run.App) : null }.Play(run, output, MostSecondsForATask,
            isOver: static () => GamePlay.instance?.fsm is null);
        Assert.Equal([], errors);
    }
}

namespace Vorlane.Tests;

/// <summary>Tests that every boss can be defeated: a bot fights each in an arena of its own.</summary>
[Trait("Speed", "Slow")]
public sealed class BossTests(Xunit.Abstractions.ITestOutputHelper output)
{
    const int MostSeconds = 400;

    [Theory]
    [InlineData("Colossus"), InlineData("Guardian"), InlineData("Gemini"), InlineData("Ancient"), InlineData("Monk"), InlineData("Monk:1"),
        InlineData("Swordsman")]
    [InlineData("King"), InlineData("OldKing"), InlineData("OldSwordsman"), InlineData("OldTwins"), InlineData("Judge"), InlineData("Twins")]
    public void BotCanDefeatEveryBoss(string arena) => Retry.Until(seed => Beats(arena, seed));

    [Theory]
    [InlineData("Gemini"), InlineData("Twins"), InlineData("Judge"), InlineData("Colossus")]
    public void BotCanDefeatBossesWithAGamepad(string arena) => Retry.Until(seed => Beats(arena, seed, hasPad: true));

    bool Beats(string arena, uint seed, bool hasPad = false)
    {
        using var run = new GameSession(LaunchOptions.Parse("--level", arena, "--seed", $"{seed}"), new Platform());
        List<string> errors = [];
        ZLog.settings.isLogOn = true;
        run.CollectErrors(errors);
        var bot = new Bot(run.App, seed) { Gamepad = hasPad ? new(run.App) : null };
        int health = 0;
        while (GamePlay.instance?.taskManager?.getCurTask()?.Object is not { Name: "Close" }) // the end of the fight
        {
            bot.Frame();
            run.RunFrame();
            if (GamePlay.instance?.isInPlayState() == true) health = GamePlay.instance.hero!.curHealth;
            if (health == 0 && run.App.Clock.Frame >= 600) break;
            Assert.True(run.App.Clock.Frame < MostSeconds * 60, "the fight doesn't end in time");
        }
        output.WriteLine($"{run.App.Clock.Frame / 60} s, health {health}");
        Assert.Equal([], errors);
        return health > 0;
    }

    // Players must see that hits don't stop him, or they would waste their swords. The king later calls enemies that can be interrupted.
    [Theory]
    [InlineData("King")]
    [InlineData("Twins")]
    [InlineData("OldTwins")]
    public void UninterruptibleBossesAreMarkedAsSuch(string arena)
    {
        using var run = new GameSession(LaunchOptions.Parse("--level", arena, "--frames", "1800"), new Platform());
        GameManager.Instance.IsInvincible = true;
        var signs = new HashSet<bool>();
        while (!run.IsOver)
        {
            run.RunFrame();
            if (StatusBar.First() is { } sign) signs.Add(sign.CanBeStopped);
        }
        Assert.Equal([false], signs);
    }
}

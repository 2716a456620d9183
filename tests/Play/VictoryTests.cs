namespace Vorlane.Tests;

/// <summary>
/// Tests that a defeated boss can't hurt the hero, although he takes his time to go and his weapons may still be in flight.
/// </summary>
public sealed class VictoryTests(Xunit.Abstractions.ITestOutputHelper output)
{
    const int MostFrames = 10000, BetweenBlows = 20;

    static GamePlay Game => GamePlay.instance!;

    // From the last hit that a boss takes until the fight has ended.
    [Theory]
    [InlineData("Ancient"), InlineData("Colossus"), InlineData("Gemini"), InlineData("Guardian"), InlineData("Judge"), InlineData("King"),
        InlineData("Monk"), InlineData("Monk:1")]
    [InlineData("SwordMaster"), InlineData("Swordsman"), InlineData("Twins"), InlineData("OldKing"),
        InlineData("OldSwordsman"), InlineData("OldTwins")]
    public void HeroCannotBeHurtAfterTheLastHitOnABoss(string arena)
    {
        using var run = new GameSession(LaunchOptions.Parse("--level", arena, "--seed", "1"), new Platform());
        int lastBlow = 0, lastWound = 0;
        bool isOpen = false;
        for (int frame = 0; ; frame++)
        {
            Assert.True(frame < MostFrames, "the boss isn't defeated in time");
            run.RunFrame();
            if (GamePlay.instance?.taskManager?.getCurTask()?.Object.Name == "Close") break;
            isOpen |= GamePlay.instance?.metronome is { isPaused: false };
            if (!isOpen) continue;
            if (frame % BetweenBlows == 0 && HitAll()) lastBlow = frame;
            if (Game.hero!.filterDamage(new(Team.enemySide, 1)) > 0) lastWound = frame;
            Game.hero.ReinitHealth(Game.hero.MaxHealth);
        }
        output.WriteLine($"last blow {lastBlow}, last wound {lastWound}");
        Assert.InRange(lastWound, 1, lastBlow);
    }

    /// <summary>Hits everything that can be aimed at. Returns true if something was damaged.</summary>
    internal static bool HitAll()
    {
        bool isHit = false;
        foreach (var enemy in Game.enemyManager.getEnemySet().Where(static enemy => enemy.canBeAimingAt).ToArray())
            foreach (var part in enemy.getWeaknessPoint()!.ToArray())
                isHit |= part is BaseEnemy { hasInit: true } open && open.filterDamage(new(Team.playerSide, 60)) > 0;
        return isHit;
    }
}

namespace Vorlane.Tests;

public sealed class BugEnemyTests
{
    // Bugs hurt the hero by touching her, and die of it.
    [Theory]
    [InlineData(EnemyType.Flybug, 12), InlineData(EnemyType.Jumpbug, 12), InlineData(EnemyType.Wrigglebug, 15)]
    public void BugReachesTheHeroAndHurtsHerOnce(EnemyType type, int damage)
    {
        using var duel = new Duel(EnemyType.Dummy, 30);
        int health = duel.Hero.curHealth;
        var bug = duel.Spawn(type, 9);
        Assert.False(bug.Get<CollideAbility>()!.canReceiveCollision); // the bug can't be hit while it hops
        duel.Frames(420);
        Assert.Equal((false, health - damage), (bug.hasInit, duel.Hero.curHealth));
    }

    [Fact]
    public void CricketFromThePoolMovesAfterItDiedInMidStep()
    {
        using var duel = new Duel(EnemyType.Dummy, 30);
        var cricket = duel.Spawn(EnemyType.Jumpbug, 9);
        for (int i = 0; i < 400 && !cricket.Get<PureMoveAbility>()!.inMoveing; i++) duel.Frames(1);
        duel.Frames(5);
        cricket.filterDamage(new(Team.playerSide, 9999));
        duel.Frames(60);
        int health = duel.Hero.curHealth;
        Assert.Same(cricket, duel.Spawn(EnemyType.Jumpbug, 9));
        duel.Frames(420);
        Assert.True(duel.Hero.curHealth < health);
    }

    [Fact]
    public void BugWithAZeroStepDurationIsReportedAndKeepsItsGait()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": { "/Road": { "Ground": [0,0, 50,0] } },
            "/Enemies": { "/Bug": { "is": "enemies/cricket", "at": 30, "SplitBugEnemy": { "MoveDuration01": 0 } } }
            """);
        level.Game.Frames(120);
        Assert.Contains(level.Game.Messages, static entry => entry.Text.Contains("Bug _MoveDuration01需要大于0!"));
        Assert.Equal(1, level.Game.TakeErrors());
        var gait = GamePlay.instance!.enemyManager.getEnemySet()[0].Object.GetInChildren<Figure>()!.Playing()!;
        Assert.Equal(("move", 1), (gait.Clip, gait.Speed));
        Assert.Throws<ArgumentOutOfRangeException>(() => gait.Speed = float.PositiveInfinity);
    }

    [Fact]
    public void BugsEmergeFromADyingJarAndFlyWhereThereIsNoGround()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": { "/Road": { "Ground": [0,0, 50,0] } },
            "/Enemies": [{ "is": "enemies/jar", "copies": [30, 34],
                "Winejar": { "mainConfig": { "IsDeathSummon": true, "SummonEnemyTypes": ["Jumpbug", "Wrigglebug"] } } }]
            """);
        var enemies = GamePlay.instance!.enemyManager;
        EnemyType[] outOf(float x)
        {
            var jar = (BaseEnemy)enemies.getEnemySet().First(static one => one is Winejar);
            jar.Object.Position2D = new(x, 0);
            jar.filterDamage(new(Team.playerSide, 9999));
            level.Game.Frames(20);
            EnemyType[] types = [.. enemies.getEnemySet().Where(static one => one is not Winejar).Select(static bug => ((BaseEnemy)bug).getType())];
            foreach (var bug in enemies.getEnemySet().Where(static one => one is not Winejar).ToArray()) ((BaseEnemy)bug).dispose();
            return types;
        }
        Assert.Equal([EnemyType.Jumpbug, EnemyType.Wrigglebug], outOf(30));
        Assert.Equal([EnemyType.Flybug, EnemyType.Flybug], outOf(60));
    }
}

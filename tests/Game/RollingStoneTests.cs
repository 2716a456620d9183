namespace Vorlane.Tests;

public sealed class RollingStoneTests
{
    static WeaponRollingStone? Rolling => Duel.Game.enemyWeaponManager.GetEnemyWeaponSet().OfType<WeaponRollingStone>().FirstOrDefault();

    [Fact]
    public void StoneRollerLiftsABoulderForABeatAndRollsIt()
    {
        using var duel = new Duel(EnemyType.RollingStone, 14);
        int health = duel.Hero.curHealth;
        duel.Frames(60);
        Assert.True(((RollingStoneEnemy)duel.Enemy).HasShield());
        duel.Beat(60);
        Assert.Equal(("prepare", true), (duel.Clip, duel.HasTelegraph));
        duel.Beat(180);
        Assert.Equal((health - 40, false), (duel.Hero.curHealth, ((RollingStoneEnemy)duel.Enemy).HasShield()));
        duel.Beat(90);
        Assert.True(((RollingStoneEnemy)duel.Enemy).HasShield());
    }

    [Fact]
    public void BoulderThrowIsCancelledWhenTheBoulderBreaks()
    {
        using var duel = new Duel(EnemyType.RollingStone, 14);
        duel.Frames(60);
        duel.Beat(30);
        duel.Enemy.Object.GetInChildren<Shield>()!.filterDamage(new(Team.playerSide, 9999));
        Assert.Equal(("interrupted", false), (duel.Clip, duel.HasTelegraph));
        duel.Beat(60);
        Assert.Null(Rolling);
        duel.Beat(30);
        Assert.True(duel.HasTelegraph);
    }

    [Fact]
    public void StoneRollerThrowsNothingWhenItsBoulderBreaksDuringTheThrow()
    {
        using var duel = new Duel(EnemyType.RollingStone, 14);
        duel.Frames(60);
        duel.Beat(60);
        duel.Beat(12);
        Assert.Equal("throw", duel.Clip);
        duel.Enemy.Object.GetInChildren<Shield>()!.filterDamage(new(Team.playerSide, 9999));
        duel.Frames(60);
        Assert.Null(Rolling);
    }

    // The boulder does two and a half times the damage that it does to the hero.
    [Fact]
    public void ReboundWallSendsABoulderBackToItsThrower()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": { "/Road": { "Ground": [0,0, 80,0] },
                "/Wall": { "at": [20, 3], "Ground": { "line": [0,0, 2,0], "depth": 4 }, "RollingStoneReboundTerrain": {} } },
            "/Enemies": { "/One": { "is": "enemies/roller", "at": 34, "RollingStoneEnemy": { "firstCharge": true } } }
            """);
        var game = GamePlay.instance!;
        var enemy = (BaseEnemy)game.enemyManager.getEnemySet()[0];
        var health = enemy.Get<StatusHealth>()!;
        level.Game.Frames(90);
        game.enemyManager.onTurn();
        level.Game.Frames(60);
        var stone = Rolling!;
        float x = stone.Object.Position2D.X;
        Assert.InRange(x, 22, 31);
        level.Game.Frames(120);
        Assert.False(stone.hasInit);
        Assert.Equal(health.maxHealth - 100, health.curHealth);
    }
}

namespace Vorlane.Tests;

public sealed class RollingStoneTests
{
    static WeaponRollingStone? Rolling => Duel.Game.enemyWeaponManager.GetEnemyWeaponSet().OfType<WeaponRollingStone>().FirstOrDefault();

    [Fact]
    public void ItDigsUpABoulderLiftsItForABeatAndLetsItRoll()
    {
        using var duel = new Duel(EnemyType.RollingStone, 14);
        int health = duel.Hero.curHealth;
        duel.Frames(60);
        Assert.True(((RollingStoneEnemy)duel.Enemy).HasShield());
        duel.Beat(60);
        Assert.Equal(("prepare", true), (duel.Motion, duel.IsMarked));
        duel.Beat(180);
        Assert.Equal((health - 40, false), (duel.Hero.curHealth, ((RollingStoneEnemy)duel.Enemy).HasShield()));
        duel.Beat(90);
        Assert.True(((RollingStoneEnemy)duel.Enemy).HasShield());
    }

    [Fact]
    public void WhoeverBreaksTheBoulderCostsItTheThrowAndABeat()
    {
        using var duel = new Duel(EnemyType.RollingStone, 14);
        duel.Frames(60);
        duel.Beat(30);
        duel.Enemy.Object.GetInChildren<Shield>()!.filterDamage(new(Team.playerSide, 9999));
        Assert.Equal(("interrupted", false), (duel.Motion, duel.IsMarked));
        duel.Beat(60);
        Assert.Null(Rolling);
        duel.Beat(30);
        Assert.True(duel.IsMarked);
    }

    [Fact]
    public void NothingLeavesEmptyHands()
    {
        using var duel = new Duel(EnemyType.RollingStone, 14);
        duel.Frames(60);
        duel.Beat(60);
        duel.Beat(12);
        Assert.Equal("throw", duel.Motion);
        duel.Enemy.Object.GetInChildren<Shield>()!.filterDamage(new(Team.playerSide, 9999));
        duel.Frames(60);
        Assert.Null(Rolling);
    }

    /// Two and a half times as hard as it hits the hero.
    [Fact]
    public void AWallThatIsMarkedSendsABoulderBackToWhoeverThrewIt()
    {
        using var field = Field.Of("""
            "/Terrain": { "/Road": { "Ground": [0,0, 80,0] },
                "/Wall": { "at": [20, 3], "Ground": { "line": [0,0, 2,0], "depth": 4 }, "RollingStoneReboundTerrain": {} } },
            "/Enemies": { "/One": { "is": "enemies/roller", "at": 34, "RollingStoneEnemy": { "firstCharge": true } } }
            """);
        var game = GamePlay.instance!;
        var enemy = (BaseEnemy)game.enemyManager.getEnemySet()[0];
        var health = enemy.Get<StatusHealth>()!;
        field.Game.Frames(90);
        game.enemyManager.onTurn();
        field.Game.Frames(60);
        var stone = Rolling!;
        float x = stone.Object.Position2D.X;
        Assert.InRange(x, 22, 31);
        field.Game.Frames(120);
        Assert.False(stone.hasInit);
        Assert.Equal(health.maxHealth - 100, health.curHealth);
    }
}

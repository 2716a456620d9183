namespace Vorlane.Tests;

public sealed class GlaiveThrowerTests : IDisposable
{
    readonly Field field = Field.Of("""
        "/Terrain": { "/Road": { "Ground": [0,0, 90,0] } },
        "/Gears": { "/Machine": { "is": "gears/great-bow", "at": [30, 0], "GlaiveThrower": { "OwnerEnemy": "Bowman", "MaxBulletAmount": 2 } } },
        "/Enemies": { "/Bowman": { "is": "enemies/bowman", "at": 30 }, "/Near": { "is": "enemies/warrior", "at": 16 },
            "/Far": { "is": "enemies/roller", "at": 60 } }
        """);

    static GamePlay Game => GamePlay.instance!;
    static GlaiveThrower Machine => Game.gearManager.getGearSet().OfType<GlaiveThrower>().Single();
    static Arrow? Glaive => Game.enemyWeaponManager.GetEnemyWeaponSet().OfType<Arrow>().FirstOrDefault();

    public void Dispose() => field.Dispose();

    void Beat(int frames = 60)
    {
        Game.gearManager.onTurn();
        field.Game.Frames(frames);
    }

    [Fact]
    public void UnderItsRiderItThrowsAtTheHeroAlone()
    {
        Game.hero!.Object.Place = new(8, 0);
        int health = Game.hero.curHealth;
        field.Game.Frames(5);
        Assert.Equal((true, Team.enemySide), (Machine.IsFirstPhase, Machine.curTeam));
        Beat();
        Assert.Null(Glaive);
        Beat(80);
        Beat(5); // it may not have seen her before
        Beat(80);
        Beat(80);
        Assert.True(Game.hero.curHealth < health);
        Assert.All(Game.enemyManager.getEnemySet(), static enemy => Assert.True(enemy.Get<StatusHealth>()!.IsFullHealth()));
    }

    /// Past her, and at him wherever he has gone since it aimed. With its two glaives it is gone.
    [Fact]
    public void WithoutARiderItThrowsAtHerEnemies()
    {
        var machine = Machine;
        var (bowman, enemy) = ((BaseEnemy)Game.enemyManager.getEnemySet()[0], (BaseEnemy)Game.enemyManager.getEnemySet()[1]);
        Game.hero!.Object.Place = new(22, 0);
        field.Game.Frames(5);
        bowman.filterDamage(new(Team.playerSide, 9999));
        field.Game.Frames(5);
        Assert.False(machine.IsFirstPhase);
        Beat();
        Beat();
        Assert.Null(Glaive); // it waits
        foreach (float height in new[] { 5, 0 })
        {
            Beat();
            enemy.Object.Place = new(16, height);
            int health = enemy.health!.curHealth;
            machine.Object.GetBelow<TriggerGear>()!.onGearTrigger();
            field.Game.Frames(90);
            Assert.True(enemy.health.curHealth < health);
        }
        Assert.True(Game.hero.Get<StatusHealth>()!.IsFullHealth());
        Assert.Equal((Team.neutral, false), (machine.curTeam, machine.hasInit));
    }

    /// Each beat it turns to the other one. By how it points players see whom it will strike.
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void OfTwoItStrikesTheOneThatItPointsAt(int beats)
    {
        BaseEnemy low = (BaseEnemy)Game.enemyManager.getEnemySet()[1], high = (BaseEnemy)Game.enemyManager.getEnemySet()[2];
        field.Game.Frames(5);
        ((BaseEnemy)Game.enemyManager.getEnemySet()[0]).filterDamage(new(Team.playerSide, 9999));
        for (int i = 0; i < beats; i++)
        {
            high.Object.Place = new(12, 9);
            Beat();
        }
        var bow = Machine.Object.Child("Bow")!;
        var aimed = bow.ToWorld(new(-10, 0)).Y > 4 ? high : low;
        high.Object.Place = new(12, 9);
        Machine.Object.GetBelow<TriggerGear>()!.onGearTrigger();
        field.Game.Frames(90);
        foreach (var enemy in (BaseEnemy[])[low, high]) Assert.Equal(enemy != aimed, enemy.Get<StatusHealth>()!.IsFullHealth());
    }
}

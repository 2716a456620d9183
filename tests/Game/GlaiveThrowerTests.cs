namespace Vorlane.Tests;

public sealed class GlaiveThrowerTests : IDisposable
{
    readonly Field field = Field.Of("""
        "/Terrain": { "/Road": { "Ground": [0,0, 90,0] } },
        "/Gears": { "/Machine": { "is": "gears/great-bow", "at": [30, 0], "GlaiveThrower": { "OwnerEnemy": "Bowman", "MaxBulletAmount": 3 } } },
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
        Game.hero!.Object.Position2D = new(8, 0);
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

    /// It turns from one to the other, also to her, and shoots at where it points: who has left that place is missed.
    /// With its last glaive it is gone.
    [Fact]
    public void WithoutARiderItIsNobodys()
    {
        var machine = Machine;
        var (bowman, enemy, hero) = ((BaseEnemy)Game.enemyManager.getEnemySet()[0], (BaseEnemy)Game.enemyManager.getEnemySet()[1], Game.hero!);
        field.Game.Frames(5);
        bowman.filterDamage(new(Team.playerSide, 9999));
        hero.Object.Position2D = new(8, 9);
        field.Game.Frames(5);
        Assert.False(machine.IsFirstPhase);

        (int enemy, int hero) shoot(float enemyGoesTo)
        {
            Beat();
            Assert.Null(Glaive); // it waits
            enemy.Object.Position2D = new(enemyGoesTo, 0);
            var before = (enemy.health!.curHealth, hero.curHealth);
            machine.Object.GetInChildren<TriggerGear>()!.onGearTrigger();
            field.Game.Frames(120);
            return (before.Item1 - enemy.health.curHealth, before.Item2 - hero.curHealth);
        }

        Assert.True(shoot(16) is (> 0, 0));
        Assert.True(shoot(16) is (0, > 0));
        Assert.Equal((0, 0), shoot(45));
        Assert.Equal((Team.neutral, false), (machine.curTeam, machine.hasInit));
    }
}

namespace Vorlane.Tests;

public sealed class GlaiveThrowerTests : IDisposable
{
    readonly TestLevel level = TestLevel.FromJson("""
        "/Terrain": { "/Road": { "Ground": [0,0, 90,0] } },
        "/Gears": { "/Machine": { "is": "gears/great-bow", "at": [30, 0], "GlaiveThrower": { "OwnerEnemy": "Bowman", "MaxBulletAmount": 3 } } },
        "/Enemies": { "/Bowman": { "is": "enemies/bowman", "at": 30 }, "/Near": { "is": "enemies/warrior", "at": 16 },
            "/Far": { "is": "enemies/roller", "at": 60 } }
        """);

    static GamePlay Game => GamePlay.instance!;
    static GlaiveThrower Machine => Game.gearManager.getGearSet().OfType<GlaiveThrower>().Single();
    static Arrow? Glaive => Game.enemyWeaponManager.GetEnemyWeaponSet().OfType<Arrow>().FirstOrDefault();

    public void Dispose() => level.Dispose();

    void Beat(int frames = 60)
    {
        Game.gearManager.onTurn();
        level.Game.Frames(frames);
    }

    [Fact]
    public void RiddenGreatBowShootsOnlyAtTheHero()
    {
        Game.hero!.Object.Position2D = new(8, 0);
        int health = Game.hero.curHealth;
        level.Game.Frames(5);
        Assert.Equal((true, Team.enemySide), (Machine.IsFirstPhase, Machine.curTeam));
        Beat();
        Assert.Null(Glaive);
        Beat(80);
        Beat(5); // it may not have noticed the hero before
        Beat(80);
        Beat(80);
        Assert.True(Game.hero.curHealth < health);
        Assert.All(Game.enemyManager.getEnemySet(), static enemy => Assert.True(enemy.Get<StatusHealth>()!.IsFullHealth()));
    }

    // The bow turns from one target to the other, also to the hero, and shoots where it points: a target that has moved is missed. After
    // its last shot it is gone.
    [Fact]
    public void GreatBowWithoutARiderShootsAtEnemiesAndHeroInTurn()
    {
        var machine = Machine;
        var (bowman, enemy, hero) = ((BaseEnemy)Game.enemyManager.getEnemySet()[0], (BaseEnemy)Game.enemyManager.getEnemySet()[1], Game.hero!);
        level.Game.Frames(5);
        bowman.filterDamage(new(Team.playerSide, 9999));
        hero.Object.Position2D = new(8, 9);
        level.Game.Frames(5);
        Assert.False(machine.IsFirstPhase);

        (int enemy, int hero) shoot(float enemyGoesTo)
        {
            Beat();
            Assert.Null(Glaive); // it waits for its switch to be hit
            enemy.Object.Position2D = new(enemyGoesTo, 0);
            var before = (enemy.health!.curHealth, hero.curHealth);
            machine.Object.GetInChildren<TriggerGear>()!.onGearTrigger();
            level.Game.Frames(120);
            return (before.Item1 - enemy.health.curHealth, before.Item2 - hero.curHealth);
        }

        Assert.True(shoot(16) is (> 0, 0));
        Assert.True(shoot(16) is (0, > 0));
        Assert.Equal((0, 0), shoot(45));
        Assert.Equal((Team.neutral, false), (machine.curTeam, machine.hasInit));
    }
}

namespace Vorlane.Tests;

/// <summary>Tests hounds, throwers and tortoises, and enemies that are like them.</summary>
public sealed class HoundAndThrowerTests
{
    [Fact]
    public void HoundTelegraphsRunsBitesAndReturns()
    {
        using var duel = new Duel(EnemyType.meleeDog, 14);
        float lair = duel.Enemy.Object.Position2D.X;
        int health = duel.Hero.curHealth;
        duel.Beat(60);
        Assert.Equal(("prepare", true), (duel.Clip, duel.HasTelegraph));
        duel.Hit(5); // doesn't interrupt the hound now
        duel.Beat(20);
        Assert.Equal(("run", true), (duel.Clip, duel.HasTelegraph));
        duel.Frames(120);
        Assert.True(duel.Hero.curHealth < health);
        duel.Frames(120);
        Assert.Equal(("idle", false, lair), (duel.Clip, duel.HasTelegraph, duel.Enemy.Object.Position2D.X));
    }

    [Fact]
    public void HoundHitOnItsWayTurnsBack()
    {
        using var duel = new Duel(EnemyType.meleeDog, 14);
        int health = duel.Hero.curHealth;
        duel.Beat(60);
        duel.Beat(20);
        float reached = duel.Enemy.Object.Position2D.X;
        duel.Hit(5);
        duel.Frames(10);
        Assert.True(duel.Enemy.Object.Position2D.X > reached);
        duel.Frames(200);
        Assert.Equal(("idle", health), (duel.Clip, duel.Hero.curHealth));
    }

    [Fact]
    public void SpearThrowerLosesItsThrowAndABeatWhenHit()
    {
        using var duel = new Duel(EnemyType.throwerSpear, 12);
        int health = duel.Hero.curHealth;
        duel.Beat(40);
        Assert.Equal(("prepare", true), (duel.Clip, duel.HasTelegraph));
        duel.Hit(5);
        duel.Frames(60);
        duel.Beat(60); // the thrower only recovers on this beat
        Assert.Equal(("idle", false, health), (duel.Clip, duel.HasTelegraph, duel.Hero.curHealth));
        duel.Beat(40);
        duel.Beat(90);
        Assert.True(duel.Hero.curHealth < health);
    }

    [Theory]
    [InlineData(WeaponType.Javelin), InlineData(WeaponType.Parabolic), InlineData(WeaponType.ParabolicExplode)]
    public void ThrownWeaponHitsTheHeroOnceAndDisappears(WeaponType type)
    {
        using var duel = new Duel(EnemyType.Dummy, 20);
        int health = duel.Hero.curHealth;
        var from = duel.Hero.Object.Position2D + new Vector2(10, 2);
        var aim = duel.Hero.getAimPos();
        Duel.Game.enemyWeaponManager.GenerateWeapon(type, from, 180, Team.enemySide)!.Fire(from, new(aim.X, aim.Y), true);
        duel.Frames(120);
        Assert.Equal((health - 30, 0), (duel.Hero.curHealth, Duel.Game.enemyWeaponManager.getActorNum()));
    }

    [Fact]
    public void InterruptedThrowerLosesTheWeaponItHasJustThrown()
    {
        using var duel = new Duel(EnemyType.throwerSpear, 20);
        duel.Beat(40);
        duel.Beat(15);
        Assert.Equal(1, Duel.Game.enemyWeaponManager.getActorNum());
        ((Thrower)duel.Enemy).DoInterrupt();
        Assert.Equal(0, Duel.Game.enemyWeaponManager.getActorNum());
    }

    [Fact]
    public void ThrowerWalksBetweenItsStations()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": { "/Road": { "Ground": [0,0, 80,0] } }, "/Enemies": { "/One": { "is": "enemies/thrower", "at": 30,
                "/Stations": [{ "at": [4, 0] }, { "at": [-4, 0] }], "Thrower": { "MovePointsParent": "Stations" } } }
            """);
        var thrower = GamePlay.instance!.enemyManager.getEnemySet()[0];
        List<float> places = [];
        for (int i = 0; i < 9; i++)
        {
            GamePlay.instance.enemyManager.onTurn();
            level.Game.Frames(120);
            if (i % 2 == 1) places.Add(thrower.Object.Position2D.X);
        }
        Assert.Equal([34, 26, 34, 26], places);
    }

    // A tortoise that has to approach first shows its telegraph on the way, and snaps as it arrives.
    [Theory]
    [InlineData(3.5f, 0, "prepare"), InlineData(8, 1, "run")]
    public void TortoiseTelegraphsBeforeItSnaps(float distance, int beatsBefore, string motion)
    {
        using var duel = new Duel(EnemyType.Tortoise, distance);
        int health = duel.Hero.curHealth;
        for (int i = 0; i < beatsBefore; i++) duel.Beat(180);
        duel.Beat(60);
        Assert.Equal((motion, true, health), (duel.Clip, duel.HasTelegraph, duel.Hero.curHealth));
        if (beatsBefore == 0) duel.Beat(60);
        else duel.Frames(120);
        Assert.True(duel.Hero.curHealth < health);
        duel.Hero.Object.Position2D = duel.Enemy.Object.Position2D; // touching the hero destroys it
        duel.Frames(60);
        Assert.False(duel.Enemy.hasInit);
    }

    // Neither beats nor wounds change what they do.
    [Theory]
    [InlineData(EnemyType.MeleeDogVariant), InlineData(EnemyType.MeleeWarriorVariant)]
    public void VariantEnemiesAttackOnceAndDisappear(EnemyType type)
    {
        using var duel = new Duel(type, 2.5f);
        int health = duel.Hero.curHealth;
        duel.Beat(0);
        duel.Hit(5);
        duel.Frames(5);
        Assert.Equal(("idle", health), (duel.Clip, duel.Hero.curHealth));
        duel.Frames(240);
        Assert.True(duel.Hero.curHealth < health);
        Assert.False(duel.Enemy.hasInit);
    }

    [Fact]
    public void FissionEnemyIsKnockedAwayAndReturnsForOneHit()
    {
        using var duel = new Duel(EnemyType.FissionEnemy, -2);
        int health = duel.Hero.curHealth;
        duel.Frames(20);
        Assert.InRange(duel.Enemy.Object.Position2D.X, 20, duel.Hero.Object.Position2D.X - 8);
        duel.Frames(240);
        Assert.Equal((health - 15, false), (duel.Hero.curHealth, duel.Enemy.hasInit));
    }

    // Such a hound ignores beats and hits.
    [Fact]
    public void ChasingHoundSleepsUntilTheHeroIsNear()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": { "/Road": { "Ground": [0,0, 90,0] } },
            "/Enemies": { "/Hound": { "is": "enemies/dog", "at": 50, "MeleeDog": { "isChaseModel": true } } }
            """);
        var game = GamePlay.instance!;
        (int health, var hound) = (game.hero!.curHealth, game.enemyManager.getEnemySet()[0]);
        for (int i = 0; i < 3; i++)
        {
            game.enemyManager.onTurn();
            level.Game.Frames(60);
        }
        Assert.Equal(50, hound.Object.Position2D.X);
        game.hero.Object.Position2D = new(34, 0);
        level.Game.Frames(150);
        int bitten = game.hero.curHealth;
        Assert.True(bitten < health);
        level.Game.Frames(200); // the hound goes on biting
        Assert.True(game.hero.curHealth < bitten);
    }

    // A hound that is just preparing an attack for the next beat changes, too. The next one from the pool has its usual behaviour.
    [Fact]
    public void HoundCanStartChasingWhileItLives()
    {
        using var level = new TestLevel("0,0, 90,0");
        var game = GamePlay.instance!;
        game.hero!.Object.Position2D = new(30, 0);
        var hound = (MeleeDog)game.enemyManager.generateEnemy(EnemyType.meleeDog, new(42, 0))!;
        game.enemyManager.onTurn();
        level.Game.Frames(30);
        hound.isChaseModel = true;
        int health = game.hero.curHealth;
        level.Game.Frames(150);
        Assert.True(game.hero.curHealth < health);
        hound.dispose();
        Assert.False(((MeleeDog)game.enemyManager.generateEnemy(EnemyType.meleeDog, new(42, 0))!).isChaseModel);
    }

    // Out of their sight the hero is left alone, until she comes back.
    [Theory]
    [InlineData("dog", "MeleeDog"), InlineData("tortoise", "ThrowerLowerPart")]
    public void ChasingEnemyStopsAtTheEdgeOfItsArea(string template, string family)
    {
        using var level = TestLevel.FromJson($$"""
            "/Terrain": { "/Road": { "Ground": [0,0, 90,0] } },
            "/Enemies": { "/One": { "is": "enemies/{{template}}", "at": 60, "{{family}}": { "isChaseModel": true } } }
            """);
        var (hero, hunter) = (GamePlay.instance!.hero!, GamePlay.instance.enemyManager.getEnemySet()[0]);
        hero.Object.Position2D = new(57, 0);
        level.Game.Frames(120);
        int bitten = hero.curHealth;
        Assert.True(bitten < hero.MaxHealth);
        hero.Object.Position2D = new(20, 0);
        level.Game.Frames(400);
        Assert.Equal(bitten, hero.curHealth);
        Assert.InRange(hunter.Object.Position2D.X, 56, 61);
        hero.Object.Position2D = new(44, 0);
        level.Game.Frames(300);
        Assert.InRange(hunter.Object.Position2D.X, 40, 55);
    }

    [Fact]
    public void HoundHitInALeapLandsBeforeItTurnsBack()
    {
        using var level = new TestLevel("0,0, 30,0", "37,0, 80,0");
        var game = GamePlay.instance!;
        game.hero!.Object.Position2D = new(24, 0);
        var hound = game.enemyManager.generateEnemy(EnemyType.meleeDog, new(44, 0))!;
        level.Game.Frames(60);
        game.enemyManager.onTurn();
        level.Game.Frames(60);
        game.enemyManager.onTurn();
        for (int i = 0; i < 120 && hound.Object.Position2D.Y < .5f; i++) level.Game.Frames(1);
        Assert.InRange(hound.Object.Position2D.X, 30, 37);
        hound.filterDamage(new(Team.playerSide, 5));
        float nearest = 99;
        for (int i = 0; i < 300; i++)
        {
            level.Game.Frames(1);
            nearest = Math.Min(nearest, hound.Object.Position2D.X);
        }
        Assert.InRange(nearest, 27.4f, 30);
        Assert.Equal(44, hound.Object.Position2D.X);
    }

    [Fact]
    public void ScriptedThrowerThrowsOnItsOwnSchedule()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": { "/Road": { "Ground": [0,0, 80,0] } }, "/Enemies": { "/One": { "is": "enemies/thrower-spear", "at": 24 } },
            "/Lead": { "ThrowerDirector": { "thrower": "One", "shootAim": "Aim", "waitTime": 1, "loopShootTime": 2 }, "/Aim": { "at": [0, 1] } },
            "/Script": [ { "DirectorTask": ["Lead.shootTask"] }, "HeavyShieldHitTask" ]
            """);
        var weapons = GamePlay.instance!.enemyWeaponManager;
        int thrown = 0;
        weapons.actorRemoveEvent += _ => thrown++;
        GamePlay.instance.hero!.Object.Position2D = new(60, 0);
        level.Game.Frames(600);
        Assert.InRange(thrown + weapons.getActorNum(), 4, 6);
    }
}

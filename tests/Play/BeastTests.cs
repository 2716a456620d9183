namespace Vorlane.Tests;

/// Those who come on four feet, and their like.
public sealed class BeastTests
{
    [Fact]
    public void AHoundCrouchesRunsBitesAndRunsBack()
    {
        using var duel = new Duel(EnemyType.meleeDog, 14);
        float lair = duel.Enemy.Object.Position2D.X;
        int health = duel.Hero.curHealth;
        duel.Beat(60);
        Assert.Equal(("prepare", true), (duel.Motion, duel.IsMarked));
        duel.Hit(5); // does not impress it now
        duel.Beat(20);
        Assert.Equal(("run", true), (duel.Motion, duel.IsMarked));
        duel.Frames(120);
        Assert.True(duel.Hero.curHealth < health);
        duel.Frames(120);
        Assert.Equal(("idle", false, lair), (duel.Motion, duel.IsMarked, duel.Enemy.Object.Position2D.X));
    }

    [Fact]
    public void AHitOnTheWayTurnsAHoundRound()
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
        Assert.Equal(("idle", health), (duel.Motion, duel.Hero.curHealth));
    }

    [Fact]
    public void AThrowerLosesItsThrowAndABeatToAHit()
    {
        using var duel = new Duel(EnemyType.throwerSpear, 12);
        int health = duel.Hero.curHealth;
        duel.Beat(40);
        Assert.Equal(("prepare", true), (duel.Motion, duel.IsMarked));
        duel.Hit(5);
        duel.Frames(60);
        duel.Beat(60); // it only comes to itself
        Assert.Equal(("idle", false, health), (duel.Motion, duel.IsMarked, duel.Hero.curHealth));
        duel.Beat(40);
        duel.Beat(90);
        Assert.True(duel.Hero.curHealth < health);
    }

    [Theory]
    [InlineData(WeaponType.Javelin), InlineData(WeaponType.Parabolic), InlineData(WeaponType.ParabolicExplode)]
    public void WhatIsThrownHitsAndIsGone(WeaponType type)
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
    public void AThrowerThatIsStoppedLosesWhatHasJustLeftItsHand()
    {
        using var duel = new Duel(EnemyType.throwerSpear, 20);
        duel.Beat(40);
        duel.Beat(15);
        Assert.Equal(1, Duel.Game.enemyWeaponManager.getActorNum());
        ((Thrower)duel.Enemy).DoInterrupt();
        Assert.Equal(0, Duel.Game.enemyWeaponManager.getActorNum());
    }

    [Fact]
    public void AThrowerWalksFromStationToStation()
    {
        using var field = Field.Of("""
            "/Terrain": { "/Road": { "Ground": [0,0, 80,0] } }, "/Enemies": { "/One": { "is": "enemies/thrower", "at": 30,
                "/Stations": [{ "at": [4, 0] }, { "at": [-4, 0] }], "Thrower": { "MovePointsParent": "Stations" } } }
            """);
        var thrower = GamePlay.instance!.enemyManager.getEnemySet()[0];
        List<float> places = [];
        for (int i = 0; i < 9; i++)
        {
            GamePlay.instance.enemyManager.onTurn();
            field.Game.Frames(120);
            if (i % 2 == 1) places.Add(thrower.Object.Position2D.X);
        }
        Assert.Equal([34, 26, 34, 26], places);
    }

    /// One that has to creep up first wears its mark on the way, and snaps as it arrives.
    [Theory]
    [InlineData(3.5f, 0, "prepare"), InlineData(8, 1, "run")]
    public void ATortoiseIsMarkedBeforeItSnaps(float distance, int beatsBefore, string motion)
    {
        using var duel = new Duel(EnemyType.Tortoise, distance);
        int health = duel.Hero.curHealth;
        for (int i = 0; i < beatsBefore; i++) duel.Beat(180);
        duel.Beat(60);
        Assert.Equal((motion, true, health), (duel.Motion, duel.IsMarked, duel.Hero.curHealth));
        if (beatsBefore == 0) duel.Beat(60);
        else duel.Frames(120);
        Assert.True(duel.Hero.curHealth < health);
        duel.Hero.Object.Position2D = duel.Enemy.Object.Position2D; // her touch ends it
        duel.Frames(60);
        Assert.False(duel.Enemy.hasInit);
    }

    /// Neither beats nor wounds change what they do.
    [Theory]
    [InlineData(EnemyType.MeleeDogVariant), InlineData(EnemyType.MeleeWarriorVariant)]
    public void SomeStrikeOnceAndAreGone(EnemyType type)
    {
        using var duel = new Duel(type, 2.5f);
        int health = duel.Hero.curHealth;
        duel.Beat(0);
        duel.Hit(5);
        duel.Frames(5);
        Assert.Equal(("idle", health), (duel.Motion, duel.Hero.curHealth));
        duel.Frames(240);
        Assert.True(duel.Hero.curHealth < health);
        Assert.False(duel.Enemy.hasInit);
    }

    [Fact]
    public void ASplinterIsKnockedAwayAndComesBackForOneTouch()
    {
        using var duel = new Duel(EnemyType.FissionEnemy, -2);
        int health = duel.Hero.curHealth;
        duel.Frames(20);
        Assert.InRange(duel.Enemy.Object.Position2D.X, 20, duel.Hero.Object.Position2D.X - 8);
        duel.Frames(240);
        Assert.Equal((health - 15, false), (duel.Hero.curHealth, duel.Enemy.hasInit));
    }

    /// The beat is nothing to it, nor are blows.
    [Fact]
    public void SomeHoundsSleepUntilTheHeroComesNear()
    {
        using var field = Field.Of("""
            "/Terrain": { "/Road": { "Ground": [0,0, 90,0] } },
            "/Enemies": { "/Hound": { "is": "enemies/dog", "at": 50, "MeleeDog": { "isChaseModel": true } } }
            """);
        var game = GamePlay.instance!;
        (int health, var hound) = (game.hero!.curHealth, game.enemyManager.getEnemySet()[0]);
        for (int i = 0; i < 3; i++)
        {
            game.enemyManager.onTurn();
            field.Game.Frames(60);
        }
        Assert.Equal(50, hound.Object.Position2D.X);
        game.hero.Object.Position2D = new(34, 0);
        field.Game.Frames(150);
        int bitten = game.hero.curHealth;
        Assert.True(bitten < health);
        field.Game.Frames(200); // it does not let go
        Assert.True(game.hero.curHealth < bitten);
    }

    /// Even one that crouches on the beat. The next of its kind is as it was made.
    [Fact]
    public void AHoundMayBecomeAHunterWhileItLives()
    {
        using var field = new Field("0,0, 90,0");
        var game = GamePlay.instance!;
        game.hero!.Object.Position2D = new(30, 0);
        var hound = (MeleeDog)game.enemyManager.generateEnemy(EnemyType.meleeDog, new(42, 0))!;
        game.enemyManager.onTurn();
        field.Game.Frames(30);
        hound.isChaseModel = true;
        int health = game.hero.curHealth;
        field.Game.Frames(150);
        Assert.True(game.hero.curHealth < health);
        hound.dispose();
        Assert.False(((MeleeDog)game.enemyManager.generateEnemy(EnemyType.meleeDog, new(42, 0))!).isChaseModel);
    }

    /// Out of its sight she is left alone, until she comes back.
    [Theory]
    [InlineData("dog", "MeleeDog"), InlineData("tortoise", "ThrowerLowerPart")]
    public void WhoeverHuntsStopsAtTheEdgeOfItsCircle(string template, string family)
    {
        using var field = Field.Of($$"""
            "/Terrain": { "/Road": { "Ground": [0,0, 90,0] } },
            "/Enemies": { "/One": { "is": "enemies/{{template}}", "at": 60, "{{family}}": { "isChaseModel": true } } }
            """);
        var (hero, hunter) = (GamePlay.instance!.hero!, GamePlay.instance.enemyManager.getEnemySet()[0]);
        hero.Object.Position2D = new(57, 0);
        field.Game.Frames(120);
        int bitten = hero.curHealth;
        Assert.True(bitten < hero.MaxHealth);
        hero.Object.Position2D = new(20, 0);
        field.Game.Frames(400);
        Assert.Equal(bitten, hero.curHealth);
        Assert.InRange(hunter.Object.Position2D.X, 56, 61);
        hero.Object.Position2D = new(44, 0);
        field.Game.Frames(300);
        Assert.InRange(hunter.Object.Position2D.X, 40, 55);
    }

    [Fact]
    public void AHoundThatIsHitInALeapComesDownFirst()
    {
        using var field = new Field("0,0, 30,0", "37,0, 80,0");
        var game = GamePlay.instance!;
        game.hero!.Object.Position2D = new(24, 0);
        var hound = game.enemyManager.generateEnemy(EnemyType.meleeDog, new(44, 0))!;
        field.Game.Frames(60);
        game.enemyManager.onTurn();
        field.Game.Frames(60);
        game.enemyManager.onTurn();
        for (int i = 0; i < 120 && hound.Object.Position2D.Y < .5f; i++) field.Game.Frames(1);
        Assert.InRange(hound.Object.Position2D.X, 30, 37);
        hound.filterDamage(new(Team.playerSide, 5));
        float nearest = 99;
        for (int i = 0; i < 300; i++)
        {
            field.Game.Frames(1);
            nearest = Math.Min(nearest, hound.Object.Position2D.X);
        }
        Assert.InRange(nearest, 27.4f, 30);
        Assert.Equal(44, hound.Object.Position2D.X);
    }

    [Fact]
    public void AThrowerLedByTheScriptThrowsInATimeOfItsOwn()
    {
        using var field = Field.Of("""
            "/Terrain": { "/Road": { "Ground": [0,0, 80,0] } }, "/Enemies": { "/One": { "is": "enemies/thrower-spear", "at": 24 } },
            "/Lead": { "ThrowerDirector": { "thrower": "One", "shootAim": "Aim", "waitTime": 1, "loopShootTime": 2 }, "/Aim": { "at": [0, 1] } },
            "/Script": [ { "DirectorTask": ["Lead.shootTask"] }, "HeavyShieldHitTask" ]
            """);
        var weapons = GamePlay.instance!.enemyWeaponManager;
        int thrown = 0;
        weapons.actorRemoveEvent += _ => thrown++;
        GamePlay.instance.hero!.Object.Position2D = new(60, 0);
        field.Game.Frames(600);
        Assert.InRange(thrown + weapons.getActorNum(), 4, 6);
    }
}

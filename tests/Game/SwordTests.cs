using static Vorlane.Sword;

namespace Vorlane.Tests;

/// <summary>Tests flying swords in a level with flat ground: how they spawn, are caught, hit, and meet other swords.</summary>
public sealed class SwordTests : IDisposable
{
    readonly TestLevel testLevel = new(["0,0, 60,0", "0,-14, 60,-14"], ("templates/shield", """
        { "/Shield": { "Shield": { "maxHealth": 100, "curTeam": "enemySide" }, "Resilience": {},
            "BoxCollider": { "size": [0.6, 4], "isTrigger": true }, "CollideAbility": "shield" } }
        """));

    public void Dispose() => testLevel.Dispose();

    static GamePlay Game => GamePlay.instance!;
    static SwordManager Swords => Game.swordManager;

    void Frames(int count) => testLevel.Game.Frames(count);

    static Sword Make(SwordType type, Vector2 at, float rotation = 0, Holder holder = Holder.None)
    {
        var sword = Swords.generateSword(type, at, rotation, Team.neutral)!;
        if (holder != Holder.None) sword.catchDirectly(ControlPower.middle, holder);
        return sword;
    }

    static Sword Shoot(SwordType type, Vector2 from, Vector2 to)
    {
        var sword = Make(type, from, holder: Holder.Hero);
        sword.setShootParam(30, 100);
        sword.shoot(to, 1, 0, null);
        return sword;
    }

    BaseEnemy Meet(string who, Vector2 at)
    {
        var enemy = testLevel.Game.App.Content.Spawn("enemies/" + who, position: new(at, 0))!.Get<BaseEnemy>()!;
        Game.enemyManager.addInactiveEnemy(enemy);
        return enemy;
    }

    static int HealthOf(BaseEnemy enemy) => enemy.Get<StatusHealth>()!.curHealth;
    static string StateOf(Sword sword) => sword.fsm?.getStateName() ?? "gone";

    // ---- spawning

    [Fact]
    public void FallingSwordCannotBeCaughtBeforeItLands()
    {
        Game.levelManager.getLevelSwordsData()!.roundNormalSwordNum = 1;
        Swords.onTurn();
        var sword = (Sword)Swords.getSwordsSet()[0];
        bool isCaught() => sword.tryToCatch(ControlPower.middle, 0, out _, Holder.Hero, 1);
        Assert.False(isCaught() || isCaught());
        Frames(60);
        Assert.True(isCaught() || isCaught()); // the first call only takes over control of the sword
    }

    [Fact]
    public void EachBeatReplacesMissingSwordsOnTheVisibleGround()
    {
        var data = Game.levelManager.getLevelSwordsData()!;
        (data.roundNormalSwordNum, data.roundHeavySwordNum) = (4, 1);
        Game.terrainBlockManager.getAllTerrainBlocks()[1].canGenerateSword = false;
        Swords.onTurn();
        Frames(120);
        var swords = Swords.getSwordsSet().Cast<Sword>().ToArray();
        var view = Swords.getSceneToWorldRect();
        Assert.Equal((4, 1), (swords.Count(s => s.type == SwordType.lightSword), swords.Count(s => s.type == SwordType.heavySword)));
        Assert.All(swords, sword =>
        {
            Assert.Equal(("FreezeState", Team.neutral), (StateOf(sword), sword.curTeam));
            Assert.True(view.Contains(sword.Object.Position2D) && sword.Object.Position2D.Y > 0);
        });

        Swords.onTurn();
        Assert.Equal(5, Swords.getActorNum());
        swords[0].Object.Position2D = new(view.Max.X + 5, 3);
        Swords.onTurn();
        Assert.Equal((5, false), (Swords.getActorNum(), swords[0].hasInit));
    }

    [Fact]
    public void FewerSwordsSpawnWhereLittleGroundIsVisible()
    {
        var data = Game.levelManager.getLevelSwordsData()!;
        data.roundNormalSwordNum = 6;
        data.generateStartX = new SceneObject("Start") { Position2D = new(Swords.getSceneToWorldRect().Max.X - 3, 0) };
        Swords.onTurn();
        Assert.Equal(2, Swords.getActorNum());
        data.generateStartX.Position2D -= new Vector2(20, 0);
        Swords.onTurn();
        Assert.Equal(6, Swords.getActorNum());
    }

    [Fact]
    public void NewSwordsSpawnApartFromEachOther()
    {
        var data = Game.levelManager.getLevelSwordsData()!;
        (data.roundNormalSwordNum, data.roundHeavySwordNum) = (6, 0);
        Game.terrainBlockManager.getAllTerrainBlocks()[1].canGenerateSword = false;
        testLevel.Hero.Object.Position2D = new(30, 0);
        Frames(120);
        foreach (int x in (ReadOnlySpan<int>)[18, 42]) Meet("dummy", new(x, 0));
        for (int turn = 0; turn < 20; turn++)
        {
            foreach (var old in Swords.getSwordsSet().ToArray()) old.dispose();
            Frames(2);
            Swords.onTurn();
            float[] positions = [.. Swords.getSwordsSet().Select(sword => ((Sword)sword).getCatchPointPos().X).Order()];
            Assert.Equal(6, positions.Length);
            Assert.All(positions.Zip(positions[1..]), pair => Assert.True(pair.Second - pair.First > .5f, string.Join(" ", positions)));
        }
    }

    [Fact]
    public void EasiestDifficultySpawnsAnExtraSwordNearAnEnemy()
    {
        var data = Game.levelManager.getLevelSwordsData()!;
        (data.roundNormalSwordNum, data.generateEndX) = (3, new SceneObject("End") { Position2D = new(20, 0) });
        testLevel.Hero.Object.Position2D = new(30, 0);
        Frames(120);
        Meet("dummy", new(42, 0));
        Swords.onTurn();
        Assert.Equal(3, Swords.getActorNum());
        UserDataManager.Instance.SetDifficulty(0);
        Swords.onTurn();
        Swords.onTurn();
        Assert.Equal(4, Swords.getActorNum());
        Assert.InRange(Swords.getSwordsSet()[^1].Object.Position2D.X, 31, 53);
    }

    [Theory]
    [InlineData("1"), InlineData("2"), InlineData("3"), InlineData("4")]
    public void HeavySwordShowsOneCharacterPerLife(string level)
    {
        int lives = ((StreamHeavyData)testLevel.Game.App.Content.FindTable("tables/StreamHeavyData/heavy-" + level)!).hitTime;
        var words = Make(SwordType.heavySword, new(20, 4)).Object.GetInChildren<SwordEffect>()!;
        words.showHeavyMaxWords(lives, lives);
        var shown = words.Object.GetAllInChildren<Text>()
            .Where(static word => word.Object.Name.StartsWith("Word", StringComparison.Ordinal)).ToArray();
        float[] positions = [.. shown.Select(static word => word.Object.LocalPosition.X)];
        Assert.Equal(lives, positions.Length);
        Assert.Equal((-1.3f, 1.3f), (positions[0], positions[^1])); // over the whole blade
        Assert.All(positions.Zip(positions[1..]), pair => Assert.Equal(2.6f / (lives - 1), pair.Second - pair.First, .01f));
    }

    [Fact]
    public void StuckSwordFallsWithItsGroundAndDisappearsWithoutAny()
    {
        var sword = Make(SwordType.lightSword, new(10, 3), -90);
        Frames(90);
        Assert.Equal("FreezeState", StateOf(sword));
        float height = sword.Object.Position2D.Y;
        Frames(60);
        Assert.Equal(height, sword.Object.Position2D.Y, .01f);

        var blocks = Game.terrainBlockManager.getAllTerrainBlocks();
        Game.terrainBlockManager.requestRemoveTerrainBlock(blocks[0]);
        Frames(2);
        Assert.Equal("FreeState", StateOf(sword));
        Frames(180);
        Assert.Equal("FreezeState", StateOf(sword));
        Assert.InRange(sword.Object.Position2D.Y, -14, -12);

        Game.terrainBlockManager.requestRemoveTerrainBlock(blocks[0]);
        Frames(400);
        Assert.False(sword.hasInit);
    }

    [Theory]
    [InlineData(-60), InlineData(0), InlineData(90), InlineData(160)]
    public void SwordTasselIsNeverBuriedHoweverTheSwordLands(float rotation)
    {
        var sword = Make(SwordType.lightSword, new(10, 3), rotation);
        Frames(120);
        Assert.Equal("FreezeState", StateOf(sword));
        Assert.True(sword.Object.ToWorld(new(-1, 0)).Y > .8f && sword.Object.ToWorld(new(1.02f, 0)).Y is > -.8f and < 0);
    }

    // In its first life the sword was cracked and thrown away spinning, and had just begun to rebound from an enemy's sword.
    [Theory]
    [InlineData(SwordType.lightSword)]
    [InlineData(SwordType.heavySword)]
    public void ReusedSwordIsFullyReset(SwordType type)
    {
        ImageAsset Look(Sword sword) => sword.getAppearanceTrans().Get<Sprite>()!.Picture!;
        var sword = Make(type, new(10, 5));
        var whole = Look(sword);
        sword.catchDirectly(ControlPower.middle, Holder.Hero);
        if (type == SwordType.heavySword) sword.setMaxLife(1, Holder.Hero);
        Make(SwordType.lightSword, new(11, 5), 180, Holder.Monster);
        Frames(1);
        (sword.SwordHead.Velocity, sword.SwordBody.AngularVelocity) = (new(20, 5), 400);
        sword.collideAndDisappear();
        Frames(240);

        var again = Make(type, new(30, 8));
        Assert.Same(sword, again);
        Assert.Equal((default, 0, whole), (again.getSpeed(), again.SwordBody.AngularVelocity, Look(again)));
        again.catchDirectly(ControlPower.middle, Holder.Hero);
        var other = Make(SwordType.lightSword, new(31, 8), 180, Holder.Monster);
        Frames(2);
        Assert.Equal("ReboundState", StateOf(other));
    }

    // ---- catching

    [Theory]
    [InlineData(1, 30)]
    [InlineData(2, 15)]
    public void PullingASwordLooseTakesItsTime(float ratio, int attempts)
    {
        var sword = Make(SwordType.lightSword, new(10, .6f), -90);
        Frames(20);
        bool Try(ControlPower power, out float degree) => sword.tryToCatch(power, .5f, out degree, Holder.Hero, ratio);

        Assert.False(Try(ControlPower.middle, out _)); // only takes over control of the sword
        for (int i = 1; i < attempts; i++)
        {
            Assert.False(Try(ControlPower.middle, out float degree));
            Assert.Equal((float)i / attempts, degree, .001f);
            Frames(1);
        }
        Assert.False(Try(ControlPower.low, out float lost));
        Assert.Equal(0, lost);
        for (int i = 1; i < attempts; i++) Try(ControlPower.middle, out _);
        Frames(6 + 15); // after a tenth of a second without an attempt, the progress decreases
        Try(ControlPower.middle, out float left);
        Assert.Equal((attempts - 1f) / attempts - .5f + 1f / attempts, left, .04f);
        for (int i = 0; !Try(ControlPower.middle, out _); i++) Assert.True(i < attempts);
        Assert.Equal(("BeControlledInFreezeState", Team.playerSide), (StateOf(sword), sword.curTeam));
    }

    [Fact]
    public void HeldSwordIsPulledOutAndFliesOnWhenReleased()
    {
        var sword = Make(SwordType.lightSword, new(10, .6f), -90);
        Frames(20);
        while (!sword.tryToCatch(ControlPower.middle, .1f, out _, Holder.Hero, 1)) Frames(1);
        for (int i = 0; i < 60; i++)
        {
            sword.drag(new(0, 3), new(0, 10));
            Frames(1);
        }
        Assert.Equal("BeControlledState", StateOf(sword));
        Assert.True(sword.Object.Position2D.Y > 2);
        sword.free();
        float height = sword.Object.Position2D.Y;
        Frames(30);
        Assert.Equal(("FreeState", Team.playerSide), (StateOf(sword), sword.curTeam));
        Assert.True(sword.Object.Position2D.Y > height);
    }

    // ---- hits

    // An enemy that dies is cut in two instead.
    [Theory]
    [InlineData(1000, true), InlineData(1, false)]
    public void SwordHitLeavesAMarkOnAnEnemyThatSurvives(int health, bool isMarked)
    {
        var enemy = Meet("warrior", new(30, 0));
        enemy.Get<StatusHealth>()!.reInitHp(health, health);
        Shoot(SwordType.lightSword, new(22, 1.5f), enemy.getAimPos().AsVector2());
        List<VFXActor> effects = [];
        for (int i = 0; i < 60 && HealthOf(enemy) == health; i++) Frames(1);
        testLevel.Game.App.Scenes.FindAll(effects);
        Assert.Equal(isMarked, effects.Exists(static effect => effect.type == VFXType.swordHit_Hard_LS_1));
    }

    // A held sword is drawn beside its position. Once it has landed, that offset must be gone.
    [Fact]
    public void ShotSwordIsDrawnInTheGroundHoweverItWasHeld()
    {
        foreach (float aside in (float[])[-2, 0, 2])
        {
            var sword = Make(SwordType.lightSword, new(30, 4), holder: Holder.Hero);
            sword.setShootParam(30, 100);
            for (int i = 0; i < 30; i++)
            {
                sword.showInFormation(1, Vector2.UnitX, sword.Object.Position2D + new Vector2(aside, 2));
                Frames(1);
            }
            sword.shoot(new(33, -2), 1, 0, null);
            Frames(150);
            Assert.Equal("FreezeState", StateOf(sword));
            Assert.Equal(0, sword.Object.GetInChildren<SwordLanding>()!.Object.Child("Crack")!.Position2D.Y, .3f); // it slides on a little
        }
    }

    // A fast sword may slip into the wall below an edge as it comes to rest.
    [Fact]
    public void SwordThatSinksIntoTheGroundCanBeCaughtAgain()
    {
        var sword = Make(SwordType.lightSword, new(30, 4), 20);
        while (StateOf(sword) != nameof(FreezeState)) Frames(1);
        sword.Object.Position2D = new(30, -.2f);
        Frames(40);
        Assert.False(sword.hasTerrainBlockInBetween(new(0, 2)));
    }

    // Swords that land close together are drawn a little apart, but never beyond the edge of the ground.
    [Fact]
    public void SwordsAtACliffAreDrawnOnItsGround()
    {
        for (int i = 0; i < 5; i++)
        {
            var sword = Make(SwordType.lightSword, new(59.5f, 8), -90);
            Frames(60);
            Assert.InRange(sword.Object.GetInChildren<SwordLanding>()!.GroundX, 55, 60);
        }
    }

    [Fact]
    public void ShotSwordHitsOneEnemyOnceAndDisappears()
    {
        BaseEnemy first = Meet("dummy", new(20, 0)), second = Meet("dummy", new(20.4f, 0));
        Frames(5);
        int hits = 0;
        Game.enemyManager.actorRemoveEvent += _ => hits++;
        var sword = Shoot(SwordType.lightSword, new(12, 1.5f), new(20, 1.5f));
        sword.setDamage(30, false);
        Frames(60);
        Assert.Equal([70, 100], [HealthOf(first), HealthOf(second)]);
        Assert.False(sword.hasInit);
    }

    [Theory]
    [InlineData(SwordType.lightSword, 100)]
    [InlineData(SwordType.heavySword, 80)]
    public void ShieldStopsLightSwordsAndHalvesHeavyOnes(SwordType type, int health)
    {
        var enemy = Meet("dummy", new(20, 0));
        var shield = testLevel.Game.App.Content.Spawn("shield")!.Children[0].Get<Shield>()!;
        enemy.takeDefenseShield(shield);
        shield.Object.Position2D = new(18.8f, 1.5f);
        Frames(5);
        Shoot(type, new(12, 1.5f), new(20, 1.5f)).setDamage(40, false);
        var left = shield.Get<Resilience>()!;
        for (int i = 0; i < 60 && left.curResilience == 100; i++) Frames(1);
        Assert.Equal((60, health), (left.curResilience, HealthOf(enemy)));
        Frames(2);
        Assert.Equal(health, HealthOf(enemy));
    }

    [Fact]
    public void SaturatedHeavySwordSpendsOnlyTheLivesItNeeds()
    {
        var enemy = Meet("warrior", new(20, 0)); // 140 health
        Frames(5);
        var sword = Shoot(SwordType.heavySword, new(12, 1.5f), new(20, 1.5f));
        sword.setMaxLife(5, Holder.Hero);
        sword.setDamage(40, true);
        for (int i = 0; i < 60 && HealthOf(enemy) > 0; i++) Frames(1);
        Assert.Equal((0, 1), (HealthOf(enemy), sword.livesLeft));
    }

    // ---- sword against sword

    [Fact]
    public void OpposingLightSwordsReboundAndVirtualOnesDestroyEachOther()
    {
        var light = (Make(SwordType.lightSword, new(10, 5), 0, Holder.Hero), Make(SwordType.lightSword, new(11, 5), 180, Holder.Monster));
        var faint = (Make(SwordType.virtualSword, new(20, 5), 0, Holder.Hero), Make(SwordType.virtualSword, new(21, 5), 180, Holder.Monster));
        Frames(2);
        Assert.Equal(("ReboundState", "ReboundState", Team.neutral), (StateOf(light.Item1), StateOf(light.Item2), light.Item1.curTeam));
        Frames(2);
        Assert.Equal((false, false), (faint.Item1.hasInit, faint.Item2.hasInit));
    }

    [Fact]
    public void EnemyHeavySwordBreaksAtTheFifthLightSword()
    {
        var heavy = Make(SwordType.heavySword, new(20, 6), 0, Holder.Monster);
        for (int i = 1; i <= 5; i++)
        {
            Assert.True(heavy.hasInit);
            Make(SwordType.lightSword, new(20, 6.2f), 90, Holder.Hero);
            Frames(60);
        }
        Assert.False(heavy.hasInit);
    }

    // ---- allocations

    // Of the swords, twenty are held and moved, twenty are pulled out of the ground but escape again, and twenty just stick there.
    [Fact]
    public void SixtySwordsAllocateNothing()
    {
        var swords = Enumerable.Range(0, 60)
            .Select(i => Make(SwordType.lightSword, new(4 + i % 20 * 2, i < 20 ? 6 : .6f), -90, i < 20 ? Holder.Hero : Holder.None)).ToArray();
        var garbage = new long[200];
        for (int frame = 0; frame < 400; frame++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 40; i++)
            {
                var turn = new Vector2(MathF.Cos(frame * .1f + i), MathF.Sin(frame * .1f + i));
                if (i < 20) swords[i].drag(turn, turn * 8);
                else if (frame % 40 < 12) swords[i].tryToCatch(ControlPower.middle, .5f, out _, Holder.Hero, 1);
            }
            testLevel.Game.App.RunFrame();
            if (frame >= 200) garbage[frame - 200] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Equal((20, 20), (swords.Count(s => StateOf(s) == "BeControlledState"), swords[40..].Count(s => StateOf(s) == "FreezeState")));
        Array.Sort(garbage);
        Assert.Equal(0, garbage[100]);
    }

    // The speed is so low that its length is rounded to 0.
    [Fact]
    public void AlmostMotionlessSwordPushesNothing()
    {
        var sword = Make(SwordType.lightSword, new(30, 3));
        sword.setSpeed(new(1e-30f, 1e-30f));
        sword.getAffectInfo(out _, out var push, out _, out _);
        Assert.Equal(default, push);
    }
}

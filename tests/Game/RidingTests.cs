namespace Vorlane.Tests;

public sealed class RidingTests
{
    const string Gorge = """
        "/Terrain": {
          "/Edge": { "Ground": [0,0, 20,0] },
          "/Other": { "Ground": [120,0, 160,0] },
          "/Sky": { "is": "props/sky", "BoxCollider": { "size": [150, 40], "offset": [75, 15] } }
        }
        """;

    static SwordManager Swords => GamePlay.instance!.swordManager;
    static YuJianSword Ridden => Swords.YuJianSword!;
    static Hero Hero => GamePlay.instance!.hero!;

    /// <summary>Starts a flight high over the gorge, as if the script had led the hero there.</summary>
    static TestLevel Ride(string more = "")
    {
        var level = TestLevel.FromJson(Gorge + more);
        Swords.generateYuJian();
        Ridden.Object.Position2D = new(50, 15);
        Ridden.Activate = true;
        level.Game.Frames(200); // until the camera is there
        return level;
    }

    /// <summary>
    /// Starts a stroke from the ridden sword to this position in the world, where it rests. The stroke is drawn while the returned object
    /// runs the game.
    /// </summary>
    static StrokeSimulator Steer(Vector2 position)
    {
        var strokes = new StrokeSimulator(App.Current, CameraManager.instance!.mainCamera);
        strokes.Draw(100, 20, Ridden.Object.Position2D, position);
        return strokes;
    }

    [Fact]
    public void RiddenSwordBurnsAndExplodesWithTheFireTalisman()
    {
        using var level = Ride();
        UserDataManager.Instance.UnlockTalisman(TalismanType.Fire);
        UserDataManager.Instance.UpdateEquipTalisman(TalismanType.Fire, 0);
        level.Game.Frames(2);
        for (int i = 0; i < 200 && !Ridden.IsBurning; i++) Ridden.MoveStart(default);
        Assert.True(Ridden.IsBurning);
        int bursts = 0;
        GamePlay.instance!.enemyWeaponManager.actorRemoveEvent += _ => bursts++;
        Ridden.onGameCollisionEnter(GamePlay.instance.enemyManager.generateEnemy(EnemyType.Dummy,
            Ridden.Object.Position2D)!.Object.Get<CollideAbility>()!);
        level.Game.Frames(200);
        Assert.True(bursts > 0);
        Ridden.MoveEnd(default);
        Assert.False(Ridden.IsBurning);
    }

    [Theory]
    [InlineData(75, 20, 1)]
    [InlineData(30, 12, -1)]
    public void RiddenSwordFliesToTheFingerWithTheHeroFacingAhead(float x, float y, float facing)
    {
        using var level = Ride();
        var strokes = Steer(new(x, y));
        strokes.Frames(40);
        Assert.InRange(Ridden.moveDir.Length(), 10, 13);
        Assert.Equal(facing, Hero.Object.LocalScale.X);
        Assert.InRange(Ridden.getSwordRotationRatio(), y > 15 ? .6f : 0, y > 15 ? 1 : .4f);
        strokes.Frames(200);
        Assert.InRange(Vector2.Distance(Ridden.Object.Position2D, new(x, y)), 0, 1.5f);
        Assert.Equal(facing, Hero.Object.LocalScale.X); // she doesn't turn round where she stops
        Assert.Equal(Ridden.HeroPoint.Position2D, Hero.Object.Position2D);
    }

    // The hero stands above her sword, which may pass below the ring. In the second case both are above it.
    [Theory]
    [InlineData(3.3f, true)]
    [InlineData(-3.3f, false)]
    public void SkyRingIsAlsoOpenedByTheHerosBody(float height, bool opens)
    {
        using var level = Ride($$"""
            , "/Gears": { "/Ring": { "is": "gears/sky-ring", "at": [60, {{15 + height}}] } }
            """);
        var ring = TestLevel.FindGear<WaitYujianGear>();
        ring.activateGear();
        Steer(new(72, 15)).Frames(150);
        Assert.InRange(Ridden.Object.Position2D.X, 65, 80);
        Assert.Equal(opens, ring.isCompleted);
    }

    // Gliding into a ring without being steered doesn't open it. Pointing at the ring afterwards wouldn't move the hero, so steering alone
    // has to be enough.
    [Fact]
    public void SkyRingOpensWhenTheHeroIsSteeredAgainInsideIt()
    {
        using var level = Ride(""", "/Gears": { "/Ring": { "is": "gears/sky-ring", "at": [50, 15] } }""");
        var ring = TestLevel.FindGear<WaitYujianGear>();
        ring.activateGear();
        level.Game.Frames(10);
        Assert.False(ring.isCompleted);
        Ridden.Move(new(50, 15));
        Ridden.MoveStart(default);
        level.Game.Frames(10);
        Assert.True(ring.isCompleted);
    }

    // The hero may have flown past a ring, high up where nothing else is visible, or past an enemy without whose death no ring opens.
    [Theory]
    [InlineData(""" "/Gears": { "/Ring": { "is": "gears/sky-ring", "at": [5, 3] } } """)]
    [InlineData(""" "/Enemies": { "/Passed": { "is": "enemies/dummy", "at": [5, 3] } } """)]
    public void GuideStrokePointsToTargetsOutsideTheView(string passed)
    {
        using var level = Ride($$"""
            , {{passed}},
            "/Steering": { "is": "stroke-hint", "StrokeHint": { "riding": true, "mechanismFirst": true } }
            """);
        GamePlay.instance!.gearManager.getGearSet().OfType<WaitYujianGear>().FirstOrDefault()?.activateGear();
        level.Game.Frames(300);
        var (way, target, _) = level.Game.App.Find<StrokeHint>()!.Shown;
        var view = CameraManager.instance!.mainCamera.View;
        Assert.False(view.Contains(target!.Object.Position2D));
        Assert.True(view.Contains(way[^1]) && way[^1].X < Ridden.Object.Position2D.X);
    }

    // The finger never leaves the screen, and the player has killed an enemy before.
    [Fact]
    public void GuideStrokeLeadsBackFromTheEndOfTheSky()
    {
        using var level = Ride("""
            , "/Gears": { "/Ring": { "is": "gears/sky-ring", "at": [60, 28] } },
            "/Steering": { "is": "stroke-hint", "StrokeHint": { "riding": true, "mechanismFirst": true } }
            """);
        TestLevel.FindGear<WaitYujianGear>().activateGear();
        GamePlay.instance!.enemyManager.generateEnemy(EnemyType.Dummy, new(10, 0))!.filterDamage(new DamageInfo(Team.playerSide, 9999));
        Steer(new(160, 15)).Frames(900);
        var way = level.Game.App.Find<StrokeHint>()!.Shown.Way;
        Assert.True(way[^1].X < Ridden.Object.Position2D.X - 10);
    }

    // A stroke of any other skill wouldn't steer.
    [Fact]
    public void GuideHighlightsTheSteeringSkillWhenAnotherIsSelectedInFlight()
    {
        using var level = Ride("""
            , "/Gears": { "/Ring": { "is": "gears/sky-ring", "at": [60, 15] } },
            "/Steering": { "is": "stroke-hint", "StrokeHint": { "riding": true, "mechanismFirst": true } }
            """);
        TestLevel.FindGear<WaitYujianGear>().activateGear();
        var bus = new EventHelper();
        bus.fireEvent(CommonEvent.ID.OnUnlockSwordSoul);
        level.Game.Frames(2);
        for (int i = 0; i < 2; i++) UserDataManager.Instance.AddSwordSoul(); // two souls unlock both streams
        bus.fireEvent(CommonEvent.ID.onHeroSkillSwitch, HeroSkillType.lightSwordStream);
        float size = 1;
        for (int i = 0; i < 300; i++)
        {
            level.Game.Frames(1);
            size = Math.Max(size, level.Game.App.Scenes.FindByName("HSButton")!.LocalScale.X);
        }
        Assert.Empty(level.Game.App.Find<StrokeHint>()!.Shown.Way);
        Assert.True(size > 1.2f);
    }

    // A key opens and closes the menu, while the finger stays on the screen.
    [Fact]
    public void RiddenSwordFollowsTheFingerAgainAfterAPause()
    {
        using var level = Ride();
        var strokes = Steer(new(75, 20));
        strokes.Frames(20);
        Time.Pause(this);
        strokes.Frames(30);
        Time.Resume(this);
        strokes.Frames(200);
        Assert.InRange(Vector2.Distance(Ridden.Object.Position2D, new(75, 20)), 0, 1.5f);
    }

    // The hero may shoot light swords in flight. A second finger steers for as long as it is down.
    [Fact]
    public void SecondFingerSteersTheRiddenSwordDuringALightStream()
    {
        using var level = Ride();
        void Finger(InputKind kind, int finger, float x)
        {
            level.Game.App.Input.Add(new(kind, new(x, .6f), finger));
            level.Game.Frames(3);
        }
        new EventHelper().fireEventImmediately(CommonEvent.ID.onHeroSkillSwitch, HeroSkillType.lightSwordStream);
        Finger(InputKind.Press, 0, .6f);
        Assert.False(Ridden.CanAttack);
        Finger(InputKind.Press, 1, .9f);
        level.Game.Frames(60);
        Assert.Equal(HeroSkillType.yujianSword, HeroSkillManager.Instance.CurSkillType);
        Assert.True(Ridden.moveDir.X > 5, "the sword flies between both fingers instead of following the second one");
        Finger(InputKind.Release, 1, .9f);
        Assert.Equal((HeroSkillType.lightSwordStream, false), (HeroSkillManager.Instance.CurSkillType, Ridden.CanAttack));
    }

    [Fact]
    public void RiddenSwordStaysInsideTheSky()
    {
        using var level = Ride();
        Ridden.MoveStart(default);
        Ridden.Move(new(400, 100));
        level.Game.Frames(900);
        Assert.Equal(new Vector2(150, 35), Ridden.Object.Position2D);
    }

    // A hit costs the sword a life and throws it back. While it is whole it does twice the damage. With its last life the hero falls.
    [Fact]
    public void RiddenSwordIsThrownBackByItsFirstHitAndBreaksAtTheSecond()
    {
        using var level = Ride("""
            , "/Enemies": { "/First": { "is": "enemies/dummy", "at": [60, 13] }, "/Second": { "is": "enemies/dummy", "at": [66, 13] } }
            """);
        bool falls = false;
        new EventHelper().addListener(CommonEvent.ID.onHeroDieReq, message => (falls = message.eventData is HeroDeathType.Fall) && false);
        Ridden.MoveStart(default);
        Ridden.Move(new(90, 15));
        Assert.Equal(120, Ridden.getDamage(100).damage);
        for (int i = 0; i < 120 && Ridden.moveDir.X >= 0; i++) level.Game.Frames(1);
        level.Game.Frames(1);
        Assert.True(Ridden.moveDir.X < -5, "the hit hasn't thrown the sword back");
        Assert.Equal(60, Ridden.getDamage(100).damage);
        level.Game.Frames(300);
        Assert.True(falls);
        Assert.False(Ridden.Activate);
        Assert.NotEqual(HeroSkillType.yujianSword, HeroSkillManager.Instance.CurSkillType);
    }

    // A heavy sword that is thrown at the switch becomes a step, or the sword that the hero rides. A light one does nothing.
    [Theory]
    [InlineData("sword-step", SwordType.lightSword, 10, false)]
    [InlineData("sword-step", SwordType.heavySword, 46, false)]
    [InlineData("mounting", SwordType.heavySword, 32, true)]
    public void HeavySwordOnAStationCarriesTheHeroOverTheGap(string station, SwordType thrown, float end, bool rides)
    {
        using var level = TestLevel.FromJson($$"""
            "/Terrain": { "/Edge": { "Ground": [0,0, 20,0] }, "/Other": { "Ground": [44,0, 80,0] } },
            "/Gears": { "/Station": { "is": "gears/{{station}}", "/TreadTrigger": { "at": [16, 0] }, "/SwordDestTransform": { "at": [32, 2] },
                "/TerrainBlock": { "at": [32, 2.3] }
                {{(station == "sword-step" ? """, "/HeroDestPos": { "at": [46, 0] }""" : "")}} } }
            """);
        var gear = TestLevel.FindGear<TreadStation>();
        Hero.Object.Position2D = new(10, 0);
        gear.activateGear();
        level.Game.Frames(2);
        int opened = 0; // opening it plays light and sound
        gear.Object.GetInChildren<TriggerGear>()!.onTriggerOpen += _ => opened++;
        var sword = Swords.generateSword(thrown, new(16, 6), -90, Team.playerSide)!;
        sword.catchDirectly(ControlPower.middle, Sword.Holder.Hero);
        sword.shoot(new(16, 1.5f), 1, 0, null);
        level.Game.Frames(300);
        Assert.Equal(thrown == SwordType.heavySword, gear.isCompleted);
        Assert.Equal(gear.isCompleted ? 1 : 0, opened);
        Assert.Equal(rides, Swords.isRiding);
        Assert.Equal(end, Hero.Object.Position2D.X, .2f);
    }

    // Borders break all other swords that fly out of the level.
    [Fact]
    public void SteppingSwordIsNotBrokenByTheLevelBorders()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": { "/Edge": { "Ground": [0,0, 20,0] }, "/Other": { "Ground": [44,0, 80,0] } },
            "/Gears": { "/Station": { "is": "gears/sword-step", "/TreadTrigger": { "at": [16, 0] }, "/SwordDestTransform": { "at": [32, 2] },
                "/TerrainBlock": { "at": [32, 2.3] }, "/HeroDestPos": { "at": [46, 0] } } },
            "/Borders": { "is": "walls", "at": [-4, 0] }
            """);
        Hero.Object.Position2D = new(10, 0);
        TestLevel.FindGear<TreadStation>().activateGear();
        level.Game.Frames(70); // the borders appear after a second
        var sword = Swords.generateSword(SwordType.heavySword, new(16, 6), -90, Team.playerSide)!;
        sword.catchDirectly(ControlPower.middle, Sword.Holder.Hero);
        sword.shoot(new(16, 1.5f), 1, 0, null);
        for (int i = 0; i < 300 && Hero.Object.Position2D.X < 31; i++) level.Game.Frames(1);
        Assert.InRange(Vector2.Distance(sword.getCatchPointPos(), new(32, 2)), 0, 2);
        Assert.True(sword.hasInit);
    }

    [Fact]
    public void RideEndsInTheDismountingRing()
    {
        using var level = Ride(""", "/Gears": { "/Off": { "is": "gears/dismounting", "at": [112, 6], "/HeroDestPos": { "at": [14, -6] } } }""");
        var off = TestLevel.FindGear<TreadOffYujian>();
        off.activateGear();
        Ridden.MoveStart(default);
        Ridden.Move(new(112, 6));
        level.Game.Frames(600);
        Assert.True(off.isCompleted);
        Assert.Equal((false, false), (Swords.isRiding, Swords.IsYuJianSword));
        Assert.Equal(new Vector2(126, 0), Hero.Object.Position2D);
    }

    // Killed in flight and revived by the talisman, the hero rides on, whatever has hit the sword meanwhile.
    [Fact]
    public void HeroRevivedInFlightKeepsRiding()
    {
        using var level = Ride();
        UserDataManager.Instance.UnlockTalisman(TalismanType.Qingsui);
        UserDataManager.Instance.UpdateEquipTalisman(TalismanType.Qingsui, 0);
        level.Game.Frames(2);
        Hero.filterDamage(new(Team.enemySide, 1000));
        var enemy = level.Game.App.Content.Spawn("enemies/dummy", position: new(Ridden.Object.Position2D - new Vector2(0, 2), 0))!.Get<BaseEnemy>()!;
        GamePlay.instance!.enemyManager.addInactiveEnemy(enemy);
        for (int hit = 0; hit < 5; hit++)
        {
            enemy.Object.Position2D = Ridden.Object.Position2D - new Vector2(0, 2);
            level.Game.Frames(30);
        }
        enemy.dispose();
        level.Game.Frames(250);
        Assert.Equal((60, true), (Hero.curHealth, Swords.isRiding));
        Steer(new(75, 20)).Frames(200);
        Assert.InRange(Vector2.Distance(Hero.Object.Position2D, new(75, 20)), 0, 2);
    }

    [Theory]
    [InlineData("[70, 3]")]
    [InlineData("70")] // on the ground
    public void ScriptFliesTheHeroAndSetsHerDown(string place)
    {
        using var level = TestLevel.FromJson($$"""
            "/Terrain": { "/Edge": { "Ground": [0,0, 20,0] }, "/Other": { "Ground": [60,0, 100,0] } },
            "/Script": [
              { "FirstEnterHeroPosTask": { "enterPosOffset": 4 }, "at": 10 },
              { "HeroMoveToYuJianSword": { "MoveDuration": 1 }, "at": [26, 8] },
              { "HeroReachPosTask": {}, "at": {{place}} },
              { "HeroReachPosTask": {}, "at": 90 },
              { "ControlMetronomeTask": { "metronomeType": "none", "waitType": "waitTime", "waitTime": 100 } }
            ]
            """);
        float highest = 0;
        for (int i = 0; i < 900; i++)
        {
            level.Game.Frames(1);
            highest = Math.Max(highest, Hero.Object.Position2D.Y);
        }
        Assert.Equal(new Vector2(90, 0), Hero.Object.Position2D);
        Assert.InRange(highest, 7, 9);
        Assert.Equal((false, false), (Swords.isRiding, Swords.IsYuJianSword));
    }

    [Fact]
    public void WaitingFingerSteersAsSoonAsTheScriptAllowsIt()
    {
        using var level = TestLevel.FromJson(Gorge + """
            , "/Script": [
              { "FirstEnterHeroPosTask": { "enterPosOffset": 4 }, "at": 10 },
              { "HeroMoveToYuJianSword": { "MoveDuration": 1 }, "at": [40, 8] },
              { "ControlMetronomeTask": { "metronomeType": "none", "waitType": "waitTime", "waitTime": 100 } }
            ]
            """);
        level.Game.Frames(60);
        level.Game.App.Input.Add(new(InputKind.Press, new(.9f, .5f)));
        for (int i = 0; i < 400; i++)
        {
            level.Game.Frames(1);
            Assert.True(Hero.Object.LocalScale.X > 0, $"the hero faces backwards in frame {i}");
        }
        Assert.True(Hero.Object.Position2D.X > 60);
    }

    // There is no room beside another floating enemy, near the target, or at the border.
    [Fact]
    public void FloatingEnemyFindsAFreePlace()
    {
        using var level = TestLevel.FromJson(Gorge);
        static YJEnemyLocate At(float x, float y)
        {
            var home = new SceneObject("Floats") { Position2D = new(x, y) };
            return YJEnemyLocate.getNewYJEnemyLocate(home, 2.5f);
        }
        var floats = At(50, 15);
        At(54, 15);
        Assert.Equal([new(45, 15)], floats.getFarFeasiblePos(new(50, 25), 5).Where(position => position.Y == 15));
        Assert.DoesNotContain(new(50, 20), floats.getFarFeasiblePos(new(50, 25), 5));
        Assert.Equal(new(50, 10), floats.getFarFeasiblePos(new(50, 25), 5)[0]);
        Assert.Contains(new(2.5f, 15), At(7.5f, 15).getFarFeasiblePos(new(50, 25), 5)); // it may touch the border
        Assert.DoesNotContain(new(2.4f, 15), At(7.4f, 15).getFarFeasiblePos(new(50, 25), 5));
    }
}

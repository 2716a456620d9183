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

    /// High over the gorge, as after a flight that the script has led.
    static Field Ride(string more = "")
    {
        var field = Field.Of(Gorge + more);
        Swords.generateYuJian();
        Ridden.Object.Position2D = new(50, 15);
        Ridden.Activate = true;
        field.Game.Frames(200); // until the camera is there
        return field;
    }

    /// place: where the finger rests, counted from the sword, which flies on with the camera.
    static Hand Steer(Vector2 place)
    {
        var hand = new Hand(App.Current, CameraManager.instance!.mainCamera);
        hand.Draw(100, 20, Ridden.Object.Position2D, place);
        return hand;
    }

    [Fact]
    public void TheTalismanOfFireSetsItAlightAndWhatItStrikesThen()
    {
        using var field = Ride();
        UserDataManager.Instance.UnlockTalisman(TalismanType.Fire);
        UserDataManager.Instance.UpdateEquipTalisman(TalismanType.Fire, 0);
        field.Game.Frames(2);
        for (int i = 0; i < 200 && !Ridden.IsBurning; i++) Ridden.MoveStart(default);
        Assert.True(Ridden.IsBurning);
        int bursts = 0;
        GamePlay.instance!.enemyWeaponManager.actorRemoveEvent += _ => bursts++;
        Ridden.onGameCollisionEnter(GamePlay.instance.enemyManager.generateEnemy(EnemyType.Dummy,
            Ridden.Object.Position2D)!.Object.Get<CollideAbility>()!);
        field.Game.Frames(200);
        Assert.True(bursts > 0);
        Ridden.MoveEnd(default);
        Assert.False(Ridden.IsBurning);
    }

    [Theory]
    [InlineData(75, 20, 1)]
    [InlineData(30, 12, -1)]
    public void ItFliesToTheFingerAndSheWithIt(float x, float y, float facing)
    {
        using var field = Ride();
        var hand = Steer(new(x, y));
        hand.Frames(40);
        Assert.InRange(Ridden.moveDir.Length(), 10, 13);
        Assert.Equal(facing, Hero.Object.LocalScale.X);
        Assert.InRange(Ridden.getSwordRotationRatio(), y > 15 ? .6f : 0, y > 15 ? 1 : .4f);
        hand.Frames(200);
        Assert.InRange(Vector2.Distance(Ridden.Object.Position2D, new(x, y)), 0, 1.5f);
        Assert.Equal(facing, Hero.Object.LocalScale.X); // she doesn't turn where she stops
        Assert.Equal(Ridden.HeroPoint.Position2D, Hero.Object.Position2D);
    }

    /// She stands above her sword, which may pass below the ink. Above it both are beside the ring.
    [Theory]
    [InlineData(3.3f, true)]
    [InlineData(-3.3f, false)]
    public void ARingIsOpenedByHerBodyToo(float height, bool opens)
    {
        using var field = Ride($$"""
            , "/Gears": { "/Ring": { "is": "gears/sky-ring", "at": [60, {{15 + height}}] } }
            """);
        var ring = Field.Gear<WaitYujianGear>();
        ring.activateGear();
        Steer(new(72, 15)).Frames(150);
        Assert.InRange(Ridden.Object.Position2D.X, 65, 80);
        Assert.Equal(opens, ring.isCompleted);
    }

    /// Its touch counted for nothing then, and pointing at the ring would no longer move her.
    [Fact]
    public void ARingOpensWhenSheIsSteeredAgainAfterGlidingIntoIt()
    {
        using var field = Ride(""", "/Gears": { "/Ring": { "is": "gears/sky-ring", "at": [50, 15] } }""");
        var ring = Field.Gear<WaitYujianGear>();
        ring.activateGear();
        field.Game.Frames(10);
        Assert.False(ring.isCompleted);
        Ridden.Move(new(50, 15));
        Ridden.MoveStart(default);
        field.Game.Frames(10);
        Assert.True(ring.isCompleted);
    }

    /// She may have flown past it, high up where nothing else is to be seen, or past somebody without whom no ring opens.
    [Theory]
    [InlineData(""" "/Gears": { "/Ring": { "is": "gears/sky-ring", "at": [5, 3] } } """)]
    [InlineData(""" "/Enemies": { "/Passed": { "is": "enemies/dummy", "at": [5, 3] } } """)]
    public void TheGuideShowsTheWayToWhatLiesOutOfThePicture(string passed)
    {
        using var field = Ride($$"""
            , {{passed}},
            "/Steering": { "is": "stroke-hint", "StrokeHint": { "riding": true, "mechanismFirst": true } }
            """);
        GamePlay.instance!.gearManager.getGearSet().OfType<WaitYujianGear>().FirstOrDefault()?.activateGear();
        field.Game.Frames(300);
        var (way, target, _) = field.Game.App.Find<StrokeHint>()!.Shown;
        var picture = CameraManager.instance!.mainCamera.View;
        Assert.False(picture.Contains(target!.Object.Position2D));
        Assert.True(picture.Contains(way[^1]) && way[^1].X < Ridden.Object.Position2D.X);
    }

    /// His finger never leaves the picture, and he has struck somebody down before.
    [Fact]
    public void WhoHoldsHerAtTheEndOfTheSkyIsLedBack()
    {
        using var field = Ride("""
            , "/Gears": { "/Ring": { "is": "gears/sky-ring", "at": [60, 28] } },
            "/Steering": { "is": "stroke-hint", "StrokeHint": { "riding": true, "mechanismFirst": true } }
            """);
        Field.Gear<WaitYujianGear>().activateGear();
        GamePlay.instance!.enemyManager.generateEnemy(EnemyType.Dummy, new(10, 0))!.filterDamage(new DamageInfo(Team.playerSide, 9999));
        Steer(new(160, 15)).Frames(900);
        var way = field.Game.App.Find<StrokeHint>()!.Shown.Way;
        Assert.True(way[^1].X < Ridden.Object.Position2D.X - 10);
    }

    /// A stroke of any other skill would not steer.
    [Fact]
    public void WhoTakesUpAnotherSkillInTheAirIsShownTheOneThatSteers()
    {
        using var field = Ride("""
            , "/Gears": { "/Ring": { "is": "gears/sky-ring", "at": [60, 15] } },
            "/Steering": { "is": "stroke-hint", "StrokeHint": { "riding": true, "mechanismFirst": true } }
            """);
        Field.Gear<WaitYujianGear>().activateGear();
        var bus = new EventHelper();
        bus.fireEvent(CommonEvent.ID.OnUnlockSwordSoul);
        field.Game.Frames(2);
        for (int i = 0; i < 2; i++) UserDataManager.Instance.AddSwordSoul(); // they open both streams
        bus.fireEvent(CommonEvent.ID.onHeroSkillSwitch, HeroSkillType.lightSwordStream);
        float size = 1;
        for (int i = 0; i < 300; i++)
        {
            field.Game.Frames(1);
            size = Math.Max(size, field.Game.App.Scenes.FindByName("HSButton")!.LocalScale.X);
        }
        Assert.Empty(field.Game.App.Find<StrokeHint>()!.Shown.Way);
        Assert.True(size > 1.2f);
    }

    /// A key opens the menu and closes it, and the finger has never left the picture.
    [Fact]
    public void ItFliesOnAfterAPauseUnderTheFinger()
    {
        using var field = Ride();
        var hand = Steer(new(75, 20));
        hand.Frames(20);
        Time.Pause(this);
        hand.Frames(30);
        Time.Resume(this);
        hand.Frames(200);
        Assert.InRange(Vector2.Distance(Ridden.Object.Position2D, new(75, 20)), 0, 1.5f);
    }

    /// She may shoot light swords from up there. A second finger steers for as long as it is down.
    [Fact]
    public void ASecondFingerSteersWhileALightStreamIsInHand()
    {
        using var field = Ride();
        void Finger(InputKind kind, int finger, float x)
        {
            field.Game.App.Input.Add(new(kind, new(x, .6f), finger));
            field.Game.Frames(3);
        }
        new EventHelper().fireEventImmediately(CommonEvent.ID.onHeroSkillSwitch, HeroSkillType.lightSwordStream);
        Finger(InputKind.Press, 0, .6f);
        Assert.False(Ridden.CanAttack);
        Finger(InputKind.Press, 1, .9f);
        field.Game.Frames(60);
        Assert.Equal(HeroSkillType.yujianSword, HeroSkillManager.Instance.CurSkillType);
        Assert.True(Ridden.moveDir.X > 5, "it flies to the middle of both");
        Finger(InputKind.Release, 1, .9f);
        Assert.Equal((HeroSkillType.lightSwordStream, false), (HeroSkillManager.Instance.CurSkillType, Ridden.CanAttack));
    }

    [Fact]
    public void ItDoesNotLeaveTheSky()
    {
        using var field = Ride();
        Ridden.MoveStart(default);
        Ridden.Move(new(400, 100));
        field.Game.Frames(900);
        Assert.Equal(new Vector2(150, 35), Ridden.Object.Position2D);
    }

    /// A blow costs a life and throws it back; whole it strikes twice as hard. With the last one she falls.
    [Fact]
    public void ItBreaksOnWhatItStrikes()
    {
        using var field = Ride("""
            , "/Enemies": { "/First": { "is": "enemies/dummy", "at": [60, 13] }, "/Second": { "is": "enemies/dummy", "at": [66, 13] } }
            """);
        bool falls = false;
        new EventHelper().addListener(CommonEvent.ID.onHeroDieReq, told => (falls = told.eventData is HeroDeathType.Fall) && false);
        Ridden.MoveStart(default);
        Ridden.Move(new(90, 15));
        Assert.Equal(120, Ridden.getDamage(100).damage);
        for (int i = 0; i < 120 && Ridden.moveDir.X >= 0; i++) field.Game.Frames(1);
        field.Game.Frames(1);
        Assert.True(Ridden.moveDir.X < -5, "it is thrown back");
        Assert.Equal(60, Ridden.getDamage(100).damage);
        field.Game.Frames(300);
        Assert.True(falls);
        Assert.False(Ridden.Activate);
        Assert.NotEqual(HeroSkillType.yujianSword, HeroSkillManager.Instance.CurSkillType);
    }

    /// A heavy sword that is thrown at the switch becomes a step, or the sword that she rides; a light one does nothing.
    [Theory]
    [InlineData("sword-step", SwordType.lightSword, 10, false)]
    [InlineData("sword-step", SwordType.heavySword, 46, false)]
    [InlineData("mounting", SwordType.heavySword, 32, true)]
    public void AHeavySwordCarriesHerOverTheGap(string station, SwordType thrown, float end, bool rides)
    {
        using var field = Field.Of($$"""
            "/Terrain": { "/Edge": { "Ground": [0,0, 20,0] }, "/Other": { "Ground": [44,0, 80,0] } },
            "/Gears": { "/Station": { "is": "gears/{{station}}", "/TreadTrigger": { "at": [16, 0] }, "/SwordDestTransform": { "at": [32, 2] },
                "/TerrainBlock": { "at": [32, 2.3] }
                {{(station == "sword-step" ? """, "/HeroDestPos": { "at": [46, 0] }""" : "")}} } }
            """);
        var gear = Field.Gear<TreadStation>();
        Hero.Object.Position2D = new(10, 0);
        gear.activateGear();
        field.Game.Frames(2);
        int opened = 0; // with light and sound
        gear.Object.GetInChildren<TriggerGear>()!.onTriggerOpen += _ => opened++;
        var sword = Swords.generateSword(thrown, new(16, 6), -90, Team.playerSide)!;
        sword.catchDirectly(ControlPower.middle, Sword.Holder.Hero);
        sword.shoot(new(16, 1.5f), 1, 0, null);
        field.Game.Frames(300);
        Assert.Equal(thrown == SwordType.heavySword, gear.isCompleted);
        Assert.Equal(gear.isCompleted ? 1 : 0, opened);
        Assert.Equal(rides, Swords.isRiding);
        Assert.Equal(end, Hero.Object.Position2D.X, .2f);
    }

    /// Borders break other swords that fly out.
    [Fact]
    public void TheSwordThatSheStepsOnLiesBeyondTheBorders()
    {
        using var field = Field.Of("""
            "/Terrain": { "/Edge": { "Ground": [0,0, 20,0] }, "/Other": { "Ground": [44,0, 80,0] } },
            "/Gears": { "/Station": { "is": "gears/sword-step", "/TreadTrigger": { "at": [16, 0] }, "/SwordDestTransform": { "at": [32, 2] },
                "/TerrainBlock": { "at": [32, 2.3] }, "/HeroDestPos": { "at": [46, 0] } } },
            "/Borders": { "is": "walls", "at": [-4, 0] }
            """);
        Hero.Object.Position2D = new(10, 0);
        Field.Gear<TreadStation>().activateGear();
        field.Game.Frames(70); // they stand after a second
        var sword = Swords.generateSword(SwordType.heavySword, new(16, 6), -90, Team.playerSide)!;
        sword.catchDirectly(ControlPower.middle, Sword.Holder.Hero);
        sword.shoot(new(16, 1.5f), 1, 0, null);
        for (int i = 0; i < 300 && Hero.Object.Position2D.X < 31; i++) field.Game.Frames(1);
        Assert.InRange(Vector2.Distance(sword.getCatchPointPos(), new(32, 2)), 0, 2);
        Assert.True(sword.hasInit);
    }

    [Fact]
    public void TheRideEndsInTheLastRing()
    {
        using var field = Ride(""", "/Gears": { "/Off": { "is": "gears/dismounting", "at": [112, 6], "/HeroDestPos": { "at": [14, -6] } } }""");
        var off = Field.Gear<TreadOffYujian>();
        off.activateGear();
        Ridden.MoveStart(default);
        Ridden.Move(new(112, 6));
        field.Game.Frames(600);
        Assert.True(off.isCompleted);
        Assert.Equal((false, false), (Swords.isRiding, Swords.IsYuJianSword));
        Assert.Equal(new Vector2(126, 0), Hero.Object.Position2D);
    }

    /// Killed up there by a hit, and saved by the talisman, she rides on, whatever has struck at the sword meanwhile.
    [Fact]
    public void SheRisesOnTheSword()
    {
        using var field = Ride();
        UserDataManager.Instance.UnlockTalisman(TalismanType.Qingsui);
        UserDataManager.Instance.UpdateEquipTalisman(TalismanType.Qingsui, 0);
        field.Game.Frames(2);
        Hero.filterDamage(new(Team.enemySide, 1000));
        var enemy = field.Game.App.Content.Spawn("enemies/dummy", at: new(Ridden.Object.Position2D - new Vector2(0, 2), 0))!.Get<BaseEnemy>()!;
        GamePlay.instance!.enemyManager.addInactiveEnemy(enemy);
        for (int blow = 0; blow < 5; blow++)
        {
            enemy.Object.Position2D = Ridden.Object.Position2D - new Vector2(0, 2);
            field.Game.Frames(30);
        }
        enemy.dispose();
        field.Game.Frames(250);
        Assert.Equal((60, true), (Hero.curHealth, Swords.isRiding));
        Steer(new(75, 20)).Frames(200);
        Assert.InRange(Vector2.Distance(Hero.Object.Position2D, new(75, 20)), 0, 2);
    }

    [Theory]
    [InlineData("[70, 3]")]
    [InlineData("70")] // on the ground
    public void TheScriptFliesHerAndSetsHerDown(string place)
    {
        using var field = Field.Of($$"""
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
            field.Game.Frames(1);
            highest = Math.Max(highest, Hero.Object.Position2D.Y);
        }
        Assert.Equal(new Vector2(90, 0), Hero.Object.Position2D);
        Assert.InRange(highest, 7, 9);
        Assert.Equal((false, false), (Swords.isRiding, Swords.IsYuJianSword));
    }

    [Fact]
    public void AFingerThatWaitsAheadSteersAsSoonAsTheScriptLetsIt()
    {
        using var field = Field.Of(Gorge + """
            , "/Script": [
              { "FirstEnterHeroPosTask": { "enterPosOffset": 4 }, "at": 10 },
              { "HeroMoveToYuJianSword": { "MoveDuration": 1 }, "at": [40, 8] },
              { "ControlMetronomeTask": { "metronomeType": "none", "waitType": "waitTime", "waitTime": 100 } }
            ]
            """);
        field.Game.Frames(60);
        field.Game.App.Input.Add(new(InputKind.Press, new(.9f, .5f)));
        for (int i = 0; i < 400; i++)
        {
            field.Game.Frames(1);
            Assert.True(Hero.Object.LocalScale.X > 0, $"she looks back in frame {i}");
        }
        Assert.True(Hero.Object.Position2D.X > 60);
    }

    /// Beside another one, near the target and at the border there is no room.
    [Fact]
    public void WhatFloatsFindsRoom()
    {
        using var field = Field.Of(Gorge);
        static YJEnemyLocate At(float x, float y)
        {
            var home = new SceneObject("Floats") { Position2D = new(x, y) };
            return YJEnemyLocate.getNewYJEnemyLocate(home, 2.5f);
        }
        var floats = At(50, 15);
        At(54, 15);
        Assert.Equal([new(45, 15)], floats.getFarFeasiblePos(new(50, 25), 5).Where(place => place.Y == 15));
        Assert.DoesNotContain(new(50, 20), floats.getFarFeasiblePos(new(50, 25), 5));
        Assert.Equal(new(50, 10), floats.getFarFeasiblePos(new(50, 25), 5)[0]);
        Assert.Contains(new(2.5f, 15), At(7.5f, 15).getFarFeasiblePos(new(50, 25), 5)); // it may touch the border
        Assert.DoesNotContain(new(2.4f, 15), At(7.4f, 15).getFarFeasiblePos(new(50, 25), 5));
    }
}

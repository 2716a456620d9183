namespace Vorlane.Tests;

public sealed class GearTests
{
    static T Gear<T>() where T : BaseGearRoot => GamePlay.instance!.gearManager.getGearSet().OfType<T>().Single();

    static void Send(float x) => new EventHelper().fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(new(x, 0)));

    /// Whoever runs over crumbling ground gets across; what was stepped on falls once, and with the last piece the way is gone.
    [Theory]
    [InlineData(70, true)]
    [InlineData(30, false)] // whoever stays on it falls
    public void CrumblingGroundCarriesForAMoment(float goal, bool lives)
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 20,0] }, { "Ground": [41,0, 80,0] } ],
            "/Gears": { "/Loose": { "is": "gears/crumbling", "at": [20.5, 0], "InstableGroundRoot": { "length": 20 } } }
            """);
        var terrain = GamePlay.instance!.terrainBlockManager;
        int blocks = terrain.getAllTerrainBlocks().Count;
        var rocks = Gear<InstableGroundRoot>().Object.GetAllBelow<InstableGround>().ConvertAll(static piece => piece.Object.Child("Rock")!);
        field.Hero.Object.Place = new(10, 0);
        field.Hero.setCanBeHurt(true);
        bool hasFallen = false;
        new EventHelper().addListener(CommonEvent.ID.onHeroDieReq, told => (hasFallen = told.eventData is HeroDeathType.Fall) && false);
        Send(goal);
        List<float> lowest = [.. rocks.Select(static rock => rock.Place.Y)];
        for (int frame = 0; frame < 400 && !hasFallen; frame++)
        {
            field.Game.Frames(1);
            for (int i = 0; i < rocks.Count; i++)
            {
                Assert.True(rocks[i].Place.Y <= lowest[i] + .08f, "a fallen rock has come back"); // it shakes a little before
                lowest[i] = Math.Min(lowest[i], rocks[i].Place.Y);
            }
        }
        Assert.Equal(lives, !hasFallen);
        if (lives) Assert.Equal((9, blocks - 1), (lowest.Count(static y => y == -20), terrain.getAllTerrainBlocks().Count));
    }

    /// Switches that close again have to be hit soon after each other.
    [Theory]
    [InlineData(100, true)]
    [InlineData(200, false)]
    public void ABridgeRisesWhenAllItsSwitchesAreOpenAtOnce(int framesBetween, bool rises)
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 20,0] }, { "Ground": [45,0, 80,0] } ],
            "/Gears": { "/Bridge": {
              "is": "gears/bridge", "at": [20, 0], "/EndPos": { "at": [25, 0] },
              "BridgeRoot": { "bridgeTriggers": ["Switch", "Second"], "initActivate": true, "triggerOpenVfxTemplate": "gears/way-light", "triggerVfxPos": "Light" }, "/Light": {},
              "/Switch": { "TriggerGear": { "recoverSecond": 3 } },
              "/Second": { "is": "gears/switch", "at": [-6, 0], "TriggerGear": { "recoverSecond": 3 } }
            } }
            """);
        var bridge = Gear<BridgeRoot>();
        bridge.Object.Child("Switch")!.Get<TriggerGear>()!.onGearTrigger();
        Assert.Single(bridge.getWeaknessPoint()!);
        var light = Assert.Single(bridge.Object.Child("Light")!.Children);
        Assert.True(light.Active); // the other one still waits
        field.Game.Frames(framesBetween);
        bridge.Object.Child("Second")!.Get<TriggerGear>()!.onGearTrigger();
        Assert.Equal((rises, !rises), (bridge.isCompleted, light.Active));
        if (!rises) return;
        field.Hero.Object.Place = new(10, 0);
        Send(60); // she may set off at once
        field.Game.Frames(300);
        Assert.Equal(60, field.Hero.Object.Place.X, .01f);
        var pieces = bridge.Object.GetAllBelow<BridgeElementAni>();
        Assert.Equal(11, pieces.Count); // 25 units of 2.4 each
        Assert.All(pieces, static piece => Assert.Equal(0, piece.Object.Child("Board")!.Place.Y, .01f));
    }

    /// Once an exit is taken the others are dead; the level ends, and the journey goes on where it leads.
    [Theory]
    [InlineData("Left", "Field", 1)]
    [InlineData("Right", "Field", 0)] // nobody knows that level
    public void ACrossroadsLeadsWhereItsFirstExitSays(string exit, string scene, int level)
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 80,0] } ],
            "/Gears": { "/Cross": {
              "MazeStone": {
                "allTriggerInfo": [
                  { "DstSceneName": "Field", "DstLevelName": "second", "MazeTips": "左", "trigger": "Left", "StoryMarkID": "left" },
                  { "DstSceneName": "Field", "DstLevelName": "third", "MazeTips": "右", "trigger": "Right" }
                ],
                "TriggerMarkTemplate": "gears/exit-words", "TextColorHit": "#888888"
              },
              "/Left": { "is": "gears/switch", "at": [20, 0] }, "/Right": { "is": "gears/switch", "at": [40, 0] }
            } },
            "/Script": [ { "WaitGearTask": "Cross" } ]
            """);
        field.Game.Frames(40);
        var cross = Gear<MazeStone>();
        Assert.Equal(2, cross.getWeaknessPoint()!.Count);
        var taken = cross.Object.Child(exit)!;
        taken.Get<TriggerGear>()!.onGearTrigger();
        Assert.All(cross.Object.GetAllBelow<TriggerGear>(), static trigger => Assert.False(trigger.Get<Collider>()!.Enabled));
        Assert.Equal((scene, level), (GameManager.Instance.NextJumpLevel.SceneName, GameManager.Instance.NextJumpLevel.LevelIndex));
        Assert.Equal(exit == "Left", GameManager.Instance.CheckStoryMark("left"));
        Assert.Equal(exit == "Left" ? 0 : 1, field.Game.TakeFaults());

        if (level > 0) return; // this scene has only one
        var before = GamePlay.instance;
        field.Game.Frames(400);
        Assert.NotSame(before, GamePlay.instance);
        Assert.Equal(level, GameManager.Instance.CurJumpLevel.LevelIndex);
        var words = App.Current.Scenes.FindByName("Cross")!.Child(exit)!.GetBelow<Text>()!;
        Assert.Equal(new Color(0x88 / 255f, 0x88 / 255f, 0x88 / 255f), words.Tint); // she has been there
    }

    static DamageInfo Blow(int damage) => new(Team.playerSide, damage);

    /// Enemies have a shield as long as they are in the zone and its core stands.
    [Fact]
    public void AZoneLendsShieldsUntilItsCoreBreaks()
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 120,0] } ],
            "/Enemies": { "/In": { "is": "enemies/dummy", "at": 40 }, "/Out": { "is": "enemies/dummy", "at": 80 } },
            "/Gears": { "/Guard": { "is": "gears/defense", "at": [40, 0] } }
            """);
        static string Shielded() => string.Join(' ', GamePlay.instance!.enemyManager.getEnemySet().Where(static enemy => enemy.Object.GetBelow<Shield>() is not null));
        field.Game.Frames(60);
        Assert.Equal("In", Shielded());
        var core = Gear<DefenseRoot>().Object.GetBelow<DefenseCore>()!;
        Assert.Equal(0, core.filterDamage(Blow(40) with { team = Team.enemySide }));
        core.filterDamage(Blow(100));
        field.Game.Frames(5);
        Assert.Equal("In", Shielded());
        core.filterDamage(Blow(100));
        field.Game.Frames(5);
        Assert.Equal("", Shielded());
    }

    /// One of the player's swords, shot straight at a place from its left.
    static Sword Shoot(Vector2 place)
    {
        var sword = GamePlay.instance!.swordManager.generateSword(SwordType.lightSword, place - new Vector2(12, 0), 0, Team.neutral)!;
        sword.catchDirectly(ControlPower.high, Sword.Holder.Hero);
        sword.shoot(place, 1, 0, null);
        return sword;
    }

    /// What notices who stands in it is nothing that a sword meets: shields cover their owners there as anywhere else.
    [Theory]
    [InlineData("", false, true)]
    [InlineData("", true, false)]
    [InlineData(""" "/Guard": { "is": "gears/defense", "at": [40, 0], "/DefenseCore": { "at": [0, 30] } } """, false, false)]
    [InlineData(""" "/Boat": { "is": "gears/platform", "/PathNodesRoot": [ { "at": [40, 0] }, { "at": [60, 0] } ], "/MoveTrigger": { "at": [0, 30] } } """, true, false)]
    public void ShieldsCoverWhoeverHasOne(string gear, bool isLent, bool isHurt)
    {
        using var field = Field.Of($$"""
            "/Terrain": [ { "Ground": [0,0, 120,0] } ], "/Enemies": { "/One": { "is": "enemies/dummy", "at": 40 } }, "/Gears": { {{gear}} }
            """);
        var enemy = (BaseEnemy)GamePlay.instance!.enemyManager.getEnemySet()[0];
        if (isLent) enemy.takeDefenseShield(field.Game.App.Content.Spawn("gears/ward")!.Get<Shield>()!);
        field.Game.Frames(10);
        var shield = enemy.Object.GetBelow<Shield>()?.Get<Resilience>();
        Shoot(enemy.Object.Place + new Vector2(0, 1.5f));
        bool holds = false;
        for (int frame = 0; frame < 60; frame++)
        {
            field.Game.Frames(1);
            holds |= shield?.curResilience < shield?.maxResilience;
        }
        Assert.Equal((isHurt, !isHurt), (enemy.health!.curHealth < enemy.health.maxHealth, holds));
    }

    /// It costs a light sword its life to strike these, once; what holds up a barrier lets it through.
    [Theory]
    [InlineData("gears/defense", "DefenseCore", true)]
    [InlineData("gears/slates", "Slate", true)]
    [InlineData("gears/stilts", "Left", true)]
    [InlineData("gears/barrier", "Core", false)]
    public void ASwordIsSpentOnWhatStandsInItsWay(string gear, string struck, bool isSpent)
    {
        using var field = Field.Of($$""" "/Terrain": [ { "Ground": [0,0, 120,0] } ], "/Gears": { "/One": { "is": "{{gear}}", "at": [60, 8] } } """);
        var part = Gear<BaseGearRoot>().Object.Child(struck)!.Get<BaseActor>()!;
        var place = part.getAimPos().AsVector2();
        var sword = Shoot(place);
        for (int frame = 0; frame < 60 && sword.hasInit && sword.Object.Place.X < place.X + 3; frame++) field.Game.Frames(1);
        Assert.Equal(isSpent, !sword.hasInit);
        Assert.Equal(part is not UnderAttackTrigger, part.Object.Components.OfType<Drawable>().Any(static drawn => drawn.Values.Find("_FillPhase") is not null)); // its own side does it no harm
    }

    /// Whatever the switch was doing when the game was paused.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASwitchOutlastsAPause(bool wasHit)
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 120,0] } ],
            "/Gears": { "/Boat": { "is": "gears/platform", "TreadMovementGear": { "initActivate": false }, "/PathNodesRoot": [ { "at": [60, 0] }, { "at": [80, 0] } ], "/MoveTrigger": { "at": [40, 0] } } }
            """);
        var boat = Gear<TreadMovementGear>();
        var trigger = boat.Object.GetBelow<TriggerGear>()!;
        int hits = 0;
        trigger.onTriggerOpen += _ => hits++;
        if (wasHit)
        {
            boat.activateGear();
            trigger.onGearTrigger(); // it closes again by itself
        }
        new EventHelper().fireEventImmediately(CommonEvent.ID.onPauseGame, true);
        field.Game.Frames(5);
        new EventHelper().fireEventImmediately(CommonEvent.ID.onPauseGame, false);
        field.Game.Frames(5);
        Shoot(new(40, 1.5f));
        field.Game.Frames(60);
        Assert.Equal(wasHit ? 1 : 0, hits); // not yet
        if (wasHit) field.Game.Frames(120);
        else boat.activateGear();
        Shoot(new(40, 1.5f));
        field.Game.Frames(60);
        Assert.Equal(wasHit ? 2 : 1, hits);
    }

    [Fact]
    public void WhoeverIsTakenOutOfAZoneLeavesItsShieldThere()
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 120,0] } ], "/Enemies": { "/In": { "is": "enemies/warrior", "at": 40 } }, "/Gears": { "/Guard": { "is": "gears/defense", "at": [40, 0] } }
            """);
        var enemies = GamePlay.instance!.enemyManager;
        field.Game.Frames(60);
        Assert.NotNull(enemies.getEnemySet()[0].Object.GetBelow<Shield>());
        enemies.removeAllEnemy();
        Assert.Null(enemies.generateEnemy(EnemyType.meleeWarrior, new(90, 0))!.Object.GetBelow<Shield>());
    }

    [Fact]
    public void ABarrierFallsWithItsLastCoreAndAGroupWithItsLastTablet()
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 120,0] } ],
            "/Gears": {
              "/Barrier": { "is": "gears/barrier", "at": [40, 0], "/Core 2": { "is": "gears/barrier-core", "at": [5, 5] } },
              "/Tablets": { "is": "gears/slates", "at": [60, 0], "/Other": { "is": "gears/slate", "at": [4, 0] } }
            }
            """);
        var cores = Gear<FieldRoot>().Object.GetAllBelow<FieldCore>();
        cores[0].filterDamage(Blow(60));
        field.Game.Frames(120); // it recovers
        cores[0].filterDamage(Blow(45));
        Assert.True(cores[0].Object.Active);
        cores.ForEach(static core => core.filterDamage(Blow(100)));
        Assert.True(Gear<FieldRoot>().isCompleted);
        field.Game.Frames(70);
        Assert.False(Gear<FieldRoot>().Object.GetBelow<Shield>(withInactive: true)!.isOn);

        var tablets = Gear<SlateRoot>().Object.GetAllBelow<Slate>();
        tablets[0].filterDamage(Blow(500));
        Assert.False(Gear<SlateRoot>().isCompleted);
        tablets[1].filterDamage(Blow(500));
        Assert.True(Gear<SlateRoot>().isCompleted);
    }

    /// Who stands below pays; the ground stops it.
    [Fact]
    public void ABellHurtsWhomItFallsOn()
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 120,0] } ],
            "/Enemies": { "/Below": { "is": "enemies/warrior", "at": 40 } },
            "/Gears": { "/Bell": { "is": "gears/bell", "at": [40, 16] } }
            """);
        Gear<FallGear>().doGearAuto();
        field.Game.Frames(60);
        Assert.Equal(0, GamePlay.instance!.enemyManager.getActorNum());
        Assert.Null(Gear<FallGear>().Object.GetBelow<DamageGear>());
    }

    /// Names of levels end in a number: a message leads as far on as these are apart.
    [Theory]
    [InlineData("Level 3", true)]
    [InlineData("Level 4", false)] // the scene has only this one
    [InlineData("third", false)]
    public void AMessageLeadsFromACrossroadsToAnotherLevel(string message, bool isThere)
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 80,0] } ],
            "/Gears": { "/Cross": { "MazeStone": { "allTriggerInfo": [ { "trigger": "Out" } ], "curLevelName": "Level 3" }, "/Out": "gears/switch" } }
            """);
        Gear<MazeStone>().processLevelMsg(message);
        Assert.Equal(isThere, Gear<MazeStone>().isCompleted);
    }

    /// Who comes again finds it empty.
    [Fact]
    public void AShrineGivesItsSoulOnce()
    {
        using var field = Field.Of(""" "/Terrain": [ { "Ground": [0,0, 80,0] } ], "/Gears": { "/Shrine": { "is": "gears/shrine", "at": [40, 0] } } """);
        int souls = UserDataManager.Instance.TotalSoul;
        for (int visit = 1; visit <= 2; visit++)
        {
            Assert.Equal(visit == 2, Gear<SwordSoulGear>().isCompleted);
            Shoot(new(40, 1.5f));
            field.Game.Frames(80);
            Assert.Equal(souls + 1, UserDataManager.Instance.TotalSoul);
            field.Game.App.Scenes.Load("Field");
            field.Game.Frames(30);
        }
    }

    /// Nobody finds a way over the gap before its stone has risen.
    [Theory]
    [InlineData(false, 10)]
    [InlineData(true, 50)]
    public void AGuideShowsAWay(bool isOpen, float end)
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 20,0] }, { "Ground": [42,0, 80,0] } ],
            "/Gears": { "/Guide": { "is": "gears/guide", "/Switch": { "at": [16, 0] }, "/TerrainBlock": { "at": [31, 0] } } }
            """);
        field.Hero.Object.Place = new(10, 0);
        Gear<MovementGuide>().activateGear();
        if (isOpen) Gear<MovementGuide>().Object.GetBelow<TriggerGear>()!.onGearTrigger();
        Send(50);
        field.Game.Frames(300);
        Assert.Equal(end, field.Hero.Object.Place.X, .01f);
        Assert.Equal(isOpen, field.Game.TakeFaults() == 0);
    }

    /// Neither the player's swords harm the posts nor those that nobody has; with the last of them the floor goes, and whoever stands on it.
    [Fact]
    public void AFloorFallsWithItsPosts()
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 60,0] } ],
            "/Gears": { "/Stilts": { "is": "gears/stilts", "at": [30, 5] } }
            """);
        var terrain = GamePlay.instance!.terrainBlockManager;
        int blocks = terrain.getAllTerrainBlocks().Count;
        field.Hero.Object.Place = new(30, 5);
        var guest = GamePlay.instance.enemyManager.generateEnemy(EnemyType.meleeWarrior, new(31, 5))!;
        foreach (var holder in (Sword.Holder[])[Sword.Holder.None, Sword.Holder.Hero, Sword.Holder.Monster])
            for (int post = -2; post <= 2; post += 4)
            {
                Assert.Equal(blocks, terrain.getAllTerrainBlocks().Count);
                var sword = GamePlay.instance.swordManager.generateSword(SwordType.lightSword, new(30 + post, 2), 0, Team.neutral)!;
                if (holder != Sword.Holder.None) sword.catchDirectly(ControlPower.high, holder);
                sword.setDamage(200, false);
                field.Game.Frames(10);
            }
        Assert.Equal(blocks - 1, terrain.getAllTerrainBlocks().Count);
        field.Game.Frames(90);
        Assert.Equal((0, 0), (MathF.Round(field.Hero.Object.Place.Y, 1), MathF.Round(guest.Object.Place.Y, 1)));
        Assert.Null(field.Game.App.Scenes.Find<UnderAttackBody>());
    }

    /// From A only B can be reached: hits on B and C carry her over both, one on C alone does nothing.
    [Theory]
    [InlineData("C", "A")]
    [InlineData("B C", "C")]
    public void SheLeapsToTheStonesWhoseSwitchesAreHit(string hits, string end)
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 20,0] } ],
            "/Gears": { "/Stones": {
              "is": "gears/stepping-stones",
              "/A": { "is": "gears/stepping-stone", "at": [24, 0], "MovementGroundBody": { "canMoveToGroundArray": ["B"], "isGroundLock": false } },
              "/B": { "is": "gears/stepping-stone", "at": [36, 4], "MovementGroundBody": ["A", "C"] },
              "/C": { "is": "gears/stepping-stone", "at": [48, 0], "MovementGroundBody": ["B"] }
            } }
            """);
        var stones = Gear<MovementGroundRoot>();
        field.Hero.Object.Place = new(10, 0);
        Send(24);
        field.Game.Frames(120);
        stones.activateGear();
        Assert.Equal(2, stones.getWeaknessPoint()!.Count);
        foreach (string name in hits.Split(' ')) stones.Object.Child(name)!.GetBelow<TriggerGear>()!.onGearTrigger();
        field.Game.Frames(240);
        Assert.Equal(end, stones.getCurrentGround()!.Object.Name);
        Assert.Equal(stones.getCurrentGround()!.getGroundStandPos().X, field.Hero.Object.Place.X, .01f);
    }
}

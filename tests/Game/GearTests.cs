namespace Vorlane.Tests;

/// What mechanisms do for the player, and against her.
public sealed class GearTests
{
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
        var cross = Field.Gear<MazeStone>();
        Assert.Equal(2, cross.getWeaknessPoint()!.Count);
        var taken = cross.Object.Child(exit)!;
        taken.Get<TriggerGear>()!.onGearTrigger();
        Assert.All(cross.Object.GetAllInChildren<TriggerGear>(), static trigger => Assert.False(trigger.Get<Collider>()!.Enabled));
        Assert.Equal((scene, level), (GameManager.Instance.NextJumpLevel.SceneName, GameManager.Instance.NextJumpLevel.LevelIndex));
        Assert.Equal(exit == "Left", GameManager.Instance.CheckStoryMark("left"));
        Assert.Equal(exit == "Left" ? 0 : 1, field.Game.TakeFaults());

        if (level > 0) return; // this scene has only one
        var before = GamePlay.instance;
        field.Game.Frames(400);
        Assert.NotSame(before, GamePlay.instance);
        Assert.Equal(level, GameManager.Instance.CurJumpLevel.LevelIndex);
        var words = App.Current.Scenes.FindByName("Cross")!.Child(exit)!.GetInChildren<Text>()!;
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
        static string Shielded() =>
            string.Join(' ', GamePlay.instance!.enemyManager.getEnemySet().Where(static enemy => enemy.Object.GetInChildren<Shield>() is not null));
        field.Game.Frames(60);
        Assert.Equal("In", Shielded());
        var core = Field.Gear<DefenseRoot>().Object.GetInChildren<DefenseCore>()!;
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
    [InlineData("""
        "/Boat": { "is": "gears/platform", "/PathNodesRoot": [ { "at": [40, 0] }, { "at": [60, 0] } ], "/MoveTrigger": { "at": [0, 30] } }
        """, true, false)]
    public void ShieldsCoverWhoeverHasOne(string gear, bool isLent, bool isHurt)
    {
        using var field = Field.Of($$"""
            "/Terrain": [ { "Ground": [0,0, 120,0] } ], "/Enemies": { "/One": { "is": "enemies/dummy", "at": 40 } }, "/Gears": { {{gear}} }
            """);
        var enemy = (BaseEnemy)GamePlay.instance!.enemyManager.getEnemySet()[0];
        if (isLent) enemy.takeDefenseShield(field.Game.App.Content.Spawn("gears/ward")!.Get<Shield>()!);
        field.Game.Frames(10);
        var shield = enemy.Object.GetInChildren<Shield>()?.Get<Resilience>();
        Shoot(enemy.Object.Position2D + new Vector2(0, 1.5f));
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
        using var field = Field.Of($$""" "/Terrain": [ { "Ground": [0,0, 120,0] } ], "/Gears": { "/One": { "is": "{{gear}}", "at": [20, 8] } } """);
        var part = Field.Gear<BaseGearRoot>().Object.Child(struck)!.Get<BaseActor>()!;
        var place = part.getAimPos().AsVector2();
        var sword = Shoot(place);
        for (int frame = 0; frame < 60 && sword.hasInit && sword.Object.Position2D.X < place.X + 3; frame++) field.Game.Frames(1);
        Assert.Equal(isSpent, !sword.hasInit);
        // its own side does it no harm
        Assert.Equal(part is not UnderAttackTrigger,
            part.Object.Components.OfType<Drawable>().Any(static drawn => drawn.Values.Find("_FillPhase") is not null));
    }

    /// Whatever the switch was doing when the game was paused.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASwitchOutlastsAPause(bool wasHit)
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 120,0] } ],
            "/Gears": { "/Boat": { "is": "gears/platform", "TreadMovementGear": { "initActivate": false },
                "/PathNodesRoot": [ { "at": [60, 0] }, { "at": [80, 0] } ], "/MoveTrigger": { "at": [40, 0] } } }
            """);
        var boat = Field.Gear<TreadMovementGear>();
        var trigger = boat.Object.GetInChildren<TriggerGear>()!;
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
            "/Terrain": [ { "Ground": [0,0, 120,0] } ], "/Enemies": { "/In": { "is": "enemies/warrior", "at": 40 } },
            "/Gears": { "/Guard": { "is": "gears/defense", "at": [40, 0] } }
            """);
        var enemies = GamePlay.instance!.enemyManager;
        field.Game.Frames(60);
        Assert.NotNull(enemies.getEnemySet()[0].Object.GetInChildren<Shield>());
        enemies.removeAllEnemy();
        Assert.Null(enemies.generateEnemy(EnemyType.meleeWarrior, new(90, 0))!.Object.GetInChildren<Shield>());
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
        var cores = Field.Gear<FieldRoot>().Object.GetAllInChildren<FieldCore>();
        cores[0].filterDamage(Blow(60));
        field.Game.Frames(120); // it recovers
        cores[0].filterDamage(Blow(41));
        Assert.True(cores[0].Object.Active);
        for (int stroke = 1; stroke <= 4; stroke++) // a slow hand sends one sword every eight seconds
        {
            field.Game.Frames(480);
            cores[1].filterDamage(Blow(34));
        }
        Assert.False(cores[1].Object.Active);
        cores[0].filterDamage(Blow(100));
        Assert.True(Field.Gear<FieldRoot>().isCompleted);
        field.Game.Frames(70);
        Assert.False(Field.Gear<FieldRoot>().Object.GetInChildren<Shield>(withInactive: true)!.isOn);

        var tablets = Field.Gear<SlateRoot>().Object.GetAllInChildren<Slate>();
        tablets[0].filterDamage(Blow(500));
        Assert.False(Field.Gear<SlateRoot>().isCompleted);
        tablets[1].filterDamage(Blow(500));
        Assert.True(Field.Gear<SlateRoot>().isCompleted);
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
        Field.Gear<FallGear>().doGearAuto();
        field.Game.Frames(60);
        Assert.Equal(0, GamePlay.instance!.enemyManager.getActorNum());
        Assert.Null(Field.Gear<FallGear>().Object.GetInChildren<DamageGear>());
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
        Field.Gear<MazeStone>().processLevelMsg(message);
        Assert.Equal(isThere, Field.Gear<MazeStone>().isCompleted);
    }

    /// Who comes again finds it empty, but never one that was emptied before she had its soul: the game may end at any moment.
    [Fact]
    public void AShrineGivesItsSoulOnce()
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 80,0] } ], "/Gears": { "/Shrine": { "is": "gears/shrine", "at": [40, 0] } }
            """);
        int souls = UserDataManager.Instance.TotalSoul;
        new EventHelper().addListener(CommonEvent.ID.OnGetSwordSoul, static _ =>
        {
            Assert.Empty(UserDataManager.Instance.GetUserInfo()!.CacheTriggerGearIDs);
            return false;
        });
        for (int visit = 1; visit <= 2; visit++)
        {
            Assert.Equal(visit == 2, Field.Gear<SwordSoulGear>().isCompleted);
            Shoot(new(40, 1.5f));
            field.Game.Frames(80);
            Assert.Equal(souls + 1, UserDataManager.Instance.TotalSoul);
            field.Game.App.Scenes.Load("Field");
            field.Game.Frames(30);
        }
    }
}

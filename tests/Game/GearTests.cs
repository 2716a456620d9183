namespace Vorlane.Tests;

/// <summary>Tests mechanisms that help the player, or hinder her.</summary>
public sealed class GearTests
{
    // Taking one exit disables the others. Then the level ends, and the next one is where the exit leads.
    [Theory]
    [InlineData("Left", "Field", 1)]
    [InlineData("Right", "Field", 0)] // there is no level of this name
    public void CrossroadsLeadWhereTheChosenExitSays(string exit, string scene, int level)
    {
        using var testLevel = TestLevel.FromJson("""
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
        testLevel.Game.Frames(40);
        var cross = TestLevel.FindGear<MazeStone>();
        Assert.Equal(2, cross.getWeaknessPoint()!.Count);
        var taken = cross.Object.Child(exit)!;
        taken.Get<TriggerGear>()!.onGearTrigger();
        Assert.All(cross.Object.GetAllInChildren<TriggerGear>(), static trigger => Assert.False(trigger.Get<Collider>()!.Enabled));
        Assert.Equal((scene, level), (GameManager.Instance.NextJumpLevel.SceneName, GameManager.Instance.NextJumpLevel.LevelIndex));
        Assert.Equal(exit == "Left", GameManager.Instance.CheckStoryMark("left"));
        Assert.Equal(exit == "Left" ? 0 : 1, testLevel.Game.TakeErrors());

        if (level > 0) return; // the test scene has no second level
        var before = GamePlay.instance;
        testLevel.Game.Frames(400);
        Assert.NotSame(before, GamePlay.instance);
        Assert.Equal(level, GameManager.Instance.CurJumpLevel.LevelIndex);
        var words = App.Current.Scenes.FindByName("Cross")!.Child(exit)!.GetInChildren<Text>()!;
        Assert.Equal(new Color(0x88 / 255f, 0x88 / 255f, 0x88 / 255f), words.Tint); // exits that were taken before are grey
    }

    [Fact]
    public void ScriptContinuesAfterAMechanismThatWasCompletedBefore()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [ { "Ground": [0,0, 80,0] } ],
            "/Gears": { "/Bridge": { "is": "gears/bridge", "at": [60, 0] } },
            "/Script": [ { "DoGearTask": "Bridge" }, { "DoGearTask": "Bridge" }, { "name": "Next", "WaitNextMessageTask": "ready" } ]
            """);
        level.Game.Frames(40);
        Assert.Equal("Next", GamePlay.instance!.taskManager.getCurTask()?.Object.Name);
    }

    static DamageInfo Blow(int damage) => new(Team.playerSide, damage);

    // Enemies have a shield while they are in the zone and its core is intact.
    [Fact]
    public void DefenceZoneShieldsEnemiesUntilItsCoreBreaks()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [ { "Ground": [0,0, 120,0] } ],
            "/Enemies": { "/In": { "is": "enemies/dummy", "at": 40 }, "/Out": { "is": "enemies/dummy", "at": 80 } },
            "/Gears": { "/Guard": { "is": "gears/defense", "at": [40, 0] } }
            """);
        static string Shielded() =>
            string.Join(' ', GamePlay.instance!.enemyManager.getEnemySet().Where(static enemy => enemy.Object.GetInChildren<Shield>() is not null));
        level.Game.Frames(60);
        Assert.Equal("In", Shielded());
        var core = TestLevel.FindGear<DefenseRoot>().Object.GetInChildren<DefenseCore>()!;
        Assert.Equal(0, core.filterDamage(Blow(40) with { team = Team.enemySide }));
        core.filterDamage(Blow(100));
        level.Game.Frames(5);
        Assert.Equal("In", Shielded());
        core.filterDamage(Blow(100));
        level.Game.Frames(5);
        Assert.Equal("", Shielded());
    }

    /// <summary>Shoots one of the player's swords straight at this position, from its left.</summary>
    static Sword Shoot(Vector2 position)
    {
        var sword = GamePlay.instance!.swordManager.generateSword(SwordType.lightSword, position - new Vector2(12, 0), 0, Team.neutral)!;
        sword.catchDirectly(ControlPower.high, Sword.Holder.Hero);
        sword.shoot(position, 1, 0, null);
        return sword;
    }

    // The triggers that notice who is inside a mechanism are no obstacle for swords, so shields protect their owners there as anywhere.
    [Theory]
    [InlineData("", false, true)]
    [InlineData("", true, false)]
    [InlineData(""" "/Guard": { "is": "gears/defense", "at": [40, 0], "/DefenseCore": { "at": [0, 30] } } """, false, false)]
    [InlineData("""
        "/Boat": { "is": "gears/platform", "/PathNodesRoot": [ { "at": [40, 0] }, { "at": [60, 0] } ], "/MoveTrigger": { "at": [0, 30] } }
        """, true, false)]
    public void ShieldProtectsItsOwnerInsideAnyMechanism(string gear, bool isLent, bool isHurt)
    {
        using var level = TestLevel.FromJson($$"""
            "/Terrain": [ { "Ground": [0,0, 120,0] } ], "/Enemies": { "/One": { "is": "enemies/dummy", "at": 40 } }, "/Gears": { {{gear}} }
            """);
        var enemy = (BaseEnemy)GamePlay.instance!.enemyManager.getEnemySet()[0];
        if (isLent) enemy.takeDefenseShield(level.Game.App.Content.Spawn("gears/ward")!.Get<Shield>()!);
        level.Game.Frames(10);
        var shield = enemy.Object.GetInChildren<Shield>()?.Get<Resilience>();
        Shoot(enemy.Object.Position2D + new Vector2(0, 1.5f));
        bool holds = false;
        for (int frame = 0; frame < 60; frame++)
        {
            level.Game.Frames(1);
            holds |= shield?.curResilience < shield?.maxResilience;
        }
        Assert.Equal((isHurt, !isHurt), (enemy.health!.curHealth < enemy.health.maxHealth, holds));
    }

    // Hitting these parts costs a light sword its life. The core of a barrier lets it through.
    [Theory]
    [InlineData("gears/defense", "DefenseCore", true)]
    [InlineData("gears/slates", "Slate", true)]
    [InlineData("gears/stilts", "Left", true)]
    [InlineData("gears/barrier", "Core", false)]
    public void SwordIsSpentOnObstaclesButPassesBarrierCores(string gear, string struck, bool isSpent)
    {
        using var level = TestLevel.FromJson(
            $$""" "/Terrain": [ { "Ground": [0,0, 120,0] } ], "/Gears": { "/One": { "is": "{{gear}}", "at": [20, 8] } } """);
        var part = TestLevel.FindGear<BaseGearRoot>().Object.Child(struck)!.Get<BaseActor>()!;
        var position = part.getAimPos().AsVector2();
        var sword = Shoot(position);
        for (int frame = 0; frame < 60 && sword.hasInit && sword.Object.Position2D.X < position.X + 3; frame++) level.Game.Frames(1);
        Assert.Equal(isSpent, !sword.hasInit);
        // The player's swords do no damage to an UnderAttackTrigger, so it doesn't flash.
        Assert.Equal(part is not UnderAttackTrigger,
            part.Object.Components.OfType<Drawable>().Any(static drawn => drawn.Values.Find("_FillPhase") is not null));
    }

    // The switch may be in any state when the game is paused.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void SwitchStillWorksAfterAPause(bool wasHit)
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [ { "Ground": [0,0, 120,0] } ],
            "/Gears": { "/Boat": { "is": "gears/platform", "TreadMovementGear": { "initActivate": false },
                "/PathNodesRoot": [ { "at": [60, 0] }, { "at": [80, 0] } ], "/MoveTrigger": { "at": [40, 0] } } }
            """);
        var boat = TestLevel.FindGear<TreadMovementGear>();
        var trigger = boat.Object.GetInChildren<TriggerGear>()!;
        int hits = 0;
        trigger.onTriggerOpen += _ => hits++;
        if (wasHit)
        {
            boat.activateGear();
            trigger.onGearTrigger(); // the switch closes again by itself
        }
        new EventHelper().fireEventImmediately(CommonEvent.ID.onPauseGame, true);
        level.Game.Frames(5);
        new EventHelper().fireEventImmediately(CommonEvent.ID.onPauseGame, false);
        level.Game.Frames(5);
        Shoot(new(40, 1.5f));
        level.Game.Frames(60);
        Assert.Equal(wasHit ? 1 : 0, hits); // the switch doesn't react yet
        if (wasHit) level.Game.Frames(120);
        else boat.activateGear();
        Shoot(new(40, 1.5f));
        level.Game.Frames(60);
        Assert.Equal(wasHit ? 2 : 1, hits);
    }

    [Fact]
    public void EnemyRemovedFromADefenceZoneLosesItsShield()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [ { "Ground": [0,0, 120,0] } ], "/Enemies": { "/In": { "is": "enemies/warrior", "at": 40 } },
            "/Gears": { "/Guard": { "is": "gears/defense", "at": [40, 0] } }
            """);
        var enemies = GamePlay.instance!.enemyManager;
        level.Game.Frames(60);
        Assert.NotNull(enemies.getEnemySet()[0].Object.GetInChildren<Shield>());
        enemies.removeAllEnemy();
        Assert.Null(enemies.generateEnemy(EnemyType.meleeWarrior, new(90, 0))!.Object.GetInChildren<Shield>());
    }

    [Fact]
    public void BarrierFallsWithItsLastCoreAndSlateGroupWithItsLastSlate()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [ { "Ground": [0,0, 120,0] } ],
            "/Gears": {
              "/Barrier": { "is": "gears/barrier", "at": [40, 0], "/Core 2": { "is": "gears/barrier-core", "at": [5, 5] } },
              "/Tablets": { "is": "gears/slates", "at": [60, 0], "/Other": { "is": "gears/slate", "at": [4, 0] } }
            }
            """);
        var cores = TestLevel.FindGear<FieldRoot>().Object.GetAllInChildren<FieldCore>();
        cores[0].filterDamage(Blow(60));
        level.Game.Frames(120); // the core regains its health
        cores[0].filterDamage(Blow(41));
        Assert.True(cores[0].Object.Active);
        for (int stroke = 1; stroke <= 4; stroke++) // a slow player hits it once in eight seconds
        {
            level.Game.Frames(480);
            cores[1].filterDamage(Blow(34));
        }
        Assert.False(cores[1].Object.Active);
        cores[0].filterDamage(Blow(100));
        Assert.True(TestLevel.FindGear<FieldRoot>().isCompleted);
        level.Game.Frames(70);
        Assert.False(TestLevel.FindGear<FieldRoot>().Object.GetInChildren<Shield>(withInactive: true)!.isOn);

        var tablets = TestLevel.FindGear<SlateRoot>().Object.GetAllInChildren<Slate>();
        tablets[0].filterDamage(Blow(500));
        Assert.False(TestLevel.FindGear<SlateRoot>().isCompleted);
        tablets[1].filterDamage(Blow(500));
        Assert.True(TestLevel.FindGear<SlateRoot>().isCompleted);
    }

    // The bell hurts whoever stands below, and stops at the ground.
    [Fact]
    public void FallingBellKillsWhoeverStandsBelow()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [ { "Ground": [0,0, 120,0] } ],
            "/Enemies": { "/Below": { "is": "enemies/warrior", "at": 40 } },
            "/Gears": { "/Bell": { "is": "gears/bell", "at": [40, 16] } }
            """);
        TestLevel.FindGear<FallGear>().doGearAuto();
        level.Game.Frames(60);
        Assert.Equal(0, GamePlay.instance!.enemyManager.getActorNum());
        Assert.Null(TestLevel.FindGear<FallGear>().Object.GetInChildren<DamageGear>());
    }

    // Names of levels end in a number. The message leads as many levels ahead as these numbers differ.
    [Theory]
    [InlineData("Level 3", true)]
    [InlineData("Level 4", false)] // the scene has no other level
    [InlineData("third", false)]
    public void CrossroadsMessageLeadsToTheNumberedLevel(string message, bool isThere)
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [ { "Ground": [0,0, 80,0] } ],
            "/Gears": { "/Cross": { "MazeStone": { "allTriggerInfo": [ { "trigger": "Out" } ], "curLevelName": "Level 3" }, "/Out": "gears/switch" } }
            """);
        TestLevel.FindGear<MazeStone>().processLevelMsg(message);
        Assert.Equal(isThere, TestLevel.FindGear<MazeStone>().isCompleted);
    }

    // On a second visit the shrine is empty. But it isn't saved as empty before the hero has its soul, since the game may end at any
    // moment.
    [Fact]
    public void ShrineGivesItsSoulOnlyOnce()
    {
        using var level = TestLevel.FromJson("""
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
            Assert.Equal(visit == 2, TestLevel.FindGear<SwordSoulGear>().isCompleted);
            Shoot(new(40, 1.5f));
            level.Game.Frames(80);
            Assert.Equal(souls + 1, UserDataManager.Instance.TotalSoul);
            level.Game.App.Scenes.Load("Field");
            level.Game.Frames(30);
        }
    }
}

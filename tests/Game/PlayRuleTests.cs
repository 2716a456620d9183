using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// <summary>Tests what players rely on in every level.</summary>
public sealed class PlayRuleTests
{
    static UserDataManager Data => UserDataManager.Instance;
    static GamePlay Game => GamePlay.instance!;

    [Fact]
    public void NewPlaythroughResetsAllSwitches()
    {
        using var level = new TestLevel("0,0, 60,0");
        Data.CacheTriggerGearID(7);
        Data.StartNextGame();
        Assert.False(Data.CheckTriggerGearID(7));
    }

    [Fact]
    public void HeroDamageIsHalvedInTheSecondPlaythrough()
    {
        using var level = new TestLevel("0,0, 60,0");
        float power = Data.GetHeroPowerScale();
        Data.StartNextGame();
        Assert.Equal(power / 2, Data.GetHeroPowerScale());
    }

    [Fact]
    public void CollectedSoulIsSavedAtOnce()
    {
        using var level = new TestLevel("0,0, 60,0");
        Data.SwordSoul = 3;
        Data.AddSwordSoul();
        Data.Load();
        Assert.Equal(4, Data.SwordSoul);
    }

    [Theory]
    [InlineData("""{ "GenerateAndKillEnemyTask": { "enemyType": "meleeWarrior", "generatePosArray": [40, 50] } }""")]
    [InlineData("""{ "GenerateEnemyTask": { "enemyType": "meleeWarrior", "generatePosArray": [40, 50] } }, "KillAllEnemyTask" """)]
    public void LevelScriptWaitsForEveryEnemyOfAWave(string wave)
    {
        using var level = TestLevel.FromJson($$"""
            "/Terrain": { "/Road": { "Ground": [0,0, 90,0] } }, "/Script": [ {{wave}}, { "name": "End", "Standby": {} } ]
            """);
        level.Game.Frames(60);
        string now() => Game.taskManager.getCurTask()!.Object.Name;
        for (int left = 2; left > 0; left--)
        {
            Assert.NotEqual("End", now());
            ((BaseEnemy)Game.enemyManager.getEnemySet()[0]).filterDamage(new(Team.playerSide, 99999));
            level.Game.Frames(200);
        }
        Assert.Equal("End", now());
    }

    [Fact]
    public void WaitingEnemyComesDownWhenItIsNotAttacked()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": { "/Road": { "Ground": [0,0, 90,0] }, "/Ledge": { "Ground": { "line": [40,4, 50,4], "depth": 1.4 } } },
            "/Enemies": { "/Watch": { "is": "enemies/warrior", "at": ["Ledge", 5] } },
            "/Script": [ { "KillAllEnemyTask": { "patience": 6 } } ]
            """);
        var watch = Game.enemyManager.getEnemySet()[0].Object;
        level.Game.Frames(5 * 60);
        Assert.Equal(4, watch.Position2D.Y);
        level.Game.Frames(20 * 60);
        Assert.Equal(0, watch.Position2D.Y);
    }

    [Fact]
    public void ReusedEnemyFollowsTheBeatAgainAfterAScriptedOne()
    {
        using var level = new TestLevel("0,0, 60,0");
        var led = (Drummer)Game.enemyManager.generateEnemy(EnemyType.Drummer, new(30, 0))!;
        led.setOnTurnEnable(false);
        led.filterDamage(new(Team.playerSide, 99999));
        level.Game.Frames(200);
        var next = (Drummer)Game.enemyManager.generateEnemy(EnemyType.Drummer, new(30, 0))!;
        level.Game.Frames(60);
        string before = next.fsm!.getStateName();
        for (int i = 0; i < 3 && next.fsm!.getStateName() == before; i++)
        {
            Game.enemyManager.onTurn();
            level.Game.Frames(10);
        }
        Assert.True(ReferenceEquals(led, next));
        Assert.NotEqual(before, next.fsm!.getStateName());
    }

    // The swords are so fast that they could pass a shield within one step of the simulation.
    [Fact]
    public void FastSwordsNeverPassThroughAShield()
    {
        using var level = new TestLevel(["0,0, 90,0"], ("templates/shield", """
            { "/Shield": { "Shield": { "maxHealth": 100000, "curTeam": "enemySide" }, "Resilience": {},
                "BoxCollider": { "size": [0.3, 6], "isTrigger": true }, "CollideAbility": "shield" } }
            """));
        var enemy = Game.enemyManager.generateEnemy(EnemyType.meleeWarrior, new(41.2f, 0))!;
        var shield = level.Game.App.Content.Spawn("shield")!.Children[0].Get<Shield>()!;
        enemy.takeDefenseShield(shield);
        shield.Object.Position2D = new(39.9f, 2);
        level.Game.Frames(60);
        int full = enemy.health!.curHealth, hits = 0;
        for (int i = 0; i < 24; i++)
        {
            var sword = Game.swordManager.generateSword(SwordType.lightSword, new(30 + i * .13f, 1.6f), 0, Team.neutral)!;
            sword.catchDirectly(ControlPower.middle, Sword.Holder.Hero);
            sword.setShootParam(90, 900);
            sword.shoot(new(44, 1.6f), 1, 0, null);
            int before = enemy.health!.curHealth;
            level.Game.Frames(60);
            if (enemy.health!.curHealth < before) hits++;
        }
        Assert.True(hits == 0, $"{hits} of 24 swords passed the shield, health {enemy.health!.curHealth} of {full}");
    }

    // The enemy is hidden as soon as its ink splashes, even if it was still appearing. Reused from the pool, it is visible again.
    [Fact]
    public void DyingEnemyIsHiddenAndTheReusedOneVisible()
    {
        using var level = new TestLevel("0,0, 60,0");
        var enemy = Game.enemyManager.generateEnemy(EnemyType.meleeWarrior, new(40, 0))!;
        var figure = enemy.Object.GetInChildren<Figure>()!;
        enemy.Appear();
        level.Game.Frames(24); // while the enemy is still appearing
        enemy.filterDamage(new(Team.playerSide, 99999));
        level.Game.Frames(2);
        int fallen = 0;
        for (; enemy.Object.Active; fallen++)
        {
            Assert.True(figure.IsHidden);
            level.Game.Frames(1);
        }
        Assert.InRange(fallen, 10, 60);
        level.Game.Frames(3);
        Assert.Same(enemy, Game.enemyManager.generateEnemy(EnemyType.meleeWarrior, new(40, 0)));
        level.Game.Frames(60);
        Assert.Equal((false, 0), (figure.IsHidden, figure.Fill.A));
    }

    // While a figure has shader values of its own, it is rendered into a texture first. That would be too slow for all its life.
    [Fact]
    public void SpawnedEnemyIsDrawnWithoutExtraPassesAfterItsEntrance()
    {
        using var level = new TestLevel("0,5, 60,5");
        var enemy = Game.enemyManager.generateEnemy(EnemyType.meleeWarrior, new(40, 5))!;
        enemy.Appear();
        Assert.False(IsPlainAfter(10));
        Assert.True(IsPlainAfter(60));

        bool IsPlainAfter(int frames)
        {
            level.Game.Frames(frames);
            return enemy.Object.GetInChildren<Figure>()!.Values.MatchesDefaults(level.Game.App.Graphics.EffectsDefaults);
        }
    }

    // A level ends through such events, so an exception in one listener must not keep them from the others.
    [Fact]
    public void ExceptionInAnEventListenerDoesNotStopTheLevel()
    {
        using var level = new TestLevel("0,0, 60,0");
        var ear = new EventHelper();
        ear.addListener(ID.onCyclicMoveBegan, static _ => throw new InvalidOperationException("on purpose"));
        ear.fireEvent(ID.onCyclicMoveBegan);
        ear.fireEvent(ID.onHeroDieReq, HeroDeathType.Bullet);
        level.Game.Frames(200);
        Assert.Equal((1, false), (level.Game.TakeErrors(), Game.hero!.hasInit));
    }

    [Fact]
    public void SettingsOfOneEnemyDoNotAffectOthers()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": { "/Road": { "Ground": [0,0, 90,0] } },
            "/Enemies": { "/Jar": { "is": "enemies/jar", "at": 60,
                "Winejar": { "mainConfig": { "IsDeathSummon": true, "SummonEnemyTypes": ["Jumpbug"] } } } }
            """);
        Fell();
        Assert.Single(Game.enemyManager.getEnemySet());
        Fell();
        Game.enemyManager.generateEnemy(EnemyType.Winejar, new(46, 0));
        level.Game.Frames(60);
        Fell();
        Assert.Empty(Game.enemyManager.getEnemySet());

        void Fell()
        {
            ((BaseEnemy)Game.enemyManager.getEnemySet()[0]).filterDamage(new(Team.playerSide, 99999));
            level.Game.Frames(400);
        }
    }

    // Options apply at once, as long as they are switched on. Opening their page changes nothing, and the first choice in each row is the
    // normal game.
    [Fact]
    public void AssistOptionsApplyOnlyWhileSwitchedOn()
    {
        using var level = new TestLevel("0,0, 60,0");
        var usual = Rules();
        Data.SettingConfig.OnTurnDurationLevel = 3; // as version 1.0 has saved it
        UIPanelManager.Instance.Push(UIPanelType.CustomHelp);
        level.Game.Frames(30);
        var rows = UIPanelManager.Instance.Get(UIPanelType.CustomHelp)!.Object.GetAllInChildren<ToggleGroup>();
        Assert.Equal(usual, Rules());
        Assert.Equal(0, rows[1].SelectedIndex);
        rows[0].SelectedIndex = 0;
        Assert.Equal(usual, Rules());
        for (int i = 1; i < rows.Count; i++) // each row changes a rule of its own
        {
            rows[i].SelectedIndex = 2;
            var (beat, pace, enemies, hero) = Rules();
            Assert.Equal((true, i > 1, i > 2), (beat > usual.Beat && pace > usual.Pace, enemies < usual.Enemies, hero > usual.Hero));
        }
        var helped = Rules();
        Data.SetDifficulty(Data.GetUserInfo()!.gameDiffLevel); // sets the beat again, as each level does
        Assert.Equal(helped, Rules());
        rows[0].SelectedIndex = 1;
        Assert.Equal(usual, Rules());

        static (float Beat, float Pace, float Enemies, float Hero) Rules() =>
            (Game.metronome.getRoundTime(), Data.OnTurnDurationScale(), Data.GetEnemyDamageScale(), Data.GetHeroPowerScale());
    }

    [Fact]
    public void EachDifficultyIsHarderInEveryRule()
    {
        using var level = new TestLevel("0,0, 60,0");
        float[][] steps = [.. Enum.GetValues<UserDataManager.DiffLevel>().Select(Rules)];
        for (int i = 1; i < steps.Length; i++) Assert.All(steps[i].Zip(steps[i - 1]), static rule => Assert.True(rule.First > rule.Second));

        static float[] Rules(UserDataManager.DiffLevel step)
        {
            Data.SetDifficulty(step);
            return [Data.GetEnemyDamageScale(), Data.GetEnemyShootWeaponScale(), Data.GetEnemySkillSpeedScale(), Data.OnGearSpeedScale(),
                1 / Data.OnTurnDurationScale(), 1 / Data.GetHeroPowerScale()];
        }
    }
}

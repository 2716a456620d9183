using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// What players rely on in every level, whatever it is made of.
public sealed class PlayRuleTests
{
    static UserDataManager Data => UserDataManager.Instance;
    static GamePlay Game => GamePlay.instance!;

    [Fact]
    public void ANewRoundBeginsWithAllSwitchesUntouched()
    {
        using var field = new Field("0,0, 60,0");
        Data.CacheTriggerGearID(7);
        Data.StartNextGame();
        Assert.False(Data.CheckTriggerGearID(7));
    }

    [Fact]
    public void InTheSecondRoundSwordsDoHalfTheHarm()
    {
        using var field = new Field("0,0, 60,0");
        float power = Data.GetHeroPowerScale();
        Data.StartNextGame();
        Assert.Equal(power / 2, Data.GetHeroPowerScale());
    }

    [Fact]
    public void ASoulIsOnTheDiskAsSoonAsItIsHers()
    {
        using var field = new Field("0,0, 60,0");
        Data.SwordSoul = 3;
        Data.AddSwordSoul();
        Data.Load();
        Assert.Equal(4, Data.SwordSoul);
    }

    [Theory]
    [InlineData("""{ "GenerateAndKillEnemyTask": { "enemyType": "meleeWarrior", "generatePosArray": [40, 50] } }""")]
    [InlineData("""{ "GenerateEnemyTask": { "enemyType": "meleeWarrior", "generatePosArray": [40, 50] } }, "KillAllEnemyTask" """)]
    public void TheScriptWaitsForEachOfAGroup(string wave)
    {
        using var field = Field.Of($$"""
            "/Terrain": { "/Road": { "Ground": [0,0, 90,0] } }, "/Script": [ {{wave}}, { "name": "End", "Standby": {} } ]
            """);
        field.Game.Frames(60);
        string now() => Game.taskManager.getCurTask()!.Object.Name;
        for (int left = 2; left > 0; left--)
        {
            Assert.NotEqual("End", now());
            ((BaseEnemy)Game.enemyManager.getEnemySet()[0]).filterDamage(new(Team.playerSide, 99999));
            field.Game.Frames(200);
        }
        Assert.Equal("End", now());
    }

    [Fact]
    public void WhoKeepsWatchComesDownWhenNobodySendsHimASword()
    {
        using var field = Field.Of("""
            "/Terrain": { "/Road": { "Ground": [0,0, 90,0] }, "/Ledge": { "Ground": { "line": [40,4, 50,4], "depth": 1.4 } } },
            "/Enemies": { "/Watch": { "is": "enemies/warrior", "at": ["Ledge", 5] } },
            "/Script": [ { "KillAllEnemyTask": { "patience": 6 } } ]
            """);
        var watch = Game.enemyManager.getEnemySet()[0].Object;
        field.Game.Frames(5 * 60);
        Assert.Equal(4, watch.Position2D.Y);
        field.Game.Frames(20 * 60);
        Assert.Equal(0, watch.Position2D.Y);
    }

    [Fact]
    public void WhoComesAfterALedOneHearsTheBeatAgain()
    {
        using var field = new Field("0,0, 60,0");
        var led = (Drummer)Game.enemyManager.generateEnemy(EnemyType.Drummer, new(30, 0))!;
        led.setOnTurnEnable(false);
        led.filterDamage(new(Team.playerSide, 99999));
        field.Game.Frames(200);
        var next = (Drummer)Game.enemyManager.generateEnemy(EnemyType.Drummer, new(30, 0))!;
        field.Game.Frames(60);
        string before = next.fsm!.getStateName();
        for (int i = 0; i < 3 && next.fsm!.getStateName() == before; i++)
        {
            Game.enemyManager.onTurn();
            field.Game.Frames(10);
        }
        Assert.True(ReferenceEquals(led, next));
        Assert.NotEqual(before, next.fsm!.getStateName());
    }

    /// However fast they come.
    [Fact]
    public void NoSwordReachesThroughAShield()
    {
        using var field = new Field(["0,0, 90,0"], ("templates/shield", """
            { "/Shield": { "Shield": { "maxHealth": 100000, "curTeam": "enemySide" }, "Resilience": {},
                "BoxCollider": { "size": [0.3, 6], "isTrigger": true }, "CollideAbility": "shield" } }
            """));
        var enemy = Game.enemyManager.generateEnemy(EnemyType.meleeWarrior, new(41.2f, 0))!;
        var shield = field.Game.App.Content.Spawn("shield")!.Children[0].Get<Shield>()!;
        enemy.takeDefenseShield(shield);
        shield.Object.Position2D = new(39.9f, 2);
        field.Game.Frames(60);
        int full = enemy.health!.curHealth, hits = 0;
        for (int i = 0; i < 24; i++)
        {
            var sword = Game.swordManager.generateSword(SwordType.lightSword, new(30 + i * .13f, 1.6f), 0, Team.neutral)!;
            sword.catchDirectly(ControlPower.middle, Sword.Holder.Hero);
            sword.setShootParam(90, 900);
            sword.shoot(new(44, 1.6f), 1, 0, null);
            int before = enemy.health!.curHealth;
            field.Game.Frames(60);
            if (enemy.health!.curHealth < before) hits++;
        }
        Assert.True(hits == 0, $"{hits} of 24 went through, health {enemy.health!.curHealth} of {full}");
    }

    /// By then his ink is in the air, also if that of which he comes still rises. The next one comes out of the same pool.
    [Fact]
    public void WhoeverFallsIsSeenNoMoreAndWhoComesNextIs()
    {
        using var field = new Field("0,0, 60,0");
        var enemy = Game.enemyManager.generateEnemy(EnemyType.meleeWarrior, new(40, 0))!;
        var figure = enemy.Object.GetInChildren<Figure>()!;
        enemy.Appear();
        field.Game.Frames(24); // he would stand there before he is gone
        enemy.filterDamage(new(Team.playerSide, 99999));
        field.Game.Frames(2);
        int fallen = 0;
        for (; enemy.Object.Active; fallen++)
        {
            Assert.True(figure.IsHidden);
            field.Game.Frames(1);
        }
        Assert.InRange(fallen, 10, 60);
        field.Game.Frames(3);
        Assert.Same(enemy, Game.enemyManager.generateEnemy(EnemyType.meleeWarrior, new(40, 0)));
        field.Game.Frames(60);
        Assert.Equal((false, 0), (figure.IsHidden, figure.Fill.A));
    }

    /// While he has values of his own he is painted aside first: that would be dear for as long as he lives.
    [Fact]
    public void WhoeverHasComeIsDrawnPlainly()
    {
        using var field = new Field("0,5, 60,5");
        var enemy = Game.enemyManager.generateEnemy(EnemyType.meleeWarrior, new(40, 5))!;
        enemy.Appear();
        Assert.False(IsPlainAfter(10));
        Assert.True(IsPlainAfter(60));

        bool IsPlainAfter(int frames)
        {
            field.Game.Frames(frames);
            return enemy.Object.GetInChildren<Figure>()!.Values.MatchDefaults(field.Game.App.Graphics.EffectsStart);
        }
    }

    /// Or the level would never end.
    [Fact]
    public void AFaultInOneHearerCostsTheOthersNothing()
    {
        using var field = new Field("0,0, 60,0");
        var ear = new EventHelper();
        ear.addListener(ID.onCyclicMoveBegan, static _ => throw new InvalidOperationException("on purpose"));
        ear.fireEvent(ID.onCyclicMoveBegan);
        ear.fireEvent(ID.onHeroDieReq, HeroDeathType.Bullet);
        field.Game.Frames(200);
        Assert.Equal((1, false), (field.Game.TakeFaults(), Game.hero!.hasInit));
    }

    [Fact]
    public void WhatALevelHasChangedOnOneEnemyNoOtherHas()
    {
        using var field = Field.Of("""
            "/Terrain": { "/Road": { "Ground": [0,0, 90,0] } },
            "/Enemies": { "/Jar": { "is": "enemies/jar", "at": 60,
                "Winejar": { "mainConfig": { "IsDeathSummon": true, "SummonEnemyTypes": ["Jumpbug"] } } } }
            """);
        Fell();
        Assert.Single(Game.enemyManager.getEnemySet());
        Fell();
        Game.enemyManager.generateEnemy(EnemyType.Winejar, new(46, 0));
        field.Game.Frames(60);
        Fell();
        Assert.Empty(Game.enemyManager.getEnemySet());

        void Fell()
        {
            ((BaseEnemy)Game.enemyManager.getEnemySet()[0]).filterDamage(new(Team.playerSide, 99999));
            field.Game.Frames(400);
        }
    }

    /// At once, as long as it is on. Who only looks at its page changes nothing, and the first choice of each row is the game as it is.
    [Fact]
    public void HelpHelpsWhoHasChosenIt()
    {
        using var field = new Field("0,0, 60,0");
        var usual = Rules();
        Data.SettingConfig.OnTurnDurationLevel = 3; // of version 1.0
        UIPanelManager.Instance.Push(UIPanelType.CustomHelp);
        field.Game.Frames(30);
        var rows = UIPanelManager.Instance.Get(UIPanelType.CustomHelp)!.Object.GetAllInChildren<ToggleGroup>();
        Assert.Equal(usual, Rules());
        Assert.Equal(0, rows[1].Chosen);
        rows[0].Chosen = 0;
        Assert.Equal(usual, Rules());
        for (int i = 1; i < rows.Count; i++) // each sees to its own rule
        {
            rows[i].Chosen = 2;
            var (beat, pace, enemies, hero) = Rules();
            Assert.Equal((true, i > 1, i > 2), (beat > usual.Beat && pace > usual.Pace, enemies < usual.Enemies, hero > usual.Hero));
        }
        var helped = Rules();
        Data.SetDifficulty(Data.GetUserInfo()!.gameDiffLevel); // sets the beat anew, as each level does
        Assert.Equal(helped, Rules());
        rows[0].Chosen = 1;
        Assert.Equal(usual, Rules());

        static (float Beat, float Pace, float Enemies, float Hero) Rules() =>
            (Game.metronome.getRoundTime(), Data.OnTurnDurationScale(), Data.GetEnemyDamageScale(), Data.GetHeroPowerScale());
    }

    [Fact]
    public void EachStepOfDifficultyIsHarderInEveryWay()
    {
        using var field = new Field("0,0, 60,0");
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

namespace Vorlane.Tests;

/// <summary>Tests enemies that the script of a level controls: they attack when it says so, and ignore the beat.</summary>
public sealed class ScriptedEnemyTests
{
    // Without a given target the mark follows the hero.
    [Fact]
    public void ScriptedDarkGeneralAimsAtTheMovingHero()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [{ "Ground": [0,0, 90,0] }],
            "/Enemies": { "/One": { "is": "enemies/general", "at": [30, 0] } },
            "/Cast": { "/Lead": { "LurkerDemonizeDirect": { "lurker": "One", "waitTime": 2 } } },
            "/Script": [ { "DirectorTask": ["Lead.shootTask"] }, { "Standby": {} } ]
            """);
        var hero = GamePlay.instance!.hero!;
        level.Game.Frames(60);
        hero.Object.Position2D = new(70, 0);
        int health = hero.curHealth;
        level.Game.Frames(180);
        Assert.True(hero.curHealth < health);
    }

    // An enemy that takes the place of a dead one doesn't follow the script.
    [Theory]
    [InlineData("thrower", "ThrowerDirector", "\"thrower\": \"One\", \"shootAim\": \"Aim\", \"waitTime\": 1, \"loopShootTime\": 2.5", "shootTask",
        typeof(Thrower), "throw")]
    [InlineData("jar", "WinejarDirector", "\"winejar\": \"One\", \"loopTime\": 4", "atkTask", typeof(Winejar), "strike")]
    [InlineData("drummer", "DrummerDirect", "\"drummer\": \"One\", \"loopAtkTime\": 2", "shootTask", typeof(Drummer), "strike")]
    [InlineData("lurker", "LurkerDirector", "\"lurker\": \"One\", \"shootAim\": \"Aim\", \"waitTime\": 2", "shootTask", typeof(Lurker), "strike")]
    [InlineData("general", "LurkerDemonizeDirect", "\"lurker\": \"One\", \"shootAim\": \"Aim\", \"waitTime\": 3, \"isLoop\": true", "shootTask",
        typeof(LurkerDemonize), "strike")]
    [InlineData("flyer", "FlyerDirector", "\"flyer\": \"One\", \"shootAim\": \"Aim\", \"waitTime\": 2, \"movePos\": [\"Aim\"], \"moveTime\": [1]",
        "moveShootTask", typeof(RangedFlyer), "3.attack")]
    public void ScriptedEnemyAttacksOnScheduleNotOnTheBeat(string template, string director, string fields, string step, Type family, string strike)
    {
        using var level = TestLevel.FromJson($$"""
            "/Terrain": [{ "Ground": [0,0, 60,0] }],
            "/Enemies": { "/One": { "is": "enemies/{{template}}", "at": [30, 0] } },
            "/Cast": { "/Lead": { "{{director}}": { {{fields}} } }, "/Aim": { "at": [20, 0] } },
            "/Script": [ { "DirectorTask": ["Lead.{{step}}"] }, { "Standby": {} } ]
            """);
        var enemy = (BaseEnemy)GamePlay.instance!.enemyManager.getEnemySet().Single(one => one.GetType() == family);
        var figure = enemy.Object.GetInChildren<Figure>()!;
        Assert.Equal(1, StrikesIn(170));
        enemy.filterDamage(new(Team.playerSide, 9999));
        while (enemy.hasInit) level.Game.Frames(1);
        GamePlay.instance.metronome.pause();
        figure = GamePlay.instance.enemyManager.generateEnemy(enemy.getType(), new(30, 0))!.Object.GetInChildren<Figure>()!;
        Assert.Equal(0, StrikesIn(240, beats: false));

        int StrikesIn(int frames, bool beats = true)
        {
            int strikes = 0, marked = -99;
            string before = "";
            for (int i = 0; i < frames; i++)
            {
                if (beats && i % 50 == 49) GamePlay.instance!.enemyManager.onTurn();
                level.Game.Frames(1);
                string now = figure.Playing()?.Clip ?? "";
                if (now == strike && before != strike)
                {
                    strikes++;
                    Assert.InRange(i - marked, 1, 60); // the telegraph was shown shortly before
                }
                before = now;
                if (enemy.Object.GetInChildren<StatusBar>() is not null) marked = i;
            }
            return strikes;
        }
    }

    [Fact]
    public void HunterDogTelegraphsEachBite()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [{ "Ground": [0,0, 90,0] }], "/Enemies": { "/One": { "is": "enemies/dog-hunter", "at": [40, 0] } }
            """);
        level.Hero.Object.Position2D = new(30, 0);
        var body = GamePlay.instance!.enemyManager.getEnemySet()[0].Object;
        int bites = 0, marked = -99;
        for (int i = 0, health = level.Hero.curHealth; i < 400; i++)
        {
            level.Game.Frames(1);
            if (body.GetInChildren<StatusBar>() is not null) marked = i;
            if (level.Hero.curHealth == health) continue;
            health = level.Hero.curHealth;
            bites++;
            Assert.InRange(i - marked, 1, 30);
        }
        Assert.InRange(bites, 2, 20);
    }

    // Players can break a boulder that is lifted before the throw. If they do so during the telegraph, none is thrown.
    [Fact]
    public void ScriptedStoneRollerLiftsABoulderBeforeEachThrow()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [{ "Ground": [0,0, 90,0] }],
            "/Enemies": { "/One": { "is": "enemies/roller", "at": [60, 0] } },
            "/Cast": { "/Lead": { "RollingStoneDirector": { "rolling": "One", "waitTime": 2 } } },
            "/Script": [ { "name": "Step", "DirectorTask": [] }, { "Standby": {} } ]
            """);
        var game = GamePlay.instance!;
        var (lead, step) = (level.Game.App.Scenes.Find<RollingStoneDirector>()!, level.Game.App.Scenes.FindByName("Step")!.Get<DirectorTask>()!);
        var enemy = (RollingStoneEnemy)game.enemyManager.getEnemySet()[0];
        var thrown = new HashSet<BaseActor>();
        List<bool> lifted = [];
        bool held = false;
        for (int i = 0; i < 900; i++)
        {
            if (i % 300 == 0) lead.shootTask(step);
            level.Game.Frames(1);
            if (i == 670) enemy.Object.GetInChildren<Shield>()!.filterDamage(new(Team.playerSide, 9999));
            foreach (var stone in game.enemyWeaponManager.GetEnemyWeaponSet())
                if (stone is WeaponRollingStone && thrown.Add(stone)) lifted.Add(held);
            held = enemy.HasShield();
        }
        Assert.Equal([true, true], lifted);
    }
}

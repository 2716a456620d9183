namespace Vorlane.Tests;

/// A level may lead enemies: then they strike when it wants them to, and the beat means nothing to them.
public sealed class LedEnemyTests
{
    /// Without a place to strike at his mark goes where she goes.
    [Fact]
    public void TheMarkOfADarkGeneralFollowsHer()
    {
        using var field = Field.Of("""
            "/Terrain": [{ "Ground": [0,0, 90,0] }],
            "/Enemies": { "/One": { "is": "enemies/general", "at": [30, 0] } },
            "/Cast": { "/Lead": { "LurkerDemonizeDirect": { "lurker": "One", "waitTime": 2 } } },
            "/Script": [ { "DirectorTask": ["Lead.shootTask"] }, { "Standby": {} } ]
            """);
        var hero = GamePlay.instance!.hero!;
        field.Game.Frames(60);
        hero.Object.Place = new(70, 0);
        int health = hero.curHealth;
        field.Game.Frames(180);
        Assert.True(hero.curHealth < health);
    }

    [Theory]
    [InlineData("jar", "WinejarDirector", "\"winejar\": \"One\", \"loopTime\": 4", "atkTask", typeof(Winejar), "strike")]
    [InlineData("drummer", "DrummerDirect", "\"drummer\": \"One\", \"loopAtkTime\": 2", "shootTask", typeof(Drummer), "strike")]
    [InlineData("lurker", "LurkerDirector", "\"lurker\": \"One\", \"shootAim\": \"Aim\", \"waitTime\": 2", "shootTask", typeof(Lurker), "strike")]
    [InlineData("general", "LurkerDemonizeDirect", "\"lurker\": \"One\", \"shootAim\": \"Aim\", \"waitTime\": 3, \"isLoop\": true", "shootTask", typeof(LurkerDemonize), "strike")]
    [InlineData("flyer", "FlyerDirector", "\"flyer\": \"One\", \"shootAim\": \"Aim\", \"waitTime\": 2, \"movePos\": [\"Aim\"], \"moveTime\": [1]", "moveShootTask", typeof(RangedFlyer), "3.attack")]
    public void ItStrikesInTheTimeOfTheLevel(string template, string director, string fields, string step, Type family, string strike)
    {
        using var field = Field.Of($$"""
            "/Terrain": [{ "Ground": [0,0, 60,0] }],
            "/Enemies": { "/One": { "is": "enemies/{{template}}", "at": [30, 0] } },
            "/Cast": { "/Lead": { "{{director}}": { {{fields}} } }, "/Aim": { "at": [20, 0] } },
            "/Script": [ { "DirectorTask": ["Lead.{{step}}"] }, { "Standby": {} } ]
            """);
        var enemy = (BaseEnemy)GamePlay.instance!.enemyManager.getEnemySet().Single(one => one.GetType() == family);
        var figure = enemy.Object.GetBelow<Figure>()!;
        Assert.Equal(1, StrikesIn(170));
        enemy.filterDamage(new(Team.playerSide, 9999));
        field.Game.Frames(60);
        Assert.False(enemy.hasInit);
        Assert.Equal(0, StrikesIn(240));

        int StrikesIn(int frames)
        {
            int strikes = 0;
            string before = "";
            for (int i = 0; i < frames; i++)
            {
                if (i % 50 == 0) GamePlay.instance!.enemyManager.onTurn();
                field.Game.Frames(1);
                string now = figure.Playing()?.Clip ?? "";
                if (now == strike && before != strike) strikes++;
                before = now;
            }
            return strikes;
        }
    }
}

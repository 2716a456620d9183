namespace Vorlane.Tests;

/// <summary>Tests that grass bends in the direction of whatever passes through it, and stands up again.</summary>
public sealed class GrassTests
{
    static (float Lowest, float Highest, float End) Watch(TestLevel level, int frames)
    {
        var reed = level.Game.App.Scenes.Find<Reed>()!;
        float lowest = 0, highest = 0;
        for (int i = 0; i < frames; i++)
        {
            level.Game.Frames(1);
            (lowest, highest) = (Math.Min(lowest, reed.lean), Math.Max(highest, reed.lean));
        }
        return (lowest, highest, reed.lean);
    }

    [Theory]
    [InlineData(20, 1)]
    [InlineData(-20, -1)]
    public void GrassBendsWithPassingSwords(float speed, int side)
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": { "/Road": { "Ground": [0,0, 80,0] } }, "/Environment": { "/Tuft": { "is": "props/reeds", "at": 30 } }
            """);
        var sword = GamePlay.instance!.swordManager.generateSword(SwordType.virtualSword, new(30 - side * 6, 1.2f), 0, Team.playerSide)!;
        sword.setMaxSpeed(40);
        sword.setSpeed(new(speed, 0));
        var (lowest, highest, end) = Watch(level, 500);
        Assert.InRange(side > 0 ? highest : -lowest, .15f, 1);
        Assert.InRange(side > 0 ? -lowest : highest, 0, .05f);
        Assert.Equal(0, end, .02f);
    }

    [Theory]
    [InlineData(10, 50, 1)]
    [InlineData(50, 10, -1)]
    public void GrassBendsWithTheRunningHero(float from, float to, int side)
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": { "/Road": { "Ground": [0,0, 80,0] } }, "/Environment": { "/Tuft": { "is": "props/reeds", "at": 30 } }
            """);
        level.Hero.Object.Position2D = new(from, 0);
        new EventHelper().fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(new(to, 0), ""));
        var (lowest, highest, end) = Watch(level, 500);
        Assert.InRange(side > 0 ? highest : -lowest, .1f, 1);
        Assert.InRange(side > 0 ? -lowest : highest, 0, .05f);
        Assert.Equal(0, end, .02f);
    }

    [Fact]
    public void GrassStandsUpAgainWhereTheHeroStops()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": { "/Road": { "Ground": [0,0, 80,0] } }, "/Environment": { "/Tuft": { "is": "props/reeds", "at": 30 } }
            """);
        level.Hero.Object.Position2D = new(10, 0);
        new EventHelper().fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(new(50, 0), ""));
        while (level.Hero.Object.Position2D.X < 30) level.Game.Frames(1);
        new EventHelper().fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(null, ""));
        Assert.Equal(0, Watch(level, 300).End, .02f);
        Assert.InRange(level.Hero.Object.Position2D.X, 29, 32);
    }

    [Fact]
    public void GrassBendsWithGusts()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": { "/Road": { "Ground": [0,0, 120,0] } },
            "/Environment": { "LevelEnvironmentData": { "windBeganPos": 100, "windEndPos": 0, "windCreateGapLowerLimit": 100 },
                "/Tuft": { "is": "props/reeds", "at": 50 } }
            """);
        var (lowest, highest, end) = Watch(level, 900);
        Assert.InRange(lowest, -1, -.15f);
        Assert.InRange(highest, 0, .05f);
        Assert.Equal(0, end, .02f);
        Assert.Null(level.Game.App.Scenes.Find<WindRect>());
    }

    sealed class Still : IEnvironmentAffectHandler
    {
        public bool getAffectInfo(out Vector3 pos, out Vector2 affectDireNormali, out float radius, out bool canDestory)
        {
            (pos, affectDireNormali, radius, canDestory) = (default, default, 1, false);
            return true;
        }
    }

    [Fact]
    public void GrassForgetsAnObjectThatLeavesWhilePaused()
    {
        var (grass, still) = (new GrassAffectProcessor(new BoxCollider(), 1, new Curve([0, 1])), new Still());
        grass.addAffectElement(still, 1);
        grass.checkAffectEnd(still);
        Assert.Equal((0, 0), (grass.affectUpdate(0, out float turn).X, turn));
        Assert.True(grass.isAtRest);
    }
}

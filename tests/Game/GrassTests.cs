namespace Vorlane.Tests;

/// Grass bows to what passes through it, to the side where that goes, and stands up again.
public sealed class GrassTests
{
    static (float Lowest, float Highest, float End) Watch(Field field, int frames)
    {
        var reed = field.Game.App.Scenes.Find<Reed>()!;
        float lowest = 0, highest = 0;
        for (int i = 0; i < frames; i++)
        {
            field.Game.Frames(1);
            (lowest, highest) = (Math.Min(lowest, reed.affectParameter), Math.Max(highest, reed.affectParameter));
        }
        return (lowest, highest, reed.affectParameter);
    }

    [Theory]
    [InlineData(20, 1)]
    [InlineData(-20, -1)]
    public void ItBowsToSwords(float speed, int side)
    {
        using var field = Field.Of("""
            "/Terrain": { "/Road": { "Ground": [0,0, 80,0] } }, "/Environment": { "/Tuft": { "is": "props/reeds", "at": 30 } }
            """);
        var sword = GamePlay.instance!.swordManager.generateSword(SwordType.virtualSword, new(30 - side * 6, 1.2f), 0, Team.playerSide)!;
        sword.setMaxSpeed(40);
        sword.setSpeed(new(speed, 0));
        var (lowest, highest, end) = Watch(field, 500);
        Assert.InRange(side > 0 ? highest : -lowest, .15f, 1);
        Assert.InRange(side > 0 ? -lowest : highest, 0, .05f);
        Assert.Equal(0, end, .02f);
    }

    [Theory]
    [InlineData(10, 50, 1)]
    [InlineData(50, 10, -1)]
    public void ItBowsToTheHeroWhoRunsThrough(float from, float to, int side)
    {
        using var field = Field.Of("""
            "/Terrain": { "/Road": { "Ground": [0,0, 80,0] } }, "/Environment": { "/Tuft": { "is": "props/reeds", "at": 30 } }
            """);
        field.Hero.Object.Position2D = new(from, 0);
        new EventHelper().fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(new(to, 0), ""));
        var (lowest, highest, end) = Watch(field, 500);
        Assert.InRange(side > 0 ? highest : -lowest, .1f, 1);
        Assert.InRange(side > 0 ? -lowest : highest, 0, .05f);
        Assert.Equal(0, end, .02f);
    }

    [Fact]
    public void ItStandsUpWhereTheHeroIsStopped()
    {
        using var field = Field.Of("""
            "/Terrain": { "/Road": { "Ground": [0,0, 80,0] } }, "/Environment": { "/Tuft": { "is": "props/reeds", "at": 30 } }
            """);
        field.Hero.Object.Position2D = new(10, 0);
        new EventHelper().fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(new(50, 0), ""));
        while (field.Hero.Object.Position2D.X < 30) field.Game.Frames(1);
        new EventHelper().fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(null, ""));
        Assert.Equal(0, Watch(field, 300).End, .02f);
        Assert.InRange(field.Hero.Object.Position2D.X, 29, 32);
    }

    [Fact]
    public void ItBowsToGusts()
    {
        using var field = Field.Of("""
            "/Terrain": { "/Road": { "Ground": [0,0, 120,0] } },
            "/Environment": { "LevelEnvironmentData": { "windBeganPos": 100, "windEndPos": 0, "windCreateGapLowerLimit": 100 },
                "/Tuft": { "is": "props/reeds", "at": 50 } }
            """);
        var (lowest, highest, end) = Watch(field, 900);
        Assert.InRange(lowest, -1, -.15f);
        Assert.InRange(highest, 0, .05f);
        Assert.Equal(0, end, .02f);
        Assert.Null(field.Game.App.Scenes.Find<WindRect>());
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
    public void WhatLeavesItWhilePlayStandsStillLeavesNothingBehind()
    {
        var (grass, still) = (new GrassAffectProcessor(new BoxCollider(), 1, new Curve([0, 1])), new Still());
        grass.addAffectElement(still, 1);
        grass.checkAffectEnd(still);
        Assert.Equal((0, 0), (grass.affectUpdate(0, out float turn).X, turn));
        Assert.True(grass.isAtRest);
    }
}

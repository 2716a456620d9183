namespace Vorlane.Tests;

/// <summary>Tests components that follow others only in their looks: cameras, companions, distant water.</summary>
public sealed class FollowerTests
{
    [Theory]
    [InlineData(0, 15, true)]       // at depth 0 the camera sees 16 units to each side
    [InlineData(0, 18, false)]
    [InlineData(11.2f, 30, true)]   // twice as far away it sees twice as much
    [InlineData(11.2f, 34, false)]
    [InlineData(-12, 0, false)]     // behind the camera
    public void PerspectiveFrustumIsWiderFartherAway(float depth, float height, bool isSeen)
    {
        using var game = new TestGame();
        var camera = new Camera { FieldOfView = 110 };
        game.Add(camera).Position = new(0, 0, -11.2f);
        Assert.Equal(isSeen, new CameraFrustum(camera).checkBoundsIsvisible(new() { center = new(0, height, depth), extents = new(1, 1, 0) }));
    }

    [Fact]
    public void TraceTargetKeepsItsOffsetWhenTheTargetChanges()
    {
        using var game = new TestGame();
        var (first, second) = (game.Add(), game.Add());
        second.Position2D = new(50, 0);
        var tracer = new TraceTarget { TargetTransform = first };
        game.Add(tracer).Position2D = new(-3, 1);
        game.Frames(1);
        first.Position2D = new(4, 0);
        game.Frames(1);
        Assert.Equal(new(1, 1), tracer.Object.Position2D);
        tracer.TargetTransform = second; // it doesn't jump to the new target
        second.Position2D = new(50, 2);
        game.Frames(1);
        Assert.Equal(new(1, 3), tracer.Object.Position2D);
    }

    // The hero faces right with her left foot behind, so on rising ground that foot has to reach down.
    [Theory]
    [InlineData("0,0, 40,0")]
    [InlineData("0,0, 40,16")]
    [InlineData("0,16, 40,0")]
    public void HeroFootIsPlacedOnSlopingGround(string ground)
    {
        using var level = new TestLevel(ground);
        level.Hero.Object.Position2D = TerrainBlockManager.blockBelow(new(20, 20), 30, out var position) is null ? default : position;
        new EventHelper().fireEvent(CommonEvent.ID.onHeroFightReadyAni, true); // in her fighting stance her feet are apart
        level.Game.Frames(60);
        var figure = level.Hero.Object.GetInChildren<Figure>()!;
        var foot = figure.JointTransform(figure.Joint("nearFoot")).Place;
        TerrainBlockManager.blockBelow(foot + Vector2.UnitY, 3, out var below);
        Assert.InRange(foot.Y - below.Y, 0, .3f);
    }
}

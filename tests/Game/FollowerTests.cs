namespace Vorlane.Tests;

/// What is tied to others by looks alone: cameras, companions, far water.
public sealed class FollowerTests
{
    [Theory]
    [InlineData(0, 15, true)]       // 16 units to each side of it are seen on the plane of play
    [InlineData(0, 18, false)]
    [InlineData(11.2f, 30, true)]   // twice as far from the eye, twice as much
    [InlineData(11.2f, 34, false)]
    [InlineData(-12, 0, false)]     // behind the eye
    public void ACameraInPerspectiveSeesMoreOfWhatIsFarther(float depth, float height, bool isSeen)
    {
        using var game = new TestGame();
        var camera = new Camera { FieldOfView = 110 };
        game.Make(camera).Position = new(0, 0, -11.2f);
        Assert.Equal(isSeen, new CameraFrustum(camera).checkBoundsIsvisible(new() { center = new(0, height, depth), extents = new(1, 1, 0) }));
    }

    [Fact]
    public void ATracerKeepsItsDistanceToAnyTarget()
    {
        using var game = new TestGame();
        var (first, second) = (game.Make(), game.Make());
        second.Position2D = new(50, 0);
        var tracer = new TraceTarget { TargetTransform = first };
        game.Make(tracer).Position2D = new(-3, 1);
        game.Frames(1);
        first.Position2D = new(4, 0);
        game.Frames(1);
        Assert.Equal(new(1, 1), tracer.Object.Position2D);
        tracer.TargetTransform = second; // no leap to where that is
        second.Position2D = new(50, 2);
        game.Frames(1);
        Assert.Equal(new(1, 3), tracer.Object.Position2D);
    }

    /// She faces right, with her left foot behind: on ground that rises it has to reach down.
    [Theory]
    [InlineData("0,0, 40,0")]
    [InlineData("0,0, 40,16")]
    [InlineData("0,16, 40,0")]
    public void HerLeftFootStandsOnTheGroundAsItRuns(string ground)
    {
        using var field = new Field(ground);
        field.Hero.Object.Position2D = TerrainBlockManager.blockBelow(new(20, 20), 30, out var place) is null ? default : place;
        new EventHelper().fireEvent(CommonEvent.ID.onHeroFightReadyAni, true); // ready to fight she stands with her feet apart
        field.Game.Frames(60);
        var figure = field.Hero.Object.GetInChildren<Figure>()!;
        var foot = figure.JointTransform(figure.Joint("nearFoot")).Place;
        TerrainBlockManager.blockBelow(foot + Vector2.UnitY, 3, out var below);
        Assert.InRange(foot.Y - below.Y, 0, .3f);
    }
}

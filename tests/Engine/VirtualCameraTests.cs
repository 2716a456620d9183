namespace Vorlane.Tests;

public sealed class VirtualCameraTests
{
    /// <summary>Creates a virtual camera that sees 32 by 18 units, and a target that it follows.</summary>
    static (TestGame, VirtualCamera, SceneObject) Begin()
    {
        var game = new TestGame();
        var target = game.Add();
        var camera = new Camera();
        game.Add(camera);
        var follower = new VirtualCamera { Camera = camera, Target = target, Size = 9, Damping = Vector2.Zero };
        camera.Object.SetParent(game.Add(follower));
        return (game, follower, target);
    }

    [Fact]
    public void UndampedCameraKeepsTheTargetAtItsScreenPoint()
    {
        var (game, camera, target) = Begin();
        using var running = game;
        camera.ScreenPoint = new(.25f, .5f);
        target.Position2D = new(100, 50);
        game.Frames(1);
        Assert.Equal(new Vector2(.25f, .5f), camera.Camera.WorldToViewport(target.Position));
    }

    [Fact]
    public void CameraRestsInTheDeadZoneAndKeepsTheTargetInTheSoftZone()
    {
        var (game, camera, target) = Begin();
        using var running = game;
        camera.DeadZone = new(.25f, 0); // 4 units to each side
        camera.SoftZone = new(.5f, 1);  // 8 units to each side
        camera.Damping = Vector2.One;
        target.Position2D = new(3.9f, 0);
        game.Frames(10);
        Assert.Equal(0, camera.Object.Position2D.X);
        target.Position2D = new(30, 0);
        game.Frames(1);
        Assert.Equal(22, camera.Object.Position2D.X, 3);
        game.Frames(60);
        Assert.Equal(26, camera.Object.Position2D.X, 1);
    }

    [Fact]
    public void CameraReturnsToItsPositionAfterAShake()
    {
        var (game, camera, _) = Begin();
        using var running = game;
        camera.Target = null;
        camera.ShakeAmplitude = 1;
        game.Frames(30);
        Assert.InRange(camera.Object.Position2D.Length(), .01f, 1.5f);
        camera.ShakeAmplitude = 0;
        game.Frames(2);
        Assert.Equal(0, camera.Object.Position2D.Length(), 4);
    }

    [Fact]
    public void PositionConstraintFollowsItsSourceUntilDisabled()
    {
        using var game = new TestGame();
        var hand = game.Add();
        var constraint = new PositionConstraint { Source = hand, Offset = new(2, 0), Turns = true };
        var held = game.Add(constraint);
        (hand.Position2D, hand.Rotation) = (new(5, 5), 90);
        game.Frames(1);
        Assert.Equal(0, Vector2.Distance(new(5, 7), held.Position2D), 3);
        Assert.Equal(90, held.Rotation, 3);
        constraint.Enabled = false;
        hand.Position2D = Vector2.Zero;
        game.Frames(2);
        Assert.Equal(0, Vector2.Distance(new(5, 7), held.Position2D), 3);
    }

    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(1 / 10f)]
    public void SmoothingReachesItsTargetWithoutOvershooting(float delta)
    {
        Vector3 at = Vector3.Zero, velocity = Vector3.Zero, to = new(10, 0, 0);
        for (float time = 0; time < 2; time += delta)
        {
            var next = Smoothing.Approach(at, to, ref velocity, .5f, delta);
            Assert.InRange(next.X, at.X, 10);
            at = next;
        }
        Assert.Equal(10, at.X, 1);
    }
}

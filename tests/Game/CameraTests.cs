namespace Vorlane.Tests;

public sealed class CameraTests
{
    /// <summary>Creates the cameras that every level has, for a screen of this size, and runs them for a second.</summary>
    static (TestGame, CameraManager) Begin(int width, int height)
    {
        string cameras = File.ReadAllText(Path.Combine(ContentFolder.Locate(), "templates", "cameras.json"));
        var game = new TestGame(new Platform { Renderer = new NullRenderer(width, height) }, ("templates/cameras", cameras));
        var manager = game.App.Content.Spawn("cameras")!.Get<CameraManager>()!;
        manager.setFollowOb(game.Add());
        game.Frames(61);
        return (game, manager);
    }

    [Theory]
    [InlineData(1280, 720, 32, 28)]
    [InlineData(2592, 1080, 32, 28)]
    [InlineData(1024, 640, 35.56f, 31.115f)] // as wide as at 16:9
    [InlineData(1024, 768, 42.68f, 37.345f)]
    public void CameraShowsAtLeastThe16To9ViewAndZoomsInWithinASecond(int width, int height, float far, float near)
    {
        var (game, manager) = Begin(width, height);
        using var running = game;
        Assert.Equal(far, manager.mainCamera.View.Height, 2);
        manager.pushCamera(true, 14);
        game.Frames(30);
        Assert.Equal((far + near) / 2, manager.mainCamera.View.Height, 1);
        manager.pushCamera(false, 14); // zooms out again halfway
        game.Frames(61);
        Assert.Equal(far, manager.mainCamera.View.Height, 2);
        manager.pushCamera(true, 14);
        game.Frames(61);
        Assert.Equal(near, manager.mainCamera.View.Height, 2);
    }

    [Theory]
    [InlineData(1024, 768, 1024, 768)]
    [InlineData(3440, 1440, 3440, 1440)]
    [InlineData(1280, 1024, 1280, 960)]
    public void OnlyVeryNarrowWindowsShowBlackBars(int width, int height, int across, int up) =>
        Assert.Equal(new Vector2(across, up), AspectRatio.GetGameArea(width, height).Size);

    [Fact]
    public void ComposedSceneIsShownInFullOnANarrowScreen()
    {
        using var game = new TestGame(new Platform { Renderer = new NullRenderer(1024, 768) });
        var camera = game.Add(new Camera { Size = 9, Narrowest = 16 / 9f }).Get<Camera>()!;
        Assert.Equal(32, camera.View.Width, 3);
    }

    [Fact]
    public void CameraFollowPointIsMeasuredFromTheUpperLeftOnAnyAspectRatio()
    {
        foreach (int width in (ReadOnlySpan<int>)[1920, 2592])
        {
            var (game, manager) = Begin(width, 1080);
            using var running = game;
            manager.setCameraFollowPos(new(.3f, .8f));
            manager.setCameraDeadZone(Vector2.Zero);
            manager.adjustSoftBias();
            manager.SetCameraDamping(0, 0, 0, needReset: true);
            game.Frames(1);
            var away = -manager.mainCamera.Object.Position2D; // the target's offset from the middle of the view
            Assert.Equal(-.2f * 32 * 16 / 9, away.X, .2f);
            Assert.Equal(-.3f * 32, away.Y, .2f);
            Assert.Equal(Vector2.One, manager.gameCineCamera.Damping);
        }
    }

    [Theory]
    [InlineData(.5f, .2f, .4f, -.1f)]
    [InlineData(.3f, 0, .8f, .2f)]
    [InlineData(.7f, 0, .8f, -.2f)]
    public void CameraSoftZoneIsBiasedTowardsTheCentre(float screen, float dead, float soft, float bias) =>
        Assert.Equal(bias, CameraManager.calcuSoftBias(screen, dead, soft), 4);

    [Fact]
    public void CameraIgnoresSmallStepsAndNeverLosesALeapingTarget()
    {
        var (game, manager) = Begin(1280, 720);
        using var running = game;
        manager.setCameraDeadZone(new(.2f, .2f));
        var (target, camera) = (manager.gameCineCamera.Target!, manager.mainCamera.Object);
        float before = camera.Position2D.X;
        target.Position2D += new Vector2(5, 0);
        game.Frames(30);
        Assert.Equal(before, camera.Position2D.X, 3);
        target.Position2D += new Vector2(500, 0);
        game.Frames(1);
        Assert.InRange(manager.mainCamera.WorldToViewport(target.Position).X, 0, 1);
    }

    [Fact]
    public void ShortestCameraShakeIsVisibleAndLeavesNoOffset()
    {
        var (game, manager) = Begin(1280, 720);
        using var running = game;
        var camera = manager.mainCamera.Object;
        var before = camera.Position2D;
        manager.ShakeCamera(0);
        game.Frames(1);
        Assert.NotEqual(before, camera.Position2D);
        game.Frames(1);
        Assert.Equal(0, Vector2.Distance(before, camera.Position2D), 3);
    }
}

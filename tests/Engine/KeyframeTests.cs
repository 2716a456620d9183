namespace Vorlane.Tests;

public sealed class KeyframeTests
{
    sealed class Shine : Drawable
    {
        public override void Draw(Batch batch) { }
    }

    const string Lamp = """
        {
          "/Flame": { "at": [1, 2], "scale": [2, 2], "Shine": { "tint": "#ffffff80" }, "off": true },
          "KeyframePlayer": { "clips": {
            "open": {
              "tracks": [
                { "of": "Flame", "place": [[0, 0, 0], [1, 0, 3]], "scale": [[0, 1], [1, 0.5]], "alpha": [[0, 0], [1, 1]],
                    "active": [[0, 0], [0.5, 1]] },
                { "turn": [[0, 0], [1, 90]] }
              ],
              "events": { "lit": [0.5] }
            },
            "flash": { "tracks": [ { "of": "Flame", "alpha": [[0.2, 0], [0.3, 1], [0.5, 0]] }, { "turn": [[0, 0], [1, 90]] } ] },
            "sway": { "loops": true, "tracks": [ { "turn": [[0, 0], [0.5, 10], [1, 0]] } ], "events": { "creak": [0, 0.5] } }
          } }
        }
        """;

    static (TestGame, KeyframePlayer, SceneObject) Begin()
    {
        var game = new TestGame(("templates/lamp", Lamp));
        var lamp = game.App.Content.Spawn("lamp")!;
        Assert.Empty(game.App.Content.Problems.Lines);
        return (game, lamp.Get<KeyframePlayer>()!, lamp.Child("Flame")!);
    }

    [Fact]
    public void KeyframeClipStartsFromTheLayoutAndPlaysInBothDirections()
    {
        var (game, player, flame) = Begin();
        using var running = game;
        List<string> reported = [];
        player.EventReached += reported.Add;
        player.Ended += reported.Add;
        player.Play("open");
        Assert.Equal((0, false), (flame.Get<Shine>()!.Alpha, flame.Active));
        game.Frames(61);
        Assert.Equal((new Vector2(1, 5), new Vector2(1, 1), 90),
            ((Vector2)new(flame.LocalPosition.X, flame.LocalPosition.Y), flame.LocalScale, player.Object.Rotation));
        Assert.True(flame.Active);
        Assert.Equal(128 / 255f, flame.Get<Shine>()!.Alpha, 3);
        player.Play("open", speed: -2);
        game.Frames(15);
        Assert.Equal(45, player.Object.Rotation, 0);
        game.Frames(16);
        Assert.Equal((new Vector3(1, 2, 0), 0, false), (flame.LocalPosition, player.Object.Rotation, player.IsPlaying));
        Assert.Equal(["lit", "open", "open"], reported);
    }

    [Fact]
    public void KeyframeClipIsRelativeToTheAnchorAfterAResize()
    {
        using var game = new TestGame(("templates/page", """
            {
              "size": [100, 100], "/Lamp": { "anchor": "bottom", "at": [0, 10] },
              "KeyframePlayer": { "clips": { "rise": { "tracks": [ { "of": "Lamp", "place": [[0, 0, 5]] } ] } } }
            }
            """));
        var panel = game.App.Content.Spawn("page")!;
        panel.Get<Box>()!.Size = new(100, 300);
        panel.Get<KeyframePlayer>()!.Play();
        Assert.Equal(-135, panel.Child("Lamp")!.LocalPosition.Y);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.3f, 1)]
    [InlineData(1, 0)]
    public void KeyframeTrackMayEndBeforeItsClip(float part, float alpha)
    {
        var (game, player, flame) = Begin();
        using var running = game;
        player.Pose("flash", part);
        Assert.Equal(alpha * 128 / 255f, flame.Get<Shine>()!.Alpha, 3);
    }

    [Fact]
    public void QueuedKeyframeClipStartsAtTheEndOfTheCurrentLoop()
    {
        var (game, player, _) = Begin();
        using var running = game;
        List<string> reported = [];
        player.EventReached += reported.Add;
        player.Play("sway");
        game.Frames(90);
        Assert.Equal(["creak", "creak", "creak"], reported);
        player.Queue("open");
        game.Frames(20);
        Assert.Equal("sway", player.Playing);
        game.Frames(15);
        Assert.Equal("open", player.Playing);
    }

    [Fact]
    public void KeyframePoseCanBeShownWhilePaused()
    {
        var (game, player, flame) = Begin();
        using var running = game;
        game.App.Clock.Scale = 0;
        player.Pose("open", .5f);
        Assert.Equal(45, player.Object.Rotation, 3);
        Assert.True(flame.Active);
        game.Frames(10);
        Assert.Equal(45, player.Object.Rotation, 3);
    }

    [Fact]
    public void AnimatorBlendsKeyframeClips()
    {
        using var game = new TestGame(("templates/lamp", Lamp), ("animators/lamp", """
            { "states": { "sway": { "to": { "open": "open" } }, "open": { "fade": 0.5 } } }
            """));
        var lamp = game.App.Content.Spawn("lamp")!;
        var animator = lamp.Add(new Animator { Plan = new("lamp") });
        game.Frames(30);
        Assert.Equal(10, lamp.Rotation, 1);
        animator.SetTrigger("open");
        game.Frames(90);
        Assert.Equal(90, lamp.Rotation, 1);
        Assert.Equal(5, lamp.Child("Flame")!.LocalPosition.Y, 1);
    }
}

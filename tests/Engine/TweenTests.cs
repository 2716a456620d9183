namespace Vorlane.Tests;

public sealed class TweenTests
{
    sealed class Owner : Component;

    [Fact]
    public void TweenNeverCompletesInsideItsStart()
    {
        using var game = new TestGame();
        var created = game.Add();
        int steps = 0;
        Walk();
        Assert.Equal((0, 0), (steps, created.Position2D.X));
        game.Frames(3);
        Assert.Equal((3, 3), (steps, created.Position2D.X));

        void Walk() => created.MoveTo(new Vector2(steps + 1, 0), seconds: 0).OnComplete(() =>
        {
            steps++;
            Walk();
        });
    }

    public static TheoryData<string, int> Lengths => new()
    {
        { "seconds", 60 }, { "speed", 120 }, { "path", 60 }, { "delay", 90 }, { "rounds", 180 }, { "sequence", 90 }, { "step", 61 },
    };

    [Theory, MemberData(nameof(Lengths))]
    public void TweensEndInTheRightFrame(string kind, int frames)
    {
        using var game = new TestGame();
        var created = game.Add();
        int end = 0;
        var to = new Vector2(20, 0);
        var tween = kind switch
        {
            "speed" => created.MoveTo(to, speed: 10),
            "path" => created.MoveAlong([new(10, 0), to], speed: 20),
            "delay" => created.MoveTo(to, 1).Delay(.5f),
            "rounds" => created.MoveTo(to, 1).Loop(3),
            "sequence" => game.App.Tweens.Sequence().Append(created.MoveTo(to, 1)).Interval(.5f),
            "step" => created.MoveTo(to, 1).InPhysicsStep(),
            _ => created.MoveTo(to, 1),
        };
        int start = game.App.Clock.Frame;
        tween.OnComplete(() => end = game.App.Clock.Frame);
        game.Frames(200);
        Assert.InRange(end - start, frames - 1, frames);
        Assert.Equal(20, created.Position2D.X, 4);
        Assert.Equal(0, game.App.Tweens.Count);
    }

    [Fact]
    public void KilledTweenDoesNotCompleteButReleasesWaitingRoutines()
    {
        using var game = new TestGame();
        var owner = new Owner();
        var created = game.Add(owner);
        bool completed = false, released = false;
        var tween = created.MoveTo(new Vector2(10, 0), 1).Ease(Ease.Linear).OnComplete(() => completed = true);
        owner.StartRoutine(Waiting());
        game.Frames(30);
        Assert.False(released);
        game.App.Tweens.Kill(created);
        game.Frames(60);
        Assert.Equal((false, true), (completed, released));
        Assert.Equal(5, created.Position2D.X, 1);

        IEnumerator<Wait> Waiting()
        {
            yield return tween;
            released = true;
        }
    }

    [Fact]
    public void TweenEndsWithoutCompletingWhenItsTargetIsDestroyed()
    {
        using var game = new TestGame();
        var created = game.Add();
        var move = created.MoveTo(new Vector2(10, 0), .2f).OnComplete(() => Assert.Fail("completed"));
        game.App.Tweens.Sequence(created).Interval(.2f).Call(() => Assert.Fail("went on"));
        game.Frames(2);
        created.Destroy();
        Assert.False(move.IsPending);
        game.Frames(30);
        Assert.Equal(0, game.App.Tweens.Count);
    }

    [Fact]
    public void KeptTweenReturnsExactlyToItsStart()
    {
        using var game = new TestGame();
        var sprite = new Sprite { Tint = Color.White.WithAlpha(.7f) };
        game.Add(sprite);
        List<float> reported = [];
        var fade = sprite.FadeTo(.3f, .5f).Keep().OnRewind(() => reported.Add(sprite.Alpha)).OnComplete(() => reported.Add(sprite.Alpha));
        fade.Pause();
        game.Frames(10);
        Assert.Equal(.7f, sprite.Alpha);
        fade.PlayForward();
        game.Frames(40);
        fade.PlayBackward();
        game.Frames(13);
        Assert.InRange(sprite.Alpha, .31f, .69f);
        game.Frames(30);
        Assert.Equal([.3f, .7f], reported);
        fade.PlayForward();
        game.Frames(10);
        fade.Rewind();
        Assert.Equal([.3f, .7f, .7f], reported);
        game.Frames(10);
        Assert.Equal(.7f, sprite.Alpha);
        fade.Restart();
        game.Frames(31);
        Assert.Equal(.3f, sprite.Alpha);
    }

    [Theory]
    [InlineData(false, "a0 b1 c1 a0 b1 c1 ")]
    [InlineData(true, "a0 b1 c1 ")]
    public void TweenSequencePlaysItsPartsInOrderInEveryLoop(bool backAndForth, string expected)
    {
        using var game = new TestGame();
        var created = game.Add();
        string reported = "";
        game.App.Tweens.Sequence()
            .Call(() => reported += $"a{created.Position2D.X:0} ")
            .Append(created.MoveTo(new Vector2(1, 0), .2f))
            .Join(created.TurnTo(350, .1f))
            .Call(() => reported += $"b{created.Position2D.X:0} ")
            .Interval(.1f)
            .Call(() => reported += $"c{created.Position2D.X:0} ")
            .Loop(2, backAndForth);
        game.Frames(60);
        Assert.Equal(expected, reported);
        Assert.Equal(backAndForth ? (0, 0) : (1, -10), (created.Position2D.X, created.Rotation));
    }

    [Fact]
    public void ObjectShakenTwiceReturnsToItsPosition()
    {
        using var game = new TestGame();
        var created = game.Add();
        created.Shake(Vector2.One, .2f);
        game.Frames(5);
        created.Shake(Vector2.One, .2f);
        Assert.NotEqual(0, created.Position2D.Length());
        game.Frames(30);
        Assert.Equal(0, created.Position2D.Length(), 4);
    }

    [Fact]
    public void PausedClockStopsAllButUnscaledTweens()
    {
        using var game = new TestGame();
        var (a, b, c) = (game.Add(), game.Add(), game.Add());
        a.MoveTo(Vector2.One, 0);
        b.MoveTo(Vector2.One, 0).Unscaled();
        c.MoveTo(Vector2.One, 0).InPhysicsStep();
        game.App.Clock.Scale = 0;
        game.Frames(5);
        Assert.Equal((0, 1, 0), (a.Position2D.X, b.Position2D.X, c.Position2D.X));
    }

    [Fact]
    public void ExceptionInATweenDoesNotStopOthers()
    {
        using var game = new TestGame();
        var created = game.Add();
        game.App.Tweens.Number(null, 0, 1, 1, _ => throw new InvalidOperationException());
        game.App.Tweens.Sequence().Call(() => throw new InvalidOperationException()).Append(created.MoveTo(Vector2.One, .1f));
        game.Frames(10);
        Assert.Equal(1, created.Position2D.X);
        Assert.Equal(2, game.TakeErrors());
    }

    [Fact]
    public void RunningTweensAllocateNothing()
    {
        using var game = new TestGame();
        var sprite = new Sprite();
        var created = game.Add(sprite);
        created.MoveTo(new Vector2(10, 0), 5).InPhysicsStep();
        created.MoveAlong([new(1, 1), new(2, 0)], 1).Loop();
        created.Shake(Vector2.One, 5);
        sprite.FadeTo(0, .1f).Loop(backAndForth: true);
        game.App.Tweens.Sequence().Append(created.ScaleTo(2, .05f)).Loop();
        Assert.Equal(0, Allocations.Measure(() => game.Frames(20)));
    }

    [Fact]
    public void PrefabCanDefineTweens()
    {
        using var game = new TestGame(("templates/lamp", """
            {
              "/Light": { "TweenAnimation": { "from": true, "move": [0, 4], "duration": 0.5, "auto": true, "onComplete": "Light.Rewind" },
                  "at": [0, 1] },
              "/Flame": { "TweenAnimation": { "scale": [2, 2], "duration": 0.5, "curve": [[0, 0], [0.5, 1], [1, 0]] } }
            }
            """));
        var lamp = game.App.Content.Spawn("lamp")!;
        var (light, flame) = (lamp.Child("Light")!, lamp.Child("Flame")!);
        Assert.Empty(game.App.Content.Problems.Lines);
        Assert.Equal(5, light.Position2D.Y);
        flame.Get<TweenAnimation>()!.PlayForward();
        game.Frames(15);
        Assert.InRange(light.Position2D.Y, 1.1f, 4);
        Assert.Equal(2, flame.LocalScale.X, 3);
        game.Frames(20);
        Assert.Equal((5, 1), (light.Position2D.Y, flame.LocalScale.X));
    }
}

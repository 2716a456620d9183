namespace Vorlane.Tests;

public sealed class RoutineTests
{
    sealed class Owner : Component;

    [Fact]
    public void RoutineRunsToItsFirstWaitWhenStarted()
    {
        using var game = new TestGame();
        var owner = new Owner();
        game.Add(owner);
        int stretches = 0;
        owner.StartRoutine(Steps());
        Assert.Equal(1, stretches);
        game.Frames(1);
        Assert.Equal(2, stretches);

        IEnumerator<Wait> Steps()
        {
            stretches++;
            yield return Wait.Seconds(0);
            stretches++;
        }
    }

    [Fact]
    public void StoppedRoutineFinishesOnlyItsCurrentStep()
    {
        using var game = new TestGame();
        var owner = new Owner();
        game.Add(owner);
        List<string> done = [];
        owner.StartRoutine(Steps());
        game.Frames(3);
        Assert.Equal(["stopped", "after"], done);
        owner.Object.Active = true;
        game.Frames(3);
        Assert.Equal(2, done.Count);

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Frame;
            owner.Object.Active = false;
            done.Add("stopped");
            done.Add("after");
            yield return Wait.Frame;
            done.Add("never");
        }
    }

    public static TheoryData<string, int> Waits => new()
    {
        { "frame", 1 }, { "seconds", 30 }, { "real", 30 }, { "step", 1 }, { "end", 1 }, { "until", 5 }, { "nested", 30 }, { "stopped", 6 },
    };

    [Theory, MemberData(nameof(Waits))]
    public void RoutineWaitsEndInTheRightFrame(string kind, int frames)
    {
        using var game = new TestGame();
        var owner = new Owner();
        game.Add(owner);
        int start = game.App.Clock.Frame, end = 0;
        owner.StartRoutine(Steps());
        game.Frames(40);
        Assert.Equal(frames, end - start);

        IEnumerator<Wait> Steps()
        {
            yield return kind switch
            {
                "frame" => Wait.Frame,
                "seconds" => Wait.Seconds(.5f),
                "real" => Wait.UnscaledSeconds(.5f),
                "step" => Wait.Step,
                "end" => Wait.EndOfFrame,
                "until" => Wait.Until(() => game.App.Clock.Frame >= start + 5),
                "nested" => owner.StartRoutine(Inner()),
                _ => StoppedLater(),
            };
            end = game.App.Clock.Frame;
        }

        IEnumerator<Wait> Inner()
        {
            yield return Wait.Seconds(.5f);
        }

        Wait StoppedLater()
        {
            var routine = owner.StartRoutine(Inner());
            game.App.Scheduler.RunAfterFrames(5, routine.Stop);
            return routine;
        }
    }

    [Fact]
    public void WaitingForAFinishedRoutineEndsWhilePaused()
    {
        using var game = new TestGame();
        var owner = new Owner();
        game.Add(owner);
        Time.Scale = 0;
        game.Frames(1);
        bool hasEnded = false;
        owner.StartRoutine(Steps());
        game.Frames(1);
        Assert.True(hasEnded);

        IEnumerator<Wait> Steps()
        {
            yield return owner.StartRoutine(Nothing());
            hasEnded = true;
        }

        static IEnumerator<Wait> Nothing() { yield break; }
    }
}

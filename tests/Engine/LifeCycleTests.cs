namespace Vorlane.Tests;

public sealed class LifeCycleTests
{
    /// <summary>Records the life-cycle methods that are called on it.</summary>
    sealed class LifeCycleRecorder(List<string> calls, string name = "") : Component
    {
        public Action<string>? Does;

        protected override void Wake() => Note("wake");
        protected override void Start() => Note("start");
        protected override void OnEnabled() => Note("on");
        protected override void OnDisabled() => Note("off");
        protected override void OnDestroyed() => Note("gone");
        protected override void PhysicsStep() => Note("step");
        protected override void Update() => Note("update");
        protected override void Animate() => Note("animate");
        protected override void LateUpdate() => Note("late");

        void Note(string call)
        {
            calls.Add(name + call);
            Does?.Invoke(call);
        }
    }

    [Fact]
    public void PausedGameRunsNoStepsAndDropsMissedTime()
    {
        using var game = new TestGame();
        List<bool> reported = [];
        game.App.PauseChanged += reported.Add;
        var pace = new FixedTimestep();
        int[] due = [pace.Advance(.051, false), pace.Advance(.017, true), pace.Advance(60, true), pace.Advance(.017, false), pace.Advance(60, false)];
        Assert.Equal([3, 0, 0, 1, 5], due); // time missed before a pause, and most of a stall, is dropped
        Assert.Equal([true, false], reported);
    }

    [Fact]
    public void ClockStaysPausedUntilEveryOwnerResumesIt()
    {
        using var game = new TestGame(("scenes/Next", "{}"));
        var clock = game.App.Clock;
        (object menu, object question) = (new(), new());
        clock.Scale = .5f;
        clock.Pause(menu);
        clock.Pause(question);
        clock.Pause(question);
        clock.Resume(question);
        Assert.Equal((0, 0), (clock.Scale, clock.Delta));
        clock.Resume(menu);
        Assert.Equal(.5f, clock.Scale);

        clock.Pause(menu);
        game.App.Scenes.Load("Next");
        game.Frames(3);
        Assert.Equal(.5f, clock.Scale);
    }

    [Fact]
    public void ActivatingAnObjectWakesItsWholeSubtreeAtOnce()
    {
        using var game = new TestGame();
        List<string> calls = [];
        var parent = new SceneObject("Parent") { Active = false };
        parent.Add(new LifeCycleRecorder(calls, "parent "));
        new SceneObject("Child", parent).Add(new LifeCycleRecorder(calls, "child "));
        game.App.Scenes.Active.Add(parent);
        Assert.Empty(calls);

        parent.Active = true;
        Assert.Equal(["parent wake", "parent on", "child wake", "child on"], calls);

        calls.Clear();
        parent.Active = false;
        parent.Active = true;
        Assert.Equal(["parent off", "child off", "parent on", "child on"], calls); // an object is woken only once
    }

    [Fact]
    public void ComponentPhasesRunInOrderEachFrame()
    {
        using var game = new TestGame();
        List<string> calls = [];
        game.Add(new LifeCycleRecorder(calls));
        calls.Clear();
        game.Frames(1);
        Assert.Equal(["start", "step", "update", "animate", "late"], calls);

        calls.Clear();
        game.App.Clock.Scale = 0;
        game.Frames(1);
        Assert.Equal(["update", "animate", "late"], calls);
    }

    [Fact]
    public void DestroyedObjectReadsAsMissingAtOnceAndLeavesAtTheEndOfTheFrame()
    {
        using var game = new TestGame();
        List<string> calls = [];
        var second = new LifeCycleRecorder(calls, "second ");
        var first = new LifeCycleRecorder(calls);
        first.Does = call =>
        {
            if (call != "update" || !second.Exists()) return;
            second.Object.Destroy();
            Assert.False(second.Exists());
            Assert.False(second.Object.Children[0].Exists());
        };
        game.Add(first);
        var doomed = game.Add(second);
        _ = new SceneObject("Child", doomed);
        game.Frames(1);
        Assert.DoesNotContain("second update", calls);
        Assert.Contains("second gone", calls);
        Assert.DoesNotContain(doomed, game.App.Scenes.Active.Roots);
    }

    [Fact]
    public void ComponentDestroyedTwiceIsNotifiedOnce()
    {
        using var game = new TestGame();
        List<string> calls = [];
        var witness = new LifeCycleRecorder(calls);
        game.Add(witness).Destroy();
        witness.Destroy();
        game.Frames(1);
        Assert.Equal(["wake", "on", "off", "gone"], calls);
    }

    [Fact]
    public void PersistentObjectsAreDestroyedWithTheGame()
    {
        List<string> calls = [];
        using (var game = new TestGame())
        {
            var kept = new SceneObject("Kept");
            kept.Add(new LifeCycleRecorder(calls));
            game.App.Scenes.MakePersistent(kept);
        }
        Assert.Equal(["wake", "on", "off", "gone"], calls);
    }

    [Fact]
    public void ExceptionInAComponentDoesNotStopOthers()
    {
        using var game = new TestGame();
        List<string> calls = [];
        var faulty = new LifeCycleRecorder(calls) { Does = _ => throw new InvalidOperationException("on purpose") };
        game.Add(faulty);
        game.Add(new LifeCycleRecorder(calls, "other "));
        game.Frames(1);
        Assert.Contains("other update", calls);
        faulty.Does = null;
        Assert.Equal(7, game.TakeErrors()); // one error for Wake, OnEnabled, Start and each of the four phases
    }

    public sealed class Brittle : Component
    {
        public Brittle() => throw new InvalidOperationException("on purpose");
    }

    [Theory, InlineData("Broken"), InlineData("Missing")]
    public void FailedSceneLoadIsNoLongerPending(string scene)
    {
        using var game = new TestGame(("scenes/Broken", """{ "/Vase": "Brittle" }"""));
        var loading = game.App.Scenes.Load(scene);
        for (int i = 0; i < 3; i++) game.App.RunFrame();
        Assert.Equal((false, false), (loading.IsPending, loading.HasSucceeded));
        Assert.Equal(1, game.TakeErrors());
    }

    [Fact]
    public void FindReturnsAComponentAsSoonAsItIsActive()
    {
        using var game = new TestGame();
        Assert.Null(game.App.Find<LifeCycleRecorder>());
        var first = new LifeCycleRecorder([]);
        var created = game.Add(first);
        Assert.Equal(first, game.App.Find<LifeCycleRecorder>());
        created.Active = false;
        Assert.Null(game.App.Find<LifeCycleRecorder>());
        created.Active = true;
        Assert.Equal(first, game.App.Find<LifeCycleRecorder>());
        created.Destroy();
        Assert.Null(game.App.Find<LifeCycleRecorder>());
    }

    [Fact]
    public void MirroredParentMirrorsPositionsAndRotations()
    {
        using var game = new TestGame();
        var parent = game.Add();
        var child = new SceneObject("Child", parent) { LocalPosition = new(2, 0, 0), LocalRotation = 30 };
        parent.Position2D = new(10, 5);
        parent.LocalScale = new(-1, 1);
        Assert.Equal(new Vector2(8, 5), child.Position2D);
        Assert.Equal(-30, child.Rotation, 3);

        child.SetParent(null);
        Assert.Equal(new Vector2(8, 5), child.Position2D);
        child.Right = new(0, 1);
        Assert.Equal(90, child.Rotation, 3);
    }

    [Fact]
    public void ChildAddedToAZeroScaledParentGrowsWithIt()
    {
        using var game = new TestGame();
        var (parent, child) = (game.Add(), game.Add());
        parent.LocalScale = Vector2.Zero;
        child.LocalScale = new(2, 3);
        child.Rotation = 40;
        child.SetParent(parent);
        Assert.Equal(40, child.Rotation, 3);
        parent.LocalScale = Vector2.One;
        Assert.Equal((new(2, 3), 40), (child.Scale, child.Rotation));
    }
}

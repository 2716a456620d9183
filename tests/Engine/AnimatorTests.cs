namespace Vorlane.Tests;

public sealed class AnimatorTests
{
    /// <summary>Records what the animator shows and reports. Every clip takes a second; "stand" and "run" loop.</summary>
    sealed class MotionRecorder : Component, IAnimationTarget, IStateListener
    {
        public readonly List<string> Told = [];
        public string Shown = "";

        public float LengthOf(string motion, float x, float y) => motion == "" ? 0 : 1;
        public bool Loops(string motion) => motion is "stand" or "run";
        public void BeginPose() => Shown = "";
        public void AddMotion(string motion, float time, float weight, string? layer, float x, float y) =>
            Shown += FormattableString.Invariant($"{layer}{motion} {weight:0.0}{(x != 0 ? $" x{x:0.#}" : "")}, ");

        public void RaiseEvents(string motion, float start, float end, Action<string> listener, float x, float y)
        {
            if (start <= .5f && end > .5f) listener(motion);
        }

        public void OnStateEntered(Animator animator, int layer, string state) => Told.Add($"+{state}");
        public void OnStateLeft(Animator animator, int layer, string state) => Told.Add($"-{state}");
    }

    const string Plan = """
        {
          "anywhere": { "hurt": "BeHit" },
          "states": {
            "stand": { "to": { "run": "go, !tired", "jump": "jump" } },
            "run": { "x": "speed", "to": { "stand": ["speed < 0.1", "stop"], "jump": "jump" } },
            "jump": { "fade": 0.5, "to": { "stand": "end" } },
            "hurt": { "fade": 0, "to": { "stand": "time > 2" } }
          },
          "layers": [ { "part": "arm ", "weight": 0.5, "states": { "rest": { "motion": "" }, "point": { "fade": 0 } },
              "anywhere": { "point": "point" } } ]
        }
        """;

    static (TestGame, Animator, MotionRecorder) Begin()
    {
        var game = new TestGame(("animators/hero", Plan));
        var (animator, puppet) = (new Animator { Plan = new("hero") }, new MotionRecorder());
        game.Add(puppet, animator);
        game.Frames(1);
        Assert.Empty(game.App.Content.Problems.Lines);
        return (game, animator, puppet);
    }

    [Fact]
    public void TriggerStaysSetUntilATransitionConsumesItOrItIsReset()
    {
        var (game, animator, _) = Begin();
        using var running = game;
        animator.SetTrigger("stop"); // only a transition from "run" uses this trigger
        animator.SetSwitch("tired", true);
        animator.SetNumber("speed", 1);
        animator.SetTrigger("go");
        game.Frames(60);
        Assert.Equal("stand", animator.State());
        animator.SetSwitch("tired", false);
        game.Frames(1);
        Assert.Equal("run", animator.State());
        game.Frames(1);
        Assert.Equal("stand", animator.State());
        game.Frames(60);
        Assert.Equal("stand", animator.State()); // both triggers are used up

        animator.SetTrigger("jump");
        animator.ResetTrigger("jump");
        game.Frames(5);
        Assert.Equal("stand", animator.State());
    }

    [Fact]
    public void AnimatorReportsStateChangesAndCountsStateTimePastTheClipEnd()
    {
        var (game, animator, puppet) = Begin();
        using var running = game;
        animator.EventReached += puppet.Told.Add;
        animator.SetTrigger("jump");
        game.Frames(15);
        Assert.Equal("jump", animator.State());
        game.Frames(30);
        animator.SetTrigger("BeHit");
        game.Frames(90);
        animator.SetTrigger("BeHit"); // a state whose clip doesn't loop restarts
        game.Frames(118);
        Assert.Equal("hurt", animator.State());
        game.Frames(4);
        Assert.Equal("stand", animator.State());
        Assert.Equal(["+stand", "+rest", "-stand", "+jump", "jump", "-jump", "+hurt", "hurt", "-hurt", "+hurt", "hurt", "-hurt", "+stand"],
            puppet.Told);
    }

    [Fact]
    public void AnimatorCrossfadesStatesAndBlendsLayersOnTop()
    {
        var (game, animator, puppet) = Begin();
        using var running = game;
        Assert.Equal("stand 1.0, ", puppet.Shown);
        animator.SetNumber("speed", 3);
        animator.Play("run");
        animator.SetTrigger("jump");
        game.Frames(15);
        Assert.Equal("run 1.0 x3, jump 0.5, ", puppet.Shown);
        animator.SetTrigger("point");
        game.Frames(16);
        Assert.Equal("jump 1.0, arm point 0.5, ", puppet.Shown);
        animator.Play("rest", fade: 0.4f, layer: 1);
        game.Frames(12);
        Assert.Equal("jump 1.0, arm point 0.3, ", puppet.Shown);
    }

    [Fact]
    public void AnimatorRestartsInItsFirstStateWhenReactivated()
    {
        var (game, animator, _) = Begin();
        using var running = game;
        animator.Play("hurt");
        animator.SetTrigger("go");
        animator.Object.Active = false;
        animator.Object.Active = true;
        game.Frames(3);
        Assert.Equal("stand", animator.State());
    }

    [Fact]
    public void CheckerReportsAnimatorMistakesWithFileAndLine()
    {
        using var game = new TestGame(("animators/bad", """
            {
              "states": {
                "stand": { "to": { "jmup": "jump" }, "sped": 1 },
                "jump": { "to": { "stand": "height >" } }
              }
            }
            """));
        ContentChecker.CheckAll(game.App.Content);
        game.TakeErrors();
        Assert.Equal(
            [
                "animators/bad.json(3): a state has no 'sped' (did you mean 'speed'?)",
                "animators/bad.json(3): there is no state 'jmup' (did you mean 'jump'?)",
                "animators/bad.json(4): 'height >' isn't a condition: write \"jump\", \"!armed\", \"speed > 0.5\" or \"end\"",
            ], game.App.Content.Problems.Lines);
    }
}

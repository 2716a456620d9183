namespace Vorlane.Tests;

public sealed class HeroMotionTests
{
    // Triggers that the game sets one after the other, and the state that the hero is in a second later.
    [Theory]
    [InlineData("run", "move")]
    [InlineData("run walk_idle", "idle")]
    [InlineData("jump reJump", "leap")]
    [InlineData("control", "control")]
    [InlineData("control cancelControl", "idle")]
    [InlineData("control idle", "idle")]
    [InlineData("hear yes", "hear")]
    [InlineData("hear getOb", "getOb")]
    [InlineData("hear getOb getObBack idle", "idle")]
    [InlineData("rest", "rest")]
    [InlineData("control rest", "rest")]
    [InlineData("control hear", "hear")]
    [InlineData("rapidRest restShow", "flute")]
    [InlineData("rapidRest restShow rest idle", "idle")]
    [InlineData("storyNoDie restShow", "flute")]
    [InlineData("run die", "die")]
    [InlineData("die idle turn", "idle")]
    public void HeroTriggersLeadToExistingMotions(string triggers, string state)
    {
        using var app = new App(new ContentLibrary(ContentFolder.Locate()));
        var (figure, animator) = (new Figure { File = new("hero") }, new Animator { Plan = new("hero") });
        var hero = new SceneObject("Hero");
        hero.Add(figure);
        hero.Add(animator);
        app.Scenes.Active.Add(hero);
        foreach (string trigger in triggers.Split(' '))
        {
            animator.SetTrigger(trigger);
            for (int i = 0; i < 60; i++)
            {
                app.RunFrame();
                Assert.True(figure.LengthOf(animator.State()!) > 0, animator.State());
            }
        }
        Assert.Equal(state, animator.State());
    }

    [Theory]
    [InlineData("dash")]
    [InlineData("stride")]
    public void HeroFeetDoNotSlideOnTheGround(string gait)
    {
        using var app = new App(new ContentLibrary(ContentFolder.Locate()));
        var figure = new Figure { File = new("hero") };
        var hero = new SceneObject("Hero");
        hero.Add(figure);
        app.Scenes.Active.Add(hero);
        float speed = figure.Play(gait).GroundSpeed;
        int foot = figure.Joint("nearFoot");
        List<float> slips = [];
        var last = figure.JointTransform(foot).Place;
        for (int i = 0; i < 300; i++)
        {
            app.RunFrame();
            hero.Position2D += new Vector2(speed / 60, 0);
            var now = figure.JointTransform(foot).Place;
            if (Math.Max(now.Y, last.Y) < .14f) slips.Add(Math.Abs(now.X - last.X) * 60);
            last = now;
        }
        Assert.NotEmpty(slips);
        Assert.InRange(slips.Average() / speed, 0, .15f);
    }
}

using static Vorlane.TerrainsGraph;

namespace Vorlane.Tests;

public sealed class MoveTests
{
    // A path as "g10 s5+3": ground and jumps to the right of this length, with the height that is gained. Expected are the ends of all
    // steps, each of which is about 17 units long at most.
    [Theory]
    [InlineData("g30", "g17 g30")]
    [InlineData("g10 s5+3", "s15")]           // a jump upwards joins the walk before it
    [InlineData("g10 s5-3", "g10 s15")]
    [InlineData("g10 s12+3", "g10 s22")]      // the jump doesn't fit into the step any more
    [InlineData("s8 g4-2 g4", "s16")]         // down from a jump and on
    [InlineData("s8 g5+2", "s8 g13")]
    [InlineData("s8 s8", "s8 s16")]
    [InlineData("g0.5 g0.5 g9", "g10")]       // short parts belong to the next long one
    [InlineData("s17.4 g3", "s17.4 g20.4")]   // hardly too long, so it isn't divided
    [InlineData("g17 g17", "g17 g34")]
    public void PathIsCutIntoStepsThatFitTheStepLength(string way, string steps)
    {
        using var game = new TestGame();
        var path = new StepPath(Read(way));
        List<string> taken = [];
        while (!path.IsDone)
        {
            var (end, kind) = path.Next(17);
            taken.Add(FormattableString.Invariant($"{(kind == pathType.space ? "s" : "g")}{Math.Round(end.X, 2)}"));
            Assert.True(taken.Count < 9, "the steps don't lead to the end of the path");
        }
        Assert.Equal(steps, string.Join(' ', taken));
    }

    static List<GraphPathFind.pathPoint> Read(string way)
    {
        var at = Vector2.Zero;
        List<GraphPathFind.pathPoint> parts = [];
        foreach (string part in way.Split(' '))
        {
            int sign = part.IndexOfAny(['+', '-']);
            float length = float.Parse(sign < 0 ? part[1..] : part[1..sign]), rise = sign < 0 ? 0 : float.Parse(part[sign..]);
            var to = at + new Vector2(length, rise);
            parts.Add(new(part[0] == 's' ? pathType.space : pathType.ground, at, to));
            at = to;
        }
        return parts;
    }

    sealed class Walker : BaseActor
    {
        public Walker() => moveAbility = new PureMoveAbility();
        public PureMoveAbility Move => moveAbility!;
    }

    [Fact]
    public void WalkTakesItsTimeAndReportsItsEndOnce()
    {
        using var game = new TestGame();
        var walker = new Walker();
        game.Add(walker.Move, walker);
        walker.init();
        List<string> ends = [];
        walker.actorMoveEndEvent += (_, caller) => ends.Add(caller);
        int start = game.App.Clock.Frame, end = 0;
        walker.actorMoveEndEvent += (_, _) => end = game.App.Clock.Frame;
        walker.Move.setStepPathParam(Read("g30"), new(17, 15, PureMoveAbility.stepMeasure.speed));
        walker.Move.stepTotal("me");
        game.Frames(130);
        Assert.Equal(["me"], ends);
        Assert.InRange(end - start, 119, 122);
        Assert.Equal(new Vector2(30, 0), walker.Object.Position2D);

        Assert.False(walker.Move.setStepPathParam(null, default));
        Assert.Equal(1, game.TakeErrors());
    }

    [Fact]
    public void LeapToTheSamePositionReturnsThere()
    {
        using var game = new TestGame();
        var walker = new Walker();
        game.Add(walker.Move, walker).Position2D = new(5, 2);
        walker.init();
        walker.Move.setSpaceMoveParam(new(PureMoveAbility.moveMethod.curve) { splitNodeOffsets = [6] });
        walker.Move.move(new(5, 2, 0), 1, "");
        game.Frames(30);
        Assert.Equal(8, walker.Object.Position2D.Y, .5f);
        game.Frames(60);
        Assert.Equal(new Vector2(5, 2), walker.Object.Position2D);
    }
}

namespace Vorlane.Tests;

/// <summary>Tests the line of a stroke and how swords are divided among its targets, without any swords.</summary>
public sealed class StreamTests : IDisposable
{
    readonly TestGame game = new();
    readonly StreamData config = new();
    readonly StrokeLine chain = new();

    public void Dispose() => game.Dispose();

    void Draw(params ReadOnlySpan<float> xs)
    {
        foreach (float x in xs) chain.moveHead(new(x, 0), config);
    }

    [Fact]
    public void FastStrokeIsDividedIntoSegmentsOfEqualLength()
    {
        Draw(0);
        Assert.Equal((1, 0), (chain.segmentCount, chain.length));
        Draw(4);
        Assert.Equal(4, chain.segmentCount);
        Assert.Equal([4, 3.6f, 2.4f, 1.2f, 0], Enumerable.Range(0, 5).Select(i => MathF.Round(chain[i].X, 4)));
    }

    [Fact]
    public void StrokeTailFollowsOnceTheStrokeIsLongEnough()
    {
        Draw(0, 8);
        Assert.Equal((7, 8f), (chain.segmentCount, MathF.Round(chain.length, 4)));
        for (float x = 8; x < 30; x += .5f) Draw(x);
        Assert.InRange(chain.length, 7, 9.6f);
        Assert.InRange(chain.segmentCount, 7, 8);
    }

    [Fact]
    public void RestingStrokeShortensUntilOnlyItsHeadIsLeft()
    {
        Draw(0, 6);
        float Lose(int frames)
        {
            float before = chain.length;
            for (int i = 0; i < frames; i++)
            {
                game.App.RunFrame();
                chain.shrinkOverTime(config);
            }
            return before - chain.length;
        }

        Assert.Equal(0, Lose(72));
        Assert.Equal(.2f, Lose(1), 3);
        Assert.Equal(2, Lose(10), 3);
        Assert.Equal(2.2f, chain.flexLength, 3);
        Assert.Equal(new(3.2f, 0), Round(chain.positionAt(5)));

        Lose(200);
        Assert.Equal(1, chain.segmentCount);
        Assert.InRange(chain.flexLength, 5.7f, 6); // not more than there was, or the next stroke would wait for it
        Assert.Equal(new(6, 0), Round(chain.positionAt(5)));
    }

    static Vector2 Round(Vector2 at) => new(MathF.Round(at.X, 3), MathF.Round(at.Y, 3));

    [Fact]
    public void NearestPointOfTheStrokeIsFoundWithItsDistanceToTheHead()
    {
        Draw(0, 4);
        Assert.True(chain.findNearest(new(1, 3), 5, out var nearest, out float distance, out float toHead));
        Assert.Equal((new(1, 0), 3f, 3f), (Round(nearest), MathF.Round(distance, 3), MathF.Round(toHead, 3)));
        Assert.False(chain.findNearest(new(1, 5), 5, out _, out _, out _));
    }

    sealed class Target : BaseActor
    {
        public Target() => canBeAimingAt = true;
        public override HashSet<BaseActor> getWeaknessPoint() => [this];
    }

    Target[] Targets(string distances) => [.. distances.Split(' ').Select(distance =>
    {
        var target = new Target();
        game.Add(target).Position2D = new(float.Parse(distance), 0);
        target.init();
        return target;
    })];

    [Theory]
    [InlineData("3 6", 5, "3 2")]
    [InlineData("3 6", 1, "1")]
    [InlineData("3 4 5", 5, "2 2 1")]
    [InlineData("7.9 8.1", 4, "4")]   // the second target is too far away
    [InlineData("2.1 6", 5, "5")]     // the finger is on the first target
    [InlineData("9", 5, "")]
    public void NearerTargetsReceiveMoreSwords(string distances, int swords, string shares)
    {
        var aim = new StrokeTargeting();
        aim.begin(default, 8, 1.2f);
        aim.addTargets([.. Targets(distances).Reverse()]);
        aim.chooseTargets();
        aim.distributeSwords(swords);
        Assert.Equal(shares, string.Join(' ', aim.swordsPerTarget.Values));
        Assert.Equal(aim.swordsPerTarget.Keys.OrderBy(target => target.Object.Position2D.X), aim.swordsPerTarget.Keys);
        Assert.Equal(distances.StartsWith("2.1"), aim.hasExactTarget);
    }

    [Fact]
    public void TargetsOtherThanEnemiesAreHitOnlyUnderTheFinger()
    {
        var aim = new StrokeTargeting();
        foreach (var (distance, isHit) in new[] { (2.1f, true), (2.3f, false) })
        {
            aim.begin(default, 8, 1.2f);
            aim.chooseTargets();
            aim.chooseExactTarget(Targets(FormattableString.Invariant($"{distance} 5")));
            aim.distributeSwords(3);
            Assert.Equal(isHit, aim.hasExactTarget);
            Assert.Equal(isHit ? 3 : 0, aim.swordsPerTarget.Values.Sum());
        }
    }
}

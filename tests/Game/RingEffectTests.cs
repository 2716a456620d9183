namespace Vorlane.Tests;

public sealed class RingEffectTests
{
    [Fact]
    public void HitRingLosesThePieceAtThatAngle()
    {
        using var game = new TestGame(
            ("templates/line", """{ "Line": { "inWorld": true, "points": [0,0, 1,0] } }"""),
            ("templates/ring", """{ "at": [10, 0], "turn": 20, "LaserCircle": "line" }"""));
        var ring = game.App.Content.Spawn("ring")!.Get<LaserCircle>()!;
        ring.Init(5, 4);
        ring.Init(9, 7);
        Vector2 At(float fromUp) => ring.Object.Position2D + MathUtil.rotateByAngle(ring.Object.Up, fromUp) * 5;
        ring.ColliderInPos(At(100));
        Assert.Equal([false, false, true, false], new[] { -45f, -135, 135, 45 }.Select(angle => ring.IsDestroyInAngle(At(angle))));
        ring.ColliderInPos(At(0));
        game.Frames(2);
        Assert.Equal([true, false, true, false], new[] { -45f, -135, 135, 45 }.Select(angle => ring.IsDestroyInAngle(At(angle))));
    }

    [Fact]
    public void BlackHoleEffectIsFittedToItsDurations()
    {
        using var game = new TestGame(("templates/whirl", """
            { "BlackHoleControl": { "holdParticles": ["Hold"], "endParticles": ["End"], "beganRoot": "Begin" },
              "/Begin": { "off": true }, "/Hold": { "Particles": { "growth": [[0, 0], [0.5, 1], [0.6, 1], [1, 0]],
                  "twist": [[0, 0], [0.5, 90], [0.6, 90], [1, 360]] } }, "/End": { "Particles": {} } }
            """));
        SceneObject first = game.App.Content.Spawn("whirl")!, other = game.App.Content.Spawn("whirl")!;
        first.Get<BlackHoleControl>()!.began();
        Particles Part(SceneObject whirl, int index) => whirl.Children[index].Get<Particles>()!;
        Assert.True(first.Children[0].Active);
        Assert.Equal((5, 4.8f), (Part(first, 1).Life.High, Part(first, 2).Delay));
        foreach (var curve in new[] { Part(first, 1).Growth!, Part(first, 1).Twist! })
            Assert.Equal([0, .2f, .8f, 1], curve.Keys.ToArray().Select(key => key.Time));
        Assert.Equal(.5f, Part(other, 1).Growth!.Keys[1].Time);
    }
}

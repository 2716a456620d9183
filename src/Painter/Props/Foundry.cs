using static Vorlane.Painter.DistanceFunctions;
using static Vorlane.Painter.Metal;

namespace Vorlane.Painter;

/// <summary>Paints the remains of a forge for swords as tall as hills: an anvil, and what still hangs from the cranes.</summary>
static class Foundry
{
    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All =
    [
        new("hung-block", HungBlock),
        new("hung-hook", HungHook),
        new("hung-ladle", HungLadle),
        new("hung-chains", HungChains),
        new("anvil", Anvil),
        new("drowned-bell", Bells.Drowned),
        new("bell", static () => HungBell(100, 112)),
        new("hung-bell", static () => HungBell(2200, 56)),
    ];

    static readonly BrushLoad Wet = new(1.3f, .8f, Ink: 2.8f), Rope = new(1.5f, 1.1f, IsShadow: false, Ink: 3.4f);

    /// <summary>A block of rock that hangs at an angle, with ropes that have cut into it. The origin is below the end of its chain.</summary>
    static WorldCanvas HungBlock()
    {
        var paper = new WorldCanvas(560, 3240, 420, 44);
        PaintChain(paper, new(0, 3220), new(0, 130), 40);
        PaintStone(new(paper, new(20, -380), 8));
        foreach (var (x, y, foot, end) in (ReadOnlySpan<(float, float, float, float)>)[(-92, -22, -130, -330), (150, -54, 112, -368)]) // ropes
        {
            paper.Sweep([(0, 146, 9), (x, y, 11)], Rope);
            paper.Sweep([(x, y, 13), ((x + foot) / 2 + 10, (y + end) / 2, 14), (foot, end, 12)], Rope);
        }
        return paper;
    }

    /// <summary>
    /// Paints the block in grey, since black would look like a hole in a dark sky: paler only along its upper edge, wet below and away
    /// from the light, and cracked from above.
    /// </summary>
    static void PaintStone(TiltedCanvas stone)
    {
        stone.Fill([(-226, 40), (-252, 150), (-232, 236), (-196, 330), (-142, 352), (-118, 334), (-92, 350), (10, 376), (84, 360), (106, 340),
            (134, 350), (206, 318), (222, 250), (250, 200), (226, 80), (170, 44), (140, 16), (112, 26), (84, 2), (-40, -20), (-96, 8), (-122, 26),
            (-150, 14)], new() { Ink = .4f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .04f, Bristle = 5 });
        stone.Sweep([(-60, 318, 80), (-50, 200, 100), (-60, 20, 100)], new(.62f, .9f, .1f, 5, Ink: 1.15f));
        stone.Sweep([(130, 306, 100), (120, 190, 120), (130, 20, 120)], new(.5f, .85f, -.2f, 6, Ink: 1.15f));
        stone.Sweep([(-170, 350, 40), (-200, 220, 70), (-190, 90, 90), (-190, -10, 90)], Wet with { SideBias = .35f });
        stone.Sweep([(-240, 40, 80), (-60, 20, 76), (100, 44, 60), (240, 110, 24)], Wet with { SideBias = -.25f, Seed = 2 });
        stone.Sweep([(20, 380, 60), (44, 260, 90), (10, 150, 100)], new(.34f, .56f, 0, 3));
        stone.Sweep([(190, 330, 20), (216, 230, 40), (190, 90, 50)], new(.9f, .5f, -.3f, 4));
        foreach (var crack in (ReadOnlySpan<Dab[]>)[[(-30, 370, 10), (6, 300, 8), (-20, 250, 8), (20, 170, 5), (4, 100, 1)],
            [(-14, 254, 6), (-62, 200, 4), (-70, 160, 1)]])
            for (int i = 1; i < crack.Length; i++) // separate pieces keep the corners sharp
                stone.Stroke(crack.AsSpan(i - 1, 2), new() { Ink = 4, Rim = 0, Wobble = .3f, Seed = i });
    }

    /// <summary>An empty hook, bent by what it carried. The origin is below the end of its chain.</summary>
    static WorldCanvas HungHook()
    {
        var paper = new WorldCanvas(190, 2640, 180, 44);
        PaintChain(paper, new(0, 2630), new(0, 36), 34);
        paper.Stroke([(0, 42, 10), (0, 6, 13), (0, -20, 11)], Bronze);
        paper.Stroke([(0, -14, 10), (22, -50, 13), (56, -84, 16), (50, -132, 17), (0, -156, 18), (-52, -130, 14), (-66, -88, 3)], Bronze);
        return paper;
    }

    /// <summary>A tilted ladle, still half full. The origin is below the end of its chain.</summary>
    static WorldCanvas HungLadle()
    {
        var paper = new WorldCanvas(380, 2640, 350, 44);
        PaintChain(paper, new(0, 2630), new(0, 60), 33);
        paper.Stroke([(-120, -90, 8), (-104, 10, 10), (0, 66, 12), (112, -20, 10), (126, -130, 8)], Bronze);
        paper.Stroke([(14, -70, 124), (2, -160, 122), (-14, -226, 98), (-20, -262, 66)],
            Bronze with { Ink = 1.35f, Lit = .4f, FlatStart = true, Seed = 3 });
        paper.Stroke([(-126, -70, 10), (0, -84, 15), (140, -104, 10)], Bronze with { Seed = 4 });
        paper.Stroke([(-110, -170, 4), (0, -186, 8), (110, -196, 4)], Shade);
        paper.Stroke([(132, -110, 7), (150, -180, 9), (148, -300, 2)], new() { Ink = 1.5f, Pigment = "red", Dry = .4f });
        return paper;
    }

    /// <summary>Two chains, one torn and one empty. The origin is below the end of the longer one.</summary>
    static WorldCanvas HungChains()
    {
        var paper = new WorldCanvas(330, 2640, 40, 44);
        PaintChain(paper, new(-70, 2630), new(-44, 420), 29);
        PaintChain(paper, new(90, 2630), new(30, 10), 34);
        paper.Stroke([(-44, 430, 7), (-70, 396, 8), (-62, 356, 3)], Bronze); // a link that has opened
        return paper;
    }

    /// <summary>An anvil for swords as tall as hills.</summary>
    static WorldCanvas Anvil()
    {
        var paper = new WorldCanvas(1040, 520, 30, 56);
        var iron = paper.PaintModel(static p =>
        {
            float foot = SmoothUnion(Box(p, new(0, .4f, 0), new(3.3f, .5f, 1.6f)), Box(p, new(0, 1.8f, 0), new(1.6f, 1.4f, 1)), .8f);
            float face = SmoothUnion(Box(p, new(.7f, 3.5f, 0), new(2.8f, .8f, 1.3f)),
                Capsule(p, new(-1.6f, 3.6f, 0), .7f, new(-5, 4.15f, 0), .08f), .5f);
            return Math.Max(SmoothUnion(foot, face, .5f), p.Y - 4.3f);
        }, .5f);
        iron.Line(paper.Canvas, [(.4f, 4.3f, 1.3f, 4), (.7f, 3.7f, 1.3f, 6), (.3f, 3.2f, 1.3f, 4), (.5f, 2.8f, 1.2f, 1)], Shade with { Ink = 2 });
        return paper;
    }

    /// <summary>
    /// A bell with a seal that forbids to ring it. The origin is the end of its rope, whose length is <paramref name="rope"/>.
    /// </summary>
    static WorldCanvas HungBell(float rope, float pixelsPerUnit)
    {
        var paper = new WorldCanvas(360, rope, 400, pixelsPerUnit);
        paper.Stroke([(0, rope, 10), (3, rope * .5f, 8), (0, -8, 10)], new() { Ink = 2.2f, Cover = 1, Rim = 0, Wobble = .2f });
        for (float y = 4; y < rope; y += 18) paper.Stroke([(-7, y, 1), (0, y + 6, 2.4f), (7, y + 9, 1)], new() { Ink = .2f, Cover = 1, Seed = y });
        Bells.Paint(new(paper, new(0, -346), 0, .335f), pixelsPerUnit / 60);
        paper.Stroke([(10, -224, 33), (10, -286, 32)],
            new() { Ink = 1.7f, Pigment = "red", Cover = 1, FlatStart = true, FlatEnd = true, Wobble = .14f, Soft = .05f });
        foreach (var line in (ReadOnlySpan<Dab[]>)[[(12, -232, 4), (11, -276, 4)], [(13, -253, 4), (30, -252, 3)], [(-6, -246, 3), (-7, -275, 4)],
            [(-14, -278, 3), (34, -276, 5)]]) // 止: stop
            paper.Stroke(line, new() { Ink = .05f, Cover = 1, Rim = 0 });
        return paper;
    }
}

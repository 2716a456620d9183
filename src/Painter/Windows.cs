namespace Vorlane.Painter;

/// Openings in walls.
static class Windows
{
    static readonly Brush Frame = new() { Ink = 1.3f };
    static readonly Brush Bar = new() { Ink = 1 };

    public static readonly Painting[] All = [new("moon-window", MoonWindow), new("coin-window", CoinWindow)];

    /// Round, with a plum's bough before its light.
    static PropCanvas MoonWindow()
    {
        const float radius = 420, middle = 490;
        var paper = new PropCanvas(980, 1000, 20, 44);
        var twig = Bar with { Ink = 1.7f, Rim = 0, Dry = .6f, Bristle = 4, Soft = .05f, Wobble = .14f };
        foreach (var line in (Dab[][])
        [
            [(-386, 339, 30), (-210, 372, 19), (-34, 498, 8)], [(-59, 477, 20), (84, 633, 13), (311, 700, 6)],
            [(-218, 372, 11), (-210, 574, 7), (-126, 826, 3)], [(-176, 650, 6), (-252, 700, 4), (-277, 776, 2)],
            [(42, 591, 10), (67, 742, 6), (143, 860, 3)], [(-8, 511, 9), (168, 498, 6), (361, 557, 3)],
            [(168, 503, 5), (210, 431, 3), (294, 406, 1)], [(-151, 406, 8), (-50, 347, 5), (84, 347, 2)],
        ])
            paper.Stroke(line, twig with { Seed = line[0].X });
        PaintRing(paper, middle, radius, 21);
        return paper;
    }

    /// A frame like one of the coins that are given to the dead, for a wall behind which it is light.
    static PropCanvas CoinWindow()
    {
        const float radius = 430, middle = 490, hole = 150;
        var paper = new PropCanvas(980, 1000, 20, 40);
        foreach (float x in (ReadOnlySpan<float>)[-hole, hole])
        {
            float half = x < 0 ? 25 : 13; // away from the light the brush was pressed
            paper.Stroke([(x - 10, middle - 400, half), (x + 8, middle, half * .6f), (x, middle + 400, half * .9f)],
                Frame with { Dry = .4f, Seed = x });
            paper.Stroke([(-400, middle + x + 6, half), (0, middle + x - 8, half * .7f), (400, middle + x, half * .5f)],
                Frame with { Dry = .6f, Seed = x + 1 });
        }
        // of the bars between some are broken, and some gone
        foreach (var (at, end, half) in (ReadOnlySpan<(float, float, float)>)[(-86, 420, 10), (-18, 424, 6), (92, 270, 8),
            (30, -424, 9), (-64, -300, 6)])
            paper.Stroke([(MathF.CopySign(hole, end), middle + at, half), (end, middle + at + 5, half * .3f)], Bar with { Dry = .6f, Seed = at });
        foreach (var (at, end, half) in (ReadOnlySpan<(float, float, float)>)[(-70, 418, 11), (48, 422, 6), (-96, -412, 7),
            (-30, -290, 9), (80, -416, 5)])
            paper.Stroke([(at, middle + MathF.CopySign(hole, end), half), (at + 6, middle + end, half * .3f)], Bar with { Dry = .6f, Seed = at });
        PaintRing(paper, middle, radius, 34);
        return paper;
    }

    static void PaintRing(PropCanvas paper, float middle, float radius, float half)
    {
        var ring = new Dab[25];
        for (int i = 0; i < ring.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(1 + i * MathF.Tau / (ring.Length - 1));
            ring[i] = (cos * radius, middle + sin * radius, half * (1 - .45f * (cos + sin))); // the light comes from above and from the right
        }
        paper.Stroke(ring, Frame with { Ink = 1.9f, Cover = 1, Rim = 0, Soft = .05f, Wobble = .08f, Bristle = 5, DryStart = .1f, Dry = .6f });
    }
}

namespace Vorlane.Painter;

/// Openings in walls, and a wall that hardly stands.
static class Windows
{
    static readonly Brush Frame = new() { Ink = 1.3f };
    static readonly Brush Bar = new() { Ink = 1 };

    public static readonly Painting[] All =
        [new("moon-window", MoonWindow), new("coin-window", CoinWindow), new("broken-wall", BrokenWall)];

    /// What is left of a house: two walls, and the roof over their corner. Farther off there are only posts and a few rafters.
    static PropCanvas BrokenWall()
    {
        const float front = 1330, side = 820, eaves = 860, ridge = 1440;
        var paper = new PropCanvas(1420, 1720, 120, 42, 180);
        var house = new Turned(paper, 480);
        var (wall, shaded) = (house.Front(), house.Side());
        var timber = new Brush { Ink = 1.7f, Cover = 1, Soft = .04f, Wobble = .1f, Bristle = 12, FlatStart = true, Tail = .6f };
        void Raise(float x, float top, float lean) =>
            wall.Stroke([(x, -60, 33), (x + lean * .4f, top * .5f, 30), (x + lean, top, 27)], timber with { Seed = x });
        shaded.Fill([(0, -60), (side, -60), (side - 20, 380), (side - 130, 520), (side - 110, eaves), (0, eaves)],
            Buildings.Wall with { Ink = 1.1f, Wobble = .06f });
        shaded.Fill(250, 520, 330, 640, Buildings.Wall with { Ink = .2f }); // the evening looks through it
        shaded.Stroke([(385, 330, 13), (385, 640, 13)], timber with { Tail = 0 });
        shaded.Stroke([(0, 300, 20), (side - 40, 300, 20)], timber);
        wall.Fill([(0, -60), (1010, -60), (930, 130), (960, 250), (850, 330), (880, 520), (800, 600), (810, eaves), (0, eaves)],
            Buildings.Wall with { Ink = .3f, Wobble = .06f, Bristle = 10 });
        wall.Stroke([(0, eaves - 60, 70), (800, eaves - 60, 60)], new() { Ink = 1, Soft = .8f, FlatStart = true }); // of the eaves
        wall.Stroke([(0, 20, 80), (900, 10, 70)], new() { Ink = .6f, Soft = .9f, Dry = .5f, FlatStart = true });
        wall.Window(250, 440, 150, 170, 1);
        wall.Fill(500, 760, -60, 640, Buildings.Wall with { Ink = 1.8f }); // nobody has shut the door
        Raise(front, 620, -40);
        Raise(1060, eaves, 0);
        Raise(790, eaves, 0);
        Raise(460, eaves, 0);
        wall.Stroke([(0, eaves - 10, 30), (700, eaves - 14, 30), (1190, eaves - 40, 24)], timber with { Seed = 2 });
        foreach (var (x, reach) in (ReadOnlySpan<(float, float)>)[(1080, .5f), (960, .95f), (850, 1), (740, 1)]) // rafters
            paper.Stroke([house.At(x, -90, eaves - 30, 17), house.At(x - 60 * reach, side / 2 * reach, float.Lerp(eaves, ridge, reach), 14)],
                timber with { Seed = x });
        paper.Stroke([house.At(200, side / 2, ridge, 22), house.At(1000, side / 2, ridge - 20, 18)], timber with { Seed = 3 });
        house.Roof(new(-120, 640, -120, side + 60, eaves, IsTornOff: true), new(210, 560, side / 2, side / 2, ridge), 6);
        Raise(0, eaves - 30, 0);
        paper.Stroke([house.At(1290, -60, 20, 24), house.At(1120, -30, 420, 22), house.At(960, 0, 800, 17)], timber with { Seed = 5 });
        return paper;
    }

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
            paper.Stroke([(x, middle - 400, 16), (x + 4, middle, 9), (x, middle + 400, 13)], Frame with { Dry = .3f, Seed = x });
            paper.Stroke([(-400, middle + x, 15), (0, middle + x - 4, 9), (400, middle + x, 12)], Frame with { Dry = .3f, Seed = x + 1 });
        }
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            for (int i = -1; i <= 1; i++)
            {
                float at = i * 75, end = 425 - i * i * 8;
                paper.Stroke([(side * hole, middle + at, 7), (side * end, middle + at, 4)], Bar with { Dry = .5f, Seed = i + side });
                paper.Stroke([(at, middle + side * hole, 7), (at, middle + side * end, 4)], Bar with { Dry = .5f, Seed = i + side * 5 });
            }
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

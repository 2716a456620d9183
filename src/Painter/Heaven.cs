namespace Vorlane.Painter;

/// What stands where there is no ground any more: its stairs and its censers.
static class Heaven
{
    static readonly Brush Line = new() { Ink = 1.6f, Dry = .3f, Wobble = .2f };
    static readonly Brush Metal = new() { Ink = 1.2f, Cover = 1, Rim = .7f, Soft = .03f, Wobble = .03f, Bristle = 9 };

    public static readonly Painting[] All = [new("stair", Stair), new("tripod", Tripod), new("cauldron", Cauldron)];

    /// One slab of a way that lays itself.
    static PropCanvas Stair()
    {
        var paper = new PropCanvas(280, 16, 150, 64);
        paper.Stroke([(-90, -60, 6), (10, -78, 11), (90, -58, 4)], new() { Ink = .5f, Dry = .8f, DryStart = .4f, Seed = 3 });
        Mechanisms.Floor(paper, 136, 4);
        paper.Stroke([(-112, -54, 4), (0, -60, 6), (112, -54, 4)], Line with { Pigment = "jade", Cover = 1 });
        return paper;
    }

    /// Of bronze, on three legs. Nobody has lit it for a long time, and it smokes.
    static PropCanvas Tripod()
    {
        var paper = new PropCanvas(560, 660, 20, 60);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            paper.Stroke([(side * 110, 210, 40), (side * 152, 130, 24), (side * 140, 50, 13), (side * 164, 2, 17)],
                Metal with { Ink = side < 0 ? 1.6f : 1, Lit = .6f, FlatEnd = true, Seed = side });
            paper.Stroke([(side * 150, 384, 17), (side * 196, 420, 22), (side * 206, 490, 13), (side * 240, 530, 2)], // an ear
                Metal with { Ink = side < 0 ? 1.7f : 1.1f, Lit = .6f, Seed = side + 5 });
        }
        paper.Stroke([(-178, 392, 3), (-100, 404, 36), (0, 408, 60), (100, 404, 36), (178, 392, 3)],
            Metal with { Ink = .5f, Rim = .3f, Bristle = 5 });
        paper.Stroke([(-156, 398, 4), (-96, 422, 14), (-20, 450, 5)], Damp with { Ink = 1.2f, Soft = .3f });
        paper.Stroke([(0, 474, 17), (2, 500, 12), (8, 536, 2)], Metal with { Ink = 1.6f });
        paper.Stroke([(0, 144, 60), (0, 250, 164), (0, 320, 188), (0, 380, 184)],
            Metal with { Ink = .5f, Rim = .3f, Bristle = 5, FlatStart = true, FlatEnd = true, Seed = 2 });
        paper.Stroke([(-90, 164, 6), (-134, 220, 28), (-156, 300, 30), (-152, 384, 30)],
            Damp with { Ink = 1.3f, Soft = .3f, Dry = .1f, FlatEnd = true });
        paper.Stroke([(-30, 160, 10), (-74, 220, 32), (-90, 320, 24), (-88, 370, 8)], Damp with { Soft = .3f, Dry = .5f, Seed = 2 });
        paper.Stroke([(-180, 330, 2), (-110, 310, 11), (80, 306, 6), (176, 324, 1)], Line with { Dry = .7f });
        paper.Stroke([(-172, 250, 2), (-100, 228, 9), (60, 222, 4), (140, 238, 1)], Line with { Dry = .7f, Seed = 2 });
        paper.Stroke([(-216, 388, 6), (-100, 380, 18), (80, 380, 16), (214, 388, 4)], Metal with { Ink = 1.7f, Lit = .6f });
        paper.Stroke([(10, 150, 40), (6, 90, 24), (0, 36, 15), (6, -6, 20)], Metal with { Ink = 1.2f, Lit = .6f, FlatEnd = true, Seed = 9 });
        return paper;
    }

    /// Square, on four legs. Two eyes look out of the bronze at whatever is offered.
    static PropCanvas Cauldron()
    {
        const float width = 430, deep = 300, belly = 200, rim = 470;
        var paper = new PropCanvas(760, 680, 20, 60);
        var cast = new Turned(paper, 150, 1800);
        var (front, side) = (cast.Front(), cast.Side());
        foreach (var (x, y, ink) in (ReadOnlySpan<(float, float, float)>)
            [(width - 40, deep - 40, 1), (40, deep - 40, 1.6f), (width - 40, 40, 1.1f), (40, 40, 1.3f)])
            cast.Front(y).Stroke([(x, belly + 20, 40), (x, 110, 27), (x, 40, 29), (x, -6, 37)],
                Metal with { Ink = ink, Lit = .6f, FlatStart = true, FlatEnd = true, Seed = x + y });
        PaintHandle(width - 20);
        side.Fill(0, deep, belly, rim, Cast with { Ink = 1.45f });
        front.Fill(0, width, belly, rim, Cast with { Ink = .5f, Seed = 2 });
        front.Stroke([(width - 70, belly + 44, 30), (width / 2, belly + 36, 26), (30, belly + 34, 16)], Damp); // it is darker below
        front.Stroke([(20, rim - 10, 10), (24, 330, 18), (16, belly + 20, 5)], Damp with { Ink = .6f, Seed = 3 });
        foreach (float way in (ReadOnlySpan<float>)[-1, 1])
        {
            float x = width / 2;
            front.Stroke([(x + way * 28, 346, 3), (x + way * 62, 350, 13), (x + way * 112, 360, 2)], Line with { Ink = 1.9f, Dry = 0, Seed = way });
            front.Stroke([(x + way * 20, 396, 3), (x + way * 84, 412, 9), (x + way * 160, 392, 6), (x + way * 176, 340, 5), (x + way * 150, 318, 1)],
                Line with { Ink = 1.3f, Dry = .5f, Seed = way + 3 });
            front.Stroke([(x + way * 24, 290, 2), (x + way * 66, 270, 7), (x + way * 130, 282, 5), (x + way * 120, 310, 1)],
                Line with { Ink = 1.2f, Dry = .5f, Seed = way + 5 });
        }
        front.Stroke([(width / 2, 424, 4), (width / 2 + 3, 340, 9), (width / 2, 244, 2)], Line with { Ink = 1.6f, Seed = 7 });
        foreach (float y in (ReadOnlySpan<float>)[436, 226])
        {
            front.Stroke([(width, y, 2), (width / 2, y + 3, 6), (0, y, 8)], Line with { Ink = 1.6f, Dry = .3f, Seed = y });
            side.Stroke([(0, y, 6), (deep, y, 2)], Line with { Ink = 2, Seed = y });
        }
        side.Stroke([(-14, rim, 17), (deep + 14, rim, 16)], Metal with { Ink = 1.9f, FlatEnd = true });
        front.Stroke([(width + 14, rim, 13), (width / 2, rim + 2, 17), (-14, rim, 18)],
            Metal with { Ink = 1.2f, Lit = .7f, FlatStart = true, Seed = 4 });
        PaintHandle(20);
        return paper;

        void PaintHandle(float x) => cast.Side(x).Stroke(
            [(70, rim + 6, 17), (74, rim + 70, 17), (100, rim + 116, 15), (200, rim + 116, 14), (226, rim + 70, 17), (230, rim + 6, 18)],
            Metal with { Ink = x < 100 ? 1.6f : 1.2f, Lit = .6f, FlatStart = true, FlatEnd = true, Seed = x });
    }

    static readonly Brush Cast = new() { Cover = 1, Rim = .3f, Soft = .02f, Wobble = .02f, Bristle = 5 };
    static readonly Brush Damp = new() { Ink = .8f, Soft = .8f, Dry = .4f, Bristle = 5 };
}

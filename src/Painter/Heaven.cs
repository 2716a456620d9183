namespace Vorlane.Painter;

/// What stands where there is no ground any more: its stairs and its censers.
static class Heaven
{
    static readonly Brush Stone = new() { Ink = .4f, Cover = 1, Rim = 1.1f, Soft = .04f, Wobble = .03f,
        Bristle = 6, FlatStart = true, FlatEnd = true };
    static readonly Brush Line = new() { Ink = 1.6f, Dry = .3f, Wobble = .2f };
    static readonly Brush Metal = new() { Ink = 1.2f, Cover = 1, Rim = .7f, Soft = .03f, Wobble = .03f, Bristle = 9 };

    public static readonly Painting[] All = [new("stair", Stair), new("tripod", Tripod), new("cauldron", Cauldron)];

    /// One slab of a way that lays itself.
    static PropCanvas Stair()
    {
        var paper = new PropCanvas(280, 16, 150, 64);
        paper.Stroke([(-90, -60, 6), (10, -78, 11), (90, -58, 4)], new() { Ink = .5f, Dry = .8f, DryStart = .4f, Seed = 3 });
        paper.Stroke([(-132, -24, 22), (132, -24, 22)], Stone with { Ink = .32f });
        paper.Stroke([(-112, -30, 2.5f), (0, -34, 3.5f), (112, -30, 2.5f)], Line with { Pigment = "jade" });
        paper.Stroke([(-136, 0, 4), (0, 1, 7), (136, 0, 4)], Line with { Ink = 2, Dry = .1f });
        return paper;
    }

    /// Of bronze, on three legs. Nobody has lit it for a long time, and it smokes.
    static PropCanvas Tripod()
    {
        var paper = new PropCanvas(560, 660, 20, 60);
        foreach (float x in (ReadOnlySpan<float>)[-130, 130, 0])
            paper.Stroke([(x * .8f, 230, 34), (x * 1.1f, 110, 22), (x, 4, 28)], Metal with { Ink = x == 0 ? 1.6f : 1.3f, Seed = x });
        paper.Stroke([(0, 180, 130), (0, 270, 184), (0, 370, 190)], Metal with { FlatEnd = true, Seed = 2 });
        paper.Stroke([(-216, 384, 15), (0, 378, 19), (216, 384, 15)], Metal with { Ink = 1.7f });
        paper.Stroke([(-150, 300, 5), (0, 286, 9), (150, 300, 5)], Line with { Pigment = "jade" });
        paper.Stroke([(-130, 240, 4), (0, 226, 7), (130, 240, 4)], Line);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            paper.Stroke([(side * 180, 390, 14), (side * 214, 470, 15), (side * 160, 500, 14), (side * 140, 396, 12)], Metal with { Ink = 1.5f });
        paper.Stroke([(0, 400, 120), (0, 450, 80), (0, 480, 20)], Metal with { Ink = 1.35f, FlatStart = true });
        paper.Stroke([(0, 486, 20), (0, 512, 22)], Metal with { Ink = 1.7f });
        return paper;
    }

    /// Square, on four short legs. Two eyes look out of the bronze at whatever is offered.
    static PropCanvas Cauldron()
    {
        var paper = new PropCanvas(640, 480, 20, 60);
        foreach (float x in (ReadOnlySpan<float>)[-112, 130, -200, 206])
            paper.Stroke([(x, 130, 36), (x, 70, 27), (x * 1.02f, 4, 33)], Metal with { Ink = Math.Abs(x) < 150 ? 1.8f : 1.3f, Seed = x });
        paper.Stroke([(0, 92, 214), (0, 200, 230), (0, 312, 246)], Metal with { FlatStart = true, FlatEnd = true, Seed = 5 });
        paper.Stroke([(190, 100, 30), (206, 300, 36)], Metal with { Ink = 1.7f, Soft = .6f, FlatStart = true, FlatEnd = true });
        paper.Stroke([(-266, 322, 19), (0, 316, 22), (266, 322, 19)], Metal with { Ink = 1.75f });
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            paper.Stroke([(side * 128, 334, 16), (side * 134, 414, 18), (side * 190, 416, 18), (side * 196, 334, 16)], Metal with { Ink = 1.5f });
            paper.Stroke([(side * 66, 212, 15), (side * 74, 210, 15)], Line with { Ink = 2.2f, Dry = 0 });
            paper.Stroke([(side * 22, 250, 4), (side * 80, 268, 9), (side * 150, 250, 8), (side * 164, 206, 6), (side * 136, 190, 2)],
                Line with { Ink = 1.9f });
        }
        paper.Stroke([(0, 296, 8), (4, 200, 11), (0, 110, 7)], Line with { Ink = 1.9f });
        foreach (float y in (ReadOnlySpan<float>)[290, 132]) paper.Stroke([(-226, y, 3), (0, y - 6, 6), (226, y, 3)], Line with { Seed = y });
        return paper;
    }
}

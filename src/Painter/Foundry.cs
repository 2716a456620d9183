using static Vorlane.Painter.Giants;

namespace Vorlane.Painter;

/// Where swords as tall as hills were made: kilns, an anvil, and whatever still hangs from the cranes.
static class Foundry
{
    public static readonly Painting[] All =
    [
        new("hung-block", HungBlock),
        new("hung-hook", HungHook),
        new("hung-ladle", HungLadle),
        new("hung-chains", HungChains),
        new("furnace", Furnace),
        new("kiln", Kiln),
        new("anvil", Anvil),
    ];

    /// Cut from the rock, and never fetched. It hangs from its foot.
    static PropCanvas HungBlock()
    {
        var paper = new PropCanvas(560, 3240, 420, 44);
        PaintChain(paper, new(0, 3220), new(0, 130), 40);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) paper.Stroke([0, 130, 7, side * 110, 60, 7, side * 190, 4, 7], Shade with { Ink = 2 });
        paper.Stroke([-236, -160, 158, 0, -164, 160, 236, -160, 158],
            new() { Ink = .5f, Cover = 1, Rim = 1, Soft = .03f, Wobble = .04f, Bristle = 6, FlatStart = true, FlatEnd = true, Seed = 5 });
        paper.Stroke([-228, -292, 26, 0, -298, 30, 230, -292, 26], new() { Ink = 1.1f, Dry = .4f, Seed = 2 });
        for (int i = 0; i < 7; i++) paper.Stroke([-200 + i * 64, -30, 5, -204 + i * 66, -120 - i % 3 * 40, 3], Shade with { Ink = 1, Seed = i });
        paper.Stroke([-236, -2, 8, 0, 2, 12, 236, -2, 8], Shade with { Ink = 2 });
        foreach (float x in (ReadOnlySpan<float>)[-150, 150]) paper.Stroke([x, 2, 10, x + 3, -318, 10], Shade with { Ink = 1.8f });
        return paper;
    }

    /// What it once carried was heavy, and is gone. It hangs from its foot.
    static PropCanvas HungHook()
    {
        var paper = new PropCanvas(190, 2640, 180, 44);
        PaintChain(paper, new(0, 2630), new(0, 36), 34);
        paper.Stroke([0, 42, 10, 0, 6, 13, 0, -20, 11], Bronze with { Ink = 1.9f });
        paper.Stroke([0, -14, 10, 22, -50, 13, 56, -84, 16, 50, -132, 17, 0, -156, 18, -52, -130, 14, -66, -88, 3], Bronze with { Ink = 1.9f });
        return paper;
    }

    /// Whoever poured from it didn't wait until it was empty. It hangs from its foot.
    static PropCanvas HungLadle()
    {
        var paper = new PropCanvas(380, 2640, 350, 44);
        PaintChain(paper, new(0, 2630), new(0, 60), 33);
        paper.Stroke([-120, -90, 8, -104, 10, 10, 0, 66, 12, 112, -20, 10, 126, -130, 8], Bronze with { Ink = 1.9f });
        paper.Stroke([14, -70, 124, 2, -160, 122, -14, -226, 98, -20, -262, 66], Bronze with { Ink = 1.35f, Lit = .4f, FlatStart = true, Seed = 3 });
        paper.Stroke([-126, -70, 10, 0, -84, 15, 140, -104, 10], Bronze with { Ink = 1.9f, Seed = 4 });
        paper.Stroke([-110, -170, 4, 0, -186, 8, 110, -196, 4], Shade);
        paper.Stroke([132, -110, 7, 150, -180, 9, 148, -300, 2], new() { Ink = 1.5f, Pigment = "red", Dry = .4f });
        return paper;
    }

    /// One was torn, the other one has lost its burden too. They hang from their foot.
    static PropCanvas HungChains()
    {
        var paper = new PropCanvas(330, 2640, 40, 44);
        PaintChain(paper, new(-70, 2630), new(-44, 420), 29);
        PaintChain(paper, new(90, 2630), new(30, 10), 34);
        paper.Stroke([-44, 430, 7, -70, 396, 8, -62, 356, 3], Bronze with { Ink = 1.9f }); // a link that has opened
        return paper;
    }

    /// As high as a house, and its mouth is never shut.
    static PropCanvas Furnace()
    {
        var paper = new PropCanvas(1100, 1500, 500, 44);
        paper.Stroke([0, -490, 470, 0, 0, 425, 0, 300, 390, 0, 620, 270, 0, 900, 150, 0, 1300, 120],
            new() { Ink = 1.1f, Cover = 1, Rim = .6f, Soft = .02f, Wobble = .012f, Bristle = 13, FlatStart = true, FlatEnd = true, Seed = 4 });
        for (int i = -5; i < 12; i++)
        {
            float y = 70 + i * 98, half = i < 4 ? 404 - i * 14 : i < 7 ? 330 - (i - 4) * 60 : 160 - (i - 7) * 8;
            paper.Stroke([-half, y, 4, 0, y - 10, 7, half, y, 4], Shade with { Seed = i });
        }
        paper.Stroke([0, 150, 150, 0, 320, 156, 0, 420, 80], new() { Ink = 2.3f, Cover = 1, FlatStart = true, Wobble = .05f });
        paper.Stroke([0, 156, 116, 0, 300, 120, 0, 376, 60], new() { Ink = 2, Pigment = "red", Cover = 1, Soft = .5f, FlatStart = true, Bristle = 5 });
        paper.Stroke([-170, 146, 14, 170, 146, 14], Bronze with { Ink = 1.8f });
        paper.Stroke([-150, 1300, 22, 150, 1300, 22], Bronze with { Ink = 1.8f });
        foreach (float x in (ReadOnlySpan<float>)[-250, 250]) paper.Stroke([x, 430, 12, x, 500, 14], new() { Ink = 1.8f, Pigment = "red", Cover = 1, Soft = .4f });
        return paper;
    }

    /// Broad, with a chimney for each fire. One of them has fallen in.
    static PropCanvas Kiln()
    {
        var paper = new PropCanvas(1340, 1300, 500, 44);
        var brick = new Brush { Ink = 1.1f, Cover = 1, Rim = .6f, Soft = .03f, Wobble = .02f, Bristle = 13, FlatStart = true, FlatEnd = true };
        foreach (var (x, top, half) in (ReadOnlySpan<(float, float, float)>)[(-250, 760, 74), (30, 1230, 92), (290, 900, 66)])
        {
            paper.Stroke([x, 300, half * 1.25f, x, top * .7f, half * 1.05f, x + 4, top, half], brick with { Ink = .9f, Tail = x < 0 ? .9f : 0, Seed = x });
            for (float y = 560; y < top - 60; y += 116) paper.Stroke([x - half, y, 4, x, y - 8, 7, x + half, y, 4], Shade with { Seed = y });
            if (x > 0) paper.Stroke([x - half - 24, top, 17, x + half + 24, top, 17], Bronze with { Ink = 1.8f });
        }
        paper.Stroke([0, -490, 560, 0, 0, 540, 0, 200, 500, 0, 380, 400, 0, 500, 260, 0, 560, 90], brick with { FlatEnd = false, Seed = 4 });
        for (int i = 0; i < 5; i++)
        {
            float y = 60 + i * 104, half = 530 - i * i * 21;
            paper.Stroke([-half, y - 12, 4, 0, y + 10, 7, half, y - 12, 4], Shade with { Seed = i });
        }
        paper.Stroke([-230, 60, 130, -230, 200, 134, -228, 290, 66], new() { Ink = 2.3f, Cover = 1, FlatStart = true, Wobble = .05f });
        paper.Stroke([-230, 66, 100, -230, 180, 104, -228, 250, 48], new() { Ink = 1.6f, Pigment = "red", Cover = 1, Soft = .5f, FlatStart = true, Bristle = 5 });
        paper.Stroke([130, 400, 6, 190, 300, 12, 170, 210, 9, 250, 90, 5], new() { Ink = 2.1f, Wobble = .3f });                  // it has burst, and was never mended
        paper.Stroke([190, 292, 3, 176, 220, 5, 214, 150, 2], new() { Ink = 1.7f, Pigment = "red" });
        return paper;
    }

    /// For swords of that size.
    static PropCanvas Anvil()
    {
        var paper = new PropCanvas(1040, 520, 30, 56);
        paper.Stroke([-290, 30, 56, 0, 40, 66, 290, 30, 56], Bronze with { Ink = 1.5f, FlatStart = true, FlatEnd = true, Wobble = .12f });
        paper.Stroke([0, 70, 236, 0, 130, 160, 0, 200, 150, 0, 290, 220], Bronze with { Ink = 1.2f, FlatStart = true, FlatEnd = true, Seed = 2 });
        paper.Stroke([-490, 414, 8, -370, 384, 44, -230, 352, 80, 100, 350, 84, 340, 350, 84], Bronze with { Ink = 1.25f, FlatEnd = true, Seed = 3 });
        paper.Stroke([344, 420, 18, 352, 350, 26, 340, 284, 20], Bronze with { Ink = 1.35f, Wobble = .35f, Dry = .3f, Seed = 5 }); // its heel, worn by the hammers
        paper.Stroke([-330, 426, 6, 0, 434, 11, 356, 430, 8], new() { Ink = .2f, Cover = 1, Contour = .8f });
        paper.Stroke([-120, 300, 5, 0, 290, 8, 160, 304, 4], Shade);
        paper.Stroke([40, 430, 5, 66, 360, 8, 30, 300, 3], Shade with { Ink = 2 });
        paper.Stroke([180, 330, 14, 190, 250, 20, 170, 100, 4], Patina);
        return paper;
    }
}

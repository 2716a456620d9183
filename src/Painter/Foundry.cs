using static Vorlane.Painter.Metal;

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
        new("drowned-bell", DrownedBell),
    ];

    static readonly Brush Clay = new() { Ink = .62f, Cover = 1,
        Rim = .9f, Soft = .02f, Wobble = .05f, Bristle = 7, FlatStart = true, FlatEnd = true };
    static readonly Brush Soot = new() { Ink = 1.3f, Dry = .75f, DryStart = .35f, Soft = .2f, Wobble = .1f, Bristle = 8 };

    /// Cut from the rock, and never fetched. It hangs from its foot.
    static PropCanvas HungBlock()
    {
        var paper = new PropCanvas(560, 3240, 420, 44);
        PaintChain(paper, new(0, 3220), new(0, 130), 40);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            paper.Stroke([(0, 130, 7), (side * 90, 66, 7), (side * 172, 4, 7)], Shade with { Ink = 2 });
        var stone = new Brush { Ink = .7f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .01f, Bristle = .5f, Seed = 5 };
        ReadOnlySpan<(float, float)> outline = [(-240, -38), (240, -38), (232, -84), (238, -112), (226, -150), (234, -196), (206, -232), (148, -238),
            (136, -226), (104, -236), (86, -268), (44, -274), (20, -300), (-40, -306), (-66, -282), (-112, -276), (-130, -250), (-198, -244),
            (-222, -204), (-216, -172), (-236, -140), (-226, -90)];
        paper.Fill(outline, stone);
        paper.Fill([(-234, -38), (-112, -38), (-96, -84), (-108, -112), (-90, -160), (-112, -270), (-130, -246), (-196, -240), (-218, -204),
            (-212, -172), (-232, -140), (-222, -90)], stone with { Ink = 1.7f, Seed = 6 }); // away from the light
        paper.Fill([(-108, -270), (-92, -196), (-40, -206), (10, -190), (64, -204), (104, -234), (84, -264), (42, -270), (18, -296), (-38, -302),
            (-64, -278)], stone with { Ink = 1.2f, Seed = 7 }); // where it broke off
        paper.Fill(outline, new() { Ink = 0, Contour = 2.4f, Edge = 2.6f, Rim = 0, Wobble = .01f });
        var crack = new Brush { Ink = 2, Dry = .5f, Rim = 0 };
        paper.Stroke([(92, -40, 8), (70, -84, 6), (82, -118, 5), (58, -168, 3), (64, -200, 1)], crack);
        paper.Stroke([(74, -90, 5), (34, -112, 4), (22, -140, 1)], crack with { Seed = 2 });
        paper.Stroke([(232, -136, 6), (204, -142, 5), (186, -170, 1)], crack with { Seed = 3 });
        Mechanisms.Floor(paper, 246, 5);
        foreach (float x in (ReadOnlySpan<float>)[-164, 164])
            paper.Stroke([(x, 12, 7), (x, -226, 8)], new() { Ink = 4, Cover = 1, Rim = 0, Seed = x });
        return paper;
    }

    /// What it once carried was heavy, and is gone. It hangs from its foot.
    static PropCanvas HungHook()
    {
        var paper = new PropCanvas(190, 2640, 180, 44);
        PaintChain(paper, new(0, 2630), new(0, 36), 34);
        paper.Stroke([(0, 42, 10), (0, 6, 13), (0, -20, 11)], Bronze with { Ink = 1.9f });
        paper.Stroke([(0, -14, 10), (22, -50, 13), (56, -84, 16), (50, -132, 17), (0, -156, 18), (-52, -130, 14), (-66, -88, 3)],
            Bronze with { Ink = 1.9f });
        return paper;
    }

    /// Whoever poured from it didn't wait until it was empty. It hangs from its foot.
    static PropCanvas HungLadle()
    {
        var paper = new PropCanvas(380, 2640, 350, 44);
        PaintChain(paper, new(0, 2630), new(0, 60), 33);
        paper.Stroke([(-120, -90, 8), (-104, 10, 10), (0, 66, 12), (112, -20, 10), (126, -130, 8)], Bronze with { Ink = 1.9f });
        paper.Stroke([(14, -70, 124), (2, -160, 122), (-14, -226, 98), (-20, -262, 66)],
            Bronze with { Ink = 1.35f, Lit = .4f, FlatStart = true, Seed = 3 });
        paper.Stroke([(-126, -70, 10), (0, -84, 15), (140, -104, 10)], Bronze with { Ink = 1.9f, Seed = 4 });
        paper.Stroke([(-110, -170, 4), (0, -186, 8), (110, -196, 4)], Shade);
        paper.Stroke([(132, -110, 7), (150, -180, 9), (148, -300, 2)], new() { Ink = 1.5f, Pigment = "red", Dry = .4f });
        return paper;
    }

    /// One was torn, the other one has lost its burden too. They hang from their foot.
    static PropCanvas HungChains()
    {
        var paper = new PropCanvas(330, 2640, 40, 44);
        PaintChain(paper, new(-70, 2630), new(-44, 420), 29);
        PaintChain(paper, new(90, 2630), new(30, 10), 34);
        paper.Stroke([(-44, 430, 7), (-70, 396, 8), (-62, 356, 3)], Bronze with { Ink = 1.9f }); // a link that has opened
        return paper;
    }

    /// As high as a house, and its mouth is never shut.
    static PropCanvas Furnace()
    {
        var paper = new PropCanvas(1100, 1500, 500, 44);
        paper.Stroke([(0, -490, 470), (4, 0, 425), (-12, 300, 384), (14, 620, 262), (-4, 900, 150), (8, 1300, 120)], Clay with { Seed = 4 });
        paper.Stroke([(-72, 1270, 36), (-92, 900, 50), (-172, 620, 76), (-296, 240, 80), (-350, -160, 12)], Soot with { Seed = 2 });
        paper.Stroke([(56, 1270, 40), (50, 1120, 32), (70, 900, 6)], Soot with { Dry = .9f, Seed = 6 });
        for (int i = 0; i < 11; i++)
        {
            float y = 70 + i * 112, half = i < 4 ? 404 - i * 22 : i < 7 ? 316 - (i - 4) * 60 : 150 - (i - 7) * 8;
            PaintCourse(paper, -half, i % 3 == 0 ? half : -half * .1f * (i % 4), y, i);
        }
        paper.Stroke([(0, 150, 150), (0, 320, 156), (0, 420, 80)], new() { Ink = 2.3f, Cover = 1, FlatStart = true, Wobble = .05f });
        paper.Stroke([(0, 156, 116), (0, 300, 120), (0, 376, 60)],
            new() { Ink = 2, Pigment = "red", Cover = 1, Soft = .5f, FlatStart = true, Bristle = 5 });
        paper.Stroke([(-30, 410, 50), (-10, 520, 64), (-50, 760, 8)], Soot with { Seed = 8 });
        paper.Stroke([(-170, 146, 14), (170, 146, 14)], Bronze with { Ink = 1.8f });
        paper.Stroke([(-142, 1286, 13), (-60, 1298, 22), (60, 1300, 25), (158, 1290, 15)], Bronze with { Ink = 1.8f, Wobble = .2f });
        return paper;
    }

    /// One course of bricks: drawn where there is shadow, and lost in the light.
    static void PaintCourse(PropCanvas paper, float left, float right, float y, int seed)
    {
        float middle = (left + right) / 2;
        paper.Stroke([(left, y, 5), (middle, y - 11, 7), (right, y - 4, 2)], Shade with { Dry = .7f, Seed = seed });
        for (float x = left + 30 + seed % 2 * 26; x < Math.Min(middle, -20); x += 54)
            paper.Stroke([(x, y - 8, 4), (x + 3, y - 84, 2)], Shade with { Ink = 1.1f, Dry = .7f, Seed = x });
    }

    /// Broad, with a chimney for each fire. One of them has fallen in.
    static PropCanvas Kiln()
    {
        var paper = new PropCanvas(1340, 1300, 500, 44);
        foreach (var (x, top, half) in (ReadOnlySpan<(float, float, float)>)[(-250, 760, 74), (30, 1230, 92), (290, 900, 66)])
        {
            paper.Stroke([(x, 300, half * 1.25f), (x, top * .7f, half * 1.05f), (x + 4, top, half)],
                Clay with { Ink = .9f, Tail = x < 0 ? .9f : 0, Seed = x });
            for (float y = 560; y < top - 60; y += 116) PaintCourse(paper, x - half, x + half * (y % 3 - 1), y, (int)y);
            paper.Stroke([(x - half * .4f, top - 30, half * .5f), (x - half * .5f, top - 180, half * .42f), (x - half * .6f, 480, 4)],
                Soot with { Seed = x });
            if (x > 0) paper.Stroke([(x - half - 24, top, 17), (x + half + 24, top, 17)], Bronze with { Ink = 1.8f });
        }
        paper.Stroke([(0, -490, 560), (6, 0, 540), (-14, 200, 496), (10, 380, 392), (-20, 500, 260), (-30, 552, 90)],
            Clay with { FlatEnd = false, Seed = 4 });
        paper.Stroke([(-110, 480, 30), (-270, 390, 72), (-390, 200, 84), (-440, -160, 10)], Soot with { Seed = 3 });
        for (int i = 0; i < 5; i++) PaintCourse(paper, i * i * 21 - 520, i % 2 == 0 ? 300 - i * 40 : -160, 60 + i * 104, i);
        paper.Stroke([(-230, 60, 130), (-230, 200, 134), (-228, 290, 66)], new() { Ink = 2.3f, Cover = 1, FlatStart = true, Wobble = .05f });
        paper.Stroke([(-230, 66, 100), (-230, 180, 104), (-228, 250, 48)],
            new() { Ink = 1.6f, Pigment = "red", Cover = 1, Soft = .5f, FlatStart = true, Bristle = 5 });
        paper.Stroke([(130, 400, 6), (190, 300, 12), (170, 210, 9), (250, 90, 5)], // it has burst, and was never mended
            new() { Ink = 2.1f, Wobble = .3f });
        paper.Stroke([(190, 292, 3), (176, 220, 5), (214, 150, 2)], new() { Ink = 1.7f, Pigment = "red" });
        return paper;
    }

    /// For swords of that size.
    static PropCanvas Anvil()
    {
        var paper = new PropCanvas(1040, 520, 30, 56);
        paper.Stroke([(-290, 30, 56), (0, 40, 66), (290, 30, 56)], Bronze with { Ink = 1.5f, FlatStart = true, FlatEnd = true, Wobble = .12f });
        paper.Stroke([(0, 70, 236), (0, 130, 160), (0, 200, 150), (0, 290, 220)],
            Bronze with { Ink = 1.2f, FlatStart = true, FlatEnd = true, Seed = 2 });
        paper.Stroke([(-490, 414, 8), (-370, 384, 44), (-230, 352, 80), (100, 350, 84), (340, 350, 84)],
            Bronze with { Ink = 1.25f, FlatEnd = true, Seed = 3 });
        paper.Stroke([(344, 420, 18), (352, 350, 26), (340, 284, 20)], // its heel, worn by the hammers
            Bronze with { Ink = 1.35f, Wobble = .35f, Dry = .3f, Seed = 5 });
        paper.Stroke([(-330, 426, 6), (0, 434, 11), (356, 430, 8)], new() { Ink = .2f, Cover = 1, Contour = .8f });
        paper.Stroke([(-120, 300, 5), (0, 290, 8), (160, 304, 4)], Shade);
        paper.Stroke([(40, 430, 5), (66, 360, 8), (30, 300, 3)], Shade with { Ink = 2 });
        paper.Stroke([(180, 330, 14), (190, 250, 20), (170, 100, 4)], Patina);
        return paper;
    }

    /// Cast too large for any tower. It stands in water up to its belt, leans, and looks at itself.
    static PropCanvas DrownedBell()
    {
        var paper = new PropCanvas(1460, 1060, 190, 46);
        var bell = new Aslant(paper, new(-90, -Drowned * .978f), 12);
        for (int i = 0; i < 8; i++) // its picture in the water, which the waves part
        {
            float y = -12 - i * 21, half = 410 - i * 22;
            paper.Stroke([(20 - half + i % 3 * 34, y, 3), (10, y - 3, 10 - i * .6f), (20 + half - i % 2 * 60, y, 2)],
                new() { Ink = 1 - i * .09f, Dry = .5f, DryStart = .3f, Seed = i });
        }
        bell.Stroke([(-136, 1000, 46), (-120, 1110, 34), (-60, 1188, 20), (20, 1200, 15), (96, 1150, 27), (130, 1000, 44)],
            Bronze with { Ink = 1.6f, Lit = .8f, Seed = 5 }); // what it hung by
        bell.Fill([.. DownBell(-1).Concat(DownBell(1).Reverse()).Select(static dab => (dab.X, dab.Y))],
            Bronze with { Ink = .5f, Rim = .2f, Soft = .01f, Wobble = .01f, Bristle = 3 });
        foreach (var (aside, half, ink) in (ReadOnlySpan<(float, float, float)>)
            [(-.86f, 52, 1.1f), (-.64f, 58, .85f), (-.38f, 54, .5f), (.93f, 20, .5f)]) // away from the light
            bell.Stroke(DownBell(aside, half), new() { Ink = ink, Soft = .3f, Dry = .5f, Bristle = 7, FlatEnd = true, Seed = aside });
        bell.Stroke(DownBell(-1, 11), Shade with { Ink = 1.9f, InkEnd = 1, Dry = .5f, FlatEnd = true });
        bell.Stroke(DownBell(1, 6), Shade with { Ink = 1.6f, Dry = .8f, Seed = 2 });
        foreach (var (y, half) in (ReadOnlySpan<(float, float)>)[(520, 380), (560, 376), (840, 322)])
            bell.Stroke([(-half, y, 10), (-half * .4f, y - 22, 13), (half * .4f, y - 22, 7), (half, y, 3)],
                Shade with { Ink = 1.9f, Dry = .7f, Seed = y });
        foreach (float x in (ReadOnlySpan<float>)[-300, -100, 100, 300])
        {
            bell.Stroke([(x * .98f, 520, 4), (x * .94f, 660, 9), (x * .86f, 830, 3)], Shade with { Ink = 1.6f - x * .001f, Dry = .5f, Seed = x });
            for (int row = 0; row < 3; row++) // studs, in fields of nine
                for (int i = -1; i <= 1 && x < 300; i++) bell.Stroke([(x * .9f + 92 + i * 42, 620 + row * 72, 12),
                    (x * .9f + 96 + i * 42, 620 + row * 72, 12)], Shade with { Ink = 1.8f, Seed = i });
        }
        bell.Stroke([(-66, 500, 2), (-100, 410, 13), (-70, 330, 6), (-84, 280, 2)], Shade with { Ink = 2.2f, Dry = 0 });
        bell.Stroke([(250, 960, 12), (300, 740, 24), (320, 560, 8)], Patina with { Seed = 3 });
        paper.Stroke([(-560, 18, 20), (-60, 26, 34), (480, 18, 20)],
            new() { Ink = .05f, Cover = .75f, Soft = 1, Rim = 0 }); // mist, which hides its rim
        foreach (var (from, to, y, half) in (ReadOnlySpan<(float, float, float, float)>)
            [(-560, 480, -2, 7), (-700, -260, -34, 4), (330, 700, -20, 5), (-640, -420, 14, 3), (450, 640, 14, 3)]) // where the water begins
            paper.Stroke([(from, y, 1), ((from + to) / 2, y - 3, half), (to, y, 1)], Shade with { Ink = 1.8f, Dry = .3f, Seed = from });
        paper.Stroke([(-480, 12, 1), (-60, 10, 6), (430, 13, 1)], new() { Ink = .03f, Cover = 1, Dry = .4f, Seed = 4 });
        return paper;
    }

    const float Drowned = 260; // so much of the bell lies below the water, along its middle

    /// A line from its crown to the water, so far from the middle: -1 and 1 are its borders. The brush is pressed on the way.
    static Dab[] DownBell(float aside, float half = 0)
    {
        const int steps = 8;
        ReadOnlySpan<Vector3> side = [new(0, 1084, 0), new(96, 1076, 0), new(250, 985, 0), new(352, 800, 0), new(392, 560, 0), new(398, 300, 0),
            new(392, 110, 0), new(380, -60, 0)];
        var line = new List<Dab>();
        for (int i = 0; i < steps * (side.Length - 1); i++)
        {
            var place = Spline.At(side, i / steps, i % steps / (float)steps);
            float x = aside * place.X;
            if (place.Y < Drowned + .213f * (x + half)) break; // it leans, the water doesn't
            line.Add((x, place.Y, half * Math.Min(1, .05f + i * .03f)));
        }
        return [.. line];
    }
}

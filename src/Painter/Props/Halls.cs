/*
 * Builds far-off halls in layers: every painter creates its own WorldCanvas, lays down ground or
 * walls, adds a PerspectiveBuilding storey by storey, and returns the canvas. Later paint covers
 * earlier paint, so the calls run from back to front and from the ground to the ridge. Where a
 * second storey follows, the upper edge of the roof below it must share its height and inset, or
 * the two come apart. All holds the painters as delegates, so nothing is painted until one is
 * called.
 */
namespace Vorlane.Painter;

/// <summary>Paints large houses far away. Mist hides most of them, so each has an outline of its own.</summary>
static class Halls
{
    static readonly Brush Stone = new() { Ink = .2f, Cover = 1, Rim = 0, Soft = .04f, Wobble = .03f,
        Bristle = 6, FlatStart = true, FlatEnd = true };
    static readonly Brush Line = new() { Ink = 1.6f, Dry = .3f, Wobble = .2f };
    static readonly Brush Tiles = new() { Ink = 2.6f, Cover = 1, Rim = 0, Soft = .03f, Bristle = 7, Wobble = .05f };
    static readonly Brush Post = new() { Ink = 1.3f, Cover = 1, Rim = .8f, Wobble = .05f };
    /// <summary>
    /// Copies Post and so has to stand below it, because static fields are set in the order of the
    /// text. Base depends on Stone in the same way.
    /// </summary>
    static readonly Brush Lacquer = Post with { Ink = 1.4f, Pigment = "lacquer", FlatStart = true };
    static readonly Brush Base = Stone with { Ink = .3f, Contour = 1.6f, ContourWidth = 3 };
    static readonly Brush Dark = new() { Ink = 2, Cover = 1, Soft = .05f, Wobble = .05f };

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All = [new("palace", Palace), new("gate-tower", GateTower),
        new("storeyed-hall", StoreyedHall), new("fallen-hall", FallenHall)];

    /// <summary>
    /// A palace of two storeys on a terrace. The lower walls reach eaves + 30 = 900, above the roof
    /// edge at 870, so that the roof painted over them leaves no slit. The upper storey starts at
    /// 1080 and 220 inwards, just where that roof ends.
    /// </summary>
    static WorldCanvas Palace()
    {
        const float front = 2100, side = 900, floor = 560, eaves = floor + 310;
        var paper = new WorldCanvas(3500, 2120, 40, 30);
        var house = new PerspectiveBuilding(paper, 750, 14000, ribbed: true);
        Buildings.PaintTerrace(house, front, side, floor, 4);
        Buildings.PaintStorey(house, 9, front, side, floor, eaves + 30, lit: [1, 6]);
        for (int i = 0; i < 10; i++)
        {
            // The remainder is taken first, so the half widths run 25, 20, 15 and then start
            // again.
            float x = Buildings.PostAt(i, 9, front) - 30, half = 25 - i % 3 * 5; // they hide the posts behind them
            house.Front(-60).Stroke([(x, floor, half), (x + i % 4 * 3, eaves + 30, half * .8f)], Lacquer with { Seed = i });
            house.Front(-60).Stroke([(x - 1.5f * half, floor + 4, 13), (x + 1.5f * half, floor + 4, 12)], Base with { Seed = i });
        }
        house.Roof(RoofEdge.Around(front, side, 230, eaves) with { Swing = 90 }, RoofEdge.Around(front, side, -220, eaves + 210), 4);
        Buildings.PaintStorey(house, 7, front, side, eaves + 210, eaves + 390, inside: 220, lit: [2]);
        house.Roof(RoofEdge.Around(front, side, -10, eaves + 370) with { Swing = 100 }, RoofEdge.Ridge(front, side, 480, eaves + 780), 9);
        return paper;
    }

    /// <summary>A house on the wall of a city, over the gate. On one side the wall goes on, as far as it still stands.</summary>
    static WorldCanvas GateTower()
    {
        var paper = new WorldCanvas(3600, 2080, 40, 30);
        // The ruined stretch comes first, because its left end at 600 lies behind the gate wall,
        // which reaches 850 at the top and is painted over it.
        paper.Fill([(600, -20), (600, 590), (860, 596), (1010, 560), (1060, 470), (1190, 486), (1250, 400), (1290, 250), (1420, 232), (1500, 120),
            (1660, 90), (1740, -20)], Stone with { Ink = 2.4f, Seed = 2 });
        paper.Fill([(-1330, -20), (-1190, 800), (850, 800), (970, -20)], Stone);
        paper.Stroke([(-1130, 800, 110), (-1160, 480, 130), (-1200, 100, 110)], // the side that turns away
            Stone with { Ink = 2.4f, DryStart = .2f, Dry = .7f, Bristle = 7, Wobble = .2f });
        paper.Stroke([(-1180, 764, 34), (-200, 756, 42), (850, 764, 26)], Stone with { Ink = 2.2f, DryStart = .1f, Dry = .6f, Wobble = .3f });
        // The ends follow the sloping sides of the wall: at y = 120 a course starts near -1261, at
        // y = 742 near -1161. The widest point moves to the left as y grows.
        foreach (float y in (ReadOnlySpan<float>)[120, 260, 390, 520, 640, 742]) // courses, where the plaster has gone
            paper.Stroke([(-1280 + y * .16f, y, 3), (-200 - y * .8f, y + 6, 6), (860 - y * .1f, y - 4, 2)],
                Line with { Ink = .7f, Dry = .7f, Seed = y });
        // Steps of 124 lead from -1160 to 824. Leaving out 3, 12 and 13 makes gaps at -788, 328
        // and 452. The feet at 796 lie just under the top of the wall at 800, so no seam shows.
        for (int i = 0; i < 17; i++) // battlements
            if (i is not (3 or 12 or 13)) paper.Stroke([(-1160 + i * 124, 796, 36), (-1160 + i * 124, 880, 34)],
                Stone with { Ink = i % 4 == 1 ? .2f : 2.2f, Seed = i });
        paper.Stroke([(-1200, 798, 9), (-200, 792, 13), (860, 798, 8)], Line with { Dry = .1f });
        // A single upward stroke makes the arch: its half width stays 176 up to y = 280 and
        // shrinks to 20 at 470. The line after it has the same middle, -170, but stands 216 away
        // at its sides, which leaves a border of 40.
        paper.Stroke([(-170, -20, 176), (-170, 280, 176), (-170, 350, 168), (-170, 440, 90), (-170, 470, 20)], Dark with { FlatStart = true });
        paper.Stroke([(-386, -10, 10), (-386, 290, 17), (-310, 460, 19), (-170, 536, 20), (-30, 460, 19), (46, 290, 17), (46, -10, 10)],
            Line with { Ink = 1.1f });
        const float front = 1240, side = 560;
        var house = new PerspectiveBuilding(paper, -600, 20000, toRight: true, ribbed: true);
        Buildings.PaintStorey(house, 7, front, side, 840, 1070, lit: [2]);
        house.Roof(RoofEdge.Around(front, side, 190, 1050) with { Swing = 80 }, RoofEdge.Around(front, side, -110, 1190), 5);
        Buildings.PaintStorey(house, 5, front, side, 1190, 1370, inside: 110, lit: [3]);
        house.Roof(RoofEdge.Around(front, side, 70, 1350) with { Swing = 90 }, RoofEdge.Ridge(front, side, 320, 1740), 6);
        paper.Stroke([(520, 880, 7), (524, 1500, 6), (520, 1940, 4)], Line with { Ink = 1.8f });
        paper.Stroke([(526, 1920, 6), (640, 1860, 52), (800, 1880, 46), (930, 1800, 8)],
            new() { Ink = 1.2f, Pigment = "red", Cover = 1, Tail = .8f, Dry = .3f, Bristle = 7 });
        return paper;
    }

    /// <summary>A hall with a balcony all round it, and a covered way to a lower house beside it.</summary>
    static WorldCanvas StoreyedHall()
    {
        var paper = new WorldCanvas(3500, 1900, 40, 30);
        var low = new PerspectiveBuilding(paper, 1230, 14000, ribbed: true);
        Buildings.PaintTerrace(low, 560, 400, 90, 1);
        Buildings.PaintStorey(low, 4, 560, 400, 90, 310, lit: [1]);
        low.Roof(RoofEdge.Around(560, 400, 150, 300) with { Swing = 70 }, RoofEdge.Ridge(560, 400, 150, 580), 3);
        for (float x = 420; x < 760; x += 84) paper.Stroke([(x, 80, 10), (x, 300, 9)], Post with { Seed = x });
        paper.Stroke([(380, 290, 10), (580, 330, 34), (800, 290, 10)], Post with { Ink = 2.2f });
        const float front = 1560, side = 700, floor = 130;
        var house = new PerspectiveBuilding(paper, 60, 14000, ribbed: true);
        Buildings.PaintTerrace(house, front, side, floor, 2);
        Buildings.PaintStorey(house, 8, front, side, floor, 520, lit: [1, 5]);
        house.Roof(RoofEdge.Around(front, side, 200, 500) with { Swing = 80 }, RoofEdge.Around(front, side, -100, 640), 6);
        Buildings.PaintStorey(house, 7, front, side, 640, 960, inside: 100, lit: [2]);
        // Front(20) lies 80 before the upper wall, which is set back by 100. The rails therefore
        // have to be painted after that storey.
        for (float x = 20; x < front; x += 72) house.Front(20).Stroke([(x, 640, 6), (x, 730, 5)], Line with { Seed = x }); // a balcony
        house.Front(20).Stroke([(0, 734, 8), (front / 2, 728, 12), (front, 734, 7)], Line with { Ink = 2, Cover = 1, Dry = 0 });
        house.Roof(RoofEdge.Around(front, side, 90, 940) with { Swing = 100 }, RoofEdge.Ridge(front, side, 340, 1400), 8);
        return paper;
    }

    /// <summary>A hall whose ridge has broken. On one side the roof still hangs on its beams, on the other the posts carry nothing.</summary>
    static WorldCanvas FallenHall()
    {
        var paper = new WorldCanvas(3400, 1560, 40, 30);
        paper.Fill([(-1560, -20), (-1520, 96), (-300, 104), (240, 90), (900, 100), (1500, 74), (1590, -20)], Stone with { Wobble = .08f });
        paper.Stroke([(-1520, 98, 7), (-300, 106, 12), (240, 92, 6), (900, 102, 10), (1480, 76, 4)], Line);
        const float front = 1100, side = 640;
        var house = new PerspectiveBuilding(paper, -500, 14000, ribbed: true);
        Buildings.PaintStorey(house, 5, front, side, 90, 580, lit: [3]);
        // A post has half its lean at half its top height: (880, 620, 30) goes from (880, 90)
        // through (895, 310) to (910, 620). Posts that end below 500 are the broken ones and get
        // the larger Tail.
        foreach (var (x, top, lean) in (ReadOnlySpan<(float, float, float)>)[(-1240, 560, 0), (-1010, 580, 0), (-160, 600, 6), (100, 760, 14),
            (360, 690, -6), (620, 420, 10), (880, 620, 30), (1210, 300, 4)])
            paper.Stroke([(x, 90, 25), (x + lean * .5f, top / 2, 22), (x + lean, top, 20)],
                Post with { Ink = 1.5f, FlatStart = true, Tail = top < 500 ? .8f : .2f, Seed = x });
        // This beam lies on the posts at 100 and 360, whose tops are at (114, 760) and (354, 690),
        // so it has to move with them.
        paper.Stroke([(70, 752, 19), (240, 728, 22), (390, 690, 17)], Post with { Ink = 1.6f });
        paper.Stroke([(320, 660, 18), (640, 380, 22), (930, 120, 15)], Post with { Ink = 1.4f, Seed = 3 }); // one end of this beam has come down
        // The upper edge has side / 2 twice, so it has no depth and forms a ridge. It runs from
        // 110 to 890, which is 280 in from the left eaves but 400 from the right, and this makes
        // the roof lopsided.
        house.Roof(new(-170, front + 190, -190, side + 170, 560, Swing: 90), new(110, front - 210, side / 2, side / 2, 1060), 7);
        // size is both the height of a heap and half its width: 90 at x = 460 gives a heap from
        // 370 to 550 with its peak at (478, 180).
        foreach (var (x, size) in (ReadOnlySpan<(float, float)>)[(460, 90), (590, 60), (1020, 110), (1130, 70), (760, 50)]) // what came down
            paper.Fill([(x - size, 90), (x - size * .6f, 90 + size * .7f), (x + size * .2f, 90 + size), (x + size * .8f, 90 + size * .4f),
                (x + size, 90)], Tiles with { Ink = 1, Seed = x });
        return paper;
    }
}

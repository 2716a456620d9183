namespace Vorlane.Painter;

/// Large houses far away. Each is told by its outline alone, since mist leaves little else of it.
static class Halls
{
    static readonly Brush Stone = new() { Ink = .2f, Cover = 1, Rim = 0, Soft = .04f, Wobble = .03f,
        Bristle = 6, FlatStart = true, FlatEnd = true };
    static readonly Brush Line = new() { Ink = 1.6f, Dry = .3f, Wobble = .2f };
    static readonly Brush Tiles = new() { Ink = 2.6f, Cover = 1, Rim = 0, Soft = .03f, Bristle = 7, Wobble = .05f };
    static readonly Brush Post = new() { Ink = 1.3f, Cover = 1, Rim = .8f, Wobble = .05f };
    static readonly Brush Dark = new() { Ink = 2, Cover = 1, Soft = .05f, Wobble = .05f };

    public static readonly Painting[] All = [new("palace", Palace), new("gate-tower", GateTower),
        new("storeyed-hall", StoreyedHall), new("fallen-hall", FallenHall)];

    static PropCanvas Palace()
    {
        var paper = new PropCanvas(3300, 1750, 40, 30);
        for (int step = 0; step < 3; step++)
        {
            float half = 1560 - step * 130, y = 34 + step * 62;
            paper.Stroke([(-half, y, 33), (half, y, 33)], Stone with { Seed = step });
            paper.Stroke([(-half, y + 30, 7), (half, y + 30, 7)], Line);
            for (float x = -half + 40; x < half; x += 92) paper.Stroke([(x, y + 28, 5), (x, y + 58, 5)], Line with { Seed = x });
        }
        Buildings.PaintWall(paper, new Dice(21), 1060, 190, 330, posts: 11);
        foreach (int i in (ReadOnlySpan<int>)[-5, -4, -3, -2, -1, 1, 2, 3, 4, 5])
            paper.Stroke([(i * 205, 184, 19), (i * 205, 510, 17)],
                new() { Ink = 1.4f, Pigment = "red", Cover = 1, Rim = .9f, Wobble = .03f, Seed = i });
        Buildings.PaintRoof(paper, 1430, 980, 500, 190, 4);
        Buildings.PaintWall(paper, new Dice(22), 800, 690, 170, posts: 9);
        Buildings.PaintRoof(paper, 1140, 600, 850, 360, 9);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            paper.Stroke([(side * 590, 1220, 24), (side * 636, 1300, 30), (side * 590, 1360, 8)], Line with { Ink = 2, Dry = 0 });
        paper.Stroke([(-100, 786, 44), (100, 786, 44)],
            Line with { Ink = 2.1f, Cover = 1, Dry = 0, FlatStart = true, FlatEnd = true, Wobble = .05f });
        for (int i = -1; i <= 1; i++) paper.Stroke([(i * 56 - 14, 800, 5), (i * 56 + 14, 772, 5)], Line with { Pigment = "jade", Ink = 2.4f });
        return paper;
    }

    /// A house on the wall of a city, over its gate. To one side the wall goes on, as far as it still stands.
    static PropCanvas GateTower()
    {
        var paper = new PropCanvas(3600, 2080, 40, 30);
        paper.Fill([(600, -20), (600, 590), (860, 596), (1010, 560), (1060, 470), (1190, 486), (1250, 400), (1290, 250), (1420, 232), (1500, 120),
            (1660, 90), (1740, -20)], Stone with { Ink = 2.4f, Seed = 2 });
        paper.Fill([(-1330, -20), (-1190, 800), (850, 800), (970, -20)], Stone);
        paper.Stroke([(-1130, 800, 110), (-1160, 480, 130), (-1200, 100, 110)], // the side that turns away
            Stone with { Ink = 2.4f, DryStart = .2f, Dry = .7f, Bristle = 7, Wobble = .2f });
        paper.Stroke([(-1180, 764, 34), (-200, 756, 42), (850, 764, 26)], Stone with { Ink = 2.2f, DryStart = .1f, Dry = .6f, Wobble = .3f });
        foreach (float y in (ReadOnlySpan<float>)[120, 260, 390, 520, 640, 742]) // courses, where the plaster has gone
            paper.Stroke([(-1280 + y * .16f, y, 3), (-200 - y * .8f, y + 6, 6), (860 - y * .1f, y - 4, 2)],
                Line with { Ink = .7f, Dry = .7f, Seed = y });
        for (int i = 0; i < 17; i++) // battlements
            if (i is not (3 or 12 or 13)) paper.Stroke([(-1160 + i * 124, 796, 36), (-1160 + i * 124, 880, 34)],
                Stone with { Ink = i % 4 == 1 ? .2f : 2.2f, Seed = i });
        paper.Stroke([(-1200, 798, 9), (-200, 792, 13), (860, 798, 8)], Line with { Dry = .1f });
        paper.Stroke([(-170, -20, 176), (-170, 280, 176), (-170, 350, 168), (-170, 440, 90), (-170, 470, 20)], Dark with { FlatStart = true });
        paper.Stroke([(-386, -10, 10), (-386, 290, 17), (-310, 460, 19), (-170, 536, 20), (-30, 460, 19), (46, 290, 17), (46, -10, 10)],
            Line with { Ink = 1.1f });
        Buildings.PaintWall(paper, new Dice(31), 700, 830, 230, posts: 9, x: -170);
        Buildings.PaintRoof(paper, 980, 700, 1040, 130, 5, x: -170);
        Buildings.PaintWall(paper, new Dice(32), 560, 1160, 200, posts: 7, x: -170);
        PaintGabledRoof(paper, -170, 830, 500, 1340, 470, 6);
        paper.Stroke([(520, 880, 7), (524, 1500, 6), (520, 1940, 4)], Line with { Ink = 1.8f });
        paper.Stroke([(526, 1920, 6), (640, 1860, 52), (800, 1880, 46), (930, 1800, 8)],
            new() { Ink = 1.2f, Pigment = "red", Cover = 1, Tail = .8f, Dry = .3f, Bristle = 7 });
        return paper;
    }

    /// Who was bidden here walked round it upstairs. A covered way leads to a lower house beside it.
    static PropCanvas StoreyedHall()
    {
        var paper = new PropCanvas(3500, 1900, 40, 30);
        paper.Stroke([(-1650, 50, 52), (1500, 50, 52)], Stone);
        paper.Stroke([(-1650, 98, 8), (1500, 96, 8)], Line);
        Buildings.PaintWall(paper, new Dice(41), 330, 100, 250, posts: 5, x: 1080);
        PaintGabledRoof(paper, 1080, 500, 270, 330, 250, 3);
        for (float x = 480; x < 800; x += 90) paper.Stroke([(x, 100, 10), (x, 300, 9)], Post with { Seed = x });
        paper.Stroke([(440, 300, 10), (640, 340, 34), (820, 300, 10)], Tiles with { Ink = 1.3f });
        Buildings.PaintWall(paper, new Dice(42), 820, 100, 400, posts: 11, x: -480);
        for (int i = 0; i < 8; i++) paper.Stroke([(-1390 + i * 260, 96, 17), (-1390 + i * 260, 520, 15)], Post with { Pigment = "red", Seed = i });
        Buildings.PaintRoof(paper, 1130, 880, 500, 130, 6, x: -480);
        // a balcony round the upper floor
        paper.Stroke([(-1380, 700, 8), (-480, 694, 11), (420, 700, 8)], Line with { Ink = 1.9f, Cover = 1, Dry = 0 });
        for (float x = -1350; x < 400; x += 66) paper.Stroke([(x, 640, 6), (x, 700, 6)], Line with { Seed = x });
        Buildings.PaintWall(paper, new Dice(43), 640, 640, 330, posts: 9, x: -480);
        for (int i = 0; i < 7; i++) paper.Stroke([(-1260 + i * 260, 640, 13), (-1260 + i * 260, 980, 12)], Post with { Seed = i });
        PaintGabledRoof(paper, -480, 1010, 640, 950, 640, 8);
        return paper;
    }

    /// Its ridge has broken. On one side the roof still hangs on its beams, on the other the posts carry the sky.
    static PropCanvas FallenHall()
    {
        var paper = new PropCanvas(3400, 1560, 40, 30);
        paper.Fill([(-1560, -20), (-1520, 96), (-300, 104), (240, 90), (900, 100), (1500, 74), (1590, -20)], Stone with { Wobble = .08f });
        paper.Stroke([(-1520, 98, 7), (-300, 106, 12), (240, 92, 6), (900, 102, 10), (1480, 76, 4)], Line);
        Buildings.PaintWall(paper, new Dice(52), 430, 100, 420, posts: 6, x: -700);
        foreach (var (x, top, lean) in (ReadOnlySpan<(float, float, float)>)[(-1240, 560, 0), (-1010, 580, 0), (-160, 600, 6), (100, 760, 14),
            (360, 690, -6), (620, 420, 10), (880, 620, 30), (1210, 300, 4)])
            paper.Stroke([(x, 90, 25), (x + lean * .5f, top / 2, 22), (x + lean, top, 20)],
                Post with { Ink = 1.5f, FlatStart = true, Tail = top < 500 ? .8f : .2f, Seed = x });
        paper.Stroke([(70, 752, 19), (240, 728, 22), (390, 690, 17)], Post with { Ink = 1.6f });
        paper.Stroke([(320, 660, 18), (640, 380, 22), (930, 120, 15)], Post with { Ink = 1.4f, Seed = 3 }); // one end of this beam has come down
        paper.Fill([(-1640, 650), (-1500, 582), (-1200, 548), (-700, 540), (-260, 552), (-60, 600), (-130, 660), (-40, 700),
            (-160, 800), (-60, 850), (-250, 960), (-210, 1040), (-360, 1130),
            (-1000, 1140), (-1130, 960), (-1290, 790), (-1480, 680)], Tiles, Vector2.UnitY);
        Buildings.PaintTiles(paper, 7, .04f, static row => [(-800 + row * 690, 560 + row * row * 40, 8), (-740 + row * 540, 800, 8),
            (-680 + row * 320, 1120, 6)]);
        paper.Stroke([(-1660, 690, 3), (-1490, 590, 22), (-1000, 544, 25), (-400, 546, 24), (-70, 596, 12)], Tiles with { Ink = 1.8f, Dry = .2f });
        paper.Stroke([(-1060, 1220, 6), (-1010, 1150, 28), (-700, 1130, 26), (-340, 1120, 14)], Tiles with { Ink = 1.9f, Tail = .6f });
        paper.Stroke([(-1030, 1150, 26), (-1090, 1230, 30), (-1040, 1290, 8)], Line with { Ink = 2, Dry = 0 });
        foreach (var (x, y, toX, toY) in (ReadOnlySpan<(float, float, float, float)>)[(-160, 790, 40, 700), (-240, 950, 30, 800),
            (-330, 1090, -60, 930), (-90, 640, 90, 590), (-360, 1120, -180, 1060)])
            paper.Stroke([(x - 60, y + 14, 12), (toX, toY, 9)], Line with { Ink = 1.8f, Seed = y }); // rafters
        foreach (var (x, size) in (ReadOnlySpan<(float, float)>)[(460, 90), (590, 60), (1020, 110), (1130, 70), (760, 50)]) // what came down
            paper.Fill([(x - size, 90), (x - size * .6f, 90 + size * .7f), (x + size * .2f, 90 + size), (x + size * .8f, 90 + size * .4f),
                (x + size, 90)], Tiles with { Ink = 1, Seed = x });
        return paper;
    }

    /// Two slopes under a short ridge that end in a gable, and below them a skirt round all sides. x: its middle.
    static void PaintGabledRoof(PropCanvas paper, float x, float eaves, float gable, float foot, float height, int seed)
    {
        float waist = foot + height * .36f, top = foot + height;
        Buildings.PaintRoof(paper, eaves, gable * 1.1f, foot, height * .36f, seed, x);
        paper.Fill([(x - gable * 1.12f, waist - 10), (x - gable * .97f, waist + height * .2f), (x - gable * .9f, waist + height * .42f),
            (x - gable * .88f, top + 24), (x - gable * .4f, top - 6),
            (x + gable * .4f, top - 6), (x + gable * .88f, top + 24), (x + gable * .9f, waist + height * .42f),
                (x + gable * .97f, waist + height * .2f), (x + gable * 1.12f, waist - 10)],
            Tiles with { Seed = seed + 1 }, Vector2.UnitY);
        Buildings.PaintTiles(paper, seed + 1, 28 / gable, row => [(x + row * gable * 1.08f, waist, 7),
            (x + row * gable * .93f, waist + height * .3f, 7), (x + row * gable * .86f, top, 6)]);
        paper.Stroke([(x - gable * .94f, top + 44, 10), (x - gable * .6f, top + 10, 20), (x, top - 2, 18), (x + gable * .6f, top + 10, 20),
            (x + gable * .94f, top + 44, 10)], Line with { Ink = 2, Dry = 0 });
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            paper.Stroke([(x + side * gable * .9f, top + 20, 17), (x + side * gable * .95f, waist + height * .2f, 13),
                (x + side * gable * 1.14f, waist, 10)], Line with { Ink = 1.8f, Seed = side });
            paper.Stroke([(x + side * gable * .88f, top + 30, 20), (x + side * gable * .95f, top + 86, 17), (x + side * gable * .84f, top + 120, 4)],
                Line with { Ink = 2, Dry = 0, Seed = side });
        }
    }
}

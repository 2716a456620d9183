namespace Vorlane.Painter;

/// What the face of the ground has to show, one thing in a picture: all of it lies below the edge at its foot, and its own foot is lost in the dark.
static class Footings
{
    const float Deep = 620;

    static readonly Brush Stone = new() { Ink = .28f, Cover = 1, Contour = 1.5f, Edge = 3, Rim = .25f, Soft = .03f, Wobble = .03f, Bristle = 8 };
    static readonly Brush Dark = new() { Ink = 2, Cover = 1, Soft = .05f, Wobble = .06f, Bristle = 9, Dry = .1f };
    static readonly Brush Wood = new() { Ink = .8f, Cover = 1, Contour = 1.2f, Rim = .4f, Soft = .04f, Wobble = .06f, Bristle = 7, Dry = .15f };
    static readonly Brush Cut = new() { Ink = 1.5f, Dry = .6f };

    public static readonly Painting[] All =
    [
        new("below-stairs", Stairs), new("below-spout", Spout), new("below-breach", Breach), new("below-sluice", Sluice), new("below-bell", Bell), new("below-face", Face),
        new("below-roots", Roots), new("below-wheel", Wheel), new("below-ribs", Ribs), new("below-jars", Jars), new("below-coffins", Coffins),
        new("below-planks", PlankRoad), new("below-prow", Prow), new("below-bamboo", BambooRoots),
    ];

    static PropCanvas Paper(float width, float above = 20) => new(width, above, Deep, 40);

    /// Down to the water, for whoever still comes by boat.
    static PropCanvas Stairs()
    {
        var paper = Paper(1000);
        const float wide = 92, high = 62, near = 52, aside = 46;
        paper.Fill([(-410, -near), (-318, -near), (410, -near - 7 * high), (410, -Deep), (-410, -Deep)], Stone with { Ink = .3f, Contour = 0, Seed = 5 });
        foreach (var (x, y, to) in (ReadOnlySpan<(float, float, float)>)[(-400, -230, -130), (-396, -400, 60), (-120, -560, 390)]) paper.Stroke([(x, y, 2), ((x + to) / 2, y - 5, 6), (to, y, 2)], Cut with { Ink = 1.9f, Dry = .3f, Seed = x });
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-250, -236), (-130, -406), (110, -470), (-300, -404)]) paper.Stroke([(x, y, 5), (x - 4, y - 70, 4), (x + 2, y - 150, 2)], Cut with { Ink = 1.9f, Dry = .3f, Seed = x });
        paper.Stroke([(-408, -near, 4), (-411, -240, 7), (-407, -420, 5), (-410, -Deep, 2)], Cut with { Ink = 2.1f, Dry = .3f, Seed = 9 }); // the corner of their wall
        for (int i = 0; i < 8; i++)
        {
            float x = -410 + i * wide, y = -i * high, next = i == 7 ? x + 170 : x + wide;
            paper.Fill([(x - 4, y - near), (next, y - near), (next, y - near - high), (x - 4, y - near - high)], Stone with { Ink = .35f, Contour = 0, Seed = i });
            paper.Fill([(x, y - near), (next, y - near), (next + aside, y), (x + aside, y)], Stone with { Ink = .04f, Contour = .9f, Edge = 2, Seed = i });
            paper.Fill([(next, y - near), (next + aside, y), (next + aside, y - high), (next, y - near - high)], Dark with { Ink = 1.7f, Seed = i });
            paper.Stroke([(x + 4, y - near, 3), ((x + next) / 2, y - near - 3, 8), (next, y - near, 4)], Cut with { Ink = 2.2f, Dry = .2f, Seed = i });
        }
        paper.Stroke([(300, -440, 13), (302, -380, 14), (300, -330, 13)], Dark with { FlatEnd = true });                                             // a boat lay here
        paper.Stroke([(286, -352, 4), (300, -362, 6), (320, -350, 4), (352, -430, 3), (346, -520, 3)], new() { Ink = 1.5f });
        return paper;
    }

    /// A dragon's head of stone, from whose mouth the rain of a whole court runs.
    static PropCanvas Spout()
    {
        var paper = Paper(760, 30);
        foreach (var (x, half) in (ReadOnlySpan<(float, float)>)[(196, 13), (222, 17), (250, 11)])
            paper.Stroke([(x - 20, -236, half), (x + 8, -330, half), (x + 16, -470, half * .9f), (x + 12, -610, half * .6f)], Stone with { Ink = .02f, Contour = .7f, Wobble = .16f, Dry = .2f, Seed = x });
        foreach (var (x, y, tip) in (ReadOnlySpan<(float, float, float)>)[(-60, -60, -30), (-100, -100, -80), (-110, -160, -150), (-90, -220, -236), (-50, -262, -300)]) // its mane
            paper.Stroke([(x + 60, y, 30), (x - 30, y + 4, 26), (x - 120, (y + tip) / 2 + 10, 15), (x - 190, tip + 30, 1)], Dark with { Ink = 1.7f, Lit = .5f, Seed = x + y });
        paper.Stroke([(-60, -170, 96), (20, -160, 92), (90, -140, 66)], Stone with { Ink = .4f, Seed = 3 });
        paper.Stroke([(40, -240, 36), (130, -262, 26), (200, -250, 15), (226, -226, 5)], Stone with { Ink = .6f, Seed = 5 });                            // lower jaw
        paper.Stroke([(60, -200, 20), (150, -216, 26), (230, -196, 10)], Dark);
        foreach (var (x, length) in (ReadOnlySpan<(float, float)>)[(110, 26), (150, 34), (190, 30), (228, 44)]) paper.Lift([(x, -178, 8), (x + 2, -180 - length * .6f, 6), (x - 4, -180 - length, 1)]);
        paper.Stroke([(60, -130, 62), (140, -138, 42), (210, -140, 34), (262, -120, 24)], Stone with { Ink = .25f, Seed = 4 });                          // upper jaw, and its curled nose
        paper.Stroke([(236, -106, 20), (268, -84, 17), (252, -58, 10), (232, -72, 4)], Stone with { Ink = .3f, Seed = 6 });
        paper.Stroke([(248, -118, 5), (262, -114, 6)], Dark);
        paper.Stroke([(90, -160, 3), (150, -172, 7), (210, -168, 6), (262, -150, 2)], Dark with { Cover = 0 });
        paper.Stroke([(92, -106, 17), (112, -104, 15)], Stone with { Ink = .02f });
        paper.Stroke([(106, -106, 8), (109, -106, 8)], Dark);
        paper.Stroke([(50, -84, 8), (96, -72, 20), (150, -92, 6)], Dark);                                                                             // brow
        paper.Stroke([(60, -62, 16), (10, -28, 14), (-70, -16, 10), (-150, 6, 1)], Stone with { Ink = .5f, Seed = 8 });                                // horn
        foreach (float y in (ReadOnlySpan<float>)[-130, -170, -210]) paper.Stroke([(30, y, 5), (-10, y - 16, 10), (-66, y + 4, 2)], Cut with { Ink = 1.8f, Seed = y });
        return paper;
    }

    /// Here the wall has given way, and roots hold what is left.
    static PropCanvas Breach()
    {
        var paper = Paper(900);
        paper.Fill([(-120, -14), (250, -10), (244, -110), (190, -116), (196, -236), (300, -240), (292, -350), (390, -356), (384, -620), (-400, -620), (-396, -430), (-300, -436), (-306, -330), (-190, -334), (-196, -220), (-250, -224), (-244, -120), (-124, -116)], Dark with { Ink = 2.1f, Wobble = .03f });
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-230, -440, 74), (230, -420, 92), (-60, -410, 66), (80, -500, 100), (-150, -530, 110), (320, -540, 80), (-330, -540, 70)]) Boulder(paper, x, y, size);
        foreach (var (from, to, half) in (ReadOnlySpan<(float, float, float)>)[(-90, -150, 15), (-30, 50, 20), (60, 20, 13), (170, 130, 17), (10, -80, 9)])
            Root(paper, from, -14, to, -330 - half * 6, half);
        return paper;
    }

    /// Bare paper above, ink on the side that looks away from the light, and a few cuts of the brush between them.
    static void Boulder(PropCanvas paper, float x, float y, float size)
    {
        var dice = new Dice((uint)(x + size * 7 + 2000));
        const int corners = 9;
        var outline = new (float, float)[corners];
        for (int i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos((i + dice.Range(-.3f, .3f)) * MathF.Tau / corners);
            float reach = size * dice.Range(.82f, 1.12f);
            outline[i] = (x + cos * reach * 1.25f, y + sin * reach * (sin > 0 ? .72f : .6f));
        }
        paper.Fill(outline, Stone with { Ink = .1f, Contour = 1.8f, Seed = x });
        paper.Stroke([(x - size * .5f, y - size * .34f, size * .12f), (x + size * .3f, y - size * .25f, size * .28f), (x + size * .8f, y + size * .2f, size * .14f)], new() { Ink = 1.2f, Dry = .45f, DryStart = .4f, Soft = .2f, Bristle = 7, Seed = y });
        for (int i = 0; i < 4; i++)
        {
            float from = x + dice.Range(-.6f, .7f) * size, top = y + dice.Range(0f, .45f) * size;
            paper.Stroke([(from, top, 3), (from + size * .12f, top - size * .25f, size * .06f), (from + size * .1f, top - size * .55f, 1)], Cut with { Seed = i + x });
        }
    }

    /// One stroke that turns to and fro and ends in a point, with its bark in three more.
    static void Root(PropCanvas paper, float x, float y, float toX, float toY, float half)
    {
        float bend = half * 2.4f * (x % 20 == 0 ? 1 : -1), midX = (x + toX) / 2, midY = (y + toY) / 2;
        paper.Stroke([(x, y, half), (midX + bend, (y + midY) / 2, half * .9f), (midX - bend * .6f, midY, half * .7f), (toX + bend * .5f, (midY + toY) / 2, half * .42f), (toX, toY, 1)], new() { Ink = .75f, InkEnd = 1.6f, Cover = 1, Contour = 1.5f, Edge = 3, Soft = .04f, Wobble = .14f, Bristle = 5, Seed = x });
        paper.Stroke([(x + half * .5f, y - 6, half * .16f), (midX + bend + half * .4f, (y + midY) / 2, half * .3f), (midX - bend * .6f + half * .3f, midY, 1)], Cut with { Ink = 1.8f, Seed = x + 1 });
    }

    /// A gate of boards between two posts. It has been shut for years, and leaks.
    static PropCanvas Sluice()
    {
        var paper = Paper(760, 30);
        paper.Fill([(-230, -30), (230, -30), (230, -620), (-230, -620)], Dark);
        for (int i = 0; i < 4; i++) paper.Stroke([(-196, -150 - i * 62, 29), (0, -154 - i * 62, 30), (196, -148 - i * 62, 29)], Wood with { Ink = .35f + i % 2 * .35f, FlatStart = true, FlatEnd = true, Seed = i });
        foreach (float x in (ReadOnlySpan<float>)[-216, 216]) paper.Stroke([(x, 12, 30), (x + 3, -250, 32), (x, -620, 34)], Wood with { Ink = .45f, FlatStart = true, Seed = x });
        paper.Stroke([(-290, -62, 24), (0, -56, 25), (290, -64, 24)], Wood with { Ink = .3f, FlatStart = true, FlatEnd = true, Seed = 7 });
        foreach (float x in (ReadOnlySpan<float>)[-60, 60]) paper.Stroke([(x, -84, 5), (x, -140, 5)], Dark);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-120, -372), (20, -310), (44, -372), (130, -250)]) paper.Lift([(x, y, 5), (x + 4, y - 90, 6), (x + 2, -600, 3)], .5f);
        foreach (float x in (ReadOnlySpan<float>)[-40, 96]) paper.Stroke([(x, -400, 3), (x + 6, -500, 5), (x + 4, -600, 2)], Cut with { Seed = x });
        return paper;
    }

    /// It fell when the tower did, and hangs by its last chain, half in the water.
    static PropCanvas Bell()
    {
        var paper = Paper(560, 30);
        for (int i = 0; i < 5; i++) paper.Stroke([(-8, -i * 34 + 10, 6), (8, -i * 34 - 12, 6), (-2, -i * 34 - 22, 5)], Dark with { Ink = 1.8f, Seed = i });
        paper.Stroke([(-34, -176, 10), (-26, -140, 12), (26, -140, 12), (34, -176, 10)], Dark);
        paper.Fill([(-96, -190), (-40, -166), (40, -166), (96, -190), (128, -330), (148, -480), (176, -580), (-176, -580), (-148, -480), (-128, -330)], new() { Ink = 1.35f, Cover = 1, Contour = 1.4f, Lit = .7f, Rim = .4f, Soft = .03f, Wobble = .02f, Bristle = 13, Seed = 4 });
        paper.Lift([(-84, -206, 5), (-104, -330, 12), (-120, -470, 7)], .5f);
        foreach (float y in (ReadOnlySpan<float>)[-236, -250, -372, -386, -500]) paper.Stroke([(-118 + (y + 580) * .1f, y, 3), (0, y - 12, 5), (118 - (y + 580) * .1f, y, 3)], Dark with { Cover = 0, Seed = y });
        foreach (float x in (ReadOnlySpan<float>)[-66, -28, 28, 66]) for (int row = 0; row < 3; row++) paper.Stroke([(x, -280 - row * 30, 8), (x + 2, -281 - row * 30, 8)], Dark);
        paper.Stroke([(-24, -446, 22), (24, -446, 22)], new() { Ink = 1.1f, Pigment = "red", Dry = .4f });
        return paper;
    }

    /// Somebody has cut it into the rock before there was a road. The water stands up to its lips.
    static PropCanvas Face()
    {
        var paper = Paper(760);
        paper.Fill([(-290, -150), (-240, -70), (-130, -24), (0, -14), (130, -24), (240, -70), (290, -150), (300, -620), (-300, -620)], Dark with { Ink = 1.8f, Wobble = .03f, Dry = 0 });                 // its niche
        paper.Stroke([(0, -130, 150), (0, -250, 196), (0, -420, 190), (0, -620, 170)], Stone with { Ink = .12f, Contour = 1.2f, Seed = 3 });
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            paper.Stroke([(side * 206, -290, 26), (side * 222, -390, 30), (side * 210, -520, 24)], Stone with { Ink = .3f, Seed = side });              // long ears
            paper.Stroke([(side * 26, -292, 4), (side * 84, -262, 10), (side * 160, -300, 3)], Dark with { Cover = 0 });
            paper.Stroke([(side * 44, -342, 4), (side * 92, -356, 11), (side * 150, -338, 3)], Dark with { Cover = 0 });                                // closed eyes
            paper.Stroke([(side * 50, -322, 3), (side * 96, -310, 4), (side * 144, -326, 2)], Cut);
            paper.Stroke([(side * 22, -452, 4), (side * 40, -440, 9), (side * 34, -426, 3)], Dark with { Cover = 0 });
        }
        paper.Stroke([(22, -296, 4), (30, -380, 10), (40, -432, 4)], Cut with { Ink = 1.2f, Dry = .3f });
        paper.Stroke([(150, -230, 20), (176, -380, 30), (150, -560, 20)], new() { Ink = .7f, Soft = .7f, Dry = .5f, Bristle = 8 });
        paper.Stroke([(-66, -508, 4), (0, -500, 12), (66, -508, 4)], Dark with { Cover = 0 });
        for (int row = 0; row < 4; row++)
            for (int i = -4 - row / 2; i <= 4 + row / 2; i++)
                paper.Stroke([((i + row % 2 * .5f) * 36 - 4, -62 - row * 38 - i * i * 2.2f, 15), ((i + row % 2 * .5f) * 36 + 4, -64 - row * 38 - i * i * 2.2f, 15)], Dark with { Ink = 1.5f, Lit = .4f, Seed = i + row });
        paper.Stroke([(0, -246, 11), (2, -248, 11)], new() { Ink = 1.5f, Pigment = "red" });
        paper.Stroke([(-120, -200, 4), (-96, -330, 6), (-130, -440, 5), (-104, -600, 2)], Dark with { Cover = 0 });                                      // a crack
        return paper;
    }

    /// A tree stood here longer than the road.
    static PropCanvas Roots()
    {
        var paper = Paper(1100, 40);
        foreach (var (from, to, deep, half) in (ReadOnlySpan<(float, float, float, float)>)[(-60, -480, -190, 26), (60, 500, -170, 24), (-40, -330, -380, 30), (50, 350, -400, 27), (-20, -170, -540, 34), (30, 190, -560, 31), (0, 20, -600, 38)])
        {
            Root(paper, from, 4, to, deep, half);
            Root(paper, (from + to) / 2, deep / 2 - 20, to * .8f + 70, deep - 90, half * .4f);
        }
        Boulder(paper, -90, -440, 84);
        Root(paper, -40, -200, -150, -520, 14);
        return paper;
    }

    /// Of a cart that took the turn too late.
    static PropCanvas Wheel()
    {
        var paper = Paper(760);
        const float radius = 230, x = 20, y = -300;
        paper.Stroke([(x - 40, y - 20, 20), (x - 180, y + 90, 18), (x - 330, y + 200, 14)], Wood with { Ink = .9f, FlatEnd = true });                   // the axle
        for (int i = 0; i < 11; i++)
        {
            if (i is 3 or 4 or 8) continue;
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 11 + .2f);
            paper.Stroke([(x + cos * 30, y + sin * 34, 14), (x + cos * radius * .82f, y + sin * radius * .95f, 10)], Wood with { Ink = 1, Seed = i });
        }
        var rim = new Dab[17];
        for (int i = 0; i < 17; i++)
        {
            var (sin, cos) = MathF.SinCos(1.9f + i * .325f);
            rim[i] = (x + cos * radius * .86f, y + sin * radius, 27);
        }
        paper.Stroke(rim, Wood with { Ink = 1.2f, Contour = 1.4f, Edge = 4, Tail = .4f });
        paper.Stroke([(x - 6, y, 50), (x + 6, y, 50)], Wood with { Ink = .5f });
        paper.Stroke([(x - 2, y, 15), (x + 2, y, 15)], Dark);
        foreach (var (at, high) in (ReadOnlySpan<(float, float)>)[(-210, 170), (-170, 230), (-130, 150), (-96, 110), (180, 190), (220, 130)]) paper.Stroke([(at, -600, 7), (at + 8, -600 + high * .7f, 6), (at + 60, -600 + high, 1)], Cut with { Ink = 1.8f, Dry = .2f, Seed = at });
        return paper;
    }

    /// Nobody knows what it was. It must have been long.
    static PropCanvas Ribs()
    {
        var paper = Paper(1200);
        var bone = Stone with { Ink = .1f, Contour = 1.7f, Edge = 3, Wobble = .08f };
        for (int i = 8; i >= 0; i--)
        {
            float x = -400 + i * 92, size = 1 - MathF.Pow((i - 3.4f) / 6.4f, 2);
            paper.Stroke([(x, -130 - i * 5, 15 * size + 3), (x + 86 * size, -190, 14 * size + 2), (x + 116 * size, -340, 12 * size + 2), (x + 60 * size, -180 - 340 * size, 2)], bone with { Seed = i, Dry = i == 5 ? .5f : .05f });
            paper.Stroke([(x + 96 * size, -220, 2), (x + 124 * size, -340, 5), (x + 74 * size, -160 - 340 * size, 1)], Cut with { Ink = 1.8f, Seed = i });
        }
        for (int i = 0; i < 11; i++) paper.Stroke([(-440 + i * 86, -112 - i * 6, 24 - i * 1.2f), (-404 + i * 86, -116 - i * 6, 25 - i * 1.2f)], bone with { Ink = .2f, Seed = i });
        return paper;
    }

    /// Somebody has walled in his store, and never came back for it.
    static PropCanvas Jars()
    {
        var paper = Paper(820);
        paper.Fill([(-340, -60), (330, -50), (350, -200), (330, -420), (-330, -430), (-360, -220)], Dark with { Wobble = .04f, Dry = 0 });
        paper.Fill([(-360, -410), (350, -404), (360, -450), (-370, -456)], Wood with { Ink = .4f });
        foreach (var (x, size) in (ReadOnlySpan<(float, float)>)[(-235, 1), (-70, 1.16f), (230, .92f)])
        {
            paper.Stroke([(x, -412, 44 * size), (x, -412 + 84 * size, 78 * size), (x, -412 + 160 * size, 62 * size), (x, -412 + 208 * size, 34 * size)], new() { Ink = 1.05f, Cover = 1, Contour = .8f, Lit = .5f, Soft = .04f, Wobble = .02f, Bristle = 8, FlatStart = true, FlatEnd = true, Seed = x });
            paper.Lift([(x - 40 * size, -412 + 60 * size, 4), (x - 48 * size, -412 + 120 * size, 8), (x - 26 * size, -412 + 176 * size, 3)], .5f);
            paper.Stroke([(x - 36 * size, -412 + 212 * size, 10), (x + 36 * size, -412 + 212 * size, 10)], Stone with { Ink = .3f });
            paper.Stroke([(x - 16 * size, -412 + 100 * size, 24 * size), (x + 16 * size, -412 + 100 * size, 24 * size)], new() { Ink = x < -200 ? 1.2f : 0, Pigment = "red", Dry = .3f });
        }
        paper.Stroke([(70, -404, 48), (84, -350, 62), (92, -316, 44)], new() { Ink = .9f, Cover = 1, Contour = 1, Tail = 1, Dry = .4f, Soft = .05f, Bristle = 6, FlatStart = true }); // this one is broken
        Root(paper, 140, -50, 190, -300, 10);
        Root(paper, -160, -56, -150, -250, 8);
        return paper;
    }

    /// High above the water lie those whom no dog shall dig up.
    static PropCanvas Coffins()
    {
        var paper = Paper(1000);
        foreach (var (x, y, length) in (ReadOnlySpan<(float, float, float)>)[(-210, -150, 330), (190, -330, 360)])
        {
            foreach (float at in (ReadOnlySpan<float>)[-.3f, .3f])
            {
                paper.Stroke([(x + at * length + 30, y - 54, 12), (x + at * length - 24, y - 84, 14)], Dark with { FlatEnd = true, Seed = at });
                paper.Stroke([(x + at * length - 24, y - 84, 12), (x + at * length - 22, y - 85, 12)], Stone with { Ink = .5f });
            }
            paper.Fill([(x - length / 2, y + 10), (x + length / 2, y + 22), (x + length / 2 - 12, y - 62), (x - length / 2 + 16, y - 66)], Dark with { Ink = 1.5f, Lit = .5f, Seed = x });
            paper.Fill([(x - length / 2 - 14, y + 8), (x + length / 2 + 26, y + 22), (x + length / 2 + 10, y + 54), (x - length / 2 + 20, y + 40)], Wood with { Ink = .35f, Seed = y });
            paper.Stroke([(x + length / 2 - 8, y - 22, 38), (x + length / 2 + 8, y - 20, 40)], Stone with { Ink = .25f });
            paper.Stroke([(x + length / 2 - 6, y - 20, 13), (x + length / 2 + 4, y - 20, 13)], new() { Ink = 1.3f, Pigment = "red", Dry = .3f });
            for (int i = 0; i < 4; i++) paper.Stroke([(x - length * .4f, y - 4 - i * 14, 2), (x, y - 2 - i * 14, 4), (x + length * .34f, y - i * 14, 1)], Cut with { Ink = 1.9f, Seed = i + x });
        }
        return paper;
    }

    /// Beams in holes in the rock, and boards on them. Most are gone.
    static PropCanvas PlankRoad()
    {
        var paper = Paper(1200);
        for (int i = 0; i < 8; i++)
        {
            float x = -480 + i * 136, y = -190 - i * 22;
            if (i == 5) { paper.Stroke([(x - 14, y, 14), (x + 14, y, 14)], Dark); continue; }                                                        // a hole, and nothing in it
            paper.Stroke([(x + 44, y + 16, 12), (x - 30, y - 34, 15)], Wood with { Ink = 1.1f, Seed = i });
            paper.Stroke([(x - 30, y - 34, 15), (x - 28, y - 35, 15)], Stone with { Ink = .3f, Seed = i });
            paper.Stroke([(x - 12, y - 50, 9), (x + 20, y - 130, 8), (x + 46, y - 200, 5)], Wood with { Ink = 1.3f, Seed = i + 9 });                     // what props it
        }
        foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(-520, -70), (-500, 40), (240, 520)])
            for (int board = 0; board < 3; board++)
            {
                float shift = 20 - board * 27, left = from + shift + board * 11 % 30, right = to + shift - board * 37 % 60;
                paper.Stroke([(left, -190 - (left + 480) * .162f + 26 - board * 18, 9), (right, -190 - (right + 480) * .162f + 26 - board * 18, 9)], Wood with { Ink = .15f + board * .12f, FlatStart = true, FlatEnd = true, Seed = from + board });
            }
        paper.Stroke([(60, -276, 3), (130, -330, 4), (210, -330, 4), (262, -306, 3)], new() { Ink = 1.7f });                                                 // a rope over the gap
        return paper;
    }

    /// The flood has laid it there, and the next one has buried it.
    static PropCanvas Prow()
    {
        var paper = Paper(1000);
        for (int i = 0; i < 5; i++)
            paper.Stroke([(-440 + i * 26, -420 - i * 44, 27), (-120, -390 - i * 36, 28), (160, -270 - i * 34, 25), (330 - i * 26, -110 - i * 52, 12)], Wood with { Ink = .4f + i % 2 * .35f, Dry = .05f, Seed = i });
        paper.Stroke([(386, -40, 15), (330, -130, 22), (250, -330, 22), (200, -480, 14)], Dark with { Ink = 1.7f, Lit = .5f });                               // its stem
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-330, -370), (-210, -356), (-90, -330)]) paper.Stroke([(x, y - 30, 12), (x - 16, y + 60, 11), (x - 8, y + 140, 5)], Wood with { Ink = .9f, Seed = x }); // ribs that are bare now
        paper.Stroke([(210, -226, 20), (226, -220, 20)], Stone with { Ink = .1f });
        paper.Stroke([(214, -224, 8), (222, -222, 8)], Dark);                                                                                           // eyes are painted on boats, so that they find home
        paper.Stroke([(340, -96, 5), (300, -60, 4), (240, -40, 4), (190, -60, 3)], new() { Ink = 1.6f });
        return paper;
    }

    /// What is a grove above is one plant below.
    static PropCanvas BambooRoots()
    {
        var paper = Paper(1300, 30);
        Vector2[] way = [new(-560, -130), new(-400, -190), new(-230, -214), new(-60, -190), new(110, -230), new(290, -290), new(460, -300), new(600, -260)];
        for (int i = 0; i + 1 < way.Length; i++)
        {
            var (from, to) = (way[i], way[i + 1]);
            for (int hair = -2; hair <= 2; hair++)
                paper.Stroke([(to.X + hair * 8, to.Y - 26, 6), (to.X + hair * 36, to.Y - 130, 4.5f), (to.X + hair * 46 + i % 3 * 14, to.Y - 220 - (i * 37 + hair * 53) % 110, .8f)], new() { Ink = 1.6f, Seed = hair + i });
            paper.Stroke([(from.X + 4, from.Y, 36), ((from.X + to.X) / 2, (from.Y + to.Y) / 2, 30), (to.X - 4, to.Y, 36)], Stone with { Ink = .65f, Contour = 1.7f, FlatStart = true, FlatEnd = true, Seed = i });
            paper.Stroke([(to.X - 2, to.Y + 36, 6), (to.X + 2, to.Y - 36, 6)], Dark);
        }
        foreach (var (i, high) in (ReadOnlySpan<(int, float)>)[(1, 190), (4, 140), (5, 230)])
        {
            var foot = way[i];
            for (int sheath = 3; sheath >= 0; sheath--) // the upper ones come out of the lower
            {
                float low = foot.Y + 20 + sheath * high * .2f, half = 34 - sheath * 7;
                paper.Stroke([(foot.X + sheath * 3, low, half), (foot.X + sheath * 3 + 4, low + high * .24f, half * .72f), (foot.X + 8 + sheath * 6, low + high * .5f, 1)], Stone with { Ink = .85f - sheath * .18f, Contour = 1.6f, Seed = i + sheath });
            }
        }
        return paper;
    }
}

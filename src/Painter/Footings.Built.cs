namespace Vorlane.Painter;

/// What people have built into it, and cut out of it.
static partial class Footings
{
    /// Down to the water, for whoever still comes by boat.
    static PropCanvas Stairs()
    {
        var paper = Paper(1000);
        PaintWallOfStairs(paper);
        for (int i = 0; i < Steps; i++) PaintStep(paper, -410 + i * StepWide, -i * StepHigh, i == Steps - 1 ? 170 : StepWide, i);
        paper.Stroke([(300, -440, 13), (302, -380, 14), (300, -330, 13)], Dark with { FlatEnd = true }); // a boat lay here
        paper.Stroke([(286, -352, 4), (300, -362, 6), (320, -350, 4), (352, -430, 3), (346, -520, 3)], new() { Ink = 1.5f });
        return paper;
    }

    const int Steps = 8;
    const float StepWide = 92, StepHigh = 62, Near = 52; // how much lower the near edge of a step is drawn than its far one

    static void PaintWallOfStairs(PropCanvas paper)
    {
        paper.Fill([(-410, -Near), (-318, -Near), (410, -Near - 7 * StepHigh), (410, -Deep), (-410, -Deep)],
            Stone with { Ink = .3f, Contour = 0, Seed = 5 });
        foreach (var (x, y, to) in (ReadOnlySpan<(float, float, float)>)[(-400, -230, -130), (-396, -400, 60), (-120, -560, 390)])
            paper.Stroke([(x, y, 2), ((x + to) / 2, y - 5, 6), (to, y, 2)], Joint with { Seed = x });
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-250, -236), (-130, -406), (110, -470), (-300, -404)])
            paper.Stroke([(x, y, 5), (x - 4, y - 70, 4), (x + 2, y - 150, 2)], Joint with { Seed = x });
        paper.Stroke([(-408, -Near, 4), (-411, -240, 7), (-407, -420, 5), (-410, -Deep, 2)], Joint with { Ink = 2.1f, Seed = 9 }); // its corner
    }

    /// Its front in half shade, its top in the light, its end in the dark.
    static void PaintStep(PropCanvas paper, float x, float y, float wide, int seed)
    {
        const float aside = 46;
        float end = x + wide, front = y - Near;
        paper.Fill([(x - 4, front), (end, front), (end, front - StepHigh), (x - 4, front - StepHigh)],
            Stone with { Ink = .35f, Contour = 0, Seed = seed });
        paper.Fill([(x, front), (end, front), (end + aside, y), (x + aside, y)], Stone with { Ink = .04f, Contour = .9f, Edge = 2, Seed = seed });
        paper.Fill([(end, front), (end + aside, y), (end + aside, y - StepHigh), (end, front - StepHigh)], Dark with { Ink = 1.7f, Seed = seed });
        paper.Stroke([(x + 4, front, 3), ((x + end) / 2, front - 3, 8), (end, front, 4)], Cut with { Ink = 2.2f, Dry = .2f, Seed = seed });
    }

    /// A dragon's head of stone, from whose mouth the rain of a whole court runs.
    static PropCanvas Spout()
    {
        var paper = Paper(760, 30);
        foreach (var (x, half) in (ReadOnlySpan<(float, float)>)[(196, 13), (222, 17), (250, 11)]) // the rain
            paper.Stroke([(x - 20, -236, half), (x + 8, -330, half), (x + 16, -470, half * .9f), (x + 12, -610, half * .6f)],
                Stone with { Ink = .02f, Contour = .7f, Wobble = .16f, Dry = .2f, Seed = x });
        foreach (var (x, y, tip) in (ReadOnlySpan<(float, float, float)>)[(-60, -60, -30), (-100, -100, -80),
            (-110, -160, -150), (-90, -220, -236), (-50, -262, -300)]) // its mane
            paper.Stroke([(x + 60, y, 30), (x - 30, y + 4, 26), (x - 120, (y + tip) / 2 + 10, 15), (x - 190, tip + 30, 1)],
                Dark with { Ink = 1.7f, Lit = .5f, Seed = x + y });
        paper.Stroke([(-60, -170, 96), (20, -160, 92), (90, -140, 66)], Stone with { Ink = .4f, Seed = 3 });
        PaintJaws(paper);
        PaintDragonsEye(paper);
        paper.Stroke([(60, -62, 16), (10, -28, 14), (-70, -16, 10), (-150, 6, 1)], Stone with { Ink = .5f, Seed = 8 }); // its horn
        foreach (float y in (ReadOnlySpan<float>)[-130, -170, -210])
            paper.Stroke([(30, y, 5), (-10, y - 16, 10), (-66, y + 4, 2)], Cut with { Ink = 1.8f, Seed = y });
        return paper;
    }

    static void PaintJaws(PropCanvas paper)
    {
        paper.Stroke([(40, -240, 36), (130, -262, 26), (200, -250, 15), (226, -226, 5)], Stone with { Ink = .6f, Seed = 5 });
        paper.Stroke([(60, -200, 20), (150, -216, 26), (230, -196, 10)], Dark);
        foreach (var (x, length) in (ReadOnlySpan<(float, float)>)[(110, 26), (150, 34), (190, 30), (228, 44)]) // teeth
            paper.Lift([(x, -178, 8), (x + 2, -180 - length * .6f, 6), (x - 4, -180 - length, 1)]);
        paper.Stroke([(60, -130, 62), (140, -138, 42), (210, -140, 34), (262, -120, 24)], Stone with { Ink = .25f, Seed = 4 });
        paper.Stroke([(236, -106, 20), (268, -84, 17), (252, -58, 10), (232, -72, 4)], Stone with { Ink = .3f, Seed = 6 }); // its curled nose
        paper.Stroke([(248, -118, 5), (262, -114, 6)], Dark);
        paper.Stroke([(90, -160, 3), (150, -172, 7), (210, -168, 6), (262, -150, 2)], Line);
    }

    static void PaintDragonsEye(PropCanvas paper)
    {
        paper.Stroke([(92, -106, 17), (112, -104, 15)], Stone with { Ink = .02f });
        paper.Stroke([(106, -106, 8), (109, -106, 8)], Dark);
        paper.Stroke([(50, -84, 8), (96, -72, 20), (150, -92, 6)], Dark); // its brow
    }

    /// Here the wall has given way: stones hang over the hole, others lie before it, and roots hold what is left.
    static PropCanvas Breach()
    {
        var paper = Paper(1100);
        static float Half(float y) => 120 + MathF.Max(0, -y - 90) * .34f + 26 * MathF.Sin(y * .031f);
        Hollow(paper, [(-120, 0), (130, 0), (190, -200), (270, -430), (300, -620), (-300, -620), (-250, -400), (-190, -210)], 1.9f);
        foreach (var (from, to, half) in (ReadOnlySpan<(float, float, float)>)[(-66, -120, 13), (-20, 30, 19), (64, 96, 11)])
            Root(paper, from, 0, to, -300 - half * 7, half);
        WallRound(paper, new Dice(31), -8, -470, Half);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-60, -436, 44), (150, -452, 62), (-190, -470, 70),
            (40, -492, 74), (290, -530, 66), (-90, -546, 84), (130, -572, 92), (-300, -570, 74)])
            Boulder(paper, x, y, size);
        return paper;
    }

    /// A gate of boards between two posts. It has been shut for years, and leaks.
    static PropCanvas Sluice()
    {
        var paper = Paper(760, 30);
        paper.Fill([(-230, -30), (230, -30), (230, -620), (-230, -620)], Dark);
        for (int i = 0; i < 4; i++)
            paper.Stroke([(-196, -150 - i * 62, 29), (0, -154 - i * 62, 30), (196, -148 - i * 62, 29)],
                Wood with { Ink = .35f + i % 2 * .35f, FlatStart = true, FlatEnd = true, Seed = i });
        foreach (float x in (ReadOnlySpan<float>)[-216, 216])
            paper.Stroke([(x, 12, 30), (x + 3, -250, 32), (x, -620, 34)], Wood with { Ink = .45f, FlatStart = true, Seed = x });
        paper.Stroke([(-290, -62, 24), (0, -56, 25), (290, -64, 24)], Wood with { Ink = .3f, FlatStart = true, FlatEnd = true, Seed = 7 });
        foreach (float x in (ReadOnlySpan<float>)[-60, 60]) paper.Stroke([(x, -84, 5), (x, -140, 5)], Dark);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-120, -372), (20, -310), (44, -372), (130, -250)])
            paper.Lift([(x, y, 5), (x + 4, y - 90, 6), (x + 2, -600, 3)], .5f);
        foreach (float x in (ReadOnlySpan<float>)[-40, 96]) paper.Stroke([(x, -400, 3), (x + 6, -500, 5), (x + 4, -600, 2)], Cut with { Seed = x });
        return paper;
    }

    /// It fell when the tower did, and hangs by its last chain, half in the water.
    static PropCanvas Bell()
    {
        var paper = Paper(560, 30);
        paper.Row(5, [(-8, 10, 6), (8, -12, 6), (-2, -22, 5)], [(-8, -126, 6), (8, -148, 6), (-2, -158, 5)], Dark with { Ink = 1.8f }); // the chain
        paper.Stroke([(-34, -176, 10), (-26, -140, 12), (26, -140, 12), (34, -176, 10)], Dark);
        paper.Fill([(-96, -190), (-40, -166), (40, -166), (96, -190), (128, -330), (148, -480), (176, -580), (-176, -580), (-148, -480),
            (-128, -330)],
            new() { Ink = 1.5f, Cover = 1, Contour = 1.4f, Lit = .4f, Rim = .4f, Soft = .03f, Wobble = .02f, Bristle = 13, Seed = 4 });
        foreach (float y in (ReadOnlySpan<float>)[-236, -250, -372, -386, -500])
            paper.Stroke([(-118 + (y + 580) * .1f, y, 3), (0, y - 12, 5), (118 - (y + 580) * .1f, y, 3)], Dark with { Cover = 0, Seed = y });
        foreach (float x in (ReadOnlySpan<float>)[-66, -28, 28, 66])
            for (int row = 0; row < 3; row++) paper.Stroke([(x, -280 - row * 30, 8), (x + 2, -281 - row * 30, 8)], Dark);
        paper.Stroke([(-24, -446, 22), (24, -446, 22)], new() { Ink = 1.1f, Pigment = "red", Dry = .4f });
        return paper;
    }

    /// Somebody has cut it into the rock before there was a road. The water stands up to its lips.
    static PropCanvas Face()
    {
        var paper = Paper(760);
        paper.Stroke([(0, -130, 150), (0, -250, 196), (0, -420, 190), (0, -620, 170)], Stone with { Ink = .12f, Contour = 1.2f, Seed = 3 });
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) PaintHalfOfFace(paper, side);
        paper.Stroke([(22, -296, 4), (30, -380, 10), (40, -432, 4)], Cut with { Ink = 1.2f, Dry = .3f }); // its nose, and the shade on its cheek
        paper.Stroke([(150, -230, 20), (176, -380, 30), (150, -560, 20)], new() { Ink = .7f, Soft = .7f, Dry = .5f, Bristle = 8 });
        paper.Stroke([(-66, -508, 4), (0, -500, 12), (66, -508, 4)], Line);
        PaintCurls(paper);
        paper.Stroke([(0, -246, 11), (2, -248, 11)], new() { Ink = 1.5f, Pigment = "red" });
        paper.Stroke([(-120, -200, 4), (-96, -330, 6), (-130, -440, 5), (-104, -600, 2)], Line); // a crack
        return paper;
    }

    static void PaintHalfOfFace(PropCanvas paper, float side)
    {
        paper.Stroke([(side * 206, -290, 26), (side * 222, -390, 30), (side * 210, -520, 24)], Stone with { Ink = .3f, Seed = side }); // a long ear
        paper.Stroke([(side * 26, -292, 4), (side * 84, -262, 10), (side * 160, -300, 3)], Line);                                      // brow
        paper.Stroke([(side * 44, -342, 4), (side * 92, -356, 11), (side * 150, -338, 3)], Line);                                      // closed eye
        paper.Stroke([(side * 50, -322, 3), (side * 96, -310, 4), (side * 144, -326, 2)], Cut);
        paper.Stroke([(side * 22, -452, 4), (side * 40, -440, 9), (side * 34, -426, 3)], Line);                                        // nostril
    }

    /// Of his hair, in rows over the forehead.
    static void PaintCurls(PropCanvas paper)
    {
        for (int row = 0; row < 4; row++)
            for (int i = -4 - row / 2; i <= 4 + row / 2; i++)
            {
                float x = (i + row % 2 * .5f) * 36, y = -62 - row * 38 - i * i * 2.2f;
                paper.Stroke([(x - 4, y, 15), (x + 4, y - 2, 15)], Dark with { Ink = 1.5f, Lit = .4f, Seed = i + row });
            }
    }

    /// Somebody has walled in his store, and never came back for it. The wall has opened by itself.
    static PropCanvas Jars()
    {
        var paper = Paper(1000);
        static float Half(float y) => 262 - MathF.Max(0, y + 200) * .45f + 18 * MathF.Sin(y * .05f);
        Hollow(paper, [(-170, -50), (180, -46), (290, -190), (300, -440), (-300, -440), (-290, -200)], 1.7f);
        PaintJar(paper, -176, .96f, isSealed: true);
        PaintJar(paper, 178, .86f, isSealed: false);
        PaintJar(paper, -26, 1.22f, isSealed: true);
        paper.Stroke([(74, -408, 36), (92, -366, 50), (104, -334, 34)], // this one is broken
            new() { Ink = .8f, Cover = 1, Contour = 1.2f, Tail = 1, Dry = .4f, Soft = .05f, Bristle = 6, FlatStart = true });
        WallRound(paper, new Dice(12), -96, -400, Half);
        // a beam holds the earth
        paper.Fill([(-268, -38), (-90, -30), (110, -40), (282, -34), (276, -88), (60, -84), (-120, -92), (-262, -86)], Wood with { Ink = .55f });
        paper.Row(3, [(-240, -50, 2), (0, -46, 4), (250, -50, 1)], [(-240, -76, 1), (0, -74, 3), (250, -76, 2)], Cut);
        paper.Fill([(-390, -404), (-130, -412), (160, -404), (400, -414), (392, -450), (130, -446), (-160, -452), (-384, -444)],
            Stone with { Ink = .2f });
        paper.Stroke([(-120, -410, 2), (-128, -430, 4), (-122, -450, 2)], Joint);
        paper.Stroke([(170, -406, 2), (176, -428, 4), (168, -446, 2)], Joint);
        Root(paper, 130, -84, 156, -250, 9);
        return paper;
    }

    /// Of clay, dark on the side that looks away from the light; over the mouth a cloth, tied with a cord.
    static void PaintJar(PropCanvas paper, float x, float size, bool isSealed)
    {
        const float foot = -410;
        var clay = new Brush { Ink = .5f, Cover = 1, Contour = 1.5f,
            Edge = 3, Soft = .04f, Wobble = .05f, Bristle = 7, FlatStart = true, FlatEnd = true, Seed = x };
        paper.Stroke([(x, foot, 42 * size), (x, foot + 60 * size, 66 * size), (x, foot + 132 * size, 74 * size), (x, foot + 184 * size, 50 * size),
            (x, foot + 206 * size, 34 * size)], clay);
        paper.Stroke([(x - 24 * size, foot + 12 * size, 16 * size), (x - 42 * size, foot + 90 * size, 26 * size),
            (x - 40 * size, foot + 160 * size, 18 * size), (x - 20 * size, foot + 196 * size, 6)],
            new() { Ink = 1.1f, Dry = .5f, DryStart = .2f, Soft = .25f, Bristle = 6, Seed = x });
        paper.Stroke([(x - 66 * size, foot + 150 * size, 2), (x, foot + 140 * size, 4), (x + 68 * size, foot + 152 * size, 2)],
            Cut with { Seed = x });
        if (!isSealed)
        {
            paper.Stroke([(x - 30 * size, foot + 208 * size, 9), (x + 30 * size, foot + 208 * size, 9)], Dark);
            return;
        }
        paper.Stroke([(x, foot + 196 * size, 40 * size), (x + 2, foot + 222 * size, 37 * size), (x, foot + 238 * size, 22 * size)],
            new() { Ink = 1.15f, Pigment = "red", Cover = 1, Soft = .08f, Wobble = .16f, Bristle = 5, FlatStart = true, Seed = x });
        paper.Stroke([(x - 40 * size, foot + 204 * size, 3), (x, foot + 198 * size, 5), (x + 40 * size, foot + 205 * size, 3)], Joint);
    }

    /// High above the water lie those whom no dog shall dig up.
    static PropCanvas Coffins()
    {
        var paper = Paper(1000);
        PaintCoffin(paper, -210, -150, 330);
        PaintCoffin(paper, 190, -330, 360);
        return paper;
    }

    /// On two beams that are let into the rock.
    static void PaintCoffin(PropCanvas paper, float x, float y, float length)
    {
        float left = x - length / 2, right = x + length / 2;
        foreach (float at in (ReadOnlySpan<float>)[-.3f, .3f])
        {
            float beam = x + at * length;
            paper.Stroke([(beam + 30, y - 54, 12), (beam - 24, y - 84, 14)], Dark with { FlatEnd = true, Seed = at });
            paper.Stroke([(beam - 24, y - 84, 12), (beam - 22, y - 85, 12)], Stone with { Ink = .5f });
        }
        paper.Fill([(left, y + 10), (right, y + 22), (right - 12, y - 62), (left + 16, y - 66)], Dark with { Ink = 1.5f, Lit = .5f, Seed = x });
        paper.Fill([(left - 14, y + 8), (right + 26, y + 22), (right + 10, y + 54), (left + 20, y + 40)], // its lid
            Wood with { Ink = .35f, Seed = y });
        paper.Stroke([(right - 8, y - 22, 38), (right + 8, y - 20, 40)], // its head, and the seal on it
            Stone with { Ink = .25f });
        paper.Stroke([(right - 6, y - 20, 13), (right + 4, y - 20, 13)], new() { Ink = 1.3f, Pigment = "red", Dry = .3f });
        paper.Row(4, [(x - length * .4f, y - 4, 2), (x, y - 2, 4), (x + length * .34f, y, 1)],
            [(x - length * .4f, y - 46, 2), (x, y - 44, 4), (x + length * .34f, y - 42, 1)], Cut with { Ink = 1.9f, Seed = x });
    }

    /// Beams in holes in the rock, and boards on them. Most are gone.
    static PropCanvas PlankRoad()
    {
        var paper = Paper(1200);
        for (int i = 0; i < 8; i++)
        {
            float x = -480 + i * 136, y = -190 - i * 22;
            if (i == 5) { paper.Stroke([(x - 14, y, 14), (x + 14, y, 14)], Dark); continue; } // a hole, and nothing in it
            paper.Stroke([(x + 44, y + 16, 12), (x - 30, y - 34, 15)], Wood with { Ink = 1.1f, Seed = i });
            paper.Stroke([(x - 30, y - 34, 15), (x - 28, y - 35, 15)], Stone with { Ink = .3f, Seed = i });
            paper.Stroke([(x - 12, y - 50, 9), (x + 20, y - 130, 8), (x + 46, y - 200, 5)], Wood with { Ink = 1.3f, Seed = i + 9 }); // what props it
        }
        foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(-520, -70), (-500, 40), (240, 520)])
            for (int board = 0; board < 3; board++)
            {
                float shift = 20 - board * 27, left = from + shift + board * 11 % 30, right = to + shift - board * 37 % 60;
                paper.Stroke([(left, -190 - (left + 480) * .162f + 26 - board * 18, 9), (right, -190 - (right + 480) * .162f + 26 - board * 18, 9)],
                    Wood with { Ink = .15f + board * .12f, FlatStart = true, FlatEnd = true, Seed = from + board });
            }
        paper.Stroke([(60, -276, 3), (130, -330, 4), (210, -330, 4), (262, -306, 3)], new() { Ink = 1.7f }); // a rope over the gap
        return paper;
    }

    /// Half hewn out of the rock, and too heavy to be fetched: this is where such swords come from.
    static PropCanvas Blade()
    {
        var paper = Paper(1320);
        Hollow(paper, [(-600, -330), (-560, -180), (-200, -120), (330, -70), (600, -90), (630, -250), (560, -350), (60, -400), (-440, -420)], 1.6f);
        for (int i = 0; i < 13; i++) // where wedges were driven in
            paper.Stroke([(-500 + i * 86, -104 + i * 6, 11), (-492 + i * 86, -146 + i * 6, 5)], Dark with { Seed = i });
        paper.Fill([(-584, -318), (-470, -222), (300, -140), (316, -296), (-420, -372)], Stone with { Ink = .1f, Wobble = .02f });
        paper.Fill([(-584, -318), (308, -218), (316, -296), (-420, -372)], Stone with { Ink = .65f, Contour = 0, Seed = 4 }); // the side in the shade
        paper.Stroke([(-560, -316, 2), (-100, -264, 5), (304, -218, 4)], Joint);
        for (int i = 0; i < 9; i++) // not yet smooth
            paper.Stroke([(-400 + i * 76, -236 + i * 8, 1), (-372 + i * 76, -214 + i * 8, 3), (-350 + i * 76, -200 + i * 8, 1)],
                Cut with { Ink = .9f, Seed = i });
        paper.Stroke([(326, -96, 24), (318, -220, 34), (334, -350, 24)], Stone with { Ink = .5f, Seed = 2 });
        paper.Stroke([(352, -214, 36), (540, -194, 33)], Wood with { Ink = 1, FlatStart = true, FlatEnd = true });
        for (int i = 0; i < 6; i++) paper.Stroke([(366 + i * 30, -178, 3), (382 + i * 30, -244, 4)], Cut with { Ink = 2, Seed = i });
        paper.Stroke([(562, -192, 46), (572, -190, 46)], Stone with { Ink = .3f });
        paper.Stroke([(562, -192, 15), (570, -190, 15)], Dark);
        return paper;
    }

    /// For those who have nobody left: a name, two candles, and three sticks of incense.
    static PropCanvas Shrine()
    {
        var paper = Paper(760);
        paper.Fill([(-270, -440), (-270, -170), (-190, -82), (0, -50), (190, -82), (270, -170), (270, -440)], Stone with { Ink = .35f });
        paper.Fill([(-222, -440), (-222, -190), (-150, -120), (0, -92), (150, -120), (222, -190), (222, -440)],
            Dark with { Ink = 1.8f, Dry = 0, Wobble = .03f });
        paper.Fill([(-58, -420), (-58, -170), (0, -136), (58, -170), (58, -420)], Wood with { Ink = 1.1f });
        paper.Stroke([(0, -196, 26), (0, -370, 26)],
            new() { Ink = 1.5f, Pigment = "red", Cover = 1, FlatStart = true, FlatEnd = true, Wobble = .05f, Soft = .06f });
        for (int i = 0; i < 3; i++) // the name
        {
            float y = -220 - i * 52;
            var word = Cut with { Ink = 2.2f, Dry = .1f, Seed = i };
            foreach (float down in (ReadOnlySpan<float>)[0, 13, 28])
                paper.Stroke([(-12 - down % 3 * 4, y - down, 2.6f), (13 + down % 2 * 3, y + 3 - down, 3.2f)], word);
            paper.Stroke([(i % 2 * 8 - 4, y + 8, 2.8f), (i % 2 * 4 - 2, y - 28, 3)], word);
        }
        foreach (var (x, high) in (ReadOnlySpan<(float, float)>)[(-142, 118), (142, 74)])
        {
            paper.Stroke([(x, -430, 17), (x, -430 + high, 15)], Stone with { Ink = .02f, Contour = .6f, FlatEnd = true, Seed = x });
            paper.Lift([(x, -418 + high, 10), (x + 2, -396 + high, 13), (x - 2, -358 + high, 1)], .7f);
            paper.Stroke([(x, -412 + high, 5), (x + 1, -394 + high, 6), (x - 1, -372 + high, 1)], new() { Ink = 1.6f, Pigment = "red", Soft = .5f });
        }
        paper.Fill([(-330, -436), (330, -430), (344, -480), (-344, -484)], Stone with { Ink = .15f }); // the sill
        paper.Fill([(-56, -404), (56, -404), (40, -444), (-40, -444)], Stone with { Ink = .5f });
        foreach (float lean in (ReadOnlySpan<float>)[-22, 0, 20])
        {
            paper.Stroke([(lean * .5f, -404, 2.4f), (lean, -318, 2)], new() { Ink = 0, Cover = 1, Contour = .5f });
            paper.Stroke([(lean, -318, 4), (lean, -312, 4)], new() { Ink = 2, Pigment = "red" });
        }
        return paper;
    }
}

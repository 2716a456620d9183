namespace Vorlane.Painter;

/// What is too heavy for anybody: guards of bronze, and the tools with which they were made.
static class Giants
{
    public static readonly Brush Bronze = new() { Ink = .95f, Cover = 1, Rim = .55f, Soft = .03f, Wobble = .03f, Bristle = 11, Dry = .08f };
    public static readonly Brush Shade = new() { Ink = 1.5f, Dry = .35f, Wobble = .2f };
    public static readonly Brush Patina = new() { Ink = .75f, Pigment = "jade", Dry = .75f, DryStart = .1f, Wobble = .3f, Bristle = 6 };

    public static readonly Painting[] All =
    [
        new("giant-1", Guard),
        new("giant-head", Head),
        new("giant-face", Face),
    ];

    /// He stands with both hands on his sword and looks down.
    static PropCanvas Guard()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46);
        var cloth = new Brush { Ink = 1.3f, InkEnd = .8f, Cover = 1, Lit = .55f, Rim = .35f, Soft = .05f, Wobble = .06f,
            Bristle = 13, Dry = .12f, FlatEnd = true };
        paper.Stroke([(0, 1130, 190), (6, 700, 260), (0, 300, 300), (-10, -10, 330)],
            cloth with { Ink = .8f, InkEnd = .5f, Lit = 0, FlatStart = true, Seed = 9 });
        PaintArmour(paper);
        paper.Row(11, [(-170, 560, 4), (-210, 300, 9), (-250, 10, 5)],
            [(170, 560, 4), (210, 300, 9), (250, 10, 5)], Shade with { Ink = .9f, Dry = .6f, Seed = -5 });
        PaintSword(paper);
        foreach (float side in (ReadOnlySpan<float>)[1, -1]) PaintSleeve(paper, side, cloth);
        PaintFists(paper);
        foreach (float side in (ReadOnlySpan<float>)[1, -1]) PaintCloak(paper, side, cloth);
        PaintHead(paper, cloth);
        return paper;
    }

    /// What shows of it between the halves of the cloak: rows of small plates, sewn together.
    static void PaintArmour(PropCanvas paper)
    {
        paper.Stroke([(0, 560, 190), (0, 1170, 176)], Bronze with { Ink = .6f, Bristle = 6, FlatStart = true, FlatEnd = true, Seed = 5 });
        for (int row = 0; row < 9; row++) PaintPlates(paper, row, -180, 180, 600 + row * 62, 50);
    }

    /// One row of them: the next one is shifted by half a plate.
    public static void PaintPlates(PropCanvas paper, int row, float left, float right, float y, float high)
    {
        const int wide = 40;
        paper.Stroke([(left, y + 12, 3), ((left + right) / 2, y - 10, 6), (right, y + 12, 3)], Shade with { Ink = 1.1f, Seed = row });
        for (int i = (int)left / wide; i <= (int)right / wide; i++)
        {
            float seam = i + row % 2 * .5f;
            paper.Stroke([(seam * wide, y, 3), (seam * (wide - 1), y + high, 2)], Shade with { Ink = .6f, Seed = i });
        }
    }

    /// From the shoulder to the ground in one pull of the brush; its folds are what the brush left free.
    static void PaintCloak(PropCanvas paper, float side, Brush cloth)
    {
        float lower = side * 26; // no two shoulders are of one height
        paper.Stroke([(side * 60, 1206 - lower, 40), (side * 210, 1136 - lower, 92), (side * 320, 980 - lower, 104), (side * 352, 700, 96),
            (side * 366, 300, 102), (side * 380, -10, 112)], cloth with { Ink = side < 0 ? 1.25f : 1.6f, Seed = side + 3 });
        for (int i = 0; i < 6; i++)
        {
            float x = 250 + i * 34, top = 1090 - i * i * 17;
            paper.Stroke([(side * (x - 50), top, 3), (side * x, top - 180, 8), (side * (x + 22), top - 480, 7), (side * (x + 28), 120 + i * 40, 2)],
                Shade with { Ink = 1.3f, Dry = .7f, Seed = i + side });
        }
        paper.Stroke([(side * 150, 1186 - lower, 10), (side * 250, 1130 - lower, 18), (side * 330, 1010 - lower, 9)], Patina with { Seed = side });
        paper.Stroke([(side * 286, 1060, 8), (side * 300, 900, 14), (side * 316, 640, 3)], Patina with { Ink = .5f, Seed = side + 7 });
    }

    static void PaintSleeve(PropCanvas paper, float side, Brush cloth)
    {
        paper.Stroke([(side * 290, 980, 90), (side * 236, 850, 92), (side * 110, 800, 56)],
            cloth with { Ink = 1.35f, InkEnd = 1.6f, FlatEnd = false, Seed = side });
        paper.Stroke([(side * 200, 820, 70), (side * 190, 660, 62), (side * 214, 500, 34)], // what hangs from the wrist
            cloth with { Ink = 1.5f, Tail = .9f, Dry = .4f, FlatEnd = false, Seed = side + 5 });
        foreach (float x in (ReadOnlySpan<float>)[150, 188, 226])
            paper.Stroke([(side * x, 800, 4), (side * (x - 4), 690, 7), (side * (x + 8), 560, 2)], Shade with { Ink = 1.5f, Seed = x });
    }

    static void PaintFists(PropCanvas paper)
    {
        foreach (float y in (ReadOnlySpan<float>)[764, 838])
        {
            paper.Stroke([(-74, y - 4, 30), (-20, y + 6, 42), (66, y, 34)],
                new() { Ink = .42f, Cover = 1, Rim = .7f, Soft = .06f, Bristle = 5, Seed = y });
            paper.Row(4, [(-50, y + 34, 3), (-40, y, 5), (-48, y - 34, 3)], // his fingers
                [(46, y + 34, 3), (56, y, 5), (48, y - 34, 3)], Shade with { Ink = 1.7f, Seed = -1 });
        }
    }

    /// Bent forward and a little aside, so that the brim throws its shadow over the eyes.
    static void PaintHead(PropCanvas paper, Brush cloth)
    {
        var dark = Shade with { Ink = 2.1f, Dry = 0 };
        paper.Stroke([(0, 1400, 112), (-4, 1290, 142), (0, 1180, 196), (0, 1130, 214)], // the cloth below the helmet
            cloth with { Ink = 1.7f, InkEnd = 1.2f, Lit = .4f, Tail = .8f, FlatStart = true, Seed = 6 });
        paper.Row(7, [(-102, 1360, 3), (-132, 1260, 6), (-180, 1130, 2)],
            [(102, 1360, 3), (132, 1260, 6), (180, 1130, 2)], Shade with { Ink = 1.6f, Seed = -3 });
        paper.Stroke([(-26, 1180, 40), (-24, 1244, 70), (-12, 1330, 88), (0, 1380, 90)],
            new() { Ink = .36f, Cover = 1, Rim = .3f, Soft = .06f, Bristle = 5, Seed = 2 });
        paper.Stroke([(56, 1380, 40), (50, 1270, 38), (14, 1186, 18)], new() { Ink = 1.1f, Soft = .9f, Bristle = 5 }); // the far cheek
        paper.Stroke([(-92, 1346, 16), (-10, 1330, 30), (84, 1346, 18)], new() { Ink = 1.5f, Soft = .9f, Bristle = 4 }); // below the brim
        paper.Stroke([(-84, 1290, 8), (-60, 1262, 15), (-46, 1226, 5)], new() { Ink = .6f, Soft = 1 }); // the near cheek
        paper.Stroke([(-86, 1312, 3), (-60, 1304, 7), (-36, 1312, 3)], dark);
        paper.Stroke([(14, 1312, 3), (38, 1303, 7), (62, 1310, 3)], dark);
        paper.Stroke([(-8, 1330, 6), (-24, 1272, 9), (-30, 1252, 14), (-6, 1250, 7)], Shade with { Ink = 1.2f, Dry = .2f });
        paper.Stroke([(-56, 1216, 3), (-22, 1224, 6), (16, 1212, 3)], dark);
        foreach (float x in (ReadOnlySpan<float>)[-74, -52, -30, -8, 14, 34]) // the beard hides the neck
            paper.Stroke([(x, 1206 + Math.Abs(x + 20) * .3f, 9), (x * .9f - 8, 1110, 13), (x * .5f - 26, 1000 + Math.Abs(x + 20), 2)],
                Shade with { Ink = 1.5f, Dry = .5f, Seed = x });
        paper.Stroke([(-2, 1372, 110), (2, 1450, 98), (4, 1510, 52), (6, 1556, 14)],
            cloth with { Ink = 1.5f, InkEnd = 1.5f, FlatStart = true, FlatEnd = false, Seed = 4 });
        foreach (float x in (ReadOnlySpan<float>)[-60, -6, 52])
            paper.Stroke([(x, 1386, 4), (x * .8f, 1450, 7), (x * .2f, 1520, 3)], Shade with { Ink = 1.8f, Seed = x });
        paper.Stroke([(-150, 1350, 8), (-70, 1366, 22), (40, 1370, 24), (138, 1364, 8)], Bronze with { Ink = 1.9f, Seed = 8 });
        paper.Stroke([(4, 1550, 12), (8, 1600, 10)], Bronze with { Ink = 1.8f });
        paper.Stroke([(8, 1596, 8), (50, 1668, 19), (118, 1640, 22), (168, 1520, 17), (196, 1380, 3)],
            new() { Ink = .95f, Pigment = "red", Dry = .7f, Tail = .6f, Bristle = 8, Seed = 4 });
    }

    static void PaintSword(PropCanvas paper)
    {
        paper.Stroke([(0, 660, 60), (0, 120, 56), (0, 6, 24)],
            new() { Ink = .3f, Cover = 1, Contour = 1.2f, Rim = .4f, Soft = .04f, Wobble = .02f, FlatStart = true, Bristle = 9, Seed = 8 });
        paper.Stroke([(16, 640, 20), (14, 120, 18), (4, 20, 4)], new() { Ink = .9f, Soft = .5f, Dry = .3f });
        paper.Stroke([(-170, 700, 6), (-90, 668, 24), (90, 668, 24), (170, 700, 6)], Bronze with { Ink = 1.8f });
        paper.Stroke([(0, 680, 17), (0, 890, 17)], Bronze with { Ink = 1.8f });
        paper.Stroke([(-12, 906, 26), (12, 906, 26)], Bronze with { Ink = 1.6f });
    }

    /// One that fell long ago: it lies in the ground up to the mouth, and sleeps.
    static PropCanvas Head()
    {
        var paper = new PropCanvas(980, 640, 40, 64);
        var metal = new Brush { Ink = 1.3f, Cover = 1, Lit = .5f, Rim = .35f, Soft = .04f, Wobble = .05f, Bristle = 13, Dry = .1f };
        var shadow = new Brush { Ink = .9f, Soft = .9f, Bristle = 6 };
        paper.Stroke([(-330, -30, 110), (-250, 180, 96), (-150, 330, 60)], metal with { Ink = 1.7f, Seed = 1 }); // the cloth below the helmet
        paper.Stroke([(330, -30, 120), (282, 160, 92), (190, 300, 50)], metal with { Ink = 1.2f, Seed = 2 });
        paper.Row(5, [(-300, 240, 3), (-350, 100, 6), (-410, -30, 2)], [(-226, 250, 3), (-244, 100, 6), (-262, -30, 2)], Shade with { Ink = 1.6f });
        paper.Row(5, [(226, 250, 3), (250, 100, 6), (262, -30, 2)], [(300, 240, 3), (360, 100, 6), (420, -30, 2)],
            Shade with { Ink = 1.3f, Seed = 9 });
        paper.Stroke([(0, -36, 232), (0, 120, 234), (0, 290, 222)],
            new() { Ink = .28f, Cover = 1, Rim = .3f, Soft = .04f, Bristle = 9, FlatStart = true, Seed = 6 });
        PaintSleep(paper, shadow);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) // it is bound below the chin
            paper.Stroke([(side * 250, 262, 26), (side * 246, 130, 30), (side * 206, -36, 44)],
                metal with { Ink = side < 0 ? 1.6f : 1.2f, Seed = 5 + side });
        paper.Stroke([(4, 262, 270), (10, 390, 214), (24, 500, 104), (30, 560, 26)], metal with { FlatStart = true, Seed = 4 });
        paper.Stroke([(-176, 300, 46), (-140, 400, 50), (-40, 500, 26)], shadow with { Ink = 1.3f }); // away from the light
        paper.Row(6, [(-214, 300, 3), (-176, 410, 6), (10, 556, 1)], [(214, 300, 2), (180, 410, 4), (40, 556, 1)],
            Shade with { Ink = 1.8f, Dry = .3f });
        paper.Stroke([(-330, 250, 12), (-150, 288, 30), (110, 296, 32), (320, 262, 12)], Bronze with { Ink = 1.7f, Lit = .5f, Seed = 8 });
        for (float x = -270; x <= 270; x += 54) // rivets
            paper.Stroke([(x, 282 - x * x * .0003f, 6), (x + 3, 283 - x * x * .0003f, 6)], Shade with { Ink = 2, Dry = 0 });
        paper.Stroke([(92, 530, 5), (66, 450, 9), (104, 380, 6), (80, 310, 2)], Shade with { Ink = 2.2f, Dry = 0 }); // where it struck
        paper.Stroke([(-120, 450, 14), (-170, 390, 24), (-196, 320, 8)], Patina with { Seed = 9 });
        paper.Stroke([(-300, 200, 12), (-330, 100, 22), (-340, -10, 6)], Patina with { Seed = 3 });
        return paper;
    }

    /// A broad face in the shade of its brim, with closed eyes and a beard that runs into the ground.
    static void PaintSleep(PropCanvas paper, Brush shadow)
    {
        paper.Stroke([(-180, 270, 70), (-190, 130, 60), (-150, -30, 70)], shadow);
        paper.Stroke([(-230, 262, 40), (0, 244, 54), (230, 262, 36)], shadow with { Ink = 1.7f });
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            paper.Stroke([(side * 44, 196, 14), (side * 116, 204, 30), (side * 190, 186, 10)], shadow with { Ink = side < 0 ? 1.2f : .8f });
            paper.Stroke([(side * 46, 172, 2), (side * 116, 150, 6), (side * 176, 160, 5), (side * 206, 178, 1)], Shade with { Ink = 2.1f, Dry = 0 });
            paper.Stroke([(side * 64, 146, 2), (side * 116, 130, 4), (side * 168, 140, 1)], Shade with { Ink = .9f, Dry = .3f });
            paper.Stroke([(side * 78, 66, 3), (side * 116, 20, 9), (side * 120, -36, 6)], shadow with { Ink = 1.1f }); // from the nose down the cheek
        }
        paper.Fill([(-26, 236), (4, 236), (-2, 120), (4, 62), (-54, 56), (-66, 78), (-44, 112)], shadow with { Ink = .7f, Soft = .3f });
        paper.Stroke([(-66, 84, 2), (-58, 58, 6), (-24, 62, 3), (6, 50, 7), (34, 62, 3), (58, 66, 5), (60, 86, 1)],
            Shade with { Ink = 1.9f, Dry = .1f });
        for (int i = 0; i < 12; i++) // hairs that part below the nose
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                paper.Stroke([(side * (6 + i * 3), 38 - i * .8f, 3), (side * (40 + i * 9), 20 - i * 3, 6), (side * (60 + i * 12), -36, 3)],
                    Shade with { Ink = 1.7f, Dry = .5f, Seed = i + side });
    }

    /// One that sank to the neck. He has laid back his head and listens with closed eyes.
    static PropCanvas Face()
    {
        var paper = new PropCanvas(980, 1060, 20, 60, -20);
        var head = new Aslant(paper, new(70, 190), -24, .84f);
        var stone = new Brush { Ink = .34f, Cover = 1, Rim = .35f, Soft = .008f, Wobble = .01f, Bristle = 9 };
        var shade = new Brush { Ink = 1.1f, Soft = .03f, Rim = 0, Bristle = 7, Wobble = .03f };
        var dark = Shade with { Ink = 2, Dry = .1f };
        head.Fill([.. Round([(-330, -420), (-300, -120), (-330, 120), (-400, 330), (-400, 580), (-310, 790), (-150, 890), (40, 900), (190, 850),
            (270, 750), (300, 640), (312, 590), (288, 545), (322, 480), (356, 438)]),
            (334, 414), (346, 396), (336, 374), // here the tip of his nose broke off
            .. Round([(334, 354), (314, 346), (312, 326), (346, 292), (336, 268), (312, 260), (336, 238), (322, 206), (298, 184), (324, 140),
            (306, 76), (240, 42), (120, 40), (40, 0), (30, -160), (60, -420)])], stone);
        head.Fill(Round([(-330, -420), (-300, -120), (-330, 120), (-400, 330), (-330, 560), (-160, 560), (-90, 300),
            (-10, 160), (130, 90), (240, 42), (120, 40), (40, 0), (-20, -160), (-50, -420)]), shade); // away from the light
        for (int i = 0; i < 7; i++) // the brush ran dry down his neck and his jaw
            head.Stroke([(-130 + i * 22, 180 - i * 16, 4), (-130 + i * 18, 0 - i * 8, 11), (-130 + i * 14, -300 + i * 20, 3)],
                Shade with { Ink = 1.1f, Dry = .8f, Seed = i });
        var plane = Brush.Shading with { Ink = .7f, Shade = -1 };
        head.Stroke([(60, 560, 10), (130, 586, 34), (220, 592, 40), (300, 570, 24)], plane); // below his brow
        head.Stroke([(296, 560, 8), (272, 490, 26), (256, 420, 40), (236, 350, 30), (226, 300, 10)], plane with { Ink = .5f }); // beside his nose
        head.Stroke([(-150, 420, 60), (-40, 350, 90), (70, 270, 100), (150, 170, 80), (190, 60, 50)], plane with { Ink = .42f }); // his cheek
        head.Fill([(356, 438), (334, 414), (346, 396), (336, 374), (322, 392), (320, 424)], shade with { Ink = .5f });
        head.Stroke([(276, 536, 2), (216, 500, 8), (136, 506, 7), (70, 530, 1)], dark);
        head.Stroke([(240, 478, 1), (180, 470, 4), (120, 480, 1)], dark with { Ink = .9f });
        head.Stroke([(308, 612, 3), (220, 650, 10), (110, 634, 5), (60, 606, 1)], dark with { Ink = 1.6f, Dry = .5f });
        head.Stroke([(328, 358, 2), (304, 364, 7), (284, 396, 8), (296, 432, 1)], dark);
        head.Stroke([(338, 268, 3), (290, 270, 7), (240, 262, 6), (216, 270, 1)], dark);
        head.Stroke([(300, 186, 2), (270, 180, 6), (248, 190, 1)], dark with { Ink = 1.3f });
        PaintHair(head, stone, dark);
        return paper;
    }

    /// Bound up under a band; below it an ear with a long lobe, as those have who are wise.
    static void PaintHair(Aslant head, Brush stone, Brush dark)
    {
        var hair = new Brush { Ink = 1.35f, Cover = 1, Rim = .3f, Soft = .01f, Wobble = .02f, Bristle = 9 };
        head.Stroke([(-150, 860, 70), (-190, 960, 92), (-210, 1030, 60)], hair with { Lit = .5f, Seed = 2 });
        head.Fill(Round([(282, 742), (190, 856), (40, 908), (-150, 898), (-318, 794), (-410, 580), (-400, 380), (-330, 250), (-250, 300), (-190, 480),
            (-60, 620), (110, 690), (282, 742)]), hair);
        for (int i = 0; i < 9; i++)
            head.Stroke([(240 - i * 62, 730 - i * i * 5.4f, 2), (130 - i * 50, 810 - i * i * 3.4f, 6), (-100 - i * 12, 880 - i * 9, 2)],
                i % 3 == 1 ? new() { Ink = .4f, Cover = 1, Dry = .8f, DryStart = .2f, Rim = 0, Seed = i } : dark with { Dry = .3f, Seed = i });
        head.Stroke([(-290, 868, 5), (-170, 888, 9), (-40, 930, 6)], Bronze with { Ink = 1.8f }); // a pin
        head.Stroke([(290, 730, 12), (110, 682, 22), (-70, 606, 24), (-200, 470, 20), (-262, 290, 10)],
            stone with { Ink = .5f, Rim = 1.4f, Seed = 4 });
        head.Fill(Round([(-150, 520), (-90, 560), (-36, 520), (-50, 420), (-84, 330), (-96, 220), (-130, 200), (-150, 260), (-140, 380), (-176, 450),
            (-150, 520)]), stone with { Ink = .4f });
        head.Stroke([(-150, 520, 2), (-178, 450, 6), (-140, 380, 5), (-152, 260, 7), (-126, 196, 6), (-94, 224, 4), (-84, 330, 2)],
            dark with { Ink = 1.7f });
        head.Stroke([(-120, 500, 3), (-76, 510, 8), (-74, 440, 8), (-112, 380, 6), (-116, 280, 2)], dark);
        head.Stroke([(96, 44, 3), (128, 110, 8), (80, 170, 6), (112, 250, 8), (70, 330, 1)], dark with { Ink = 2.2f, Dry = 0 }); // he has split
    }

    /// The same corners, worn.
    static (float, float)[] Round(ReadOnlySpan<(float X, float Y)> corners)
    {
        var points = new Vector3[corners.Length];
        for (int i = 0; i < points.Length; i++) points[i] = new(corners[i].X, corners[i].Y, 0);
        return [.. Spline.Subdivide(points, 12).Select(static point => (point.X, point.Y))];
    }

    /// Links that are seen from their side, and between them those that are seen from the front: rings with straight flanks.
    public static void PaintChain(PropCanvas paper, Vector2 from, Vector2 to, int links)
    {
        var step = (to - from) / links;
        var across = new Vector2(-step.Y, step.X) * .27f;
        for (int i = 0; i < links; i++)
        {
            var (a, b) = (from + step * (i - .14f), from + step * (i + 1.14f));
            if (i % 2 == 1) paper.Stroke([(a.X, a.Y, 9), ((a.X + b.X) / 2, (a.Y + b.Y) / 2, 11), (b.X, b.Y, 9)], Bronze with { Ink = 1.9f });
            else
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                {
                    var (high, low) = (Vector2.Lerp(a, b, .22f) + across * side, Vector2.Lerp(a, b, .78f) + across * side);
                    paper.Stroke([(a.X, a.Y, 8), (high.X, high.Y, 9), (low.X, low.Y, 9), (b.X, b.Y, 8)], Bronze with { Ink = 1.8f });
                }
        }
    }
}

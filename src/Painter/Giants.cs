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
        new("giant-hand", Hand),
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

    /// All of him but this is below the ground. It told somebody to stop, and one finger has broken off.
    static PropCanvas Hand()
    {
        var paper = new PropCanvas(1060, 1300, 20, 46);
        PaintFinger(paper, new(-90, 220), new(-366, 790), 80, 5);
        PaintFinger(paper, new(172, 540), new(240, 960), 54, 4);
        PaintFinger(paper, new(72, 540), new(100, 930), 60, 3, true);
        PaintFinger(paper, new(-44, 540), new(-40, 1230), 64, 2);
        PaintFinger(paper, new(-158, 540), new(-196, 1120), 59, 1);
        paper.Stroke([(20, -20, 150), (14, 110, 142), (0, 280, 196), (0, 450, 224), (30, 590, 212)],
            Hewn with { FlatStart = true, FlatEnd = true, Seed = 1 });
        paper.Stroke([(-90, -20, 56), (-84, 110, 50), (-120, 240, 40), (-178, 400, 36), (-172, 610, 22)], Shadow with { Seed = 1 });
        paper.Stroke([(-130, 60, 5), (-150, 200, 10), (-220, 330, 3)], Shade with { Ink = 1.9f });
        foreach (var (x, y, half) in (ReadOnlySpan<(float, float, float)>)[(-142, 622, 56), (-34, 600, 60), (78, 574, 58), (186, 552, 48)])
            paper.Stroke([(x - half, y + 16, 3), (x, y - 6, 10), (x + half, y - 2, 1)], Shade with { Ink = 1.8f, Seed = x });
        foreach (var (x, y, toX) in (ReadOnlySpan<(float, float, float)>)[(-92, 610, -112), (20, 590, 24), (132, 560, 158)]) // between them
            paper.Stroke([(x - 4, y, 2), (x, y + 70, 9), (toX, y + 260, 3)], Shade with { Ink = 2.1f, Dry = .2f, Seed = x });
        paper.Stroke([(-196, 500, 2), (-100, 480, 9), (-20, 380, 13), (4, 230, 8), (-30, 90, 2)], Shade with { Ink = 1.8f, Seed = 2 }); // a long life
        paper.Stroke([(230, 430, 2), (120, 440, 10), (10, 500, 6), (-30, 560, 1)], Shade with { Ink = 1.6f, Seed = 4 });
        paper.Fill([(38, 920), (44, 952), (70, 930), (96, 976), (124, 940), (150, 958), (160, 910)], Hewn with { Ink = .25f, Soft = .01f, Wobble = .02f });
        paper.Stroke([(106, 930, 5), (92, 850, 9), (112, 770, 6), (84, 690, 8), (104, 600, 3)], Shade with { Ink = 2.2f, Dry = 0, Wobble = .3f });
        return paper;
    }

    static readonly Brush Shadow = new() { Ink = .9f, Soft = .25f, Dry = .4f, Bristle = 5 };
    static readonly Brush Hewn = new() { Ink = .45f, Cover = 1, Rim = .4f, Soft = .03f, Wobble = .06f, Bristle = 3 };

    /// Its inner side: three cushions with a crease between them, the light on the right of each.
    static void PaintFinger(PropCanvas paper, Vector2 foot, Vector2 tip, float half, int seed, bool isBroken = false)
    {
        ReadOnlySpan<(float, float)> form = isBroken ? [(0, 1), (.3f, 1.06f), (.62f, .9f), (1, 1)]
            : [(0, .96f), (.2f, 1.06f), (.38f, .9f), (.52f, 1), (.68f, .84f), (.82f, .9f), (.93f, .66f), (1, .3f)];
        var body = new Dab[form.Length];
        for (int i = 0; i < body.Length; i++) body[i] = At(form[i].Item1, 0, half * form[i].Item2);
        paper.Stroke(body, Hewn with { FlatStart = true, FlatEnd = isBroken, Seed = seed });
        for (int i = 0; i < body.Length; i++) body[i] = At(form[i].Item1 * .98f, -.56f * form[i].Item2, half * form[i].Item2 * .4f);
        paper.Stroke(body, Shadow with { Seed = seed });
        for (int i = 0; i < body.Length; i++) body[i] = At(form[i].Item1, -.98f * form[i].Item2, 2 + 5 * (i % 2));
        paper.Stroke(body, Shade with { Ink = 1.9f, Seed = seed });
        foreach (float along in isBroken ? (ReadOnlySpan<float>)[.62f] : [.38f, .68f])
            paper.Stroke([At(along, -.9f, 3), At(along - .015f, -.2f, 8), At(along + .01f, .7f, 1)], Shade with { Ink = 1.7f, Seed = seed + along });

        // It bends a little towards the light.
        Dab At(float along, float aside, float wide)
        {
            var way = tip - foot;
            var at = foot + way * along + new Vector2(way.Y, -way.X) * (-.05f * MathF.Sin(MathF.PI * along)) + Vector2.UnitX * aside * half;
            return (at.X, at.Y, wide);
        }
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

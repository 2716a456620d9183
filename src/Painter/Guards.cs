namespace Vorlane.Painter;

/// The guards of bronze who don't look at anybody: one from the side, one on his knee, one who has turned away.
/// Each is painted from what is farthest away to what is nearest.
static class Guards
{
    static readonly Brush Bronze = Giants.Bronze, Shade = Giants.Shade, Patina = Giants.Patina;
    static readonly Brush Fitting = Bronze with { Ink = 1.8f };
    static readonly Brush Brim = Bronze with { Ink = 1.9f, Seed = 8 };
    static readonly Brush Coat = Bronze with { Ink = .75f, Bristle = 7, FlatEnd = true, Seed = 5 };
    static readonly Brush Cloth = new() { Ink = 1.35f, InkEnd = .8f, Cover = 1, Lit = .55f, Rim = .35f, Soft = .05f, Wobble = .05f,
        Bristle = 13, Dry = .12f, FlatEnd = true };
    static readonly Brush Sleeve = Cloth with { Ink = 1.5f, InkEnd = 1.5f, FlatEnd = false, Seed = 7 };
    static readonly Brush Hood = Cloth with { Ink = 1.7f, InkEnd = 1.2f, Lit = .4f, Seed = 6 };
    static readonly Brush Helmet = Cloth with { Ink = 1.5f, InkEnd = 1.5f, FlatStart = true, FlatEnd = false, Seed = 4 };
    static readonly Brush Fold = Shade with { Ink = 1.3f, Dry = .65f };
    static readonly Brush Feature = Shade with { Ink = 2.1f, Dry = 0 };
    static readonly Brush Beard = Shade with { Ink = 1.5f, Dry = .5f };
    static readonly Brush Plume = new() { Ink = .95f, Pigment = "red", Dry = .7f, Tail = .6f, Bristle = 8, Seed = 4 };
    static readonly Brush Face = new() { Ink = .36f, Cover = 1, Rim = .3f, Soft = .06f, Bristle = 5, Seed = 2 };
    static readonly Brush Nose = Face with { Ink = .42f, Rim = .15f };

    public static readonly Painting[] All = [new("giant-3", Aside), new("giant-4", Kneeling), new("giant-5", FromBehind)];

    static void PaintFist(PropCanvas paper, float x, float y)
    {
        paper.Stroke([(x - 34, y, 34), (x + 24, y + 4, 38)], Face with { Ink = .42f, Rim = .7f, Seed = y });
        paper.Row(3, [(x - 20, y - 14, 3), (x + 10, y - 10, 5), (x + 46, y - 18, 3)],
            [(x - 20, y + 30, 3), (x + 10, y + 34, 5), (x + 46, y + 26, 3)], Shade with { Ink = 1.7f, Seed = -1 });
    }

    // ---- along the road, with a glaive that is taller than he

    static PropCanvas Aside()
    {
        var paper = new PropCanvas(1000, 1900, 20, 46);
        PaintCoatOfPlates(paper);
        paper.Stroke([(-20, 1190, 84), (-96, 1010, 150), (-140, 640, 176), (-170, 280, 196), (-196, -10, 220)], Cloth with { Seed = 3 });
        paper.Row(8, [(-60, 1120, 3), (-180, 760, 8), (-330, 220, 7), (-380, 10, 2)], [(10, 980, 3), (44, 760, 8), (20, 220, 7), (-2, 10, 2)], Fold);
        PaintGlaive(paper, 286);
        PaintArmWithHungSleeve(paper);
        PaintFist(paper, 286, 902);
        PaintProfile(paper);
        paper.Stroke([(-70, 1160, 10), (-150, 1030, 20), (-196, 800, 8)], Patina with { Seed = 2 });
        paper.Stroke([(-240, 420, 8), (-270, 240, 14), (-300, 60, 3)], Patina with { Ink = .5f, Seed = 6 });
        return paper;
    }

    static void PaintCoatOfPlates(PropCanvas paper)
    {
        paper.Stroke([(60, 1120, 96), (84, 760, 122), (70, 380, 150), (78, -10, 176)], Coat);
        for (int row = 0; row < 15; row++)
        {
            float y = 60 + row * 66, reach = 232 - row * 4;
            paper.Stroke([(40, y + 10, 3), (150, y - 6, 6), (reach, y + 16, 3)], Shade with { Ink = 1.1f, Seed = row });
            for (float x = 80 + row % 2 * 20; x < reach - 24; x += 42)
                paper.Stroke([(x, y, 3), (x + 2, y + 52, 2)], Shade with { Ink = .6f, Seed = x });
        }
    }

    static void PaintGlaive(PropCanvas paper, float x)
    {
        paper.Stroke([(x, -10, 12), (x + 2, 800, 13), (x, 1560, 12)], Bronze with { Ink = 1.5f, Seed = 1 });
        paper.Stroke([(x - 10, 1520, 30), (x + 46, 1610, 58), (x + 60, 1730, 46), (x + 6, 1850, 3)], // the blade, and its groove
            Bronze with { Ink = .5f, Rim = .8f, Seed = 2 });
        paper.Stroke([(x + 80, 1580, 5), (x + 102, 1690, 9), (x + 40, 1820, 2)], Shade with { Ink = 1.4f });
        paper.Stroke([(x - 40, 1508, 8), (x, 1500, 20), (x + 40, 1508, 8)], Fitting);
        paper.Stroke([(x, 1490, 8), (x - 26, 1400, 18), (x - 12, 1290, 3)], Plume);
    }

    static void PaintArmWithHungSleeve(PropCanvas paper)
    {
        paper.Stroke([(-20, 1080, 96), (60, 930, 92), (150, 880, 62), (262, 900, 40)], Sleeve);
        paper.Stroke([(120, 880, 66), (150, 720, 60), (132, 560, 30)], Cloth with { Ink = 1.6f, Tail = .9f, Dry = .4f, FlatEnd = false, Seed = 8 });
        foreach (float x in (ReadOnlySpan<float>)[96, 130, 168])
            paper.Stroke([(x, 860, 4), (x + 4, 740, 7), (x - 6, 600, 2)], Shade with { Ink = 1.6f, Seed = x });
    }

    static void PaintProfile(PropCanvas paper)
    {
        paper.Stroke([(-20, 1400, 96), (-50, 1280, 110), (-70, 1160, 130)], Hood);
        paper.Row(4, [(-70, 1360, 3), (-110, 1260, 6), (-150, 1130, 2)], [(20, 1360, 3), (-8, 1260, 6), (-30, 1130, 2)], Shade with { Ink = 1.6f });

        paper.Stroke([(58, 1200, 40), (56, 1270, 60), (50, 1360, 66)], Face);
        paper.Stroke([(102, 1330, 6), (122, 1290, 9), (104, 1268, 10)], Nose);
        paper.Stroke([(66, 1316, 3), (90, 1308, 6), (108, 1314, 3)], Feature); // his eye
        paper.Stroke([(86, 1226, 3), (104, 1232, 5), (118, 1226, 2)], Feature); // ... and his mouth
        paper.Stroke([(20, 1340, 18), (70, 1336, 26), (116, 1346, 10)], new() { Ink = 1.5f, Soft = .9f, Bristle = 4 }); // the shadow of the brim
        foreach (float x in (ReadOnlySpan<float>)[24, 48, 72, 96])
            paper.Stroke([(x, 1206, 10), (x + 16, 1110, 13), (x + 6, 990 + x, 2)], Beard with { Seed = x });

        paper.Stroke([(14, 1372, 108), (8, 1450, 94), (0, 1512, 50), (-4, 1560, 12)], Helmet);
        foreach (float x in (ReadOnlySpan<float>)[-50, 10, 64])
            paper.Stroke([(x + 8, 1386, 4), (x * .8f + 6, 1450, 7), (x * .2f, 1524, 3)], Shade with { Ink = 1.8f, Seed = x });
        paper.Stroke([(-130, 1380, 7), (-40, 1376, 22), (70, 1366, 24), (178, 1338, 6)], Brim);
        paper.Stroke([(-4, 1552, 12), (-6, 1604, 9)], Fitting);
        paper.Stroke([(-6, 1600, 8), (-60, 1668, 19), (-130, 1636, 23), (-186, 1510, 18), (-200, 1360, 3)], Plume);
    }

    // ---- his head bent over his sword: nobody has told him to rise

    static PropCanvas Kneeling()
    {
        var paper = new PropCanvas(1240, 1760, 20, 46); // as high as if he stood: all guards are of one size
        paper.Stroke([(-40, 900, 110), (-170, 720, 180), (-260, 420, 220), (-330, -10, 250)], Cloth with { Seed = 3 }); // the cloak lies behind him
        paper.Row(8, [(-100, 830, 3), (-260, 520, 8), (-470, 150, 7), (-560, 10, 2)],
            [(-2, 830, 3), (-22, 520, 8), (-36, 150, 7), (-70, 10, 2)], Fold);
        PaintBentBody(paper);
        PaintRaisedKnee(paper);
        PaintPlantedSword(paper, 404);
        // it hangs down to his knee
        paper.Stroke([(120, 690, 70), (196, 600, 64), (226, 500, 44), (236, 440, 10)], Sleeve with { Tail = .8f, Dry = .3f, Seed = 4 });
        paper.Stroke([(-10, 850, 92), (110, 690, 88), (250, 700, 60), (372, 744, 40)], Sleeve with { InkEnd = 1.4f });
        foreach (float x in (ReadOnlySpan<float>)[60, 120, 190])
            paper.Stroke([(x - 30, 770, 4), (x, 690, 8), (x + 50, 650, 2)], Shade with { Ink = 1.7f, Seed = x });
        PaintFist(paper, 404, 736);
        PaintBentHead(paper);
        paper.Stroke([(-120, 850, 12), (-230, 680, 24), (-300, 460, 8)], Patina with { Seed = 2 });
        paper.Stroke([(150, 486, 8), (220, 478, 13), (280, 440, 4)], Patina with { Ink = .6f, Seed = 5 });
        return paper;
    }

    static void PaintBentBody(PropCanvas paper)
    {
        paper.Stroke([(30, 860, 130), (20, 640, 142), (0, 400, 170), (-10, -10, 210)], Coat with { Ink = .8f });
        for (int row = 0; row < 7; row++) Giants.PaintPlates(paper, row, -110, 150, 440 + row * 58, 46);
    }

    static void PaintRaisedKnee(PropCanvas paper)
    {
        paper.Stroke([(-20, 360, 130), (120, 420, 112), (236, 416, 84)], Cloth with { Ink = 1.2f, InkEnd = 1.1f, FlatEnd = false, Seed = 9 });
        paper.Stroke([(244, 430, 74), (236, 220, 62), (240, 40, 72)], Bronze with { Ink = 1.1f, Seed = 6 });
        paper.Stroke([(190, 20, 34), (290, 14, 36), (370, 4, 20)], Bronze with { Ink = 1.5f, Seed = 7 }); // his boot
        foreach (float y in (ReadOnlySpan<float>)[120, 210, 300])
            paper.Stroke([(180, y + 10, 3), (240, y, 6), (300, y + 10, 3)], Shade with { Ink = 1.5f, Seed = y });
        foreach (float x in (ReadOnlySpan<float>)[-20, 50, 120])
            paper.Stroke([(x, 470, 4), (x + 70, 440, 8), (x + 120, 370, 2)], Shade with { Ink = 1.4f, Seed = x });
    }

    static void PaintPlantedSword(PropCanvas paper, float x)
    {
        paper.Stroke([(x, 640, 46), (x, 120, 42), (x, 0, 22)],
            new() { Ink = .3f, Cover = 1, Contour = 1.2f, Rim = .4f, Soft = .04f, Wobble = .02f, FlatStart = true, Bristle = 9, Seed = 8 });
        paper.Stroke([(x + 14, 620, 14), (x + 12, 120, 14), (x + 4, 20, 3)], new() { Ink = .9f, Soft = .5f, Dry = .3f });
        paper.Stroke([(x - 120, 676, 6), (x - 60, 648, 20), (x + 60, 648, 20), (x + 120, 676, 6)], Fitting);
        paper.Stroke([(x, 660, 14), (x, 840, 14)], Fitting);
        paper.Stroke([(x - 10, 852, 22), (x + 10, 852, 22)], Bronze with { Ink = 1.6f });
    }

    static void PaintBentHead(PropCanvas paper)
    {
        paper.Stroke([(70, 1020, 96), (34, 950, 112), (-4, 870, 122)], Hood);
        paper.Row(4, [(10, 1000, 3), (-50, 920, 6), (-110, 830, 2)], [(88, 1000, 3), (52, 920, 6), (22, 830, 2)], Shade with { Ink = 1.6f });

        paper.Stroke([(196, 900, 34), (176, 950, 54), (140, 1010, 62)], Face);
        paper.Stroke([(214, 964, 6), (232, 926, 9), (210, 908, 9)], Nose);
        paper.Stroke([(180, 948, 3), (202, 938, 6), (220, 942, 3)], Feature);
        foreach (float x in (ReadOnlySpan<float>)[150, 174, 200])
            paper.Stroke([(x, 890, 10), (x + 10, 810, 13), (x - 6, 700 + x * .3f, 2)], Beard with { Seed = x });

        paper.Stroke([(110, 1010, 112), (146, 1084, 96), (176, 1140, 50), (192, 1178, 12)], Helmet);
        foreach (float x in (ReadOnlySpan<float>)[-56, 0, 56])
            paper.Stroke([(110 + x, 1030 - x * .45f, 4), (146 + x * .8f, 1090 - x * .35f, 7), (180 + x * .2f, 1150, 3)],
                Shade with { Ink = 1.8f, Seed = x });
        paper.Stroke([(-16, 1066, 7), (60, 1040, 22), (160, 990, 24), (262, 930, 6)], Brim);
        paper.Stroke([(190, 1172, 11), (212, 1212, 8)], Fitting);
        paper.Stroke([(210, 1208, 8), (190, 1280, 18), (110, 1290, 23), (20, 1210, 18), (-30, 1090, 3)], Plume);
    }

    // ---- turned to what lies behind the picture, his sword across his back

    static PropCanvas FromBehind()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46);
        PaintCloakFromBehind(paper);
        foreach (float side in (ReadOnlySpan<float>)[1, -1]) PaintShoulder(paper, side);
        PaintSheath(paper);
        PaintNeckGuard(paper);

        paper.Stroke([(-4, 1372, 110), (0, 1450, 98), (4, 1510, 52), (6, 1556, 14)], Helmet);
        foreach (float x in (ReadOnlySpan<float>)[-60, 0, 56])
            paper.Stroke([(x, 1386, 4), (x * .8f, 1450, 7), (x * .2f, 1520, 3)], Shade with { Ink = 1.8f, Seed = x });
        paper.Stroke([(-150, 1354, 8), (-70, 1372, 22), (50, 1372, 24), (146, 1350, 8)], Brim);
        paper.Stroke([(4, 1550, 12), (8, 1600, 10)], Fitting);
        paper.Stroke([(8, 1596, 8), (-28, 1660, 18), (-76, 1610, 24), (-80, 1450, 25), (-56, 1270, 20), (-84, 1090, 3)], Plume with { Cover = 1 });

        paper.Stroke([(-230, 1130, 10), (-300, 1010, 18), (-320, 880, 6)], Patina with { Seed = 4 });
        paper.Stroke([(180, 620, 8), (214, 400, 15), (230, 180, 3)], Patina with { Ink = .5f, Seed = 7 });
        return paper;
    }

    static void PaintCloakFromBehind(PropCanvas paper)
    {
        paper.Stroke([(0, 1150, 190), (4, 960, 290), (0, 560, 336), (-6, 240, 362), (0, -10, 400)], Cloth with { Seed = 11 });
        for (int i = -6; i <= 6; i++) // the outer folds begin lower, and end higher
            paper.Stroke([(i * 22, 1080 - Math.Abs(i) * 16, 3), (i * 42, 760, 8), (i * 54 + 6, 320, 9), (i * 62, 10 + Math.Abs(i) * 9, 2)],
                Fold with { Ink = i == 0 ? 1.7f : 1.2f, Seed = i });
    }

    static void PaintShoulder(PropCanvas paper, float side)
    {
        paper.Stroke([(side * 110, 1190, 40), (side * 226, 1120, 74), (side * 300, 990, 66), (side * 316, 890, 30)],
            Bronze with { Ink = side < 0 ? 1.1f : 1.5f, Lit = .4f, Seed = side });
        paper.Row(4, [(side * 176, 1060, 3), (side * 250, 1090, 6), (side * 330, 1060, 3)],
            [(side * 242, 910, 3), (side * 304, 940, 6), (side * 360, 892, 3)], Shade with { Ink = 1.6f });
    }

    static void PaintSheath(PropCanvas paper)
    {
        paper.Stroke([(-250, 470, 24), (-30, 820, 30), (196, 1180, 30)], Bronze with { Ink = 1.7f, Lit = .4f, FlatEnd = true, Seed = 3 });
        foreach (float part in (ReadOnlySpan<float>)[.2f, .55f, .9f]) // cords round it
        {
            float x = -250 + part * 446, y = 470 + part * 710;
            paper.Stroke([(x - 34, y + 20, 9), (x + 34, y - 20, 9)], new() { Ink = 1.1f, Pigment = "red", Cover = 1, Seed = part });
        }
        paper.Stroke([(130, 1236, 5), (206, 1200, 20), (282, 1150, 5)], Bronze with { Ink = 1.9f }); // guard, grip and pommel
        paper.Stroke([(212, 1206, 14), (304, 1356, 13)], Fitting);
        paper.Stroke([(300, 1364, 22), (320, 1356, 20)], Bronze with { Ink = 1.6f });
    }

    static void PaintNeckGuard(PropCanvas paper)
    {
        paper.Stroke([(-6, 1390, 112), (-4, 1290, 136), (0, 1170, 176)],
            Bronze with { Ink = 1.2f, Lit = .45f, FlatStart = true, FlatEnd = true, Seed = 6 });
        for (int row = 0; row < 4; row++)
        {
            float y = 1190 + row * 46, reach = 164 - row * 14;
            paper.Stroke([(-reach, y + 16, 3), (0, y - 8, 7), (reach, y + 16, 3)], Shade with { Ink = 1.6f, Seed = row });
            for (int i = -3; i <= 3; i++)
                paper.Stroke([((i + row % 2 * .5f) * 40, y, 3), ((i + row % 2 * .5f) * 38, y + 38, 2)], Shade with { Ink = .8f, Seed = i });
        }
    }
}

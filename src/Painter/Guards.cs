namespace Vorlane.Painter;

/// Guards of stone who don't look at anybody, sixteen units high. Each of them has lost something else.
static class Guards
{
    public static readonly Painting[] All =
        [new("giant-1", Upright), new("giant-2", Broken), new("giant-3", Aside), new("giant-4", Kneeling), new("giant-5", FromBehind),
            new("giant-head", Fallen), new("giant-feet", Boots)];

    /// Both hands lie on his sword. Somebody has split his helmet, and the brow below it.
    static PropCanvas Upright()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46);
        var stone = Hew(paper, 0, 0, 0);
        Body(stone, [(-60, 1200), (-150, 1100), (-120, 960), (-190, 760), (-120, 560), (-150, 300), (-110, -60)]);
        Blade(stone);
        stone.Break(1.1f, 12, [(-330, 1110), (-395, 960), (-385, 790), (-250, 730), (-80, 790), (-70, 920), (-180, 960), (-230, 1080)],
            [(-270, 1100), (-240, 960), (-200, 860), (-230, 740)]);
        stone.Break(.8f, 13, [(330, 1110), (395, 960), (385, 790), (250, 730), (80, 790), (70, 920), (180, 960), (230, 1080)],
            [(250, 1090), (210, 970), (130, 880), (140, 780)]);
        var head = Hew(paper, 0, 1200, 0);
        Head(head);
        head.Shade(2.4f, (60, 440), (96, 400), (120, 392), (88, 300), (112, 250), (84, 130), (98, 30), (70, 130), (84, 240), (56, 290));
        Hand(Hew(paper, -20, 890, -8));
        return paper;
    }

    /// His head was too heavy for him. It has slid down to his hands, and there he holds it.
    static PropCanvas Broken()
    {
        var paper = new PropCanvas(1120, 1760, 20, 46); // as high as if he were whole
        var stone = Hew(paper, -50, 0, 4);
        Body(stone, [(260, 1170), (200, 1000), (270, 800), (150, 600), (60, 300), (100, -60)]);
        stone.Break(1, 4, [(-190, 1140), (-140, 1230), (-130, 1350), (-40, 1380), (60, 1330), (130, 1320), (140, 1220), (190, 1140)],
            [(20, 1350), (-10, 1260), (30, 1140)]); // his neck
        stone.Cut((-126, 1346), (-40, 1384), (60, 1336), (126, 1322), (40, 1290), (-30, 1310));
        Head(Hew(paper, 70, 830, 17));
        Hand(Hew(paper, -110, 730, 120));
        return paper;
    }

    /// Along the road, with a glaive that is taller than he.
    static PropCanvas Aside()
    {
        var paper = new PropCanvas(1000, 1900, 20, 46);
        var stone = Hew(paper, -60, 0, 0);
        stone.Break(1, 3, [(-390, -60), (-330, 500), (-340, 800), (-310, 980), (-230, 1130), (-130, 1230), (110, 1200), (190, 1000), (200, 600),
            (240, -60)], [(0, 1220), (-60, 1080), (-100, 850), (-40, 600), (-120, 300), (-60, -60)]);
        stone.Cut((320, 1430), (376, 1430), (376, -60), (320, -60));
        stone.Shade(2, (320, 1430), (345, 1430), (345, -60), (320, -60));
        stone.Break(1, 8, [(270, 1890), (325, 1770), (340, 1640), (290, 1530), (310, 1410), (385, 1410), (460, 1510), (490, 1650), (420, 1800)],
            [(270, 1890), (390, 1760), (415, 1640), (380, 1530), (350, 1410)]);
        stone.Break(1.1f, 9, [(-220, 1170), (-290, 1030), (-250, 860), (-100, 730), (80, 750), (310, 820), (310, 960), (120, 950), (20, 970),
            (40, 1120), (-60, 1210)], [(-100, 1200), (-130, 1040), (-80, 930), (20, 860), (60, 760)]);
        Hand(Hew(paper, 250, 900, -90));
        Profile(Hew(paper, -70, 1200, 0, 1.1f));
        return paper;
    }

    /// His head is bent over his sword: nobody has told him to rise.
    static PropCanvas Kneeling()
    {
        var paper = new PropCanvas(1240, 1760, 20, 46); // as high as if he stood: all guards are of one size
        var stone = Hew(paper, -60, 0, 0);
        stone.Break(1, 3, [(-460, -60), (-400, 300), (-330, 600), (-290, 780), (-230, 870), (-130, 970), (110, 940), (200, 700), (250, 480),
            (290, 300), (290, -60)], [(-60, 960), (-100, 820), (-160, 600), (-60, 400), (-130, 200), (-60, -60)]);
        stone.Break(1, 5, [(-40, 500), (60, 330), (90, -60), (390, -60), (395, 430), (290, 530), (-20, 540)],
            [(100, 540), (220, 430), (190, 250), (230, -60)]); // his knee
        Blade(Hew(paper, 400, -220, 0));
        stone.Break(1.1f, 9, [(-200, 920), (-270, 790), (-240, 620), (-60, 540), (220, 510), (430, 600), (420, 730), (150, 760), (140, 900), (-80, 980)],
            [(-60, 970), (-120, 820), (-40, 700), (160, 620), (200, 520)]);
        Hand(Hew(paper, 380, 690, 0));
        Profile(Hew(paper, 20, 940, 32, 1.1f));
        return paper;
    }

    /// Turned to what lies behind the picture, his sword across his back.
    static PropCanvas FromBehind()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46);
        Body(Hew(paper, 0, 0, 0), [(-60, 1200), (-150, 1100), (-120, 960), (-190, 760), (-120, 560), (-150, 300), (-110, -60)]);
        var head = Hew(paper, 0, 1200, 0);
        Hood(head);
        Helmet(head);
        var sheath = Hew(paper, -250, 500, 32);
        sheath.Cut((-60, 700), (60, 700), (50, 0), (-50, 0));
        sheath.Shade(2, (-60, 700), (0, 700), (0, 0), (-50, 0));
        sheath.Cut((-140, 750), (140, 750), (130, 690), (-130, 690));
        sheath.Cut((-32, 960), (32, 960), (32, 750), (-32, 750));
        sheath.Shade(2, (-32, 960), (0, 960), (0, 750), (-32, 750));
        return paper;
    }

    /// Of one that fell long ago only the head is left. It stands in the ground up to the chin.
    static PropCanvas Fallen()
    {
        var paper = new PropCanvas(980, 640, 40, 64);
        Head(Hew(paper, 70, 105, -14, 1.04f));
        return paper;
    }

    /// Of another his boots are left, one of them up to the knee.
    static PropCanvas Boots()
    {
        var paper = new PropCanvas(800, 460, 20, 64);
        Boot(Hew(paper, -230, 0, 0), 400);
        Boot(Hew(paper, 110, 0, 0), 230);
        return paper;

        static void Boot(Statue stone, float height) => stone.Break(1, (int)height, [(-115, -15), (-105, 50), (-85, 150), (-110, height),
            (-60, height + 30), (0, height - 30), (50, height), (95, height - 60), (75, 170), (170, 120), (262, 100), (250, -15)],
            [(0, height - 30), (-20, 170), (60, 80), (90, -15)]);
    }

    static Statue Hew(PropCanvas paper, float x, float y, float degrees, float size = 1) => new(paper, new(paper, new(x, y), degrees, size), 2);

    static void Body(Statue stone, (float, float)[] ridge) =>
        stone.Break(1, 3, [(-400, -60), (-350, 400), (-370, 700), (-395, 900), (-380, 1040), (-310, 1130), (-190, 1180), (-110, 1240), (110, 1240),
            (210, 1190), (330, 1140), (390, 1030), (400, 860), (360, 640), (350, 400), (400, -60)], ridge);

    /// Upright on its point.
    static void Blade(Statue stone)
    {
        stone.Cut((-80, 850), (80, 850), (76, -60), (-76, -60));
        stone.Shade(2, (-80, 850), (0, 850), (-6, -60), (-76, -60));
    }

    /// Closed: from the knuckles downwards.
    static void Hand(Statue stone)
    {
        stone.Shade(2.4f, (-130, 30), (-60, 60), (120, 50), (150, 0), (130, -160), (-110, -170));
        for (int finger = 0; finger < 4; finger++)
        {
            float x = -100 + finger * 60, low = finger % 3 == 0 ? -120 : -150;
            stone.Cut((x, 14), (x + 20, 46), (x + 48, 30), (x + 52, -60), (x + 38, low), (x + 6, low + 8), (x - 2, -50));
            stone.Shade(1.4f, (x, -44), (x + 52, -60), (x + 38, low), (x + 6, low + 8));
        }
    }

    /// From the front, and from the chin upwards.
    static void Head(Statue stone)
    {
        Hood(stone);
        stone.Break(.8f, 6, [(-110, -40), (-90, -150), (-30, -290), (20, -250), (80, -150), (110, -40)], [(10, -40), (-10, -140), (-20, -280)]); // his beard
        stone.Cut((-150, 260), (-152, 20), (-104, -84), (-40, -110), (40, -110), (104, -84), (152, 20), (150, 260));
        stone.Shade(1.1f, (-150, 260), (-152, 20), (-104, -84), (-40, -110), (0, -108), (16, 4), (8, 50), (50, 72), (-10, 180), (-14, 260));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            stone.Shade(2.4f, (side * 14, 176), (side * 50, 190), (side * 144, 206), (side * 148, 168), (side * 112, 142),
                (side * 60, 132), (side * 26, 116)); // his eyes
            stone.Line((side * 44, 108, 2), (side * 90, 100, 7), (side * 134, 118, 2)); // lids
        }
        stone.Shade(2.4f, (-40, 66), (50, 72), (30, 40), (-26, 40)); // his nose, mouth and chin
        stone.Shade(2.4f, (-74, 4), (0, 10), (84, -4), (74, -22), (0, -14), (-68, -18));
        stone.Shade(2, (-44, -46), (44, -46), (24, -72), (-24, -72));
        stone.Chisel((150, 200, 1), (152, 20, 4), (104, -84, 2), (40, -110, 6), (-40, -110, 3));
        Helmet(stone);
    }

    static void Hood(Statue stone) => stone.Break(1.2f, 5, [(-150, 300), (-220, 120), (-285, -50), (-190, -90), (-90, -120), (90, -120), (180, -95),
        (285, -60), (220, 120), (150, 300)], [(-120, 300), (-170, 120), (-150, -20), (-160, -90)]);

    /// From the right, which is where he looks.
    static void Profile(Statue stone)
    {
        stone.Break(1, 6, [(-20, -40), (20, -200), (90, -330), (150, -320), (190, -170), (150, -40)], [(80, -40), (60, -150), (90, -330)]); // his beard
        stone.Cut((-60, 260), (140, 260), (160, 204), (134, 172), (190, 92), (186, 68), (154, 58), (168, 30), (150, 8), (164, -16), (144, -34),
            (154, -74), (110, -100), (-60, -90));
        stone.Shade(1.1f, (-60, 260), (0, 260), (50, 100), (30, 0), (110, -100), (-60, -90));
        stone.Shade(2.4f, (156, 200), (40, 212), (50, 140), (100, 132), (132, 158)); // his eye
        stone.Shade(2.4f, (184, 66), (130, 86), (126, 54), (156, 56));
        stone.Shade(2.4f, (154, 14), (70, 0), (76, -18), (154, 0));
        stone.Break(1.2f, 5, [(-150, 300), (-215, 110), (-265, -60), (-140, -100), (0, -100), (30, 90), (20, 300)],
            [(-60, 300), (-110, 100), (-90, -100)]);
        Helmet(stone);
    }

    static void Helmet(Statue stone) => stone.Break(1.2f, 8, [(-200, 225), (-190, 300), (-150, 350), (-80, 410), (-30, 450), (-4, 510), (30, 440),
        (80, 400), (150, 340), (190, 300), (200, 225), (0, 205)], [(-4, 510), (20, 420), (-30, 330), (0, 210)]);
}

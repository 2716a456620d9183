namespace Vorlane.Painter;

/// Guards of stone who don't look at anybody, sixteen units high.
static class Guards
{
    public static readonly Painting[] All =
        [new("giant-1", Upright), new("giant-2", Broken), new("giant-3", Aside), new("giant-4", Kneeling), new("giant-5", FromBehind),
            new("giant-head", Fallen), new("giant-feet", Boots)];

    /// Both hands lie on his sword.
    static PropCanvas Upright()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46);
        Body(new(new(paper, default, 0), 5));
        Head(new(new(paper, new(0, 1200), 0), 5));
        return paper;
    }

    /// His head was too heavy for him. It has slid down to his hands, and there he holds it.
    static PropCanvas Broken()
    {
        var paper = new PropCanvas(1120, 1760, 20, 46); // as high as if he were whole
        var stone = new HewnStone(new(paper, new(-50, 0), 4), 9);
        Body(stone);
        // his neck
        stone.Block([(-110, 1370), (-150, 1200)], [(-110, 1370), (-30, 1320), (0, 1200)], [(-40, 1390), (30, 1330), (110, 1350), (150, 1200)]);
        Head(new(new(paper, new(70, 830), 17), 5));
        return paper;
    }

    /// Along the road, with a glaive that is taller than he.
    static PropCanvas Aside()
    {
        var paper = new PropCanvas(1000, 1900, 20, 46);
        var stone = new HewnStone(new(paper, new(-60, 0), 0), 3);
        stone.Block([(-230, 1130), (-320, 900), (-340, 500), (-390, -60)], [(-230, 1130), (-40, 1080), (20, 700), (0, -60)],
            [(-130, 1230), (110, 1200), (190, 1000), (200, 600), (240, -60)]);
        stone.Block([(320, 1430), (320, -60)], [(345, 1430), (345, -60)], [(376, 1430), (376, -60)]);
        stone.Block([(270, 1890), (325, 1770), (340, 1640), (290, 1530), (310, 1410)],
            [(270, 1890), (390, 1760), (415, 1640), (380, 1530), (350, 1410)],
            [(270, 1890), (420, 1800), (490, 1650), (460, 1510), (385, 1410)]);
        stone.Block([(-110, 960), (-90, 740), (60, 520)], [(-110, 960), (60, 840), (240, 800), (80, 520)],
            [(290, 980), (410, 970), (410, 840), (250, 790), (80, 520)]);
        stone.Block([(-210, 1180), (-290, 1050), (-270, 880)], [(-210, 1180), (-90, 1120), (-60, 870)],
            [(-90, 1240), (70, 1220), (140, 1080), (120, 900)]);
        Profile(new(new(paper, new(-70, 1200), 0, 1.1f), 3));
        return paper;
    }

    /// His head is bent over his sword: nobody has told him to rise.
    static PropCanvas Kneeling()
    {
        var paper = new PropCanvas(1240, 1760, 20, 46); // as high as if he stood: all guards are of one size
        var stone = new HewnStone(new(paper, new(-60, 0), 0), 6);
        stone.Block([(-230, 870), (-330, 600), (-400, 300), (-460, -60)], [(-230, 870), (-60, 820), (40, 500), (60, -60)],
            [(-130, 970), (110, 940), (200, 700), (250, 480), (290, 300), (290, -60)]);
        stone.Block([(-40, 500), (60, 330), (220, 290), (210, -60)], [(-40, 500), (220, 440), (290, 330), (290, -60)],
            [(-20, 540), (290, 530), (395, 430), (390, -60)]); // his knee
        Sword(new(new(paper, new(400, -220), 0), 7));
        stone.Block([(-120, 720), (-60, 540)], [(-120, 720), (100, 620), (300, 580), (200, 520)], [(150, 800), (420, 730), (430, 600), (220, 500)]);
        stone.Block([(-200, 920), (-270, 790), (-240, 620)], [(-200, 920), (-80, 860), (-40, 610)], [(-80, 980), (80, 950), (160, 820), (140, 640)]);
        Profile(new(new(paper, new(20, 940), 32, 1.1f), 3));
        return paper;
    }

    /// Turned to what lies behind the picture, his sword across his back.
    static PropCanvas FromBehind()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46);
        var stone = new HewnStone(new(paper, default, 0), 8);
        Shoulders(stone);
        var head = new HewnStone(new(paper, new(0, 1200), 0), 5);
        head.Block([(-150, 260), (-215, 110), (-265, -60)], [(-20, 260), (-40, -90)], [(150, 260), (215, 110), (265, -60), (0, -100)], tone: .5f);
        Helmet(head);
        var sheath = new HewnStone(new(paper, new(-250, 500), 32), 2);
        sheath.Block([(-60, 700), (-50, 0)], [(0, 700), (0, 0)], [(60, 700), (50, 0)]);
        sheath.Block([(-140, 750), (-130, 690)], [(-20, 750), (-20, 690)], [(140, 750), (130, 690)]);
        sheath.Block([(-32, 960), (-32, 740)], [(0, 960), (0, 740)], [(32, 960), (32, 740)]);
        return paper;
    }

    /// Of one that fell long ago only the head is left. It stands in the ground up to the chin.
    static PropCanvas Fallen()
    {
        var paper = new PropCanvas(980, 640, 40, 64);
        Head(new(new(paper, new(70, 105), -14, 1.04f), 5));
        return paper;
    }

    /// Of another his boots are left, one of them up to the knee.
    static PropCanvas Boots()
    {
        var paper = new PropCanvas(800, 460, 20, 64);
        Boot(new(new(paper, new(-230, 0), 0), 4), 400);
        Boot(new(new(paper, new(110, 0), 0), 6), 230);
        return paper;

        static void Boot(HewnStone stone, float height)
        {
            stone.Block([(-110, height), (-85, 150), (-105, 40)], [(-110, height), (10, height - 50), (20, 170), (110, 40)],
                [(-60, height + 30), (0, height - 30), (50, height), (95, height - 60), (75, 170), (170, 120), (262, 132), (250, 40)], tone: .6f);
            stone.Block([(-115, 50), (-105, -15)], [(-115, 50), (70, 50), (60, -15)], [(-100, 56), (270, 60), (225, -15)], tone: .4f); // its sole
        }
    }

    static void Body(HewnStone stone)
    {
        Shoulders(stone);
        stone.Shade((-110, 830), (-220, 740), (-340, 500), (-290, 420), (-80, 360)); // below his sleeves
        stone.Shade((110, 830), (220, 740), (340, 500), (290, 420), (80, 360));
        Sword(stone);
    }

    static void Shoulders(HewnStone stone)
    {
        stone.Block([(-330, 1130), (-395, 990), (-400, 560), (-440, -60)], [(-330, 1130), (-200, 1085), (-40, 1060), (-20, -60)],
            [(-190, 1230), (190, 1230), (350, 1150), (395, 990), (400, 560), (440, -60)]);
        stone.Block([(-350, 1150), (-440, 1000), (-430, 880)], [(-350, 1150), (-190, 1100), (-190, 900)], [(-190, 1225), (-165, 1060), (-190, 900)]);
        stone.Block([(190, 1225), (165, 1060), (210, 900)], [(190, 1225), (200, 1060), (250, 900)], [(350, 1150), (440, 1000), (430, 880)]);
    }

    /// Upright on its point, below hands that are closed on its hilt.
    static void Sword(HewnStone stone)
    {
        stone.Block([(-85, 800), (-80, 0)], [(0, 800), (0, 0)], [(85, 800), (80, 0)]);
        stone.Block([(-210, 845), (-190, 765)], [(-10, 845), (-10, 765)], [(210, 845), (190, 765)]);
        stone.Block([(-120, 985), (-130, 830)], [(-10, 990), (-10, 820)], [(120, 985), (130, 825)]);
    }

    /// From the front, and from the chin upwards.
    static void Head(HewnStone stone)
    {
        stone.Block([(-140, 250), (-215, 110), (-265, -60), (-120, -100)], [(-100, 250), (-100, -100)],
            [(140, 250), (215, 110), (265, -60), (120, -100)], tone: .5f);
        stone.Block([(-100, -50), (-84, -150), (-40, -270)], [(0, -50), (-4, -270)], [(100, -50), (84, -150), (40, -270)]); // his beard
        stone.Block([(-150, 260), (-152, 20), (-100, -100)], [(-14, 260), (-10, 180), (50, 72), (8, 50), (16, 4), (-6, -100)],
            [(150, 260), (152, 20), (100, -100)]);
        stone.Shade((-148, 260), (148, 260), (148, 232), (0, 216), (-148, 232)); // below his helmet
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            stone.Shade((side * 14, 176), (side * 50, 190), (side * 144, 206), (side * 148, 168), (side * 112, 142),
                (side * 60, 132), (side * 26, 116)); // his eyes
            stone.Shade((side * 44, 112), (side * 90, 118), (side * 134, 122), (side * 90, 98)); // lids
        }
        stone.Shade((-40, 66), (50, 72), (30, 40), (-26, 40)); // his nose, mouth and chin
        stone.Shade((-74, 4), (0, 10), (84, -4), (74, -22), (0, -14), (-68, -18));
        stone.Shade((-44, -46), (44, -46), (24, -72), (-24, -72));
        Helmet(stone);
    }

    /// From the right, which is where he looks.
    static void Profile(HewnStone stone)
    {
        // his beard
        stone.Block([(-20, -40), (20, -200), (90, -330)], [(-20, -40), (60, -50), (70, -200), (90, -330)], [(150, -40), (190, -170), (150, -320)]);
        stone.Block([(-60, 260), (-60, -90)], [(0, 260), (30, 60), (0, -90)],
            [(140, 260), (160, 204), (134, 172), (190, 92), (186, 68), (154, 58), (168, 30), (150, 8), (164, -16), (144, -34), (154, -74),
                (110, -100)]);
        stone.Shade((156, 200), (40, 212), (50, 140), (100, 132), (132, 158)); // his eye
        stone.Shade((184, 66), (130, 86), (126, 54), (156, 56));
        stone.Shade((154, 14), (70, 0), (76, -18), (154, 0));
        stone.Block([(-150, 250), (-215, 110), (-265, -60)], [(-30, 250), (-20, -90)], [(20, 250), (30, 90), (0, -100)], tone: .5f);
        Helmet(stone);
    }

    static void Helmet(HewnStone stone)
    {
        stone.Block([(-4, 500), (-20, 440), (-80, 395), (-150, 330), (-172, 250)], [(-4, 500), (6, 400), (-12, 240)],
            [(4, 500), (20, 440), (80, 395), (150, 330), (172, 250)], tone: .4f);
        stone.Block([(-172, 295), (-192, 240)], [(-10, 295), (0, 225)], [(172, 295), (192, 240), (0, 225)], tone: .4f);
    }
}

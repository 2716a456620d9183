namespace Vorlane.Painter;

/// Guards of stone who don't look at anybody, sixteen units high. Each of them has lost something else.
static class Guards
{
    public static readonly Painting[] All =
        [new("giant-1", Upright), new("giant-2", Broken), new("giant-3", Aside), new("giant-4", Kneeling), new("giant-5", FromBehind),
            new("giant-head", Fallen), new("giant-feet", Boots), new("giant-gone", Gone),
            new("giant-cliff", Swallowed)];

    /// Where light and shade meet on most of them.
    static readonly (float, float)[] Fold = [(-60, 1200), (-150, 1100), (-120, 960), (-190, 760), (-120, 560), (-150, 300), (-110, -60)];

    /// His hands lie on his sword. Somebody has split his helmet, and the brow below it.
    static PropCanvas Upright()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46);
        var stone = Hew(paper, 0, 0, 0);
        Body(stone, Fold);
        Blade(stone);
        stone.Break(1.1f, 12, [(-330, 1110), (-395, 960), (-385, 790), (-250, 730), (-80, 790), (-70, 920), (-180, 960), (-230, 1080)],
            [(-270, 1100), (-240, 960), (-200, 860), (-230, 740)]);
        stone.Break(.8f, 13, [(330, 1110), (395, 960), (385, 790), (250, 730), (80, 790), (70, 920), (180, 960), (230, 1080)],
            [(250, 1090), (210, 970), (130, 880), (140, 780)]);
        var head = Hew(paper, 0, 1200, 0);
        Head(head);
        head.Shade(2.4f, (60, 440), (96, 400), (120, 392), (88, 300), (112, 250), (84, 130), (98, 30), (70, 130), (84, 240), (56, 290));
        Hew(paper, -30, 880, -46, 1.08f).Carve(Giants.Fingers, 0);
        return paper;
    }

    /// His head was too heavy for him. It has slid down to his hands, and there he holds it.
    static PropCanvas Broken()
    {
        var paper = new PropCanvas(1120, 1760, 20, 46); // as high as if he were whole
        var stone = Hew(paper, -50, 0, 4);
        Body(stone, [(260, 1170), (200, 1000), (270, 800), (150, 600), (60, 300), (100, -60)]);
        stone.Break(1.1f, 12, [(-330, 1080), (-395, 960), (-400, 700), (-310, 560), (-120, 540), (-30, 640), (-150, 780), (-230, 1040)],
            [(-330, 1060), (-320, 860), (-230, 720), (-160, 540)]);
        stone.Break(1, 4, [(-190, 1140), (-140, 1230), (-130, 1350), (-40, 1380), (60, 1330), (130, 1320), (140, 1220), (190, 1140)],
            [(20, 1290), (-10, 1230), (30, 1140)]); // his neck
        stone.Cut((-126, 1346), (-40, 1384), (60, 1336), (126, 1322), (40, 1290), (-30, 1310));
        Head(Hew(paper, 70, 830, 17), static p => Clay.Cut(Giants.Face(p), p, new(.5f, -.4f, -.75f), .6f)); // his cheek broke when he caught it
        Hew(paper, -100, 735, 120).Carve(Giants.Fingers, 0);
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
        stone.Cut((250, 1890), (330, 1770), (350, 1640), (318, 1530), (310, 1410), (385, 1410), (450, 1490), (480, 1580), (420, 1610), (470, 1680),
            (430, 1780), (350, 1850)); // a piece of its edge is gone
        stone.Shade(2, (250, 1890), (330, 1770), (350, 1640), (318, 1530), (310, 1410), (370, 1410), (390, 1530), (405, 1640), (380, 1770));
        stone.Chisel((385, 1410, 2), (450, 1490, 5), (480, 1580, 3), (420, 1610, 7), (470, 1680, 3), (430, 1780, 5), (350, 1850, 2));
        stone.Break(1.1f, 9, [(-220, 1170), (-290, 1030), (-250, 860), (-100, 730), (80, 750), (310, 820), (310, 960), (120, 950), (20, 970),
            (40, 1120), (-60, 1210)], [(-100, 1200), (-130, 1040), (-80, 930), (20, 860), (60, 760)]);
        Hew(paper, 250, 900, -90).Carve(Giants.Fist, 0);
        Profile(Hew(paper, -70, 1200, 0, 1.1f));
        return paper;
    }

    /// His head is bent over his sword. Nobody has told him to rise, and by now a pine grows on his back.
    static PropCanvas Kneeling()
    {
        var paper = new PropCanvas(1240, 1760, 20, 46); // as high as if he stood: all guards are of one size
        var stone = Hew(paper, -60, 0, 0);
        stone.Break(1, 3, [(-460, -60), (-400, 300), (-330, 600), (-290, 780), (-230, 870), (-130, 970), (110, 940), (200, 700), (250, 480),
            (290, 300), (290, -60)], [(-60, 960), (-100, 820), (-160, 600), (-60, 400), (-130, 200), (-60, -60)]);
        stone.Break(1, 5, [(-40, 500), (60, 330), (90, -60), (390, -60), (395, 430), (290, 530), (-20, 540)],
            [(100, 540), (220, 430), (190, 250), (230, -60)]); // his knee
        Blade(Hew(paper, 400, -220, 0));
        stone.Break(1.1f, 9, [(-200, 920), (-270, 790), (-240, 620), (-60, 540), (220, 510), (430, 600), (420, 730), (150, 760), (140, 900),
            (-80, 980)], [(-60, 970), (-120, 820), (-40, 700), (160, 620), (200, 520)]);
        Hew(paper, 380, 690, 0).Carve(Giants.Fist, 0);
        Profile(Hew(paper, 20, 940, 32, 1.1f));
        Pines.OnRock(paper, new(5), -345, 740, -230);
        return paper;
    }

    /// Turned to what lies behind the picture, his sword across his back. One blow has taken his right arm.
    static PropCanvas FromBehind()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46);
        var stone = Hew(paper, 0, 0, 0);
        stone.Break(1, 3, [(-400, -60), (-350, 400), (-370, 700), (-395, 900), (-380, 1040), (-310, 1130), (-190, 1180), (-110, 1240), (110, 1240),
            (180, 1130), (170, 980), (280, 900), (270, 780), (360, 700), (350, 400), (400, -60)], Fold);
        var head = Hew(paper, 0, 1200, 0);
        Hood(head);
        Helmet(head);
        var sheath = Hew(paper, -250, 500, 32);
        sheath.Cut((-64, 700), (64, 700), (56, 60), (10, -10), (-50, 40));
        sheath.Shade(2.4f, (-64, 700), (30, 700), (20, 60), (10, -10), (-50, 40));
        sheath.Cut((-32, 960), (32, 970), (32, 740), (-32, 740));
        foreach (float y in (ReadOnlySpan<float>)[770, 820, 870, 920]) sheath.Line((-34, y, 7), (34, y + 24, 5));
        sheath.Cut((-130, 720), (-110, 760), (120, 750), (136, 710), (60, 690), (-60, 690));
        sheath.Chisel((-130, 720, 2), (-60, 690, 7), (60, 690, 6), (136, 710, 2));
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
        Hew(paper, -220, 0, 0).Carve(static p => Giants.Foot(p, 3.6f), -.4f);
        Hew(paper, 150, 0, 0).Carve(static p => Giants.Foot(p, 2.2f), -.2f);
        return paper;
    }

    /// He has got up and left. His feet have stayed.
    static PropCanvas Gone()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46); // as high as the others
        var stone = Hew(paper, 0, 0, 0);
        stone.Carve(Giants.Plinth, .12f, (0, 830));
        stone.Carve(static p => Giants.Foot(p, 3.3f), -1.2f, (-170, 830));
        stone.Carve(static p => Giants.Foot(p, 2.1f), -.7f, (150, 830));
        return paper;
    }

    /// The rock has taken him back up to the cheek. It never had his face.
    static PropCanvas Swallowed()
    {
        var paper = new PropCanvas(1400, 1900, 20, 46);
        var stone = Hew(paper, 0, 0, 0);
        stone.Break(1.1f, 3, [(-430, -60), (-380, 500), (-420, 760), (-400, 980), (-330, 1100), (-230, 1160), (-200, 1400), (-130, 1620), (-20, 1760),
            (60, 1800), (130, 1690), (170, 1560), (160, 1100), (230, 1000), (330, 900), (370, 700), (330, 480), (370, 200), (420, -60)],
            [(60, 1800), (-20, 1500), (-80, 1200), (60, 950), (0, 700), (90, 400), (20, -60)]);
        Hew(paper, 60, 1020, 0, 1.45f).Carve(Giants.Face, -.3f);
        stone.Break(1.2f, 8, [(-260, 940), (-230, 1300), (-190, 1500), (-60, 1760), (40, 1830), (130, 1760), (190, 1640), (240, 1530), (180, 1500),
            (130, 1470), (120, 1390), (160, 1290), (110, 1190), (150, 1090), (60, 980), (-30, 940)],
            [(40, 1830), (60, 1650), (-40, 1500), (-60, 1300), (-120, 1100)]);
        Pines.OnRock(paper, new(5), -350, 1090, -300);
        return paper;
    }

    static Statue Hew(PropCanvas paper, float x, float y, float degrees, float size = 1) => new(paper, new(paper, new(x, y), degrees, size));

    /// From the shoulders down.
    static void Body(Statue stone, (float, float)[] ridge) =>
        stone.Break(1, 3, [(-400, -60), (-350, 400), (-370, 700), (-395, 900), (-380, 1040), (-310, 1130), (-190, 1180), (-110, 1240), (110, 1240),
            (210, 1190), (330, 1140), (390, 1030), (400, 860), (360, 640), (350, 400), (400, -60)], ridge);

    /// Upright on its point.
    static void Blade(Statue stone)
    {
        stone.Cut((-80, 850), (80, 850), (76, -60), (-76, -60));
        stone.Shade(2, (-80, 850), (0, 850), (-6, -60), (-76, -60));
    }

    /// From the front, and from the chin upwards.
    static void Head(Statue stone, Func<Vector3, float>? face = null)
    {
        Hood(stone);
        stone.Break(.8f, 6, [(-110, -40), (-90, -150), (-30, -290), (20, -250), (80, -150), (110, -40)],
            [(10, -40), (-10, -140), (-20, -280)]); // his beard
        stone.Carve(face ?? Giants.Face, -1.27f, (0, -110));
        Helmet(stone);
    }

    static void Hood(Statue stone) => stone.Break(1.2f, 5, [(-150, 300), (-220, 120), (-285, -50), (-190, -90), (-90, -120), (90, -120), (180, -95),
        (285, -60), (220, 120), (150, 300)], [(-120, 300), (-170, 120), (-150, -20), (-160, -90)]);

    /// From the right, which is where he looks.
    static void Profile(Statue stone)
    {
        stone.Break(1, 6, [(-20, -40), (20, -200), (90, -330), (150, -320), (190, -170), (150, -40)],
            [(80, -40), (60, -150), (90, -330)]); // his beard
        stone.Carve(Giants.Face, -.2f, (-20, -110));
        stone.Break(1.2f, 5, [(-150, 300), (-215, 110), (-265, -60), (-140, -100), (0, -100), (30, 90), (20, 300)],
            [(-60, 300), (-110, 100), (-90, -100)]);
        Helmet(stone);
    }

    static void Helmet(Statue stone) => stone.Break(1.2f, 8, [(-200, 225), (-190, 300), (-150, 350), (-80, 410), (-30, 450), (-4, 510), (30, 440),
        (80, 400), (150, 340), (190, 300), (200, 225), (0, 205)], [(-4, 510), (20, 420), (-30, 330), (0, 210)]);
}

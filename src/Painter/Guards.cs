namespace Vorlane.Painter;

/// Guards of stone who don't look at anybody, sixteen units high.
static class Guards
{
    public static readonly Painting[] All =
        [new("giant-1", Upright), new("giant-2", Broken), new("giant-3", Aside), new("giant-4", Kneeling), new("giant-5", FromBehind),
            new("giant-head", Fallen)];

    /// Both hands lie on his sword.
    static PropCanvas Upright()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46);
        Body(new(new(paper, default, 0), 5));
        Head(new(new(paper, new(0, 1200), 0), 5, -300));
        return paper;
    }

    /// His head was too heavy for him. It has slid down to his hands, and there he holds it.
    static PropCanvas Broken()
    {
        var paper = new PropCanvas(1120, 1760, 20, 46); // as high as if he were whole
        var stone = new HewnStone(new(paper, new(-50, 0), 4), 9);
        Body(stone);
        stone.Block([(-70, 1330), (-110, 1215)], [(-70, 1330), (-20, 1215)], [(-70, 1330), (30, 1300), (110, 1215)], .8f); // his neck
        Head(new(new(paper, new(30, 930), 14), 5, -300));
        return paper;
    }

    /// Along the road, with a glaive that is taller than he.
    static PropCanvas Aside()
    {
        var paper = new PropCanvas(1000, 1900, 20, 46);
        var stone = new HewnStone(new(paper, new(-60, 0), 0), 3);
        stone.Block([(-130, 1200), (-290, 1000), (-340, 500), (-380, -60)], [(-100, 1200), (-140, 800), (-130, -60)],
            [(110, 1180), (190, 800), (210, -60)], .5f, .3f);
        stone.Block([(330, 1430), (330, -60)], [(345, 1430), (345, -60)], [(364, 1430), (364, -60)]);
        stone.Block([(280, 1890), (330, 1770), (345, 1640), (300, 1530), (320, 1410)],
            [(280, 1890), (390, 1760), (415, 1640), (380, 1530), (350, 1410)],
            [(280, 1890), (420, 1800), (490, 1650), (460, 1510), (375, 1410)]);
        stone.Block([(-60, 960), (-60, 760), (60, 560)], [(40, 960), (60, 780), (60, 560)],
            [(290, 980), (400, 970), (400, 850), (240, 800), (60, 560)], .5f, .14f);
        stone.Block([(-130, 1200), (-220, 1110), (-220, 900)], [(-80, 1210), (-60, 1100), (-80, 880)], [(60, 1180), (110, 1090), (110, 910)]);
        Profile(new(new(paper, new(-70, 1190), 0, 1.1f), 3, -300));
        return paper;
    }

    /// His head is bent over his sword: nobody has told him to rise.
    static PropCanvas Kneeling()
    {
        var paper = new PropCanvas(1240, 1760, 20, 46); // as high as if he stood: all guards are of one size
        var stone = new HewnStone(new(paper, new(-60, 0), 0), 6, 900);
        stone.Block([(60, 480), (60, -60)], [(200, 480), (200, -60)], [(290, 480), (290, -60)], .9f, .5f);
        stone.Block([(-60, 950), (-250, 780), (-380, 300), (-440, -60)], [(-40, 950), (-90, 600), (-170, -60)],
            [(130, 920), (160, 500), (130, -60)], .5f, .3f);
        stone.Block([(-20, 500), (20, 330), (235, 290), (225, -60)], [(220, 500), (290, 300), (280, -60)], [(290, 495), (385, 420), (375, -60)]);
        stone.Block([(-60, 700), (20, 540)], [(40, 700), (90, 540)], [(200, 770), (400, 710), (400, 610), (200, 540)], .5f, .14f);
        Sword(new(new(paper, new(420, -240), 0), 7, 1100));
        stone.Block([(-90, 960), (-180, 860), (-170, 660)], [(-30, 965), (-20, 860), (-40, 640)], [(90, 930), (150, 850), (150, 670)]);
        Profile(new(new(paper, new(20, 930), 32, 1.1f), 3, -300));
        return paper;
    }

    /// Turned to what lies behind the picture, his sword across his back.
    static PropCanvas FromBehind()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46);
        var stone = new HewnStone(new(paper, default, 0), 8);
        stone.Block([(-230, 1190), (-340, 1100), (-350, 700), (-410, -60)], [(-90, 1220), (-150, 900), (-130, 500), (-180, -60)],
            [(230, 1190), (340, 1100), (350, 700), (420, -60)], .5f, .25f);
        var head = new HewnStone(new(paper, new(0, 1200), 0), 5, -300);
        head.Block([(-130, 200), (-230, -30)], [(-50, 200), (-60, -60)], [(130, 200), (230, -30)], 1.3f, 1);
        Helmet(head);
        var sheath = new HewnStone(new(paper, new(-250, 560), 32), 2, 500);
        sheath.Block([(-45, 700), (-45, 0)], [(0, 700), (0, 0)], [(45, 700), (45, 0)]);
        sheath.Block([(-110, 740), (-110, 690)], [(-30, 740), (-30, 690)], [(110, 740), (110, 690)]);
        sheath.Block([(-25, 930), (-25, 740)], [(0, 930), (0, 740)], [(25, 930), (25, 740)]);
        return paper;
    }

    /// Of one that fell long ago only the head is left. It lies in the ground up to the mouth.
    static PropCanvas Fallen()
    {
        var paper = new PropCanvas(980, 640, 40, 64);
        Head(new(new(paper, new(0, -75), 0, 1.42f), 5, -300));
        return paper;
    }

    static void Body(HewnStone stone)
    {
        stone.Block([(-230, 1130), (-300, 600), (-350, -60)], [(-150, 1150), (-190, 600), (-190, -60)], [(230, 1130), (310, 600), (360, -60)],
            .5f, .3f); // his cloak
        stone.Block([(-180, 1230), (-190, 800)], [(-90, 1230), (-100, 800)], [(180, 1230), (190, 800)], .5f, .35f);
        stone.Block([(-320, 960), (-360, 760), (-330, 520)], [(-250, 960), (-275, 760), (-250, 490)],
            [(-60, 950), (-60, 830), (-190, 770), (-250, 490)], .5f, .14f); // sleeves
        stone.Block([(60, 950), (60, 830), (190, 770), (250, 490)], [(130, 960), (200, 770), (250, 490)], [(320, 960), (360, 760), (335, 520)],
            .5f, .14f);
        stone.Block([(-240, 1190), (-340, 1110), (-365, 930)], [(-240, 1190), (-270, 1090), (-265, 900)], [(-120, 1220), (-110, 1130), (-140, 925)]);
        stone.Block([(120, 1220), (110, 1130), (140, 925)], [(120, 1220), (180, 1090), (195, 900)], [(240, 1190), (340, 1110), (365, 930)]);
        Sword(stone);
    }

    /// Upright on its point, below hands that are closed on its hilt.
    static void Sword(HewnStone stone)
    {
        stone.Block([(-58, 800), (-55, 0)], [(10, 800), (10, 0)], [(60, 800), (55, 0)], .8f);
        stone.Block([(-150, 835), (-140, 780)], [(-60, 835), (-60, 780)], [(150, 835), (140, 780)]);
        stone.Block([(-18, 1050), (-34, 1010), (-20, 940)], [(-4, 1050), (0, 940)], [(18, 1050), (34, 1010), (20, 940)]);
        stone.Block([(-85, 960), (-90, 830)], [(-30, 970), (-30, 820)], [(85, 965), (90, 825)]);
    }

    /// From the front, and from the chin upwards.
    static void Head(HewnStone stone)
    {
        stone.Block([(-125, 200), (-125, 30), (-80, -40)], [(-40, 200), (-55, 30), (-30, -40)], [(125, 200), (125, 30), (80, -40)], .45f);
        stone.Hollow([(-125, 200), (125, 200), (122, 128), (60, 106), (20, 130), (-20, 130), (-60, 106), (-122, 128)], .8f); // below his helmet
        stone.Hollow([(-118, 108), (-70, 112), (-30, 90), (-70, 86)]); // lids
        stone.Hollow([(118, 108), (70, 112), (30, 90), (70, 86)]);
        stone.Block([(-12, 175), (-40, 52)], [(-2, 175), (-6, 46)], [(16, 175), (40, 52)], .7f);
        stone.Block([(-30, 42), (-125, 15), (-115, -140), (-75, -230)], [(-20, 42), (-40, -10), (-30, -230)],
            [(30, 42), (125, 15), (115, -140), (75, -230)]);
        stone.Block([(-130, 210), (-185, 90), (-235, -30)], [(-130, 210), (-150, 90), (-160, -50)],
            [(-120, 210), (-112, 90), (-105, -30)], 1.3f, 1);
        stone.Block([(120, 210), (112, 90), (105, -30)], [(120, 210), (125, 90), (130, -50)], [(130, 210), (185, 90), (235, -30)], 1.3f, 1);
        Helmet(stone);
    }

    /// From the right, which is where he looks.
    static void Profile(HewnStone stone)
    {
        stone.Block([(-60, 220), (-60, -20)], [(60, 220), (50, -20)],
            [(128, 220), (140, 165), (124, 136), (182, 74), (142, 58), (148, 34), (110, -20)], .6f, .3f);
        stone.Hollow([(0, 220), (128, 215), (136, 168), (90, 142), (0, 156)], .9f);
        stone.Hollow([(50, 122), (106, 130), (100, 112), (70, 104)]);
        stone.Block([(0, 46), (10, -90), (110, -250)], [(70, 40), (90, -90), (150, -250)], [(140, 44), (250, -100), (230, -240)], .6f, .25f);
        stone.Block([(-130, 230), (-190, 90), (-225, -40)], [(-70, 230), (-100, 90), (-120, -60)], [(0, 230), (0, 90), (-10, -30)], 1.3f, 1);
        Dome(stone);
        stone.Block([(-142, 232), (-185, 160)], [(-45, 234), (-20, 168)], [(138, 238), (170, 196)], 1.5f, .9f);
    }

    static void Helmet(HewnStone stone)
    {
        Dome(stone);
        stone.Block([(-140, 228), (-195, 160), (0, 128)], [(-45, 230), (0, 128)], [(140, 228), (195, 160), (0, 128)], 1.5f, .9f);
    }

    static void Dome(HewnStone stone)
    {
        stone.Block([(-6, 480), (-32, 425), (-20, 375)], [(-2, 480), (0, 375)], [(6, 480), (32, 425), (20, 375)], 1.5f, 1.2f);
        stone.Block([(-35, 385), (-110, 320), (-138, 205)], [(0, 390), (-15, 320), (-40, 200)], [(35, 385), (110, 320), (138, 205)], 1.5f, 1.2f);
    }
}

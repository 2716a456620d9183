using static Vorlane.Painter.DistanceFunctions;

namespace Vorlane.Painter;

/// <summary>Paints statues of guards, hewn out of cliffs and 16 world units high. Each has lost a different part.</summary>
static class Guards
{
    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All =
        [new("giant-1", Upright), new("giant-3", Aside), new("giant-4", Kneeling), new("giant-5", FromBehind),
            new("giant-head", Fallen), new("giant-feet", Boots), new("giant-gone", Gone),
            new("giant-cliff", Swallowed), new("giant-face", OnHisBack)];

    /// <summary>A standing guard, half of him still rock.</summary>
    static WorldCanvas Upright()
    {
        var paper = new WorldCanvas(1060, 1760, 20, 46);
        new StoneFace(paper, (-10, 900), 560, 0).Paint([(-510, -200), (-500, 500), (-516, 860), (-430, 920), (-420, 1180), (-450, 1380),
            (-350, 1470), (-310, 1640), (-210, 1670), (-120, 1750), (60, 1736), (130, 1640), (220, 1590), (270, 1470), (350, 1380), (370, 1200),
            (320, 1080), (350, 900), (450, 800), (500, 500), (510, -200)], [(-120, 1750), (-60, 1660), (10, 1560)], [(-90, 800), (10, 700),
            (-50, 400), (20, -200)], 110, 7);
        return paper;
    }

    /// <summary>A guard with a glaive that is taller than he.</summary>
    static WorldCanvas Aside()
    {
        var paper = new WorldCanvas(1060, 1900, 20, 45);
        var hand = new ModelPart(StatueParts.Fist, new(3.48f, 8.2f, 1.9f), 0, 0, 1.12f, 5);
        paper.PaintRockModel(p => Union(hand.DistanceTo(p), Glaive(p - new Vector3(3.48f, 14.2f, 1.9f))));
        new StoneFace(paper, (-150, 980), 620, -5).Paint([(-510, -200), (-480, 500), (-515, 800), (-470, 1000), (-500, 1290), (-440, 1400),
            (-420, 1640), (-310, 1700), (-240, 1850), (-80, 1870), (0, 1790), (110, 1770), (170, 1600), (190, 1400), (150, 1200), (190, 1000),
            (260, 880), (240, 500), (290, -200)], [(-240, 1850), (-190, 1740)], [(-230, 880), (-130, 700), (-190, 300), (-90, -200)], 110, 21);
        return paper;
    }

    /// <summary>A glaive, with its origin where the blade begins. A piece of its edge is gone.</summary>
    static float Glaive(Vector3 p)
    {
        var q = p with { Z = 0 };
        float blade = Math.Max(Vector3.Distance(q, new(-1.6f, 1.8f, 0)) - 2.9f, 3.6f - Vector3.Distance(q, new(-3.8f, 2.1f, 0)));
        blade = .7f * (MathF.Abs(p.Z) + blade); // thickest between its edges
        return Union(Intersection(blade, .5f - Vector3.Distance(q, new(1.4f, 2.6f, 0)), -p.Y), Capsule(p, new(0, -16, 0), .25f, Vector3.Zero, .25f),
            Box(p, new(.25f, 0, 0), new(1.05f, .2f, .5f)), Capsule(p, new(0, -1.5f, 0), .34f, Vector3.Zero, .46f)); // guard and socket
    }

    /// <summary>A kneeling guard, his head bent over his sword, with a pine on his back.</summary>
    static WorldCanvas Kneeling()
    {
        var paper = new WorldCanvas(1240, 1760, 20, 46); // as high as for a standing guard, so that all have one scale
        var hand = new ModelPart(StatueParts.Fist, new(3.8f, 4.6f, 2), 0, 0, 1.25f, 5);
        paper.PaintRockModel(p => Union(hand.DistanceTo(p), Hilt(p - new Vector3(3.8f, 7.1f, 2))));
        new StoneFace(paper, (10, 560), 620, -14).Paint([(-560, -200), (-540, 300), (-570, 560), (-470, 700), (-480, 840), (-380, 960),
            (-350, 1200), (-210, 1280), (-170, 1400), (-20, 1370), (80, 1450), (160, 1430), (200, 1290), (310, 1230), (330, 1000), (270, 850),
            (290, 600), (200, 470), (240, 200), (260, -200)], [(80, 1450), (120, 1330)], [(-60, 460), (0, 300), (-60, -200)], 110, 41);
        Pines.OnRock(paper, new(5), -345, 740, -230);
        return paper;
    }

    /// <summary>The hilt of a sword, from the pommel down.</summary>
    static float Hilt(Vector3 p) => Union(Box(p, new(0, -.75f, 0), new(.5f, .35f, .45f)), Box(p, new(0, -2.7f, 0), new(.32f, 1.8f, .32f)),
        Box(p, new(0, -4.6f, 0), new(1.5f, .25f, .4f)), Blade(p + new Vector3(0, 4.5f, 0)));

    /// <summary>A guard from behind, with his sword across his back. His right arm is gone.</summary>
    static WorldCanvas FromBehind()
    {
        var paper = new WorldCanvas(1060, 1760, 20, 46);
        Raise(paper, 52, [(-500, -200), (-470, 500), (-500, 860), (-400, 1000), (-410, 1180), (-270, 1260), (-250, 1500), (-170, 1640), (-40, 1700),
            (110, 1650), (180, 1500), (170, 1280), (230, 1180), (220, 900), (300, 600), (330, 200), (350, -200)], [(-40, 1700), (20, 1480),
            (-60, 1300), (40, 1100), (-40, 800), (60, 480), (0, -200)]);
        var sword = new ModelPart(Sheathed, new(1.9f, 11, 3.7f), 0, 32, 1.1f, 9);
        paper.PaintRockModel(sword.DistanceTo);
        return paper;
    }

    /// <summary>A sword on somebody's back, with its origin at the guard and the blade hanging down.</summary>
    static float Sheathed(Vector3 p) => Union(Math.Max(Blade(p), -7 - p.Y), Box(p, Vector3.Zero, new(1.3f, .22f, .5f)),
        Capsule(p, Vector3.Zero, .34f, new(0, 2.4f, 0), .4f));

    /// <summary>A blade with a ridge that hangs down from the origin.</summary>
    static float Blade(Vector3 p) => Math.Max(.7f * MathF.Abs(p.X) + .7f * MathF.Abs(p.Z) - .45f, p.Y);

    /// <summary>The head of a guard who fell long ago. It stands in the ground up to the mouth.</summary>
    static WorldCanvas Fallen()
    {
        var paper = new WorldCanvas(980, 640, 40, 64);
        new StoneFace(paper, (40, -90), 560, -9).Paint([(-470, -200), (-430, 60), (-440, 200), (-340, 300), (-330, 420), (-200, 500), (-150, 590),
            (0, 630), (120, 600), (200, 520), (310, 480), (330, 340), (400, 260), (380, 100), (450, -200)], [(0, 630), (-20, 560)], [(-60, -190),
            (0, -300)], 100, 5);
        return paper;
    }

    /// <summary>A guard who lies where he fell, with his face to the light.</summary>
    static WorldCanvas OnHisBack()
    {
        var paper = new WorldCanvas(1400, 760, 20, 60);
        new StoneFace(paper, (150, 40), 600, -6).PaintProfile([(110, -100), (-500, -100), (-450, 240), (-380, 300), (-370, 430), (-270, 520),
            (-240, 660), (-150, 690), (-90, 745), (10, 720), (50, 655)], [(-90, 745), (10, 690)], [(90, -60), (60, -200)], 100, 9);
        Raise(paper, 15, [(-690, -200), (-620, 60), (-560, 120), (-540, 260), (-450, 380), (-380, 370), (-330, 250), (-240, 200), (-200, 90),
            (-110, 20), (-60, -200)], [(-450, 380), (-400, 250), (-450, 140), (-340, 20), (-320, -200)]);
        return paper;
    }

    /// <summary>The boots that are left of a guard, one of them up to the knee.</summary>
    static WorldCanvas Boots()
    {
        var paper = new WorldCanvas(800, 460, 20, 64);
        ModelPart left = new(static p => StatueParts.Foot(p, 3.6f), new(-2.2f, 0, 0), -.4f);
        ModelPart right = new(static p => StatueParts.Foot(p, 2.2f), new(1.5f, 0, 0), -.2f);
        paper.PaintRockModel(p => Union(left.DistanceTo(p), right.DistanceTo(p)));
        return paper;
    }

    /// <summary>The plinth of a guard who is gone, broken where he stood on it.</summary>
    static WorldCanvas Gone()
    {
        var paper = new WorldCanvas(1060, 1760, 20, 46); // as high as the others
        Raise(paper, 61, [(-390, 700), (-380, 900), (-320, 990), (-300, 1130), (-210, 1240), (-130, 1190), (-90, 1050), (-40, 930), (-10, 700)],
            [(-210, 1240), (-160, 1100), (-220, 960), (-150, 700)]);
        Raise(paper, 64, [(40, 700), (60, 870), (120, 950), (170, 1040), (250, 1010), (310, 920), (370, 860), (380, 700)], [(170, 1040), (200, 940),
            (150, 860), (210, 700)]);
        var plinth = new ModelPart(StatueParts.Plinth, new(0, 8.3f, 0), .12f, reach: 14);
        paper.PaintRockModel(plinth.DistanceTo);
        return paper;
    }

    /// <summary>A guard who has sunk into the rock up to the cheek.</summary>
    static WorldCanvas Swallowed()
    {
        var paper = new WorldCanvas(1400, 1900, 20, 46);
        new StoneFace(paper, (40, 900), 680, -4).Paint([(-600, -200), (-560, 400), (-590, 700), (-480, 800), (-494, 930), (-464, 946),
            (-458, 1016), (-420, 1024), (-408, 1082), (-350, 1096), (-320, 1460), (-200, 1560), (-170, 1760), (-20, 1850), (110, 1820),
            (160, 1700), (300, 1660), (340, 1440), (450, 1340), (430, 1100), (390, 940), (530, 800), (560, 300), (600, -200)], [(-20, 1850),
            (30, 1730)], [(-30, 790), (60, 620), (-20, 300), (60, -200)], 120, 33);
        Pines.OnRock(paper, new(5), -350, 1090, -300);
        return paper;
    }

    static void Raise(WorldCanvas paper, float seed, (float X, float Y)[] corners, (float X, float Y)[] ridge) =>
        new Cliff(paper.Canvas, paper.ToPixels(corners), paper.ToPixels(ridge), 90, seed) { Full = .8f }.Paint();
}

using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// Heads of stone that lie where they fell. They are ten units high, from the chin to the crown.
static class Statues
{
    static readonly Brush Cut = new() { Ink = 2, Rim = 0, Dry = .2f };

    static readonly Brush White = new() { Ink = .05f, Cover = 1, Rim = 0, Dry = .4f, Bristle = 3 };

    static readonly Brush Bare = new() { Ink = .08f, Cover = 1, Rim = 0, Soft = .02f, Wobble = .02f };
    static readonly Brush Contour = new() { Ink = 2.8f, Rim = 0, Dry = .3f, Wobble = .1f };
    static readonly Brush Hair = new() { Ink = .5f, DryStart = .45f, Dry = .6f, Bristle = 14, Rim = 0, FlatStart = true };
    static readonly Brush WetShade = new() { Ink = 2.4f, DryStart = .1f, Dry = .6f, Bristle = 12, Rim = 0, Wobble = .05f };
    static readonly Brush DryShade = new() { Ink = 1.6f, DryStart = .5f, Dry = .75f, Bristle = 14, Rim = 0, Seed = 3 };
    static readonly Brush Wedge = new() { Ink = 2.4f, Dry = .6f, Bristle = 6, Rim = 0, Wobble = .05f };
    static readonly Brush Crack = new() { Ink = 2.4f, DryStart = .3f, Dry = .6f, Bristle = 3, Rim = 0 };

    public static readonly Painting[] All = [new("giant-face", Listener), new("giant-head", Sunken)];

    /// One that sank to the neck. He has laid back his head and listens with closed eyes. Upright he is ten units high.
    static PropCanvas Listener()
    {
        var paper = new PropCanvas(980, 1060, 20, 60, -20);
        var head = new Aslant(paper, new(10, 167), -24, .7f);
        var profile = Hewn((190, 940, 2), (284, 868, 8), (274, 836, 10), (314, 828, 4), (356, 720, 2), (366, 640, 5), (392, 596, 13), (378, 540, 14),
            (404, 470, 3), (470, 345, 4), (474, 306, 14), (440, 284, 13), (408, 280, 6), (412, 250, 3), (446, 224, 7), (440, 202, 10), (412, 196, 6),
            (438, 180, 5), (432, 150, 12), (402, 132, 9), (404, 100, 3), (430, 66, 6), (418, 0, 16), (360, -34, 20), (262, -18, 12), (160, 30, 8));
        var skull = Hewn((-200, 200, 4), (-300, 270, 10), (-390, 390, 20), (-438, 520, 10), (-440, 660, 18), (-390, 740, 6), (-372, 810, 14),
            (-270, 925, 5), (-150, 985, 9), (-60, 1004, 3), (60, 1000, 8), (190, 940, 2));
        var knot = Hewn((-60, 960, 6), (-22, 1050, 7), (-30, 1140, 2), (-90, 1215, 5), (-180, 1230, 12), (-264, 1170, 18),
            (-290, 1070, 12), (-240, 920, 14));

        head.Stroke([(-10, 130, 150), (0, -60, 130), (20, -320, 130)], Bare with { Dry = 1 }); // the neck is lost in mist
        Lay(head, knot);
        head.Stroke([(-140, 1205, 20), (-186, 1130, 50), (-180, 1050, 50), (-140, 940, 40)], DryShade);
        head.Stroke([(-170, 1215, 16), (-224, 1150, 36), (-235, 1070, 44), (-190, 940, 44)], WetShade);
        head.Stroke(knot, Contour);
        Lay(head, [.. skull, .. profile]);
        head.Stroke([(166, 866, 60), (0, 925, 56), (-170, 965, 16)], Hair);
        head.Stroke([(110, 752, 90), (-80, 830, 84), (-190, 960, 16)], Hair with { Seed = 5 });
        head.Stroke([(6, 612, 90), (-170, 730, 90), (-205, 950, 16)], Hair with { Seed = 2 });
        head.Stroke([(-170, 920, 20), (-230, 780, 70), (-270, 650, 100), (-260, 520, 110), (-210, 410, 110), (-120, 320, 110), (0, 240, 100),
            (120, 150, 70), (230, 80, 40), (330, 30, 10)], DryShade);
        head.Stroke([(-205, 920, 20), (-305, 780, 66), (-365, 650, 72), (-362, 530, 76), (-316, 420, 80), (-236, 320, 88), (-130, 220, 95),
            (20, 120, 85), (160, 50, 50), (270, 10, 28), (370, -15, 10)], WetShade);
        head.Stroke([(-40, 180, 90), (-40, 0, 90), (-20, -300, 80)], DryShade with { Seed = 8, InkEnd = .1f, Dry = 1 });
        head.Stroke(skull, Contour);
        head.Stroke(profile, Contour);
        head.Stroke([(180, 20, 7), (118, -30, 10), (108, -120, 6), (130, -300, 1)], Contour with { InkEnd = .1f }); // throat
        head.Stroke([(196, 932, 8), (150, 800, 22), (65, 670, 16), (-40, 570, 22)], Contour with { Dry = .5f }); // where his hair begins
        PaintListening(head);
        return paper;
    }

    static void PaintListening(Aslant head)
    {
        head.Stroke([(388, 598, 6), (345, 584, 26), (262, 588, 17), (140, 540, 2)], Wedge); // below the brow
        head.Stroke([(362, 580, 20), (358, 500, 24), (378, 410, 13), (400, 318, 2)], Wedge with { Seed = 3 }); // along the nose
        head.Stroke([(440, 288, 6), (396, 290, 14), (370, 322, 9), (380, 360, 2)], Contour);
        head.Stroke([(318, 478, 3), (285, 438, 11), (220, 428, 14), (130, 476, 3)], Contour); // the lid
        head.Stroke([(430, 200, 7), (370, 198, 11), (290, 220, 3)], Contour); // lips
        head.Stroke([(408, 140, 3), (375, 136, 12), (325, 150, 2)], Contour);
        var ear = Hewn((20, 500, 5), (0, 570, 10), (-70, 575, 8), (-110, 510, 12), (-90, 400, 8), (-60, 320, 10), (-62, 220, 8), (-30, 190, 10),
            (0, 230, 5), (10, 340, 3));
        Lay(head, ear);
        head.Stroke(ear, Contour);
        head.Stroke([(-10, 520, 3), (-60, 510, 9), (-50, 410, 5), (-20, 380, 2)], Contour);
        head.Stroke(Hewn((276, 838, 15), (254, 780, 11), (272, 728, 7), (186, 664, 12), (192, 610, 5), (96, 540, 9), (84, 440, 5), (150, 366, 9),
            (136, 300, 3), (180, 250, 1)), Crack);
        head.Stroke(Hewn((186, 664, 9), (150, 672, 5), (136, 706, 1)), Crack);
    }

    /// Bare stone within a contour.
    static void Lay(Aslant head, Dab[] contour) => head.Fill([.. contour.Select(static dab => (dab.X, dab.Y))], Bare);

    /// Straight from one corner to the next, as a chisel goes.
    static Dab[] Hewn(params ReadOnlySpan<Dab> corners)
    {
        const float round = .14f;
        List<Dab> line = [corners[0]];
        for (int i = 1; i < corners.Length; i++)
        {
            line.Add(Between(corners[i - 1], corners[i], round));
            line.Add(Between(corners[i - 1], corners[i], 1 - round));
        }
        return [.. line, corners[^1]];

        static Dab Between(Dab from, Dab to, float part) =>
            (float.Lerp(from.X, to.X, part), float.Lerp(from.Y, to.Y, part), float.Lerp(from.Half, to.Half, part));
    }

    /// One that fell long ago: it lies in the ground up to the mouth, and sleeps.
    static PropCanvas Sunken()
    {
        var paper = new PropCanvas(980, 640, 40, 64);
        var stone = new Carving(Warrior, -1.1f, -.1f, new(304, 450), 30);
        stone.Paint(paper.Canvas);
        PaintFace(stone, paper.Canvas, Vector3.Zero, 1, 30, -1, 1);
        CloseEye(stone, paper.Canvas, -1);
        CloseEye(stone, paper.Canvas, 1);
        return paper;
    }

    /// Under a warrior's helmet only nose, moustache and brows are light. chin: where his head begins; size: of that; scale: pixels for one unit
    /// of it. sides: 1 for the left one, -1 for the right one.
    public static void PaintFace(Carving stone, InkCanvas canvas, Vector3 chin, float size, float scale, params ReadOnlySpan<int> sides)
    {
        stone.Line(canvas, [At(3.9f, 5.4f, 0, .16f), At(4.7f, 3.8f, 0, .4f)], White);
        foreach (int side in sides)
        {
            var own = White with { Seed = side };
            stone.Line(canvas, [At(4.3f, 3, side * .3f, .32f), At(3.7f, 2.3f, side * 1.6f, .48f), At(3.2f, -.4f, side * 2.2f, .16f)], own);
            stone.Line(canvas, [At(3.8f, 4.9f, side * .7f, .2f), At(3.5f, 5.3f, side * 2.1f, .28f), At(2.8f, 4.8f, side * 3, .08f)], own);
        }

        (float, float, float, float) At(float x, float y, float z, float half) =>
            (chin.X + size * x, chin.Y + size * y, chin.Z + size * z, half * scale);
    }

    static void CloseEye(Carving stone, InkCanvas canvas, int side) => stone.Line(canvas,
        [(3.4f, 4.4f, side * .6f, 1), (3.5f, 4.15f, side * 1.3f, 3), (3.1f, 4.2f, side * 2.1f, 3), (2.5f, 4.5f, side * 2.6f, 1)], Cut);

    static float Head(Vector3 p)
    {
        p.Z = Math.Abs(p.Z);
        float head = With(Ball(p, new(-.5f, 6.2f, 0), new(4.3f, 3.7f, 3.3f)), Ball(p, new(1.3f, 4.3f, 0), new(2.6f, 4.2f, 2.7f)), .8f);
        head = With(head, Rod(p, new(2.6f, 1.1f, .7f), .95f, new(-.2f, 2.4f, 2.2f), .7f), .9f); // jaw, chin and cheeks
        head = With(head, Ball(p, new(3.1f, .95f, 0), new(.85f, .9f, 1)), .5f);
        head = With(head, Ball(p, new(2.35f, 3.6f, 1.7f), new(1.1f, .9f, .95f)), .7f);
        head = Without(head, Ball(p, new(4.7f, 4.95f, 1.8f), new(1.8f, .85f, 1.5f)), .12f); // below the brow lie the lids
        head = With(head, Ball(p, new(2.7f, 4.55f, 1.5f), new(.75f, .66f, 1.1f)), .05f);
        head = With(head, Rod(p, new(3.7f, 5.5f, 0), .3f, new(4.75f, 3.7f, 0), .4f), .15f);
        head = With(head, Ball(p, new(4.15f, 3.5f, .45f), new(.5f, .36f, .4f)), .12f);
        head = Cut(head, p, new(.96f, .28f, .1f), 5.42f); // the tip of the nose broke off
        head = With(head, Ball(p, new(3.5f, 2.55f, 0), new(.72f, .46f, 1.25f)), .2f); // lips
        head = Any(head, With(head, Ball(p, new(3.45f, 1.9f, 0), new(.7f, .46f, 1.05f)), .2f));
        head = With(head, Rod(p, new(-.9f, 3, 0), 2.1f, new(-1.8f, -6, 0), 2.6f), .8f);
        float ear = Without(Ball(p, new(.35f, 4.4f, 2.9f), new(.8f, 1.3f, .5f)), Ball(p, new(.5f, 4.6f, 3.5f), new(.42f, .75f, .5f)), .1f);
        return Any(head, With(ear, Ball(p, new(.45f, 2.9f, 2.75f), new(.42f, 1.1f, .35f)), .3f)); // those have long lobes who are wise
    }

    public static float Warrior(Vector3 p) => Any(Head(p), Moustache(p with { Z = Math.Abs(p.Z) }), Helmet(p + .7f * Vector3.UnitY));

    static float Moustache(Vector3 p) => Any(Rod(p, new(4.1f, 3, .1f), .42f, new(3.7f, 2.4f, 1.5f), .4f),
        Rod(p, new(3.7f, 2.4f, 1.5f), .4f, new(3.2f, .2f, 2.1f), .15f));

    /// It ends in a point, and plates hang down from its brim at both sides.
    static float Helmet(Vector3 p)
    {
        float down = 7 - p.Y, dome = Math.Max(Ball(p, new(0, 7.1f, 0), new(4.7f, 5.8f, 4.4f)) - .15f * Folded(p, 8), down);
        float brim = Ball(p, new(0, 6.9f - .03f * p.X * p.X, 0), new(5.9f, .55f, 5.6f)) * .6f;
        float plates = Math.Abs(FromUpright(p) - 4.3f - .3f * down - .25f * Tiled(down, 1.2f)) - .3f;
        return Any(With(dome, Rod(p, new(0, 11.8f, 0), 1, new(0, 15, 0), .15f), 1.5f), brim, Math.Max(Math.Max(plates, -down) * .7f, p.X - 1.6f));
    }
}

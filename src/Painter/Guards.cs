using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// Guards of stone who don't look at anybody, sixteen units high.
static class Guards
{
    const float Scale = 50, Head = .25f; // pixels for one unit, and how large his head is beside a fallen one

    static readonly Vector3 Chin = new(.1f, 11.5f, 0);
    static readonly Vector3 Hilt = new(4, 0, 1.6f); // of the sword that holds one up
    static readonly Quaternion Leaning = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -.3f) * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, .12f);
    static readonly Brush Plume = new() { Ink = .95f, Pigment = "red", Dry = .7f, Tail = .6f, Bristle = 8, Seed = 4 };
    static readonly Brush Inside = new() { Ink = 2.8f, Cover = 1, Rim = 0, Dry = .6f, Bristle = 6, Soft = .03f, Wobble = .06f };
    static readonly Brush Chisel = new() { Ink = 1.8f, Rim = 0, DryStart = .1f, Dry = .5f, Bristle = 3 };

    public static readonly Painting[] All =
        [new("giant-1", Upright), new("giant-2", Broken), new("giant-3", Aside), new("giant-4", Kneeling), new("giant-5", FromBehind)];

    /// Both hands lie on his sword.
    static PropCanvas Upright()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46);
        var stone = new Carving(static p => Any(Guard(p), Sword(p)), -1.2f, -.12f, new(216, 816), Scale);
        stone.Paint(paper.Canvas);
        PaintHands(stone, paper.Canvas);
        Statues.PaintFace(stone, paper.Canvas, Chin, Head, Head * Scale, -1, 1);
        return paper;
    }

    /// His head has broken from his neck and an arm from his shoulder. He has sunk against his sword, and it holds him.
    static PropCanvas Broken()
    {
        var paper = new PropCanvas(1120, 1760, 20, 46); // as high as if he were whole
        var stone = new Carving(static p => Any(Sunken(p), Staff(p)), -1.2f, 0, new(314, 816), Scale);
        stone.Paint(paper.Canvas);
        PaintFingers(stone, paper.Canvas, Hilt + new Vector3(.8f, 8.6f, 0));
        Break(paper.Canvas, // his neck
            [new(140, 280), new(136, 236), new(156, 204), new(180, 214), new(188, 174), new(218, 162), new(230, 190), new(254, 186), new(268, 212),
                new(284, 246), new(246, 262), new(228, 254), new(204, 274), new(178, 266)],
            [new(140, 280), new(138, 238), new(157, 208), new(181, 219), new(190, 180), new(206, 212), new(194, 238), new(204, 274), new(178, 266)]);
        paper.Canvas.Stroke([new(219, 166, 4), new(228, 204, 20), new(242, 254, 24)],
            Chisel with { Ink = .5f, DryStart = .4f, Dry = .7f, Bristle = 8 });
        Break(paper.Canvas, // his arm
            [new(364, 346), new(390, 352), new(412, 334), new(428, 350), new(432, 380), new(416, 386), new(408, 414), new(388, 394), new(374, 398)],
            [new(364, 346), new(390, 352), new(400, 372), new(394, 384), new(408, 414), new(388, 394), new(374, 398)]);
        return paper;
    }

    /// Rough stone where something is gone: all of it, and what is turned from the light.
    static void Break(InkCanvas canvas, Vector2[] rough, Vector2[] dark)
    {
        var down = new Vector2(-.3f, .95f);
        canvas.Fill(rough, down, Inside with { Ink = .1f });
        canvas.Fill(dark, down, Inside);
    }

    /// Along the road, with a glaive that is taller than he.
    static PropCanvas Aside()
    {
        var paper = new PropCanvas(1000, 1900, 20, 46);
        var stone = new Carving(static p => Any(Guard(p), Glaive(p)), -.35f, 0, new(207, 880), Scale);
        stone.Paint(paper.Canvas);
        Statues.PaintFace(stone, paper.Canvas, Chin, Head, Head * Scale, 1);
        return paper;
    }

    /// His head is bent over his sword: nobody has told him to rise.
    static PropCanvas Kneeling()
    {
        var paper = new PropCanvas(1240, 1760, 20, 46); // as high as if he stood: all guards are of one size
        var sunk = 3.4f * Vector3.UnitY;
        var stone = new Carving(p => Any(Guard(p + sunk, .5f), Sword(p + sunk), Knee(p)), -.6f, 0, new(256, 816), Scale);
        stone.Paint(paper.Canvas);
        PaintHands(stone, paper.Canvas, sunk.Y);
        return paper;
    }

    /// Turned to what lies behind the picture, his sword across his back.
    static PropCanvas FromBehind()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46);
        var stone = new Carving(static p => Any(Guard(p), Sheath(p)), 1.9f, 0, new(244, 816), Scale);
        stone.Paint(paper.Canvas);
        stone.Line(paper.Canvas, [(0, 15.3f, 0, 4), (0, 15.9f, -.9f, 10), (0, 14.9f, -1.9f, 15), (0, 13.2f, -2.3f, 14), (0, 11.4f, -1.9f, 3)], Plume);
        return paper;
    }

    /// One above the other.
    static void PaintHands(Carving stone, InkCanvas canvas, float sunk = 0)
    {
        PaintFingers(stone, canvas, new(3.8f, 8.15f - sunk, 0));
        PaintFingers(stone, canvas, new(3.8f, 7.05f - sunk, 0));
    }

    /// They are closed on a hilt.
    static void PaintFingers(Carving stone, InkCanvas canvas, Vector3 hand)
    {
        for (int finger = -1; finger <= 1; finger++)
        {
            float y = hand.Y + .27f * finger;
            stone.Line(canvas, [(hand.X, y + .05f, hand.Z + .55f, 1), (hand.X, y, hand.Z + .1f, 2.2f), (hand.X, y - .08f, hand.Z - .5f, .6f)],
                Chisel with { Seed = y });
        }
    }

    static float Guard(Vector3 p, float bows = 0) => Any(Neck(p, bows), Body(p));

    static float Body(Vector3 p)
    {
        var side = p with { Z = Math.Abs(p.Z) };
        float hand = 7.65f - .5f * Math.Sign(p.Z); // one above the other
        var elbow = new Vector3(1.3f, 8, 2.5f);
        float arms = With(Rod(side, new(0, 10.4f, 2.9f), .95f, elbow, .8f), Rod(side, elbow, .8f, new(2.8f, hand, .5f), .5f), .3f);
        return Any(With(Coat(p), Plated(p), .3f), arms, Cloak(p));
    }

    static float Coat(Vector3 p) => Math.Max(FromUpright(p) - 1.4f - .13f * (12 - p.Y) - .2f * Folded(p, 12), p.Y - 7.5f) * .8f;

    /// Under broad plates, which sink to both sides as the body turns away.
    static float Plated(Vector3 p)
    {
        float down = 12 - p.Y, aside = Math.Abs(p.Z), beside = aside - 2.9f;
        return Any(Ball(p, new(0, 9.2f, 0), new(1.75f, 2.9f, 2.4f)) - .15f * Tiled(down - .08f * aside * aside, .8f),
            Ball(p with { Z = aside }, new(0, 10.5f, 2.9f), new(1.5f, 1.7f, 1.2f)) - .15f * Tiled(down - .2f * beside * beside, .8f));
    }

    /// All above the shoulders. It is dear, and asked for only where it is near.
    static float Neck(Vector3 p, float bows)
    {
        const float room = 3;
        float away = Vector3.Distance(p, new(0, 13.4f, 0)) - room;
        var turned = Vector3.Transform(p - Chin, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, bows));
        return away > .6f ? away : Head * Statues.Warrior(turned / Head);
    }

    /// It hangs from his shoulders, and its folds deepen towards the ground.
    static float Cloak(Vector3 p)
    {
        float down = 12 - p.Y;
        float round = MathF.Atan2(p.X, p.Z), folds = MathF.Abs(MathF.Sin(4.5f * round + 1.1f * MathF.Sin(3 * round + 1)));
        float wide = 1.2f + 2 * Noise.SmoothStep(0, 2, down) + .06f * down + (.15f + .055f * down) * folds;
        return Math.Max(Math.Max(Math.Abs(FromUpright(p with { X = 1.1f * p.X }) - wide) - .2f, p.X - .2f), -down) * .6f;
    }

    static float Sword(Vector3 p)
    {
        p.X -= 3;
        float blade = Math.Max(Math.Max(Math.Abs(p.X) + .35f * Math.Abs(p.Z) - .25f, Math.Abs(p.Z) - .62f), Math.Max(p.Y - 6, -p.Y));
        float hilt = Any(Rod(p, new(0, 5.9f, -1.7f), .3f, new(0, 5.9f, 1.7f), .3f), Rod(p, new(0, 6, 0), .28f, new(0, 8.8f, 0), .28f));
        float hands = Any(Box(p, new(.1f, 8.15f, -.1f), new(.45f, .3f, .6f)), Box(p, new(.1f, 7.05f, .1f), new(.45f, .3f, .6f))) - .22f;
        return Any(blade, hilt, hands);
    }

    /// He leans to one side and forward, with what is left of his neck and of the arm that is higher now.
    static float Sunken(Vector3 p)
    {
        p = Lean(p);
        float stump = Rod(p, new(0, 10.4f, -2.9f), 1, new(.4f, 8.5f, -3.1f), .9f);
        var elbow = new Vector3(2, 7, 4);
        float arm = With(Rod(p, new(0, 10.4f, 2.9f), .95f, elbow, .85f), Rod(p, elbow, .85f, Lean(Hilt + new Vector3(-.4f, 8.6f, 0)), .65f), .3f);
        return Any(With(Coat(p), Plated(p), .3f), stump, arm, Cloak(p));

        static Vector3 Lean(Vector3 p) => Vector3.Transform(p - 3 * Vector3.UnitY, Leaning) + 3 * Vector3.UnitY;
    }

    /// The same sword, upright before the shoulder that rests on it.
    static float Staff(Vector3 p)
    {
        p -= Hilt;
        float blade = Math.Max(Math.Max(Math.Abs(p.X) + .35f * Math.Abs(p.Z) - .3f, Math.Abs(p.Z) - .8f), p.Y - 7);
        float hilt = Any(Rod(p, new(0, 7, -1.9f), .36f, new(0, 7, 1.9f), .36f),
            Rod(p, new(0, 7, 0), .3f, new(0, 10, 0), .3f), Ball(p, new(0, 10.1f, 0), new(.5f)));
        return Any(blade, hilt, Box(p, new(.1f, 8.6f, 0), new(.5f, .55f, .65f)) - .22f);
    }

    static float Glaive(Vector3 p)
    {
        p.X -= 3;
        float blade = Math.Max(Ball(p, new(-.6f, 14.4f, 0), new(1.7f, 3, .5f)), -Ball(p, new(-2, 15, 0), new(2, 3.2f, 2)));
        return Any(Rod(p, Vector3.Zero, .24f, new(0, 13.4f, 0), .24f), blade, Ball(p, new(0, 12.4f, 0), new(.7f, .4f, .7f)));
    }

    static float Sheath(Vector3 p) => Any(Rod(p, new(-4.2f, 5, -2.4f), .42f, new(-2.9f, 11, 1.4f), .42f),
        Rod(p, new(-2.9f, 11, 1.4f), .22f, new(-2.4f, 13.3f, 2.9f), .22f), Ball(p, new(-2.9f, 11, 1.4f), new(.8f, .35f, 1)));

    static float Knee(Vector3 p) =>
        With(Rod(p, new(0, 3, -1.5f), 1.4f, new(4, 3.8f, -2.2f), 1), Rod(p, new(4, 3.8f, -2.2f), .95f, new(3.8f, 0, -2.2f), .8f), .3f);
}

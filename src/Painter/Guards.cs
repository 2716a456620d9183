using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// Guards of stone who don't look at anybody, sixteen units high.
static class Guards
{
    const float Scale = 50, Head = .25f; // pixels for one unit, and how large his head is beside a fallen one

    static readonly Vector3 Chin = new(.1f, 11.5f, 0);
    static readonly Brush Plume = new() { Ink = .95f, Pigment = "red", Dry = .7f, Tail = .6f, Bristle = 8, Seed = 4 };
    static readonly Brush Inside = new() { Ink = 2.8f, Cover = 1, Rim = 0, Dry = .6f, Bristle = 6, Soft = .03f, Wobble = .06f };

    public static readonly Painting[] All =
        [new("giant-1", Upright), new("giant-2", Broken), new("giant-3", Aside), new("giant-4", Kneeling), new("giant-5", FromBehind)];

    /// Both hands lie on his sword.
    static PropCanvas Upright()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46);
        var stone = new Carving(static p => Any(Guard(p), Sword(p)), -1.2f, 0, new(244, 816), Scale);
        stone.Paint(paper.Canvas);
        Statues.PaintFace(stone, paper.Canvas, Chin, Head, Head * Scale, -1, 1);
        return paper;
    }

    /// His head has broken from his neck, but his hands still lie on his sword.
    static PropCanvas Broken()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46); // as high as if he were whole
        new Carving(static p => Any(Body(p), Stump(p), Sword(p)), -1.2f, 0, new(244, 816), Scale).Paint(paper.Canvas);
        // Where it broke, the back of his neck still has a lit edge. The rough stone before it lies lower where more of it fell.
        var down = new Vector2(-.3f, .95f);
        paper.Canvas.Fill([new(177, 200), new(178, 164), new(192, 146), new(214, 143), new(229, 137), new(243, 156), new(268, 160), new(280, 176),
            new(311, 182), new(311, 200)], down, Inside with { Ink = .1f });
        paper.Canvas.Fill([new(175, 200), new(181, 167), new(196, 153), new(214, 152), new(226, 145), new(237, 162), new(232, 180), new(246, 200),
            new(214, 214), new(196, 204)], down, Inside with { Ink = .6f, Seed = 3 });
        paper.Canvas.Fill([new(238, 161), new(264, 164), new(275, 184), new(312, 186), new(312, 200), new(290, 207), new(276, 220), new(262, 206),
            new(246, 200), new(232, 180)], down, Inside);
        return paper;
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
        new Carving(p => Any(Guard(p + sunk, .5f), Sword(p + sunk), Knee(p)), -.6f, 0, new(256, 816), Scale).Paint(paper.Canvas);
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

    static float Guard(Vector3 p, float bows = 0) => Any(Neck(p, bows), Body(p));

    static float Body(Vector3 p)
    {
        var side = p with { Z = Math.Abs(p.Z) };
        float down = 12 - p.Y, plates = .12f * Tiled(down, .8f);
        float coat = Math.Max(FromUpright(p) - 1.4f - .13f * down - .2f * Folded(p, 12), p.Y - 7.5f) * .8f;
        float chest = Ball(p, new(0, 9.2f, 0), new(1.75f, 2.9f, 2.4f)) - plates;
        float shoulders = Ball(side, new(0, 10.5f, 2.9f), new(1.5f, 1.7f, 1.2f)) - plates;
        var elbow = new Vector3(1.3f, 8, 2.5f);
        float arms = With(Rod(side, new(0, 10.4f, 2.9f), .95f, elbow, .8f), Rod(side, elbow, .8f, new(2.8f, 8, .5f), .5f), .3f);
        return Any(With(coat, chest, .3f), shoulders, arms, Cloak(p, down));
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
    static float Cloak(Vector3 p, float down)
    {
        float round = MathF.Atan2(p.X, p.Z), folds = MathF.Abs(MathF.Sin(4.5f * round + 1.1f * MathF.Sin(3 * round + 1)));
        float wide = 1.2f + 2 * Noise.SmoothStep(0, 2, down) + .06f * down + (.15f + .055f * down) * folds;
        return Math.Max(Math.Max(Math.Abs(FromUpright(p with { X = 1.1f * p.X }) - wide) - .2f, p.X - .2f), -down) * .6f;
    }

    static float Sword(Vector3 p)
    {
        p.X -= 3;
        float blade = Math.Max(Math.Max(Math.Abs(p.X) + .35f * Math.Abs(p.Z) - .25f, Math.Abs(p.Z) - .62f), Math.Max(p.Y - 6, -p.Y));
        float hilt = Any(Rod(p, new(0, 5.9f, -1.7f), .3f, new(0, 5.9f, 1.7f), .3f), Rod(p, new(0, 6, 0), .28f, new(0, 8, 0), .28f));
        float hands = Ball(p, new(0, 8.1f, 0), new(.9f, .5f, 1.1f));
        for (float finger = -.78f; finger < .8f; finger += .52f)
            hands = Any(hands, Rod(p, new(.5f, 8.2f, finger), .27f, new(.75f, 7 + .2f * finger * finger, .85f * finger), .2f));
        return Any(blade, hilt, hands);
    }

    /// What is left of a neck, in its collar.
    static float Stump(Vector3 p) =>
        Any(Math.Max(Rod(p, new(0, 10, 0), 1.35f, new(0, 14, 0), 1.35f), p.Y - 12.35f), Ball(p, new(0, 11.8f, 0), new(2, .4f, 2.1f)) * .6f);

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

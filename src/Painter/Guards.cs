using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// Guards of stone who don't look at anybody, sixteen units high.
static class Guards
{
    const float Scale = 50, Head = .25f; // pixels for one unit, and how large his head is beside a fallen one

    static readonly Vector3 Chin = new(.1f, 11.5f, 0);
    static readonly Brush Plume = new() { Ink = .95f, Pigment = "red", Dry = .7f, Tail = .6f, Bristle = 8, Seed = 4 };
    static readonly Brush Inside = new() { Ink = 2.8f, Cover = 1, Rim = 0, Dry = .6f, Bristle = 6, Soft = .03f, Wobble = .06f };
    static readonly Brush Chisel = new() { Ink = 1.8f, Rim = 0, DryStart = .1f, Dry = .5f, Bristle = 3 };

    public static readonly Painting[] All =
        [new("giant-1", Upright), new("giant-2", Broken), new("giant-3", Aside), new("giant-4", Kneeling), new("giant-5", FromBehind)];

    /// Both hands lie on his sword.
    static PropCanvas Upright()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46);
        var stone = new Carving(static p => Any(Neck(p, 0), Body(p, Hewn(p)), Sword(p)), -1.2f, 0, new(244, 816), Scale);
        stone.Paint(paper.Canvas);
        PaintArmour(paper.Canvas);
        PaintHands(stone, paper.Canvas);
        Statues.PaintFace(stone, paper.Canvas, Chin, Head, Head * Scale, -1, 1);
        return paper;
    }

    /// His head has broken from his neck, but his hands still lie on his sword.
    static PropCanvas Broken()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46); // as high as if he were whole
        var stone = new Carving(static p => Any(Body(p, Hewn(p)), Stump(p), Sword(p)), -1.2f, 0, new(244, 816), Scale);
        stone.Paint(paper.Canvas);
        PaintArmour(paper.Canvas);
        PaintHands(stone, paper.Canvas);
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

    /// Rows of small plates on his chest and shoulders, in pixels.
    static void PaintArmour(InkCanvas canvas)
    {
        for (int row = 0; row < 4; row++)
        {
            PaintPlates(canvas, new(230 + 11 * row, 260 + 24 * row), new(332 + 5 * row, 254 + 25 * row), 6, row);
            if (row == 3) continue;
            PaintPlates(canvas, new(60 - 5 * row, 256 + 25 * row), new(190, 262 + 25 * row), 9, row + 4);
            PaintPlates(canvas, new(358 + 9 * row, 268 + 23 * row), new(444 + 3 * row, 250 + 23 * row), 6, row + 8);
        }
    }

    /// They hang from one place to another, so much lower between them. Many have fallen off.
    static void PaintPlates(InkCanvas canvas, Vector2 from, Vector2 to, float sag, int seed)
    {
        const float wide = 16, high = 19;
        int count = (int)(Vector2.Distance(from, to) / wide);
        for (int i = 0; i < count; i++)
        {
            float worn = Noise.At(.8f * i + 9 * seed, 5.3f * seed);
            if (worn > .62f) continue;
            Vector2 left = At(i), right = At(i + .96f);
            canvas.Stroke([new(left, 2.4f), new(right, 1.3f)], Chisel with { Seed = seed + i });
            canvas.Stroke([new(right, 1.7f), new(right - new Vector2(0, high * (1.3f - worn)), 1)], Chisel with { Seed = seed - i });
        }

        Vector2 At(float plate)
        {
            float part = plate / count;
            return Vector2.Lerp(from, to, part) + 4 * sag * part * (1 - part) * Vector2.UnitY;
        }
    }

    /// Fingers that are closed on a hilt.
    static void PaintHands(Carving stone, InkCanvas canvas, float sunk = 0)
    {
        foreach (float y in (ReadOnlySpan<float>)[8.15f, 7.05f])
            for (int finger = -1; finger <= 1; finger++)
            {
                float at = y + .27f * finger - sunk;
                stone.Line(canvas, [(3.8f, at + .05f, .55f, 1), (3.8f, at, .1f, 2.2f), (3.8f, at - .08f, -.5f, .6f)], Chisel with { Seed = at });
            }
    }

    static float Guard(Vector3 p, float bows = 0) => Any(Neck(p, bows), Body(p, Plated(p)));

    /// chest: with the shoulders.
    static float Body(Vector3 p, float chest)
    {
        var side = p with { Z = Math.Abs(p.Z) };
        float down = 12 - p.Y, hand = 7.65f - .5f * Math.Sign(p.Z); // one above the other
        float coat = Math.Max(FromUpright(p) - 1.4f - .13f * down - .2f * Folded(p, 12), p.Y - 7.5f) * .8f;
        var elbow = new Vector3(1.3f, 8, 2.5f);
        float arms = With(Rod(side, new(0, 10.4f, 2.9f), .95f, elbow, .8f), Rod(side, elbow, .8f, new(2.8f, hand, .5f), .5f), .3f);
        return Any(With(coat, chest, .3f), arms, Cloak(p, down));
    }

    /// Under broad plates.
    static float Plated(Vector3 p) => Any(Ball(p, new(0, 9.2f, 0), new(1.75f, 2.9f, 2.4f)),
        Ball(p with { Z = Math.Abs(p.Z) }, new(0, 10.5f, 2.9f), new(1.5f, 1.7f, 1.2f))) - .12f * Tiled(12 - p.Y, .8f);

    /// Hewn in a few large faces, with room for small plates.
    static float Hewn(Vector3 p)
    {
        var side = p with { Z = Math.Abs(p.Z) };
        float chest = Cut(Ball(p, new(0, 9.2f, 0), new(1.9f, 2.9f, 2.5f)), p, new(1, -.1f, .9f), .95f); // light and shadow meet on a ridge
        float shoulders = Cut(Ball(side, new(0, 10.2f, 2.8f), new(1.8f, 2, 1.7f)), side, new(0, -1, .25f), -8.7f);
        return Any(chest, Cut(Cut(shoulders, side, new(.3f, 1, .45f), 11.45f), side, new(1, -.1f, .9f), 2.4f));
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
        float hilt = Any(Rod(p, new(0, 5.9f, -1.7f), .3f, new(0, 5.9f, 1.7f), .3f), Rod(p, new(0, 6, 0), .28f, new(0, 8.8f, 0), .28f));
        float hands = Any(Box(p, new(.1f, 8.15f, -.1f), new(.45f, .3f, .6f)), Box(p, new(.1f, 7.05f, .1f), new(.45f, .3f, .6f))) - .22f;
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

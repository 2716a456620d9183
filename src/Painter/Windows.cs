namespace Vorlane.Painter;

/// What closes an opening in a wall: paper, boards, or nothing any more.
static class Windows
{
    static readonly Brush Frame = new() { Ink = 1.3f };
    static readonly Brush Bar = new() { Ink = 1 };

    public static readonly Painting[] All =
        [new("lattice", Lattice), new("lattice-torn", TornLattice), new("shutter", Shutter), new("moon-window", MoonWindow), new("doorway", Doorway),
        new("broken-wall", BrokenWall)];

    static PropCanvas Lattice()
    {
        var paper = new PropCanvas(900, 1000, 20, 36);
        Lattice(paper, 0);
        return paper;
    }

    /// foot: how high in its wall it begins.
    static void Lattice(PropCanvas paper, float foot)
    {
        paper.Stroke([(0, foot + 50, 330), (0, foot + 925, 330)],
            new() { Ink = .02f, Cover = 1, Soft = .01f, Wobble = 0, FlatStart = true, FlatEnd = true });
        foreach (float x in (ReadOnlySpan<float>)[-330, 330]) paper.Stroke([(x, foot + 40, 14), (x, foot + 930, 14)], Frame);
        foreach (float y in (ReadOnlySpan<float>)[930, 50]) paper.Stroke([(-340, foot + y, 14), (340, foot + y, 14)], Frame);
        paper.Stroke([(0, foot + 50, 10), (0, foot + 930, 10)], Frame with { Ink = 1.2f });
        paper.Stroke([(-330, foot + 300, 8), (330, foot + 300, 8)], Frame with { Ink = 1.2f });
        foreach (float x in (ReadOnlySpan<float>)[-245, -165, -85, 245, 165, 85]) paper.Stroke([(x, foot + 310, 4), (x, foot + 920, 4)], Bar);
        for (float y = 420; y < 800; y += 120) paper.Stroke([(-320, foot + y, 4), (320, foot + y, 4)], Bar);
    }

    static PropCanvas TornLattice()
    {
        var paper = Lattice();
        Tear(paper, 0);
        return paper;
    }

    /// Where the paper is gone it is dark.
    static void Tear(PropCanvas paper, float foot)
    {
        var pane = new Brush { Ink = 1.4f, InkEnd = 1.1f, Cover = 1, Soft = .04f, Wobble = .08f, FlatStart = true, FlatEnd = true };
        foreach (var (x, top, bottom) in (ReadOnlySpan<(float, float, float)>)[(-205, 776, 546), (-125, 776, 664), (-287, 656, 570), (125, 536, 424),
            (205, 536, 306), (287, 416, 330)])
            paper.Stroke([(x, foot + top, 35), (x, foot + bottom, 35)], pane with { Tail = x is -287 or 287 ? .9f : 0, Seed = x });
    }

    /// What is left of a storey: one window between two posts, with plaster round it as far as that has held.
    static PropCanvas BrokenWall()
    {
        const float sill = 260;
        var paper = new PropCanvas(2300, 1720, 120, 40);
        paper.Fill([(-980, -110), (-905, 180), (-930, 330), (-790, 470), (-815, 700), (-700, 820), (-680, 1010), (-540, 1120), (-500, 1270),
            (-330, 1310), (-80, 1290), (120, 1400), (380, 1420), (520, 1330), (640, 1350),
            (700, 1180), (690, 960), (800, 800), (770, 590), (850, 420), (840, -110)],
            new() { Ink = .5f, Cover = 1, Soft = .01f, Bristle = 12, Wobble = .02f });
        var lath = new Brush { Ink = .9f, Dry = .6f, DryStart = .3f, Wobble = .3f }; // where the plaster has come off
        paper.Row(7, [(-900, 230, 7), (-640, 236, 3)], [(-660, 1010, 7), (-470, 1000, 3)], lath);
        paper.Row(6, [(560, 500, 3), (800, 490, 7)], [(540, 1270, 3), (680, 1260, 7)], lath with { Seed = 9 });
        Lattice(paper, sill);
        Tear(paper, sill);
        var timber = new Brush { Ink = 1.5f, Cover = 1, Contour = -.5f, Soft = .04f, Wobble = .08f, Bristle = 12, FlatStart = true, Tail = .7f };
        paper.Stroke([(-1010, sill - 10, 26), (0, sill + 6, 30), (900, sill - 4, 24)], timber with { Seed = 1 });
        paper.Stroke([(760, 1222, 26), (0, 1232, 31), (-760, 1216, 24)], timber with { FlatStart = false, DryStart = .5f, Seed = 2 });
        paper.Stroke([(-400, -100, 40), (-404, 800, 37), (-398, 1500, 35)], timber with { Seed = 3 });
        paper.Stroke([(404, -100, 40), (400, 800, 37), (408, 1660, 34)], timber with { Seed = 4 });
        // a rafter has come down at one end
        paper.Stroke([(330, 1590, 22), (700, 1390, 24), (930, 1230, 17)],
            timber with { FlatStart = false, DryStart = .6f, Seed = 5 });
        return paper;
    }

    /// Boards before a window behind which nobody wants to look out.
    static PropCanvas Shutter()
    {
        var paper = new PropCanvas(900, 1000, 20, 36);
        var board = new Brush { Ink = .75f, Cover = 1, Rim = .6f,
            Soft = .04f, Wobble = .05f, Bristle = 7, Dry = .1f, FlatStart = true, FlatEnd = true };
        for (int i = 0; i < 7; i++)
            paper.Stroke([(-282 + i * 94, 50 + i % 3 * 6, 46), (-284 + i * 94, 926 - i % 2 * 8, 46)],
                board with { Ink = .55f + i * 3 % 7 * .06f, Seed = i });
        paper.Stroke([(-330, 250, 24), (330, 236, 24)], board with { Ink = 1.1f, Seed = 8 });
        paper.Stroke([(-330, 760, 24), (330, 770, 24)], board with { Ink = 1.1f, Seed = 9 });
        foreach (float x in (ReadOnlySpan<float>)[-330, 330]) paper.Stroke([(x, 40, 14), (x, 930, 14)], new() { Ink = 1.3f });
        foreach (float y in (ReadOnlySpan<float>)[50, 930]) paper.Stroke([(-340, y, 14), (340, y, 14)], new() { Ink = 1.3f });
        return paper;
    }

    /// Round, with bars that part it as ice breaks.
    static PropCanvas MoonWindow()
    {
        const float radius = 420, middle = 490;
        var paper = new PropCanvas(980, 1000, 20, 36);
        paper.Stroke([(-4, middle, radius), (4, middle, radius)], new() { Ink = .02f, Cover = 1, Soft = .01f, Wobble = 0 });
        var dice = new Dice(23);
        for (int i = 0; i < 11; i++)
        {
            float turn = i * 2.4f, wide = dice.Range(1.3f, 2.9f);
            Vector2 from = new(MathF.Cos(turn), MathF.Sin(turn)), to = new(MathF.Cos(turn + wide), MathF.Sin(turn + wide));
            paper.Stroke([(from.X * radius, middle + from.Y * radius, 7), (to.X * radius, middle + to.Y * radius, 7)], Bar with { Seed = i });
        }
        var ring = new Dab[25];
        for (int i = 0; i < ring.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (ring.Length - 1));
            ring[i] = (cos * radius, middle + sin * radius, 21);
        }
        paper.Stroke(ring, Frame with { Ink = 1.5f, Cover = 1 });
        return paper;
    }

    /// A leaf of its door stands open, the other one has gone. A lamp still burns somewhere behind it.
    static PropCanvas Doorway()
    {
        var paper = new PropCanvas(900, 1000, 20, 36);
        paper.Stroke([(0, 20, 330), (0, 925, 330)],
            new() { Ink = 1.5f, InkEnd = 1.9f, Cover = 1, Soft = .02f, FlatStart = true, FlatEnd = true, Bristle = 8 });
        paper.Lift([(150, 330, 40), (156, 350, 40)], .9f);
        paper.Stroke([(150, 560, 3), (152, 400, 3)], Bar with { Ink = 1.9f });
        paper.Fill([(-330, 925), (-120, 840), (-120, -10), (-330, 20)], new() { Ink = .35f, Cover = 1, Contour = 1.4f, Bristle = 8 });
        paper.Row(4, [(-300, 880, 5), (-296, 420, 5)], [(-150, 816, 5), (-148, 400, 5)], Bar);
        foreach (float y in (ReadOnlySpan<float>)[410, 620]) paper.Stroke([(-324, y, 9), (-126, y - 14, 9)], Bar with { Seed = y });
        foreach (float x in (ReadOnlySpan<float>)[-336, 336]) paper.Stroke([(x, 0, 19), (x, 940, 19)], Frame with { Cover = 1, Seed = x });
        paper.Stroke([(-380, 936, 21), (380, 936, 21)], Frame with { Cover = 1 });
        return paper;
    }
}

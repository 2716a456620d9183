namespace Vorlane.Painter;

/// What closes an opening in a wall: paper, boards, or nothing any more.
static class Windows
{
    static readonly Brush Frame = new() { Ink = 1.3f };
    static readonly Brush Bar = new() { Ink = 1 };

    public static readonly Painting[] All =
        [new("lattice", Lattice), new("lattice-torn", TornLattice), new("shutter", Shutter), new("moon-window", MoonWindow), new("doorway", Doorway)];

    static PropCanvas Lattice()
    {
        var paper = new PropCanvas(900, 1000, 20, 36);
        paper.Stroke([(0, 50, 330), (0, 925, 330)], new() { Ink = .02f, Cover = 1, Soft = .01f, Wobble = 0, FlatStart = true, FlatEnd = true });
        paper.Stroke([(-330, 40, 14), (-330, 930, 14)], new() { Ink = 1.3f });
        paper.Stroke([(330, 40, 14), (330, 930, 14)], new() { Ink = 1.3f });
        paper.Stroke([(-340, 930, 14), (340, 930, 14)], new() { Ink = 1.3f });
        paper.Stroke([(-340, 50, 14), (340, 50, 14)], new() { Ink = 1.3f });
        paper.Stroke([(0, 50, 10), (0, 930, 10)], new() { Ink = 1.2f });
        paper.Stroke([(-330, 300, 8), (330, 300, 8)], new() { Ink = 1.2f });
        paper.Stroke([(-245, 310, 4), (-245, 920, 4)], new() { Ink = 1 });
        paper.Stroke([(-165, 310, 4), (-165, 920, 4)], new() { Ink = 1 });
        paper.Stroke([(-85, 310, 4), (-85, 920, 4)], new() { Ink = 1 });
        paper.Stroke([(245, 310, 4), (245, 920, 4)], new() { Ink = 1 });
        paper.Stroke([(165, 310, 4), (165, 920, 4)], new() { Ink = 1 });
        paper.Stroke([(85, 310, 4), (85, 920, 4)], new() { Ink = 1 });
        paper.Stroke([(-320, 420, 4), (320, 420, 4)], new() { Ink = 1 });
        paper.Stroke([(-320, 540, 4), (320, 540, 4)], new() { Ink = 1 });
        paper.Stroke([(-320, 660, 4), (320, 660, 4)], new() { Ink = 1 });
        paper.Stroke([(-320, 780, 4), (320, 780, 4)], new() { Ink = 1 });
        return paper;
    }

    /// Where the paper is gone it is dark.
    static PropCanvas TornLattice()
    {
        var paper = Lattice();
        var pane = new Brush { Ink = 1.4f, InkEnd = 1.1f, Cover = 1, Soft = .04f, Wobble = .08f, FlatStart = true, FlatEnd = true };
        foreach (var (x, top, bottom) in (ReadOnlySpan<(float, float, float)>)[(-205, 776, 546), (-125, 776, 664), (-287, 656, 570), (125, 536, 424),
            (205, 536, 306), (287, 416, 330)])
            paper.Stroke([(x, top, 35), (x, bottom, 35)], pane with { Tail = x is -287 or 287 ? .9f : 0, Seed = x });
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
        paper.Stroke([(0, 20, 330), (0, 925, 330)], new() { Ink = 1.5f,
            InkEnd = 1.9f, Cover = 1, Soft = .02f, FlatStart = true, FlatEnd = true, Bristle = 8 });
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

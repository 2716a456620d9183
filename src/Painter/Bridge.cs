namespace Vorlane.Painter;

/// A bridge of hewn stone. It comes from the right and ends over the water, where one pier still waits for the rest.
/// We stand low and to the left of it: behind each edge that looks there, the thickness of the stone lies in the shade.
static class Bridge
{
    const float Water = -20, Spring = 96, End = 1020; // how high the water is and the arches begin, and where the picture ends

    static readonly Brush Stone = new() { Ink = .04f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .03f, Bristle = 5 };
    static readonly Brush Wall = Stone with { Ink = .13f };
    static readonly Brush Shade = Stone with { Ink = 1.9f, Bristle = 7, DryStart = .22f, Dry = 0 };
    static readonly Brush Cleft = new() { Ink = 2.4f, Rim = 0, Dry = .3f, Wobble = .25f, Bristle = 3 };
    static readonly Brush Course = new() { Ink = 1, Rim = 0, DryStart = .3f, Dry = .7f, Wobble = .3f, Bristle = 3 };

    public static readonly Painting[] All = [new("broken-bridge", Paint)];

    static PropCanvas Paint()
    {
        var paper = new PropCanvas(1480, 700, 10, 64, 260);
        Arch broken = new(-40, 184), whole = new(556, 256), last = new(1190, 230);
        Vector2[] torn = [new(128, 286), new(84, 292), new(78, 346), new(136, 350), new(132, 400), new(186, 404), new(190, Road(190))];
        Vector2[] side = [new(-404, Water), new(-408, 130), new(-396, 200), new(-400, 276)];
        Vector2[] top = [new(-352, 274), new(-350, 318), new(-268, 322), new(-264, 364), new(-160, 368), new(-156, 328), new(-122, 326)];

        PaintThickness(paper, side);
        PaintThickness(paper, [.. broken.Below(0, 4), .. torn]);
        PaintThickness(paper, whole.Below(0, 7.4f));
        PaintThickness(paper, last.Below(0, 7.4f));
        paper.Fill(Places([.. side, .. top, .. broken.Below(9, Arch.Stones)]), Wall);
        paper.Fill(Places([.. broken.Below(0, 4), .. torn, .. Enumerable.Range(3, 8).Select(static i => new Vector2(102 * i, Road(102 * i))),
            .. last.Below(9, Arch.Stones), .. whole.Below(0, Arch.Stones)]), Wall);
        PaintRing(paper, broken, 0, 4);
        PaintRing(paper, broken, 10, Arch.Stones);
        PaintRing(paper, whole, 0, Arch.Stones);
        PaintRing(paper, last, 8, Arch.Stones);
        foreach (var (from, to, y) in (ReadOnlySpan<(float, float, float)>)[(-392, -300, 112), (-390, -240, 206), (-352, -250, 274),
            (-266, -164, 322), (196, 300, 330), (170, 250, 258), (800, 960, 372), (850, 900, 262)])
            paper.Stroke([(from, y, 3), ((from + to) / 2, y + 3, 5), (to, y + 1, 1)], Course with { Seed = y });
        PaintParapet(paper);
        PaintFallen(new(paper, new(-8, 62), 17, .54f));
        return paper;
    }

    /// A stone of the arch that is gone, in the water below it.
    static void PaintFallen(Aslant stone)
    {
        stone.Fill([(-160, -60), (-60, -60), (-60, 100), (-150, 84)], Shade);
        stone.Fill([(-66, -60), (110, -60), (104, 96), (-66, 100)], Wall);
    }

    static float Road(float x) => 496 - .00021f * (x - 640) * (x - 640);

    static (float, float)[] Places(Vector2[] line) => [.. line.Select(static at => (at.X, at.Y))];

    /// Behind an edge. What is further from us is nearer to the horizon.
    static void PaintThickness(PropCanvas paper, Vector2[] edge) =>
        paper.Fill([.. edge.Select(static at => (at.X + 8, at.Y)), .. edge.Reverse().Select(static at => (at.X - 96, at.Y * .94f))], Shade);

    /// Stones that hold each other up.
    static void PaintRing(PropCanvas paper, Arch arch, int from, int to)
    {
        for (int i = from; i < to; i++)
            paper.Fill(Places([arch.At(i), arch.At(i + 1), arch.At(i + 1, 1), arch.At(i, 1)]), Stone with { Ink = i * 5 % 4 * .05f, Seed = i });
        for (int i = from; i <= to; i++)
        {
            var (low, high) = (arch.At(i), arch.At(i, 1));
            paper.Stroke([(low.X, low.Y, 5), (high.X, high.Y, 2)], Cleft with { Seed = i });
        }
        paper.Stroke([.. Enumerable.Range(from, to - from + 1).Select(i => (arch.At(i, 1).X, arch.At(i, 1).Y, 1 + .3f * i))], Cleft);
    }

    /// Slabs between posts, on a course that stands out and casts a shadow. Towards the end they are gone.
    static void PaintParapet(PropCanvas paper)
    {
        Dab[] Along(float from, float up, float half) =>
            [.. Enumerable.Range(0, 7).Select(i => float.Lerp(from, End, i / 6f)).Select(x => (x, Road(x) + up, half))];

        paper.Stroke(Along(186, -20, 13), Shade with { DryStart = 0, Dry = .4f });
        paper.Stroke(Along(166, 4, 17), Stone with { FlatStart = true });
        paper.Stroke(Along(420, 58, 40), Stone with { Ink = .3f, FlatStart = true });
        paper.Stroke(Along(420, 24, 5), Cleft);
        paper.Stroke(Along(400, 102, 15), Stone with { FlatStart = true });
        paper.Stroke(Along(400, 85, 5), Cleft with { DryStart = .1f, Dry = .5f });
        for (float x = 250; x < End; x += 170) PaintPost(paper, x, x < 300 ? 50 : 130);
    }

    static void PaintPost(PropCanvas paper, float x, float high)
    {
        float foot = Road(x) + 18, top = foot + high;
        paper.Fill([(x - 44, foot), (x - 14, foot), (x - 14, top), (x - 44, top - 5)], Shade with { DryStart = 0 });
        paper.Fill([(x - 20, foot), (x + 30, foot), (x + 30, top), (x - 20, top)], Stone);
        if (high < 100) return; // it broke off
        paper.Fill([(x - 54, top - 6), (x - 20, top - 4), (x - 20, top + 26), (x - 48, top + 20)], Shade with { DryStart = 0 });
        paper.Fill([(x - 26, top - 4), (x + 40, top - 4), (x + 34, top + 26), (x - 24, top + 26)], Stone);
        paper.Stroke([(x - 22, top - 4, 3), (x + 38, top - 4, 3)], Cleft with { Seed = x });
    }

    /// Half a circle of stones, counted from the right, on straight walls.
    readonly record struct Arch(float Middle, float Half)
    {
        public const int Stones = 13;
        const float Thick = 62;

        /// outward: 0 at the inner end of the stone, 1 at the outer one.
        public Vector2 At(float stone, float outward = 0)
        {
            var (sin, cos) = MathF.SinCos(stone * MathF.PI / Stones);
            return new Vector2(Middle, Spring) + (Half + outward * Thick) * new Vector2(cos, sin);
        }

        /// The line below it, from one stone to another.
        public Vector2[] Below(float from, float to)
        {
            const int steps = 16;
            var line = new List<Vector2>();
            if (from == 0) line.Add(new(Middle + Half, Water));
            for (int i = 0; i <= steps; i++) line.Add(At(float.Lerp(from, to, i / (float)steps)));
            if (to == Stones) line.Add(new(Middle - Half, Water));
            return [.. line];
        }
    }
}

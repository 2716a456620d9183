namespace Vorlane.Painter;

/// A bridge of hewn stone. It comes from the right and ends over the water, where one pier still waits for the rest.
static class Bridge
{
    const float Every = 656, Middle = 716, Half = 222, Ring = 44, Spring = 120; // of its arches; they count from the whole one, which is 0

    static readonly Brush Line = Buildings.Line;
    static readonly Brush Broken = new() { Ink = 2.2f, Cover = 1, Rim = 0, Dry = .4f, Soft = .02f, Wobble = .05f, Bristle = 12 };

    public static readonly Painting[] All = [new("broken-bridge", Paint)];

    static PropCanvas Paint()
    {
        var paper = new PropCanvas(2000, 640, 10, 64);
        Hew(paper, [(At(-2, 0).X, -10), .. Arch(-2, 0, 50), (-430, 326), (-496, 348), (-478, 414), (-300, 430), (-276, 396), (-226, 402), (-168, 384),
            (-186, 330), (-122, 302), .. Arch(-1, 150, 180), (At(-1, 180).X, -10)]);
        Hew(paper, [(At(-1, 0).X, -10), .. Arch(-1, 0, 40), (262, 306), (244, 356), (170, 374), (200, 446), (112, 462), (124, 498), (330, 504),
            (560, 484), (800, 432), (1010, 358), (1010, -10), (At(0, 0).X, -10), .. Arch(0, 0, 180), (At(0, 180).X, -10)]);
        Weather(paper, -400, -200, static _ => 384);
        Weather(paper, 270, 1000, static x => Road(x) - 40);
        foreach (var (arch, from, to) in (ReadOnlySpan<(int, int, int)>)[(-2, 0, 40), (-1, 160, 180), (-1, 0, 40), (0, 0, 180)])
            PaintRing(paper, arch, from, to);
        paper.Stroke([.. Enumerable.Range(0, 9).Select(static i => (240 + i * 95f, Road(240 + i * 95f) - 44, 3f + i * 5 % 8))],
            Line with { Dry = .5f });
        for (float x = 320; x < 1000; x += 134) // the rail
        {
            paper.Stroke([(x, Road(x) - 6, 14), (x + 2, Road(x) + 78, 13)], Gates.Stone with { Seed = x });
            paper.Stroke([(x - 15, Road(x) - 4, 6), (x - 13, Road(x) + 78, 4)], Line with { Ink = 2, Seed = x });
            paper.Stroke([(x + 16, Road(x) + 50, 9), (x + 122, Road(x + 122) + 50, 8)], Line with { Ink = 1.6f, Cover = 1, Seed = x + 1 });
        }
        return paper;
    }

    static float Road(float x) => 504 - .00029f * (x - 300) * (x - 300);

    /// On the border of an arch, or so far outside it, at so many degrees from its right end.
    static (float X, float Y) At(int arch, float degrees, float beyond = 0)
    {
        var (up, aside) = MathF.SinCos(degrees * MathF.PI / 180);
        return (Middle + arch * Every + (Half + beyond) * aside, Spring + (Half + beyond) * up);
    }

    static IEnumerable<(float X, float Y)> Arch(int arch, int from, int to) =>
        Enumerable.Range(0, 10).Select(i => At(arch, from + (to - from) * i / 9f));

    /// Its front, and what is seen of its depth: dark where it broke and below its arches.
    static void Hew(PropCanvas paper, (float X, float Y)[] corners)
    {
        for (int i = 0; i < corners.Length; i++)
        {
            var (from, to) = (corners[i], corners[(i + 1) % corners.Length]);
            var along = 5 * Vector2.Normalize(new(to.X - from.X, to.Y - from.Y)); // so much further, or gaps would show
            (from, to) = ((from.X - along.X, from.Y - along.Y), (to.X + along.X, to.Y + along.Y));
            paper.Fill([from, to, (to.X - 150, to.Y + 14), (from.X - 150, from.Y + 14)],
                Broken with { Ink = along.X > 2 ? .8f : 2.2f - .2f * along.X, Seed = i }, new(.2f, 1));
        }
        paper.Fill(corners, Gates.Stone, Vector2.UnitY);
    }

    /// The stones of an arch, which hold each other up.
    static void PaintRing(PropCanvas paper, int arch, int from, int to)
    {
        const int stone = 20;
        List<Dab> line = [];
        for (int at = from; at <= to; at += stone)
        {
            var (inner, outer) = (At(arch, at, 6), At(arch, at, Ring));
            paper.Stroke([(inner.X, inner.Y, 4), (outer.X, outer.Y, 2)], Line with { Seed = at });
            line.Add((outer.X, outer.Y, 4));
        }
        paper.Stroke([.. line], Line with { Dry = .6f, Seed = arch });
    }

    /// Rain has run down from here, as far as the next arch.
    static void Weather(PropCanvas paper, float from, float to, Func<float, float> top)
    {
        const float round = Half + Ring;
        var dice = new Dice(5);
        for (float x = from; x < to; x += dice.Range(16f, 60))
        {
            float aside = Math.Min(MathF.Abs(MathF.IEEERemainder(x - Middle, Every)) / round, 1);
            float arch = aside == 1 ? 0 : Spring + round * MathF.Sqrt(1 - aside * aside) + 16;
            float low = Math.Max(arch, top(x) - dice.Range(80f, 420)), wide = dice.Range(10f, 30);
            if (top(x) > low + 20) paper.Stroke([(x, top(x), wide), (x - 3, (top(x) + low) / 2, wide), (x - 8, low, wide * .6f)],
                Gates.Damp with { Ink = dice.Range(.4f, 1.3f), DryStart = .4f, Dry = .95f, Bristle = 7, Soft = .1f, FlatStart = true, Seed = x });
        }
    }
}

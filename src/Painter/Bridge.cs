namespace Vorlane.Painter;

/// A bridge of hewn stone. It comes from the right and ends over the water, where one pier still waits for the rest.
/// Places count along its face, to the right, and up.
static class Bridge
{
    const float Every = 650, First = 300, Half = 222, Spring = 120; // its piers; half the width of an arch, and how high it begins
    const float Deep = 250, End = 1700;

    static readonly Brush Stone = new() { Ink = .08f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .05f, Bristle = 6 };
    static readonly Brush Wall = Stone with { Ink = .52f, Wobble = .03f, Bristle = 30, Contour = 1.5f, Edge = 2 };
    static readonly Brush Dark = Stone with { Ink = 2.7f, Wobble = .07f };
    static readonly Brush Line = new() { Ink = 2.2f, Rim = 0, Dry = .5f, Bristle = 3, Wobble = .25f };
    static readonly Brush Wash = new() { Ink = 1, Falls = true, Rim = 0, Soft = .06f, DryStart = .45f, Dry = .8f, Bristle = 9, Wobble = .1f };

    public static readonly Painting[] All = [new("broken-bridge", Paint)];

    static PropCanvas Paint()
    {
        var paper = new PropCanvas(1480, 700, 10, 64, 260);
        var bridge = new Turned(paper, -440, 9000, toRight: true);
        Span(bridge, paper, [(150, 318), (122, 372), (196, 398), (204, 452), (216, 470), (330, 474), (352, 424), (436, 408), (424, 352),
            (474, 318)]);
        Span(bridge, paper, [(742, 296), (694, 340), (716, 404), (632, 428), (648, 496), (790, Road(790)), (1200, Road(1200)), (End, Road(End))]);
        Border(bridge);
        Parapet(bridge);
        return paper;
    }

    static float Road(float x) => 556 - .0001f * (x - End) * (x - End);

    /// The lower border of all that spans the water.
    static float Under(float x)
    {
        float aside = MathF.Abs(x - First - Every * (MathF.Round((x - First) / Every - .5f) + .5f));
        return aside < Half ? Spring + MathF.Sqrt(Half * Half - aside * aside) : -10;
    }

    /// What stands between two breaks. top: its upper border, from the left; five corners of it are the break itself.
    static void Span(Turned bridge, PropCanvas paper, (float X, float Y)[] top)
    {
        var under = new List<(float X, float Y)>();
        var seen = top.Take(5).Reverse().ToList(); // of all inner sides those are seen that turn to the left
        for (float x = top[0].X; x < top[^1].X; x += 4)
        {
            under.Add((x, Under(x)));
            if (seen.Count > 0 && under[^1].Y >= seen[^1].Y)
            {
                if (seen.Count > 1) Deepen(bridge, paper, seen);
                seen.Clear();
            }
            seen.Add(under[^1]);
        }
        under.Reverse();
        bridge.Front().Fill([.. top, .. under], Wall);
        for (float pier = First; pier < End; pier += Every)
            if (pier > top[0].X && pier < top[^1].X) Weather(bridge.Front(), pier, Math.Max(Road(pier), top[4].Y) - 10);
    }

    /// A border of its face, carried to the far side.
    static void Deepen(Turned bridge, PropCanvas paper, List<(float X, float Y)> border)
    {
        var corners = new (float, float)[border.Count * 2];
        for (int i = 0; i < border.Count; i++)
        {
            var (near, far) = (bridge.At(border[i].X + 6, 0, border[i].Y), bridge.At(border[i].X, Deep, border[i].Y));
            (corners[i], corners[^(i + 1)]) = ((near.X, near.Y), (far.X, far.Y));
        }
        paper.Fill(corners, Dark, Vector2.UnitY);
        bridge.Front().Stroke([.. border.Select(static corner => (corner.X + 9, corner.Y, 8f))], // its face will lie on that, without a gap
            Dark with { FlatStart = true, FlatEnd = true });
    }

    /// Rain has run down a pier from so high, down some more than others, and here and there the stones of an arch stand out.
    static void Weather(TurnedWall face, float pier, float top)
    {
        var dice = new Dice((uint)pier);
        float broad = dice.Range(30f, 74), x = pier + dice.Range(-60f, -10), foot = dice.Range(20f, 170);
        face.Stroke([(x + 50, top, broad), (x, float.Lerp(top, foot, .4f), broad * 1.2f), (x - 16, foot, broad * .8f)],
            Wash with { Ink = dice.Range(.7f, 1.5f), FlatStart = true, Seed = pier });
        Ring(face, pier + Every / 2, dice.Range(3, 9));
        for (float y = 60; y < top - 60; y += dice.Range(56f, 150))
        {
            float from = pier + dice.Range(-90f, 60), length = dice.Range(50f, 170);
            face.Stroke([(from, y, 1), (from + length * .3f, y + 2, 4), (from + length, y, 1)], Line with { Falls = true, Seed = y });
        }
    }

    /// The stones that hold each other up, as far as they are seen.
    static void Ring(TurnedWall face, float arch, int stones)
    {
        const float broad = 36;
        var border = new Dab[stones + 1];
        for (int i = 0; i <= stones; i++)
        {
            var (up, aside) = MathF.SinCos(MathF.PI - i * .25f);
            border[i] = (arch + aside * (Half + broad), Spring + up * (Half + broad), 1 + 13f * (stones - i) / stones);
            if (i % 3 == 1) continue;
            face.Stroke([(arch + aside * (Half + 4), Spring + up * (Half + 4), 5), border[i] with { Half = 2 }],
                Line with { Falls = true, Seed = i });
        }
        face.Stroke(border, Line with { Ink = 1.8f, Falls = true, Dry = .6f, Seed = arch });
    }

    /// Its road reaches over its face, and below that it is dark.
    static void Border(Turned bridge)
    {
        var face = bridge.Front(-14);
        Dab At(float x, float down, float half) => (x, Road(x) - down, half);
        face.Stroke([At(700, 26, 30), At(900, 30, 22), At(1300, 26, 15), At(1800, 22, 5)], Dark with { Cover = 0, Dry = .8f, Bristle = 5 });
        face.Stroke([At(690, 0, 12), At(1100, 0, 13), At(1600, 0, 12), At(End, 0, 12)], Stone);
        face.Stroke([At(690, 13, 5), At(900, 13, 8), At(1500, 13, 4), At(2000, 13, 1)], Line);
    }

    /// Some posts lean, and of the rail the first pieces are gone.
    static void Parapet(Turned bridge)
    {
        var face = bridge.Front(10);
        foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(985, 1345), (1345, End)])
            foreach (var (up, half) in (ReadOnlySpan<(float, float)>)[(74, 11), (34, 6)])
            {
                face.Stroke([(from, Road(from) + up, half), (to, Road(to) + up, half)], Stone with { Seed = from });
                face.Stroke([(from, Road(from) + up - half, 5), (to, Road(to) + up - half, 2)], Line with { Seed = to + up });
            }
        foreach (var (x, high, lean) in (ReadOnlySpan<(float, float, float)>)[(812, 70, -16), (985, 116, 5), (1150, 120, 0), (1345, 112, -3),
            (1540, 122, 2)])
        {
            float road = Road(x);
            face.Stroke([(x - 7, road - 4, 17), (x - 7 + lean, road + high, 15)], Dark with { FlatStart = true, FlatEnd = true, Seed = x });
            face.Stroke([(x + 6, road, 11), (x + 6 + lean, road + high + 4, 11)], Stone with { FlatStart = true, FlatEnd = true, Seed = x });
        }
    }
}

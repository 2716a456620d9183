namespace Vorlane.Painter;

/// <summary>Paints things of the underworld: what grows beside the way of the dead, what carries them, and the furniture of their palace.</summary>
static class Underworld
{
    static readonly Brush Wood = new() { Ink = 1.5f, Cover = 1, Rim = .6f, Soft = .03f, Wobble = .03f,
        FlatStart = true, FlatEnd = true, Bristle = 9 };
    static readonly Brush Paper = new() { Ink = .07f, Cover = 1, Contour = 1.3f, Soft = .03f, Wobble = .03f, FlatStart = true, FlatEnd = true };
    static readonly Brush Bare = new() { Ink = .08f, Cover = 1, Rim = 0, Soft = .03f, Wobble = .05f, FlatStart = true, FlatEnd = true, Bristle = 6 };
    static readonly Brush Line = new() { Ink = 1.6f, Dry = .2f, Wobble = .2f };
    static readonly Brush Red = new() { Ink = 1.4f, Pigment = "red", Cover = 1, Wobble = .06f, Soft = .05f };

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static IEnumerable<Painting> All =>
    [
        new("lily-1", static () => Lilies(1)), new("lily-2", static () => Lilies(2)), new("lily-3", static () => Lilies(3)),
        new("offering-1", Incense), new("offering-2", Candles), new("offering-3", PaperMoney),
        new("ferry", Ferry),
        new("white-lantern", WhiteLantern), new("white-lantern-2", RoundLantern), new("white-lantern-3", TornLantern),
        new("lacquer-column", static () => LacquerColumn(Born, Not, UpTo, Others)),
        new("lacquer-column-2", static () => LacquerColumn(Dead, Not, UpTo, Oneself)),
        new("soul-tablets", SoulTablets),
    ];

    static WorldCanvas Incense()
    {
        var paper = new WorldCanvas(130, 160, 20, 90);
        foreach (float lean in (ReadOnlySpan<float>)[-13, 1, 15])
        {
            paper.Stroke([(lean * .4f, 24, 1.6f), (lean, 88, 1.4f)], Line with { Dry = 0, Seed = lean });
            paper.Stroke([(lean, 88, 2.6f), (lean, 93, 2.6f)], new() { Ink = 2, Pigment = "red" });
        }
        paper.Stroke([(1, 98, 1), (9, 118, 2.4f), (-4, 138, 2.6f), (6, 156, .6f)], new() { Ink = .3f, Soft = .6f });
        paper.Fill([(-34, 28), (34, 28), (24, -6), (-24, -6)], new() { Ink = 1.2f, Cover = 1, Contour = 1.4f, Lit = .5f });
        return paper;
    }

    static WorldCanvas Candles()
    {
        var paper = new WorldCanvas(130, 90, 20, 90);
        paper.Stroke([(-44, -4, 5), (0, -7, 7), (44, -4, 5)], Line with { Ink = 1.4f });
        foreach (var (x, high) in (ReadOnlySpan<(float, float)>)[(-22, 48), (8, 30), (30, 17)])
        {
            paper.Stroke([(x, 0, 8), (x, high, 7)], new() { Ink = .04f, Cover = 1, Contour = 1.2f, FlatEnd = true, Seed = x });
            paper.Stroke([(x, high + 5, 3), (x + 1, high + 14, 4), (x, high + 27, .6f)], new() { Ink = 1.7f, Pigment = "red", Soft = .5f });
        }
        return paper;
    }

    /// <summary>Slips of paper money for the dead, on the ashes of others.</summary>
    static WorldCanvas PaperMoney()
    {
        var paper = new WorldCanvas(170, 60, 20, 90);
        paper.Stroke([(-60, -4, 4), (-14, 6, 12), (30, 4, 10), (66, -4, 2)], new() { Ink = 1.3f, Dry = .4f, Bristle = 6 });
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-46, 4), (22, 10), (-12, 18), (54, 0)])
        {
            paper.Stroke([(x - 6, y, 8), (x + 6, y + 1, 8)], new() { Ink = .03f, Cover = 1, Contour = 1.1f, Seed = x });
            paper.Stroke([(x - 1, y, 2.4f), (x + 1, y, 2.4f)], Line with { Dry = 0 });
        }
        return paper;
    }

    /// <summary>A lantern on a cord as long as the hall is high. The origin is the lower end of its paper.</summary>
    static WorldCanvas WhiteLantern()
    {
        var paper = new WorldCanvas(260, 1500, 130, 40);
        paper.Stroke([(0, 1490, 2.4f), (2, 800, 2), (0, 190, 2.4f)], Line with { Dry = 0 });
        paper.Stroke([(0, 8, 50), (0, 60, 74), (0, 120, 74), (0, 172, 50)], Paper);
        for (int i = 0; i < 5; i++)
            paper.Stroke([(-70 + Math.Abs(i - 2) * 8, 32 + i * 29, 1), (0, 25 + i * 29, 1.8f), (70 - Math.Abs(i - 2) * 8, 32 + i * 29, 1)],
                Line with { Ink = .5f });
        paper.Stroke([(-34, 182, 7), (34, 182, 7)], Wood);
        paper.Stroke([(-34, 0, 7), (34, 0, 7)], Wood);
        Offering(paper);
        for (int side = -1; side <= 1; side++)
            paper.Stroke([(side * 20, -6, 3), (side * 22, -60, 4), (side * 17, -118 + Math.Abs(side) * 24, 1)],
                Line with { Ink = .3f, Dry = .5f, Cover = .6f, Seed = side });
        return paper;
    }

    /// <summary>A round lantern without a name on it.</summary>
    static WorldCanvas RoundLantern()
    {
        var paper = new WorldCanvas(170, 1500, 60, 62);
        paper.Stroke([(0, 1490, 2.4f), (-2, 800, 2), (0, 140, 2.4f)], Line with { Dry = 0 });
        paper.Stroke([(0, 10, 34), (0, 40, 64), (0, 72, 72), (0, 104, 64), (0, 134, 34)], Paper);
        foreach (float side in (ReadOnlySpan<float>)[-1, -.4f, .4f, 1])
            paper.Stroke([(side * 24, 134, 1), (side * 56, 72, 1.8f), (side * 24, 10, 1)], Line with { Ink = .9f, Seed = side });
        foreach (float y in (ReadOnlySpan<float>)[6, 138]) paper.Stroke([(-26, y, 6), (26, y, 6)], Wood);
        paper.Stroke([(0, -2, 5), (2, -16, 2), (-2, -34, 4), (1, -56, 1)], Line with { Ink = 1.2f, Dry = .4f });
        return paper;
    }

    /// <summary>A long, narrow lantern. Rain has taken a corner of its paper, and the light with it.</summary>
    static WorldCanvas TornLantern()
    {
        var paper = new WorldCanvas(200, 1500, 130, 40);
        paper.Stroke([(0, 1490, 2.4f), (3, 800, 2), (0, 250, 2.4f)], Line with { Dry = 0 });
        paper.Stroke([(0, 8, 44), (0, 236, 44)], Paper);
        paper.Stroke([(34, 12, 9), (30, 44, 12), (37, 70, 6), (42, 96, 1)],
            new() { Ink = 1.5f, InkEnd = 1.1f, Cover = 1, Wobble = .3f, FlatStart = true });
        paper.Row(7, [(-44, 20, 1.4f), (44, 20, 1.4f)], [(-44, 224, 1.4f), (44, 224, 1.4f)], Line with { Ink = .6f });
        foreach (float y in (ReadOnlySpan<float>)[2, 242]) paper.Stroke([(-50, y, 7), (50, y, 7)], Wood);
        paper.Stroke([(-16, -6, 3), (-20, -60, 4), (-10, -112, 1)], Line with { Ink = .3f, Dry = .5f, Cover = .6f });
        return paper;
    }

    /// <summary>Writes 奠, "offering", which stands on lanterns for the dead.</summary>
    static void Offering(WorldCanvas paper)
    {
        void Write(params Dab[] stroke) => paper.Stroke(stroke, Line with { Ink = 1.8f, Dry = 0 });
        Write((-15, 158, 2), (-8, 147, 3));
        Write((15, 158, 3), (8, 147, 2));
        Write((-30, 140, 2.6f), (30, 142, 3));
        Write((-22, 126, 2.4f), (22, 127, 2.4f), (21, 92, 2.4f));
        Write((-22, 126, 2.4f), (-21, 92, 2.4f));
        Write((-7, 140, 2), (-9, 112, 1.6f));
        Write((7, 140, 2), (8, 112, 1.6f));
        Write((-20, 94, 2.2f), (20, 94, 2.2f));
        Write((-36, 76, 3), (36, 79, 3.4f));
        Write((0, 88, 3), (-8, 62, 3), (-32, 38, 1));
        Write((3, 76, 2), (14, 54, 3.4f), (35, 38, 4.4f));
    }

    // The strokes of the characters in 生不由人，死不由己: nobody chose to be born, nobody chooses to die.
    static readonly (float X, float Y)[][] Born = [[(-12, 28), (-24, 6)], [(-17, 13), (20, 14)], [(0, 30), (0, -24)],
        [(-15, -5), (16, -4)], [(-26, -26), (27, -24)]];
    static readonly (float X, float Y)[][] Not = [[(-25, 25), (26, 27)], [(3, 24), (-7, 5), (-27, -13)], [(0, 9), (0, -30)], [(7, 7), (25, -9)]];
    static readonly (float X, float Y)[][] UpTo = [[(-20, 14), (-20, -27)], [(-20, 14), (20, 15)], [(20, 15), (20, -27)], [(0, 30), (0, -24)],
        [(-20, -6), (20, -6)], [(-20, -25), (20, -25)]];
    static readonly (float X, float Y)[][] Others = [[(1, 28), (-5, 2), (-27, -28)], [(0, 6), (10, -12), (28, -28)]];
    static readonly (float X, float Y)[][] Dead = [[(-26, 26), (27, 27)], [(-7, 26), (-13, 9), (-27, -7)], [(-13, 10), (1, 10)],
        [(1, 10), (-5, -11), (-23, -29)], [(-15, 0), (-7, -8)], [(23, 13), (8, 3)], [(8, 18), (8, -22)], [(8, -22), (17, -27), (27, -23)],
        [(27, -23), (27, -12)]];
    static readonly (float X, float Y)[][] Oneself = [[(-18, 24), (18, 25)], [(18, 25), (18, 3)], [(-18, 3), (18, 3)], [(-18, 3), (-18, -21)],
        [(-18, -21), (-8, -27), (22, -25)], [(22, -25), (25, -12)]];

    static void Write(WorldCanvas paper, (float X, float Y)[] stroke, float x, float y, float size)
    {
        var line = new Dab[stroke.Length];
        for (int i = 0; i < stroke.Length; i++) line[i] = (x + stroke[i].X * size, y + stroke[i].Y * size, 4.4f - i * .6f);
        paper.Stroke(line, Line with { Ink = 2, Dry = 0, Seed = stroke[0].X + y });
    }

    /// <summary>A lacquered column, higher than the screen, with one half of a saying on it. The other half hangs on the next column.</summary>
    static WorldCanvas LacquerColumn(params (float X, float Y)[][][] words)
    {
        var paper = new WorldCanvas(280, 1900, 30, 52);
        paper.Stroke([(0, 60, 62), (0, 1000, 56), (0, 1960, 56)], Wood with { Ink = .3f, Rim = 0, Contour = 1.2f });
        paper.Stroke([(-14, 60, 48), (-18, 1000, 38), (-12, 1960, 44)], Wood with { Ink = 1.9f, Rim = 0, Wobble = .06f, Bristle = 6 }); // wet lacquer
        paper.Stroke([(22, 1960, 34), (16, 1000, 40), (22, 60, 34)],
            Wood with { Ink = 1.6f, Cover = 0, Rim = 0, DryStart = .45f, Dry = .75f, Bristle = 7 });
        paper.Stroke([(0, -14, 120), (0, 26, 112)], Wood with { Ink = .8f, Contour = 1 });
        paper.Stroke([(0, 26, 86), (0, 84, 74)], Wood with { Ink = .6f, Contour = 1 });
        paper.Stroke([(0, 470, 44), (0, 1160, 44)], Red with { Ink = 1.25f, FlatStart = true, FlatEnd = true, Bristle = 8 });
        for (int i = 0; i < words.Length; i++)
            foreach (var stroke in words[i]) Write(paper, stroke, 0, 1070 - i * 170, 1.3f);
        return paper;
    }

    /// <summary>
    /// Tablets for the dead on three shelves, as families put them up: wide and narrow ones, some under a roof, some leaning, and a
    /// candle here and there.
    /// </summary>
    static WorldCanvas SoulTablets()
    {
        var (random, paper) = (new RandomSource(47), new WorldCanvas(900, 560, 20, 44));
        for (int row = 2; row >= 0; row--)
        {
            float foot = 60 + row * 95, half = 400 - row * 50;
            paper.Fill([(-half, foot - 60), (-half, foot - 6), (-half + 34, foot + 26), (half - 34, foot + 26), (half, foot - 6), (half, foot - 60)],
                Bare with { Ink = .25f, Seed = row });
            paper.Sweep([(-half - 40, foot - 38, 32), (random.Range(-200f, 200), foot - 40, 33), (half + 40, foot - 37, 31)],
                new(1.3f, .65f, row > 0 ? -.1f : -.8f, row, Ink: 1.3f)); // dust has taken the foot of the lowest one
            for (float x = -half + random.Range(30f, 60); x < half - 60;)
            {
                float width = random.Range(19f, 33);
                if (random.Chance(.16f)) Candle(paper, x, foot + 4, random.Range(20f, 56));
                else SoulTablet(paper, random, x, foot + 8, width, row);
                x += 2 * width + random.Range(6f, 34);
            }
        }
        return paper;
    }

    /// <summary>Paints a tablet in one pull of the brush, from its head down to its foot, where the brush runs dry.</summary>
    static void SoulTablet(WorldCanvas paper, RandomSource random, float x, float foot, float half, int row)
    {
        float height = random.Range(92f, 166), top = x + (random.Chance(.22f) ? random.Range(-26f, 26) : random.Range(-4f, 4)); // some lean
        float shoulder = float.Lerp(x, top, .8f), eaves = foot + height * .8f, ridge = foot + height * 1.06f;
        paper.Stroke([(x, foot, half), (shoulder, eaves, half * .94f), (top, foot + height, half * .45f)],
            Bare with { Ink = 1.1f, FlatEnd = false, Seed = x });
        paper.Sweep([(top, foot + height, half * .6f), (shoulder, eaves, half * 1.1f), (x, foot + half, half * 1.1f)],
            new(1.5f, .6f, .25f, x, Ink: 1.8f));
        if (random.Chance(.35f))
            paper.Stroke([(top - half * 1.3f, eaves, 3), (top, ridge, 14), (top + half * 1.3f, eaves, 3)], Line with { Cover = 1 });
        var label = row == 0 && random.Chance(.2f) ? Red : Bare with { Ink = .6f };
        paper.Stroke([(x, foot + 14, half * .5f), (float.Lerp(x, top, .76f), foot + height * .76f, half * .48f)],
            label with { FlatStart = true, FlatEnd = true });
        for (float part = .68f; part > .2f; part -= .13f) // a name, too small to be read
        {
            float at = float.Lerp(x, top, part), y = foot + height * part;
            paper.Stroke([(at - half * .26f, y + random.Range(-4f, 4), 2), (at + half * .26f, y, 2.6f)], Line with { Ink = 1.8f, Seed = at });
            paper.Stroke([(at + random.Range(-5f, 5), y + 4, 2.2f), (at + random.Range(-5f, 5), y - 5, 1.6f)], Line with { Ink = 1.8f, Seed = y });
        }
    }

    static void Candle(WorldCanvas paper, float x, float foot, float height)
    {
        paper.Stroke([(x, foot, 9), (x, foot + height, 8)], Bare with { Seed = x });
        float wick = foot + height;
        paper.Stroke([(x, wick + 6, 4), (x + 1, wick + 16, 5), (x, wick + 32, .6f)], new() { Ink = 1.7f, Pigment = "red", Soft = .5f });
    }

    /// <summary>Spider lilies, which bloom without a leaf: thin petals that roll back, and threads that reach far beyond them.</summary>
    static WorldCanvas Lilies(int seed)
    {
        var random = new RandomSource((uint)seed * 97);
        var paper = new WorldCanvas(300, 240);
        paper.Canvas.Red = new(.72f, .47f, .42f); // the colour of dust, so that swords and threats in front of them stand out
        for (int i = 0; i < 2 + seed; i++)
        {
            float foot = random.Range(-70f, 70), height = random.Range(90f, 175), x = foot + random.Range(-22f, 22);
            paper.Stroke([(foot, -8, 2.6f), (foot + (x - foot) * .3f, height * .5f, 2.2f), (x, height, 2)],
                Line with { Ink = .7f, Seed = i });
            for (int petal = 0; petal < 7; petal++)
            {
                float angle = MathF.PI * (.04f + petal / 6f * .92f), length = random.Range(26f, 38);
                var (across, up) = (MathF.Cos(angle), MathF.Sin(angle));
                paper.Stroke([(x, height, .8f), (x + across * length * .9f, height + up * length * .9f, .9f),
                    (x + across * length * 2, height + up * length * 1.3f + 16, .7f)], Red with { Ink = 1.1f, Cover = 0, Seed = petal });
                paper.Stroke([(x, height, 1.6f), (x + across * length * .7f, height + up * length, 2.6f),
                    (x + across * length * 1.35f, height + up * length * .75f, 2),
                        (x + across * length * 1.15f, height + up * length * .2f - 6, .6f)],
                    Red with { Ink = random.Range(1.2f, 1.8f), Dry = .2f, Seed = petal + i });
            }
        }
        return paper;
    }

    /// <summary>A long boat with a lantern at its bow, and nobody to be seen at the oar. The origin is on its deck.</summary>
    static WorldCanvas Ferry()
    {
        var paper = new WorldCanvas(1500, 560, 170, 50);
        paper.Stroke([(560, 0, 6), (600, 240, 5), (590, 430, 4), (520, 470, 3), (470, 440, 2)],
            Wood with { Ink = 1.7f, FlatStart = false, FlatEnd = false });
        paper.Stroke([(470, 440, 1.6f), (470, 405, 1.6f)], Line);
        paper.Stroke([(470, 400, 18), (470, 372, 27), (470, 334, 27), (470, 306, 18)], Paper with { Ink = .12f });
        for (int i = 0; i < 3; i++)
            paper.Stroke([(446, 330 + i * 22, 1), (470, 326 + i * 22, 1.8f), (494, 330 + i * 22, 1)], Line with { Ink = .6f });
        paper.Stroke([(454, 402, 4), (486, 402, 4)], Wood);
        paper.Stroke([(470, 304, 2), (472, 262, 2)], Red);
        paper.Stroke([(-720, 96, 10), (-620, 18, 34), (-380, -34, 52), (0, -48, 60), (380, -34, 52), (620, 18, 34), (720, 104, 9)],
            Wood with { Ink = 1.35f, FlatStart = false, FlatEnd = false, Contour = -.7f, Bristle = 13 });
        paper.Lift([(-640, 26, 1), (-300, -24, 3), (0, -36, 3.4f), (300, -24, 3), (640, 30, 1)], .5f);
        paper.Lift([(-560, -14, 1), (-260, -58, 2.4f), (0, -68, 3), (260, -58, 2.4f), (560, -14, 1)], .5f);
        paper.Fill([(-610, 24), (610, 24), (520, -12), (0, -30), (-520, -12)], Paper with { Ink = .16f }); // its deck, seen from above
        for (float x = -480; x < 500; x += 120)
            paper.Stroke([(x, 22, 1.6f), (x * .97f, -20 + Math.Abs(x) * .02f, 2.4f)], Line with { Ink = 1.6f, Seed = x });
        paper.Stroke([(-640, 30, 3), (-520, -12, 7), (0, -30, 9), (520, -12, 7), (640, 30, 3)], Line with { Ink = 4, Cover = 1 });
        paper.Stroke([(-700, 88, 6), (-682, 74, 8)], Red);
        paper.Stroke([(700, 94, 6), (682, 78, 8)], Red);
        return paper;
    }
}

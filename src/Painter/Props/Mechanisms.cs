namespace Vorlane.Painter;

/// <summary>
/// Paints ground that moves, falls or rises, and other mechanisms of the levels. Ground has its origin on the surface that figures walk
/// on.
/// </summary>
static class Mechanisms
{
    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All =
    [
        new("loose-1", () => Loose(1, 104, 58, -24, -134)),
        new("loose-2", () => Loose(4, 84, -46, 36, -96)),
        new("loose-3", () => Loose(8, 110, 12, -52, -176)),
        new("loose-4", () => Loose(11, 90, -20, 8, -112)),
        new("loose-5", () => Loose(15, 108, 74, 54, -150)),
        new("platform", Platform),
        new("core", Core),
        new("sky-ring", SkyRing),
        new("stepping-stone", SteppingStone),
        new("knot", Knot),
        new("firewood", Firewood),
        new("bridge-board", Board),
        new("bridge-post", Post),
        new("bridge-rope", Rope),
    ];

    /// <summary>
    /// Paints the surface that figures walk on: a pale floor seen from above, with a black edge in front.
    /// <paramref name="halfWidth"/>: half the floor's width, in hundredths of a world unit. <paramref name="ink"/>: the density of the
    /// floor's ink. <paramref name="seed"/>: selects the random pattern.
    /// </summary>
    public static void Floor(WorldCanvas paper, float halfWidth, float seed, float ink = .1f)
    {
        var random = new RandomSource((uint)seed * 7 + 1);
        var stone = new Brush { Ink = ink, InkEnd = ink + .06f, Cover = 1, Rim = 0, Soft = .02f, Wobble = .04f, Bristle = 5, Seed = seed };
        paper.Fill([(14 - halfWidth, 13), (halfWidth * .3f, 16), (halfWidth - 6, 14), (halfWidth, -34), (halfWidth * .1f, -38),
            (-halfWidth, -36)], stone);
        foreach (float y in (ReadOnlySpan<float>)[9, -6, -24])
        {
            float from = random.Range(-.95f, -.2f) * halfWidth;
            paper.Sweep([(from, y, .5f), (from + halfWidth * .4f, y + 1, 6), (from + halfWidth * random.Range(.9f, 1.7f), y - 1, 4)],
                new(random.Range(.6f, .9f), .1f, .2f, y + seed, Ink: .45f));
        }
        Span<Dab> edge = stackalloc Dab[7]; // its width varies
        for (int i = 0; i < edge.Length; i++)
        {
            float thick = i % 6 == 0 ? 2 : random.Range(2f, 9.5f);
            edge[i] = ((i / 3f - 1) * halfWidth, -34 - thick, thick);
        }
        paper.Stroke(edge, new() { Ink = 4, Cover = 1, Rim = 0, Dry = .25f, Wobble = .15f, Seed = seed + 5 });
    }

    /// <summary>
    /// A slab that has come loose, with rock below it that hangs in blunt columns. <paramref name="crack"/> is the x at which it will
    /// break. <paramref name="tipX"/> and <paramref name="tipY"/> are the end of the longest column.
    /// </summary>
    static WorldCanvas Loose(float seed, float half, float crack, float tipX, float tipY)
    {
        const int columns = 4;
        var paper = new WorldCanvas(250, 30, 260);
        var random = new RandomSource((uint)seed + 3);
        float left = 10 - half;
        for (int i = 0; i < columns; i++)
        {
            float right = i == columns - 1 ? half - 8 : left + random.Range(.3f, .7f) * (half - 8 - left);
            float middle = (left + right) / 2, broad = (right - left) / 2;
            float low = MathF.Min(tipY * random.Range(.8f, 1) * (1 - .4f * MathF.Abs(middle - tipX) / half), -78);
            paper.Fill([(left - 2, -36), (right + 2, -36), (right, low * .85f), (right - broad * .5f, low), (middle, low * .93f),
                (left + 4, low * .98f)],
                new Brush { Ink = .45f, Cover = 1, Rim = 0, Soft = .03f, Wobble = .12f, Bristle = 5, Seed = seed + i }, Vector2.UnitY);
            paper.Sweep([(middle - broad * .3f, -38, broad * .8f), (middle - broad * .4f, low, broad * .6f)],
                new(1.2f, .2f, .5f, seed + i)); // away from the light
            left = right;
        }
        paper.Sweep([(-half, -46, 12), (tipX, -52, 17), (half, -44, 7)], new(1.3f, .6f, 0, seed)); // the floor's shade
        Floor(paper, half, seed, .26f);
        paper.Stroke([(crack, 14, 1), (crack * .8f + 9, -2, 3.2f), (crack * .8f - 3, -16, 1.6f), (crack * .7f + 4, -38, 4.5f)],
            new() { Ink = 2.2f, Dry = .2f, Seed = seed + 2 });
        return paper;
    }

    /// <summary>A platform of carved stone with a vein of jade, which the hero can call.</summary>
    static WorldCanvas Platform()
    {
        var paper = new WorldCanvas(640, 20, 190);
        paper.Fill([(-290, -38), (290, -38), (262, -92), (60, -104), (-250, -94)],
            new() { Ink = .8f, InkEnd = 1.1f, Cover = 1, Rim = .4f, Soft = .03f, Wobble = .05f, Bristle = 5, Seed = 3 });
        paper.Stroke([(-262, -68, 5), (-90, -73, 7), (80, -68, 6), (262, -69, 5)], new() { Ink = 1.8f, Pigment = "jade", Cover = 1 });
        Floor(paper, 300, 2);
        foreach (float x in (ReadOnlySpan<float>)[-100, 96]) paper.Stroke([(x, 12, 1.6f), (x * 1.08f, -36, 2.2f)], new() { Ink = 1.6f, Seed = x });
        return paper;
    }

    /// <summary>A ring in the empty air: one stroke of the brush, which ends where its ink does.</summary>
    static WorldCanvas SkyRing()
    {
        const int parts = 22;
        var paper = new WorldCanvas(640, 320, 320, 80);
        var ring = new Dab[parts];
        for (int i = 0; i < parts; i++)
        {
            var (sin, cos) = MathF.SinCos(-i * MathF.Tau / (parts + 1) - 1.9f);
            float far = 238 + 10 * MathF.Sin(i * .9f);
            ring[i] = (cos * far, sin * far, (30 - i * .9f + 5 * MathF.Sin(i * .7f)) * Math.Min(1, .25f + i * .3f));
        }
        paper.Stroke(ring, new() { Ink = 1.6f, InkEnd = 1, Dry = .8f, Tail = .4f, Bristle = 8, Rim = .4f, Soft = .05f, Wobble = .05f, Seed = 6 });
        return paper;
    }

    /// <summary>A ring of stone round a seal. As long as it hangs there, something stays closed.</summary>
    static WorldCanvas Core()
    {
        var paper = new WorldCanvas(240, 125, 125, 64);
        var ring = new Dab[13];
        for (int i = 0; i < 13; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 6 + .3f);
            ring[i] = (cos * 84, sin * 84, 15 + 5 * MathF.Sin(i * 2.1f));
        }
        paper.Stroke(ring, new() { Ink = 1.2f, Cover = 1, Rim = .9f, Soft = .06f, Wobble = .12f, Dry = .15f, Seed = 3 });
        paper.Stroke([(0, 38, 36), (0, -38, 36)],
            new() { Ink = 1.6f, Cover = 1, FlatStart = true, FlatEnd = true, Wobble = .12f, Soft = .05f });
        paper.Lift([(-20, 24, 4), (20, 24, 4)], .3f);
        paper.Lift([(-20, 0, 4), (20, 2, 4)], .3f);
        paper.Lift([(-20, -24, 4), (20, -24, 4)], .3f);
        paper.Lift([(0, 26, 4), (0, -26, 4)], .3f);
        foreach (float x in (ReadOnlySpan<float>)[-60, 60])
            paper.Stroke([(x, -62, 3), (x * 1.05f, -104, 1)], new() { Ink = 1.4f, Dry = .5f, Seed = x });
        return paper;
    }

    /// <summary>A ring of jade in a red cord. When it breaks, what hangs from it falls.</summary>
    static WorldCanvas Knot()
    {
        var paper = new WorldCanvas(150, 100, 100, 80);
        var ring = new Dab[13];
        for (int i = 0; i < 13; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            ring[i] = (cos * 44, sin * 44, 13);
        }
        paper.Stroke([(0, 44, 4), (0, 92, 3)], new() { Ink = 1.6f, Pigment = "red" });
        paper.Stroke([(0, -44, 4), (0, -92, 3)], new() { Ink = 1.6f, Pigment = "red" });
        paper.Stroke(ring, new() { Ink = 1.1f, Pigment = "jade", Cover = 1, Rim = .9f, Soft = .08f, Wobble = .06f });
        paper.Lift([(-34, 22, 2), (-22, 36, 3)], .3f);
        foreach (float y in (ReadOnlySpan<float>)[-46, 46])
            paper.Stroke([(-17, y, 6), (0, y + 5, 8), (17, y, 6)], new() { Ink = 1.7f, Pigment = "red", Cover = 1, Seed = y });
        return paper;
    }

    /// <summary>A column that ends in the mist, with room for one person.</summary>
    static WorldCanvas SteppingStone()
    {
        var paper = new WorldCanvas(400, 20, 620, 44);
        paper.Stroke([(0, 0, 150), (6, -60, 132), (-8, -260, 96), (4, -480, 84), (0, -600, 80)],
            new() { Ink = .5f, InkEnd = .02f, Cover = .9f, Rim = .7f, Soft = .04f, Wobble = .04f, Bristle = 8, Tail = .9f,
                Dry = .4f, FlatStart = true, Seed = 6 });
        paper.Stroke([(-70, -30, 5), (-56, -140, 7), (-64, -300, 1)], new() { Ink = 1.2f, Dry = .6f, Seed = 1 });
        paper.Stroke([(60, -20, 4), (70, -90, 6), (50, -210, 1)], new() { Ink = 1.1f, Dry = .7f, Seed = 2 });
        Floor(paper, 158, 6);
        paper.Stroke([(-112, -62, 5), (0, -68, 7), (112, -62, 5)], new() { Ink = 1.8f, Pigment = "jade", Cover = 1 });
        return paper;
    }

    /// <summary>Wood that is laid for a fire, on the ashes of an old one and with stones round it.</summary>
    static WorldCanvas Firewood()
    {
        var paper = new WorldCanvas(300, 60, 30);
        paper.Stroke([(-140, -12, 4), (-20, -10, 15), (140, -12, 6)], new() { Ink = .7f, Dry = .55f, DryStart = .3f, Bristle = 5, Seed = 2 }); // ash
        HearthStone(-64, 8, 16);
        HearthStone(70, 8, 20);
        paper.Stroke([(-74, 0, 9), (0, 16, 9), (66, 28, 7)], new() { Ink = 1.9f, Cover = 1, Dry = .1f });
        paper.Stroke([(74, 0, 9), (0, 14, 9), (-62, 30, 7)], new() { Ink = 1.9f, Cover = 1, Dry = .1f, Seed = 2 });
        paper.Stroke([(-20, 2, 8), (6, 34, 6)], new() { Ink = 1.7f, Cover = 1, Seed = 3 });
        HearthStone(-104, -6, 30);
        HearthStone(-34, -12, 18);
        HearthStone(98, -8, 34);
        return paper;

        void HearthStone(float x, float y, float half) // bare above, and black where it lies
        {
            float high = half * .55f;
            paper.Fill([(x - half, y), (x - half * .75f, y + high * .8f), (x - half * .1f, y + high), (x + half * .65f, y + high * .75f),
                (x + half, y), (x + half * .8f, y - high * .6f), (x - half * .7f, y - high * .65f)],
                new() { Ink = .25f, Cover = 1, Rim = 0, Soft = .04f, Wobble = .1f, Bristle = 4, Seed = x });
            paper.Stroke([(x - half * .8f, y - high * .1f, high * .25f), (x - half * .3f, y - high * .45f, high * .4f),
                (x + half * .8f, y - high * .5f, high * .2f)], new() { Ink = 2.2f, Cover = 1, Dry = .35f, Bristle = 5, Seed = x });
        }
    }

    static WorldCanvas Board()
    {
        var paper = new WorldCanvas(250, 20, 60);
        var wood = new Brush { Cover = 1, Rim = 0, Soft = .01f, Wobble = .01f, Bristle = .5f };
        paper.Fill([(-122, 11), (122, 11), (122, -32), (-122, -32)], wood with { Ink = 1.8f }); // the shade between the planks
        for (int i = 0; i < 5; i++)
        {
            float x = -98 + i * 49;
            paper.Fill([(x - 21, 12), (x + 22, 13), (x + 22, -30), (x - 22, -30)], wood with { Ink = .22f + i * 2 % 5 * .06f, Seed = i });
            paper.Stroke([(x - 6 + i * 3, 8, 1), (x - 4 + i * 2, -12, 2), (x - 5 + i * 3, -28, 1)], new() { Ink = .8f, Dry = .5f, Seed = i });
        }
        paper.Stroke([(-124, -33, 6), (0, -35, 7), (124, -33, 6)], new() { Ink = 4, Cover = 1, Rim = 0, FlatStart = true, FlatEnd = true });
        return paper;
    }

    static WorldCanvas Post()
    {
        var paper = new WorldCanvas(40, 130, 50);
        paper.Stroke([(0, -36, 5), (1, 40, 5.5f), (-1, 112, 5)], new() { Ink = 1.7f, Cover = 1, Dry = .2f });
        paper.Stroke([(-7, 96, 4), (7, 99, 4)], new() { Ink = 1.6f, Pigment = "jade" });
        return paper;
    }

    static WorldCanvas Rope()
    {
        var paper = new WorldCanvas(250, 110, 4);
        paper.Stroke([(-120, 98, 3), (-50, 76, 3), (0, 70, 3.2f), (50, 76, 3), (120, 98, 3)], new() { Ink = 1.5f, Dry = .35f, DryStart = .2f });
        paper.Stroke([(-44, 74, 1.4f), (-42, 4, 1.4f)], new() { Ink = 1.2f, Dry = .5f });
        paper.Stroke([(42, 75, 1.4f), (44, 4, 1.4f)], new() { Ink = 1.2f, Dry = .5f });
        return paper;
    }
}

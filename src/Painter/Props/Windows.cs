namespace Vorlane.Painter;

/// <summary>Paints two round windows for walls.</summary>
static class Windows
{
    static readonly Brush Frame = new() { Ink = 1.3f };
    static readonly Brush Bar = new() { Ink = 1 };

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All = [new("moon-window", MoonWindow), new("coin-window", CoinWindow)];

    /// <summary>A round window, with the bough of a plum tree before its light.</summary>
    static WorldCanvas MoonWindow()
    {
        const float radius = 420, middle = 490;
        var paper = new WorldCanvas(980, 1000, 20, 44);
        Trees.Limb(paper, new RandomSource(11), new(-396, 350), .05f, 590, 30, 2, 1, targetAngle: .35f);
        PaintRing(paper, middle, radius, 21);
        return paper;
    }

    /// <summary>A window in the shape of a coin, as given to the dead, for a wall with light behind it.</summary>
    static WorldCanvas CoinWindow()
    {
        const float radius = 430, middle = 490, hole = 150;
        var paper = new WorldCanvas(980, 1000, 20, 40);
        foreach (float x in (ReadOnlySpan<float>)[-hole, hole])
        {
            paper.Stroke([(x, middle - 400, 16), (x + 4, middle, 9), (x, middle + 400, 13)], Frame with { Dry = .3f, Seed = x });
            paper.Stroke([(-400, middle + x, 15), (0, middle + x - 4, 9), (400, middle + x, 12)], Frame with { Dry = .3f, Seed = x + 1 });
        }
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            for (int i = -1; i <= 1; i++)
            {
                float at = i * 75, end = 425 - i * i * 8;
                paper.Stroke([(side * hole, middle + at, 7), (side * end, middle + at, 4)], Bar with { Dry = .5f, Seed = i + side });
                paper.Stroke([(at, middle + side * hole, 7), (at, middle + side * end, 4)], Bar with { Dry = .5f, Seed = i + side * 5 });
            }
        PaintRing(paper, middle, radius, 34);
        return paper;
    }

    static void PaintRing(WorldCanvas paper, float middle, float radius, float half)
    {
        var ring = new Dab[25];
        for (int i = 0; i < ring.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(1 + i * MathF.Tau / (ring.Length - 1));
            ring[i] = (cos * radius, middle + sin * radius, half * (1 - .45f * (cos + sin))); // the light comes from above and from the right
        }
        paper.Stroke(ring, Frame with { Ink = 1.9f, Cover = 1, Rim = 0, Soft = .05f, Wobble = .08f, Bristle = 5, DryStart = .1f, Dry = .6f });
    }
}

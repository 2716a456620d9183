namespace Vorlane.Painter;

/// <summary>Paints clay soldiers of a buried army. All come from one mould, and each has lost a different part.</summary>
static class ClayArmy
{
    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All =
    [
        new("clay-soldier-1", static () => Stand(Sheet, hasHead: true, hasArm: true, Whole, 0)),
        new("clay-soldier-2", static () => Stand(Sheet, hasHead: true, hasArm: false, 0, 4)),
        new("clay-soldier-3", static () => Stand(Sheet, hasHead: false, hasArm: true, 290, 9)),
        new("clay-rank", Rank),
    ];

    const float Whole = 400; // length of a whole glaive's shaft

    static readonly Brush Bare = new() { Ink = .06f, Cover = 1, Rim = 0, Contour = 1.1f, ContourWidth = 1.3f, Soft = .03f, Wobble = .06f,
        Bristle = 5 };
    static readonly Brush Line = new() { Ink = 1.7f, Dry = .25f, DryStart = .05f, Wobble = .2f, Bristle = 3 };
    static readonly BrushLoad Wet = new(1.1f, .55f, Ink: 1.5f);

    static WorldCanvas Sheet => new(290, 520, 20, 72);

    /// <summary>
    /// Paints a soldier: square and still, in a long coat below his armour, with his hair in a knot. <paramref name="shaft"/> is what
    /// is left of his glaive's shaft, 0 for none.
    /// </summary>
    static WorldCanvas Stand(WorldCanvas paper, bool hasHead, bool hasArm, float shaft, float seed)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) Leg(paper, side, seed);
        Coat(paper, seed);
        if (hasArm) Arm(paper, [(74, 316, 24), (84, 276, 23), (86, 246, 21)], [(85, 252, 15), (84, 206, 16), (80, 186, 17)], (79, 178, 11), seed + 1);
        Plates(paper, seed);
        if (!hasArm) Break(paper);
        if (shaft > 0) Glaive(paper, shaft);
        Arm(paper, [(-72, 316, 25), (-84, 276, 23), (-88, 246, 20)], [(-88, 246, 15), (-94, 222, 17), (-100, 232, 17)], (-112, 240, 11), seed + 2);
        Neck(paper);
        if (hasHead) Head(paper, seed);
        return paper;
    }

    /// <summary>
    /// The farthest soldiers, so many and so far away that they merge into one wash. Mist covers them from their knees down to the
    /// floor of the hall, which begins well below them.
    /// </summary>
    static WorldCanvas Rank()
    {
        const float near = 23; // pixels per world unit
        var (random, paper) = (new RandomSource(7), new WorldCanvas(7000, 560, 300, near));
        paper.Stroke([(-3400, -130, 20), (-3200, -130, 270), (3200, -130, 270), (3400, -130, 20)], Bare with { Contour = 0, Soft = .3f });
        for (float x = -3340; x < 3400; x += random.Range(130f, 260))
        {
            float size = random.Range(.9f, 1.06f);
            Stand(new(paper.Canvas, (paper.Foot + new Vector2(x / 100, 0)) / size, near * size),
                random.Unit < .8f, random.Unit < .8f, random.Unit < .6f ? Whole : 0, x);
        }
        paper.Canvas.Glaze(.8f, .3f, .6f);
        return paper;
    }

    static void Leg(WorldCanvas paper, int side, float seed)
    {
        float x = side * 36;
        Dab[] leg = [(x, 130, 25), (x, 60, 21), (x - 2, 12, 23)];
        paper.Stroke([(x + 10, 8, 14), (x - 22, 8, 13), (x - 42, 4, 7)], Bare);
        paper.Stroke(leg, Bare with { FlatEnd = true });
        paper.Sweep([(x - 14, 130, 20), (x - 12, 60, 13), (x - 14, 6, 14)], Wet with { StartCoverage = 1.2f, EndCoverage = .6f, Seed = side + seed });
        paper.Stroke([(x - 46, 1, 2), (x - 10, -3, 3), (x + 26, 0, 1.5f)], Line);
    }

    static void Coat(WorldCanvas paper, float seed)
    {
        paper.Fill([(-62, 214), (58, 214), (72, 160), (92, 98), (48, 88), (4, 96), (-44, 86), (-94, 96), (-76, 160)], Bare);
        paper.Sweep([(-40, 214, 34), (-56, 150, 40), (-62, 92, 44)], Wet with { Seed = seed + 3 });
        paper.Sweep([(24, 200, 9), (34, 150, 11), (44, 92, 13)], Wet with { StartCoverage = .8f, EndCoverage = .4f, Seed = seed + 4 });
        paper.Stroke([(-94, 96, 2), (-44, 86, 3.6f), (4, 96, 2), (48, 88, 3), (92, 98, 1.5f)], Line);
        paper.Stroke([(70, 160, .8f), (92, 98, 2)], Line);
    }

    /// <summary>Paints the armour: four rows of plates that overlap.</summary>
    static void Plates(WorldCanvas paper, float seed)
    {
        paper.Fill([(-74, 326), (-34, 344), (32, 344), (70, 328), (64, 250), (58, 190), (0, 174), (-60, 188), (-70, 250)], Bare);
        paper.Sweep([(-50, 338, 30), (-46, 270, 34), (-44, 214, 24)], Wet with { StartCoverage = 1, EndCoverage = .62f, Seed = seed + 5 });
        for (int row = 0; row < 4; row++)
        {
            float y = 300 - row * 32, half = 67 - row * 3;
            paper.Stroke([(-half, y + 2, 1.4f), (0, y - 9, 2.6f), (half, y + 3, 1)], Line with { Seed = row + seed });
            for (float x = -half + 20; x < half - 8; x += 23) paper.Stroke([(x, y - 8, 1.4f), (x * .98f, y - 28, .5f)], Line with { Seed = x });
        }
        paper.Stroke([(-60, 188, 2), (0, 174, 4), (58, 190, 2)], Line);
    }

    /// <summary>Paints an arm: plates over the shoulder, a wide sleeve, and a fist.</summary>
    static void Arm(WorldCanvas paper, Dab[] shoulder, Dab[] sleeve, Dab fist, float seed)
    {
        paper.Stroke([fist, (fist.X + 3, fist.Y - 3, fist.Half)], Bare);
        foreach (var part in (ReadOnlySpan<Dab[]>)[sleeve, shoulder])
        {
            paper.Stroke(part, Bare with { FlatEnd = true });
            paper.Sweep([.. part.Select(static dab => (dab.X - .45f * dab.Half, dab.Y, .6f * dab.Half))],
                Wet with { EndCoverage = .7f, Seed = seed + part[0].Y });
        }
        for (int row = 0; row < 2; row++)
        {
            var (x, y, half) = shoulder[row + 1];
            paper.Stroke([(x - half, y + 6, 1.2f), (x, y, 2.4f), (x + half, y + 5, 1)], Line with { Seed = row });
        }
    }

    /// <summary>Paints the hole where an arm was: the soldier is hollow, and has cracked from there.</summary>
    static void Break(WorldCanvas paper)
    {
        paper.Stroke([(58, 322, 5), (62, 300, 12), (62, 276, 10), (56, 258, 2)], Line with { Ink = 2.6f, Dry = 0 });
        paper.Stroke([(58, 290, 3), (34, 272, 2), (38, 246, 3), (10, 226, 2), (14, 196, .6f)], Line with { Ink = 2.4f, Dry = .1f });
    }

    static void Neck(WorldCanvas paper)
    {
        paper.Stroke([(-34, 342, 11), (0, 334, 15), (32, 343, 10)], Bare); // a scarf
        paper.Stroke([(-38, 334, 1.4f), (0, 321, 3), (34, 336, 1)], Line);
        paper.Stroke([(-16, 352, 5), (12, 353, 4)], Line with { Ink = 2.2f });
    }

    /// <summary>Paints the head, turned a little to the left.</summary>
    static void Head(WorldCanvas paper, float seed)
    {
        paper.Stroke([(-2, 362, 19), (-3, 384, 27), (0, 410, 25)], Bare);
        paper.Sweep([(12, 420, 14), (20, 390, 12), (14, 356, 8)], Wet with { StartCoverage = 1, EndCoverage = .7f, Seed = seed });
        paper.Stroke([(-26, 408, 2), (-16, 424, 8), (6, 432, 11), (24, 412, 6), (26, 392, 2)], Line with { Ink = 1.9f, Dry = .4f }); // hair
        paper.Stroke([(8, 438, 9), (17, 452, 12), (12, 462, 8)], Line with { Ink = 2 });
        paper.Stroke([(-24, 398, 1), (-16, 401, 2.4f), (-9, 397, 1.2f)], Line);
        paper.Stroke([(-3, 397, 1.2f), (6, 401, 2.4f), (15, 397, 1)], Line);
        paper.Stroke([(-6, 396, 1.4f), (-11, 381, 2.2f), (-4, 379, 1)], Line);
        paper.Stroke([(-18, 369, .8f), (-8, 374, 2.2f), (6, 368, .8f)], Line);
        paper.Stroke([(-10, 363, 1.4f), (0, 362, 1)], Line);
    }

    static void Glaive(WorldCanvas paper, float shaft)
    {
        paper.Stroke([(-112, 2, 3.6f), (-111, .6f * shaft, 3.4f), (-112, shaft, 3.4f)], Line with { Ink = 2, Dry = .1f });
        if (shaft < Whole) return;
        paper.Stroke([(-112, 398, 8), (-120, 440, 12), (-118, 480, 11), (-100, 516, 1)], Bare);
        paper.Sweep([(-116, 398, 9), (-127, 440, 9), (-122, 480, 8), (-100, 516, 1)], Wet with { EndCoverage = .8f });
        paper.Stroke([(-104, 398, 1), (-108, 440, 2), (-106, 480, 1.8f), (-100, 516, .6f)], Line);
        paper.Stroke([(-122, 396, 4), (-102, 396, 4)], Line with { Ink = 2.2f });
    }
}

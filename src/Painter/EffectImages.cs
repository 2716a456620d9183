namespace Vorlane.Painter;

/// <summary>
/// Paints the images that effects consist of, such as drops, petals, sparks, hits and telegraphs (signs that announce attacks).
/// Most images have their origin in the middle.
/// </summary>
static partial class EffectImages
{
    static IEnumerable<Painting> All =>
    [
        .. Each("burst", 3, Burst),
        .. Each("splash", 2, Splash),
        .. Each("stain", stains.Length, Stain),
        .. Each("drop", 12, Drop),
        .. Each("dash", 3, Dash),
        new("scrub", Scrub),
        .. Each("sweep", 3, Sweep),
        .. Each("puff", 4, Puff),
        .. Each("petal", 3, Petal),
        .. Each("shard", 3, Shard),
        .. Each("ring", 2, Ring),
        .. Each("flame", 3, Flame),
        .. Each("word", wordStrokes.Length, WordStroke),
        new("glint", () => Glint("jade")),
        new("menace", () => Glint("red")),
        new("fall-mark", FallMark),
        .. Each("thorn", 2, Thorn),
        new("spark", () => Spark("jade")),
        new("ember", () => Spark("red")),
        new("bullet", () => Bullet(17)),
        new("bullet-stone", () => Bullet(9)),
        new("cut", Cut),
        .. Each("slash", 2, Slash),
        .. Each("gash", 4, Gash),
        .. Each("slit", 2, Slit),
        new("wound", Wound),
        .. Each("driven", driven.Length, Driven),
        .. Each("struck", blows.Length, Struck),
        .. Each("flick", 2, Flick),
        new("cleave", Cleave),
        new("threat", () => Threat(isFull: false)),
        new("incoming", () => Threat(isFull: true)),
        new("threat-core", ThreatCore),
        new("threat-ink", ThreatInk),
        new("claws", Claws),
        new("wave", Wave),
        new("crescent", Crescent),
        new("gathering", Gathering),
        new("whirl", Whirl),
        new("earth-blade", EarthBlade),
        new("blade-fire", BladeFire),
    ];

    /// <summary>Returns variants of an image, numbered from 1.</summary>
    static IEnumerable<Painting> Each(string name, int count, Func<int, WorldCanvas> paint) =>
        Enumerable.Range(1, count).Select(i => new Painting($"{name}-{i}", () => paint(i)));

    /// <summary>Paints the images of all effects and writes them to the game's content.</summary>
    public static void Paint(ImageWriter writer)
    {
        foreach (var (name, paper) in All.AsParallel().Select(painting => (painting.Name, Paper: painting.Paint())))
            writer.Save("effects/" + name, paper.Canvas, paper.Size, paper.Foot);
    }

    /// <summary>
    /// Creates a canvas that reaches <paramref name="width"/> to both sides of its middle and <paramref name="height"/> up and down, in
    /// hundredths of a world unit.
    /// </summary>
    static WorldCanvas Paper(float width, float height, float pixelsPerUnit = 72) => new(width * 2, height, height, pixelsPerUnit);

    /// <summary>Returns the point at this distance from the origin. <paramref name="angle"/> is in radians.</summary>
    static (float X, float Y) Around(float angle, float distance) => (MathF.Cos(angle) * distance, MathF.Sin(angle) * distance);

    /// <summary>
    /// Averages a value over a pixel's surroundings. Without that, gaps as fine as a pixel would be rows of pinholes in spilt ink.
    /// </summary>
    static Func<float, float, float> Even(Func<float, float, float> amount) =>
        (x, y) => (amount(x - .3f, y - .3f) + amount(x + .3f, y - .3f) + amount(x - .3f, y + .3f) + amount(x + .3f, y + .3f)) / 4;

    /// <summary>Paints a round blot of ink.</summary>
    static void Blot(WorldCanvas paper, (float X, float Y) point, float size, int seed) =>
        paper.Stroke([(point.X - size * .2f, point.Y, size * .9f), (point.X + size * .2f, point.Y, size)],
            new Brush { Ink = 1.8f, Cover = .01f, Rim = .3f, Wobble = .25f, Soft = .12f, Seed = seed });

    /// <summary>A short stroke of a nearly dry brush.</summary>
    static WorldCanvas Dash(int seed)
    {
        var random = new RandomSource((uint)seed * 173);
        var paper = Paper(100, 16, 72);
        float bend = random.Range(-4f, 4);
        paper.Stroke([(96, 0, 2), (60, bend, 9), (0, bend, 8), (-96, 0, 3)],
            new Brush { Ink = 1.6f, Dry = .95f, DryStart = .12f, Tail = .3f, Bristle = 4, Wobble = .3f, Soft = .15f, Seed = seed * 3 });
        return paper;
    }

    /// <summary>
    /// A spot that a brush went over in a spiral from its middle, with a last turn that is torn into hairs. It is tinted when it is
    /// drawn.
    /// </summary>
    static WorldCanvas Scrub()
    {
        var paper = Paper(135, 130, 64);
        var turns = new List<Dab>();
        for (int i = 0; i <= 60; i++)
        {
            float part = i / 60f, away = 100 * MathF.Sqrt(part);
            var (x, y) = Around(2.4f + part * 14.5f, away);
            turns.Add((x * 1.06f, y * .96f, 26 - part * 8 + MathF.Sin(part * 23) * 3));
        }
        paper.Stroke([.. turns], new Brush { Ink = 0, Cover = 1, DryStart = .5f, Dry = 1.2f, Bristle = 4, Wobble = .14f, Soft = .05f, Seed = 8 });
        return paper;
    }

    /// <summary>Dust that is swept along the ground to the right: one stroke of a wide, nearly empty brush that lifts at its end.</summary>
    static WorldCanvas Sweep(int seed)
    {
        var random = new RandomSource((uint)seed * 631);
        var paper = Paper(130, 40);
        float rise = random.Range(10f, 20), wide = random.Range(12f, 17);
        paper.Stroke([(-124, -8, 2), (-84, -8, wide * .7f), (-20, -6, wide), (50, rise * .2f, wide * .8f), (124, rise, 2)],
            new Brush { Ink = .6f, InkEnd = .3f, Rim = .6f, Soft = .1f, Wobble = .14f, DryStart = .2f, Dry = 1.2f, Bristle = 5, Seed = seed * 4 });
        return paper;
    }

    /// <summary>A curl of smoke: one turn of a brush with little ink, which opens and dries, and a few hairs beside it.</summary>
    static WorldCanvas Puff(int seed)
    {
        var random = new RandomSource((uint)seed * 613);
        var paper = Paper(100, 90);
        var brush = new Brush { Ink = .5f, InkEnd = .3f, Dry = 1.1f, DryStart = .3f, Rim = .2f, Soft = .35f, Wobble = .2f, Bristle = 4 };
        float from = random.Range(0f, 6), turn = random.Range(3.6f, 4.8f);
        foreach (var (inner, thick) in (ReadOnlySpan<(float, float)>)[(24, 16), (42, 4), (12, 3)])
        {
            var line = new List<Dab>();
            for (int i = 0; i <= 16; i++)
            {
                float along = i / 16f;
                var (x, y) = Around(from + along * turn, inner + 42 * along);
                line.Add((x, y * .82f, thick * MathF.Sin(along * 3)));
            }
            paper.Stroke([.. line], brush with { Seed = seed * 3 + inner });
        }
        return paper;
    }

    /// <summary>A petal of a plum blossom: red at its root, nearly white at the border, and notched at its tip.</summary>
    static WorldCanvas Petal(int seed)
    {
        var paper = Paper(34, 24, 110);
        float curl = (seed - 2) * 4;
        paper.Stroke([(-26, curl * .3f, 2), (-8, 0, 13), (10, curl * .4f, 16), (20, curl, 10)],
            new Brush { Ink = .5f, InkEnd = .16f, Pigment = "red", Cover = 1, Contour = .5f, Soft = .1f, Wobble = .16f, Bristle = 3, Seed = seed });
        paper.Lift([(30, curl, 4), (20, curl * .8f, 1)], .2f);
        foreach (int side in new[] { -1, 0, 1 })
            paper.Stroke([(-22, 0, .9f), (-4, side * 4, .8f), (10 - Math.Abs(side) * 3, side * 8 + curl * .3f, .4f)],
                new Brush { Ink = .7f, Pigment = "red", Dry = .4f, Seed = side });
        return paper;
    }

    /// <summary>
    /// A fleck of thick ink that a hit throws off to the right: round in front, torn behind. The third variant is a clot, the others
    /// are far smaller.
    /// </summary>
    static WorldCanvas Shard(int seed)
    {
        var paper = Paper(70, 26, 96);
        float size = seed switch { 1 => .4f, 2 => .6f, _ => 1 };
        var clot = new Brush { Ink = 2.8f, Cover = .01f, Rim = 0, DryStart = .25f, Dry = 1.2f, Bristle = 3, Soft = .06f, Wobble = .25f,
            Seed = seed * 7 };
        paper.Stroke([At(44, 0, 11), At(34, 1, 16), At(8, 2, 14), At(-24, -1, 9), At(-64, -7, .5f)], clot);
        paper.Stroke([At(20, 8, 6), At(-10, 14, 4), At(-44, 18, .4f)], clot with { Seed = seed * 7 + 3 });
        return paper;

        Dab At(float x, float y, float half) => (x * size, y * size, half * size);
    }

    /// <summary>Ink that swirls down a hole.</summary>
    static WorldCanvas Whirl()
    {
        var random = new RandomSource(77);
        var paper = SignPaper(210, 210, 96);
        for (int arm = 0; arm < 20; arm++)
        {
            bool isMain = arm % 5 == 0, isRed = arm % 5 == 2;
            float start = arm * MathF.Tau / 20 + random.Range(-.15f, .15f), outer = isMain ? random.Range(176f, 200) : random.Range(110f, 200);
            float thick = isMain ? random.Range(20f, 30) : isRed ? random.Range(7f, 11) : random.Range(2f, 8);
            var points = new List<Dab>();
            for (int i = 0; i <= 12; i++)
            {
                float part = i / 12f;
                var (x, y) = Around(start + part * (isMain ? 3.4f : 4.2f), outer * (1 - part * .92f));
                points.Add((x, y, 1 + thick * MathF.Sin(MathF.PI * (.04f + part * .86f))));
            }
            paper.Stroke([.. points],
                new Brush { Ink = isMain || isRed ? 2.2f : 1.6f, Pigment = isRed ? "red" : "ink", Cover = isRed ? 1 : 0,
                    DryStart = isMain ? .5f : .2f, Dry = .3f, Rim = .3f, Bristle = 7, Wobble = .16f, Seed = arm });
        }
        for (int i = 0; i < 16; i++) // specks that it draws in
        {
            var (x, y) = Around(random.Range(0, MathF.Tau), random.Range(120f, 198));
            paper.Stroke([(x, y, random.Range(1.4f, 4.5f)), (x + y * .07f, y - x * .07f, 1)], new Brush { Ink = 2, Seed = i });
        }
        for (int i = 0; i < 7; i++) Blot(paper, Around(i * .9f, 16), 34, i);
        return paper;
    }

    /// <summary>
    /// A ring in one turn of the brush: it starts heavily and throws off drops, swells, and its hairs lift one by one before it closes.
    /// It is tinted when it is drawn.
    /// </summary>
    static WorldCanvas Ring(int seed)
    {
        var random = new RandomSource((uint)seed * 457);
        var paper = Paper(108, 108, 96);
        var brush = new Brush { Ink = 0, Cover = 1, DryStart = .12f, Bristle = 3, Wobble = .3f, Soft = .1f };
        float from = seed * 2.2f, full = seed == 1 ? 9 : 5.5f;
        foreach (var (part, strays, width, dry) in (ReadOnlySpan<(float, float, float, float)>)[(.94f, 0, full, 1.05f),
            (.98f, -13, 1.8f, .9f), (.7f, 12, 1.6f, .9f)])
        {
            var line = new List<Dab>();
            for (int i = 0; i <= 24; i++)
            {
                float along = i / 24f, press = Math.Min(.45f + along * 8, 1) * (1.05f - along * .6f) * (1 + .3f * MathF.Sin(along * 15 + seed));
                var (x, y) = Around(from + along * part * MathF.Tau, 90 + strays * along * along + MathF.Sin(along * 7 + seed) * 3);
                line.Add((x, y, width * press));
            }
            paper.Stroke([.. line], brush with { Dry = dry, Seed = seed * 5 + strays });
        }
        for (int i = 0; i < 7; i++)
        {
            float angle = from + random.Range(-.5f, .9f), size = random.Range(.8f, 2.2f);
            float away = random.Unit < .7f ? random.Range(98f, 105) : random.Range(72f, 79);
            var ((ax, ay), (bx, by)) = (Around(angle, away), Around(angle - .05f, away));
            paper.Stroke([(ax, ay, size), (bx, by, size * .6f)], brush with { Seed = i });
        }
        return paper;
    }

    /// <summary>
    /// A tongue of fire that licks to the right: one red stroke, thick at its root and torn where it lifts, with a thin one beside it.
    /// </summary>
    static WorldCanvas Flame(int seed)
    {
        var random = new RandomSource((uint)seed * 613);
        var paper = Paper(64, 30, 84);
        float bend = random.Range(7f, 15) * (seed % 2 == 0 ? -1 : 1);
        var fire = new Brush { Ink = 2.2f, Pigment = "red", Cover = .01f, DryStart = .05f, Dry = 1.2f, Soft = .07f,
            Wobble = .22f, Bristle = 3.5f, Seed = seed };
        paper.Stroke([(-56, bend * .4f, 2), (-34, -bend * .1f, 12), (-8, -bend * .5f, 10), (20, bend * .2f, 6), (60, bend, .4f)], fire);
        paper.Stroke([(-26, bend * .9f, 2.5f), (-4, bend * .8f, 4), (34, bend * 1.7f, .4f)], fire with { Seed = seed + 4 });
        return paper;
    }

    /// <summary>
    /// The strokes that Chinese characters consist of: across, down with a hook, swept to the left, a dot, swept to the right.
    /// </summary>
    static readonly Dab[][] wordStrokes =
    [
        [(-44, -4, 8), (-34, 2, 5), (0, 3, 4.5f), (32, 6, 6), (44, 0, 8)],
        [(-4, 44, 7), (2, 30, 5), (2, -20, 5), (0, -38, 6.5f), (-22, -26, .5f)],
        [(30, 42, 7), (18, 10, 7), (-6, -18, 5), (-40, -40, .5f)],
        [(-14, 18, 2), (-2, 4, 9), (8, -10, 10)],
        [(-38, 34, 3), (-10, 4, 6), (20, -26, 10), (44, -34, .5f)],
    ];

    /// <summary>One red stroke of a character.</summary>
    static WorldCanvas WordStroke(int kind)
    {
        var paper = Paper(54, 54, 84);
        paper.Stroke(wordStrokes[kind - 1], new Brush
            { Ink = 1.7f, Pigment = "red", Dry = .25f, Bristle = 4, Wobble = .16f, Rim = .4f, Seed = kind - 1 });
        return paper;
    }
}

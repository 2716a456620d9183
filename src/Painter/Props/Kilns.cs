namespace Vorlane.Painter;

/// <summary>Paints old furnaces of rough stones, white on the lit side and black in the shade.</summary>
static class Kilns
{
    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All = [new("furnace", Furnace), new("kiln", Kiln)];

    static readonly Brush Stone = new() { Ink = .06f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .03f, Bristle = 5 };
    static readonly Brush Joint = new() { Ink = 2, IsShadow = true, Rim = 0, DryStart = .2f, Dry = .7f, Wobble = .3f, Bristle = 3 };
    static readonly BrushLoad Wet = new(1.35f, 1.05f, Ink: 2.3f, Hair: 1.5f);

    /// <summary>A furnace as high as a house, with an open mouth.</summary>
    static WorldCanvas Furnace()
    {
        var paper = new WorldCanvas(1100, 1500, 500, 44);
        Raise(paper, 0, 1290, static y => 428 - .045f * y - 150 * Noise.SmoothStep(100, 720, y) - 105 * Noise.SmoothStep(480, 1000, y), 3);
        PaintLip(paper, 0, 1290, 158);
        PaintMouth(paper, 10, 130, 128);
        return paper;
    }

    /// <summary>A broad kiln with a chimney for each fire, one of which has fallen in.</summary>
    static WorldCanvas Kiln()
    {
        var paper = new WorldCanvas(1340, 1300, 500, 44);
        Raise(paper, 30, 1225, static y => 104 - .01f * y, 5);
        PaintLip(paper, 30, 1225, 100);
        Raise(paper, 300, 890, static y => 80 - .01f * y, 7);
        PaintLip(paper, 300, 890, 78);
        paper.Fill([(-358, 0), (-362, 650), (-338, 702), (-316, 612), (-290, 640), (-262, 560), (-226, 570), (-182, 480), (-180, 0)], Stone);
        paper.Sweep([(-330, 700, 40), (-326, 540, 44), (-320, 300, 44)], Wet);
        for (float y = 380; y < 640; y += 56) paper.Stroke([(-362, y, 4), (-290, y - 4, 3), (-180, y, 1)], Joint with { Seed = y });
        Raise(paper, 0, 545, static y => y < 0 ? 520 : 516 * MathF.Sqrt(Math.Max(1 - y * y / 302500, 0)), 11);
        PaintMouth(paper, -190, 40, 108);
        paper.Stroke([(150, 420, 3), (196, 330, 8), (172, 240, 6), (240, 110, 2)], Joint with { Ink = 2.6f, Dry = .2f }); // a crack
        return paper;
    }

    /// <summary>Paints a round wall up to <paramref name="top"/>. <paramref name="half"/> returns half its width at each height.</summary>
    static void Raise(WorldCanvas paper, float x, float top, Func<float, float> half, int seed)
    {
        const float foot = -500;
        var random = new RandomSource((uint)seed * 97);
        float[] heights = [.. Enumerable.Range(0, 25).Select(i => foot + (top - foot) * i / 24f)];
        paper.Fill([.. heights.Select(y => (x - half(y), y)), .. heights.Reverse().Select(y => (x + half(y), y))], Stone with { Seed = seed });
        Pull(-.74f, .34f, Wet);
        Pull(-.2f, .46f, Wet with { StartCoverage = .62f, EndCoverage = .56f, SideBias = .6f, Seed = seed });
        float high = Math.Clamp(half(0) * .22f, 52, 86);
        for (float y = foot + 30; y < top - 20; y += high * random.Range(.8f, 1.2f))
        {
            float broad = half(y), sag = .1f * broad * (y < 200 ? 1 : -.4f), press = random.Range(2f, 5);
            paper.Stroke([(x - broad, y + sag, press), (x - .4f * broad, y, press), (x + .3f * broad, y - .1f * sag, press * .8f),
                (x + broad, y + sag, 1)], Joint with { Seed = y });
            float apart = broad > 120 ? 1 : 2;
            for (float turn = random.Range(-1.2f, -.9f); turn < 1.35f; turn += apart * random.Range(.3f, .55f)) // narrower where the wall turns away
            {
                float at = x + broad * MathF.Sin(turn);
                paper.Stroke([(at, y + 4, 3), (at + random.Range(-4f, 4), y + high * .8f, 1)], Joint with { Seed = at });
            }
        }
        paper.Stroke([.. heights.Select(y => (x + half(y) - 2, y, 2.2f))], Joint with { Dry = .3f });

        void Pull(float aside, float broad, BrushLoad load) =>
            paper.Sweep([.. heights.Reverse().Select(y => (x + aside * half(y), y, broad * half(y)))], load);
    }

    /// <summary>Paints the thick stones round an upper opening, black from the smoke and seen from below.</summary>
    static void PaintLip(WorldCanvas paper, float x, float y, float half)
    {
        float thick = 12 + .06f * half, low = y - .17f * half, over = half + 13;
        paper.Stroke([(x - half - 6, low - .75f * thick, 2), (x, y - 1.6f * thick, thick), (x + half + 6, low - .75f * thick, 2)],
            Stone with { Ink = 2.4f }); // its shade
        Dab[] lip = [(x - over, low, thick), (x - .7f * over, float.Lerp(low, y, .7f), thick), (x, y, thick),
            (x + .7f * over, float.Lerp(low, y, .7f), thick), (x + over, low, thick)];
        paper.Stroke(lip, Stone with { Contour = 1.4f, ContourWidth = 1.2f, Wobble = .14f, FlatStart = true, FlatEnd = true });
        paper.Sweep(lip, Wet with { StartCoverage = 1.3f, EndCoverage = .1f });
    }

    /// <summary>Paints an arch of stones, with the fire behind it. <paramref name="half"/> is half its width at the foot.</summary>
    static void PaintMouth(WorldCanvas paper, float x, float y, float half)
    {
        var random = new RandomSource((uint)half);
        var cut = Stone with { Contour = 1.8f, ContourWidth = 1.4f, FlatStart = true, FlatEnd = true };
        var black = new Brush { Ink = 2.8f, Cover = 1, Rim = 0, Bristle = 3, FlatStart = true };
        for (float turn = -.25f; turn < 3.4f; turn += .34f)
        {
            var (up, aside) = MathF.SinCos(turn);
            paper.Stroke([At(1.04f * aside, 1 + 1.04f * up, .17f), At(1.36f * aside, 1 + 1.36f * up, .2f)],
                cut with { Ink = aside < 0 ? .9f : .12f, Seed = turn });
        }
        paper.Stroke([At(0, -.2f, 1), At(0, 1, 1.04f), At(0, 1.12f, 1)], black with { Bristle = 9, Wobble = .05f });

        (paper.Canvas.Rust, paper.Canvas.Red) = (new(.86f, .25f, .04f), new(1, .82f, .5f));
        var fire = new Brush { Ink = 3, Pigment = "rust", Cover = 1, Rim = 0, Soft = .06f, Wobble = .2f, FrayedPart = .5f, Bristle = 4 };
        for (float aside = -.68f; aside < .7f; aside += .17f) Tongue(aside, random.Range(1, 1.75f), .17f, fire);
        for (float aside = -.6f; aside < .62f; aside += .3f) Tongue(aside, random.Range(.5f, 1.1f), .12f, fire with { Pigment = "red" });
        paper.Stroke([At(-1.5f, -.26f, .13f), At(1.5f, -.26f, .13f)], cut with { Ink = .2f }); // the sill, on which they burn

        // Tongues in the middle are the highest.
        void Tongue(float aside, float high, float broad, Brush brush)
        {
            float lean = random.Range(-.16f, .16f), tip = high * (1.1f - .6f * MathF.Abs(aside));
            paper.Stroke([At(aside, -.1f, broad), At(aside - lean, .35f * tip, 1.1f * broad), At(aside + lean, .7f * tip, .5f * broad),
                At(aside - .4f * lean, tip, .005f)], brush with { Seed = aside * 9 + high });
        }

        Dab At(float aside, float up, float thick) => (x + half * aside, y + half * up, half * thick);
    }
}

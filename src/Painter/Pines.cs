namespace Vorlane.Painter;

/// Pines: a trunk that had to give way to wind and rock, and flat pads of needles on long arms.
static class Pines
{
    /// Leaves the trunk at a part of its height and carries a pad of this reach; its tip counts from the trunk.
    readonly record struct Arm(float At, float X, float Y, float Reach);

    public static readonly Brush Bark = new() { Ink = 1.5f, Cover = 1, Lit = .6f, Rim = .4f, Soft = .04f, Dry = .1f, Bristle = 5, Wobble = .14f };
    static readonly Brush Needles = new() { Ink = 1.5f, Cover = 1, Rim = .2f, Soft = .01f, Dry = .1f, Bristle = 4, Wobble = .02f };
    static readonly Brush DryLight = new() { Ink = .5f, Cover = 1, Rim = 0, Soft = .02f, DryStart = .3f, Dry = .6f, Bristle = 5, Wobble = .02f };

    public static readonly Painting[] All =
    [
        new("pine-1", () => Grow(new(820, 780, 20, 54, 30), 1,
            [(0, -14, 34), (10, 90, 23), (80, 250, 19), (40, 410, 15), (104, 540, 10), (60, 660, 4)],
            [new(.36f, -190, 50, 170), new(.5f, 200, 20, 190), new(.68f, -150, 40, 130), new(.78f, 150, 10, 130), new(.98f, 10, 8, 200)])),
        new("pine-2", () => Grow(new(830, 690, 20, 56, -110), 2,
            [(0, -14, 36), (-20, 80, 24), (-130, 200, 21), (-130, 350, 16), (-230, 450, 11), (-270, 560, 4)],
            [new(.3f, 170, 30, 130), new(.46f, -190, -10, 180), new(.64f, 190, 20, 190), new(.98f, 20, 8, 220)])),
        new("pine-3", () => Grow(new(860, 620, 20, 90, 205), 3, // on a windy height
            [(0, -14, 36), (-14, 90, 24), (50, 210, 21), (150, 300, 16), (190, 410, 11), (290, 500, 4)],
            [new(.5f, -150, 60, 115), new(.64f, 250, -10, 180), new(.98f, 40, 6, 230)])),
    ];

    static PropCanvas Grow(PropCanvas canvas, int seed, Dab[] trunk, Arm[] arms)
    {
        var dice = new Dice((uint)seed * 101);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            canvas.Stroke([(side * 8, 40, 16), (side * 40, 4, 12), (side * 96, -12, 2)], Bark with { Seed = side });
        foreach (var arm in arms)
        {
            var (x, y, half) = At(trunk, arm.At);
            canvas.Stroke([(x, y - 8, half * .7f), (x + arm.X * .4f, y + arm.Y * .2f + 16, half * .5f), (x + arm.X, y + arm.Y, 3)],
                Bark with { Seed = arm.X });
        }
        canvas.Stroke(trunk, Bark with { Seed = seed });
        for (float part = .06f; part < .85f; part += .1f) // furrows, which run with it
        {
            float across = dice.Range(-.7f, .3f);
            var furrow = new Dab[3];
            for (int i = 0; i < 3; i++)
            {
                var (x, y, half) = At(trunk, part + i * .06f);
                furrow[i] = (x + across * half, y, i == 1 ? half * .16f : .5f);
            }
            canvas.Stroke(furrow, new() { Ink = 2, Dry = .3f, Seed = part });
        }
        foreach (var arm in arms)
        {
            var (x, y, _) = At(trunk, arm.At);
            Pad(canvas, dice, x + arm.X, y + arm.Y, arm.Reach);
        }
        return canvas;
    }

    /// Twigs that spread from the end of a branch, and on them tufts of needles in layers: the sky shows between those below.
    public static void Pad(PropCanvas canvas, Dice dice, float x, float y, float reach)
    {
        foreach (float aside in (ReadOnlySpan<float>)[-.6f, -.2f, .3f, .66f])
            canvas.Stroke([(x, y - reach * .02f, reach * .03f), (x + aside * reach * .6f, y + reach * .06f, reach * .022f),
                (x + aside * reach, y + reach * .17f, reach * .008f)], Bark with { Seed = aside });
        Row(3, .45f, .23f);
        Row(5, .76f, .15f);
        Row(5, 1, .07f);

        void Row(int tufts, float wide, float up)
        {
            float aside = x + (1 - wide) * dice.Range(-.6f, .6f) * reach;
            for (int i = 0; i < tufts; i++)
            {
                int place = i * 2 % tufts; // some lie before both of their neighbours
                float part = (place * 2 + 1f) / tufts - 1 + dice.Range(-.06f, .06f), half = reach * wide * dice.Range(1.1f, 1.9f) / tufts;
                float high = reach * (.13f - .04f * part * part) * dice.Range(.85f, 1.15f);
                var (middle, low) = (aside + part * reach * wide * .9f, y + (up + dice.Range(-.025f, .035f)) * reach);
                if (i % 2 == 1) Tuft(middle + reach * .02f, low + reach * .018f, half, high, DryLight);
                Tuft(middle, low, half, high, Needles);
            }
        }

        void Tuft(float middle, float low, float half, float high, Brush brush)
        {
            const int needles = 13;
            var outline = new List<(float, float)> { (middle - half * .45f, low - high * .16f), (middle + half * .1f, low - high * .06f),
                (middle + half * .5f, low - high * .2f) };
            for (int i = 0; i <= needles * 2; i++)
            {
                float angle = MathF.PI * i / (needles * 2), length = i % 2 == 0 ? dice.Range(.93f, 1.06f) : .91f;
                outline.Add((middle + MathF.Cos(angle) * half * length, low + MathF.Sin(angle) * high * length));
            }
            canvas.Fill([.. outline], brush with { Seed = middle });
        }
    }

    /// A place of a stroke, by the part of its points that lie before it.
    static Dab At(Dab[] line, float part)
    {
        Vector3[] points = [.. line.Select(dab => new Vector3(dab.X, dab.Y, dab.Half))];
        float place = Math.Clamp(part, 0, .9999f) * (points.Length - 1);
        var found = Spline.At(points, (int)place, place % 1);
        return (found.X, found.Y, found.Z);
    }
}

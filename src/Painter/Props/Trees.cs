namespace Vorlane.Painter;

/// <summary>Paints bare trees, and boughs that reach into the image from above.</summary>
static class Trees
{
    /// <summary>A brush for the wood of black trunks and limbs.</summary>
    public static readonly Brush Wood = new() { Ink = 2.6f, Cover = 1, Rim = .2f, Soft = .04f, Dry = .2f, Bristle = 6, Wobble = .06f };
    static readonly Brush Lit = new() { Ink = .3f, Cover = 1, Rim = 0, Soft = .15f, DryStart = .35f, Dry = .6f, Bristle = 5, Wobble = .3f };

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All =
    [
        new("bough-1", static () => Bough(1)), new("bough-2", static () => Bough(2)),
        new("dead-bough-1", static () => DeadBough(1)), new("dead-bough-2", static () => DeadBough(2)),
        new("bare-1", Blown), new("bare-2", Bare), new("bare-3", Willow),
    ];

    /// <summary>
    /// Paints a trunk or a limb along a smooth curve through these points: X, Y and half the width there. It is black, with a
    /// paler strip on the lit side.
    /// </summary>
    public static void Draw(WorldCanvas canvas, Dab[] line)
    {
        canvas.Stroke(line, Wood with { Seed = line[0].X });
        canvas.Stroke([.. line.Select(dab => (dab.X + .7f * dab.Half, dab.Y + .34f * dab.Half, .25f * dab.Half))], Lit with { Seed = line[0].X });
    }

    /// <summary>A pine branch that reaches into the image from above.</summary>
    static WorldCanvas Bough(int seed)
    {
        var random = new RandomSource((uint)seed * 307);
        var canvas = new WorldCanvas(1230, 860, -140, 50, 25);
        ReadOnlySpan<(float, float, float, float)> twigs = seed == 1 // where they leave the branch, how far they reach, and their needles
            ? [(1.3f, 150, 60, 130), (2.1f, -110, -60, 90), (2.4f, 150, 80, 160), (3.2f, -20, -50, 100), (3.5f, 120, 40, 130)]
            : [(1.2f, -60, -100, 100), (1.7f, 170, 70, 160), (2.7f, 10, -60, 110), (3.1f, 130, 60, 140), (3.9f, 40, 0, 90)];
        Vector3[] branch = [new(-560, 900, 26), new(-400, 590, 20), new(-150, 420, 14), new(140, 340, 9), new(400, 230, 3)];
        foreach (var (at, x, y, reach) in twigs)
        {
            var root = Spline.At(branch, (int)at, at % 1);
            Draw(canvas, [(root.X, root.Y, root.Z * .6f), (root.X + x * .6f, root.Y + y * .3f, 5), (root.X + x, root.Y + y, 2)]);
        }
        Draw(canvas, [.. branch.Select(static point => (point.X, point.Y, point.Z))]);
        foreach (var (at, x, y, reach) in twigs)
        {
            var root = Spline.At(branch, (int)at, at % 1);
            Pines.Cloud(canvas, random, root.X + x, root.Y + y, reach, near: 1.35f);
        }
        return canvas;
    }

    /// <summary>A dead tree. Each limb is one stroke that turns to and fro, and a thinner one leaves it at the outside of each bend.</summary>
    static WorldCanvas Bare()
    {
        var (random, canvas) = (new RandomSource(422), new WorldCanvas(660, 950, 40, 88, 210));
        Root(canvas, Limb(canvas, random, new(0, -34), MathF.PI / 2 - .2f, 610, 29, 3, -1));
        return canvas;
    }

    /// <summary>A tree whose crown a storm has broken off. What grew afterwards leans away from the wind.</summary>
    static WorldCanvas Blown()
    {
        var (random, canvas) = (new RandomSource(77), new WorldCanvas(1010, 820, 170, 72, 250));
        Dab[] trunk = [(-158, 0, 62), (-166, 90, 42), (-128, 220, 33), (-64, 320, 27), (40, 410, 19), (190, 462, 11), (380, 480, 5), (520, 470, 1)];
        foreach (var (at, length, width, angle) in (ReadOnlySpan<(int, float, float, float)>)[(2, 380, 12, .2f), (3, 560, 15, .95f),
            (4, 420, 11, -.1f), (4, 400, 10, .9f), (5, 330, 7, .6f), (5, 260, 6, -.2f), (6, 190, 4, .4f)])
            Limb(canvas, random, new(trunk[at].X, trunk[at].Y), angle, length, width, 2, at % 2 == 0 ? 1 : -1, targetAngle: .06f, pull: .5f);
        canvas.Sweep([(-160, 60, 44), (-160, -10, 84), (-140, -130, 92)], new(1, .1f, IsShadow: false, Ink: 1.7f)); // their shadow on the rock
        Draw(canvas, trunk);
        canvas.Stroke([(-178, 70, 26), (-196, 190, 24), (-214, 300, 19), (-222, 352, 15)], Wood with { FlatEnd = true });
        foreach (var (x, tip) in (ReadOnlySpan<(float, float)>)[(-233, 408), (-221, 448), (-210, 384)]) // splinters
            canvas.Stroke([(x, 330, 6), (x - 2, 366, 5), (x - 9, tip, .5f)], Wood with { Rim = 0, Seed = tip });
        Grip(canvas);
        return canvas;
    }

    /// <summary>
    /// A willow: thin twigs rise from its limbs, bend over and hang down as long hairs with narrow leaves, all blown to one side. Those
    /// behind are paler.
    /// </summary>
    static WorldCanvas Willow()
    {
        var (random, canvas) = (new RandomSource(63), new WorldCanvas(960, 950, 40, 80, 48));
        Dab[] trunk = [(-40, -34, 50), (-92, 90, 38), (-70, 210, 34), (-6, 320, 30),
            (44, 420, 20), (92, 524, 13), (78, 632, 8), (130, 722, 4), (118, 796, .8f)];
        Dab[][] limbs =
        [
            [(-60, 250, 15), (-140, 326, 10), (-206, 344, 7), (-268, 404, 4), (-286, 470, .8f)],
            [(10, 380, 19), (-66, 458, 14), (-84, 566, 9), (-146, 640, 5), (-150, 716, .8f)],
            [(30, 380, 16), (150, 434, 10), (216, 524, 7), (292, 552, 4), (326, 620, .8f)],
        ];
        Leaf(.42f, .9f, 12);
        foreach (var limb in limbs) Draw(canvas, limb);
        Draw(canvas, trunk);
        Root(canvas, trunk);
        Leaf(1, .62f, 7);
        return canvas;

        void Leaf(float near, float longest, int twigs)
        {
            foreach (var limb in (ReadOnlySpan<Dab[]>)[.. limbs, trunk[4..]])
            {
                Vector3[] line = [.. limb.Select(static dab => new Vector3(dab.X, dab.Y, dab.Half))];
                for (int i = 0; i < twigs; i++)
                {
                    var start = Spline.At(line, 1 + i * 3 / twigs, random.Range(0f, 1));
                    float toward = random.Range(-110f, 130), rise = random.Range(20f, 74);
                    for (int hair = 0; hair < 4; hair++)
                        Hang(start, toward + random.Range(-34f, 34), rise + random.Range(-14f, 14), start.Y * longest * random.Range(.5f, 1), near);
                }
            }
        }

        void Hang(Vector3 start, float toward, float rise, float fall, float near)
        {
            float blown = fall * random.Range(.08f, .2f), ink = near * random.Range(.7f, 1.3f), x = start.X + toward;
            Vector3[] hair = [start with { Z = 1.7f }, new(start.X + .5f * toward, start.Y + rise, 1.6f), new(x, start.Y + .3f * rise, 1.5f),
                new(x + blown * .35f, start.Y - fall * .5f, 1.2f), new(x + blown, start.Y - fall, .4f)];
            canvas.Stroke([.. hair.Select(static point => (point.X, point.Y, point.Z))], new() { Ink = ink, Rim = .2f, Dry = .3f, Seed = x });
            for (float at = 1.5f; at < 3.9f; at += random.Range(.08f, .26f)) // leaves
            {
                var leaf = Spline.At(hair, (int)at, at % 1);
                float side = random.Range(-9f, 11), down = random.Range(12f, 24);
                canvas.Stroke([(leaf.X, leaf.Y, .5f), (leaf.X + side * .6f, leaf.Y - down * .5f, 2), (leaf.X + side, leaf.Y - down, .3f)],
                    new() { Ink = ink, Rim = 0, Soft = .1f, Seed = at });
            }
        }
    }

    /// <summary>Paints roots that hold on to a rock, and end in its clefts.</summary>
    static void Grip(WorldCanvas canvas)
    {
        foreach (var root in (ReadOnlySpan<Dab[]>)[
            [(-186, 230, 2), (-202, 80, 20), (-222, 0, 17), (-238, -60, 10), (-252, -134, 1)],
            [(-128, 250, 2), (-96, 84, 20), (-34, 24, 15), (16, -20, 10), (60, -86, 1)],
            [(-174, 160, 2), (-184, 10, 25), (-196, -60, 15), (-210, -104, 9), (-216, -166, 1)],
            [(-136, 190, 2), (-110, 20, 25), (-66, -46, 15), (-44, -96, 9), (-4, -164, 1)],
            [(-154, 90, 2), (-150, -16, 27), (-134, -74, 16), (-114, -116, 9), (-104, -168, 1)]])
        {
            canvas.Stroke(root, Wood with { Dry = .7f, Wobble = .16f, Seed = root[0].X });
            canvas.Stroke([.. root.Select(static dab => (dab.X + .6f * dab.Half, dab.Y + .2f * dab.Half, .22f * dab.Half))],
                Lit with { Seed = root[0].X });
        }
    }

    static void Root(WorldCanvas canvas, Dab[] trunk)
    {
        var (low, high) = (trunk[0], trunk[1]);
        foreach (var (part, reach) in (ReadOnlySpan<(float, float)>)[(.8f, -112), (.7f, 120), (.45f, -60), (.4f, 66)])
        {
            var (x, y) = (float.Lerp(low.X, high.X, part), float.Lerp(low.Y, high.Y, part));
            Draw(canvas, [(x + reach * .08f, y + 30, 3), (x + reach * .2f, y - 16, 12), (low.X + reach * .55f, low.Y + 12, 8),
                (low.X + reach, low.Y, 1)]);
        }
    }

    /// <summary>A dead limb that reaches into the image from above.</summary>
    static WorldCanvas DeadBough(int seed)
    {
        var canvas = new WorldCanvas(1480, 900, 90, 40);
        Limb(canvas, new RandomSource((uint)seed * 401), new(-715, 880), -.95f, 1150, 24, 3, -1);
        return canvas;
    }

    /// <summary>
    /// Paints a limb with its branches, and returns the points of its centre line. <paramref name="angle"/>: its direction at the
    /// start, in radians counterclockwise from the right. <paramref name="generation"/>: levels of branches; 0 for none.
    /// <paramref name="bend"/>: its first bend; 1 is to the left, -1 to the right. <paramref name="targetAngle"/>: the angle towards
    /// which it gradually turns, by default straight up. <paramref name="pull"/>: how strongly it turns there, from 0 to 1.
    /// </summary>
    public static Dab[] Limb(WorldCanvas canvas, RandomSource random, Vector2 position, float angle, float length, float halfWidth,
        int generation, int bend, float targetAngle = MathF.PI / 2, float pull = .16f)
    {
        const int bends = 5;
        var line = new Dab[bends + 1];
        for (int i = 0; i <= bends; i++)
        {
            line[i] = (position.X, position.Y, halfWidth * MathF.Pow(1 - i / (bends + .6f), .8f));
            if (i > 0 && generation > 0 && random.Range(0, 1) < .86f)
                Limb(canvas, random, position, angle - bend * random.Range(.75f, 1.25f), length * random.Range(.42f, .78f) * (1.12f - i * .1f),
                    line[i].Half * .62f, generation - 1, bend, targetAngle, pull);
            if (i == bends) break;
            angle += bend * random.Range(.3f, .8f);
            angle += pull * (targetAngle - angle);
            bend = -bend;
            position += new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * length / bends * random.Range(.75f, 1.2f) * (1.3f - i * .13f);
        }
        Draw(canvas, line);
        return line;
    }
}

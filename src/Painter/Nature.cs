namespace Vorlane.Painter;

/// Grass, trees and stones: each number makes another one.
static class Nature
{
    public static IEnumerable<Painting> All
    {
        get
        {
            for (int i = 1; i <= 5; i++) { int seed = i; yield return new($"grass-{i}", () => Grass(seed)); }
            yield return new("grass-6", Oats);
            yield return new("grass-7", Leaves);
            yield return new("grass-8", Thistle);
            for (int i = 1; i <= 3; i++) { int seed = i; yield return new($"reed-{i}", () => Reed(seed)); }
            for (int i = 1; i <= 8; i++) { int seed = i; yield return new($"pebble-{i}", () => Pebbles(seed)); }
            for (int i = 1; i <= 2; i++) { int seed = i; yield return new($"bough-{i}", () => Bough(seed)); }
            for (int i = 1; i <= 2; i++) { int seed = i; yield return new($"dead-bough-{i}", () => DeadBough(seed)); }
            yield return new("bare-1", Blown);
            yield return new("bare-2", Bare);
            yield return new("bare-3", Willow);
        }
    }

    static PropCanvas Grass(int seed)
    {
        var dice = new Dice((uint)seed * 31);
        var canvas = new PropCanvas(150, 100);
        int blades = 6 + (int)dice.Range(0f, 7);
        for (int i = 0; i < blades; i++)
        {
            float x = dice.Range(-28f, 28), height = dice.Range(25f, 85), bend = x * .8f + dice.Range(-26f, 26);
            canvas.Stroke([(x, -8, 2.6f), (x + bend * .25f, height * .55f, 2.4f), (x + bend, height, .4f)],
                new Brush { Ink = dice.Range(.8f, 1.9f), Dry = .3f, Seed = i });
        }
        return canvas;
    }

    /// A few stalks that the wind has bent, with what is left of their ears.
    static PropCanvas Oats()
    {
        var canvas = new PropCanvas(190, 130);
        foreach (var (x, tip, height) in (ReadOnlySpan<(float, float, float)>)[(-6, 34, 112), (2, 62, 84), (-12, -30, 70), (8, 20, 50)])
        {
            canvas.Stroke([(x, -8, 2.4f), (x + (tip - x) * .2f, height * .6f, 1.8f), (tip, height, 1)], new Brush { Ink = 1.4f, Seed = tip });
            for (int i = 0; i < 4; i++)
                canvas.Stroke([(tip - i * 3, height - i * 8, 1), (tip + 8 - i * 3, height - 7 - i * 9, 2.6f),
                    (tip + 12 - i * 3, height - 16 - i * 9, .5f)], new Brush { Ink = 1.2f, Dry = .3f, Seed = i });
        }
        return canvas;
    }

    /// Broad leaves that lie close to the ground.
    static PropCanvas Leaves()
    {
        var canvas = new PropCanvas(190, 80);
        foreach (var (tip, height, half) in (ReadOnlySpan<(float, float, float)>)[(-72, 22, 8), (64, 30, 9), (-40, 48, 8), (34, 56, 7), (-6, 64, 6)])
        {
            var leaf = new Brush { Ink = .9f, InkEnd = 1.5f, Cover = 1, Rim = .9f, Dry = .2f, Seed = tip };
            canvas.Stroke([(0, -6, 2), (tip * .45f, height * .7f, half), (tip * .8f, height, half * .7f), (tip, height * .8f, .5f)], leaf);
            canvas.Lift([(tip * .2f, height * .4f, .8f), (tip * .7f, height * .92f, 1)], .4f);
        }
        return canvas;
    }

    static PropCanvas Thistle()
    {
        var canvas = new PropCanvas(150, 130);
        canvas.Stroke([(0, -8, 3), (6, 50, 2.6f), (2, 104, 2)], new Brush { Ink = 1.5f });
        canvas.Stroke([(5, 48, 2), (20, 66, 1.8f), (30, 84, 1.5f)], new Brush { Ink = 1.4f });
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(2, 108, 1), (31, 88, .7f)])
            for (int i = -3; i <= 3; i++)
                canvas.Stroke([(x, y - 4, 4 * size), (x + i * 5 * size, y + (17 - Math.Abs(i) * 2) * size, .6f)], new Brush { Ink = 1.3f, Seed = i });
        foreach (var (y, tip) in (ReadOnlySpan<(float, float)>)[(4, -44), (8, 46), (26, -34), (38, 30)])
            canvas.Stroke([(2, y, 2), (tip * .6f, y + 16, 4.5f), (tip, y + 8, .5f)], new Brush { Ink = 1.3f, Dry = .4f, Seed = tip });
        return canvas;
    }

    static PropCanvas Reed(int seed)
    {
        var dice = new Dice((uint)seed * 77);
        var canvas = new PropCanvas(260, 260);
        for (int i = 0; i < 9; i++)
        {
            float x = dice.Range(-40f, 40), height = dice.Range(110f, 235), bend = dice.Range(10f, 70);
            canvas.Stroke([(x, -8, 2.4f), (x + bend * .2f, height * .6f, 2), (x + bend, height, .8f)], new Brush { Ink = 1.4f, Seed = i });
            if (i % 2 == 1) continue;
            canvas.Stroke([(x + bend * .8f, height * .93f, 2), (x + bend * 1.1f, height, 6), (x + bend * 1.5f, height * .97f, 1)],
                new Brush { Ink = .8f, Dry = .6f, Seed = i });
        }
        return canvas;
    }

    static PropCanvas Pebbles(int seed)
    {
        var dice = new Dice((uint)seed * 13);
        var canvas = new PropCanvas(220, 80);
        for (int i = 0; i < 1 + seed % 3; i++) Stone(canvas, dice, dice.Range(-60f, 60), dice.Range(8f, 30));
        return canvas;
    }

    /// Pale above, dark at its foot, with a few cuts of the brush.
    static void Stone(PropCanvas canvas, Dice dice, float x, float size)
    {
        float height = size * dice.Range(.5f, .9f), peak = x + size * dice.Range(-.4f, .4f);
        var body = new Brush { Ink = .5f, Cover = 1, Rim = 1.3f, Soft = .05f, Wobble = .15f, Bristle = 4, Seed = x };
        canvas.Stroke([(x - size * .9f, height * .12f, height * .22f), (peak, height * .42f, height * .52f),
            (x + size * .9f, height * .1f, height * .2f)], body);
        for (int i = 0; i < 3 + size / 14; i++)
        {
            float left = x + dice.Range(-.8f, .7f) * size, top = height * dice.Range(.1f, .7f) * (1 - Math.Abs(left - x) / size);
            canvas.Stroke([(left, top, size * .03f + 1), (left + size * .12f, top - height * .28f, .6f)],
                new Brush { Ink = 1.2f, Dry = .5f, Seed = i });
        }
        canvas.Stroke([(x - size * .9f, height * .1f, 2), (x, height * .12f, height * .16f), (x + size, height * .05f, 2)],
            new Brush { Ink = .9f, Dry = .5f, DryStart = .2f, Bristle = 6, Seed = x });
    }

    /// A pine branch that reaches into the picture from above.
    static PropCanvas Bough(int seed)
    {
        var dice = new Dice((uint)seed * 307);
        var canvas = new PropCanvas(1230, 860, -140, 50, 25);
        ReadOnlySpan<(float, float, float, float)> twigs = seed == 1 // where they leave the branch, how far they reach, and their needles
            ? [(1.3f, 150, 60, 130), (2.1f, -110, -60, 90), (2.4f, 150, 80, 160), (3.2f, -20, -50, 100), (3.5f, 120, 40, 130)]
            : [(1.2f, -60, -100, 100), (1.7f, 170, 70, 160), (2.7f, 10, -60, 110), (3.1f, 130, 60, 140), (3.9f, 40, 0, 90)];
        Vector3[] branch = [new(-560, 900, 26), new(-400, 590, 20), new(-150, 420, 14), new(140, 340, 9), new(400, 230, 3)];
        foreach (var (at, x, y, reach) in twigs)
        {
            var root = Spline.At(branch, (int)at, at % 1);
            Pines.Limb(canvas, [(root.X, root.Y, root.Z * .6f), (root.X + x * .6f, root.Y + y * .3f, 5), (root.X + x, root.Y + y, 2)]);
        }
        Pines.Limb(canvas, [.. branch.Select(static point => (point.X, point.Y, point.Z))]);
        foreach (var (at, x, y, reach) in twigs)
        {
            var root = Spline.At(branch, (int)at, at % 1);
            Pines.Cloud(canvas, dice, root.X + x, root.Y + y, reach, near: 1.35f);
        }
        return canvas;
    }

    /// A dead tree: each limb is one stroke that turns to and fro, and a thinner one leaves it at the outside of each bend.
    static PropCanvas Bare()
    {
        var (dice, canvas) = (new Dice(422), new PropCanvas(660, 950, 40, 88, 210));
        Root(canvas, Limb(canvas, dice, new(0, -34), MathF.PI / 2 - .2f, 610, 29, 3, -1, rough: .16f));
        return canvas;
    }

    /// A storm has broken off its crown, and what grew afterwards flees from the wind.
    static PropCanvas Blown()
    {
        var (dice, canvas) = (new Dice(77), new PropCanvas(1010, 820, 170, 72, 250));
        Dab[] trunk = [(-150, -34, 44), (-168, 90, 36), (-128, 220, 33), (-64, 320, 27), (40, 410, 19), (190, 462, 11), (380, 480, 5), (520, 470, 1)];
        foreach (var (at, length, width, angle) in (ReadOnlySpan<(int, float, float, float)>)[(2, 380, 12, .2f), (3, 560, 15, .95f),
            (4, 420, 11, -.1f), (4, 400, 10, .9f), (5, 330, 7, .6f), (5, 260, 6, -.2f), (6, 190, 4, .4f)])
            Limb(canvas, dice, new(trunk[at].X, trunk[at].Y), angle, length, width, 2, at % 2 == 0 ? 1 : -1, rough: .2f, seeks: .06f, pull: .5f);
        canvas.Stroke([(-146, -130, 3), .. trunk], Wood with { Wobble = .16f, Seed = 5 });
        canvas.Stroke([(-178, 70, 26), (-196, 190, 24), (-214, 300, 19), (-222, 352, 15)], Wood with { Dry = .2f, FlatEnd = true, Seed = 8 });
        foreach (var (x, tip) in (ReadOnlySpan<(float, float)>)[(-233, 408), (-221, 448), (-210, 384)]) // splinters
            canvas.Stroke([(x, 330, 6), (x - 2, 366, 5), (x - 9, tip, .5f)], Wood with { Rim = 0, Seed = tip });
        Root(canvas, trunk, deep: 150);
        return canvas;
    }

    /// A willow: from each limb hang bundles of twigs, and all of them sway to one side.
    static PropCanvas Willow()
    {
        var (dice, canvas) = (new Dice(63), new PropCanvas(960, 950, 40, 80, 48));
        Dab[] trunk = [(-40, -34, 50), (-92, 90, 38), (-70, 210, 34), (-6, 320, 30), (34, 410, 19), (70, 480, 12)];
        Dab[][] limbs =
        [
            [(-60, 250, 15), (-150, 330, 11), (-250, 350, 7), (-330, 410, 4), (-410, 420, 1)],
            [(10, 380, 19), (-70, 470, 15), (-90, 580, 10), (-190, 660, 6), (-280, 680, 1)],
            [(24, 390, 19), (90, 500, 14), (76, 640, 10), (140, 740, 6), (200, 780, 1)],
            [(30, 380, 16), (150, 440, 11), (230, 540, 7), (340, 570, 4), (420, 600, 1)],
        ];
        foreach (var limb in limbs)
        {
            canvas.Stroke(limb, Wood with { Wobble = .2f, Seed = limb[1].Y });
            // They hang in bundles, with air between, and the wind has them all.
            for (float at = 1.4f; at < limb.Length - 1; at += dice.Range(.16f, .46f))
            {
                var (near, next, part) = (limb[(int)at], limb[(int)at + 1], at % 1);
                var (x, y) = (float.Lerp(near.X, next.X, part), float.Lerp(near.Y, next.Y, part));
                float longest = y * dice.Range(.5f, .94f), ink = dice.Range(.35f, 1.1f), toward = dice.Range(-30f, 60);
                for (int i = 0; i < 9; i++)
                {
                    float fall = longest * dice.Range(.45f, 1), reach = toward + dice.Range(-30f, 30), blown = fall * dice.Range(.16f, .28f);
                    canvas.Stroke([(x, y, 2.6f), (x + reach * .5f, y + dice.Range(0, 16), 2.4f), (x + reach, y - fall * .2f, 2.2f),
                        (x + reach + blown * .3f, y - fall * .6f, 1.8f), (x + reach + blown, y - fall, .4f)],
                        new() { Ink = ink, Rim = .2f, Dry = .4f, Seed = x + i });
                }
            }
        }
        canvas.Stroke(trunk, Wood with { Wobble = .18f, Seed = 3 });
        Root(canvas, trunk);
        return canvas;
    }

    static readonly Brush Wood = new() { Ink = 1.5f, Rim = .5f, Dry = .45f, Bristle = 5, Cover = .6f };

    /// Its roots, which reach so deep down a rock; dark furrows, and bare paper where the light falls.
    static void Root(PropCanvas canvas, Dab[] trunk, float deep = 0)
    {
        var (low, high) = (trunk[0], trunk[1]);
        foreach (var (part, reach) in (ReadOnlySpan<(float, float)>)[(.9f, -92), (.75f, 104), (.5f, -48), (.4f, 56)])
            canvas.Stroke([(float.Lerp(low.X, high.X, part), float.Lerp(low.Y, high.Y, part), 13),
                (float.Lerp(low.X, high.X, part * .4f) + reach * .3f, float.Lerp(low.Y, high.Y, part * .4f), 14),
                (low.X + reach, low.Y - deep * part, deep > 0 ? .5f : 7)],
                Wood with { Ink = 1.4f, Dry = .3f, Wobble = .2f, Seed = reach });
        foreach (float across in (ReadOnlySpan<float>)[-.5f, -.1f, .25f, .6f])
        {
            var furrow = new Dab[3];
            for (int i = 0; i < 3; i++)
                furrow[i] = (trunk[i + 1].X + across * trunk[i + 1].Half, trunk[i + 1].Y - 60 + 90 * across, i == 1 ? 2.6f : .5f);
            if (across > .5f) canvas.Lift(furrow, .2f);
            else canvas.Stroke(furrow, new Brush { Ink = 2, Dry = .5f, Seed = across });
        }
    }

    /// The same, but it reaches into the picture from above.
    static PropCanvas DeadBough(int seed)
    {
        var canvas = new PropCanvas(1480, 900, 90, 40);
        Limb(canvas, new Dice((uint)seed * 401), new(-715, 880), -.95f, 1150, 24, 3, -1);
        return canvas;
    }

    /// Answers where it runs. seeks: the direction that all of them take in the end.
    static Dab[] Limb(PropCanvas canvas, Dice dice, Vector2 place, float angle, float length, float width, int generation, int side,
        float rough = .35f, float seeks = MathF.PI / 2, float pull = .16f)
    {
        const int bends = 5;
        var line = new Dab[bends + 1];
        for (int i = 0; i <= bends; i++)
        {
            line[i] = (place.X, place.Y, width * MathF.Pow(1 - i / (bends + .6f), .8f));
            if (i > 0 && generation > 0 && dice.Range(0, 1) < .86f)
                Limb(canvas, dice, place, angle - side * dice.Range(.75f, 1.25f), length * dice.Range(.42f, .78f) * (1.12f - i * .1f),
                    line[i].Half * .62f, generation - 1, side, rough, seeks, pull);
            if (i == bends) break;
            angle += side * dice.Range(.3f, .8f);
            angle += pull * (seeks - angle);
            side = -side;
            place += new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * length / bends * dice.Range(.75f, 1.2f) * (1.3f - i * .13f);
        }
        canvas.Stroke(line, Wood with { Wobble = rough, Seed = place.X + place.Y });
        return line;
    }
}

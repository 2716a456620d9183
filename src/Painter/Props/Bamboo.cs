namespace Vorlane.Painter;

/// <summary>Paints bamboo in the classical manner: one stroke from knot to knot, and leaves in groups that hang.</summary>
static class Bamboo
{
    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static IEnumerable<Painting> All
    {
        get
        {
            for (int i = 1; i <= 3; i++) { int seed = i; yield return new($"bamboo-{i}", () => Grove(seed)); }
            for (int i = 1; i <= 2; i++) { int seed = i; yield return new($"spray-{i}", () => Spray(seed)); }
            yield return new("raft", Raft);
        }
    }

    /// <summary>A few stems from one root: an old, thick one, and thin ones behind it.</summary>
    static WorldCanvas Grove(int seed)
    {
        var random = new RandomSource((uint)seed * 173);
        var canvas = new WorldCanvas(820, 1960, 30, 46);
        int stems = 2 + seed % 2;
        for (int i = 0; i < stems; i++)
        {
            bool isOld = i == stems - 1;
            float x = (i * 2f / (stems - 1) - 1) * random.Range(90f, 150) * (seed % 2 == 0 ? 1 : -1);
            Stem(canvas, random, x, random.Range(1500f, 1840), random.Range(-130f, 130),
                isOld ? random.Range(24f, 30) : random.Range(9f, 13), isOld ? 2.6f : 1.5f);
        }
        return canvas;
    }

    /// <summary>Paints a stem. From knot to knot the brush is pressed, pulled and pressed again, and along one side it runs dry.</summary>
    static void Stem(WorldCanvas canvas, RandomSource random, float x, float height, float lean, float half, float ink)
    {
        float At(float y) => x + lean * (y / height) * (y / height);
        float foot = -20, step = height * .055f + half * 1.5f;
        for (int knot = 0; foot < height; knot++)
        {
            float top = Math.Min(foot + step, height), thick = half * (1 - .6f * foot / height), aside = thick * .4f;
            Dab[] piece = [(At(foot), foot + 5, thick * 1.1f), (At((foot + top) / 2), (foot + top) / 2, thick * .86f),
                (At(top), top - 5, thick * 1.1f)];
            canvas.Stroke(piece, new() { Ink = ink, Cover = 1, Rim = 0, Soft = .08f, Wobble = .04f, Dry = .2f, Bristle = 4, FlatStart = true,
                FlatEnd = true, Seed = x + knot });
            canvas.Stroke([.. piece.Select(dab => (dab.X + aside, dab.Y, dab.Half * .34f))], new() { Ink = .3f, Cover = 1, Rim = 0, Soft = .2f,
                DryStart = .4f, Dry = .8f, Bristle = 4, FlatStart = true, Seed = x + knot });
            canvas.Stroke([(At(top) - thick * 1.3f, top + 3, 1.5f), (At(top), top - 2, 2 + thick * .1f), (At(top) + thick * 1.3f, top + 4, 1.5f)],
                new() { Ink = ink * 1.2f, Seed = knot });
            if (foot > height * .4f) Twig(canvas, random, At(top), top, knot % 2 == 0 ? 1 : -1, ink);
            foot = top;
            step *= 1.035f;
        }
        for (int i = 0; i < 3; i++) Leaves(canvas, random, At(height), height - i * 14, random.Range(-.7f, .7f), ink);
    }

    static void Twig(WorldCanvas canvas, RandomSource random, float x, float y, float side, float ink)
    {
        float reach = random.Range(90f, 200) * side, up = random.Range(20f, 100);
        canvas.Stroke([(x, y, 3), (x + reach * .5f, y + up * .8f, 2), (x + reach, y + up, 1)], new() { Ink = ink, Seed = y });
        Leaves(canvas, random, x + reach, y + up, side * .5f, ink);
        if (random.Chance(.6f)) Leaves(canvas, random, x + reach * .55f, y + up * .82f, side * .2f, ink);
    }

    /// <summary>
    /// Paints three to five leaves that hang from one point, each in one pull of the brush. <paramref name="lean"/> is the side to
    /// which they hang, from -1 to 1.
    /// </summary>
    static void Leaves(WorldCanvas canvas, RandomSource random, float x, float y, float lean, float ink, float size = 1)
    {
        int leaves = 3 + (int)(random.Unit * 3);
        for (int i = 0; i < leaves; i++)
        {
            float angle = -MathF.PI / 2 + lean * .8f + (i - (leaves - 1) / 2f) * .42f + random.Range(-.2f, .2f),
                length = random.Range(70f, 150) * size;
            float midX = x + MathF.Cos(angle) * length * .4f, midY = y + MathF.Sin(angle) * length * .4f;
            float tipX = x + MathF.Cos(angle) * length, tipY = y + MathF.Sin(angle) * length - 6 * size;
            canvas.Stroke([(x, y, 1 * size), (midX, midY, 9 * size), (tipX, tipY, .5f)],
                new() { Ink = ink * random.Range(.8f, 1.3f), Rim = 0, Dry = .5f, Soft = .12f, Bristle = 4, Seed = x + i });
        }
    }

    /// <summary>Leaves that hang into the image from above.</summary>
    static WorldCanvas Spray(int seed)
    {
        var random = new RandomSource((uint)seed * 419);
        var canvas = new WorldCanvas(1200, 820, 40, 40);
        for (int branch = 0; branch < 3; branch++)
        {
            float fromX = -520 + branch * 150, toX = fromX + random.Range(420f, 760), toY = random.Range(180f, 460);
            Vector3[] line = [new(fromX, 840, 5), new((fromX + toX) / 2, 720 - branch * 40, 4), new(toX, toY, 1.5f)];
            canvas.Stroke([.. line.Select(point => (point.X, point.Y, point.Z))], new() { Ink = 1.4f, Seed = branch });
            for (int i = 1; i <= 9; i++)
            {
                var position = Spline.At(line, i / 5, i % 5 / 5f);
                Leaves(canvas, random, position.X, position.Y, random.Range(-.3f, .8f), random.Range(2f, 2.8f), random.Range(1f, 1.5f));
            }
        }
        return canvas;
    }

    /// <summary>A raft, seen from the side: a few stems on top of each other, tied with rope, with ends that are turned up.</summary>
    static WorldCanvas Raft()
    {
        var canvas = new WorldCanvas(1080, 60, 110, 52);
        for (int row = 2; row >= 0; row--)
        {
            float y = -14 - row * 19, half = 505 - row * 26;
            canvas.Stroke([(-half, y + 40, 6), (-half * .86f, y + 8, 9), (0, y, 11), (half * .86f, y + 8, 9), (half, y + 40, 6)],
                new() { Ink = .3f + row * .25f, Rim = 1.3f, Cover = 1, Dry = .1f, Bristle = 3, Soft = .08f, Wobble = .05f, Seed = row });
            for (float x = -half * .8f + row * 31; x < half * .85f; x += 236)
                canvas.Stroke([(x, y + 9, 1.4f), (x + 3, y - 8, 1.8f)], new() { Ink = 1.2f, Seed = x });
        }
        foreach (float x in (ReadOnlySpan<float>)[-330, -20, 310])
            canvas.Stroke([(x, 2, 5), (x + 7, -30, 6), (x + 2, -66, 4)], new() { Ink = 1.5f, Pigment = "red", Cover = 1, Dry = .3f, Seed = x });
        canvas.Stroke([(-430, -1, 3), (0, -3, 5), (430, -1, 3)], new() { Ink = 1.7f, Dry = .2f });
        canvas.Stroke([(-400, -84, 3), (0, -88, 5), (420, -84, 3)], new() { Ink = .7f, Dry = .6f, DryStart = .4f });
        return canvas;
    }
}

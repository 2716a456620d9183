namespace Vorlane.Painter;

/// <summary>Paints grass, reeds and pebbles, each in several variants.</summary>
static class Nature
{
    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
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
        }
    }

    static WorldCanvas Grass(int seed)
    {
        var random = new RandomSource((uint)seed * 31);
        var canvas = new WorldCanvas(150, 100);
        int blades = 6 + (int)random.Range(0f, 7);
        for (int i = 0; i < blades; i++)
        {
            float x = random.Range(-7f, 7), height = random.Range(25f, 85), bend = x * 4 + random.Range(-22f, 22);
            canvas.Stroke([(x, -8, 1.4f), (x + bend * .3f, height * .55f, 2.8f), (x + bend, height, .4f)],
                new Brush { Ink = random.Range(.8f, 1.9f), Dry = .3f, Seed = i });
        }
        Root(canvas, 30);
        return canvas;
    }

    /// <summary>Paints a dry touch of the brush on the ground, in which all stalks end.</summary>
    static void Root(WorldCanvas canvas, float reach) => canvas.Stroke([(-reach * 1.5f, -12, .5f), (-reach * .3f, -9, 4.5f), (reach, -8, .5f)],
        new Brush { Ink = .8f, Dry = .8f, DryStart = .3f, Wobble = .5f, Bristle = 4, Seed = reach });

    /// <summary>A few stalks that the wind has bent, with what is left of their ears.</summary>
    static WorldCanvas Oats()
    {
        var canvas = new WorldCanvas(190, 130);
        foreach (var (x, tip, height) in (ReadOnlySpan<(float, float, float)>)[(-6, 34, 112), (2, 62, 84), (-12, -30, 70), (8, 20, 50)])
        {
            canvas.Stroke([(x, -8, 2.4f), (x + (tip - x) * .2f, height * .6f, 1.8f), (tip, height, 1)], new Brush { Ink = 1.4f, Seed = tip });
            for (int i = 0; i < 4; i++)
                canvas.Stroke([(tip - i * 3, height - i * 8, 1), (tip + 8 - i * 3, height - 7 - i * 9, 2.6f),
                    (tip + 12 - i * 3, height - 16 - i * 9, .5f)], new Brush { Ink = 1.2f, Dry = .3f, Seed = i });
        }
        Root(canvas, 26);
        return canvas;
    }

    /// <summary>Broad leaves that lie close to the ground.</summary>
    static WorldCanvas Leaves()
    {
        var canvas = new WorldCanvas(190, 80);
        foreach (var (tip, height, half) in (ReadOnlySpan<(float, float, float)>)[(-72, 22, 8), (64, 30, 9), (-40, 48, 8), (34, 56, 7), (-6, 64, 6)])
        {
            var leaf = new Brush { Ink = .9f, InkEnd = 1.5f, Cover = 1, Rim = .9f, Dry = .2f, Seed = tip };
            canvas.Stroke([(0, -6, 2), (tip * .45f, height * .7f, half), (tip * .8f, height, half * .7f), (tip, height * .8f, .5f)], leaf);
            canvas.Lift([(tip * .2f, height * .4f, .8f), (tip * .7f, height * .92f, 1)], .4f);
        }
        return canvas;
    }

    static WorldCanvas Thistle()
    {
        var canvas = new WorldCanvas(150, 130);
        canvas.Stroke([(0, -8, 3), (6, 50, 2.6f), (2, 104, 2)], new Brush { Ink = 1.5f });
        canvas.Stroke([(5, 48, 2), (20, 66, 1.8f), (30, 84, 1.5f)], new Brush { Ink = 1.4f });
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(2, 108, 1), (31, 88, .7f)])
            for (int i = -3; i <= 3; i++)
                canvas.Stroke([(x, y - 4, 4 * size), (x + i * 5 * size, y + (17 - Math.Abs(i) * 2) * size, .6f)], new Brush { Ink = 1.3f, Seed = i });
        foreach (var (y, tip) in (ReadOnlySpan<(float, float)>)[(4, -44), (8, 46), (26, -34), (38, 30)])
            canvas.Stroke([(2, y, 2), (tip * .6f, y + 16, 4.5f), (tip, y + 8, .5f)], new Brush { Ink = 1.3f, Dry = .4f, Seed = tip });
        Root(canvas, 24);
        return canvas;
    }

    static WorldCanvas Reed(int seed)
    {
        var random = new RandomSource((uint)seed * 77);
        var canvas = new WorldCanvas(260, 260);
        for (int i = 0; i < 9; i++)
        {
            float x = random.Range(-14f, 14), height = random.Range(110f, 235), bend = x * 2 + random.Range(10f, 70);
            canvas.Stroke([(x, -8, 2.4f), (x + bend * .2f, height * .6f, 2), (x + bend, height, .8f)], new Brush { Ink = 1.4f, Seed = i });
            if (i % 2 == 1) continue;
            canvas.Stroke([(x + bend * .8f, height * .93f, 2), (x + bend * 1.1f, height, 6), (x + bend * 1.5f, height * .97f, 1)],
                new Brush { Ink = .8f, Dry = .6f, Seed = i });
        }
        foreach (float aside in (ReadOnlySpan<float>)[-46, -27, -9, 20, 38, 57]) // its young leaves
            canvas.Stroke([(aside * .2f, -8, 1.6f), (aside * .5f, 24, 3), (aside * 1.2f, random.Range(26f, 66), .5f)],
                new Brush { Ink = 1.5f, Dry = .3f, Seed = aside });
        Root(canvas, 36);
        return canvas;
    }

    static WorldCanvas Pebbles(int seed)
    {
        var random = new RandomSource((uint)seed * 13);
        var canvas = new WorldCanvas(220, 80);
        for (int i = 0; i < 1 + seed % 3; i++) Stone(canvas, random, random.Range(-60f, 60), random.Range(8f, 30));
        return canvas;
    }

    /// <summary>Paints a stone in two touches of the brush, without an outline: thin ink, and wet ink on the side in the shade.</summary>
    static void Stone(WorldCanvas canvas, RandomSource random, float x, float size)
    {
        float height = size * random.Range(.5f, .9f), peak = x + size * random.Range(-.1f, .4f);
        canvas.Stroke([(x - size * .9f, height * .1f, height * .12f), (peak, height * .42f, height * .5f),
            (x + size * .9f, height * .1f, height * .15f)], new Brush { Ink = .3f, Cover = 1, Soft = .05f, Wobble = .15f, Bristle = 4, Seed = x });
        canvas.Stroke([(peak - size * .1f, height * .85f, 1), (peak - size * .45f, height * .4f, height * .28f),
            (x - size * .9f, height * .05f, height * .1f)], new Brush { Ink = 2, Dry = .3f, DryStart = .5f, Bristle = 5, Seed = x });
        canvas.Stroke([(x - size, 1, height * .1f + 1), (x, 0, height * .07f + 1), (x + size * .8f, 1, .5f)],
            new Brush { Ink = 1.6f, Dry = .6f, Seed = x });
    }
}

namespace Vorlane.Painter;

/// Grass, trees and stones: each number makes another one.
static class Nature
{
    public static IEnumerable<Painting> All
    {
        get
        {
            for (int i = 1; i <= 5; i++) { int seed = i; yield return new($"grass-{i}", () => Grass(seed)); }
            for (int i = 1; i <= 3; i++) { int seed = i; yield return new($"reed-{i}", () => Reed(seed)); }
            for (int i = 1; i <= 4; i++) { int seed = i; yield return new($"pebble-{i}", () => Pebbles(seed)); }
            for (int i = 1; i <= 2; i++) { int seed = i; yield return new($"bough-{i}", () => Bough(seed)); }
            for (int i = 1; i <= 3; i++) { int seed = i; yield return new($"bare-{i}", () => Bare(seed)); }
            for (int i = 1; i <= 2; i++) { int seed = i; yield return new($"near-reeds-{i}", () => NearReeds(seed)); }
            for (int i = 1; i <= 2; i++) { int seed = i; yield return new($"near-rock-{i}", () => NearRock(seed)); }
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
            canvas.Stroke([x, -8, 2.6f, x + bend * .25f, height * .55f, 2.4f, x + bend, height, .4f],
                new Brush { Ink = dice.Range(.8f, 1.9f), Dry = .3f, Seed = i });
        }
        return canvas;
    }

    static PropCanvas Reed(int seed)
    {
        var dice = new Dice((uint)seed * 77);
        var canvas = new PropCanvas(260, 260);
        for (int i = 0; i < 9; i++)
        {
            float x = dice.Range(-40f, 40), height = dice.Range(110f, 235), bend = dice.Range(10f, 70);
            canvas.Stroke([x, -8, 2.4f, x + bend * .2f, height * .6f, 2, x + bend, height, .8f], new Brush { Ink = 1.4f, Seed = i });
            if (i % 2 == 1) continue;
            float[] ear = [x + bend * .8f, height * .93f, 2, x + bend * 1.1f, height, 6, x + bend * 1.5f, height * .97f, 1];
            canvas.Stroke(ear, new Brush { Ink = .8f, Dry = .6f, Seed = i });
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
        canvas.Stroke([x - size * .9f, height * .12f, height * .22f, peak, height * .42f, height * .52f, x + size * .9f, height * .1f, height * .2f], body);
        for (int i = 0; i < 3 + size / 14; i++)
        {
            float left = x + dice.Range(-.8f, .7f) * size, top = height * dice.Range(.1f, .7f) * (1 - Math.Abs(left - x) / size);
            canvas.Stroke([left, top, size * .03f + 1, left + size * .12f, top - height * .28f, .6f], new Brush { Ink = 1.2f, Dry = .5f, Seed = i });
        }
        float[] shadow = [x - size * .9f, height * .1f, 2, x, height * .12f, height * .16f, x + size, height * .05f, 2];
        canvas.Stroke(shadow, new Brush { Ink = .9f, Dry = .5f, DryStart = .2f, Bristle = 6, Seed = x });
    }

    /// So near that only its outline counts: a clump on the bank, most blades bent by the same wind, one broken.
    static PropCanvas NearReeds(int seed)
    {
        var dice = new Dice((uint)seed * 419);
        var canvas = new PropCanvas(1000, 460);
        for (int i = 0; i < 30; i++)
        {
            float x = dice.Range(-1f, 1) * dice.Range(60f, 250), height = dice.Range(120f, 430) * (1 - Math.Abs(x) / 420), bend = height * dice.Range(.1f, .75f) - x * .1f;
            float[] blade = i % 9 == 4
                ? [x, -16, 8, x + bend * .2f, height * .7f, 6, x + bend * .3f, height * .76f, 5, x + bend, height * .5f, 1]
                : [x, -16, 8, x + bend * .2f, height * .6f, 7, x + bend, height, .8f];
            canvas.Stroke(blade, new Brush { Ink = 1.8f, Cover = .9f, Dry = .15f, Seed = i });
            if (i % 5 != 0) continue;
            canvas.Stroke([x + bend * .8f, height * .9f, 2, x + bend, height, 6, x + bend * 1.3f, height * 1.04f, 4, x + bend * 1.6f, height, 1], new Brush { Ink = 1.3f, Dry = .7f, Seed = i });
        }
        canvas.Stroke([-330, -14, 4, -120, -2, 30, 90, 0, 34, 320, -14, 4], new Brush { Ink = 1.9f, Cover = 1, Wobble = .12f, Dry = .3f, Bristle = 6, Seed = seed });
        return canvas;
    }

    /// A boulder in the shadow before the picture: a broken outline, and a little light on the edges that look up.
    static PropCanvas NearRock(int seed)
    {
        var dice = new Dice((uint)seed * 523);
        var canvas = new PropCanvas(1100, 340);
        Vector2[] edge = seed == 1
            ? [new(-470, 0), new(-390, 66), new(-290, 84), new(-190, 206), new(-90, 262), new(20, 240), new(84, 168), new(210, 150), new(290, 70), new(400, 48), new(470, 0)]
            : [new(-470, 0), new(-330, 40), new(-250, 104), new(-130, 118), new(-50, 196), new(90, 290), new(170, 268), new(250, 128), new(350, 92), new(410, 30), new(470, 0)];
        var mass = new Brush { Ink = 1.25f, Rim = 0, Soft = .35f, Wobble = .1f, Bristle = 7, Seed = seed }; // washes that run into each other
        for (int i = 1; i < edge.Length; i++)
        {
            var (from, to) = (edge[i - 1], edge[i]);
            for (float part = .1f; part < 1; part += .2f) // first the mass below, then the edge in one pull of the brush
            {
                var top = Vector2.Lerp(from, to, part);
                canvas.Stroke([top.X, -40, 30, top.X, top.Y * .5f - 20, 28, top.X, top.Y - 32, 24], mass);
            }
            canvas.Stroke([from.X, from.Y - 16, 17, to.X, to.Y - 16, 17], mass with { Seed = i });
        }
        for (int i = 2; i < edge.Length - 1; i++)
        {
            var (from, to) = (edge[i - 1] - new Vector2(-8, 14), edge[i] - new Vector2(0, 14));
            if (to.Y > from.Y) continue;
            canvas.Lift([from.X, from.Y, 1, (from.X + to.X) / 2, (from.Y + to.Y) / 2 - 3, 3, to.X, to.Y, 1], .7f);
            canvas.Lift([from.X - 14, from.Y - 18, 1, from.X - dice.Range(10f, 40), from.Y * .6f, 2.2f, from.X - 20, from.Y * .35f, .6f], .7f);
        }
        for (int i = 0; i < 12; i++)
        {
            float x = dice.Range(-460f, -280), height = dice.Range(90f, 240);
            canvas.Stroke([x, -10, 6, x - 6, height * .6f, 5, x - dice.Range(10f, 80), height, .8f], new Brush { Ink = 1.8f, Cover = .9f, Seed = i });
        }
        return canvas;
    }

    /// A pine branch that reaches into the picture from above.
    static PropCanvas Bough(int seed)
    {
        var dice = new Dice((uint)seed * 307);
        var canvas = new PropCanvas(1300, 900, 40, 40);
        Vector3[] branch = [new(-560, 860, 24), new(-380, 560, 19), new(-120, 400, 13), new(160, 330, 9), new(430, 210, 3)];
        for (int i = 0; i < 9; i++)
        {
            var root = Spline.At(branch, 1 + i / 3, i % 3 / 3f);
            float tipX = root.X + dice.Range(30f, 120), tipY = root.Y + dice.Range(20f, 70) * (i % 2 == 0 ? 1 : -1);
            canvas.Stroke([root.X, root.Y, 6, (root.X + tipX) / 2, root.Y, 4, tipX, tipY, 2], new Brush { Ink = 1.5f, Seed = i });
            Pines.Cloud(canvas, dice, tipX, tipY - 4, dice.Range(100f, 170));
        }
        canvas.Stroke([.. branch.SelectMany(point => (float[])[point.X, point.Y, point.Z])],
            new Brush { Ink = 1.5f, Rim = .6f, Dry = .3f, Bristle = 5, Wobble = .25f, Cover = 1, Seed = seed });
        return canvas;
    }

    /// A dead tree: each limb is one stroke that turns to and fro, and a thinner one leaves it at the outside of each bend.
    static PropCanvas Bare(int seed)
    {
        var dice = new Dice((uint)seed * 211);
        var canvas = new PropCanvas(1360, 950, 40, 40);
        float lean = seed switch { 1 => .06f, 2 => -.2f, _ => .26f }; // each leans its own way, or a row of them is a net
        Limb(canvas, dice, new(0, -34), MathF.PI / 2 + lean, 690 - 40 * seed, 29, 3, MathF.Sign(lean));
        return canvas;
    }

    static void Limb(PropCanvas canvas, Dice dice, Vector2 place, float angle, float length, float width, int generation, int side)
    {
        const int bends = 5;
        var line = new float[(bends + 1) * 3];
        for (int i = 0; i <= bends; i++)
        {
            (line[i * 3], line[i * 3 + 1], line[i * 3 + 2]) = (place.X, place.Y, width * MathF.Pow(1 - i / (bends + .6f), .8f));
            if (i > 0 && generation > 0 && dice.Range(0, 1) < .86f)
                Limb(canvas, dice, place, angle - side * dice.Range(.75f, 1.25f), length * dice.Range(.42f, .78f) * (1.12f - i * .1f), line[i * 3 + 2] * .62f, generation - 1, side);
            if (i == bends) break;
            angle += side * dice.Range(.3f, .8f);
            angle += .16f * (MathF.PI / 2 - angle); // all of them want to go up in the end
            side = -side;
            place += new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * length / bends * dice.Range(.75f, 1.2f) * (1.3f - i * .13f);
        }
        canvas.Stroke(line, new Brush { Ink = 1.5f, Rim = .5f, Dry = .45f, Bristle = 5, Wobble = .35f, Cover = .6f, Seed = place.X + place.Y });
    }
}

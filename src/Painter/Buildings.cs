namespace Vorlane.Painter;

/// Houses with swung roofs, seen from afar, and what such roofs and walls are made of.
static class Buildings
{
    public static readonly Brush Wall = new() { Ink = .45f, Cover = 1,
        Rim = .5f, Soft = .02f, Wobble = .02f, FlatStart = true, FlatEnd = true, Bristle = 14 };
    static readonly Brush Tiles = new() { Ink = 2.6f, Cover = 1, Rim = 0, Soft = .03f, Bristle = 5, Wobble = .04f };
    public static readonly Brush Line = new() { Ink = 1.5f, Dry = .25f, Wobble = .2f };

    public static IEnumerable<Painting> All
    {
        get
        {
            for (int i = 1; i <= 4; i++) { int seed = i; yield return new($"house-{i}", () => House(seed)); }
            yield return new("belfry", Belfry);
        }
    }

    static PropCanvas House(int seed)
    {
        var dice = new Dice((uint)seed * 57);
        var canvas = new PropCanvas(1190, 950, 30, 41);
        float half = dice.Range(300f, 430), wall = dice.Range(190f, 260);
        PaintWall(canvas, dice, half, 0, wall);
        if (seed % 2 == 0)
        {
            PaintRoof(canvas, half + 130, half * .75f, wall - 10, 90, seed);
            PaintWall(canvas, dice, half * .6f, wall + 75, 150);
            PaintRoof(canvas, half * .6f + 110, half * .4f, wall + 215, 150, seed + 5);
        }
        else PaintRoof(canvas, half + 150, half * .7f, wall - 10, 210, seed);
        return canvas;
    }

    /// Open on all sides, so that what hangs in it is heard far away.
    static PropCanvas Belfry()
    {
        const float front = 1000, side = 760, eaves = 1240, inside = 190, storey = 1370, top = 1460;
        var canvas = new PropCanvas(1900, 1900, 40, 32);
        var house = new Turned(canvas, 256, 6000);
        canvas.Stroke([(700, -32, 7), (0, -34, 9), (-800, -36, 3)], new() { Ink = .8f, Soft = .8f, Dry = .3f }); // its shade
        house.Side(-90).Fill(-90, side + 90, -36, 12, Wall with { Ink = 1.1f, Contour = 1 });
        for (float x = -90; x < front; x += 236)
            house.Front(-90).Fill(x, x + 230, -36, 12, Wall with { Ink = .2f + x % 5 * .08f, Contour = 1, Seed = x });
        house.Front().Fill([(-84, 12), (front + 84, 12), (front + 70, 34), (60, 40)], Wall with { Ink = .1f, Contour = .8f });
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(front, side), (front, 0), (0, side), (0, 0)])
        {
            bool isFar = x * y > 0;
            house.Front(y).Stroke([(x, 12, 46), (x, 30, 38)], Wall with { Ink = isFar ? .5f : .9f, Contour = .8f, Seed = x });
            house.Front(y).Stroke([(x, 24, 46), (x + 5, 300, 36), (x - 4, 800, 31), (x, eaves, 34)],
                Wall with { Ink = isFar ? .7f : 1.5f, Lit = .6f, Dry = .2f, Wobble = .08f, Bristle = 6, Seed = x + y });
        }
        foreach (bool aside in (ReadOnlySpan<bool>)[true, false])
        {
            var (wall, end) = aside ? (house.Side(), side) : (house.Front(), front);
            wall.Stroke([(-60, 1096, 12), (end * .4f, 1088, 26), (end + 60, 1100, 9)],
                Wall with { Ink = aside ? 1.8f : 1.2f, Lit = .5f, Dry = .5f, Wobble = .08f });
            for (float x = 110; x < end; x += 170)
                wall.Stroke([(x, 1110, 9), (x + 3, 1180, 13), (x, eaves, 7)], Line with { Ink = 1.2f, Dry = .5f, Seed = x });
        }
        house.Roof(new(-130, front + 130, -130, side + 130, eaves, Swing: 90), new(inside, front - inside, inside, side - inside, storey), 4);
        house.Side(inside).Fill(inside, side - inside, storey, top, Wall with { Ink = 1.05f });
        house.Front(inside).Fill(inside, front - inside, storey, top, Wall with { Ink = .13f });
        for (float x = inside; x < front - inside + 1; x += (front - 2 * inside) / 4)
            house.Front(inside).Stroke([(x, storey, 10), (x, top, 10)], Line with { Seed = x });
        house.Roof(new(60, front - 60, 60, side - 60, top, Swing: 80), new(330, front - 330, side / 2, side / 2, 1690), 9);
        return canvas;
    }

    /// Paper in the light, black posts and openings, and the deep shade below its eaves. x: its middle.
    internal static void PaintWall(PropCanvas canvas, Dice dice, float half, float foot, float height, int posts = 5, float x = 0)
    {
        canvas.Stroke([(x - half, foot + height / 2, height / 2), (x, foot + height / 2, height / 2), (x + half, foot + height / 2, height / 2)],
            Wall with { Ink = .16f, Rim = 0, Seed = half });
        for (int i = 0; i < posts - 1; i++)
        {
            float between = half / (posts - 1), middle = x + between * (2 * i + 2 - posts), kind = dice.Unit;
            if (kind <= .45f) continue;
            float sill = kind > .75f ? 0 : height * .25f; // of a door, or of a window
            canvas.Stroke([(middle, foot + sill, between * .5f), (middle, foot + height * .7f, between * .5f)],
                Line with { Ink = 2.4f, Dry = 0, FlatStart = true, FlatEnd = true, Wobble = .05f });
            if (kind < .75f)
                for (float bar = -.3f; bar < .4f; bar += .3f)
                    canvas.Stroke([(middle + bar * between, foot + height * .28f, between * .06f),
                        (middle + bar * between, foot + height * .66f, between * .06f)],
                        new() { Ink = .2f, Cover = 1, Rim = 0, Dry = .4f, Seed = bar + i });
        }
        canvas.Stroke([(x - half, foot + height * .88f, height * .14f), (x + half, foot + height * .86f, height * .16f)],
            new() { Ink = 2, Soft = .25f, Rim = 0, Dry = .25f, DryStart = .1f, Bristle = 6, Wobble = .3f, FlatStart = true, FlatEnd = true,
                Seed = foot });
        for (int i = 0; i < posts; i++)
        {
            float post = x + half * (i * 2f / (posts - 1) - 1) * .97f;
            canvas.Stroke([(post, foot - 10, 8), (post, foot + height, 8)], Line with { Ink = 2.2f, Seed = i });
        }
    }

    /// One wash from the eaves to the ridge, under one stroke that swings up at both corners, with tiles down its slope.
    internal static void PaintRoof(PropCanvas canvas, float eaves, float ridge, float foot, float height, int seed, float x = 0)
    {
        const int steps = 12;
        const float swing = 60;
        float thick = height / 12 + 5;
        List<(float, float)> outline = [];
        for (int i = -steps; i <= steps; i++)   // down the left hip, and up the right one
        {
            float part = MathF.Abs(i) / steps, side = i < 0 ? -1 : 1;
            if (i == 0)
                outline.AddRange([(x - eaves, foot + swing), (x - eaves * .75f, foot + swing * .2f), (x, foot),
                    (x + eaves * .75f, foot + swing * .2f)]);
            outline.Add((x + side * float.Lerp(eaves, ridge, MathF.Pow(part, .6f)), foot + height * part + swing * (1 - part) * (1 - part)));
        }
        canvas.Fill([.. outline], Tiles with { Seed = seed }, Vector2.UnitY);
        float top = foot + height;
        PaintTiles(canvas, seed, 26 / eaves, row => [(x + row * eaves * .98f, foot + swing * MathF.Pow(MathF.Abs(row), 5), 7),
            (x + row * float.Lerp(eaves, ridge, .8f), foot + height * .5f, 6), (x + row * ridge, top, 4)]);
        canvas.Stroke([(x - eaves - 24, foot + swing + 14, 2), (x - eaves * .75f, foot + swing * .2f, thick), (x, foot - 4, thick),
            (x + eaves * .75f, foot + swing * .2f, thick), (x + eaves + 24, foot + swing + 14, 2)],
            Tiles with { Ink = 1.7f, Dry = 0, Wobble = .1f, Seed = seed });
        canvas.Stroke([(x - ridge - 16, top + 26, 5), (x - ridge * .8f, top + 6, 11), (x + ridge * .8f, top + 6, 11), (x + ridge + 16, top + 26, 5)],
            Line with { Ink = 2 });
    }

    /// They lie in rows, from one end of a roof (-1) to the other (1): black, but where light falls along some of them the brush ran dry.
    internal static void PaintTiles(PropCanvas canvas, int seed, float apart, Func<float, Dab[]> row)
    {
        var dice = new Dice((uint)seed + 3);
        for (float at = -.97f; at < .98f; at += apart * dice.Range(.8f, 1.25f))
            if (Noise.At(at * 4, seed * 7) + .2f * at > .55f)
                canvas.Stroke(row(at), new() { Ink = .2f, Cover = 1, Rim = 0, Soft = .2f, DryStart = .3f, Dry = .95f, Bristle = 4, Seed = at });
    }
}

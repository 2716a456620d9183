namespace Vorlane.Painter;

/// Pines: a trunk that had to give way to wind and rock, and flat clouds of needles on long arms.
static class Pines
{
    /// Leaves the trunk at a part of its height; the tip counts from there.
    readonly record struct Arm(float At, float X, float Y, float Size = 1);

    public static readonly Painting[] All =
    [
        new("pine-1", () => Grow(1, [(0, 0, 30), (12, 90, 20), (88, 280, 19), (58, 440, 15), (118, 590, 10), (96, 690, 5)],
            [new(.36f, -255, 46, 1.1f), new(.47f, 285, -4, 1.15f), new(.6f, -190, 60), new(.7f, 235, 40),
                new(.83f, -140, 46, .85f), new(.9f, 150, 40, .8f)])),
        new("pine-2", () => Grow(2, [(0, 0, 32), (-26, 80, 23), (-130, 230, 21), (-150, 380, 17), (-250, 500, 12), (-300, 590, 6)],
            [new(.3f, 190, 60, .8f), new(.42f, -300, -30, 1.2f), new(.55f, 230, 80, 1.1f), new(.68f, -240, 0, 1.15f),
                new(.8f, 160, 60, .9f), new(.92f, -130, 30, .9f)])),
        new("pine-3", () => Grow(3, [(0, 0, 30), (-18, 90, 21), (30, 220, 19), (132, 330, 16), (196, 460, 11), (300, 540, 5)], // on a windy height
            [new(.3f, 310, -34, 1.1f), new(.62f, 270, -10, 1.1f), new(.5f, 240, 50, .9f), new(.8f, 190, 30, .9f), new(.64f, -130, 70, .6f)])),
    ];

    static PropCanvas Grow(int seed, Dab[] trunk, Arm[] arms)
    {
        var dice = new Dice((uint)seed * 101);
        var canvas = new PropCanvas(1200, 860, 20, 46);
        for (int i = 0; i < arms.Length; i += 2) Stretch(canvas, dice, trunk, arms[i]);
        PaintTrunk(canvas, dice, trunk, seed);
        for (int i = 1; i < arms.Length; i += 2) Stretch(canvas, dice, trunk, arms[i]);
        Cloud(canvas, dice, trunk[^1].X, trunk[^1].Y + 2, 150);
        Cloud(canvas, dice, trunk[^1].X + 30, trunk[^1].Y + 46, 92);
        return canvas;
    }

    static void PaintTrunk(PropCanvas canvas, Dice dice, Dab[] trunk, int seed)
    {
        float width = trunk[0].Half;
        foreach (float side in (ReadOnlySpan<float>)[-1, 1, -.5f])
            canvas.Stroke([(side * width * .4f, 26, width * .35f), (side * width * 1.3f, 6, width * .2f), (side * width * 2.8f, -4, 2)],
                new() { Ink = 1.6f, Dry = .5f, Cover = 1, Wobble = .3f, Seed = side });
        canvas.Stroke(trunk, new() { Ink = 1.1f, Rim = 1, Dry = .25f, Bristle = 7, Wobble = .25f, Cover = 1, FlatStart = true, Seed = seed });
        for (float part = .02f; part < .9f; part += .012f)
        {
            // Scales of the bark: dark and close on the shadow's side.
            var (x, y, half) = At(trunk, part);
            float side = dice.Range(-.85f, .85f), size = half * dice.Range(.2f, .42f);
            canvas.Stroke([(x + side * half - size, y, 1.2f), (x + side * half, y - size * .5f, 2.2f), (x + side * half + size, y + size * .2f, 1)],
                new() { Ink = side < 0 ? 1.8f : .9f, Dry = .3f, Seed = part * 90 });
        }
    }

    /// An arm with clouds along it, the largest near its end.
    static void Stretch(PropCanvas canvas, Dice dice, Dab[] trunk, Arm arm)
    {
        var (x, y, half) = At(trunk, arm.At);
        float bend = dice.Range(10f, 34), thick = Math.Min(half * .55f, 9);
        Dab[] line = [(x, y, thick), (x + arm.X * .35f, y + arm.Y * .2f + bend, thick * .75f),
            (x + arm.X * .7f, y + arm.Y * .9f - bend * .3f, thick * .5f), (x + arm.X, y + arm.Y, 2)];
        canvas.Stroke(line, new() { Ink = 1.6f, Rim = .5f, Dry = .2f, Wobble = .35f, Cover = .8f, Seed = x });
        foreach (float part in (ReadOnlySpan<float>)[.52f, .98f, .76f])
        {
            var (tipX, tipY, _) = At(line, part);
            Cloud(canvas, dice, tipX + dice.Range(-12f, 12), tipY + dice.Range(6f, 26),
                (part > .9f ? 105 : 135) * arm.Size * dice.Range(.85f, 1.15f));
        }
    }

    /// Needles in fans over a pale wash, the dark ones below.
    public static void Cloud(PropCanvas canvas, Dice dice, float x, float y, float reach)
    {
        float height = reach * .36f;
        canvas.Stroke([(x - reach * .9f, y, 4), (x, y + height * .4f, height * .55f), (x + reach * .9f, y, 4)],
            new() { Ink = .5f, Soft = .6f, Wobble = .5f, Cover = .35f, Seed = x });
        int fans = (int)(reach * .5f);
        for (int i = 0; i < fans; i++)
        {
            float part = i / (float)fans, root = dice.Range(-1f, 1), top = height * (1 - root * root);
            float up = top * (1 - part) * dice.Range(.7f, 1.1f);
            Fan(canvas, dice, x + root * reach, y + up, dice.Range(13f, 20), float.Lerp(.6f, 1.7f, part * part));
        }
    }

    static void Fan(PropCanvas canvas, Dice dice, float x, float y, float size, float ink)
    {
        const int needles = 9;
        for (int i = 0; i < needles; i++)
        {
            float angle = float.Lerp(-.15f, MathF.PI + .15f, (i + dice.Range(-.3f, .3f)) / (needles - 1)), length = size * dice.Range(.75f, 1.1f);
            canvas.Stroke([(x, y, 1.1f), (x + MathF.Cos(angle) * length, y + MathF.Sin(angle) * length * .8f, .5f)], new() { Ink = ink, Seed = i });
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

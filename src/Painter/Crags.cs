namespace Vorlane.Painter;

/// Pillars of rock that rise out of mist. Light comes from the right: each is bare paper there and dark where it turns away,
/// and cuts with the side of a brush that runs dry lead down from its edges.
static class Crags
{
    static readonly Brush Stone = new() { Ink = .34f, InkEnd = .1f, Cover = 1, Rim = 0, Soft = .02f, Wobble = .02f, Bristle = 9 };
    static readonly Brush Dark = new() { Ink = 2.2f, InkEnd = .5f, Cover = 1, Rim = 0, Soft = .03f, Wobble = .03f, Bristle = 9, Dry = .6f };
    static readonly Brush Cut = new() { Ink = 2.4f, Rim = 0, Soft = .1f, DryStart = .15f, Dry = 1, Bristle = 5, Wobble = .1f };
    static readonly Brush Edge = new() { Ink = 2.6f, Rim = 0, Soft = .1f, Dry = .35f, Bristle = 4, Wobble = .2f };

    /// Where its foot is, half its width there, its height, how far its top leans to the right, and how tall the pine on it is.
    readonly record struct Pillar(float X, float Half, float Height, float Lean = 0, float Pine = 0)
    {
        public float Middle(float y) => X + Lean * y / Height;

        /// How much ink there is at this height: it stands in mist.
        public float Ink(float y) => .2f + .8f * Noise.SmoothStep(0, .6f, y / Height);
    }

    public static readonly Painting[] All =
    [
        new("crag-1", static () => Paint(new(1000, 2060, 0, 50), 11, // from the back to the front
            new(50, 150, 1840, -40), new(-180, 105, 1240, -30, Pine: -150), new(200, 120, 1420, 30), new(-60, 130, 900, 10),
            new(130, 110, 640, 20), new(-300, 90, 560, -10), new(330, 84, 760, 30, Pine: 130))),
        new("crag-2", static () => Paint(new(820, 2060, 0, 50), 45,
            new(0, 170, 1800, 60, Pine: 170), new(-170, 110, 980, -20, Pine: -140), new(150, 100, 640, 10))),
        new("crag-3", static () => Paint(new(1000, 760, 0, 60), 26,
            new(-40, 190, 700, 20), new(170, 130, 520, 30), new(-230, 110, 420, -30), new(50, 120, 260))),
        new("crag-4", static () => Paint(new(900, 1920, 0, 50), 22, // nothing grows here
            new(30, 160, 1840, 50), new(-170, 120, 1100, -40), new(190, 110, 1320, 40), new(-40, 130, 760), new(-280, 100, 620, -30),
            new(290, 100, 560, 20))),
    ];

    static PropCanvas Paint(PropCanvas canvas, int seed, params Pillar[] pillars)
    {
        var dice = new Dice((uint)seed * 977);
        foreach (var pillar in pillars)
        {
            var top = Paint(canvas, dice, pillar);
            if (pillar.Pine != 0) PaintPine(canvas, dice, top.X, top.Y, pillar.Pine);
        }
        return canvas;
    }

    /// Leans out over the edge: to the left if its height is negative.
    static void PaintPine(PropCanvas canvas, Dice dice, float x, float y, float height)
    {
        float high = MathF.Abs(height);
        Trees.Draw(canvas, [(x, y - 12, high * .07f), (x + height * .12f, y + high * .3f, high * .05f),
            (x + height * .02f, y + high * .6f, high * .04f), (x + height * .25f, y + high * .9f, 1)]);
        Trees.Draw(canvas, [(x + height * .1f, y + high * .35f, high * .035f), (x + height * .6f, y + high * .42f, 1)]);
        foreach (var (aside, up, half) in (ReadOnlySpan<(float, float, float)>)[(.6f, .4f, .4f), (-.25f, .62f, .34f), (.3f, .9f, .5f)])
            Pines.Cloud(canvas, dice, x + height * aside, y + high * up, high * half);
    }

    /// Answers where its top is.
    static (float X, float Y) Paint(PropCanvas canvas, Dice dice, Pillar pillar)
    {
        float half = pillar.Half;
        float broken = half * dice.Range(.5f, 1.3f); // its top is slanted
        bool isHighLeft = dice.Chance(.6f);
        var left = Side(dice, pillar, -1, pillar.Height - (isHighLeft ? 0 : broken));
        var right = Side(dice, pillar, 1, pillar.Height - (isHighLeft ? broken : 0));
        float part = isHighLeft ? dice.Range(.3f, .5f) : dice.Range(.55f, .75f);
        (float X, float Y) peak = (float.Lerp(left[^1].X, right[^1].X, part), pillar.Height + half * dice.Range(-.1f, .12f));
        right.Reverse();
        canvas.Fill([.. left, peak, .. right], Stone with { Seed = pillar.X }, Vector2.UnitY);

        var edge = Turn(dice, pillar, peak);
        canvas.Fill([.. left, .. edge], Dark with { Seed = pillar.X }, Vector2.UnitY);

        foreach (var (x, y) in edge.Skip(1)) PaintCuts(canvas, dice, pillar, left, x, y, dice.Range(1, 4), -1);
        foreach (var (x, y) in left) if (dice.Chance(.3f)) PaintCuts(canvas, dice, pillar, left, x + half * .18f, y, 1, 1);
        foreach (var (x, y) in right) if (dice.Chance(.3f)) PaintCuts(canvas, dice, pillar, left, x - half * .2f, y, 1, -1);
        PaintOutline(canvas, dice, pillar, [.. left, peak]);
        return peak;
    }

    /// Where light and shade meet, from the top down.
    static List<(float X, float Y)> Turn(Dice dice, Pillar pillar, (float X, float Y) peak)
    {
        float half = pillar.Half;
        List<(float X, float Y)> edge = [peak];
        for (float y = peak.Y; y > 0;)
        {
            y -= half * dice.Range(.5f, 1.8f);
            float at = dice.Range(-.4f, .25f);
            edge.Add((pillar.Middle(y) + at * half, y));
            if (dice.Chance(.6f)) edge.Add((edge[^1].X - half * dice.Range(.1f, .35f), y - half * dice.Range(.05f, .25f)));
        }
        return edge;
    }

    /// With the side of the brush, each beside the one before and shorter, as far as the left border.
    static void PaintCuts(PropCanvas canvas, Dice dice, Pillar pillar, List<(float X, float Y)> left, float x, float y, int many, float side)
    {
        float half = pillar.Half, length = half * dice.Range(1f, 3f), thick = half * dice.Range(.06f, .17f);
        for (int i = 0; i < many && y > pillar.Height * .12f && x - thick > left.Last(corner => corner.Y <= y).X; i++)
        {
            canvas.Stroke([(x + thick, y, thick * .1f), (x + thick * .5f, y - length * .1f, thick * .5f), (x, y - length * .35f, thick),
                (x - thick * .3f, y - length * .7f, thick * .9f), (x, y - length, thick * .6f)],
                Cut with { Ink = 2.4f * pillar.Ink(y), Seed = x + y });
            (x, y) = (x + side * thick * 2.1f, y - thick * dice.Range(.5f, 3));
            (thick, length) = (thick * dice.Range(.6f, 1), length * dice.Range(.5f, .9f));
        }
    }

    /// Only where no light falls.
    static void PaintOutline(PropCanvas canvas, Dice dice, Pillar pillar, List<(float X, float Y)> line)
    {
        var pressed = new List<Dab>();
        for (int i = 0; i < line.Count; i++)
        {
            float press = i == line.Count - 1 ? 1 : Math.Min(pillar.Half, 110) * dice.Range(.01f, .12f) * pillar.Ink(line[i].Y);
            foreach (int next in (ReadOnlySpan<int>)[i - 1, i, i + 1]) // its corners are sharp
                if (next >= 0 && next < line.Count)
                    pressed.Add((float.Lerp(line[i].X, line[next].X, .06f), float.Lerp(line[i].Y, line[next].Y, .06f), press));
        }
        canvas.Stroke([.. pressed], Edge with { Seed = line[0].X });
    }

    /// From the foot to the top: steep walls, and ledges where a piece broke off.
    static List<(float X, float Y)> Side(Dice dice, Pillar pillar, int side, float top)
    {
        List<(float X, float Y)> line = [];
        float wide = 1.15f;
        for (float y = 0; y < top; wide += dice.Range(-.2f, .12f) - .1f * (wide - .8f))
        {
            Add(y == 0 ? 0 : y + pillar.Half * dice.Range(.05f, .3f), wide);
            y += pillar.Half * dice.Range(.3f, 1.9f);
            if (y > top - pillar.Half * .5f) y = top;
            Add(y, wide + dice.Range(-.1f, .04f));
        }
        return line;

        void Add(float y, float wide) => line.Add((pillar.Middle(y) + side * pillar.Half * wide, y));
    }
}

namespace Vorlane.Painter;

/// <summary>
/// Paints a pine that is older than what was built round it. Each limb is one pull of a broad brush: wet on the side away from the
/// light, dry in the middle, and bare paper where light falls.
/// </summary>
static class OldPine
{
    static readonly Brush Lit = new() { Ink = .16f, Cover = 1, Rim = 0, Soft = .02f, Bristle = 9, Wobble = .03f };
    static readonly Brush Wet = new() { Ink = 2.4f, IsShadow = true, Rim = 0, Soft = .04f, Dry = .4f, DryStart = .05f, Bristle = 8, Wobble = .03f };
    static readonly Brush Dry = Wet with { Ink = 1.3f, DryStart = .5f, Dry = .8f, Bristle = 10 };
    static readonly Brush Torn = Wet with { FrayedPart = .4f, Bristle = 5 };

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All = [new("old-pine", Paint)];

    static readonly Dab[][] limbs =
    [
        [(60, 690, 76), (300, 800, 66), (500, 770, 52), (760, 930, 40), (890, 900, 26), (1000, 1010, 8)],
        [(-80, 470, 84), (-300, 610, 70), (-390, 830, 56), (-610, 900, 40), (-690, 1080, 24), (-880, 1130, 8)],
        [(20, 960, 66), (-170, 1130, 54), (-190, 1380, 40), (-380, 1490, 24), (-460, 1660, 7)],
        [(120, 1220, 56), (330, 1350, 44), (400, 1560, 31), (630, 1640, 18), (740, 1790, 6)],
        [(-160, -60, 210), (-210, 220, 156), (-80, 470, 140), (70, 700, 122), (10, 960, 104), (140, 1230, 84), (80, 1510, 64), (220, 1780, 44),
            (170, 2000, 24), (270, 2190, 8)],
    ];

    static WorldCanvas Paint()
    {
        var (random, paper) = (new RandomSource(83), new WorldCanvas(2500, 2500, 60, 30, 100));
        foreach (var limb in limbs) Grow(paper, limb);
        foreach (var (x, y, half) in (ReadOnlySpan<(float, float, float)>)[(-70, 500, 44), (60, 1000, 34), (110, 1260, 26)]) Knot(paper, x, y, half);
        foreach (var limb in limbs) Needles(paper, random, limb);
        return paper;
    }

    static void Grow(WorldCanvas paper, Dab[] limb)
    {
        float dark = MathF.Sign(.7f * (limb[^1].X - limb[0].X) - .6f * (limb[^1].Y - limb[0].Y)); // light comes from above and from the right
        paper.Stroke(limb, Lit with { Seed = limb[0].X });
        Along(0, limb.Length - 1, .74f, .56f, Wet);
        Along(0, limb.Length - 1, .05f, .4f, Dry);
        Along(0, limb.Length - 1, -.5f, .3f, Dry with { DryStart = .7f });
        Along(0, limb.Length - 1, -1, .2f, Dry with { DryStart = .3f });
        for (int i = 0; i < limb.Length - 2; i++) Along(i + .2f, i + 1.5f, i % 2 == 0 ? .1f : -.35f, .13f, Torn with { Seed = i });

        // The distance from the limb's middle and the stroke's half width are parts of half the limb's width. Both vary a little.
        void Along(float from, float to, float aside, float broad, Brush brush)
        {
            const int steps = 11;
            var line = new Dab[steps + 1];
            for (int i = 0; i <= steps; i++)
            {
                float at = float.Lerp(from, to, i / (float)steps), unsure = Noise.At(1.7f * at + limb[0].X, 9 * aside) - .5f;
                int piece = Math.Min((int)at, limb.Length - 2);
                var dab = WorldCanvas.Between(limb[piece], limb[piece + 1], at - piece);
                var (x, y) = Beside(dab, dark * (aside + .3f * unsure) * RightOf(limb, piece));
                line[i] = (x, y, broad * dab.Half * (1 + 1.1f * unsure) * (brush.FrayedPart > 0 ? MathF.Sin(MathF.PI * i / steps) : 1) + 1);
            }
            paper.Stroke(line, brush);
        }
    }

    /// <summary>Returns the direction to the right of a limb, for somebody who looks along it.</summary>
    static Vector2 RightOf(Dab[] limb, int i)
    {
        var (from, to) = (limb[Math.Max(0, i - 1)], limb[Math.Min(limb.Length - 1, i + 1)]);
        return Vector2.Normalize(new(to.Y - from.Y, from.X - to.X));
    }

    /// <summary>Paints a hollow where a limb broke off long ago.</summary>
    static void Knot(WorldCanvas paper, float x, float y, float half) =>
        paper.Stroke([(x - half * .3f, y + half * 1.6f, 2), (x, y, half * .7f), (x - half * .1f, y - half * 1.4f, 2)], Wet with { Seed = x });

    static (float, float) Beside(Dab dab, Vector2 aside) => (dab.X + aside.X * dab.Half, dab.Y + aside.Y * dab.Half);

    static void Needles(WorldCanvas paper, RandomSource random, Dab[] limb)
    {
        var (x, y, _) = limb[^1];
        Pines.Crown(paper, random, Thinner(WorldCanvas.Between(limb[^2], limb[^1], .2f)), (x, y + 30, 5), 230, near: 1.6f);
        (x, y, _) = limb[^3];
        Pines.Crown(paper, random, Thinner(limb[^3]), (x + 60, y + 120, 5), 150, near: 1.6f);

        static Dab Thinner(Dab dab) => dab with { Half = .6f * dab.Half };
    }
}

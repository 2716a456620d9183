namespace Vorlane.Painter;

/// A pine that is older than what was built round it. Its limbs broke where others bend: each is a few straight pieces, black on the side that
/// turns from the light, with torn bark on the other.
static class OldPine
{
    static readonly Brush Bark = new() { Ink = .5f, Cover = 1, Rim = 0, Soft = .02f, Bristle = 9, Wobble = .04f };
    static readonly Brush Shade = new() { Ink = 2.6f, Cover = 1, Rim = 0, Soft = .02f, Bristle = 7, Wobble = .04f };
    static readonly Brush Crack = new() { Ink = 2.4f, Rim = 0, Dry = .6f, Bristle = 4, Wobble = .3f };

    public static readonly Painting[] All = [new("old-pine", Paint)];

    static readonly Dab[][] limbs =
    [
        [(60, 690, 76), (300, 800, 66), (500, 770, 52), (760, 930, 40), (930, 900, 26), (1070, 1010, 8)],
        [(-80, 470, 84), (-300, 610, 70), (-390, 830, 56), (-610, 900, 40), (-690, 1080, 24), (-880, 1130, 8)],
        [(20, 960, 66), (-170, 1130, 54), (-190, 1380, 40), (-380, 1490, 24), (-460, 1660, 7)],
        [(120, 1220, 56), (330, 1350, 44), (400, 1560, 31), (630, 1640, 18), (740, 1790, 6)],
        [(-160, -60, 210), (-210, 220, 156), (-80, 470, 140), (70, 700, 122), (10, 960, 104), (140, 1230, 84), (80, 1510, 64), (220, 1780, 44),
            (170, 2000, 24), (270, 2190, 8)],
    ];

    static PropCanvas Paint()
    {
        var (dice, paper) = (new Dice(83), new PropCanvas(2500, 2500, 60, 30, 100));
        foreach (var limb in limbs) Grow(paper, dice, limb);
        foreach (var (x, y, half) in (ReadOnlySpan<(float, float, float)>)[(-70, 500, 44), (60, 1000, 34), (110, 1260, 26)]) Knot(paper, x, y, half);
        foreach (var limb in limbs) Needles(paper, dice, limb);
        return paper;
    }

    static void Grow(PropCanvas paper, Dice dice, Dab[] limb)
    {
        var (lit, dark, border) = (new (float, float)[limb.Length], new (float, float)[limb.Length], new List<(float, float)>());
        float side = MathF.Sign(.6f * (limb[^1].Y - limb[0].Y) - .7f * (limb[^1].X - limb[0].X)); // light comes from above and from the right
        for (int i = 0; i < limb.Length; i++)
        {
            var toLight = side * RightOf(limb, i);
            (lit[i], dark[i]) = (Beside(limb[i], toLight), Beside(limb[i], -toLight));
            for (float part = 0; part < 1 && i < limb.Length - 1; part += dice.Range(.06f, .34f))
                border.Add(Beside(PropCanvas.Between(limb[i], limb[i + 1], part), toLight * dice.Range(-.4f, .25f)));
        }
        border.Add(lit[^1]);
        border.Reverse();
        paper.Fill([.. lit, .. dark.Reverse()], Bark, Vector2.UnitY);
        paper.Fill([.. dark, .. border], Shade, Vector2.UnitY);
        for (float at = 0; at < limb.Length - 1.5f; at += .125f) Split(paper, limb, at, at + dice.Range(.2f, .5f), side * dice.Range(.2f, .85f));
    }

    /// The bark is torn along a limb. aside: how far beside its middle, in halves of its width.
    static void Split(PropCanvas paper, Dab[] limb, float from, float to, float aside)
    {
        Dab At(float at, float half)
        {
            int piece = (int)at;
            var (x, y) = Beside(PropCanvas.Between(limb[piece], limb[piece + 1], at - piece), aside * RightOf(limb, piece));
            return (x, y, half);
        }
        paper.Stroke([At(from, 1), At((from + to) / 2, 2 + limb[(int)from].Half * .04f), At(to, 1)], Crack with { Seed = from });
    }

    /// As one sees it who looks along the limb.
    static Vector2 RightOf(Dab[] limb, int i)
    {
        var (from, to) = (limb[Math.Max(0, i - 1)], limb[Math.Min(limb.Length - 1, i + 1)]);
        return Vector2.Normalize(new(to.Y - from.Y, from.X - to.X));
    }

    /// A hollow where a limb broke off long ago.
    static void Knot(PropCanvas paper, float x, float y, float half) =>
        paper.Stroke([(x - half * .3f, y + half * 1.6f, 2), (x, y, half * .7f), (x - half * .1f, y - half * 1.4f, 2)], Shade with { Seed = x });

    static (float, float) Beside(Dab dab, Vector2 aside) => (dab.X + aside.X * dab.Half, dab.Y + aside.Y * dab.Half);

    static void Needles(PropCanvas paper, Dice dice, Dab[] limb)
    {
        var (x, y, _) = limb[^1];
        Pines.Cloud(paper, dice, x, y, 230, near: 2.4f);
        (x, y, _) = limb[^3];
        Pines.Cloud(paper, dice, x + 60, y + 120, 150, near: 2.4f);
    }
}

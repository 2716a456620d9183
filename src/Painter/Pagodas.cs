using static Vorlane.Painter.Buildings;

namespace Vorlane.Painter;

/// Towers over what somebody once brought home. Some are of wood, others of brick.
static class Pagodas
{
    static readonly Brush Line = Buildings.Line;
    static readonly Brush Brick = new() { Ink = .2f, Cover = 1,
        Rim = 0, Soft = .03f, Wobble = .04f, FlatStart = true, FlatEnd = true, Bristle = 12 };

    public static readonly Painting[] All =
    [
        new("pagoda-1", static () => Pagoda(7, 1)), new("pagoda-2", static () => Pagoda(5, 2)),
        new("pagoda-3", Brickwork), new("pagoda-4", Ruin),
    ];

    static PropCanvas Pagoda(int storeys, int seed)
    {
        var canvas = new PropCanvas(840, storeys * 175 + 260, 30, 44);
        var (_, foot) = PaintStoreys(canvas, storeys, seed, lean: 0);
        canvas.Stroke([(0, foot - 20, 16), (0, foot + 60, 10), (0, foot + 190, 2)], Line with { Ink = 1.8f });
        return canvas;
    }

    /// lean: so far each is to the right of the one below. Returns what the next one would need.
    static (float Half, float Foot) PaintStoreys(PropCanvas canvas, int storeys, int seed, float lean)
    {
        var dice = new Dice((uint)seed * 91);
        float half = 260, foot = 0;
        for (int i = 0; i < storeys; i++)
        {
            PaintWall(canvas, dice, half, foot, 110, x: i * lean);
            PaintRoof(canvas, half + 120, half * .8f, foot + 100, 66, seed + i, i * lean);
            foot += 165;
            half *= .88f;
        }
        return (half, foot);
    }

    /// It leans, and half its top has fallen. The mast that held all its storeys together stands bare.
    static PropCanvas Ruin()
    {
        const int storeys = 5;
        const float lean = 15, x = storeys * lean;
        var paper = new PropCanvas(840, 1180, 30, 50);
        var (half, foot) = PaintStoreys(paper, storeys, 4, lean);
        float eaves = foot + 100;
        paper.Stroke([(x, foot, 11), (x + 12, eaves + 70, 9), (x + 30, eaves + 210, 3)], Line with { Ink = 1.8f });
        paper.Fill([(x - half, foot), (x - half, eaves), (x + 8, eaves), (x + 16, foot + 66), (x + 50, foot + 52),
            (x + 62, foot + 20), (x + half, foot)], Wall with { Ink = .2f });
        foreach (var (post, high) in (ReadOnlySpan<(float, float)>)[(-.97f, 100), (-.5f, 100), (.5f, 84), (.97f, 46)])
            paper.Stroke([(x + half * post, foot - 10, 7), (x + half * post + high * .08f, foot + high, 6)], Line with { Seed = post });
        paper.Fill([(x - half - 120, eaves + 60), (x - half - 50, eaves + 12), (x - half, eaves), (x + 34, eaves - 4), (x + 14, eaves + 18),
            (x + 22, eaves + 34), (x - 16, eaves + 46), (x - 12, eaves + 68), (x - half * .8f, eaves + 66), (x - half - 30, eaves + 40)],
            Line with { Ink = 2.5f, Cover = 1, Dry = .1f, Wobble = .04f });
        paper.Stroke([(x - half - 144, eaves + 74, 2), (x - half - 50, eaves + 12, 10), (x - half * .5f, eaves - 4, 10), (x + 40, eaves - 8, 6)],
            Line with { Ink = 1.7f, Cover = 1, Dry = 0, Wobble = .1f });
        paper.Stroke([(x - half * .8f - 16, eaves + 86, 5), (x - half * .6f, eaves + 66, 10), (x - 8, eaves + 66, 6)], Line with { Ink = 2 });
        return paper;
    }

    /// One high storey, and over it eaves so close that nothing fits between them.
    static PropCanvas Brickwork()
    {
        const int eaves = 13;
        var paper = new PropCanvas(840, 1680, 30, 40);
        static float HalfAt(float part) => 215 * (1 - .62f * part * part * part - .1f * part);
        for (int i = 0; i < 3; i++) paper.Stroke([(-330 + i * 34, 14 + i * 26, 13), (330 - i * 34, 14 + i * 26, 13)],
            Brick with { Seed = i });
        paper.Fill([(-215, 70), (-212, 400), (212, 400), (215, 70)], Brick);
        paper.Stroke([(-150, 400, 66), (-152, 76, 62)], new() { Ink = 2.2f, Rim = 0, Soft = .1f, DryStart = .1f, Dry = .7f, Bristle = 8 });
        paper.Stroke([(-10, 74, 50), (-10, 230, 50), (-10, 282, 14)], new() { Ink = 2, Cover = 1, FlatStart = true });
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) paper.Stroke([(side * 136, 180, 20), (side * 136, 270, 18)],
            new() { Ink = 1.3f, Cover = 1 });
        for (int i = 0; i < eaves; i++)
        {
            float part = i / (float)eaves, half = HalfAt(part), foot = 404 + i * (76 - i * .9f), reach = half * 1.2f + 14;
            paper.Stroke([(-half, foot + 34, 30), (half, foot + 34, 30)], Brick with { Seed = i });
            paper.Stroke([(-half, foot + 36, 26), (-half * .3f, foot + 36, 24)],
                new() { Ink = 2.2f, Rim = 0, Dry = .8f, FlatStart = true, Bristle = 5, Seed = i });
            paper.Stroke([(-reach, foot + 22, 3), (-reach * .6f, foot + 6, 15), (0, foot + 2, 17), (reach * .6f, foot + 6, 15),
                (reach, foot + 22, 3)], Line with { Ink = 2.4f, Cover = 1, Dry = .1f, Seed = i });
            for (float x = -.6f; x < .7f; x += .6f)
                paper.Stroke([(x * half, foot + 34, 8), (x * half, foot + 54, 7)], Line with { Ink = 1.8f, Seed = x });
        }
        float top = 404 + eaves * (76 - eaves * .9f);
        paper.Stroke([(0, top, 66), (0, top + 40, 40), (0, top + 70, 14)], Brick with { Ink = 2.2f, FlatEnd = false });
        for (int i = 0; i < 5; i++) paper.Stroke([(-24 + i * 4, top + 84 + i * 22, 7), (24 - i * 4, top + 84 + i * 22, 7)],
            Line with { Ink = 1.8f, Cover = 1 });
        paper.Stroke([(0, top + 60, 7), (0, top + 260, 3)], Line with { Ink = 1.9f });
        return paper;
    }
}

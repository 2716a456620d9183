using static Vorlane.Painter.Buildings;

namespace Vorlane.Painter;

/// Towers over what somebody once brought home. Some are of wood, others of brick.
static class Pagodas
{
    static readonly Brush Line = Buildings.Line;
    static readonly Brush Brick = new() { Ink = .4f, Cover = 1,
        Rim = .5f, Soft = .03f, Wobble = .04f, FlatStart = true, FlatEnd = true, Bristle = 12 };

    public static readonly Painting[] All =
    [
        new("pagoda-1", static () => Pagoda(7, 1)), new("pagoda-2", static () => Pagoda(5, 2)),
        new("pagoda-3", static () => Brickwork(isWhole: true)), new("pagoda-4", static () => Brickwork(isWhole: false)),
    ];

    static PropCanvas Pagoda(int storeys, int seed)
    {
        var dice = new Dice((uint)seed * 91);
        var canvas = new PropCanvas(1100, storeys * 175 + 260, 30, 36);
        float half = 260, foot = 0;
        for (int i = 0; i < storeys; i++)
        {
            PaintWall(canvas, dice, half, foot, 110);
            PaintRoof(canvas, half + 120, half * .8f, foot + 100, 66, seed + i);
            foot += 165;
            half *= .88f;
        }
        canvas.Stroke([(0, foot - 20, 16), (0, foot + 60, 10), (0, foot + 190, 2)], Line with { Ink = 1.8f });
        return canvas;
    }

    /// One high storey, and over it eaves so close that nothing fits between them. Half of the other one has fallen, and trees grow on the rest.
    static PropCanvas Brickwork(bool isWhole)
    {
        const int eaves = 13;
        var paper = new PropCanvas(1100, isWhole ? 1680 : 1180, 30, 36);
        int left = isWhole ? eaves : 6;
        static float HalfAt(float part) => 215 * (1 - .62f * part * part * part - .1f * part);
        for (int i = 0; i < 3; i++) paper.Stroke([(-330 + i * 34, 14 + i * 26, 13), (330 - i * 34, 14 + i * 26, 13)],
            Brick with { Ink = .5f, Seed = i });
        paper.Fill([(-215, 70), (-212, 400), (212, 400), (215, 70)], Brick);
        paper.Stroke([(130, 80, 70), (134, 400, 70)], new() { Ink = .5f, Soft = .15f, Dry = .5f, DryStart = .3f, Bristle = 8 });
        paper.Stroke([(-10, 74, 50), (-10, 230, 50), (-10, 282, 14)], new() { Ink = 2, Cover = 1, FlatStart = true });
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) paper.Stroke([(side * 136, 180, 20), (side * 136, 270, 18)],
            new() { Ink = 1.3f, Cover = 1 });
        for (int i = 0; i < left; i++)
        {
            float part = i / (float)eaves, half = HalfAt(part), foot = 404 + i * (76 - i * .9f), reach = half * 1.2f + 14;
            paper.Stroke([(-half, foot + 34, 30), (half, foot + 34, 30)], Brick with { Ink = .3f, Seed = i });
            paper.Stroke([(half * .6f, foot + 34, 28), (half, foot + 34, 28)],
                new() { Ink = .6f, Dry = .4f, DryStart = .4f, FlatEnd = true, Bristle = 5, Seed = i });
            paper.Stroke([(-reach, foot + 22, 3), (-reach * .6f, foot + 6, 15), (0, foot + 2, 17), (reach * .6f, foot + 6, 15),
                (reach, foot + 22, 3)], Line with { Ink = 1.5f, Cover = 1, Dry = .1f, Seed = i });
            for (float x = -.6f; x < .7f; x += .6f)
                paper.Stroke([(x * half, foot + 34, 8), (x * half, foot + 54, 7)], Line with { Ink = 1.8f, Seed = x });
        }
        float top = 404 + left * (76 - left * .9f);
        if (isWhole)
        {
            paper.Stroke([(0, top, 66), (0, top + 40, 40), (0, top + 70, 14)], Brick with { Ink = .9f, FlatEnd = false });
            for (int i = 0; i < 5; i++) paper.Stroke([(-24 + i * 4, top + 84 + i * 22, 7), (24 - i * 4, top + 84 + i * 22, 7)],
                Line with { Ink = 1.8f, Cover = 1 });
            paper.Stroke([(0, top + 60, 7), (0, top + 260, 3)], Line with { Ink = 1.9f });
            return paper;
        }
        paper.Fill([(-180, top - 6), (-176, top + 120), (-120, top + 96), (-90, top + 190), (-40, top + 150), (-10, top + 70), (50, top + 84),
            (90, top + 10), (186, top - 6)],
            Brick with { Wobble = .12f });
        foreach (var (x, y, toX, toY) in (ReadOnlySpan<(float, float, float, float)>)[(20, top + 60, 120, top + 250),
            (-140, top + 100, -210, top + 210), (150, top - 60, 290, top + 40)])
        {
            paper.Stroke([(x, y, 9), ((x + toX) / 2 - 14, (y + toY) / 2, 7), (toX, toY, 2)], Line with { Ink = 1.8f, Seed = x });
            Pines.Cloud(paper, new Dice((uint)(x + 500)), toX, toY, 84);
            Pines.Cloud(paper, new Dice((uint)(x + 900)), (x + toX) / 2 + 40, (y + toY) / 2 + 20, 62);
        }
        return paper;
    }
}

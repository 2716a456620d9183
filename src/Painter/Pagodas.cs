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
        var canvas = new PropCanvas(900, storeys * 175 + 260, 30, 44);
        var (x, foot, _) = PaintStoreys(canvas, storeys, seed, lean: 0);
        canvas.Stroke([(x, foot + 50, 16), (x, foot + 90, 10), (x, foot + 220, 2)], Line with { Ink = 1.8f });
        return canvas;
    }

    /// lean: so far each is to the right of the one below. Returns the middle of the last roof and how broad a storey on it would be.
    static (float X, float Up, float Broad) PaintStoreys(PropCanvas canvas, int storeys, int seed, float lean)
    {
        const float ground = 350, reach = 115, every = 165;
        static float Inside(int storey) => ground * (1 - MathF.Pow(.89f, storey)) / 2;
        var house = new Turned(canvas, 80, 12000);
        house.Side(-50).Fill(-50, ground + 50, -30, 16, Wall with { Ink = 2 });
        house.Front(-50).Fill(-50, ground + 50, -30, 16, Wall with { Ink = .2f, Contour = .8f });
        for (int i = 0; i < storeys; i++)
        {
            house = new(canvas, 80 + i * lean, 12000);
            float from = Inside(i), above = Inside(i + 1), foot = i * every;
            PaintStorey(house, 2, ground - from, ground - from, foot, foot + 110, from, (i * 3 + seed) % 5);
            bool isLast = lean == 0 && i == storeys - 1;
            if (isLast) above = ground / 2 - 8;
            house.Roof(new(from - reach, ground - from + reach, from - reach, ground - from + reach, foot + 106, Swing: 62),
                new(above, ground - above, above, ground - above, foot + (isLast ? 240 : every)), seed + i);
        }
        float end = Inside(storeys);
        return (house.At(ground / 2, ground / 2, 0).X + lean, storeys * every, ground - 2 * end);
    }

    /// It leans, and half its top has fallen. The mast that held all its storeys together stands bare.
    static PropCanvas Ruin()
    {
        var paper = new PropCanvas(960, 1180, 30, 50);
        var (x, foot, broad) = PaintStoreys(paper, 5, 4, lean: 15);
        float half = broad * .66f;
        paper.Stroke([(x, foot, 11), (x + 12, foot + 170, 9), (x + 30, foot + 310, 3)], Line with { Ink = 1.8f });
        paper.Fill([(x - half, foot), (x - half, foot + 96), (x - half * .4f, foot + 104), (x - half * .1f, foot + 60), (x + half * .3f, foot + 52),
            (x + half * .4f, foot + 10)], Wall with { Ink = .2f });
        paper.Fill([(x + half * .3f, foot), (x + half * .3f, foot + 60), (x + half * .6f, foot + 74), (x + half, foot + 20), (x + half, foot)],
            Wall with { Ink = 2.3f });
        foreach (var (post, high) in (ReadOnlySpan<(float, float)>)[(-1, 130), (-.5f, 108), (.3f, 84), (.97f, 46)])
            paper.Stroke([(x + half * post, foot - 10, 8), (x + half * post + high * .08f, foot + high, 6)], Line with { Ink = 2, Seed = post });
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

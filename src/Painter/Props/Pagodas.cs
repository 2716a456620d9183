using static Vorlane.Painter.Buildings;

namespace Vorlane.Painter;

/// <summary>Paints wooden pagodas. <see cref="BrickPagoda"/> paints the one of brick.</summary>
static class Pagodas
{
    static readonly Brush Line = Buildings.Line;

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All =
    [
        new("pagoda-1", static () => Pagoda(7, 1)), new("pagoda-2", static () => Pagoda(5, 2)),
        new("pagoda-3", BrickPagoda.Paint), new("pagoda-4", Ruin),
    ];

    static WorldCanvas Pagoda(int storeys, int seed)
    {
        var canvas = new WorldCanvas(900, storeys * 175 + 260, 30, 44);
        var (x, foot, _) = PaintStoreys(canvas, storeys, seed, lean: 0);
        canvas.Stroke([(x, foot + 50, 16), (x, foot + 90, 10), (x, foot + 220, 2)], Line with { Ink = 1.8f });
        return canvas;
    }

    /// <summary>
    /// Paints storeys, each <paramref name="lean"/> farther to the right than the one below. Returns where the next storey would stand,
    /// and how wide it would be.
    /// </summary>
    static (float X, float Up, float Broad) PaintStoreys(WorldCanvas canvas, int storeys, int seed, float lean)
    {
        const float ground = 350, reach = 115, every = 165;
        static float Inside(int storey) => ground * (1 - MathF.Pow(.89f, storey)) / 2;
        var house = new PerspectiveBuilding(canvas, 80, 12000);
        house.Side(-50).Fill(-50, ground + 50, -30, 16, Wall with { Ink = 2 });
        house.Front(-50).Fill(-50, ground + 50, -30, 16, Wall with { Ink = .2f, Contour = .8f });
        for (int i = 0; i < storeys; i++)
        {
            house = new(canvas, 80 + i * lean, 12000);
            float inside = Inside(i), above = Inside(i + 1), foot = i * every;
            PaintStorey(house, 2, ground, ground, foot, foot + 110, inside, [(i * 3 + seed) % 5]);
            bool isTop = lean == 0 && i == storeys - 1; // one that leans has lost its top
            if (isTop) above = ground / 2 - 8;
            house.Roof(RoofEdge.Around(ground, ground, reach - inside, foot + 106) with { Swing = 62 },
                RoofEdge.Around(ground, ground, -above, foot + (isTop ? 240 : every)), seed + i);
        }
        return (house.At(ground / 2, ground / 2, 0).X + lean, storeys * every, ground - 2 * Inside(storeys));
    }

    /// <summary>A pagoda that leans, and half of whose top has fallen. The mast that held its storeys together stands bare.</summary>
    static WorldCanvas Ruin()
    {
        var paper = new WorldCanvas(960, 1180, 30, 50);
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
}

using static Vorlane.Painter.Buildings;

namespace Vorlane.Painter;

/// Towers over what somebody once brought home. Some are of wood, others of brick.
static class Pagodas
{
    static readonly Brush Line = Buildings.Line;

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

    /// lean: so far each is to the right of the one below. Returns where the next storey would stand, and how broad it would be.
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
            float inside = Inside(i), above = Inside(i + 1), foot = i * every;
            PaintStorey(house, 2, ground, ground, foot, foot + 110, inside, [(i * 3 + seed) % 5]);
            bool isTop = lean == 0 && i == storeys - 1; // one that leans has lost its top
            if (isTop) above = ground / 2 - 8;
            house.Roof(Eaves.Round(ground, ground, reach - inside, foot + 106) with { Swing = 62 },
                Eaves.Round(ground, ground, -above, foot + (isTop ? 240 : every)), seed + i);
        }
        return (house.At(ground / 2, ground / 2, 0).X + lean, storeys * every, ground - 2 * Inside(storeys));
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

    /// Of brick, with eight sides: of three that are seen, one lies in the shade. Each storey has a roof of its own, and is narrower.
    static PropCanvas Brickwork()
    {
        const int storeys = 7;
        var paper = new PropCanvas(760, 1660, 30, 60);
        float foot = 0;
        for (int i = 0; i < storeys; i++)
        {
            float half = 226 - i * 20, wall = i == 0 ? 230 : 134 - i * 7, roof = i == storeys - 1 ? 130 : 84 - i * 4;
            PaintBricks(paper, foot, half, wall, i);
            PaintEightSlopes(paper, foot + wall, half + 92 - i * 6, i == storeys - 1 ? 12 : half - 12, roof, i);
            foot += wall + roof - 6;
        }
        paper.Stroke([(0, foot - 20, 17), (0, foot + 24, 22), (0, foot + 50, 9), (3, foot + 210, 2)], Mast);
        foreach (float up in (ReadOnlySpan<float>)[74, 102, 126])
            paper.Stroke([(-46 + up * .2f, foot + up, 5), (0, foot + up - 5, 9), (46 - up * .2f, foot + up, 4)], Mast with { Seed = up });
        return paper;
    }

    static readonly Brush Mast = Line with { Ink = 3.4f, Rim = 0, Dry = .1f, Wobble = .1f };
    static readonly Brush Bricks = Wall with { Rim = 0, Soft = .01f };
    static readonly Brush Opening = Bricks with { Ink = 2.6f };
    const float Corner = .414f; // of eight sides the middle one ends there

    static void PaintBricks(PropCanvas paper, float foot, float half, float high, int storey)
    {
        float top = foot + high + 20, door = high * .17f, corner = half * Corner;
        paper.Fill([(-corner - 4, foot), (half, foot), (half, top), (-corner - 4, top)], Bricks with { Ink = .07f, Seed = storey });
        paper.Fill([(-half, foot), (-corner, foot), (-corner, top), (-half, top)], Bricks with { Ink = 1.9f, Seed = storey });
        paper.Stroke([(corner, foot, 2), (corner, top, 4)], Line with { Ink = .9f, Dry = .6f, Seed = storey });
        paper.Stroke([(0, foot, door), (0, foot + high * .5f, door), (0, foot + high * .62f, door * .5f)], Opening with { FlatEnd = false });
        if (storey % 2 == 1) paper.Stroke([(half * .7f, foot + high * .3f, door * .45f), (half * .7f, foot + high * .6f, door * .4f)], Opening);
        paper.Stroke([(-half, top - 22, 28), (0, top - 16, 20), (half * .97f, top - 10, 6)], // the shadow of its roof
            new() { Ink = 2.2f, Falls = true, Rim = 0, Soft = .03f, Dry = .3f, FlatStart = true, Seed = storey });
    }

    /// A roof whose eaves swing up at each corner. half: of it; above: of what stands on it.
    static void PaintEightSlopes(PropCanvas paper, float eaves, float half, float above, float high, int seed)
    {
        const int steps = 8;
        ReadOnlySpan<float> corners = [-1, -Corner, Corner, 1];
        var edge = new (float X, float Y)[3 * steps + 1];
        for (int i = 0; i < edge.Length; i++)
        {
            int side = Math.Min(i / steps, 2);
            float part = i / (float)steps - side, swing = MathF.Pow(MathF.Abs(2 * part - 1), 4);
            float x = float.Lerp(corners[side], corners[side + 1], part);
            edge[i] = (half * x, eaves + swing * Swing(x));
        }
        paper.Fill([.. edge, .. Up(1), .. Up(-1).Reverse()], Bricks with { Ink = .05f, Seed = seed });
        paper.Fill([.. edge[..(steps + 1)], .. Up(-Corner), .. Up(-1).Reverse()], Bricks with { Ink = 2.3f, Seed = seed });
        for (int i = 2; i < 9; i++) // some of its tiles
        {
            if ((i + seed) % 3 == 0) continue;
            float along = float.Lerp(-Corner, 1, i / 9f);
            var (from, to) = (Slope(along, .9f), Slope(along, .2f + (i + seed) % 4 * .12f));
            paper.Stroke([(from.X, from.Y, 2), (to.X, to.Y, 5)], Line with { Ink = 1.3f, Rim = 0, Dry = .6f, Seed = i + seed });
        }
        paper.Stroke([.. edge.Select((at, i) => (at.X, at.Y - 2, 12 - 9f * i / edge.Length))], Mast with { Dry = .5f, Seed = seed });
        foreach (float corner in corners)
        {
            var (top, middle, end) = (Slope(corner, 1), Slope(corner, .4f), Slope(corner, 0));
            float press = 1 - .3f * corner;
            paper.Stroke([(top.X, top.Y, 4 * press), (middle.X, middle.Y, 6 * press), (end.X, end.Y, 8 * press),
                (end.X + corner * 30, end.Y + 22, 1)], Mast with { DryStart = corner > 0 ? .5f : 0, Seed = corner + seed });
        }

        static float Swing(float corner) => 12 + 28 * corner * corner;

        (float X, float Y) Slope(float corner, float up) => (corner * float.Lerp(half, above, MathF.Pow(up, .7f)),
            eaves + Swing(corner) * (1 - up) + high * MathF.Pow(up, 1.3f));

        (float, float)[] Up(float corner) => [.. Enumerable.Range(1, 6).Select(i => Slope(corner, i / 6f))];
    }
}

namespace Vorlane.Painter;

/// <summary>
/// Paints on a wall of a building in perspective: x is the distance from the near corner and y the height, in hundredths of a
/// world unit. <paramref name="isSide"/>: true for the side wall, false for the front. <paramref name="behind"/>: how far the
/// wall stands behind that of the ground floor, in the same unit.
/// </summary>
readonly struct PerspectiveWall(PerspectiveBuilding house, WorldCanvas paper, float behind, bool isSide)
{
    /// <summary>
    /// Paints a stroke on the wall, along a smooth curve through these points: distance from the near corner, height, and half
    /// the stroke's width there.
    /// </summary>
    public void Stroke(ReadOnlySpan<Dab> line, Brush brush) => paper.Stroke(Seen(line), brush);

    /// <summary>
    /// Paints one stroke of a large brush on the wall. <paramref name="line"/>: points of a smooth curve: distance from the near
    /// corner, height, and half the stroke's width there. <paramref name="load"/>: how much ink the brush holds, and how it
    /// looks.
    /// </summary>
    public void Sweep(ReadOnlySpan<Dab> line, BrushLoad load) => paper.Sweep(Seen(line), load);

    Dab[] Seen(ReadOnlySpan<Dab> line)
    {
        var seen = new Dab[line.Length];
        for (int i = 0; i < seen.Length; i++) seen[i] = At(line[i].X, line[i].Y, line[i].Half);
        return seen;
    }

    /// <summary>Fills a polygon on the wall. X: distance from the near corner. Y: height. Both are in hundredths of a world unit.</summary>
    public void Fill(ReadOnlySpan<(float X, float Y)> corners, Brush brush)
    {
        var seen = new (float, float)[corners.Length];
        for (int i = 0; i < seen.Length; i++)
        {
            var (x, y, _) = At(corners[i].X, corners[i].Y);
            seen[i] = (x, y);
        }
        paper.Fill(seen, brush);
    }

    /// <summary>
    /// Fills a rectangle on the wall. <paramref name="from"/> and <paramref name="to"/> are the distances of its sides from the
    /// near corner, <paramref name="foot"/> and <paramref name="top"/> the heights of its lower and upper border.
    /// </summary>
    public void Fill(float from, float to, float foot, float top, Brush brush) => Fill([(from, foot), (to, foot), (to, top), (from, top)], brush);

    /// <summary>
    /// Paints a window of old paper behind bars, below a wet lintel. <paramref name="x"/> and <paramref name="y"/>: its middle.
    /// <paramref name="halfX"/> and <paramref name="halfY"/>: half its width and half its height. <paramref name="torn"/>: which
    /// quarter of the paper has a hole, from 0 at the left to 3 at the right; -1 for no hole. <paramref name="lit"/>: whether a
    /// lamp burns behind the window.
    /// </summary>
    public void Window(float x, float y, float halfX, float halfY, int torn = -1, bool lit = false)
    {
        var bar = new Brush { Ink = 2.1f, Dry = .45f, Wobble = .25f, Bristle = 4 };
        if (lit) Glow(x, y, halfX, halfY);
        else Fill([(x - halfX, y - halfY * .94f), (x + halfX * .97f, y - halfY), (x + halfX, y + halfY), (x - halfX * .98f, y + halfY)],
            Buildings.Wall with { Ink = .3f, Rim = 0, Soft = .08f, Bristle = 5, Wobble = .08f, Seed = x });
        float gone = x - halfX + torn * halfX * .5f;
        if (torn >= 0) Fill([(gone, y - halfY * .9f), (gone + halfX * .55f, y - halfY * .8f), (gone + halfX * .4f, y + halfY * .1f),
            (gone, y - halfY * .1f)],
            Buildings.Wall with { Ink = 2 });
        Stroke([(x - halfX, y + halfY * .72f, halfY * .34f), (x + halfX * .6f, y + halfY * .8f, halfY * .22f)],
            new() { Ink = 1.1f, Soft = .7f, Dry = .5f });
        Bars(x, y, halfX, halfY);
        Stroke([(x - halfX, y + halfY, 11), (x - halfX + 2, y, 8), (x - halfX, y - halfY, 6)], bar with { Seed = x });
        Stroke([(x + halfX, y + halfY, 5), (x + halfX + 1, y - halfY * .4f, 1.5f)], bar with { Seed = x + 1 });
        Stroke([(x - halfX - 20, y + halfY, 6), (x - halfX * .3f, y + halfY + 5, 12), (x + halfX + 16, y + halfY - 1, 3)], bar with { Dry = .2f });
        Stroke([(x - halfX - 12, y - halfY, 8), (x, y - halfY - 2, 7), (x + halfX * .8f, y - halfY, 1)], bar with { Dry = .7f, Seed = 3 });
    }

    /// <summary>
    /// Paints a shutter that hangs beside a window by one hinge. <paramref name="x"/>: its hinged side. <paramref name="y"/>: its
    /// middle. <paramref name="width"/>: its width. <paramref name="halfY"/>: half its height.
    /// </summary>
    public void Shutter(float x, float y, float width, float halfY)
    {
        Fill([(x, y + halfY), (x + width * .9f, y + halfY * 1.16f), (x + width * 1.2f, y - halfY * .9f), (x + width * .26f, y - halfY * 1.2f)],
            Buildings.Wall with { Ink = 1.9f, Lit = .5f, Soft = .04f, Wobble = .06f, Bristle = 5 });
        Stroke([(x + width * .4f, y + halfY * .8f, 3), (x + width * .66f, y - halfY * .9f, 2)], new() { Ink = .2f, Cover = 1, Dry = .6f });
    }

    /// <summary>
    /// Paints the stone on which a post stands. <paramref name="x"/>: its middle. <paramref name="low"/> and
    /// <paramref name="top"/>: heights of its lower and its upper border, in hundredths of a world unit. <paramref name="size"/>:
    /// scales its width; 1 is normal.
    /// </summary>
    public void Foot(float x, float low, float top, float size = 1)
    {
        var stone = Gates.Stone;
        Fill([(x - 40 * size, low), (x + 44 * size, low), (x + 38 * size, top), (x - 34 * size, top + 4)], stone with { Ink = .6f, Seed = x + 1 });
        Fill([(x + 12 * size, low), (x + 44 * size, low), (x + 38 * size, top), (x + 16 * size, top + 2)], stone with { Ink = 2, Seed = x + 2 });
    }

    /// <summary>
    /// Paints lamplight in a window: amber that runs past the frame and is brightest in the middle. <paramref name="x"/> and
    /// <paramref name="y"/>: the window's middle. <paramref name="halfX"/> and <paramref name="halfY"/>: half its width and half
    /// its height, in hundredths of a world unit.
    /// </summary>
    public void Glow(float x, float y, float halfX, float halfY)
    {
        var lamp = Buildings.Lamplight with { Ink = .5f, Cover = .6f, Rim = 0, Soft = .9f, Wobble = .1f, Seed = x };
        Stroke([(x, y - halfY * .5f, halfX * 1.5f), (x, y + halfY * .5f, halfX * 1.5f)], lamp with { FlatStart = false, FlatEnd = false });
        Fill([(x - halfX, y - halfY), (x + halfX * .97f, y - halfY * 1.04f), (x + halfX, y + halfY), (x - halfX, y + halfY)],
            lamp with { Ink = 1.3f, Soft = .5f });
    }

    /// <summary>
    /// Paints a lit window, as seen from afar. <paramref name="x"/> and <paramref name="y"/>: its middle.
    /// <paramref name="halfX"/> and <paramref name="halfY"/>: half its width and half its height, in hundredths of a world unit.
    /// </summary>
    public void Lamp(float x, float y, float halfX, float halfY)
    {
        Glow(x, y, halfX, halfY);
        Bars(x, y, halfX, halfY);
    }

    /// <summary>
    /// Paints a dark window, as seen from afar. <paramref name="x"/> and <paramref name="y"/>: its middle.
    /// <paramref name="halfX"/> and <paramref name="halfY"/>: half its width and half its height, in hundredths of a world unit.
    /// <paramref name="hasShutter"/>: whether a shutter hangs beside it.
    /// </summary>
    public void OpenWindow(float x, float y, float halfX, float halfY, bool hasShutter)
    {
        var dark = new Brush { Ink = 2.2f, Soft = .03f, Dry = .35f, Wobble = .05f, Bristle = 7, FlatStart = true, FlatEnd = true };
        Stroke([(x, y + halfY, halfX), (x + halfX * .04f, y - halfY, halfX * .94f)], dark with { Seed = x });
        if (hasShutter)
            Stroke([(x + halfX * 1.3f, y + halfY * .8f, halfX * .24f), (x + halfX * 1.5f, y - halfY * 1.1f, halfX * .26f)], dark with { Ink = 1.2f });
        Stroke([(x - halfX * 1.2f, y + halfY, 3), (x, y + halfY * 1.04f, 6), (x + halfX * 1.1f, y + halfY, 2)], dark);
    }

    void Bars(float x, float y, float half, float up)
    {
        var bar = new Brush { Ink = 2, Dry = .4f, Wobble = .3f };
        Stroke([(x - half * .3f, y + up * 1.1f, half * .13f), (x - half * .36f, y - up, half * .1f)], bar with { Seed = x });
        Stroke([(x + half * .42f, y + up * 1.05f, half * .08f), (x + half * .4f, y - up * .8f, half * .05f)], bar with { Seed = x + 1 });
        Stroke([(x - half * 1.3f, y + up * 1.05f, half * .06f), (x, y + up * 1.1f, half * .14f), (x + half * 1.1f, y + up, half * .05f)], bar);
    }

    Dab At(float along, float up, float half = 0) => isSide ? house.At(behind, along, up, half) : house.At(along, behind, up, half);
}

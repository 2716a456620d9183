namespace Vorlane.Painter;

/// <summary>
/// Paints on one wall of a building that is drawn in perspective, see <see cref="PerspectiveBuilding"/>. Points count along the
/// wall, from the corner, and up. If <paramref name="isSide"/> is true, it is the side wall, otherwise the front.
/// <paramref name="behind"/> is how far it stands behind the wall of the ground floor; negative values lie before that.
/// </summary>
readonly struct PerspectiveWall(PerspectiveBuilding house, WorldCanvas paper, float behind, bool isSide)
{
    /// <summary>Paints a stroke along a smooth line through these points of the wall, each with half the width there.</summary>
    public void Stroke(ReadOnlySpan<Dab> line, Brush brush) => paper.Stroke(Seen(line), brush);

    /// <summary>Paints one pull of a large brush along these points of the wall, each with half the width there.</summary>
    public void Sweep(ReadOnlySpan<Dab> line, BrushLoad load) => paper.Sweep(Seen(line), load);

    Dab[] Seen(ReadOnlySpan<Dab> line)
    {
        var seen = new Dab[line.Length];
        for (int i = 0; i < seen.Length; i++) seen[i] = At(line[i].X, line[i].Y, line[i].Half);
        return seen;
    }

    /// <summary>Fills a polygon on the wall.</summary>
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
    /// Fills a rectangle of the wall, between the distances <paramref name="from"/> and <paramref name="to"/> from the corner,
    /// and between the heights <paramref name="foot"/> and <paramref name="top"/>.
    /// </summary>
    public void Fill(float from, float to, float foot, float top, Brush brush) => Fill([(from, foot), (to, foot), (to, top), (from, top)], brush);

    /// <summary>
    /// Paints a window of old paper behind bars, below a wet lintel. <paramref name="x"/> and <paramref name="y"/> are its
    /// middle, <paramref name="half"/> is half its width, <paramref name="up"/> half its height. <paramref name="torn"/> places a
    /// hole in the paper, in quarters of the width from the left, or is -1 for none. If <paramref name="lit"/> is true, a lamp
    /// burns behind it.
    /// </summary>
    public void Window(float x, float y, float half, float up, int torn = -1, bool lit = false)
    {
        var bar = new Brush { Ink = 2.1f, Dry = .45f, Wobble = .25f, Bristle = 4 };
        if (lit) Glow(x, y, half, up);
        else Fill([(x - half, y - up * .94f), (x + half * .97f, y - up), (x + half, y + up), (x - half * .98f, y + up)],
            Buildings.Wall with { Ink = .3f, Rim = 0, Soft = .08f, Bristle = 5, Wobble = .08f, Seed = x });
        float gone = x - half + torn * half * .5f;
        if (torn >= 0) Fill([(gone, y - up * .9f), (gone + half * .55f, y - up * .8f), (gone + half * .4f, y + up * .1f), (gone, y - up * .1f)],
            Buildings.Wall with { Ink = 2 });
        Stroke([(x - half, y + up * .72f, up * .34f), (x + half * .6f, y + up * .8f, up * .22f)], new() { Ink = 1.1f, Soft = .7f, Dry = .5f });
        Bars(x, y, half, up);
        Stroke([(x - half, y + up, 11), (x - half + 2, y, 8), (x - half, y - up, 6)], bar with { Seed = x });
        Stroke([(x + half, y + up, 5), (x + half + 1, y - up * .4f, 1.5f)], bar with { Seed = x + 1 });
        Stroke([(x - half - 20, y + up, 6), (x - half * .3f, y + up + 5, 12), (x + half + 16, y + up - 1, 3)], bar with { Dry = .2f });
        Stroke([(x - half - 12, y - up, 8), (x, y - up - 2, 7), (x + half * .8f, y - up, 1)], bar with { Dry = .7f, Seed = 3 });
    }

    /// <summary>
    /// Paints a shutter that hangs beside a window by one hinge. <paramref name="x"/> is its hinged side and <paramref name="y"/>
    /// its middle, <paramref name="half"/> is about its width and <paramref name="up"/> half its height.
    /// </summary>
    public void Shutter(float x, float y, float half, float up)
    {
        Fill([(x, y + up), (x + half * .9f, y + up * 1.16f), (x + half * 1.2f, y - up * .9f), (x + half * .26f, y - up * 1.2f)],
            Buildings.Wall with { Ink = 1.9f, Lit = .5f, Soft = .04f, Wobble = .06f, Bristle = 5 });
        Stroke([(x + half * .4f, y + up * .8f, 3), (x + half * .66f, y - up * .9f, 2)], new() { Ink = .2f, Cover = 1, Dry = .6f });
    }

    /// <summary>
    /// Paints the stone on which a post stands, dark on the side away from the light. <paramref name="x"/> is its middle,
    /// <paramref name="low"/> and <paramref name="top"/> are the heights between which it lies. <paramref name="size"/> scales
    /// its width.
    /// </summary>
    public void Foot(float x, float low, float top, float size = 1)
    {
        var stone = Gates.Stone;
        Fill([(x - 40 * size, low), (x + 44 * size, low), (x + 38 * size, top), (x - 34 * size, top + 4)], stone with { Ink = .6f, Seed = x + 1 });
        Fill([(x + 12 * size, low), (x + 44 * size, low), (x + 38 * size, top), (x + 16 * size, top + 2)], stone with { Ink = 2, Seed = x + 2 });
    }

    /// <summary>
    /// Paints lamplight in a window: amber that runs past the frame and is brightest in the middle. <paramref name="x"/> and
    /// <paramref name="y"/> are the window's middle, <paramref name="half"/> is half its width, <paramref name="up"/> half its
    /// height.
    /// </summary>
    public void Glow(float x, float y, float half, float up)
    {
        var lamp = Buildings.Lamplight with { Ink = .5f, Cover = .6f, Rim = 0, Soft = .9f, Wobble = .1f, Seed = x };
        Stroke([(x, y - up * .5f, half * 1.5f), (x, y + up * .5f, half * 1.5f)], lamp with { FlatStart = false, FlatEnd = false });
        Fill([(x - half, y - up), (x + half * .97f, y - up * 1.04f), (x + half, y + up), (x - half, y + up)], lamp with { Ink = 1.3f, Soft = .5f });
    }

    /// <summary>
    /// Paints a lit window, as seen from afar. <paramref name="x"/> and <paramref name="y"/> are its middle,
    /// <paramref name="half"/> is half its width, <paramref name="up"/> half its height.
    /// </summary>
    public void Lamp(float x, float y, float half, float up)
    {
        Glow(x, y, half, up);
        Bars(x, y, half, up);
    }

    /// <summary>
    /// Paints a dark window, as seen from afar, in one pull of a flat brush. <paramref name="x"/> and <paramref name="y"/> are
    /// its middle, <paramref name="half"/> is half its width, <paramref name="up"/> half its height. A shutter may hang beside it
    /// by a hinge.
    /// </summary>
    public void OpenWindow(float x, float y, float half, float up, bool hasShutter)
    {
        var dark = new Brush { Ink = 2.2f, Soft = .03f, Dry = .35f, Wobble = .05f, Bristle = 7, FlatStart = true, FlatEnd = true };
        Stroke([(x, y + up, half), (x + half * .04f, y - up, half * .94f)], dark with { Seed = x });
        if (hasShutter)
            Stroke([(x + half * 1.3f, y + up * .8f, half * .24f), (x + half * 1.5f, y - up * 1.1f, half * .26f)], dark with { Ink = 1.2f });
        Stroke([(x - half * 1.2f, y + up, 3), (x, y + up * 1.04f, 6), (x + half * 1.1f, y + up, 2)], dark);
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

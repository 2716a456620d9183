namespace Vorlane.Painter;

/// What is seen below the floors, and goes on in itself to both sides: large quiet planes, so that nobody looks away from the fight above them.
static class Precipice
{
    public static readonly Painting[] All =
    [
        new("cliff", Crag),
        new("cliff-ledges", static () => Lay(new(1.7f, 3.4f), new(4, 17), .6f, 23)), // rock that lies in layers
        new("cliff-wall", static () => Lay(new(1.5f, 3.2f), new(2.2f, 13), .14f, 52)), // with which people have raised a street or a court
    ];

    /// In units. No two places on one screen are the same.
    const float Width = 54, Height = 8.4f, PixelsPerUnit = 37.5f;

    /// From straight down to the right, as the brush was pulled over slabs.
    const float Turn = .42f;

    /// Beyond the picture.
    const float Deep = 14;

    /// Slabs that lean on each other: one large dark mass, one pale plane, and smaller ones where they meet.
    static PropCanvas Crag()
    {
        var paper = Paint(.7f,
        [
            Slab(-2, 19, 1.05f, 9), Slab(21, 41, .32f, 2.6f), Slab(38.6f, 50, .8f, 5), Slab(17.6f, 24, .2f, 1.6f, 9), Slab(30, 36, .26f, 1.4f, 5),
            Slab(4, 14, .75f, 4, 7), Slab(43, 47, .4f, 2, 4),
        ], again: 2 * Deep);
        foreach (var (x, y, endX, endY, far) in (ReadOnlySpan<(float, float, float, float, float)>)[(8.6f, -1.2f, 14, -.9f, 4.6f),
            (19.6f, -1.4f, 23.6f, -1.1f, 5), (20.8f, 1.6f, 23.4f, 1.2f, 4), (24.2f, -1.4f, 29.4f, -1.8f, 6.4f), (27.8f, 1.4f, 30.6f, .4f, 5),
            (32, 3.2f, 35, 4.1f, 4.4f), (35.9f, .9f, 38.3f, .7f, 5), (44.1f, -1.2f, 46.7f, -.9f, 3.8f), (47.1f, -1.4f, 50.2f, -1.8f, 6),
            (48, 2.4f, 50.2f, 1.8f, 4.4f)])
            Weather(paper.Canvas, new(x, y), new(endX, endY), far);
        return paper;
    }

    /// A plane has weathered: dry strokes hang side by side below this line, no further than that, and the lower, the fewer. In units.
    static void Weather(InkCanvas canvas, Vector2 from, Vector2 to, float far)
    {
        const float hairs = 14;
        Vector2 down = new(MathF.Sin(Turn), MathF.Cos(Turn)), edge = to - from;
        for (int pixel = 0; pixel < canvas.Width * canvas.Height; pixel++)
        {
            var at = new Vector2(pixel % canvas.Width, pixel / canvas.Width) / PixelsPerUnit;
            float part = Cross(at - from, down) / Cross(edge, down), below = Cross(edge, at - from) / Cross(edge, down);
            if (part is < 0 or > 1 || below < 0 || below > far) continue;
            float along = below / far, load = .76f - .5f * along - 1.8f * Math.Max(0, .3f - along) - .3f * MathF.Pow(2 * part - 1, 4);
            float dry = AxeCut.Hair(at * hairs, Turn);
            canvas.Lay(pixel, .16f * AxeCut.Leaves(load - dry, .02f) + .2f * AxeCut.Leaves(load - .1f - dry, .02f), 0);
        }

        static float Cross(Vector2 one, Vector2 other) => one.X * other.Y - one.Y * other.X;
    }

    /// highs, wides: the least and the most of a stone. rough: how far its borders stray.
    static PropCanvas Lay(Vector2 highs, Vector2 wides, float rough, uint seed)
    {
        var paper = new PropCanvas(100 * Width, 100 * Height, 0, PixelsPerUnit);
        new Courses(new(Width, Height), highs, wides, rough, seed).Paint(paper.Canvas, PixelsPerUnit);
        return paper;
    }

    static RockFace Slab(float left, float right, float ink, float reach, float down = Deep)
    {
        const float lean = .45f, above = 5; // where its upper border isn't seen
        float wide = right - left;
        return new([At(0, -above / down), At(1, -above / down), At(1, .3f), At(.9f, .55f), At(.7f, .8f), At(.5f, 1), At(.15f, .8f), At(0, .5f)],
            ink, reach, Turn, .15f, .35f) { Frayed = down == Deep ? .9f : 0 };

        (float, float) At(float across, float part) => (left + across * wide + lean * part * down, part * down);
    }

    /// behind: ink in the gaps. again: so far down the picture begins anew.
    static PropCanvas Paint(float behind, IEnumerable<RockFace> faces, float again = Height)
    {
        var paper = new PropCanvas(100 * Width, 100 * Height, 0, PixelsPerUnit);
        float aslant = Height * MathF.Tan(Turn); // no seam is seen along a stroke
        var dice = new Dice(11);
        var back = new RockFace([(-.1f, 0), (Width + .1f, 0), (Width + .1f + aslant, Height), (aslant - .1f, Height)], behind, 0, Turn, 0);
        foreach (var face in faces.Prepend(back)) face.Paint(paper.Canvas, PixelsPerUnit, new(Width, again), dice);
        return paper;
    }
}

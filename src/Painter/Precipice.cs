namespace Vorlane.Painter;

/// What is seen below the floors, and goes on in itself to both sides. It is quiet, so that nobody looks away from the fight above it.
static class Precipice
{
    public static readonly Painting[] All = [new("cliff", Crag), new("cliff-ledges", Ledges), new("cliff-wall", Wall)];

    /// In units. No two places on one screen are the same.
    const float Width = 54, Height = 8.4f, PixelsPerUnit = 37.5f;

    /// From straight down to the right, as the brush was pulled.
    const float Turn = .42f;

    /// No rock yet, but how soon the hairs of a large brush run dry when it is pulled straight down: with that, the shader "buttresses" cuts it.
    static PropCanvas Crag()
    {
        const float broad = 90, least = .02f;
        var paper = new PropCanvas(100 * Width, 100 * Height, 0, PixelsPerUnit);
        var canvas = paper.Canvas;
        for (int pixel = 0; pixel < canvas.Width * canvas.Height; pixel++)
        {
            float dry = AxeCut.Dryness(new(pixel % canvas.Width, pixel / canvas.Width), 0, broad, 5);
            canvas.Lay(pixel, -MathF.Log(Math.Clamp(.6f * dry + .2f, least, 1)), 1);
        }
        return paper;
    }

    /// Large stones, with which people have raised a street or a court.
    static PropCanvas Wall()
    {
        var paper = new PropCanvas(100 * Width, 100 * Height, 0, PixelsPerUnit);
        var cut = new Courses.Cut(Highs: new(1.5f, 3.2f), Wides: new(2.2f, 13), Turn: 1.1f, Spent: new(.9f, .42f), Rough: .14f);
        new Courses(new(Width, Height), cut, seed: 7).Paint(paper.Canvas, PixelsPerUnit);
        return paper;
    }

    /// Rock that lies in layers, each of which has worn back below the one above it. They go on in themselves downwards, too.
    static IEnumerable<RockFace> Layers()
    {
        const float least = 1.7f, most = 3.2f, narrow = 9, broad = 24;
        var dice = new Dice(3);
        float high, wide;
        for (float y = 0; y < Height - .1f; y += high)
        {
            high = dice.Range(least, most);
            if (y + high > Height - least) high = Height - y;
            float first = dice.Range(0, narrow), end = first + Width;
            for (float x = first; x < end - .1f; x += wide)
            {
                wide = dice.Range(narrow, broad);
                if (x + wide > end - narrow) wide = end - x;
                yield return Layer(new(x, y, wide, high), dice);
            }
        }
    }

    static RockFace Layer(Area room, Dice dice)
    {
        const float gap = .1f, rough = .11f;
        float turn = .5f + dice.Range(-.25f, .25f), stray = .2f * room.Height, up = dice.Range(0, stray), down = dice.Range(0, stray);
        float left = room.X + gap, right = room.High.X - gap, top = room.Y + gap, foot = room.High.Y - gap;
        return new([Settled(left, top - up), Settled(room.X + .6f * room.Width, top), Settled(right, top - up), Settled(right, foot),
            Settled(room.X + .4f * room.Width, foot + down), Settled(left, foot)],
            .5f - .35f * Wave(2, room.Middle.X) + dice.Range(-.1f, .1f), // one dark stretch in each view, and a quiet one beside it
            Math.Max(.05f, dice.Range(-.25f, .75f)) * room.Height, turn, rough, dice.Range(.1f, .4f)) { Broken = true };
    }

    static (float, float) Settled(float x, float y) => (x, y + .16f * Wave(2, x) + .09f * Wave(5, x + 2));

    static float Wave(int times, float x) => MathF.Sin(times * MathF.Tau * x / Width);

    static PropCanvas Ledges()
    {
        var paper = new PropCanvas(100 * Width, 100 * Height, 0, PixelsPerUnit);
        float aslant = Height * MathF.Tan(Turn); // no seam is seen along a stroke
        var dice = new Dice(11);
        var back = new RockFace([(-.1f, 0), (Width + .1f, 0), (Width + .1f + aslant, Height), (aslant - .1f, Height)], 1.7f, 0, Turn, 0); // the gaps
        foreach (var face in Layers().Prepend(back)) face.Paint(paper.Canvas, PixelsPerUnit, new(Width, Height), dice);
        return paper;
    }
}

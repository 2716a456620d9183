using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// Heads of stone that lie where they fell. They are ten units high, from the chin to the crown.
static class Statues
{
    static readonly Brush Cut = new() { Ink = 2, Rim = 0, Dry = .2f };

    static readonly Brush White = new() { Ink = .05f, Cover = 1, Rim = 0, Dry = .4f, Bristle = 3 };

    public static readonly Painting[] All = [new("giant-face", Listener), new("giant-head", Sunken)];

    /// One that sank to the neck. He has laid back his head and listens with closed eyes.
    static PropCanvas Listener()
    {
        var paper = new PropCanvas(980, 1060, 20, 60, -20);
        var stone = new Carving(static p => Any(Head(p), Hair(p)), -.5f, .42f, new(322, 536), 42);
        stone.Paint(paper.Canvas);
        CloseEye(stone, paper.Canvas, 1);
        stone.Line(paper.Canvas, [(2.9f, 8.6f, 1, 1), (3, 7.6f, 1.5f, 3), (2.6f, 7, 1.4f, 2), (2.4f, 6.2f, 2.2f, 4), (1.7f, 5.6f, 2.3f, 2),
            (1.8f, 4.6f, 2.6f, 1)], Cut); // he has split
        return paper;
    }

    /// One that fell long ago: it lies in the ground up to the mouth, and sleeps.
    static PropCanvas Sunken()
    {
        var paper = new PropCanvas(980, 640, 40, 64);
        var stone = new Carving(Warrior, -1.1f, -.1f, new(304, 450), 30);
        stone.Paint(paper.Canvas);
        PaintFace(stone, paper.Canvas, Vector3.Zero, 1, 30, -1, 1);
        CloseEye(stone, paper.Canvas, -1);
        CloseEye(stone, paper.Canvas, 1);
        return paper;
    }

    /// Under a warrior's helmet only nose, moustache and brows are light. chin: where his head begins; size: of that; scale: pixels for one unit
    /// of it. sides: 1 for the left one, -1 for the right one.
    public static void PaintFace(Carving stone, InkCanvas canvas, Vector3 chin, float size, float scale, params ReadOnlySpan<int> sides)
    {
        stone.Line(canvas, [At(3.9f, 5.4f, 0, .16f), At(4.7f, 3.8f, 0, .4f)], White);
        foreach (int side in sides)
        {
            var own = White with { Seed = side };
            stone.Line(canvas, [At(4.3f, 3, side * .3f, .32f), At(3.7f, 2.3f, side * 1.6f, .48f), At(3.2f, -.4f, side * 2.2f, .16f)], own);
            stone.Line(canvas, [At(3.8f, 4.9f, side * .7f, .2f), At(3.5f, 5.3f, side * 2.1f, .28f), At(2.8f, 4.8f, side * 3, .08f)], own);
        }

        (float, float, float, float) At(float x, float y, float z, float half) =>
            (chin.X + size * x, chin.Y + size * y, chin.Z + size * z, half * scale);
    }

    static void CloseEye(Carving stone, InkCanvas canvas, int side) => stone.Line(canvas,
        [(3.4f, 4.4f, side * .6f, 1), (3.5f, 4.15f, side * 1.3f, 3), (3.1f, 4.2f, side * 2.1f, 3), (2.5f, 4.5f, side * 2.6f, 1)], Cut);

    static float Head(Vector3 p)
    {
        p.Z = Math.Abs(p.Z);
        float head = With(Ball(p, new(-.5f, 6.2f, 0), new(4.3f, 3.7f, 3.3f)), Ball(p, new(1.3f, 4.3f, 0), new(2.6f, 4.2f, 2.7f)), .8f);
        head = With(head, Rod(p, new(2.6f, 1.1f, .7f), .95f, new(-.2f, 2.4f, 2.2f), .7f), .9f); // jaw, chin and cheeks
        head = With(head, Ball(p, new(3.1f, .95f, 0), new(.85f, .9f, 1)), .5f);
        head = With(head, Ball(p, new(2.35f, 3.6f, 1.7f), new(1.1f, .9f, .95f)), .7f);
        head = Without(head, Ball(p, new(4.7f, 4.95f, 1.8f), new(1.8f, .85f, 1.5f)), .12f); // below the brow lie the lids
        head = With(head, Ball(p, new(2.7f, 4.55f, 1.5f), new(.75f, .66f, 1.1f)), .05f);
        head = With(head, Rod(p, new(3.7f, 5.5f, 0), .3f, new(4.75f, 3.7f, 0), .4f), .15f);
        head = With(head, Ball(p, new(4.15f, 3.5f, .45f), new(.5f, .36f, .4f)), .12f);
        head = Cut(head, p, new(.96f, .28f, .1f), 5.42f); // the tip of the nose broke off
        head = With(head, Ball(p, new(3.5f, 2.55f, 0), new(.72f, .46f, 1.25f)), .2f); // lips
        head = Any(head, With(head, Ball(p, new(3.45f, 1.9f, 0), new(.7f, .46f, 1.05f)), .2f));
        head = With(head, Rod(p, new(-.9f, 3, 0), 2.1f, new(-1.8f, -6, 0), 2.6f), .8f);
        float ear = Without(Ball(p, new(.35f, 4.4f, 2.9f), new(.8f, 1.3f, .5f)), Ball(p, new(.5f, 4.6f, 3.5f), new(.42f, .75f, .5f)), .1f);
        return Any(head, With(ear, Ball(p, new(.45f, 2.9f, 2.75f), new(.42f, 1.1f, .35f)), .3f)); // those have long lobes who are wise
    }

    /// Bound up into a knot, under a band.
    static float Hair(Vector3 p)
    {
        var middle = new Vector3(-.55f, 6.2f, 0);
        float cap = Ball(p, middle, new(4.65f, 4.05f, 3.65f)), behind = Vector3.Dot(p - new Vector3(2.9f, 8, 0), new(.76f, -.65f, 0));
        float strands = Folded(Vector3.Transform(p - middle, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -.37f)), 12);
        float band = Math.Max(cap - .2f, Math.Abs(behind) - .3f);
        return Any(Math.Max(Math.Max(cap - .3f * strands + .2f, behind), 2.9f - p.Y), band, Ball(p, new(-2.4f, 11, 0), new(1.4f, 1.7f, 1.35f)));
    }

    public static float Warrior(Vector3 p) => Any(Head(p), Moustache(p with { Z = Math.Abs(p.Z) }), Helmet(p + .7f * Vector3.UnitY));

    static float Moustache(Vector3 p) => Any(Rod(p, new(4.1f, 3, .1f), .42f, new(3.7f, 2.4f, 1.5f), .4f),
        Rod(p, new(3.7f, 2.4f, 1.5f), .4f, new(3.2f, .2f, 2.1f), .15f));

    /// It ends in a point, and plates hang down from its brim at both sides.
    static float Helmet(Vector3 p)
    {
        float down = 7 - p.Y, dome = Math.Max(Ball(p, new(0, 7.1f, 0), new(4.7f, 5.8f, 4.4f)) - .15f * Folded(p, 8), down);
        float brim = Ball(p, new(0, 6.9f - .03f * p.X * p.X, 0), new(5.9f, .55f, 5.6f)) * .6f;
        float plates = Math.Abs(FromUpright(p) - 4.3f - .3f * down - .25f * Tiled(down, 1.2f)) - .3f;
        return Any(With(dome, Rod(p, new(0, 11.8f, 0), 1, new(0, 15, 0), .15f), 1.5f), brim, Math.Max(Math.Max(plates, -down) * .7f, p.X - 1.6f));
    }
}

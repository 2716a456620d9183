using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// What stands where there is no ground any more: its stairs and its censers.
static class Heaven
{
    static readonly Brush Line = new() { Ink = 1.6f, Dry = .3f, Wobble = .2f };

    public static readonly Painting[] All = [new("stair", Stair), new("tripod", Tripod), new("cauldron", Cauldron)];

    /// One slab of a way that lays itself.
    static PropCanvas Stair()
    {
        var paper = new PropCanvas(280, 16, 150, 64);
        paper.Stroke([(-90, -60, 6), (10, -78, 11), (90, -58, 4)], new() { Ink = .5f, Dry = .8f, DryStart = .4f, Seed = 3 });
        Mechanisms.Floor(paper, 136, 4);
        paper.Stroke([(-112, -54, 4), (0, -60, 6), (112, -54, 4)], Line with { Pigment = "jade", Cover = 1 });
        return paper;
    }

    /// Of bronze, on three legs. Nobody has lit it for a long time, and it smokes.
    static PropCanvas Tripod()
    {
        var paper = new PropCanvas(560, 660, 20, 60);
        paper.Carve(static p =>
        {
            var side = p with { X = Math.Abs(p.X) };
            float ears = Any(Rod(side, new(1.5f, 3.8f, 0), .2f, new(2, 4.4f, 0), .22f), Rod(side, new(2, 4.4f, 0), .22f, new(2.4f, 5.4f, 0), .04f));
            float legs = Any(Leg(side, 1.1f, -.6f), Leg(p, 0, 1.3f));
            return Any(Ball(p, new(0, 3, 0), new(1.9f, 1.6f, 1.9f)), Ball(p, new(0, 3.9f, 0), new(2.2f, .2f, 2.2f)),
                Ball(p, new(0, 3.9f, 0), new(1.7f, .75f, 1.7f)), Rod(p, new(0, 4.6f, 0), .22f, new(0, 5.4f, 0), .03f), ears, legs);
        }, .3f);
        return paper;
    }

    static float Leg(Vector3 p, float x, float z)
    {
        var knee = new Vector3(1.3f * x, .9f, 1.3f * z);
        return With(Rod(p, new(x, 2, z), .5f, knee, .22f), Rod(p, knee, .22f, new(1.45f * x, 0, 1.45f * z), .3f), .2f);
    }

    /// Square, on four legs. Two eyes look out of the bronze at whatever is offered.
    static PropCanvas Cauldron()
    {
        var paper = new PropCanvas(760, 680, 20, 60);
        var bronze = paper.Carve(static p =>
        {
            var corner = new Vector3(Math.Abs(p.X), p.Y, Math.Abs(p.Z));
            float ring = new Vector2(new Vector2(p.Z, (p.Y - 5) * .8f).Length() - .75f, corner.X - 1.9f).Length() - .18f;
            float body = Any(Box(p, new(0, 3.3f, 0), new(2.15f, 1.35f, 1.5f)) - .08f, Box(p, new(0, 4.7f, 0), new(2.35f, .18f, 1.7f)));
            return Any(body, Math.Max(ring, 4.7f - p.Y), Rod(corner, new(1.75f, 2.1f, 1.1f), .42f, new(1.75f, .1f, 1.1f), .3f));
        }, .5f);
        const float front = 1.6f;
        foreach (int way in (ReadOnlySpan<int>)[-1, 1])
        {
            bronze.Line(paper.Canvas, [(way * .3f, 3.5f, front, 2), (way * .7f, 3.55f, front, 7), (way * 1.2f, 3.65f, front, 1)],
                Line with { Ink = 2 });
            bronze.Line(paper.Canvas, [(way * .2f, 4, front, 2), (way * .9f, 4.2f, front, 5), (way * 1.7f, 3.9f, front, 4),
                (way * 1.8f, 3.3f, front, 2)], Line);
            bronze.Line(paper.Canvas, [(way * .2f, 2.9f, front, 1), (way * .7f, 2.6f, front, 4), (way * 1.4f, 2.8f, front, 3),
                (way * 1.3f, 3.1f, front, 1)], Line);
        }
        bronze.Line(paper.Canvas, [(0, 4.3f, front, 3), (0, 3.4f, front, 6), (0, 2.4f, front, 1)], Line);
        return paper;
    }
}

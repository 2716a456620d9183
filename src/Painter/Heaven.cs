using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// What stands where there is no ground any more: its stairs and its censers.
static class Heaven
{
    static readonly Brush Line = new() { Ink = 1.6f, Dry = .3f, Wobble = .2f };
    static readonly Brush Sunk = new() { Ink = 1.5f, Cover = 1, Rim = 0, Dry = .3f, Bristle = 12, Soft = .04f, FlatStart = true, FlatEnd = true };
    static readonly Brush Raised = new() { Ink = .2f, Cover = 1, Rim = 0, Dry = .2f, Bristle = 4 };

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

    /// Of bronze, on three legs, with an ear to each side. Nobody has lit it for a long time, and it smokes.
    static PropCanvas Tripod()
    {
        var paper = new PropCanvas(600, 680, 20, 60);
        var bronze = paper.Carve(static p =>
        {
            var side = p with { X = Math.Abs(p.X) };
            float bowl = Cut(Ball(p, new(0, 4.3f, 0), new(2.2f, 2, 2.2f)), p, Vector3.UnitY, 4.5f);
            float ear = Without(Box(side, new(1.75f, 5.5f, 0), new(.62f, 1, .16f)), Box(side, new(1.75f, 5.5f, 0), new(.26f, .55f, 1)), .1f);
            return Any(bowl, Ball(p, new(0, 4.6f, 0), new(2.6f, .26f, 2.6f)), ear, Leg(side, 1.3f, .8f), Leg(p, 0, -1.4f));
        }, .15f);
        bronze.Line(paper.Canvas, [(-1.9f, 3.9f, 1, 1), (-.8f, 3.75f, 2, 4), (.8f, 3.75f, 2, 5), (1.9f, 3.9f, 1, 1)], Line);
        return paper;
    }

    static float Leg(Vector3 p, float x, float z)
    {
        var ankle = new Vector3(1.1f * x, 1.1f, 1.1f * z);
        return Any(Rod(p, new(x, 2.9f, z), .55f, ankle, .26f), Rod(p, ankle, .26f, new(1.15f * x, .2f, 1.15f * z), .38f));
    }

    /// Square, on four legs. A beast without a lower jaw glares out of the bronze at whatever is offered.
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
        const float front = 1.58f;
        bronze.Line(paper.Canvas, [(-2.05f, 3.25f, front, 69), (2.05f, 3.25f, front, 69)], Sunk);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Draw(Raised, (.24f, 3.3f, 3), (.7f, 3.66f, 10), (1.5f, 3.85f, 12), (1.88f, 4.1f, 9), (1.6f, 4.32f, 7), (1.15f, 4.2f, 3)); // brow and horn
            Draw(Raised, (.42f, 3.1f, 2), (.95f, 3.26f, 11), (1.3f, 3.36f, 9), (1.75f, 3.56f, 1)); // eye
            Draw(Line with { Ink = 3, Dry = 0 }, (1, 3.36f, 6), (1.04f, 3.24f, 5));
            Draw(Raised, (.02f, 3.5f, 4), (.06f, 3, 7), (.12f, 2.75f, 8), (.42f, 2.6f, 5)); // nose
            Draw(Raised, (.6f, 2.72f, 3), (1.2f, 2.76f, 8), (1.7f, 2.9f, 9), (1.95f, 2.6f, 8), (1.8f, 2.2f, 2)); // the jaw and its teeth
            Draw(Raised, (.82f, 2.7f, 8), (.86f, 2.45f, 6), (.8f, 2.16f, 1));
            Draw(Raised, (1.3f, 2.74f, 7), (1.34f, 2.5f, 5), (1.28f, 2.28f, 1));

            void Draw(Brush brush, params ReadOnlySpan<(float X, float Y, float Half)> line)
            {
                var points = new (float, float, float, float)[line.Length];
                for (int i = 0; i < points.Length; i++) points[i] = (side * line[i].X, line[i].Y, front, line[i].Half);
                bronze.Line(paper.Canvas, points, brush with { Seed = line[0].X * side });
            }
        }
        return paper;
    }
}

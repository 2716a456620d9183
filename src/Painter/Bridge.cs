using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// A bridge of hewn stone. It comes from the right and ends over the water, where one pier still waits for the rest.
static class Bridge
{
    const float Every = 6.5f, Middle = 8, Half = 2.3f, Spring = 1.3f; // of its arches; they count from the whole one, which is 0

    public static readonly Painting[] All = [new("broken-bridge", Paint)];

    static PropCanvas Paint()
    {
        var paper = new PropCanvas(2000, 700, 10, 64);
        var bridge = paper.Carve(Stone, .5f);
        foreach (float down in (ReadOnlySpan<float>)[.55f, 1.2f, 2.1f, 2.9f]) // courses, where the rain has not washed them out
            for (float x = -4.4f + down; x < 15; x += 2.2f + down)
                if (Stone(new(x, Road(x) - down, 1.2f)) < 0 && Stone(new(x + 1.6f, Road(x + 1.6f) - down, 1.2f)) < 0)
                    bridge.Line(paper.Canvas, [(x, Road(x) - down, 1.4f, .5f), (x + .8f, Road(x + .8f) - down, 1.4f, 2.4f),
                        (x + 1.6f, Road(x + 1.6f) - down, 1.4f, .5f)], Buildings.Line with { Seed = x });
        return paper;
    }

    static float Road(float x) => 5.4f - .016f * (x - 5) * (x - 5);

    static float Stone(Vector3 p)
    {
        float above = p.Y - Road(p.X), arch = p.X - Middle - Every * MathF.Round((p.X - Middle) / Every);
        float open = p.Y < Spring ? MathF.Abs(arch) - Half : new Vector2(arch, p.Y - Spring).Length() - Half;
        float ring = open < .5f ? .14f : 0; // the stones that hold each other up stand out
        float body = Math.Max(Math.Max(MathF.Abs(p.Z) - 1.3f - ring, above), -open);
        return Math.Max(Any(body, Rail(p, above)), Standing(p, above)) * .6f;
    }

    /// Along the near side of the road, with posts. Its first piece is gone.
    static float Rail(Vector3 p, float above)
    {
        float aside = MathF.Abs(p.Z - 1.1f);
        float rail = Math.Max(Math.Max(aside - .12f, above - .8f), .5f - above);
        float posts = Math.Max(Math.Max(aside - .18f, above - 1.15f), MathF.Abs(p.X - 1.6f * MathF.Round(p.X / 1.6f)) - .17f);
        return Any(Math.Max(rail, 4.5f - p.X), Math.Max(Math.Max(posts, 3 - p.X), -.3f - above));
    }

    /// One pier, and all that lies to the right of the gap. Whole stones fell.
    static float Standing(Vector3 p, float above)
    {
        float course = MathF.Floor(p.Y / .62f), torn = 1.5f * Noise.At(course * 3.7f, 5), other = 1.3f * Noise.At(course * 5.3f, 9);
        float pier = Math.Max(-4.6f + torn - p.X, p.X + 1.6f - other), rest = 1.1f + torn - .3f * above - p.X;
        return Math.Min(pier, rest);
    }
}

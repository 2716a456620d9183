namespace Vorlane.Painter;

/// <summary>Paints houses with curved roofs, seen from afar, and holds brushes and parts that other buildings share.</summary>
static class Buildings
{
    /// <summary>A brush for the walls of houses.</summary>
    public static readonly Brush Wall = new() { Ink = .45f, Cover = 1,
        Rim = .5f, Soft = .02f, Wobble = .02f, FlatStart = true, FlatEnd = true, Bristle = 14 };
    static readonly Brush Step = new() { Ink = .3f, Cover = 1, Rim = 0, Soft = .01f, Dry = .5f, Wobble = .04f, Bristle = 8, FlatStart = true,
        FlatEnd = true };
    static readonly Brush Opening = Wall with { Ink = 2.5f, Rim = 0, Dry = .2f, Bristle = 5, Wobble = .08f };

    /// <summary>A brush for lit windows.</summary>
    public static readonly Brush Lamplight = Wall with { Ink = 2, Pigment = "rust" };

    /// <summary>A brush for thin, dark lines.</summary>
    public static readonly Brush Line = new() { Ink = 1.5f, Dry = .25f, Wobble = .2f };

    static readonly BrushLoad Wet = new(1.3f, .8f, Ink: 2.6f);

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static IEnumerable<Painting> All
    {
        get
        {
            for (int i = 1; i <= 4; i++) { int seed = i; yield return new($"house-{i}", () => House(seed)); }
            yield return new("belfry", Belfry);
        }
    }

    /// <summary>A house with one storey, or with two if the number is even.</summary>
    static WorldCanvas House(int seed)
    {
        var random = new RandomSource((uint)seed * 57);
        var canvas = new WorldCanvas(1190, 950, 30, 41);
        float front = random.Range(560f, 680), side = random.Range(320f, 420), eaves = random.Range(200f, 260);
        var house = new PerspectiveBuilding(canvas, 130, 6000, ribbed: true);
        house.Side(-30).Fill(-30, side, -30, 14, Wall with { Ink = 1.8f });
        house.Front(-30).Fill(-30, front + 30, -30, 14, Wall with { Ink = .3f, Contour = .8f });
        PaintStorey(house, 4, front, side, 0, eaves, lit: [seed % 2 * 3]);
        RoofEdge low = RoofEdge.Around(front, side, 120, eaves), ridge = RoofEdge.Ridge(front, side, 115, eaves + 260);
        if (seed % 2 == 0)
        {
            house.Roof(low, RoofEdge.Around(front, side, -50, eaves + 80), seed);
            PaintStorey(house, 3, front, side, eaves + 80, eaves + 210, inside: 50, lit: [1]);
            (low, ridge) = (RoofEdge.Around(front, side, 60, eaves + 210), ridge with { Up = eaves + 430 });
        }
        house.Roof(low, ridge, seed + 5);
        return canvas;
    }

    /// <summary>A belfry, open on all sides, so that its bell is heard far away.</summary>
    static WorldCanvas Belfry()
    {
        const float front = 1000, side = 760, eaves = 1240, inside = 190, storey = 1370, top = 1460;
        var canvas = new WorldCanvas(1900, 1900, 40, 32);
        var house = new PerspectiveBuilding(canvas, 256, 6000);
        canvas.Stroke([(700, -32, 7), (0, -34, 9), (-800, -36, 3)], new() { Ink = .8f, Soft = .8f, Dry = .3f }); // its shadow
        house.Side(-90).Fill(-90, side + 90, -36, 12, Wall with { Ink = 2.4f, Rim = 0 });
        house.Front(-90).Fill(-90, front + 90, -36, 12, Wall with { Ink = .08f, Rim = 0 });
        house.Front(-90).Sweep([(-90, -30, 12), (400, -34, 9), (front + 90, -30, 3)], Wet with { EndCoverage = .3f });
        for (float x = 146; x < front; x += 236) house.Front(-90).Stroke([(x, 14, 5), (x - 3, -36, 2)], Line with { Ink = 2, Seed = x });
        house.Front().Fill([(-84, 12), (front + 84, 12), (front + 70, 34), (60, 40)], Wall with { Ink = .06f, Rim = 0 });
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(front, side), (front, 0), (0, side), (0, 0)])
        {
            float high = x * y > 0 ? eaves + 100 : eaves; // the farthest post is visible up to the roof
            house.Front(y).Stroke([(x, 24, 46), (x + 5, 300, 36), (x - 4, 800, 31), (x, high, 34)], Wall with { Ink = .1f, Rim = 0, Seed = x });
            house.Front(y).Sweep([(x, high, 34), (x - 4, 800, 31), (x + 5, 300, 36), (x, 66, 42)],
                x * y > 0 ? new(.8f, .3f, Ink: .8f) : new(1.2f, .5f, -.45f, x + y, Ink: 2.6f));
            house.Front(y).Foot(x, 8, 120, 1.5f);
        }
        PaintBellBeam(house.Side(), side, eaves);
        PaintBellBeam(house.Front(), front, eaves);
        foreach (float x in (ReadOnlySpan<float>)[-19, 19]) // the rope that the bell hangs from goes round the beam twice
            foreach (var (half, ink) in (ReadOnlySpan<(float, float)>)[(18, .1f), (13, 2.6f)])
                canvas.Stroke([(x + 6, 1114, half), (x, 1150, half), (x - 6, 1182, half)],
                    Line with { Ink = ink, Cover = 1, Dry = 0, Wobble = .05f, FlatStart = true, FlatEnd = true });
        house.Roof(RoofEdge.Around(front, side, 130, eaves) with { Swing = 90 }, RoofEdge.Around(front, side, -inside, storey), 4);
        house.Side(inside).Fill(inside, side - inside, storey, top, Wall with { Ink = 2.4f, Rim = 0 });
        house.Front(inside).Fill(inside, front - inside, storey, top, Wall with { Ink = .13f });
        for (float x = inside; x < front - inside + 1; x += (front - 2 * inside) / 4)
            house.Front(inside).Stroke([(x, storey, 10), (x, top, 10)], Line with { Seed = x });
        house.Roof(RoofEdge.Around(front, side, -60, top) with { Swing = 80 }, RoofEdge.Ridge(front, side, 330, 1690), 9);
        return canvas;
    }

    /// <summary>Paints the beam that carries the bell, from one post to the other, with struts up to the eaves.</summary>
    static void PaintBellBeam(PerspectiveWall wall, float end, float eaves)
    {
        for (float x = 30; x < end; x += 170)
            wall.Stroke([(x, 1180, 20), (x, eaves, 26)], Line with { Ink = 2.2f, Cover = 1, FlatEnd = true, Seed = x });
        wall.Sweep([(-60, 1170, 24), (end * .4f, 1166, 32), (end + 60, 1172, 26)], Wet with { IsShadow = false, EndCoverage = .9f });
    }

    /// <summary>
    /// Paints one storey of a distant house. Lengths are in hundredths of a world unit. <paramref name="bays"/>: the number of
    /// gaps between posts along the front. <paramref name="front"/> and <paramref name="side"/>: lengths of the ground floor's
    /// walls. <paramref name="foot"/> and <paramref name="top"/>: heights of the storey's lower and upper end.
    /// <paramref name="inside"/>: how far this storey's walls stand behind those of the ground floor. <paramref name="lit"/>: the
    /// bays with a lamp, counted from 0 at the corner.
    /// </summary>
    internal static void PaintStorey(PerspectiveBuilding house, int bays, float front, float side, float foot, float top, float inside = 0,
        ReadOnlySpan<int> lit = default)
    {
        house.Walls(front, side, foot, top, inside);
        var wall = house.Front(inside);
        var random = new RandomSource((uint)(bays * 97 + top));
        for (int i = 0; i < bays; i++)
        {
            float left = PostAt(i, bays, front, inside), right = PostAt(i + 1, bays, front, inside), high = top - foot;
            float x = float.Lerp(left, right, random.Range(.47f, .53f)), half = (right - left) * random.Range(.2f, .32f);
            float middle = foot + high * random.Range(.42f, .5f), up = high * random.Range(.2f, .28f);
            if (lit.Contains(i)) wall.Lamp(x, middle, half, up);
            else if (i == bays / 2 && inside == 0)
                wall.Stroke([(x, foot, half * 1.1f), (x + 2, foot + .4f * high, half), (x, foot + .76f * high, half * 1.05f)], Opening);
            else if (random.Chance(.66f)) wall.OpenWindow(x, middle, half, up, hasShutter: random.Chance(.3f));
        }
        for (int i = 0; i <= bays; i++)
        {
            float post = PostAt(i, bays, front, inside), half = random.Range(6f, 12) * (1 - .4f * i / bays);
            wall.Stroke([(post, foot - 8, half), (post + random.Range(-5f, 5), (foot + top) / 2, half * .8f), (post + 2, top, half)],
                Line with { Ink = 2.3f, DryStart = .7f * i / bays, Dry = .1f, Seed = i });
        }
    }

    /// <summary>
    /// Returns where a post stands along the front: its distance from the near corner of the house, in hundredths of a world
    /// unit. <paramref name="post"/>: the post's number, from 0 at the corner. <paramref name="bays"/>: the number of gaps
    /// between posts. <paramref name="front"/>: the length of the ground floor's front. <paramref name="inside"/>: how far this
    /// storey stands behind the ground floor.
    /// </summary>
    internal static float PostAt(int post, int bays, float front, float inside = 0)
    {
        float uneven = post == 0 || post == bays ? 0 : .6f * (Noise.At(post * 3.7f, bays * 1.3f) - .5f);
        return float.Lerp(inside, front - inside, (post + uneven) / bays);
    }

    /// <summary>
    /// Paints stone steps all round a house, and a flight of stairs before its door. Lengths are in hundredths of a world unit.
    /// <paramref name="front"/> and <paramref name="side"/>: lengths of the house's walls. <paramref name="floor"/>: height of
    /// the uppermost step. <paramref name="steps"/>: number of steps.
    /// </summary>
    internal static void PaintTerrace(PerspectiveBuilding house, float front, float side, float floor, int steps)
    {
        float low = -30;
        for (int i = 0; i < steps; i++)
        {
            float beyond = 130 + (steps - 1 - i) * 80, top = floor * MathF.Pow((i + 1f) / steps, .8f);
            float half = (top - low) / 2 + 2, middle = (top + low) / 2;
            house.Side(-beyond).Stroke([(-beyond, middle, half), (side * .5f, middle, half), (side + beyond, middle, half * .9f)],
                Step with { Ink = 2.5f, Dry = .5f, Seed = i });
            house.Front(-beyond).Stroke([(-beyond, middle, half), (front * .5f, middle, half), (front + beyond, middle, half)],
                Step with { Seed = i });
            house.Front(-beyond).Stroke([(-beyond, top - 6, 12), (front * .3f, top - 4, 9), (front * (.7f + i % 3 * .17f), top, 3)],
                Line with { Ink = 2.2f, Dry = .6f, Seed = i });
            low = top;
        }
        PaintFlight(house.Front(-130 - steps * 80), front / 2, front * .08f, floor);
    }

    /// <summary>Paints the stairs up to a door. <paramref name="wide"/> is half their width at the upper end.</summary>
    static void PaintFlight(PerspectiveWall flight, float door, float wide, float floor)
    {
        flight.Fill([(door - wide * 1.2f, -30), (door + wide * 1.2f, -30), (door + wide, floor), (door - wide, floor)],
            Wall with { Ink = .06f, Rim = 0 });
        for (float y = 8, i = 0; y < floor; y += 24 + i * 5 % 13, i++)
            flight.Stroke([(door - wide * 1.1f, y, 8), (door + i * 3 % 5 * .1f * wide, y + 2, 5), (door + wide * (.2f + i * 3 % 4 * .25f), y, 1)],
                Line with { Ink = 1.9f, Seed = y });
        flight.Stroke([(door - wide * 1.2f, -30, 16), (door - wide, floor, 9)], Line with { Ink = 2.4f, Dry = .3f });
    }
}

namespace Vorlane.Painter;

/// <summary>
/// Paints a bridge of hewn stone that comes from the right and ends over the water, where one pier still stands. The viewer stands low
/// and to the left, so that the shaded thickness of the stone shows behind each edge that faces left.
/// </summary>
static class Bridge
{
    const float Water = -20, Spring = 96, End = 1020; // heights of the water and of the foot of the arches; x of the image's right border

    static readonly Brush Cleft = new() { Ink = 2.4f, Rim = 0, Dry = .7f, Wobble = .5f, Bristle = 3 };
    static readonly Brush Shadow = new() { Ink = 1.9f, Rim = 0, Cover = .8f, DryStart = .1f, Dry = .55f, Wobble = .4f, Bristle = 6 };

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All = [new("broken-bridge", Paint)];

    static WorldCanvas Paint()
    {
        var paper = new WorldCanvas(1480, 700, 10, 64, 260);
        Arch broken = new(-40, 184), whole = new(556, 256), last = new(1190, 230);
        Vector2[] torn = [new(120, 274), new(92, 304), new(78, 346), new(136, 350), new(132, 400), new(186, 404), new(190, Road(190))];
        Vector2[] side = [new(-368, Water), new(-374, 130), new(-360, 200), new(-366, 276)];
        Vector2[] top = [new(-352, 274), new(-350, 318), new(-268, 322), new(-264, 364), new(-160, 368), new(-156, 328), new(-122, 326)];

        PaintThickness(paper, side);
        PaintThickness(paper, [.. broken.Below(0, 4), .. torn]);
        PaintThickness(paper, whole.Below(0, 7.4f));
        PaintThickness(paper, last.Below(0, 7.4f));
        PaintWall(paper, [.. side, .. top, .. broken.Below(9, Arch.Stones)]);
        PaintWall(paper, [.. broken.Below(0, 4), .. torn, .. Enumerable.Range(3, 8).Select(static i => new Vector2(102 * i, Road(102 * i))),
            .. last.Below(9, Arch.Stones), .. whole.Below(0, Arch.Stones)]);
        PaintRing(paper, broken, 0, 4);
        PaintRing(paper, broken, 10, Arch.Stones);
        PaintRing(paper, whole, 0, Arch.Stones);
        PaintRing(paper, last, 8, Arch.Stones);
        PaintParapet(paper);
        PaintFallen(paper);
        return paper;
    }

    /// <summary>Paints a stone of the missing arch, in the water below it.</summary>
    static void PaintFallen(WorldCanvas paper)
    {
        PaintShade(paper, [new(-34, 18), new(-14, 106), new(-60, 118), new(-86, 38)], 2);
        new HewnStone([new(-36, 18), new(56, -8), new(76, 82), new(-16, 108)], .1f, 5).Paint(paper);
    }

    /// <summary>Returns the height of the road.</summary>
    static float Road(float x) => 496 - .00021f * (x - 640) * (x - 640);

    /// <summary>
    /// Paints the shaded thickness of the stone behind an edge, one pull for each stone. What is farther from the viewer lies nearer to
    /// the horizon.
    /// </summary>
    static void PaintThickness(WorldCanvas paper, Vector2[] edge)
    {
        for (int i = 1; i < edge.Length; i++)
        {
            int stones = (int)MathF.Ceiling(Vector2.Distance(edge[i - 1], edge[i]) / 60);
            var (from, step) = (edge[i - 1] + new Vector2(12, 0), (edge[i] - edge[i - 1]) / stones);
            for (int stone = 0; stone < stones; stone++, from += step)
            {
                var to = from + 1.4f * step; // overlaps the next one, so that no sky shows between them
                PaintShade(paper, [from, to, Behind(to), Behind(from)], i + stone);
            }
        }

        static Vector2 Behind(Vector2 at) => new(at.X - 112 + 22 * Noise.At(at.Y * .04f, at.X * .04f), at.Y * .94f);
    }

    /// <summary>
    /// Paints a surface in the shade. The brush is wet at the edge between the first two corners, and runs dry towards the others.
    /// </summary>
    static void PaintShade(WorldCanvas paper, Vector2[] corners, float seed)
    {
        var at = paper.ToPixels(Places(corners));
        AxeCut.Pull(paper.Canvas, Rough(paper, corners, seed), (at[0] + at[1]) / 2, (at[2] + at[3]) / 2, .75f, 1, seed);
    }

    /// <summary>Returns a polygon in pixels, with slightly crooked edges.</summary>
    static Vector2[] Rough(WorldCanvas paper, Vector2[] corners, float seed) =>
        RoughPolygon.Create(paper.ToPixels(Places(corners)), 18, .25f, .035f, new((uint)(seed * 31 + 40000)));

    static (float, float)[] Places(Vector2[] line) => [.. line.Select(static at => (at.X, at.Y))];

    /// <summary>Fills a wall with courses of stones.</summary>
    static void PaintWall(WorldCanvas paper, Vector2[] wall)
    {
        var (low, high) = (wall.Aggregate(Vector2.Min), wall.Aggregate(Vector2.Max));
        var random = new RandomSource(11);
        paper.Fill(Places(wall), new() { Ink = .16f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .03f });
        for (float y = low.Y, next; y < high.Y; y = next)
        {
            next = y + random.Range(48f, 76);
            for (float x = low.X - random.Range(0f, 40), end; x < high.X; x = end)
            {
                end = x + random.Range(80f, 170);
                Vector2[] corners = [new(x, y), new(end, y), new(end, next), new(x, next)];
                new HewnStone(corners, random.Range(.14f, .3f), x + y) { Wall = wall }.Paint(paper);
            }
        }
    }

    /// <summary>Paints the stones of an arch between two joints.</summary>
    static void PaintRing(WorldCanvas paper, Arch arch, int from, int to)
    {
        paper.Stroke([.. Enumerable.Range(from, to - from + 1).Select(i => (arch.At(i, 1).X, arch.At(i, 1).Y, 3 + i * 5 % 7 * .8f))], Shadow);
        for (int i = from; i < to; i++)
            new HewnStone([arch.At(i), arch.At(i + 1), arch.At(i + 1, 1), arch.At(i, 1)], i * 5 % 4 * .03f, arch.Half + i).Paint(paper);
        for (int i = from; i <= to; i++)
        {
            var (low, middle, high) = (arch.At(i, .02f), arch.At(i, .25f), arch.At(i, .6f + i * 3 % 5 * .1f));
            paper.Stroke([(low.X, low.Y, 2), (middle.X, middle.Y, 5), (high.X, high.Y, 1)], Cleft with { Seed = i });
        }
    }

    /// <summary>
    /// Paints the parapet: slabs between posts, on a course that juts out and casts a shadow. Near the broken end they are gone.
    /// </summary>
    static void PaintParapet(WorldCanvas paper)
    {
        var places = Enumerable.Range(0, 7).Select(static i => 186 + 139f * i);
        paper.Stroke([.. places.Select(static x => (x, Road(x) - 20, 13 + 6 * MathF.Sin(x)))], Shadow);
        for (float x = 166; x < End; x += 122) PaintSlab(paper, x, x + 122, -13, 21, .02f);
        for (float x = 420; x < End; x += 170)
        {
            PaintSlab(paper, x, x + 170, 14, 92, .45f);
            PaintSlab(paper, x, x + 170, 87, 117, .02f);
        }
        for (float x = 250; x < End; x += 170) PaintPost(paper, x, x < 300 ? 50 : 130);
    }

    /// <summary>Paints a slab of the parapet. <paramref name="low"/> and <paramref name="high"/> are heights above the road.</summary>
    static void PaintSlab(WorldCanvas paper, float from, float to, float low, float high, float ink) =>
        new HewnStone([new(from, Road(from) + low), new(to, Road(to) + low), new(to, Road(to) + high), new(from, Road(from) + high)], ink, from + low)
            .Paint(paper);

    static void PaintPost(WorldCanvas paper, float x, float high)
    {
        float foot = Road(x) + 18, top = foot + high;
        PaintShade(paper, [new(x - 14, foot), new(x - 14, top), new(x - 44, top - 5), new(x - 44, foot)], x);
        new HewnStone([new(x - 20, foot), new(x + 30, foot), new(x + 30, top), new(x - 20, top)], .05f, x).Paint(paper);
        if (high < 100) return; // a broken post has lost its head
        PaintShade(paper, [new(x - 20, top - 4), new(x - 20, top + 26), new(x - 48, top + 20), new(x - 54, top - 6)], x + 1);
        new HewnStone([new(x - 26, top - 4), new(x + 40, top - 4), new(x + 34, top + 26), new(x - 24, top + 26)], .02f, x + 1).Paint(paper);
        paper.Stroke([(x - 24, top - 5, 5), (x + 36, top - 4, 1)], Cleft with { Seed = x });
    }

    /// <summary>A hewn stone with dark brush strokes along the borders that face away from the light.</summary>
    readonly record struct HewnStone(Vector2[] Corners, float Wash, float Seed)
    {
        /// <summary>
        /// Outline of the wall that the stone belongs to. Nothing of the stone is painted outside it, and the stone looks worn.
        /// Null for a single stone.
        /// </summary>
        public Vector2[]? Wall { get; init; }

        /// <summary>Paints the stone on the canvas.</summary>
        public void Paint(WorldCanvas paper)
        {
            var canvas = paper.Canvas;
            var outline = Rough(paper, Corners, Seed);
            var wall = Wall is null ? outline : Rough(paper, Wall, 1);
            var (low, high) = (outline.Aggregate(Vector2.Min), outline.Aggregate(Vector2.Max));
            for (int y = Math.Max(0, (int)low.Y - 1); y < Math.Min(canvas.Height, high.Y + 1); y++)
                for (int x = Math.Max(0, (int)low.X - 1); x < Math.Min(canvas.Width, high.X + 1); x++)
                {
                    var point = new Vector2(x + .5f, y + .5f);
                    var (inStone, inWall) = (InkCanvas.DepthInside(outline, point), InkCanvas.DepthInside(wall, point));
                    var (depth, outward) = inStone.Depth < inWall.Depth ? inStone : inWall;
                    float part = Math.Min(depth + .5f, 1);
                    if (part > 0) canvas.CoverPixel(y * canvas.Width + x, part * InkAt(point, depth, Vector2.Dot(outward, AxeCut.AwayFromLight)),
                        part);
                }
        }

        /// <summary>
        /// Returns the ink at a point. <paramref name="turned"/> is how far the nearest border faces away from the light, from -1 to 1.
        /// </summary>
        float InkAt(Vector2 point, float depth, float turned)
        {
            float press = Noise.Cloud(point.X * .03f + Seed, point.Y * .03f), angle = .3f * MathF.Sin(Seed) - .5f;
            float hair = AxeCut.HairThreshold(.6f * point + new Vector2(90 * Seed, 0), angle);
            float lost = Wall is null ? 0 : AxeCut.SoftStep(.35f + .3f * hair - Noise.Cloud(point.X * .011f + 3, point.Y * .014f), .05f);
            float layers = AxeCut.SoftStep(press + .1f - hair, .03f) + AxeCut.SoftStep(press - .1f - hair, .03f);
            float wash = Wash * (1 - .6f * lost) * (.55f + .5f * layers);
            float pull = AxeCut.Ink(.8f * turned + .9f * (press - .5f) - depth / 16 - lost, hair, .03f);
            float width = 8 * (press - .46f + .28f * turned - .3f * lost); // of the outline, which vanishes in the light
            return Math.Max(wash + pull, 1.9f * Noise.SmoothStep(width, width - 1, depth) * Noise.SmoothStep(.3f, 1.2f, width));
        }
    }

    /// <summary>A semicircle of stones on vertical walls. Stones are counted from the right.</summary>
    readonly record struct Arch(float Middle, float Half)
    {
        /// <summary>Number of stones in the semicircle. The walls below it don't count.</summary>
        public const int Stones = 13;
        const float Thick = 62;

        /// <summary>
        /// Returns a point in the ring of stones of the arch, in hundredths of a world unit from the canvas's origin.
        /// <paramref name="stone"/>: how many stones lie between the arch's right end and the point. <paramref name="outward"/>:
        /// 0 at the inner line of the arch, 1 at the outer end of its stones.
        /// </summary>
        public Vector2 At(float stone, float outward = 0)
        {
            var (sin, cos) = MathF.SinCos(stone * MathF.PI / Stones);
            return new Vector2(Middle, Spring) + (Half + outward * Thick) * new Vector2(cos, sin);
        }

        /// <summary>
        /// Returns evenly spaced points along the inner line of the arch, in hundredths of a world unit from the canvas's origin.
        /// <paramref name="from"/> and <paramref name="to"/>: where they begin and end, in stones from the arch's right end. At
        /// an end of the arch, the line continues down to the water.
        /// </summary>
        public Vector2[] Below(float from, float to)
        {
            const int steps = 16;
            var line = new List<Vector2>();
            if (from == 0) line.Add(new(Middle + Half, Water));
            for (int i = 0; i <= steps; i++) line.Add(At(float.Lerp(from, to, i / (float)steps)));
            if (to == Stones) line.Add(new(Middle - Half, Water));
            return [.. line];
        }
    }
}

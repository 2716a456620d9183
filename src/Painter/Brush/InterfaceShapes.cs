namespace Vorlane.Painter;

/// <summary>Settings for a brush stroke in an image of the interface: how much ink it leaves, and how it looks.</summary>
sealed record InterfaceBrush
{
    /// <summary>Ink density: .3 is pale, 1.6 dark, 3 black.</summary>
    public float Ink { get; init; } = 1.6f;

    /// <summary>About how many hairs are visible across the stroke.</summary>
    public float Threads { get; init; } = 7;

    /// <summary>How dry the brush is at the start of the stroke: 0 leaves no gaps, at 1 hardly any hair still touches the paper.</summary>
    public float DryStart { get; init; }

    /// <summary>How dry the brush is at the end of the stroke: 0 leaves no gaps, at 1 hardly any hair still touches the paper.</summary>
    public float DryEnd { get; init; } = .4f;

    /// <summary>Width of the soft border, relative to half the stroke's width.</summary>
    public float Soft { get; init; } = .2f;

    /// <summary>How far the border sways in slow waves, relative to half the stroke's width.</summary>
    public float Sway { get; init; } = .12f;

    /// <summary>How rough the border is, relative to half the stroke's width. To look equally rough, a wider stroke needs a smaller value.</summary>
    public float Rough { get; init; } = .1f;

    /// <summary>
    /// How much the stroke narrows where the brush is lifted at its end: 0 is not at all, 1 down to a point. Only has an effect
    /// on <see cref="InterfaceShapes.Stroke"/>.
    /// </summary>
    public float Lift { get; init; } = 1;

    /// <summary>Selects the random pattern of the hairs.</summary>
    public float Seed { get; init; }
}

/// <summary>Paints pieces of the interface in plain white; they are tinted when they are drawn. All sizes are in pixels.</summary>
static class InterfaceShapes
{
    const float FullSweep = 1.07f;

    /// <summary>
    /// Returns the ink density at a point of a stroke. <paramref name="along"/> counts pixels from its start, <paramref name="across"/>
    /// goes from -1 to 1, and <paramref name="part"/> from 0 to 1 over its length.
    /// </summary>
    static float Ink(InterfaceBrush touch, float along, float across, float part)
    {
        float wobble = (Noise.At(along * .018f + touch.Seed * 7, across > 0 ? 3 : 8) - .5f) * touch.Sway;
        wobble += (Noise.At(along * .16f, across * 3 + touch.Seed) - .5f) * touch.Rough;
        float edge = 1 - Noise.SmoothStep(1 - touch.Soft, 1, MathF.Abs(across) + wobble);
        if (edge <= 0) return 0;
        float threads = Noise.At(across * touch.Threads + touch.Seed * 13, along * .006f) * .65f
            + Noise.At(across * touch.Threads * 2.7f + touch.Seed, along * .02f) * .35f;
        float grain = Noise.Cloud(along * .2f, across * touch.Threads * 2 + touch.Seed);
        float dryness = float.Lerp(touch.DryStart, touch.DryEnd, part * part);
        float touches = dryness < .01f ? 1 : Noise.SmoothStep(dryness - .16f, dryness + .14f, threads * .75f + grain * .35f);
        return touch.Ink * edge * touches * (.78f + .4f * (threads - .5f) + .25f * MathF.Abs(across));
    }

    /// <summary>
    /// Returns the pixels of a straight stroke from left to right, which fills the image. They are white, with premultiplied
    /// alpha. <paramref name="endWidth"/>: the stroke's width at its right end, relative to that at its left end.
    /// </summary>
    public static uint[] Stroke(int width, int height, InterfaceBrush brush, float endWidth) => Paint(width, height, (x, y) =>
    {
        float part = x / width, middle = height * .5f;
        float press = MathF.Sqrt(Math.Clamp(x / (height * .45f), 0, 1));
        float lift = MathF.Sqrt(Math.Clamp((width - x) / (height * .9f), 0, 1));
        lift = float.Lerp(1, lift, brush.Lift);
        float half = middle * (1 - brush.Sway * .5f) * press * lift * float.Lerp(1, endWidth, part);
        return half < .3f ? 0 : Ink(brush, x, (y - middle) / half, part);
    });

    /// <summary>
    /// Returns the pixels of one short dab of the brush from left to right, pointed at its start and broad at its end, for a
    /// petal or a tick. <paramref name="brush"/>: how much ink the brush leaves, and how it looks.
    /// </summary>
    public static uint[] Dab(int width, int height, InterfaceBrush brush) => Paint(width, height, (x, y) =>
    {
        float part = x / width;
        float half = height * .48f * MathF.Pow(part, .75f) * MathF.Sqrt(Math.Clamp((1 - part) * 4.2f, 0, 1));
        return half < .3f ? 0 : Ink(brush, x, (y - height * .5f) / half, part);
    });

    /// <summary>
    /// Returns the pixels of a ring, painted clockwise in one stroke from the upper right. Its end overlaps its start a little,
    /// farther out. <paramref name="thickness"/> is the width of the stroke in pixels.
    /// </summary>
    public static uint[] Ring(int width, int height, float thickness, InterfaceBrush brush) => Paint(width, height, (x, y) =>
    {
        float dx = x - width * .5f, dy = y - height * .5f;
        float a = width * .5f - thickness * 1.6f, b = height * .5f - thickness * 1.6f;
        float ratio = MathF.Sqrt(dx * dx / (a * a) + dy * dy / (b * b));
        float distance = (1 - 1 / ratio) * MathF.Sqrt(dx * dx + dy * dy); // from the stroke's centre line
        float fraction = MathF.Atan2(dy * a, dx * b) / MathF.Tau + .14f;
        float first = fraction - MathF.Floor(fraction);
        return Math.Max(Sweep(brush, first, distance, thickness, b), Sweep(brush, first + 1, distance, thickness, b));
    });

    /// <summary>
    /// Returns the ink of a ring. <paramref name="fraction"/> is the part of a full turn since the brush came down, and
    /// <paramref name="distance"/> that from the ring's centre line.
    /// </summary>
    static float Sweep(InterfaceBrush touch, float fraction, float distance, float thickness, float radius)
    {
        if (fraction > FullSweep) return 0;
        float part = fraction / FullSweep;
        float drift = thickness * (1.5f * part * part - .5f) + (Noise.At(part * 5, touch.Seed) - .5f) * thickness * .8f;
        float begins = MathF.Sqrt(Math.Clamp(part * 30, .05f, 1)), ends = MathF.Sqrt(Math.Clamp((1 - part) * 14, .05f, 1));
        float half = thickness * .5f * (1.15f - .5f * part) * begins * ends;
        return Ink(touch, part * radius * 6, (distance - drift) / half, part);
    }

    /// <summary>
    /// Returns the pixels of a drop of ink, which is darker along its border. <paramref name="size"/>: width and height of the
    /// image in pixels. <paramref name="rough"/>: how uneven the border is. <paramref name="ink"/>: the density of the ink.
    /// <paramref name="seed"/>: selects the random pattern.
    /// </summary>
    public static uint[] Drop(int size, float rough, float ink, float seed) => Paint(size, size, (x, y) =>
    {
        float dx = x / size * 2 - 1, dy = y / size * 2 - 1;
        float distance = MathF.Sqrt(dx * dx + dy * dy) * 1.08f + (Noise.Cloud(dx * 3 + seed, dy * 3) - .5f) * rough;
        float body = 1 - Noise.SmoothStep(.94f, 1, distance);
        return body * ink * (.8f + .3f * Noise.SmoothStep(.6f, .95f, distance) + .5f * (Noise.Cloud(x * .02f, y * .02f + seed) - .5f));
    });

    /// <summary>
    /// Returns the pixels of a seal's print, with worn spots. <paramref name="line"/>: 0 for a solid print, otherwise the width
    /// in pixels of a frame that is printed instead. <paramref name="seed"/>: selects the random pattern.
    /// </summary>
    public static uint[] Seal(int width, int height, float line, float seed) => Paint(width, height, (x, y) =>
    {
        float inside = InsideOfBox(x, y, width, height, height * .07f) - 3;
        inside += (Noise.Cloud(x * .03f + seed, y * .03f) - .5f) * 11 + (Noise.At(x * .3f, y * .3f + seed) - .5f) * 3;
        float border = Noise.SmoothStep(0, 2.2f, inside);
        float hollow = line > 0 ? Noise.SmoothStep(0, 2.2f, inside - line * (.75f + .6f * Noise.Cloud(x * .02f, y * .02f + seed))) : 0;
        float centre = Noise.SmoothStep(8, 40, inside);
        float worn = Noise.SmoothStep(.70f + .1f * centre, .80f + .1f * centre, Noise.Cloud(x * .16f + seed * 3, y * .16f)) * .8f;
        float pressure = .85f + .5f * (Noise.Cloud(x * .012f, y * .02f + seed) - .4f);
        return (border - hollow) * (1 - worn) * 2.1f * pressure;
    });

    /// <summary>Returns how deep inside a box with round corners a pixel lies, negative outside.</summary>
    static float InsideOfBox(float x, float y, float width, float height, float corner)
    {
        float dx = MathF.Abs(x - width * .5f) - width * .5f + corner, dy = MathF.Abs(y - height * .5f) - height * .5f + corner;
        float outside = MathF.Sqrt(MathF.Max(dx, 0) * MathF.Max(dx, 0) + MathF.Max(dy, 0) * MathF.Max(dy, 0));
        return corner - outside - MathF.Min(0, MathF.Max(dx, dy));
    }

    /// <summary>Returns the pixels of drifting mist: dense in the middle, transparent at the border.</summary>
    public static uint[] Mist(int width, int height) => Paint(width, height, (x, y) =>
    {
        float dx = x / width * 2 - 1, dy = y / height * 2 - 1;
        float cloud = Noise.Cloud(x * .012f, y * .03f) - .5f;
        return 2.2f * (1 - Noise.SmoothStep(.1f, .8f, MathF.Sqrt(dx * dx + dy * dy) + cloud * .4f));
    });

    /// <summary>
    /// Returns the pixels of three ranges of mountains in mist, which rise towards the right border. The left part stays free for
    /// text. <paramref name="seed"/> selects their shapes.
    /// </summary>
    public static uint[] Range(int width, int height, float seed) => Paint(width, height, (x, y) =>
    {
        const int ranges = 3;
        float part = x / width, column = x / height * 8, row = y / height * 9, density = 0;
        float valley = 9 * MathF.Exp(-MathF.Pow((part - .12f) / .8f, 4));
        for (int i = 0; i < ranges; i++)
        {
            float ridge = 4.4f + i * 1.5f + valley - 9.4f * MathF.Pow(Fractal(column * (.3f + .07f * i) + i * 7 + seed, i), 1.6f);
            float depth = row - ridge + .36f * (Fractal(column * 1.5f, row * 1.5f) - .5f);
            float body = Noise.SmoothStep(0, .03f, depth) * (1 - Noise.SmoothStep(.8f, 2.6f, depth + Fractal(column * .4f, row * 1.2f) * 1.4f));
            float streaks = Noise.SmoothStep(.45f, .65f, Fractal(column * 3 + depth, depth * .8f + i * 4));
            density = density * (1 - .9f * body) + body * (.1f + .15f * i) * (MathF.Exp(-depth * 1.5f) + streaks * .7f);
        }
        return density * Noise.SmoothStep(0, .3f, part) * Noise.SmoothStep(0, .12f, 1 - y / height);
    });

    /// <summary>Returns noise of several octaves, from 0 to 1.</summary>
    static float Fractal(float x, float y)
    {
        float sum = 0;
        for (float part = .5f; part > .02f; part /= 2)
        {
            sum += part * Noise.At(x, y);
            (x, y) = (1.6f * x - 1.2f * y, 1.2f * x + 1.6f * y);
        }
        return sum;
    }

    /// <summary>Returns a white image whose alpha follows the ink density at each pixel.</summary>
    static uint[] Paint(int width, int height, Func<float, float, float> density) => EachPixel(width, height, (x, y) =>
        (uint)Math.Clamp((1 - MathF.Exp(-density(x, y) * 1.25f)) * 255 + .5f, 0, 255) * 0x01010101u);

    static uint[] EachPixel(int width, int height, Func<float, float, uint> paint)
    {
        var pixels = new uint[width * height];
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++) pixels[y * width + x] = paint(x + .5f, y + .5f);
        });
        return pixels;
    }


    /// <summary>
    /// Returns the pixels of the sheet of paper behind dialogues, with a torn border and a faint shadow. Unlike the other pieces
    /// it has its own colours. <paramref name="margin"/> is the room for the shadow on each side, in pixels.
    /// </summary>
    public static uint[] Paper(int width, int height, int margin)
    {
        var canvas = new Vector2(width - 2 * margin, height - 2 * margin);
        return EachPixel(width, height, (x, y) =>
        {
            float inside = InsideOfBox(x - margin, y - margin, canvas.X, canvas.Y, 8);
            float torn = inside + (Noise.Cloud(x * .012f, y * .012f) - .5f) * 16 + (Noise.At(x * .25f, y * .25f) - .5f) * 3.5f;
            float paper = Noise.SmoothStep(-.8f, .8f, torn);
            float fibres = .10f * (1 - Noise.SmoothStep(0, 7, torn)); // the torn border is a little darker
            float below = InsideOfBox(x - margin, y - margin - 8, canvas.X, canvas.Y, 8);
            float shade = .13f * MathF.Pow(Math.Clamp(1 + below / (margin - 2), 0, 1), 2) * (1 - paper);
            var colour = new Vector3(.985f, .965f, .905f) * (1 - fibres) * paper + new Vector3(.16f, .14f, .12f) * shade;
            return new Color(colour.X, colour.Y, colour.Z, paper + shade).Bytes();
        });
    }
}

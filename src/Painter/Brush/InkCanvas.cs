namespace Vorlane.Painter;

/// How a brush stroke looks. All of it can be written in the figure's file.
public sealed record Brush
{
    public float Ink { get; init; } = 1;        // density: .3 pale wash, 1 dark robe, 2 black hair
    public float? InkEnd { get; init; }         // density at the end of the stroke, if it changes on the way
    public float Contour { get; init; }         // density of a drawn contour
    public float Edge { get; init; } = 2.4f;    // how broad that is, in pixels: small figures need a broad one, or it is gone at their real size
    public float Dry { get; init; } = .05f;     // how dry the brush is at the end of the stroke
    public float DryStart { get; init; }        // ... and at its beginning
    public float Tail { get; init; }            // torn end: how dry its last tenth gets
    public float Part { get; init; }            // over how much of the stroke its hairs leave the paper, one after the other: they end in points
    public float Lit { get; init; }             // how pale a dark, broad stroke gets on the side that the light comes from
    public float Soft { get; init; } = .2f;     // soft border, as a part of the half width
    public float Shade { get; init; }           // 1: shades what is painted, with ink on the brush's right side and water on its left; -1: turned
    public bool Turns { get; init; }            // pale, with one grey shadow on the side away from the light
    public bool Falls { get; init; }            // a shadow: only on what is painted
    public float Rim { get; init; } = .3f;      // darker wet border
    public bool FlatStart { get; init; }        // cut off straight instead of round
    public bool FlatEnd { get; init; }
    public float Cover { get; init; }           // 1: hides what lies behind, like a painted garment
    public float Bristle { get; init; } = 9;    // threads across the stroke
    public float Hair { get; init; } = 1;       // how many times as thick its hairs are: many thin ones are a grey veil on a small figure
    public float Press { get; init; }           // 1: pressed harder away from the light, where its outline swells; black is wet and even
    public bool Round { get; init; }            // hairs that are spent follow the outline, not the stroke's way
    public bool Laid { get; init; }             // on a plane: no paper stays free between its hairs
    public float Wobble { get; init; } = .12f;  // uneven border
    public float Seed { get; init; }
    public string Pigment { get; init; } = "ink";

    /// Of figures: the side of their robes that the light comes from is paler.
    public static readonly Brush Usual = new() { Lit = .66f };

    /// For bone, muscles and folds.
    public static readonly Brush Shading = Usual with { Soft = .08f, Rim = 0, Bristle = 7, Wobble = .03f };

    /// Along the lit side of what is black on somebody small.
    public static readonly Brush DryLight = Usual with { Ink = .06f, Cover = 1, Rim = 0, DryStart = .1f, Dry = .25f, Part = .8f, Bristle = 5 };

    /// Of hair or torn cloth, on somebody small and black.
    public static readonly Brush Lock = new() { Ink = 2.3f, Cover = 1, Rim = 0, Part = .6f, Bristle = 10 };

    /// Shade that follows a skull.
    public static readonly Brush Bow = Usual with { Ink = 4, Lit = 0, Rim = 0, Soft = .05f, Dry = .6f, Bristle = 3 };
}

/// A painting as density fields: every stroke adds ink, red or jade; Lift takes them away again down to bare paper.
public sealed partial class InkCanvas(int width, int height)
{
    public readonly int Width = width, Height = height;
    public Vector3 Red = new(.74f, .10f, .07f), Jade = new(.18f, .55f, .50f), Rust = new(.42f, .15f, .10f), Carmine = new(.68f, .02f, .1f),
        Lacquer = new(.43f, .04f, .035f);

    /// Of ink as dense as 1.
    const float Opacity = 1.25f;

    /// Over how many pixels it ends towards its borders, where something would else be cut off hard.
    public float Fading;

    static readonly Vector2 Light = Vector2.Normalize(new(.55f, -.85f)); // from above, and from where a figure looks

    readonly float[] ink = new float[width * height];
    readonly float[] red = new float[width * height];
    readonly float[] jade = new float[width * height];
    readonly float[] rust = new float[width * height]; // a red that warns of nothing
    readonly float[] carmine = new float[width * height]; // another, deep and cool: her own
    readonly float[] lacquer = new float[width * height]; // a dark one, for the splendour of whoever is mighty
    readonly float[] paper = new float[width * height]; // how much bare paper hides what is behind

    /// Points are x, y and half width, in pixels.
    public void Stroke(ReadOnlySpan<Vector3> points, Brush brush)
    {
        var path = Spline.Subdivide(points, 2.5f);
        Paint(PlacesAlong(path, brush), PathLength(path), brush);
    }

    /// What one line round it encloses, laid on with a flat brush whose hairs run along the grain.
    public void Fill(ReadOnlySpan<Vector2> outline, Vector2 grain, Brush brush)
    {
        var places = PlacesWithin(outline, grain, out float length);
        Paint(places, length, brush);
    }

    /// All lines are so wet that they run together, and ink hangs where two of them part. run: as far as these pixels.
    public void Pour(IReadOnlyList<Vector3[]> lines, float run, float density)
    {
        var away = Beyond(lines, run, 2.5f);
        for (int i = 0; i < ink.Length; i++) ink[i] += density * Math.Clamp(.5f - away[i], 0, 1);
    }

    /// The same for ink that will dry up, by `shaders/spilt`: the denser it is, the longer it stays. It thins out within a few pixels of its border.
    /// pale: how much water is in it, up to 1 for bare paper.
    public void Spill(IReadOnlyList<Vector3[]> lines, float run, Func<float, float, float> stays, Func<float, float, float>? pale = null)
    {
        const float border = .16f, rise = .08f; // how dense it is at the border, and how much denser with each pixel
        var away = Beyond(lines, run, 1.5f);
        for (int i = 0; i < ink.Length; i++)
        {
            float dense = border - rise * away[i];
            if (dense > 0) dense = Math.Min(dense, stays(i % Width + .5f, i / Width + .5f));
            dense = Math.Clamp(dense, 0, .995f);
            float black = dense * (1 - (pale?.Invoke(i % Width + .5f, i / Width + .5f) ?? 0));
            ink[i] = Math.Max(ink[i], -MathF.Log(1 - black) / Opacity);
            paper[i] = Math.Max(paper[i], (dense - black) / (1 - black));
        }
    }

    /// How far outside all lines each pixel lies, negative inside. unsure: by how much it may be wrong, as no hand is quite sure.
    float[] Beyond(IReadOnlyList<Vector3[]> lines, float run, float unsure)
    {
        var paths = lines.Select(static line => Spline.Subdivide(line, 6)).ToArray();
        var away = new float[ink.Length];
        for (int i = 0; i < away.Length; i++)
        {
            var at = new Vector2(i % Width + .5f, i / Width + .5f);
            float near = 0;
            foreach (var path in paths) near += MathF.Exp(-Beyond(path, at) / run);
            away[i] = -run * MathF.Log(near) + unsure * (Noise.Cloud(at.X * .05f, at.Y * .05f) - .5f);
        }
        return away;
    }

    /// How far outside a stroke a point lies, negative inside.
    static float Beyond(List<Vector3> path, Vector2 at)
    {
        float nearest = float.MaxValue;
        for (int i = 0; i + 1 < path.Count; i++)
        {
            var (start, step) = (path[i], path[i + 1] - path[i]);
            var offset = at - new Vector2(start.X, start.Y);
            float part = Math.Clamp((offset.X * step.X + offset.Y * step.Y) / Math.Max(1e-4f, step.X * step.X + step.Y * step.Y), 0, 1);
            nearest = Math.Min(nearest, (offset - part * new Vector2(step.X, step.Y)).Length() - start.Z - part * step.Z);
        }
        return nearest;
    }

    void Paint(Dictionary<int, Place> places, float length, Brush brush)
    {
        var field = FieldOf(brush.Pigment);
        foreach (var (pixel, place) in places)
        {
            int x = pixel % Width, y = pixel / Width;
            float shape = Shape(place, brush, x, y);
            if (brush.Shade != 0) shape *= paper[pixel] * Loaded(place, brush, length);
            if (brush.Falls) shape *= paper[pixel];
            if (shape <= 0) continue;
            float bristles = Bristles(place, brush, length, x, y);
            float part = Math.Clamp(place.Along / length, 0, 1);
            float density = float.Lerp(brush.Ink, brush.InkEnd ?? brush.Ink, part * part * (3 - 2 * part)) * shape * bristles;
            if (brush is { Cover: > 0, Ink: > 1.2f, Pigment: "ink" }) density = Spend(density * Wash(place, brush), place, brush, length, x, y);
            float contour = brush.Contour;
            if (contour < 0 && brush.Lit > 0) contour *= Noise.SmoothStep(-.1f, .7f, place.Light); // light lines only where light falls
            if (brush.Tail > 0) contour *= Math.Min(1, bristles * 2); // it runs dry with the rest
            density += Shadow(place, brush) * shape;
            if (contour != 0) density = Math.Max(0, density + contour * shape * Outline(place, brush));
            float cover = shape * brush.Cover * Math.Min(1, bristles * 3); // a torn hem lets the background through
            if (brush is { Ink: > 3, Pigment: "ink" }) cover *= shape * shape; // no paper looks out round black
            if (Pull is not null && brush.Ink > 1.2f) cover *= Math.Min(1, 3 * density); // nor between hairs that have left it
            paper[pixel] = Math.Max(paper[pixel], cover);
            if (cover > 0) HideBelow(pixel, cover);
            // Strokes of one garment merge like one wash; thin lines are added on top.
            field[pixel] = brush.Cover > 0 ? Math.Max(field[pixel], density) : field[pixel] + density;
        }
    }

    /// Ink, or another pigment, on a part of a pixel, and nothing else there.
    public void Lay(int pixel, float amount, float part, string pigment = "ink")
    {
        HideBelow(pixel, part);
        paper[pixel] = Math.Max(paper[pixel], part);
        FieldOf(pigment)[pixel] += amount;
    }

    float[] FieldOf(string pigment) => pigment switch
    {
        "red" => red, "jade" => jade, "rust" => rust, "carmine" => carmine, "lacquer" => lacquer, _ => ink
    };

    /// A letter with its corner at a place. Mirrored it reads well on what will be turned over.
    public void Print(LetterInk letter, Vector2 corner, Brush brush, bool isMirrored, bool isUpsideDown = false)
    {
        var field = FieldOf(brush.Pigment);
        for (int i = 0; i < letter.Coverage.Length; i++)
        {
            int column = i % letter.Width, row = i / letter.Width;
            int x = (int)corner.X + (isMirrored ? letter.Width - 1 - column : column);
            int y = (int)corner.Y + (isUpsideDown ? letter.Height - 1 - row : row), pixel = y * Width + x;
            if (letter.Coverage[i] == 0 || x < 0 || y < 0 || x >= Width || y >= Height) continue;
            float shape = letter.Coverage[i] / 255f, cover = shape * brush.Cover;
            paper[pixel] = Math.Max(paper[pixel], cover);
            HideBelow(pixel, cover);
            field[pixel] += brush.Ink * shape * (.6f + .8f * Noise.Cloud(x * .06f + brush.Seed, y * .06f));
        }
    }

    /// Bare paper inside a stroke: faces, blades, light folds.
    public void Lift(ReadOnlySpan<Vector3> points, float amount, float soft = .3f)
    {
        var brush = new Brush { Soft = soft, Wobble = .05f };
        foreach (var (pixel, place) in PlacesAlong(Spline.Subdivide(points, 2.5f), brush))
        {
            float shape = Shape(place, brush, pixel % Width, pixel / Width) * amount;
            HideBelow(pixel, shape);
            paper[pixel] = Math.Max(paper[pixel], shape);
        }
    }

    /// One thin wash over all that is painted. Its lights and darks come closer to one tone, which changes from the top to the foot.
    public void Glaze(float top, float foot, float amount)
    {
        for (int i = 0; i < ink.Length; i++)
        {
            float tone = float.Lerp(top, foot, i / Width / (float)Height);
            ink[i] = float.Lerp(ink[i], tone * paper[i], amount);
        }
    }

    /// No hair of a brush stays outside all of these outlines.
    public void Trim(IReadOnlyList<Vector2[]> outlines)
    {
        for (int i = 0; i < ink.Length; i++)
        {
            var at = new Vector2(i % Width + .5f, i / Width + .5f);
            Wipe(i, Math.Clamp(.5f - outlines.Max(outline => Depth(outline, at).Depth), 0, 1));
        }
    }

    /// It is lost in mist towards its foot. height: pixels above that where this begins.
    public void SinkInMist(float height)
    {
        for (int i = 0; i < ink.Length; i++)
        {
            float above = Height - i / Width - height * .6f * (Noise.Cloud(i % Width * .02f, i / Width * .05f) - .5f);
            Wipe(i, 1 - Noise.SmoothStep(0, height, above));
        }
    }

    /// Nothing is left there, not even paper.
    void Wipe(int pixel, float part)
    {
        HideBelow(pixel, part);
        paper[pixel] *= 1 - part;
    }

    /// A rim of bare paper that parts what is painted from whatever will lie behind it. width: in pixels. With a press of 1 it comes and goes,
    /// up to twice as wide, most of all towards the light. It is open near a joint: a limb grows out of a body.
    public void CutFree(float width, float press = 0, Vector2 joint = default, float near = 0)
    {
        var away = new float[paper.Length]; // from what is painted
        for (int i = 0; i < away.Length; i++) away[i] = paper[i] > .5f || ink[i] > .5f ? 0 : (1 + press) * width + 1;
        for (int i = Width + 1; i < away.Length; i++) away[i] = Nearest(i, -1);
        for (int i = away.Length - Width - 2; i >= 0; i--) away[i] = Nearest(i, 1);
        var aside = Light * width * press * .5f;
        int inwards = (int)MathF.Round(aside.Y) * Width + (int)MathF.Round(aside.X);
        for (int i = 0; i < away.Length; i++)
        {
            var at = new Vector2(i % Width, i / Width);
            float open = near == 0 ? 1 : Noise.SmoothStep(near, 1.5f * near, Vector2.Distance(at, joint));
            float swollen = width * float.Lerp(1, 2 * Noise.SmoothStep(.4f, .66f, Noise.At(at.X * .012f, at.Y * .012f)), press);
            paper[i] = Math.Max(paper[i], open * Math.Clamp(swollen - away[Math.Clamp(i - inwards, 0, away.Length - 1)], 0, 1));
        }

        float Nearest(int i, int way) => Math.Min(
            Math.Min(away[i], Math.Min(away[i + way], away[i + way * Width]) + 1),
            Math.Min(away[i + way * (Width + 1)], away[i + way * (Width - 1)]) + 1.41f);
    }

    /// At which of its borders something is cut off, as 1: left and bottom, right and top. rim: pixels that have to stay free there.
    public (Vector2 Below, Vector2 Above) Cut(int rim)
    {
        const int few = 3; // pixels: the tip of a hair
        int right = Width - 1 - rim, bottom = (Height - 1 - rim) * Width;
        return (new(Along(rim, Width, Height), Along(bottom, 1, Width)), new(Along(right, Width, Height), Along(rim * Width, 1, Width)));

        int Along(int pixel, int step, int count)
        {
            int painted = 0;
            for (int i = 0; i < count; i++, pixel += step)
                if (paper[pixel] + ink[pixel] + red[pixel] + jade[pixel] + rust[pixel] + carmine[pixel] + lacquer[pixel] > .3f) painted++;
            return painted > few ? 1 : 0;
        }
    }

    void HideBelow(int pixel, float cover)
    {
        ink[pixel] *= 1 - cover;
        red[pixel] *= 1 - cover;
        jade[pixel] *= 1 - cover;
        rust[pixel] *= 1 - cover;
        carmine[pixel] *= 1 - cover;
        lacquer[pixel] *= 1 - cover;
    }

    static float Shape(Place place, Brush brush, int x, int y)
    {
        float broad = Math.Max(1, place.HalfWidth / 24); // the border of a broad stroke swells slowly, or it would look like fur
        float wobble = (Noise.At(place.Along * .05f / broad + brush.Seed * 7, place.Across > 0 ? 3 : 8) - .5f) * brush.Wobble * 1.5f;
        wobble += (Noise.At(x * .35f, y * .35f) - .5f) * brush.Wobble / broad;
        float soft = Math.Max(brush.Soft <= .2f ? brush.Soft / broad : brush.Soft, 1.3f / place.HalfWidth); // more than that is a wash
        return 1 - Noise.SmoothStep(1 - soft, 1 + .15f * soft, place.Distance + wobble);
    }

    static float Loaded(Place place, Brush brush, float length)
    {
        float part = place.Along / length, pressed = Noise.SmoothStep(0, .3f, part) * Noise.SmoothStep(1, .6f, part);
        float hairs = Noise.At(place.Across * brush.Bristle * .7f + brush.Seed * 3, place.Along * .012f) - .5f;
        return Noise.SmoothStep(-.9f, .9f, place.Across * brush.Shade + .7f * hairs - 1.6f * (1 - pressed));
    }

    /// A dark mass has a lit side: there the brush runs dry, and its hairs leave the pale first wash free.
    static float Wash(Place place, Brush brush)
    {
        float full = brush.Hair > 1 ? 1.6f + 1.4f * brush.Press : brush.Lit > 0 ? 1.08f : 1; // thick hairs hold more ink
        if (brush.Lit == 0) return full;
        float across = place.Across * place.HalfWidth / brush.Hair, hairs = Noise.At(across * .16f + brush.Seed * 5, place.Along * .007f) - .5f;
        float fine = Noise.At(across * .5f + brush.Seed, place.Along * .016f) - .5f, pressure = Noise.At(place.Along * .012f, brush.Seed + 40) - .5f;
        float light = place.Light + hairs + .6f * fine + .5f * pressure, broad = Noise.SmoothStep(6, 20, place.HalfWidth); // thin strokes stay black
        if (brush.Hair == 1) return full - brush.Lit * Noise.SmoothStep(.3f, .62f, light) * broad;
        float bare = Noise.SmoothStep(.4f, .54f, light) * broad * (1 - Outline(place, brush with { Edge = 6 })); // a small figure keeps its outline
        return float.Lerp(full, 1 - Math.Min(.9f, Math.Max(1.35f * brush.Lit, brush.Press)), bare);
    }

    /// A line just inside the border, pressed harder here and there; a broad one swells slowly.
    static float Outline(Place place, Brush brush)
    {
        float width = brush.Edge / place.HalfWidth * (.5f + 1.1f * Noise.At(place.Along * .048f / brush.Edge + brush.Seed, place.Across > 0 ? 1 : 5))
            * (1 - .75f * brush.Press * place.Light);
        return Noise.SmoothStep(.97f - width * 1.6f, .97f - width * .7f, place.Distance);
    }

    static float Bristles(Place place, Brush brush, float length, int x, int y)
    {
        float across = place.Across * brush.Bristle / brush.Hair;
        float threads = Noise.At(across + brush.Seed * 13, place.Along * .012f) * .65f
            + Noise.At(across * 2.7f + brush.Seed, place.Along * .03f) * .35f;
        float grain = Noise.Cloud(x * .4f, y * .4f);
        float part = place.Along / length;
        float dryness = float.Lerp(brush.DryStart, brush.Dry, part * part) + brush.Tail * Noise.SmoothStep(.8f, 1, part);
        float touches = dryness < .01f ? 1 : Noise.SmoothStep(dryness * .95f - .18f, dryness * .95f + .12f, threads * .75f + grain * .35f);
        float body = .72f + .45f * (threads - .5f) + .35f * (Noise.Cloud(x * .02f + brush.Seed, y * .02f) - .5f);
        float rim = brush.Rim * Noise.SmoothStep(.55f, .95f, place.Distance) * Math.Max(0, 1 - dryness);
        if (brush.Part > 0) touches *= Noise.SmoothStep(0, 3, length * (1 - brush.Part * Lifted(across, brush)) - place.Along);
        return touches * (body + rim);
    }

    /// How early a hair leaves the paper: 1 is the first one.
    static float Lifted(float across, Brush brush) => Noise.At(across + brush.Seed * 7, 31);

    /// The finished picture: premultiplied alpha, red in the lowest byte.
    public uint[] Develop()
    {
        var picture = new uint[Width * Height];
        for (int i = 0; i < picture.Length; i++)
        {
            float total = ink[i] + red[i] + jade[i] + rust[i] + carmine[i] + lacquer[i];
            float inkAlpha = 1 - MathF.Exp(-total * Opacity), paperAlpha = paper[i] * (1 - inkAlpha);
            if (inkAlpha + paperAlpha < .002f) continue;
            var pigment = total < 1e-4f ? Vector3.Zero
                : (ink[i] * new Vector3(.10f, .10f, .12f) + red[i] * Red + jade[i] * Jade + rust[i] * Rust + carmine[i] * Carmine
                    + lacquer[i] * Lacquer) / total;
            var below = Vector3.Lerp(new(.95f, .92f, .85f), new(.86f, .9f, .94f), IsCool ? inkAlpha : 0);
            var colour = pigment * inkAlpha + below * paperAlpha;
            float seen = Seen(i % Width, i / Width);
            picture[i] = Pack(colour * seen, (inkAlpha + paperAlpha) * seen);
        }
        return picture;
    }

    float Seen(int x, int y) =>
        Fading == 0 ? 1 : Noise.SmoothStep(1, Fading, Math.Min(Math.Min(x, Width - 1 - x), Math.Min(y, Height - 1 - y)));

    /// Plain white as dense as the ink is: for what gets its colour when it is drawn.
    public uint[] Stencil()
    {
        var picture = Develop();
        for (int i = 0; i < picture.Length; i++) picture[i] = (picture[i] >> 24) * 0x01010101;
        return picture;
    }

    static uint Pack(Vector3 colour, float alpha) =>
        Byte(colour.X) | Byte(colour.Y) << 8 | Byte(colour.Z) << 16 | Byte(alpha) << 24;

    static uint Byte(float value) => (uint)Math.Clamp(value * 255 + .5f, 0, 255);
}

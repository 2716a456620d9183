namespace Vorlane.Painter;

/// <summary>Settings for a brush stroke: how much ink it leaves, and how it looks. Files of figures can set most of them.</summary>
public sealed record Brush
{
    /// <summary>
    /// Ink density at the start of the stroke: .3 is a pale wash, 1 a dark robe, 2 black hair. The density stays the same up to
    /// the end, unless <see cref="InkEnd"/> is set.
    /// </summary>
    public float Ink { get; init; } = 1;

    /// <summary>
    /// Ink density at the end of the stroke: .3 is a pale wash, 1 a dark robe, 2 black hair. If null, it is the same as at the
    /// start.
    /// </summary>
    public float? InkEnd { get; init; }

    /// <summary>Ink density of the stroke's outline. 0 draws no outline, and a negative value a light one.</summary>
    public float Contour { get; init; }

    /// <summary>
    /// Width in pixels of the outline that <see cref="Contour"/> draws. Small figures need a broad one, or it vanishes at the
    /// size that the game shows.
    /// </summary>
    public float ContourWidth { get; init; } = 2.4f;

    /// <summary>How dry the brush is at the end of the stroke: 0 leaves no gaps, at 1 only a few hairs still touch the paper.</summary>
    public float Dry { get; init; } = .05f;

    /// <summary>How dry the brush is at the start of the stroke: 0 leaves no gaps, at 1 only a few hairs still touch the paper.</summary>
    public float DryStart { get; init; }

    /// <summary>
    /// How much drier the brush gets over the last fifth of the stroke, so that its end is torn: 0 is not at all, at 1 only a few
    /// hairs still touch the paper.
    /// </summary>
    public float Tail { get; init; }

    /// <summary>
    /// How much of the stroke's length is frayed at its end, from 0 to 1. With .5, hairs end in points one after the other over
    /// the last half.
    /// </summary>
    public float FrayedPart { get; init; }

    /// <summary>How pale a dark, broad stroke gets on the side towards the light: 0 is not at all, 1 is nearly bare paper.</summary>
    public float Lit { get; init; }

    /// <summary>Width of the soft border, relative to half the stroke's width.</summary>
    public float Soft { get; init; } = .2f;

    /// <summary>
    /// If not 0, the stroke is a shadow on what is painted already. At 1 the shadow is on the stroke's right side, at -1 on its
    /// left side. Values between spread it more evenly.
    /// </summary>
    public float Shade { get; init; }

    /// <summary>If true, a grey shadow is added on the side away from the light, for pale things such as hands and horns.</summary>
    public bool HasShadowSide { get; init; }

    /// <summary>If true, the stroke colours only what is painted already, as a shadow does.</summary>
    public bool IsShadow { get; init; }

    /// <summary>How much darker the stroke gets at its border, where wet ink gathers. 0 is not at all.</summary>
    public float Rim { get; init; } = .3f;

    /// <summary>If true, the stroke begins with a straight cut and not with a round end.</summary>
    public bool FlatStart { get; init; }

    /// <summary>If true, the stroke ends with a straight cut and not with a round end.</summary>
    public bool FlatEnd { get; init; }

    /// <summary>How much the stroke hides what lies below it: 1 is opaque like a painted garment, 0 only adds ink.</summary>
    public float Cover { get; init; }

    /// <summary>About how many hairs are visible across the stroke.</summary>
    public float Bristle { get; init; } = 9;

    /// <summary>Scales the thickness of the hairs. On a small figure many thin ones look like a grey veil.</summary>
    public float Hair { get; init; } = 1;

    /// <summary>
    /// How hard the brush is pressed, from 0 to 1. A harder stroke has a thicker outline on the shaded side and a thinner one on
    /// the lit side. Dark strokes with thick hairs also get more contrast.
    /// </summary>
    public float Press { get; init; }

    /// <summary>
    /// If true, dry hairs follow the outline and not the direction of the stroke. Only has an effect on small figures that are
    /// shaded as a whole (see <see cref="InkCanvas.Pull"/>).
    /// </summary>
    public bool HairsFollowOutline { get; init; }

    /// <summary>
    /// True if the brush fills an area, false if it paints a stroke along a line. Filled areas get no gaps between dry hairs.
    /// Only has an effect on small figures that are shaded as a whole (see <see cref="InkCanvas.Pull"/>).
    /// </summary>
    public bool IsFilledArea { get; init; }

    /// <summary>How far the border wavers, relative to half the stroke's width. 0 is smooth.</summary>
    public float Wobble { get; init; } = .12f;

    /// <summary>Selects the random pattern of the hairs. Two strokes side by side need different seeds.</summary>
    public float Seed { get; init; }

    /// <summary>Name of the pigment: "ink", "red", "jade", "rust", "carmine" or "lacquer".</summary>
    public string Pigment { get; init; } = "ink";

    /// <summary>The default brush for figures: robes are paler on their lit side.</summary>
    public static readonly Brush Usual = new() { Lit = .66f };

    /// <summary>A brush for the shading of bone, muscles and folds.</summary>
    public static readonly Brush Shading = Usual with { Soft = .08f, Rim = 0, Bristle = 7, Wobble = .03f };

    /// <summary>A brush for a dry highlight along the lit side of black shapes on small figures.</summary>
    public static readonly Brush DryLight = Usual with { Ink = .06f, Cover = 1, Rim = 0, DryStart = .1f, Dry = .25f, FrayedPart = .8f, Bristle = 5 };

    /// <summary>A brush for hair and torn cloth of small, black figures.</summary>
    public static readonly Brush Lock = new() { Ink = 2.3f, Cover = 1, Rim = 0, FrayedPart = .6f, Bristle = 10 };

    /// <summary>A brush for the curved shadows on a skull.</summary>
    public static readonly Brush Bow = Usual with { Ink = 4, Lit = 0, Rim = 0, Soft = .05f, Dry = .6f, Bristle = 3 };
}

/// <summary>
/// An image that is painted with brush strokes. It holds the density of each pigment at every pixel: strokes add pigment,
/// <see cref="Lift"/> removes it down to bare paper, and <see cref="Render"/> returns the finished image.
/// </summary>
public sealed partial class InkCanvas(int width, int height)
{
    /// <summary>Size of the painting in pixels.</summary>
    public readonly int Width = width, Height = height;

    /// <summary>
    /// The colours of the pigments: red, green and blue from 0 to 1. They are applied by <see cref="Render"/>. Ink is always
    /// black.
    /// </summary>
    public Vector3 Red = new(.74f, .10f, .07f), Jade = new(.18f, .55f, .50f), Rust = new(.42f, .15f, .10f), Carmine = new(.68f, .02f, .1f),
        Lacquer = new(.43f, .04f, .035f);

    // Density becomes alpha as 1 - exp(-density * Opacity).
    const float Opacity = 1.25f;

    /// <summary>The width in pixels of a fade along the borders of the image, for strokes that would be cut off hard there. 0 is none.</summary>
    public float BorderFade;

    static readonly Vector2 Light = Vector2.Normalize(new(.55f, -.85f)); // towards the light: above, and to the right, where figures look

    readonly float[] ink = new float[width * height];
    readonly float[] red = new float[width * height];
    readonly float[] jade = new float[width * height];
    readonly float[] rust = new float[width * height]; // a red that doesn't mean danger
    readonly float[] carmine = new float[width * height]; // a deep, cool red: the hero's own
    readonly float[] lacquer = new float[width * height]; // a dark red, for the splendour of mighty figures
    readonly float[] paper = new float[width * height]; // how opaque the bare paper is, which hides what is behind the image

    /// <summary>Paints a stroke along a smooth curve through these points: x, y and half the width, in pixels.</summary>
    public void Stroke(ReadOnlySpan<Vector3> points, Brush brush)
    {
        var path = Spline.Subdivide(points, 2.5f);
        Paint(PositionsAlong(path, brush), PathLength(path), brush);
    }

    /// <summary>Fills a polygon, given in pixels. <paramref name="grain"/> is the direction of the brush's hairs, as a unit vector.</summary>
    public void Fill(ReadOnlySpan<Vector2> outline, Vector2 grain, Brush brush)
    {
        var positions = PositionsWithin(outline, grain, out float length);
        Paint(positions, length, brush);
    }

    /// <summary>
    /// Paints lines that are so wet that they run together. <paramref name="lines"/>: the points of each line: x, y and half the
    /// width there, in pixels. <paramref name="run"/>: the distance over which lines merge, in pixels.
    /// <paramref name="density"/>: the density of the ink; .3 is pale, 2 is black.
    /// </summary>
    public void Pour(IReadOnlyList<Vector3[]> lines, float run, float density)
    {
        var away = DistanceOutside(lines, run, 2.5f);
        for (int i = 0; i < ink.Length; i++) ink[i] += density * Math.Clamp(.5f - away[i], 0, 1);
    }

    /// <summary>
    /// Paints wet lines that run together, and that can dry up in the game. <paramref name="lines"/>: the points of each line: x,
    /// y and half the width there, in pixels. <paramref name="run"/>: the distance over which lines merge, in pixels.
    /// <paramref name="stays"/>: returns when the ink at a point (x, y) dries up, from 0 (first) to 1 (last).
    /// <paramref name="pale"/>: returns how much water the ink at a point contains, from 0 to 1; null for none.
    /// </summary>
    public void Spill(IReadOnlyList<Vector3[]> lines, float run, Func<float, float, float> stays, Func<float, float, float>? pale = null)
    {
        const float border = .16f, rise = .08f; // density at the border, and how much it grows with each pixel inwards
        var away = DistanceOutside(lines, run, 1.5f);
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

    /// <summary>
    /// Returns for each pixel how far outside the lines it lies, negative inside. Lines merge over <paramref name="run"/> pixels;
    /// <paramref name="unsure"/> is the width in pixels by which the border wavers.
    /// </summary>
    float[] DistanceOutside(IReadOnlyList<Vector3[]> lines, float run, float unsure)
    {
        var paths = lines.Select(static line => Spline.Subdivide(line, 6)).ToArray();
        var away = new float[ink.Length];
        for (int i = 0; i < away.Length; i++)
        {
            var point = new Vector2(i % Width + .5f, i / Width + .5f);
            float near = 0;
            foreach (var path in paths) near += MathF.Exp(-DistanceOutside(path, point) / run);
            away[i] = -run * MathF.Log(near) + unsure * (Noise.Cloud(point.X * .05f, point.Y * .05f) - .5f);
        }
        return away;
    }

    /// <summary>Returns how far outside a stroke a point lies, negative inside.</summary>
    static float DistanceOutside(List<Vector3> path, Vector2 point)
    {
        float nearest = float.MaxValue;
        for (int i = 0; i + 1 < path.Count; i++)
        {
            var (start, step) = (path[i], path[i + 1] - path[i]);
            var offset = point - new Vector2(start.X, start.Y);
            float part = Math.Clamp((offset.X * step.X + offset.Y * step.Y) / Math.Max(1e-4f, step.X * step.X + step.Y * step.Y), 0, 1);
            nearest = Math.Min(nearest, (offset - part * new Vector2(step.X, step.Y)).Length() - start.Z - part * step.Z);
        }
        return nearest;
    }

    /// <summary>Paints all these pixels with a brush. <paramref name="length"/> is the length of the stroke in pixels.</summary>
    void Paint(Dictionary<int, StrokePosition> positions, float length, Brush brush)
    {
        var field = FieldOf(brush.Pigment);
        foreach (var (pixel, position) in positions)
        {
            int x = pixel % Width, y = pixel / Width;
            float shape = Coverage(position, brush, x, y);
            if (brush.Shade != 0) shape *= paper[pixel] * Loaded(position, brush, length);
            if (brush.IsShadow) shape *= paper[pixel];
            if (shape <= 0) continue;
            float bristles = Bristles(position, brush, length, x, y);
            float part = Math.Clamp(position.Along / length, 0, 1);
            float density = float.Lerp(brush.Ink, brush.InkEnd ?? brush.Ink, part * part * (3 - 2 * part)) * shape * bristles;
            if (brush is { Cover: > 0, Ink: > 1.2f, Pigment: "ink" }) density = Spend(density * Wash(position, brush), position, brush, length, x, y);
            float contour = brush.Contour;
            if (contour < 0 && brush.Lit > 0) contour *= Noise.SmoothStep(-.1f, .7f, position.Light); // light lines only where light falls
            if (brush.Tail > 0) contour *= Math.Min(1, bristles * 2); // the outline runs dry with the stroke
            density += Shadow(position, brush) * shape;
            if (contour != 0) density = Math.Max(0, density + contour * shape * Outline(position, brush));
            float cover = shape * brush.Cover * Math.Min(1, bristles * 3); // a torn hem lets the background through
            if (brush is { Ink: > 3, Pigment: "ink" }) cover *= shape * shape; // no paper shows round black strokes
            if (Pull is not null && brush.Ink > 1.2f) cover *= Math.Min(1, 3 * density); // nothing is hidden where hairs have left the paper
            paper[pixel] = Math.Max(paper[pixel], cover);
            if (cover > 0) HideBelow(pixel, cover);
            // Strokes with Cover merge like one wash, others are added on top.
            field[pixel] = brush.Cover > 0 ? Math.Max(field[pixel], density) : field[pixel] + density;
        }
    }

    /// <summary>
    /// Covers a pixel with bare paper, and adds pigment on top. <paramref name="pixel"/>: its index, counted row by row.
    /// <paramref name="coverage"/>: how much of the old paint is hidden, from 0 to 1. <paramref name="density"/>: how much
    /// pigment is added; 0 leaves bare paper, 2 is black for ink.
    /// </summary>
    public void CoverPixel(int pixel, float density, float coverage, string pigment = "ink")
    {
        HideBelow(pixel, coverage);
        paper[pixel] = Math.Max(paper[pixel], coverage);
        FieldOf(pigment)[pixel] += density;
    }

    float[] FieldOf(string pigment) => pigment switch
    {
        "red" => red, "jade" => jade, "rust" => rust, "carmine" => carmine, "lacquer" => lacquer, _ => ink
    };

    /// <summary>
    /// Prints a character. <paramref name="corner"/>: its upper left corner, in pixels. <paramref name="brush"/>: only pigment,
    /// ink, cover and seed have an effect. <paramref name="isMirrored"/> and <paramref name="isUpsideDown"/>: for characters on
    /// parts that the game flips, so that they can be read there.
    /// </summary>
    public void Print(GlyphBitmap letter, Vector2 corner, Brush brush, bool isMirrored, bool isUpsideDown = false)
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

    /// <summary>
    /// Removes pigment along a stroke, down to bare paper, for faces, blades and light folds. Where nothing was painted, bare
    /// paper is added. <paramref name="points"/>: x, y and half the stroke's width there, in pixels. <paramref name="amount"/>:
    /// how much pigment is removed; 1 is all of it. <paramref name="soft"/>: the width of the soft border, relative to half the
    /// stroke's width.
    /// </summary>
    public void Lift(ReadOnlySpan<Vector3> points, float amount, float soft = .3f)
    {
        var brush = new Brush { Soft = soft, Wobble = .05f };
        foreach (var (pixel, position) in PositionsAlong(Spline.Subdivide(points, 2.5f), brush))
        {
            float shape = Coverage(position, brush, pixel % Width, pixel / Width) * amount;
            HideBelow(pixel, shape);
            paper[pixel] = Math.Max(paper[pixel], shape);
        }
    }

    /// <summary>
    /// Lowers the painting's contrast by mixing its ink with a plain wash. <paramref name="top"/> and <paramref name="foot"/>:
    /// ink density of this wash at the upper and at the lower border; .3 is pale, 2 is black. <paramref name="amount"/>: 0
    /// changes nothing, 1 leaves only the wash.
    /// </summary>
    public void Glaze(float top, float foot, float amount)
    {
        for (int i = 0; i < ink.Length; i++)
        {
            float tone = float.Lerp(top, foot, i / Width / (float)Height);
            ink[i] = float.Lerp(ink[i], tone * paper[i], amount);
        }
    }

    /// <summary>Erases whatever lies in none of these polygons, which are given in pixels.</summary>
    public void EraseOutside(IReadOnlyList<Vector2[]> outlines)
    {
        for (int i = 0; i < ink.Length; i++)
        {
            var point = new Vector2(i % Width + .5f, i / Width + .5f);
            Erase(i, Math.Clamp(.5f - outlines.Max(outline => DepthInside(outline, point).Depth), 0, 1));
        }
    }

    /// <summary>
    /// Fades the painting out towards its lower border, as if its foot were lost in mist. <paramref name="height"/> is the height
    /// of the fade in pixels.
    /// </summary>
    public void SinkInMist(float height)
    {
        for (int i = 0; i < ink.Length; i++)
        {
            float above = Height - i / Width - height * .6f * (Noise.Cloud(i % Width * .02f, i / Width * .05f) - .5f);
            Erase(i, 1 - Noise.SmoothStep(0, height, above));
        }
    }

    /// <summary>Makes a pixel transparent, its paper included. <paramref name="part"/> goes from 0 to 1.</summary>
    void Erase(int pixel, float part)
    {
        HideBelow(pixel, part);
        paper[pixel] *= 1 - part;
    }

    /// <summary>
    /// Adds a rim of bare paper round the painting, which separates it from things behind it. <paramref name="width"/>: the rim's
    /// width in pixels. <paramref name="press"/>: how uneven the rim is; 0 is even, 1 varies from nothing to twice the width.
    /// <paramref name="joint"/> and <paramref name="near"/>: leave out the rim within <paramref name="near"/> pixels of the point
    /// <paramref name="joint"/>, where a limb joins the body.
    /// </summary>
    public void AddPaperRim(float width, float press = 0, Vector2 joint = default, float near = 0)
    {
        var away = new float[paper.Length]; // distance from the painting, in pixels
        for (int i = 0; i < away.Length; i++) away[i] = paper[i] > .5f || ink[i] > .5f ? 0 : (1 + press) * width + 1;
        for (int i = Width + 1; i < away.Length; i++) away[i] = Nearest(i, -1);
        for (int i = away.Length - Width - 2; i >= 0; i--) away[i] = Nearest(i, 1);
        var offset = Light * width * press * .5f;
        int inwards = (int)MathF.Round(offset.Y) * Width + (int)MathF.Round(offset.X);
        for (int i = 0; i < away.Length; i++)
        {
            var point = new Vector2(i % Width, i / Width);
            float open = near == 0 ? 1 : Noise.SmoothStep(near, 1.5f * near, Vector2.Distance(point, joint));
            float swollen = width * float.Lerp(1, 2 * Noise.SmoothStep(.4f, .66f, Noise.At(point.X * .012f, point.Y * .012f)), press);
            paper[i] = Math.Max(paper[i], open * Math.Clamp(swollen - away[Math.Clamp(i - inwards, 0, away.Length - 1)], 0, 1));
        }

        float Nearest(int i, int step) => Math.Min(
            Math.Min(away[i], Math.Min(away[i + step], away[i + step * Width]) + 1),
            Math.Min(away[i + step * (Width + 1)], away[i + step * (Width - 1)]) + 1.41f);
    }

    /// <summary>
    /// Finds out at which borders the canvas cuts off the painting: 1 for such a border, otherwise 0. Below: the left (X) and the
    /// lower border (Y). Above: the right (X) and the upper border (Y). <paramref name="rim"/>: how many pixels must stay free at
    /// each border.
    /// </summary>
    public (Vector2 Below, Vector2 Above) FindCutBorders(int rim)
    {
        const int few = 3; // pixels: tips of hairs may be cut off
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

    /// <summary>Removes pigment that opaque paint covers. <paramref name="cover"/> goes from 0 to 1.</summary>
    void HideBelow(int pixel, float cover)
    {
        ink[pixel] *= 1 - cover;
        red[pixel] *= 1 - cover;
        jade[pixel] *= 1 - cover;
        rust[pixel] *= 1 - cover;
        carmine[pixel] *= 1 - cover;
        lacquer[pixel] *= 1 - cover;
    }

    /// <summary>Returns how much of a pixel a stroke covers, from 0 to 1, with the brush's uneven border.</summary>
    static float Coverage(StrokePosition position, Brush brush, int x, int y)
    {
        float broad = Math.Max(1, position.HalfWidth / 24); // the border of a broad stroke wavers slowly, or it would look like fur
        float wobble = (Noise.At(position.Along * .05f / broad + brush.Seed * 7, position.Across > 0 ? 3 : 8) - .5f) * brush.Wobble * 1.5f;
        wobble += (Noise.At(x * .35f, y * .35f) - .5f) * brush.Wobble / broad;
        float soft = Math.Max(brush.Soft <= .2f ? brush.Soft / broad : brush.Soft, 1.3f / position.HalfWidth); // softer strokes are washes
        return 1 - Noise.SmoothStep(1 - soft, 1 + .15f * soft, position.Distance + wobble);
    }

    /// <summary>
    /// Returns how much a shading stroke colours a pixel, from 0 on its watery side to 1 on its inky side. See
    /// <see cref="Brush.Shade"/>.
    /// </summary>
    static float Loaded(StrokePosition position, Brush brush, float length)
    {
        float part = position.Along / length, pressed = Noise.SmoothStep(0, .3f, part) * Noise.SmoothStep(1, .6f, part);
        float hairs = Noise.At(position.Across * brush.Bristle * .7f + brush.Seed * 3, position.Along * .012f) - .5f;
        return Noise.SmoothStep(-.9f, .9f, position.Across * brush.Shade + .7f * hairs - 1.6f * (1 - pressed));
    }

    /// <summary>
    /// Returns the factor for the ink of a dark stroke. It is lower on the lit side of a broad one, where the brush runs dry and its
    /// hairs show a pale first wash.
    /// </summary>
    static float Wash(StrokePosition position, Brush brush)
    {
        float full = brush.Hair > 1 ? 1.6f + 1.4f * brush.Press : brush.Lit > 0 ? 1.08f : 1; // thick hairs hold more ink
        if (brush.Lit == 0) return full;
        float across = position.Across * position.HalfWidth / brush.Hair,
            hairs = Noise.At(across * .16f + brush.Seed * 5, position.Along * .007f) - .5f;
        float fine = Noise.At(across * .5f + brush.Seed, position.Along * .016f) - .5f,
            pressure = Noise.At(position.Along * .012f, brush.Seed + 40) - .5f;
        // Thin strokes stay black.
        float light = position.Light + hairs + .6f * fine + .5f * pressure, broad = Noise.SmoothStep(6, 20, position.HalfWidth);
        if (brush.Hair == 1) return full - brush.Lit * Noise.SmoothStep(.3f, .62f, light) * broad;
        // A small figure keeps its outline.
        float bare = Noise.SmoothStep(.4f, .54f, light) * broad * (1 - Outline(position, brush with { ContourWidth = 6 }));
        return float.Lerp(full, 1 - Math.Min(.9f, Math.Max(1.35f * brush.Lit, brush.Press)), bare);
    }

    /// <summary>Returns how strong the outline is at a pixel, from 0 to 1. It runs just inside the border, and its width varies.</summary>
    static float Outline(StrokePosition position, Brush brush)
    {
        float width = brush.ContourWidth / position.HalfWidth
            * (.5f + 1.1f * Noise.At(position.Along * .048f / brush.ContourWidth + brush.Seed, position.Across > 0 ? 1 : 5))
            * (1 - .75f * brush.Press * position.Light);
        return Noise.SmoothStep(.97f - width * 1.6f, .97f - width * .7f, position.Distance);
    }

    /// <summary>Returns the factor for ink that the hairs of the brush leave at a pixel, 0 between dry hairs.</summary>
    static float Bristles(StrokePosition position, Brush brush, float length, int x, int y)
    {
        float across = position.Across * brush.Bristle / brush.Hair;
        float threads = Noise.At(across + brush.Seed * 13, position.Along * .012f) * .65f
            + Noise.At(across * 2.7f + brush.Seed, position.Along * .03f) * .35f;
        float grain = Noise.Cloud(x * .4f, y * .4f);
        float part = position.Along / length;
        float dryness = float.Lerp(brush.DryStart, brush.Dry, part * part) + brush.Tail * Noise.SmoothStep(.8f, 1, part);
        float touches = dryness < .01f ? 1 : Noise.SmoothStep(dryness * .95f - .18f, dryness * .95f + .12f, threads * .75f + grain * .35f);
        float body = .72f + .45f * (threads - .5f) + .35f * (Noise.Cloud(x * .02f + brush.Seed, y * .02f) - .5f);
        float rim = brush.Rim * Noise.SmoothStep(.55f, .95f, position.Distance) * Math.Max(0, 1 - dryness);
        if (brush.FrayedPart > 0) touches *= Noise.SmoothStep(0, 3, length * (1 - brush.FrayedPart * Lifted(across, brush)) - position.Along);
        return touches * (body + rim);
    }

    /// <summary>Returns how early a hair leaves the paper, from 0 to 1 for the first one.</summary>
    static float Lifted(float across, Brush brush) => Noise.At(across + brush.Seed * 7, 31);

    /// <summary>Returns the pixels of the finished image, row by row from the top: premultiplied alpha, red in the lowest byte.</summary>
    public uint[] Render()
    {
        var pixels = new uint[Width * Height];
        for (int i = 0; i < pixels.Length; i++)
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
            pixels[i] = Pack(colour * seen, (inkAlpha + paperAlpha) * seen);
        }
        return pixels;
    }

    /// <summary>Returns the fade towards the borders of the image, see <see cref="BorderFade"/>.</summary>
    float Seen(int x, int y) =>
        BorderFade == 0 ? 1 : Noise.SmoothStep(1, BorderFade, Math.Min(Math.Min(x, Width - 1 - x), Math.Min(y, Height - 1 - y)));

    /// <summary>
    /// Returns the pixels of the finished image in plain white, with its alpha premultiplied, for images that are tinted when
    /// they are drawn.
    /// </summary>
    public uint[] RenderWhite()
    {
        var pixels = Render();
        for (int i = 0; i < pixels.Length; i++) pixels[i] = (pixels[i] >> 24) * 0x01010101;
        return pixels;
    }

    static uint Pack(Vector3 colour, float alpha) =>
        Byte(colour.X) | Byte(colour.Y) << 8 | Byte(colour.Z) << 16 | Byte(alpha) << 24;

    static uint Byte(float value) => (uint)Math.Clamp(value * 255 + .5f, 0, 255);
}

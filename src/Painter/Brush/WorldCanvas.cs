global using Dab = (float X, float Y, float Half); // a point of a stroke, and half its width there

namespace Vorlane.Painter;

/// <summary>
/// A canvas in the coordinates of the game's world: points and widths are in hundredths of a world unit, x to the right and y up
/// from the origin. <paramref name="canvas"/> is the image that is painted, <paramref name="foot"/> the origin in world units
/// from its lower left corner.
/// </summary>
sealed class WorldCanvas(InkCanvas canvas, Vector2 foot, float pixelsPerUnit)
{
    readonly float scale = pixelsPerUnit / 100;

    /// <summary>
    /// Creates a new canvas. <paramref name="root"/> is the room below the foot, <paramref name="middle"/> the x of the canvas's
    /// centre, for things that lean to one side. Both are in hundredths of a world unit, like the size.
    /// </summary>
    public WorldCanvas(float width, float height, float root = 20, float pixelsPerUnit = 56, float middle = 0)
        : this(new((int)(width * pixelsPerUnit / 100), (int)((height + root) * pixelsPerUnit / 100)) { Rust = new(.74f, .44f, .09f) }, // lamplight
            new(width / 200 - middle / 100, root / 100), pixelsPerUnit) => Size = new(width / 100, (height + root) / 100);

    /// <summary>The image that is painted, in pixels.</summary>
    public InkCanvas Canvas => canvas;

    /// <summary>Width and height of the image in world units. Zero if the image was given to the constructor.</summary>
    public Vector2 Size { get; }

    /// <summary>The position of the origin in world units, from the lower left corner of the image.</summary>
    public Vector2 Foot => foot;

    /// <summary>Paints a stroke along a smooth curve through these points, each with half the width there.</summary>
    public void Stroke(ReadOnlySpan<Dab> line, Brush brush) => Canvas.Stroke(ToPixels(line), brush);

    /// <summary>Paints one stroke of a large brush along a smooth curve through these points, each with half the width there.</summary>
    public void Sweep(ReadOnlySpan<Dab> line, BrushLoad load) => Canvas.Sweep(ToPixels(line), load);

    /// <summary>
    /// Paints a steel part of a sword along these points, each with half the width there. The cutting edge is on the right side,
    /// as seen from the first point towards the last.
    /// </summary>
    public void Forge(ReadOnlySpan<Dab> line, SteelStroke steel) => Canvas.Forge(ToPixels(line), steel);

    /// <summary>
    /// Paints a jade blade along these points, from the hilt to the tip, each with half the width there. The hero's swords have
    /// such blades.
    /// </summary>
    public void Blade(ReadOnlySpan<Dab> line, JadeStroke blade) => Canvas.Blade(ToPixels(line), blade);

    /// <summary>
    /// Paints a stroke of light along a smooth curve through these points, each with half the width there. It is for things that
    /// lie in the dark below a floor.
    /// </summary>
    public void Pull(ReadOnlySpan<Dab> line, LightStroke gleam) => Canvas.Stroke(ToPixels(line), gleam, scale * 100);

    /// <summary>Fills a closed curve through these points with light, with hairs along <paramref name="grain"/>.</summary>
    public void Fill(ReadOnlySpan<(float X, float Y)> outline, LightStroke gleam, Vector2 grain) => Canvas.Fill(
        [.. ToPixels(outline).Select(static point => new Vector3(point, 0))], Vector2.Normalize(new(grain.X, -grain.Y)), gleam, scale * 100);

    /// <summary>
    /// Erases the upper border of the painting with dry strokes, so that it seems to come out of the shadow of a floor above it.
    /// Returns this canvas.
    /// </summary>
    public WorldCanvas Emerge()
    {
        Canvas.Emerge(scale * 100);
        return this;
    }

    /// <summary>
    /// Paints strokes that are so wet that they run together. Each consists of points with half the width there.
    /// <paramref name="run"/> is the distance over which they merge. <paramref name="density"/> is the density of the ink.
    /// </summary>
    public void Pour(IEnumerable<Dab[]> lines, float run, float density) =>
        Canvas.Pour([.. lines.Select(line => ToPixels(line))], run * scale, density);

    /// <summary>
    /// Paints wet strokes that run together, like <see cref="Pour"/>, for ink that dries up in the game. <paramref name="stays"/>
    /// returns how long the ink at a point stays, and <paramref name="pale"/> how much of it is water, both from 0 to 1; their
    /// arguments are the x and y of the point.
    /// </summary>
    public void Spill(IEnumerable<Dab[]> lines, float run, Func<float, float, float> stays, Func<float, float, float>? pale = null)
    {
        Canvas.Spill([.. lines.Select(line => ToPixels(line))], run * scale, At(stays), pale is null ? null : At(pale));

        Func<float, float, float> At(Func<float, float, float> amount) =>
            (x, y) => amount(x / scale - Foot.X * 100, (Canvas.Height - y) / scale - Foot.Y * 100);
    }

    /// <summary>Interpolates between two points of a stroke, half widths included. <paramref name="fraction"/> goes from 0 to 1.</summary>
    public static Dab Between(Dab from, Dab to, float fraction) =>
        (float.Lerp(from.X, to.X, fraction), float.Lerp(from.Y, to.Y, fraction), float.Lerp(from.Half, to.Half, fraction));

    /// <summary>
    /// Paints <paramref name="count"/> strokes, at least two, which change evenly from the first to the last: folds, plates or
    /// beams. <paramref name="first"/> and <paramref name="last"/> are the points of these two, and need equally many.
    /// </summary>
    public void Row(int count, ReadOnlySpan<Dab> first, ReadOnlySpan<Dab> last, Brush brush)
    {
        var line = new Dab[first.Length];
        for (int i = 0; i < count; i++)
        {
            for (int at = 0; at < line.Length; at++)
                line[at] = (Between(first[at].X, last[at].X), Between(first[at].Y, last[at].Y), Between(first[at].Half, last[at].Half));
            Stroke(line, brush with { Seed = brush.Seed + i });

            float Between(float from, float to) => from + (to - from) * i / (count - 1);
        }
    }

    /// <summary>
    /// Fills a polygon. <paramref name="grain"/> is the direction of the brush's hairs: a unit vector whose y points down, or
    /// null for hairs along the ground.
    /// </summary>
    public void Fill(ReadOnlySpan<(float X, float Y)> corners, Brush brush, Vector2? grain = null) =>
        Canvas.Fill(ToPixels(corners), grain ?? Vector2.UnitX, brush);

    /// <summary>
    /// Renders a 3D model of smooth iron or clay, and paints it with its origin at that of the canvas. <paramref name="form"/> is
    /// its signed distance function (see <see cref="DistanceFunctions"/>) in world units. <paramref name="turned"/> rotates it
    /// about the vertical axis, in radians: at 0 it faces right, below 0 it turns towards the viewer. Returns the renderer, which
    /// can paint lines on the model.
    /// </summary>
    public ModelRenderer PaintModel(Func<Vector3, float> form, float turned)
    {
        var renderer = new ModelRenderer(form, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turned), ToPixel(0, 0), scale * 100);
        renderer.Paint(Canvas);
        return renderer;
    }

    /// <summary>
    /// Renders a 3D model of weathered rock, and paints it with its origin at that of the canvas. <paramref name="form"/> is its
    /// signed distance function (see <see cref="DistanceFunctions"/>) in world units.
    /// </summary>
    public void PaintRockModel(Func<Vector3, float> form) =>
        new ModelRenderer(p => .7f * form(p), Quaternion.Identity, ToPixel(0, 0), scale * 100, SurfaceMaterial.Hewn).Paint(Canvas);

    /// <summary>
    /// Paints the ground at the foot of a post or column: trodden earth, long grass, and a shadow. <paramref name="x"/> is the
    /// post's middle, and <paramref name="half"/> is half its width. The ground is at a height of 0.
    /// </summary>
    public void PaintGroundContact(float x, float half)
    {
        Stroke([(x + half, -7, 5), (x - half * 2, -9, 8), (x - half * 4 - 50, -11, 2)], new() { Ink = .75f, Soft = .8f, Dry = .4f, Seed = x });
        Stroke([(x - half * 2 - 10, -13, 2), (x - half, -6, 5), (x + half, -7, 6), (x + half * 2 + 12, -14, 1)],
            new() { Ink = 1.2f, Cover = .8f, Dry = .3f, Wobble = .4f, Bristle = 4, Seed = x });
        for (int blade = 0; blade < 5; blade++)
        {
            float from = x + (blade - 2) * (half * .7f + 5), lean = (blade * 7 % 5 - 2) * 6, high = 14 + blade * 11 % 17;
            Stroke([(from, -8, 2.4f), (from + lean * .4f, high * .6f, 2), (from + lean, high, .6f)], new() { Ink = 1.5f, Seed = from });
        }
    }

    /// <summary>
    /// Paints the stone slab on which a post or column stands. <paramref name="x"/> is its middle, <paramref name="half"/> is
    /// half its width, <paramref name="low"/> is the height of its lower border, and <paramref name="high"/> is its own height.
    /// </summary>
    public void Plinth(float x, float low, float half, float high)
    {
        var stone = new Brush { Ink = .3f, Cover = 1, Rim = 0, Soft = .03f, Wobble = .08f, Bristle = 5, Seed = x + low };
        float front = low + high * .35f, edge = low + high * .7f;
        Fill([(x - half, low), (x + half, low + 1), (x + half * .98f, edge), (x + half * .88f, low + high), (x - half * .9f, low + high - 1),
            (x - half * .99f, edge)], stone);
        Stroke([(x - half, front, high * .35f), (x, front - 1, high * .33f), (x + half, front, high * .35f)],
            stone with { Ink = 2.2f, Dry = .62f, FlatStart = true, FlatEnd = true });
        Stroke([(x - half, low, 3), (x + half * .3f, low - 1, 4), (x + half + 4, low, 2)], stone with { Ink = 2.6f, Dry = .2f });
        Stroke([(x - half * .9f, low + high, 1), (x, low + high, 1.8f), (x + half * .88f, low + high, .5f)], stone with { Ink = 1.4f, Dry = .4f });
    }

    /// <summary>
    /// Removes all pigment along a stroke through these points, each with half the width there, so that bare paper remains.
    /// <paramref name="soft"/> is the width of the stroke's soft border, relative to half its width.
    /// </summary>
    public void Lift(ReadOnlySpan<Dab> line, float soft = .3f) => Canvas.Lift(ToPixels(line), 1, soft);

    Vector3[] ToPixels(ReadOnlySpan<Dab> line)
    {
        var points = new Vector3[line.Length];
        for (int i = 0; i < points.Length; i++) points[i] = new(ToPixel(line[i].X, line[i].Y), line[i].Half * scale);
        return points;
    }

    /// <summary>Converts points to pixels of the image.</summary>
    public Vector2[] ToPixels(ReadOnlySpan<(float X, float Y)> corners)
    {
        var pixels = new Vector2[corners.Length];
        for (int i = 0; i < pixels.Length; i++) pixels[i] = ToPixel(corners[i].X, corners[i].Y);
        return pixels;
    }

    Vector2 ToPixel(float x, float y) => new((x + Foot.X * 100) * scale, Canvas.Height - (y + Foot.Y * 100) * scale);
}

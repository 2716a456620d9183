global using Dab = (float X, float Y, float Half); // a point of a stroke, and half its width there

namespace Vorlane.Painter;

/// <summary>
/// A canvas in the coordinates of the game's world: points and widths are in hundredths of a world unit, x to the right and y up
/// from the origin. <paramref name="canvas"/>: the image that is painted. <paramref name="foot"/>: the position of the origin in
/// world units, from the image's lower left corner.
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

    /// <summary>
    /// Width and height of the image in world units. Zero if the constructor got an existing image, because the size is only kept
    /// for new ones.
    /// </summary>
    public Vector2 Size { get; }

    /// <summary>
    /// The position of the origin, from the lower left corner of the image. In world units, not in hundredths of them like the
    /// points that are painted.
    /// </summary>
    public Vector2 Foot => foot;

    /// <summary>Paints a stroke along a smooth curve through these points: X, Y and half the stroke's width there.</summary>
    public void Stroke(ReadOnlySpan<Dab> line, Brush brush) => Canvas.Stroke(ToPixels(line), brush);

    /// <summary>
    /// Paints one stroke of a large brush. <paramref name="line"/>: points of a smooth curve: X, Y and half the stroke's width
    /// there. <paramref name="load"/>: how much ink the brush holds, and how it looks.
    /// </summary>
    public void Sweep(ReadOnlySpan<Dab> line, BrushLoad load) => Canvas.Sweep(ToPixels(line), load);

    /// <summary>
    /// Paints a steel part of a sword along these points: X, Y and half the width there. The cutting edge is on the right side,
    /// as seen from the first point towards the last.
    /// </summary>
    public void Forge(ReadOnlySpan<Dab> line, SteelStroke steel) => Canvas.Forge(ToPixels(line), steel);

    /// <summary>
    /// Paints a jade blade, as the hero's swords have it, along these points from the hilt to the tip: X, Y and half the width
    /// there.
    /// </summary>
    public void Blade(ReadOnlySpan<Dab> line, JadeStroke blade) => Canvas.Blade(ToPixels(line), blade);

    /// <summary>
    /// Paints a pale stroke, which shows light on a dark thing. <paramref name="line"/>: points of a smooth curve: X, Y and half
    /// the stroke's width there. <paramref name="gleam"/>: how bright the stroke is, and how soon the brush runs dry.
    /// </summary>
    public void PaintLight(ReadOnlySpan<Dab> line, LightStroke gleam) => Canvas.Stroke(ToPixels(line), gleam, scale * 100);

    /// <summary>
    /// Fills a smooth closed curve with pale paint, which shows light on a dark thing. <paramref name="outline"/>: points of the
    /// curve. <paramref name="gleam"/>: how bright the paint is, and how soon the brush runs dry. <paramref name="grain"/>: the
    /// direction of the brush's hairs; its y points up.
    /// </summary>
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
    /// Paints wet strokes that run together. <paramref name="lines"/>: the points of each stroke: X, Y and half the width there.
    /// <paramref name="run"/>: the distance over which strokes merge, in hundredths of a world unit. <paramref name="density"/>:
    /// the density of the ink; .3 is pale, 2 is black.
    /// </summary>
    public void Pour(IEnumerable<Dab[]> lines, float run, float density) =>
        Canvas.Pour([.. lines.Select(line => ToPixels(line))], run * scale, density);

    /// <summary>
    /// Paints wet strokes that run together, and that can dry up in the game. <paramref name="lines"/>: the points of each
    /// stroke: X, Y and half the width there. <paramref name="run"/>: the distance over which strokes merge.
    /// <paramref name="stays"/>: returns when the ink at a point (x, y) dries up, from 0 (first) to 1 (last).
    /// <paramref name="pale"/>: returns how much water the ink at a point contains, from 0 to 1; null for none.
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
    /// Paints strokes side by side that change evenly from the first to the last: folds, plates or beams.
    /// <paramref name="count"/>: the number of all strokes, with the first and the last one; at least 2. <paramref name="first"/>
    /// and <paramref name="last"/>: the points of the first and of the last stroke, equally many for both.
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
    /// Fills a polygon. <paramref name="grain"/>: the direction of the brush's hairs, as a unit vector in pixels of the image,
    /// where y points down. Null for horizontal hairs.
    /// </summary>
    public void Fill(ReadOnlySpan<(float X, float Y)> corners, Brush brush, Vector2? grain = null) =>
        Canvas.Fill(ToPixels(corners), grain ?? Vector2.UnitX, brush);

    /// <summary>
    /// Renders a 3D model of smooth iron or clay, and paints it at the canvas's origin. <paramref name="form"/>: its signed
    /// distance function (see <see cref="DistanceFunctions"/>) in world units. <paramref name="turned"/>: rotates it about the
    /// vertical axis, in radians; at 0 it faces right, at -π/2 the viewer. Returns the renderer, which can paint lines on the
    /// model.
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
    /// Paints the ground at the foot of a post or column, at a height of 0: trodden earth, long grass, and a shadow.
    /// <paramref name="x"/>: the post's middle. <paramref name="half"/>: half its width.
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
    /// Paints the stone slab on which a post or column stands. <paramref name="x"/>: the slab's middle. <paramref name="half"/>:
    /// half its width. <paramref name="low"/>: y of its lower border. <paramref name="high"/>: how thick it is, from its lower to
    /// its upper border.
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
    /// Removes all pigment along a stroke, so that bare paper remains, even where nothing was painted. <paramref name="line"/>:
    /// its points: X, Y and half the width there. <paramref name="soft"/>: the width of the stroke's soft border, relative to
    /// half its width.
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

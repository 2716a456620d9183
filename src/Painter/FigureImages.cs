using static StbTrueTypeSharp.StbTrueType;

namespace Vorlane.Painter;

/// <summary>
/// Paints the figures that the files in content/figures/ describe: the rigid parts of each figure, and the brushes that all
/// figures share.
/// </summary>
sealed class FigureImages
{
    const float PixelsPerUnit = 3;

    // Room that is added where a part would be cut off, in the figure's units.
    const float Room = 3;

    // Within this distance of its joint a limb has no rim and merges with the body. In the figure's units.
    const float LimbRoot = 24;

    // The thickness of hairs, as a factor, is HairPerUnit / unit for figures whose unit is smaller than FineUnit, and 1 for giants.
    const float HairPerUnit = .034f, FineUnit = .03f;

    static readonly string[] Kinds = ["light", "lock", "bow", "lift", "at", "shape", "plane", "rock", "cliff", "cut", "pine"];

    readonly Problems problems = new();
    readonly stbtt_fontinfo brushed;
    float detail = PixelsPerUnit;
    float hair = 1, press;
    FigureShading? pull;

    FigureImages(string content) => brushed = CreateFont(File.ReadAllBytes(Path.Combine(content, "fonts/brush.ttf")), 0);

    /// <summary>
    /// Paints a sprite sheet for each wanted figure and writes it to the game's content. Mistakes in the figures' files are
    /// written to the error output.
    /// </summary>
    public static void Paint(ImageWriter writer)
    {
        var painter = new FigureImages(writer.Content);
        var folder = new ContentFolder(writer.Content, painter.problems);
        foreach (string key in folder.Keys.Where(key => key.StartsWith("figures/") && writer.IsWanted(key)))
        {
            if (folder.Find(key) is not { } file) continue;
            var sheet = new SpriteSheet();
            var whole = RigInheritance.Compose(key["figures/".Length..], folder, painter.problems);
            painter.hair = whole?.Get("unit") is { Number: < FineUnit } unit ? HairPerUnit / (float)unit.Number : 1;
            painter.press = (float)(whole?.Get("press")?.Number ?? 0);
            painter.pull = painter.press > 0 ? FigureShading.Read(whole) : null;
            if (key == "figures/brushes") painter.PaintBrushes(file, sheet);
            else sheet = painter.PaintParts(file);
            if (!sheet.IsEmpty) sheet.Save(Path.Combine(writer.Content, "pictures", key));
        }
        foreach (string line in painter.problems.Lines) Console.Error.WriteLine(line);
    }

    /// <summary>
    /// Paints all parts of a figure on one sheet. If they don't fit, as with giants, the resolution is lowered until they do. A figure
    /// can set its own as "detail", in pixels per unit.
    /// </summary>
    SpriteSheet PaintParts(Json figure)
    {
        var fields = new JsonObjectReader(figure, "a figure", problems);
        var parts = fields.Members("parts");
        for (detail = fields.Number("detail", PixelsPerUnit); ; detail *= .85f)
        {
            var sheet = new SpriteSheet();
            foreach (var (name, part) in parts)
                if (part.Get("paint") is { Kind: JsonKind.List }) PaintPart(name, new JsonObjectReader(part, "a part", problems), sheet);
            if (sheet.IsEmpty || sheet.Fits) return sheet;
        }
    }

    /// <summary>Paints one part of a figure and adds it to the sheet.</summary>
    void PaintPart(string name, JsonObjectReader part, SpriteSheet sheet)
    {
        float size = part.Number("size", 1), free = press > 0 ? 0 : part.Number("free"); // a rim of bare paper, which common enemies don't have
        var strokes = part.Items("paint")
            .Select(stroke => new JsonObjectReader(stroke, "a stroke", problems))
            .Select(s => (Data: s, Line: ReadLine(s, size)))
            .ToArray();
        var all = strokes.SelectMany(s => s.Line).ToArray();
        var low = new Vector2(all.Min(p => p.X - p.Z), all.Min(p => p.Y - p.Z)) - new Vector2(2 + free);
        var high = new Vector2(all.Max(p => p.X + p.Z), all.Max(p => p.Y + p.Z)) + new Vector2(2 + free);
        var pulled = pull?.ShadingFor(name);
        var canvas = Paint(strokes, size, low, high, pulled);
        // Round outlines swell beyond their corners, and brushes stray: a part that would be cut off is painted again with more room.
        int border = (int)(free * detail);
        for (var (below, above) = canvas.FindCutBorders(border); below + above != Vector2.Zero; (below, above) = canvas.FindCutBorders(border))
        {
            low -= below * Room;
            high += above * Room;
            canvas = Paint(strokes, size, low, high, pulled);
        }
        foreach (var (data, _) in strokes) data.End();
        if (free > 0) canvas.AddPaperRim(free * detail, joint: new Vector2(-low.X, high.Y) * detail, near: LimbRoot * detail);
        sheet.Add(name, canvas, low, high);
    }

    /// <summary>
    /// Paints the strokes of a part. <paramref name="low"/> and <paramref name="high"/> are the corners of its image in the figure's
    /// units, and <paramref name="pulled"/> shades it, if it isn't null.
    /// </summary>
    InkCanvas Paint((JsonObjectReader Data, Vector3[] Line)[] strokes, float size, Vector2 low, Vector2 high, PullShading? pulled)
    {
        var extent = (high - low) * detail;
        var canvas = new InkCanvas((int)extent.X + 1, (int)extent.Y + 1)
        {
            IsCool = press > 0,
            Pull = pulled is null ? null : new(ToPixel(pulled.Full), ToPixel(pulled.Spent), pulled.Hair * detail, pulled.Min * detail),
        };
        foreach (var (data, line) in strokes)
        {
            var pixels = ToPixels(line);
            if (data.Get("glaze") is { } glaze) canvas.Glaze(data.Number("ink", 1), data.Number("inkEnd", data.Number("ink", 1)), data.Number(glaze));
            else if (data.Get("mist") is { } mist) canvas.SinkInMist(data.Number(mist) * detail);
            else if (data.Get("lift") is not null) canvas.Lift(pixels, data.Number("amount", 1));
            else if (data.Get("words") is not null) Write(canvas, data, pixels[0]);
            else if (data.Get("rock") is not null)
                new Rock(canvas, Flat(pixels), Flat(ToPixels(ReadPoints(data, "ridge", 2, size))), ReadRock(data), detail).Paint();
            else if (data.Get("cliff") is not null)
                new Cliff(canvas, Flat(pixels), Flat(ToPixels(ReadPoints(data, "ridge", 2, size))), data.Number("broad", 40) * detail,
                    data.Number("seed"), data.Number("lean") * Angles.Degree) { Full = data.Number("full", 1), Mist = data.Number("pale") }.Paint();
            else if (data.Get("cut") is not null && Flat(ToPixels(ReadPoints(data, "pull", 2, size))) is [var wet, var dry])
                AxeCut.Pull(canvas, Flat(pixels), wet, dry, data.Number("ink", .04f), data.Number("full", 1), data.Number("seed"));
            else if (data.Get("pine") is not null) Pines.OnRock(canvas, Flat(pixels)[0], pixels[0].Z * (data.Flag("mirrored") ? -2 : 2));
            else if (data.Get("shape") is not null || data.Get("plane") is not null) Fill(canvas, data, pixels);
            else canvas.Stroke(pixels, ReadBrush(data));
        }
        return canvas;

        Vector2 ToPixel(Vector2 position) => new Vector2(position.X - low.X, high.Y - position.Y) * detail;
        Vector3[] ToPixels(Vector3[] line) => [.. line.Select(p => new Vector3(p.X - low.X, high.Y - p.Y, p.Z) * detail)];
    }

    static Vector2[] Flat(Vector3[] line) => [.. line.Select(p => new Vector2(p.X, p.Y))];

    /// <summary>
    /// Fills a "shape" or a "plane". "grain" is the direction of the hairs in degrees. Without it, hairs follow the pull over the
    /// figure, or run upright.
    /// </summary>
    void Fill(InkCanvas canvas, JsonObjectReader data, Vector3[] corners)
    {
        var outline = data.Get("shape") is null ? [.. corners] : Spline.Subdivide([.. corners, corners[0]], 6);
        var (sin, cos) = MathF.SinCos(data.Number("grain", 90) * Angles.Degree);
        var grain = canvas.Pull is { } pull && data.Get("grain") is null ? Vector2.Normalize(pull.Spent - pull.Full) : new(cos, -sin);
        var brush = ReadBrush(data) with { IsFilledArea = true, HairsFollowOutline = data.Get("shape") is not null };
        bool isMask = press > 0 && brush is { HasShadowSide: true, ContourWidth: >= 6 };
        canvas.Fill(Flat([.. outline]), grain, brush with { HasShadowSide = brush.HasShadowSide && !isMask });
        if (isMask) canvas.ShadeMask(Flat([.. outline]));
    }

    /// <summary>
    /// Writes "words" as a column of characters. The first one stands at <paramref name="first"/>, whose Z is half its size. Characters
    /// stray a little, and the brush runs dry and is dipped again. "upturned" words can be read on parts that the game flips.
    /// </summary>
    void Write(InkCanvas canvas, JsonObjectReader data, Vector3 first)
    {
        var (brush, isMirrored, isUpturned, size) = (ReadBrush(data), data.Flag("mirrored"), data.Flag("upturned"), 2 * first.Z);
        int written = 0;
        foreach (var character in data.Text("words").EnumerateRunes())
        {
            float stray = .16f * (Noise.At(written * 3.7f, brush.Seed) - .5f), ink = brush.Ink * (1.2f - .1f * (written % 6));
            var letter = GlyphBitmap.Render(brushed, character.Value, (int)(size * (1 + stray)));
            var middle = new Vector2(first.X + size * stray, first.Y + (isUpturned ? -1.02f : 1.02f) * size * written++);
            canvas.Print(letter, middle - new Vector2(letter.Width, letter.Height) / 2,
                brush with { Ink = ink }, isMirrored != isUpturned, isUpturned);
        }
    }

    /// <summary>
    /// Returns the points of a stroke, relative to the joint: x, y and half the width. A file gives x, y and the width for "line",
    /// "light", "lock", "bow" and "lift", x, y and the height for "pine" and "at", and x and y for each corner of an outline: "shape"
    /// (round), "plane" (with corners), "cut", "rock" and "cliff" (broken).
    /// </summary>
    static Vector3[] ReadLine(JsonObjectReader stroke, float size)
    {
        string key = Array.Find(Kinds, kind => stroke.Get(kind) is not null) ?? "line";
        return ReadPoints(stroke, key, key is "shape" or "plane" or "rock" or "cliff" or "cut" ? 2 : 3, size);
    }

    /// <summary>
    /// Returns points that a file lists as <paramref name="each"/> numbers, two or three, times <paramref name="size"/>. The third is a
    /// width, of which Z becomes the half.
    /// </summary>
    static Vector3[] ReadPoints(JsonObjectReader stroke, string key, int each, float size)
    {
        float[] numbers = stroke.Get(key) is { } written ? stroke.Numbers(written) : [];
        var line = new Vector3[numbers.Length / each];
        for (int i = 0; i < line.Length; i++)
            line[i] = new Vector3(numbers[i * each], numbers[i * each + 1], each == 2 ? 0 : numbers[i * 3 + 2] / 2) * size;
        return line;
    }

    /// <summary>Returns the brush for a "rock". On small figures it is a pale wash.</summary>
    Brush ReadRock(JsonObjectReader data)
    {
        var brush = ReadBrush(data);
        return brush with { Wobble = .05f, Ink = brush.Ink * (1 - .6f * press) };
    }

    /// <summary>Reads a stroke's brush. What the file doesn't set depends on the kind of stroke.</summary>
    Brush ReadBrush(JsonObjectReader data)
    {
        var defaults = data.Get("light") is not null ? Brush.DryLight : data.Get("lock") is not null ? Brush.Lock
            : data.Get("bow") is not null ? Brush.Bow : data.Get("shade") is not null ? Brush.Shading : Brush.Usual;
        float ink = data.Number("ink", defaults.Ink);
        float contour = data.Number("contour", defaults.Contour), edge = data.Number("edge", defaults.ContourWidth),
            pressed = data.Number("press", press);
        return new Brush
        {
            Ink = ink,
            HasShadowSide = pressed > 0 && ink < .1f && contour > 0 && edge >= 5,
            InkEnd = data.Get("inkEnd") is { } end ? data.Number(end) : null,
            Contour = contour,
            ContourWidth = edge,
            Dry = data.Number("dry", defaults.Dry),
            DryStart = data.Number("dryStart", defaults.DryStart),
            Tail = data.Number("tail", defaults.Tail),
            FrayedPart = data.Number("part", defaults.FrayedPart),
            Lit = data.Number("lit", defaults.Lit),
            Soft = data.Number("soft", defaults.Soft),
            Shade = data.Number("shade", defaults.Shade),
            Rim = data.Number("rim", defaults.Rim),
            FlatStart = data.Flag("flatStart"),
            FlatEnd = data.Flag("flatEnd"),
            Cover = data.Number("cover", defaults.Cover),
            Bristle = data.Number("bristle", defaults.Bristle),
            Hair = ink > 1.2f ? data.Number("hair", hair) : 1, // pale washes are even
            Press = pressed,
            Wobble = data.Number("wobble", defaults.Wobble),
            Seed = data.Number("seed", defaults.Seed),
            Pigment = data.Text("pigment", defaults.Pigment),
        };
    }


    /// <summary>Paints the file of shared brushes. Each is one straight stroke, which the game bends along arms, hair and hems.</summary>
    void PaintBrushes(Json file, SpriteSheet sheet)
    {
        foreach (var (name, json) in file.Members)
        {
            var data = new JsonObjectReader(json, $"brush '{name}'", problems);
            sheet.Add(name, PaintStrip(data), default, default);
            data.End();
        }
    }

    /// <summary>Paints one shared brush, as a straight stroke from left to right.</summary>
    InkCanvas PaintStrip(JsonObjectReader data)
    {
        var brush = ReadBrush(data);
        int length = 256, across = (int)data.Number("across", 64);
        float half = across / 2f, inner = half - 4;
        bool round = data.Flag("round");
        float start = round ? inner + 2 : -inner, end = round ? length - inner - 2 : length - 4;
        var canvas = new InkCanvas(length, across) { BorderFade = 6, IsCool = data.Flag("cool") };
        canvas.Stroke([new(start, half, inner), new((start + end) / 2, half, inner), new(end, half, inner)], brush);
        PaintFolds(canvas, (int)data.Number("folds"), brush);
        foreach (var mark in data.Items("marks")) // in pixels of the strip
        {
            var stroke = new JsonObjectReader(mark, "a mark", problems);
            canvas.Stroke(ReadLine(stroke, 1), ReadBrush(stroke));
        }
        return canvas;
    }

    /// <summary>Paints folds along a strip, dark and light ones by turns.</summary>
    static void PaintFolds(InkCanvas canvas, int count, Brush brush)
    {
        for (int i = 0; i < count; i++)
        {
            float y = canvas.Height * (i + .7f) / (count + .4f), width = canvas.Height * .012f + 1;
            float reach = canvas.Width * (.55f + .4f * Noise.At(i * 3.7f, brush.Seed));
            Vector3[] line = [new(0, y, width * .5f), new(reach * .5f, y + width * 3, width * 1.6f), new(reach, y - width, .4f)];
            if (i % 2 == 0) canvas.Stroke(line, new Brush { Ink = brush.Ink * 1.3f, Dry = .4f, Rim = 0, Soft = .5f, Pigment = brush.Pigment });
            else canvas.Lift(line, .45f, .6f);
        }
    }
}

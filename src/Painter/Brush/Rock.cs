namespace Vorlane.Painter;

/// <summary>
/// Paints a rock in the manner of landscape paintings, with a ridge, folds on both sides and mist at the foot. Light comes from
/// the right. <paramref name="corners"/>: the rock's outline in pixels. <paramref name="ridge"/>: the line of its ridge in
/// pixels. <paramref name="brush"/>: paints the first wash; its seed selects the random pattern.
/// <paramref name="pixelsPerUnit"/>: scales all strokes.
/// </summary>
sealed class Rock(InkCanvas canvas, Vector2[] corners, Vector2[] ridge, Brush brush, float pixelsPerUnit)
{
    const float BetweenFolds = 20, BetweenCuts = 5;

    static readonly Brush Bare = new() { Ink = .1f, Cover = 1, DryStart = .45f, Dry = .95f, Bristle = 7, Soft = .3f, Rim = 0, Wobble = .3f };
    static readonly Brush LitSlope = Bare with { Ink = .42f, DryStart = .55f, Bristle = 9 };
    static readonly Brush DarkSlope = new() { Ink = 1.1f, DryStart = .5f, Dry = .95f, Bristle = 8, Soft = .3f, Rim = 0, Wobble = .3f };
    static readonly Brush Shade = new() { Soft = .9f, Rim = 0 };

    readonly RandomSource random = new((uint)(brush.Seed * 31) + 7);
    Vector2[] outline = [];
    float top, foot;

    /// <summary>Paints the rock. Returns its outline in pixels, which is rougher than the given corners.</summary>
    public Vector2[] Paint()
    {
        outline = RoughPolygon.Create(corners, 18 * pixelsPerUnit, .35f, .13f, random);
        (top, foot) = (outline.Min(corner => corner.Y), outline.Max(corner => corner.Y));
        canvas.Fill(outline, Vector2.UnitY, brush with { Cover = 1, Contour = 0, Lit = 0, Soft = .03f, Rim = 0 });
        var spine = Walk(ridge, BetweenFolds);
        var border = Walk([.. outline, outline[0]], 6);
        foreach (var point in border) Fall(point, random.Range(-.2f, .2f));
        foreach (var point in spine) { Fall(point, random.Range(.3f, .7f)); Fall(point, -random.Range(.3f, .7f)); }
        Light(Walk(ridge, BetweenCuts));
        for (int i = spine.Count - 2; i >= 0; i--)
        {
            var along = Vector2.Normalize(spine[i + 1] - spine[i]);
            Fold(spine[i], Turned(along, random.Range(.5f, 1f)), random.Range(34f, 90), 1);
            if (i % 2 == 1) Fold(spine[i], Turned(along, -random.Range(.4f, .8f)), random.Range(20f, 50), .45f);
        }
        Cuts(Walk(ridge, BetweenCuts), 1);
        Line([.. Walk(ridge, 7)], 1);
        Line([.. border], 1, breaksInLight: true);
        return outline;
    }

    /// <summary>Leaves a pale strip on the lit side of the ridge, where the brush ran dry.</summary>
    void Light(List<Vector2> line)
    {
        var beside = new Vector2(8, 3) * pixelsPerUnit;
        Vector3[] lit = [.. line.Where(point => IsInside(point + 2.2f * beside)).Select(point => new Vector3(point + beside, beside.X))];
        if (lit.Length > 2) canvas.Stroke(lit, Bare with { Seed = brush.Seed });
    }

    /// <summary>Draws a nearly dry brush down the slope: pale on the lit side of the ridge, black on the other one.</summary>
    void Fall(Vector2 from, float aside)
    {
        var along = Vector2.Normalize(new(aside, 1));
        float half = random.Range(7f, 12) * pixelsPerUnit, length = random.Range(60f, 130) * pixelsPerUnit;
        var line = new List<Vector3>();
        for (float gone = half; gone < length && IsInside(from + along * (gone + half), half); gone += half) line.Add(new(from + along * gone, half));
        if (line.Count > 2) canvas.Stroke([.. line], (IsLit(from + along * half) ? LitSlope : DarkSlope) with { Seed = random.Range(0f, 50) });
    }

    bool IsLit(Vector2 at) => at.X > ridge.MinBy(point => Math.Abs(point.Y - at.Y)).X;

    static Vector2 Turned(Vector2 along, float angle) => Vector2.Transform(along, Matrix3x2.CreateRotation(angle));

    /// <summary>Paints a smaller ridge that starts at this point and sinks as it goes.</summary>
    void Fold(Vector2 from, Vector2 along, float length, float depth)
    {
        var line = new List<Vector2> { from };
        for (float gone = 0; gone < length; gone += BetweenCuts)
        {
            along = Vector2.Normalize(along + new Vector2(random.Range(-.25f, .25f), random.Range(-.1f, .22f)));
            var next = line[^1] + along * BetweenCuts * pixelsPerUnit;
            if (!IsInside(next)) break;
            line.Add(next);
        }
        Cuts(line, depth);
        if (line.Count > 2) Line([.. line], .8f * depth);
    }

    /// <summary>
    /// Paints short strokes that hang from a line side by side, so that they merge into shade below it and separate farther down.
    /// </summary>
    void Cuts(List<Vector2> line, float depth)
    {
        float max = random.Range(22f, 46) * depth;
        for (int i = 0; i < line.Count; i++)
        {
            float length = max * (1 - .6f * i / line.Count) * random.Range(.5f, 1.2f) * pixelsPerUnit,
                half = random.Range(2.5f, 5.5f) * pixelsPerUnit;
            var along = Vector2.Normalize(new(random.Range(-.45f, -.1f), 1));
            while (length > pixelsPerUnit && !IsInside(line[i] + along * length)) length *= .7f;
            while (half > pixelsPerUnit && !(IsInside(line[i] - Vector2.UnitX * half) && IsInside(line[i] + Vector2.UnitX * half))) half *= .7f;
            float seed = random.Range(0f, 50), ink = depth * Pale(line[i]);
            if (i % 3 == 1) canvas.Stroke([new(line[i], half), new(line[i] + along * length, half * 2)], Shade with { Ink = .5f * ink, Seed = seed });
            canvas.Stroke([new(line[i], half), new(line[i] + along * length * .5f, half * .8f), new(line[i] + along * length, .3f)],
                new Brush { Ink = 1.2f * ink, DryStart = .1f, Dry = 1.05f, Bristle = 6, Rim = 0, Soft = .1f, Seed = seed });
        }
    }

    /// <summary>Paints a line of varying width, which is gone in places on the lit side if <paramref name="breaksInLight"/> is true.</summary>
    void Line(Vector2[] line, float pressure, bool breaksInLight = false)
    {
        float seed = random.Range(0f, 50);
        float Half(int i) => pressure * Pale(line[i]) * (.3f + 1.9f * Noise.At(i * .37f, seed)) * pixelsPerUnit
            * (breaksInLight && IsLit(line[i]) ? Noise.SmoothStep(.45f, .6f, Noise.At(i * .16f, seed + 9)) : 1);
        canvas.Stroke([.. line.Select((point, i) => new Vector3(point, Half(i)))], new Brush { Ink = 2.2f, Rim = 0, Dry = .3f });
    }

    /// <summary>Returns how strong strokes are at this height: less towards the foot, where mist lies.</summary>
    float Pale(Vector2 point) => 1.1f - .85f * (point.Y - top) / (foot - top);

    bool IsInside(Vector2 point, float depth = 0) => InkCanvas.DepthInside(outline, point).Depth > depth;

    /// <summary>Returns points along a line, about <paramref name="step"/> times pixelsPerUnit pixels apart.</summary>
    List<Vector2> Walk(Vector2[] line, float step)
    {
        var positions = new List<Vector2>();
        for (int i = 1; i < line.Length; i++)
        {
            int count = Math.Max(1, (int)(Vector2.Distance(line[i - 1], line[i]) / (step * pixelsPerUnit)));
            for (int k = 0; k < count; k++) positions.Add(Vector2.Lerp(line[i - 1], line[i], k / (float)count));
        }
        return positions;
    }
}

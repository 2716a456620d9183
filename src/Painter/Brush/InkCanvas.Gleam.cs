namespace Vorlane.Painter;

/// <summary>
/// Settings for a pale stroke, which shows light on a dark thing. <paramref name="Load"/> and <paramref name="End"/>: how much
/// paint the brush holds at the start and at the end; 1.4 is wet, .4 nearly dry. <paramref name="Turned"/>: from -1 to 1; above 0
/// the stroke is brighter, below 0 darker. <paramref name="Seed"/>: selects the random pattern.
/// </summary>
public sealed record LightStroke(float Load, float End, float Turned = 0, float Seed = 0)
{
    /// <summary>The usual strokes of light: Wet is the brightest, Lit is for surfaces that face the light, Shaded for those that face away.</summary>
    public static readonly LightStroke Wet = new(1.5f, 1.2f), Lit = new(1.4f, .9f, .25f), Shaded = new(1.1f, .6f, -.45f);

    /// <summary>If true, the stroke has its dark outline only on the side away from the light. Otherwise the outline runs all round.</summary>
    public bool Open { get; init; }

    /// <summary>A dark stroke over light that is painted already, for an eye or a notch.</summary>
    public static readonly LightStroke Dark = new(-9, -9);
}

// The part of InkCanvas that paints light on things in the dark.
public sealed partial class InkCanvas
{
    /// <summary>
    /// Paints a pale stroke, which shows light on a dark thing. The stroke hides what was painted there before.
    /// <paramref name="line"/>: points of a smooth curve: x, y and half the stroke's width there, in pixels.
    /// <paramref name="gleam"/>: how wet and how bright the stroke is. <paramref name="unit"/>: pixels per world unit, which
    /// scales the brush's hairs.
    /// </summary>
    public void Stroke(ReadOnlySpan<Vector3> line, LightStroke gleam, float unit)
    {
        var path = Spline.Subdivide(line, 2.5f);
        Paint(PositionsAlong(path, new()), PathLength(path), gleam, unit);
    }

    /// <summary>
    /// Fills a smooth closed curve with pale paint, which shows light on a dark thing. <paramref name="outline"/>: points of the
    /// curve; x and y are in pixels, z is ignored. <paramref name="grain"/>: the direction of the brush's hairs, as a unit
    /// vector. <paramref name="gleam"/>: how wet and how bright the paint is. <paramref name="unit"/>: pixels per world unit,
    /// which scales the hairs.
    /// </summary>
    public void Fill(ReadOnlySpan<Vector3> outline, Vector2 grain, LightStroke gleam, float unit)
    {
        Vector2[] corners = [.. Spline.Subdivide([.. outline, outline[0]], 4).Select(static point => new Vector2(point.X, point.Y))];
        Paint(PositionsWithin(corners, grain, out float length), length, gleam, unit);
    }

    /// <summary>
    /// Paints light on all these pixels. <paramref name="length"/> is the length of the stroke in pixels, <paramref name="unit"/> that
    /// of a world unit.
    /// </summary>
    void Paint(Dictionary<int, StrokePosition> positions, float length, LightStroke gleam, float unit)
    {
        foreach (var (pixel, position) in positions)
        {
            var at = new Vector2(pixel % Width, pixel / Width) / unit;
            var hair = new Vector2(position.Along + gleam.Seed * unit, 1.5f * position.Across * position.HalfWidth + 3 * gleam.Seed * unit) / unit;
            float inside = (1 - position.Distance) * position.HalfWidth / unit - .1f * Noise.At(1.4f * at.X + gleam.Seed, 1.4f * at.Y)
                - .03f * Noise.At(5 * at.X, 5 * at.Y); // the border wavers
            float high = position.Light + gleam.Turned, dry = Bristles(hair);
            float lit = .4f + .1f * Math.Clamp(high, -1, 1) + .46f * Left(.8f * high + .3f - dry);
            float load = float.Lerp(gleam.Load, gleam.End, position.Along / length), left = Left(load + 1.5f * Math.Min(high, 0) - dry);
            float light = Math.Clamp(inside * unit + .5f, 0, 1) * lit * left;
            float thread = .3f * Noise.At(.6f * at.X, .6f * at.Y + gleam.Seed) - .05f; // a dark line round the stroke
            if (gleam.Open) thread = (1.5f * thread - .03f) * Noise.SmoothStep(.6f, -.3f, position.Light);
            float cover = Math.Clamp((inside + thread) * unit + .5f, 0, 1);
            if (cover == 0) continue;
            HideBelow(pixel, cover);
            paper[pixel] = Math.Max(paper[pixel], cover * Noise.SmoothStep(0, .4f, load)); // a dry brush only darkens what is there
            ink[pixel] -= MathF.Log(Math.Max(light, .01f)) / Opacity * cover * paper[pixel];
        }
    }

    /// <summary>
    /// Erases the upper border of the painting with dry strokes, deepest at both sides, as if the painting came out of the dark
    /// above it. <paramref name="unit"/> is the size of a world unit in pixels.
    /// </summary>
    public void Emerge(float unit)
    {
        for (int pixel = 0; pixel < Width * Height; pixel++)
        {
            float x = (pixel % Width - .5f * Width) / unit, down = pixel / Width / unit, across = x - .4f * down;
            float reach = .35f * Noise.SmoothStep(1, 6, Math.Abs(x)) + .5f * Noise.At(.5f * across, 3) - .2f;
            float load = .55f + 1.3f * (reach - down) + Math.Max(.4f - 1.6f * down, 0), dry = Bristles(new(.2f * down, .65f * across));
            Erase(pixel, .5f * Left(load + .1f - dry) + .5f * Left(load - dry));
        }
    }

    /// <summary>Returns how much ink the brush must hold for a hair to leave a mark, from 0 to 1. The hairs run along x.</summary>
    static float Bristles(Vector2 p) =>
        .45f * Noise.At(p.X * .1f, p.Y * 7) + .35f * Noise.At(p.X * .23f, p.Y * 17) + .2f * Noise.At(p.X * 1.7f, p.Y * 37);

    /// <summary>Returns 1 if there is ink to leave a mark and 0 if not, with a narrow transition.</summary>
    static float Left(float ink) => Noise.SmoothStep(-.05f, .05f, ink);
}

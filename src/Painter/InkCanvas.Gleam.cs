namespace Vorlane.Painter;

/// One pull of a loaded brush on something that lies in the dark: only the light on it is painted.
/// Load: 1.4 wet, .4 nearly dry; End: the same where the brush is lifted. Turned: above 0 towards the light, below 0 away from it.
/// Light: how much of it falls there. Where the hairs have run dry, and in its shade, the rock is seen.
public sealed record Gleam(float Load, float End, float Turned = 0, float Seed = 0, float Light = 1)
{
    public static readonly Gleam Wet = new(1.4f, .6f), Lit = new(1.3f, .5f, .25f), Shaded = new(1, .4f, -.45f);

    /// Of what is round, and has no end where the brush could run dry.
    public static readonly Gleam Whole = new(1.5f, 1.3f), Bright = new(1.4f, 1.1f, .25f), Dim = new(1.1f, .8f, -.45f);

    /// Takes the light away again: an eye, a notch.
    public static readonly Gleam Gone = new(-9, -9);
}

public sealed partial class InkCanvas
{
    /// unit: so many pixels are one unit of the world.
    public void Stroke(ReadOnlySpan<Vector3> line, Gleam gleam, float unit)
    {
        var path = Spline.Subdivide(line, 2.5f);
        Paint(PlacesAlong(path, new()), PathLength(path), gleam, unit);
    }

    /// What one bent line round it encloses.
    public void Fill(ReadOnlySpan<Vector3> outline, Vector2 grain, Gleam gleam, float unit)
    {
        Vector2[] corners = [.. Spline.Subdivide([.. outline, outline[0]], 4).Select(static point => new Vector2(point.X, point.Y))];
        Paint(PlacesWithin(corners, grain, out float length), length, gleam, unit);
    }

    void Paint(Dictionary<int, Place> places, float length, Gleam gleam, float unit)
    {
        foreach (var (pixel, place) in places)
        {
            var at = new Vector2(pixel % Width, pixel / Width) / unit;
            var hair = new Vector2(place.Along + gleam.Seed * unit, 1.5f * place.Across * place.HalfWidth + 3 * gleam.Seed * unit) / unit;
            float part = place.Along / length, load = float.Lerp(gleam.Load, gleam.End, part);
            float dry = Bristles(hair), high = place.Light + gleam.Turned;
            float inside = (1 - place.Distance) * place.HalfWidth / unit - Unsure(at, gleam.Seed) - Torn(load, dry);
            float shape = Math.Clamp(inside * unit + .5f, 0, 1), left = Left(load + 1.5f * Math.Min(high, 0) - dry);
            float full = (gleam.Load - gleam.End) * Noise.SmoothStep(.3f, -.08f, part + .3f * (dry - .5f)); // of ink, where it was put down
            float light = shape * left * gleam.Light * Lit(high, dry) * (1 - .6f * full), wet = Noise.SmoothStep(0, .4f, load);

            float thread = .3f * Noise.At(.6f * at.X, .6f * at.Y + gleam.Seed) - .05f; // of ink, which parts it from what lies behind
            float behind = Math.Max(paper[pixel], wet * Noise.SmoothStep(.3f, -.4f, place.Light)); // and its shadow on the rock
            float cover = Math.Max(shape * Math.Max(left, .85f * wet), behind * Math.Clamp((inside + thread) * unit + .5f, 0, 1));
            if (cover == 0) continue;
            HideBelow(pixel, cover);
            paper[pixel] = Math.Max(paper[pixel], cover * wet); // a spent brush only darkens what is there
            ink[pixel] -= MathF.Log(Math.Max(light, .01f)) / Opacity * cover * paper[pixel];
        }
    }

    /// Whatever is painted stands before ink that was pulled along it, and ran dry so far away. There is more of it on the side of its shadow.
    public void SetOff(float reach)
    {
        const float turn = -1.3f;
        var away = AwayFromPainted(2 * reach);
        int aside = (int)(-.3f * reach * Light.Y) * Width + (int)(-.3f * reach * Light.X);
        for (int i = 0; i < away.Length; i++)
        {
            var at = new Vector2(i % Width, i / Width);
            float load = 1.1f - away[Math.Clamp(i - aside, 0, away.Length - 1)] / reach;
            load -= 1.5f * Math.Max(0, 1 - Math.Min(at.X, Width - at.X) / reach); // none is cut off at the sides
            if (load > -.5f) ink[i] += 1.1f * (1 - paper[i]) * AxeCut.Ink(at * .5f, turn, load);
        }
    }

    /// Earth lies over what is painted there, which is in its shadow along the border.
    public void Bury(ReadOnlySpan<Vector3> line, float seed, float unit)
    {
        const float shadow = .16f;
        var path = Spline.Subdivide(line, 2.5f);
        float length = PathLength(path);
        foreach (var (pixel, place) in PlacesAlong(path, new()))
        {
            var at = new Vector2(pixel % Width, pixel / Width) / unit;
            float away = 2 * place.Along / length - 1, load = 1.3f - away * away;
            float dry = Bristles(new Vector2(place.Along, 1.5f * place.Across * place.HalfWidth) / unit + new Vector2(seed, 3 * seed));
            float inside = (1 - place.Distance) * place.HalfWidth / unit - 2 * Unsure(at, seed) - Torn(load, dry);
            ink[pixel] += 1.6f * paper[pixel] * Math.Clamp((inside + shadow) * unit, 0, 1) * Left(load - dry);
            Wipe(pixel, Math.Clamp(inside * unit + .5f, 0, 1) * Left(load - dry));
        }
    }

    /// No hand follows a border quite.
    static float Unsure(Vector2 at, float seed) => .1f * Noise.At(1.4f * at.X + seed, 1.4f * at.Y) + .03f * Noise.At(5 * at.X, 5 * at.Y);

    /// How far a border frays where the brush runs dry.
    static float Torn(float load, float dry) => load > 0 ? .22f * Math.Max(0, dry + .45f - load) : 0;

    /// In the shade, half in the light and in the light. high: how far it is turned there.
    static float Lit(float high, float dry) =>
        .3f + .08f * Math.Clamp(high, -1, 1) + .28f * Left(.9f * high + .5f - dry) + .3f * Left(.9f * high + .12f - dry);

    /// How soon each hair runs dry that is pulled along x.
    static float Bristles(Vector2 p) =>
        .5f * Noise.At(p.X * .12f, p.Y * 5) + .33f * Noise.At(p.X * .25f, p.Y * 12) + .17f * Noise.At(p.X * 1.7f, p.Y * 30);

    static float Left(float ink) => Noise.SmoothStep(-.05f, .05f, ink);
}

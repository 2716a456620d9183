namespace Vorlane.Painter;

/// <summary>
/// Settings for painting one part of a steel sword. <paramref name="Lit"/>: about how much of its width stays pale, from 0 to 1.
/// <paramref name="Seed"/>: selects the random pattern. <paramref name="IsBlade"/>: true for the blade, false for parts of the
/// hilt.
/// </summary>
public sealed record SteelStroke(float Lit, float Seed, bool IsBlade = false);

// The part of InkCanvas that paints parts of steel swords.
public sealed partial class InkCanvas
{
    /// <summary>
    /// Paints a part of a steel sword along these points: x, y and half the width, in pixels. The dark cutting edge is on the
    /// right side, as seen from the first point towards the last.
    /// </summary>
    public void Forge(ReadOnlySpan<Vector3> points, SteelStroke steel)
    {
        var path = Spline.Subdivide(points, 2.5f);
        float length = PathLength(path), half = path.Max(static position => position.Z);
        foreach (var (pixel, position) in PositionsAlong(path, new() { FlatStart = steel.IsBlade }))
        {
            float part = position.Along / length, hair = Hair(position.Across * half + steel.Seed * 30, position.Along);
            float pressed = Noise.At(position.Along * .014f, steel.Seed + 40) - .5f;
            float inside = position.HalfWidth * (1 - position.Distance) - Nick(position, length, steel) + (position.Across < 0 ? 4 * hair : 0)
                + 2 * (Noise.At(position.Along * .045f, steel.Seed + (position.Across > 0 ? 3 : 8)) - .5f);
            float shape = Math.Clamp(inside + .5f, 0, 1);
            if (shape == 0) continue;

            float dark = position.Across + .4f * pressed; // grows towards the cutting edge
            float wet = Left(dark + .7f * hair - .17f - .25f * part + .6f * Noise.SmoothStep(.1f, 0, part));
            float pale = Left(steel.Lit - .95f - dark + .8f * hair + .15f * part);
            float bare = Left(steel.Lit - 1.3f - dark + 1.2f * hair + .3f * part);
            float wash = float.Lerp(float.Lerp(2.8f, 1.25f, pale), .1f, bare), black = 6 * wet;
            bool isEdge = position.Across > 0; // ink gathers along the cutting edge, and a thin line runs along the back
            float rim = Math.Clamp((isEdge ? 2.5f + 3 * pressed : 1.2f + 5 * hair) - inside, 0, 1);
            (wash, black) = (Math.Max(wash, 1.6f * rim), Math.Max(black, (isEdge ? 3.4f : .5f) * rim));
            HideBelow(pixel, shape);
            paper[pixel] = Math.Max(paper[pixel], shape);
            ink[pixel] += InPart(wash + black, shape);
        }
    }

    /// <summary>Returns the density that makes a whole pixel as dark as ink of this density on a part of it.</summary>
    static float InPart(float density, float part) => -MathF.Log(1 - part * (1 - MathF.Exp(-density * Opacity))) / Opacity;

    /// <summary>
    /// Returns how much longer than others a hair stays wet. Finer hairs would blur into one grey at the size that the game shows.
    /// </summary>
    static float Hair(float across, float along) => 1.1f * (Noise.At(across * .12f, along * .007f) - .5f)
        + .6f * (Noise.At(across * .3f, along * .016f + 9) - .5f) + .3f * (Noise.At(across * .7f, along * .09f) - .5f);

    /// <summary>Returns how deep the notch is that another sword has left in the edge here, in pixels.</summary>
    static float Nick(StrokePosition position, float length, SteelStroke steel)
    {
        if (!steel.IsBlade || position.Across < 0) return 0;
        float beyond = position.Along - length * (.3f + steel.Seed * .37f % .4f);
        return Math.Max(0, 5 - Math.Abs(beyond) * (beyond < 0 ? .5f : 1.3f));
    }
}

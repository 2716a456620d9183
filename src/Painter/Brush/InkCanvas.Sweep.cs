namespace Vorlane.Painter;

/// <summary>
/// Settings for one stroke of a large brush. <paramref name="StartCoverage"/> and <paramref name="EndCoverage"/>: how much of the paper the
/// brush covers at the stroke's start and at its end, from 0 to 1. <paramref name="SideBias"/>: covers more on the stroke's right
/// side, and less on its left side. <paramref name="IsShadow"/>: if true, the stroke only darkens what is painted already.
/// <paramref name="Ink"/>: how dark the ink is; .3 is pale, 2 is black. <paramref name="Hair"/>: scales the thickness of the
/// hairs.
/// </summary>
public sealed record BrushLoad(float StartCoverage, float EndCoverage, float SideBias = 0, float Seed = 0, bool IsShadow = true, float Ink = 2.2f,
    float Hair = 1);

// The part of InkCanvas that paints strokes of a large brush.
public sealed partial class InkCanvas
{
    /// <summary>
    /// Paints one stroke of a large brush along a smooth curve through these points: x, y and half the width, in pixels. Its
    /// hairs run dry one after the other.
    /// </summary>
    public void Sweep(ReadOnlySpan<Vector3> line, BrushLoad load)
    {
        var path = Spline.Subdivide(line, 2.5f);
        float length = PathLength(path), broad = path.Max(static point => point.Z);
        foreach (var (pixel, position) in PositionsAlong(path, new()))
        {
            var at = new Vector2(position.Across * broad + 90 * load.Seed, position.Along);
            float part = position.Along / length, uneven = Noise.At(position.Along * .02f, load.Seed * 7) - .5f; // no hand presses evenly
            float left = float.Lerp(load.StartCoverage, load.EndCoverage, part) + load.SideBias * position.Across + .2f * uneven
                - .3f * Noise.SmoothStep(.7f, 1, Math.Abs(position.Across));
            float hair = AxeCut.HairThreshold(at / load.Hair, 0), inside = Math.Clamp((1 - position.Distance) * position.HalfWidth + .5f, 0, 1);
            if (load.IsShadow) inside *= paper[pixel];
            float wet = load.Ink * (1.15f - .7f * hair);
            ink[pixel] = Math.Max(ink[pixel], inside * wet * AxeCut.SoftStep(left - hair, .05f));
        }
    }
}

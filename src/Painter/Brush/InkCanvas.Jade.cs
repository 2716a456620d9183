namespace Vorlane.Painter;

/// <summary>
/// How a jade blade is painted: as one stroke that is dark and wet at its start, and paler towards the point.
/// <paramref name="Seed"/>: selects the random pattern. <paramref name="Load"/>: amount of ink, where 1 is normal.
/// <paramref name="Chips"/>: number of notches in the cutting edge.
/// </summary>
public sealed record JadeStroke(float Seed, float Load = 1, int Chips = 1);

// The part of InkCanvas that paints jade blades.
public sealed partial class InkCanvas
{
    /// <summary>
    /// Paints a jade blade along these points, from the hilt to the tip: x, y and half the width, in pixels. The cutting edge is
    /// on the right side, as seen from the hilt; the other edge is torn.
    /// </summary>
    public void Blade(ReadOnlySpan<Vector3> points, JadeStroke blade)
    {
        var path = Spline.Subdivide(points, 2.5f);
        float length = PathLength(path), half = path.Max(static position => position.Z);
        foreach (var (pixel, position) in PositionsAlong(path, new() { FlatStart = true }))
        {
            float part = position.Along / length, hair = DryHair(position.Across * half + blade.Seed * 30, position.Along);
            float lost = position.Across < 0 ? 38 * (.2f + part) * Math.Max(0, hair + .04f) : Chip(position, length, blade);
            float inside = position.HalfWidth * (1 - position.Distance) - lost, shape = Math.Clamp(inside + .5f, 0, 1);
            if (shape == 0) continue;

            var (wash, black) = Laid(position, part, hair, inside);
            HideBelow(pixel, shape);
            paper[pixel] = Math.Max(paper[pixel], shape);
            float seen = InPart(blade.Load * (wash + black), shape) / (wash + black);
            jade[pixel] += wash * seen;
            ink[pixel] += black * seen;
        }
    }

    /// <summary>
    /// Returns how much jade there is, and how much black ink in it. A few hairs leave the paper bare after the first, wet part.
    /// </summary>
    static (float Wash, float Black) Laid(StrokePosition position, float part, float hair, float inside)
    {
        float run = part - .5f * hair - .1f * position.Across; // black ink reaches farthest along the lower edge
        float wet = Noise.SmoothStep(.46f, .1f, run), spent = Noise.SmoothStep(.2f, 1, run);
        float bare = Noise.SmoothStep(.2f, .25f, hair + .1f * part - .08f * position.Across) * Noise.SmoothStep(.08f, .2f, part);
        float gathered = position.Across > 0 ? Math.Clamp(3.4f - 2 * part - inside, 0, 1) : 0; // a wash is darkest at its border
        return (Math.Max(float.Lerp(2.6f, .6f, spent) * (1 - .95f * bare), gathered), (3.4f * wet + .5f * gathered) * (1 - bare));
    }

    /// <summary>
    /// Returns how much earlier than others a hair runs dry. Hairs are few and thick: finer ones would blur into one grey at the size
    /// that the game shows.
    /// </summary>
    static float DryHair(float across, float along) =>
        Noise.At(across * .17f, along * .007f) - .5f + .3f * (Noise.At(across * .45f, along * .02f) - .5f);

    /// <summary>Returns how deep the notches in the edge are here, in pixels.</summary>
    static float Chip(StrokePosition position, float length, JadeStroke blade)
    {
        float deepest = 0;
        for (int i = 0; i < blade.Chips; i++)
        {
            float beyond = position.Along - length * (.22f + (blade.Seed * .37f + i * .29f) % .6f);
            deepest = Math.Max(deepest, 6.5f - 1.5f * i - Math.Abs(beyond) * (beyond < 0 ? .45f : 1.2f));
        }
        return deepest;
    }
}

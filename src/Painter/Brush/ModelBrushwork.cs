namespace Vorlane.Painter;

/// <summary>
/// What is visible at one sample of a rendered model. <paramref name="Depth"/>: its z, larger if it is nearer to the viewer.
/// <paramref name="Exposure"/>: 1 in the open, less in creases, and below 0 in cast shadows. <paramref name="Normal"/>: the
/// surface normal.
/// </summary>
readonly record struct SurfaceSample(float Depth, float Exposure, Vector3 Normal)
{
    /// <summary>
    /// How light the sample is painted. 1 at most, for a surface that faces the light. Creases and cast shadows are darker.
    /// Surfaces that face away are darkest, with values below 0.
    /// </summary>
    public float Brightness => Vector3.Dot(Normal, ModelRenderer.Light) - .35f * (1 - Exposure);
}

/// <summary>The material of a model, which decides how it is painted: Cast is smooth iron or clay, Hewn is weathered rock.</summary>
enum SurfaceMaterial { Cast, Hewn }

/// <summary>
/// Paints a rendered model as with one large brush: a pale wash, dark shadows and a broken outline. <paramref name="samples"/>:
/// the rendered model, row by row; null for the background. <paramref name="width"/>: the number of samples in each row. The
/// model may touch the left or the right border, but not both.
/// </summary>
sealed class ModelBrushwork(SurfaceSample?[] samples, int width)
{
    /// <summary>Number of samples along each side of a pixel.</summary>
    public const int SamplesPerPixelSide = 2;
    const int Broad = 6; // half the brush's width, in pixels
    const float Shadow = .5f; // a surface with more shade than this lies in shadow

    static readonly Brush Contour = new() { Ink = 2, Rim = 0, DryStart = .2f, Dry = .7f, Bristle = 3, Wobble = .2f };

    /// <summary>
    /// Paints the model on a canvas. The canvas must have the size of the rendered model, divided by
    /// <see cref="SamplesPerPixelSide"/>. <paramref name="surface"/>: what the model is made of, which decides how it is painted.
    /// </summary>
    public void Paint(InkCanvas canvas, SurfaceMaterial surface)
    {
        var inkAt = surface == SurfaceMaterial.Cast ? OnCast() : OnRock();
        var laid = new (float Ink, float Part)[canvas.Width * canvas.Height];
        for (int i = 0; i < samples.Length; i++)
        {
            if (samples[i] is null) continue;
            int x = i % width / SamplesPerPixelSide, y = i / width / SamplesPerPixelSide;
            ref var pixel = ref laid[y * canvas.Width + x];
            pixel = (pixel.Ink + inkAt(i, new(x, y)) / (SamplesPerPixelSide * SamplesPerPixelSide),
                pixel.Part + 1f / (SamplesPerPixelSide * SamplesPerPixelSide));
        }
        for (int i = 0; i < laid.Length; i++)
            if (laid[i].Part > 0) canvas.CoverPixel(i, laid[i].Ink, laid[i].Part);
        foreach (var line in Outlines(surface == SurfaceMaterial.Hewn)) canvas.Stroke(line, Contour with { Seed = line[0].X });
    }

    /// <summary>Returns the shade of each sample: 0 in full light, <paramref name="max"/> at most.</summary>
    float[] ComputeShades(float max) => [.. samples.Select(spot => spot is { } seen ? Math.Clamp(.85f - seen.Brightness, 0, max) : 0)];

    /// <summary>Returns the ink for smooth iron and clay, by sample and pixel.</summary>
    Func<int, Vector2, float> OnCast()
    {
        float[] turned = ComputeShades(1), shades = Blur(turned, Broad), large = Blur(turned, 5 * Broad);
        return (spot, at) => Ink(large[spot], shades[spot], Hair(shades, spot), at);
    }

    /// <summary>
    /// Returns the ink for rock, by sample and pixel. Each shadow is one pull of the side of a loaded brush: its border is sharp where
    /// the surface turns from the light, and from there the hairs run dry one after the other. Black remains only in folds and where
    /// hardly any light comes in.
    /// </summary>
    Func<int, Vector2, float> OnRock()
    {
        float[] turned = ComputeShades(1.2f), shades = Blur(turned, Broad / 2), large = Blur(turned, 4 * Broad),
            spent = Blur(ComputeDryness(shades), Broad / 2);
        float[] ways = Blur([.. samples.Select(static spot => spot is { } seen ? .9f * seen.Normal.X - .5f * seen.Normal.Y : 0)], 5 * Broad);
        return (spot, at) =>
        {
            float pool = Noise.Cloud(at.X * .012f, at.Y * .012f) - .5f;
            float hair = AxeCut.HairThreshold(at * .75f, .3f * MathF.Round(ways[spot] * 2) + .1f) - .5f;
            float foot = AtFoot(at), dry = spent[spot] + .8f * foot;
            float shade = .62f * shades[spot] + .38f * large[spot];
            float thin = Within(large[spot] - .45f + .1f * pool - .9f * hair);
            float wash = Within(shade - Shadow - 1.1f * dry * (hair + .12f));
            float deep = Within(shade - .66f - .4f * dry + .15f * pool - .35f * hair);
            float fold = Within(shades[spot] - large[spot] - .3f);
            return (1 - .25f * foot) * (.05f + .14f * thin + wash * (.4f + .3f * pool - .3f * hair + .8f * deep) + 1.3f * fold);
        };
    }

    /// <summary>Returns 0 in the upper part of the image and 1 at its lower border, where rock gets paler and drier.</summary>
    float AtFoot(Vector2 at) => Noise.SmoothStep(.6f, 1, at.Y * SamplesPerPixelSide * width / samples.Length);

    static float Within(float border) => Noise.SmoothStep(-.004f, .004f, border);

    /// <summary>Returns how dry the brush is at each sample after it has crossed a shadow from the lit side, from 0 to 1.</summary>
    float[] ComputeDryness(float[] shades)
    {
        const int far = 160, enough = 60; // pixels: how far the shadow's ends are looked for, and the shortest shadow in which a brush runs quite dry
        var spent = new float[shades.Length];
        Parallel.For(0, shades.Length, i =>
        {
            if (samples[i] is null || shades[i] < Shadow) return;
            float come = Left(i, 1), length = come + Left(i, -1);
            spent[i] = come * come / length / Math.Max(length, enough);
        });
        return spent;

        int Left(int from, int step)
        {
            for (int gone = 1; gone < far; gone++)
            {
                // A way of 1 leads up to the right, towards the light.
                int index = from + step * (gone * SamplesPerPixelSide * 2 / 3 - gone * SamplesPerPixelSide * 3 / 4 * width);
                if (index < 0 || index >= samples.Length || samples[index] is null || shades[index] < Shadow) return gone;
            }
            return far;
        }
    }

    /// <summary>Blurs values, but not across edges in depth. <paramref name="half"/> is the radius in pixels.</summary>
    float[] Blur(float[] shades, int half) => Blur(Blur(shades, half, 1), half, width);

    float[] Blur(float[] shades, int half, int step)
    {
        var swept = new float[shades.Length];
        Parallel.For(0, shades.Length, i =>
        {
            if (samples[i] is not { } spot) return;
            float sum = 0, weight = 0;
            for (int offset = -2 * half; offset <= 2 * half; offset++)
            {
                int index = i + offset * SamplesPerPixelSide * step;
                if (index < 0 || index >= samples.Length || samples[index] is not { } other || Math.Abs(other.Depth - spot.Depth) > 1) continue;
                float counts = MathF.Exp(-2f * offset * offset / (half * half));
                sum += counts * shades[index];
                weight += counts;
            }
            swept[i] = sum / weight;
        });
        return swept;
    }

    static float Ink(float large, float shade, float hair, Vector2 at)
    {
        float pool = Noise.At(at.X * .01f, at.Y * .01f) - .5f;
        float wash = Noise.SmoothStep(-.03f, .03f, .7f * shade + .3f * large - .55f + .2f * pool - .75f * hair);
        return .05f + wash * (1.9f + .8f * pool + 1.2f * hair);
    }

    /// <summary>
    /// Returns the streak that a hair of the brush leaves at a sample: noise, averaged along the line of equal shade (a line integral
    /// convolution), so that hairs follow the form.
    /// </summary>
    float Hair(float[] shades, int index)
    {
        const int reach = 30, near = 4;
        float sum = 0;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            var position = new Vector2(index % width, index / width);
            var direction = new Vector2(-.2f, 1) * side;
            for (int i = 0; i < reach; i++)
            {
                int spot = (int)position.Y * width + (int)position.X, down = width * near;
                if (spot < down || spot >= shades.Length - down) break;
                var along = new Vector2(shades[spot + down] - shades[spot - down], shades[spot - near] - shades[spot + near]);
                direction = Vector2.Normalize(direction + 20 * along * (Vector2.Dot(along, direction) < 0 ? -1 : 1));
                position += direction * 2;
                sum += Noise.At(position.X * .14f, position.Y * .14f) - .5f;
            }
        }
        return 1.6f * sum / reach;
    }

    /// <summary>Returns strokes along all edges where the surface ends in front of the background or of something far behind it.</summary>
    IEnumerable<Vector3[]> Outlines(bool isHewn)
    {
        var left = Enumerable.Range(width + 1, samples.Length - 2 * width - 2).Where(IsSilhouette).ToHashSet();
        foreach (int start in left.ToArray())
        {
            if (!left.Remove(start)) continue;
            List<int> line = [start];
            Follow(line, left);
            line.Reverse();
            Follow(line, left);
            if (line.Count > 9 * Broad) yield return StrokeAlong(line, isHewn);
        }
    }

    /// <summary>Returns true if beside the sample there is nothing, or something far behind it.</summary>
    bool IsSilhouette(int i)
    {
        if (samples[i] is not { } spot) return false;
        foreach (int step in (ReadOnlySpan<int>)[-1, 1, -width, width])
        {
            float steep = samples[i - step] is { } before ? Math.Abs(before.Depth - spot.Depth) : 0;
            if (samples[i + step] is not { } next || spot.Depth - next.Depth > Math.Max(.1f, 4 * steep)) return true;
        }
        return false;
    }

    /// <summary>Extends a line from its end through neighbouring samples, and removes these from <paramref name="left"/>.</summary>
    void Follow(List<int> line, HashSet<int> left)
    {
        const int far = 3;
        for (int reach = 1; reach <= far; reach++)
            for (int i = 0; i < (2 * reach + 1) * (2 * reach + 1); i++)
            {
                int next = line[^1] + (i / (2 * reach + 1) - reach) * width + i % (2 * reach + 1) - reach;
                if (!left.Remove(next)) continue;
                line.Add(next);
                (reach, i) = (1, -1);
            }
    }

    /// <summary>
    /// Turns a line of samples into a stroke that is pressed harder here and there, and on the side away from the light. On rock only
    /// overhangs and cracks get ink.
    /// </summary>
    Vector3[] StrokeAlong(List<int> line, bool isHewn)
    {
        var stroke = new Vector3[line.Count / Broad + 1];
        for (int i = 0; i < stroke.Length; i++)
        {
            int at = i * (line.Count - 1) / (stroke.Length - 1), from = Math.Max(0, at - Broad), to = Math.Min(line.Count, at + Broad + 1);
            var middle = Vector2.Zero;
            for (int near = from; near < to; near++) middle += new Vector2(line[near] % width, line[near] / width) / (to - from);
            var spot = samples[line[at]]!.Value;
            float press = Noise.At(middle.X * .01f, middle.Y * .01f + 7), lit = Math.Clamp(spot.Brightness, 0, 1);
            bool isEnd = i == 0 || i == stroke.Length - 1;
            float half = isHewn ? 9 * Math.Max(0, press - .35f) * Math.Clamp(.6f - 1.5f * lit - .5f * spot.Normal.Y, 0, 1)
                : .6f + 8 * press * press * (1 - .6f * lit);
            stroke[i] = new(middle / SamplesPerPixelSide, isEnd ? .5f : half);
        }
        return stroke;
    }
}

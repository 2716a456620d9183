namespace Vorlane.Painter;

/// What is seen at one place of a sheet: how near it is, how much of the sky it sees, at best 1, and where its plane looks.
readonly record struct Spot(float Near, float Open, Vector3 Looks)
{
    public float Lit => Vector3.Dot(Looks, Carving.Light) - .35f * (1 - Open);
}

/// Cast of iron or clay, or hewn out of rock and worn since then.
enum Surface { Cast, Hewn }

/// Paints what somebody sees as if he had one large brush: a pale wash, a dark one on all that is turned from the light, whose hairs run dry
/// towards it, and a broken outline. What is smaller than the brush is left out.
/// spots: row by row. width: how many there are in each.
sealed class Brushwork(Spot?[] spots, int width)
{
    public const int Fine = 2; // how many spots there are to each side of a pixel
    const int Broad = 6; // half the brush, in pixels
    const float Shadow = .5f; // how far rock is turned from the light where it lies in the shade

    static readonly Brush Contour = new() { Ink = 2, Rim = 0, DryStart = .2f, Dry = .7f, Bristle = 3, Wobble = .2f };

    public void Paint(InkCanvas canvas, Surface surface)
    {
        var inkAt = surface == Surface.Cast ? OnCast() : OnRock();
        var laid = new (float Ink, float Part)[canvas.Width * canvas.Height];
        for (int i = 0; i < spots.Length; i++)
        {
            if (spots[i] is null) continue;
            int x = i % width / Fine, y = i / width / Fine;
            ref var pixel = ref laid[y * canvas.Width + x];
            pixel = (pixel.Ink + inkAt(i, new(x, y)) / (Fine * Fine), pixel.Part + 1f / (Fine * Fine));
        }
        for (int i = 0; i < laid.Length; i++)
            if (laid[i].Part > 0) canvas.Lay(i, laid[i].Ink, laid[i].Part);
        foreach (var line in Outlines(surface == Surface.Hewn)) canvas.Stroke(line, Contour with { Seed = line[0].X });
    }

    /// How far each spot is turned from the light.
    float[] Turned(float most) => [.. spots.Select(spot => spot is { } seen ? Math.Clamp(.85f - seen.Lit, 0, most) : 0)];

    Func<int, Vector2, float> OnCast()
    {
        float[] turned = Turned(1), shades = Swept(turned, Broad), large = Swept(turned, 5 * Broad);
        return (spot, at) => Ink(large[spot], shades[spot], Hair(shades, spot), at);
    }

    /// Each shadow is one pull of the side of a loaded brush. It begins where the form turns from the light, and there its border is sharp;
    /// on the way its hairs run dry one after the other. Black is only where hardly any light comes in, and in folds.
    Func<int, Vector2, float> OnRock()
    {
        float[] turned = Turned(1.2f), shades = Swept(turned, Broad / 2), large = Swept(turned, 4 * Broad), spent = Swept(Spent(shades), Broad / 2);
        float[] ways = Swept([.. spots.Select(static spot => spot is { } seen ? .9f * seen.Looks.X - .5f * seen.Looks.Y : 0)], 5 * Broad);
        return (spot, at) =>
        {
            float pool = Noise.Cloud(at.X * .012f, at.Y * .012f) - .5f;
            float hair = AxeCut.Hair(at * .75f, .3f * MathF.Round(ways[spot] * 2) + .1f) - .5f;
            float foot = AtFoot(at), dry = spent[spot] + .8f * foot;
            float shade = .62f * shades[spot] + .38f * large[spot];
            float thin = Within(large[spot] - .45f + .1f * pool - .9f * hair);
            float wash = Within(shade - Shadow - 1.1f * dry * (hair + .12f));
            float deep = Within(shade - .66f - .4f * dry + .15f * pool - .35f * hair);
            float fold = Within(shades[spot] - large[spot] - .3f);
            return (1 - .25f * foot) * (.05f + .14f * thin + wash * (.4f + .3f * pool - .3f * hair + .8f * deep) + 1.3f * fold);
        };
    }

    /// 1 at the lower border of the sheet, where all grows paler and drier.
    float AtFoot(Vector2 at) => Noise.SmoothStep(.6f, 1, at.Y * Fine * width / spots.Length);

    static float Within(float border) => Noise.SmoothStep(-.004f, .004f, border);

    /// How dry the brush is wherever it has come through a shadow from the side of the light, from 0 to 1.
    float[] Spent(float[] shades)
    {
        const int far = 160, enough = 60; // pixels: pulls that are shorter than these end before it is
        var spent = new float[shades.Length];
        Parallel.For(0, shades.Length, i =>
        {
            if (spots[i] is null || shades[i] < Shadow) return;
            float come = Left(i, 1), length = come + Left(i, -1);
            spent[i] = come * come / length / Math.Max(length, enough);
        });
        return spent;

        int Left(int from, int way)
        {
            for (int gone = 1; gone < far; gone++)
            {
                int at = from + way * (gone * Fine * 2 / 3 - gone * Fine * 3 / 4 * width); // up to the right, where light comes from
                if (at < 0 || at >= spots.Length || spots[at] is null || shades[at] < Shadow) return gone;
            }
            return far;
        }
    }

    /// The mean of what lies around, as far as it belongs together. half: how many pixels away something still counts.
    float[] Swept(float[] shades, int half) => Swept(Swept(shades, half, 1), half, width);

    float[] Swept(float[] shades, int half, int step)
    {
        var swept = new float[shades.Length];
        Parallel.For(0, shades.Length, i =>
        {
            if (spots[i] is not { } spot) return;
            float sum = 0, weight = 0;
            for (int way = -2 * half; way <= 2 * half; way++)
            {
                int at = i + way * Fine * step;
                if (at < 0 || at >= spots.Length || spots[at] is not { } other || Math.Abs(other.Near - spot.Near) > 1) continue;
                float counts = MathF.Exp(-2f * way * way / (half * half));
                sum += counts * shades[at];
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

    /// What a hair of the brush leaves there: it has followed the form, along which the light stays the same.
    float Hair(float[] shades, int at)
    {
        const int reach = 30, near = 4;
        float sum = 0;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            var place = new Vector2(at % width, at / width);
            var way = new Vector2(-.2f, 1) * side;
            for (int i = 0; i < reach; i++)
            {
                int spot = (int)place.Y * width + (int)place.X, down = width * near;
                if (spot < down || spot >= shades.Length - down) break;
                var along = new Vector2(shades[spot + down] - shades[spot - down], shades[spot - near] - shades[spot + near]);
                way = Vector2.Normalize(way + 20 * along * (Vector2.Dot(along, way) < 0 ? -1 : 1));
                place += way * 2;
                sum += Noise.At(place.X * .14f, place.Y * .14f) - .5f;
            }
        }
        return 1.6f * sum / reach;
    }

    /// Strokes along whatever ends before something that lies behind it.
    IEnumerable<Vector3[]> Outlines(bool isHewn)
    {
        var left = Enumerable.Range(width + 1, spots.Length - 2 * width - 2).Where(Ends).ToHashSet();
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

    /// Beside it is nothing, or something that lies far behind it.
    bool Ends(int i)
    {
        if (spots[i] is not { } spot) return false;
        foreach (int way in (ReadOnlySpan<int>)[-1, 1, -width, width])
        {
            float steep = spots[i - way] is { } before ? Math.Abs(before.Near - spot.Near) : 0;
            if (spots[i + way] is not { } next || spot.Near - next.Near > Math.Max(.1f, 4 * steep)) return true;
        }
        return false;
    }

    /// Goes on from the end of a line as long as another spot is near, and takes it away from those that are left.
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

    /// Pressed harder here and there, and away from the light. On rock it is only under what hangs over, and in cracks.
    Vector3[] StrokeAlong(List<int> line, bool isHewn)
    {
        var stroke = new Vector3[line.Count / Broad + 1];
        for (int i = 0; i < stroke.Length; i++)
        {
            int at = i * (line.Count - 1) / (stroke.Length - 1), from = Math.Max(0, at - Broad), to = Math.Min(line.Count, at + Broad + 1);
            var middle = Vector2.Zero;
            for (int near = from; near < to; near++) middle += new Vector2(line[near] % width, line[near] / width) / (to - from);
            var spot = spots[line[at]]!.Value;
            float press = Noise.At(middle.X * .01f, middle.Y * .01f + 7), lit = Math.Clamp(spot.Lit, 0, 1);
            bool isEnd = i == 0 || i == stroke.Length - 1;
            float half = isHewn ? 9 * Math.Max(0, press - .35f) * Math.Clamp(.6f - 1.5f * lit - .5f * spot.Looks.Y, 0, 1)
                : .6f + 8 * press * press * (1 - .6f * lit);
            stroke[i] = new(middle / Fine, isEnd ? .5f : half);
        }
        return stroke;
    }
}

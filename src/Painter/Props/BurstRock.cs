namespace Vorlane.Painter;

/// <summary>
/// Paints rock that has burst over fire: bright light where its plates have parted most, black borders round it, and veins of fire that
/// run dry.
/// </summary>
static class BurstRock
{
    const float Pixel = 100 / Buried.PixelsPerUnit;

    /// <summary>The upper and the lower border of the main crack.</summary>
    static readonly (float X, float Upper, float Lower)[] tear =
    [
        (-1000, 250, 250), (-840, 306, 292), (-740, 296, 268), (-640, 396, 290), (-520, 430, 300), (-400, 408, 268), (-290, 444, 330),
        (-215, 410, 372), (-120, 430, 408), (10, 412, 390), (90, 452, 396), (170, 500, 360), (290, 474, 316), (390, 490, 340), (470, 436, 376),
        (580, 424, 400), (690, 446, 424), (780, 418, 406), (1000, 436, 436),
    ];

    static readonly Dab[][] hairs =
    [
        [(-560, 416, 5), (-606, 452, 3), (-590, 506, 1)], [(-130, 430, 5), (-90, 470, 3), (-104, 520, 1)],
        [(640, 436, 5), (700, 478, 3), (800, 492, 1)],
        [(-330, 300, 6), (-280, 240, 4), (-300, 190, 3), (-250, 120, 1)], [(20, 396, 5), (-20, 340, 3), (0, 270, 1)],
        [(520, 404, 6), (580, 350, 4), (570, 300, 3), (660, 240, 1)],
    ];

    /// <summary>Paints the burst rock on a new canvas.</summary>
    public static WorldCanvas Burst()
    {
        var paper = Buried.Paper();
        var canvas = paper.Canvas;
        (canvas.Lacquer, canvas.Rust, canvas.Red) = (new(.62f, .12f, .03f), new(.97f, .4f, .06f), new(1, .8f, .3f));
        var fire = new Brush { Pigment = "rust", Ink = 3, Rim = 0, Wobble = .4f };
        foreach (var line in hairs)
            for (int i = 1; i < line.Length; i++) // separate pieces keep the corners sharp
                paper.Stroke(line.AsSpan(i - 1, 2), fire with { Pigment = i < 3 ? "rust" : "lacquer", Dry = .3f * i, Seed = i });
        for (int i = 0; i < canvas.Width * canvas.Height; i++)
            Paint(canvas, i, (i % canvas.Width + .5f) * Pixel - 1040, 540 - (i / canvas.Width + .5f) * Pixel);
        return paper;
    }

    static void Paint(InkCanvas canvas, int pixel, float x, float y)
    {
        float ends = Math.Min(1, (1000 - Math.Abs(x)) / 300);
        if (ends <= 0) return;
        var (below, above) = Inside(x, y);
        float wide = below + above, away = -Math.Min(below, above);
        float off = .9f * x + .42f * y, way = .42f * x - .9f * y; // along the hairs of the rock round it
        float hair = .5f * Noise.At(off * .03f, way * .006f) + .5f * Noise.At(off * .1f, way * .01f);
        float deep = away > 0 ? Crack(x, y, 11 - .25f * away, 0) - 5 * (hair - .3f)
            : Math.Min(Math.Min(.8f * below, 1.3f * above), Crack(x, y, 19, .25f) + 2 * Math.Max(0, 66 - wide));

        float reach = ends * hair * (above < 0 ? (10 + .7f * wide) * (.6f + 4 * hair) : 5 + .5f * wide); // width of the black border, which runs down
        float burnt = .45f + 2 * Noise.SmoothStep(-26, -2, deep + 40 * (hair - .5f));
        canvas.CoverPixel(pixel, burnt * Noise.SmoothStep(0, 5, reach - away), 0);

        float part = Noise.SmoothStep(0, 2.3f, deep), wet = .07f * deep + .9f * (Noise.At(x * .012f, y * .09f) - .5f);
        if (part > 0) canvas.CoverPixel(pixel, 3 * part, part, wet > .62f ? "red" : wet > .12f ? "rust" : "lacquer");
    }

    /// <summary>Returns how far a point lies below the upper border of the main crack, and how far above the lower one.</summary>
    static (float Below, float Above) Inside(float x, float y)
    {
        int next = Array.FindIndex(tear, corner => corner.X > x);
        var (from, to) = (tear[next - 1], tear[next]);
        float part = (x - from.X) / (to.X - from.X), rough = 12 * (Noise.At(x * .05f, y * .05f) - .5f);
        return (float.Lerp(from.Upper, to.Upper, part) + rough - y, y - float.Lerp(from.Lower, to.Lower, part) + rough);
    }

    /// <summary>
    /// Returns how deep inside a crack between two plates a point lies, negative on a plate. <paramref name="half"/> is half the width
    /// of most cracks; <paramref name="min"/> is the width of the narrowest, as a part of that.
    /// </summary>
    static float Crack(float x, float y, float half, float min)
    {
        const float broad = 140, high = 70; // size of a plate
        var at = new Vector2(x + 14 * (Noise.At(x * .03f, y * .03f) - .5f), y + 14 * (Noise.At(x * .03f + 50, y * .03f) - .5f));
        int column = (int)MathF.Floor(x / broad), row = (int)MathF.Floor(y / high);
        var own = Middle(0);
        for (int i = 1; i < 25; i++)
            if (Vector2.DistanceSquared(Middle(i), at) < Vector2.DistanceSquared(own, at)) own = Middle(i);
        float deep = float.MinValue, swells = .4f + 1.2f * Noise.At(x * .02f, y * .025f);
        for (int i = 0; i < 25; i++)
        {
            var other = Middle(i);
            if (other == own) continue;
            var between = (other + own) / 2;
            float open = Math.Max(min, 2.4f * Noise.At(MathF.Round(between.X), MathF.Round(between.Y)) - 1);
            deep = Math.Max(deep, half * open * swells - Vector2.Dot(between - at, Vector2.Normalize(other - own)));
        }
        return deep;

        Vector2 Middle(int i)
        {
            int right = column + i % 5 - 2, up = row + i / 5 - 2;
            return new((right + .1f + .8f * Noise.At(right * 7, up * 3)) * broad, (up + .1f + .8f * Noise.At(right * 5 + 40, up * 11)) * high);
        }
    }
}

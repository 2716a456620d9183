namespace Vorlane.Painter;

/// <summary>Paints white clouds: long, flat ones, and a thunderhead as high as a mountain.</summary>
static class CloudBanks
{
    static readonly Brush White = new() { Ink = 0, Cover = .62f, Rim = 0, Soft = .5f, DryStart = .35f, Dry = .8f, Bristle = 4, Wobble = .3f };
    static readonly Brush Billow = new() { Ink = .04f, Cover = 1, Rim = 0, Soft = .14f, Dry = .2f, Bristle = 7, Wobble = .12f };
    static readonly Brush Shade = new() { Ink = .3f, IsShadow = true, Rim = 0, Soft = 1, Dry = .5f, Bristle = 9, Wobble = .2f };

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All =
    [
        new("cloud-1", static () => Paint((-480, 60, 560, 10), (-250, 98, 730, 20), (-420, 136, 800, 26), (-60, 172, 520, 14), (-200, 214, 420, 7))),
        new("cloud-2", static () => Paint((-240, 70, 640, 12), (-490, 104, 860, 24), (-330, 142, 560, 12), (60, 160, 430, 8))),
        new("thunderhead", Thunderhead),
    ];

    /// <summary>Paints gaps that the wind has torn into the sky: the start, length and half the width of each.</summary>
    static WorldCanvas Paint(params (float X, float Y, float Length, float Half)[] gaps)
    {
        var canvas = new WorldCanvas(1000, 360, 40, 70);
        foreach (var (x, y, length, half) in gaps)
            canvas.Stroke([(x, y - 8, 1), (x + length * .25f, y, half * .8f), (x + length * .6f, y + 6, half), (x + length, y - 2, 1)],
                White with { Seed = x });
        return canvas;
    }

    /// <summary>
    /// A thunderhead as high as a mountain: bare paper, with a grey wash behind the billows in front. It has no border on the side away
    /// from the light.
    /// </summary>
    static WorldCanvas Thunderhead()
    {
        var canvas = new WorldCanvas(2600, 1300, 0, 48);
        var random = new RandomSource(11);
        foreach (var (x, y, half) in (ReadOnlySpan<(float, float, float)>)[(640, 1060, 150), (400, 960, 190), (850, 900, 190), (130, 800, 200),
            (560, 700, 330), (1000, 640, 220), (-140, 600, 210), (200, 440, 380), (800, 380, 380), (-430, 380, 230), (-200, 180, 330),
            (-720, 190, 210), (450, 60, 420), (-960, 40, 180), (960, 120, 240), (-560, 0, 300)])
        {
            canvas.Stroke([(x - half * .9f, y - half * .2f, half * .14f), (x - half * .7f, y + half * .4f, half * .32f),
                (x - half * .2f, y + half * .8f, half * .34f), (x + half * .25f, y + half * .8f, half * .1f)], Shade with { Seed = y });
            canvas.Stroke([(x - half * .4f, y - half * .4f, half * .8f), (x, y - half * .1f, half * .9f),
                (x + half * .4f, y - half * .5f, half * .9f)], Billow with { Soft = .4f, Seed = x });
            for (float angle = .1f; angle < 1.8f; angle += .4f) // many small billows along the lit border
            {
                float turn = angle + random.Range(-.15f, .15f), size = half * random.Range(.24f, .46f), away = half - size * .8f;
                float left = x + MathF.Cos(turn) * away, up = y + .8f * MathF.Sin(turn) * away;
                canvas.Stroke([(left - size * .5f, up - size * .3f, size * .6f), (left + size * .4f, up, size * .75f)], Billow with { Seed = left });
            }
        }
        return canvas;
    }
}

namespace Vorlane.Painter;

/// Clouds: long gaps between the strokes of a sky, where the wind has parted it, and a bank that rises into it.
static class CloudBanks
{
    static readonly Brush White = new() { Ink = 0, Cover = .62f, Rim = 0, Soft = .5f, DryStart = .35f, Dry = .8f, Bristle = 4, Wobble = .3f };
    static readonly Brush Billow = new() { Ink = .04f, Cover = 1, Rim = 0, Soft = .12f, Dry = .25f, Bristle = 7, Wobble = .07f };
    static readonly Load Shade = new(1.05f, .4f, .35f, Ink: .36f, Hair: 1.6f);

    public static readonly Painting[] All =
    [
        new("cloud-1", static () => Paint((-480, 60, 560, 10), (-250, 98, 730, 20), (-420, 136, 800, 26), (-60, 172, 520, 14), (-200, 214, 420, 7))),
        new("cloud-2", static () => Paint((-240, 70, 640, 12), (-490, 104, 860, 24), (-330, 142, 560, 12), (60, 160, 430, 8))),
        new("thunderhead", Thunderhead),
    ];

    /// From where, how long, and half how broad.
    static PropCanvas Paint(params (float X, float Y, float Length, float Half)[] gaps)
    {
        var canvas = new PropCanvas(1000, 360, 40, 70);
        foreach (var (x, y, length, half) in gaps)
            canvas.Stroke([(x, y - 8, 1), (x + length * .25f, y, half * .8f), (x + length * .6f, y + 6, half), (x + length, y - 2, 1)],
                White with { Seed = x });
        return canvas;
    }

    /// One that has risen from the land as high as a mountain. Each billow stands white before the shade of those behind it.
    static PropCanvas Thunderhead()
    {
        var canvas = new PropCanvas(2600, 1300, 0, 48);
        canvas.Stroke([(-700, 60, 160), (-100, 400, 260), (500, 700, 260), (800, 300, 360)], Billow); // no sky looks through
        foreach (var (x, y, half) in (ReadOnlySpan<(float, float, float)>)[(620, 1080, 130), (390, 1010, 190), (800, 960, 150), (160, 880, 150),
            (930, 800, 170), (560, 740, 330), (10, 690, 190), (-210, 560, 150), (1010, 540, 190), (250, 430, 360), (-420, 390, 210), (760, 300, 330),
            (-700, 230, 150), (-170, 220, 300), (-930, 80, 170), (430, 40, 300), (1040, 100, 240), (-560, 20, 270)])
        {
            canvas.Sweep([(x - half * .95f, y - half * .5f, half * .06f), (x - half * .62f, y + half * .4f, half * .42f),
                (x + half * .1f, y + half * .82f, half * .42f), (x + half * .85f, y + half * .4f, half * .15f)], Shade with { Seed = y });
            canvas.Stroke([(x - half * .5f, y - half * .35f, half * .55f), (x + half * .1f, y, half * .85f),
                (x + half * .6f, y - half * .45f, half * .5f)], Billow with { Seed = x });
        }
        return canvas;
    }
}

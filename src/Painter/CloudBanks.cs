namespace Vorlane.Painter;

/// Clouds: long gaps between the strokes of a sky, where the wind has parted it.
static class CloudBanks
{
    static readonly Brush White = new() { Ink = 0, Cover = .62f, Rim = 0, Soft = .5f, DryStart = .35f, Dry = .8f, Bristle = 4, Wobble = .3f };

    public static readonly Painting[] All =
    [
        new("cloud-1", static () => Paint((-480, 60, 560, 10), (-250, 98, 730, 20), (-420, 136, 800, 26), (-60, 172, 520, 14), (-200, 214, 420, 7))),
        new("cloud-2", static () => Paint((-240, 70, 640, 12), (-490, 104, 860, 24), (-330, 142, 560, 12), (60, 160, 430, 8))),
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
}

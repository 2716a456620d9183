namespace Vorlane.Painter;

/// Banks of cloud: a few pulls of a broad brush with white, until it runs dry, and a thin shade below some of them.
static class CloudBanks
{
    static readonly Brush White = new() { Ink = 0, Cover = 1, Rim = 0, Soft = .06f, DryStart = .1f, Dry = .95f, Bristle = 8, Wobble = .12f };
    static readonly Brush Shade = new() { Ink = .3f, Rim = 0, Soft = .3f, DryStart = .2f, Dry = .95f, Bristle = 6, Wobble = .2f };

    /// From the back to the front: where a pull begins, how high, how long it is (below 0 to the left), and half its breadth.
    public static readonly Painting[] All =
    [
        new("cloud-1", static () => Paint((-130, 262, 300, 28), (250, 214, -420, 38), (-330, 160, 560, 42), (380, 108, -480, 40), (-430, 66, 700, 42),
            (440, 14, -760, 40))),
        new("cloud-2", static () => Paint((60, 206, -330, 30), (-240, 158, 520, 38), (390, 106, -560, 40), (-430, 60, 640, 42), (450, 12, -620, 38))),
    ];

    static PropCanvas Paint(params (float X, float Y, float Length, float Half)[] pulls)
    {
        var canvas = new PropCanvas(1000, 360, 40, 70);
        foreach (var (x, y, length, half) in pulls)
        {
            canvas.Stroke([(x, y - half * .2f, half * .7f), (x + length * .12f, y, half), (x + length * .5f, y + half * .2f, half),
                (x + length, y - half * .1f, half * .6f)], White with { Seed = x });
            canvas.Stroke([(x + length * .03f, y - half * .4f, half * .1f), (x + length * .3f, y - half * .5f, half * .36f),
                (x + length * .9f, y - half * .3f, half * .2f)], Shade with { Seed = y });
        }
        return canvas;
    }
}

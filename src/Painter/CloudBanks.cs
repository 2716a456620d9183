namespace Vorlane.Painter;

/// Clouds: one or two sweeps of a broad brush with thin white, which was dry from the beginning.
static class CloudBanks
{
    static readonly Brush White = new() { Ink = 0, Cover = .6f, Rim = 0, Soft = .1f, DryStart = .5f, Dry = .9f, Bristle = 8, Wobble = .5f };

    public static readonly Painting[] All =
    [
        new("cloud-1", static () => Paint([(-440, 110, 44), (-250, 150, 62), (60, 176, 60), (490, 168, 34)],
            [(470, 62, 26), (250, 52, 36), (-60, 58, 34), (-300, 40, 14)])),
        new("cloud-2", static () => Paint([(450, 80, 40), (260, 112, 60), (-50, 136, 58), (-490, 124, 30)])),
    ];

    static PropCanvas Paint(params Dab[][] sweeps)
    {
        var canvas = new PropCanvas(1000, 360, 40, 70);
        foreach (var sweep in sweeps) canvas.Stroke(sweep, White with { Seed = sweep[0].X });
        return canvas;
    }
}

namespace Vorlane.Painter;

/// Clouds: one or two sweeps of a broad brush with thin white, which was dry from the beginning.
static class CloudBanks
{
    static readonly Brush White = new() { Ink = 0, Cover = .6f, Rim = 0, Soft = .4f, DryStart = .45f, Dry = .95f, Bristle = 6, Wobble = .1f };

    public static readonly Painting[] All =
    [
        new("cloud-1", static () => Paint([(-460, 96, 16), (-270, 148, 56), (60, 176, 60), (490, 168, 34)],
            [(490, 70, 8), (270, 52, 34), (-60, 58, 34), (-300, 40, 14)])),
        new("cloud-2", static () => Paint([(470, 70, 14), (280, 108, 56), (-50, 136, 58), (-490, 124, 30)])),
    ];

    static PropCanvas Paint(params Dab[][] sweeps)
    {
        var canvas = new PropCanvas(1000, 360, 40, 70);
        foreach (var sweep in sweeps) canvas.Stroke(sweep, White with { Seed = sweep[0].X });
        return canvas;
    }
}

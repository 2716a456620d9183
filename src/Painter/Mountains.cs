namespace Vorlane.Painter;

/// Mountains far away, each a rock with one long ridge.
static class Mountains
{
    static readonly Brush Stone = new() { Ink = .5f, InkEnd = .05f, Wobble = .01f };

    /// Where its top is, how far it reaches to the left and to the right, and whether it is a hill that rain has made round.
    readonly record struct Peak(float X, float Height, float Left, float Right, bool IsRound = false);

    public static readonly Painting[] All = // from the back to the front
    [
        new("mountain-1", static () => Paint(1, new(130, 204, 200, 330), new(-110, 308, 250, 330), new(-300, 150, 220, 210), new(290, 90, 200, 260))),
        new("mountain-2", static () => Paint(2, new(-300, 140, 240, 230), new(70, 300, 310, 270), new(-110, 160, 200, 220), new(290, 120, 190, 260))),
        new("mountain-3", static () => Paint(3,
            new(-140, 304, 130, 150, true), new(-430, 176, 100, 120, true), new(90, 150, 100, 110, true), new(350, 190, 100, 130, true))),
    ];

    static PropCanvas Paint(int seed, params Peak[] peaks)
    {
        var dice = new Dice((uint)seed * 311);
        var canvas = new PropCanvas(1140, 330, 0, 100);
        foreach (var peak in peaks)
        {
            (float X, float Y)[] outline = [(peak.X - peak.Left, -90), .. Slope(-peak.Left).Reverse(), (peak.X, peak.Height), .. Slope(peak.Right),
                (peak.X + peak.Right, -90)];
            var ridge = Slope(.3f * peak.Right).Prepend((peak.X, peak.Height));
            new Rock(canvas.Canvas, canvas.ToPixels(outline), canvas.ToPixels([.. ridge]), Stone with { Seed = peak.X }, 1.2f, 0).Paint();

            // From its top to its foot, with shoulders.
            (float X, float Y)[] Slope(float reach)
            {
                var line = new (float X, float Y)[5];
                for (int i = 0; i < line.Length; i++)
                {
                    float part = (i + 1f) / line.Length, down = MathF.Pow(part, peak.IsRound ? 1.8f : .85f);
                    line[i] = (peak.X + reach * (part + (part < 1 ? dice.Range(-.07f, .07f) : 0)), peak.Height * (1 - down));
                }
                return line;
            }
        }
        return canvas;
    }
}

namespace Vorlane.Painter;

/// Mountains far away. From the crest, and from the spurs that lead down from it, a broad brush is pulled down the slopes that turn from the light,
/// until it runs dry. The others stay paper.
static class Mountains
{
    static readonly Brush Paper = new() { Ink = .2f, InkEnd = .05f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .01f, Bristle = 5 };
    static readonly Brush Pull = new() { Ink = 1.5f, InkEnd = .5f, Rim = 0, Soft = .25f, Dry = 1, Bristle = 7, Wobble = .15f };
    static readonly Brush Line = new() { Ink = 2, Rim = 0, Soft = .2f, Dry = .2f, Wobble = .25f };

    /// From the left foot to the right one.
    public static readonly Painting[] All =
    [
        new("mountain-1", static () => Paint(1,
            (-560, 0), (-430, 70), (-350, 96), (-290, 160), (-230, 178), (-130, 296), (-100, 300), (-40, 246), (10, 236), (70, 190),
            (130, 204), (200, 140), (300, 110), (400, 50), (560, 0))),
        new("mountain-2", static () => Paint(2,
            (-560, 0), (-440, 60), (-380, 130), (-340, 140), (-270, 92), (-180, 110), (-90, 196), (-20, 214), (60, 290), (90, 286),
            (150, 210), (240, 170), (330, 80), (440, 60), (560, 0))),
        new("mountain-3", static () => Paint(3,
            (-560, 0), (-500, 30), (-455, 150), (-420, 176), (-380, 130), (-340, 44), (-270, 40), (-210, 210), (-160, 290), (-120, 300),
            (-70, 220), (-30, 90), (20, 60), (60, 130), (96, 150), (140, 90), (190, 30), (270, 36), (330, 170), (366, 190), (410, 120),
            (450, 30), (560, 0))),
    ];

    static PropCanvas Paint(int seed, params (float X, float Y)[] corners)
    {
        var dice = new Dice((uint)seed * 311);
        var canvas = new PropCanvas(1140, 330, 0, 100);
        Vector3[] crest = [.. Spline.Subdivide([.. corners.Select(static corner => new Vector3(corner.X, corner.Y, 0))], 7)];
        canvas.Fill([.. crest.Select(static at => (at.X, at.Y))], Paper, Vector2.UnitY);
        for (int i = 1; i < crest.Length - 1; i++)
        {
            float slope = (crest[i + 1].Y - crest[i - 1].Y) / (crest[i + 1].X - crest[i - 1].X), dark = Noise.SmoothStep(-.2f, .5f, slope);
            if (dice.Chance(.25f + .75f * dark)) Fall(crest[i].X, crest[i].Y, slope > 0 ? -.55f : .45f, .15f + .85f * dark, crest[i].Y);
            if (crest[i].Y > Math.Max(crest[i - 1].Y, crest[i + 1].Y)) Spur(crest[i].X, crest[i].Y);
        }
        canvas.Stroke([.. crest.Select(at => (at.X, at.Y, 2.6f * Noise.At(at.X * .02f, seed)))], Line);
        return canvas;

        float Height(float x) => crest.MinBy(at => Math.Abs(at.X - x)).Y;

        void Fall(float x, float y, float aside, float dark, float most)
        {
            float length = (.25f + .75f * dark) * most * dice.Range(.3f, .9f), half = dice.Range(4f, 10) * (.4f + .6f * dark);
            while (Height(x + aside * length * .5f) < y - length * .5f) aside *= .8f; // it stays on its slope
            canvas.Stroke([(x, y - 1, half * .3f), (x + aside * length * .25f, y - length * .3f, half),
                (x + aside * length * .7f, y - length * .7f, half), (x + aside * length, y - length, half * .6f)],
                Pull with { Ink = 1.5f * dark, Seed = x });
        }

        // Down towards us, and a little to the right.
        void Spur(float x, float y)
        {
            float foot = y * dice.Range(.3f, .5f), all = y - foot;
            for (float at = y; at > foot; at -= 9)
            {
                float part = (y - at) / all, wave = 26 * (Noise.At(at * .03f, x) - .5f);
                Fall(x + .3f * (y - at) + wave, at, -.6f, .75f - .5f * part, all * .6f);
            }
        }
    }
}

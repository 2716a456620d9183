namespace Vorlane.Painter;

/// Cast too large for any tower. It has sunk into the water aslant, and its mouth still stands open.
/// Places count across it, from its middle, and up from its rim.
static class GreatBell
{
    const float Round = .3f; // how far each ring round it bends upwards: we see it from below
    const float Flare = 70, Shoulder = 680; // where its rim ends, and its flanks
    const int Steps = 24; // along each ring

    static readonly Brush Bronze = new() { Ink = .05f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .02f, Bristle = 6 };
    static readonly Brush Shade = new() { Ink = 1.5f, Falls = true, Rim = 0, Soft = .03f, Wobble = .08f, Bristle = 9, FlatStart = true };
    static readonly Brush Belt = new() { Ink = 2.1f, Falls = true, Rim = 0, Wobble = .15f, Bristle = 4, Dry = .5f };

    public static PropCanvas Paint()
    {
        var paper = new PropCanvas(1300, 1260, 40, 46);
        var bell = new Aslant(paper, new(-150, 120), 22, 1.06f);
        PaintLoop(bell);
        bell.Fill([.. Ring(0, 0, 2)], Bronze with { Ink = 1.9f, Bristle = 9 });
        bell.Stroke([.. Ring(0, 1.04f, 1.96f).Select(static (at, i) => (at.X, at.Y + 9, 4 + 15 * MathF.Sin(i * MathF.PI / Steps)))], Bronze);
        bell.Fill([.. Ring(0, 0, 1).Select(static at => (at.X, at.Y - 4)), (-HalfAt(Flare), Flare), (-HalfAt(Shoulder), Shoulder), .. Dome(),
            (HalfAt(Shoulder), Shoulder), (HalfAt(Flare), Flare)], Bronze);
        PaintShade(bell, 50, 62, Shade);
        PaintShade(bell, 138, 44, Shade with { Dry = .62f, DryStart = .45f, Seed = 3 });
        foreach (var (up, half) in (ReadOnlySpan<(float, float)>)[(Flare, 10), (390, 6), (540, 6), (Shoulder, 9)])
            bell.Stroke([.. Ring(up, 0, 1).Select((at, i) => (at.X, at.Y, half * (1.3f - i / (float)Steps)))], Belt with { Seed = up });
        PaintStuds(bell, 465);
        return paper;
    }

    /// One pull along the flank that is turned from the light, so far inside its border.
    static void PaintShade(Aslant bell, float inside, float half, Brush brush) =>
        bell.Stroke([(HalfAt(Flare) - inside, 80 + inside * .25f, half), (HalfAt(300) - inside, 300, half),
            (HalfAt(Shoulder) - inside, Shoulder, half), (HalfAt(Shoulder) - inside - 90, Shoulder + 150, half * .6f)], brush);

    /// One row, which follows the belts. Each is in its own shade, and narrower towards the borders.
    static void PaintStuds(Aslant bell, float up)
    {
        for (int i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos((i + .5f) / 9 * MathF.PI);
            float x = HalfAt(up) * cos, y = up + Round * HalfAt(up) * sin, half = 22 * (.3f + .7f * sin);
            bell.Stroke([(x - 3, y - 9, half), (x - 3, y + 1, half)], Belt with { Dry = 0, Seed = i });
            bell.Stroke([(x + 2, y, half * .66f), (x + 2, y + 6, half * .66f)], Bronze with { Ink = i < 3 ? .5f : .05f });
        }
    }

    /// Straight flanks, and a rim that flares.
    static float HalfAt(float up) => 420 - .13f * up + 52 * MathF.Exp(-up / 46);

    /// A part of the line round it: from 0, at the right, over 1, at the left, to 2. The nearer half is above the other.
    static IEnumerable<(float X, float Y)> Ring(float up, float from, float to)
    {
        for (int i = 0; i <= Steps; i++)
        {
            var (sin, cos) = MathF.SinCos(float.Lerp(from, to, i / (float)Steps) * MathF.PI);
            yield return (HalfAt(up) * cos, up + Round * HalfAt(up) * sin);
        }
    }

    static IEnumerable<(float X, float Y)> Dome()
    {
        for (int i = 1; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos((1 - i / 12f) * MathF.PI);
            yield return (HalfAt(Shoulder) * cos, Shoulder + 210 * MathF.Pow(sin, .8f));
        }
    }

    /// To hang it by.
    static void PaintLoop(Aslant bell)
    {
        const float top = Shoulder + 190;
        bell.Stroke([(-100, top - 30, 46), (-100, top + 60, 36), (0, top + 124, 42), (100, top + 60, 36), (100, top - 30, 46)],
            Bronze with { Ink = 2.3f });
        bell.Stroke([(-20, top + 140, 3), (50, top + 128, 9), (112, top + 60, 7), (116, top, 2)], Bronze with { Dry = .4f });
    }
}

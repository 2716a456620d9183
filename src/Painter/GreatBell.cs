namespace Vorlane.Painter;

/// Bells of bronze, seen from below: one wet side, and what a dry brush rubbed over the other one. Places count across them, from their middle, and
/// up from their rim.
static class GreatBell
{
    const float Round = .3f; // how far each ring round it bends upwards: we see it from below
    const float Shoulder = 620; // where its flanks end
    const int Steps = 24; // along each ring

    static readonly Brush Bare = new() { Ink = .05f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .03f, Bristle = 6 };
    static readonly Brush Black = new() { Ink = 4.5f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .04f };

    /// Cast too large for any tower. It has sunk into the water aslant, and its mouth still stands open.
    public static PropCanvas Drowned()
    {
        var paper = new PropCanvas(1300, 1180, 120, 46);
        var bell = new Aslant(paper, new(-130, 170), 28, 1.04f);
        Paint(bell, 1);
        foreach (var (around, deep) in (ReadOnlySpan<(float, float)>)[(.34f, 52), (.22f, 24)]) Chip(bell, around, deep);
        return paper;
    }

    /// hair: how many times as thick those of the brush are.
    public static void Paint(Aslant bell, float hair)
    {
        PaintLoop(bell);
        bell.Fill([.. Ring(0, 0, 2)], Bare);
        bell.Fill([.. Ring(0, 0, 2).Select(static at => (at.X * .93f, at.Y * .9f - 8))], Black);
        bell.Fill([.. Ring(-12, 0, 1), .. Flank(-1), .. Dome(), .. Flank(1).Reverse()], Bare);
        Pull(bell, .86f, .27f, new(1.12f, .95f, .36f, Ink: 2.8f, Hair: hair));
        Pull(bell, .5f, .24f, new(.56f, .36f, -.16f, 2, Hair: hair));
        Pull(bell, .08f, .11f, new(.75f, .35f, .3f, 3, Hair: hair));
        foreach (var (up, half) in (ReadOnlySpan<(float, float)>)[(70, 17), (330, 10), (388, 8), (Shoulder - 20, 15)]) PaintBand(bell, up, half);
        bell.Stroke([.. Ring(-6, .04f, .98f).Select(static (at, i) => (at.X, at.Y, 4 + 9 * Noise.At(i * .3f, 2)))],
            Bare with { Dry = .6f, Bristle = 4 });
    }

    /// From its shoulder down to its rim. around: 0 is its right border, 1 its left one; so much of it is covered to either side.
    static void Pull(Aslant bell, float around, float half, Load load) =>
        bell.Sweep([.. Enumerable.Range(0, 9).Select(i =>
        {
            float up = (Shoulder + 150) * (1 - i / 8f);
            var (x, y) = At(up, around);
            return (x, y, 2 * half * HalfAt(up));
        })], load);

    /// It stands out: light lies on it, and its shade below it swells wherever the brush was pressed.
    static void PaintBand(Aslant bell, float up, float half)
    {
        bell.Stroke([.. Ring(up + half * 1.3f, .1f, .97f).Select((at, i) => (at.X, at.Y, half * Noise.At(i * .4f, up)))],
            Bare with { DryStart = .2f, Dry = .75f, Bristle = 4, Seed = up });
        bell.Sweep([.. Ring(up, 0, 1).Select((at, i) => (at.X, at.Y, half * (.35f + 1.3f * Noise.At(i * .25f, up + 5))))],
            new(.75f, 1, Seed: up, Ink: 3));
    }

    /// Something has broken out of its rim.
    static void Chip(Aslant bell, float around, float deep)
    {
        var (x, y) = At(0, around);
        bell.Fill([(x - deep * 1.5f, y - 34), (x - deep * 1.2f, y + deep * .1f), (x - deep * .4f, y + deep * .3f), (x - deep * .1f, y + deep * .8f),
            (x + deep * .5f, y + deep * .36f), (x + deep * 1.3f, y - 34)], Black);
    }

    /// Straight flanks, a round shoulder, and a rim that flares.
    static float HalfAt(float up) => (318 + 105 * MathF.Exp(-Math.Max(0, up) / 120) + 30 * MathF.Sin(Math.Clamp(up / Shoulder, 0, 1) * MathF.PI))
        * MathF.Sqrt(Math.Clamp(1 - MathF.Pow(Math.Max(0, up - Shoulder + 130) / 330, 2), 0, 1));

    static (float X, float Y) At(float up, float around)
    {
        var (sin, cos) = MathF.SinCos(around * MathF.PI);
        return (HalfAt(up) * cos, up + Round * HalfAt(up) * sin);
    }

    /// A part of the line round it: from 0, at the right, over 1, at the left, to 2. The nearer half is above the other.
    static IEnumerable<(float X, float Y)> Ring(float up, float from, float to)
    {
        for (int i = 0; i <= Steps; i++) yield return At(up, float.Lerp(from, to, i / (float)Steps));
    }

    static IEnumerable<(float X, float Y)> Flank(int side)
    {
        for (float up = 20; up < Shoulder; up += 20) yield return (side * HalfAt(up), up);
    }

    static IEnumerable<(float X, float Y)> Dome()
    {
        for (int i = 1; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos((1 - i / 12f) * MathF.PI);
            yield return (HalfAt(Shoulder) * cos, Shoulder + 190 * MathF.Pow(sin, .7f));
        }
    }

    /// To hang it by: the back of a dragon.
    static void PaintLoop(Aslant bell)
    {
        const float top = Shoulder + 160;
        bell.Stroke([(-120, top - 40, 40), (-118, top + 50, 42), (-40, top + 130, 44), (50, top + 124, 46), (112, top + 50, 40), (110, top - 40, 44)],
            Black);
        bell.Stroke([(-20, top + 146, 3), (50, top + 138, 9), (116, top + 70, 8), (124, top, 2)], Bare with { Dry = .6f, Bristle = 4 });
    }
}

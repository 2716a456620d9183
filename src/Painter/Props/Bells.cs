namespace Vorlane.Painter;

/// <summary>
/// Paints bronze bells, seen from below: pale, with one flank in the shade. The origin of all positions is the middle of the
/// bell's rim: x points to the right, y up.
/// </summary>
static class Bells
{
    const float Round = .3f; // how far horizontal rings bend upwards, since the bell is seen from below
    const float Flare = 70, Shoulder = 680; // heights at which the flared rim ends, and the flanks
    const int Steps = 24; // between the points of a ring

    static readonly Brush Bronze = new() { Ink = .05f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .02f, Bristle = 6 };

    /// <summary>
    /// Paints a bell that was too large for any tower, on a new canvas. It has sunk into the water at an angle, and its mouth is
    /// still open.
    /// </summary>
    public static WorldCanvas Drowned()
    {
        var paper = new WorldCanvas(1300, 1260, 40, 46);
        Paint(new(paper, new(-150, 120), 22, 1.06f), 1);
        return paper;
    }

    /// <summary>
    /// Paints a bell. The middle of its rim lies at the canvas's origin. <paramref name="bell"/>: the canvas, which can be tilted
    /// so that the bell leans. <paramref name="hair"/>: scales the thickness of the brush's hairs; 1 is normal.
    /// </summary>
    public static void Paint(TiltedCanvas bell, float hair)
    {
        PaintLoop(bell);
        bell.Fill([.. Ring(0, 0, 2)], Bronze);
        bell.Sweep([(480, -10, 190), (0, -10, 190), (-480, -10, 190)], new(1.4f, .7f, .25f, 5, Ink: 1.6f, Hair: hair)); // its mouth
        bell.Fill([.. Ring(0, 0, 1).Select(static at => (at.X, at.Y - 4)), (-HalfAt(Flare), Flare), (-HalfAt(Shoulder), Shoulder), .. Dome(),
            (HalfAt(Shoulder), Shoulder), (HalfAt(Flare), Flare)], Bronze);
        PaintShade(bell, .82f, .32f, new(1.05f, .7f, -.45f, Ink: 1.7f, Hair: hair));
        PaintShade(bell, .3f, .36f, new(.5f, .36f, -.25f, 3, Ink: 1, Hair: hair));
        PaintShade(bell, -.5f, .5f, new(.55f, .2f, .2f, 6, Ink: .35f, Hair: hair));
        foreach (var (up, half) in (ReadOnlySpan<(float, float)>)[(Flare, 14), (390, 8), (540, 8), (Shoulder, 13)])
            bell.Sweep([.. Ring(up, 0, 1).Select((at, i) => (at.X, at.Y, half * (.5f + Noise.At(i * .25f, up))))],
                new(1.25f, .7f, Seed: up, Ink: 1.9f, Hair: hair));
        PaintStuds(bell, 465);
    }

    /// <summary>
    /// Paints one pull from the bell's shoulder down to its rim. <paramref name="aside"/> goes from -1 at the left border to 1 at the
    /// right one; <paramref name="half"/> is half the pull's width.
    /// </summary>
    static void PaintShade(TiltedCanvas bell, float aside, float half, BrushLoad load)
    {
        bell.Sweep([At(Shoulder + 90, .7f), At(Shoulder, 1), At(300, 1), At(0, 1)], load);

        Dab At(float up, float narrow)
        {
            float broad = HalfAt(up);
            return (aside * narrow * broad, up + Round * broad * MathF.Sqrt(1 - aside * aside), half * narrow * broad);
        }
    }

    /// <summary>
    /// Paints a row of studs that follows the belts. Each is a shadow with a light on it; towards the borders they get narrower.
    /// </summary>
    static void PaintStuds(TiltedCanvas bell, float up)
    {
        for (int i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos((i + .5f) / 9 * MathF.PI);
            float x = HalfAt(up) * cos, y = up + Round * HalfAt(up) * sin, half = 22 * (.3f + .7f * sin);
            bell.Stroke([(x - 3, y - 9, half), (x - 3, y + 1, half)], Bronze with { Ink = 1.7f, Seed = i });
            bell.Stroke([(x + 3, y + 2, half * .66f), (x + 3, y + 7, half * .66f)], Bronze with { Ink = i < 3 ? .5f : .05f });
        }
    }

    /// <summary>Returns half the bell's width at a height: straight flanks, and a rim that flares.</summary>
    static float HalfAt(float up) => 420 - .13f * up + 52 * MathF.Exp(-up / 46);

    /// <summary>
    /// Returns points on a horizontal ring round the bell. 0 to 1 is the nearer half, from right to left, and 1 to 2 the farther one
    /// back. The nearer half is above the other.
    /// </summary>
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

    /// <summary>Paints the loop by which the bell hangs.</summary>
    static void PaintLoop(TiltedCanvas bell)
    {
        const float top = Shoulder + 190;
        Dab[] loop = [(-100, top - 30, 46), (-100, top + 60, 36), (0, top + 124, 42), (100, top + 60, 36), (100, top - 30, 46)];
        bell.Stroke(loop, Bronze);
        bell.Sweep(loop, new(1, .9f, -.45f, 4, Ink: 1.9f));
    }
}

namespace Vorlane.Painter;

/// <summary>
/// Paints one rock: shaded to the left of its ridge, pale to the right, and with its foot in mist. All lengths are in pixels.
/// <paramref name="corners"/>: the rock's outline. <paramref name="ridge"/>: the line between light and shade, from the top down.
/// <paramref name="broad"/>: the distance between folds of the rock. <paramref name="seed"/>: selects the random pattern; 0 or
/// more. <paramref name="lean"/>: how far the rock leans to the right, in radians.
/// </summary>
sealed class Cliff(InkCanvas canvas, Vector2[] corners, Vector2[] ridge, float broad, float seed, float lean = 0)
{
    /// <summary>How much ink the brush holds; 1 is normal. More makes the rock darker and leaves fewer dry hairs in the shade.</summary>
    public float Full { get; init; } = 1;

    /// <summary>If true, light and shade meet exactly on the ridge, as on carved stone. Otherwise that line is jagged.</summary>
    public bool IsCarved { get; init; }

    /// <summary>How much ink the brush loses in the shade beside the ridge, so that paper shows between its hairs: 0 is none, 1 all of it.</summary>
    public float Dry { get; init; }

    /// <summary>How strongly the rock's foot fades into mist, from 0 (not at all) to 1.</summary>
    public float Mist { get; init; } = 1;

    readonly float row = MathF.Floor(seed);
    readonly Vector2[] ridge = Upright(ridge, lean);
    readonly Vector2[] outline = RoughPolygon.Create(Upright(corners, lean), .35f * broad, .25f, .08f, new((uint)(seed * 31) + 7));

    /// <summary>Paints the rock, and covers what is behind it.</summary>
    public void Paint()
    {
        var upright = Matrix3x2.CreateRotation(-lean);
        for (int pixel = 0; pixel < canvas.Width * canvas.Height; pixel++)
        {
            var at = Vector2.Transform(new(pixel % canvas.Width + .5f, pixel / canvas.Width + .5f), upright);
            var (depth, outward) = InkCanvas.DepthInside(outline, at);
            if (depth <= -.5f) continue;
            float part = Math.Min(depth + .5f, 1), mist = Mist * Noise.SmoothStep(.3f, 1.05f, at.Y / canvas.Height);
            canvas.CoverPixel(pixel, Full * part * (1 - .7f * mist) * Math.Max(InkAt(at, depth, outward, mist), Line(at, depth, outward)), part);
        }
    }

    static Vector2[] Upright(Vector2[] line, float lean) =>
        [.. line.Select(point => Vector2.Transform(point, Matrix3x2.CreateRotation(-lean)))];

    /// <summary>
    /// Returns the ink at a point. <paramref name="depth"/> is its distance from the border, <paramref name="outward"/> the direction
    /// there, and <paramref name="mist"/> how much is lost in mist.
    /// </summary>
    float InkAt(Vector2 at, float depth, Vector2 outward, float mist)
    {
        float aside = at.X - RidgeAt(at.Y), away = Math.Abs(aside), gone = away / (away + depth); // 0 on the ridge, 1 at the border
        bool isLit = aside > 0;
        var (down, own) = PlaneAt(at, aside);
        float dry = AxeCut.Dryness(at, isLit ? .2f + .6f * own : -.05f - .35f * own, broad, seed);
        float pool = Noise.Cloud(at.X * .02f + seed, at.Y * .008f);
        float soft = .04f + .12f * Noise.SmoothStep(.5f, .75f, Noise.Cloud(at.X * .012f + 40, at.Y * .009f + seed)); // the paper was wet in places
        if (!isLit)
        {
            float left = .5f + .5f * Full - .7f * gone - .2f * down + .4f * own - .25f * mist - Dry * Noise.SmoothStep(0, .3f, gone);
            return .2f + .3f * pool + AxeCut.Ink(left, dry, soft);
        }

        float turned = Math.Max(0, Vector2.Dot(outward, AxeCut.AwayFromLight)) * Noise.SmoothStep(.5f * broad, 0, depth);
        float below = Math.Max(0, outward.Y) * Noise.SmoothStep(1.1f * broad, 0, depth);
        float overRidge = 1 - away / broad * (2.5f + 12 * own * own); // strokes from the shaded side end a little beyond the ridge
        float load = Math.Max(Math.Max(.5f * own - .9f * down + .4f * turned, 1.25f * below) - .1f, overRidge);
        float water = .7f * own - .25f + .8f * Noise.SmoothStep(.3f, 1, gone) - .3f * down - dry; // a second brush, with little but water
        return .03f + (.14f + .16f * pool) * AxeCut.SoftStep(water, soft) + .24f * AxeCut.SoftStep(water - .28f, soft) + AxeCut.Ink(load, dry, soft);
    }

    /// <summary>
    /// Returns where a point lies between the fold above it and the next one, from 0 to 1, and a random number for that plane.
    /// </summary>
    (float Down, float Own) PlaneAt(Vector2 at, float aside)
    {
        float side = aside > 0 ? 6 : 4, slope = aside > 0 ? .6f : 1.2f, frayed = .4f * (AxeCut.HairThreshold(at, aside > 0 ? .3f : -.3f) - .5f);
        float y = at.Y / broad + .5f * Jagged(aside * 1.4f, 3) - slope * Math.Abs(aside) / broad + frayed;
        float fold = MathF.Floor(y), border = Border(fold);
        if (y < border) border = Border(--fold);
        return ((y - border) / (Border(fold + 1) - border), Noise.At(fold, 100 * side + row));

        float Border(float i) => i + .7f * Noise.At(i, 50 * side + row);
    }

    /// <summary>Returns an offset from -.5 to .5 that changes in straight pieces, as rock breaks.</summary>
    float Jagged(float along, float side)
    {
        float at = along / broad, piece = MathF.Floor(at);
        return float.Lerp(Noise.At(piece, side * 20 + row), Noise.At(piece + 1, side * 20 + row), at - piece) - .5f;
    }

    /// <summary>Returns the x at which light and shade meet at this height.</summary>
    float RidgeAt(float y)
    {
        int next = 1;
        while (next < ridge.Length - 1 && ridge[next].Y < y) next++;
        var (from, to) = (ridge[next - 1], ridge[next]);
        float at = float.Lerp(from.X, to.X, Math.Clamp((y - from.Y) / (to.Y - from.Y), 0, 1));
        return IsCarved ? at : at - .3f * broad * Jagged(y * 1.7f, 1);
    }

    /// <summary>Returns the ink of the outline at a point. The line swells and vanishes again, and is thickest away from the light.</summary>
    float Line(Vector2 at, float depth, Vector2 outward)
    {
        float dark = Noise.SmoothStep(-.5f, .3f, Vector2.Dot(outward, AxeCut.AwayFromLight));
        float press = .7f * Noise.At(at.X * .011f, at.Y * .013f + seed) + .3f * Noise.At(at.X * .04f, at.Y * .04f + seed);
        float width = 16 * Math.Max(0, press - .44f + .08f * dark) + .8f * (Noise.At(at.X * .3f, at.Y * .3f) - .5f);
        return 1.7f * Noise.SmoothStep(width, width - 1.3f, depth) * Noise.SmoothStep(.5f, 1.5f, width);
    }
}

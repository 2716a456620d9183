namespace Vorlane.Painter;

/// A rock as it is cut with the side of a large brush. Its tip follows the ridge on which light and shade meet, and from there it is pulled over each
/// plane until its hairs only touch the grain of the paper. Folds leave the ridge to both sides; below each of them the pulls turn with the plane.
/// Paper stays bare where light falls, from the right, and no light comes from below. Mist lies at its foot.
/// ridge: from the top down. broad: from one fold to the next, in pixels. lean: a limb of rock hangs straight down while it is painted, and is turned
/// by these radians. seed: never below 0.
sealed class Cliff(InkCanvas canvas, Vector2[] corners, Vector2[] ridge, float broad, float seed, float lean = 0)
{
    /// The more ink is on the brush, the fewer of its hairs run dry in the shade.
    public float Full { get; init; } = 1;

    /// Somebody has cut the ridge: no piece has broken off it.
    public bool IsCarved { get; init; }

    /// How much sooner than on the ridge the brush runs dry in the shade, so that paper shows between its hairs.
    public float Dry { get; init; }

    /// How much of it is lost at its foot.
    public float Mist { get; init; } = 1;

    readonly float row = MathF.Floor(seed);
    readonly Vector2[] ridge = Upright(ridge, lean);
    readonly Vector2[] outline = Chipped.Outline(Upright(corners, lean), .35f * broad, .25f, .08f, new((uint)(seed * 31) + 7));

    public void Paint()
    {
        var upright = Matrix3x2.CreateRotation(-lean);
        for (int pixel = 0; pixel < canvas.Width * canvas.Height; pixel++)
        {
            var at = Vector2.Transform(new(pixel % canvas.Width + .5f, pixel / canvas.Width + .5f), upright);
            var (depth, outward) = InkCanvas.Depth(outline, at);
            if (depth <= -.5f) continue;
            float part = Math.Min(depth + .5f, 1), mist = Mist * Noise.SmoothStep(.3f, 1.05f, at.Y / canvas.Height);
            canvas.Lay(pixel, Full * part * (1 - .7f * mist) * Math.Max(InkAt(at, depth, outward, mist), Line(at, depth, outward)), part);
        }
    }

    static Vector2[] Upright(Vector2[] line, float lean) =>
        [.. line.Select(point => Vector2.Transform(point, Matrix3x2.CreateRotation(-lean)))];

    float InkAt(Vector2 at, float depth, Vector2 outward, float mist)
    {
        float aside = at.X - RidgeAt(at.Y), away = Math.Abs(aside), gone = away / (away + depth); // from the ridge to the border
        bool isLit = aside > 0;
        var (down, own) = PlaneAt(at, aside);
        float dry = AxeCut.Dryness(at, isLit ? .2f + .6f * own : -.05f - .35f * own, broad, seed);
        float pool = Noise.Cloud(at.X * .02f + seed, at.Y * .008f);
        float soft = .04f + .12f * Noise.SmoothStep(.5f, .75f, Noise.Cloud(at.X * .012f + 40, at.Y * .009f + seed)); // there the paper was wet
        if (!isLit)
        {
            float left = .5f + .5f * Full - .7f * gone - .2f * down + .4f * own - .25f * mist - Dry * Noise.SmoothStep(0, .3f, gone);
            return .2f + .3f * pool + AxeCut.Ink(left, dry, soft);
        }

        float turned = Math.Max(0, Vector2.Dot(outward, AxeCut.Shade)) * Noise.SmoothStep(.5f * broad, 0, depth);
        float below = Math.Max(0, outward.Y) * Noise.SmoothStep(1.1f * broad, 0, depth);
        float overRidge = 1 - away / broad * (2.5f + 12 * own * own); // a pull that began in the shade ends here
        float load = Math.Max(Math.Max(.5f * own - .9f * down + .4f * turned, 1.25f * below) - .1f, overRidge);
        float water = .7f * own - .25f + .8f * Noise.SmoothStep(.3f, 1, gone) - .3f * down - dry; // what the brush held after it was rinsed
        return .03f + (.14f + .16f * pool) * AxeCut.Leaves(water, soft) + .24f * AxeCut.Leaves(water - .28f, soft) + AxeCut.Ink(load, dry, soft);
    }

    /// How far down from a fold to the next one a place is, and a number of its own.
    (float Down, float Own) PlaneAt(Vector2 at, float aside)
    {
        float side = aside > 0 ? 6 : 4, slope = aside > 0 ? .6f : 1.2f, frayed = .4f * (AxeCut.Hair(at, aside > 0 ? .3f : -.3f) - .5f);
        float y = at.Y / broad + .5f * Jagged(aside * 1.4f, 3) - slope * Math.Abs(aside) / broad + frayed;
        float fold = MathF.Floor(y), border = Border(fold);
        if (y < border) border = Border(--fold);
        return ((y - border) / (Border(fold + 1) - border), Noise.At(fold, 100 * side + row));

        float Border(float i) => i + .7f * Noise.At(i, 50 * side + row);
    }

    /// -.5 to .5: rock breaks in straight pieces.
    float Jagged(float along, float side)
    {
        float at = along / broad, piece = MathF.Floor(at);
        return float.Lerp(Noise.At(piece, side * 20 + row), Noise.At(piece + 1, side * 20 + row), at - piece) - .5f;
    }

    /// Where light and shade meet at this height.
    float RidgeAt(float y)
    {
        int next = 1;
        while (next < ridge.Length - 1 && ridge[next].Y < y) next++;
        var (from, to) = (ridge[next - 1], ridge[next]);
        float at = float.Lerp(from.X, to.X, Math.Clamp((y - from.Y) / (to.Y - from.Y), 0, 1));
        return IsCarved ? at : at - .3f * broad * Jagged(y * 1.7f, 1);
    }

    /// Along its border the tip of the brush swells, lifts and comes back, most of all away from the light.
    float Line(Vector2 at, float depth, Vector2 outward)
    {
        float dark = Noise.SmoothStep(-.5f, .3f, Vector2.Dot(outward, AxeCut.Shade));
        float press = .7f * Noise.At(at.X * .011f, at.Y * .013f + seed) + .3f * Noise.At(at.X * .04f, at.Y * .04f + seed);
        float width = 16 * Math.Max(0, press - .44f + .08f * dark) + .8f * (Noise.At(at.X * .3f, at.Y * .3f) - .5f);
        return 1.7f * Noise.SmoothStep(width, width - 1.3f, depth) * Noise.SmoothStep(.5f, 1.5f, width);
    }
}

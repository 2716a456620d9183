namespace Vorlane.Painter;

/// A plane of rock between corners, as a broad brush leaves it: a wash in its streaks, and wet ink along the border that turns from the light. Along
/// the other one goes a line that swells and thins, and where it is lifted there is a chip of bare paper.
/// Corners and reach are in units: x along the floor, y down from it.
/// Ink: of the wash. Reach: so far from its border the shade reaches; 0: there is none. Turn: from straight down to the right, as the brush was
/// pulled. Rough: how far its border strays. Grain: how much of the hairs is seen in the wash.
readonly record struct RockFace((float X, float Y)[] Corners, float Ink, float Reach, float Turn, float Rough, float Grain = 1)
{
    /// To a unit, for the hairs of the brush; and for those of the washes on layers, and on planes.
    const float Pixels = 32, Fine = .6f * Pixels, Broad = 15;

    /// It broke off in layers: dry strokes hang down over it, and it ends above a black crack.
    public bool Broken { get; init; }

    static readonly Vector2 Shade = Vector2.Normalize(new(-.8f, .6f)), Below = Vector2.Normalize(new(-.35f, .94f)); // the way that light goes

    /// again: after so many units the picture begins anew, to the side and down.
    public void Paint(InkCanvas canvas, float pixelsPerUnit, Vector2 again, Dice dice)
    {
        var outline = Chipped.Outline([.. Corners.Select(static corner => new Vector2(corner.X, corner.Y))], 1.1f, .25f, Rough, dice);
        var (low, high) = (outline.Aggregate(Vector2.Min), outline.Aggregate(Vector2.Max));
        float seed = dice.Range(0f, 50);
        for (int y = 0; y < canvas.Height; y++)
            for (int x = 0; x < canvas.Width; x++)
                for (int copy = 0; copy < 9; copy++)
                {
                    var at = new Vector2(x + .5f, y + .5f) / pixelsPerUnit + again * new Vector2(copy % 3 - 1, copy / 3 - 1);
                    if (Vector2.Clamp(at, low, high) != at) continue;
                    var hairs = new Vector2(AxeCut.Hair(at * Pixels, 1.2f), AxeCut.Hair(at * Pixels, 0));
                    if (!Broken) at += .07f * (hairs - new Vector2(.5f)); // they stray from the border
                    float part = Math.Min(InkCanvas.Depth(outline, at).Depth * pixelsPerUnit + .5f, 1);
                    if (part > 0) canvas.Lay(y * canvas.Width + x, InkAt(at, outline, seed) * part, part);
                }
    }

    float InkAt(Vector2 at, Vector2[] outline, float seed)
    {
        var pulled = at * (Broken ? Fine : Broad) + new Vector2(90 * seed, 0);
        float hair = AxeCut.Hair(pulled, Turn), wash = Ink * (1 + Grain * (1.1f * hair - .55f));
        if (Reach == 0) return wash;
        var shade = Broken ? Below : Shade;
        float lit = ToBorder(outline, at, -shade), low = ToBorder(outline, at, shade), load = .85f - .9f * low / Reach;
        float press = Noise.At(.5f * at.X + seed, .5f * at.Y);
        float line = 1.2f * Within(lit, .3f * (press - .42f)), bare = Within(lit, Chip(.3f * (at.X + at.Y) + seed));
        float dry = Grain * Noise.SmoothStep(.66f, .7f, hair + .12f * Noise.SmoothStep(1.5f, 0, lit) - .1f * Ink);
        float dark = Broken ? Math.Max(Weathered(at, load, seed), 1.7f * Cracks(at, low, seed)) : AxeCut.Ink(pulled, Turn, load);
        return wash * (1 - Math.Max(.7f * bare, .4f * dry)) + Math.Max(line, dark);
    }

    /// Long strokes that a brush left as it ran dry, in groups. load: what the brush has left here.
    float Weathered(Vector2 at, float load, float seed)
    {
        float across = at.X * MathF.Cos(Turn) - at.Y * MathF.Sin(Turn);
        load += 1.3f * Noise.At(.3f * across, seed + 9) - .75f;
        return AxeCut.Ink(load, 1.7f * AxeCut.Hair(at * Pixels + new Vector2(90 * seed, 0), Turn) - .35f, .03f);
    }

    /// The black one below it, and those that go through it from its top towards its foot. low: how far its lower border is.
    static float Cracks(Vector2 at, float low, float seed)
    {
        const float apart = 4.4f;
        float number = MathF.Floor(at.X / apart), leans = .25f * (Noise.At(number, seed + 8) - .5f);
        float x = (number + .25f + .5f * Noise.At(number, seed + 6)) * apart + leans * at.Y + .16f * MathF.Abs(1.1f * at.Y % 2 - 1);
        return Math.Max(Within(low, .03f + .15f * Noise.At(.7f * at.X, seed + 2)),
            Within(Math.Abs(at.X - x), .17f * Noise.At(.7f * at.Y, seed + number + 3) - .055f));
    }

    /// So deep is what has broken off a border, for one in three of its pieces. Each is deepest near its upper end.
    static float Chip(float along)
    {
        float number = MathF.Floor(along), part = along - number;
        return (1.4f * Noise.At(number, 3) - .8f) * Math.Min(part / .2f, (.8f - part) / .6f);
    }

    static float Within(float away, float thick) => thick > 0 ? Noise.SmoothStep(.02f, -.02f, away - thick) : 0;

    /// How far the nearest piece of the border is that is turned so.
    static float ToBorder(Vector2[] outline, Vector2 at, Vector2 turned)
    {
        float least = float.MaxValue;
        for (int i = 0; i < outline.Length; i++)
        {
            var (from, to) = (outline[i], outline[(i + 1) % outline.Length]);
            var along = to - from;
            if (Vector2.Dot(new Vector2(along.Y, -along.X), turned) < .3f * along.Length()) continue;
            float part = Math.Clamp(Vector2.Dot(at - from, along) / along.LengthSquared(), 0, 1);
            least = Math.Min(least, Vector2.Distance(at, from + along * part));
        }
        return least;
    }
}

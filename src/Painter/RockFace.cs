namespace Vorlane.Painter;

/// A plane of rock between corners: one tone, and the side of a loaded brush along the border that turns from the light, wet there and torn where it
/// runs out. A contour closes round it that swells and thins. Corners and reach are in units: x along the floor, y down from it.
/// Ink: of the tone. Reach: so far from its border the shade reaches; 0: it is nothing but its tone. Turn: from straight down to the right, as the
/// brush was pulled. Rough: how far its border strays.
readonly record struct RockFace((float X, float Y)[] Corners, float Ink, float Reach, float Turn, float Rough)
{
    /// To a unit, for the hairs of the brush.
    const float Pixels = 19;

    static readonly Vector2 Shade = Vector2.Normalize(new(-.8f, .6f)); // the way that light goes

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
                    float depth = InkCanvas.Depth(outline, at).Depth, part = Math.Min(depth * pixelsPerUnit + .5f, 1);
                    if (part > 0) canvas.Lay(y * canvas.Width + x, InkAt(at, depth, outline, seed) * part, part);
                }
    }

    float InkAt(Vector2 at, float depth, Vector2[] outline, float seed)
    {
        var pulled = at * Pixels + new Vector2(90 * seed, 0);
        float wash = Ink + .16f * (AxeCut.Hair(pulled, Turn) - .5f);
        if (Reach == 0) return wash;
        var along = Vector2.Transform(at, Matrix3x2.CreateRotation(Turn)); // down is along the pulls, of which no two are of one length
        float pull = .6f * (Noise.At(along.X + seed, .12f * along.Y) - .5f);
        return wash + AxeCut.Ink(pulled, Turn, 1.15f - 1.05f * ToBorder(outline, at, Shade) / Reach + pull) + Contour(at, depth, seed);
    }

    static float Contour(Vector2 at, float depth, float seed)
    {
        float press = Noise.At(.55f * at.X + seed, .55f * at.Y) - .5f, thick = .03f + .4f * Math.Max(0, press);
        return 1.3f * Noise.SmoothStep(-.015f, .015f, thick - depth) * Noise.SmoothStep(-.4f, -.3f, press);
    }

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

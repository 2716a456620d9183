namespace Vorlane.Painter;

/// A block of rock, cut with the side of a large brush. Its tip follows the edges that turn from the light, and from there it is pulled inwards until
/// its hairs run dry. One thin wash lies below that, as far as the ridge. Beyond it the paper is bare, with hardly an outline. Mist lies at its foot.
/// ridge: where light and shade meet, from the top down. Below a corner from which it steps back the rock is cracked.
/// broad: how far pulls reach, in pixels. lean: the block is painted upright and turned by so many radians; one that lies has its shade below.
sealed class Cliff(InkCanvas canvas, Vector2[] corners, Vector2[] ridge, float broad, float seed, float lean = 0)
{
    const float Wash = .35f, Bare = .08f;

    static readonly Vector2 Pull = Vector2.Normalize(new(.42f, 1));

    /// A line that the tip of the brush has followed. Load: what was on it. Reach: how far inwards that lasts.
    readonly record struct Cut(Vector2 From, Vector2 To, float Load, float Reach);

    readonly Dice dice = new((uint)(seed * 31) + 7);
    readonly Vector2[] ridge = [.. ridge.Select(point => Turned(point, -lean))];
    readonly List<Cut> cuts = [];
    Vector2[] outline = [];

    public void Paint()
    {
        outline = Chipped.Outline([.. corners.Select(corner => Turned(corner, -lean))], 1.4f * broad, .25f, .05f, dice);
        FollowOutline();
        FollowCracks();
        for (int pixel = 0; pixel < canvas.Width * canvas.Height; pixel++)
        {
            var (x, y) = (pixel % canvas.Width + .5f, pixel / canvas.Width + .5f);
            var at = Turned(new(x, y), -lean);
            var (depth, outward) = InkCanvas.Depth(outline, at + Stray(at));
            float part = Math.Min(depth + .5f, 1), mist = Noise.SmoothStep(.35f, 1.1f, y / canvas.Height);
            if (part > 0) canvas.Lay(pixel, part * (1 - .6f * mist) * (SmoothInk(at, mist) + (1 - mist) * Line(at, depth, outward)), part);
        }
    }

    void FollowOutline()
    {
        int turns = MathF.Sign(outline.Select((corner, i) => Cross(corner, outline[(i + 1) % outline.Length])).Sum());
        for (int i = 0; i < outline.Length; i++)
        {
            var (from, to) = (outline[i], outline[(i + 1) % outline.Length]);
            var inwards = turns * Vector2.Normalize(new(from.Y - to.Y, to.X - from.X));
            if (Vector2.Dot(inwards, Pull) > 0) Follow(from, to, Noise.SmoothStep(-.35f, .1f, inwards.X));
        }
    }

    void FollowCracks()
    {
        for (int i = 1; i < ridge.Length - 1; i++)
            if (ridge[i + 1].X < ridge[i].X) Follow(ridge[i], ridge[i] + broad * new Vector2(-8, dice.Range(1f, 5f)), 1.1f);
    }

    void Follow(Vector2 from, Vector2 to, float load) => cuts.Add(new(from, to, load * dice.Range(.8f, 1.3f), broad * dice.Range(1f, 3f)));

    /// Where planes meet their edges are sharp.
    float SmoothInk(Vector2 at, float mist)
    {
        const float off = .25f;
        return (InkAt(at + new Vector2(-off), mist) + InkAt(at + new Vector2(off, -off), mist) + InkAt(at + new Vector2(-off, off), mist)
            + InkAt(at + new Vector2(off), mist)) / 4;
    }

    float InkAt(Vector2 at, float mist)
    {
        var form = at + Stray(at);
        if (form.X > RidgeAt(form.Y)) return Bare;
        float across = Cross(at, Pull), hair = AxeCut.Hair(new(.8f * across, .3f * Vector2.Dot(at, Pull)), 0);
        float load = LoadAt(form) * (1 - .3f * mist) + .15f * (Noise.At(.8f * across / broad, seed) - .5f) - hair;
        float wash = Bare + Wash * (.85f + .3f * hair) * (1 - .7f * mist);
        return wash + .3f * Noise.SmoothStep(-.11f, -.05f, load) + 1.4f * Noise.SmoothStep(-.03f, .05f, load);
    }

    /// No hand draws a straight edge.
    static Vector2 Stray(Vector2 at)
    {
        const float far = 6, turn = .03f; // pixels, and how soon it turns back
        return far * new Vector2(Noise.At(at.X * turn, at.Y * turn) - .5f, Noise.At(at.X * turn, at.Y * turn + 50) - .5f);
    }

    /// What is left on the brush that has come here, from the nearest line that it was put down on.
    float LoadAt(Vector2 at)
    {
        float nearest = float.MaxValue, load = 0;
        foreach (var cut in cuts)
        {
            var (along, offset) = (cut.To - cut.From, at - cut.From);
            float across = Cross(along, Pull), part = Cross(offset, Pull) / across, gone = Vector2.Dot(offset - along * part, Pull);
            if (part < 0 || part > 1 || gone < 0 || gone > nearest) continue;
            nearest = gone;
            load = cut.Load * MathF.Exp(-gone * (Math.Abs(across) / along.Length() / cut.Reach + .06f / broad));
        }
        return load;
    }

    /// Towards the light the tip of the brush has touched the paper only here and there.
    float Line(Vector2 at, float depth, Vector2 outward)
    {
        float width = 9 * Math.Max(0, Noise.At(at.X * .03f, at.Y * .022f + seed) - .45f);
        return 1.2f * Noise.SmoothStep(0, .5f, outward.X) * Noise.SmoothStep(width, width - 1, depth);
    }

    float RidgeAt(float y)
    {
        int next = 1;
        while (next < ridge.Length - 1 && ridge[next].Y < y) next++;
        var (from, to) = (ridge[next - 1], ridge[next]);
        return float.Lerp(from.X, to.X, Math.Clamp((y - from.Y) / (to.Y - from.Y), 0, 1));
    }

    static Vector2 Turned(Vector2 at, float angle) => Vector2.Transform(at, Matrix3x2.CreateRotation(angle));

    static float Cross(Vector2 one, Vector2 other) => one.X * other.Y - one.Y * other.X;
}

namespace Vorlane.Painter;

/// Stone in courses, as a master tells it: one wash goes over all of it. Some blocks have a pull of the side of the brush, wet where it was put down
/// below the course above, and torn where it runs out; joints are broken strokes, and elsewhere one has to guess them.
/// In units: x along the floor, y down from it. After a size it begins anew, to the side and down.
sealed class Courses
{
    /// Highs, wides: the least and the most of a block. Turn: from straight down to the right, as the brush was pulled over blocks, and over all of
    /// them. Spent: how much of its ink a block takes on the way to its right border, and each unit down. Rough: how far borders stray.
    /// Lean: of all that is upright.
    public readonly record struct Cut(Vector2 Highs, Vector2 Wides, Vector2 Turn, Vector2 Spent, float Rough, float Lean = 0);

    /// Load: what was on the brush when it came to this one.
    record struct Block(float Left, float Wide, float Load, float Tone, float Seed);

    record struct Course(float Top, float High, Block[] Blocks);

    /// To a unit, for the hairs of the brush.
    const float Pixels = 32;

    readonly Vector2 size;
    readonly Cut cut;
    readonly Course[] courses;

    public Courses(Vector2 size, Cut cut, uint seed)
    {
        (this.size, this.cut) = (size, cut);
        var dice = new Dice(seed);
        courses = [.. Parts(size.Y, cut.Highs, dice).Select(part => new Course(part.From, part.Long, Lay(dice)))];
    }

    Block[] Lay(Dice dice)
    {
        float first = dice.Range(0, cut.Wides.X);
        return [.. Parts(size.X, cut.Wides, dice).Select(part =>
            new Block(first + part.From, part.Long, dice.Range(-.4f, 1.5f), dice.Range(-.1f, .12f), dice.Range(0f, 50)))];
    }

    static List<(float From, float Long)> Parts(float length, Vector2 longs, Dice dice)
    {
        var parts = new List<(float, float)>();
        float part;
        for (float from = 0; from < length - .1f; from += part)
        {
            part = dice.Range(longs.X, longs.Y);
            if (from + part > length - longs.X) part = length - from;
            parts.Add((from, part));
        }
        return parts;
    }

    public void Paint(InkCanvas canvas, float pixelsPerUnit) => Parallel.For(0, canvas.Height, y =>
    {
        for (int x = 0; x < canvas.Width; x++) canvas.Lay(y * canvas.Width + x, InkAt(new Vector2(x + .5f, y + .5f) / pixelsPerUnit), 1);
    });

    float InkAt(Vector2 at)
    {
        int row = Array.FindLastIndex(courses, course => at.Y > TopOf(course, at.X));
        if (row < 0) row = courses.Length - 1; // of the copy above
        var (course, next) = (courses[row], courses[(row + 1) % courses.Length]);
        float below = Wrapped(at.Y - TopOf(course, at.X), size.Y), above = Wrapped(TopOf(next, at.X) - at.Y, size.Y), x = at.X - cut.Lean * below;

        int number = Math.Max(Array.FindIndex(course.Blocks, block => Wrapped(x - LeftOf(block, below), size.X) < block.Wide + cut.Rough), 0);
        var (block, after) = (course.Blocks[number], course.Blocks[(number + 1) % course.Blocks.Length]);
        float left = Wrapped(x - LeftOf(block, below), size.X), right = Wrapped(LeftOf(after, below) - x, size.X);
        float joints = Math.Max(Math.Max(Level(below, at.X, course), Level(above, at.X, next)), Upright(left, below / course.High, block.Seed));
        return Wash(at) + block.Tone + Pull(block, new(left, below), right) + Bleeding(after, below, right) + joints;
    }

    static float Wrapped(float distance, float size) => distance < 0 ? distance + size : distance % size;

    float LeftOf(Block block, float below) =>
        block.Left + cut.Rough * (below * (Noise.At(block.Seed, 3) - .5f) + .6f * Jagged(2.1f * below, block.Seed));

    /// The upper border of a course: it has settled, and was hewn in straight pieces.
    float TopOf(Course course, float x)
    {
        const float pieces = 44;
        float part = x / size.X * pieces, piece = MathF.Floor(part), own = course.Top + 60;
        float chips = float.Lerp(Noise.At(piece % pieces, own), Noise.At((piece + 1) % pieces, own), part - piece) - .5f;
        return course.Top + 1.2f * cut.Rough + cut.Rough * (.35f * MathF.Sin(MathF.Tau * (2 * x / size.X + .3f * own)) + chips);
    }

    static float Jagged(float along, float own)
    {
        float piece = MathF.Floor(along);
        return float.Lerp(Noise.At(piece, own), Noise.At(piece + 1, own), along - piece) - .5f;
    }

    /// It was laid on wet, with one broad pull after the other.
    float Wash(Vector2 at) => Looped(at, p =>
    {
        var pulled = Vector2.Transform(p, Matrix3x2.CreateRotation(cut.Turn.Y - MathF.PI / 2));
        float hair = AxeCut.Hair(p * Pixels * .45f, cut.Turn.Y), load = 1.5f * Noise.Cloud(pulled.X * .11f, pulled.Y * .42f + 5) - .15f;
        return .1f + .16f * AxeCut.Leaves(load + .12f - hair, .06f) + .2f * AxeCut.Leaves(load - .12f - hair, .1f) + .1f * hair;
    });

    /// The side of a loaded brush, from the upper left corner of a block. Its hairs run straight, whatever the border does.
    float Pull(Block block, Vector2 at, float right)
    {
        float uneven = Noise.Cloud(at.X * .5f + block.Seed, at.Y * .9f) - .5f;
        float load = block.Load - Vector2.Dot(cut.Spent, new(at.X / (at.X + right), at.Y)) + .6f * uneven;
        var straight = new Vector2(at.X + LeftOf(block, at.Y) - block.Left + cut.Lean * at.Y + 5 * block.Seed, at.Y);
        return AxeCut.Ink(straight * Pixels * .6f, cut.Turn.X + .6f * (Noise.At(block.Seed, 2) - .5f), load);
    }

    /// It was so wet there that it ran over the joint.
    static float Bleeding(Block next, float below, float away)
    {
        float wide = .7f * MathF.Max(0, next.Load - .55f - .4f * below) * (Jagged(1.9f * below, next.Seed + 3) + .5f);
        return 1.2f * Noise.SmoothStep(-.02f, .02f, wide - away) * Noise.SmoothStep(0, .04f, wide);
    }

    float Level(float away, float x, Course course) => away > .5f ? 0 : Looped(new(x, 0), p =>
        Joint(away, .7f * Noise.At(p.X * .23f, course.Top * 7) + .3f * Noise.At(p.X * 1.1f, course.Top * 7 + 9),
            AxeCut.Hair(new Vector2(p.X, away) * Pixels, 1.57f)));

    static float Upright(float away, float part, float seed) => away > .5f ? 0 :
        Joint(away, .5f * Noise.At(seed, 8) + .42f - .35f * part, AxeCut.Hair(new Vector2(away, part * 2 + seed) * Pixels, 0));

    /// Pressed here, and hardly touching there.
    static float Joint(float away, float press, float hair)
    {
        float thick = .3f * MathF.Max(0, press - .3f) * (1.5f - 1.6f * hair);
        return 1.3f * Noise.SmoothStep(-.015f, .015f, thick - away) * Noise.SmoothStep(.01f, .04f, thick);
    }

    /// Its last part passes into what lies before its first one, to the side and down.
    float Looped(Vector2 at, Func<Vector2, float> ink)
    {
        Vector2 part = new(Noise.SmoothStep(.93f, 1, at.X / size.X), Noise.SmoothStep(.85f, 1, at.Y / size.Y));
        return part.Y == 0 ? Aside(at) : float.Lerp(Aside(at), Aside(at - new Vector2(0, size.Y)), part.Y);

        float Aside(Vector2 at) => part.X == 0 ? ink(at) : float.Lerp(ink(at), ink(at - new Vector2(size.X, 0)), part.X);
    }
}

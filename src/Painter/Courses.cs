namespace Vorlane.Painter;

/// Stone in courses, a few huge blocks among smaller ones, with joints that swell and thin. One wash went over many of them. On some the side of a
/// loaded brush was put down in the upper left corner, below the course above: it is wet there, and torn into single bristles where it runs out.
/// In units: x along the floor, y down from it. After a size it begins anew, to the side and down.
sealed class Courses
{
    /// Highs, wides: the least and the most of a block. Turn: from straight down to the right, as the brush was pulled. Spent: how much of its ink a
    /// block takes on the way to its right border, and each unit down. Rough: how far borders stray.
    public readonly record struct Cut(Vector2 Highs, Vector2 Wides, float Turn, Vector2 Spent, float Rough);

    /// Load: what was on the brush when it came to this one.
    record struct Block(float Left, float Wide, float Load, float Tone, float Seed);

    record struct Course(float Top, Block[] Blocks);

    /// To a unit, for the hairs of the brush.
    const float Pixels = 19;

    /// How wet the paper is: every shade ends sharply, bristle by bristle.
    const float Crisp = .02f;

    readonly Vector2 size;
    readonly Cut cut;
    readonly Course[] courses;

    public Courses(Vector2 size, Cut cut, uint seed)
    {
        (this.size, this.cut) = (size, cut);
        var dice = new Dice(seed);
        courses = [.. Parts(size.Y, cut.Highs, dice).Select(part => new Course(part.From, Lay(dice)))];
    }

    Block[] Lay(Dice dice)
    {
        float first = dice.Range(0, cut.Wides.X);
        return [.. Parts(size.X, cut.Wides, dice).Select(part =>
            new Block(first + part.From, part.Long, dice.Chance(.3f) ? dice.Range(.9f, 1.6f) : -.5f, dice.Range(0f, 1), dice.Range(0f, 50)))];
    }

    static List<(float From, float Long)> Parts(float length, Vector2 longs, Dice dice)
    {
        var parts = new List<(float, float)>();
        float part;
        for (float from = 0; from < length - .1f; from += part)
        {
            part = float.Lerp(longs.X, longs.Y, MathF.Pow(dice.Range(0f, 1), 1.6f)); // a few huge ones, and many small ones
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
        float below = Wrapped(at.Y - TopOf(course, at.X), size.Y), above = Wrapped(TopOf(next, at.X) - at.Y, size.Y);

        int number = 0;
        for (int i = 1; i < course.Blocks.Length; i++)
            if (FromLeft(course.Blocks[i]) < FromLeft(course.Blocks[number])) number = i;
        var (block, after) = (course.Blocks[number], course.Blocks[(number + 1) % course.Blocks.Length]);
        float left = FromLeft(block), right = Wrapped(-FromLeft(after), size.X);
        float level = Math.Max(Contour(below, Uneven(at.X, course.Top + 7, 23)), Contour(above, Uneven(at.X, next.Top + 7, 23)));
        float upright = Math.Max(Contour(left, Jagged(.9f * below, block.Seed + 5)), Contour(right, Jagged(.9f * below, after.Seed + 5)));
        float strays = AxeCut.Ink(Strays(), AxeCut.Bristle(at * Pixels, cut.Turn), Crisp);
        return Math.Max(FaceOf(block, new(left, below), new(right, above), Wash(at)), strays) + Math.Max(level, upright);

        // What is left here of the pulls over the stones to both sides: none of them begins or ends along a ruler.
        float Strays()
        {
            var before = course.Blocks[(number + course.Blocks.Length - 1) % course.Blocks.Length];
            float spent = Vector2.Dot(cut.Spent, new(.5f + 1.3f * before.Tone, below));
            return Math.Max(before.Load + .3f - spent - .7f * left, after.Load - .65f - .5f * right);
        }

        float FromLeft(Block block) => Wrapped(at.X - LeftOf(block, below), size.X);
    }

    /// From 0 to 1: one wash went over many blocks.
    float Wash(Vector2 at)
    {
        var (x, y) = (MathF.Tau * at.X / size.X, MathF.Tau * at.Y / size.Y);
        return .5f + .22f * MathF.Sin(3 * x + y + .8f * MathF.Sin(2 * x)) + .16f * MathF.Sin(5 * x - y + 2)
            + .12f * MathF.Sin(9 * x + 2 * y + MathF.Sin(4 * x));
    }

    static float Wrapped(float distance, float size) => distance < 0 ? distance + size : distance % size;

    float LeftOf(Block block, float below) =>
        block.Left + cut.Rough * (below * (Noise.At(block.Seed, 3) - .5f) + .6f * Jagged(2.1f * below, block.Seed));

    /// The upper border of a course: it has settled, and was hewn in straight pieces.
    float TopOf(Course course, float x) => course.Top + cut.Rough * (1.2f + .35f * MathF.Sin(MathF.Tau * (2 * x / size.X + .3f * course.Top))
        + Uneven(x, course.Top + 60, MathF.Round(9 / cut.Rough)));

    /// -.5 to .5, in straight pieces from one end to the other. pieces: how many.
    float Uneven(float x, float own, float pieces)
    {
        float part = Wrapped(x, size.X) / size.X * pieces, piece = MathF.Floor(part);
        return float.Lerp(Noise.At(piece % pieces, own), Noise.At((piece + 1) % pieces, own), part - piece) - .5f;
    }

    static float Jagged(float along, float own)
    {
        float piece = MathF.Floor(along);
        return float.Lerp(Noise.At(piece, own), Noise.At(piece + 1, own), along - piece) - .5f;
    }

    /// One pull lies beside the other, and no two are of one length. They run straight, whatever the border does.
    /// at: how far this is from the left border and from the upper one. rest: ... and from the other two.
    float FaceOf(Block block, Vector2 at, Vector2 rest, float wash)
    {
        float own = Noise.At(block.Seed, 2) - .5f, turn = cut.Turn + .4f * own;
        var straight = new Vector2(at.X + LeftOf(block, at.Y) - block.Left + 5 * block.Seed, at.Y);
        var pulled = Vector2.Transform(straight, Matrix3x2.CreateRotation(turn)); // down is along it
        float pull = .8f * (Noise.At(pulled.X, .12f * pulled.Y + block.Seed) - .5f);
        float uneven = .3f * (Noise.Cloud(at.X * .5f + block.Seed, at.Y * .9f) - .5f);
        float load = block.Load - Vector2.Dot(cut.Spent, new((.5f + 1.3f * block.Tone) * at.X / (at.X + rest.X), at.Y)) + pull + uneven;
        float dry = AxeCut.Bristle(straight * Pixels, turn), tone = .07f + .2f * block.Tone * block.Tone;
        tone += .35f * Ink(.75f - 1.1f * Math.Min(rest.Y, .7f * at.X) + pull + uneven); // it turns from the light
        foreach (float wet in (ReadOnlySpan<float>)[.2f, .45f, .62f]) tone += .14f * AxeCut.Leaves(wash + .2f * (.5f - dry) - wet, Crisp);
        return tone + Ink(load);

        float Ink(float left) => AxeCut.Ink(left, dry, Crisp);
    }

    /// press: -.5 where the brush hardly touches the paper, .5 where it was pressed.
    static float Contour(float away, float press)
    {
        float thick = .035f + .45f * MathF.Max(0, press - .04f) - .3f * MathF.Max(0, -.3f - press);
        return 1.3f * Noise.SmoothStep(-.015f, .015f, thick - away) * Noise.SmoothStep(.005f, .025f, thick);
    }
}

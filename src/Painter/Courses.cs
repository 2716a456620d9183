namespace Vorlane.Painter;

/// Stones in courses, a few huge ones among smaller ones. Most are left to the paper; some turn from the light, and few are missing. Tone changes at
/// joints, and on the ridge down each stone, from where a dry brush was pulled.
/// In units: x along the floor, y down from it. After a size it begins anew, to the side and down.
sealed class Courses
{
    /// Tone: from 0 in full light to 1, where there is nothing but a gap.
    record struct Block(float Left, float Tone, float Seed);

    record struct Course(float Top, Block[] Blocks);

    /// To a unit, for the hairs of the brush.
    const float Pixels = 37;

    readonly Vector2 size;
    readonly float rough;
    readonly Course[] courses;

    /// highs, wides: the least and the most of a stone. rough: how far its borders stray.
    public Courses(Vector2 size, Vector2 highs, Vector2 wides, float rough, uint seed)
    {
        (this.size, this.rough) = (size, rough);
        var dice = new Dice(seed);
        courses = [.. Parts(size.Y, highs, dice).Select(part => new Course(part.From, Lay(wides, dice)))];
    }

    Block[] Lay(Vector2 wides, Dice dice)
    {
        float first = dice.Range(0, wides.X);
        return [.. Parts(size.X, wides, dice).Select(part => new Block(first + part.From, dice.Range(0f, 1), dice.Range(0f, 50)))];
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
        return Math.Max(FaceOf(block, new(left, below), new(right, above)), Math.Max(level, upright));

        float FromLeft(Block block) => Wrapped(at.X - LeftOf(block, below), size.X);
    }

    static float Wrapped(float distance, float size) => distance < 0 ? distance + size : distance % size;

    float LeftOf(Block block, float below) =>
        block.Left + rough * (below * (Noise.At(block.Seed, 3) - .5f) + .6f * Jagged(2.1f * below, block.Seed));

    /// The upper border of a course: it has settled, and was hewn in straight pieces.
    float TopOf(Course course, float x) => course.Top + rough * (1.2f + .35f * MathF.Sin(MathF.Tau * (2 * x / size.X + .3f * course.Top))
        + Uneven(x, course.Top + 60, MathF.Round(9 / rough)));

    /// -.5 to .5, in so many straight pieces from one end to the other.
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

    /// at: so far this is from the left border and from the upper one. rest: ... and from the other two.
    float FaceOf(Block block, Vector2 at, Vector2 rest)
    {
        const float lit = .66f, missing = .87f, most = 4; // no wall stands over a wider gap
        var size = at + rest;
        float own = Noise.At(block.Seed, 2), bent = Jagged(1.3f * at.Y, block.Seed);
        var pulled = new Vector2(at.X + LeftOf(block, at.Y) - block.Left + 5 * block.Seed, at.Y) * Pixels; // straight, whatever the border does
        float dry = AxeCut.Dry(pulled, .1f + .3f * own, block.Seed);
        if (block.Tone > missing && size.X < most) return Gap(at / size, rest.Y - .25f * Jagged(1.7f * at.X, block.Seed), dry);
        if (at.X + 1.4f * at.Y + .2f * bent < 1.1f * Noise.At(block.Seed, 6) - .6f) return 1.2f; // a corner broke off

        bool turned = block.Tone > lit;
        float ridge = (turned ? .55f * size.X * (.5f + own) : .9f * own) + .5f * bent - .25f * at.Y, away = (at.X - ridge) / size.Y;
        float shade = AxeCut.Ink(away < 0 ? .95f + .25f * away : .4f - .9f * away, dry, .03f);
        float groups = .8f * Noise.Cloud(pulled.X * .012f, pulled.Y * .014f + block.Seed);
        float rain = AxeCut.Leaves(groups + .05f - dry - .6f * at.Y / size.Y, .04f); // it ran down from the joint above
        return (turned ? .24f : .03f + .2f * block.Tone) + .14f * rain + .38f * shade;
    }

    /// A stone is missing: light falls only on the sill.
    static float Gap(Vector2 part, float above, float dry) =>
        above < .22f + .12f * part.X ? .02f : .75f + AxeCut.Ink(1.25f - .5f * (part.X + part.Y), dry, .03f);

    /// press: -.5 where the brush hardly touches the paper, .5 where it was pressed.
    static float Contour(float away, float press)
    {
        float thick = .04f + .28f * MathF.Max(0, press - .04f) - .3f * MathF.Max(0, -.3f - press);
        return 1.3f * Noise.SmoothStep(-.015f, .015f, thick - away) * Noise.SmoothStep(.005f, .025f, thick);
    }
}

namespace Vorlane.Painter;

/// <summary>Paints the open racks in which the names of all living people are kept. Mist shows through them.</summary>
static class Shelves
{
    const float Room = 172, Post = 15; // distance between boards; half the width of a post

    static readonly Brush Wood = new() { Ink = 1.9f, Cover = 1, Contour = -.5f,
        Soft = .04f, Wobble = .05f, FlatStart = true, FlatEnd = true, Bristle = 8 };
    static readonly Brush Leaves = new() { Ink = .05f, Cover = 1, Contour = 1.9f, ContourWidth = 2,
        Soft = .04f, Wobble = .04f, FlatStart = true, FlatEnd = true };
    static readonly Brush Cover = new() { Ink = 1.5f, Cover = 1, Soft = .05f, Wobble = .05f, FlatStart = true, FlatEnd = true };
    static readonly Brush Line = new() { Ink = 1.8f, Wobble = .15f };
    static readonly Brush Red = new() { Ink = 1.4f, Pigment = "red", Cover = 1, Wobble = .06f, Soft = .05f, FlatStart = true, FlatEnd = true };

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static IEnumerable<Painting> All =>
    [
        new("shelf", static () => WithLadder(Shelf(390, 1, "vvrssv", "sf vrv", "rvos v", "vssvrr", "v rrvsf"))),
        new("shelf-2", static () => Shelf(250, 2, "rvs", "vo v", "ssf ", "v rv")),
        new("shelf-3", static () => Shelf(330, 3, "vrsvv", "r vof", "ssvvr", "vf rv")),
    ];

    /// <summary>
    /// Paints a rack. <paramref name="half"/>: half its width. <paramref name="boards"/>: what lies on each board, from the
    /// lowest up, with a letter for each thing: v is a heap of books, s a row of standing ones, f a row that has fallen over, r a
    /// pile of rolls, o an open book that hangs down, and a space is a gap.
    /// </summary>
    static WorldCanvas Shelf(float half, int seed, params string[] boards)
    {
        var random = new RandomSource((uint)seed * 77);
        float high = boards.Length * Room + 30;
        var paper = new WorldCanvas(half * 2 + 260, high + 80, 20, 64);
        for (int i = 0; i < boards.Length; i++)
        {
            float y = 30 + i * Room, sags = random.Range(3f, 13);
            float Board(float x) => y - sags * (1 - x * x / half / half);
            var shade = new Brush { Ink = .6f, Soft = .9f, Seed = i }; // the shadow of the board above
            paper.Stroke([(60 - half, y + Room - 46, 40), (half - 60, y + Room - 42, 46)], shade);
            PutOn(paper, random, boards[i], half - Post, Board);
            paper.Stroke([(-half - 14, y - 9, 11), (0, Board(0) - 9, 8), (half + 14, y - 9, 10)], Wood with { Seed = i });
        }
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            paper.Stroke([(side * half, -14, Post + 2), (side * (half + 5), high * .4f, Post - 4), (side * (half - 2), high + 6, Post)],
                Wood with { Seed = side });
        paper.Stroke([(-half - 104, high + 46, 3), (-half - 20, high + 15, 14), (half * .2f, high + 7, 21),
            (half + 20, high + 17, 14), (half + 80, high + 36, 4)], Wood with { FlatStart = false, FlatEnd = false });
        return paper;
    }

    /// <summary>
    /// Paints the things on a board. <paramref name="half"/> is half the room between the posts. Some kinds take more of it than
    /// others, and each share is a little random.
    /// </summary>
    static void PutOn(WorldCanvas paper, RandomSource random, string things, float half, Func<float, float> board)
    {
        Span<float> shares = stackalloc float[things.Length];
        float all = 0;
        for (int i = 0; i < shares.Length; i++) all += shares[i] = random.Range(.75f, 1.25f) * (things[i] is 'o' ? .8f : things[i] is ' ' ? .6f : 1);
        float left = -half;
        for (int i = 0; i < shares.Length; i++)
        {
            float part = half * shares[i] / all, x = left + part, y = board(x);
            part -= 4;
            switch (things[i])
            {
                case 'v': Heap(paper, random, x, y, part); break;
                case 's': Stand(paper, random, x, y, part, 0); break;
                case 'f': Stand(paper, random, x, y, part, random.Range(44f, 66)); break;
                case 'r': Rolls(paper, random, x, y, part); break;
                case 'o': HangsOpen(paper, x, y, part); break;
            }
            left = x + part + 4;
        }
    }

    static void Heap(WorldCanvas paper, RandomSource random, float x, float y, float half)
    {
        float foot = y, top = y + random.Range(40f, 118);
        for (float thick; y < top; y += thick * 2)
        {
            thick = random.Range(10f, 15);
            float middle = x + random.Range(-9f, 9), part = half * random.Range(.78f, .98f), left = middle - part;
            paper.Stroke([(left, y + thick, thick), (middle + part, y + thick, thick)], Leaves with { Seed = y });
            paper.Stroke([(left, y + thick * 1.8f, 3), (middle + part, y + thick * 1.8f, 3)], Cover with { Seed = y });
            if (random.Chance(.4f)) paper.Stroke([(left, y + thick, thick), (left + part * .38f, y + thick, thick)], Cover with { Seed = y });
        }
        if (random.Chance(.3f)) paper.Stroke([(x + half * .3f, y - 8, 8), (x + half * .32f, Math.Max(foot + 8, y - 70), 8)], Red); // these are due
    }

    /// <summary>
    /// Paints a row of standing volumes. <paramref name="leans"/> is how far the last one has fallen over; those before it lean less.
    /// </summary>
    static void Stand(WorldCanvas paper, RandomSource random, float x, float y, float half, float leans)
    {
        const float thick = 12;
        int count = (int)(half / thick * (leans > 0 ? .7f : .95f));
        for (int i = 0; i < count; i++)
        {
            float foot = x - half + thick + i * 2 * thick, lean = leans * i / count, high = random.Range(104f, 130) - lean * .3f;
            var (back, label) = random.Chance(.4f) ? (Cover with { Contour = -.6f }, Leaves) : (Leaves, Cover);
            paper.Stroke([(foot, y, thick), (foot + lean, y + high, thick)], back with { Seed = foot });
            paper.Stroke([(foot + lean * .6f, y + high * .6f, 4.5f), (foot + lean * .86f, y + high * .86f, 4.5f)], label);
        }
    }

    static void Rolls(WorldCanvas paper, RandomSource random, float x, float y, float half)
    {
        float size = random.Range(12.5f, 16);
        int wide = Math.Max(3, (int)(half / size)), high = random.Range(2, Math.Min(wide, 4) + 1);
        for (int row = 0; row < high; row++)
            for (int i = 0; i < wide - row; i++)
            {
                float end = x + (i * 2 - (wide - row - 1)) * size + random.Range(-2f, 2), middle = y + size + row * size * 1.74f;
                paper.Stroke([(end - 2, middle, size), (end + 2, middle, size * .94f)],
                    Leaves with { Ink = random.Range(.05f, .5f), FlatStart = false, FlatEnd = false, Seed = end });
                paper.Stroke([(end - 1, middle, 5), (end + 2, middle + 1, 5)], Line with { Ink = 2.2f });
            }
    }

    /// <summary>Paints a volume that hangs open over the board below, with a column of names.</summary>
    static void HangsOpen(WorldCanvas paper, float x, float y, float half)
    {
        half = Math.Min(half, 50);
        paper.Stroke([(x, y + 24, half), (x, y - 118, half)], Leaves);
        for (float at = -half + 14; at < half - 6; at += 16)
            paper.Stroke([(x + at, y + 4, 2), (x + at + 1, y - 100 + at % 7 * 5, 2)], Line with { Dry = .6f, Seed = at });
        foreach (float end in (ReadOnlySpan<float>)[y + 28, y - 122]) paper.Stroke([(x - half - 12, end, 10), (x + half + 12, end, 10)], Cover);
    }

    static WorldCanvas WithLadder(WorldCanvas paper)
    {
        const float foot = 430, top = 190, high = 830, wide = 36;
        float At(float y) => float.Lerp(foot, top, y / high);
        for (float y = 60; y < high - 20; y += 66) paper.Stroke([(At(y) - wide, y, 5), (At(y) + wide, y + 3, 5)], Wood with { Seed = y });
        foreach (float side in (ReadOnlySpan<float>)[-wide, wide])
            paper.Stroke([(foot + side, -10, 9), (top + side * .8f, high, 7)], Wood with { Seed = side });
        return paper;
    }
}

namespace Vorlane;

/// <summary>Traces the outlines of the shapes in an image. isInside returns whether the pixel at x and y belongs to a shape.</summary>
readonly struct PixelOutline(int width, int height, Func<int, int, bool> isInside)
{
    bool Counts(int x, int y) => x >= 0 && y >= 0 && x < width && y < height && isInside(x, y);

    /// <summary>Returns closed outlines along the edges of pixels. Outlines of holes run the other way round, and their area is negative.</summary>
    public List<List<Vector2>> Trace()
    {
        var steps = Steps();
        var loops = new List<List<Vector2>>();
        foreach (var start in steps.Keys.ToArray())
            while (steps[start].Count > 0)
            {
                List<Vector2> loop = [];
                for (var at = start; steps[at].TryPop(out var next); at = next) loop.Add(new(at.X, at.Y));
                loops.Add(loop);
            }
        return loops;
    }

    // Maps corners of pixels to the next corners along the outline.
    Dictionary<(int X, int Y), Stack<(int X, int Y)>> Steps()
    {
        var steps = new Dictionary<(int X, int Y), Stack<(int X, int Y)>>();
        void Add((int, int) from, (int, int) to)
        {
            if (!steps.TryGetValue(from, out var ways)) steps[from] = ways = [];
            ways.Push(to);
        }
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                if (!isInside(x, y)) continue;
                if (!Counts(x, y - 1)) Add((x, y), (x + 1, y));
                if (!Counts(x + 1, y)) Add((x + 1, y), (x + 1, y + 1));
                if (!Counts(x, y + 1)) Add((x + 1, y + 1), (x, y + 1));
                if (!Counts(x - 1, y)) Add((x, y + 1), (x, y));
            }
        return steps;
    }

    /// <summary>Returns the area inside a closed outline in square pixels. Negative for the outline of a hole.</summary>
    public static float SignedArea(IReadOnlyList<Vector2> loop)
    {
        float sum = 0;
        for (int i = 0; i < loop.Count; i++)
        {
            var (a, b) = (loop[i], loop[(i + 1) % loop.Count]);
            sum += a.X * b.Y - a.Y * b.X;
        }
        return sum / 2;
    }

    /// <summary>Returns a closed outline with fewer corners, which deviates from the given one by at most distance pixels.</summary>
    public static Vector2[] Simplify(List<Vector2> loop, float distance)
    {
        int far = Farthest(loop, 0, loop.Count, static (point, from, _) => Vector2.Distance(point, from));
        List<Vector2> kept = [];
        Keep(loop, 0, far, distance, kept);
        Keep(loop, far, loop.Count, distance, kept);
        return [.. kept];
    }

    // Adds the first point, and all points before 'to' that are needed.
    static void Keep(List<Vector2> loop, int from, int to, float distance, List<Vector2> kept)
    {
        static float Off(Vector2 point, Vector2 a, Vector2 b) => MathUtil.point2LineSegmentDistance(point, a, b);
        int far = Farthest(loop, from, to, Off);
        if (far > from && Off(loop[far], loop[from], loop[to % loop.Count]) > distance)
        {
            Keep(loop, from, far, distance, kept);
            Keep(loop, far, to, distance, kept);
        }
        else kept.Add(loop[from]);
    }

    static int Farthest(List<Vector2> loop, int from, int to, Func<Vector2, Vector2, Vector2, float> measure)
    {
        int best = from;
        float max = 0;
        for (int i = from + 1; i < to; i++)
            if (measure(loop[i], loop[from], loop[to % loop.Count]) is var off && off > max) (best, max) = (i, off);
        return best;
    }

    /// <summary>
    /// Returns the outline with each corner moved by distance pixels towards the pixels of the shape, or away from them if
    /// distance is negative.
    /// </summary>
    public static Vector2[] Shrink(Vector2[] loop, float distance)
    {
        var moved = new Vector2[loop.Length];
        for (int i = 0; i < loop.Length; i++)
        {
            var along = Utils.Direction(loop[(i + loop.Length - 1) % loop.Length], loop[(i + 1) % loop.Length]);
            moved[i] = loop[i] + new Vector2(-along.Y, along.X) * distance;
        }
        return moved;
    }
}

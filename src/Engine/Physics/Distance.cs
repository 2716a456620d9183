namespace Vorlane.Engine;

/// Distance of two convex shapes, by the method of Gilbert, Johnson and Keerthi.
static class Distance
{
    const int MaxIterations = 20;

    public static bool Overlap(in ConvexShape a, in ConvexShape b, float margin = 0)
    {
        float reach = a.Radius + b.Radius + margin;
        return BetweenCores(a, b, out _, out _, reach, reach) <= reach;
    }

    /// Distance without the rounding; 0 where the unrounded shapes overlap.
    /// Who asks for less is answered sooner: only between near and far the distance is exact.
    public static float BetweenCores(
        in ConvexShape a, in ConvexShape b, out Vector2 onA, out Vector2 onB, float near = 1e-6f, float far = float.MaxValue)
    {
        var simplex = new Simplex(new(a.Corners[0], b.Corners[0]));
        for (int round = 0; round < MaxIterations; round++)
        {
            var nearest = simplex.Nearest;
            if (simplex.ContainsOrigin || nearest.LengthSquared() <= near * near) break;
            var next = new Vertex(a.Corners[a.FarthestCorner(-nearest)], b.Corners[b.FarthestCorner(nearest)]);
            // No corner lies nearer than this one along the way.
            float length = nearest.Length(), least = Vector2.Dot(nearest, next.Point) / length;
            if (least > far || length - least <= 1e-6f * length) break;
            simplex.Add(next);
        }
        simplex.PointsOnShapes(out onA, out onB);
        return simplex.ContainsOrigin ? 0 : simplex.Nearest.Length();
    }

    /// A corner of the difference shape "a minus b", which holds the origin when a and b overlap.
    readonly struct Vertex(Vector2 onA, Vector2 onB)
    {
        public readonly Vector2 OnA = onA, OnB = onB, Point = onA - onB;
    }

    /// A point or a side of the difference shape: the part found nearest to the origin so far.
    struct Simplex(Vertex start)
    {
        Vertex from = start, to = start;
        float fraction;

        public bool ContainsOrigin { get; private set; }
        public Vector2 Nearest { get; private set; } = start.Point;

        public readonly void PointsOnShapes(out Vector2 onA, out Vector2 onB)
        {
            onA = Vector2.Lerp(from.OnA, to.OnA, fraction);
            onB = Vector2.Lerp(from.OnB, to.OnB, fraction);
        }

        /// Of the triangle with a new corner, keeps the side that is nearest to the origin.
        public void Add(in Vertex corner)
        {
            ContainsOrigin = TriangleContainsOrigin(from.Point, to.Point, corner.Point);
            Vertex start = from, end = to;
            float best = float.MaxValue;
            KeepIfNearer(start, corner, ref best);
            KeepIfNearer(end, corner, ref best);
        }

        void KeepIfNearer(in Vertex a, in Vertex b, ref float best)
        {
            var side = b.Point - a.Point;
            float length = side.LengthSquared();
            float at = length == 0 ? 0 : Math.Clamp(-Vector2.Dot(a.Point, side) / length, 0, 1);
            var nearest = a.Point + side * at;
            float distance = nearest.LengthSquared();
            if (distance < best) (best, from, to, fraction, Nearest) = (distance, a, b, at, nearest);
        }

        static bool TriangleContainsOrigin(Vector2 a, Vector2 b, Vector2 c)
        {
            float ab = Vector2.Cross(a, b), bc = Vector2.Cross(b, c), ca = Vector2.Cross(c, a);
            return (ab > 0 && bc > 0 && ca > 0) || (ab < 0 && bc < 0 && ca < 0);
        }
    }
}

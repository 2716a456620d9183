namespace Vorlane.Engine;

/// <summary>Computes distances between convex shapes with the Gilbert-Johnson-Keerthi algorithm (GJK).</summary>
static class Distance
{
    const int MaxIterations = 20;

    /// <summary>Returns whether two shapes overlap, or are at most margin apart.</summary>
    public static bool Overlap(in ConvexShape a, in ConvexShape b, float margin = 0)
    {
        float reach = a.Radius + b.Radius + margin;
        return BetweenCores(a, b, out _, out _, reach, reach) <= reach;
    }

    /// <summary>
    /// Returns the distance between two shapes without their rounding radii, or 0 if they overlap. onA and onB: the nearest
    /// points; without meaning if the shapes overlap. Stops early once the distance is known to be below closeEnough or above
    /// farEnough. The distance and the points are then approximate.
    /// </summary>
    public static float BetweenCores(
        in ConvexShape a, in ConvexShape b, out Vector2 onA, out Vector2 onB, float closeEnough = 1e-6f, float farEnough = float.MaxValue)
    {
        var simplex = new Simplex(new(a.Corners[0], b.Corners[0]));
        for (int round = 0; round < MaxIterations; round++)
        {
            var nearest = simplex.Nearest;
            if (simplex.ContainsOrigin || nearest.LengthSquared() <= closeEnough * closeEnough) break;
            var next = new Vertex(a.Corners[a.FarthestCorner(-nearest)], b.Corners[b.FarthestCorner(nearest)]);
            // No point of the difference a - b is nearer to the origin than this.
            float length = nearest.Length(), lowerBound = Vector2.Dot(nearest, next.Point) / length;
            if (lowerBound > farEnough || length - lowerBound <= 1e-6f * length) break;
            simplex.Add(next);
        }
        simplex.PointsOnShapes(out onA, out onB);
        return simplex.ContainsOrigin ? 0 : simplex.Nearest.Length();
    }

    /// <summary>A corner of each of the two shapes, and the difference between them.</summary>
    readonly struct Vertex(Vector2 onA, Vector2 onB)
    {
        /// <summary>OnA: the corner of shape a. OnB: the corner of shape b. Point: OnA - OnB.</summary>
        public readonly Vector2 OnA = onA, OnB = onB, Point = onA - onB;
    }

    /// <summary>The simplex of the algorithm: the corner or side of the Minkowski difference a - b that is nearest to the origin so far.</summary>
    struct Simplex(Vertex start)
    {
        Vertex from = start, to = start;
        float fraction;

        /// <summary>True once a triangle of corners has enclosed the origin, which means that the shapes overlap.</summary>
        public bool ContainsOrigin { get; private set; }

        /// <summary>The simplex's nearest point to the origin. In the end, its length is the distance between the shapes.</summary>
        public Vector2 Nearest { get; private set; } = start.Point;

        /// <summary>Returns the points on the two shapes that are nearest to each other.</summary>
        public readonly void PointsOnShapes(out Vector2 onA, out Vector2 onB)
        {
            onA = Vector2.Lerp(from.OnA, to.OnA, fraction);
            onB = Vector2.Lerp(from.OnB, to.OnB, fraction);
        }

        /// <summary>Adds a corner, and then keeps only the side that is nearest to the origin.</summary>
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
            float t = length == 0 ? 0 : Math.Clamp(-Vector2.Dot(a.Point, side) / length, 0, 1);
            var nearest = a.Point + side * t;
            float distance = nearest.LengthSquared();
            if (distance < best) (best, from, to, fraction, Nearest) = (distance, a, b, t, nearest);
        }

        static bool TriangleContainsOrigin(Vector2 a, Vector2 b, Vector2 c)
        {
            float ab = Vector2.Cross(a, b), bc = Vector2.Cross(b, c), ca = Vector2.Cross(c, a);
            return (ab > 0 && bc > 0 && ca > 0) || (ab < 0 && bc < 0 && ca < 0);
        }
    }
}

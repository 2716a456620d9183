namespace Vorlane.Engine;

/// Where two solid shapes touch: one or two points and the direction from a to b.
struct Manifold
{
    /// The gap is negative where the shapes sink into each other.
    public readonly record struct ContactPoint(Vector2 Point, float Gap);

    public Vector2 Normal;
    public int Count;
    public ContactPoint First, Second;

    /// The only touching point is a corner of a.
    public bool IsAtCorner;

    public static Manifold Between(in ConvexShape a, in ConvexShape b, float margin)
    {
        var manifold = new Manifold();
        float radii = a.Radius + b.Radius;
        float distance = Distance.BetweenCores(a, b, out var onA, out var onB, far: radii + margin);
        if (distance > radii + margin) return manifold;
        bool apart = distance > 1e-4f;
        manifold.Normal = apart ? (onB - onA) / distance : LeastOverlapNormal(a, b);
        if (a.Corners.Length > 1 && b.Corners.Length > 1) manifold.AddFacingSides(a, b, margin);
        if (manifold.Count > 0) return manifold;
        float gap = apart ? distance : Gap(a, b, manifold.Normal);
        manifold.Add(onA + manifold.Normal * a.Radius, gap - radii);
        manifold.IsAtCorner = a.Corners.Contains(onA);
        return manifold;
    }

    /// Where two sides face each other along some length, both ends of it carry the weight.
    void AddFacingSides(in ConvexShape a, in ConvexShape b, float margin)
    {
        var along = new Vector2(-Normal.Y, Normal.X);
        var (a1, a2) = Ordered(a.SideFacing(Normal), along);
        var (b1, b2) = Ordered(b.SideFacing(-Normal), along);
        float start = Math.Max(Vector2.Dot(a1, along), Vector2.Dot(b1, along));
        float end = Math.Min(Vector2.Dot(a2, along), Vector2.Dot(b2, along));
        if (end - start < .01f) return;
        foreach (float place in (ReadOnlySpan<float>)[start, end])
        {
            Vector2 onA = PointAt(a1, a2, along, place), onB = PointAt(b1, b2, along, place);
            float gap = Vector2.Dot(onB - onA, Normal) - a.Radius - b.Radius;
            if (gap <= margin) Add(onA + Normal * a.Radius, gap);
        }
    }

    void Add(Vector2 point, float gap)
    {
        if (Count++ == 0) First = new(point, gap);
        else Second = new(point, gap);
    }

    static (Vector2, Vector2) Ordered((Vector2 From, Vector2 To) side, Vector2 along) =>
        Vector2.Dot(side.From, along) <= Vector2.Dot(side.To, along) ? side : (side.To, side.From);

    static Vector2 PointAt(Vector2 from, Vector2 to, Vector2 along, float place)
    {
        float start = Vector2.Dot(from, along);
        return Vector2.Lerp(from, to, (place - start) / (Vector2.Dot(to, along) - start));
    }

    /// For shapes that overlap deeply: the side of either that needs the least push.
    static Vector2 LeastOverlapNormal(in ConvexShape a, in ConvexShape b)
    {
        var best = Vector2.UnitY;
        float bestGap = float.MinValue;
        TrySides(a, a, b, ref best, ref bestGap);
        TrySides(b, a, b, ref best, ref bestGap);
        return best;
    }

    static void TrySides(in ConvexShape owner, in ConvexShape a, in ConvexShape b, ref Vector2 best, ref float bestGap)
    {
        var corners = owner.Corners;
        for (int i = 0; i < corners.Length && corners.Length > 1; i++)
        {
            var side = corners[(i + 1) % corners.Length] - corners[i];
            if (side == Vector2.Zero) continue;
            var normal = Vector2.Normalize(new(side.Y, -side.X));
            // Either way round: of the two directions the one with less overlap leads out.
            Try(a, b, normal, ref best, ref bestGap);
            Try(a, b, -normal, ref best, ref bestGap);
        }
    }

    static void Try(in ConvexShape a, in ConvexShape b, Vector2 normal, ref Vector2 best, ref float bestGap)
    {
        float gap = Gap(a, b, normal);
        if (gap > bestGap) (best, bestGap) = (normal, gap);
    }

    /// Along a direction, negative where they overlap.
    static float Gap(in ConvexShape a, in ConvexShape b, Vector2 normal) =>
        Vector2.Dot(b.Corners[b.FarthestCorner(-normal)] - a.Corners[a.FarthestCorner(normal)], normal);
}

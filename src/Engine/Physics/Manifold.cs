namespace Vorlane.Engine;

/// <summary>The contact between two solid shapes: up to two points, and the normal from a to b.</summary>
struct Manifold
{
    /// <summary>A point of contact, on the surface of shape a. The gap is negative if the shapes overlap.</summary>
    public readonly record struct ContactPoint(Vector2 Point, float Gap);

    /// <summary>Direction from shape a to shape b, with length 1.</summary>
    public Vector2 Normal;

    /// <summary>Number of contact points, at most 2. 0 if the shapes don't touch.</summary>
    public int Count;

    /// <summary>The contact points. Count says how many of them are set.</summary>
    public ContactPoint First, Second;

    /// <summary>True if the only contact point is a corner of shape a.</summary>
    public bool IsAtCorner;

    /// <summary>Computes the contact of two shapes. margin: the greatest gap at which they still count as touching.</summary>
    public static Manifold Between(in ConvexShape a, in ConvexShape b, float margin)
    {
        var manifold = new Manifold();
        float radii = a.Radius + b.Radius;
        float distance = Distance.BetweenCores(a, b, out var onA, out var onB, farEnough: radii + margin);
        if (distance > radii + margin) return manifold;
        bool apart = distance > 1e-4f;
        manifold.Normal = apart ? (onB - onA) / distance : MinOverlapNormal(a, b);
        if (a.Corners.Length > 1 && b.Corners.Length > 1) manifold.AddFacingSides(a, b, margin);
        if (manifold.Count > 0) return manifold;
        float gap = apart ? distance : Gap(a, b, manifold.Normal);
        manifold.Add(onA + manifold.Normal * a.Radius, gap - radii);
        manifold.IsAtCorner = a.Corners.Contains(onA);
        return manifold;
    }

    // Where two sides face each other, both ends of the shared section become contact points.
    void AddFacingSides(in ConvexShape a, in ConvexShape b, float margin)
    {
        var tangent = new Vector2(-Normal.Y, Normal.X);
        var (a1, a2) = Ordered(a.SideFacing(Normal), tangent);
        var (b1, b2) = Ordered(b.SideFacing(-Normal), tangent);
        float start = Math.Max(Vector2.Dot(a1, tangent), Vector2.Dot(b1, tangent));
        float end = Math.Min(Vector2.Dot(a2, tangent), Vector2.Dot(b2, tangent));
        if (end - start < .01f) return;
        foreach (float position in (ReadOnlySpan<float>)[start, end])
        {
            Vector2 onA = PointAt(a1, a2, tangent, position), onB = PointAt(b1, b2, tangent, position);
            float gap = Vector2.Dot(onB - onA, Normal) - a.Radius - b.Radius;
            if (gap <= margin) Add(onA + Normal * a.Radius, gap);
        }
    }

    void Add(Vector2 point, float gap)
    {
        if (Count++ == 0) First = new(point, gap);
        else Second = new(point, gap);
    }

    static (Vector2, Vector2) Ordered((Vector2 From, Vector2 To) side, Vector2 tangent) =>
        Vector2.Dot(side.From, tangent) <= Vector2.Dot(side.To, tangent) ? side : (side.To, side.From);

    static Vector2 PointAt(Vector2 from, Vector2 to, Vector2 tangent, float position)
    {
        float start = Vector2.Dot(from, tangent);
        return Vector2.Lerp(from, to, (position - start) / (Vector2.Dot(to, tangent) - start));
    }

    /// <summary>Returns the direction in which two overlapping shapes need the shortest way to separate.</summary>
    static Vector2 MinOverlapNormal(in ConvexShape a, in ConvexShape b)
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
            // The corners may run either way round, so the normal may point inwards: the direction with less overlap is right.
            Try(a, b, normal, ref best, ref bestGap);
            Try(a, b, -normal, ref best, ref bestGap);
        }
    }

    static void Try(in ConvexShape a, in ConvexShape b, Vector2 normal, ref Vector2 best, ref float bestGap)
    {
        float gap = Gap(a, b, normal);
        if (gap > bestGap) (best, bestGap) = (normal, gap);
    }

    /// <summary>Returns the gap between the two shapes along a direction, without their radii. Negative if they overlap.</summary>
    static float Gap(in ConvexShape a, in ConvexShape b, Vector2 normal) =>
        Vector2.Dot(b.Corners[b.FarthestCorner(-normal)] - a.Corners[a.FarthestCorner(normal)], normal);
}

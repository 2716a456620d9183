namespace Vorlane.Engine;

// The part of PhysicsWorld that finds colliders by rays, lines and shapes, always at their present positions.
public sealed partial class PhysicsWorld
{
    /// <summary>
    /// Returns the nearest collider that a ray of this length hits, or null. The direction may have any length. A collider around
    /// the origin is hit at distance 0.
    /// </summary>
    public RayHit? RayCast(Vector2 origin, Vector2 direction, float length, ColliderFilter filter) =>
        LineCast(origin, origin + RayCaster.NormalizeOrZero(direction) * length, filter);

    /// <summary>
    /// Finds the nearest hits of a ray of this length, one per collider, sorted by distance. Returns their number, at most the
    /// length of the buffer.
    /// </summary>
    public int RayCast(Vector2 origin, Vector2 direction, float length, ColliderFilter filter, Span<RayHit> hits) =>
        LineCast(origin, origin + RayCaster.NormalizeOrZero(direction) * length, filter, hits);

    /// <summary>Returns the nearest collider that the line hits, or null. A collider around its start is hit at distance 0.</summary>
    public RayHit? LineCast(Vector2 from, Vector2 to, ColliderFilter filter)
    {
        Span<RayHit> nearest = [default];
        return LineCast(from, to, filter, nearest) > 0 ? nearest[0] : null;
    }

    /// <summary>
    /// Finds the nearest hits of a line, one per collider, sorted by distance. Returns their number, at most the length of the
    /// buffer.
    /// </summary>
    public int LineCast(Vector2 from, Vector2 to, ColliderFilter filter, Span<RayHit> hits)
    {
        var searchArea = Rect.FromCorners(from, to).Inflate(ContactMargin);
        int count = 0;
        for (int i = 0; i < Colliders.Count; i++)
        {
            var collider = Colliders[i];
            if (filter.Matches(collider) && collider.Bounds.Overlaps(searchArea) && RayCaster.Hit(collider, from, to - from, out var hit))
                count = Insert(hits, count, hit);
        }
        return count;
    }

    /// <summary>
    /// Finds the colliders that overlap the probe. Returns their number, at most the length of the buffer. Ignores colliders on
    /// the probe's own object; <see cref="ColliderFilter.Except"/> can name another object in its place.
    /// </summary>
    public int Overlap(Collider probe, ColliderFilter filter, Span<Collider> results)
    {
        int count = 0;
        filter = filter with { Except = filter.Except ?? probe.Object };
        for (int i = 0; i < probe.PieceCount; i++) count = Overlap(probe.Piece(i), filter, results, count);
        return count;
    }

    /// <summary>Finds the colliders that contain the point. Returns their number, at most the length of the buffer.</summary>
    public int OverlapPoint(Vector2 point, ColliderFilter filter, Span<Collider> results) => OverlapCircle(point, 0, filter, results);

    /// <summary>Finds the colliders that overlap the circle. Returns their number, at most the length of the buffer.</summary>
    public int OverlapCircle(Vector2 center, float radius, ColliderFilter filter, Span<Collider> results) =>
        Overlap(new ConvexShape([center], radius), filter, results, 0);

    int Overlap(in ConvexShape shape, ColliderFilter filter, Span<Collider> results, int count)
    {
        var bounds = shape.Bounds;
        for (int i = 0; i < Colliders.Count && count < results.Length; i++)
        {
            var collider = Colliders[i];
            if (filter.Matches(collider) && collider.Bounds.Overlaps(bounds) && !results[..count].Contains(collider) && Touches(collider, shape))
                results[count++] = collider;
        }
        return count;
    }

    static bool Touches(Collider collider, in ConvexShape shape)
    {
        for (int i = 0; i < collider.PieceCount; i++)
            if (Distance.Overlap(collider.Piece(i), shape)) return true;
        return false;
    }

    // Keeps the buffer sorted. If it is full, the farthest hit is dropped.
    static int Insert(Span<RayHit> hits, int count, in RayHit hit)
    {
        int index = count;
        while (index > 0 && hits[index - 1].Distance > hit.Distance) index--;
        if (index == hits.Length) return count;
        int kept = Math.Min(count, hits.Length - 1);
        hits[index..kept].CopyTo(hits[(index + 1)..]);
        hits[index] = hit;
        return kept + 1;
    }
}

namespace Vorlane.Engine;

/// Questions about the colliders as they are at this moment. Answers go into a buffer of the caller; the result is their number.
public sealed partial class PhysicsWorld
{
    /// The nearest collider on the way. One around the origin counts, at distance 0.
    public RayHit? RayCast(Vector2 origin, Vector2 direction, float length, ColliderFilter filter) =>
        LineCast(origin, origin + RayCaster.NormalizeOrZero(direction) * length, filter);

    public int RayCast(Vector2 origin, Vector2 direction, float length, ColliderFilter filter, Span<RayHit> hits) =>
        LineCast(origin, origin + RayCaster.NormalizeOrZero(direction) * length, filter, hits);

    public RayHit? LineCast(Vector2 from, Vector2 to, ColliderFilter filter)
    {
        Span<RayHit> nearest = [default];
        return LineCast(from, to, filter, nearest) > 0 ? nearest[0] : null;
    }

    /// The nearest hits, as many as the buffer holds, one for each collider, nearest first.
    public int LineCast(Vector2 from, Vector2 to, ColliderFilter filter, Span<RayHit> hits)
    {
        var reach = Area.Between(from, to).Grow(ContactMargin);
        int found = 0;
        for (int i = 0; i < Colliders.Count; i++)
        {
            var collider = Colliders[i];
            if (filter.Matches(collider) && collider.Bounds.Overlaps(reach) && RayCaster.Hit(collider, from, to - from, out var hit))
                found = Insert(hits, found, hit);
        }
        return found;
    }

    /// Everything that overlaps a collider where it is now; it may itself be off. Its own object doesn't count.
    public int Overlap(Collider probe, ColliderFilter filter, Span<Collider> results)
    {
        int found = 0;
        filter = filter with { Except = filter.Except ?? probe.Object };
        for (int i = 0; i < probe.PieceCount; i++) found = Overlap(probe.Piece(i), filter, results, found);
        return found;
    }

    public int OverlapPoint(Vector2 point, ColliderFilter filter, Span<Collider> results) => OverlapCircle(point, 0, filter, results);

    public int OverlapCircle(Vector2 center, float radius, ColliderFilter filter, Span<Collider> results) =>
        Overlap(new ConvexShape([center], radius), filter, results, 0);

    int Overlap(in ConvexShape shape, ColliderFilter filter, Span<Collider> results, int found)
    {
        var bounds = shape.Bounds;
        for (int i = 0; i < Colliders.Count && found < results.Length; i++)
        {
            var collider = Colliders[i];
            if (filter.Matches(collider) && collider.Bounds.Overlaps(bounds) && !results[..found].Contains(collider) && Touches(collider, shape))
                results[found++] = collider;
        }
        return found;
    }

    static bool Touches(Collider collider, in ConvexShape shape)
    {
        for (int i = 0; i < collider.PieceCount; i++)
            if (Distance.Overlap(collider.Piece(i), shape)) return true;
        return false;
    }

    /// Keeps the buffer sorted; what does not fit falls off its far end.
    static int Insert(Span<RayHit> hits, int found, in RayHit hit)
    {
        int place = found;
        while (place > 0 && hits[place - 1].Distance > hit.Distance) place--;
        if (place == hits.Length) return found;
        int kept = Math.Min(found, hits.Length - 1);
        hits[place..kept].CopyTo(hits[(place + 1)..]);
        hits[place] = hit;
        return kept + 1;
    }
}

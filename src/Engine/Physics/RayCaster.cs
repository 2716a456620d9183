namespace Vorlane.Engine;

/// <summary>Where a ray or line hits a collider: the point in the world, and its distance from the start.</summary>
public readonly record struct RayHit(Collider Collider, Vector2 Point, float Distance);

/// <summary>Finds where a ray hits a single collider.</summary>
static class RayCaster
{
    // Lets a ray hit the very end of a side, so that it can't pass between two adjoining pieces of ground.
    const float EndTolerance = 1e-4f;

    /// <summary>Tests the line from the origin to origin + ray. Returns false if that line doesn't reach the collider.</summary>
    public static bool Hit(Collider collider, Vector2 origin, Vector2 ray, out RayHit hit)
    {
        float best = float.MaxValue;
        for (int i = 0; i < collider.PieceCount; i++)
        {
            var piece = collider.Piece(i);
            if (Distance.Overlap(piece, new([origin], 0)))
            {
                hit = new(collider, origin, 0);
                return true;
            }
            HitPiece(piece, origin, ray, ref best);
        }
        hit = new(collider, origin + ray * best, ray.Length() * best);
        return best <= 1;
    }

    /// <summary>Returns the vector with length 1. A zero vector stays zero.</summary>
    public static Vector2 NormalizeOrZero(Vector2 ray) => ray == Vector2.Zero ? ray : Vector2.Normalize(ray);

    // Tests the round corners, and the sides, which lie farther out by the radius.
    static void HitPiece(in ConvexShape piece, Vector2 origin, Vector2 ray, ref float best)
    {
        var corners = piece.Corners;
        for (int i = 0; i < corners.Length; i++)
        {
            Vector2 from = corners[i], to = corners[(i + 1) % corners.Length];
            if (piece.Radius > 0) HitCircle(from, piece.Radius, origin, ray, ref best);
            if (from == to) continue;
            var side = Vector2.Normalize(to - from);
            var outwards = new Vector2(side.Y, -side.X) * piece.Radius;
            HitSide(from + outwards, to + outwards, origin, ray, ref best);
        }
    }

    static void HitCircle(Vector2 center, float radius, Vector2 origin, Vector2 ray, ref float best)
    {
        var toOrigin = origin - center;
        float a = ray.LengthSquared(), b = Vector2.Dot(toOrigin, ray);
        float root = b * b - a * (toOrigin.LengthSquared() - radius * radius);
        if (root < 0) return;
        float fraction = (-b - MathF.Sqrt(root)) / a;
        if (fraction >= 0) best = Math.Min(best, fraction);
    }

    static void HitSide(Vector2 from, Vector2 to, Vector2 origin, Vector2 ray, ref float best)
    {
        var side = to - from;
        float slope = Vector2.Cross(ray, side);
        if (slope == 0) return;
        float fraction = Vector2.Cross(from - origin, side) / slope;
        float sideFraction = Vector2.Cross(from - origin, ray) / slope;
        if (fraction >= 0 && sideFraction is >= -EndTolerance and <= 1 + EndTolerance) best = Math.Min(best, fraction);
    }
}

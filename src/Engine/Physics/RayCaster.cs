namespace Vorlane.Engine;

public readonly record struct RayHit(Collider Collider, Vector2 Point, Vector2 Normal, float Distance);

/// A ray against one collider.
static class RayCaster
{
    /// Lets a ray hit the very end of a line, where two pieces of ground meet.
    const float EndTolerance = 1e-4f;

    public static bool Hit(Collider collider, Vector2 origin, Vector2 way, out RayHit hit)
    {
        float best = float.MaxValue;
        Vector2 normal = default;
        for (int i = 0; i < collider.PieceCount; i++)
        {
            var piece = collider.Piece(i);
            if (Distance.Overlap(piece, new([origin], 0)))
            {
                hit = new(collider, origin, -Unit(way), 0);
                return true;
            }
            HitPiece(piece, origin, way, ref best, ref normal);
        }
        hit = new(collider, origin + way * best, normal, way.Length() * best);
        return best <= 1;
    }

    /// A direction, or none.
    public static Vector2 Unit(Vector2 way) => way == Vector2.Zero ? way : Vector2.Normalize(way);

    /// Tries the round corners and the sides, which the radius moves outwards.
    static void HitPiece(in Convex piece, Vector2 origin, Vector2 way, ref float best, ref Vector2 normal)
    {
        var corners = piece.Corners;
        for (int i = 0; i < corners.Length; i++)
        {
            Vector2 from = corners[i], to = corners[(i + 1) % corners.Length];
            if (piece.Radius > 0) HitCircle(from, piece.Radius, origin, way, ref best, ref normal);
            if (from == to) continue;
            var side = Vector2.Normalize(to - from);
            var outwards = new Vector2(side.Y, -side.X) * piece.Radius;
            HitSide(from + outwards, to + outwards, origin, way, ref best, ref normal);
        }
    }

    static void HitCircle(Vector2 center, float radius, Vector2 origin, Vector2 way, ref float best, ref Vector2 normal)
    {
        var toOrigin = origin - center;
        float a = way.LengthSquared(), b = Vector2.Dot(toOrigin, way);
        float root = b * b - a * (toOrigin.LengthSquared() - radius * radius);
        if (root < 0) return;
        float at = (-b - MathF.Sqrt(root)) / a;
        if (at >= 0 && at < best) (best, normal) = (at, Vector2.Normalize(toOrigin + way * at));
    }

    static void HitSide(Vector2 from, Vector2 to, Vector2 origin, Vector2 way, ref float best, ref Vector2 normal)
    {
        var side = to - from;
        float slope = Vector2.Cross(way, side);
        if (slope == 0) return;
        float at = Vector2.Cross(from - origin, side) / slope;
        float along = Vector2.Cross(from - origin, way) / slope;
        if (at < 0 || at >= best || along < -EndTolerance || along > 1 + EndTolerance) return;
        var across = Vector2.Normalize(new(side.Y, -side.X));
        // Always towards the side the ray comes from.
        (best, normal) = (at, Vector2.Dot(across, way) > 0 ? -across : across);
    }
}

namespace Vorlane.Engine;

public readonly record struct RayHit(Collider Collider, Vector2 Point, float Distance);

/// A ray against one collider.
static class RayCaster
{
    /// Lets a ray hit the very end of a line, where two pieces of ground meet.
    const float EndTolerance = 1e-4f;

    public static bool Hit(Collider collider, Vector2 origin, Vector2 way, out RayHit hit)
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
            HitPiece(piece, origin, way, ref best);
        }
        hit = new(collider, origin + way * best, way.Length() * best);
        return best <= 1;
    }

    /// A direction, or none.
    public static Vector2 NormalizeOrZero(Vector2 way) => way == Vector2.Zero ? way : Vector2.Normalize(way);

    /// Tries the round corners and the sides, which the radius moves outwards.
    static void HitPiece(in ConvexShape piece, Vector2 origin, Vector2 way, ref float best)
    {
        var corners = piece.Corners;
        for (int i = 0; i < corners.Length; i++)
        {
            Vector2 from = corners[i], to = corners[(i + 1) % corners.Length];
            if (piece.Radius > 0) HitCircle(from, piece.Radius, origin, way, ref best);
            if (from == to) continue;
            var side = Vector2.Normalize(to - from);
            var outwards = new Vector2(side.Y, -side.X) * piece.Radius;
            HitSide(from + outwards, to + outwards, origin, way, ref best);
        }
    }

    static void HitCircle(Vector2 center, float radius, Vector2 origin, Vector2 way, ref float best)
    {
        var toOrigin = origin - center;
        float a = way.LengthSquared(), b = Vector2.Dot(toOrigin, way);
        float root = b * b - a * (toOrigin.LengthSquared() - radius * radius);
        if (root < 0) return;
        float at = (-b - MathF.Sqrt(root)) / a;
        if (at >= 0) best = Math.Min(best, at);
    }

    static void HitSide(Vector2 from, Vector2 to, Vector2 origin, Vector2 way, ref float best)
    {
        var side = to - from;
        float slope = Vector2.Cross(way, side);
        if (slope == 0) return;
        float at = Vector2.Cross(from - origin, side) / slope;
        float along = Vector2.Cross(from - origin, way) / slope;
        if (at >= 0 && along is >= -EndTolerance and <= 1 + EndTolerance) best = Math.Min(best, at);
    }
}

namespace Vorlane.Engine;

/// How far a moving shape comes before it hits a standing one.
static class Sweep
{
    /// Shapes may sink this far, or things that slide over the ground would be stopped by it.
    const float AllowedPenetration = .02f;
    const int MaxIterations = 12;

    /// 1 is the whole way. Turning within the step is left out.
    public static float SafeFraction(Collider obstacle, Collider mover, Vector2 way)
    {
        float part = 1;
        if (way.LengthSquared() < AllowedPenetration * AllowedPenetration) return part;
        for (int i = 0; i < obstacle.PieceCount; i++)
            for (int j = 0; j < mover.PieceCount; j++)
                part = Math.Min(part, SafeFraction(obstacle.Piece(i), mover.Piece(j), way));
        return part;
    }

    static float SafeFraction(in ConvexShape obstacle, in ConvexShape mover, Vector2 way)
    {
        Span<Vector2> corners = stackalloc Vector2[mover.Corners.Length];
        float radius = Shrink(mover, corners);
        float part = 0;
        for (int round = 0; round < MaxIterations; round++)
        {
            float distance = Distance.BetweenCores(obstacle, new(corners, radius), out var onObstacle, out var onMover);
            float gap = distance - obstacle.Radius - radius;
            if (gap <= .001f) return round == 0 ? 1 : part; // inside at the start: pushing out is the solver's work
            // Between the two lies an empty strip as wide as the gap: so far the way is free for certain.
            float approach = Vector2.Dot(way, onObstacle - onMover) / distance;
            if (approach <= 0 || part + gap / approach >= 1) return 1;
            part += gap / approach;
            foreach (ref var corner in corners) corner += way * (gap / approach);
        }
        return part;
    }

    static float Shrink(in ConvexShape shape, Span<Vector2> corners)
    {
        shape.Corners.CopyTo(corners);
        if (shape.Radius > 0) return Math.Max(shape.Radius - AllowedPenetration, 0);
        var center = shape.Bounds.Middle;
        foreach (ref var corner in corners)
        {
            var inwards = center - corner;
            corner += inwards * Math.Min(1, 2 * AllowedPenetration / Math.Max(inwards.Length(), 1e-6f));
        }
        return 0;
    }
}

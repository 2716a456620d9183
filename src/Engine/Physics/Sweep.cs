namespace Vorlane.Engine;

/// <summary>Continuous collision detection: finds how far a shape can move before it hits an obstacle.</summary>
static class Sweep
{
    // Shapes may overlap by this much. Otherwise the ground would stop whatever slides over it.
    const float AllowedPenetration = .02f;
    const int MaxIterations = 12;

    /// <summary>
    /// Returns how much of the movement, 0 to 1, is possible before the mover hits the obstacle. Ignores rotation. Returns 1 if
    /// the two overlap already, because the solver separates them.
    /// </summary>
    public static float SafeFraction(Collider obstacle, Collider mover, Vector2 movement)
    {
        float fraction = 1;
        if (movement.LengthSquared() < AllowedPenetration * AllowedPenetration) return fraction;
        for (int i = 0; i < obstacle.PieceCount; i++)
            for (int j = 0; j < mover.PieceCount; j++)
                fraction = Math.Min(fraction, SafeFraction(obstacle.Piece(i), mover.Piece(j), movement));
        return fraction;
    }

    static float SafeFraction(in ConvexShape obstacle, in ConvexShape mover, Vector2 movement)
    {
        Span<Vector2> corners = stackalloc Vector2[mover.Corners.Length];
        float radius = Shrink(mover, corners);
        float fraction = 0;
        for (int round = 0; round < MaxIterations; round++)
        {
            float distance = Distance.BetweenCores(obstacle, new(corners, radius), out var onObstacle, out var onMover);
            float gap = distance - obstacle.Radius - radius;
            if (gap <= .001f) return round == 0 ? 1 : fraction; // they overlap already: the solver separates them
            // Nothing lies within the gap between the two shapes, so it is safe to move by its width.
            float approach = Vector2.Dot(movement, onObstacle - onMover) / distance;
            if (approach <= 0 || fraction + gap / approach >= 1) return 1;
            fraction += gap / approach;
            foreach (ref var corner in corners) corner += movement * (gap / approach);
        }
        return fraction;
    }

    static float Shrink(in ConvexShape shape, Span<Vector2> corners)
    {
        shape.Corners.CopyTo(corners);
        if (shape.Radius > 0) return Math.Max(shape.Radius - AllowedPenetration, 0);
        var center = shape.Bounds.Center;
        foreach (ref var corner in corners)
        {
            var inwards = center - corner;
            corner += inwards * Math.Min(1, 2 * AllowedPenetration / Math.Max(inwards.Length(), 1e-6f));
        }
        return 0;
    }
}

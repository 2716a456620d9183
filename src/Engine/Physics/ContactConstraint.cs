namespace Vorlane.Engine;

/// <summary>One contact point of two solid bodies, as the solver sees it: pushes them apart and applies friction.</summary>
struct ContactConstraint
{
    // Resting bodies keep this distance: shapes that never overlap have a reliable contact normal.
    const float RestGap = .005f;
    const float CorrectionFactor = .2f;
    const float MaxPushOutSpeed = 4;
    const float MinBounceSpeed = 1;

    /// <summary>The body that the contact pushes away from the obstacle.</summary>
    public readonly Body Mover;

    /// <summary>Position of the contact in the world.</summary>
    public readonly Vector2 Point;

    /// <summary>True if the moving body touches a corner of the obstacle, not a side.</summary>
    public readonly bool IsAtCorner;

    readonly Body obstacle;
    readonly Vector2 normal, tangent, armOfObstacle, armOfMover, surfaceVelocity;
    readonly float normalMass, tangentMass, targetSpeed, friction;
    float normalImpulse, frictionImpulse;

    public ContactConstraint(
        Collider obstacleCollider, Body staticBody, Body mover, in Manifold manifold, in Manifold.ContactPoint contact, float seconds)
    {
        (Mover, Point, IsAtCorner) = (mover, contact.Point, manifold.IsAtCorner);
        obstacle = obstacleCollider.Body ?? staticBody;
        // Walls and platforms that code moves push other bodies and carry them along.
        surfaceVelocity = obstacle.InverseMass == 0 ? obstacleCollider.MotionSinceLastStep / seconds : Vector2.Zero;
        normal = manifold.Normal;
        tangent = new(-normal.Y, normal.X);
        armOfObstacle = Point - obstacle.Center;
        armOfMover = Point - mover.Center;
        normalMass = Body.EffectiveMass(obstacle, armOfObstacle, mover, armOfMover, normal);
        tangentMass = Body.EffectiveMass(obstacle, armOfObstacle, mover, armOfMover, tangent);
        friction = MathF.Sqrt(obstacle.Friction * mover.Friction);

        float excess = contact.Gap - RestGap;
        float approachSpeed = -SpeedAlong(normal);
        float bounceSpeed = approachSpeed > MinBounceSpeed ? approachSpeed * Math.Max(obstacle.Bounce, mover.Bounce) : 0;
        // A small gap may still close within this step; overlapping bodies are separated gently.
        float separationSpeed = excess > 0 ? -excess / seconds : Math.Min(-excess * CorrectionFactor / seconds, MaxPushOutSpeed);
        targetSpeed = Math.Max(bounceSpeed, separationSpeed);
    }

    /// <summary>
    /// Returns whether a point lies on the obstacle's surface, taken as an endless straight line through the contact. The point
    /// may be up to 0.02 units away from this line.
    /// </summary>
    public readonly bool SurfaceContains(Vector2 point) => Math.Abs(Vector2.Dot(point - Point, normal)) < .02f;

    /// <summary>
    /// Corrects the velocities of both bodies once, so that they separate and friction slows them. Called several times in each
    /// physics step.
    /// </summary>
    public void Solve()
    {
        float total = Math.Max(0, normalImpulse + (targetSpeed - SpeedAlong(normal)) * normalMass);
        Apply(normal * (total - normalImpulse));
        normalImpulse = total;

        float limit = friction * normalImpulse;
        total = Math.Clamp(frictionImpulse - SpeedAlong(tangent) * tangentMass, -limit, limit);
        Apply(tangent * (total - frictionImpulse));
        frictionImpulse = total;
    }

    readonly float SpeedAlong(Vector2 direction) =>
        Vector2.Dot(Mover.VelocityAt(armOfMover) - obstacle.VelocityAt(armOfObstacle) - surfaceVelocity, direction);

    readonly void Apply(Vector2 impulse)
    {
        obstacle.ApplyImpulse(-impulse, armOfObstacle);
        Mover.ApplyImpulse(impulse, armOfMover);
    }
}

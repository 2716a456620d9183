namespace Vorlane.Engine;

/// One touching point of two solid bodies: it may push them apart, never pull, and it rubs.
struct ContactConstraint
{
    /// Bodies rest this far apart: shapes that never overlap have a clear direction between them.
    const float RestGap = .005f;
    const float CorrectionFactor = .2f;
    const float MaxPushOutSpeed = 4;
    const float MinBounceSpeed = 1;

    public readonly Body Mover;
    public readonly Vector2 Point;

    /// The mover touches a corner of the obstacle, not a side.
    public readonly bool IsAtCorner;

    readonly Body obstacle;
    readonly Vector2 normal, tangent, armOfObstacle, armOfMover, surfaceVelocity;
    readonly float normalMass, tangentMass, targetSpeed, friction;
    float normalImpulse, frictionImpulse;

    public ContactConstraint(Collider standing, Body ground, Body mover, in Manifold manifold, in Manifold.ContactPoint touch, float seconds)
    {
        (Mover, Point, IsAtCorner) = (mover, touch.Point, manifold.IsAtCorner);
        obstacle = standing.Body ?? ground;
        // Walls and platforms moved by code push and carry.
        surfaceVelocity = obstacle.InverseMass == 0 ? standing.MotionSinceLastStep / seconds : Vector2.Zero;
        normal = manifold.Normal;
        tangent = new(-normal.Y, normal.X);
        armOfObstacle = Point - obstacle.Center;
        armOfMover = Point - mover.Center;
        normalMass = Body.EffectiveMass(obstacle, armOfObstacle, mover, armOfMover, normal);
        tangentMass = Body.EffectiveMass(obstacle, armOfObstacle, mover, armOfMover, tangent);
        friction = MathF.Sqrt(obstacle.Friction * mover.Friction);

        float excess = touch.Gap - RestGap;
        float hitSpeed = -SpeedAlong(normal);
        float bounce = hitSpeed > MinBounceSpeed ? hitSpeed * Math.Max(obstacle.Bounce, mover.Bounce) : 0;
        // A small gap may still close in this step; a sunken body is pushed out gently.
        float settle = excess > 0 ? -excess / seconds : Math.Min(-excess * CorrectionFactor / seconds, MaxPushOutSpeed);
        targetSpeed = Math.Max(bounce, settle);
    }

    public readonly bool SurfaceContains(Vector2 point) => Math.Abs(Vector2.Dot(point - Point, normal)) < .02f;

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

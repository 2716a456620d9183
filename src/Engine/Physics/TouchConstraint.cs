namespace Vorlane.Engine;

/// One touching point of two solid bodies: it may push them apart, never pull, and it rubs.
struct TouchConstraint
{
    /// Bodies rest this far apart: shapes that never overlap have a clear direction between them.
    const float RestGap = .005f;
    const float PushOutPart = .2f;
    const float MostPushOutSpeed = 4;
    const float SlowestBounce = 1;

    public readonly Body Mover;
    public readonly Vector2 Point;

    /// The mover touches a corner of the obstacle, not a side.
    public readonly bool AtCorner;

    readonly Body obstacle;
    readonly Vector2 normal, along, armOfObstacle, armOfMover, codeVelocity;
    readonly float pushMass, rubMass, wantedSpeed, friction;
    float push, rub;

    public TouchConstraint(Collider standing, Body ground, Body mover, in Manifold manifold, in Manifold.TouchPoint touch, float seconds)
    {
        (Mover, Point, AtCorner) = (mover, touch.Point, manifold.AtCorner);
        obstacle = standing.Body ?? ground;
        // Walls and platforms moved by code push and carry.
        codeVelocity = obstacle.InverseMass == 0 ? standing.Drift / seconds : Vector2.Zero;
        normal = manifold.Normal;
        along = new(-normal.Y, normal.X);
        armOfObstacle = Point - obstacle.Center;
        armOfMover = Point - mover.Center;
        pushMass = Body.MassAlong(obstacle, armOfObstacle, mover, armOfMover, normal);
        rubMass = Body.MassAlong(obstacle, armOfObstacle, mover, armOfMover, along);
        friction = MathF.Sqrt(obstacle.Friction * mover.Friction);

        float excess = touch.Gap - RestGap;
        float hitSpeed = -SpeedAlong(normal);
        float bounce = hitSpeed > SlowestBounce ? hitSpeed * Math.Max(obstacle.Bounce, mover.Bounce) : 0;
        // A small gap may still close in this step; a sunken body is pushed out gently.
        float settle = excess > 0 ? -excess / seconds : Math.Min(-excess * PushOutPart / seconds, MostPushOutSpeed);
        wantedSpeed = Math.Max(bounce, settle);
    }

    public readonly bool SurfaceHolds(Vector2 point) => Math.Abs(Vector2.Dot(point - Point, normal)) < .02f;

    public void Solve()
    {
        float total = Math.Max(0, push + (wantedSpeed - SpeedAlong(normal)) * pushMass);
        Apply(normal * (total - push));
        push = total;

        float limit = friction * push;
        total = Math.Clamp(rub - SpeedAlong(along) * rubMass, -limit, limit);
        Apply(along * (total - rub));
        rub = total;
    }

    readonly float SpeedAlong(Vector2 direction) =>
        Vector2.Dot(Mover.VelocityAt(armOfMover) - obstacle.VelocityAt(armOfObstacle) - codeVelocity, direction);

    readonly void Apply(Vector2 impulse)
    {
        obstacle.Push(-impulse, armOfObstacle);
        Mover.Push(impulse, armOfMover);
    }
}

namespace Vorlane.Engine;

/// What the solver needs again and again within a step.
public sealed partial class Body
{
    const float MaxSpeed = 500;

    float startRotation;

    internal bool IsDynamic => IsRunning;
    internal float Spin { get; set; }
    internal Vector2 Center { get; private set; }
    internal float InverseMass { get; private set; }
    internal float InverseInertia { get; private set; }
    internal bool IsNearSolid { get; set; }

    /// The part of the step's way that is free of obstacles.
    internal float SafeFraction { get; set; }

    /// Dividing by the drag can never turn a velocity round, however strong it is.
    internal void ApplyForces(Vector2 gravity, float seconds)
    {
        BeginStep();
        if (IsDynamic)
        {
            var pull = force * InverseMass + gravity * GravityScale;
            Velocity = (Velocity + pull * seconds) / (1 + Drag * seconds);
            Spin = (Spin + torque * InverseInertia * seconds) / (1 + AngularDrag * seconds);
        }
        if (FreezeRotation) Spin = 0;
        (force, torque) = (Vector2.Zero, 0);
    }

    void BeginStep()
    {
        (Center, startRotation) = (Object.Position2D, Object.Rotation);
        (SafeFraction, IsNearSolid) = (1, false);
        InverseMass = IsDynamic ? 1 / Mass : 0;
        InverseInertia = IsDynamic && !FreezeRotation ? 1 / ComputeInertia() : 0;
    }

    /// For the rest of the step.
    internal void LimitInverseMass(float limit)
    {
        if (InverseMass <= limit) return;
        InverseInertia *= limit / InverseMass;
        InverseMass = limit;
    }

    internal void Move(float seconds)
    {
        if (!IsDynamic) return;
        if (Velocity.Length() > MaxSpeed) Velocity = Vector2.Normalize(Velocity) * MaxSpeed;
        Object.Position2D = Center + Velocity * (seconds * SafeFraction);
        // Not "+=": below another body, that one's move has just turned it too.
        Object.Rotation = startRotation + AngularVelocity * seconds;
    }

    /// A body carried by code counts as standing, whatever velocity it had before.
    internal Vector2 VelocityAt(Vector2 arm) => InverseMass == 0 ? Vector2.Zero : Velocity + Spin * new Vector2(-arm.Y, arm.X);

    internal float SolverSpin => InverseInertia == 0 ? 0 : Spin;

    internal void ApplyImpulse(Vector2 impulse, Vector2 arm)
    {
        Velocity += impulse * InverseMass;
        Spin += Vector2.Cross(arm, impulse) * InverseInertia;
    }

    /// Turns this one and another in opposite directions.
    internal void ApplyOpposingAngularImpulses(Body other, float impulse)
    {
        Spin += impulse * InverseInertia;
        other.Spin -= impulse * other.InverseInertia;
    }

    /// The mass that two bodies together oppose to a push along a direction.
    internal static float EffectiveMass(Body a, Vector2 armOfA, Body b, Vector2 armOfB, Vector2 direction)
    {
        float turnOfA = Vector2.Cross(armOfA, direction), turnOfB = Vector2.Cross(armOfB, direction);
        return 1 / (a.InverseMass + b.InverseMass + turnOfA * turnOfA * a.InverseInertia + turnOfB * turnOfB * b.InverseInertia);
    }

    /// Exact for a centred circle, box or thin rod; near enough for the rest.
    float ComputeInertia()
    {
        float sum = 0;
        int corners = 0;
        var center = Object.Position2D;
        foreach (var collider in colliders)
            for (int i = 0; i < collider.PieceCount; i++)
            {
                var piece = collider.Piece(i);
                foreach (var corner in piece.Corners)
                {
                    sum += (corner - center).LengthSquared() / 3 + piece.Radius * piece.Radius / 2;
                    corners++;
                }
            }
        return Mass * (corners == 0 ? .1f : Math.Max(sum / corners, .001f));
    }
}

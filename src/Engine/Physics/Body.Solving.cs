namespace Vorlane.Engine;

// The part of Body that only the solver and the joints use.
public sealed partial class Body
{
    const float MaxSpeed = 500;

    float startRotation;

    /// <summary>True while the body is enabled, so that forces and collisions can move it.</summary>
    internal bool IsDynamic => IsRunning;

    /// <summary>Angular velocity in radians per second, counter-clockwise.</summary>
    internal float Spin { get; set; }

    /// <summary>Centre of mass in the world at the start of this physics step.</summary>
    internal Vector2 Center { get; private set; }

    /// <summary>1 / mass, or 0 while the body is disabled, so that nothing can push it.</summary>
    internal float InverseMass { get; private set; }

    /// <summary>1 / moment of inertia, or 0 if nothing can rotate the body.</summary>
    internal float InverseInertia { get; private set; }

    /// <summary>
    /// True if the body may touch a solid collider in this physics step. The solver then makes sure that joints hold between this
    /// body and a much heavier or lighter one.
    /// </summary>
    internal bool IsNearSolid { get; set; }

    /// <summary>Fraction of this step's movement, 0 to 1, that the body can make before it hits an obstacle.</summary>
    internal float SafeFraction { get; set; }

    /// <summary>
    /// Begins a physics step of some seconds: changes the velocities by the forces on the body, gravity and drag, then clears the
    /// forces.
    /// </summary>
    internal void ApplyForces(Vector2 gravity, float seconds)
    {
        BeginStep();
        if (IsDynamic)
        {
            var acceleration = force * InverseMass + gravity * GravityScale;
            // Dividing by the drag can never reverse a velocity, however strong the drag is.
            Velocity = (Velocity + acceleration * seconds) / (1 + Drag * seconds);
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

    /// <summary>
    /// Makes a light body count as heavier for the rest of this step. limit: the greatest inverse mass (1 / mass) that the body
    /// may have.
    /// </summary>
    internal void LimitInverseMass(float limit)
    {
        if (InverseMass <= limit) return;
        InverseInertia *= limit / InverseMass;
        InverseMass = limit;
    }

    /// <summary>
    /// Moves and rotates the object by its velocities, as the last part of a physics step. The object stops where it would hit an
    /// obstacle, but still rotates.
    /// </summary>
    internal void Move(float seconds)
    {
        if (!IsDynamic) return;
        if (Velocity.Length() > MaxSpeed) Velocity = Vector2.Normalize(Velocity) * MaxSpeed;
        Object.Position2D = Center + Velocity * (seconds * SafeFraction);
        // Assigned, not added: if an ancestor has a body too, that body's move has just rotated this object.
        Object.Rotation = startRotation + AngularVelocity * seconds;
    }

    /// <summary>
    /// Returns the velocity of a point of the body, or zero while the body is disabled. arm: offset of the point from the centre
    /// of mass, in world space.
    /// </summary>
    internal Vector2 VelocityAt(Vector2 arm) => InverseMass == 0 ? Vector2.Zero : Velocity + Spin * new Vector2(-arm.Y, arm.X);

    /// <summary>Angular velocity in radians per second, but 0 for a body that nothing can rotate.</summary>
    internal float SolverSpin => InverseInertia == 0 ? 0 : Spin;

    /// <summary>
    /// Changes the velocities by an impulse. arm: offset from the centre of mass to the point where the impulse acts, in world
    /// space.
    /// </summary>
    internal void ApplyImpulse(Vector2 impulse, Vector2 arm)
    {
        Velocity += impulse * InverseMass;
        Spin += Vector2.Cross(arm, impulse) * InverseInertia;
    }

    /// <summary>Applies an angular impulse to this body, and the opposite one to the other body.</summary>
    internal void ApplyOpposingAngularImpulses(Body other, float impulse)
    {
        Spin += impulse * InverseInertia;
        other.Spin -= impulse * other.InverseInertia;
    }

    /// <summary>
    /// Returns the effective mass of two bodies at a point where they push each other: the impulse that changes their relative
    /// speed by 1. direction: unit vector along which the impulse acts. armOfA and armOfB: where it acts on each body, as offsets
    /// from the centre of mass.
    /// </summary>
    internal static float EffectiveMass(Body a, Vector2 armOfA, Body b, Vector2 armOfB, Vector2 direction)
    {
        float crossA = Vector2.Cross(armOfA, direction), crossB = Vector2.Cross(armOfB, direction);
        return 1 / (a.InverseMass + b.InverseMass + crossA * crossA * a.InverseInertia + crossB * crossB * b.InverseInertia);
    }

    // Exact for a centred circle, box or thin rod, an approximation for all other shapes.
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

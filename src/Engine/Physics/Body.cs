namespace Vorlane.Engine;

/// <summary>
/// Lets forces, joints and collisions move its object. While the body is disabled, only code moves the object. The centre of mass
/// is the position of the object.
/// </summary>
public sealed partial class Body : Component
{
    /// <summary>Smallest mass of a body. Lower values, also 0, count as this.</summary>
    public const float MinMass = .0001f;

    const float DegreesPerRadian = 180 / MathF.PI;

    readonly List<Collider> colliders = [];
    readonly List<Joint> joints = [];
    Vector2 force;
    float torque;

    /// <summary>Mass, by which forces and impulses are divided. At least <see cref="MinMass"/>.</summary>
    [field: Authored(Main = true)] public float Mass { get => Math.Max(field, MinMass); set; } = 1;

    /// <summary>Damping of movement and of rotation, per second. Under a constant force the speed settles at force / (mass * drag).</summary>
    [Authored] public float Drag, AngularDrag;

    /// <summary>Factor for the world's gravity. 0 lets the body float.</summary>
    [Authored] public float GravityScale = 1;

    /// <summary>If true, physics never rotates the body, and each physics step sets its angular velocity to 0.</summary>
    [Authored] public bool FreezeRotation;

    /// <summary>
    /// Fraction of the impact speed that is kept after a collision. Of two bodies the larger value applies. Impacts slower than 1
    /// unit per second never bounce.
    /// </summary>
    [Authored] public float Bounce;

    /// <summary>Friction coefficient. Two bodies use the geometric mean of theirs. Ground without a body counts as 0.4.</summary>
    [Authored] public float Friction = .4f;

    /// <summary>
    /// Velocity in world units per second. Physics limits the speed to 500. A disabled body keeps its velocity, and moves on with
    /// it once it is enabled.
    /// </summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Angular velocity in degrees per second, counter-clockwise.</summary>
    public float AngularVelocity { get => Spin * DegreesPerRadian; set => Spin = value / DegreesPerRadian; }

    /// <summary>Applies a force during the next physics step. Several calls add up.</summary>
    public void AddForce(Vector2 force) => this.force += force;

    /// <summary>Applies a torque, counter-clockwise if positive, during the next physics step. Several calls add up.</summary>
    public void AddTorque(float torque) => this.torque += torque;

    /// <summary>Changes the velocity immediately, by impulse / mass.</summary>
    public void AddImpulse(Vector2 impulse) => Velocity += impulse / Mass;

    /// <summary>Changes the angular velocity immediately, by impulse / moment of inertia. Counter-clockwise if positive.</summary>
    public void AddAngularImpulse(float impulse) => Spin += impulse / ComputeInertia();

    /// <summary>Adds the body to the physics world.</summary>
    protected override void Wake() => App.Current.Physics.Bodies.Add(this);

    /// <summary>Removes the body from the physics world.</summary>
    protected override void OnDestroyed() => App.Current.Physics.Bodies.Remove(this);

    /// <summary>Registers a collider that belongs to this body. The moment of inertia depends on it.</summary>
    internal void AddCollider(Collider collider) => colliders.Add(collider);

    /// <summary>Forgets all colliders, before each physics step finds them again.</summary>
    internal void ClearColliders() => colliders.Clear();

    /// <summary>Registers an enabled joint of this body.</summary>
    internal void AddJoint(Joint joint) => joints.Add(joint);

    /// <summary>Removes a joint that was disabled.</summary>
    internal void RemoveJoint(Joint joint) => joints.Remove(joint);

    /// <summary>Returns whether a joint of this body connects it to the other one. Joints that belong to the other body aren't checked.</summary>
    internal bool IsJoinedTo(Body other)
    {
        foreach (var joint in joints)
            if (joint.Other == other) return true;
        return false;
    }
}

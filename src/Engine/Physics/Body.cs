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

    [field: Authored(Main = true)] public float Mass { get => Math.Max(field, MinMass); set; } = 1;

    /// <summary>Damping per second. Under a constant force the speed settles at force / (mass * drag).</summary>
    [Authored] public float Drag, AngularDrag;
    [Authored] public float GravityScale = 1;
    [Authored] public bool FreezeRotation;

    /// <summary>Fraction of the impact speed that is kept after a collision. Of two bodies the larger value applies.</summary>
    [Authored] public float Bounce;

    /// <summary>Friction coefficient. Two bodies use the geometric mean of theirs.</summary>
    [Authored] public float Friction = .4f;

    /// <summary>In world units per second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>In degrees per second, counter-clockwise.</summary>
    public float AngularVelocity { get => Spin * DegreesPerRadian; set => Spin = value / DegreesPerRadian; }

    /// <summary>Applies a force during the next physics step. Several calls add up.</summary>
    public void AddForce(Vector2 force) => this.force += force;

    public void AddTorque(float torque) => this.torque += torque;

    /// <summary>Changes the velocity immediately, by impulse / mass.</summary>
    public void AddImpulse(Vector2 impulse) => Velocity += impulse / Mass;

    public void AddAngularImpulse(float impulse) => Spin += impulse / ComputeInertia();

    protected override void Wake() => App.Current.Physics.Bodies.Add(this);
    protected override void OnDestroyed() => App.Current.Physics.Bodies.Remove(this);

    internal void AddCollider(Collider collider) => colliders.Add(collider);
    internal void ClearColliders() => colliders.Clear();
    internal void AddJoint(Joint joint) => joints.Add(joint);
    internal void RemoveJoint(Joint joint) => joints.Remove(joint);

    internal bool IsJoinedTo(Body other)
    {
        foreach (var joint in joints)
            if (joint.Other == other) return true;
        return false;
    }
}

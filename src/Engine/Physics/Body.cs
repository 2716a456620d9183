namespace Vorlane.Engine;

/// Lets forces, joints and solid colliders move its object; what has no body is moved by code and never pushed.
/// Switched off, it lets code carry the object for a while. The centre of mass is the object's place.
public sealed partial class Body : Component
{
    /// What "mass 0" means: as light as possible.
    public const float MinMass = .0001f;

    const float DegreesPerRadian = 180 / MathF.PI;

    readonly List<Collider> colliders = [];
    readonly List<Joint> joints = [];
    Vector2 force;
    float torque;

    [field: Authored(Main = true)] public float Mass { get => Math.Max(field, MinMass); set; } = 1;

    /// Under a steady force the speed ends at force / (mass * drag).
    [Authored] public float Drag, AngularDrag;
    [Authored] public float GravityScale = 1;
    [Authored] public bool FreezeRotation;

    /// The part of its speed that it keeps when it hits something solid.
    [Authored] public float Bounce;
    [Authored] public float Friction = .4f;

    public Vector2 Velocity { get; set; }

    /// Degrees a second.
    public float AngularVelocity { get => Spin * DegreesPerRadian; set => Spin = value / DegreesPerRadian; }

    /// Adds up until the next step, which uses it up.
    public void AddForce(Vector2 force) => this.force += force;

    public void AddTorque(float torque) => this.torque += torque;

    /// Changes the velocity at once.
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

namespace Vorlane.Engine;

/// <summary>
/// Implemented by components that are notified when colliders on their own object touch others: enter in the first physics step,
/// stay in each later one, exit when they separate.
/// </summary>
public interface IContactListener
{
    /// <summary>Called in the first physics step in which a collider of this object touches another one.</summary>
    void ContactEnter(Collider own, Collider other) { }

    /// <summary>Called in each later physics step in which the two colliders still touch.</summary>
    void ContactStay(Collider own, Collider other) { }

    /// <summary>Called when the two colliders have separated, or when the other one was disabled.</summary>
    void ContactExit(Collider own, Collider other) { }
}

/// <summary>
/// A shape for contacts and physics queries that moves with its object. All settings may change at any time, even in a contact
/// event.
/// </summary>
public abstract class Collider : Component
{
    // A collider that moved farther than this within one step was teleported.
    const float MaxMotionPerStep = 1;

    readonly ColliderShape shape = new();
    bool isShapeStale = true;
    int transformVersion;
    Rect bounds;
    Vector2 previousCenter;
    uint previousActivationId;

    /// <summary>Offset of the shape from its object, in the object's local coordinates.</summary>
    [field: Authored] public Vector2 Offset { get; set { field = value; InvalidateShape(); } }

    /// <summary>If true, the collider reports contacts, but neither pushes nor is pushed.</summary>
    [Authored] public bool IsTrigger;

    /// <summary>Bounds in world space. Also valid while the collider is disabled.</summary>
    public Rect Bounds { get { UpdateWorldShape(); return bounds; } }

    /// <summary>Centre of the bounds, in world space.</summary>
    public Vector2 Center => Bounds.Center;

    /// <summary>The nearest body on the collider's object or an ancestor, or null.</summary>
    internal Body? Body { get; private set; }

    /// <summary>
    /// Number that the collider got when it was last enabled, 0 while disabled. Each time it is a new one, so that a reused
    /// object isn't taken for its former self.
    /// </summary>
    internal uint ActivationId { get; private set; }

    /// <summary>True while the collider is enabled, so that contacts and queries find it.</summary>
    internal bool IsActive => ActivationId != 0 && IsRunning;

    /// <summary>True while the broad phase holds this collider.</summary>
    internal bool IsListed { get; set; }

    /// <summary>Number of convex shapes that the collider consists of.</summary>
    internal int PieceCount { get { UpdateWorldShape(); return shape.PieceCount; } }

    /// <summary>
    /// How far code has moved the collider since the last physics step. Zero if the collider was enabled since then. Also zero
    /// for 1 world unit or more, which counts as a teleport.
    /// </summary>
    internal Vector2 MotionSinceLastStep
    {
        get
        {
            var motion = Center - previousCenter;
            return previousActivationId == ActivationId && motion.Length() < MaxMotionPerStep ? motion : Vector2.Zero;
        }
    }

    /// <summary>Returns one of the convex shapes that the collider consists of, in world space. Most colliders have only one.</summary>
    internal ConvexShape Piece(int index)
    {
        UpdateWorldShape();
        return shape.WorldPiece(index);
    }

    /// <summary>Remembers the present position, from which MotionSinceLastStep is measured.</summary>
    internal void StorePosition() => (previousCenter, previousActivationId) = (Center, ActivationId);

    /// <summary>Finds the body that the collider belongs to, and registers the collider there.</summary>
    internal void FindBody()
    {
        Body = Object.GetInParents<Body>();
        Body?.AddCollider(this);
    }

    /// <summary>
    /// Describes the collider's shape: an override calls one of the Set methods of the given shape, such as SetBox, with local
    /// coordinates. Called again after a setting has changed.
    /// </summary>
    protected abstract void BuildShape(ColliderShape shape);

    /// <summary>Makes the collider call <see cref="BuildShape"/> again before its shape is next used. Call this after changing a setting.</summary>
    protected void InvalidateShape() => isShapeStale = true;

    /// <summary>Adds the collider to the physics world and finds its body.</summary>
    protected override void OnEnabled()
    {
        ActivationId = App.Current.Physics.NextActivationId();
        App.Current.Physics.Colliders.Add(this);
        FindBody();
    }

    /// <summary>Makes contacts and physics queries ignore the collider.</summary>
    protected override void OnDisabled() => ActivationId = 0;

    void UpdateWorldShape()
    {
        int version = Object.TransformVersion;
        if (version == transformVersion && !isShapeStale) return;
        if (isShapeStale) BuildShape(shape);
        (transformVersion, isShapeStale) = (version, false);
        bounds = shape.UpdateWorldCorners(Object.World);
    }
}

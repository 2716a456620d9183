namespace Vorlane.Engine;

/// <summary>
/// Receives the contacts of all colliders on the component's own object: enter in the first physics step, stay in each later one,
/// exit when they separate. A collider that is disabled gets no exit itself, only the other one does.
/// </summary>
public interface IContactListener
{
    void ContactEnter(Collider own, Collider other) { }
    void ContactStay(Collider own, Collider other) { }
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

    [field: Authored] public Vector2 Offset { get; set { field = value; InvalidateShape(); } }

    /// <summary>If true, the collider reports contacts, but neither pushes nor is pushed.</summary>
    [Authored] public bool IsTrigger;

    /// <summary>Bounds in world space. Also valid while the collider is disabled.</summary>
    public Rect Bounds { get { UpdateWorldShape(); return bounds; } }
    public Vector2 Center => Bounds.Center;

    /// <summary>The nearest body on the collider's object or an ancestor, or null.</summary>
    internal Body? Body { get; private set; }

    /// <summary>
    /// 0 while disabled. Each time the collider is enabled it gets a new number, so that a reused object isn't taken for its
    /// former self.
    /// </summary>
    internal uint ActivationId { get; private set; }
    internal bool IsActive => ActivationId != 0 && IsRunning;

    /// <summary>True while the broad phase holds this collider.</summary>
    internal bool IsListed { get; set; }

    internal int PieceCount { get { UpdateWorldShape(); return shape.PieceCount; } }

    /// <summary>How far code has moved the collider since the last physics step. Zero if it was teleported or enabled since then.</summary>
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

    internal void StorePosition() => (previousCenter, previousActivationId) = (Center, ActivationId);

    internal void FindBody()
    {
        Body = Object.GetInParents<Body>();
        Body?.AddCollider(this);
    }

    /// <summary>Sets the shape, in local coordinates of the object.</summary>
    protected abstract void BuildShape(ColliderShape shape);

    protected void InvalidateShape() => isShapeStale = true;

    protected override void OnEnabled()
    {
        ActivationId = App.Current.Physics.NextActivationId();
        App.Current.Physics.Colliders.Add(this);
        FindBody();
    }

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

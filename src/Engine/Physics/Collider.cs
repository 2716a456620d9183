namespace Vorlane.Engine;

/// Hears the contacts of the colliders on its own object: enter in the first step, stay in each later one, exit at the end.
/// Each side of a contact is told. Whoever switches off his own collider gets no exit, only the other side does.
public interface IContactListener
{
    void ContactEnter(Collider own, Collider other) { }
    void ContactStay(Collider own, Collider other) { }
    void ContactExit(Collider own, Collider other) { }
}

/// A shape that follows its object. All settings may change at any time, also while contacts are being told.
public abstract class Collider : Component
{
    /// Whatever moved farther within a step has jumped.
    const float MaxMotionPerStep = 1;

    readonly ColliderShape shape = new();
    bool isShapeStale = true;
    int transformVersion;
    Area bounds;
    Vector2 previousCenter;
    uint previousActivationId;

    [field: Authored] public Vector2 Offset { get; set { field = value; InvalidateShape(); } }

    /// Reports contacts without pushing anything.
    [Authored] public bool IsTrigger;

    /// In the world; valid also while the collider is off.
    public Area Bounds { get { UpdateWorldShape(); return bounds; } }
    public Vector2 Center => Bounds.Middle;

    /// The body that carries it, if any: the nearest one upwards.
    internal Body? Body { get; private set; }

    /// 0 while off. A new number at each switching on, so that a new life is never mistaken for the old one.
    internal uint ActivationId { get; private set; }
    internal bool IsActive => ActivationId != 0 && IsRunning;

    /// Whether the world's list of active colliders holds it.
    internal bool IsListed { get; set; }

    internal int PieceCount { get { UpdateWorldShape(); return shape.PieceCount; } }

    /// The way that code moved it since the last step; nothing for a jump or a new collider.
    internal Vector2 MotionSinceLastStep
    {
        get
        {
            var way = Center - previousCenter;
            return previousActivationId == ActivationId && way.Length() < MaxMotionPerStep ? way : Vector2.Zero;
        }
    }

    /// One convex part in the world. Most shapes have just one.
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

    /// Writes down the shape, seen from the object.
    protected abstract void BuildShape(ColliderShape outline);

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

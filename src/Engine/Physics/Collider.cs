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
    const float LongestDrift = 1;

    readonly Outline outline = new();
    bool formIsStale = true;
    int placeVersion;
    Area bounds;
    Vector2 placeBefore;
    uint activationBefore;

    [field: Authored] public Vector2 Offset { get; set { field = value; FormChanged(); } }

    /// Reports contacts without pushing anything.
    [Authored] public bool IsTrigger;

    /// In the world; valid also while the collider is off.
    public Area Bounds { get { Follow(); return bounds; } }
    public Vector2 Center => Bounds.Middle;

    /// The body that carries it, if any: the nearest one upwards.
    internal Body? Body { get; private set; }

    /// 0 while off. A new number at each switching on, so that a new life is never mistaken for the old one.
    internal uint ActivationId { get; private set; }
    internal bool IsOn => ActivationId != 0 && IsRunning;

    /// Whether the world's list of active colliders holds it.
    internal bool IsListed { get; set; }

    internal int PieceCount { get { Follow(); return outline.PieceCount; } }

    /// The way that code moved it since the last step; nothing for a jump or a new collider.
    internal Vector2 Drift
    {
        get
        {
            var way = Center - placeBefore;
            return activationBefore == ActivationId && way.Length() < LongestDrift ? way : Vector2.Zero;
        }
    }

    /// One convex part in the world. Most shapes have just one.
    internal Convex Piece(int index)
    {
        Follow();
        return outline.WorldPiece(index);
    }

    internal void RememberPlace() => (placeBefore, activationBefore) = (Center, ActivationId);

    internal void FindBody()
    {
        Body = Object.GetAbove<Body>();
        Body?.Carry(this);
    }

    /// Writes down the shape, seen from the object.
    protected abstract void WriteTo(Outline outline);

    protected void FormChanged() => formIsStale = true;

    protected override void OnEnabled()
    {
        ActivationId = App.Current.Physics.NextActivationId();
        App.Current.Physics.Colliders.Add(this);
        FindBody();
    }

    protected override void OnDisabled() => ActivationId = 0;

    void Follow()
    {
        int version = Object.PlaceVersion;
        if (version == placeVersion && !formIsStale) return;
        if (formIsStale) WriteTo(outline);
        (placeVersion, formIsStale) = (version, false);
        bounds = outline.Place(Object.World);
    }
}

namespace Vorlane.Engine;

/// <summary>
/// The rectangle of an interface element. Its anchor attaches it to the rectangle of the parent object. Changes take effect at
/// once, also those of parents.
/// </summary>
public sealed class Box : Component
{
    BoxAnchor anchor;
    Vector2 pivot, ownSize; // ownSize: without what stretching adds
    Rect parent; // the parent's rectangle that this box was last fitted to, in the parent's space
    bool isPlaced;

    /// <summary>Creates a box. The position that its object has when the box is added becomes its offset from the anchor.</summary>
    public Box(BoxAnchor? anchor = null, Vector2 size = default, Vector2? pivot = null)
    {
        this.anchor = anchor ?? BoxAnchor.Center;
        this.pivot = pivot ?? this.anchor.DefaultPivot;
        ownSize = size;
    }

    public Box() : this(null) { }

    /// <summary>Returns a box with the same anchor, size and pivot, for a copy of its object.</summary>
    internal Box Copy() => new(anchor, ownSize, pivot) { parent = parent, isPlaced = true };

    /// <summary>
    /// Where the box is attached to its parent. Setting it resets the offset and the pivot. If the new anchor stretches the box,
    /// the box's size in that direction is reset, too.
    /// </summary>
    public BoxAnchor Anchor
    {
        get => anchor;
        set
        {
            var size = Size;
            (anchor, pivot) = (value, value.DefaultPivot);
            ownSize = new(anchor.StretchesHorizontally ? 0 : size.X, anchor.StretchesVertically ? 0 : size.Y);
            Offset = default;
            FitChildren();
        }
    }

    /// <summary>
    /// The point of the box that its position refers to, and around which it rotates: (0, 0) is the lower left corner, (1, 1) the
    /// upper right one.
    /// </summary>
    public Vector2 Pivot => pivot;

    /// <summary>
    /// Width and height in units of the canvas. Setting it keeps the pivot in place. Boxes of child objects that are stretched
    /// with this box are resized, too.
    /// </summary>
    public Vector2 Size
    {
        get => Stretch + ownSize;
        set
        {
            if (value == Size) return;
            ownSize = value - Stretch;
            FitChildren();
        }
    }

    /// <summary>The box as a rectangle in the object's local space, where the pivot is at (0, 0).</summary>
    public Rect Area => new(-pivot.X * Size.X, -pivot.Y * Size.Y, Size.X, Size.Y);

    /// <summary>How far the pivot is moved from where the anchor places it, in units of the canvas: X to the right, Y upwards.</summary>
    public Vector2 Offset
    {
        get => PivotPosition - Origin;
        set => PivotPosition = Origin + value;
    }

    /// <summary>Moves the box so that its lower left corner lies at this point of the parent's local space.</summary>
    internal void MoveTo(Vector2 corner) => PivotPosition = corner + pivot * Size;

    /// <summary>Returns true if a point in world space lies within the box.</summary>
    public bool Contains(Vector2 point) => Area.Contains(Object.ToLocal(point));

    Vector2 PivotPosition
    {
        get => new(Object.LocalPosition.X, Object.LocalPosition.Y);
        set
        {
            if (value != PivotPosition) Object.LocalPosition = new(value, Object.LocalPosition.Z);
        }
    }

    Vector2 Stretch => parent.Size * (anchor.High - anchor.Low) - anchor.Margin - anchor.FarMargin;
    Vector2 Origin =>
        parent.Min + parent.Size * Vector2.Lerp(anchor.Low, anchor.High, pivot) + anchor.Margin * (Vector2.One - pivot) - anchor.FarMargin * pivot;

    /// <summary>
    /// Fits the box to its parent. Called after the box was added to its object, or the object was moved to another parent.
    /// keepsSize: true if the box keeps its size, false if it is stretched with the new parent.
    /// </summary>
    internal void FitToParent(bool keepsSize)
    {
        var size = Size;
        if (!isPlaced) Offset = PivotPosition;
        isPlaced = true;
        if (Object.Parent is not { } above) return;
        FitInto(above.Get<Box>()?.Area ?? default);
        if (keepsSize) Size = size;
    }

    void FitInto(Rect rectangle)
    {
        if (rectangle == parent) return;
        var (offset, size) = (Offset, Size);
        parent = rectangle;
        Offset = offset;
        if (Size != size) FitChildren();
    }

    void FitChildren()
    {
        foreach (var child in Object.Children) child.Get<Box>()?.FitInto(Area);
    }
}

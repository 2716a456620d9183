namespace Vorlane.Engine;

/// The rectangle of an interface element, held at its parent's by its anchor. Whatever is changed, above it too, it is right at once.
public sealed class Box : Component
{
    BoxAnchor anchor;
    Vector2 pivot, ownSize; // the latter without what it is stretched by
    Area parent;            // the rectangle that it was last fitted to, in the parent's own space
    bool isPlaced;

    /// The place that its object has when this is added counts from the anchor.
    public Box(BoxAnchor? anchor = null, Vector2 size = default, Vector2? pivot = null)
    {
        this.anchor = anchor ?? BoxAnchor.Center;
        this.pivot = pivot ?? this.anchor.Spot;
        ownSize = size;
    }

    public Box() : this(null) { }

    internal Box Copy() => new(anchor, ownSize, pivot) { parent = parent, isPlaced = true };

    /// Held there without any offset. In directions in which it is stretched now it has no size of its own any more.
    public BoxAnchor Anchor
    {
        get => anchor;
        set
        {
            var size = Size;
            (anchor, pivot) = (value, value.Spot);
            ownSize = new(anchor.IsWide ? 0 : size.X, anchor.IsTall ? 0 : size.Y);
            Offset = default;
            FitChildren();
        }
    }

    /// The point that its place means and that it turns round: from (0, 0), its lower left corner, to (1, 1).
    public Vector2 Pivot => pivot;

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

    /// In its own space.
    public Area Area => new(-pivot.X * Size.X, -pivot.Y * Size.Y, Size.X, Size.Y);

    /// From where the anchor holds it.
    public Vector2 Offset
    {
        get => LocalPlace - Origin;
        set => LocalPlace = Origin + value;
    }

    /// So that its lower left corner lies there, in the parent's space.
    internal void Put(Vector2 corner) => LocalPlace = corner + pivot * Size;

    public bool Contains(Vector2 place) => Area.Contains(Object.ToLocal(place));

    Vector2 LocalPlace
    {
        get => new(Object.LocalPosition.X, Object.LocalPosition.Y);
        set
        {
            if (value != LocalPlace) Object.LocalPosition = new(value, Object.LocalPosition.Z);
        }
    }

    Vector2 Stretch => parent.Size * (anchor.High - anchor.Low) - anchor.Margin - anchor.FarMargin;
    Vector2 Origin =>
        parent.Low + parent.Size * Vector2.Lerp(anchor.Low, anchor.High, pivot) + anchor.Margin * (Vector2.One - pivot) - anchor.FarMargin * pivot;

    /// Its object has come to another parent, or just got this.
    internal void Enter(bool keepsSize)
    {
        var size = Size;
        if (!isPlaced) Offset = LocalPlace;
        isPlaced = true;
        if (Object.Parent is not { } above) return;
        FitInto(above.Get<Box>()?.Area ?? default);
        if (keepsSize) Size = size;
    }

    void FitInto(Area rectangle)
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

namespace Vorlane.Engine;

/// <summary>Arranges the boxes of its child objects, for example in a row. Inactive ones leave no gap.</summary>
public abstract class Layout : Component, IMeasurable
{
    /// <summary>Free space between neighbouring boxes, in units of the canvas.</summary>
    [Authored(Main = true)] public float Gap;

    /// <summary>Where the children are placed within the layout's own box, such as "center". Null for <see cref="DefaultAlign"/>.</summary>
    [Authored] public BoxAnchor? Align;

    readonly List<Box> boxes = [];

    /// <summary>Width and height that the children need together, with the gaps between them.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            Gather();
            return Measure(boxes);
        }
    }

    /// <summary>
    /// The alignment that applies if <see cref="Align"/> is null: where in the layout's own box the children are placed as a
    /// whole.
    /// </summary>
    protected abstract BoxAnchor DefaultAlign { get; }

    /// <summary>Returns the size of the space that the boxes need, with the gaps between them.</summary>
    protected abstract Vector2 Measure(List<Box> boxes);

    /// <summary>
    /// Moves the boxes to their positions. corner: upper left corner of the area for the boxes, in the layout's local space.
    /// extent: size of this area. align: where a box lies that is smaller than the others, from (0, 0), the lower left, to (1,
    /// 1).
    /// </summary>
    protected abstract void Arrange(List<Box> boxes, Vector2 corner, Vector2 extent, Vector2 align);

    /// <summary>Arranges the children in each frame.</summary>
    protected override void LateUpdate() => Arrange();

    /// <summary>Arranges the children now. Otherwise that happens at the end of the frame.</summary>
    public void Arrange()
    {
        Gather();
        if (Get<Box>() is not { } own) return;
        var (extent, align) = (Measure(boxes), (Align ?? DefaultAlign).DefaultPivot);
        var low = own.Area.Min + (own.Size - extent) * align;
        Arrange(boxes, new(low.X, low.Y + extent.Y), extent, align);
    }

    void Gather()
    {
        boxes.Clear();
        foreach (var child in Object.Children)
        {
            if (!child.Active || child.IsDestroyed || child.Get<Box>() is not { } box) continue;
            child.Get<SizeFitter>()?.Fit();
            boxes.Add(box);
        }
    }
}

/// <summary>Arranges boxes from left to right.</summary>
public sealed class Row : Layout
{
    /// <summary>Where the children are placed as a whole if <see cref="Layout.Align"/> is null: at the left of the row's box, halfway up.</summary>
    protected override BoxAnchor DefaultAlign { get; } = BoxAnchor.Parse("left")!;

    protected override Vector2 Measure(List<Box> boxes)
    {
        var size = new Vector2(Gap * Math.Max(boxes.Count - 1, 0), 0);
        foreach (var box in boxes) size = new(size.X + box.Size.X, Math.Max(size.Y, box.Size.Y));
        return size;
    }

    protected override void Arrange(List<Box> boxes, Vector2 corner, Vector2 extent, Vector2 align)
    {
        foreach (var box in boxes)
        {
            box.MoveTo(corner - new Vector2(0, box.Size.Y + (extent.Y - box.Size.Y) * (1 - align.Y)));
            corner.X += box.Size.X + Gap;
        }
    }
}

/// <summary>Arranges boxes from top to bottom.</summary>
public sealed class Column : Layout
{
    /// <summary>
    /// Where the children are placed as a whole if <see cref="Layout.Align"/> is null: in the upper left corner of the column's
    /// box.
    /// </summary>
    protected override BoxAnchor DefaultAlign { get; } = BoxAnchor.Parse("top left")!;

    protected override Vector2 Measure(List<Box> boxes)
    {
        var size = new Vector2(0, Gap * Math.Max(boxes.Count - 1, 0));
        foreach (var box in boxes) size = new(Math.Max(size.X, box.Size.X), size.Y + box.Size.Y);
        return size;
    }

    protected override void Arrange(List<Box> boxes, Vector2 corner, Vector2 extent, Vector2 align)
    {
        foreach (var box in boxes)
        {
            corner.Y -= box.Size.Y;
            box.MoveTo(corner + new Vector2((extent.X - box.Size.X) * align.X, 0));
            corner.Y -= Gap;
        }
    }
}

/// <summary>Arranges boxes in rows of equal cells, as large as the largest box.</summary>
public sealed class Grid : Layout
{
    /// <summary>Number of boxes in a row.</summary>
    [Authored] public int Columns = 4;

    /// <summary>Where the children are placed as a whole if <see cref="Layout.Align"/> is null: in the upper left corner of the grid's box.</summary>
    protected override BoxAnchor DefaultAlign { get; } = BoxAnchor.Parse("top left")!;

    static Vector2 CellOf(List<Box> boxes)
    {
        var cell = Vector2.Zero;
        foreach (var box in boxes) cell = Vector2.Max(cell, box.Size);
        return cell;
    }

    protected override Vector2 Measure(List<Box> boxes)
    {
        if (boxes.Count == 0) return default;
        var count = new Vector2(Math.Min(boxes.Count, Columns), (boxes.Count + Columns - 1) / Columns);
        return CellOf(boxes) * count + new Vector2(Gap) * (count - Vector2.One);
    }

    protected override void Arrange(List<Box> boxes, Vector2 corner, Vector2 extent, Vector2 align)
    {
        var cell = CellOf(boxes);
        for (int i = 0; i < boxes.Count; i++)
        {
            var position = new Vector2(i % Columns, -i / Columns) * (cell + new Vector2(Gap));
            boxes[i].MoveTo(corner + position + new Vector2(0, -cell.Y) + (cell - boxes[i].Size) * align);
        }
    }
}

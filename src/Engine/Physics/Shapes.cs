namespace Vorlane.Engine;

/// <summary>A circle, which stays round if its object is stretched: the larger scale applies.</summary>
public sealed class CircleCollider : Collider
{
    /// <summary>Radius in local units.</summary>
    [field: Authored(Main = true)] public float Radius { get; set { field = value; InvalidateShape(); } } = .5f;

    /// <summary>Sets the shape to this circle.</summary>
    protected override void BuildShape(ColliderShape shape) => shape.SetCircle(Offset, Radius);
}

/// <summary>An upright capsule. Its size includes the round ends.</summary>
public sealed class CapsuleCollider : Collider
{
    /// <summary>
    /// Full width and height in local units, including the round ends. If that is wider than high, the collider is a circle of
    /// this width.
    /// </summary>
    [field: Authored(Main = true)] public Vector2 Size { get; set { field = value; InvalidateShape(); } } = new(1, 2);

    /// <summary>Sets the shape to this capsule.</summary>
    protected override void BuildShape(ColliderShape shape) => shape.SetCapsule(Offset, Size);
}

/// <summary>A rectangle that moves and rotates with its object.</summary>
public sealed class BoxCollider : Collider
{
    /// <summary>Full width and height in local units.</summary>
    [field: Authored(Main = true)] public Vector2 Size { get; set { field = value; InvalidateShape(); } } = Vector2.One;

    /// <summary>Sets the shape to this rectangle.</summary>
    protected override void BuildShape(ColliderShape shape) => shape.SetBox(Offset, Size);
}

/// <summary>An open line of two or more points, without thickness.</summary>
public sealed class EdgeCollider : Collider
{
    [Authored(Main = true)] Vector2[] points = [new(-.5f, 0), new(.5f, 0)]; // shared by all copies of the component
    Vector2[]? ownPoints;

    /// <summary>Points of the line, in local coordinates.</summary>
    public ReadOnlySpan<Vector2> Points => ownPoints ?? points;

    /// <summary>Replaces the points. Allocates nothing while their number stays the same, so this can be called every frame.</summary>
    public void SetPoints(params ReadOnlySpan<Vector2> newPoints)
    {
        if (ownPoints?.Length != newPoints.Length) ownPoints = new Vector2[newPoints.Length];
        newPoints.CopyTo(ownPoints);
        InvalidateShape();
    }

    /// <summary>Sets the shape to this line.</summary>
    protected override void BuildShape(ColliderShape shape) => shape.SetEdge(Offset, Points);
}

/// <summary>A closed outline, clockwise or counter-clockwise. It may be concave, but must not cross itself.</summary>
public sealed class PolygonCollider : Collider
{
    /// <summary>Corners in local coordinates. Assign a new array to change them: changes within the array aren't noticed.</summary>
    [field: Authored(Main = true)]
    public Vector2[] Points { get; set { field = value; InvalidateShape(); } } = [new(-.5f, 0), new(.5f, 0), new(0, 1)];

    /// <summary>Sets the shape to this polygon, split into triangles if it is concave.</summary>
    protected override void BuildShape(ColliderShape shape) => shape.SetPolygon(Offset, Points);
}

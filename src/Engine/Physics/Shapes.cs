namespace Vorlane.Engine;

/// It stays round, as large as the wider scale of its object asks for.
public sealed class CircleCollider : Collider
{
    [field: Authored(Main = true)] public float Radius { get; set { field = value; InvalidateShape(); } } = .5f;

    protected override void BuildShape(ColliderShape outline) => outline.SetCircle(Offset, Radius);
}

/// Upright, with round ends that count in its size.
public sealed class CapsuleCollider : Collider
{
    [field: Authored(Main = true)] public Vector2 Size { get; set { field = value; InvalidateShape(); } } = new(1, 2);

    protected override void BuildShape(ColliderShape outline) => outline.SetCapsule(Offset, Size);
}

public sealed class BoxCollider : Collider
{
    [field: Authored(Main = true)] public Vector2 Size { get; set { field = value; InvalidateShape(); } } = Vector2.One;

    protected override void BuildShape(ColliderShape outline) => outline.SetBox(Offset, Size);
}

/// An open line of two or more points, without thickness.
public sealed class EdgeCollider : Collider
{
    [Authored(Main = true)] Vector2[] points = [new(-.5f, 0), new(.5f, 0)]; // shared by all copies
    Vector2[]? ownPoints;

    public ReadOnlySpan<Vector2> Points => ownPoints ?? points;

    /// As many points as before make no garbage: the line may move every frame.
    public void SetPoints(params ReadOnlySpan<Vector2> line)
    {
        if (ownPoints?.Length != line.Length) ownPoints = new Vector2[line.Length];
        line.CopyTo(ownPoints);
        InvalidateShape();
    }

    protected override void BuildShape(ColliderShape outline) => outline.SetEdge(Offset, Points);
}

/// A closed outline that doesn't cross itself. It may have bays, and run either way round.
public sealed class PolygonCollider : Collider
{
    [field: Authored(Main = true)] public Vector2[] Points { get; set { field = value; InvalidateShape(); } } = [new(-.5f, 0), new(.5f, 0), new(0, 1)];

    protected override void BuildShape(ColliderShape outline) => outline.SetPolygon(Offset, Points);
}

namespace Vorlane.Engine;

/// <summary>The shape of a collider as one or more convex pieces, in local coordinates and in world space.</summary>
public sealed class ColliderShape
{
    enum Kind { Circle, Capsule, Corners }

    Kind kind = Kind.Circle;
    Vector2 offset, capsuleSize;
    float localRadius, worldRadius;
    Vector2[] localCorners = new Vector2[1], worldCorners = new Vector2[1];
    int cornerCount = 1, cornersPerPiece = 1, stepPerPiece = 1;

    /// <summary>Number of convex pieces that make up the shape.</summary>
    internal int PieceCount { get; private set; } = 1;

    /// <summary>Makes the shape a circle, in local coordinates.</summary>
    public void SetCircle(Vector2 center, float radius)
    {
        (kind, offset, localRadius) = (Kind.Circle, center, radius);
        Resize(corners: 1, pieces: 1, perPiece: 1, step: 1);
    }

    /// <summary>
    /// Makes the shape an upright capsule, in local coordinates. size: full width and height, including the round ends. If that
    /// is wider than high, the shape is a circle of this width.
    /// </summary>
    public void SetCapsule(Vector2 center, Vector2 size)
    {
        (kind, offset, capsuleSize) = (Kind.Capsule, center, size);
        Resize(corners: 2, pieces: 1, perPiece: 2, step: 2);
    }

    /// <summary>Makes the shape a rectangle, in local coordinates. size is its full width and height.</summary>
    public void SetBox(Vector2 center, Vector2 size)
    {
        var half = size / 2;
        SetPolygon(center, [-half, new(half.X, -half.Y), half, new(-half.X, half.Y)]);
    }

    /// <summary>Makes the shape an open line through the points, in local coordinates. All points are moved by the offset.</summary>
    public void SetEdge(Vector2 offset, ReadOnlySpan<Vector2> points)
    {
        // Neighbouring pieces share a corner.
        Resize(corners: points.Length, pieces: Math.Max(points.Length - 1, 0), perPiece: 2, step: 1);
        SetCorners(offset, points);
    }

    /// <summary>Makes the shape a closed polygon, convex or concave, in local coordinates. All points are moved by the offset.</summary>
    public void SetPolygon(Vector2 offset, ReadOnlySpan<Vector2> points)
    {
        if (Triangulation.IsConvex(points))
            Resize(corners: points.Length, pieces: points.Length > 0 ? 1 : 0, perPiece: points.Length, step: points.Length);
        else
        {
            points = Triangulation.Split(points);
            Resize(corners: points.Length, pieces: points.Length / 3, perPiece: 3, step: 3);
        }
        SetCorners(offset, points);
    }

    /// <summary>Returns one of the convex pieces in world space, as computed by the last call of UpdateWorldCorners.</summary>
    internal ConvexShape WorldPiece(int index) => new(worldCorners.AsSpan(index * stepPerPiece, cornersPerPiece), worldRadius);

    /// <summary>Transforms the shape to world space and returns its bounds there.</summary>
    internal Rect UpdateWorldCorners(in Matrix3x2 world)
    {
        float scaleX = new Vector2(world.M11, world.M12).Length();
        float scaleY = new Vector2(world.M21, world.M22).Length();
        switch (kind)
        {
            case Kind.Circle:
                worldCorners[0] = Vector2.Transform(offset, world);
                worldRadius = localRadius * Math.Max(scaleX, scaleY);
                break;
            case Kind.Capsule:
                TransformCapsule(world, scaleX, scaleY);
                break;
            default:
                TransformCorners(world);
                break;
        }
        return new ConvexShape(worldCorners.AsSpan(0, cornerCount), worldRadius).Bounds;
    }

    void TransformCapsule(in Matrix3x2 world, float scaleX, float scaleY)
    {
        worldRadius = capsuleSize.X * scaleX / 2;
        float reach = Math.Max(0, capsuleSize.Y * scaleY / 2 - worldRadius);
        var center = Vector2.Transform(offset, world);
        var up = new Vector2(world.M21, world.M22) / Math.Max(scaleY, 1e-6f);
        worldCorners[0] = center - up * reach;
        worldCorners[1] = center + up * reach;
    }

    void TransformCorners(in Matrix3x2 world)
    {
        worldRadius = 0;
        for (int i = 0; i < cornerCount; i++) worldCorners[i] = Vector2.Transform(localCorners[i], world);
    }

    void SetCorners(Vector2 offset, ReadOnlySpan<Vector2> points)
    {
        kind = Kind.Corners;
        for (int i = 0; i < points.Length; i++) localCorners[i] = points[i] + offset;
    }

    void Resize(int corners, int pieces, int perPiece, int step)
    {
        (cornerCount, PieceCount, cornersPerPiece, stepPerPiece) = (corners, pieces, perPiece, step);
        if (localCorners.Length >= corners) return;
        localCorners = new Vector2[corners];
        worldCorners = new Vector2[corners];
    }
}

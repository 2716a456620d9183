namespace Vorlane.Engine;

// This part of the class holds the position, rotation and scale of the object.
public sealed partial class SceneObject
{
    const float RadiansPerDegree = MathF.PI / 180;

    Vector3 localPosition;
    float localRotation;
    Vector2 localScale = Vector2.One;
    Matrix3x2 world = Matrix3x2.Identity;
    bool worldIsStale;
    float depth;
    int transformVersion;

    /// <summary>The position relative to the parent. A smaller z is nearer to the viewer.</summary>
    public Vector3 LocalPosition { get => localPosition; set { localPosition = value; InvalidateTransform(); } }

    /// <summary>The rotation relative to the parent, in degrees, counter-clockwise. It may exceed 360.</summary>
    public float LocalRotation { get => localRotation; set { localRotation = value; InvalidateTransform(); } }

    /// <summary>The scale relative to the parent. A negative x mirrors the object and its children.</summary>
    public Vector2 LocalScale { get => localScale; set { localScale = value; InvalidateTransform(); } }

    /// <summary>The position in the world. A smaller z is nearer to the viewer.</summary>
    public Vector3 Position
    {
        get => new(World.Translation, Depth);
        set => LocalPosition = new(ToParent(new(value.X, value.Y)), value.Z - (Parent?.Depth ?? 0));
    }

    /// <summary>The world position without its depth. Setting it keeps the depth.</summary>
    public Vector2 Position2D
    {
        get => World.Translation;
        set => LocalPosition = new(ToParent(value), localPosition.Z);
    }

    /// <summary>The rotation in the world, in degrees, counter-clockwise. It may exceed 360.</summary>
    public float Rotation
    {
        get => Parent is null ? localRotation : Parent.Rotation + localRotation * Parent.Handedness;
        set => LocalRotation = Parent is null ? value : (value - Parent.Rotation) * Parent.Handedness;
    }

    /// <summary>The scale in the world: the product of the object's own and its ancestors' scales. A negative x means mirrored.</summary>
    public Vector2 Scale
    {
        get => Parent is null ? localScale : Parent.Scale * localScale;
        set => LocalScale = Parent is null ? value : new(DivideScale(value.X, Parent.Scale.X), DivideScale(value.Y, Parent.Scale.Y));
    }

    /// <summary>The z of the world position. A smaller one is nearer to the viewer.</summary>
    public float Depth
    {
        get
        {
            if (worldIsStale) RefreshWorld();
            return depth;
        }
    }

    /// <summary>The direction of the object's x axis in the world, not mirrored by its scale. Setting it rotates the object.</summary>
    public Vector2 Right
    {
        get => new(MathF.Cos(Rotation * RadiansPerDegree), MathF.Sin(Rotation * RadiansPerDegree));
        set => Rotation = MathF.Atan2(value.Y, value.X) / RadiansPerDegree;
    }

    /// <summary>The direction of the object's y axis in the world, not mirrored by its scale. Setting it rotates the object.</summary>
    public Vector2 Up
    {
        get => new(-Right.Y, Right.X);
        set => Right = new(value.Y, -value.X);
    }

    /// <summary>The matrix that transforms local points to world space.</summary>
    public Matrix3x2 World
    {
        get
        {
            if (worldIsStale) RefreshWorld();
            return world;
        }
    }

    /// <summary>Changes whenever the object or one of its ancestors is moved, rotated or scaled.</summary>
    public int TransformVersion { get { _ = World; return transformVersion; } }

    /// <summary>Transforms a point from the object's space to the world.</summary>
    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, World);

    /// <summary>Transforms a point from the world to the object's space. Returns it unchanged if the object's scale is 0.</summary>
    public Vector2 ToLocal(Vector2 point) => Matrix3x2.Invert(World, out var inverse) ? Vector2.Transform(point, inverse) : point;

    // -1 if the object is mirrored, by itself or by its ancestors. Children then rotate clockwise.
    float Handedness => (localScale.X * localScale.Y < 0 ? -1 : 1) * (Parent?.Handedness ?? 1);

    // No local scale is right below a parent whose scale is 0, so such a parent counts as having scale 1.
    static float DivideScale(float size, float whole) => whole == 0 ? size : size / whole;

    Vector2 ToParent(Vector2 point) => Parent?.ToLocal(point) ?? point;

    void RefreshWorld()
    {
        var local = Matrix3x2.CreateScale(localScale)
            * Matrix3x2.CreateRotation(localRotation * RadiansPerDegree)
            * Matrix3x2.CreateTranslation(localPosition.X, localPosition.Y);
        world = Parent is null ? local : local * Parent.World;
        depth = localPosition.Z + (Parent?.depth ?? 0);
        worldIsStale = false;
        transformVersion++;
    }

    // If the object is already stale, its whole subtree is too.
    void InvalidateTransform()
    {
        if (worldIsStale) return;
        worldIsStale = true;
        foreach (var child in children) child.InvalidateTransform();
    }
}

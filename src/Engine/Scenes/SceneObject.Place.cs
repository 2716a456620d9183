namespace Vorlane.Engine;

/// Where an object is. Angles are degrees, counter-clockwise, and never wrapped. A smaller z is nearer to the viewer.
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

    public Vector3 LocalPosition { get => localPosition; set { localPosition = value; InvalidateTransform(); } }
    public float LocalRotation { get => localRotation; set { localRotation = value; InvalidateTransform(); } }

    /// A negative x mirrors the object with all its children.
    public Vector2 LocalScale { get => localScale; set { localScale = value; InvalidateTransform(); } }

    public Vector3 Position
    {
        get => new(World.Translation, Depth);
        set => LocalPosition = new(ToParent(new(value.X, value.Y)), value.Z - (Parent?.Depth ?? 0));
    }

    /// The position in the plane of play; the depth stays.
    public Vector2 Position2D
    {
        get => World.Translation;
        set => LocalPosition = new(ToParent(value), localPosition.Z);
    }

    public float Rotation
    {
        get => Parent is null ? localRotation : Parent.Rotation + localRotation * Parent.Handedness;
        set => LocalRotation = Parent is null ? value : (value - Parent.Rotation) * Parent.Handedness;
    }

    public Vector2 Scale
    {
        get => Parent is null ? localScale : Parent.Scale * localScale;
        set => LocalScale = Parent is null ? value : new(DivideScale(value.X, Parent.Scale.X), DivideScale(value.Y, Parent.Scale.Y));
    }

    public float Depth
    {
        get
        {
            if (worldIsStale) RefreshWorld();
            return depth;
        }
    }

    /// The direction of its x axis, not mirrored by its scale. Setting it turns the object.
    public Vector2 Right
    {
        get => new(MathF.Cos(Rotation * RadiansPerDegree), MathF.Sin(Rotation * RadiansPerDegree));
        set => Rotation = MathF.Atan2(value.Y, value.X) / RadiansPerDegree;
    }

    public Vector2 Up
    {
        get => new(-Right.Y, Right.X);
        set => Right = new(value.Y, -value.X);
    }

    /// Takes a local point to its place in the world.
    public Matrix3x2 World
    {
        get
        {
            if (worldIsStale) RefreshWorld();
            return world;
        }
    }

    /// Changes whenever the object was moved, by whomever.
    public int TransformVersion { get { _ = World; return transformVersion; } }

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, World);
    public Vector2 ToLocal(Vector2 point) => Matrix3x2.Invert(World, out var inverse) ? Vector2.Transform(point, inverse) : point;

    /// -1 where an odd number of mirrorings lies above: there turns run the other way.
    float Handedness => (localScale.X * localScale.Y < 0 ? -1 : 1) * (Parent?.Handedness ?? 1);

    /// Below what has shrunk to nothing no scale is right: it gets the one it has once that has grown to its full size.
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

    /// An object that is stale has told its whole subtree already.
    void InvalidateTransform()
    {
        if (worldIsStale) return;
        worldIsStale = true;
        foreach (var child in children) child.InvalidateTransform();
    }
}

namespace Vorlane.Engine;

/// <summary>Something whose opacity can be changed as a whole.</summary>
public interface IHasAlpha
{
    /// <summary>Opacity from 0, invisible, to 1.</summary>
    float Alpha { get; set; }
}

/// <summary>
/// A value of up to four numbers that tweens and keyframe clips read from an object and write to it. With IsAngle, the value is in degrees.
/// </summary>
sealed record AnimatedProperty(Func<object, Vector4> Read, Action<object, Vector4> Write, bool IsAngle = false)
{
    /// <summary>X and Y of the position in the world. The depth stays.</summary>
    public static readonly AnimatedProperty Position2D = Of(
        static (SceneObject target) => new(target.Position2D, 0, 0), static (target, value) => target.Position2D = new(value.X, value.Y));

    /// <summary>Position in the world, depth included.</summary>
    public static readonly AnimatedProperty Position = Of(
        static (SceneObject target) => new(target.Position, 0), static (target, value) => target.Position = value.AsVector3());

    /// <summary>X and Y of the position relative to the parent. The depth stays.</summary>
    public static readonly AnimatedProperty LocalPosition2D = Of(
        static (SceneObject target) => new(target.LocalPosition, 0),
        static (target, value) => target.LocalPosition = new(value.X, value.Y, target.LocalPosition.Z));

    /// <summary>For a box of the interface: its offset from its anchor. Unlike its position, that stays right when the window is resized.</summary>
    public static readonly AnimatedProperty Offset = Of(
        static (Box box) => new(box.Offset, 0, 0), static (box, value) => box.Offset = new(value.X, value.Y));

    /// <summary>Position relative to the parent, depth included.</summary>
    public static readonly AnimatedProperty LocalPosition = Of(
        static (SceneObject target) => new(target.LocalPosition, 0), static (target, value) => target.LocalPosition = value.AsVector3());

    /// <summary>Rotation in the world, in degrees.</summary>
    public static readonly AnimatedProperty Rotation = Of(
        static (SceneObject target) => new(target.Rotation, 0, 0, 0),
        static (target, value) => target.Rotation = value.X) with { IsAngle = true };

    /// <summary>Rotation relative to the parent, in degrees.</summary>
    public static readonly AnimatedProperty LocalRotation = Of(
        static (SceneObject target) => new(target.LocalRotation, 0, 0, 0),
        static (target, value) => target.LocalRotation = value.X) with { IsAngle = true };

    /// <summary>Scale relative to the parent.</summary>
    public static readonly AnimatedProperty LocalScale = Of(
        static (SceneObject target) => new(target.LocalScale, 0, 0), static (target, value) => target.LocalScale = new(value.X, value.Y));

    /// <summary>Whether an object is active: reads as 1 or 0, and any value from 0.5 on activates the object.</summary>
    public static readonly AnimatedProperty Active = Of(
        static (SceneObject target) => new(target.Active ? 1 : 0), static (target, value) => target.Active = value.X >= .5f);

    /// <summary>For a drawable: its tint, with the opacity.</summary>
    public static readonly AnimatedProperty Tint = Of(
        static (Drawable drawn) => new(drawn.Tint.R, drawn.Tint.G, drawn.Tint.B, drawn.Tint.A),
        static (drawn, value) => drawn.Tint = new(value.X, value.Y, value.Z, value.W));

    /// <summary>For a drawable: red, green and blue of its tint. The opacity stays.</summary>
    public static readonly AnimatedProperty Color = Of(
        static (Drawable drawn) => new(drawn.Tint.R, drawn.Tint.G, drawn.Tint.B, 0),
        static (drawn, value) => drawn.Tint = new(value.X, value.Y, value.Z, drawn.Tint.A));

    /// <summary>Opacity from 0, invisible, to 1.</summary>
    public static readonly AnimatedProperty Alpha = Of(
        static (IHasAlpha shown) => new(shown.Alpha, 0, 0, 0), static (shown, value) => shown.Alpha = value.X);

    /// <summary>
    /// Lets a tween or clip call a method with a changing number. The target is the method itself, an Action that receives a
    /// float. Writing a value calls the method with this value. Reading always gives 0.
    /// </summary>
    public static readonly AnimatedProperty Call = Of(static (Action<float> _) => default, static (set, value) => set(value.X));

    static AnimatedProperty Of<T>(Func<T, Vector4> read, Action<T, Vector4> write) =>
        new(target => read((T)target), (target, value) => write((T)target, value));
}

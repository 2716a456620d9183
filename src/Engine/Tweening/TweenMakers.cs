namespace Vorlane.Engine;

/// Can be made transparent as a whole.
public interface IFading
{
    float Alpha { get; set; }
}

/// Starts tweens on objects and components. Each takes seconds, or a speed in units (degrees) per second.
public static class TweenMakers
{
    static readonly TweenValue place = new(
        static made => new(((SceneObject)made).Place, 0, 0), static (made, value) => ((SceneObject)made).Place = new(value.X, value.Y));
    static readonly TweenValue position = new(
        static made => new(((SceneObject)made).Position, 0), static (made, value) => ((SceneObject)made).Position = value.AsVector3());
    static readonly TweenValue localPosition = new(
        static made => new(((SceneObject)made).LocalPosition, 0), static (made, value) => ((SceneObject)made).LocalPosition = value.AsVector3());
    static readonly TweenValue rotation = new(
        static made => new(((SceneObject)made).Rotation, 0, 0, 0), static (made, value) => ((SceneObject)made).Rotation = value.X, IsAngle: true);
    static readonly TweenValue localRotation = new(
        static made => new(((SceneObject)made).LocalRotation, 0, 0, 0), static (made, value) => ((SceneObject)made).LocalRotation = value.X, IsAngle: true);
    static readonly TweenValue localScale = new(
        static made => new(((SceneObject)made).LocalScale, 0, 0), static (made, value) => ((SceneObject)made).LocalScale = new(value.X, value.Y));
    static readonly TweenValue tint = new(
        static drawn => ToVector(((Drawable)drawn).Tint), static (drawn, value) => ((Drawable)drawn).Tint = new(value.X, value.Y, value.Z, value.W));
    static readonly TweenValue alpha = new(
        static shown => new(((IFading)shown).Alpha, 0, 0, 0), static (shown, value) => ((IFading)shown).Alpha = value.X);
    static readonly TweenValue size = new(
        static box => new(((Box)box).Size, 0, 0), static (box, value) => ((Box)box).Size = new(value.X, value.Y));

    /// In the plane of play; the depth stays.
    public static Tween MoveTo(this SceneObject made, Vector2 to, float seconds = 0, float speed = 0) =>
        Start(made, place, new(to, 0, 0), seconds, speed);

    public static Tween MoveTo(this SceneObject made, Vector3 to, float seconds = 0, float speed = 0) =>
        Start(made, position, new(to, 0), seconds, speed);

    public static Tween MoveLocalTo(this SceneObject made, Vector3 to, float seconds = 0, float speed = 0) =>
        Start(made, localPosition, new(to, 0), seconds, speed);

    /// On from where it then stands.
    public static Tween MoveBy(this SceneObject made, Vector2 offset, float seconds = 0, float speed = 0) =>
        Start(made, place, new(offset, 0, 0), seconds, speed, isOffset: true);

    /// On a smooth curve from the present place through all points.
    public static Tween MoveAlong(this SceneObject made, Vector2[] points, float seconds = 0, float speed = 0) =>
        App.Current.Tweens.Add(new PathTween(made, points, seconds, speed));

    /// The short way round.
    public static Tween TurnTo(this SceneObject made, float degrees, float seconds = 0, float speed = 0) =>
        Start(made, rotation, new(degrees, 0, 0, 0), seconds, speed);

    public static Tween TurnLocalTo(this SceneObject made, float degrees, float seconds = 0, float speed = 0) =>
        Start(made, localRotation, new(degrees, 0, 0, 0), seconds, speed);

    /// All the way round, as often as the degrees say.
    public static Tween TurnBy(this SceneObject made, float degrees, float seconds = 0, float speed = 0) =>
        Start(made, localRotation, new(degrees, 0, 0, 0), seconds, speed, isOffset: true);

    public static Tween ScaleTo(this SceneObject made, Vector2 to, float seconds) => Start(made, localScale, new(to, 0, 0), seconds);
    public static Tween ScaleTo(this SceneObject made, float to, float seconds) => made.ScaleTo(new Vector2(to), seconds);

    /// vibrato: swings a second. randomness: by how many degrees a swing may miss the side opposite to the last one.
    public static Tween Shake(this SceneObject made, Vector2 strength, float seconds, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
        App.Current.Tweens.Add(new ShakeTween(made, strength, seconds, vibrato, randomness, fadeOut));

    public static Tween TintTo(this Drawable drawn, Color to, float seconds) => Start(drawn, tint, ToVector(to), seconds);
    public static Tween FadeTo(this IFading shown, float to, float seconds) => Start(shown, alpha, new(to, 0, 0, 0), seconds);
    public static Tween SizeTo(this Box box, Vector2 to, float seconds) => Start(box, size, new(to, 0, 0), seconds);

    static Vector4 ToVector(Color color) => new(color.R, color.G, color.B, color.A);

    static Tween Start(object target, TweenValue value, Vector4 to, float seconds, float speed = 0, bool isOffset = false) =>
        App.Current.Tweens.Add(new ValueTween(target, value, to, seconds, speed, isOffset));
}

namespace Vorlane.Engine;

/// Starts tweens on objects and components. Each takes seconds, or a speed in units (degrees) per second.
public static class TweenMakers
{
    /// In the plane of play; the depth stays.
    public static Tween MoveTo(this SceneObject made, Vector2 to, float seconds = 0, float speed = 0) =>
        Start(made, Property.Place, new(to, 0, 0), seconds, speed);

    public static Tween MoveTo(this SceneObject made, Vector3 to, float seconds = 0, float speed = 0) =>
        Start(made, Property.Position, new(to, 0), seconds, speed);

    public static Tween MoveLocalTo(this SceneObject made, Vector3 to, float seconds = 0, float speed = 0) =>
        Start(made, Property.LocalPosition, new(to, 0), seconds, speed);

    /// On from where it then stands.
    public static Tween MoveBy(this SceneObject made, Vector2 offset, float seconds = 0, float speed = 0) =>
        Start(made, Property.Place, new(offset, 0, 0), seconds, speed, isOffset: true);

    /// On a smooth curve from the present place through all points.
    public static Tween MoveAlong(this SceneObject made, Vector2[] points, float seconds = 0, float speed = 0) =>
        App.Current.Tweens.Add(new PathTween(made, points, seconds, speed));

    /// The short way round.
    public static Tween TurnTo(this SceneObject made, float degrees, float seconds = 0, float speed = 0) =>
        Start(made, Property.Rotation, new(degrees, 0, 0, 0), seconds, speed);

    public static Tween TurnLocalTo(this SceneObject made, float degrees, float seconds = 0, float speed = 0) =>
        Start(made, Property.LocalRotation, new(degrees, 0, 0, 0), seconds, speed);

    /// All the way round, as often as the degrees say.
    public static Tween TurnBy(this SceneObject made, float degrees, float seconds = 0, float speed = 0) =>
        Start(made, Property.LocalRotation, new(degrees, 0, 0, 0), seconds, speed, isOffset: true);

    public static Tween ScaleTo(this SceneObject made, Vector2 to, float seconds) => Start(made, Property.LocalScale, new(to, 0, 0), seconds);
    public static Tween ScaleTo(this SceneObject made, float to, float seconds) => made.ScaleTo(new Vector2(to), seconds);

    /// vibrato: swings a second. randomness: by how many degrees a swing may miss the side opposite to the last one.
    public static Tween Shake(this SceneObject made, Vector2 strength, float seconds, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
        App.Current.Tweens.Add(new ShakeTween(made, strength, seconds, vibrato, randomness, fadeOut));

    public static Tween TintTo(this Drawable drawn, Color to, float seconds) => Start(drawn, Property.Tint, new(to.R, to.G, to.B, to.A), seconds);
    public static Tween FadeTo(this IFading shown, float to, float seconds) => Start(shown, Property.Alpha, new(to, 0, 0, 0), seconds);

    static Tween Start(object target, Property property, Vector4 to, float seconds, float speed = 0, bool isOffset = false) =>
        App.Current.Tweens.Add(new ValueTween(target, property, to, seconds, speed, isOffset));
}

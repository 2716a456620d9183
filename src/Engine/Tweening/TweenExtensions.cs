namespace Vorlane.Engine;

/// <summary>Creates tweens on objects and components.</summary>
public static class TweenExtensions
{
    /// <summary>
    /// Moves an object to a position in the world. Its depth stays. seconds: duration. speed: units per second; above 0 it
    /// replaces seconds.
    /// </summary>
    public static Tween MoveTo(this SceneObject target, Vector2 to, float seconds = 0, float speed = 0) =>
        Start(target, AnimatedProperty.Position2D, new(to, 0, 0), seconds, speed);

    /// <summary>
    /// Moves an object to a position in the world, depth included. seconds: duration. speed: units per second; above 0 it
    /// replaces seconds.
    /// </summary>
    public static Tween MoveTo(this SceneObject target, Vector3 to, float seconds = 0, float speed = 0) =>
        Start(target, AnimatedProperty.Position, new(to, 0), seconds, speed);

    /// <summary>
    /// Moves an object to a position relative to its parent, depth included. seconds: duration. speed: units per second; above 0
    /// it replaces seconds.
    /// </summary>
    public static Tween MoveLocalTo(this SceneObject target, Vector3 to, float seconds = 0, float speed = 0) =>
        Start(target, AnimatedProperty.LocalPosition, new(to, 0), seconds, speed);

    /// <summary>
    /// Moves an object by an offset in the world, from the position that it has when the tween starts. seconds: duration. speed:
    /// units per second; above 0 it replaces seconds.
    /// </summary>
    public static Tween MoveBy(this SceneObject target, Vector2 offset, float seconds = 0, float speed = 0) =>
        Start(target, AnimatedProperty.Position2D, new(offset, 0, 0), seconds, speed, isOffset: true);

    /// <summary>
    /// Moves an object on a smooth curve from its present position through all points, which lie in the world. seconds: duration.
    /// speed: units per second; above 0 it replaces seconds.
    /// </summary>
    public static Tween MoveAlong(this SceneObject target, Vector2[] points, float seconds = 0, float speed = 0) =>
        App.Current.Tweens.Add(new PathTween(target, points, seconds, speed));

    /// <summary>
    /// Rotates an object to an angle in the world by the shorter way. seconds: duration. speed: degrees per second; above 0 it
    /// replaces seconds.
    /// </summary>
    public static Tween TurnTo(this SceneObject target, float degrees, float seconds = 0, float speed = 0) =>
        Start(target, AnimatedProperty.Rotation, new(degrees, 0, 0, 0), seconds, speed);

    /// <summary>
    /// Rotates an object to an angle relative to its parent by the shorter way. seconds: duration. speed: degrees per second;
    /// above 0 it replaces seconds.
    /// </summary>
    public static Tween TurnLocalTo(this SceneObject target, float degrees, float seconds = 0, float speed = 0) =>
        Start(target, AnimatedProperty.LocalRotation, new(degrees, 0, 0, 0), seconds, speed);

    /// <summary>
    /// Rotates an object by an angle in degrees, counter-clockwise if above 0. It may be more than a full turn. seconds:
    /// duration. speed: degrees per second; above 0 it replaces seconds.
    /// </summary>
    public static Tween TurnBy(this SceneObject target, float degrees, float seconds = 0, float speed = 0) =>
        Start(target, AnimatedProperty.LocalRotation, new(degrees, 0, 0, 0), seconds, speed, isOffset: true);

    /// <summary>Changes an object's local scale to these factors for width and height, in some seconds.</summary>
    public static Tween ScaleTo(this SceneObject target, Vector2 to, float seconds) =>
        Start(target, AnimatedProperty.LocalScale, new(to, 0, 0), seconds);

    /// <summary>Changes an object's local scale to one factor for width and height, in some seconds.</summary>
    public static Tween ScaleTo(this SceneObject target, float to, float seconds) => target.ScaleTo(new Vector2(to), seconds);

    /// <summary>
    /// Shakes an object around its position and brings it back there. strength: greatest offset in units. vibrato: swings per
    /// second. randomness: greatest random change of a swing's direction, in degrees; 0 swings along one line. fadeOut: whether
    /// swings become smaller.
    /// </summary>
    public static Tween Shake(
        this SceneObject target, Vector2 strength, float seconds, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
        App.Current.Tweens.Add(new ShakeTween(target, strength, seconds, vibrato, randomness, fadeOut));

    /// <summary>Changes the colour and opacity with which something is drawn, in some seconds.</summary>
    public static Tween TintTo(this Drawable target, Color to, float seconds) =>
        Start(target, AnimatedProperty.Tint, new(to.R, to.G, to.B, to.A), seconds);

    /// <summary>Changes the opacity to a value from 0 to 1, in some seconds.</summary>
    public static Tween FadeTo(this IHasAlpha target, float to, float seconds) => Start(target, AnimatedProperty.Alpha, new(to, 0, 0, 0), seconds);

    static Tween Start(object target, AnimatedProperty property, Vector4 to, float seconds, float speed = 0, bool isOffset = false) =>
        App.Current.Tweens.Add(new ValueTween(target, property, to, seconds, speed, isOffset));
}

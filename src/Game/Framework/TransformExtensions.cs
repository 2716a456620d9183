namespace Vorlane;

/// What is done to places of objects.
public static class TransformExtensions
{
    public static void Reset(this SceneObject transform) =>
        (transform.LocalPosition, transform.LocalRotation, transform.LocalScale) = (default, 0, Vector2.One);
}

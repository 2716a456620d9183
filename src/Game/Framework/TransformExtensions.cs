namespace Vorlane;

/// <summary>Extension methods for the transforms of scene objects.</summary>
public static class TransformExtensions
{
    /// <summary>Removes the object's own position, rotation and scale, so that it has those of its parent.</summary>
    public static void Reset(this SceneObject transform) =>
        (transform.LocalPosition, transform.LocalRotation, transform.LocalScale) = (default, 0, Vector2.One);
}

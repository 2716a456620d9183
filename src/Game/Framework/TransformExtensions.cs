namespace Vorlane;

/// <summary>Extension methods for the position, rotation and scale of scene objects.</summary>
public static class TransformExtensions
{
    /// <summary>Sets the object's local position and rotation to 0 and its scale to 1, so that it has those of its parent.</summary>
    public static void Reset(this SceneObject transform) =>
        (transform.LocalPosition, transform.LocalRotation, transform.LocalScale) = (default, 0, Vector2.One);
}

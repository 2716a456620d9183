namespace Vorlane;

/// <summary>Tests whether a camera sees an object, at any distance from the camera.</summary>
public sealed class CameraFrustum(Camera camera)
{
    /// <summary>Returns true if any part of the box is in the camera's view, even if other objects hide it.</summary>
    public bool checkBoundsIsvisible(Bounds bounds)
    {
        float farthest = bounds.center.Z + bounds.extents.Z;
        var side = Rect.Around(new(bounds.center.X, bounds.center.Y), 2 * new Vector2(bounds.extents.X, bounds.extents.Y));
        return camera.ScaleAt(farthest) > 0 && camera.ViewAt(farthest).Overlaps(side);
    }
}

namespace Vorlane;

/// <summary>Tests whether a camera sees something, at any depth.</summary>
public sealed class CameraFrustum(Camera camera)
{
    /// <summary>
    /// Returns true if the camera sees any part of the box. The view widens with depth, so only the far side of the box is
    /// tested.
    /// </summary>
    public bool checkBoundsIsvisible(Bounds bounds)
    {
        float farthest = bounds.center.Z + bounds.extents.Z;
        var side = Rect.Around(new(bounds.center.X, bounds.center.Y), 2 * new Vector2(bounds.extents.X, bounds.extents.Y));
        return camera.ScaleAt(farthest) > 0 && camera.ViewAt(farthest).Overlaps(side);
    }
}

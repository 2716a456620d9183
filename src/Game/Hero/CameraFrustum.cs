namespace Vorlane;

/// Tells what a camera sees, at any depth.
public sealed class CameraFrustum(Camera camera)
{
    /// The view only grows with depth, so the far side of the box decides.
    public bool checkBoundsIsvisible(Bounds bounds)
    {
        float farthest = bounds.center.Z + bounds.extents.Z;
        var side = Area.Around(new(bounds.center.X, bounds.center.Y), 2 * new Vector2(bounds.extents.X, bounds.extents.Y));
        return camera.ScaleAt(farthest) > 0 && camera.ViewAt(farthest).Overlaps(side);
    }
}

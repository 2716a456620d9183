namespace Vorlane;

/// What the game's camera sees, and where that is on the screen: in pixels, from its lower left corner.
public static partial class Utils
{
    const float LargestFromAfar = 1.6f;

    internal static Camera? gameCamera => CameraManager.instance?.mainCamera ?? (App.Current.Stage.Cameras is [var first, ..] ? first : null);

    /// How many times larger strokes and signs are while more of the world is seen than usual.
    public static float scaleFromAfar => Math.Clamp((gameCamera?.View.Width ?? 0) / Camera.UsualWidth, 1, LargestFromAfar);

    /// The middle of the screen while no camera sees anything.
    public static Vector2 WorldToScreenPoint(Vector3 point)
    {
        var screen = App.Current.Platform.Renderer;
        return (gameCamera?.WorldToViewport(point) ?? new(.5f)) * new Vector2(screen.Width, screen.Height);
    }

    /// On the plane of play.
    public static Vector2 ScreenToWorldPoint(Vector2 point) => gameCamera?.ScreenToWorld(point) ?? default;

    public static bool IsVisibleFromCamera(Drawable renderer, Camera camera) => camera.ViewAt(renderer.Object.Depth).Overlaps(renderer.Bounds);
    public static bool IsVisibleFromCamera(Area box, Camera camera) => camera.View.Overlaps(box);

    /// What holds all that can be seen of it; nothing, at the origin, where that is nothing.
    public static Area GetRenderBounds(SceneObject obj)
    {
        Area? all = null;
        foreach (var drawable in obj.GetAllInChildren<Drawable>())
        {
            var own = drawable.Bounds;
            all = all is { } before ? Area.Between(Vector2.Min(before.Low, own.Low), Vector2.Max(before.High, own.High)) : own;
        }
        return all ?? default;
    }
}

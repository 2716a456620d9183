namespace Vorlane;

// Part of Utils: functions for what the game's camera shows.
public static partial class Utils
{
    const float LargestFromAfar = 1.6f;

    /// <summary>The camera of the level, or the first one of the scene. Null if there is none.</summary>
    internal static Camera? gameCamera => CameraManager.instance?.mainCamera ?? (App.Current.Graphics.Cameras is [var first, ..] ? first : null);

    /// <summary>
    /// Factor from 1 to 1.6 by which strokes and the warnings of attacks are enlarged while the camera shows more of the world
    /// than usual.
    /// </summary>
    public static float zoomedOutScale => Math.Clamp((gameCamera?.View.Width ?? 0) / Camera.UsualWidth, 1, LargestFromAfar);

    /// <summary>
    /// Converts a position in the world to pixels, counted from the lower left corner of the screen. Without a
    /// camera, returns the centre of the screen.
    /// </summary>
    public static Vector2 WorldToScreenPoint(Vector3 point)
    {
        var screen = App.Current.Platform.Renderer;
        return (gameCamera?.WorldToViewport(point) ?? new(.5f)) * new Vector2(screen.Width, screen.Height);
    }

    /// <summary>
    /// Converts pixels, counted from the lower left corner of the screen, to a position in the plane of the level. Without a
    /// camera, returns zero.
    /// </summary>
    public static Vector2 ScreenToWorldPoint(Vector2 point) => gameCamera?.ScreenToWorld(point) ?? default;

    /// <summary>
    /// Returns whether at least a part of a drawable is in a camera's view, even if the drawable is hidden or covered. Considers
    /// how far away the drawable is, since a camera shows a larger area of a distant background.
    /// </summary>
    public static bool IsVisibleFromCamera(Drawable renderer, Camera camera) => camera.ViewAt(renderer.Object.Depth).Overlaps(renderer.Bounds);

    /// <summary>Returns whether a rectangle in the plane of the level overlaps what a camera shows.</summary>
    public static bool IsVisibleFromCamera(Rect box, Camera camera) => camera.View.Overlaps(box);

    /// <summary>
    /// Returns the rectangle in the world that encloses everything drawn by an object and its active children. Empty if they draw
    /// nothing.
    /// </summary>
    public static Rect GetRenderBounds(SceneObject obj)
    {
        Rect? all = null;
        foreach (var drawable in obj.GetAllInChildren<Drawable>())
        {
            var own = drawable.Bounds;
            all = all is { } before ? Rect.FromCorners(Vector2.Min(before.Min, own.Min), Vector2.Max(before.Max, own.Max)) : own;
        }
        return all ?? default;
    }
}

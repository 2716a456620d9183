namespace Vorlane;

/// <summary>
/// Implemented by components that draw lines for developers, for example around their range. Pressing F3 twice shows these gizmos
/// of all components.
/// </summary>
public interface IGizmos
{
    /// <summary>Called in each frame while gizmos are shown. Draw with ZGizmos, in world coordinates.</summary>
    void DrawGizmos();
}

/// <summary>Draws lines, circles and arrows over the frame, in world coordinates. Only for use in IGizmos.DrawGizmos.</summary>
public static class ZGizmos
{
    const float Width = 2.5f; // in pixels

    // The components and the pen with which DrawAll draws gizmos.
    sealed class DrawState
    {
        /// <summary>All components in the loaded scenes that have gizmos.</summary>
        public readonly List<IGizmos> Components = [];

        /// <summary>The pen with which the current frame is drawn.</summary>
        public Pen Pen;
    }

    static Pen Pen => App.Current.Shared<DrawState>().Pen;

    /// <summary>Draws a line between two points in the world.</summary>
    public static void DrawLine(Vector2 from, Vector2 to, Color newColor) => Pen.Line(from, to, newColor);

    /// <summary>Draws a filled circle around a point in the world. The radius is in world units.</summary>
    public static void DrawSphere(Vector2 center, float radius, Color newColor) => Pen.Disc(center, radius, newColor);

    /// <summary>
    /// Draws an arrow from begin to end. Its head consists of two lines, which are arrowHeadLength units long and lie at
    /// arrowHeadAngle degrees to the shaft.
    /// </summary>
    public static void DrawArrow(Vector2 begin, Vector2 end, Color newColor, float arrowHeadLength = 2, float arrowHeadAngle = 20)
    {
        if (begin == end) return;
        DrawLine(begin, end, newColor);
        var back = Vector2.Normalize(begin - end) * arrowHeadLength;
        DrawLine(end, end + MathUtil.rotateByAngle(back, arrowHeadAngle), newColor);
        DrawLine(end, end + MathUtil.rotateByAngle(back, -arrowHeadAngle), newColor);
    }

    /// <summary>Draws the border of a rectangle in the world.</summary>
    public static void DrawBox(Rect area, Color newColor) =>
        Pen.Outline([area.Min, new(area.Max.X, area.Y), area.Max, new(area.X, area.Max.Y)], 0, newColor);

    /// <summary>Draws the gizmos of all components in the loaded scenes, as this camera sees them.</summary>
    public static void DrawAll(App app, Camera camera)
    {
        var (easel, batch, view) = (app.Shared<DrawState>(), app.Graphics.Batch, camera.View);
        batch.Begin(null, view);
        easel.Pen = new(batch, Width * view.Height / app.Platform.Renderer.Height);
        easel.Components.Clear();
        app.Scenes.FindAll(easel.Components);
        foreach (var component in easel.Components) component.DrawGizmos();
        batch.Flush();
    }
}

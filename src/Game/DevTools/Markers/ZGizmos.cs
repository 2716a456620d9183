namespace Vorlane;

/// A component that can show what it means: where it reaches, what it aims at. F3 pressed twice asks all of them, in every picture.
public interface IGizmos
{
    /// With ZGizmos.
    void DrawGizmos();
}

/// Lines, spheres and arrows over the picture, within DrawGizmos. While nobody asks for them they cost nothing.
public static class ZGizmos
{
    const float Width = 2.5f; // in pixels

    /// What the call under way draws with.
    sealed class Easel
    {
        public readonly List<IGizmos> Shown = [];
        public Pen Pen;
    }

    static Pen Pen => App.Current.Shared<Easel>().Pen;

    public static void DrawLine(Vector2 from, Vector2 to, Color newColor) => Pen.Line(from, to, newColor);

    public static void DrawSphere(Vector2 center, float radius, Color newColor) => Pen.Disc(center, radius, newColor);

    /// arrowHeadLength, arrowHeadAngle: of the strokes of its head; the latter in degrees off the shaft.
    public static void DrawArrow(Vector2 begin, Vector2 end, Color newColor, float arrowHeadLength = 2, float arrowHeadAngle = 20)
    {
        if (begin == end) return;
        DrawLine(begin, end, newColor);
        var back = Vector2.Normalize(begin - end) * arrowHeadLength;
        DrawLine(end, end + MathUtil.rotateByAngle(back, arrowHeadAngle), newColor);
        DrawLine(end, end + MathUtil.rotateByAngle(back, -arrowHeadAngle), newColor);
    }

    public static void DrawBox(Area area, Color newColor) =>
        Pen.Outline([area.Low, new(area.High.X, area.Y), area.High, new(area.X, area.High.Y)], 0, newColor);

    /// Whatever the scenes hold, as the camera sees the plane of play.
    public static void DrawAll(App app, Camera camera)
    {
        var (easel, batch, view) = (app.Shared<Easel>(), app.Stage.Batch, camera.View);
        batch.Begin(null, view);
        easel.Pen = new(batch, Width * view.Height / app.Platform.Renderer.Height);
        easel.Shown.Clear();
        app.Scenes.FindAll(easel.Shown);
        foreach (var component in easel.Shown) component.DrawGizmos();
        batch.Flush();
    }
}

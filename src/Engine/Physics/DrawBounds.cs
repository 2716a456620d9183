namespace Vorlane.Engine;

/// Draws the outlines of all colliders that are on, for whoever wants to see why something touches or doesn't.
public static class DrawBounds
{
    static readonly Color solid = Color.Cinnabar, trigger = Color.Jade;

    /// As the camera sees the plane of play. pixels: the width of a line.
    public static void Draw(App app, Camera camera, float pixels)
    {
        var (batch, view) = (app.Stage.Batch, camera.View);
        batch.Begin(null, view);
        var pen = new Pen(batch, pixels * view.Height / app.Platform.Renderer.Height);
        for (int i = 0; i < app.Physics.Colliders.Count; i++)
        {
            var collider = app.Physics.Colliders[i];
            if (collider.IsActive && view.Overlaps(collider.Bounds)) Draw(pen, collider);
        }
        batch.Flush();
    }

    static void Draw(Pen pen, Collider collider)
    {
        for (int i = 0; i < collider.PieceCount; i++)
        {
            var piece = collider.Piece(i);
            pen.Outline(piece.Corners, piece.Radius, collider.IsTrigger ? trigger : solid);
        }
    }
}

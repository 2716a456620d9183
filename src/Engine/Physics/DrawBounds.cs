namespace Vorlane.Engine;

/// <summary>
/// Shows why colliders touch or don't: draws the outlines (not the bounds) of all active ones, solid in red, triggers in green.
/// </summary>
public static class DrawBounds
{
    static readonly Color solid = Color.Cinnabar, trigger = Color.Jade;

    /// <summary>Draws the outlines as the camera sees them. pixels: width of the lines on the screen.</summary>
    public static void Draw(App app, Camera camera, float pixels)
    {
        var (batch, view) = (app.Graphics.Batch, camera.View);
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

namespace Vorlane.Engine;

// The part of Figure that shows the gashes of giants. A hit opens one for a moment, or for good; then ink runs down from it.
public sealed partial class Figure
{
    const float ClosingTime = 1, RunningTime = 1.5f; // seconds

    // For each gash of the file: when it was opened, and whether it stays open.
    (double Since, bool Stays)[] opened = [];

    /// <summary>
    /// Opens a gash, which closes within a second. Of the lines that the figure's file provides, the one nearest to the hit is
    /// used. Does nothing if the file has none. position: where the figure was hit, in the world. <paramref name="isPermanent"/>:
    /// if true, the gash stays open until the figure is disabled, and ink runs down from it.
    /// </summary>
    public void OpenGash(Vector2 position, bool isPermanent)
    {
        if (soft is null || rig.Gashes.Count == 0) return;
        Solve();
        if (opened.Length == 0) Array.Fill(opened = new (double, bool)[rig.Gashes.Count], (double.NegativeInfinity, false));
        int nearest = -1;
        float min = float.MaxValue;
        for (int i = 0; i < opened.Length; i++)
        {
            float far = Vector2.Distance(GetExtent(rig.Gashes[i], ToWorld).Middle, position);
            if (!opened[i].Stays && far < min) (nearest, min) = (i, far);
        }
        if (nearest >= 0) opened[nearest] = (Time.Now, isPermanent);
    }

    // Returns the middle of a gash and the vector from there to its thin end.
    (Vector2 Middle, Vector2 Half) GetExtent(in Gash gash, in Matrix3x2 toWorld)
    {
        var frame = frames[gash.Joint] * toWorld;
        return (Vector2.Transform((gash.From + gash.To) / 2, frame), Vector2.TransformNormal((gash.To - gash.From) / 2, frame));
    }

    // Draws the open gashes that lie on this part.
    void DrawGashes(Batch batch, in FigureDrawer drawer, Part part, in Matrix3x2 toWorld)
    {
        for (int i = 0; i < opened.Length; i++)
        {
            float age = (float)(Time.Now - opened[i].Since), open = opened[i].Stays ? 1 : 1 - age / ClosingTime;
            if (open <= 0 || !part.IsOn(rig.Gashes[i].Joint)) continue;
            var (middle, half) = GetExtent(rig.Gashes[i], toWorld * batch.Projection);
            float size = half.Length(), run = opened[i].Stays ? Math.Min(age / RunningTime, 1) : 0;
            var high = Vector2.Abs(half) + new Vector2(.2f * size);
            var low = high with { Y = Math.Max(high.Y, .5f * high.Y + run * size) }; // ink runs down from near the middle
            var area = Rect.FromCorners(middle - low, middle + high);
            if (!area.Overlaps(Shape.AreaOf(part))) continue;
            float turn = Angles.Of(half) / MathF.Tau;
            batch.Use(new(App.Current.Graphics.Atlas.Texture, "gash", Clip: area));
            batch.Tint = new(middle.X, middle.Y, size);
            batch.Fill = new(turn - MathF.Floor(turn), open, i * .618f % 1, run);
            drawer.Draw(part, pose);
        }
    }
}

namespace Vorlane.Engine;

/// <summary>
/// Draws lines and soft areas in plain colours, for grids, graphs and outlines in developers' tools. width: width of the lines,
/// in the same units as all positions.
/// </summary>
public readonly struct Pen(Batch batch, float width)
{
    const int CircleSteps = 24;

    static TextureAtlas Atlas => App.Current.Graphics.Atlas;

    /// <summary>Draws a straight line with the pen's width. from and to: its ends, in the coordinates of the batch's view.</summary>
    public void Line(Vector2 from, Vector2 to, Color color)
    {
        if (from == to) return;
        var offset = Vector2.Normalize(new(from.Y - to.Y, to.X - from.X)) * width / 2;
        Quad(from + offset, to + offset, to - offset, from - offset, color, color);
    }

    /// <summary>
    /// Draws an outline around a convex shape. radius: distance from the shape to the outline, which rounds the corners; 0 for an
    /// outline on the shape's own border. A single corner makes a circle, two make a capsule.
    /// </summary>
    public void Outline(ReadOnlySpan<Vector2> corners, float radius, Color color)
    {
        if (radius == 0)
            for (int i = 0; i < corners.Length; i++) Line(corners[i], corners[(i + 1) % corners.Length], color);
        else
            for (int i = 0; i < CircleSteps; i++) Line(Farthest(corners, radius, i), Farthest(corners, radius, i + 1), color);
    }

    static Vector2 Farthest(ReadOnlySpan<Vector2> corners, float radius, int step)
    {
        var (sin, cos) = MathF.SinCos(step * MathF.Tau / CircleSteps);
        var (direction, best) = (new Vector2(cos, sin), corners[0]);
        foreach (var corner in corners)
            if (Vector2.Dot(corner - best, direction) > 0) best = corner;
        return best + direction * radius;
    }

    /// <summary>Fills a circle.</summary>
    public void Disc(Vector2 center, float radius, Color color)
    {
        for (int i = 0; i < CircleSteps; i += 2)
            Quad(center, Farthest([center], radius, i), Farthest([center], radius, i + 1), Farthest([center], radius, i + 2), color, color);
    }

    /// <summary>
    /// Fills an area with a colour that fades out around it. soft: distance from the area over which the colour fades, in units
    /// of the view.
    /// </summary>
    public void Wash(Rect area, float soft, Color color)
    {
        const int rings = 8;
        Vector2 left = area.Min, right = area.Max;
        Quad(left, new(right.X, left.Y), right, new(left.X, right.Y), color, color);
        for (int ring = 0; ring < rings; ring++)
        {
            float inner = ring / (float)rings, outer = (ring + 1f) / rings;
            var (inside, outside) = (Faded(color, inner), Faded(color, outer));
            for (int i = 0; i < CircleSteps; i++)
                Quad(Beside(area, i, inner * soft), Beside(area, i + 1, inner * soft), Beside(area, i + 1, outer * soft),
                    Beside(area, i, outer * soft), inside, outside);
        }
    }

    static Color Faded(Color color, float part) => color.WithAlpha(color.A * (1 - part * part * (3 - 2 * part)));

    // Returns a point at this distance from the area. The steps lead around the area.
    static Vector2 Beside(Rect area, int step, float distance)
    {
        var (sin, cos) = MathF.SinCos((step + .5f) * MathF.Tau / CircleSteps);
        return new Vector2(cos > 0 ? area.Max.X : area.X, sin > 0 ? area.Max.Y : area.Y) + new Vector2(cos, sin) * distance;
    }

    // The first two corners have the first colour, the others the second.
    void Quad(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color first, Color second)
    {
        batch.Use(new RenderState(Atlas.Texture));
        batch.Page = Atlas.White.Page;
        var dot = Atlas.White.At(.5f, .5f);
        Vector4 tint = first.Premultiplied(), other = second.Premultiplied();
        batch.Quad(batch.CreateVertex(a, dot, tint), batch.CreateVertex(b, dot, tint), batch.CreateVertex(c, dot, other),
            batch.CreateVertex(d, dot, other));
    }
}

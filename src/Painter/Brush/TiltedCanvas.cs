namespace Vorlane.Painter;

/// <summary>
/// Paints a thing that leans, with the coordinates that it would have if it stood upright. They are in hundredths of a world
/// unit: x across the thing, y up from its foot. <paramref name="foot"/>: where its foot stands on <paramref name="paper"/>.
/// <paramref name="degrees"/>: how far it leans to the right. <paramref name="size"/>: scales it.
/// </summary>
readonly struct TiltedCanvas(WorldCanvas paper, Vector2 foot, float degrees, float size = 1)
{
    readonly Vector2 up = new Vector2(MathF.Sin(degrees * MathF.PI / 180), MathF.Cos(degrees * MathF.PI / 180)) * size;

    /// <summary>Paints a stroke along a smooth curve through these points: X, Y and half the stroke's width there.</summary>
    public void Stroke(ReadOnlySpan<Dab> line, Brush brush) => paper.Stroke(Move(line), brush);

    /// <summary>
    /// Paints one stroke of a large brush. <paramref name="line"/>: points of a smooth curve: X, Y and half the stroke's width
    /// there. <paramref name="load"/>: how much ink the brush holds, and how it looks.
    /// </summary>
    public void Sweep(ReadOnlySpan<Dab> line, BrushLoad load) => paper.Sweep(Move(line), load);

    /// <summary>
    /// Paints a pale stroke, which shows light on a dark thing. <paramref name="line"/>: points of a smooth curve: X, Y and half
    /// the stroke's width there. <paramref name="gleam"/>: how wet and how bright the stroke is.
    /// </summary>
    public void PaintLight(ReadOnlySpan<Dab> line, LightStroke gleam) => paper.PaintLight(Move(line), gleam);

    Dab[] Move(ReadOnlySpan<Dab> line)
    {
        var moved = new Dab[line.Length];
        for (int i = 0; i < moved.Length; i++) moved[i] = (X(line[i].X, line[i].Y), Y(line[i].X, line[i].Y), line[i].Half * size);
        return moved;
    }

    /// <summary>
    /// Fills a polygon. <paramref name="grain"/>: the direction of the brush's hairs in the image: (1, 0) is to the right, (0, 1)
    /// down. The hairs don't lean with the thing. Null for horizontal hairs.
    /// </summary>
    public void Fill(ReadOnlySpan<(float X, float Y)> corners, Brush brush, Vector2? grain = null) =>
        paper.Canvas.Fill(ToPixels(corners), grain ?? Vector2.UnitX, brush);

    /// <summary>Converts points of the leaning thing to pixels of the canvas.</summary>
    public Vector2[] ToPixels(ReadOnlySpan<(float X, float Y)> corners)
    {
        var moved = new (float, float)[corners.Length];
        for (int i = 0; i < moved.Length; i++) moved[i] = (X(corners[i].X, corners[i].Y), Y(corners[i].X, corners[i].Y));
        return paper.ToPixels(moved);
    }

    float X(float across, float along) => foot.X + across * up.Y + along * up.X;
    float Y(float across, float along) => foot.Y - across * up.X + along * up.Y;
}

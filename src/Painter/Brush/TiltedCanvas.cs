namespace Vorlane.Painter;

/// <summary>
/// A canvas for a thing that leans, on which it is painted as if it stood upright. Points count from <paramref name="foot"/>,
/// across the thing and along it, in hundredths of a world unit. <paramref name="degrees"/> is how far the thing leans to the
/// right, and <paramref name="size"/> scales it.
/// </summary>
readonly struct TiltedCanvas(WorldCanvas paper, Vector2 foot, float degrees, float size = 1)
{
    readonly Vector2 up = new Vector2(MathF.Sin(degrees * MathF.PI / 180), MathF.Cos(degrees * MathF.PI / 180)) * size;

    /// <summary>Paints a stroke along a smooth curve through these points of the leaning thing, each with half the width there.</summary>
    public void Stroke(ReadOnlySpan<Dab> line, Brush brush) => paper.Stroke(Move(line), brush);

    /// <summary>
    /// Paints one stroke of a large brush along a smooth curve through these points of the leaning thing, each with half the
    /// width there.
    /// </summary>
    public void Sweep(ReadOnlySpan<Dab> line, BrushLoad load) => paper.Sweep(Move(line), load);

    /// <summary>
    /// Paints a stroke of light along a smooth curve through these points of the leaning thing, each with half the width there.
    /// It is for things that lie in the dark below a floor.
    /// </summary>
    public void Pull(ReadOnlySpan<Dab> line, LightStroke gleam) => paper.Pull(Move(line), gleam);

    Dab[] Move(ReadOnlySpan<Dab> line)
    {
        var moved = new Dab[line.Length];
        for (int i = 0; i < moved.Length; i++) moved[i] = (X(line[i].X, line[i].Y), Y(line[i].X, line[i].Y), line[i].Half * size);
        return moved;
    }

    /// <summary>
    /// Fills a polygon of the leaning thing. <paramref name="grain"/> is the direction of the brush's hairs on the canvas and
    /// doesn't lean: a unit vector whose y points down, or null for hairs along the ground.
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

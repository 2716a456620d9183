namespace Vorlane.Painter;

/// <summary>
/// Paints things that lean as if they stood upright: each point counts across and along the thing, from its
/// <paramref name="foot"/>, and is rotated and scaled by <paramref name="size"/>. Positive <paramref name="degrees"/> lean to the
/// right.
/// </summary>
readonly struct TiltedCanvas(WorldCanvas paper, Vector2 foot, float degrees, float size = 1)
{
    readonly Vector2 up = new Vector2(MathF.Sin(degrees * MathF.PI / 180), MathF.Cos(degrees * MathF.PI / 180)) * size;

    /// <summary>Paints a stroke along a smooth line through these points of the leaning thing, each with half the width there.</summary>
    public void Stroke(ReadOnlySpan<Dab> line, Brush brush) => paper.Stroke(Move(line), brush);

    /// <summary>Paints one pull of a large brush along these points of the leaning thing, each with half the width there.</summary>
    public void Sweep(ReadOnlySpan<Dab> line, BrushLoad load) => paper.Sweep(Move(line), load);

    /// <summary>
    /// Paints a stroke of light along these points of the leaning thing, each with half the width there. For things that lie in
    /// the dark below a floor.
    /// </summary>
    public void Pull(ReadOnlySpan<Dab> line, LightStroke gleam) => paper.Pull(Move(line), gleam);

    Dab[] Move(ReadOnlySpan<Dab> line)
    {
        var moved = new Dab[line.Length];
        for (int i = 0; i < moved.Length; i++) moved[i] = (X(line[i].X, line[i].Y), Y(line[i].X, line[i].Y), line[i].Half * size);
        return moved;
    }

    /// <summary>
    /// Fills a polygon of the leaning thing. <paramref name="grain"/> is the direction of the brush's hairs on the canvas, along
    /// the ground if null.
    /// </summary>
    public void Fill(ReadOnlySpan<(float X, float Y)> corners, Brush brush, Vector2? grain = null) =>
        paper.Canvas.Fill(ToPixels(corners), grain ?? Vector2.UnitX, brush);

    /// <summary>Returns the pixels of the canvas on which these points of the leaning thing lie.</summary>
    public Vector2[] ToPixels(ReadOnlySpan<(float X, float Y)> corners)
    {
        var moved = new (float, float)[corners.Length];
        for (int i = 0; i < moved.Length; i++) moved[i] = (X(corners[i].X, corners[i].Y), Y(corners[i].X, corners[i].Y));
        return paper.ToPixels(moved);
    }

    float X(float across, float along) => foot.X + across * up.Y + along * up.X;
    float Y(float across, float along) => foot.Y - across * up.X + along * up.Y;
}

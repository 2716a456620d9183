namespace Vorlane.Painter;

/// <summary>
/// A brush stroke along an arc, pointed at both ends, as a fast cut of a sword leaves it. All positions and lengths are in
/// hundredths of a world unit, as on <paramref name="Paper"/>. <paramref name="Middle"/>: the centre of the arc.
/// <paramref name="Reach"/>: the radius of its outer edge. <paramref name="Thick"/>: half the width at the widest point.
/// <paramref name="From"/> and <paramref name="To"/>: the angles of its ends in radians, counterclockwise from the right.
/// </summary>
readonly record struct ArcStroke(WorldCanvas Paper, Vector2 Middle, float Reach, float Thick, float From, float To)
{
    /// <summary>
    /// Paints one hair of the stroke. <paramref name="fromOuterEdge"/>: the hair's distance from the stroke's outer edge.
    /// <paramref name="halfWidth"/>: half the hair's width. Both are multiples of <see cref="Thick"/>, half the stroke's width.
    /// <paramref name="start"/> and <paramref name="end"/>: where the hair begins and ends along the arc, from 0 to 1.
    /// </summary>
    public void PaintHair(float fromOuterEdge, float halfWidth, float start, float end, Brush brush)
    {
        var line = new Dab[33];
        for (int i = 0; i < line.Length; i++)
        {
            float along = i / (line.Length - 1f), press = Thick * halfWidth * Math.Max(MathF.Sin(MathF.PI * MathF.Pow(along, 1.5f)), 0) + .3f;
            float away = Reach - Thick * fromOuterEdge * (1.1f - .4f * along) - press;
            var (up, right) = MathF.SinCos(float.Lerp(From, To, float.Lerp(start, end, along)));
            line[i] = (Middle.X + right * away, Middle.Y + up * away, press);
        }
        Paper.Stroke(line, brush);
    }
}

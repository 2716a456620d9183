namespace Vorlane.Painter;

/// <summary>
/// A brush stroke along an arc, as a fast cut of a sword leaves it: pointed at both ends. <paramref name="Middle"/> is the centre
/// of the arc, <paramref name="Reach"/> the radius of its outer edge, and <paramref name="Thick"/> half the width at the widest
/// point, all in hundredths of a world unit. <paramref name="From"/> and <paramref name="To"/> are the angles of its ends in
/// radians, counterclockwise from the right.
/// </summary>
readonly record struct ArcStroke(WorldCanvas Paper, Vector2 Middle, float Reach, float Thick, float From, float To)
{
    /// <summary>
    /// Paints a single hair of the stroke, or the whole stroke if <paramref name="inside"/> is 0 and <paramref name="half"/> is
    /// 1. <paramref name="inside"/> is the hair's distance from the stroke's outer edge, and <paramref name="half"/> is half its
    /// width, both as multiples of Thick. <paramref name="start"/> and <paramref name="end"/> are where the hair begins and ends
    /// on the arc, from 0 to 1.
    /// </summary>
    public void PaintHair(float inside, float half, float start, float end, Brush brush)
    {
        var line = new Dab[33];
        for (int i = 0; i < line.Length; i++)
        {
            float along = i / (line.Length - 1f), press = Thick * half * Math.Max(MathF.Sin(MathF.PI * MathF.Pow(along, 1.5f)), 0) + .3f;
            float away = Reach - Thick * inside * (1.1f - .4f * along) - press;
            var (up, right) = MathF.SinCos(float.Lerp(From, To, float.Lerp(start, end, along)));
            line[i] = (Middle.X + right * away, Middle.Y + up * away, press);
        }
        Paper.Stroke(line, brush);
    }
}

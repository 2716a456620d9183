namespace Vorlane.Painter;

/// <summary>
/// A brush stroke along an arc, as one fast cut of a sword leaves it: it begins as a needle and swells once.
/// <paramref name="Reach"/> is the radius, <paramref name="Thick"/> half the width at the widest point; <paramref name="From"/>
/// and <paramref name="To"/> are angles in radians.
/// </summary>
readonly record struct ArcStroke(WorldCanvas Paper, Vector2 Middle, float Reach, float Thick, float From, float To)
{
    /// <summary>
    /// Paints one hair of the cut, or the whole of it. <paramref name="inside"/> is the distance from the outer edge in half widths,
    /// and <paramref name="half"/> the hair's share of the width. <paramref name="start"/> and <paramref name="end"/> are parts of the
    /// arc, from 0 to 1.
    /// </summary>
    public void Pull(float inside, float half, float start, float end, Brush brush)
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

namespace Vorlane.Painter;

/// <summary>
/// A brush stroke along an arc, as one fast cut of a sword leaves it: it begins as a needle and swells once.
/// <paramref name="Reach"/> is the radius, <paramref name="Thick"/> half the width at the widest point, both in hundredths of a
/// world unit; <paramref name="From"/> and <paramref name="To"/> are angles in radians.
/// </summary>
readonly record struct ArcStroke(WorldCanvas Paper, Vector2 Middle, float Reach, float Thick, float From, float To)
{
    /// <summary>
    /// Paints one hair of the cut, or all of it if <paramref name="inside"/> is 0 and <paramref name="half"/> 1.
    /// <paramref name="inside"/> is how far the hair lies from the outer edge of the cut, and <paramref name="half"/> is half the
    /// hair's width, both as multiples of Thick. <paramref name="start"/> and <paramref name="end"/> are the part of the arc that
    /// the hair covers, from 0 to 1.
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

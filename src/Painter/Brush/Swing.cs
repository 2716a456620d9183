namespace Vorlane.Painter;

/// One fast cut along a circle, from an angle to another. Like every stroke of hers it begins as a needle and swells once. Thick: half its width.
readonly record struct Swing(PropCanvas Paper, Vector2 Middle, float Reach, float Thick, float From, float To)
{
    /// One hair of it, or all of them. inside: how many half widths from its outer edge; half: how much of that width it has.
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

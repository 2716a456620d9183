namespace Vorlane.Painter;

/// What is painted on the walls of halls. It goes on from sheet to sheet.
static class Murals
{
    const float Width = 3600;

    public static readonly Painting[] All = [new("sea", Sea)];

    static readonly Brush Water = new() { Ink = .1f, Cover = 1, Rim = 0, Soft = .02f, Wobble = .04f, Bristle = 7 };
    static readonly Brush Hollow = new() { Ink = .75f, Rim = 0, Soft = .05f, Wobble = .04f, Bristle = 6, DryStart = .75f, Dry = .5f };
    static readonly Brush Pull = new() { Ink = 1.7f, Cover = 1, Rim = 0, Soft = .05f, Wobble = .04f, Bristle = 6, DryStart = .1f, Dry = .75f };

    /// Whoever judges before it shall be as clear as water.
    static PropCanvas Sea()
    {
        var paper = new PropCanvas(Width, 1200, 20, 40);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(660, 330, 430), (-1650, 300, 600), (-520, 170, 920), (1080, 20, 600),
            (0, -110, 470), (-1320, -190, 680)])
            foreach (float sheet in (ReadOnlySpan<float>)[-Width, 0, Width]) Wave(paper, x + sheet, y, size, x);
        return paper;
    }

    /// It rolls to the right. size: how high it is.
    static void Wave(PropCanvas paper, float x, float y, float size, float seed)
    {
        (float X, float Y)[] back = [(-1.9f, -.1f), (-1.2f, .2f), (-.6f, .62f), (0, .93f), (.42f, .98f), (.72f, .8f), (.78f, .55f), (.62f, .42f)];
        (float X, float Y)[] front = [(-1.6f, -.3f), (-.7f, -.1f), (-.1f, .15f), (.15f, .42f), (.34f, .6f), (.5f, .62f), (.57f, .54f), (.55f, .48f)];
        paper.Fill([.. back.Select(At), (x + size * .45f, y + size * .2f), (x + size * .7f, y - size * .1f), (x + size * 1.6f, y - size * .4f),
            (x - size * 1.9f, y - size * .4f)], Water with { Seed = seed });
        paper.Stroke(Along(1.12f, .09f), Hollow with { Seed = seed });
        foreach (var (part, half) in (ReadOnlySpan<(float, float)>)[(0, .06f), (.3f, .03f), (.55f, .024f), (.8f, .018f)])
            paper.Stroke(Along(part, half), Pull with { Seed = seed + part * 9 });

        (float X, float Y) At((float X, float Y) place) => (x + place.X * size, y + place.Y * size);

        Dab[] Along(float part, float half)
        {
            var line = new Dab[back.Length];
            for (int i = 0; i < line.Length; i++)
            {
                var (toX, toY) = At((float.Lerp(back[i].X, front[i].X, part), float.Lerp(back[i].Y, front[i].Y, part)));
                line[i] = (toX, toY, half * size * (.3f + MathF.Sin(i * MathF.PI / (line.Length - 1))));
            }
            return line;
        }
    }
}

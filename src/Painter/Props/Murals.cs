/*
 * Both images are built from guide lines, which are rows of points that run the same way along a
 * wave. A wave's body is filled first, and then strokes are laid over it at steps between two
 * guide lines, so the order of the calls decides what stays visible. Sea has Wave do this for each
 * wave from one shared shape, while GreatWave uses its own points and Row.
 */
namespace Vorlane.Painter;

/// <summary>Paints murals for the walls of halls.</summary>
static class Murals
{
    /// <summary>
    /// Serves as both the sea's paper width and the shift of its repeated waves; the seam closes
    /// only while the two are equal.
    /// </summary>
    const float Width = 3600;

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All = [new("sea", Sea), new("great-wave", GreatWave)];

    static readonly Brush Water = new() { Ink = .1f, Cover = 1, Rim = 0, Soft = .02f, Wobble = .04f, Bristle = 7 };
    static readonly Brush Hollow = new() { Ink = .75f, Rim = 0, Soft = .05f, Wobble = .04f, Bristle = 6, DryStart = .75f, Dry = .5f };
    static readonly Brush Pull = new() { Ink = 1.7f, Cover = 1, Rim = 0, Soft = .05f, Wobble = .04f, Bristle = 6, DryStart = .1f, Dry = .75f };

    /// <summary>Waves behind a judge's seat. The image repeats without a seam.</summary>
    static WorldCanvas Sea()
    {
        var paper = new WorldCanvas(Width, 1200, 20, 40);
        // Each wave is painted three times, one sheet width apart, so that what one side edge cuts
        // off comes in at the other. The wave at -1650 begins at -2790, and its copy at 1950
        // begins at 810. The copies share the seed x, without the shift, so that their patterns
        // match. Later entries lie lower and cover earlier ones.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(660, 330, 430), (-1650, 300, 600), (-520, 170, 920), (1080, 20, 600),
            (0, -110, 470), (-1320, -190, 680)])
            foreach (float sheet in (ReadOnlySpan<float>)[-Width, 0, Width]) Wave(paper, x + sheet, y, size, x);
        return paper;
    }

    /// <summary>A single wave that reaches for the moon: its back rises from the right, and its hollow from the left.</summary>
    static WorldCanvas GreatWave()
    {
        var (paper, random) = (new WorldCanvas(4400, 1500, 20, 36), new RandomSource(5));
        // Row pairs this line with fold by index, and hollow with eye, so a point added to one
        // needs a partner in the other.
        Dab[] back = [(2260, -160, 20), (1560, 210, 62), (940, 610, 84), (420, 980, 86), (-60, 1230, 78), (-500, 1290, 66), (-840, 1140, 48),
            (-980, 900, 26), (-920, 740, 4)];
        Dab[] fold = [(1500, -260, 8), (1040, 120, 20), (700, 540, 28), (350, 880, 30), (-40, 1090, 28), (-430, 1130, 22), (-700, 1010, 16),
            (-800, 850, 8), (-750, 720, 1)];
        Dab[] hollow = [(-2280, 60, 10), (-1300, -20, 34), (-380, 0, 46), (260, 150, 46), (570, 470, 40), (480, 800, 32), (180, 985, 26),
            (-170, 1020, 20), (-450, 930, 12), (-600, 760, 2)];
        Dab[] eye = [(-2280, 190, 6), (-1300, 150, 20), (-450, 160, 28), (40, 290, 28), (260, 510, 24), (210, 720, 18), (30, 850, 14),
            (-180, 860, 10), (-350, 770, 6), (-420, 650, 1)];
        // The outline follows the back to the tip, returns under it along the last five points of
        // fold, then joins hollow at (180, 985), past its three points nearest the tip.
        paper.Fill([.. Places(back), .. Places(fold).Reverse().Take(5), .. Places(hollow).Reverse().Skip(3), (-2280, -200)], Water);
        Row(back, fold, 0, .4f, .62f, .82f, 1);
        Row(hollow, eye, 0, .3f, .55f, .8f, 1);
        for (int i = 0; i < 26; i++) // spray
        {
            // Drops farther out are smaller: the upper limit shrinks from 17 to 9.
            float far = random.Range(0f, 1), size = random.Range(3f, 17 - 8 * far);
            float x = -950 - 330 * far + random.Range(-90f, 90), y = 960 - 380 * far + random.Range(-130f, 130);
            paper.Stroke([(x, y, size), (x - size * .6f, y - size, size * .8f)], Pull with { DryStart = 0, Dry = 0 });
        }
        return paper;

        static IEnumerable<(float X, float Y)> Places(Dab[] line) => line.Select(static dab => (dab.X, dab.Y));

        void Row(Dab[] from, Dab[] to, params ReadOnlySpan<float> parts)
        {
            // Part 0 keeps the widths of the first line; later parts take those of the second,
            // even halfway.
            foreach (float part in parts)
                paper.Stroke([.. from.Zip(to, (one, other) => (float.Lerp(one.X, other.X, part), float.Lerp(one.Y, other.Y, part),
                    part == 0 ? one.Half : other.Half))], Pull with { Seed = part * 9 + from[0].X });
        }
    }

    /// <summary>Paints a wave that rolls to the right. <paramref name="size"/> is its height.</summary>
    static void Wave(WorldCanvas paper, float x, float y, float size, float seed)
    {
        (float X, float Y)[] back = [(-1.9f, -.1f), (-1.2f, .2f), (-.6f, .62f), (0, .93f), (.42f, .98f), (.72f, .8f), (.78f, .55f), (.62f, .42f)];
        (float X, float Y)[] front = [(-1.6f, -.3f), (-.7f, -.1f), (-.1f, .15f), (.15f, .42f), (.34f, .6f), (.5f, .62f), (.57f, .54f), (.55f, .48f)];
        paper.Fill([.. back.Select(At), (x + size * .45f, y + size * .2f), (x + size * .7f, y - size * .1f), (x + size * 1.6f, y - size * .4f),
            (x - size * 1.9f, y - size * .4f)], Water with { Seed = seed });
        // A part above 1 goes beyond the front line, because Lerp does not clamp.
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
                // The sine swells the stroke in the middle: at size 920 and half .06, from about
                // 17 at the ends to 70.
                line[i] = (toX, toY, half * size * (.3f + MathF.Sin(i * MathF.PI / (line.Length - 1))));
            }
            return line;
        }
    }
}

namespace Vorlane.Painter;

/// <summary>
/// Paints a swell on the black water below the bank of the yellow river. Only the light on it is seen, in a few long pulls of a dry
/// brush.
/// </summary>
static class Swells
{
    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All = [new("swell-1", static () => Paint(Breaking)), new("swell-2", static () => Paint(Rolling)),
        new("swell-3", static () => Paint(Following))];

    static readonly Brush Deep = new() { Ink = 2.6f, Cover = 1, Rim = 0, Soft = .1f, Wobble = .1f, Bristle = 12, Dry = 1.1f };
    static readonly Brush Light = new() { Ink = .05f, Cover = 1, Rim = 0, Soft = .05f, Wobble = .05f, Bristle = 6, DryStart = .35f, Dry = .8f };

    // So small that both the crest and the hollow are visible between the floor and the mist.
    const float Size = .68f;

    static WorldCanvas Paint(Action<TiltedCanvas> swell)
    {
        var paper = new WorldCanvas(3800, 540 * Size, 20 * Size, 40);
        swell(new(paper, default, 0, Size));
        return paper;
    }

    /// <summary>A swell that breaks. Its back rises from the left, and it draws up the water in front of it.</summary>
    static void Breaking(TiltedCanvas paper)
    {
        Dab[] back = [(-1750, 10, 6), (-1200, 90, 30), (-650, 240, 52), (-180, 410, 60), (180, 475, 54), (450, 440, 42), (620, 320, 24),
            (640, 190, 3)];
        Dab[] fold = [(-1600, -80, 4), (-1000, -20, 16), (-520, 120, 22), (-120, 290, 24), (170, 360, 22), (380, 340, 18), (510, 250, 10),
            (530, 170, 1)];
        Dab[] hollow = [(1500, -10, 6), (850, 20, 24), (300, 30, 34), (-60, 80, 32), (-170, 190, 26), (-90, 275, 20), (70, 310, 14), (250, 290, 3)];
        Dab[] eye = [(1300, 60, 3), (850, 90, 12), (400, 110, 18), (170, 140, 18), (90, 195, 16), (130, 240, 12), (220, 245, 7), (310, 210, 1)];
        paper.Fill([.. Places(back), (900, 60), (900, -20), (-1700, -20)], Deep);
        Pull(paper, hollow, eye, .2f, 0, .4f, .7f, 1);
        Pull(paper, back, fold, .3f, 1, .75f, .45f, 0);
        Pull(paper, [(1180, 10, 4), (1400, 70, 16), (1580, 140, 20), (1710, 145, 14), (1780, 100, 2)]);
        Pull(paper, [(420, 10, 5), (700, 90, 20), (960, 215, 32), (1150, 240, 26), (1270, 190, 14), (1290, 120, 2)]);
        Spray(paper, 700, 300);
    }

    /// <summary>A steep swell, with a wide hollow into which light falls.</summary>
    static void Rolling(TiltedCanvas paper)
    {
        Dab[] back = [(-1500, -40, 5), (-1050, 40, 30), (-640, 200, 50), (-270, 390, 58), (80, 480, 52), (430, 465, 40), (720, 360, 24),
            (830, 180, 3)];
        Dab[] fold = [(-1250, -90, 3), (-850, -40, 14), (-520, 80, 20), (-200, 260, 22), (110, 375, 20), (420, 385, 16), (640, 300, 9),
            (730, 180, 1)];
        Dab[] hollow = [(1800, 60, 5), (1100, -10, 24), (450, -10, 38), (10, 50, 40), (-170, 170, 34), (-80, 300, 24), (150, 350, 14), (440, 320, 2)];
        Dab[] eye = [(1700, 130, 2), (1100, 90, 12), (620, 90, 18), (350, 130, 20), (260, 190, 18), (310, 240, 12), (420, 250, 7), (560, 200, 1)];
        paper.Fill([.. Places(back), (1200, 60), (1200, -20), (-1500, -20)], Deep);
        Pull(paper, hollow, eye, .2f, 0, .38f, .7f, 1);
        Pull(paper, back, fold, .3f, 1, .7f, .4f, 0);
        Pull(paper, [(1020, 10, 4), (1260, 70, 18), (1480, 165, 26), (1650, 175, 20), (1750, 110, 2)]);
        Spray(paper, 890, 320);
    }

    /// <summary>A swell that already falls, behind a low one in front of it.</summary>
    static void Following(TiltedCanvas paper)
    {
        Dab[] back = [(-1800, 0, 5), (-1300, 80, 30), (-800, 250, 52), (-380, 420, 58), (-20, 470, 50), (250, 410, 34), (390, 280, 18),
            (400, 130, 2)];
        Dab[] fold = [(-1650, -90, 3), (-1100, -20, 14), (-660, 120, 22), (-280, 300, 22), (-10, 355, 18), (170, 310, 14), (270, 220, 8),
            (280, 120, 1)];
        Dab[] low = [(-500, -60, 5), (50, -10, 26), (480, 100, 38), (860, 235, 38), (1120, 250, 28), (1280, 180, 14), (1310, 90, 2)];
        Dab[] lowFold = [(-300, -90, 3), (200, -70, 12), (600, 20, 16), (900, 130, 14), (1080, 155, 10), (1170, 110, 6), (1190, 60, 1)];
        paper.Fill([.. Places(back), (700, 0), (-1700, -20)], Deep);
        Pull(paper, back, fold, .3f, 1, .7f, .4f, 0);
        paper.Fill([.. Places(low), (1400, -20), (-400, -20)], Deep);
        Pull(paper, low, lowFold, .3f, 1, .5f, 0);
        Pull(paper, [(1280, -10, 4), (1460, 40, 14), (1620, 100, 18), (1750, 100, 12), (1810, 50, 2)]);
        Spray(paper, 460, 330);
    }

    static IEnumerable<(float X, float Y)> Places(Dab[] line) => line.Select(static dab => (dab.X, dab.Y));

    static void Pull(TiltedCanvas paper, Dab[] line) => paper.Stroke(line, Light with { Ink = .15f, Seed = line[0].X });

    /// <summary>
    /// Paints strokes at these <paramref name="parts"/> of the way from the first line to the last one, which gets less light.
    /// </summary>
    static void Pull(TiltedCanvas paper, Dab[] first, Dab[] last, float shade, params ReadOnlySpan<float> parts)
    {
        foreach (float part in parts)
            paper.Stroke([.. first.Zip(last, (one, other) => (float.Lerp(one.X, other.X, part), float.Lerp(one.Y, other.Y, part),
                part == 0 ? one.Half : other.Half))], Light with { Ink = .05f + shade * part, Seed = part * 9 + first[0].X });
    }

    /// <summary>Paints spray that is torn off the crest.</summary>
    static void Spray(TiltedCanvas paper, float x, float y)
    {
        var random = new RandomSource((uint)x);
        for (int i = 0; i < 14; i++)
        {
            float far = random.Range(0f, 1), size = random.Range(4f, 15 - 8 * far), left = x + 240 * far,
                low = y - 160 * far + random.Range(-70f, 70);
            paper.Stroke([(left, low, size), (left + size, low - size, size * .7f)], Light with { DryStart = 0, Dry = 0 });
        }
    }
}

namespace Vorlane.Painter;

/// Black water below the courts. One swell rises and breaks; only the light on it is seen, in a few long pulls of a dry brush.
static class Swells
{
    public static readonly Painting[] All = [new("swell-1", Breaking)];

    static readonly Brush Deep = new() { Ink = 2.2f, Cover = 1, Rim = 0, Soft = .1f, Wobble = .1f };
    static readonly Brush Light = new() { Ink = .05f, Cover = 1, Rim = 0, Soft = .05f, Wobble = .05f, Bristle = 6, DryStart = .35f, Dry = .8f };

    /// Its back rises from the left, and draws up the water before it.
    static PropCanvas Breaking()
    {
        var paper = new PropCanvas(3800, 540, 20, 40);
        Dab[] back = [(-1750, 10, 6), (-1200, 90, 30), (-650, 240, 52), (-180, 410, 60), (180, 475, 54), (450, 440, 42), (620, 320, 24), (640, 190, 3)];
        Dab[] fold = [(-1600, -80, 4), (-1000, -20, 16), (-520, 120, 22), (-120, 290, 24), (170, 360, 22), (380, 340, 18), (510, 250, 10), (530, 170, 1)];
        Dab[] hollow = [(1500, -10, 6), (850, 20, 24), (300, 30, 34), (-60, 80, 32), (-170, 190, 26), (-90, 275, 20), (70, 310, 14), (250, 290, 3)];
        Dab[] eye = [(1300, 60, 3), (850, 90, 12), (400, 110, 18), (170, 140, 18), (90, 195, 16), (130, 240, 12), (220, 245, 7), (310, 210, 1)];
        Dab[] next = [(420, 10, 5), (700, 90, 20), (960, 215, 32), (1150, 240, 26), (1270, 190, 14), (1290, 120, 2)];
        Dab[] last = [(1180, 10, 4), (1400, 70, 16), (1580, 140, 20), (1710, 145, 14), (1780, 100, 2)];
        paper.Fill([.. Places(back), (700, 60), (300, -20), (-1700, -20)], Deep);
        Row(paper, hollow, eye, .5f, 0, .35f, .68f, 1);
        Row(paper, back, fold, .3f, 1, .75f, .45f, 0);
        paper.Stroke(last, Light with { Ink = .3f, Seed = 3 });
        paper.Stroke(next, Light with { Ink = .15f, Seed = 8 });
        return paper;
    }

    static IEnumerable<(float X, float Y)> Places(Dab[] line) => line.Select(static dab => (dab.X, dab.Y));

    /// One pull after the other, from the first line towards the last, which gets less light.
    static void Row(PropCanvas paper, Dab[] first, Dab[] last, float shade, params ReadOnlySpan<float> parts)
    {
        foreach (float part in parts)
            paper.Stroke([.. first.Zip(last, (one, other) => (float.Lerp(one.X, other.X, part), float.Lerp(one.Y, other.Y, part),
                part == 0 ? one.Half : other.Half))], Light with { Ink = .05f + shade * part, Seed = part * 9 + first[0].X });
    }
}

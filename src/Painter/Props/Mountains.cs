namespace Vorlane.Painter;

/// <summary>Paints mountains far away, each of them a rock with one long ridge.</summary>
static class Mountains
{
    static readonly Brush Stone = new() { Ink = .5f, InkEnd = .05f, Wobble = .01f };

    /// <summary>
    /// A mountain: its crest, from one foot over the summit to the other, and the ridge on which light and shade meet, from the top
    /// down.
    /// </summary>
    readonly record struct Range((float X, float Y)[] Crest, (float X, float Y)[] Ridge);

    static readonly Range[] TwoSummits = // over a steep wall and a long slope
    [
        new([(60, -90), (180, 110), (262, 196), (300, 180), (346, 210), (404, 124), (490, 76), (568, -90)],
            [(346, 210), (330, 140), (370, 70), (350, -90)]),
        new([(-440, -90), (-330, 40), (-262, 84), (-214, 176), (-178, 184), (-122, 282), (-88, 312), (-58, 280), (-24, 296), (26, 226), (88, 206),
            (150, 134), (250, 106), (360, 30), (470, -90)],
            [(-88, 312), (-52, 254), (-74, 226), (-14, 158), (-40, 130), (36, 54), (8, 20), (70, -90)]),
        new([(-570, -90), (-480, 70), (-430, 62), (-352, 124), (-270, 50), (-160, -90)], [(-352, 124), (-370, 70), (-330, 20), (-340, -90)]),
    ];

    /// <summary>
    /// The names of all images that this class paints, each with the function that paints it. The mountains of an image are
    /// listed from back to front.
    /// </summary>
    public static readonly Painting[] All =
    [
        new("mountain-1", static () => Paint(TwoSummits)),
        new("mountain-2", static () => Paint( // one that falls in steps
            new([(140, -90), (270, 100), (336, 146), (392, 128), (480, 60), (566, -90)], [(336, 146), (320, 80), (360, 10), (340, -90)]),
            new([(-566, -90), (-450, 6), (-330, 48), (-214, 118), (-80, 166), (16, 262), (96, 316), (130, 296), (142, 240), (186, 226), (204, 160),
                (256, 140), (284, 70), (350, 30), (440, -90)], [(96, 316), (116, 210), (86, 160), (150, 60), (190, -90)]))),
        new("mountain-3", static () => Paint( // hills that rain has made round
            new([(-280, -90), (-262, 60), (-236, 190), (-190, 276), (-140, 306), (-80, 280), (-48, 190), (-20, 70), (0, -90)],
                [(-140, 306), (-150, 210), (-110, 120), (-150, -90)]),
            new([(-548, -90), (-524, 40), (-480, 132), (-430, 158), (-372, 120), (-338, 30), (-310, -90)], [(-430, 158), (-420, 90), (-450, -90)]),
            new([(-60, -90), (-34, 40), (10, 116), (62, 128), (128, 84), (200, -90)], [(62, 128), (50, 60), (80, -90)]),
            new([(236, -90), (262, 60), (290, 160), (330, 204), (372, 188), (430, 110), (470, 60), (548, -90)],
                [(330, 204), (350, 120), (320, 60), (360, -90)]))),
        new("mountain-4", static () => Recede(TwoSummits)), // the same on a mild day, when each stands in the mist before the next
        new("mountain-5", static () => Paint( // one that stands alone, and falls slowly to the left
            new([(150, -90), (240, 70), (304, 128), (360, 120), (430, 50), (540, -90)], [(304, 128), (320, 70), (296, 40), (340, -90)]),
            new([(-560, -90), (-430, 40), (-340, 76), (-262, 150), (-170, 178), (-96, 232), (-40, 246), (40, 318), (84, 300), (112, 240), (164, 204),
                (190, 130), (262, 84), (300, 0), (360, -90)],
                [(40, 318), (66, 262), (34, 236), (84, 160), (50, 134), (110, 60), (74, 30), (120, -90)]))),
    ];

    /// <summary>Paints mountains in front of each other, the last one nearest.</summary>
    static WorldCanvas Paint(params Range[] ranges)
    {
        var canvas = new WorldCanvas(1140, 330, 0, 100);
        foreach (var (crest, ridge) in ranges)
            new Cliff(canvas.Canvas, canvas.ToPixels(crest), canvas.ToPixels(ridge), 45, crest[0].X + 1000) { Dry = .38f }.Paint();
        return canvas;
    }

    /// <summary>Paints mountains one behind the other, each with mist between it and the next one.</summary>
    static WorldCanvas Recede(params Range[] ranges)
    {
        var canvas = new WorldCanvas(1140, 330, 0, 100);
        var outlines = new List<Vector2[]>();
        foreach (var (crest, ridge) in ranges)
        {
            canvas.Canvas.SinkInMist(190);
            var stone = Stone with { Seed = crest[0].X };
            outlines.Add(new Rock(canvas.Canvas, canvas.ToPixels(crest), canvas.ToPixels(ridge), stone, 1.2f).Paint());
            canvas.Canvas.EraseOutside(outlines);
        }
        return canvas;
    }
}

namespace Vorlane.Painter;

/// <summary>Paints rocks that rise out of mist. Upside down they hang from the roofs of caves.</summary>
static class Crags
{
    static readonly Brush Crest = new() { Ink = 2.2f, IsShadow = true, Rim = 0, Soft = .05f, DryStart = .3f, Dry = .8f, Bristle = 7, Wobble = .4f };

    /// <summary>
    /// A pillar of rock. <paramref name="X"/> is the middle of its foot, <paramref name="Half"/> half the width of its top, and
    /// <paramref name="Lean"/> how far the top leans to the right. <paramref name="Pine"/> is the height of the pine on it: negative
    /// for one that leans to the left, 0 for none. <paramref name="Spread"/> and <paramref name="Carries"/> widen it towards its foot,
    /// and towards a roof that it carries, as multiples of <paramref name="Half"/>.
    /// </summary>
    readonly record struct Pillar(float X, float Half, float Height, float Lean = 0, float Pine = 0, float Spread = 0, float Carries = 0)
    {
        /// <summary>Returns the x of the pillar's middle at the height <paramref name="y"/>, both in hundredths of a world unit.</summary>
        public float Middle(float y) => X + Lean * y / Height;

        /// <summary>
        /// Returns half the pillar's width at the height <paramref name="y"/>, both in hundredths of a world unit.
        /// <paramref name="wide"/>: scales the pillar's shaft; 1 is normal.
        /// </summary>
        public float HalfAt(float y, float wide) => Half * (wide + Spread * (1 - y / Height) + Carries * MathF.Pow(y / Height, 6));
    }

    /// <summary>A block of rock: its outline and its ridge, as in <see cref="Cliff"/>. <paramref name="Seed"/> selects its cracks.</summary>
    readonly record struct Block(float Seed, (float X, float Y)[] Corners, (float X, float Y)[] Ridge);

    /// <summary>
    /// The names of all images that this class paints, each with the function that paints it. The parts of an image are listed
    /// from back to front.
    /// </summary>
    public static readonly Painting[] All =
    [
        new("crag-1", static () => Raise(new(1000, 2060, 0, 50), 11,
            new(50, 150, 1840, -40), new(-180, 105, 1240, -30, Pine: -150), new(200, 130, 1420, -30), new(-60, 130, 900, 10),
            new(130, 110, 640, 20), new(-300, 90, 560, -10), new(330, 84, 760, 30, Pine: 130))),
        new("crag-2", static () => Raise(new(820, 2060, 0, 50), 53,
            new(0, 170, 1800, 60, Pine: 170), new(-170, 110, 980, -20, Pine: -140), new(150, 100, 640, 10))),
        new("crag-3", static () => Paint(new(1100, 760, 0, 55), 82, // its shoulder falls in two ledges, and runs out in scree
            new(14, [(-330, -200), (-316, 120), (-340, 330), (-290, 450), (-256, 580), (-170, 650), (-110, 716), (-56, 700), (-24, 640), (-14, 584),
                (70, 566), (116, 530), (130, 462), (160, 428), (256, 408), (300, 350), (376, 306), (430, 210), (500, 130), (540, -200)],
                [(-110, 716), (-60, 580), (-110, 450), (10, 350), (-20, 210), (90, 60), (80, -200)]),
            new(31, [(-470, -200), (-480, 60), (-440, 190), (-452, 300), (-380, 372), (-320, 360), (-262, 250), (-230, 130), (-170, 60),
                (-120, -200)], [(-380, 372), (-360, 250), (-390, 130), (-300, -200)]))),
        new("crag-4", static () => Paint(new(900, 1920, 0, 50), 90, // nothing grows here: of its summits no two lean alike
            new(34, [(-185, -200), (-165, 700), (-190, 770), (-155, 1180), (-115, 1225), (-110, 1520), (-65, 1570), (-40, 1760), (25, 1895),
                (70, 1845), (85, 1735), (105, 1690), (120, 1420), (165, 1370), (150, 1010), (185, 950), (205, -200)],
                [(25, 1895), (15, 1740), (-20, 1700), (35, 1420), (-5, 1370), (50, 960), (-10, 900), (40, 420), (-30, -200)]),
            new(23, [(-425, -200), (-415, 420), (-430, 480), (-390, 820), (-360, 850), (-335, 1050), (-305, 1100), (-280, 1020), (-275, 880),
                (-230, 840), (-220, 480), (-175, 420), (-140, -200)], [(-305, 1100), (-325, 930), (-290, 860), (-325, 600), (-275, 520),
                (-310, -200)]),
            new(12, [(70, -200), (115, 520), (105, 580), (170, 900), (165, 960), (215, 1150), (260, 1185), (305, 1290), (330, 1240), (325, 1120),
                (355, 1070), (330, 760), (365, 700), (350, 300), (375, -200)], [(305, 1290), (285, 1140), (250, 1100), (275, 800), (215, 740),
                (240, 420), (170, -200)]),
            new(41, [(-255, -200), (-235, 420), (-200, 460), (-185, 640), (-140, 720), (-105, 660), (-95, 520), (-40, 470), (5, -200)],
                [(-140, 720), (-145, 560), (-110, 500), (-155, 240), (-110, -200)]))),
        new("split-crag", static () => Paint(new(1100, 1960, 0, 50), 100, // one half has fallen against the other, and holds it
            new(4, [(-460, -200), (-410, 380), (-440, 700), (-370, 1180), (-330, 1500), (-200, 1780), (-90, 1900), (-20, 1860), (10, 1500),
                (-30, 1200), (20, 700), (-40, 360), (10, -200)], [(-90, 1900), (-170, 1500), (-100, 1150), (-230, 800), (-160, 420), (-260, -200)]),
            new(9, [(210, -200), (170, 330), (110, 560), (60, 900), (-60, 1180), (-110, 1330), (-40, 1430), (60, 1400), (190, 1130), (270, 900),
                (330, 560), (440, 340), (510, -200)], [(-40, 1430), (20, 1180), (130, 950), (160, 640), (280, 380), (310, -200)]))),
        new("hooked-crag", static () => Paint(new(1100, 1760, 0, 50), 100, // its summit bends over like a claw
            new(61, [(-390, -200), (-370, 190), (-290, 430), (-300, 720), (-240, 920), (-260, 1180), (-200, 1310), (-190, 1480), (-100, 1620),
                (30, 1700), (180, 1660), (350, 1560), (470, 1420), (500, 1250), (400, 1350), (240, 1370), (150, 1300), (160, 1150), (240, 980),
                (230, 780), (310, 520), (290, 260), (330, -200)],
                [(30, 1700), (-40, 1520), (40, 1350), (-70, 1130), (30, 900), (-60, 640), (40, 400), (-40, 180), (20, -200)]),
            new(17, [(-545, -200), (-530, 100), (-460, 310), (-430, 520), (-370, 580), (-300, 420), (-230, 200), (-190, -200)],
                [(-370, 580), (-400, 400), (-340, 250), (-380, -200)]))),
        new("rock-arch", static () => Paint(new(1500, 1240, 0, 50), 120, // wind has taken the middle out of it
            new(21, [(-700, -200), (-640, 280), (-660, 560), (-600, 800), (-570, 960), (-470, 1030), (-420, 1160), (-260, 1200), (-130, 1080),
                (90, 1050), (230, 960), (430, 950), (560, 840), (590, 600), (540, 260), (640, -200), (250, -200), (290, 260), (250, 480), (230, 640),
                (140, 760), (10, 800), (-150, 740), (-250, 600), (-310, 380), (-240, 180), (-220, -200)],
                [(-260, 1200), (-330, 1040), (-250, 900), (-400, 700), (-480, 520), (-400, 320), (-480, -200)]),
            new(8, [(230, -200), (270, 260), (230, 480), (245, 640), (340, 800), (400, 850), (470, 780), (500, 560), (490, 260), (580, -200)],
                [(400, 850), (370, 640), (420, 420), (350, 250), (400, -200)]))),
        new("cave-pillar", static () => Raise(new(900, 1900, 0, 50), 63, // up to the roof
            new(-170, 110, 760, -40, Spread: .5f), new(20, 150, 2200, 40, Spread: .7f, Carries: .9f), new(210, 90, 420, 20, Spread: .5f))),
        new("roof", static () => Hang(new(3400, 1600, 0, 40), // thick at one end: at the other, light falls in
            new(1180, [(300, -200), (420, 520), (640, 600), (760, 780), (820, 880), (870, 740), (1000, 640), (1300, 590), (1440, 480), (1600, 440),
                (1700, -200)], [(820, 880), (880, 690), (1040, 560), (1120, 400), (1080, -200)]),
            new(330, [(-760, -200), (-620, 760), (-420, 860), (-300, 900), (-180, 1180), (-120, 1310), (-60, 1120), (60, 960), (340, 900), (420, 760),
                (640, 680), (760, -200)], [(-120, 1310), (-80, 1060), (60, 900), (120, 700), (300, 560), (340, -200)]),
            new(940, [(-1750, -200), (-1700, 1180), (-1560, 1240), (-1380, 1260), (-1260, 1440), (-1170, 1585), (-1120, 1380), (-1010, 1250),
                (-940, 1060), (-700, 980), (-620, 820), (-380, 740), (-240, -200)],
                [(-1170, 1585), (-1160, 1330), (-1030, 1120), (-990, 900), (-800, 760), (-740, 560), (-680, -200)]))),
    ];

    static WorldCanvas Paint(WorldCanvas canvas, float broad, params Block[] blocks)
    {
        foreach (var (seed, corners, ridge) in blocks)
            new Cliff(canvas.Canvas, canvas.ToPixels(corners), canvas.ToPixels(ridge), broad, seed).Paint();
        return canvas;
    }

    /// <summary>Paints rock that hangs from a roof. No light reaches it from above, so it is darkest where it is thickest.</summary>
    static WorldCanvas Hang(WorldCanvas canvas, params Block[] blocks)
    {
        Paint(canvas, 60, blocks).Canvas.Glaze(.5f, 1.4f, .28f);
        return canvas;
    }

    /// <summary>Paints pillars, and the pines on them.</summary>
    static WorldCanvas Raise(WorldCanvas canvas, int seed, params Pillar[] pillars)
    {
        var random = new RandomSource((uint)seed * 977);
        foreach (var pillar in pillars)
        {
            var top = Raise(canvas, random, pillar);
            if (pillar.Pine != 0) Pines.OnRock(canvas, random, top.X, top.Y, pillar.Pine);
        }
        return canvas;
    }

    /// <summary>Paints a pillar and returns its highest point.</summary>
    static (float X, float Y) Raise(WorldCanvas canvas, RandomSource random, Pillar pillar)
    {
        float half = pillar.Half;
        float broken = half * random.Range(.5f, 1.3f); // its top is slanted
        bool isHighLeft = random.Chance(.6f);
        var left = Side(random, pillar, -1, pillar.Height - (isHighLeft ? 0 : broken));
        var right = Side(random, pillar, 1, pillar.Height - (isHighLeft ? broken : 0));
        float part = isHighLeft ? random.Range(.3f, .5f) : random.Range(.55f, .75f);
        (float X, float Y) peak = (float.Lerp(left[^1].X, right[^1].X, part), pillar.Height + half * random.Range(-.1f, .12f));
        var steps = new RandomSource((uint)(pillar.X + 1000));
        BreakOff(steps, left, peak, half);
        BreakOff(steps, right, peak, half);
        right.Reverse();
        new Cliff(canvas.Canvas, canvas.ToPixels([.. left, peak, .. right]), canvas.ToPixels([.. Edge(random, pillar, peak)]),
            .9f * half, pillar.X + 1000).Paint();
        canvas.Stroke([.. left.TakeLast(4).Append(peak).Concat(right.Take(2)).Select(at => (at.X, at.Y - 4, steps.Range(1f, 11)))],
            Crest with { Seed = half });
        return peak;
    }

    /// <summary>Replaces the upper corner of a wall by uneven steps that lead up to the peak.</summary>
    static void BreakOff(RandomSource random, List<(float X, float Y)> wall, (float X, float Y) peak, float half)
    {
        float x = wall[^1].X, y = Math.Min(wall[^1].Y, peak.Y - half * random.Range(.6f, .9f));
        wall.RemoveAll(at => at.Y >= y);
        wall.Add((x, y));
        for (int left = random.Range(3, 5); left > 0; left--)
        {
            float up = (peak.Y - y) / left * random.Range(.3f, 1.5f), aside = (peak.X - x) / (left + 1) * random.Range(.4f, 1.6f);
            wall.Add((x += .3f * aside, y += up));
            wall.Add((x += .7f * aside, y += .15f * up));
        }
    }

    /// <summary>Returns the ridge on which light and shade meet, from the top down.</summary>
    static List<(float X, float Y)> Edge(RandomSource random, Pillar pillar, (float X, float Y) peak)
    {
        float half = pillar.Half;
        List<(float X, float Y)> edge = [peak];
        for (float y = peak.Y; y > 0;)
        {
            y -= half * random.Range(.5f, 1.8f);
            float at = random.Range(-.3f, .25f);
            edge.Add((pillar.Middle(y) + at * half, y));
            if (random.Chance(.6f)) edge.Add((edge[^1].X - half * random.Range(.1f, .35f), y - half * random.Range(.05f, .25f)));
        }
        return edge;
    }

    /// <summary>Returns one side of a pillar, from its foot to its top: steep walls, and ledges where pieces broke off.</summary>
    static List<(float X, float Y)> Side(RandomSource random, Pillar pillar, int side, float top)
    {
        List<(float X, float Y)> line = [];
        float wide = 1.15f;
        for (float y = 0; y < top; wide += random.Range(-.2f, .12f) - .1f * (wide - .8f))
        {
            Add(y == 0 ? -200 : y + pillar.Half * random.Range(.05f, .3f), wide);
            y += pillar.Half * random.Range(.3f, 1.9f);
            if (y > top - pillar.Half * .5f) y = top;
            Add(y, wide + random.Range(-.1f, .04f));
        }
        return line;

        void Add(float y, float wide) => line.Add((pillar.Middle(y) + side * pillar.HalfAt(y, wide), y));
    }
}

namespace Vorlane.Painter;

/// What the face of the ground has to show, one thing in a picture: all of it lies below the edge at its foot, and its own foot is lost in the dark.
static partial class Footings
{
    const float Deep = 620;

    static readonly Brush Stone = new() { Ink = .28f, Cover = 1, Contour = 1.5f, Edge = 3, Rim = .25f, Soft = .03f, Wobble = .03f, Bristle = 8 };
    static readonly Brush Dark = new() { Ink = 2, Cover = 1, Soft = .05f, Wobble = .06f, Bristle = 9, Dry = .1f };
    static readonly Brush Wood = new() { Ink = .8f, Cover = 1, Contour = 1.2f, Rim = .4f, Soft = .04f, Wobble = .06f, Bristle = 7, Dry = .15f };
    static readonly Brush Cut = new() { Ink = 1.5f, Dry = .6f };
    static readonly Brush Joint = Cut with { Ink = 1.9f, Dry = .3f };
    static readonly Brush Line = Dark with { Cover = 0 };

    public static readonly Painting[] All =
    [
        new("below-stairs", Stairs), new("below-spout", Spout), new("below-breach", Breach), new("below-sluice", Sluice),
        new("below-bell", Bell), new("below-face", Face),
        new("below-well", Well), new("below-wheel", Wheel), new("below-ribs", Ribs), new("below-jars", Jars), new("below-coffins", Coffins),
        new("below-planks", PlankRoad), new("below-prow", Prow), new("below-bamboo", BambooRoots),
        new("below-blade", Blade), new("below-shrine", Shrine),
        new("below-hand", Hand), new("below-hoard", Hoard),
    ];

    static PropCanvas Paper(float width, float above = 20) => new(width, above, Deep, 40);

    /// A hole in the ground: one wet wash. No line goes round it, or it would look pasted on, and no side is straight.
    static void Hollow(PropCanvas paper, ReadOnlySpan<(float X, float Y)> corners, float ink)
    {
        const int parts = 6;
        var dice = new Dice((uint)(ink * 100));
        var outline = new (float, float)[corners.Length * parts];
        for (int i = 0; i < outline.Length; i++)
        {
            var (from, to, part) = (corners[i / parts], corners[(i / parts + 1) % corners.Length], i % parts / (float)parts);
            outline[i] = (float.Lerp(from.X, to.X, part) + dice.Range(-24f, 24), float.Lerp(from.Y, to.Y, part) + dice.Range(-15f, 15));
        }
        paper.Fill(outline, new() { Ink = ink, Cover = .85f, Soft = .25f, Wobble = .02f, Rim = 0, Dry = .15f, Bristle = 6, Seed = ink });
    }

    /// They laid a slab over it when the last one had moved away, and left the bucket where it hung.
    static PropCanvas Well()
    {
        var paper = Paper(640);
        const float half = 128;
        paper.Fill([(-half, -60), (half, -60), (half - 12, -330), (half, -610), (-half, -610), (-half + 14, -340)], Dark with { Dry = 0 });
        var dice = new Dice(7);
        for (int row = 11; row >= 0; row--)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                float y = -118 - row * 45, inner = half - 16 + dice.Range(-7f, 9), outer = inner + dice.Range(56f, 104);
                paper.Stroke([(side * inner, y, 20), (side * (inner + outer) / 2, y + dice.Range(-4f, 4), 22), (side * outer, y - 2, 18)],
                    Stone with { Ink = dice.Range(.1f, .75f), Wobble = .09f, Seed = row * side });
            }
        paper.Fill([(-236, -96), (-210, -52), (216, -56), (240, -92), (120, -104), (-100, -102)], Stone with { Ink = .2f });
        paper.Stroke([(40, -56, 2), (58, -76, 3), (50, -100, 1)], Joint); // it has cracked
        paper.Stroke([(8, -100, 4), (13, -240, 3.4f), (6, -352, 4)], new() { Ink = 0, Cover = 1, Contour = .7f, Dry = .1f });
        paper.Stroke([(-30, -392, 3), (-20, -356, 4), (6, -344, 5), (32, -358, 4), (42, -394, 3)], new() { Ink = .1f, Cover = 1, Contour = .7f });
        paper.Stroke([(6, -388, 42), (6, -450, 33)], Wood with { Ink = .35f, FlatStart = true, FlatEnd = true, Contour = 1 });
        foreach (float y in (ReadOnlySpan<float>)[-402, -440]) paper.Stroke([(-32, y, 4), (6, y - 5, 5), (42, y, 4)], Cut);
        foreach (var (x, y, wide) in (ReadOnlySpan<(float, float, float)>)[(-20, -530, 66), (24, -546, 44), (-8, -564, 74)])
            paper.Lift([(x - wide, y, .6f), (x, y - 3, 3), (x + wide, y, .6f)]); // water still shines below
        return paper;
    }

    /// Of a cart that took the turn too late.
    static PropCanvas Wheel()
    {
        var paper = Paper(760);
        const float radius = 230, x = 20, y = -300;
        paper.Stroke([(x - 40, y - 20, 20), (x - 180, y + 90, 18), (x - 330, y + 200, 14)], Wood with { Ink = .9f, FlatEnd = true }); // the axle
        for (int i = 0; i < 11; i++)
        {
            if (i is 3 or 4 or 8) continue;
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 11 + .2f);
            paper.Stroke([(x + cos * 30, y + sin * 34, 14), (x + cos * radius * .82f, y + sin * radius * .95f, 10)], Wood with { Ink = 1, Seed = i });
        }
        var rim = new Dab[17];
        for (int i = 0; i < 17; i++)
        {
            var (sin, cos) = MathF.SinCos(1.9f + i * .325f);
            rim[i] = (x + cos * radius * .86f, y + sin * radius, 27);
        }
        paper.Stroke(rim, Wood with { Ink = .4f, Contour = .4f, Dry = .4f, Tail = .4f });
        paper.Stroke([.. rim.Select(dab => ((dab.X - x) * 1.06f + x, (dab.Y - y) * 1.06f + y, 6f))],
            Dark with { Ink = 1.6f, Dry = .65f }); // its tyre
        for (int i = 1; i < rim.Length - 1; i += 3) // where its pieces meet
            paper.Stroke([((rim[i].X - x) * .88f + x, (rim[i].Y - y) * .88f + y, 3), ((rim[i].X - x) * 1.08f + x, (rim[i].Y - y) * 1.08f + y, 4)],
                Joint with { Seed = i });
        paper.Stroke([(x - 6, y, 50), (x + 6, y, 50)], Wood with { Ink = .5f });
        paper.Stroke([(x - 2, y, 15), (x + 2, y, 15)], Dark);
        foreach (var (at, high) in (ReadOnlySpan<(float, float)>)[(-210, 170), (-170, 230), (-130, 150), (-96, 110), (180, 190), (220, 130)])
            paper.Stroke([(at, -600, 7), (at + 8, -600 + high * .7f, 6), (at + 60, -600 + high, 1)], Cut with { Ink = 1.8f, Dry = .2f, Seed = at });
        return paper;
    }

    /// Nobody knows what it was. It must have been long.
    static PropCanvas Ribs()
    {
        var paper = Paper(1200);
        var bone = Stone with { Ink = .1f, Contour = .6f, Edge = 2, Wobble = .12f };
        var dice = new Dice(5);
        for (int i = 8; i >= 0; i--)
        {
            float x = -400 + i * 92 + dice.Range(-22f, 22), size = (1 - MathF.Pow((i - 3.4f) / 6.4f, 2)) * dice.Range(.8f, 1.08f);
            paper.Stroke([(x, -130 - i * 5, 15 * size + 3), (x + 86 * size, -190, 14 * size + 2), (x + 116 * size, -340, 12 * size + 2),
                (x + 60 * size, -180 - 340 * size, 2)], bone with { Seed = i, Dry = i == 5 ? .5f : .05f });
            paper.Stroke([(x + 20 * size, -150 - i * 5, 2), (x + 98 * size, -220, 7), (x + 122 * size, -340, 9),
                (x + 74 * size, -160 - 340 * size, 1)], Cut with { Ink = 1.8f, Seed = i }); // the side that looks away from the light
        }
        for (int i = 0; i < 11; i++)
        {
            float x = -440 + i * 86 + dice.Range(-9f, 9), y = -112 - i * 6 + dice.Range(-9f, 9), half = 25 - i * 1.2f;
            paper.Stroke([(x, y, half), (x + 44, y - 6, half * .8f)], bone with { Ink = .3f, Seed = i });
            paper.Stroke([(x - 14, y - half * .7f, 3), (x + 30, y - half * .8f, 9), (x + 58, y - half * .3f, 3)], Cut with { Ink = 1.6f, Seed = i });
        }
        return paper;
    }

    /// The flood has laid it there, and the next one has buried it.
    static PropCanvas Prow()
    {
        var paper = Paper(1000);
        for (int i = 0; i < 5; i++)
            paper.Stroke([(-440 + i * 26, -420 - i * 44, 27), (-120, -390 - i * 36, 28), (160, -270 - i * 34, 25), (330 - i * 26, -110 - i * 52, 12)],
                Wood with { Ink = .4f + i % 2 * .35f, Dry = .05f, Seed = i });
        paper.Stroke([(386, -40, 15), (330, -130, 22), (250, -330, 22), (200, -480, 14)], Dark with { Ink = 1.7f, Lit = .5f }); // its stem
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-330, -370), (-210, -356), (-90, -330)]) // ribs that are bare now
            paper.Stroke([(x, y - 30, 12), (x - 16, y + 60, 11), (x - 8, y + 140, 5)], Wood with { Ink = .9f, Seed = x });
        paper.Stroke([(210, -226, 20), (226, -220, 20)], Stone with { Ink = .1f });
        paper.Stroke([(214, -224, 8), (222, -222, 8)], Dark); // eyes are painted on boats, so that they find home
        paper.Stroke([(340, -96, 5), (300, -60, 4), (240, -40, 4), (190, -60, 3)], new() { Ink = 1.6f });
        return paper;
    }

    /// What is a grove above is one plant below.
    static PropCanvas BambooRoots()
    {
        var paper = Paper(1300, 30);
        Vector2[] way = [new(-560, -130), new(-400, -190), new(-230, -214), new(-60, -190), new(110, -230),
            new(290, -290), new(460, -300), new(600, -260)];
        for (int i = 0; i + 1 < way.Length; i++)
        {
            var (from, to) = (way[i], way[i + 1]);
            for (int hair = -2; hair <= 2; hair++)
                paper.Stroke([(to.X + hair * 8, to.Y - 26, 6), (to.X + hair * 36, to.Y - 130, 4.5f),
                    (to.X + hair * 46 + i % 3 * 14, to.Y - 220 - (i * 37 + hair * 53) % 110, .8f)], new() { Ink = 1.6f, Seed = hair + i });
            paper.Stroke([(from.X + 4, from.Y, 36), ((from.X + to.X) / 2, (from.Y + to.Y) / 2, 30), (to.X - 4, to.Y, 36)],
                Stone with { Ink = .65f, Contour = 1.7f, FlatStart = true, FlatEnd = true, Seed = i });
            paper.Stroke([(to.X - 2, to.Y + 36, 6), (to.X + 2, to.Y - 36, 6)], Dark);
        }
        foreach (var (i, high) in (ReadOnlySpan<(int, float)>)[(1, 190), (4, 140), (5, 230)])
        {
            var foot = way[i];
            for (int sheath = 3; sheath >= 0; sheath--) // the upper ones come out of the lower
            {
                float low = foot.Y + 20 + sheath * high * .2f, half = 34 - sheath * 7;
                paper.Stroke([(foot.X + sheath * 3, low, half), (foot.X + sheath * 3 + 4, low + high * .24f, half * .72f),
                    (foot.X + 8 + sheath * 6, low + high * .5f, 1)], Stone with { Ink = .85f - sheath * .18f, Contour = 1.6f, Seed = i + sheath });
            }
        }
        return paper;
    }

    /// Bare paper above, ink on the side that looks away from the light, and a few cuts of the brush between them.
    static void Boulder(PropCanvas paper, float x, float y, float size)
    {
        var dice = new Dice((uint)(x + size * 7 + 2000));
        const int corners = 9;
        var outline = new (float, float)[corners];
        for (int i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos((i + dice.Range(-.3f, .3f)) * MathF.Tau / corners);
            float reach = size * dice.Range(.82f, 1.12f);
            outline[i] = (x + cos * reach * 1.25f, y + sin * reach * (sin > 0 ? .72f : .6f));
        }
        paper.Fill(outline, Stone with { Ink = .1f, Contour = 1.8f, Seed = x });
        paper.Stroke([(x - size * .5f, y - size * .34f, size * .12f), (x + size * .3f, y - size * .25f, size * .28f),
            (x + size * .8f, y + size * .2f, size * .14f)], new() { Ink = 1.2f, Dry = .45f, DryStart = .4f, Soft = .2f, Bristle = 7, Seed = y });
        for (int i = 0; i < 4; i++)
        {
            float from = x + dice.Range(-.6f, .7f) * size, top = y + dice.Range(0f, .45f) * size;
            paper.Stroke([(from, top, 3), (from + size * .12f, top - size * .25f, size * .06f), (from + size * .1f, top - size * .55f, 1)],
                Cut with { Seed = i + x });
        }
    }

    /// It feels its way down, gives off finer ones to both sides, and ends in a hair.
    static void Root(PropCanvas paper, float x, float y, float toX, float toY, float half)
    {
        const int bends = 7;
        var dice = new Dice((uint)(x * 3 + half * 17 + 4000));
        var way = new Dab[bends + 1];
        for (int i = 0; i <= bends; i++)
        {
            float part = i / (float)bends, astray = half * 1.7f * MathF.Sin(part * MathF.PI);
            way[i] = (float.Lerp(x, toX, part) + dice.Range(-astray, astray), float.Lerp(y, toY, part), half * (1 - part) * (1 - .4f * part) + .8f);
        }
        for (int i = 2; i < bends; i++)
        {
            var (from, side, length) = (way[i], dice.Chance(.5f) ? -1 : 1, half * dice.Range(2.5f, 6f));
            paper.Stroke([(from.X, from.Y, from.Half * .5f), (from.X + side * length * .5f, from.Y - length * .4f, from.Half * .3f),
                (from.X + side * length * .8f, from.Y - length * 1.3f, .6f)],
                Cut with { Ink = 1.9f, Dry = .2f, Seed = i + x });
        }
        paper.Stroke(way, new() { Ink = .9f, InkEnd = 1.8f, Cover = 1, Contour = 1.3f, Soft = .04f, Wobble = .3f, Bristle = 4, Seed = x });
        paper.Stroke([(way[0].X + half * .5f, way[0].Y - 6, half * .2f), (way[2].X + half * .4f, way[2].Y, half * .3f), (way[4].X, way[4].Y, 1)],
            Cut with { Ink = 1.7f, Seed = x + 1 });
    }

    /// Courses of a wall round a hole, which is half as broad as this at each height. The stones at its border broke; beyond them the brush runs dry.
    static void WallRound(PropCanvas paper, Dice dice, float top, float foot, Func<float, float> half)
    {
        float high;
        for (float y = top; y > foot; y -= high)
        {
            high = dice.Range(38f, 74);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                float x = half(y - high / 2) + dice.Range(-26f, 22);
                int stones = dice.Range(1, 4);
                for (int stone = 0; stone < stones; stone++)
                {
                    float wide = dice.Range(50f, 128), broken = stone == 0 ? dice.Range(6f, 20) : 0, sags = stone == 0 ? dice.Range(-7f, 1) : 0;
                    var laid = Stone with { Ink = dice.Range(.05f, .6f) * (1 - stone * .3f), Contour = 1.3f - stone * .35f, Edge = 1.7f,
                        Wobble = .09f, Cover = stone == 0 ? 1 : 0, Dry = stone * .3f, DryStart = stone * .3f, Seed = x + y };
                    paper.Fill([(side * (x + broken), y - 3 + sags), (side * (x + wide), y - 3), (side * (x + wide - 3), y - high + 2),
                        (side * (x + broken * .4f), y - high + 3 + sags), (side * (x - broken * .3f), y - high * .55f + sags)], laid);
                    x += wide + 4;
                }
            }
        }
    }
}

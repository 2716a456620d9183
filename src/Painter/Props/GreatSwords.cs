using static Vorlane.Painter.DistanceFunctions;
using static Vorlane.Painter.Metal;

namespace Vorlane.Painter;

/// <summary>Paints swords as tall as hills, each ruined in its own way.</summary>
static class GreatSwords
{
    static readonly Brush Rag = new() { Ink = 1.1f, Pigment = "red", Dry = .7f, Tail = .7f, Bristle = 7 };

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All =
        [new("tower-sword", TowerSword), new("split-sword", SplitSword), new("grown-sword", GrownSword),
            new("twin-swords", TwinSwords), new("sunk-sword", SunkSword)];

    /// <summary>A sword that is whole except for two notches. Chains hold it upright.</summary>
    static WorldCanvas TowerSword()
    {
        var paper = new WorldCanvas(1300, 3000, 20, 34);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) PaintChain(paper, new(side * 330, 1930), new(side * 620, -10), 22);
        paper.PaintModel(static p => Blade(p, 2.6f, 19.4f, 12.8f, -5.4f), 0);
        var sword = new TiltedCanvas(paper, default, 0);
        PaintRust(sword, -230, 1880);
        PaintWear(sword, 30, 230, 1880);
        sword.Stroke([(252, 1860, 5), (254, 1640, 8), (253, 1390, 3)], Shade with { Ink = 1.8f, Dry = .7f }); // the edge above its notch
        PaintGuard(paper);
        paper.Stroke([(0, 2030, 70), (0, 2380, 60), (0, 2700, 66)], Bronze with { Lit = .5f, Rim = .3f });
        for (int i = 0; i < 9; i++)
            foreach (float side in (ReadOnlySpan<float>)[-1, 1]) // cords across each other
                paper.Stroke([(side * 70, 2070 + i * 70, 8), (-side * 66, 2132 + i * 70, 8)], Shade with { Ink = 2, Seed = i + side });
        paper.Stroke([(-92, 2720, 20), (0, 2744, 34), (92, 2720, 20)], Bronze);
        paper.Stroke([(0, 2752, 19), (92, 2806, 23), (84, 2900, 20), (0, 2946, 17), (-84, 2900, 20), (-92, 2806, 23), (0, 2752, 19)],
            Bronze with { Seed = 7 }); // a ring at its end
        paper.Stroke([(88, 2800, 12), (190, 2660, 34), (170, 2420, 40), (252, 2200, 30), (230, 1990, 5)], Rag with { Seed = 2 });
        return paper;
    }

    /// <summary>
    /// A blade with a ridge and a groove. <paramref name="half"/> is half its width. <paramref name="notches"/> are the heights at
    /// which something hard hit its right edge, or its left one if they are negative.
    /// </summary>
    static float Blade(Vector3 p, float half, float length, params ReadOnlySpan<float> notches)
    {
        const float turned = .17f;
        float thick = .78f * half;
        var q = new Vector3(p.X * MathF.Cos(turned) - p.Z * MathF.Sin(turned), p.Y, Math.Abs(p.X * MathF.Sin(turned) + p.Z * MathF.Cos(turned)));
        float steel = (Math.Abs(q.X) * thick + q.Z * half - half * thick) / MathF.Sqrt(half * half + thick * thick);
        steel = SmoothDifference(steel,
            Capsule(q with { Z = q.Z - thick - .12f * half }, Vector3.Zero, .22f * half, new(0, length - 2, 0), .22f * half), .05f);
        steel = Math.Max(steel, Math.Max(p.Y - length, -p.Y));
        foreach (float notch in notches)
        {
            var from = new Vector2(half - q.X * MathF.Sign(notch), p.Y - Math.Abs(notch));
            steel = Math.Max(steel, .75f - Math.Max(Math.Abs(from.X) * .8f + from.Y * .6f, Math.Abs(from.X) * .5f - from.Y * .87f));
        }
        return steel;
    }

    /// <summary>Converts a point into the coordinates of something that stands at (x, y) and leans to the right.</summary>
    static Vector3 Leaning(Vector3 p, float x, float y, float degrees) =>
        Vector3.Transform(p - new Vector3(x, y, 0), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees * MathF.PI / 180));

    /// <summary>Returns the height of a jagged break at this place across a blade.</summary>
    static float Jagged(float x) => .5f * MathF.Abs(x - MathF.Floor(x) - .5f) + .3f * MathF.Abs(2.7f * x - MathF.Floor(2.7f * x) - .5f);

    /// <summary>Paints rust that rain has washed down from the guard.</summary>
    static void PaintRust(TiltedCanvas sword, float left, float top)
    {
        for (int i = 0; i < 16; i++)
        {
            float x = left * (1 - i * 83 % 200 / 100f), from = top - i * 131 % 700;
            sword.Stroke([(x, from, 3), (x + 6, from - 150, 9), (x + 2, from - 260 - i * 57 % 300, 1)],
                Shade with { Ink = 1.2f, Dry = .8f, Seed = i });
        }
    }

    /// <summary>
    /// Paints the wear of the lit side: strokes of a dry brush from the guard down, between <paramref name="left"/> and
    /// <paramref name="right"/>.
    /// </summary>
    static void PaintWear(TiltedCanvas sword, float left, float right, float top)
    {
        var random = new RandomSource((uint)top);
        for (int i = 0; i < 8; i++)
        {
            float x = random.Range(left, right), from = top * random.Range(.45f, 1), down = from * random.Range(.3f, .9f);
            sword.Stroke([(x, from, 2), (x + 4, from - .3f * down, random.Range(4f, 20)), (x - 2, from - down, 3)],
                Shade with { Ink = random.Range(.4f, 1.3f), IsShadow = true, DryStart = .4f, Dry = .85f, Seed = x });
        }
    }

    /// <summary>Paints a guard of two wings that end in points, with the face of a beast between them.</summary>
    static void PaintGuard(WorldCanvas paper)
    {
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            paper.Stroke([(0, 1950, 92), (side * 210, 1944, 74), (side * 370, 1990, 42), (side * 470, 2090, 14), (side * 486, 2150, 2)],
                Bronze with { Lit = .5f, Rim = .3f, Seed = side });
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            paper.Stroke([(side * 90, 1910, 6), (side * 250, 1920, 12), (side * 410, 2010, 4)], Shade with { Ink = 2, Seed = side });
            paper.Stroke([(side * 14, 1966, 5), (side * 50, 1990, 13), (side * 104, 1984, 4)], Shade with { Ink = 2.4f, Dry = 0 });
            paper.Stroke([(side * 24, 1944, 8), (side * 62, 1950, 12)], new() { Ink = 1.4f, Pigment = "red", Cover = 1 });
            paper.Stroke([(side * 10, 1896, 6), (side * 40, 1870, 9), (side * 52, 1836, 2)], new() { Ink = .2f, Cover = 1, Contour = 1 });
        }
        paper.Stroke([(-86, 1900, 6), (0, 1888, 12), (86, 1900, 6)], Shade with { Ink = 2.3f, Dry = 0 });
    }

    /// <summary>A sword that broke when it hit the ground. The half with the grip fell against the other one.</summary>
    static WorldCanvas SplitSword()
    {
        var paper = new WorldCanvas(1770, 1600, 20, 43, -87);
        var rest = new TiltedCanvas(paper, new(600, -90), -39);
        paper.PaintModel(static p =>
        {
            var (low, high) = (Leaning(p, -4, -.6f, -13), Leaning(p, 6, -.9f, -39));
            return Union(Math.Max(Blade(low, 2.1f, 18, 6), .5f * (low.Y - 12.4f + 1.9f * low.X + 2 * Jagged(low.X))),
                Math.Max(Blade(high, 2, 10.6f), .5f * (.5f - high.Y + 2 * Jagged(high.X))));
        }, 0);
        PaintWear(rest, 10, 180, 1070);
        PaintWear(new(paper, new(-400, -60), -13), 20, 190, 1010);
        PaintGrip(rest, 1130, 1640, 56);
        rest.Stroke([(-330, 1000, 5), (-290, 1080, 32), (0, 1110, 66), (290, 1080, 32), (330, 1000, 5)], Bronze with { Lit = .5f });
        rest.Stroke([(40, 1640, 8), (150, 1500, 26), (130, 1280, 32), (230, 1090, 4)], Rag with { Seed = 3 });
        return paper;
    }

    /// <summary>Paints a grip that is bound with cord and lit on one side, and its pommel.</summary>
    static void PaintGrip(TiltedCanvas sword, float foot, float top, float half)
    {
        sword.Stroke([(0, foot, half * 1.1f), (half * .1f, (foot + top) / 2, half * .84f), (0, top, half)],
            Bronze with { Lit = .7f, FlatStart = true, FlatEnd = true, Seed = half });
        for (float y = foot + 50; y < top - 20; y += 66)
            sword.Stroke([(-half, y - 6, 5), (-half * .3f, y + 4, 12), (half * .9f, y + 26, 2)], Shade with { Ink = 2, Seed = y });
        sword.Stroke([(-half * 1.7f, top + 8, 4), (-half * .8f, top + 22, half * .5f), (half * .8f, top + 22, half * .5f), (half * 1.7f, top + 8, 4)],
            Bronze with { Lit = .6f, Seed = top });
    }

    /// <summary>A broad sword with one edge. A pine grows on it as on a rock, and its roots hold the guard.</summary>
    static WorldCanvas GrownSword()
    {
        var paper = new WorldCanvas(1340, 2800, 20, 36, 318);
        var random = new RandomSource(63);
        var sword = new TiltedCanvas(paper, new(-60, -40), 7);
        paper.PaintModel(static p => Blade(Leaning(p, -.6f, -.4f, 7), 2.2f, 18.4f, 4.6f, 9.4f, 14.6f), 0);
        PaintWear(sword, 40, 190, 1840);
        sword.Stroke([(176, 1820, 20), (166, 1240, 44), (172, 640, 36), (164, 40, 46)],
            Shade with { Ink = .95f, IsShadow = true, DryStart = .35f, Dry = .6f }); // its edge is dark, since pale mist lies behind it
        sword.Stroke([(-20, 2470, 8), (64, 2530, 25), (44, 2640, 27), (-60, 2672, 16), (-140, 2610, 2)],
            Bronze with { Lit = .6f }); // half a ring is left
        PaintGrip(sword, 1850, 2450, 66);
        sword.Stroke([(-340, 1890, 4), (-230, 1846, 40), (0, 1830, 68), (230, 1846, 40), (330, 1900, 4)], Bronze with { Lit = .5f });
        foreach (var (x, toX, toY, half) in (ReadOnlySpan<(float, float, float, float)>)[(230, 60, 900, 26), (180, -190, 1240, 20),
            (260, 250, 500, 22), (120, -60, 640, 15), (280, 330, 1300, 14)])
            sword.Stroke([(x, 1880, half), ((x + toX) / 2 + 60, (1880 + toY) / 2 + 160, half * .8f),
                ((x + toX) / 2 - 30, (1880 + toY) / 2 - 100, half * .6f), (toX, toY, 2)],
                new() { Ink = 1.6f, Cover = 1, Contour = .6f, Wobble = .3f, Bristle = 5, Seed = toX });
        paper.Stroke([(420, 1790, 40), (500, 1920, 33), (480, 2060, 27), (600, 2180, 21), (650, 2290, 10)],
            new() { Ink = 1.5f, Cover = 1, Rim = .8f, Wobble = .3f, Bristle = 6 });
        foreach (var (fromX, fromY, x, y, reach) in (ReadOnlySpan<(float, float, float, float, float)>)[(494, 1920, 350, 2010, 130),
            (486, 1990, 690, 2070, 140), (500, 2080, 470, 2220, 140), (590, 2160, 730, 2230, 100), (634, 2240, 630, 2330, 130)])
            Pines.Crown(paper, random, (fromX, fromY, 13), (x, y, 4), reach, near: 1.5f);
        return paper;
    }

    /// <summary>Two swords that cross, tied together with a rope.</summary>
    static WorldCanvas TwinSwords()
    {
        var paper = new WorldCanvas(1060, 3000, 20, 33.8f, -30);
        TiltedCanvas far = new(paper, new(-420, -40), 17, .94f), near = new(paper, new(330, -40), -11);
        paper.PaintModel(static p => Union(Blade(Leaning(p + 2 * Vector3.UnitZ, -4.2f, -.4f, 17), 1.1f, 19.2f),
            Blade(Leaning(p, 3.3f, -.4f, -11), 1.3f, 20.6f, -15)), 0);
        PaintRust(near, 116, 1990);
        PaintGrip(far, 2060, 2560, 48);
        far.Stroke([(-256, 2036, 5), (-150, 2034, 36), (0, 2040, 46), (150, 2034, 36), (256, 2036, 5)],
            Bronze with { Lit = .6f }); // a round guard, seen from its side
        PaintGrip(near, 2150, 2680, 44);
        near.Stroke([(-250, 2010, 5), (-180, 2080, 30), (0, 2140, 60), (180, 2080, 30), (250, 2010, 5)], Bronze with { Lit = .5f });
        near.Stroke([(-30, 2720, 38), (0, 2790, 30), (0, 2840, 5)], Bronze);
        near.Stroke([(10, 2740, 8), (190, 2700, 26), (260, 2520, 34), (210, 2330, 26), (300, 2120, 4)], Rag with { Seed = 2 });
        paper.Stroke([(-200, 990, 15), (0, 940, 17), (190, 1010, 15)], Shade with { Ink = 2, Cover = 1 }); // a rope where they cross
        paper.Stroke([(-210, 1060, 14), (10, 1010, 16), (200, 1080, 14)], Shade with { Ink = 2, Cover = 1, Seed = 4 });
        foreach (float x in (ReadOnlySpan<float>)[-110, 30, 130])
            paper.Stroke([(x, 960, 26), (x + 8, 860, 28), (x - 6, 760, 20)], Rag with { Cover = 1, Dry = .2f, FlatStart = true, Seed = x });
        return paper;
    }

    /// <summary>
    /// A sword, bent and rusted by a river. One wing of its guard is gone; from the other hang ropes of boats that were tied up here.
    /// </summary>
    static WorldCanvas SunkSword()
    {
        var paper = new WorldCanvas(1340, 2600, 20, 37, -220);
        var sword = new TiltedCanvas(paper, new(-640, -40), 24);
        paper.PaintModel(static p => Blade(Leaning(p, -6.4f, -.4f, 24), 2.1f, 15.6f, 6.4f, -9.4f), 0);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(90, 940, 38), (130, 1060, 22), (-90, 420, 30)]) // rusted through
            sword.Stroke([(x, y, size), (x + 10, y + size, size * .7f)], Shade with { Ink = 2.2f, Dry = 0, Seed = y });
        sword.Stroke([(60, 1600, 90), (-180, 1590, 70), (-340, 1640, 38), (-440, 1750, 8)], Bronze with { Lit = .4f });
        sword.Stroke([(0, 1600, 88), (150, 1604, 70), (214, 1640, 52)], Bronze with { Tail = .9f, FlatEnd = true, Seed = 3 });
        PaintGrip(sword, 1660, 2240, 62);
        foreach (var (x, y, toX, toY) in (ReadOnlySpan<(float, float, float, float)>)[(-330, 1760, -420, 700), (-240, 1690, -560, 240)])
            paper.Stroke([(x, y, 9), ((x + toX) / 2 - 20, (y + toY) / 2 - 90, 8), (toX, toY, 6)], Shade with { Ink = 1.7f, Seed = x });
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-322, 1772), (-150, 1618), (330, 2070)]) // herons rest on it
        {
            paper.Stroke([(x - 44, y + 26, 4), (x, y + 40, 20), (x + 40, y + 66, 10)], Shade with { Ink = 2, Cover = 1, Dry = 0, Seed = x });
            paper.Stroke([(x + 36, y + 64, 7), (x + 46, y + 110, 6), (x + 82, y + 104, 1)], Shade with { Ink = 2, Cover = 1, Dry = 0, Seed = y });
            paper.Stroke([(x, y + 30, 3), (x + 4, y - 30, 2)], Shade with { Ink = 2, Dry = 0 });
        }
        return paper;
    }
}

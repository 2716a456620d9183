/*
 * Paints five giant swords out of fixed strokes and fills, and lists them by name in a table that
 * pairs a name with the method that paints it. A sword method makes its own canvas, lays paint
 * from back to front and returns that canvas, so the order of calls decides what hides what.
 * Leaning swords go through an Aslant, which lets their points be written as if they stood
 * upright, while the paint lands on the shared paper. Points are x, y and half the width of the
 * stroke there, and y grows upwards. The helpers paint on whatever they are handed and return
 * nothing.
 */
using static Vorlane.Painter.Metal;

namespace Vorlane.Painter;

/// Swords as tall as hills. No two died in the same way.
static class GreatSwords
{
    /// <summary>
    /// Variants are made with "with", which copies the brush and keeps whatever is not named. One
    /// that sets Ink alone still ends at InkEnd 1.2, and still has both ends flat.
    /// </summary>
    static readonly Brush Steel = new() { Ink = .75f, InkEnd = 1.2f, Cover = 1, Rim = .6f, Soft = .02f, Wobble = .03f, Bristle = 15,
        Dry = .06f, FlatStart = true, FlatEnd = true };
    /// <summary>
    /// Little ink but full cover: it leaves a pale mark even on the dark half of a blade.
    /// </summary>
    static readonly Brush Bare = new() { Ink = .06f, Cover = 1, Dry = .6f, DryStart = .2f, Wobble = .2f };
    /// <summary>
    /// Cover is not set here, so the rags over the twins' ropes name it themselves.
    /// </summary>
    static readonly Brush Rag = new() { Ink = 1.1f, Pigment = "red", Dry = .7f, Tail = .7f, Bristle = 7 };

    /// <summary>
    /// Static fields are set in the order they are written, so the brushes above are ready before
    /// this table is built.
    /// </summary>
    public static readonly Painting[] All =
        [new("tower-sword", TowerSword), new("split-sword", SplitSword), new("grown-sword", GrownSword),
            new("twin-swords", TwinSwords), new("sunk-sword", SunkSword)];

    /// Nobody could lift it, so it became the mountain. Chains hold it upright.
    static PropCanvas TowerSword()
    {
        var paper = new PropCanvas(1300, 3000, 20, 34);
        // The chains come first, so that the guard, painted later, lies over their upper ends at x
        // = 330 to either side.
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) PaintChain(paper, new(side * 330, 1930), new(side * 620, -10), 22);
        // Half the blade, from about x = -244 to 24 at its foot. The light half starts at -14, so
        // the two overlap and no paper shows between them; the ridge then runs along that seam.
        paper.Stroke([(-110, -10, 134), (-112, 900, 136), (-104, 1900, 126)], // the side in the shadow
            Steel with { Ink = 1.1f, InkEnd = 1.5f, Lit = .3f, Seed = 3 });
        paper.Stroke([(116, -10, 130), (120, 900, 134), (112, 1900, 124)], // ... and the one in the light
            Steel with { Ink = .42f, InkEnd = .8f, Seed = 4 });
        paper.Stroke([(0, 60, 7), (8, 900, 15), (4, 1860, 17)], Shade with { Ink = 1.9f, Dry = .3f });
        paper.Stroke([(218, 30, 5), (226, 700, 12), (214, 1800, 8)], new() { Ink = .12f, Cover = 1, Dry = .5f, Wobble = .2f });
        for (int i = 0; i < 22; i++) // rust and rain ran down from the guard
        {
            // The remainder is taken before the sum, so x stays within -216 and 215 and top within
            // 981 and 1880. For i = 7, 581 % 432 = 149 gives x = -67, and 917 % 900 = 17 gives top
            // = 1863. That scatters the streaks without dice, the same way at each run.
            float x = -216 + i * 83 % 432, top = 1880 - i * 131 % 900;
            // A streak is 330 to 729 long, so even the lowest ends above the foot of the blade.
            paper.Stroke([(x, top, 8), (x + 6, top - 190, 11), (x + 2, top - 330 - i * 57 % 400, 1)], Shade with { Ink = .9f, Dry = .7f, Seed = i });
        }
        paper.Stroke([(-190, 1500, 14), (-170, 1100, 26), (-180, 640, 5)], Patina with { Seed = 2 });
        paper.Stroke([(60, 1880, 10), (84, 1600, 18), (70, 1300, 4)], Patina with { Ink = .5f, Seed = 5 });
        paper.Stroke([(250, 1330, 24), (196, 1296, 10), (120, 1210, 7), (148, 1120, 5), (40, 1010, 2)], // where it was struck
            Shade with { Ink = 2 });
        paper.Stroke([(-246, 590, 20), (-190, 540, 9), (-140, 430, 6), (-60, 350, 2)], Shade with { Ink = 2 });
        // The guard has to follow the blade and its rust: in the middle it reaches down to about
        // 1858, and so covers the flat top of the steel and the upper ends of the highest streaks.
        PaintGuard(paper);
        paper.Stroke([(0, 2030, 70), (0, 2380, 60), (0, 2700, 66)], Bronze with { Ink = 1.5f, Lit = .5f, Rim = .3f });
        // A pair rises by 62 and the next one starts 70 higher, so the last ends at 2692, just
        // below the top of the grip at 2700.
        for (int i = 0; i < 9; i++)
            foreach (float side in (ReadOnlySpan<float>)[-1, 1]) // cords across each other
                paper.Stroke([(side * 70, 2070 + i * 70, 8), (-side * 66, 2132 + i * 70, 8)], Shade with { Ink = 2, Seed = i + side });
        paper.Stroke([(-92, 2720, 20), (0, 2744, 34), (92, 2720, 20)], Bronze with { Ink = 1.8f });
        // The first point comes again as the last one, which closes the ring.
        paper.Stroke([(0, 2752, 19), (92, 2806, 23), (84, 2900, 20), (0, 2946, 17), (-84, 2900, 20), (-92, 2806, 23), (0, 2752, 19)],
            Bronze with { Ink = 1.7f, Seed = 7 }); // a ring, for whoever could have drawn it
        paper.Stroke([(88, 2800, 12), (190, 2660, 34), (170, 2420, 40), (252, 2200, 30), (230, 1990, 5)], Rag with { Seed = 2 });
        return paper;
    }

    /// Two wings that end in points, and between them the face of a beast.
    static void PaintGuard(PropCanvas paper)
    {
        // Both wings start from the middle and are finished before the loop below adds the face,
        // so neither can cover its marks. The left one takes more ink, as the left half of the
        // blade does.
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            paper.Stroke([(0, 1950, 92), (side * 210, 1944, 74), (side * 370, 1990, 42), (side * 470, 2090, 14), (side * 486, 2150, 2)],
                Bronze with { Ink = side < 0 ? 1.8f : 1.4f, Lit = .5f, Rim = .3f, Seed = side });
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            paper.Stroke([(side * 90, 1910, 6), (side * 250, 1920, 12), (side * 410, 2010, 4)], Shade with { Ink = 2, Seed = side });
            paper.Stroke([(side * 14, 1966, 5), (side * 50, 1990, 13), (side * 104, 1984, 4)], Shade with { Ink = 2.4f, Dry = 0 });
            paper.Stroke([(side * 24, 1944, 8), (side * 62, 1950, 12)], new() { Ink = 1.4f, Pigment = "red", Cover = 1 });
            paper.Stroke([(side * 10, 1896, 6), (side * 40, 1870, 9), (side * 52, 1836, 2)], new() { Ink = .2f, Cover = 1, Contour = 1 });
        }
        paper.Stroke([(-86, 1900, 6), (0, 1888, 12), (86, 1900, 6)], Shade with { Ink = 2.3f, Dry = 0 });
    }

    /// It broke when it struck the ground. The half with the grip fell against the other one.
    static PropCanvas SplitSword()
    {
        var paper = new PropCanvas(1770, 1600, 20, 43, -87);
        // Two frames on one paper: stump and rest are both described upright, and only the tilt,
        // -13 against -39, sets them apart.
        Aslant stump = new(paper, new(-400, -60), -13), rest = new(paper, new(600, -90), -39);
        // The outline closes with a slanting line from (0, 1250) back to (-200, 0). The dark fill
        // that follows hides it, and reaches to x = 4 so that no gap is left at the ridge.
        stump.Fill([(-200, 0), (200, 0), (196, 860), (160, 930), (170, 1010), (92, 1050), (60, 1160), (20, 1180), (0, 1250)],
            Steel with { Ink = .3f, InkEnd = .5f });
        stump.Fill([(-200, 0), (4, 0), (4, 1250), (-40, 1270), (-66, 1390), (-118, 1420), (-140, 1530), (-190, 1600)],
            Steel with { Ink = 1.1f, Seed = 2 }); // the side in the shadow
        // The right side ends at 840 and the left at 1480, because the break climbs from about 860
        // at the right border to 1600 at the left one.
        PaintEdges(stump, 0, 840, 1480);
        // These points follow the upper outlines of both fills from left to right, a little inside
        // them. Whoever moves the break has to move all three.
        stump.Stroke([(-182, 1580, 2), (-144, 1516, 5), (-124, 1410, 7), (-72, 1380, 6), (-46, 1262, 7), (0, 1240, 6), (18, 1170, 7), (54, 1150, 6),
            (86, 1042, 7), (160, 1004, 5), (154, 926, 5), (188, 864, 2)], Bare with { Dry = .3f }); // torn
        stump.Stroke([(196, 620, 7), (130, 580, 7), (84, 470, 7), (10, 430, 2)], Shade with { Ink = 2 }); // another blow, and it would break again
        rest.Fill([(0, 30), (60, -10), (110, 60), (190, -60), (186, 1060), (0, 1060)], Steel with { Ink = .3f, InkEnd = .5f, Seed = 5 });
        rest.Fill([(-190, -20), (-120, 70), (-60, 10), (4, 40), (4, 1060), (-186, 1060)], Steel with { Ink = 1.1f, Seed = 6 });
        PaintEdges(rest, 40, 1040, 1040);
        PaintGrip(rest, 1130, 1640, 56);
        // Painted after the grip, so that it covers the grip's flat foot at 1130, the upper end of
        // the blade at 1060 and the ridge, which runs on to 1200 beneath grip and guard.
        rest.Stroke([(-330, 1000, 5), (-290, 1080, 32), (0, 1110, 66), (290, 1080, 32), (330, 1000, 5)], Bronze with { Ink = 1.7f, Lit = .5f });
        rest.Stroke([(40, 1640, 8), (150, 1500, 26), (130, 1280, 32), (230, 1090, 4)], Rag with { Seed = 3 });
        return paper;
    }

    /// Bound with cord, which the light touches on one side, and a knob on it.
    static void PaintGrip(Aslant sword, float foot, float top, float half)
    {
        // foot and top are heights along the sword, half is half the grip's width. It is narrowest
        // in the middle, and half also serves as seed, so grips of different width get different
        // seeds.
        sword.Stroke([(0, foot, half * 1.1f), (half * .1f, (foot + top) / 2, half * .84f), (0, top, half)],
            Bronze with { Ink = 1.5f, Lit = .7f, FlatStart = true, FlatEnd = true, Seed = half });
        // From 1130 to 1640 this gives seven cords, at 1180 up to 1576. A grip of 70 or less would
        // get none. The right end of a cord can rise to just under top + 6, where the knob,
        // painted next, covers it.
        for (float y = foot + 50; y < top - 20; y += 66)
            sword.Stroke([(-half, y - 6, 5), (-half * .3f, y + 4, 12), (half * .9f, y + 26, 2)], Shade with { Ink = 2, Seed = y });
        sword.Stroke([(-half * 1.7f, top + 8, 4), (-half * .8f, top + 22, half * .5f), (half * .8f, top + 22, half * .5f), (half * 1.7f, top + 8, 4)],
            Bronze with { Ink = 1.7f, Lit = .6f, Seed = top });
    }

    /// What makes a blade of it: a ridge in the middle, a ground edge to both sides, and rust that runs down between them.
    static void PaintEdges(Aslant blade, float from, float rightTo, float leftTo)
    {
        // The ridge runs 160 past rightTo. On the stump that is 1000, still below the break in the
        // middle. The x values here are fixed and suit blades that are about 200 broad to either
        // side.
        blade.Stroke([(0, from, 5), (4, (from + rightTo) / 2, 11), (0, rightTo + 160, 5)], Shade with { Ink = 2, Dry = .2f });
        blade.Stroke([(-146, from, 3), (-142, leftTo / 2, 6), (-146, leftTo, 2)], Bare with { Seed = 2 });
        blade.Stroke([(146, from, 3), (142, rightTo / 2, 6), (146, rightTo, 2)], Shade with { Ink = 1.3f, Seed = 3 });
        foreach (var (x, part, length) in (ReadOnlySpan<(float, float, float)>)[(-108, .95f, 520), (-52, .7f, 420),
            (40, .98f, 560), (84, .6f, 300), (112, .9f, 240)])
        {
            // part is 0 at the foot and 1 at rightTo: with 40, 1040 and .95 the streak starts at
            // 990 and ends at 470. The left streaks are measured by the right side too, so on the
            // stump they start well below the break.
            float top = from + (rightTo - from) * part;
            blade.Stroke([(x, top, 6), (x + 4, top - length * .5f, 11), (x, top - length, 1)], Shade with { Ink = .9f, Dry = .7f, Seed = x });
        }
    }

    /// Broad, with a back. A pine has taken it for a rock, and its roots hold the guard.
    static PropCanvas GrownSword()
    {
        var paper = new PropCanvas(1340, 2800, 20, 36, 318);
        // One set of dice serves all five clouds in the order of their table, so a change to one
        // of them may alter those after it.
        var dice = new Dice(63);
        var sword = new Aslant(paper, new(-60, -40), 7);
        sword.Fill([(-250, -20), (150, -20), (196, 700), (206, 1300), (176, 1800), (-176, 1800), (-216, 1300), (-240, 600)],
            Steel with { Ink = .4f, Bristle = 13 });
        // Its left border repeats the points of the fill before it. Change both together, or light
        // steel shows beside the back.
        sword.Fill([(-250, -20), (-110, -20), (-100, 900), (-96, 1800), (-176, 1800), (-216, 1300), (-240, 600)],
            Steel with { Ink = 1.05f, Seed = 2 }); // its back
        // A larger deep moves the two inner points further left: for 70 the cut goes from x = 210
        // to 130 and 110, narrowing as it sinks.
        foreach (var (y, deep) in (ReadOnlySpan<(float, float)>)[(420, 70), (880, 44), (1010, 90), (1420, 50)]) // notches in the edge
            sword.Stroke([(210, y, 20), (200 - deep, y - 26, 7), (180 - deep, y - 70, 2)], Shade with { Ink = 1.9f, Seed = y });
        // x stays between -80 and 163, so the rust keeps to the light face, right of the back and
        // inside the edge.
        for (int i = 0; i < 12; i++)
            sword.Stroke([(-80 + i * 71 % 240, 1760 - i * 97 % 700, 8), (-76 + i * 71 % 240, 1400 - i * 97 % 700, 12),
                (-80 + i * 71 % 240, 1180 - i * 131 % 800, 1)], Shade with { Ink = .8f, Dry = .7f, Seed = i });
        // It comes before the grip, whose knob then covers the place where it is joined on.
        sword.Stroke([(-20, 2470, 8), (64, 2530, 25), (44, 2640, 27), (-60, 2672, 16), (-140, 2610, 2)],
            Bronze with { Ink = 1.6f, Lit = .6f }); // half a ring is left
        PaintGrip(sword, 1850, 2450, 66);
        sword.Stroke([(-340, 1890, 4), (-230, 1846, 40), (0, 1830, 68), (230, 1846, 40), (330, 1900, 4)], Bronze with { Ink = 1.6f, Lit = .5f });
        // Two points beside the middle of the way give a root its bend: one 60 right and 160 up,
        // the other 30 left and 100 down. From (230, 1880) to (60, 900) they are (205, 1550) and
        // (115, 1290). The roots follow the guard so that they lie over it.
        foreach (var (x, toX, toY, half) in (ReadOnlySpan<(float, float, float, float)>)[(230, 60, 900, 26), (180, -190, 1240, 20),
            (260, 250, 500, 22), (120, -60, 640, 15), (280, 330, 1300, 14)])
            sword.Stroke([(x, 1880, half), ((x + toX) / 2 + 60, (1880 + toY) / 2 + 160, half * .8f),
                ((x + toX) / 2 - 30, (1880 + toY) / 2 - 100, half * .6f), (toX, toY, 2)],
                new() { Ink = 1.6f, Cover = 1, Contour = .6f, Wobble = .3f, Bristle = 5, Seed = toX });
        // The pine is placed on the paper, not on the sword, so it does not lean with it. If the
        // sword's foot or tilt changes, the trunk must be moved by hand to stay on the guard.
        paper.Stroke([(420, 1790, 40), (500, 1920, 33), (480, 2060, 27), (600, 2180, 21), (650, 2290, 10)],
            new() { Ink = 1.5f, Cover = 1, Rim = .8f, Wobble = .3f, Bristle = 6 });
        foreach (var (x, y, reach) in (ReadOnlySpan<(float, float, float)>)[(350, 2010, 130), (690, 2070, 140), (470, 2220, 140), (730, 2230, 100),
            (630, 2330, 130)])
        {
            paper.Stroke([(500, y - 70, 11), (x, y - 10, 5)], new() { Ink = 1.6f, Cover = 1, Seed = x });
            Pines.Cloud(paper, dice, x, y, reach, near: 1.5f);
        }
        return paper;
    }

    /// Two sisters drew them against each other, and nobody has since been able to part them.
    static PropCanvas TwinSwords()
    {
        var paper = new PropCanvas(1060, 3000, 20, 33.8f, -30);
        // The far sword is finished, grip and guard included, before the near one is begun; that
        // alone puts it behind.
        Aslant far = new(paper, new(-420, -40), 17, .94f), near = new(paper, new(330, -40), -11);
        far.Stroke([(0, -20, 100), (4, 1000, 112), (0, 2000, 98)], Steel with { Ink = .95f, InkEnd = 1.35f, Seed = 3 });
        far.Stroke([(64, 40, 6), (70, 1000, 12), (60, 1960, 8)], new() { Ink = .12f, Cover = 1, Dry = .5f, Wobble = .2f });
        PaintGrip(far, 2060, 2560, 48);
        far.Stroke([(-256, 2036, 5), (-150, 2034, 36), (0, 2040, 46), (150, 2034, 36), (256, 2036, 5)],
            Bronze with { Ink = 1.7f, Lit = .6f }); // a round guard, seen from its side
        near.Stroke([(-56, -20, 66), (-58, 1000, 68), (-50, 2080, 60)], Steel with { Ink = 1.15f, InkEnd = 1.5f, Lit = .3f, Seed = 5 });
        near.Stroke([(58, -20, 62), (60, 1000, 66), (50, 2080, 58)], Steel with { Ink = .4f, InkEnd = .8f, Seed = 6 });
        near.Stroke([(0, 40, 5), (2, 1000, 10), (0, 2050, 9)], Shade with { Ink = 1.9f, Dry = .3f });
        // wings that hang down
        foreach (var (x, top, length) in (ReadOnlySpan<(float, float, float)>)[(-92, 2020, 900), (-64, 1300, 700), (-34, 2000, 500),
            (36, 2010, 420), (88, 1500, 260)])
            near.Stroke([(x, top, 9), (x + 5, top - length / 2, 14), (x, top - length, 2)], Shade with { Ink = 1.3f, Dry = .65f, Seed = x }); // rust
        // Only on the light half, at x = 72 to 104, and after the rust, which it therefore
        // interrupts.
        foreach (var (x, top, length) in (ReadOnlySpan<(float, float, float)>)[(98, 1960, 760), (72, 1080, 380), (104, 900, 520)])
            near.Stroke([(x, top, 3), (x + 4, top - length / 2, 12), (x, top - length, 1)],
                new() { Ink = .05f, Cover = 1, Dry = .6f, DryStart = .3f, Wobble = .2f, Seed = x }); // ... and where it is still bare
        PaintGrip(near, 2150, 2680, 44);
        near.Stroke([(-250, 2010, 5), (-180, 2080, 30), (0, 2140, 60), (180, 2080, 30), (250, 2010, 5)], Bronze with { Ink = 1.7f, Lit = .5f });
        near.Stroke([(-30, 2720, 38), (0, 2790, 30), (0, 2840, 5)], Bronze with { Ink = 1.8f });
        near.Stroke([(10, 2740, 8), (190, 2700, 26), (260, 2520, 34), (210, 2330, 26), (300, 2120, 4)], Rag with { Seed = 2 });
        // On the paper and after both swords, because the rope has to span two blades that lean in
        // different ways.
        paper.Stroke([(-200, 990, 15), (0, 940, 17), (190, 1010, 15)], Shade with { Ink = 2, Cover = 1 }); // a rope where they cross
        paper.Stroke([(-210, 1060, 14), (10, 1010, 16), (200, 1080, 14)], Shade with { Ink = 2, Cover = 1, Seed = 4 });
        foreach (float x in (ReadOnlySpan<float>)[-110, 30, 130])
            paper.Stroke([(x, 960, 26), (x + 8, 860, 28), (x - 6, 760, 20)], Rag with { Cover = 1, Dry = .2f, FlatStart = true, Seed = x });
        return paper;
    }

    /// The river has bent it and eaten one of its wings. Ropes still hang from the other, of boats that were tied up here.
    static PropCanvas SunkSword()
    {
        var paper = new PropCanvas(1340, 2600, 20, 37, -220);
        var sword = new Aslant(paper, new(-640, -40), 24);
        // The points at x = 150 and -140 are bites out of the two edges. The dark fill repeats the
        // left one, and the two must agree.
        sword.Fill([(-210, -20), (220, -20), (214, 520), (150, 640), (206, 760), (200, 1560), (-190, 1560), (-196, 980), (-140, 900), (-200, 800)],
            Steel with { Ink = .4f });
        sword.Fill([(-210, -20), (0, -20), (4, 1560), (-190, 1560), (-196, 980), (-140, 900), (-200, 800)], Steel with { Ink = 1.05f, Seed = 2 });
        sword.Stroke([(0, 30, 7), (6, 800, 15), (2, 1540, 13)], Shade with { Ink = 1.9f, Dry = .4f });
        // The second point lies only size higher, and the stroke is as wide as it is long or
        // wider, so it becomes a blot rather than a line.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(90, 940, 38), (130, 1060, 22), (-90, 420, 30)]) // rusted through
            sword.Stroke([(x, y, size), (x + 10, y + size, size * .7f)], Shade with { Ink = 2.2f, Dry = 0, Seed = y });
        sword.Stroke([(60, 1600, 90), (-180, 1590, 70), (-340, 1640, 38), (-440, 1750, 8)], Bronze with { Ink = 1.7f, Lit = .4f });
        // The eaten wing: it stops at x = 214 while still 52 to either side, cut flat, where the
        // other thins out to a point. The two overlap between 0 and 60.
        sword.Stroke([(0, 1600, 88), (150, 1604, 70), (214, 1640, 52)], Bronze with { Ink = 1.6f, Tail = .9f, FlatEnd = true, Seed = 3 });
        // Here the grip follows the guard, so its flat foot at 1660 lies on the bronze instead of
        // under it.
        PaintGrip(sword, 1660, 2240, 62);
        // Ropes hang straight down whatever the sword's tilt, so they are painted on the paper.
        // They start where the tilted left wing ends up, and like the herons they do not follow if
        // the sword is moved.
        foreach (var (x, y, toX, toY) in (ReadOnlySpan<(float, float, float, float)>)[(-330, 1760, -420, 700), (-240, 1690, -560, 240)])
            paper.Stroke([(x, y, 9), ((x + toX) / 2 - 20, (y + toY) / 2 - 90, 8), (toX, toY, 6)], Shade with { Ink = 1.7f, Seed = x });
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-322, 1772), (-150, 1618), (330, 2130)]) // herons rest on it
        {
            paper.Stroke([(x - 44, y + 26, 4), (x, y + 40, 20), (x + 40, y + 66, 10)], Shade with { Ink = 2, Cover = 1, Dry = 0, Seed = x });
            paper.Stroke([(x + 36, y + 64, 7), (x + 46, y + 110, 6), (x + 82, y + 104, 1)], Shade with { Ink = 2, Cover = 1, Dry = 0, Seed = y });
            // The leg reaches 30 below the given point, so that the bird stands on the bronze and
            // does not float over it.
            paper.Stroke([(x, y + 30, 3), (x + 4, y - 30, 2)], Shade with { Ink = 2, Dry = 0 });
        }
        return paper;
    }
}

namespace Vorlane.Painter;

/// <summary>Paints single things, most of them made by people, such as old swords, a lantern and banners.</summary>
static class SingleProps
{
    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All =
    [
        new("drop", Drop),
        new("ember", Ember),
        new("old-sword-1", static () => OldSword(165, 11, [(-34, 178, 2), (-18, 168, 5), (0, 166, 6), (18, 168, 5), (34, 178, 2)],
            [(0, 168, 5), (0, 214, 5.5f)], [(-8, 220, 6), (8, 220, 6)])),
        new("old-sword-2", static () => OldSword(130, 16, [(-27, 133, 5), (27, 133, 5)], [(0, 136, 5.5f), (2, 182, 5)],
            [(2, 180, 3), (11, 189, 3.4f), (3, 200, 3.4f), (-7, 190, 3.4f), (2, 180, 3)])),
        new("old-sword-3", static () => OldSword(98, 13, [(-30, 94, 2), (-12, 101, 5.5f), (9, 100, 6), (17, 103, 3)], // half its guard is gone
            [(0, 100, 5), (3, 150, 5.5f)])),
        new("bird-1", () => Bird(16)),
        new("bird-2", () => Bird(2)),
        new("bird-3", () => Bird(-13)),
        new("crack-1", () => Crack(0)), new("crack-2", () => Crack(1)), new("crack-3", () => Crack(2)), new("crack-4", () => Crack(3)),
        new("lantern", Lantern),
        new("switch", Switch),
        new("slate", Slate),
        new("banner", () => Banner(hangs: false)),
        new("hung-banner", () => Banner(hangs: true)), new("torn-banner", TornBanner),
        new("barrier", Barrier),
        new("chain", Chain),
        new("shield", Shield),
        new("far-sword-1", () => FarSword(1)),
        new("far-sword-2", () => FarSword(2)),
        new("far-sword-3", () => FarSword(3)),
    ];

    static WorldCanvas Drop()
    {
        var paper = new WorldCanvas(8, 90, 4);
        paper.Stroke([(0, 0, 1.8f), (0, 40, 1.8f), (0, 84, .6f)], new() { Ink = 1.6f, Soft = .6f });
        return paper;
    }

    static WorldCanvas Ember()
    {
        var paper = new WorldCanvas(70, 40, 24, 80);
        paper.Stroke([(-24, -3, .5f), (-6, 1, 4), (8, 3, 7), (18, 0, 3)], new() { Ink = 2.4f, Pigment = "red", Rim = 0 });
        return paper;
    }

    /// <summary>
    /// An old sword that was left standing in the ground, complete except for what rust has taken. <paramref name="guard"/> is the
    /// height of its guard, <paramref name="half"/> half the width of its blade.
    /// </summary>
    static WorldCanvas OldSword(float guard, float half, params Dab[][] hilt)
    {
        var paper = new WorldCanvas(110, guard + 110, 20, 90);
        paper.Forge([(1, guard, half), (-1, guard * .5f, half * .94f), (0, -6, half * .8f)], new(Lit: .75f, Seed: half, IsBlade: true));
        foreach (var line in hilt) paper.Forge(line, new(Lit: .5f, Seed: line[0].X));
        for (int turn = 0; turn < 5; turn++) // cord round the grip
            paper.Stroke([(-4, guard + 17 + 8 * turn, 1.2f), (5, guard + 21 + 8 * turn, 1.2f)], new() { Ink = 0, Cover = 1, Rim = 0, Wobble = .1f });
        paper.Stroke([(-half - 17, -11, 1), (-half, -6, 4), (half * .4f, -4, 5), (half + 5, -7, 4), (half + 21, -12, 1)], // earth that it broke open
            new() { Ink = 2, Cover = 1, Rim = 0, Dry = .4f, Wobble = .5f, Bristle = 4, Seed = half });
        return paper;
    }

    /// <summary>A bird far away, in two strokes. <paramref name="tips"/> is the height of its wing tips.</summary>
    static WorldCanvas Bird(float tips)
    {
        var paper = new WorldCanvas(110, 60, 30, 64);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            paper.Stroke([(0, 0, 4.5f), (side * 20, 3 + tips * .7f, 4), (side * 46, tips, .8f)], new() { Ink = 1.8f, Dry = .2f, Seed = side });
        paper.Stroke([(-9, -2, 2.5f), (3, 0, 4), (13, 1, 1)], new() { Ink = 1.9f });
        return paper;
    }

    /// <summary>
    /// The crack that a sword leaves in the ground: a long line and two short ones, which run away from where the blade went in.
    /// </summary>
    static WorldCanvas Crack(int kind)
    {
        var paper = new WorldCanvas(250, 24, 34, 90);
        paper.Stroke([(-4, -4, 3), (-26, -6, 7), (-52, -9, 5), (-72, -11, .6f)], // the shadow of the blade
            new() { Ink = .5f, Soft = .5f, Rim = 0, Dry = .5f, Bristle = 3 });
        foreach (var crack in cracks[kind])
            for (int i = 1; i < crack.Length; i++) // separate pieces keep the corners sharp
                paper.Stroke(crack.AsSpan(i - 1, 2), new() { Ink = 3, Cover = 1, Rim = 0, Wobble = .2f, Soft = .1f, Seed = i });
        return paper;
    }

    static readonly Dab[][][] cracks =
    [
        [[(-6, 3, 1), (2, 0, 4.4f), (24, -8, 3), (40, -2, 2.4f), (66, -13, 1.6f), (78, -9, 1.2f), (116, -14, .3f)],
            [(0, 0, 3.6f), (-17, 6, 2), (-46, 2, .3f)], [(0, 0, 3.2f), (-6, -12, 1.8f), (-27, -18, .3f)]],
        [[(6, 3, 1), (-2, 0, 4.4f), (-20, 7, 3), (-42, -4, 2.4f), (-58, 0, 1.8f), (-84, -12, 1.2f), (-120, -11, .3f)],
            [(0, 0, 3.4f), (14, 8, 2), (38, 9, .3f)], [(0, 0, 3.2f), (22, -7, 2), (44, -17, .3f)]],
        [[(-6, 2, 1), (2, 0, 4.4f), (10, -11, 3), (38, -11, 2.4f), (52, -22, 1.8f), (100, -25, .3f)],
            [(0, 0, 3.4f), (-26, -2, 2), (-44, -12, .3f)], [(0, 0, 3), (8, 9, 1.8f), (34, 13, .3f)]],
        [[(6, -2, 1), (-2, 0, 4.4f), (-14, 9, 3), (-44, 5, 2.4f), (-60, 14, 1.6f), (-108, 13, .3f)],
            [(0, 0, 3.4f), (24, 3, 2), (50, -6, .3f)], [(0, 0, 3.2f), (-4, -11, 1.8f), (-26, -20, .3f)]],
    ];

    /// <summary>
    /// A shield: a slab of pale stone, as tall as the guardian who carries it, so that he stands out in black. One character on it
    /// faces the attacker.
    /// </summary>
    static WorldCanvas Shield()
    {
        var paper = new WorldCanvas(190, 350, 20, 72);
        paper.Fill([(-58, -8), (-72, 70), (-74, 200), (-62, 284), (-34, 322), (-12, 318), (6, 340), (40, 318), (62, 262), (58, 236), (74, 206),
            (72, 80), (60, -8)], new() { Ink = .04f, Cover = 1, Rim = 0, Soft = .04f, Wobble = .05f, Seed = 4 });
        paper.Stroke([(0, 318, 40), (2, 230, 58), (4, 110, 60), (4, 30, 46)], new()
        {
            Ink = .5f, Rim = 0, FlatStart = true, DryStart = .3f, Dry = .85f, Bristle = 9, Seed = 2,
        });
        var wet = new Brush { Ink = 4, Cover = 1, Rim = 0, Soft = .04f, Wobble = .08f, Dry = .7f, Bristle = 6 };
        paper.Stroke([(-36, 322, 3), (-56, 284, 10), (-66, 200, 16), (-64, 80, 16), (-52, -6, 10)], wet);
        paper.Stroke([(-38, 322, 2), (-14, 315, 5), (6, 338, 2)], wet with { Seed = 3 });
        paper.Stroke([(4, 340, 2), (38, 317, 6), (60, 262, 3), (57, 236, 4), (73, 206, 5), (70, 90, 3), (60, -4, 1)], wet with { Seed = 1 });
        // The character for "mountain": it is read at a glance, and mirrored, too.
        var word = new Brush { Ink = 4, Cover = 1, Rim = 0, Soft = .05f, Wobble = .08f, Dry = .5f, Bristle = 5 };
        paper.Stroke([(-10, 284, 2), (2, 266, 11), (3, 210, 9), (0, 148, 7)], word);
        paper.Stroke([(-48, 230, 2), (-35, 214, 9), (-34, 160, 7), (-38, 140, 8), (0, 143, 6), (40, 152, 7)], word with { Seed = 2 });
        paper.Stroke([(28, 242, 2), (43, 224, 10), (43, 170, 8), (38, 112, 2)], word with { Seed = 4 });
        return paper;
    }

    /// <summary>A stone lantern, pale and lower than the hero's belt: a dark post would cross figures that run past.</summary>
    static WorldCanvas Lantern()
    {
        var paper = new WorldCanvas(220, 220);
        var stone = new Brush { Ink = .05f, Cover = 1, Contour = 2, ContourWidth = 2, Rim = 0, Soft = .04f, Wobble = .05f };
        var shade = new Brush { Ink = 3, Cover = 1, Rim = 0, Soft = .04f, Wobble = .06f, Bristle = 4 };
        paper.PaintGroundContact(0, 22);
        paper.Fill([(-48, -8), (-42, 18), (42, 18), (48, -8)], stone);
        paper.Fill([(-48, -8), (-42, 18), (-14, 18), (-20, -8)], shade);
        paper.Fill([(-18, 16), (-15, 84), (15, 84), (18, 16)], stone with { Seed = 1 });
        paper.Fill([(-18, 16), (-15, 84), (-1, 84), (2, 16)], shade with { Seed = 1 });
        paper.Fill([(-46, 84), (-38, 98), (38, 98), (46, 84)], shade with { Seed = 2 });
        paper.Fill([(-34, 98), (-34, 144), (34, 144), (34, 98)], stone with { Seed = 3 });
        paper.Fill([(-18, 101), (-18, 138), (18, 138), (18, 101)], new() { Ink = 2, Pigment = "red", Cover = 1, Rim = 0, Soft = .05f });
        paper.Fill([(-76, 136), (-60, 146), (-24, 174), (24, 174), (60, 146), (76, 136)], shade with { Seed = 4 });
        paper.Stroke([(14, 168, 2), (34, 158, 4), (62, 142, 1)], Brush.DryLight);
        paper.Stroke([(0, 174, 10), (0, 188, 9), (0, 200, 2)], shade with { Seed = 5 });
        return paper;
    }

    static WorldCanvas Switch()
    {
        var paper = new WorldCanvas(200, 320);
        paper.Stroke([(-58, -10, 12), (-52, 120, 11), (-34, 230, 11), (0, 262, 12), (34, 230, 11), (52, 120, 11), (58, -10, 12)],
            new() { Ink = 1.7f, Cover = 1, Rim = .8f });
        foreach (float x in (ReadOnlySpan<float>)[-60, 60]) paper.Plinth(x, -15, 31, 23);
        paper.Stroke([(0, 250, 3), (0, 190, 3)], new() { Ink = 1.6f });
        paper.Stroke([(0, 168, 30), (0, 128, 36)], new() { Ink = 1.5f, Pigment = "jade", Cover = 1, Rim = 1.2f });
        paper.Lift([(-10, 158, 5), (-16, 132, 4)], .6f);
        return paper;
    }

    static WorldCanvas Slate()
    {
        var paper = new WorldCanvas(240, 420);
        paper.Stroke([(0, -10, 74), (0, 160, 72), (4, 330, 66)],
            new() { Ink = 3, Cover = 1, Rim = 0, Soft = .03f, Wobble = .03f, Bristle = 5, FlatStart = true });
        paper.Stroke([(40, 370, 2), (50, 300, 13), (52, 150, 16), (50, 0, 10)], Brush.DryLight with { Dry = .8f });
        paper.Stroke([(-30, 100, 1), (2, 160, 3), (-14, 200, 3), (30, 290, 1)], Brush.DryLight with { FrayedPart = 0, Seed = 2 }); // it has cracked
        paper.Stroke([(0, 232, 26), (0, 196, 26)], new() { Ink = 2, Pigment = "red", Cover = 1, Rim = 0, FlatStart = true, FlatEnd = true,
            Wobble = .2f });
        paper.Lift([(-12, 226, 2.5f), (-12, 202, 2.5f)], .3f);
        paper.Lift([(0, 228, 2.5f), (0, 200, 2.5f)], .3f);
        paper.Lift([(12, 226, 2.5f), (12, 202, 2.5f)], .3f);
        paper.Lift([(-14, 214, 2), (14, 214, 2)], .3f);
        return paper;
    }

    static readonly Brush BannerPole = new() { Ink = 1.9f, Cover = 1, Wobble = .06f, Bristle = 5 };
    static readonly Brush BannerCloth = new() { Ink = 1.25f, Pigment = "red", Cover = 1, Rim = .5f, Bristle = 7, Tail = .9f, Dry = .15f, Soft = .05f,
        FlatStart = true };

    /// <summary>A banner on a pole in the ground or, if <paramref name="hangs"/> is true, on cords from the roof.</summary>
    static WorldCanvas Banner(bool hangs)
    {
        var paper = new WorldCanvas(300, hangs ? 2600 : 1080, 20, 40);
        if (hangs)
            foreach (float side in (ReadOnlySpan<float>)[-70, 70])
                paper.Stroke([(side, 966, 2.4f), (0, 1120, 2.4f), (2, 2590, 2)], new() { Ink = 1.6f, Dry = 0 });
        else
        {
            paper.Stroke([(-84, -6, 9), (-82, 500, 8), (-86, 1050, 6)], BannerPole);
            paper.PaintGroundContact(-84, 11);
        }
        paper.Stroke([(0, 960, 62), (4, 600, 60), (-6, 260, 62), (4, 60, 58)], BannerCloth);
        paper.Stroke([(-78, 966, 8), (78, 966, 8)], new() { Ink = 2 });
        // 止戈, "let the blades rest".
        ReadOnlySpan<Dab[]> words =
        [
            [(2, 862, 6), (1, 748, 5)], [(5, 806, 5), (32, 810, 6)], [(-21, 812, 6), (-20, 748, 5)], [(-38, 744, 5), (38, 750, 7)],
            [(-36, 590, 5), (34, 606, 7)], [(-6, 664, 6), (4, 580, 6), (22, 520, 6), (38, 496, 5), (39, 528, 1)],
                [(26, 568, 6), (-4, 522, 5), (-34, 494, 1)], [(14, 656, 4), (30, 636, 7)],
        ];
        foreach (var stroke in words) paper.Stroke(stroke, new() { Ink = 1.8f });
        return paper;
    }

    /// <summary>A banner that was cut down to its first character. Its bar has come off the upper cord.</summary>
    static WorldCanvas TornBanner()
    {
        var paper = new WorldCanvas(300, 1080, 20, 40);
        paper.Stroke([(-84, -6, 9), (-88, 420, 8), (-78, 800, 7), (-84, 1010, 6)], BannerPole with { Seed = 3 });
        paper.PaintGroundContact(-84, 11);
        paper.Stroke([(-50, 900, 18), (-44, 660, 20), (-58, 500, 17), (-40, 360, 9)], BannerCloth with { Seed = 4 });
        paper.Stroke([(-4, 926, 58), (-20, 868, 57), (-18, 740, 54), (-4, 600, 40)], BannerCloth with { Seed = 5 });
        paper.Stroke([(-90, 956, 7), (72, 902, 7)], new() { Ink = 2 });
        ReadOnlySpan<Dab[]> word =
            [[(-8, 838, 6), (-14, 722, 5)], [(-9, 782, 5), (18, 780, 6)], [(-34, 792, 6), (-36, 728, 5)], [(-52, 726, 5), (22, 718, 7)]];
        foreach (var stroke in word) paper.Stroke(stroke, new() { Ink = 1.8f });
        return paper;
    }

    static WorldCanvas Barrier()
    {
        var paper = new WorldCanvas(260, 1100, 20, 44);
        paper.Stroke([(0, -10, 3), (0, 1050, 3)], new() { Ink = 1.4f, Pigment = "red" });
        var slip = new Brush { Ink = .04f, Cover = 1, Rim = 3, FlatStart = true, FlatEnd = true, Wobble = .04f };
        paper.Stroke([(-4, 930, 34), (4, 800, 34)], slip);
        paper.Stroke([(4, 700, 34), (-4, 570, 34)], slip);
        paper.Stroke([(-3, 470, 34), (4, 340, 34)], slip);
        paper.Stroke([(4, 240, 34), (-2, 110, 34)], slip);
        paper.Stroke([(0, 915, 6), (12, 880, 5), (-12, 850, 6), (2, 815, 4)], new() { Ink = 1.8f, Pigment = "red" });
        paper.Stroke([(0, 685, 6), (-12, 650, 5), (12, 620, 6), (0, 585, 4)], new() { Ink = 1.8f, Pigment = "red" });
        paper.Stroke([(0, 455, 6), (12, 420, 5), (-12, 390, 6), (2, 355, 4)], new() { Ink = 1.8f, Pigment = "red" });
        paper.Stroke([(0, 225, 6), (-12, 190, 5), (12, 160, 6), (0, 125, 4)], new() { Ink = 1.8f, Pigment = "red" });
        return paper;
    }

    static WorldCanvas Chain()
    {
        var paper = new WorldCanvas(60, 1400, 20, 36);
        paper.Stroke([(0, 0, 5), (3, 700, 5), (0, 1380, 5)], new() { Ink = 1.8f, Dry = .6f, DryStart = .6f, Bristle = 2 });
        return paper;
    }

    /// <summary>
    /// A sword as tall as a tower, far away. The air washes it out from the foot up, but the edge towards the light stays sharp.
    /// </summary>
    static WorldCanvas FarSword(int seed)
    {
        float tip = seed switch { 1 => 1500, 2 => 1320, _ => 1640 }, half = seed == 2 ? 84 : 58;
        var paper = new WorldCanvas(640, tip + 640, 20, 26);
        var iron = new Brush { Ink = 2.4f, Cover = 1, Rim = 0, Soft = .03f, Wobble = .02f, Bristle = 6, Seed = seed };
        var light = new Brush { Ink = .16f, Cover = 1, Rim = 0, DryStart = .3f, Dry = .6f, Bristle = 4, Wobble = .05f };
        paper.Stroke([(0, -20, half), (0, tip * .5f, half), (0, tip, half)],
            iron with { Ink = .4f, InkEnd = 2.6f, FlatStart = true, FlatEnd = true });
        paper.Stroke([(half * .5f, 0, half * .42f), (half * .5f, tip, half * .42f)], light with { Dry = .2f, FlatEnd = true });
        if (seed == 2) paper.Stroke([(-150, tip + 16, 34), (150, tip + 16, 34)], iron with { FlatStart = true, FlatEnd = true });
        else
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                paper.Stroke([(0, tip + 4, 50), (side * 110, tip + 20, 34), (side * 190, tip + 70, 8)], iron with { Seed = seed + side });
        paper.Stroke([(0, tip + 40, 38), (4, tip + 240, 28), (0, tip + 440, 33)], iron with { FlatEnd = true });
        paper.Stroke([(16, tip + 60, 10), (16, tip + 420, 9)], light);
        if (seed == 3)
            paper.Stroke([(0, tip + 450, 17), (68, tip + 520, 17), (0, tip + 590, 17), (-68, tip + 520, 17), (0, tip + 450, 17)], iron);
        else paper.Stroke([(-76, tip + 452, 4), (-30, tip + 470, 34), (30, tip + 470, 34), (76, tip + 452, 4)], iron);
        return paper;
    }
}

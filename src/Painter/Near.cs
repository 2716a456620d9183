namespace Vorlane.Painter;

/// Things so near that only their outline counts, each with a few strokes of a wet brush. They stand in the lower left corner of the view
/// and lead down towards its middle: something large that is cut off there (x is 0 at the corner), something smaller, and something small.
static class Near
{
    public static IEnumerable<Painting> All =>
    [
        new("near-reeds", Reeds),
        new("near-lotus", Lotus),
        new("near-prow", Prow),
        new("near-bamboo", Stumps),
        new("near-pine", Pine),
        new("near-roots", Roots),
        new("near-rocks", Rocks),
        new("near-eaves", Eaves),
        new("near-wheel", Wheel),
        new("near-lantern", Lantern),
        new("near-tombs", Tombs),
        new("near-bones", Bones),
        new("near-chains", Chains),
        new("near-hilts", Hilts),
        new("near-halberds", Halberds),
        new("near-anvil", Anvil),
        new("near-beams", Beams),
        new("near-cauldron", Cauldron),
        new("near-rail", Rail),
        new("near-bell", Bell),
        new("near-rings", Rings),
    ];

    static readonly Brush wet = new() { Ink = 3, Rim = 0, Bristle = 5, Wobble = .08f, Soft = .2f, Dry = .5f };
    static readonly Brush black = wet with { Ink = 4, Dry = .2f };
    static readonly Brush broad = wet with { Soft = .05f, Wobble = .03f, Bristle = 9, Dry = .3f };
    static readonly Brush gnarled = wet with { Wobble = .35f, Bristle = 8, Dry = .7f };

    static PropCanvas Paper() => new(1750, 520, 30, 28, 400);

    static PropCanvas Reeds()
    {
        var paper = Paper();
        foreach (var (x, height, bend, half) in (ReadOnlySpan<(float, float, float, float)>)
            [(-160, 470, 560, 34), (-60, 300, 700, 26), (40, 360, 260, 24), (-40, 200, 420, 20), (260, 150, 300, 13), (120, 120, -160, 16)])
            Blade(paper, x, height, bend, half);
        return paper;
    }

    /// Grass that is drawn in one movement of the hand, and swells on the way.
    static void Blade(PropCanvas paper, float x, float height, float bend, float half) =>
        paper.Stroke([(x, -40, half * .6f), (x + bend * .12f, height * .55f, half), (x + bend * .45f, height * .95f, half * .9f),
            (x + bend * .8f, height * .94f, half * .55f), (x + bend * 1.2f, height * .66f, 1)], wet with { Dry = .75f, Bristle = 4, Seed = x });

    static PropCanvas Lotus()
    {
        var paper = Paper();
        paper.Stroke([(60, -40, 14), (90, 100, 13), (70, 300, 12)], wet);
        paper.Stroke([(640, -40, 9), (600, 40, 8), (560, 140, 8)], wet);
        paper.Stroke([(820, -40, 6), (850, 70, 6), (920, 130, 5), (960, 118, 5)], wet with { Dry = 0 });
        paper.Stroke([(950, 130, 5), (972, 104, 20), (990, 62, 3)], wet with { Dry = .2f, Seed = 3 }); // a bud that hangs
        Leaf(paper, 60, 400, 400, 230, 9);
        Leaf(paper, 560, 180, 170, 110, 7);
        return paper;
    }

    /// An umbrella, splashed from its top down to its rim: one broad stroke for each part between two veins.
    static void Leaf(PropCanvas paper, float x, float y, float across, float down, int parts)
    {
        for (int i = 0; i < parts; i++)
        {
            float turn = MathF.PI * (i + .5f) / parts, hangs = .35f + .65f * MathF.Sin(turn), far = 1 + .16f * MathF.Sin(i * 2.3f + parts);
            float toX = -MathF.Cos(turn) * across * far, toY = -hangs * down * far, half = across * hangs * 1.5f / parts;
            paper.Stroke([(x + toX * .06f, y - 6, half * .2f), (x + toX * .55f, y + toY * .16f, half * .85f),
                (x + toX * .9f, y + toY * .6f, half), (x + toX, y + toY, half * .6f)], wet with { Dry = .6f, Seed = x + i });
        }
    }

    /// A boat that has sunk, or has been pulled ashore; nobody is left to say.
    static PropCanvas Prow()
    {
        var paper = Paper();
        paper.Stroke([(-460, 40, 60), (-100, 50, 76), (260, 100, 62), (520, 190, 34), (700, 320, 14), (736, 366, 2)],
            wet with { Ink = 4, Dry = .4f, Bristle = 7 });
        paper.Stroke([(-400, 190, 12), (-60, 176, 14), (260, 214, 13), (470, 290, 10)], wet with { Seed = 3 });
        foreach (float x in (ReadOnlySpan<float>)[-260, 20, 270]) paper.Stroke([(x, 120, 11), (x - 6, 250, 12)], wet with { Seed = x });
        Blade(paper, 700, 150, 220, 13);
        Blade(paper, 740, 80, 260, 10);
        return paper;
    }

    static PropCanvas Stumps()
    {
        var paper = Paper();
        foreach (var (x, height, half) in (ReadOnlySpan<(float, float, float)>)[(-30, 400, 66), (190, 210, 46), (345, 96, 26)])
        {
            for (float y = -50; y < height - half;)
            {
                float end = Math.Min(y + 2.4f * half, height - half);
                paper.Stroke([(x, y, half), (x, (y + end) / 2, half * .92f), (x, end - 10, half)],
                    broad with { FlatStart = true, FlatEnd = true, Seed = x + y });
                y = end;
            }
            float cut = height - half;
            paper.Fill([(x - half, cut - 12), (x - half, cut + half * .4f), (x + half * .9f, height + half), (x + half, cut - 12)], broad);
        }
        foreach (var (toX, toY, half) in (ReadOnlySpan<(float, float, float)>)[(900, 30, 24), (800, 150, 21), (620, -20, 22), (660, 250, 15)])
            paper.Stroke([(470, 190, 3), (float.Lerp(470, toX, .4f), float.Lerp(196, toY, .3f), half), (toX, toY, 1)],
                wet with { Dry = .6f, Seed = toX });
        paper.Stroke([(210, 130, 7), (340, 190, 6), (480, 190, 5)], wet);
        return paper;
    }

    static PropCanvas Pine()
    {
        var paper = Paper();
        paper.Stroke([(-440, -40, 66), (-200, 130, 54), (60, 140, 40), (240, 210, 26), (480, 150, 17), (690, 170, 9), (800, 130, 2)],
            gnarled);
        paper.Stroke([(100, 150, 22), (200, 60, 15), (330, 30, 8)], wet with { Wobble = .2f });
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
            [(-160, 210, 1.25f), (50, 260, 1.3f), (250, 236, 1.1f), (470, 176, .9f), (330, 40, .8f), (690, 176, .7f), (850, 110, .5f)])
            for (int i = 0; i <= 14; i++)
            {
                float turn = MathF.PI * (.04f + .92f * i / 14), far = (150 + 26 * MathF.Sin(i * 2.7f + x)) * size;
                paper.Stroke([(x, y, 5 * size), (x + MathF.Cos(turn) * far * .5f, y + MathF.Sin(turn) * far * .5f, 5.5f * size),
                    (x + MathF.Cos(turn) * far, y + MathF.Sin(turn) * far * .8f, 1)], wet with { Seed = i, Dry = .2f });
            }
        return paper;
    }

    static PropCanvas Roots()
    {
        var paper = Paper();
        paper.Stroke([(-420, -60, 70), (-270, 260, 74), (-40, 390, 62), (190, 290, 44), (350, 110, 34), (480, -60, 26)], gnarled with { Ink = 4 });
        paper.Stroke([(-160, -60, 40), (-70, 110, 34), (90, 180, 30), (200, 80, 24), (240, -60, 20)], gnarled with { Seed = 2 });
        paper.Stroke([(230, 260, 26), (420, 220, 25), (590, 110, 19), (690, -60, 12)], gnarled with { Seed = 3 });
        paper.Stroke([(560, 120, 13), (700, 130, 12), (830, 70, 9), (900, -40, 4)], gnarled with { Seed = 4 });
        paper.Stroke([(20, 400, 18), (90, 450, 12), (180, 440, 2)], gnarled with { Seed = 5 });
        return paper;
    }

    static PropCanvas Rocks()
    {
        var paper = Paper();
        paper.Fill([(-430, -60), (-380, 90), (-300, 130), (-270, 280), (-180, 330), (-120, 430), (10, 450), (70, 390), (150, 370), (180, 260),
            (250, 220), (270, 120), (350, 60), (370, -60)], broad);
        paper.Fill([(440, -60), (470, 60), (530, 120), (620, 130), (650, 80), (720, 60), (750, -60)], broad with { Seed = 2 });
        paper.Fill([(860, -60), (880, 10), (930, 34), (980, 0), (1000, -60)], broad with { Seed = 3 });
        Blade(paper, 350, 250, 230, 13);
        Blade(paper, 380, 170, 330, 11);
        return paper;
    }

    /// Seen from the height from which whoever looks sees all this.
    static PropCanvas Eaves()
    {
        var paper = Paper();
        for (int i = 0; i < 11; i++) // tiles run down from the ridge
        {
            float x = -250 + i * 108, y = 376 - i * 33 + i * i * .6f;
            paper.Stroke([(x, y - 30, 34), (x - 20, y * .5f - 10, 50), (x - 44, -60, 54)],
                broad with { Seed = i });
        }
        paper.Stroke([(-470, -60, 60), (-360, 160, 60), (-240, 330, 50)], wet with { Seed = 12 });
        paper.Stroke([(-320, 490, 2), (-290, 410, 26), (-200, 370, 42), (200, 226, 38), (560, 122, 31), (860, 76, 24), (1040, 96, 13),
            (1130, 170, 1)], black);
        return paper;
    }

    /// Of a cart that got no further.
    static PropCanvas Wheel()
    {
        var paper = Paper();
        const float x = 120, y = -70, across = 470, up = 430;
        Ring(paper, x, y, across, up, 0, 32);
        foreach (float turn in (ReadOnlySpan<float>)[2.75f, 2.2f, 1.65f, 1.1f, .5f])
            paper.Stroke([(x, y, 20), (x + MathF.Cos(turn) * across * .5f, y + MathF.Sin(turn) * up * .5f, 14),
                (x + MathF.Cos(turn) * across * .95f, y + MathF.Sin(turn) * up * .95f, 19)], wet with { Seed = turn });
        paper.Stroke([(x - 10, y, 90), (x + 10, y + 10, 90)], wet);
        paper.Stroke([(620, -50, 24), (800, 10, 20), (960, 60, 12)], wet with { Dry = .8f, Seed = 9 });
        return paper;
    }

    /// It has rolled here from its stick, and its paper is gone.
    static PropCanvas Lantern()
    {
        var paper = Paper();
        var lantern = new Aslant(paper, new(-200, 150), 80);
        foreach (float bulge in (ReadOnlySpan<float>)[-240, -160, -60, 60, 160, 240])
            lantern.Stroke([(bulge * .34f, 0, 14), (bulge * .9f, 130, 17), (bulge, 270, 19), (bulge * .9f, 410, 17), (bulge * .34f, 540, 14)],
                wet with { Dry = .4f, Seed = bulge });
        lantern.Stroke([(-100, -6, 26), (100, -6, 26)], black);
        lantern.Stroke([(-104, 546, 28), (104, 546, 28)], black);
        paper.Stroke([(300, -60, 19), (620, 60, 18), (1010, 190, 15)], wet with { Dry = .6f, Bristle = 7 });
        paper.Stroke([(1000, 190, 5), (990, 120, 4), (1010, 60, 4)], wet with { Dry = 0 });
        return paper;
    }

    static PropCanvas Tombs()
    {
        var paper = Paper();
        foreach (var (x, lean, half, height) in (ReadOnlySpan<(float, float, float, float)>)
            [(50, -7, 140, 470), (400, 13, 80, 290), (620, -16, 44, 150)])
        {
            var stone = new Aslant(paper, new(x, -60), lean);
            stone.Stroke([(0, 0, half), (0, height - half * .3f, half * .94f)],
                broad with { FlatStart = true, FlatEnd = true, Dry = .55f, Seed = x });
            float eaves = height - half * .3f;
            stone.Stroke([(-half * 1.15f, eaves, half * .12f), (0, height, half * .36f), (half * 1.15f, eaves, half * .12f)], black);
        }
        Blade(paper, 230, 220, 170, 13);
        Blade(paper, 740, 120, 230, 10);
        return paper;
    }

    static PropCanvas Bones()
    {
        var paper = Paper();
        foreach (var (x, height, half) in (ReadOnlySpan<(float, float, float)>)
            [(-330, 420, 30), (-160, 460, 33), (20, 420, 31), (190, 330, 27), (350, 230, 22), (490, 140, 16)])
            paper.Stroke([(x, -60, half), (x - 50, height * .5f, half), (x + 20, height * .92f, half * .95f), (x + 130, height, half * .8f),
                (x + 230, height * .86f, half * .5f), (x + 260, height * .8f, 4)], wet with { Dry = .55f, Seed = x });
        paper.Stroke([(-480, 20, 40), (0, 10, 44), (480, -14, 30), (860, -40, 16)], gnarled);
        return paper;
    }

    static PropCanvas Chains()
    {
        var paper = Paper();
        (float X, float Y, float Turn)[] links = [(-330, 410, -24), (-150, 330, -26), (25, 240, -28), (195, 155, -24), (370, 90, -16),
            (555, 48, -10), (740, 20, -6)];
        for (int i = 0; i < links.Length; i++)
        {
            var (x, y, turn) = links[i];
            float size = 1.15f - .06f * i;
            var link = new Aslant(paper, new(x, y), 90 - turn, size);
            if (i % 2 == 0) link.Stroke([(0, -112, 20), (0, 0, 24), (0, 112, 20)], black);
            else
                link.Stroke([(0, -120, 22), (-58, -76, 22), (-62, 0, 20), (-58, 76, 22), (0, 120, 22), (58, 76, 22), (62, 0, 20), (58, -76, 22),
                    (0, -120, 22)], wet with { Dry = .3f, Seed = i });
        }
        return paper;
    }

    static PropCanvas Hilts()
    {
        var paper = Paper();
        Hilt(paper, 190, -70, -15, 1.35f);
        Hilt(paper, 540, -110, 20, .85f);
        paper.Stroke([(860, -50, 26), (890, 20, 26), (910, 80, 3)], wet with { FlatStart = true, Dry = .3f, Seed = 5 }); // only a point is left
        return paper;
    }

    static void Hilt(PropCanvas paper, float x, float y, float lean, float size)
    {
        var sword = new Aslant(paper, new(x, y), lean, size);
        sword.Stroke([(0, -60, 54), (0, 170, 54)], broad with { FlatEnd = true, Seed = x });
        sword.Stroke([(-130, 150, 4), (-80, 182, 18), (0, 186, 24), (80, 182, 18), (130, 150, 4)], black);
        sword.Stroke([(0, 190, 19), (0, 270, 22), (0, 350, 18)], black);
        sword.Stroke([(-8, 362, 34), (8, 362, 34)], black);
        sword.Stroke([(10, 360, 6), (90, 350, 15), (130, 260, 20), (210, 230, 14), (260, 160, 1)], wet with { Dry = .8f, Bristle = 6, Seed = x });
    }

    /// Of two armies.
    static PropCanvas Halberds()
    {
        var paper = Paper();
        var halberd = new Aslant(paper, new(760, -160), -56, 1.25f);
        halberd.Stroke([(0, 0, 15), (4, 300, 15), (0, 460, 15)], wet with { Dry = .2f });
        halberd.Stroke([(0, 460, 30), (0, 540, 34), (4, 700, 1)], black);
        halberd.Stroke([(110, 330, 3), (130, 430, 34), (112, 520, 36), (60, 620, 3)], black with { Seed = 2 });
        halberd.Stroke([(0, 450, 14), (110, 450, 14)], wet);
        halberd.Stroke([(-4, 430, 14), (-60, 340, 28), (-40, 230, 24), (-90, 130, 14), (-80, 60, 1)], wet with { Dry = .8f, Seed = 8 });
        return paper;
    }

    static PropCanvas Anvil()
    {
        var paper = Paper();
        paper.Stroke([(-330, 330, 62), (0, 322, 62), (170, 330, 52), (330, 356, 24), (420, 376, 3)],
            wet with { Ink = 4, FlatStart = true, Dry = .3f, Bristle = 7 });
        paper.Stroke([(-90, 290, 150), (-90, 130, 96), (-90, -60, 190)],
            broad with { FlatStart = true, FlatEnd = true, Seed = 2 });
        var hammer = new Aslant(paper, new(800, -60), -48);
        hammer.Stroke([(0, 0, 14), (0, 330, 15)], wet with { Dry = .2f });
        hammer.Stroke([(-90, 340, 44), (80, 340, 44)], wet with { Ink = 4, FlatStart = true, FlatEnd = true, Dry = .2f });
        return paper;
    }

    /// What a fire has left of a house.
    static PropCanvas Beams()
    {
        var paper = Paper();
        var coal = gnarled with { Dry = .85f };
        paper.Stroke([(-440, 470, 40), (-100, 300, 50), (280, 90, 46), (600, -70, 40)], coal with { DryStart = .8f, Dry = .2f });
        paper.Stroke([(-260, -60, 50), (-80, 200, 48), (90, 440, 36)], coal with { Seed = 2 });
        paper.Stroke([(380, -60, 26), (520, 100, 24), (610, 220, 14)], coal with { Seed = 3 });
        paper.Stroke([(700, -60, 16), (860, 10, 14), (960, 40, 9)], coal with { Seed = 4 });
        return paper;
    }

    /// Round a terrace; it has given way.
    static PropCanvas Rail()
    {
        var paper = Paper();
        paper.Stroke([(-480, 400, 24), (0, 310, 24), (420, 190, 20), (900, 10, 12)], wet with { Bristle = 6, Dry = .4f });
        paper.Stroke([(-480, 220, 18), (0, 160, 18), (400, 70, 15), (700, -30, 10)], wet with { Seed = 2 });
        foreach (var (x, height, lean) in (ReadOnlySpan<(float, float, float)>)[(-260, 420, 0), (60, 360, 3), (370, 260, 8), (640, 160, 14)])
        {
            var post = new Aslant(paper, new(x, -60), lean, .45f + height / 700);
            post.Stroke([(0, 0, 38), (0, height * .92f, 34)], broad with { FlatEnd = true, Seed = x });
            post.Stroke([(-40, height * .92f + 16, 12), (40, height * .92f + 16, 12)], black);
            post.Stroke([(0, height * .92f + 50, 34), (0, height * .92f + 76, 26), (0, height * .92f + 112, 2)], black); // a bud
        }
        return paper;
    }

    /// In three bands.
    static PropCanvas Bell()
    {
        var paper = Paper();
        var bell = new Aslant(paper, new(40, -160), -17);
        bell.Fill([(-268, 400), (-250, 450), (-200, 510), (-110, 548), (0, 560), (110, 548), (200, 510), (250, 450), (268, 400)], broad);
        bell.Fill([(-312, 180), (-296, 300), (-272, 384), (272, 384), (296, 300), (312, 180)], broad with { Seed = 2 });
        bell.Fill([(-380, -60), (-340, 60), (-316, 164), (316, 164), (340, 60), (380, -60)], broad with { Seed = 3 });
        bell.Stroke([(-80, 550, 26), (-80, 610, 28), (0, 672, 30), (80, 610, 28), (80, 550, 26)], black);
        Blade(paper, 560, 170, 260, 13);
        Blade(paper, 600, 90, 330, 10);
        return paper;
    }

    /// Incense has burnt in it before every fight.
    static PropCanvas Cauldron()
    {
        var paper = Paper();
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            paper.Stroke([(60 + side * 190, 300, 24), (60 + side * 240, 420, 27), (60 + side * 320, 440, 27), (60 + side * 310, 310, 24)],
                black with { Seed = side });
        paper.Stroke([(60, 262, 240), (60, 130, 330), (60, 40, 330), (60, -60, 240)], broad with { FlatStart = true, FlatEnd = true });
        paper.Stroke([(-330, 290, 32), (450, 290, 32)], black);
        foreach (var (x, lean) in (ReadOnlySpan<(float, float)>)[(620, 12), (670, 30), (720, 66)])
            paper.Stroke([(x, -50, 7), (x + lean, 130 - lean, 6)], wet with { Dry = 0 });
        paper.Stroke([(540, -40, 34), (680, -12, 40), (840, -40, 24)], wet with { Dry = .7f, Bristle = 8 });
        return paper;
    }

    /// Rings that once turned with the stars.
    static PropCanvas Rings()
    {
        var paper = Paper();
        Ring(paper, 60, -40, 500, 430, 0, 30);
        Ring(paper, 60, -40, 170, 470, -.5f, 24);
        paper.Stroke([(-420, 330, 14), (60, -40, 17), (300, -220, 14)], wet);
        Ring(paper, 760, -30, 150, 140, 0, 15);
        return paper;
    }

    static void Ring(PropCanvas paper, float x, float y, float across, float up, float lean, float half)
    {
        var ring = new Dab[17];
        for (int i = 0; i < ring.Length; i++)
        {
            float turn = MathF.PI * (1.1f - 1.2f * i / (ring.Length - 1)), high = MathF.Sin(turn) * up;
            ring[i] = (x + MathF.Cos(turn) * across + lean * high, y + high, half * (1 + .25f * MathF.Sin(i * .7f)));
        }
        paper.Stroke(ring, wet with { Ink = 4, Bristle = 6, Dry = .6f, Seed = across });
    }
}

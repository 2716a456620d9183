/*
 * Paints the props of the underworld, from lilies and offerings to lanterns, columns, tablets and
 * a ferry. All pairs each name with a method that builds and returns a new PropCanvas, so the
 * pictures share nothing but brushes and the tables of strokes for written words. In each, x runs
 * from the middle, y points up from the foot, and a dab's third number is the reach of the brush
 * to either side. Later strokes lie over earlier ones, and many methods rely on this to hide the
 * ends of what stands behind. Words are kept as points around their own centre and are scaled and
 * moved when they are written.
 */
namespace Vorlane.Painter;

/// What grows on the way of the dead, what carries them, and what their palace is furnished with.
static class Underworld
{
    /// <summary>
    /// Wood and Paper cover what is under them and end flat, as boards and sheets do. Whatever
    /// shows on them has to be painted afterwards.
    /// </summary>
    static readonly Brush Wood = new() { Ink = 1.5f, Cover = 1, Rim = .6f, Soft = .03f, Wobble = .03f,
        FlatStart = true, FlatEnd = true, Bristle = 9 };
    static readonly Brush Paper = new() { Ink = .07f, Cover = 1, Contour = 1.3f, Soft = .03f, Wobble = .03f, FlatStart = true, FlatEnd = true };
    static readonly Brush Line = new() { Ink = 1.6f, Dry = .2f, Wobble = .2f };
    static readonly Brush Red = new() { Ink = 1.4f, Pigment = "red", Cover = 1, Wobble = .06f, Soft = .05f };

    /// <summary>
    /// Each read builds the list anew. The painting methods are passed on, not called here; lambdas
    /// stand where a method needs arguments. The two columns share their second and third words and
    /// differ in the first and the last.
    /// </summary>
    public static IEnumerable<Painting> All =>
    [
        new("lily-1", static () => Lilies(1)), new("lily-2", static () => Lilies(2)), new("lily-3", static () => Lilies(3)),
        new("offering-1", Incense), new("offering-2", Candles), new("offering-3", PaperMoney),
        new("ferry", Ferry),
        new("white-lantern", WhiteLantern), new("white-lantern-2", RoundLantern), new("white-lantern-3", TornLantern),
        new("lacquer-column", static () => LacquerColumn(Born, Not, UpTo, Others)),
        new("lacquer-column-2", static () => LacquerColumn(Dead, Not, UpTo, Oneself)),
        new("soul-tablets", SoulTablets),
    ];

    /// <summary>
    /// The bowl is filled last and covers y -6 to 28, so it hides the lower ends of the sticks,
    /// which start at 24. The smoke begins above the tips, which end at 93.
    /// </summary>
    static PropCanvas Incense()
    {
        var paper = new PropCanvas(130, 160, 20, 90);
        foreach (float lean in (ReadOnlySpan<float>)[-13, 1, 15])
        {
            // A stick's foot is at only .4 of its lean, so the three stand close together in the
            // bowl and spread upwards: the left one goes from x -5.2 to -13.
            paper.Stroke([(lean * .4f, 24, 1.6f), (lean, 88, 1.4f)], Line with { Dry = 0, Seed = lean });
            paper.Stroke([(lean, 88, 2.6f), (lean, 93, 2.6f)], new() { Ink = 2, Pigment = "red" });
        }
        paper.Stroke([(1, 98, 1), (9, 118, 2.4f), (-4, 138, 2.6f), (6, 156, .6f)], new() { Ink = .3f, Soft = .6f });
        paper.Fill([(-34, 28), (34, 28), (24, -6), (-24, -6)], new() { Ink = 1.2f, Cover = 1, Contour = 1.4f, Lit = .5f });
        return paper;
    }

    /// <summary>
    /// The dish comes first, so that the candles stand in front of it.
    /// </summary>
    static PropCanvas Candles()
    {
        var paper = new PropCanvas(130, 90, 20, 90);
        paper.Stroke([(-44, -4, 5), (0, -7, 7), (44, -4, 5)], Line with { Ink = 1.4f });
        foreach (var (x, high) in (ReadOnlySpan<(float, float)>)[(-22, 48), (8, 30), (30, 17)])
        {
            paper.Stroke([(x, 0, 8), (x, high, 7)], new() { Ink = .04f, Cover = 1, Contour = 1.2f, FlatEnd = true, Seed = x });
            // The flame ends 27 above its candle, so the tallest one reaches 48 + 27 = 75 of the
            // 90 above the foot. A candle higher than 63 would burn out of the picture.
            paper.Stroke([(x, high + 5, 3), (x + 1, high + 14, 4), (x, high + 27, .6f)], new() { Ink = 1.7f, Pigment = "red", Soft = .5f });
        }
        return paper;
    }

    /// For the dead to spend; some of it has been burnt, and so has got there.
    static PropCanvas PaperMoney()
    {
        var paper = new PropCanvas(170, 60, 20, 90);
        // The ash lies under the pieces of money, which cover it and, where they meet, also those
        // painted before them.
        paper.Stroke([(-60, -4, 4), (-14, 6, 12), (30, 4, 10), (66, -4, 2)], new() { Ink = 1.3f, Dry = .4f, Bristle = 6 });
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-46, 4), (22, 10), (-12, 18), (54, 0)])
        {
            paper.Stroke([(x - 6, y, 8), (x + 6, y + 1, 8)], new() { Ink = .03f, Cover = 1, Contour = 1.1f, Seed = x });
            paper.Stroke([(x - 1, y, 2.4f), (x + 1, y, 2.4f)], Line with { Dry = 0 });
        }
        return paper;
    }

    /// Hangs on a cord as long as the hall is high. Its foot is where the paper ends.
    static PropCanvas WhiteLantern()
    {
        var paper = new PropCanvas(260, 1500, 130, 40);
        paper.Stroke([(0, 1490, 2.4f), (2, 800, 2), (0, 190, 2.4f)], Line with { Dry = 0 });
        paper.Stroke([(0, 8, 50), (0, 60, 74), (0, 120, 74), (0, 172, 50)], Paper);
        // Five ribs 29 apart, whose ends follow the belly of the paper: 54 to either side at the
        // bottom, then 62, 70, 62 and 54. Their middles hang 7 lower than their ends.
        for (int i = 0; i < 5; i++)
            paper.Stroke([(-70 + Math.Abs(i - 2) * 8, 32 + i * 29, 1), (0, 25 + i * 29, 1.8f), (70 - Math.Abs(i - 2) * 8, 32 + i * 29, 1)],
                Line with { Ink = .5f });
        paper.Stroke([(-34, 182, 7), (34, 182, 7)], Wood);
        paper.Stroke([(-34, 0, 7), (34, 0, 7)], Wood);
        // Written after the paper, which would cover it, and after the ribs, so that the word
        // stands over them.
        Offering(paper);
        // Three threads below the lantern. The middle one ends at y -118 and the outer ones at
        // -94, all within the 130 below the foot.
        for (int side = -1; side <= 1; side++)
            paper.Stroke([(side * 20, -6, 3), (side * 22, -60, 4), (side * 17, -118 + Math.Abs(side) * 24, 1)],
                Line with { Ink = .3f, Dry = .5f, Cover = .6f, Seed = side });
        return paper;
    }

    /// Nobody knew whom to write on it.
    static PropCanvas RoundLantern()
    {
        var paper = new PropCanvas(170, 1500, 60, 62);
        paper.Stroke([(0, 1490, 2.4f), (-2, 800, 2), (0, 140, 2.4f)], Line with { Dry = 0 });
        paper.Stroke([(0, 10, 34), (0, 40, 64), (0, 72, 72), (0, 104, 64), (0, 134, 34)], Paper);
        // The ribs run from top to bottom here. Each is 24 times its side at the ends and 56 times
        // at the middle, so the outer two bulge with the paper and the inner two are flatter.
        foreach (float side in (ReadOnlySpan<float>)[-1, -.4f, .4f, 1])
            paper.Stroke([(side * 24, 134, 1), (side * 56, 72, 1.8f), (side * 24, 10, 1)], Line with { Ink = .9f, Seed = side });
        // The wooden rims come after the paper and the cord, and so cover the lower end of the
        // cord at y 140.
        foreach (float y in (ReadOnlySpan<float>)[6, 138]) paper.Stroke([(-26, y, 6), (26, y, 6)], Wood);
        paper.Stroke([(0, -2, 5), (2, -16, 2), (-2, -34, 4), (1, -56, 1)], Line with { Ink = 1.2f, Dry = .4f });
        return paper;
    }

    /// Long and narrow. The rain has taken a corner of its paper, and the light with it.
    static PropCanvas TornLantern()
    {
        var paper = new PropCanvas(200, 1500, 130, 40);
        paper.Stroke([(0, 1490, 2.4f), (3, 800, 2), (0, 250, 2.4f)], Line with { Dry = 0 });
        paper.Stroke([(0, 8, 44), (0, 236, 44)], Paper);
        // The hole is dark ink over the lower right corner of the paper, so it must follow the
        // paper. The ribs come next and run on across it.
        paper.Stroke([(34, 12, 9), (30, 44, 12), (37, 70, 6), (42, 96, 1)],
            new() { Ink = 1.5f, InkEnd = 1.1f, Cover = 1, Wobble = .3f, FlatStart = true });
        paper.Row(7, [(-44, 20, 1.4f), (44, 20, 1.4f)], [(-44, 224, 1.4f), (44, 224, 1.4f)], Line with { Ink = .6f });
        foreach (float y in (ReadOnlySpan<float>)[2, 242]) paper.Stroke([(-50, y, 7), (50, y, 7)], Wood);
        paper.Stroke([(-16, -6, 3), (-20, -60, 4), (-10, -112, 1)], Line with { Ink = .3f, Dry = .5f, Cover = .6f });
        return paper;
    }

    /// 奠, which stands on lanterns for the dead.
    static void Offering(PropCanvas paper)
    {
        // Within this method the local Write hides the one of the class. Its points are those of
        // the canvas, not of a word's own box: the word takes up y 38 to 158, which suits the tall
        // paper of WhiteLantern but not the round one, whose paper ends at 134.
        void Write(params Dab[] stroke) => paper.Stroke(stroke, Line with { Ink = 1.8f, Dry = 0 });
        Write((-15, 158, 2), (-8, 147, 3));
        Write((15, 158, 3), (8, 147, 2));
        Write((-30, 140, 2.6f), (30, 142, 3));
        // The top and the right side of the box are one stroke with a corner in it, as a hand
        // writes them.
        Write((-22, 126, 2.4f), (22, 127, 2.4f), (21, 92, 2.4f));
        Write((-22, 126, 2.4f), (-21, 92, 2.4f));
        Write((-7, 140, 2), (-9, 112, 1.6f));
        Write((7, 140, 2), (8, 112, 1.6f));
        Write((-20, 94, 2.2f), (20, 94, 2.2f));
        Write((-36, 76, 3), (36, 79, 3.4f));
        Write((0, 88, 3), (-8, 62, 3), (-32, 38, 1));
        Write((3, 76, 2), (14, 54, 3.4f), (35, 38, 4.4f));
    }

    // 生不由人，死不由己: nobody chose to be born, nobody chooses to die. Each word in its strokes.
    static readonly (float X, float Y)[][] Born = [[(-12, 28), (-24, 6)], [(-17, 13), (20, 14)], [(0, 30), (0, -24)],
        [(-15, -5), (16, -4)], [(-26, -26), (27, -24)]];
    /// <summary>
    /// Like its neighbours, a list of strokes, each a list of points in the order the brush passes
    /// them. They lie within about 30 of the word's centre, with y up, and Write scales them.
    /// </summary>
    static readonly (float X, float Y)[][] Not = [[(-25, 25), (26, 27)], [(3, 24), (-7, 5), (-27, -13)], [(0, 9), (0, -30)], [(7, 7), (25, -9)]];
    static readonly (float X, float Y)[][] UpTo = [[(-20, 14), (-20, -27)], [(-20, 14), (20, 15)], [(20, 15), (20, -27)], [(0, 30), (0, -24)],
        [(-20, -6), (20, -6)], [(-20, -25), (20, -25)]];
    static readonly (float X, float Y)[][] Others = [[(1, 28), (-5, 2), (-27, -28)], [(0, 6), (10, -12), (28, -28)]];
    static readonly (float X, float Y)[][] Dead = [[(-26, 26), (27, 27)], [(-7, 26), (-13, 9), (-27, -7)], [(-13, 10), (1, 10)],
        [(1, 10), (-5, -11), (-23, -29)], [(-15, 0), (-7, -8)], [(23, 13), (8, 3)], [(8, 18), (8, -22)], [(8, -22), (17, -27), (27, -23)],
        [(27, -23), (27, -12)]];
    static readonly (float X, float Y)[][] Oneself = [[(-18, 24), (18, 25)], [(18, 25), (18, 3)], [(-18, 3), (18, 3)], [(-18, 3), (-18, -21)],
        [(-18, -21), (-8, -27), (22, -25)], [(22, -25), (25, -12)]];

    /// <summary>
    /// Moves one stroke to the word's centre at (x, y) and scales its points. A stroke needs at
    /// least one point, since the seed is taken from the first. The height is part of the seed, so
    /// a word written twice on one column would not come out the same.
    /// </summary>
    static void Write(PropCanvas paper, (float X, float Y)[] stroke, float x, float y, float size)
    {
        var line = new Dab[stroke.Length];
        // The brush thins by .6 from point to point: 4.4, 3.8, 3.2. The size does not scale it,
        // and a stroke of more than eight points would get a width below zero.
        for (int i = 0; i < stroke.Length; i++) line[i] = (x + stroke[i].X * size, y + stroke[i].Y * size, 4.4f - i * .6f);
        paper.Stroke(line, Line with { Ink = 2, Dry = 0, Seed = stroke[0].X + y });
    }

    /// Higher than anybody sees. On it hangs half of a saying; the other half hangs on the next one.
    static PropCanvas LacquerColumn(params (float X, float Y)[][][] words)
    {
        var paper = new PropCanvas(280, 1900, 30, 52);
        // The shaft goes up to 1960 on a canvas of 1900, so its end is cut off and the column
        // seems to go on. This is the lighter wood, which the next two strokes leave visible in
        // places.
        paper.Stroke([(0, 60, 62), (0, 1000, 56), (0, 1960, 56)], Wood with { Ink = .3f, Rim = 0, Contour = 1.2f });
        paper.Stroke([(-14, 60, 48), (-18, 1000, 38), (-12, 1960, 44)], Wood with { Ink = 1.9f, Rim = 0, Wobble = .06f, Bristle = 6 }); // wet lacquer
        // Pulled from the top down, unlike the two strokes before it, and without cover, so what
        // lies under it shows through. It darkens the right side, which the wet lacquer leaves
        // free.
        paper.Stroke([(22, 1960, 34), (16, 1000, 40), (22, 60, 34)],
            Wood with { Ink = 1.6f, Cover = 0, Rim = 0, DryStart = .45f, Dry = .75f, Bristle = 7 });
        // The two steps of the base come after the shaft and cover its foot, which begins at y 60,
        // up to about 84.
        paper.Stroke([(0, -14, 120), (0, 26, 112)], Wood with { Ink = .8f, Contour = 1 });
        paper.Stroke([(0, 26, 86), (0, 84, 74)], Wood with { Ink = .6f, Contour = 1 });
        // The red board for the saying, from y 470 to 1160. It covers the lacquer and has to be
        // there before the words.
        paper.Stroke([(0, 470, 44), (0, 1160, 44)], Red with { Ink = 1.25f, FlatStart = true, FlatEnd = true, Bristle = 8 });
        // The words stand one below the other, 170 apart: at 1070, 900, 730 and 560. Four fill the
        // board; a fifth would be at 390, below its end. At 1.3 a point 30 from the centre comes
        // to 39, within the board's 44.
        for (int i = 0; i < words.Length; i++)
            foreach (var stroke in words[i]) Write(paper, stroke, 0, 1070 - i * 170, 1.3f);
        return paper;
    }

    // The head of a tablet, as parts of half its width: from its left border to the right one.
    static readonly Vector2[] Whole = [new(-1, -.5f), new(-.1f, 0), new(.1f, 0), new(1, -.5f)];
    /// <summary>
    /// The break slopes from low on the left to full height on the right. At a half width of 54 and
    /// a height of 190 the left border ends at 190 - 81 = 109.
    /// </summary>
    static readonly Vector2[] Broken = [new(-1, -1.5f), new(-.3f, -1.1f), new(.1f, -.4f), new(1, 0)];

    // Names whose words are the same in a mirror, since tablets stand to both sides: 王, 大, 山, 田, 木.
    static readonly Vector2[][] King = [[new(-.8f, .8f), new(.8f, .9f)], [new(-.6f, .05f), new(.6f, .1f)], [new(0, .8f), new(0, -.8f)],
        [new(-1, -.85f), new(1, -.8f)]];
    /// <summary>
    /// The points of these words run from about -1 to 1 around the centre, unlike those of the
    /// columns, and PaintTablet scales them by the width of the tablet.
    /// </summary>
    static readonly Vector2[][] Great = [[new(-.9f, .3f), new(.9f, .36f)], [new(0, 1), new(-.1f, .1f), new(-.9f, -.9f)],
        [new(0, .2f), new(.9f, -.9f)]];
    static readonly Vector2[][] Hill = [[new(0, .9f), new(0, -.7f)], [new(-.8f, .2f), new(-.8f, -.7f), new(.8f, -.7f)],
        [new(.8f, .2f), new(.8f, -.8f)]];
    static readonly Vector2[][] Field = [[new(-.8f, .8f), new(-.8f, -.8f)], [new(-.8f, .8f), new(.8f, .8f)], [new(.8f, .8f), new(.8f, -.8f)],
        [new(0, .8f), new(0, -.8f)], [new(-.8f, 0), new(.8f, 0)], [new(-.8f, -.8f), new(.8f, -.8f)]];
    static readonly Vector2[][] Tree = [[new(-.9f, .4f), new(.9f, .46f)], [new(0, 1), new(0, -1)], [new(0, .4f), new(-.9f, -.6f)],
        [new(0, .4f), new(.9f, -.6f)]];

    /// Each is one pull of a flat brush. One leans on its neighbour, and one has broken.
    static PropCanvas SoulTablets()
    {
        var paper = new PropCanvas(900, 560, 20, 44);
        // The numbers are the place of the foot, the height, half the width and the lean; then
        // come the head and the words from top to bottom. This tablet is 530 high and 148 wide.
        // The order of the calls is the order of depth, since a later slab covers an earlier one
        // where they meet.
        PaintTablet(paper, -196, 530, 74, 1, Whole, King, Great, Hill);
        PaintTablet(paper, 388, 320, 48, 3, Whole, Tree);
        PaintTablet(paper, -352, 340, 60, -2, Whole, Field, Tree);
        PaintTablet(paper, -12, 420, 66, -1, Whole, Field, Hill);
        PaintTablet(paper, 254, 450, 58, 11, Whole, King, Tree);
        // No words are given for the broken one, so the loop over the name does nothing.
        PaintTablet(paper, 122, 190, 54, 2, Broken);
        // Painted last, so that it lies over the feet of all the tablets, which start at y 10.
        paper.Sweep([(-430, 16, 14), (-200, 8, 26), (100, 6, 28), (430, 14, 8)], new(1, .5f, Falls: false, Ink: 1.6f)); // what they stand on
        return paper;
    }

    /// <summary>
    /// Everything on a tablet is drawn through one Aslant, so slab, shine and name lean together
    /// about the foot. Inside it x runs from the middle of the tablet and y from its foot.
    /// </summary>
    static void PaintTablet(PropCanvas paper, float x, float high, float half, float lean, Vector2[] head, params ReadOnlySpan<Vector2[][]> name)
    {
        var slab = new Aslant(paper, new(x, 10), lean);
        // The outline goes from the left foot over the corners of the head to the right foot, so a
        // head has to list its corners from left to right. Their y is added to the height: with
        // Whole, 530 and 74, the left border ends at 493 and the top is at 530.
        slab.Fill([(-half, 0), .. head.Select(corner => (corner.X * half, high + corner.Y * half)), (half, 0)],
            new() { Ink = .3f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .04f, Bristle = 6, Seed = x }, Vector2.UnitY);
        slab.Sweep([(-half * .16f, high + 20, half * 1.1f), (-half * .2f, high * .5f, half), (-half * .16f, 0, half)],
            new(1.2f, .5f, .25f, x, Ink: 1.5f));
        // Both the size of the words and the place of the first follow from half the width. For 74
        // and a height of 530, a word reaches 34 from its centre, and the first centre is at about
        // 434.
        float size = .46f * half, y = high - 1.3f * half;
        foreach (var word in name)
        {
            // The points are put into a list at once, so each stroke is made with the y of its own
            // word before that is lowered below. The pale ink needs its cover to show on the dark
            // slab.
            foreach (var stroke in word)
                slab.Stroke([.. stroke.Select(point => (-.1f * half + size * point.X, y + size * point.Y, 4.5f))],
                    new() { Ink = .3f, Cover = .8f, Rim = 0, Dry = .3f, Bristle = 2, Seed = y });
            // A word is 2 sizes high, so a step of 2.7 leaves .7 between two words. On the widest
            // tablet the centres are at about 434, 342 and 250.
            y -= 2.7f * size;
        }
    }

    /// They bloom without a leaf: thin petals that roll back, and threads that reach far beyond them.
    static PropCanvas Lilies(int seed)
    {
        // The numbers are drawn in turn, so one more Range, or two in another order, changes
        // everything that is drawn after it in the bed.
        var dice = new Dice((uint)seed * 97);
        var paper = new PropCanvas(300, 240);
        paper.Canvas.Red = new(.72f, .47f, .42f); // of dust: swords and threats before them keep their colours for themselves
        // Three, four or five flowers for the seeds 1, 2 and 3.
        for (int i = 0; i < 2 + seed; i++)
        {
            float foot = dice.Range(-70f, 70), height = dice.Range(90f, 175), x = foot + dice.Range(-22f, 22);
            // Halfway up, the stem has gone only .3 of the way to its side, so it rises steeply
            // and bends near the flower. It starts at -8, below the ground.
            paper.Stroke([(foot, -8, 2.6f), (foot + (x - foot) * .3f, height * .5f, 2.2f), (x, height, 2)],
                Line with { Ink = .7f, Seed = i });
            for (int petal = 0; petal < 7; petal++)
            {
                // Seven petals spread over the upper half, from 7.2 to 172.8 degrees in steps of
                // 27.6, so none lies quite flat. The 6f matters: whole numbers would give 0 for
                // all but the last.
                float angle = MathF.PI * (.04f + petal / 6f * .92f), length = dice.Range(26f, 38);
                var (across, up) = (MathF.Cos(angle), MathF.Sin(angle));
                // The thread ends at twice the length to the side and 1.3 times upwards plus 16.
                // It comes before its petal, which covers its beginning.
                paper.Stroke([(x, height, .8f), (x + across * length * .9f, height + up * length * .9f, .9f),
                    (x + across * length * 2, height + up * length * 1.3f + 16, .7f)], Red with { Ink = 1.1f, Cover = 0, Seed = petal });
                // Goes out to the full length, then sinks again while it still moves outwards,
                // which rolls the petal back. The petal that points straight up rises to 30 for a
                // length of 30, then falls back over itself to .2 * 30 - 6 = 0.
                paper.Stroke([(x, height, 1.6f), (x + across * length * .7f, height + up * length, 2.6f),
                    (x + across * length * 1.35f, height + up * length * .75f, 2),
                        (x + across * length * 1.15f, height + up * length * .2f - 6, .6f)],
                    Red with { Ink = dice.Range(1.2f, 1.8f), Dry = .2f, Seed = petal + i });
            }
        }
        return paper;
    }

    /// A long boat with a lantern at its bow. Whoever sculls it stays unseen. Its foot is the deck.
    static PropCanvas Ferry()
    {
        var paper = new PropCanvas(1500, 560, 170, 50);
        // The pole of the lantern, which curls over to (470, 440), where the cord begins. Its foot
        // at y 0 is covered by the hull, so pole and lantern come first.
        paper.Stroke([(560, 0, 6), (600, 240, 5), (590, 430, 4), (520, 470, 3), (470, 440, 2)],
            Wood with { Ink = 1.7f, FlatStart = false, FlatEnd = false });
        paper.Stroke([(470, 440, 1.6f), (470, 405, 1.6f)], Line);
        paper.Stroke([(470, 400, 18), (470, 372, 27), (470, 334, 27), (470, 306, 18)], Paper with { Ink = .12f });
        for (int i = 0; i < 3; i++)
            paper.Stroke([(446, 330 + i * 22, 1), (470, 326 + i * 22, 1.8f), (494, 330 + i * 22, 1)], Line with { Ink = .6f });
        paper.Stroke([(454, 402, 4), (486, 402, 4)], Wood);
        paper.Stroke([(470, 304, 2), (472, 262, 2)], Red);
        // The hull is one pull of a wide brush from tip to tip, thin at the raised ends and 60 in
        // the middle, where it also lies lowest. The deck is filled over it.
        paper.Stroke([(-720, 96, 10), (-620, 18, 34), (-380, -34, 52), (0, -48, 60), (380, -34, 52), (620, 18, 34), (720, 104, 9)],
            Wood with { Ink = 1.35f, FlatStart = false, FlatEnd = false, Contour = -.7f, Bristle = 13 });
        paper.Lift([(-640, 26, 1), (-300, -24, 3), (0, -36, 3.4f), (300, -24, 3), (640, 30, 1)], .5f);
        paper.Lift([(-560, -14, 1), (-260, -58, 2.4f), (0, -68, 3), (260, -58, 2.4f), (560, -14, 1)], .5f);
        paper.Fill([(-610, 24), (610, 24), (520, -12), (0, -30), (-520, -12)], Paper with { Ink = .16f }); // its deck, seen from above
        // Nine planks from -480 to 480. Their near ends follow the curve of the deck: y -20 in the
        // middle and -10.4 at the outer two, which also lean slightly inwards.
        for (float x = -480; x < 500; x += 120)
            paper.Stroke([(x, 22, 1.6f), (x * .97f, -20 + Math.Abs(x) * .02f, 2.4f)], Line with { Ink = 1.6f, Seed = x });
        // The near edge of the boat takes the lower corners of the deck, so the two have to be
        // changed together. It comes after the planks and covers their ends.
        paper.Stroke([(-640, 30, 3), (-520, -12, 7), (0, -30, 9), (520, -12, 7), (640, 30, 3)], Line with { Ink = 4, Cover = 1 });
        paper.Stroke([(-700, 88, 6), (-682, 74, 8)], Red);
        paper.Stroke([(700, 94, 6), (682, 78, 8)], Red);
        return paper;
    }
}

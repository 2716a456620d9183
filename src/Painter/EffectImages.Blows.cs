namespace Vorlane.Painter;

// The part of EffectImages that paints attacks: their telegraphs, their hits, and the marks that hits leave.
static partial class EffectImages
{
    /// <summary>
    /// A gleam on a blade: two quick strokes that cross, and bare paper where they meet. It is jade on the hero's blades and red on
    /// those raised against her.
    /// </summary>
    static WorldCanvas Glint(string pigment)
    {
        var paper = SignPaper(100, 100, 64);
        var flick = new Brush { Ink = 2.2f, Pigment = pigment, Cover = .01f, Soft = .1f, Wobble = .3f, Dry = .9f, Bristle = 3 };
        foreach (var (x, y, width) in ((float, float, float)[])[(14, 95, 7), (62, -12, 5.5f)])
            foreach (int side in new[] { -1, 1 })
                paper.Stroke([(-x * .1f * side, -y * .1f * side, width), (x * .4f * side, y * .4f * side, width * .6f), (x * side, y * side, .4f)],
                    flick with { Seed = x + side });
        paper.Lift([(-3, -2, 7), (3, 3, 6)], .2f);
        return paper;
    }

    /// <summary>Marks where something will hit the ground or break out of it: thorns on both sides of the place.</summary>
    static WorldCanvas FallMark()
    {
        var paper = SignPaper(230, 164, root: 40);
        foreach (var (foot, size) in new[] { (-160, 1.3f), (168, 1) })
            Thorn(paper, foot, -MathF.Sign(foot) * size * .62f, size, -20);
        return paper;
    }

    /// <summary>
    /// A thorn that breaks out of the ground and leans to the right, the direction of the attack. The first variant rears up, the
    /// second one lunges.
    /// </summary>
    static WorldCanvas Thorn(int seed)
    {
        var paper = SignPaper(146, 165, 72, 46);
        if (seed == 1) Thorn(paper, 0, 1.3f, 1.3f, -8);
        else Thorn(paper, -6, 1.12f, 1.12f, 30);
        return paper;
    }

    /// <summary>
    /// Paints a thorn: one red stroke, flung up out of the ground to a point, with black behind it that parts into hairs, and spurts of
    /// ink at its foot. <paramref name="wide"/> scales its width; if it is negative, the thorn leans to the left.
    /// </summary>
    static void Thorn(WorldCanvas paper, float x, float wide, float size, float lean)
    {
        var black = Full with { Pigment = "ink", Cover = 1, Seed = lean };
        Horn(0, 7, Border with { Wobble = .06f });
        Horn(-7, 1.5f, black with { Dry = 1.1f, DryStart = .3f });
        Horn(4, -4, Full with { Cover = 1, Wobble = .08f, Dry = .25f, DryStart = .7f });
        foreach (var spurt in new Dab[][] { [(30, -8, 9), (-30, -10, 9), (-74, -6, 4), (-116, -12, .3f)],
            [(-20, -10, 7), (30, -10, 7), (58, -7, 2.6f), (78, -11, .3f)], [(-30, -6, 7), (-58, 4, 3.4f), (-84, 20, .3f)],
            [(-92, 12, 1), (-98, 15, 3)], [(48, 6, .8f), (52, 9, 2.2f)] })
            paper.Stroke([.. spurt.Select(dab => At(dab.X, dab.Y, dab.Half))], black with { Wobble = .2f });

        void Horn(float ahead, float grow, Brush brush) =>
            paper.Stroke([At(-14 + ahead, -10, 22 + grow), At(-10 + ahead, 22, 21 + grow), At(6 + ahead, 60, 15 + grow),
                At(38 + ahead * .7f, 94, 7 + grow * .8f), At(94, 122, .3f + Math.Max(grow, 0) * .15f)], brush with { Seed = lean, FlatStart = true });

        Dab At(float along, float up, float half) => (x + (along + lean * up / 100) * wide, up * size, half * MathF.Abs(wide));
    }

    /// <summary>A fleck that a blade throws off to the right, with a dry tail.</summary>
    static WorldCanvas Spark(string pigment)
    {
        var paper = SignPaper(50, 9, 96);
        paper.Stroke([(44, 0, 2.4f), (34, .4f, 5.6f), (14, 0, 4.4f), (-14, -.6f, 2.4f), (-47, .8f, .3f)],
            new Brush { Ink = 2.2f, Pigment = pigment, Cover = .01f, Dry = 1.1f, DryStart = .05f, Bristle = 3, Soft = .08f, Wobble = .4f, Seed = 5 });
        return paper;
    }

    /// <summary>
    /// A clot of ink that flies to the right, with a long, torn tail. An ember burns in its lower half and bleeds back into the tail.
    /// <paramref name="glow"/> is half the ember's width.
    /// </summary>
    static WorldCanvas Bullet(float glow)
    {
        var paper = SignPaper(128, 42, 86, middle: -74);
        var clot = new Brush { Ink = 2.8f, Cover = .01f, Rim = 0, Soft = .06f, Wobble = .3f, Bristle = 3 };
        foreach (var (y, thick, end) in new[] { (19f, 7f, 96f), (9f, 11f, 196f), (-3f, 10f, 140f), (-13f, 9f, 176f), (-23f, 5f, 70f) })
            paper.Stroke([(14, y * .8f, thick), (-24, y, thick * .9f), (-end * .6f, y * .8f, thick * .5f), (-end, y * .5f, .4f)],
                clot with { Dry = 1, DryStart = .05f, Seed = end });
        foreach (var spike in new Dab[][] { [(14, 14, 12), (34, 26, 4), (44, 33, .4f)], [(18, -10, 12), (38, -18, 5), (49, -21, .4f)],
            [(4, -18, 10), (12, -32, 4), (14, -39, .4f)], [(20, 4, 14), (42, 6, 5), (50, 5, .4f)] })
            paper.Stroke(spike, clot with { Seed = spike[0].Y });
        paper.Stroke([(30, 20, 3), (10, 25, 8), (-14, 22, 7), (-60, 15, 1)], Damp with { DryStart = .2f, Dry = .8f }); // shows on dark ground
        paper.Stroke([(-8, -1, 22), (10, 0, 27), (20, 0, 24)], clot with { Cover = 1, Seed = 7 });
        var ember = new Brush { Ink = 2.4f, Pigment = "red", Cover = 1, Soft = .08f, Wobble = .3f, Bristle = 3 };
        foreach (var (y, thick, end) in new[] { (4f, .34f, 60f), (-8f, .5f, 104f), (-16f, .26f, 44f) })
            paper.Stroke([(14, -6, glow * thick), (-12, y, glow * thick), (-end, y, .4f)], ember with { Dry = .9f, Seed = end });
        paper.Stroke([(8, -6, glow * .85f), (16, -5, glow)], ember with { Seed = 3 });
        return paper;
    }

    /// <summary>The trace of a hit: two quick strokes of a dry brush, and bare paper between them where the blade went.</summary>
    static WorldCanvas Cut()
    {
        var paper = Paper(150, 40);
        paper.Spill([[(-146, -15, .3f), (-60, 9, 7), (20, 18, 10), (90, 8, 6), (136, -6, .3f)],
            [(-120, -12, .3f), (-40, -7, 5), (40, -4, 7), (146, -16, .3f)]], 1, (x, y) => Hairs((x + 150) / 300, y * .2f, 3));
        return paper;
    }

    /// <summary>The stroke of an attack, to the right: one pull of a broad brush that starts wet, runs dry and parts into its hairs.</summary>
    static WorldCanvas Slash(int seed)
    {
        const float reach = 200;
        var paper = Paper(220, 90);
        float bend = seed == 1 ? 30 : -26;
        paper.Spill([[At(0, 0, 2), At(.1f, 0, 11), At(.24f, 0, 27), At(.42f, 0, 40), At(.62f, 0, 43), At(.82f, 0, 36), At(1.04f, 0, 18)],
            [At(.3f, 1.2f, 1), At(.6f, 1.3f, 6), At(.92f, 1.25f, 2)], [At(.42f, -1.25f, 1), At(.7f, -1.3f, 4), At(1, -1.2f, 2)]], 1,
            Even((x, y) => Hairs((x + reach) / reach / 2, (y - Bent(x)) * .16f, seed * 20)),
            Even((x, y) => Thinned((x + reach) / reach / 2, (y - Bent(x)) / 40, seed)));
        return paper;

        float Bent(float x) => bend * (.5f - x * x / reach / reach);
        Dab At(float part, float aside, float half)
        {
            float x = (2 * part - 1) * reach;
            return (x, Bent(x) + aside * 44, half);
        }
    }

    /// <summary>
    /// Returns how long the ink of a stroke stays at a point. <paramref name="along"/> goes from 0 at the wet start to 1 where the
    /// hairs lift; <paramref name="across"/> counts hairs.
    /// </summary>
    static float Hairs(float along, float across, float seed)
    {
        float hair = .6f * Noise.At(across + seed, along * 1.7f + seed) + .4f * Noise.At(across * 2.3f + seed, along * 6);
        return .62f + 1.7f * (hair - .5f) + .3f * (1 - along) - .85f * Noise.SmoothStep(0, 1, along);
    }

    /// <summary>Returns how pale a stroke is at a point, because its brush runs out of ink before it runs out of water.</summary>
    static float Thinned(float along, float across, float seed)
    {
        float streak = .6f * Noise.At(across * 4 + seed * 7, along * 1.2f) + .4f * Noise.At(across * 11 + seed, along * 2);
        return .6f * Noise.SmoothStep(.36f, .62f, along + .6f * (streak - .5f)) * Noise.SmoothStep(.6f, .52f, streak);
    }

    /// <summary>
    /// A hit by the hero, to the right: one curved slash of a broad, dry brush that ends in a few thick hairs, each torn off
    /// elsewhere. Drops fly ahead of it. Its outer side has less ink.
    /// </summary>
    static WorldCanvas Gash(int seed)
    {
        const float reach = 180;
        var (turn, broad, hairs, drops) = gashes[seed - 1];
        var paper = Paper(205, 80, 96);
        float radius = reach / MathF.Sin(turn / 2), side = MathF.Sign(turn); // the centre of the arc lies below it or above it
        var middle = new Vector2(0, -radius * (.5f + .5f * MathF.Cos(turn / 2)));
        paper.Spill([[.. new[] { 0, .06f, .16f, .3f, .45f, .6f, .75f, .9f, 1 }.Select(along => At(along, 0, Half(along)))]], 1,
            Even(Stays), Even(Watered));
        var random = new RandomSource((uint)seed * 31);
        paper.Spill(drops.SelectMany(drop => Spatter(Flying(drop.Along, drop.Aside, drop.Size), random)), .3f, static (_, _) => .23f);
        return paper;

        Dab At(float along, float aside, float half)
        {
            var (right, up) = Around(MathF.PI / 2 - turn * (along - .5f), radius + aside * side);
            return (middle.X + right, middle.Y + up, half);
        }

        (float, float, float Way, float) Flying(float along, float aside, float size)
        {
            var (x, y, _) = At(along, aside, size);
            return (x, y, -turn * (along - .5f) * 180 / MathF.PI, size);
        }

        float Half(float along) => .6f + broad * MathF.Pow(along, .6f) * (1.2f - .35f * along);

        (float Along, float Across) On(float x, float y)
        {
            var from = side * (new Vector2(x, y) - middle);
            float along = (MathF.PI / 2 - MathF.Atan2(from.Y, from.X)) / turn + .5f;
            return (along, (from.Length() - MathF.Abs(radius)) / Half(Math.Clamp(along, 0, 1)));
        }

        float Watered(float x, float y)
        {
            var (along, across) = On(x, y);
            return Thinned(along, across, seed);
        }

        float Stays(float x, float y)
        {
            var (along, across) = On(x, y);
            float thick = Noise.At(across * hairs + seed * 9, along * .6f), thin = Noise.At(across * 14 + seed * 5, along * 2.2f);
            float end = .34f + .75f * thick + .3f * thin - .2f * Math.Abs(across); // where this hair leaves the paper
            float gap = .85f * Noise.At(across * 1.3f * hairs + 70 * seed, along * 1.1f) + .15f * thin;
            float taken = .2f + 5 * (end - along) - 3 * Noise.SmoothStep(.5f, .66f, gap) * Noise.SmoothStep(.1f, .6f, along);
            return Math.Min(taken, .2f + .8f * Noise.SmoothStep(.66f, .52f, across - .4f * (thin - .5f)));
        }
    }

    /// <summary>
    /// For each variant: the arc's angle in radians, half the width, the number of hairs, and the drops (how far along the arc, how far
    /// aside, how large).
    /// </summary>
    static readonly (float Turn, float Broad, float Hairs, (float Along, float Aside, float Size)[] Drops)[] gashes =
    [
        (1.35f, 42, 4, [(.98f, 30, 6), (.92f, -52, 4), (1.0f, -14, 3)]),
        (-.7f, 60, 3, [(.97f, 40, 5), (.99f, -8, 7), (.86f, 66, 3)]),
        (-1.5f, 42, 3.4f, [(.99f, 26, 4), (.94f, -40, 7), (.84f, -52, 3)]),
        (.8f, 56, 5, [(.98f, -40, 7), (.95f, 58, 4), (1.01f, 20, 3)]),
    ];

    /// <summary>
    /// The hero's blade right through a target, to the right: one fast, nearly straight pull, with a highlight as fine as a hair
    /// along one side. Its far end parts, and it dries from its start.
    /// </summary>
    static WorldCanvas Slit(int seed)
    {
        float side = seed == 1 ? 1 : -1;
        var paper = Paper(300, 30, 96);
        paper.Spill([[At(-296, 0, .3f), At(-170, 0, 3.4f), At(-40, 0, 9.5f), At(60, 0, 13), At(140, -1, 9), At(215, -3, 3.4f), At(294, -5, .3f)],
            [At(100, 5, 3), At(170, 9, 2.6f), At(250, 13, .3f)]], 1, Stays);
        return paper;

        Dab At(float x, float aside, float half) => (x, Bent(x) + aside * side, half);
        float Bent(float x) => side * 10 * (.5f - x * x / 90000);

        float Stays(float x, float y)
        {
            float aside = (y - Bent(x)) * side, light = Noise.SmoothStep(2.6f, 1, Math.Abs(aside - 2.6f));
            float hair = Noise.At(x * .012f + seed * 7, y * .5f) - .5f;
            return .38f + .1f * x / 300 + .3f * light - .7f * Math.Max(0, hair) * Noise.SmoothStep(-40, 200, x);
        }
    }

    /// <summary>
    /// A short pull of a full brush, to the right, that ends in two hairs. Finer ones would break up at the small size that the game
    /// shows.
    /// </summary>
    static WorldCanvas Flick(int seed)
    {
        float bend = seed == 1 ? 5 : -4;
        var paper = Paper(50, 14, 96);
        paper.Spill([[(-47, -bend, .3f), (-20, 0, 4.5f), (8, bend * .6f, 6), (30, 0, 3), (46, -bend, .4f)],
            [(-10, bend, 2), (16, bend * 1.4f, 2.6f), (36, bend * 1.6f, .3f)]], 1, (x, y) => 1 - .3f * Math.Abs(x) / 50 - .03f * Math.Abs(y));
        return paper;
    }

    /// <summary>The last hit against a boss, to the right: one loaded pull, drawn out to a point.</summary>
    static WorldCanvas Cleave()
    {
        var paper = Paper(205, 36, 96);
        paper.Spill([[(-198, -4, .3f), (-150, -8, 7), (-80, -11, 11), (20, -8, 8.5f), (120, 4, 4), (198, 24, .3f)]], 1, Even(Stays));
        return paper;

        static float Stays(float x, float y) // the upper side runs dry along the stroke
        {
            float hair = .4f * Noise.At(x * .008f, y * .35f) + .6f * Noise.At(x * .012f + 9, y * .9f);
            return 1 - .3f * hair - 7 * Math.Max(0, hair - .46f) * Noise.SmoothStep(-200, 40, x) * Noise.SmoothStep(-16, -4, y - .05f * x);
        }
    }

    /// <summary>
    /// The telegraph of an attack, which points to the right: a comma, pressed down hard at its head, whose tail parts into dry hairs.
    /// If <paramref name="isFull"/> is false, its head is hollow, and the game fills it with <see cref="ThreatInk"/>.
    /// </summary>
    static WorldCanvas Threat(bool isFull)
    {
        var paper = ThreatPaper();
        Press(paper, Wet, 0);
        if (!isFull) paper.Stroke(Hollow, Damp);
        paper.Stroke(Sunk, Pool);
        paper.Stroke(Stray, new Brush { Ink = 3, Cover = 1, Soft = .1f, Wobble = .3f, Seed = 6 });
        return paper;
    }

    /// <summary>A hard shell of ink, which covers the telegraph of attacks that no hit can interrupt.</summary>
    static WorldCanvas ThreatCore()
    {
        var paper = ThreatPaper();
        Press(paper, Wet with { Pigment = "ink", Cover = 1 }, 8);
        Pull(paper, Wet with { Cover = 1 }, -5);
        paper.Stroke(Hollow, Pool);
        paper.Stroke(Sunk, Pool);
        return paper;
    }

    /// <summary>
    /// The ink that fills the telegraph, hair by hair from its heavy end. It leaves out the dark lower edge and the hair that lies
    /// across.
    /// </summary>
    static WorldCanvas ThreatInk()
    {
        var paper = ThreatPaper();
        var (sunk, stray) = (Path(Sunk), Path(Stray));
        paper.Spill([Comma(-1)[..^1]], 1, (x, y) =>
            Math.Min(Math.Abs(PositionOnStroke(stray, x, y).Across), Math.Abs(PositionOnStroke(sunk, x, y).Across)) < 1 ? 0
            : 1.16f - (76 - x) / 180 * .95f + .36f * (Noise.At(x * .02f + 9, y * .2f) - .5f));
        return paper;
    }

    /// <summary>Creates the canvas that all images of a telegraph have, so that they fit over each other.</summary>
    static WorldCanvas ThreatPaper() => SignPaper(150, 78, 84, 62, -42);

    /// <summary>Paints the telegraph's comma on a strip of bare paper along its upper side. <paramref name="grow"/> adds to its width.</summary>
    static void Press(WorldCanvas paper, Brush brush, float grow)
    {
        paper.Stroke([(72, 18 + grow, 5), (40, 25 + grow, 11), (4, 23 + grow, 11), (-44, 20 + grow * .6f, 7), (-110, 24, 1)],
            Damp with { DryStart = .1f, Dry = .8f });
        Pull(paper, brush, grow);
    }

    /// <summary>Paints the telegraph's comma, with its torn tail and the hairs that splay at its head.</summary>
    static void Pull(WorldCanvas paper, Brush brush, float grow)
    {
        foreach (var (aside, thick, end) in new[] { (13f, 4f, -146f), (5f, 6f, -188f), (-4f, 4.5f, -116f), (-10f, 5f, -164f), (-16f, 3.4f, -90f) })
            paper.Stroke([At(20, aside, thick * 2), At(-30, aside * .8f, thick * 1.5f + grow * .3f), At(end * .7f, aside * 1.3f, thick),
                At(end, aside * 1.8f, .4f)],
                brush with { Dry = .9f, DryStart = .1f, Wobble = .25f, Seed = aside });
        foreach (var splayed in new Dab[][] { [(44, -24, 14), (66, -32, 6), (84, -37, .4f)], [(56, -8, 14), (80, -13, 5), (97, -12, .4f)],
            [(50, 6, 14), (74, 10, 4), (86, 15, .4f)], [(20, -30, 14), (40, -46, 4), (54, -53, .4f)] })
            paper.Stroke([.. splayed.Select(dab => (dab.X + grow * .8f, dab.Y * (1 + grow * .02f), dab.Half * (1 + grow * .03f)))],
                brush with { Seed = splayed[0].Y });
        paper.Stroke(Comma(grow), brush);

        static Dab At(float x, float aside, float half) => (x, -7 + .0007f * (38 - x) * (38 - x) + aside, half);
    }

    static Brush Damp => Border with { Cover = 1, Wobble = .2f, Bristle = 3 };
    static Brush Wet => Full with { Seed = 4, Wobble = .12f, Bristle = 3 };

    /// <summary>The centre line and half widths of the telegraph's comma, from its heavy end to its tail.</summary>
    static Dab[] Comma(float grow) =>
        [(56, -7, 25 + grow), (36, -9, 36 + grow), (8, -7, 31 + grow), (-20, -1, 21 + grow * .8f), (-54, 6, 12 + grow * .5f),
            (-92, 12, 4 + grow * .2f)];

    /// <summary>The lower edge of the telegraph's comma, where colour has run down and is darker.</summary>
    static Dab[] Sunk => [(76, -20, 2), (60, -30, 7), (34, -38, 9), (4, -33, 8), (-24, -19, 5), (-70, -4, .6f)];
    static Brush Pool => new() { Ink = 2.2f, Pigment = "lacquer", Cover = 1, Dry = .5f, Soft = .1f, Wobble = .2f, Bristle = 3, Seed = 3 };

    /// <summary>The bare paper in the head of the hollow telegraph.</summary>
    static Dab[] Hollow => [(58, -2, 10), (38, -3, 18), (12, 0, 15), (-32, 5, .4f)];

    /// <summary>A hair that has left the brush and lies across the telegraph's comma.</summary>
    static Dab[] Stray => [(74, 17, .6f), (44, 12, 2.2f), (4, 7, 3), (-44, 11, 2.6f), (-128, 14, .6f)];

    /// <summary>The brightest red of the game, for signs that must be noticed at once: red, green and blue from 0 to 1.</summary>
    public static readonly Vector3 Alarm = new(.93f, .17f, .05f);

    /// <summary>
    /// Creates a canvas for signs, whose red is <see cref="Alarm"/>. It reaches <paramref name="width"/> to both sides of
    /// <paramref name="middle"/>, <paramref name="height"/> up, and <paramref name="root"/> down, or as far down as up if that is null.
    /// </summary>
    static WorldCanvas SignPaper(float width, float height, float pixelsPerUnit = 72, float? root = null, float middle = 0)
    {
        var paper = new WorldCanvas(width * 2, height, root ?? height, pixelsPerUnit, middle);
        paper.Canvas.Red = Alarm;
        return paper;
    }

    /// <summary>A border of bare paper, which makes signs visible on any background.</summary>
    static Brush Border => new() { Ink = 0, Cover = .95f, Soft = .12f, Wobble = .1f, Seed = 5 };
    static Brush Full => new() { Ink = 2.4f, Pigment = "red", Cover = .01f, Bristle = 4, Wobble = .16f, Soft = .07f };

    /// <summary>
    /// Three scratches, black with wet red inside. The uppermost is the largest and reaches farthest; dry streaks connect the others
    /// with it.
    /// </summary>
    static WorldCanvas Claws()
    {
        var paper = SignPaper(130, 60);
        var black = new Brush { Ink = 2.6f, Bristle = 4, Wobble = .2f, Soft = .06f };
        foreach (var (x, y, thick) in new[] { (-58, -30, 2.4f), (-16, -58, 3.4f), (24, -56, 2.8f), (52, -36, 2) })
            paper.Stroke([(x * 1.2f, 26, thick), (x, y * .3f, thick * .8f), (x * .6f, y, .4f)], black with { DryStart = .3f, Dry = 1, Seed = x });
        foreach (var (x, y, reach, thick) in new[] { (14, -33, 62, 8), (-12, -5, 88, 10), (0, 26, 122, 15) })
        {
            Dab[] line = [(x - reach, y - 24, .5f), (x - reach * .5f, y, thick * .7f), (x + reach * .1f, y + 8, thick),
                (x + reach * .6f, y - 1, thick * .6f), (x + reach, y - 16, .5f)];
            paper.Stroke([.. line.Select(static dab => dab with { Y = dab.Y + 3, Half = dab.Half + 1 })], Border with { DryStart = .2f, Dry = .7f });
            paper.Stroke(line, black with { Cover = 1, Seed = y });
            paper.Stroke([.. line.Select(static dab => dab with { Y = dab.Y - dab.Half * .2f, Half = dab.Half * .58f })],
                Full with { Cover = 1, Dry = .6f, Seed = y });
        }
        return paper;
    }

    /// <summary>What something heavy pushes ahead of itself, to the right: one bent stroke of a wide brush, wet in its middle.</summary>
    static WorldCanvas Wave()
    {
        var paper = Paper(60, 130);
        var wet = new Brush { Ink = 1.4f, Cover = .01f, Dry = 1.3f, Bristle = 4, Wobble = .16f, Soft = .06f, Seed = 9 };
        foreach (int side in new[] { -1, 1 })
            paper.Stroke([(32, -side * 12, 6), (32, side * 14, 17), (18, side * 56, 14), (-8, side * 92, 8), (-44, side * 122, 1)],
                wet with { Seed = side + 9 });
        return paper;
    }

    /// <summary>
    /// A cut that has left its blade and flies to the right. Its outer edge is hard, with a line of ink along it and a thin gap of bare
    /// paper beside that; hairs part from the inner edge.
    /// </summary>
    static WorldCanvas Crescent()
    {
        var paper = Paper(80, 150, 84);
        var cut = new ArcStroke(paper, new(-82, 0), 150, 24, 1.25f, -1.1f);
        var wet = new Brush { Ink = 2.2f, Pigment = "jade", Cover = .01f, Rim = 0, Dry = .4f, FrayedPart = .45f, Bristle = 4, Wobble = .05f,
            Soft = .06f };
        cut.PaintHair(0, 1, 0, 1.04f, wet);
        cut.PaintHair(1.5f, .26f, .25f, 1.08f, wet with { Seed = 1.5f });
        cut.PaintHair(2.1f, .14f, .34f, .98f, wet with { Seed = 2.1f });
        cut.PaintHair(.7f, .12f, .18f, .88f, new Brush { Ink = 0, Cover = 1, Soft = .1f, Seed = 3 });
        cut.PaintHair(0, .3f, 0, .94f, new Brush { Ink = 2.6f, Cover = 1, Dry = .4f, FrayedPart = .3f, Bristle = 3, Soft = .08f, Seed = 5 });
        return paper;
    }

    /// <summary>Ink and light that rise above torn ground and lean together, as in the shader "gathers". The origin is the foot.</summary>
    static WorldCanvas Gathering()
    {
        var random = new RandomSource(37);
        var paper = new WorldCanvas(240, 330, 14, 110);
        var hair = new Brush { Ink = 2.4f, Cover = 1, Rim = 0, Soft = .05f, Wobble = .08f, DryStart = .3f, Dry = .9f, Bristle = 5, FlatStart = true };
        for (int i = 0; i < 22; i++)
        {
            float side = i % 2 * 2 - 1, x = side * (20 + 85 * MathF.Sqrt(random.Unit)), high = random.Range(150f, 300) - Math.Abs(x),
                thick = random.Range(2f, 7);
            paper.Stroke([(x, 0, thick), (x * .62f, high * .4f, thick * .8f), (x * .25f, high, .3f)],
                hair with { Pigment = i % 3 == 0 ? "ink" : "jade", Seed = i });
        }
        for (int i = -3; i <= 3; i++) // the light between them
            paper.Stroke([(i * 11, 0, 8), (i * 6, 120, 6), (i * 1.5f, 310 - 45 * Math.Abs(i), .3f)], hair with { Ink = .02f, Seed = i + 40 });
        TearEarth(paper, 112);
        return paper;
    }

    /// <summary>Paints clods of earth that a crack has pushed up. They are tallest in its middle and lean away from there.</summary>
    static void TearEarth(WorldCanvas paper, float half)
    {
        var random = new RandomSource(12);
        var soil = new Brush { Ink = 2.4f, Cover = 1, Rim = 0, Soft = .05f, Wobble = .1f };
        paper.Stroke([(-half, -2, .5f), (-half * .5f, -4, 5), (0, -4, 7), (half * .6f, -4, 5), (half, -1, .5f)], soil);
        for (float x = 12 - half; x < half - 10; x += random.Range(12f, 22))
        {
            float high = (1 - .8f * Math.Abs(x) / half) * random.Range(12f, 34), broad = random.Range(9f, 15), lean = 12 * x / half;
            paper.Fill([(x - broad, -4), (x - broad * .5f + lean, high * .7f), (x + broad * .3f + 1.5f * lean, high), (x + broad, -4)], soil);
        }
    }

    /// <summary>A jade blade without a hilt that rises out of torn ground. The origin is the foot.</summary>
    static WorldCanvas EarthBlade()
    {
        var paper = new WorldCanvas(140, 300, 14, 130);
        paper.Canvas.Jade = new(.05f, .46f, .40f);
        paper.Blade([(-3, -6, 26), (-3, 90, 26), (-3, 190, 24), (1, 246, 17), (16, 297, .6f)], new(Seed: 10, Chips: 2));
        paper.Canvas.AddPaperRim(3, press: 1);
        TearEarth(paper, 66);
        return paper;
    }

    /// <summary>
    /// The fire round a blade as broad as a man: a dry red stroke along each edge, and tongues that part from it towards the tip.
    /// </summary>
    static WorldCanvas BladeFire()
    {
        var random = new RandomSource(89);
        var paper = Paper(270, 730, 44);
        var fire = new Brush { Ink = 2.2f, Pigment = "red", Cover = .01f, Dry = 1.2f, DryStart = .2f, Soft = .06f, Wobble = .26f, Bristle = 5 };
        foreach (int side in new[] { -1, 1 })
        {
            paper.Stroke([(side * 70, -560, 20), (side * 105, -200, 42), (side * 96, 240, 36), (side * 20, 660, 4)], fire with { Seed = side + 3 });
            for (int i = 0; i < 9; i++)
            {
                float root = -560 + i * 112 + random.Range(-30f, 30), length = random.Range(150f, 330),
                    away = random.Range(40f, 120) * (1 - i * .07f);
                float thick = random.Range(10f, 24);
                paper.Stroke([(side * 92, root, thick * .5f), (side * (100 + away * .8f), root + length * .45f, thick),
                    (side * (86 + away), root + length, 1)],
                    fire with { DryStart = .1f, Seed = i * side });
            }
        }
        return paper;
    }
}

namespace Vorlane.Painter;

/// What effects are made of: drops, splashes, breath of mist, petals, sparks. Every one lies about its own middle.
static class EffectPictures
{
    static IEnumerable<Painting> All
    {
        get
        {
            foreach (int seed in new[] { 1, 2, 3, 4 }) yield return new($"splash-{seed}", () => Splash(seed));
            foreach (int seed in new[] { 1, 2, 3 }) yield return new($"drop-{seed}", () => Drop(seed));
            foreach (int seed in new[] { 1, 2, 3 }) yield return new($"dash-{seed}", () => Dash(seed));
            foreach (int seed in new[] { 1, 2, 3, 4 }) yield return new($"mark-{seed}", () => Mark(seed, "ink"));
            foreach (int seed in new[] { 1, 2 }) yield return new($"jade-mark-{seed}", () => Mark(seed + 4, "jade"));
            foreach (int seed in new[] { 1, 2 }) yield return new($"red-mark-{seed}", () => Mark(seed + 6, "red"));
            yield return new("mist", Mist);
            foreach (int seed in new[] { 1, 2, 3 }) yield return new($"sweep-{seed}", () => Sweep(seed));
            foreach (int seed in new[] { 1, 2, 3, 4 }) yield return new($"puff-{seed}", () => Puff(seed));
            foreach (int seed in new[] { 1, 2, 3 }) yield return new($"petal-{seed}", () => Petal(seed));
            foreach (int seed in new[] { 1, 2, 3 }) yield return new($"shard-{seed}", () => Shard(seed));
            foreach (int seed in new[] { 1, 2 }) yield return new($"ring-{seed}", () => Ring(seed));
            foreach (int seed in new[] { 1, 2, 3 }) yield return new($"flame-{seed}", () => Flame(seed));
            for (int i = 0; i < wordStrokes.Length; i++) { int kind = i; yield return new($"word-{i + 1}", () => WordStroke(kind)); }
            yield return new("glint", () => Glint("jade"));
            yield return new("menace", () => Glint("red"));
            yield return new("warning", Warning);
            yield return new("spark", () => Spark("jade"));
            yield return new("ember", () => Spark("red"));
            yield return new("bullet", () => Bullet(15));
            yield return new("bullet-stone", () => Bullet(9));
            yield return new("cut", () => Cut("ink"));
            yield return new("jade-cut", () => Cut("jade"));
            yield return new("slit", Slit);
            yield return new("threat", Threat);
            yield return new("threat-heart", ThreatHeart);
            yield return new("threat-ring", ThreatRing);
            yield return new("claws", Claws);
            yield return new("wave", Wave);
            yield return new("crescent", Crescent);
            yield return new("pillar", () => Pillar("jade"));
            yield return new("red-pillar", () => Pillar("red"));
            yield return new("whirl", Whirl);
            yield return new("earth-blade", EarthBlade);
        }
    }

    public static void Paint(Pages pages)
    {
        foreach (var (name, paper) in All.AsParallel().Select(painting => (painting.Name, Paper: painting.Paint())))
            pages.Save("effects/" + name, paper.Canvas, paper.Size, paper.Foot);
    }

    /// Width and height in hundredths of a unit, as far as it reaches from the middle.
    static PropCanvas Paper(float width, float height, float pixelsPerUnit = 72) => new(width * 2, height, height, pixelsPerUnit);

    static (float X, float Y) Around(float angle, float distance) => (MathF.Cos(angle) * distance, MathF.Sin(angle) * distance);

    /// Ink that was thrown at paper, to the right: a pool that is torn open that way, hairs that shoot out of it, and drops that fly ahead of them.
    static PropCanvas Splash(int seed)
    {
        var dice = new Dice((uint)seed * 517);
        var paper = Paper(100, 100);
        var wet = new Brush { Ink = 4, Rim = 0, Wobble = .16f, Soft = .08f };
        paper.Soak((x, y) =>
        {
            float along = x > 0 ? x * .42f : x * .9f, torn = Noise.SmoothStep(-10, 60, x) * 44 * (Noise.Cloud(x * .02f + seed * 9, y * .16f) - .4f);
            float away = MathF.Sqrt(along * along + y * y * 1.7f) + torn + 5 * (Noise.At(x * .3f, y * .3f + seed) - .5f);
            return 4 * (1 - Noise.SmoothStep(25, 27, away));
        });
        for (int i = 0; i < 34; i++)
        {
            bool isAhead = i % 3 > 0;
            float angle = isAhead ? dice.Range(-.8f, .8f) : dice.Range(.8f, 5.5f), length = 26 + dice.Unit * dice.Unit * (isAhead ? 64 : 22), thick = dice.Range(1.5f, 5);
            var ((fromX, fromY), (midX, midY), (x, y)) = (Around(angle, 16), Around(angle, length * .7f), Around(angle + dice.Range(-.05f, .05f), length));
            paper.Stroke([(fromX, fromY, thick * 1.6f), (midX, midY, thick * .5f), (x, y, thick * .36f)], wet with { Seed = i });
            if (i % 3 != 1) continue;
            var ((backX, backY), (dropX, dropY)) = (Around(angle, length * 1.08f), Around(angle, Math.Min(length * 1.16f, 95)));
            paper.Stroke([(backX, backY, thick * .2f), (dropX, dropY, thick * .6f)], wet with { Seed = i });
        }
        return paper;
    }

    static void Blot(PropCanvas paper, (float X, float Y) at, float size, int seed) =>
        paper.Stroke([(at.X - size * .2f, at.Y, size * .9f), (at.X + size * .2f, at.Y, size)], new Brush { Ink = 1.8f, Cover = .01f, Rim = .3f, Wobble = .25f, Soft = .12f, Seed = seed });

    /// Flies to the right, its tail behind it.
    static PropCanvas Drop(int seed)
    {
        var dice = new Dice((uint)seed * 91);
        var paper = Paper(50, 14, 96);
        float bend = dice.Range(-3f, 3);
        paper.Stroke([(-46, bend, .5f), (-12, bend * .4f, 2 + seed * .6f), (22, 0, 6 + seed), (34, 0, 5 + seed)], new Brush { Ink = 1.8f, Rim = .6f, Wobble = .18f, Seed = seed });
        return paper;
    }

    /// A short stroke of a nearly dry brush.
    static PropCanvas Dash(int seed)
    {
        var dice = new Dice((uint)seed * 173);
        var paper = Paper(100, 16, 72);
        float bend = dice.Range(-4f, 4);
        paper.Stroke([(96, 0, 2), (60, bend, 9), (0, bend, 8), (-96, 0, 3)],
            new Brush { Ink = 1.6f, Dry = .95f, DryStart = .12f, Tail = .3f, Bristle = 4, Wobble = .3f, Soft = .15f, Seed = seed * 3 });
        return paper;
    }

    /// What a blow throws on paper, to the right: the brush sets down wet, its hairs part, and some of the ink flies on.
    static PropCanvas Mark(int seed, string pigment)
    {
        var dice = new Dice((uint)seed * 271);
        var paper = Paper(150, 46);
        float bend = dice.Range(7f, 13) * (seed % 2 == 0 ? -1 : 1), wide = dice.Range(15f, 21);
        var wet = new Brush { Ink = 2.6f, Pigment = pigment, Cover = .01f, Rim = .5f, Soft = .06f, Wobble = .16f, Bristle = 3.5f, Seed = seed * 3 };
        paper.Stroke([(-144, -bend, 1), (-118, -bend * .6f, wide * .8f), (-70, bend * .4f, wide), (10, bend, wide * .8f), (80, bend * .5f, wide * .6f), (132, -bend * .5f, wide * .4f)],
            wet with { DryStart = .1f, Dry = 1.3f });
        for (int i = 0; i < 4; i++) // single hairs leave last
        {
            float y = (i - 1.5f) * wide * .5f, end = dice.Range(90f, 146);
            paper.Stroke([(-30, bend * .7f + y * 1.2f, 3), (40, bend + y, 2.6f), (end, -bend * .3f + y * 1.1f, .4f)], wet with { Dry = .3f, Seed = i });
        }
        for (int i = 0; i < 3; i++)
        {
            float x = dice.Range(-20f, 110), y = (i % 2 * 2 - 1) * dice.Range(wide + 5, 38), size = dice.Range(1.8f, 4.6f);
            paper.Stroke([(x - size * 2, y * .94f, size * .5f), (x + size, y, size)], wet with { Seed = i });
        }
        return paper;
    }

    /// Pale washes over each other, without any border.
    static PropCanvas Mist()
    {
        var dice = new Dice(733);
        var paper = Paper(170, 90);
        for (int i = 0; i < 14; i++)
        {
            float x = dice.Range(-80f, 80), y = dice.Range(-30f, 30) * (1 - Math.Abs(x) / 110), reach = dice.Range(14f, 40);
            paper.Stroke([(x - reach, y - 4, 16), (x, y, dice.Range(22f, 42)), (x + reach, y + 5, 12)],
                new Brush { Ink = .1f, Rim = 0, Soft = 1, Wobble = .08f, Bristle = 1, Seed = 10 + i });
        }
        return paper;
    }

    /// Dust swept along the ground to the right: one stroke of a wide brush with hardly any ink, which lifts as it ends.
    static PropCanvas Sweep(int seed)
    {
        var dice = new Dice((uint)seed * 631);
        var paper = Paper(130, 40);
        float rise = dice.Range(10f, 20), wide = dice.Range(12f, 17);
        paper.Stroke([(-124, -8, 2), (-84, -8, wide * .7f), (-20, -6, wide), (50, rise * .2f, wide * .8f), (124, rise, 2)],
            new Brush { Ink = .6f, InkEnd = .3f, Rim = .6f, Soft = .1f, Wobble = .14f, DryStart = .2f, Dry = 1.2f, Bristle = 5, Seed = seed * 4 });
        return paper;
    }

    /// A wet blot that blooms into the paper: its ink has gathered in a broken ring, and feathers out beyond it.
    static PropCanvas Puff(int seed)
    {
        var paper = Paper(100, 90);
        var (sideX, sideY) = Around(seed * 1.7f, 1);
        paper.Soak((x, y) =>
        {
            (x, y) = (x / 84 + .4f * (Noise.Cloud(x * .022f + seed * 9, y * .022f) - .5f), y / 70 + .4f * (Noise.Cloud(x * .022f, y * .022f + seed * 5) - .5f));
            float away = MathF.Sqrt(x * x + y * y), wet = Noise.SmoothStep(-.5f, .8f, (x * sideX + y * sideY) / Math.Max(away, .01f));
            float edge = away + .3f * (Noise.Cloud(x * 5 + seed, y * 5) - .5f);
            float end = float.Lerp(.98f, .82f, wet), ring = Noise.SmoothStep(.5f, .74f, edge) * (1 - Noise.SmoothStep(.74f, end, edge));
            return (1 - Noise.SmoothStep(.3f + .4f * wet, end, edge)) * (.16f + .22f * Noise.Cloud(x * 2.2f + seed, y * 2.2f)) + .45f * wet * ring;
        });
        return paper;
    }

    /// Red at its root, nearly white at the border, notched at its tip like a plum's.
    static PropCanvas Petal(int seed)
    {
        var paper = Paper(34, 24, 110);
        float curl = (seed - 2) * 4;
        paper.Stroke([(-26, curl * .3f, 2), (-8, 0, 13), (10, curl * .4f, 16), (20, curl, 10)],
            new Brush { Ink = .5f, InkEnd = .16f, Pigment = "red", Cover = 1, Contour = .5f, Soft = .1f, Wobble = .16f, Bristle = 3, Seed = seed });
        paper.Lift([(30, curl, 4), (20, curl * .8f, 1)], .2f);
        foreach (int side in new[] { -1, 0, 1 })
            paper.Stroke([(-22, 0, .9f), (-4, side * 4, .8f), (10 - Math.Abs(side) * 3, side * 8 + curl * .3f, .4f)], new Brush { Ink = .7f, Pigment = "red", Dry = .4f, Seed = side });
        return paper;
    }

    /// A fleck thrown off by a blow, to the right: wet and smooth at its head, drawn out to a hair behind.
    static PropCanvas Shard(int seed)
    {
        var dice = new Dice((uint)seed * 389);
        var paper = Paper(70, 22, 96);
        float bend = dice.Range(-8f, 8), wide = 6 + seed * 2;
        paper.Stroke([(60, bend, wide * .3f), (48, bend * .7f, wide * .9f), (28, 0, wide), (-4, -bend * .4f, wide * .4f), (-66, bend * .6f, .4f)],
            new Brush { Ink = 2.6f, Soft = .12f, Wobble = .05f, Seed = seed * 7 });
        return paper;
    }

    /// Ink that runs down a hole.
    static PropCanvas Whirl()
    {
        var dice = new Dice(77);
        var paper = Paper(210, 210, 96);
        for (int arm = 0; arm < 20; arm++)
        {
            bool isMain = arm % 5 == 0, isRed = arm % 10 == 7;
            float start = arm * MathF.Tau / 20 + dice.Range(-.15f, .15f), outer = isMain ? dice.Range(176f, 200) : dice.Range(110f, 200), thick = isMain ? dice.Range(20f, 30) : dice.Range(2f, 8);
            var points = new List<Dab>();
            for (int i = 0; i <= 12; i++)
            {
                float part = i / 12f;
                var (x, y) = Around(start + part * (isMain ? 3.4f : 4.2f), outer * (1 - part * .92f));
                points.Add((x, y, 1 + thick * MathF.Sin(MathF.PI * (.04f + part * .86f))));
            }
            paper.Stroke([.. points], new Brush { Ink = isMain ? 2.2f : 1.6f, Pigment = isRed ? "red" : "ink", DryStart = isMain ? .5f : .2f, Dry = .3f, Rim = .3f, Bristle = 7, Wobble = .16f, Seed = arm });
        }
        for (int i = 0; i < 16; i++) // what it tears out of the air
        {
            var (x, y) = Around(dice.Range(0, MathF.Tau), dice.Range(120f, 198));
            paper.Stroke([(x, y, dice.Range(1.4f, 4.5f)), (x + y * .07f, y - x * .07f, 1)], new Brush { Ink = 2, Seed = i });
        }
        for (int i = 0; i < 7; i++) Blot(paper, Around(i * .9f, 16), 34, i);
        return paper;
    }

    /// One turn of the brush: wet where it sets down, dry where it leaves. It gets its colour when it is drawn.
    static PropCanvas Ring(int seed)
    {
        var paper = Paper(108, 108);
        var line = new List<Dab>();
        for (int i = 0; i <= 24; i++)
        {
            float part = i / 24f;
            var (x, y) = Around(seed * 2.2f + part * MathF.Tau * .97f, 92 + MathF.Sin(part * 9 + seed) * 3);
            line.Add((x, y, (seed == 1 ? 8 : 4) * (1.1f - part * .7f)));
        }
        paper.Stroke([.. line], new Brush { Ink = 0, Cover = 1, Dry = .85f, DryStart = .05f, Bristle = 3, Wobble = .25f, Seed = seed * 5 });
        return paper;
    }

    /// A tongue of fire that licks to the right: one red stroke, thick at its root and torn where it lifts, with a thin one beside it.
    static PropCanvas Flame(int seed)
    {
        var dice = new Dice((uint)seed * 613);
        var paper = Paper(64, 30, 84);
        float bend = dice.Range(7f, 15) * (seed % 2 == 0 ? -1 : 1);
        var fire = new Brush { Ink = 2.2f, Pigment = "red", Cover = .01f, DryStart = .05f, Dry = 1.2f, Soft = .07f, Wobble = .22f, Bristle = 3.5f, Seed = seed };
        paper.Stroke([(-56, bend * .4f, 2), (-34, -bend * .1f, 12), (-8, -bend * .5f, 10), (20, bend * .2f, 6), (60, bend, .4f)], fire);
        paper.Stroke([(-26, bend * .9f, 2.5f), (-4, bend * .8f, 4), (34, bend * 1.7f, .4f)], fire with { Seed = seed + 4 });
        return paper;
    }

    /// What characters are made of: across, down with a hook, swept to the left, a drop, swept to the right.
    static readonly Dab[][] wordStrokes =
    [
        [(-44, -4, 8), (-34, 2, 5), (0, 3, 4.5f), (32, 6, 6), (44, 0, 8)],
        [(-4, 44, 7), (2, 30, 5), (2, -20, 5), (0, -38, 6.5f), (-22, -26, .5f)],
        [(30, 42, 7), (18, 10, 7), (-6, -18, 5), (-40, -40, .5f)],
        [(-14, 18, 2), (-2, 4, 9), (8, -10, 10)],
        [(-38, 34, 3), (-10, 4, 6), (20, -26, 10), (44, -34, .5f)],
    ];

    static PropCanvas WordStroke(int kind)
    {
        var paper = Paper(54, 54, 84);
        paper.Stroke(wordStrokes[kind], new Brush { Ink = 1.7f, Pigment = "red", Dry = .25f, Bristle = 4, Wobble = .16f, Rim = .4f, Seed = kind });
        return paper;
    }

    /// Light on a blade: two quick strokes across each other, and bare paper where they meet. Jade where it is hers, red on what is raised against her.
    static PropCanvas Glint(string pigment)
    {
        var paper = Paper(100, 100, 64);
        var flick = new Brush { Ink = 2.2f, Pigment = pigment, Cover = .01f, Soft = .1f, Wobble = .3f, Dry = .9f, Bristle = 3 };
        foreach (var (x, y, width) in ((float, float, float)[])[(14, 95, 7), (62, -12, 5.5f)])
            foreach (int side in new[] { -1, 1 })
                paper.Stroke([(-x * .1f * side, -y * .1f * side, width), (x * .4f * side, y * .4f * side, width * .6f), (x * side, y * side, .4f)], flick with { Seed = x + side });
        paper.Lift([(-3, -2, 7), (3, 3, 6)], .2f);
        return paper;
    }

    /// Three hard marks of a brush that run together, and the paper is torn open where they meet, which shows without any colour too.
    static PropCanvas Warning()
    {
        var paper = Paper(70, 70, 110);
        foreach (var (from, reach, width) in new[] { (.2f, 44f, 10f), (2.5f, 38f, 8f), (4.4f, 47f, 9f) })
        {
            var ((ax, ay), (bx, by), (cx, cy)) = (Around(from, reach * 1.25f), Around(from + .8f, reach), Around(from + 1.7f, reach * .75f));
            paper.Stroke([(ax, ay, width * .3f), (bx, by, width), (cx, cy, .6f)], new Brush { Ink = 1.9f, Pigment = "red", Dry = .7f, Bristle = 4, Soft = .1f, Wobble = .2f, Seed = from });
        }
        foreach (bool isTear in new[] { false, true })
            foreach (float way in new[] { .5f, 2.6f, 4.9f })
            {
                var (x, y) = Around(way, isTear ? 25 : 32);
                paper.Stroke([(0, 0, isTear ? 8 : 13), (x * .5f, y * .5f, isTear ? 3.6f : 8), (x, y, .5f)], isTear ? Border with { Cover = 1 } : Full with { Seed = way });
            }
        return paper;
    }

    /// A fleck that a blade throws off, to the right, on a dry tail.
    static PropCanvas Spark(string pigment)
    {
        var paper = Paper(50, 9, 96);
        paper.Stroke([(44, 0, 2.4f), (34, .4f, 5.6f), (14, 0, 4.4f), (-14, -.6f, 2.4f), (-47, .8f, .3f)], new Brush { Ink = 2.2f, Pigment = pigment, Cover = .01f, Dry = 1.1f, DryStart = .05f, Bristle = 3, Soft = .08f, Wobble = .4f, Seed = 5 });
        return paper;
    }

    /// A clot of ink in flight, to the right: ragged, torn into hairs behind, and red on bare paper at its heart, like all that threatens her.
    static PropCanvas Bullet(float glow)
    {
        var paper = Paper(66, 44, 128);
        var clot = new Brush { Ink = 2.6f, Cover = .01f, Rim = 0, Soft = .05f, Wobble = .18f, Bristle = 3 };
        foreach (var (y, thick, end) in new[] { (18f, 9f, 44f), (6f, 13f, 64f), (-8f, 12f, 56f), (-20f, 8f, 36f) })
            paper.Stroke([(16, y * .8f, thick), (-8, y, thick * .8f), (-end, y * 1.2f, .5f)], clot with { Dry = 1.3f, DryStart = .05f, Seed = end });
        paper.Stroke([(2, -1, 26), (16, 1, 29), (24, 1, 24)], clot with { Seed = 7 });
        paper.Stroke([(12, 0, glow + 5), (15, 0, glow + 4)], new Brush { Ink = 0, Cover = 1, Soft = .08f, Wobble = .16f, Seed = 2 });
        paper.Stroke([(10, -2, glow * .8f), (16, 2, glow * .85f)], new Brush { Ink = 2.2f, Pigment = "red", Soft = .08f, Wobble = .16f, Seed = 3 });
        return paper;
    }

    /// The trace of a blow: the paper lies bare where the blade went, and ink is pressed out on both sides.
    static PropCanvas Cut(string pigment)
    {
        var paper = Paper(150, 40);
        paper.Stroke([(-146, -14, .6f), (-70, 3, 11), (10, 8, 17), (90, 2, 10), (146, -14, .6f)],
            new Brush { Ink = 2.6f, Pigment = pigment, Cover = .01f, Dry = .9f, DryStart = .1f, Bristle = 4, Wobble = .06f, Soft = .06f, Seed = 4 });
        paper.Lift([(-118, -6, .4f), (-50, 5, 4.4f), (20, 8, 6), (80, 3, 3), (128, -8, .4f)], .1f);
        return paper;
    }

    /// Where a blade went in: bare paper with a hem of ink, so thin that it hides nobody.
    static PropCanvas Slit()
    {
        var paper = Paper(150, 16);
        Dab[] line = [(-146, -7, .4f), (-60, 1, 4.6f), (20, 3, 6), (90, 0, 3.6f), (146, -8, .4f)];
        paper.Stroke(line, new Brush { Ink = 2.6f, Cover = .01f, Wobble = .2f, Soft = .08f, Seed = 6 });
        for (int i = 0; i < line.Length; i++) line[i].Half *= .6f;
        paper.Lift(line, .1f);
        return paper;
    }

    /// The blow that is on its way, to the right: a drop of ink on a border of bare paper, drawn out into a point and torn into hairs there.
    static PropCanvas Threat()
    {
        var paper = Paper(96, 60, 112);
        foreach (var (grow, brush) in new[] { (7f, Border), (0, Full with { Pigment = "ink" }) })
        {
            paper.Stroke(Pointed(grow), brush with { Seed = 4 });
            foreach (int side in new[] { -1, 1 })
                paper.Stroke([(-8, side * 25, 8 + grow * .8f), (20, side * 25, 5 + grow * .7f), (56 + side * 6, side * 17, .5f + grow * .4f)], brush with { Seed = side });
        }
        return paper;
    }

    /// What is red in that.
    static PropCanvas ThreatHeart()
    {
        var paper = Paper(96, 60, 112);
        paper.Stroke(Pointed(-9), Full with { Seed = 4 });
        return paper;
    }

    static Dab[] Pointed(float grow) =>
        [(-18, -6, 24 + grow), (-2, -2, 33 + grow), (20, 0, 21 + grow), (52, 1, 8 + grow * .6f), (88 + grow * .7f, 0, 1 + Math.Max(grow, 0) * .3f)];

    /// One rough turn of a full brush: heavy where it sets down, torn into hairs where it leaves.
    static PropCanvas ThreatRing()
    {
        var paper = Paper(106, 106, 112);
        foreach (bool isBorder in new[] { true, false })
            for (int hair = 0; hair < (isBorder ? 1 : 3); hair++)
            {
                var line = new List<Dab>();
                for (int i = 0; i <= 24; i++)
                {
                    float part = i / 24f;
                    var (x, y) = Around(.9f - part * MathF.Tau * (.93f - hair * .07f), 80 + MathF.Sin(part * 7) * 3 + hair * 7 * part);
                    line.Add((x, y, (hair == 0 ? 10 - part * 6 : 2) + (isBorder ? 4.5f : 0)));
                }
                paper.Stroke([.. line], isBorder ? Border : Full with { Pigment = "ink", Dry = 1, DryStart = .15f, Seed = hair + 5 });
            }
        return paper;
    }

    /// What has to be seen on any ground lies on a border of bare paper.
    static Brush Border => new() { Ink = 0, Cover = .95f, Soft = .12f, Wobble = .1f, Seed = 5 };
    static Brush Full => new() { Ink = 2.4f, Pigment = "red", Cover = .01f, Bristle = 4, Wobble = .16f, Soft = .07f };

    /// Three scratches side by side: wet red, torn open by black hairs.
    static PropCanvas Claws()
    {
        var paper = Paper(130, 60);
        foreach (int side in new[] { -1, 0, 1 })
        {
            float y = side * 27, reach = 118 - Math.Abs(side) * 18;
            Dab[] line = [(-reach, y - 24, .5f), (-reach * .5f, y, 8), (reach * .1f, y + 8, 11), (reach * .6f, y - 1, 7), (reach, y - 16, .5f)];
            paper.Stroke(line, new Brush { Ink = 2.6f, Dry = 1.1f, DryStart = .1f, Bristle = 4, Wobble = .2f, Soft = .06f, Seed = side + 3 });
            for (int i = 0; i < line.Length; i++) line[i].Half *= .56f;
            paper.Stroke(line, new Brush { Ink = 2.2f, Pigment = "red", Cover = 1, Dry = .9f, Bristle = 3, Soft = .08f, Seed = side });
        }
        return paper;
    }

    /// What something heavy drives before it to the right: one bent sweep of a wide brush, wet in its middle.
    static PropCanvas Wave()
    {
        var paper = Paper(60, 130);
        var wet = new Brush { Ink = 1.4f, Cover = .01f, Dry = 1.3f, Bristle = 4, Wobble = .16f, Soft = .06f, Seed = 9 };
        foreach (int side in new[] { -1, 1 })
            paper.Stroke([(32, -side * 12, 6), (32, side * 14, 17), (18, side * 56, 14), (-8, side * 92, 8), (-44, side * 122, 1)], wet with { Seed = side + 9 });
        return paper;
    }

    /// A cut that has left its blade: bare paper for its light, wet jade before it, and threads of ink that it draws behind.
    static PropCanvas Crescent()
    {
        var paper = Paper(80, 150, 84);
        Dab[] Bow(float x, float reach, float width) =>
            [(x - 58, reach, .6f), (x - 12, reach * .62f, width * .7f), (x + 12, 0, width), (x - 12, -reach * .62f, width * .7f), (x - 58, -reach, .6f)];
        for (int i = 0; i < 3; i++)
            paper.Stroke(Bow(-14 - i * 15, 118 - i * 22, 5 - i), new Brush { Ink = 2.2f - i * .4f, Dry = .8f, DryStart = .5f, Bristle = 3, Soft = .1f, Wobble = .3f, Seed = i * 5 });
        paper.Stroke(Bow(44, 140, 20), new Brush { Ink = 2.4f, Pigment = "jade", Cover = .6f, Dry = .7f, DryStart = .3f, Rim = .6f, Soft = .07f, Wobble = .16f, Bristle = 4, Seed = 3 });
        paper.Lift(Bow(38, 124, 9), .12f);
        return paper;
    }

    /// Light that falls straight down through wet paper: bare within, and towards its borders the hairs of a brush that was pulled along it.
    static PropCanvas Pillar(string pigment)
    {
        var dice = new Dice(37);
        var paper = Paper(100, 150, 210);
        var wash = new Brush { Ink = .34f, Pigment = pigment, Rim = .5f, Soft = .6f, Wobble = .05f, Bristle = 16, Seed = 4 };
        paper.Stroke([(0, 190, 82), (0, -190, 82)], wash);
        for (int i = 0; i < 64; i++)
        {
            float side = i % 2 * 2 - 1, outer = 1 - dice.Unit * dice.Unit, x = side * (34 + 60 * outer), from = dice.Range(-60f, 190), length = dice.Range(90f, 380);
            float thick = dice.Range(.6f, 3.4f) * (outer > .85f ? .5f : 1);
            paper.Stroke([(x, from, thick * .5f), (x + dice.Range(-1.5f, 1.5f), from - length * .4f, thick), (x, from - length, thick * .3f)],
                new Brush { Ink = dice.Range(.5f, 1.3f), Pigment = pigment, Dry = .7f, DryStart = .2f, Soft = .3f, Wobble = .2f, Bristle = 4, Seed = i });
        }
        paper.Lift([(0, 190, 42), (0, -190, 42)], .8f);
        return paper;
    }

    /// A blade of light without a hilt, up out of torn ground: bare paper along its edge, ink at its foot. It stands on its lower border.
    static PropCanvas EarthBlade()
    {
        var paper = new PropCanvas(120, 300, 14, 84);
        var jade = new Brush { Ink = 1.3f, Pigment = "jade", Cover = .5f, Rim = 1, Soft = .1f, Wobble = .06f, Bristle = 9, FlatStart = true, Seed = 2 };
        paper.Stroke([(0, -6, 27), (-1, 70, 25), (1, 190, 20), (0, 250, 13), (0, 296, .5f)], jade);
        paper.Lift([(9, 6, 7), (9, 90, 7), (8, 190, 5.5f), (1, 282, .5f)], .95f);
        paper.Stroke([(-12, 0, 3), (-11, 110, 2.6f), (-7, 220, 1.6f), (-1, 286, .4f)], jade with { Ink = 1.8f, Cover = 0, Dry = .4f, FlatStart = false });
        for (int i = 0; i < 7; i++)
        {
            float x = (i - 3) * 11;
            paper.Stroke([(x * .8f, -8, 5), (x * 1.1f, 14 + i % 3 * 9, 3.4f), (x * 1.35f, 34 + i % 2 * 22, .4f)], new Brush { Ink = 1.6f, Dry = .6f, Bristle = 3, Wobble = .3f, Seed = i * 3 });
        }
        return paper;
    }
}

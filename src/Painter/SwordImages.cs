namespace Vorlane.Painter;

/// <summary>Paints the flying swords. They point to the right and have their origin in the middle.</summary>
static class SwordImages
{
    /// <summary>Who holds a sword.</summary>
    enum Side { Nobody, Hero, Enemy }

    /// <summary>
    /// The jade of a blade, and how it was pulled. Its seed was chosen by looking at results. No two kinds of light swords are equally
    /// dark.
    /// </summary>
    sealed record Stone(Vector3 Tone, JadeStroke Pull);

    const float PixelsPerUnit = 150;

    static readonly Stone deep = new(new(.05f, .46f, .40f), new(Seed: 11)), old = new(new(.15f, .43f, .34f), new(Seed: 9, Load: .9f, Chips: 4)),
        bluish = new(new(.04f, .42f, .405f), new(Seed: 17)), bright = new(new(.08f, .54f, .43f), new(Seed: 18)),
        dusky = new(new(.04f, .36f, .33f), new(Seed: 12, Chips: 2)), slab = new(new(.05f, .46f, .40f), new(Seed: 10, Chips: 2));

    static readonly Brush bare = new() { Ink = 0, Cover = 1, Rim = 0, Soft = .1f, Wobble = .03f };
    static readonly Brush dark = new() { Ink = 2.2f, Cover = 1, Wobble = .05f };
    static readonly Brush jade = new() { Ink = 1.7f, Pigment = "jade", Soft = .5f, Wobble = .04f };
    static readonly Brush smoke = new() { Ink = 1.5f, Pigment = "red", Soft = .5f, Wobble = .04f };
    static readonly Brush red = new() { Ink = 1.9f, Pigment = "red", Cover = 1, Wobble = .05f };

    /// <summary>Paints the images of all swords and writes them to the game's content.</summary>
    public static void Paint(ImageWriter writer)
    {
        Save("light-1", Light(1, Side.Nobody));
        Save("light-ring", Ring(Side.Nobody));
        Save("light-long", Long(Side.Nobody));
        Save("light-sabre", Sabre(Side.Nobody));
        Save("light-flame", Flame(Side.Nobody));
        Save("light-held", Light(1, Side.Hero));
        Save("light-ring-held", Ring(Side.Hero));
        Save("light-long-held", Long(Side.Hero));
        Save("light-sabre-held", Sabre(Side.Hero));
        Save("light-flame-held", Flame(Side.Hero));
        Save("light-2", Light(2, Side.Hero));
        Save("light-3", Light(3, Side.Hero));
        Save("light-dark", Light(1, Side.Enemy));
        SaveHeavy("heavy", 1, Side.Nobody);
        SaveHeavy("heavy-held", 1, Side.Hero);
        for (int level = 2; level <= 4; level++) SaveHeavy($"heavy-{level}", level, Side.Hero);
        Save("heavy-dark", Heavy(1, cracked: false, Side.Enemy));
        Save("virtual", Virtual(jade));
        Save("virtual-dark", Virtual(smoke));
        Save("virtual-heavy", Foretold());

        for (int level = 1; level <= 4; level++)
        {
            Save($"ridden-{level}", Ridden(level, lit: false));
            Save($"ridden-lit-{level}", Ridden(level, lit: true));
        }
        Save("ridden-flow", Flow());
        Save("ridden-cracks", Cracks());

        Save("aura", Aura());

        void SaveHeavy(string name, int level, Side side)
        {
            Save(name, Heavy(level, cracked: false, side));
            Save(name + "-cracked", Heavy(level, cracked: true, side));
        }
        void Save(string name, WorldCanvas paper) => writer.Save("swords/" + name, paper.Canvas, paper.Size, paper.Foot);
    }

    /// <summary>Creates a canvas for a sword, with its origin in the middle.</summary>
    static WorldCanvas Paper(float length, float height) => new(length + 12, height / 2, height / 2, PixelsPerUnit);

    /// <summary>
    /// Paints a sword. All that the hero can use are jade with a thin pale rim, so that they are recognised in the ground and in the
    /// air. Free ones have a deeper colour and hardly a rim; in the hand of an enemy a blade is black with a glowing core. Lines run
    /// from the pommel to the tip, so that their upper side is the lit one.
    /// </summary>
    static WorldCanvas Forged(float length, Side side, Stone stone, Dab[] blade, params Dab[][] hilt)
    {
        var paper = Paper(length, length / 3);
        paper.Canvas.Jade = side == Side.Nobody ? stone.Tone : 1.08f * stone.Tone; // both darker than the trails behind flying swords
        bool isJade = side != Side.Enemy;
        if (isJade) paper.Blade(blade, stone.Pull);
        else paper.Forge(blade, new(Lit: .1f, stone.Pull.Seed, IsBlade: true));
        if (!isJade) paper.Stroke([.. blade.Select(static dab => dab with { Half = dab.Half * .11f })], red);
        foreach (var line in hilt) paper.Forge(line, new(Lit: .45f, Seed: line[0].X));
        if (isJade) paper.Canvas.AddPaperRim(side == Side.Hero ? 4 : 2, press: 1);
        return paper;
    }

    /// <summary>The common light sword: straight, with a larger guard at each level.</summary>
    static WorldCanvas Light(int level, Side side)
    {
        float wing = 19 + level * 3.5f, swept = level * 6 - 6;
        return Forged(200, side, deep, [(-60, 0, 15), (20, 0, 13), (66, 0, 9), (100, 0, .6f)],
            [(-58 + swept, wing, 1.4f), (-60, wing * .5f, 4), (-60, 0, 5), (-60, -wing * .5f, 4), (-58 + swept, -wing, 1.4f)],
            [(-96, 0, 6), (-89, 0, 3.8f), (-62, 0, 4)]);
    }

    /// <summary>A short sword from older times: straight edges that run to a sharp point, a bound grip, and a ring as its pommel.</summary>
    static WorldCanvas Ring(Side side)
    {
        var paper = Forged(200, side, old, [(-34, 0, 13.5f), (0, 0, 11.2f), (44, 0, 8.4f), (72, 0, 5.4f), (100, 0, .4f)],
            [(-35, 23, 4.2f), (-35, 0, 3.6f), (-35, -23, 4.2f)], [(-68, 0, 4.2f), (-34, 0, 4.6f)],
            [(-68, 0, 2.6f), (-72, 6.4f, 2.8f), (-80, 6.4f, 2.8f), (-84, 0, 2.8f), (-80, -6.4f, 2.8f), (-72, -6.4f, 2.8f), (-68, 0, 2.6f)]);
        for (int turn = 0; turn < 4; turn++) paper.Stroke([(-64 + turn * 7, 5, 1), (-60 + turn * 7, -5, 1)], bare);
        return paper;
    }

    /// <summary>A thin, long sword with a round guard and a grip for two hands.</summary>
    static WorldCanvas Long(Side side) =>
        Forged(340, side, dusky, [(-102, 0, 15), (0, 0, 13), (60, 0, 9), (100, 0, .5f)], [(-102, 24, 4.6f), (-102, -24, 4.6f)],
            [(-164, 0, 3.8f), (-106, 0, 4.2f)]);

    /// <summary>A horseman's sabre, bent, and broadest in the middle.</summary>
    static WorldCanvas Sabre(Side side) =>
        Forged(210, side, bluish, [(-61, 3, 10), (-20, -6, 11.4f), (16, -8, 11.8f), (62, 0, 8.8f), (102, 20, .6f)],
            [(-60, 16, 3.6f), (-60, -13, 3.6f)], [(-98, 14, 4.6f), (-84, 6, 4.2f), (-62, 2, 4)]);

    /// <summary>
    /// A sword forged in shallow waves that die away towards the tip, like a flame. With deeper waves, or a broader blade, it looks
    /// like a worm.
    /// </summary>
    static WorldCanvas Flame(Side side) =>
        Forged(210, side, bright,
            [(-60, 0, 11), (-36, 3.4f, 10), (-14, -3.6f, 9.4f), (8, 3.2f, 8.6f), (30, -2.8f, 7.6f), (52, 2, 6.2f), (74, -1, 4.4f), (100, 0, .6f)],
            [(-46, 25, 1.4f), (-57, 15, 4.6f), (-61, 0, 5.4f), (-57, -15, 4.6f), (-46, -25, 1.4f)], [(-98, 0, 4), (-62, 0, 4)]);

    /// <summary>The heavy sword, a slab. From the second level on it has white studs, one for each level.</summary>
    static WorldCanvas Heavy(int level, bool cracked, Side side)
    {
        var paper = Forged(300, side, slab, [(-82, 0, 27), (0, 0, 25), (80, -1, 20), (116, -5, 14), (150, -13, 1.4f)],
            [(-68, 36, 3), (-82, 20, 8), (-84, 0, 9), (-82, -20, 8), (-68, -36, 3)], [(-141, 0, 9), (-131, 0, 5.8f), (-88, 0, 6)]);
        for (int i = 0; level > 1 && i < level; i++) Stud(paper, -42 + i * 38, 1);
        if (cracked) Crack(paper);
        return paper;
    }

    /// <summary>
    /// The sword that the hero rides, long and broad enough to stand on, with one white stud for each level. If
    /// <paramref name="lit"/> is true, its middle shines, as it does while she steers.
    /// </summary>
    static WorldCanvas Ridden(int level, bool lit)
    {
        var paper = Forged(520, Side.Hero, slab, [(-150, 0, 21), (-40, 1, 24), (120, 0, 26), (196, -3, 19), (244, -12, 1)],
            [(-118, 42, 2), (-136, 29, 8), (-150, 12, 9), (-152, 0, 10), (-150, -12, 9), (-136, -29, 8), (-118, -42, 2)],
            [(-242, 0, 11), (-228, 0, 6.4f), (-156, 0, 7)]);
        if (lit) paper.Stroke([(-126, 0, 1), (-40, 1, 4), (120, 0, 4), (220, -7, .6f)], bare);
        for (int i = 0; i < level; i++) Stud(paper, -92 + i * 62, 2);
        return paper;
    }

    static void Stud(WorldCanvas paper, float x, float size)
    {
        paper.Stroke([(x - 7 * size, 0, 1), (x + size, -2 * size, 5 * size), (x + 8 * size, 0, 1)], dark);
        paper.Stroke([(x - 6 * size, 0, 1), (x, 0, 4.4f * size), (x + 6 * size, 1, 1)], bare);
    }

    /// <summary>Light that runs along the blade of the ridden sword.</summary>
    static WorldCanvas Flow()
    {
        var paper = Paper(420, 130);
        paper.Stroke([(-130, 0, 20), (0, 1, 27), (130, 0, 26), (200, -6, 8)], jade with { Ink = .4f, Soft = .9f, Dry = .2f, Bristle = 3, Seed = 2 });
        paper.Stroke([(-120, 9, 1), (20, 11, 3.4f), (150, 8, 1)], jade with { Ink = .5f, Dry = .5f, Bristle = 4 });
        paper.Stroke([(-110, -10, 1), (40, -12, 3.4f), (180, -10, 1)], jade with { Ink = .5f, Dry = .5f, Bristle = 4 });
        return paper;
    }

    /// <summary>Glowing cracks across the blade of the ridden sword.</summary>
    static WorldCanvas Cracks()
    {
        var paper = Paper(420, 130);
        var random = new Random(4);
        foreach (float x in (ReadOnlySpan<float>)[-84, 6, 70, 158])
        {
            float at = x, width = 2.6f;
            for (float y = 22; y > -20; y -= 9)
            {
                float next = x + random.Next(-11, 12);
                paper.Stroke([(at, y, width), (next, y - 9, width * .7f)], red with { Ink = 1.2f, Seed = (int)y });
                if (random.Next(2) == 0)
                    paper.Stroke([(next, y - 9, width * .6f), (next + random.Next(-34, 35), y - 6, .4f)], red with { Ink = 1.1f });
                (at, width) = (next, width * .86f);
            }
        }
        return paper;
    }

    /// <summary>Paints two cracks right through a blade, and one that has begun.</summary>
    static void Crack(WorldCanvas paper)
    {
        Split((-22, 21, 3), (-9, 11, 2.4f), (-17, 2, 2), (2, -9, 1.4f), (-3, -20, .5f));
        Split((74, -18, 3), (60, -9, 2.2f), (69, 1, 1.8f), (55, 9, 1.2f), (62, 18, .5f));
        Split((22, 21, 2.6f), (28, 12, 1.8f), (20, 3, .4f));

        void Split(params ReadOnlySpan<Dab> line)
        {
            for (int i = 1; i < line.Length; i++) paper.Stroke([line[i - 1], line[i]], dark); // separate pieces keep the corners sharp
        }
    }

    /// <summary>A ghost of a sword: one stroke of jade, or of smoke, in which the bristles are still visible.</summary>
    static WorldCanvas Virtual(Brush air)
    {
        var paper = Paper(200, 49);
        paper.Stroke([(-55, 0, 7), (40, 0, 6.3f), (99, 0, .5f)], air with { Ink = .9f, Dry = .55f, Rim = 1.2f, Bristle = 7, Contour = 1.2f });
        paper.Stroke([(-50, 0, 2.1f), (80, 0, .4f)], air with { Ink = 1.6f });
        paper.Stroke([(-60, 13.3f, 1), (-62, 0, 3.5f), (-60, -13.3f, 1)], air);
        paper.Stroke([(-64, 0, 3.15f), (-97, 0, 2.1f)], air with { Dry = .7f });
        return paper;
    }

    /// <summary>
    /// A sign in the shape of the heavy sword, shown before that sword appears: a few hairs of a brush, most of them along its back,
    /// that meet at its point.
    /// </summary>
    static WorldCanvas Foretold()
    {
        var paper = Paper(300, 119);
        var hair = new Brush { Ink = 2.4f, Pigment = "jade", Cover = .01f, Rim = 0, Soft = .08f, Dry = 0, Bristle = 2 };
        foreach (var (y, half, from) in (ReadOnlySpan<(float, float, float)>)[(21, 5.6f, -82), (13, 2.8f, -66), (8, 1.8f, -30), (4, 3, 14),
            (-2, 1, -74), (-7, .8f, 30), (-12, 1.7f, -18), (-17, .9f, -60), (-23, 2.6f, -82)])
            paper.Stroke([(from, y, half * .5f), (from + 24, y, half), (Math.Max(60, from + 40), y * .9f - 1, half), (112, y * .6f - 5, half * .6f),
                (149, -13, .3f)], hair with { Seed = y });
        paper.Stroke([(-66, 37, 1), (-82, 20, 6), (-85, 0, 7), (-82, -20, 6), (-66, -37, 1)], hair with { Seed = 8 });
        paper.Stroke([(-87, 4, 4), (-112, 3.4f, 3.3f), (-134, 3.4f, 4)], hair with { Seed = 9 });
        paper.Stroke([(-87, -5.6f, 1.5f), (-112, -4.8f, 1.2f), (-134, -4.4f, 1.8f)], hair with { Seed = 3 });
        paper.Stroke([(-146, 1, 5), (-141, 0, 8.6f), (-136, 0, 6)], hair with { Seed = 5 });
        return paper;
    }

    /// <summary>Jade that has bled from the blade into wet paper: a wash with a rim, and wisps along it.</summary>
    static WorldCanvas Aura()
    {
        var paper = new WorldCanvas(320, 76, 76, 60);
        paper.Stroke([(-118, 0, 26), (-40, 4, 48), (40, -2, 44), (112, 0, 18)],
            jade with { Ink = .34f, Soft = .9f, Rim = .5f, Wobble = .22f, Bristle = 1, Seed = 4 });
        paper.Stroke([(-96, 2, 14), (-20, -2, 30), (50, 1, 27), (96, 0, 10)], jade with { Ink = .4f, Soft = 1, Wobble = .2f, Bristle = 1, Seed = 9 });
        for (int i = 0; i < 6; i++)
        {
            float y = (i % 2 * 2 - 1) * (26 + i * 4), x = -70 + i * 24;
            paper.Stroke([(x - 34, y * .9f, .6f), (x, y, 2.6f), (x + 40, y * .8f, .4f)], jade with { Ink = .7f, Dry = .8f, Bristle = 3, Seed = i });
        }
        return paper;
    }
}

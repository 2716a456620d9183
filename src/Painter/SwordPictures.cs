namespace Vorlane.Painter;

/// The flying swords. They lie with the point to the right, and turn about their middle.
static class SwordPictures
{
    const float PixelsPerUnit = 150;

    static readonly Brush steel = new() { Ink = .1f, Cover = 1, Contour = 2.2f, Rim = .4f, Soft = .12f, Wobble = .03f };
    static readonly Brush shine = new() { Ink = 0, Cover = 1, Rim = 0, Soft = .1f, Wobble = .03f };
    static readonly Brush iron = new() { Ink = 1.1f, Cover = 1, Contour = 1.2f, Rim = .5f, Soft = .06f, Wobble = .04f, Bristle = 14 };
    static readonly Brush line = new() { Ink = 1.6f, Dry = .3f, Soft = .4f };
    static readonly Brush dark = new() { Ink = 2.2f, Cover = 1, Wobble = .05f };
    static readonly Brush jade = new() { Ink = 1.7f, Pigment = "jade", Soft = .5f, Wobble = .04f };
    static readonly Brush core = jade with { Ink = 2.6f, Cover = 1, Soft = .1f };
    static readonly Brush smoke = new() { Ink = 1.5f, Pigment = "red", Soft = .5f, Wobble = .04f };
    static readonly Brush red = new() { Ink = 1.9f, Pigment = "red", Cover = 1, Wobble = .05f };

    public static void Paint(Pages pages)
    {
        Save("light-1", Light(1));
        Save("light-2", Light(2));
        Save("light-3", Light(3));
        Save("light-leaf", Leaf());
        Save("light-long", Long());
        Save("light-sabre", Sabre());
        Save("light-flame", Flame());
        Save("light-dark", Held(Light(1, free: false), width: 7, from: -54));
        for (int level = 1; level <= 4; level++)
        {
            string name = level == 1 ? "heavy" : $"heavy-{level}";
            Save(name, Heavy(level, cracked: false));
            Save(name + "-cracked", Heavy(level, cracked: true));
        }
        Save("heavy-dark", Held(Heavy(1, cracked: false, free: false), width: 17.5f, from: -62, length: 1.5f));
        Save("virtual", Virtual(100, 7, jade));
        Save("virtual-dark", Virtual(100, 7, smoke));
        Save("virtual-heavy", Virtual(150, 17, jade));

        for (int level = 1; level <= 4; level++)
        {
            Save($"ridden-{level}", Ridden(level, lit: false));
            Save($"ridden-lit-{level}", Ridden(level, lit: true));
        }
        Save("ridden-flow", Flow());
        Save("ridden-cracks", Cracks());

        Save("aura", Aura());

        void Save(string name, PropCanvas paper) => pages.Save("swords/" + name, paper.Canvas, paper.Size, paper.Foot);
    }

    static PropCanvas Paper(float length, float height) => new(length + 12, height / 2, height / 2, PixelsPerUnit);

    /// Slender, and with each level more jade and a prouder guard. One that is free to be caught is broader:
    /// its pale rim shows before dark woods, its dark core before paper, without any colour too.
    static PropCanvas Light(int level, bool free = true)
    {
        var paper = Paper(200, 56);
        if (free) paper.Stroke([(-98, 0, 7), (-64, 0, 8), (-54, 0, 14.5f), (30, 0, 14), (74, 0, 12), (100, 0, 3)], shine);
        float broad = free ? 1.25f : 1;
        paper.Stroke([(-54, 0, 8 * broad), (30, 0, 7.6f * broad), (70, 0, 6 * broad), (99, 0, .6f)], steel);
        paper.Stroke([(-52, 0, 3.8f), (20, 0, 4.2f), (70, 0, 3), (92, 0, .6f)], core);
        if (level > 1) paper.Stroke([(-50, 0, 5), (-10, 0, 4.6f), (30, 0, 2)], jade with { Ink = .5f * level, Dry = .5f });
        if (level > 2)
            for (int i = 0; i < 4; i++) paper.Stroke([(-42 + i * 16, -3, .7f), (-36 + i * 16, 3, 1), (-32 + i * 16, -2, .7f)], line);
        paper.Stroke([(-64, 0, 3.4f), (-90, 0, 3.2f)], dark);
        for (int i = 0; i < 4; i++) paper.Lift([(-69 - i * 6, -3, .5f), (-67 - i * 6, 3, .5f)]);
        float wing = 12 + level * 2.5f;
        paper.Stroke([(-52 + level * 2, wing, 1.6f), (-59, wing * .5f, 3.4f), (-60, 0, 4.4f), (-59, -wing * .5f, 3.4f),
            (-52 + level * 2, -wing, 1.6f)], dark);
        paper.Stroke([(-60, 0, 2.4f), (-59.5f, 0, 2.4f)], level == 1 ? red : jade with { Cover = 1 });
        paper.Stroke([(-93, 0, 4.2f), (-95, 0, 4.2f)], level == 3 ? red : dark);
        return paper;
    }

    /// As they were forged in older times: short, with a blade like a leaf and a ring instead of a knob.
    static PropCanvas Leaf()
    {
        var paper = Paper(200, 56);
        paper.Stroke([(-90, 0, 13), (-74, 0, 12), (-60, 0, 9), (-42, 0, 17), (-34, 0, 12.5f), (-6, 0, 13.4f), (44, 0, 17.5f), (78, 0, 14),
            (100, 0, 3)], shine);
        paper.Stroke([(-34, 0, 8), (-6, 0, 9.2f), (44, 0, 13.6f), (76, 0, 10), (99, 0, .6f)], steel with { Seed = 5 });
        paper.Stroke([(-32, 0, 3.4f), (40, 0, 5.6f), (90, 0, .6f)], core);
        paper.Stroke([(-52, 15, 1.2f), (-42, 9, 4.2f), (-40, 0, 5.4f), (-42, -9, 4.2f), (-52, -15, 1.2f)], dark with { Seed = 4 });
        paper.Stroke([(-44, 0, 4), (-68, 0, 3.6f)], dark);
        for (int i = 0; i < 3; i++) paper.Lift([(-50 - i * 6, -3.4f, .5f), (-48 - i * 6, 3.4f, .5f)]);
        paper.Stroke([(-68, 0, 2.6f), (-74, 9, 2.8f), (-86, 8, 2.8f), (-91, 0, 2.8f), (-86, -8, 2.8f), (-74, -9, 2.8f), (-68, 0, 2.6f)], dark);
        paper.Stroke([(-42, 0, 2.2f), (-41.5f, 0, 2.2f)], red);
        return paper;
    }

    /// For a hand with reach: thin, with a round guard and a grip for two.
    static PropCanvas Long()
    {
        var paper = Paper(244, 56);
        paper.Stroke([(-118, 0, 8), (-76, 0, 8), (-66, 0, 20), (-58, 0, 12.4f), (20, 0, 11.6f), (76, 0, 10), (101, 0, 3)], shine);
        paper.Stroke([(-62, 0, 7.8f), (20, 0, 7.3f), (74, 0, 6), (100, 0, .5f)], steel with { Seed = 7 });
        paper.Stroke([(-60, 0, 3), (10, 0, 3.4f), (90, 0, .5f)], core);
        paper.Stroke([(-66, 17, 4.2f), (-67, 0, 5), (-66, -17, 4.2f)], dark with { Seed = 2 });
        paper.Stroke([(-70, 0, 3), (-112, 0, 2.8f)], dark);
        paper.Stroke([(-74, 0, 4.4f), (-108, 0, 4)], red);
        for (int i = 0; i < 4; i++) paper.Stroke([(-78 - i * 8, -4, .9f), (-75 - i * 8, 4, .9f)], dark);
        paper.Stroke([(-113, 0, 4.4f), (-116, 0, 4)], dark);
        return paper;
    }

    /// A horseman's: one edge, a back with rings in it, and all its weight before the tip.
    static PropCanvas Sabre()
    {
        var paper = Paper(210, 64);
        paper.Stroke([(-100, 2, 8), (-62, 0, 8), (-54, 0, 17), (-20, -1, 14), (40, -3, 20), (76, 0, 17), (101, 8, 3)], shine);
        for (int i = 0; i < 4; i++)
        {
            float x = -22 + i * 21, y = 12 + i * 1.6f;
            paper.Stroke([(x - 5, y, 1.5f), (x - 2, y + 5, 1.5f), (x + 3, y + 5, 1.5f), (x + 5, y, 1.5f), (x, y - 4, 1.5f), (x - 5, y, 1.5f)], dark);
        }
        paper.Stroke([(-54, 0, 8), (-20, -1, 9), (40, -3, 15), (74, 0, 11.5f), (100, 9, .6f)], steel with { Seed = 9 });
        paper.Stroke([(-50, 1, 3.4f), (0, 1, 4.4f), (50, 1, 6), (90, 6, .6f)], core);
        paper.Stroke([(-56, 15, 2.4f), (-59, 6, 4.6f), (-59, -6, 4.6f), (-56, -15, 2.4f)], dark with { Seed = 3 });
        paper.Stroke([(-62, 0, 3.8f), (-80, 1, 3.8f), (-95, 4, 4)], red);
        for (int i = 0; i < 3; i++) paper.Stroke([(-67 - i * 8, -4, .9f), (-64 - i * 8, 4, .9f)], dark);
        paper.Stroke([(-96, 4, 5.2f), (-99, 5, 4.6f)], dark);
        return paper;
    }

    /// Forged in waves, so that it runs like a flame.
    static PropCanvas Flame()
    {
        var paper = Paper(210, 64);
        Dab[] Waves(float wide) =>
            [(-56, 0, 8 + wide), (-36, 4, 8 + wide), (-12, -5, 8 + wide), (14, 5, 7.6f + wide), (40, -4.4f, 7 + wide),
            (66, 3, 5.4f + wide), (100, 0, .6f + wide * .4f)];
        paper.Stroke([(-102, 0, 9), (-64, 0, 8), (-56, 0, 14)], shine);
        paper.Stroke(Waves(6), shine);
        paper.Stroke(Waves(1.6f), steel with { Seed = 4 });
        paper.Stroke(Waves(-4.2f).AsSpan(0, 6), core);
        paper.Stroke([(-44, 18, 1), (-54, 12, 4), (-60, 0, 5), (-54, -12, 4), (-44, -18, 1)], dark with { Seed = 6 });
        paper.Stroke([(-62, 0, 3.4f), (-90, 0, 3.2f)], dark);
        for (int i = 0; i < 3; i++) paper.Lift([(-70 - i * 7, -3, .6f), (-68 - i * 7, 3, .6f)]);
        paper.Stroke([(-92, 0, 4), (-97, 0, 6.2f), (-101, 0, 2)], red);
        return paper;
    }

    /// In the hand of an enemy the blade has run black.
    static PropCanvas Held(PropCanvas paper, float width, float from, float length = 1)
    {
        paper.Stroke([(from, 0, width), (30 * length, 0, width * .9f), (70 * length, 0, width * .75f), (99 * length, 0, .6f)],
            iron with { Ink = 2.2f, Dry = .25f });
        paper.Stroke([(from + 4, 1, .6f * length), (20 * length, 1.5f, 1.4f * length), (86 * length, 0, .4f)], red with { Cover = 0 });
        return paper;
    }

    /// A slab of iron with a ground edge. From the second level on jade is let into it.
    static PropCanvas Heavy(int level, bool cracked, bool free = true)
    {
        var paper = Paper(300, 96);
        if (free) paper.Stroke([(-142, 0, 10), (-92, 0, 10), (-78, 0, 20), (0, 0, 22), (96, 0, 23), (130, -2, 17), (150, -7, 4)], shine);
        paper.Stroke([(-76, 0, 15), (0, 0, 17), (96, 0, 18.5f), (128, -2, 13), (149, -8, 1)], iron);
        paper.Stroke([(-72, -12, 3), (0, -13.5f, 4), (96, -14.5f, 4.2f), (128, -11, 3), (148, -8, .6f)], steel with { Contour = .8f });
        paper.Stroke([(-68, 3, 1.4f), (30, 4, 2.2f), (110, 4, .8f)], jade with { Ink = 2.4f });
        paper.Lift([(-62, 8, .8f), (30, 9, 1.6f), (104, 9, .6f)], .6f);
        for (int i = 0; level > 1 && i < level; i++) Rune(paper, -46 + i * 38, 4, .8f, jade with { Ink = 2, Cover = 1 });
        paper.Stroke([(-86, 0, 5), (-138, 0, 4.6f)], dark);
        for (int i = 0; i < 6; i++) paper.Stroke([(-94 - i * 8, -5, 1.2f), (-90 - i * 8, 5, 1.2f)], red with { Cover = 0 });
        paper.Stroke([(-70, 25, 3), (-80, 14, 6.5f), (-81, 0, 7.5f), (-80, -14, 6.5f), (-70, -25, 3)], dark);
        paper.Stroke([(-81, 0, 4), (-80, 0, 4)], red);
        paper.Stroke([(-142, 0, 6.5f), (-144, 0, 6.5f)], dark);
        if (cracked) Crack(paper);
        return paper;
    }

    /// Long and broad enough to stand on. Each level has more jade let into it; steered, that shines.
    static PropCanvas Ridden(int level, bool lit)
    {
        var paper = Paper(520, 130);
        paper.Stroke([(-138, 0, 20), (-40, 1, 23), (120, 0, 25), (196, -3, 18), (244, -12, 1)], iron with { Seed = 3 });
        paper.Stroke([(-132, -17, 4), (-20, -18.5f, 5), (120, -19.5f, 5.4f), (196, -16, 4), (240, -12, .8f)], steel with { Contour = .8f });
        paper.Lift([(-126, 13, 1), (20, 15, 1.8f), (170, 12, .6f)], .6f);
        paper.Stroke([(-122, 4, 2.4f), (30, 5, 3.4f), (188, 1, 1)], jade with { Ink = lit ? .9f : 2.4f, Cover = lit ? 1 : 0 });
        for (int i = 0; i < level; i++) Rune(paper, -96 + i * 62, 4, 1, jade with { Ink = lit ? .8f : 2, Cover = 1 });
        paper.Stroke([(-160, 0, 6.5f), (-236, 0, 5.8f)], dark);
        for (int i = 0; i < 9; i++) paper.Stroke([(-172 - i * 7, -6, 1.4f), (-168 - i * 7, 6, 1.4f)], red with { Cover = 0 });
        paper.Stroke([(-118, 38, 2), (-136, 27, 8), (-150, 12, 9), (-152, 0, 10), (-150, -12, 9), (-136, -27, 8), (-118, -38, 2)],
            dark with { Seed = 5 });
        paper.Stroke([(-152, 0, 5.5f), (-150, 0, 5.5f)], lit ? jade with { Ink = .8f, Cover = 1 } : red);
        paper.Stroke([(-240, 0, 9), (-243, 0, 9)], dark);
        return paper;
    }

    static void Rune(PropCanvas paper, float x, float y, float size, Brush brush)
    {
        paper.Stroke([(x - 13 * size, y, 1), (x, y + 9 * size, 3 * size), (x + 13 * size, y, 1)], brush);
        paper.Stroke([(x - 13 * size, y, 1), (x, y - 10 * size, 3 * size), (x + 13 * size, y, 1)], brush);
    }

    /// Light that runs along the blade.
    static PropCanvas Flow()
    {
        var paper = Paper(420, 130);
        paper.Stroke([(-130, 0, 20), (0, 1, 27), (130, 0, 26), (200, -6, 8)], jade with { Ink = .4f, Soft = .9f, Dry = .2f, Bristle = 3, Seed = 2 });
        paper.Stroke([(-120, 9, 1), (20, 11, 3.4f), (150, 8, 1)], jade with { Ink = .5f, Dry = .5f, Bristle = 4 });
        paper.Stroke([(-110, -10, 1), (40, -12, 3.4f), (180, -10, 1)], jade with { Ink = .5f, Dry = .5f, Bristle = 4 });
        return paper;
    }

    /// Glowing, as wide as the blade.
    static PropCanvas Cracks()
    {
        var paper = Paper(420, 130);
        var dice = new Random(4);
        foreach (float x in (ReadOnlySpan<float>)[-84, 6, 70, 158])
        {
            float at = x, width = 2.6f;
            for (float y = 22; y > -20; y -= 9)
            {
                float next = x + dice.Next(-11, 12);
                paper.Stroke([(at, y, width), (next, y - 9, width * .7f)], red with { Ink = 1.2f, Seed = (int)y });
                if (dice.Next(2) == 0) paper.Stroke([(next, y - 9, width * .6f), (next + dice.Next(-34, 35), y - 6, .4f)], red with { Ink = 1.1f });
                (at, width) = (next, width * .86f);
            }
        }
        return paper;
    }

    static void Crack(PropCanvas paper)
    {
        paper.Lift([(-20, 18, 2), (-8, 8, 1.4f), (-14, -2, 1.6f), (2, -10, 1.2f), (-2, -18, 2)], .4f);
        paper.Lift([(64, 19, 2), (58, 9, 1.2f), (70, 2, 1.6f), (62, -8, 1), (74, -19, 1.8f)], .4f);
        paper.Lift([(-12, 0, 1), (-30, -6, .6f)], .4f);
        paper.Lift([(66, 0, 1), (88, 5, .5f)], .4f);
    }

    /// Only a stroke of jade, or of smoke, in the air, with the bristles still to be seen.
    static PropCanvas Virtual(float half, float width, Brush air)
    {
        var paper = Paper(half * 2, width * 7);
        paper.Stroke([(-half * .55f, 0, width), (half * .4f, 0, width * .9f), (half * .99f, 0, .5f)],
            air with { Ink = .9f, Dry = .55f, Rim = 1.2f, Bristle = 7, Contour = 1.2f });
        paper.Stroke([(-half * .5f, 0, width * .3f), (half * .8f, 0, .4f)], air with { Ink = 1.6f });
        paper.Stroke([(-half * .6f, width * 1.9f, 1), (-half * .62f, 0, width * .5f), (-half * .6f, -width * 1.9f, 1)], air);
        paper.Stroke([(-half * .64f, 0, width * .45f), (-half * .97f, 0, width * .3f)], air with { Dry = .7f });
        return paper;
    }

    /// Jade that has run out of the blade into wet paper: a wash with a rim, and wisps along it.
    static PropCanvas Aura()
    {
        var paper = new PropCanvas(320, 76, 76, 60);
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

using static Vorlane.Painter.Gleam;

namespace Vorlane.Painter;

/// What people and beasts left in the rock below roads, forges and mountains, painted as all that is buried.
static class Wrecks
{
    public static readonly Painting[] All = [new("sunk-cart", Cart), new("sunk-boat", Boat), new("sunk-chain", Chain), new("sunk-fish", Fish),
        new("sunk-coal", Coal)];

    static readonly Gleam Rotten = new(1, .35f, .1f, Light: .75f);

    /// It went down in a hole in the road, and earth has taken all but a piece of one wheel.
    static PropCanvas Cart()
    {
        var paper = Buried.Paper();
        var hub = new Vector2(60, 200);
        paper.Pull([At(-.75f, 30, 26), At(-.75f, 150, 19), At(-.75f, 300, 24)], Rotten with { Seed = 2 });
        paper.Pull([At(-.05f, 30, 26), At(-.05f, 150, 19), At(-.05f, 300, 24)], Rotten with { Seed = 5 });
        paper.Pull([At(.7f, 30, 26), At(.68f, 130, 18), At(.7f, 210, 2)], Rotten with { Seed = 7 });
        var rim = new Dab[12];
        for (int i = 0; i < rim.Length; i++) rim[i] = At(.42f - .2f * i, 300, i is 0 or 11 ? 8 : 36);
        paper.Pull(rim, Rotten with { Seed = 1 });
        paper.Pull([At(-1.57f, 44, 44), At(1.57f, 30, 50)], Rotten with { Seed = 3 });
        return paper;

        Dab At(float turn, float away, float half) => (hub.X + away * MathF.Sin(turn), hub.Y + away * MathF.Cos(turn), half);
    }

    /// Between its two sides its ribs are seen.
    static PropCanvas Boat()
    {
        var paper = Buried.Paper();
        paper.Pull([(-860, 500, 6), (-640, 400, 30), (-200, 330, 40), (300, 330, 40), (700, 410, 30), (960, 530, 8)], Shaded with { Seed = 9 });
        for (float x = -520; x < 600; x += 260) paper.Pull([(x, 380, 20), (x + 40, 300, 26), (x + 80, 200, 20)], Lit with { Seed = x });
        for (int plank = 2; plank >= 0; plank--)
        {
            float shorter = 90 * plank, y = -90 * plank;
            paper.Pull([(shorter - 960, 480 + y, 10), (.7f * shorter - 700, 330 + y, 50), (-200, 230 + y, 60), (300, 230 + y, 60),
                (760 - .7f * shorter, 340 + y, 50), (1010 - shorter, 520 + y, 8)], Wet with { Seed = plank + 20, Turned = -.15f * plank });
        }
        return paper;
    }

    /// Whatever it held has torn it.
    static PropCanvas Chain()
    {
        var paper = Buried.Paper();
        Link(paper, -640, 350, .12f);
        Link(paper, 140, 350, -.16f);
        paper.Pull([(-470, 390, 44), (-250, 400, 62), (-20, 372, 44)], Wet with { Seed = 3 }); // these are seen from their edge
        paper.Pull([(330, 320, 44), (560, 330, 62), (800, 400, 48), (900, 450, 20)], Wet with { Seed = 4, End = .4f });
        return paper;
    }

    /// Longer than high, and so far turned.
    static void Link(PropCanvas paper, float x, float y, float turned)
    {
        var line = new Dab[17];
        var (sin, cos) = MathF.SinCos(turned);
        for (int i = 0; i < line.Length; i++)
        {
            var (up, along) = MathF.SinCos(i * MathF.Tau / (line.Length - 1) - 2);
            var at = new Vector2(310 * MathF.Sign(along) * MathF.Sqrt(MathF.Abs(along)), 140 * up);
            line[i] = (x + at.X * cos - at.Y * sin, y + at.X * sin + at.Y * cos, 46 + 6 * along);
        }
        paper.Pull(line, Wet with { Seed = x });
    }

    /// These mountains lay below the sea once.
    static PropCanvas Fish()
    {
        var paper = Buried.Paper();
        for (int i = 0; i < 11; i++)
        {
            float x = 150 - 100 * i, y = 330 - 6 * i, reach = 190 - 14 * i;
            paper.Pull([(x, y, 22), (x - 70, y + .6f * reach, 20), (x - 150, y + reach, 3)], Lit with { Seed = i });
            paper.Pull([(x, y, 22), (x - 60, y - .7f * reach, 22), (x - 160, y - 1.2f * reach, 3)], Wet with { Seed = i + 30 });
        }
        paper.Pull([(260, 330, 50), (-100, 330, 40), (-600, 290, 28), (-1000, 250, 6)], Wet);
        paper.Pull([(300, 220, 60), (560, 140, 60), (860, 150, 34), (1010, 210, 4)], Shaded with { Seed = 2 }); // jaw
        paper.Fill([(180, 300), (200, 450), (340, 530), (540, 520), (760, 430), (960, 390), (1010, 330), (900, 300), (700, 290), (520, 250),
            (340, 190)], Wet, new(1, -.2f));
        paper.Pull([(430, 420, 30), (490, 430, 46), (540, 410, 20)], Gone);
        for (float x = 640; x < 960; x += 60) // teeth
            paper.Pull([(x, 240 + .1f * x, 20), (x + 10, 170 + .13f * x, 13), (x, 60 + .22f * x, 2)], Lit with { Seed = x });
        return paper;
    }

    /// A tree that burnt long ago. Below its bark it has never gone out.
    static PropCanvas Coal()
    {
        var paper = Buried.Paper();
        paper.Canvas.Rust = new(1, .6f, .13f);
        paper.Pull([(-520, 420, 30), (-640, 440, 24), (-760, 500, 3)], new(1.2f, .4f, .1f, 6, .7f)); // branches
        paper.Pull([(-330, 360, 44), (-470, 424, 36), (-590, 526, 14)], new(1.3f, .5f, .1f, 4, .8f));
        paper.Pull([(330, 430, 36), (470, 490, 28), (640, 520, 4)], new(1.2f, .5f, .1f, 5, .7f));
        for (int strand = 4; strand >= 0; strand--) // of its bark: only on the highest light falls
        {
            float y = 440 - 46 * strand, half = strand == 0 ? 27 : 36;
            paper.Pull([(-1030, y - 90, .5f * half), (-560, y - 50, 1.2f * half), (-60, y - 6, half), (420, y + 22, 1.1f * half),
                (1040, y + 20, .4f * half)], new(1.05f, .3f, .1f, 3 * strand, strand == 0 ? .95f : .56f - .09f * strand));
        }
        Ember((-640, 336), (-520, 346), (-470, 338), (-330, 362), (-250, 360), (-120, 376));
        Ember((-60, 330), (90, 342), (130, 332), (300, 352), (420, 364), (450, 354), (590, 366));
        Ember((140, 424), (260, 430), (300, 420), (440, 438));
        return paper;

        void Ember(params ReadOnlySpan<(float X, float Y)> crack)
        {
            Dab[] glow = new Dab[crack.Length], black = new Dab[crack.Length];
            for (int i = 0; i < crack.Length; i++)
            {
                float half = i == 0 || i == crack.Length - 1 ? 1 : 4 + 3 * (i % 2);
                (glow[i], black[i]) = ((crack[i].X, crack[i].Y, half), (crack[i].X, crack[i].Y, 3 * half));
            }
            paper.Stroke(black, new() { Ink = 3, Cover = 1, Rim = 0, Wobble = .4f });
            paper.Stroke(glow, new() { Pigment = "rust", Cover = 1, Rim = 0, Wobble = .4f });
        }
    }
}

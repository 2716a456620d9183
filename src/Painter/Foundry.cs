using static Vorlane.Painter.Clay;
using static Vorlane.Painter.Metal;

namespace Vorlane.Painter;

/// Where swords as tall as hills were made: kilns, an anvil, and whatever still hangs from the cranes.
static class Foundry
{
    public static readonly Painting[] All =
    [
        new("hung-block", HungBlock),
        new("hung-hook", HungHook),
        new("hung-ladle", HungLadle),
        new("hung-chains", HungChains),
        new("furnace", Furnace),
        new("kiln", Kiln),
        new("anvil", Anvil),
        new("drowned-bell", Bells.Drowned),
        new("bell", static () => HungBell(100, 112)),
        new("hung-bell", static () => HungBell(2200, 56)),
    ];

    static readonly Load Wet = new(1.3f, .8f, Ink: 2.8f), Rope = new(1.5f, 1.1f, Falls: false, Ink: 3.4f);

    /// A block of rock that hangs aslant, with ropes that have cut into it. It hangs from its foot.
    static PropCanvas HungBlock()
    {
        var paper = new PropCanvas(560, 3240, 420, 44);
        PaintChain(paper, new(0, 3220), new(0, 130), 40);
        PaintStone(new(paper, new(20, -380), 8));
        foreach (var (x, y, foot, end) in (ReadOnlySpan<(float, float, float, float)>)[(-92, -22, -130, -330), (150, -54, 112, -368)]) // ropes
        {
            paper.Sweep([(0, 146, 9), (x, y, 11)], Rope);
            paper.Sweep([(x, y, 13), ((x + foot) / 2 + 10, (y + end) / 2, 14), (foot, end, 12)], Rope);
        }
        return paper;
    }

    /// Grey, or it would be a hole in a dark sky: paler only along its upper edge, wet below and away from the light, and cracked from above.
    static void PaintStone(Aslant stone)
    {
        stone.Fill([(-226, 40), (-252, 150), (-232, 236), (-196, 330), (-142, 352), (-118, 334), (-92, 350), (10, 376), (84, 360), (106, 340),
            (134, 350), (206, 318), (222, 250), (250, 200), (226, 80), (170, 44), (140, 16), (112, 26), (84, 2), (-40, -20), (-96, 8), (-122, 26),
            (-150, 14)], new() { Ink = .4f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .04f, Bristle = 5 });
        stone.Sweep([(-60, 318, 80), (-50, 200, 100), (-60, 20, 100)], new(.62f, .9f, .1f, 5, Ink: 1.15f));
        stone.Sweep([(130, 306, 100), (120, 190, 120), (130, 20, 120)], new(.5f, .85f, -.2f, 6, Ink: 1.15f));
        stone.Sweep([(-170, 350, 40), (-200, 220, 70), (-190, 90, 90), (-190, -10, 90)], Wet with { Aside = .35f });
        stone.Sweep([(-240, 40, 80), (-60, 20, 76), (100, 44, 60), (240, 110, 24)], Wet with { Aside = -.25f, Seed = 2 });
        stone.Sweep([(20, 380, 60), (44, 260, 90), (10, 150, 100)], new(.34f, .56f, 0, 3));
        stone.Sweep([(190, 330, 20), (216, 230, 40), (190, 90, 50)], new(.9f, .5f, -.3f, 4));
        foreach (var crack in (ReadOnlySpan<Dab[]>)[[(-30, 370, 10), (6, 300, 8), (-20, 250, 8), (20, 170, 5), (4, 100, 1)],
            [(-14, 254, 6), (-62, 200, 4), (-70, 160, 1)]])
            for (int i = 1; i < crack.Length; i++) // its corners are sharp
                stone.Stroke(crack.AsSpan(i - 1, 2), new() { Ink = 4, Rim = 0, Wobble = .3f, Seed = i });
    }

    /// An empty hook, bent by what it carried. It hangs from its foot.
    static PropCanvas HungHook()
    {
        var paper = new PropCanvas(190, 2640, 180, 44);
        PaintChain(paper, new(0, 2630), new(0, 36), 34);
        paper.Stroke([(0, 42, 10), (0, 6, 13), (0, -20, 11)], Bronze);
        paper.Stroke([(0, -14, 10), (22, -50, 13), (56, -84, 16), (50, -132, 17), (0, -156, 18), (-52, -130, 14), (-66, -88, 3)], Bronze);
        return paper;
    }

    /// Tilted, and still half full. It hangs from its foot.
    static PropCanvas HungLadle()
    {
        var paper = new PropCanvas(380, 2640, 350, 44);
        PaintChain(paper, new(0, 2630), new(0, 60), 33);
        paper.Stroke([(-120, -90, 8), (-104, 10, 10), (0, 66, 12), (112, -20, 10), (126, -130, 8)], Bronze);
        paper.Stroke([(14, -70, 124), (2, -160, 122), (-14, -226, 98), (-20, -262, 66)],
            Bronze with { Ink = 1.35f, Lit = .4f, FlatStart = true, Seed = 3 });
        paper.Stroke([(-126, -70, 10), (0, -84, 15), (140, -104, 10)], Bronze with { Seed = 4 });
        paper.Stroke([(-110, -170, 4), (0, -186, 8), (110, -196, 4)], Shade);
        paper.Stroke([(132, -110, 7), (150, -180, 9), (148, -300, 2)], new() { Ink = 1.5f, Pigment = "red", Dry = .4f });
        return paper;
    }

    /// One is torn, the other one is empty. They hang from their foot.
    static PropCanvas HungChains()
    {
        var paper = new PropCanvas(330, 2640, 40, 44);
        PaintChain(paper, new(-70, 2630), new(-44, 420), 29);
        PaintChain(paper, new(90, 2630), new(30, 10), 34);
        paper.Stroke([(-44, 430, 7), (-70, 396, 8), (-62, 356, 3)], Bronze); // a link that has opened
        return paper;
    }

    /// As high as a house, with an open mouth.
    static PropCanvas Furnace()
    {
        var paper = new PropCanvas(1100, 1500, 500, 44);
        paper.Carve(static p =>
        {
            float up = p.Y + 5, half = 4.6f - .05f * up - 1.5f * Noise.SmoothStep(6, 12, up) - 1.1f * Noise.SmoothStep(10, 15, up);
            return Any(Coursed(p, half, 13), Rim(p, 12.9f, half));
        }, 0);
        PaintFire(paper, 0, 1.5f, 1.2f);
        return paper;
    }

    /// Broad, with a chimney for each fire. One of them has fallen in.
    static PropCanvas Kiln()
    {
        var paper = new PropCanvas(1340, 1300, 500, 44);
        paper.Carve(static p =>
        {
            var (broken, high, low) = (p + new Vector3(2.7f, 0, 0), p - new Vector3(.3f, 0, 1), p - new Vector3(3, 0, 0));
            float dome = (Ball(p, Vector3.Zero, new(5.1f, 5.5f, 4.6f)) + .14f * Tiled(-p.Y, 1.1f)) * .8f;
            return Any(Coursed(p, 5.2f, 0), dome, Cut(Coursed(broken, .85f, 8), broken, new(-1, 1, 0), 4.6f), Coursed(high, 1, 12.3f),
                Rim(high, 12.3f, 1), Coursed(low, .75f, 9), Rim(low, 9, .75f));
        }, 0);
        PaintFire(paper, -2, .5f, 1);
        paper.Stroke([(130, 400, 6), (190, 300, 12), (170, 210, 9), (250, 90, 5)], new() { Ink = 2.1f, Wobble = .3f }); // nobody has mended it
        paper.Stroke([(190, 292, 3), (176, 220, 5), (214, 150, 2)], new() { Ink = 1.7f, Pigment = "red" });
        return paper;
    }

    /// Round, and of bricks.
    static float Coursed(Vector3 p, float half, float top) => Math.Max(FromUpright(p) - half + .1f * Tiled(-p.Y, 1.1f), p.Y - top) * .8f;

    static float Rim(Vector3 p, float up, float half) => Ball(p, new(0, up, 0), new(half + .35f, .35f, half + .35f));

    /// Behind the mouth of an oven. half: of its width.
    static void PaintFire(PropCanvas paper, float x, float y, float half)
    {
        (x, y, half) = (x * 100, y * 100, half * 100);
        paper.Stroke([(x, y, half * 1.15f), (x, y + half * 1.3f, half * 1.2f), (x, y + half * 2.1f, half * .6f)],
            new() { Ink = 2.3f, Cover = 1, FlatStart = true, Wobble = .05f });
        paper.Canvas.Rust = new(.78f, .2f, .05f);
        var fire = new Brush { Ink = 2.4f, Pigment = "rust", Cover = 1, Rim = 0, Soft = .06f, Dry = .5f, Part = .4f, FlatStart = true, Bristle = 7 };
        foreach (var (aside, high, broad) in (ReadOnlySpan<Dab>)[(-.1f, 2.1f, .34f), (-.62f, 1.5f, .27f), (.44f, 1.75f, .3f), (.72f, 1.1f, .22f)])
        {
            Tongue(1, 1, fire with { Seed = high });
            Tongue(.5f, .74f, fire with { Ink = 0, Part = .6f, Bristle = 4, Seed = aside });

            void Tongue(float part, float up, Brush brush)
            {
                float from = x + aside * half, thick = half * broad * part, tip = half * high * up;
                paper.Stroke([(from, y, thick), (from + half * .1f, y + tip * .3f, thick * 1.15f), (from - half * .07f, y + tip * .65f, thick * .55f),
                    (from + half * .1f, y + tip, .5f)], brush);
            }
        }
        paper.Stroke([(x - half, y + 2, half * .1f), (x - half * .3f, y + 4, half * .17f), (x + half, y + 1, half * .12f)], // coal
            new() { Ink = 2.6f, Cover = 1, Wobble = .4f, Bristle = 3 });
    }

    /// An anvil for swords as tall as hills.
    static PropCanvas Anvil()
    {
        var paper = new PropCanvas(1040, 520, 30, 56);
        var iron = paper.Carve(static p =>
        {
            float foot = With(Box(p, new(0, .4f, 0), new(3.3f, .5f, 1.6f)), Box(p, new(0, 1.8f, 0), new(1.6f, 1.4f, 1)), .8f);
            float face = With(Box(p, new(.7f, 3.5f, 0), new(2.8f, .8f, 1.3f)), Rod(p, new(-1.6f, 3.6f, 0), .7f, new(-5, 4.15f, 0), .08f), .5f);
            return Math.Max(With(foot, face, .5f), p.Y - 4.3f);
        }, .5f);
        iron.Line(paper.Canvas, [(.4f, 4.3f, 1.3f, 4), (.7f, 3.7f, 1.3f, 6), (.3f, 3.2f, 1.3f, 4), (.5f, 2.8f, 1.2f, 1)], Shade with { Ink = 2 });
        return paper;
    }

    /// A bell with a seal that forbids to ring it. It hangs from its foot. rope: how long that is.
    static PropCanvas HungBell(float rope, float pixelsPerUnit)
    {
        var paper = new PropCanvas(360, rope, 400, pixelsPerUnit);
        paper.Stroke([(0, rope, 10), (3, rope * .5f, 8), (0, -8, 10)], new() { Ink = 2.2f, Cover = 1, Rim = 0, Wobble = .2f });
        for (float y = 4; y < rope; y += 18) paper.Stroke([(-7, y, 1), (0, y + 6, 2.4f), (7, y + 9, 1)], new() { Ink = .2f, Cover = 1, Seed = y });
        Bells.Paint(new(paper, new(0, -346), 0, .335f), pixelsPerUnit / 60);
        paper.Stroke([(10, -224, 33), (10, -286, 32)],
            new() { Ink = 1.7f, Pigment = "red", Cover = 1, FlatStart = true, FlatEnd = true, Wobble = .14f, Soft = .05f });
        foreach (var line in (ReadOnlySpan<Dab[]>)[[(12, -232, 4), (11, -276, 4)], [(13, -253, 4), (30, -252, 3)], [(-6, -246, 3), (-7, -275, 4)],
            [(-14, -278, 3), (34, -276, 5)]]) // 止: stop
            paper.Stroke(line, new() { Ink = .05f, Cover = 1, Rim = 0 });
        return paper;
    }
}

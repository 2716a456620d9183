namespace Vorlane.Painter;

/// Fire is pulled upwards with a loaded brush: light where that is wet, and torn into hairs where it leaves the paper.
static class Fires
{
    public static readonly Painting[] All =
    [
        new("far-fire", FarFire),
        new("flame-1", () => Flame(1)),
        new("flame-2", () => Flame(2)),
        new("flame-3", () => Flame(3)),
        new("smoke-1", () => Smoke(1, 60)),
        new("smoke-2", () => Smoke(2, -40)),
        new("buried-fire", Crust.Burst),
    ];

    /// Of each flame: how far it leans, how far it swings to the side, and where in that it begins. Then its licks: where each leaves it, to which
    /// side, and how high that one is.
    static readonly (float Lean, float Swing, float Phase, (float From, float Side, float High)[] Licks)[] flames =
    [
        (-26, 24, .4f, [(.1f, -1, 190), (.2f, 1, 150)]),
        (30, 20, 2.6f, [(.08f, 1, 210), (.26f, -1, 130)]),
        (-8, 30, 4.4f, [(.06f, -1, 150), (.1f, 1, 180), (.34f, -1, 110)]),
    ];

    /// One tongue of a fire, with the licks that part from it. It gets its colour when it is drawn, by `shaders/spilt`, and has no end below:
    /// there it comes out of what burns.
    static PropCanvas Flame(int kind)
    {
        const float high = 380;
        var (lean, swing, phase, licks) = flames[kind - 1];
        var paper = new PropCanvas(270, 400, 30, 64);
        var tongue = new Dab[9];
        for (int i = 0; i < tongue.Length; i++)
        {
            float part = i / 8f, broad = 52 * MathF.Pow(1 - part, .85f) * (.55f + .45f * Noise.SmoothStep(0, .2f, part));
            tongue[i] = (Middle(part), part * high, broad + .3f);
        }
        var lines = new List<Dab[]> { tongue };
        foreach (var (from, side, reach) in licks)
        {
            var (x, y) = (Middle(from) + side * 16, from * high);
            lines.Add([(x, y, 20), (x + side * 22, y + .2f * reach, 22), (x + side * 40, y + .46f * reach, 14), (x + side * 36, y + .72f * reach, 6),
                (x + side * 52, y + reach, .3f)]);
        }
        paper.Spill(lines, 4, Stays);
        return paper;

        float Middle(float part) => lean * part * part + swing * part * MathF.Sin(4.4f * part + phase);

        float Stays(float x, float y)
        {
            float part = Math.Clamp(y / high, 0, 1), across = (x - Middle(part)) / 50;
            float hair = .6f * Noise.At(across * 5 + 40 * kind, part * 2) + .4f * Noise.At(across * 13 + 90, part * 3 + kind);
            return (1.06f - .62f * part - .36f * across * across + .8f * (hair - .5f)) * Noise.SmoothStep(-26, 70, y + 60 * (hair - .5f));
        }
    }

    /// What rises from it: one long pull with little ink, which opens and runs dry.
    static PropCanvas Smoke(int kind, float turn)
    {
        var paper = new PropCanvas(420, 1100, 20, 24);
        var wash = new Brush { Ink = .75f, InkEnd = .3f, DryStart = .1f, Dry = 1.1f, Part = .35f, Rim = 0, Soft = .35f, Wobble = .2f, Bristle = 6,
            Seed = kind };
        paper.Stroke([(0, 0, 10), (turn * .4f, 180, 60), (-turn * .5f, 460, 96), (turn * .6f, 760, 120), (-turn * .2f, 1080, 60)], wash);
        paper.Stroke([(turn * .3f, 60, 10), (turn * .8f, 300, 40), (turn * .1f, 620, 54), (turn * 1.2f, 900, 20)],
            wash with { Seed = kind + 5, Ink = .6f });
        return paper;
    }

    /// As high as a house: tongues that lean over each other, the lowest ones in front.
    static PropCanvas FarFire()
    {
        var paper = new PropCanvas(900, 1300, 20, 36);
        paper.Canvas.Rust = new(.72f, .2f, .06f);
        var fire = new Brush { Ink = 2, Pigment = "rust", Cover = 1, Dry = .5f, Part = .45f, Rim = 0, Soft = .06f, Wobble = .12f, Bristle = 7 };
        var light = fire with { Ink = 0, Dry = 1, Part = .7f, Bristle = 4 };
        foreach (var (x, tip, half) in (ReadOnlySpan<Dab>)[(20, 1250, 100), (130, 940, 84), (-110, 1010, 84), (-230, 720, 76), (250, 610, 70),
            (60, 700, 80), (-330, 430, 56), (-70, 540, 84), (170, 400, 70), (350, 300, 44), (-190, 330, 64), (40, 310, 70)])
        {
            float bend = -half * (.5f + .6f * ((tip + x) % 7) / 7);
            Tongue(1, 1, fire with { Seed = tip + 2 });
            Tongue(.52f, .8f, light with { Seed = tip + 3 });

            void Tongue(float broad, float part, Brush brush)
            {
                paper.Stroke([At(0, 0, 1), At(-.8f, .2f, 1.25f), At(.3f, .44f, .7f), At(1.4f, .66f, .36f), At(1.2f, .84f, .16f), At(2 * part, 1, 0)],
                    brush);

                Dab At(float aside, float up, float thick) => (x + aside * bend, up * part * tip - 10, half * broad * thick + .5f);
            }
        }
        return paper;
    }
}

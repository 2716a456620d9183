namespace Vorlane.Painter;

/// <summary>Paints fires, in upward strokes of a full brush: bright at their foot, and torn into thin flames at the top.</summary>
static class Fires
{
    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All =
    [
        new("far-fire", FarFire),
        new("flame-1", () => Flame(1)),
        new("flame-2", () => Flame(2)),
        new("flame-3", () => Flame(3)),
        new("smoke-1", () => Smoke(1, 60)),
        new("smoke-2", () => Smoke(2, -40)),
        new("burnt-roof", BurntRoof),
        new("buried-fire", BurstRock.Burst),
    ];

    /// <summary>
    /// The pulls of each flame, from back to front. Side is 1 or -1, the side on which ink pools; on the other one it bleeds into the
    /// air.
    /// </summary>
    static readonly (float Side, Dab[] Line)[][] flames =
    [
        [
            (1, [(-26, 10, 16), (-58, 80, 25), (-74, 150, 17), (-60, 214, 11), (-76, 266, 6)]),
            (1, [(0, -26, 26), (-8, 50, 54), (-26, 130, 47), (-6, 216, 29), (24, 290, 19), (24, 346, 13), (44, 396, 8)]),
            (-1, [(34, -10, 16), (56, 50, 23), (58, 104, 14), (84, 164, 6)]),
        ],
        [
            (-1, [(34, 20, 18), (66, 110, 24), (60, 196, 18), (78, 270, 13), (68, 344, 8)]),
            (1, [(6, -26, 34), (22, 40, 62), (10, 112, 52), (-34, 176, 30), (-60, 226, 20), (-60, 296, 11)]),
        ],
        [
            (1, [(-26, 0, 18), (-60, 74, 24), (-62, 140, 15), (-82, 206, 7)]),
            (1, [(4, -26, 36), (-6, 56, 62), (6, 134, 53), (24, 214, 32), (10, 290, 18), (-10, 344, 12), (-2, 396, 7)]),
            (-1, [(26, -14, 24), (54, 50, 30), (56, 112, 17), (80, 176, 6)]),
        ],
    ];

    /// <summary>
    /// One tongue of a fire, with smaller ones that part from it. The shader "flame" colours it: the wetter, the brighter. It has no
    /// lower end, since it comes out of what burns.
    /// </summary>
    static WorldCanvas Flame(int kind)
    {
        var paper = new WorldCanvas(270, 400, 30, 64);
        var pulls = flames[kind - 1].Select(static pull => (pull.Side, Path: EffectImages.Path(pull.Line))).ToArray();
        paper.Spill([.. flames[kind - 1].Select(static pull => pull.Line)], 1, (x, y) => At(x, y).Stays, (x, y) => At(x, y).Wet);
        return paper;

        (float Stays, float Wet) At(float x, float y)
        {
            var (stays, wet) = (0f, 0f);
            for (int i = 0; i < pulls.Length; i++)
            {
                var (along, across) = EffectImages.PositionOnStroke(pulls[i].Path, x, y);
                if (Math.Abs(across) > 1.2f) continue;
                float half = pulls[i].Path[(int)(along * (pulls[i].Path.Count - 1))].Z;
                var here = Pulled(along, pulls[i].Side * across, half, 17 * kind + 5 * i);
                if (here.Stays > .2f) (stays, wet) = (Math.Max(stays, here.Stays), here.Wet);
            }
            return (stays * Noise.SmoothStep(-30, 40, y + 40 * (Noise.At(x * .12f, kind) - .5f)), wet);
        }
    }

    /// <summary>
    /// Returns how long the ink of a pull stays at a point, and how wet it is, from 0 to 1. <paramref name="across"/> is 1 where ink
    /// pools and -1 where it bleeds; <paramref name="half"/> is half the pull's width there.
    /// </summary>
    static (float Stays, float Wet) Pulled(float along, float across, float half, float seed)
    {
        float aside = across * half, middle = 1 - across * across;
        float hair = .6f * Noise.At(aside * .07f + seed, along * 1.1f) + .4f * Noise.At(aside * .17f + seed, along * 2.4f);
        float held = 1.05f - .5f * along + .7f * (hair - .5f), torn = hair + .2f * along * middle - .72f * Noise.SmoothStep(.2f, 1.05f, along);
        float bled = across + 1.05f - .9f * hair * (.5f + along);
        float pooled = Noise.SmoothStep(.6f, .75f, across + .5f * (Noise.At(along * 4, seed) - .5f));
        return (Math.Min(held, .16f + Math.Min(3.5f * torn, .6f * bled)),
            Math.Clamp(1 - 1.25f * along + 1.1f * (hair - .5f) - .8f * pooled + .2f * middle, 0, 1));
    }

    /// <summary>The smoke of a fire: one long pull with little ink, which opens and runs dry.</summary>
    static WorldCanvas Smoke(int kind, float turn)
    {
        var paper = new WorldCanvas(420, 1100, 20, 24);
        var wash = new Brush { Ink = .75f, InkEnd = .3f, DryStart = .1f, Dry = 1.1f, FrayedPart = .35f, Rim = 0, Soft = .35f, Wobble = .2f,
            Bristle = 6, Seed = kind };
        paper.Stroke([(0, 0, 10), (turn * .4f, 180, 60), (-turn * .5f, 460, 96), (turn * .6f, 760, 120), (-turn * .2f, 1080, 60)], wash);
        paper.Stroke([(turn * .3f, 60, 10), (turn * .8f, 300, 40), (turn * .1f, 620, 54), (turn * 1.2f, 900, 20)],
            wash with { Seed = kind + 5, Ink = .6f });
        return paper;
    }

    /// <summary>
    /// The burnt part of a roof, to be laid over a roof whose ridge is just below this image's foot: char along its ribs, and a hole
    /// with embers along its lower border, in which rafters still stand.
    /// </summary>
    static WorldCanvas BurntRoof()
    {
        var paper = new WorldCanvas(760, 40, 330, 48, -110);
        (paper.Canvas.Rust, paper.Canvas.Red, paper.Canvas.Lacquer) = (new(.93f, .3f, .05f), new(1, .84f, .6f), new(.08f, .02f, .02f));
        var coal = new Brush { Pigment = "lacquer", Ink = 3, Cover = 1, Rim = 0, Wobble = .4f, Dry = .3f };
        var run = coal with { Ink = 2, Cover = 0, Wobble = .3f, Dry = .7f, FrayedPart = .5f, Bristle = 3 };
        var fire = coal with { Pigment = "rust", Wobble = .2f, FrayedPart = .3f, Bristle = 4 };
        for (float along = .02f; along < 1; along += .045f) Down(along, 0, .45f + Torn(along, .5f), 17, run);
        for (float along = .2f; along < .84f; along += .03f) Down(along, .02f, .1f + Torn(along, .6f), 15, fire);
        for (float along = .21f; along < .83f; along += .03f) Down(along, .03f, .05f + Torn(along, .44f), 13, fire with { Pigment = "red" });
        foreach (var (along, from, to) in (ReadOnlySpan<(float, float, float)>)[(.22f, -.1f, .6f), (.33f, -.3f, .7f), (.44f, -.16f, .3f),
            (.54f, .2f, .8f), (.65f, -.36f, .7f), (.76f, -.2f, .5f)])
            Down(along, from, to, 7, coal);
        paper.Stroke([Slope(.16f, .24f, 5), Slope(.5f, .31f, 7), Slope(.84f, .22f, 5)], coal);
        return paper;

        static float Torn(float along, float max) => max * MathF.Sin(MathF.PI * along) * (.5f + .6f * Noise.At(along * 30, 5));

        void Down(float along, float from, float to, float half, Brush brush) => paper.Stroke(
            [Slope(along, from, half), Slope(along, (from + to) / 2, half), Slope(along, to, .6f * half)], brush with { Seed = 90 * along });

        // Both places go from 0 to 1, along the ridge and from there to the eaves. The ribs fan out, and sag.
        static Dab Slope(float along, float down, float half) => (float.Lerp(-206 + 387 * along, -600 + 840 * along, down),
            float.Lerp(-85 + 25 * along, -290 - 200 * along + 248 * along * along, down) - 70 * down * (1 - down), half);
    }

    /// <summary>A distant fire, as high as a house: tongues that lean over each other, the lowest ones in front.</summary>
    static WorldCanvas FarFire()
    {
        var paper = new WorldCanvas(900, 1300, 20, 36);
        paper.Canvas.Rust = new(.72f, .2f, .06f);
        var fire = new Brush { Ink = 2, Pigment = "rust", Cover = 1, Dry = .5f, FrayedPart = .45f, Rim = 0, Soft = .06f, Wobble = .12f, Bristle = 4 };
        var light = fire with { Ink = 0, Dry = 1, FrayedPart = .7f, Bristle = 4 };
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

namespace Vorlane.Painter;

/// Wet ink: what somebody was made of, thrown at the paper, running down it, and on the ground.
static partial class EffectPictures
{
    /// Much ink thrown to the right in one swing: it begins in a point, and long tongues fan out of it, all with the same turn of the wrist and no
    /// two equally far. They part into hairs and fine spray; others have torn off ahead.
    static PropCanvas Burst(int seed)
    {
        const float heart = -72;
        var dice = new Dice((uint)seed * 97);
        var paper = Paper(200, 140, 108);
        var (swing, tongues, drops) = throws[seed - 1];
        var lines = new List<Dab[]> { Root(heart) };
        var spray = new List<Dab[]>();
        foreach (var (way, reach, root, bead) in tongues)
        {
            lines.Add([At(way, reach * .16f, root * .5f), At(way, reach * .3f, root * .7f), At(way, reach * .5f, root * .6f),
                At(way, reach * .7f, root * .46f), At(way, reach * .88f, root * .34f), At(way, reach * 1.05f, root * .16f)]);
            for (int i = 0; i < reach / 16; i++)
            {
                float far = reach * dice.Range(.7f, 1.12f), aside = way + dice.Range(-1f, 1) * root * .35f;
                float size = .6f + bead * .3f * dice.Unit * dice.Unit;
                spray.Add([At(aside, far - size * dice.Range(1f, 7), size * .4f), At(aside, far, size)]);
            }
        }
        foreach (var (way, far, size) in drops)
            spray.Add([At(way, far - size * 6, .6f), At(way, far - size * 2, size * .45f), At(way, far, size)]);
        paper.Spill(lines, 3, Stays);
        paper.Spill(spray, 1, static (_, _) => .7f);
        return paper;

        Dab At(float way, float far, float half) => Thrown(heart, swing, way, far, half);

        float Stays(float x, float y) // its hairs run out from behind the heart, where the hand is, and swing with the tongues
        {
            const float hand = 95;
            float far = MathF.Sqrt((x - heart) * (x - heart) + y * y), dry = Noise.SmoothStep(20, 240, far);
            float way = MathF.Atan2(y, x - heart + hand) - swing * far * far / 40000 * MathF.PI / 180;
            float coarse = .65f * Noise.At(way * 15 + 90, far * .01f + seed) + .35f * Noise.At(way * 36 + 200, far * .014f + seed);
            float hair = float.Lerp(coarse, Noise.At(way * 84 + 300, far * .016f + seed), .7f * Noise.SmoothStep(40, 110, far));
            return Math.Max(.32f - .4f * dry, .72f + 1.3f * (hair - .5f)) - 1.1f * dry * (1.5f - 1.4f * hair);
        }
    }

    /// The same of less ink, which is wet all over, so that its tongues end in beads.
    static PropCanvas Splash(int seed)
    {
        const float heart = -60;
        var paper = Paper(200, 140, 56);
        var (swing, tongues, drops) = throws[seed - 1];
        var lines = new List<Dab[]> { Root(heart) };
        foreach (var (way, reach, root, bead) in tongues)
            lines.Add([At(way, reach * .12f, root), At(way, reach * .3f, root * .7f), At(way, reach * .5f, root * .36f),
                At(way, reach * .7f, root * .14f + 1), At(way, reach * .88f, 1 + bead * .4f), At(way, reach * .97f, 1 + bead),
                At(way, reach, 1 + bead)]);
        foreach (var (way, far, size) in drops) lines.Add([At(way, far - size * 5, 1.2f), At(way, far - size * 2, size * .5f), At(way, far, size)]);
        paper.Spill(lines, 4, (x, y) => Grain(x, y, seed) - .2f * Math.Abs(x) / 200);
        return paper;

        Dab At(float way, float far, float half) => Thrown(heart, swing, way, far, half);
    }

    /// How long paper takes to drink what lies on it: its fibres run across.
    static float Grain(float x, float y, int seed) =>
        .3f + .45f * Noise.At(x * .016f + seed * 9, y * .12f) + .5f * Noise.At(x * .045f, y * .28f + seed);

    /// It begins in a point, where the blow went in.
    static Dab[] Root(float heart) => [(heart - 90, 0, .5f), (heart - 50, 0, 10), (heart, 0, 27), (heart + 40, 0, 30)];

    /// All tongues of a throw have the same turn of the wrist.
    static Dab Thrown(float heart, float swing, float way, float far, float half)
    {
        var (x, y) = Around((way + swing * far * far / 40000) * MathF.PI / 180, far);
        return (heart + x, y, half);
    }

    /// Of each burst how many degrees it has swung after two units, its tongues (which way, how far, how thick at the root and at the end) and
    /// its drops (which way, how far, how large).
    static readonly (float Swing, (float, float, float, float)[] Tongues, (float, float, float)[] Drops)[] throws =
    [
        (-17, [(20, 252, 40, 4), (-9, 176, 30, 8), (-30, 172, 24, 2), (42, 170, 22, 5)],
            [(8, 226, 8), (36, 208, 5), (-12, 212, 3), (47, 182, 2.5f), (-48, 150, 4)]),
        (15, [(-12, 254, 40, 3), (14, 200, 32, 7), (-38, 168, 26, 5), (38, 160, 20, 2)],
            [(2, 224, 4), (12, 236, 3), (-24, 216, 8), (34, 172, 5), (-40, 200, 2.5f)]),
        (-12, [(4, 248, 42, 6), (32, 196, 28, 3), (-24, 150, 28, 8), (-36, 176, 20, 2)],
            [(18, 222, 6), (-12, 208, 4.5f), (-25, 192, 3), (44, 176, 5), (-60, 118, 3)]),
    ];

    /// What has fallen to the ground on the way of a blow, flat as it is seen aslant: a heavy head, a long tail that runs dry hair by hair, and a few
    /// drops beyond. Round its head it has bled into the paper.
    static PropCanvas Stain(int seed)
    {
        const float head = -84;
        var paper = Paper(200, 56);
        var (tail, drops) = falls[seed - 1];
        var lines = new List<Dab[]>
        {
            ([(head - 50, 3, 5), (head - 38, 2, 13), (head - 14, -1, 23), (head + 14, -2, 25), (head + 50, 0, 18), (head + 100, 2, 9)]),
        };
        foreach (var (aside, reach, root) in tail)
            lines.Add([(head + 10, aside * .4f, root), (head + reach * .4f, aside * .7f, root * .8f), (head + reach * .75f, aside * .94f, root * .5f),
                (head + reach, aside, 1)]);
        paper.Spill([[(head - 52, -5, 11), (head - 16, -8, 29), (head + 30, -5, 27), (head + 80, -8, 14), (head + 140, -12, 3)]], 3, Bled);
        paper.Spill(lines, 2, Stays);
        paper.Spill([.. drops.Select(static drop => Fallen(drop.X, drop.Y, drop.Size))], 1, static (_, _) => .8f);
        return paper;

        static Dab[] Fallen(float x, float y, float size) => [(x - size * 5, y, .4f), (x - size, y, size * .8f), (x + size, y, size)];

        float Bled(float x, float y) => .2f + .14f * Noise.At(x * .06f + seed * 7, y * .16f);

        float Stays(float x, float y)
        {
            float far = x - head, dry = Noise.SmoothStep(40, 250, far), way = y / (40 + Math.Max(0, far) * .2f);
            float hair = .35f * Noise.At(way * 16 + 50, far * .008f + seed) + .65f * Noise.At(way * 60 + 90, far * .012f + seed);
            return 1 - .3f * Noise.At(x * .03f + seed, y * .1f) - 2.4f * dry * (.8f - hair);
        }
    }

    /// Of each stain the hairs of its tail (how far aside they end, how far ahead, how thick at the root) and its drops.
    static readonly ((float Aside, float Reach, float Root)[] Tail, (float X, float Y, float Size)[] Drops)[] falls =
    [
        ([(6, 274, 13), (24, 196, 9), (-19, 226, 10), (-36, 130, 7)],
            [(152, -31, 7), (116, 36, 4.5f), (180, 20, 3), (-24, -45, 3), (-118, -24, 6)]),
        ([(-8, 268, 13), (16, 236, 11), (35, 144, 7), (-28, 160, 8)],
            [(138, 35, 7), (166, -25, 3.5f), (96, -38, 5), (-62, 41, 3), (-110, 25, 6)]),
        ([(12, 256, 12), (-9, 276, 12), (31, 166, 8), (-33, 182, 8)],
            [(166, 27, 5.5f), (124, -40, 7), (146, 42, 3), (-34, -46, 3.5f), (-128, 17, 5)]),
    ];
}

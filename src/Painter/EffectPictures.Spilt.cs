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

    /// What has fallen to the ground, which is seen aslant: one large splash, one with a long tail, or one that skipped on. The paper round them
    /// has drunk some, so thin that only `shaders/stain` shows it.
    static PropCanvas Stain(int kind)
    {
        var paper = Paper(200, 46, 108);
        var dice = new Dice((uint)kind * 31);
        var lines = new List<Dab[]>();
        foreach (var (x, size, tail) in splashes[kind - 1])
        {
            int fingers = 7 + (int)(size / 10);
            for (int i = 0; i < fingers; i++)
            {
                var (right, up) = Around((i + dice.Range(-.3f, .3f)) / fingers * MathF.Tau, 1);
                float far = size * dice.Range(.8f, 1.4f) + Math.Max(right, 0) * tail * dice.Range(.5f, 1);
                lines.Add([At(0, size * .55f), At(.5f, size * .3f), At(.8f, size * .1f), At(1, 2)]);

                Dab At(float along, float half) => (x + right * far * along, up * far * along * .27f, half * .45f);
            }
        }
        paper.Spill([[(-200, 0, 46), (200, 0, 46)]], 1, Wash);
        paper.Spill(lines, 3, (x, y) => Grain(x, y, kind));
        return paper;

        float Wash(float x, float y) // thinner towards its rim, and one even where the splashes are many
        {
            float bare = 1;
            foreach (var (middle, size, tail) in splashes[kind - 1])
            {
                float far = (x - middle) / (size * 1.8f + (x > middle ? tail * 1.3f : 0)), aside = y / (size * .3f + 15);
                bare *= Math.Min(MathF.Sqrt(far * far + aside * aside), 1);
            }
            return .15f * Math.Min(2 * (1 - bare), 1);
        }
    }

    /// Of each stain its splashes: where, how large, and how much further the ink ran on.
    static readonly (float, float, float)[][] splashes =
        [[(-20, 78, 20)], [(-96, 52, 140)], [(-92, 58, 30), (64, 24, 70)]];

    /// Ink thrown up from the ground, to the right: a few pulls of the brush that leave it flat and sweep up, with bare paper between them.
    /// Each is wet at first, and parts into hairs.
    static PropCanvas Gush(int seed)
    {
        var paper = Paper(180, 140, 108);
        var (pulls, drops) = gushes[seed - 1];
        foreach (var (x, y, rise, turn, reach, half) in pulls)
        {
            float radius = reach / turn, first = rise - MathF.PI / 2; // it is a part of a circle
            var (right, up) = Around(first, radius);
            var middle = new Vector2(x - right, y - up);
            paper.Spill([[At(0, .04f), At(.14f, .6f), At(.34f, 1), At(.56f, .95f), At(.8f, .6f), At(1, .12f)]], 1, Stays);

            Dab At(float along, float thick)
            {
                var (right, up) = Around(first + turn * along, radius);
                return (middle.X + right, middle.Y + up, half * thick);
            }

            float Stays(float x, float y)
            {
                var from = new Vector2(x, y) - middle;
                return Hairs((MathF.Atan2(from.Y, from.X) - first) / turn, (from.Length() - radius) * .24f, seed * 20 + reach) - .14f;
            }
        }
        paper.Spill(drops.Select(drop => new Dab[] { Flying(drop, 6, .1f), Flying(drop, 2, .45f), Flying(drop, 0, 1) }), 1, static (_, _) => .7f);
        return paper;

        static Dab Flying((float X, float Y, float Way, float Size) drop, float behind, float thick)
        {
            var (x, y) = Around(drop.Way, behind * drop.Size);
            return (drop.X - x, drop.Y - y, drop.Size * thick);
        }
    }

    /// Of each its pulls (from where, how steep they are there and turn until their end, how long, how thick) and its drops (where, which way
    /// they fly, how large).
    static readonly ((float, float, float, float, float, float)[] Pulls, (float X, float Y, float Way, float Size)[] Drops)[] gushes =
    [
        ([(-96, -126, .42f, .95f, 350, 25), (-136, -124, 1, .6f, 240, 13), (8, -122, .4f, .75f, 210, 13)],
            [(132, 116, 1.1f, 8), (70, 130, 1.2f, 4), (168, 20, .8f, 5), (-40, 124, 1.4f, 4), (166, 66, .9f, 2.5f)]),
        ([(-112, -122, .6f, .8f, 310, 21), (-26, -124, .4f, .9f, 250, 15), (-142, -122, 1.1f, .5f, 210, 11), (54, -118, .3f, .6f, 130, 9)],
            [(92, 118, 1.1f, 7), (158, 30, .9f, 5), (24, 130, 1.3f, 4), (172, -34, .5f, 4), (-90, 112, 1.5f, 3)]),
    ];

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
}

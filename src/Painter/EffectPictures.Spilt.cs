namespace Vorlane.Painter;

/// Wet ink: what somebody was made of, thrown at the paper, running down it, and on the ground.
static partial class EffectPictures
{
    /// Somebody's ink, thrown to the right by the last blow: a round heart as large as he was, out of which long tongues swing, all with the same
    /// turn of the wrist and no two equally far. They part into hairs and fine spray; others have torn off ahead, and a little is splashed back.
    static PropCanvas Burst(int seed)
    {
        const float heart = -72, hand = heart - 90;
        var dice = new Dice((uint)seed * 97);
        var paper = Paper(200, 140, 108);
        var (swing, tongues, drops) = throws[seed - 1];
        var lines = new List<Dab[]> { ([(heart - 34, swing, 30), (heart, 0, 42), (heart + 30, -swing * .6f, 36)]) };
        var spray = new List<Dab[]>();
        foreach (var (way, reach, root, bead) in tongues)
        {
            lines.Add([At(way, reach * .12f, root), At(way, reach * .3f, root * .75f), At(way, reach * .5f, root * .48f),
                At(way, reach * .7f, root * .32f), At(way, reach * .88f, root * .2f + 1), At(way, reach * 1.04f, 2)]);
            for (int i = 0; i < reach / 16; i++)
            {
                float far = reach * dice.Range(.62f, 1.08f), aside = way + dice.Range(-1f, 1) * root * .3f, size = .6f + bead * .3f * dice.Unit * dice.Unit;
                spray.Add([At(aside, far - size * dice.Range(1f, 7), size * .4f), At(aside, far, size)]);
            }
        }
        foreach (var (way, far, size) in drops)
            spray.Add([At(way, far - size * 6, .6f), At(way, far - size * 2, size * .45f), At(way, far, size)]);
        paper.Spill(lines, 3, Stays);
        paper.Spill(spray, 1, static (_, _) => .7f);
        return paper;

        Dab At(float way, float far, float half)
        {
            var (x, y) = Around((way + swing * far * far / 40000) * MathF.PI / 180, far);
            return (heart + x, y, half);
        }

        float Stays(float x, float y) // its hairs run outwards, and swing with the tongues
        {
            float far = MathF.Sqrt((x - hand) * (x - hand) + y * y);
            float way = MathF.Atan2(y, x - hand) - swing * (far + hand - heart) * (far + hand - heart) / 40000 * MathF.PI / 180;
            float coarse = Noise.At(way * 24 + 90, far * .01f + seed), fine = Noise.At(way * 70 + 300, far * .014f + seed);
            float hair = float.Lerp(coarse, fine, .2f + .5f * Noise.SmoothStep(90, 200, far));
            return Math.Max(.3f, .72f + 1.2f * (hair - .5f)) - .72f * Noise.SmoothStep(130, 270, far) * (1.4f - hair);
        }
    }

    /// Of each burst how many degrees it has swung after two units, its tongues (which way, how far, how thick at the root and at the end) and
    /// its drops (which way, how far, how large).
    static readonly (float Swing, (float, float, float, float)[] Tongues, (float, float, float)[] Drops)[] throws =
    [
        (-17, [(20, 252, 40, 4), (-9, 176, 30, 8), (-33, 188, 24, 2), (50, 150, 24, 5), (-62, 84, 20, 1), (166, 78, 20, 1), (100, 62, 18, 1)],
            [(8, 226, 8), (36, 208, 5), (-12, 212, 3), (47, 182, 2.5f), (-48, 150, 4)]),
        (15, [(-12, 254, 40, 3), (14, 200, 32, 7), (-38, 168, 26, 5), (40, 132, 22, 1), (70, 84, 20, 1), (196, 80, 20, 1), (-92, 64, 18, 1)],
            [(2, 224, 4), (12, 236, 3), (-24, 216, 8), (34, 172, 5), (-40, 200, 2.5f)]),
        (-12, [(4, 248, 42, 6), (32, 196, 28, 3), (-24, 150, 28, 8), (-50, 146, 20, 1), (72, 96, 22, 1), (182, 82, 20, 1), (-96, 60, 18, 1)],
            [(18, 222, 6), (-12, 208, 4.5f), (-25, 192, 3), (44, 176, 5), (-60, 118, 3)]),
    ];

    /// What has fallen to the ground: a round blot, flat as it is seen aslant, with fingers to all sides that end in beads, and a few drops beyond.
    static PropCanvas Stain(int seed)
    {
        var dice = new Dice((uint)seed * 331);
        var paper = Paper(150, 62, 96);
        var lines = new List<Dab[]> { ([(-40, dice.Range(-6f, 6), 16), (dice.Range(-10f, 10), 0, 24), (38, dice.Range(-6f, 6), 15)]) };
        const int fingers = 11;
        for (int i = 0; i < fingers; i++)
        {
            float way = (i + dice.Range(-.45f, .45f)) * MathF.Tau / fingers, reach = dice.Range(.45f, 1), bead = dice.Range(1.5f, 5);
            lines.Add([At(way, .2f, 14), At(way, .2f + reach * .3f, 6), At(way, .2f + reach * .56f, 2.2f), At(way, .2f + reach * .75f, bead)]);
            if (i % 3 == 0) lines.Add([At(way + .1f, 1.02f, bead * .7f), At(way + .1f, 1.06f, bead * .5f)]);
        }
        paper.Spill(lines, 3, (x, y) => .35f + .9f * Noise.Cloud(x * .05f + seed * 9, y * .1f) - .35f * Math.Abs(x) / 150);
        return paper;

        static Dab At(float way, float part, float half)
        {
            var (x, y) = Around(way, part);
            return (x * 130, y * 50, half);
        }
    }
}

namespace Vorlane.Painter;

/// Wet ink: what somebody was made of, thrown at the paper, running down it, and on the ground.
static partial class EffectPictures
{
    /// Somebody's ink, thrown to the right by the last blow: a round heart as large as he was, out of which long tongues swing, all with the same
    /// turn of the wrist and no two equally far. They end in drops, others have torn off ahead of them, and a little is splashed back.
    static PropCanvas Burst(int seed)
    {
        const float heart = -72;
        var paper = Paper(200, 140, 100);
        var (swing, tongues, drops) = throws[seed - 1];
        var lines = new List<Dab[]> { ([(heart - 34, swing, 30), (heart, 0, 42), (heart + 30, -swing * .6f, 36)]) };
        foreach (var (way, reach, root, bead) in tongues)
            lines.Add([At(way, reach * .12f, root), At(way, reach * .3f, root * .7f), At(way, reach * .5f, root * .36f),
                At(way, reach * .7f, root * .14f + 1), At(way, reach * .88f, bead * .4f), At(way, reach * .97f, bead * .9f), At(way, reach, bead)]);
        foreach (var (way, far, size) in drops)
            lines.Add([At(way, far - size * 6, 1.2f), At(way, far - size * 2, size * .45f), At(way, far, size)]);
        paper.Spill(lines, 4);
        return paper;

        Dab At(float way, float far, float half)
        {
            var (x, y) = Around((way + swing * far * far / 40000) * MathF.PI / 180, far);
            return (heart + x, y, half);
        }
    }

    /// Of each burst how many degrees it has swung after two units, its tongues (which way, how far, how thick at the root and at the end) and
    /// its drops (which way, how far, how large).
    static readonly (float Swing, (float, float, float, float)[] Tongues, (float, float, float)[] Drops)[] throws =
    [
        (-17, [(20, 252, 40, 4), (-9, 176, 30, 8), (-33, 214, 24, 2), (50, 150, 24, 5), (-62, 84, 20, 1), (166, 78, 20, 1), (100, 62, 18, 1)],
            [(8, 226, 8), (36, 208, 5), (-12, 212, 3), (47, 182, 2.5f), (-48, 150, 4)]),
        (15, [(-12, 254, 40, 3), (14, 200, 32, 7), (-38, 168, 26, 5), (40, 132, 22, 1), (70, 84, 20, 1), (196, 80, 20, 1), (-92, 64, 18, 1)],
            [(2, 224, 4), (12, 236, 3), (-24, 216, 8), (34, 172, 5), (-40, 200, 2.5f)]),
        (-12, [(4, 248, 42, 6), (32, 196, 28, 3), (-24, 150, 28, 8), (-50, 166, 20, 1), (72, 96, 22, 1), (182, 82, 20, 1), (-96, 60, 18, 1)],
            [(18, 222, 6), (-12, 208, 4.5f), (-25, 192, 3), (44, 176, 5), (-60, 118, 3)]),
    ];

    /// What has fallen to the ground, seen aslant: one pool with a smooth border, thin arms that ran out of it to both sides, and a few flat drops.
    static PropCanvas Stain(int seed)
    {
        var dice = new Dice((uint)seed * 331);
        var paper = new PropCanvas(520, 40, 40, 72);
        var pools = new List<Dab[]>();
        float lean = dice.Range(-30f, 30);
        for (int i = 0; i < 4; i++) Lie(lean + dice.Range(-40f, 40), i * 7 - 11, dice.Range(60f, 110), dice.Range(5f, 8));
        for (int i = 0; i < 5; i++) Lie((i % 2 * 2 - 1) * dice.Range(90f, 150), dice.Range(-12f, 9), dice.Range(40f, 80), dice.Range(1.2f, 2.6f));
        for (int i = 0; i < 6; i++) Lie((i % 2 * 2 - 1) * dice.Range(170f, 235), dice.Range(-16f, 12), dice.Range(3f, 16), dice.Range(1f, 2.6f));
        paper.Pour(pools, 2, 4);
        paper.Lift([(lean - 46, 5, .2f), (lean - 6, 6, 1.4f), (lean + 42, 5, .2f)]); // it is wet: the sky lies in it
        return paper;

        void Lie(float x, float y, float reach, float thick) => // far broader than high, and nearly pointed to both sides
            pools.Add([(x - reach, y, thick * .1f), (x - reach * .5f, y, thick * .8f), (x, y, thick), (x + reach * .5f, y, thick * .8f),
                (x + reach, y, thick * .1f)]);
    }
}
